/*
 * Builds the details panel and switches between its parts. It consists of a window with a picture
 * and a separate layer of contents, which may lie on another canvas, so opening, closing, placing
 * and destroying are done for both. The setters fill in stats, costs, note and button text, and
 * ShowPage then decides which of the lower parts is visible. SetStatus clears the differences, so
 * SetDiffStatus has to come after it. Update has to run regularly for the picture and the two
 * lists.
 */
#include "menus/growth/UIGrowthInformation.h"

#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "platform/math/MathHelper.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <algorithm>

namespace game {
namespace {

using GrowthImage = LegacyUIRawImage::ImageType;
using engine::TextAnchor;

constexpr std::int32_t visibleCosts = 4;
constexpr float statusDistance = 30;
constexpr float pageLineY = 97, pageTitleY = 115; // from the centre of the page
constexpr float confirmButtonY = -106;            // from the centre of the costs
constexpr engine::Color32 gainColor{90, 158, 255, 255}, lossColor{241, 164, 164, 255}, changeOutline{180, 68, 1, 255},
    confirmOutline{183, 78, 13, 255};

} // namespace

// The order of the members in the class matters here. CreateStatusRows already reads _message,
// _texts, _layout and _contents while the constructor is still initialising, so these must be
// declared before _status.
UIGrowthInformation::UIGrowthInformation(UICanvas& uiCanvas, const FieldMessageResource& message, const Message& own,
                                         const Texts& texts, const Layout& layout, const LegacyUICreator& uiCreator)
    : _message(own),
      _texts(texts),
      _layout(layout),
      _window(uiCanvas, "GrowthInfo", 250, uiCreator),
      _picture(_window.GetTransform(), {.position = {-64, 128}, .size = {384, 256}}, uiCreator),
      _contents(UICanvasManager::getCanvas(layout.canvas).getTransform(), "GrowthInfoContents"),
      _status(CreateStatusRows(uiCreator)),
      _rank(_contents.GetTransform(), uiCreator, 9),
      _expBar(_contents.GetTransform(), uiCreator),
      _lineImage(_contents.GetTransform(),
                 {.type = GrowthImage::NinePatch,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {0, layout.skillsY + pageLineY},
                  .size = {448, 8}},
                 uiCreator),
      _pageTitleText(CustomTextExtension::Place(uiCreator.CreateText(), _contents.GetTransform(),
                                                {.position = {0, layout.skillsY + pageTitleY},
                                                 .size = {300, 22},
                                                 .alignment = TextAnchor::MiddleCenter,
                                                 .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})),
      _noteBase(_contents.GetTransform(),
                {.type = GrowthImage::NinePatch,
                 .slot = UIPreset::GetCommonTexture(),
                 .part = {512, 88, 56, 56},
                 .border = {24, 24, 24, 24},
                 .position = {0, layout.skillsY},
                 .size = {432, 112}},
                uiCreator),
      _noteLine(_noteBase.GetRectTransform(),
                {.type = GrowthImage::NinePatch,
                 .slot = UIPreset::GetCommonTexture(),
                 .part = {536, 496, 24, 8},
                 .border = {8, 0, 8, 0},
                 .anchor = RectTransformAnchor::Top,
                 .position = {0, -45},
                 .size = {408, 8}},
                uiCreator),
      _noteTitleText(CustomTextExtension::Place(uiCreator.CreateText(), _noteBase.GetRectTransform(),
                                                {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                                 .position = {174, -30},
                                                 .size = {264, 22},
                                                 .color = UIPreset::GetNormalTextColor()})),
      _noteText(
          CustomTextExtension::Place(uiCreator.CreateText(), _noteBase.GetRectTransform(),
                                     {.alignment = TextAnchor::MiddleCenter, .color = UIPreset::GetNormalTextColor()})),
      _skillList(_contents.GetTransform(), message, uiCreator),
      _materialList(_contents.GetTransform(), message, visibleCosts, uiCreator),
      _confirmButton(uiCreator),
      _changeButton(uiCreator) {
    _window.PutOnGround(_picture);
    _picture.SetActive(false);
    _contents.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _contents.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    _contents.SetSize(LegacyUIInformationWindow::Width, LegacyUIInformationWindow::Height);
    _contents.SetActive(false);
    // The stars take the place of the value in the first stats row, so they follow that row's
    // position. SetStatus hides the value when there are stars.
    _rank.SetPosition(layout.firstStatus.x - 6, layout.firstStatus.y);
    _expBar.SetAnchor(RectTransformAnchor::Center);
    _expBar.SetPosition(0, 0);
    _skillList.SetSize(LegacyUIJobSkillItemList::ScrollAreaWidth, 170);
    _skillList.SetPosition(0, layout.skillsY);
    _materialList.SetSize(LegacyUINpcShopMaterialItemList::ScrollAreaWidth, layout.materialsHeight);
    _materialList.SetPosition(0, layout.materialsY);

    // Both buttons share their look and start hidden. ShowPage shows the confirm button once it
    // has a text, and SetChangeButtonActive controls the other one.
    for (LegacyUIRawImageButton* const button : {&_confirmButton, &_changeButton}) {
        button->SetParent(_contents.GetTransform());
        button->baseImage.SetPart(UIPreset::GetCommonTexture(), 584, 400, 56, 48);
        button->baseImage.SetNinePatchBorder(24, 0, 24, 0);
        button->SetTextOutlineEnabled(true);
        button->SetActive(false);
    }
    _confirmButton.SetSizeAndColliderSize(360, 80);
    _confirmButton.SetPosition(0, layout.materialsY + confirmButtonY);
    _confirmButton.SetFontSize(40);
    _changeButton.SetSize(92, 42);
    // The touch area is 22 higher than the visible button, which makes the small button easier to
    // hit.
    _changeButton.SetColliderSize(92, 64);
    _changeButton.SetPosition(184, -36);
    _changeButton.SetText(own.GetMessage(texts.change));
    _changeButton.SetTextColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    _changeButton.SetTextOutlineColor(changeOutline);
    // The window gets a pointer to this object for the loop animation, so the panel must stay at
    // the same address.
    _window.SetLoopObject(this);
    ShowPage(Page::None);
}

// Destroys the lists before the contents that are their parent. The contents are not a child of
// the window and need their own call.
void UIGrowthInformation::Destroy() {
    _skillList.Destroy();
    _materialList.Destroy();
    _contents.Destroy();
    _window.Destroy();
}

void UIGrowthInformation::LocateObject() {
    _window.LocateObject();
    // The contents do not move with the window by themselves. The window must be located first,
    // because its new root position is copied here.
    _contents.SetPosition(_window.GetRootPosition().x, _window.GetRootPosition().y);
}

void UIGrowthInformation::StartOpenAnimation() {
    // Both layers start in the same call, so that they slide in together.
    _window.StartOpenAnimation();
    _contents.StartOpenAnimation();
    SetEnableControl(true);
}
void UIGrowthInformation::StartCloseAnimation() {
    _window.StartCloseAnimation();
    _contents.StartCloseAnimation();
    // Input is turned off as soon as closing starts, so the buttons and lists do not react while
    // the panel slides out.
    SetEnableControl(false);
}

void UIGrowthInformation::SetEnableControl(bool enabled) {
    _skillList.SetEnableControl(enabled);
    _materialList.SetEnableControl(enabled);
    _confirmButton.SetEnableControl(enabled);
    _changeButton.SetEnableControl(enabled);
}

void UIGrowthInformation::Update() {
    // An image requested by SetPicture may finish loading in a later frame, so the crop below is
    // applied again in each update. It keeps the pixels from x = 128 to 512.
    _picture.Update(_uiResourceManager);
    // Show the centre of the image, cropped to the available width. Only possible after it has loaded.
    _picture.SetUVPixel(128, 0, 384, 256);
    _skillList.Update();
    _materialList.Update();
}

void UIGrowthInformation::UpdateLoopAnimation(float t) {
    _skillList.UpdateLoopAnimation(t);
    _materialList.UpdateLoopAnimation(t);
}

// Stats

std::vector<UIGrowthInformation::StatusRow> UIGrowthInformation::CreateStatusRows(
    const LegacyUICreator& uiCreator) const {
    // The rows are created in the order of StatusIndex, so that the enum values can be used as
    // indices of the vector.
    std::vector<StatusRow> rows;
    for (std::size_t i = 0; i < StatusMax; ++i)
        rows.push_back(CreateStatusRow(static_cast<StatusIndex>(i), uiCreator));
    return rows;
}

UIGrowthInformation::StatusRow UIGrowthInformation::CreateStatusRow(StatusIndex index,
                                                                    const LegacyUICreator& uiCreator) const {
    engine::RectTransform& parent = _contents.GetTransform();
    // Further rows lie below the first one. NeedExp has index 4, so its row is 4 * 30 = 120 lower.
    const float statusX = _layout.firstStatus.x, y = _layout.firstStatus.y - statusDistance * static_cast<float>(index);
    const auto createBar = [&](std::int32_t x, std::int32_t width, std::array<float, 4> border, float place,
                               float size) {
        return LegacyUIRawImage(parent,
                                {.type = GrowthImage::NinePatch,
                                 .slot = UIPreset::GetCommonTexture(),
                                 .part = {x, 328, width, 24},
                                 .border = border,
                                 .position = {statusX + place, y},
                                 .size = {size, 40}},
                                uiCreator);
    };
    const auto createText = [&](float place, float width, TextAnchor alignment) {
        return engine::Ref<CustomText>(CustomTextExtension::Place(uiCreator.CreateText(), parent,
                                                                  {.position = {statusX + place, y},
                                                                   .size = {width, 22},
                                                                   .alignment = alignment,
                                                                   .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE}));
    };
    // The initialisers run from left to right in the order of the members of StatusRow. This
    // creates the two bars before the texts, and so puts them behind. The title text is 22
    // narrower than its background, which leaves a margin of 11 on both sides.
    StatusRow row{
        createBar(832, 16, {0, 0, 8, 0}, 20, 200), createBar(800, 24, {8, 0, 8, 0}, -62, _layout.statusTitleWidth),
        createText(-62, _layout.statusTitleWidth - 22, TextAnchor::MiddleCenter),
        createText(_layout.statusValueX, 44, TextAnchor::MiddleLeft), createText(78, 66, TextAnchor::MiddleRight)};
    // The message IDs of the names must be consecutive and in the order of StatusIndex. If
    // firstStatus is 100, the name of NeedExp is message 104.
    row.title->SetText(_message.GetMessage(_texts.firstStatus + static_cast<std::int32_t>(index)));
    CustomTextExtension::FitScaleByTextWidth(*row.title);
    row.difference->SetOutlineEnabled(true);
    row.difference->SetOutlineColor({77, 77, 77, 255});
    return row;
}

void UIGrowthInformation::SetActive(StatusRow& row, bool active) const {
    row.base.SetActive(active);
    row.titleBase.SetActive(active);
    for (const auto& text : {row.title, row.value, row.difference})
        text->SetActive(active);
}

void UIGrowthInformation::SetStatus(const UIGrowthStatus& status, bool hasExp) {
    // The experience still missing for the next level. With nextExp 100 and exp 30 it is 70, and
    // with exp 120 it is 0 instead of -20. A negative exp counts as 0, and at the highest level
    // nothing is missing.
    const std::int32_t needExp =
        status.level < status.maxLevel ? std::max(MathHelper::SafeAdd(status.nextExp, -std::max(status.exp, 0)), 0) : 0;
    // Must have the same order as StatusIndex. Level 0 is displayed as 1.
    const std::int32_t values[] = {status.limitBreakCount, std::max(status.level, 1), status.maxLevel, status.exp,
                                   needExp};
    for (std::size_t i = 0; i < StatusMax; ++i) {
        // Without experience, the rows from Exp onwards are hidden, and the first three remain.
        SetActive(_status[i], hasExp || i < Exp);
        _status[i].value->SetText(std::to_string(values[i]));
        // Old differences would otherwise stay beside the stats of the next row.
        _status[i].difference->SetText("");
    }
    _rank.SetRareRank(status.rank, status.maxRank);
    // Has to come after the loop, which has just activated this value. It would overlap the stars.
    _status[LimitBreak].value->SetActive(status.maxRank == 0);
    // The bar appears even if hasExp is false. A caller that does not want it calls HideExpBar
    // afterwards.
    _expBar.SetActive(true);
    _expBar.ResetValue();
    // A nextExp of 0 or less gives an empty bar and avoids a division by zero. With exp 30 and
    // nextExp 120, a quarter is filled.
    _expBar.SetNowValue(status.nextExp < 1 ? 0 : MathHelper::Percent(status.exp, status.nextExp));
}

void UIGrowthInformation::SetDiffStatus(const UIGrowthStatus& difference) {
    // Stars and limit breaks share the first row, so their differences are added into one number.
    // There is no entry for NeedExp, whose difference stays empty.
    const std::int32_t values[] = {difference.limitBreakCount + difference.rank, difference.level, difference.maxLevel,
                                   difference.exp};
    for (std::size_t i = 0; i < std::size(values); ++i) {
        const std::string number = values[i] == 0 ? "" : std::to_string(values[i]);
        CustomText& text = *_status[i].difference;
        // A gain is put into the menu's own message for additions. A loss such as -3 already has
        // its sign and is shown as it is, and 0 leaves the text empty.
        text.SetText(values[i] > 0 ? TextUtil::Replace(_message.GetMessage(_texts.add), number) : number);
        text.SetColor(values[i] > 0 ? gainColor : lossColor);
    }
}

void UIGrowthInformation::HideStatus() {
    for (StatusRow& row : _status)
        SetActive(row, false);
    // The stars are not part of a StatusRow, so the loop does not hide them.
    _rank.SetRareRank(0, 0);
    _expBar.SetActive(false);
}

// Details below the stats

void UIGrowthInformation::SetMaterials(const UINpcShopItemData& cost, const MasterDatas& masterDatas) {
    _materialList.UpdateItemList(cost, masterDatas);
}

// Changes the look and text of the button, but not whether it is visible. ShowPage checks the text
// for that, so this has to be called before ShowPage(Page::Materials).
void UIGrowthInformation::SetConfirmButton(std::string_view text, bool enabled) {
    // The picture for the disabled state has the same size as the normal one, so the borders set
    // in the constructor fit both.
    _confirmButton.baseImage.SetUVPixel(enabled ? 584 : 752, 400, 56, 48);
    _confirmButton.SetText(text);
    _confirmButton.SetEnableControlReserve(enabled);
    _confirmButton.SetEnableControlColor(enabled);
    _confirmButton.SetTextColor(enabled ? UIGlobal::NORMAL_TEXT_COLOR_WHITE : UIGlobal::DISABLED_COLOR);
    _confirmButton.SetTextOutlineColor(enabled ? confirmOutline : engine::Color32{0, 0, 0, 255});
}

// Fills in the note, which becomes visible with ShowPage(Page::Note). With a title, the text is a
// single line of height 22, placed 20 below the centre to leave room for the title and the line.
// Without one, it gets the middle of the box and a height of 66, enough for three such lines.
void UIGrowthInformation::SetNote(std::string_view title, std::string_view text) {
    const bool hasTitle = !title.empty();
    _noteLine.SetActive(hasTitle);
    _noteTitleText->SetText(title);
    _noteText->SetText(text);
    _noteText->GetRectTransform().SetSizeDelta(hasTitle ? engine::Vector2{264, 22} : engine::Vector2{352, 66});
    _noteText->SetPosition(0, hasTitle ? -20 : 0);
}

void UIGrowthInformation::ShowPage(Page page) {
    // A title of 0 means no heading. This is the case for None and Note, and for materials if the
    // menu has no message for them. The line above the page is then hidden too.
    const std::int32_t title = page == Page::Skills ? _texts.skills : page == Page::Materials ? _texts.materials : 0;
    _skillList.SetActive(page == Page::Skills);
    _materialList.SetActive(page == Page::Materials);
    // An empty text means that there is no action, so the costs are shown without a button.
    _confirmButton.SetActive(page == Page::Materials && !_confirmButton.GetText().empty());
    _noteBase.SetActive(page == Page::Note);
    _lineImage.SetActive(title != 0);
    _pageTitleText->SetActive(title != 0);
    if (title != 0)
        _pageTitleText->SetText(_message.GetMessage(title));
}

// Independent of ShowPage, which leaves this button as it is. The menu therefore has to hide it
// for rows where there is nothing to switch. The keyboard and gamepad hint for switching depends
// on the same state.
void UIGrowthInformation::SetChangeButtonActive(bool active) { _changeButton.SetActive(active); }

} // namespace game
