/*
 * Draws one panel as a grid of mission buttons on the left and the reward for completing the panel
 * on the right, with tabs, a pager and a back button. SetPanelMissionData copies the panel and
 * recolors everything from it, and later touches and key presses act on that copy. Update and the
 * InputNavigation methods report the player's choices through the callbacks of the base class,
 * which must be set beforehand. Touch and keys share _selectCursorIndex, where a negative value
 * means that no cursor is in use.
 */
#include "menus/panelmission/UIPanelMissionBoard.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/PanelMissionMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "net/ServerTime.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using PanelBoardNo = PanelMissionMsgNo;
using BoardImage = LegacyUIRawImage::ImageType;

constexpr float boardWidth = 680, boardHeight = 572;
// Positions are relative to the middle of the board, so a distance from its left edge has half the
// width subtracted: 224 - 340 = -116.
constexpr engine::Vector2 fieldsMiddle{224 - boardWidth / 2, -30}, fieldDistance{130, 124};
constexpr std::array<std::int32_t, 4> fieldPart{512, 88, 56, 56}, achievedPart{432, 168, 80, 48},
    receivedPart{880, 328, 136, 136};
// With 24 on each side, a part of 56 pixels keeps 56 - 24 - 24 = 8 pixels in the middle to
// stretch.
constexpr std::array<float, 4> fieldBorder{24, 24, 24, 24};
// Shared by the reward's frame, its button and its marks, so that they move together.
constexpr engine::Vector2 rewardItemPlace{200, -52};

const Message& GetBoardTexts(const FieldContext& context) { return context.messageResource->panelmissionMessage; }

} // namespace

std::unique_ptr<UIPanelMissionMenu> UIPanelMissionMenu::CreateBoard(const FieldContext& fieldContext) {
    return std::make_unique<UIPanelMissionBoard>(fieldContext);
}

UIPanelMissionBoard::UIPanelMissionBoard(const FieldContext& fieldContext)
    : _fieldContext(fieldContext),
      _animObject(UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(),
                  "PanelMissionBoard"),
      _window(_animObject.GetTransform(), *fieldContext.uiCreator),
      _tabs(_animObject.GetTransform(), 640, -95, *fieldContext.uiCreator),
      _pager(_animObject.GetTransform(), {.x = 50, .width = 300, .visibleSinglePage = true}, *fieldContext.uiCreator),
      _itemButton(*fieldContext.uiCreator),
      _receiveButton(*fieldContext.uiCreator) {
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::Zoom);
    _animObject.SetSize(boardWidth, boardHeight);
    _animObject.SetActive(false);
    _window.SetSize(boardWidth, boardHeight);
    _window.SetTitleTextAnchor(engine::TextAnchor::LowerCenter);
    _window.SetTitleOffset(0, -14);
    // The only window button is the back button. Update polls it by the same index 0.
    _window.CreateButtons(1);
    _window.SetButton(0, LegacyUIMenuWindow::ButtonType::Cancel,
                      GetBoardTexts(fieldContext).GetMessage(PanelBoardNo::PANELMISSION_BACK));
    _window.SetButtonSize(0, 152);
    _window.GetButton(0).SetPosition(116 - boardWidth / 2, 32);
    CreateItems();
    CreateCompleteReward();
    _periodText = CustomTextExtension::Place(
        fieldContext.uiCreator->CreateText(), _animObject.GetTransform(),
        {.position = {240, 124}, .size = {264, 22}, .alignment = engine::TextAnchor::MiddleLeft});
}

// The rectangle only carries the values: x and y are passed on as the position and not converted
// from a corner.
LegacyUIRawImage UIPanelMissionBoard::CreateImage(std::array<std::int32_t, 4> part, std::array<float, 4> border,
                                                  engine::Rect place) {
    return {_animObject.GetTransform(),
            {.type = BoardImage::NinePatch,
             .slot = UIPreset::GetCommonTexture(),
             .part = part,
             .border = border,
             .position = {place.x, place.y},
             .size = {place.width, place.height}},
            *_fieldContext.uiCreator};
}

// Unlike CreateImage, this reads from the localized texture and sets no border, so the part is not
// stretched as a nine-patch.
LegacyUIRawImage UIPanelMissionBoard::CreateMark(std::array<std::int32_t, 4> part, engine::Rect place) {
    return {_animObject.GetTransform(),
            {.slot = UIPreset::GetLocalizeTexture(),
             .part = part,
             .position = {place.x, place.y},
             .size = {place.width, place.height}},
            *_fieldContext.uiCreator};
}

void UIPanelMissionBoard::CreateItems() {
    for (std::int32_t i = 0; i < BlockMax; ++i) {
        // Subtracting 1 from the column and the row centers the grid on fieldsMiddle, and y grows
        // upwards. Item 0 gets x = -116 - 130 = -246 and y = -30 + 124 = 94.
        const float x = fieldsMiddle.x + static_cast<float>(i % Columns - 1) * fieldDistance.x,
                    y = fieldsMiddle.y - static_cast<float>(i / Columns - 1) * fieldDistance.y;
        LegacyUIRawImageButton button(*_fieldContext.uiCreator);
        button.SetParent(_animObject.GetTransform());
        button.SetPosition(x, y);
        button.baseImage.SetPart(UIPreset::GetCommonTexture(), fieldPart[0], fieldPart[1], fieldPart[2], fieldPart[3]);
        button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
        // The items are 130 by 124 apart, so images of 130 touch sideways and overlap by 6
        // vertically. Colliders of 120 leave gaps of 10 and 4, so a touch can't hit two items.
        button.SetSize(130, 130);
        button.SetColliderSize(120, 120);
        button.SetTextColor(UIPreset::GetNormalTextColor());
        _items.push_back({std::move(button), CreateMark(achievedPart, {x - 30, y + 45, 80, 48}),
                          CreateMark(receivedPart, {x, y, 120, 120})});
    }
}

void UIPanelMissionBoard::CreateCompleteReward() {
    const auto [x, y] = rewardItemPlace;
    const Message& texts = GetBoardTexts(_fieldContext);
    // The order of the pushes matters. Later code colors _rewardImages.back() as the item's frame,
    // so that frame must stay last, and it reads _rewardMarks[0] as the achieved mark and [1] as
    // the received one.
    _rewardImages.push_back(CreateImage({632, 872, 88, 88}, {40, 40, 40, 40}, {x, -28, 248, 380}));
    _rewardImages.push_back(CreateImage(fieldPart, fieldBorder, {x, 64, 200, 64}));
    // At this point back() is the strip behind the title. The next push makes it the item's frame.
    _rewardImages.back().SetColor(engine::Color32(112, 173, 71, 255));
    _rewardImages.push_back(CreateImage(fieldPart, fieldBorder, {x, y, 128, 128}));
    CustomText& title = CustomTextExtension::Place(
        _fieldContext.uiCreator->CreateText(), _animObject.GetTransform(),
        {.position = {x, 64}, .size = {184, 22}, .alignment = engine::TextAnchor::MiddleCenter});
    title.SetText(texts.GetMessage(PanelBoardNo::PANELMISSION_COMPLETE_REWARD));
    // Fits the text's width, so it has to follow SetText.
    CustomTextExtension::FitScaleByTextWidth(title);
    for (LegacyUIRawImageButton* const button : {&_itemButton, &_receiveButton})
        button->SetParent(_animObject.GetTransform());
    _itemButton.SetPosition(x, y);
    _itemButton.baseImage.SetPart(UIPreset::GetCommonTexture(), 952, 400, 72, 72);
    _itemButton.SetSizeAndColliderSize(72, 72);
    _receiveButton.SetPosition(x, -168);
    _receiveButton.baseImage.SetPart(UIPreset::GetCommonTexture(), fieldPart[0], fieldPart[1], fieldPart[2],
                                     fieldPart[3]);
    _receiveButton.baseImage.SetNinePatchBorder(24, 24, 24, 24);
    _receiveButton.SetSizeAndColliderSize(168, 64);
    _receiveButton.SetText(texts.GetMessage(PanelBoardNo::PANELMISSION_RECEIVE));
    _rewardMarks.push_back(CreateMark(achievedPart, {x - 30, y + 46, 80, 48}));
    _rewardMarks.push_back(CreateMark(receivedPart, {x, y, 120, 120}));
}

// Showing a panel

void UIPanelMissionBoard::AddTab(std::int32_t tag, const std::string& name) {
    // Both containers grow together, so a tab's index in _tabs is also the index of its tag in
    // _tags. Update and SetTab rely on this to convert between them.
    _tags.push_back(tag);
    _tabs.AddTab(name);
}
void UIPanelMissionBoard::SetTab(std::int32_t tag) {
    // With tags 7 and 3 added in this order, tag 3 selects tab 1. The tag must have been added, as
    // a missing one would give an index past the last tab.
    _tabs.SelectTab(static_cast<std::int32_t>(std::ranges::find(_tags, tag) - _tags.begin()));
}

void UIPanelMissionBoard::SetPanelMissionData(const UIPanelMissionData& panel, std::int32_t page, std::int32_t pages) {
    using State = PanelMissionRewardState;
    // Keeps a copy because the cursor, the touches and the keys read the panel long after this
    // call.
    _panel = panel;
    _window.SetTitle(TextUtil::Replace(
        GetBoardTexts(_fieldContext).GetMessage(PanelBoardNo::PANELMISSION_TITLE_AND_ACHIEVE_CONDITION_TAP),
        panel.name));
    _pager.SetPages(pages);
    _pager.SetCurrentPage(page);
    // Items without a mission get an empty block instead of being skipped. Their marks are
    // children of the board and not of the button, so hiding the button alone would leave the
    // previous panel's marks.
    for (std::size_t i = 0; i < _items.size(); ++i) {
        const bool hasBlock = i < panel.blockData.size();
        _items[i].button.SetActive(hasBlock);
        SetBlock(_items[i], hasBlock ? panel.blockData[i] : Block());
    }
    const State state = panel.completeReward.state;
    const engine::Color color = panel.completeReward.IsOver() ? UIGlobal::GRAYOUT_COLOR : engine::Color::White();
    _rewardImages.back().SetColor(color);
    _itemButton.baseImage.SetColor(color);
    // Only the color tells whether the reward can be received. The button still reports presses in
    // the other states, and the receiver of onReceive answers them.
    _receiveButton.baseImage.SetColor(state == State::Achieved ? UIGlobal::IMAGE_COLOR_ORANGE
                                                               : UIGlobal::GRAYOUT_COLOR);
    _rewardMarks[0].SetColor(color);
    _rewardMarks[0].SetActive(state != State::NotAchieved);
    _rewardMarks[1].SetActive(state == State::Received);
    SetPeriodText(panel.endTime);
    // Has to come last: the colors set above have wiped out the cursor's highlight, and selecting
    // the same index again redraws it for the new panel.
    SetSelectCursorByIndex(_selectCursorIndex);
}

void UIPanelMissionBoard::SetBlock(Item& item, const Block& block) {
    using State = PanelMissionRewardState;
    const engine::Color color = block.IsOver() ? UIGlobal::GRAYOUT_COLOR : engine::Color::White();
    item.button.SetText(block.missionExplanation);
    item.button.baseImage.SetColor(color);
    item.achievedIcon.SetColor(color);
    item.achievedIcon.SetActive(block.state != State::NotAchieved);
    item.getIcon.SetActive(block.state == State::Received);
}

// Shows the end of the panel's period in the player's local time.
void UIPanelMissionBoard::SetPeriodText(const DateTime& endTime) {
    // MaxTicks marks a panel without an end. Its text is hidden, and there is no date to convert.
    const bool hasEnd = endTime.ticks != DateTime::MaxTicks;
    _periodText->SetActive(hasEnd);
    if (!hasEnd)
        return;
    const DateTime end = ServerTime::ServerTimeToLocalTime(endTime);
    _periodText->SetText(
        TextUtil::ReplaceTime(GetBoardTexts(_fieldContext).GetMessage(PanelBoardNo::PANELMISSION_PERIOD), end));
    CustomTextExtension::FitScaleByTextWidth(*_periodText);
}

// Touches

void UIPanelMissionBoard::Update() {
    // Presses are not reported during the opening and closing animations.
    if (IsAnimation())
        return;
    // At most one callback runs per frame, because it may replace the panel or close the menu. Tab
    // 0 is a valid press, so the test is for >= 0, while the pager reports no turn as 0, as pages
    // start at 1.
    if (const std::int32_t tab = _tabs.GetPushedTab(); tab >= 0)
        return onTab(_tags[static_cast<std::size_t>(tab)]);
    if (const std::int32_t page = _pager.GetTurnedPage())
        return onPage(page);
    for (std::int32_t i = 0; i < BlockMax; ++i) {
        const LegacyUIRawImageButton& button = _items[static_cast<std::size_t>(i)].button;
        // SetPanelMissionData activates a button only if the panel has a block for it, so the
        // index passed to OnPushed is within blockData.
        if (button.IsActive() && button.GetPushedFlag())
            return OnPushed(i);
    }
    if (_itemButton.GetPushedFlag() || _receiveButton.GetPushedFlag()) {
        // A press moves the cursor only if there is one, so that playing by touch doesn't make it
        // appear.
        if (_selectCursorIndex >= 0)
            SetSelectCursorByIndex(CompleteRewardButtonIndex);
        return (_itemButton.GetPushedFlag() ? onReward : onReceive)(Block(_panel.completeReward));
    }
    const LegacyUIRawImageButton& back = _window.GetButton(0);
    if (back.GetPushedFlag())
        onBack();
}

void UIPanelMissionBoard::OnPushed(std::int32_t index) {
    if (_selectCursorIndex >= 0)
        SetSelectCursorByIndex(index);
    // Pass a copy, as the callback may replace the panel's data.
    onBlock(Block(_panel.blockData[static_cast<std::size_t>(index)]));
}

void UIPanelMissionBoard::SetEnableControl(bool enabled) {
    _window.SetEnableControl(enabled);
    _tabs.SetEnableControl(enabled);
    _pager.SetEnableControl(enabled);
    for (Item& item : _items)
        item.button.SetEnableControl(enabled);
    _itemButton.SetEnableControl(enabled);
    _receiveButton.SetEnableControl(enabled);
}

// Keyboard and gamepad

void UIPanelMissionBoard::SetSelectCursorByIndex(std::int32_t index) {
    // The old position must get its plain color back before the index changes, or its highlight
    // would remain.
    ShowSelectCursor(false);
    _selectCursorIndex = index;
    ShowSelectCursor(true);
}

void UIPanelMissionBoard::ShowSelectCursor(bool show) {
    const auto index = static_cast<std::size_t>(_selectCursorIndex);
    // Nothing is drawn without a cursor or on an item without a mission: with 6 blocks, index 7
    // returns here. The complete reward has to have an index outside the items, or this test would
    // treat it as a mission.
    if (_selectCursorIndex < 0 || (index < _items.size() && index >= _panel.blockData.size()))
        return;
    const bool isReward = _selectCursorIndex == CompleteRewardButtonIndex;
    // Uses the same tint as SetPanelMissionData, so removing the highlight restores the exact
    // color, and a reward that is over stays dimmed under the cursor.
    const bool isOver = (isReward ? _panel.completeReward : _panel.blockData[index]).IsOver();
    const engine::Color color = isOver ? UIGlobal::GRAYOUT_COLOR : engine::Color::White();
    (isReward ? _rewardImages.back() : _items[index].button.baseImage)
        .SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * color : color);
}

// Moving past the left or right edge turns the page.
void UIPanelMissionBoard::InputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) {
    using Direction = LegacyUIMenuInputNavigationMoveEvent::Direction;
    const std::int32_t index = _selectCursorIndex;
    const bool isReward = index == CompleteRewardButtonIndex;
    // The direction that leaves the board from here: 1 on the reward, -1 in the left column and 0
    // elsewhere. As a step of 0 is excluded below, the inner columns can't turn the page.
    const std::int32_t side = isReward ? 1 : index % Columns == 0 ? -1 : 0;
    if (event.wasPressed && event.GetStepX() != 0 && event.GetStepX() == side && index >= 0) {
        if (_pager.GetPages() < 2)
            return;
        // The page changes first, so that the cursor is drawn on the new panel. It enters from the
        // opposite side: going right from the reward lands on the left block of the middle row,
        // and going left from the first column lands on the reward.
        onPage(_pager.GetPageAfter(side));
        return SetSelectCursorByIndex(isReward ? BlockMiddleLeftButtonIndex : CompleteRewardButtonIndex);
    }
    // From the reward only left moves, to the last column of the middle row. The other directions
    // keep the index.
    std::int32_t next = index;
    if (isReward)
        next = event.direction == Direction::Left ? BlockMiddleLeftButtonIndex + Columns - 1 : index;
    else
        next =
            LegacyUIUtil::CalcListInputMove(Columns, BlockMax, index, event.GetStepX(), event.GetStepY(), false, false);
    // If a step to the right leaves the index unchanged, the grid has no further item there, and
    // the cursor goes on to the reward.
    if (next == index && !isReward && event.direction == Direction::Right)
        next = CompleteRewardButtonIndex;
    // Returns before the sound, so a key press that moves nothing stays silent.
    if (next == index)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CURSORMOVE);
    SetSelectCursorByIndex(next);
}

void UIPanelMissionBoard::InputNavigationSubmit() {
    const Block& reward = _panel.completeReward;
    // One cursor position stands for both the item and the receive button: an achieved reward is
    // received, and any other state shows what onReward offers.
    if (_selectCursorIndex == CompleteRewardButtonIndex)
        (reward.state == PanelMissionRewardState::Achieved ? onReceive : onReward)(Block(reward));
    else if (_selectCursorIndex >= 0 && static_cast<std::size_t>(_selectCursorIndex) < _panel.blockData.size())
        OnPushed(_selectCursorIndex);
}

} // namespace game
