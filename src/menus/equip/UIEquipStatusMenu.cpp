/*
 * Shows the character's stats in a panel that slides in from below and marks how they differ from
 * an earlier state. The button steps through three heights: a click sets a new target, Update
 * advances the animation, and Move derives the whole layout from its progress. Independently of
 * this, CreateStatus records the stats as a baseline, and UpdateStatus replaces just the newer
 * values, so the rows show the difference. The list asks for its visible rows through UpdateItem.
 */
#include "menus/equip/UIEquipStatusMenu.h"

#include "core/const/SoundConstant.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/math/EaseHelper.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/job/MasterJobData.h"
#include "data/player/CharacterData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/TextUtil.h"
#include "engine/app/Time.h"
#include "engine/canvas/RectTransform.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "menus/status/profile/LegacyUIStatusWindow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/text/CustomText.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace game {
namespace {

constexpr float equipStatusWidth = 520, equipStatusRowWidth = 480, equipStatusRowHeight = 34,
                equipStatusOpenHeight = 200, equipStatusHighHeight = 560, equipStatusOpenSeconds = 0.2f,
                equipStatusCloseSeconds = 0.15f;
// The expanded list is 560 - 80 = 480 high, which holds 14 full rows of 34 and the start of
// another.
constexpr std::int32_t equipStatusCells = 15; // number of rows in the expanded panel
constexpr engine::Color equipStatusPlusColor = engine::Color32(164, 197, 241, 255),
                        equipStatusMinusColor = engine::Color32(241, 164, 164, 255);

} // namespace

// A reusable row: title on the left, current value on the right and the change beside it.
// SetItemData sets everything that differs between rows, so nothing of the previous row remains.
class UIEquipStatusMenu::Cell final : public LegacyUITableViewItemBase {
public:
    Cell(engine::RectTransform& parent, const LegacyUICreator& uiCreator) : LegacyUITableViewItemBase(parent) {
        SetSize(equipStatusRowWidth, equipStatusRowHeight);
        // The side decides both the anchor and the alignment, so the text grows from its edge
        // towards the middle.
        const auto create = [&](RectTransformAnchor side, float x, float width) {
            const bool isLeft = side == RectTransformAnchor::Left;
            return engine::Ref<CustomText>(StatusMenuParts::CreateText(
                *rectTransform,
                {.anchor = side,
                 .position = {x, 0},
                 .size = {width, 22},
                 .alignment = isLeft ? engine::TextAnchor::MiddleLeft : engine::TextAnchor::MiddleRight},
                uiCreator, true));
        };
        _titleText = create(RectTransformAnchor::Left, 15, 200);
        _valueText = create(RectTransformAnchor::Right, -20, 120);
        _changeValueText = create(RectTransformAnchor::Right, -150, 110);
    }

    void SetItemData(const Row& row) {
        // A stat that falls from 1200 to 1150 gives -50: the value reads 1150 with its comma, and
        // the change is "-50" in the minus colour.
        const std::int32_t change = row.afterValue - row.beforeValue;
        _titleText->SetText(row.title);
        _valueText->SetText(TextUtil::GetNumberTextWithComma(row.afterValue));
        // An unchanged stat would read "+0", so its change is hidden.
        _changeValueText->SetActive(change != 0);
        // The sign is put in front by hand, so the number is passed without its own; otherwise a
        // loss would show two.
        _changeValueText->SetText((change < 0 ? "-" : "+") + TextUtil::GetNumberTextWithComma(std::abs(change)));
        _changeValueText->SetColor(change < 0 ? equipStatusMinusColor : equipStatusPlusColor);
    }

private:
    engine::Ref<CustomText> _titleText, _valueText, _changeValueText;
};

// The list and the character's labels belong to the inner panel and move and vanish with it. The
// item's name plate and the button are attached to the menu itself, so they stay visible while the
// panel is collapsed.
UIEquipStatusMenu::UIEquipStatusMenu(engine::RectTransform& parent, const StatusMenuContext& context)
    : LegacyUIObjectBase(parent, "EquipStatusMenu"),
      _context(context),
      _panel(GetTransform(), "Panel"),
      _baseImage(StatusMenuParts::CreatePanel(_panel.GetTransform(), *context.fieldContext.uiCreator)),
      _baseFrameImage(StatusMenuParts::CreateImage(LegacyUIRawImage::ImageType::NinePatch, _panel.GetTransform(),
                                                   StatusMenuParts::Frame, *context.fieldContext.uiCreator)),
      _scrollArea(_panel.GetTransform(), "ScrollArea"),
      _equipItemBaseImage(StatusMenuParts::CreateImage(LegacyUIRawImage::ImageType::NinePatch, GetTransform(),
                                                       StatusMenuParts::Plate, *context.fieldContext.uiCreator)),
      _openCloseButton(GetTransform(), *context.fieldContext.uiCreator) {
    const LegacyUICreator& uiCreator = *context.fieldContext.uiCreator;
    SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Left);
    // The height of 120 is that of the half-open panel, 200 less the 80 that Move subtracts.
    // Passing this object makes the list call UpdateItem.
    _scrollArea.CreateScrollAreaObject(
        LegacyUITableView::ScrollDirection::Vertical, static_cast<std::int32_t>(equipStatusRowWidth),
        static_cast<std::int32_t>(equipStatusRowHeight), equipStatusRowWidth, 120, *this, uiCreator);
    _scrollArea.CreateMenuItems(
        equipStatusCells, [&] { return std::make_unique<Cell>(_scrollArea.GetContentRectTransform(), uiCreator); });
    const auto createHeader = [&](const LabelLayout& layout) {
        return engine::Ref<CustomText>(StatusMenuParts::CreateText(_panel.GetTransform(), layout, uiCreator));
    };
    _nameText = createHeader({.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                              .position = {16, -25},
                              .alignment = engine::TextAnchor::MiddleLeft,
                              .fontSize = 24});
    _jobText = createHeader({.anchor = RectTransformAnchor::Top | RectTransformAnchor::Right,
                             .position = {-102, -29},
                             .size = {242, 22},
                             .alignment = engine::TextAnchor::MiddleRight,
                             .fontSize = 20});
    _levelText = createHeader({.anchor = RectTransformAnchor::Top | RectTransformAnchor::Right,
                               .position = {-83, -29},
                               .alignment = engine::TextAnchor::MiddleLeft,
                               .fontSize = 20});
    _equipItemBaseImage.SetSize(300, 48);
    _equipItemBaseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    _equipItemBaseImage.SetAlphaColor(UIGlobal::ALPHA_75);
    _equipItemNameText = StatusMenuParts::CreateText(_equipItemBaseImage.GetRectTransform(),
                                                     {.anchor = RectTransformAnchor::Left,
                                                      .position = {15, 0},
                                                      .size = {286, 22},
                                                      .alignment = engine::TextAnchor::MiddleLeft,
                                                      .fontSize = 20},
                                                     uiCreator);
    _openCloseButton.baseImage.SetImage(UIResource::getResource(UIResource::IMPROVE_COMMON));
    StatusMenuParts::SetPart(_openCloseButton.baseImage, StatusMenuParts::Plate);
    _openCloseButton.SetSize(48, 48);
    // The touch area is about twice as wide and high as the visible button, which makes it easier
    // to hit.
    _openCloseButton.SetColliderSize(100, 100);
    engine::Color dark = UIGlobal::IMAGE_COLOR_BLACK;
    dark.a = UIGlobal::ALPHA_75;
    _openCloseButton.SetBaseColor(dark);
    _openCloseButton.iconImage.SetPart(UIResource::IMPROVE_COMMON, 140, 282, 20, 20);
    _openCloseButton.iconImage.SetSize(24, 14);
    _openCloseButton.iconImage.SetAlphaColor(0.85f);
    // ChangeOpenStatus just sets the target; Move(1) then puts everything in its collapsed place
    // without an animation.
    ChangeOpenStatus(OpenStatus::Close);
    Move(1);
    // Needs the cells and labels created above.
    CreateStatus();
}

void UIEquipStatusMenu::Destroy() {
    _scrollArea.Destroy();
    LegacyUIObjectBase::Destroy();
}

void UIEquipStatusMenu::SetPosition(float x, float y) { LegacyUIObjectBase::SetPosition(x, y); }

// The animation doesn't depend on this, so a panel that is already moving still reaches its
// target.
void UIEquipStatusMenu::SetEnableControl(bool enabled) {
    _openCloseButton.SetEnableControl(enabled);
    _scrollArea.SetEnableControl(enabled);
}

// Expanding and collapsing

void UIEquipStatusMenu::Update() {
    // The button isn't read while the panel moves, so a click can't change the target halfway.
    if (_animationTime < 1) {
        const float seconds = _openStatus == OpenStatus::Close ? equipStatusCloseSeconds : equipStatusOpenSeconds;
        // Progress is measured in time, not frames: at 0.02 s per frame, opening adds 0.1 per
        // frame and takes about ten. The cap makes the last step end exactly at the target height.
        _animationTime = std::min(_animationTime + engine::Time::GetDelta() / seconds, 1.f);
        Move(_animationTime);
    } else if (_openCloseButton.GetPushedFlag()) {
        const OpenStatus next = _openStatus == OpenStatus::Close   ? OpenStatus::Open1
                                : _openStatus == OpenStatus::Open1 ? OpenStatus::Open2
                                                                   : OpenStatus::Close;
        SoundManager::PlaySE(next == OpenStatus::Close ? SoundConstant::SE_UI_SCREEN_CANCEL
                                                       : SoundConstant::SE_UI_SCREEN_OK);
        ChangeOpenStatus(next);
    }
    _scrollArea.Update();
}

void UIEquipStatusMenu::ChangeOpenStatus(OpenStatus status) {
    _openStatus = status;
    // The animation starts from the previous target, not from the height on screen. That fits
    // because Update changes the status just after an animation has ended, and SetNameOnly jumps
    // to the end. The old height must be saved before the next line overwrites it.
    _prevMenuHeight = _menuHeight;
    _menuHeight = status == OpenStatus::Close   ? 0
                  : status == OpenStatus::Open1 ? equipStatusOpenHeight
                                                : equipStatusHighHeight;
    _animationTime = 0;
    // The arrow points in the direction in which the next click moves the panel.
    _openCloseButton.iconImage.SetRotation(status == OpenStatus::Open2 ? 0 : 180);
}

// t: progress of the animation, from 0 to 1. The panel slides at the bottom edge of the screen.
void UIEquipStatusMenu::Move(float t) {
    // The visible height above the bottom edge. From 200 to 560 with an eased progress of 0.5, it
    // is 380.
    const float shown = std::lerp(_prevMenuHeight, _menuHeight, EaseHelper::CubicEaseIn(t));
    // While closing, the panel keeps its old size and slides out whole. Otherwise it grows with
    // the visible part but stays at least 200 high, so the first opening slides in a panel of full
    // size instead of stretching one from nothing.
    const float height = std::max(_menuHeight == 0 ? _prevMenuHeight : shown, equipStatusOpenHeight);
    // The position is the panel's centre, so its upper edge ends up at the visible height. Closing
    // from 560 with 140 still visible gives 140 - 280 = -140.
    const float y = shown - height / 2;
    _panel.SetActive(shown > 0);
    _panel.SetPosition(0, y);
    _panel.SetSize(equipStatusWidth, height);
    _baseImage.SetSize(equipStatusWidth, height);
    // The 80 leaves room for the labels above the list and for the margins.
    _scrollArea.SetScrollAreaAndScrollbarSize(equipStatusRowWidth, height - 80);
    _scrollArea.SetPosition(0, -25);
    _baseFrameImage.SetSize(equipStatusRowWidth + 30, height - 63);
    _baseFrameImage.SetPosition(0, -25);
    // The plate and the button ride 41 above the panel's upper edge, also when it is collapsed and
    // that edge is at 0.
    _equipItemBaseImage.SetPosition(56, shown + 41);
    _openCloseButton.SetPosition(238, shown + 41);
}

// Turning this on collapses the panel at once. Turning it off brings back the button but not the
// earlier height, so the panel stays collapsed until the next click.
void UIEquipStatusMenu::SetNameOnly(bool nameOnly) {
    _openCloseButton.SetActive(!nameOnly);
    if (!nameOnly)
        return;
    ChangeOpenStatus(OpenStatus::Close);
    // ChangeOpenStatus has reset the progress to 0; without this, Update would play the closing
    // animation after the jump.
    _animationTime = 1;
    Move(1);
}

// Displayed item and stats

void UIEquipStatusMenu::SetEquipItemName(std::string_view name) {
    _equipItemNameText->SetText(name);
    // Has to follow SetText, because the scale depends on the width of the new text.
    CustomTextExtension::FitScaleByTextWidth(*_equipItemNameText);
}

// Starts a new comparison: the current stats become the baseline, and changes shown before
// disappear. It also refreshes the name, level and job, which UpdateStatus leaves alone.
void UIEquipStatusMenu::CreateStatus() {
    const CharacterStatus& status = _context.GetStatus();
    const JobData* const job = _context.fieldContext.masterDatas->masterJobData->GetById(status.growth.jobId);
    _nameText->SetText(_context.GetCharacterData().name);
    _levelText->SetText(TextUtil::Replace(_context.GetText(StatusMenuMsgNo::EQUIP_DETAIL_MENU_LEVEL),
                                          std::to_string(status.growth.baseLevel)));
    // A job that isn't in the master data leaves the label empty.
    _jobText->SetText(job ? job->jobName : "");
    CustomTextExtension::FitScaleByTextWidth(*_jobText);
    // Without this, a second call would append the stats again below the old ones.
    _scrollArea.ClearData();
    for (const auto type : LegacyUIStatusWindow::CharacterStatusTypes) {
        const std::int32_t value =
            LegacyUIStatusWindow::GetStatusValue(status, type, *_context.fieldContext.gameConfigData);
        // Both values are the same at first, so the row shows no change. Rows are added in the
        // order of CharacterStatusTypes, on which UpdateStatus relies.
        _scrollArea.AddData({_context.GetText(LegacyUIStatusWindow::GetStatusTitle(type)), value, value});
    }
    _scrollArea.InitList();
    // Keeps the reader's place in the list when the rows are refreshed.
    _scrollArea.SetPrevScrollPosition();
}

// Differences count from the last CreateStatus, not from the last update: with a baseline of 100,
// an item that gives 120 shows +20, and a next one that gives 90 shows -10 instead of -30.
void UIEquipStatusMenu::UpdateStatus() {
    // Finds rows by position, so the loop must run through the same types in the same order as
    // CreateStatus.
    std::int32_t index = 0;
    for (const auto type : LegacyUIStatusWindow::CharacterStatusTypes)
        _scrollArea.GetData(index++).afterValue =
            LegacyUIStatusWindow::GetStatusValue(_context.GetStatus(), type, *_context.fieldContext.gameConfigData);
    _scrollArea.InitList();
    _scrollArea.SetPrevScrollPosition();
}

// The view index names one of the few cells, the data index the stat it has to show; they differ
// once the list is scrolled.
void UIEquipStatusMenu::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    _scrollArea.GetItem(viewIndex).SetItemData(_scrollArea.GetData(dataIndex));
}

} // namespace game
