/*
 * Displays one skill as a list row. The constructor builds the images, labels and button once, and
 * SetData refills them whenever the cell gets another row, so it has to switch badges off as well
 * as on. The icon takes a separate path: SetData only notes which one is needed, and the next
 * UpdateIcon asks for it and then keeps the image updated. GetPushedButtonType tells which part of
 * the row a pointer event hit.
 */
#include "menus/skill/LegacyUIHaveSkillListButton.h"

#include "core/const/msgno/SkillMenuMsgNo.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/SkillData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "menus/skill/LegacyUISkillValues.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {
namespace {

using SkillRowImage = LegacyUIRawImage::ImageType;

constexpr auto skillLeft = RectTransformAnchor::Top | RectTransformAnchor::Left;
constexpr auto skillRight = RectTransformAnchor::Top | RectTransformAnchor::Right;
// Used both for the label's box and for fitting the text in SetData, which must agree.
constexpr engine::Vector2 skillExplanationSize{352, 66};

// The last two numbers of part are its width and height, so the tag is drawn at its size in the
// texture: {336, 232, 56, 24} becomes 56 by 24.
ImageLayout CreateTag(std::array<std::int32_t, 4> part, RectTransformAnchor anchor, engine::Vector2 position) {
    return {.type = SkillRowImage::ClipRect,
            .slot = UIPreset::GetLocalizeTexture(),
            .part = part,
            .anchor = anchor,
            .position = position,
            .size = {static_cast<float>(part[2]), static_cast<float>(part[3])}};
}

} // namespace

// C++ constructs the members in the order of their declaration, whatever the order here. To change
// what covers what, move the member in the header.
LegacyUIHaveSkillListButton::LegacyUIHaveSkillListButton(engine::RectTransform& parent,
                                                         const LegacyUICreator& uiCreator,
                                                         const FieldMessageResource& message)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(), uiCreator),
      _useButton(*rectTransform, uiCreator),
      _rarity(*rectTransform, uiCreator),
      _levelImage(*rectTransform, true, skillRight, {-45, -34}, uiCreator),
      _iconImage(*rectTransform,
                 {.type = SkillRowImage::ClipRect, .anchor = skillLeft, .position = {72, -27}, .size = {48, 48}},
                 uiCreator),
      _equipImage(*rectTransform, CreateTag({352, 88, 56, 56}, skillLeft, {28, -25}), uiCreator),
      _helpButton(*rectTransform, CreateTag({112, 304, 32, 32}, skillLeft, {24, -30}), uiCreator),
      _newImage(*rectTransform, CreateTag({336, 232, 56, 24}, skillRight, {-110, -10}), uiCreator),
      _cantUseImage(*rectTransform, CreateTag({592, 208, 80, 24}, skillRight, {-42, -10}), uiCreator),
      _selectedImage(*rectTransform, LegacyUITallRow::GetSelectedFrame(), uiCreator) {
    _rarity.SetAnchor(skillLeft);
    _rarity.SetPosition(120, -16);
    // Rows supply only a rare rank, so this stays as it is for the life of the cell.
    _rarity.SetAwaken(ItemAwakenType::None);
    const auto createText = [&](LabelLayout layout) {
        layout.color = UIPreset::GetNormalTextColor();
        return engine::Ref<CustomText>(
            CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform, layout));
    };
    _nameText = createText({.anchor = skillLeft, .position = {108, -36}, .size = {264, 22}, .pivot = {0, 0.5f}});
    _levelText = createText(
        {.anchor = skillRight, .position = {-75, -36}, .size = {22, 22}, .alignment = engine::TextAnchor::MiddleLeft});
    // The pivot {0, 1} makes the position the top left corner. The box runs from 55 to 121 below
    // the top edge and so stays within the row height of 136.
    _explanationText =
        createText({.anchor = skillLeft, .position = {19, -55}, .size = skillExplanationSize, .pivot = {0, 1}});
    // This is only the caption; _levelImage draws the number.
    _levelText->SetText(message.skillMenuMessage.GetMessage(SkillMenuMsgNo::SKILL_MENU_MSG_INFO_LEVEL));
    // SetData doesn't touch the selection frame, so it needs a defined state from the start.
    SetSelected(false);
    SetSize(Width, Height);
}

void LegacyUIHaveSkillListButton::SetData(const UISkillListData& row) {
    const SkillData& skill = *row.masterData;
    _nameText->SetText(skill.name);
    // The scale depends on the text, so it must be fitted again after each SetText.
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _explanationText->SetText(skill.explanation);
    CustomTextExtension::FitScaleByTextSize(*_explanationText, skillExplanationSize);
    _levelImage.SetLevel(row.uniqueData.level, row.levelMax);
    _rarity.SetRareRank(skill.rareRank);
    _equipImage.SetActive(row.isEquip);
    _cantUseImage.SetActive(row.cantUse);
    _newImage.SetActive(row.isNew);
    _helpButton.SetActive(!skill.detailExplanation.empty());
    ShowButton(row.buttonType);
    // Removes the tint that the cell may have from its previous row. If the cursor belongs on the
    // new row, it must be set again after this.
    SetSelectCursor(false);
    // A refresh of the same skill, for example with a new level, keeps the loaded icon. For
    // another skill, the old icon is hidden at once so that it never appears beside the wrong
    // name.
    if (_iconId == skill.id)
        return;
    _iconImage.SetActive(false);
    _iconId = skill.id;
    _isIconAsked = false;
}

void LegacyUIHaveSkillListButton::ShowButton(UISkillListData::ButtonType type) {
    // The messages follow the values of ButtonType: value 1 gives the SET message, value 2 the one
    // after it. Both must keep the same order. Invisible has no message and is handled first.
    constexpr std::int32_t textOfNone = SkillMenuMsgNo::SKILL_MENU_MSG_HAVE_LIST_BUTTON_SET - 1;
    if (type == UISkillListData::ButtonType::Invisible)
        _useButton.Hide();
    else
        _useButton.Show(_message.skillMenuMessage.GetMessage(textOfNone + static_cast<std::int32_t>(type)),
                        type == UISkillListData::ButtonType::Remove);
}

void LegacyUIHaveSkillListButton::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

// The button wins over the help tag, and the rest counts as Base. Base is also the result for a
// position outside the row, so the caller must already know that the event belongs to this cell.
LegacyUIHaveSkillListButton::PushedButtonType LegacyUIHaveSkillListButton::GetPushedButtonType(
    const engine::PointerEvent& event) const {
    if (_useButton.IsPushed(event))
        return PushedButtonType::Use;
    // A hidden tag still has its rectangle, so without the IsActive test a skill without details
    // would react as Help.
    const bool isHelp =
        _helpButton.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                      _helpButton.GetRectTransform(), event.position, event.pressHit.camera.Get());
    return isHelp ? PushedButtonType::Help : PushedButtonType::Base;
}

void LegacyUIHaveSkillListButton::UpdateIcon(UIResourceManager& icons) {
    // Only the first call after a change of skill asks for the icon. The flag starts as true, so a
    // cell that has had no skill yet asks for nothing.
    if (!std::exchange(_isIconAsked, true))
        ShowSkillIcon(_iconId, _iconImage, icons);
    _iconImage.Update(icons);
}

} // namespace game
