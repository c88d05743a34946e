/*
 * Shows the abilities of a weapon as a small scrolling table under a title and a line, and can
 * highlight one of them. UpdateList hands the abilities to the scroll area, which works with a
 * fixed set of items and refers back to this class to fill them. UpdateItem connects an item to
 * its ability and decides whether it is the highlighted one. The highlighted id is kept apart from
 * the abilities, so it stays in force when the list is replaced.
 */
#include "menus/jobweapon/LegacyUIJobWeaponAbilityList.h"

#include "core/const/msgno/JobWeaponMsgNo.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "field/FieldContext.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <utility>

namespace game {
namespace {

using EnchantedImage = LegacyUIRawImage::ImageType;

// The first two colours alternate between rows, and the third replaces them in the highlighted
// row. The even colour also serves as the text outline.
constexpr engine::Color enchantedEvenColor = engine::Color32(30, 30, 30, 255),
                        enchantedOddColor = engine::Color32(0, 0, 0, 255),
                        enchantedHighlightColor = engine::Color32(208, 193, 64, 255);

} // namespace

LegacyUIJobWeaponEnchantedAbilityItem::LegacyUIJobWeaponEnchantedAbilityItem(engine::RectTransform& parent,
                                                                             const FieldContext& context)
    : LegacyUITableViewItemBase(parent),
      _context(context),
      _uiBase(*rectTransform, {.type = EnchantedImage::ClipRect, .size = {Width, Height}}, *context.uiCreator),
      _uiAbilityGroupBase(*rectTransform,
                          {.type = EnchantedImage::NinePatchClipRect,
                           .slot = UIResource::COMMON_2,
                           .part = {144, 328, 40, 40},
                           .border = {16, 0, 16, 0},
                           .anchor = RectTransformAnchor::Right,
                           .position = {-50, 0},
                           .size = {100, Height}},
                          *context.uiCreator) {
    // Gives the three labels the same colour and outline colour. The outline colour is set once
    // here, while SetData switches the outline on or off for the rank and the name.
    const auto createText = [&](LabelLayout layout) -> CustomText& {
        layout.color = UIGlobal::NORMAL_TEXT_COLOR_WHITE;
        CustomText& text = CustomTextExtension::Place(context.uiCreator->CreateClipRectText(), *rectTransform, layout);
        text.SetOutlineColor(enchantedEvenColor);
        return text;
    };
    _textRank = createText({.anchor = RectTransformAnchor::Left,
                            .position = {44, 0},
                            .size = {88, 22},
                            .alignment = engine::TextAnchor::MiddleLeft});
    // The pivot is at the left edge, so a long name that is scaled down to fit the width still
    // starts at the same place.
    _textAbilityName = createText({.anchor = RectTransformAnchor::Left,
                                   .position = {120, 0},
                                   .size = {264, 22},
                                   .pivot = {0, 0.5f},
                                   .alignment = engine::TextAnchor::MiddleLeft});
    _textAbilityGroup = createText({.anchor = RectTransformAnchor::Right,
                                    .position = {-50, 0},
                                    .size = {330, 22},
                                    .alignment = engine::TextAnchor::MiddleCenter});
    SetSize(Width, Height);
}

// Fills the item completely, because it may have shown another ability before, with or without the
// highlight. The value is appended directly to the name, so any space between them must come from
// the value's text.
void LegacyUIJobWeaponEnchantedAbilityItem::SetData(const UIJobWeaponAbilityData& ability, bool isHighlight) {
    const FieldMessageResource& message = *_context.messageResource;
    _textRank->SetText(
        TextUtil::Replace(message.jobWeaponMessage.GetMessage(JobWeaponMsgNo::JOBWEAPON_MENU_LERNING_RARITY),
                          std::to_string(ability.learningLevel)));
    _textAbilityName->SetText(ability.name + UIJobWeaponAbilityDataList::GetValueText(ability.abilityEffectId,
                                                                                      *_context.masterDatas, message));
    _textAbilityGroup->SetText(UIJobWeaponAbilityDataList::GetGroupName(ability.group, message));
    // Must come after the name's SetText, since the scale depends on the width of the new text.
    CustomTextExtension::FitScaleByTextWidth(*_textAbilityName);
    // White text on the bright highlight colour would be hard to read, so the dark outline is
    // enabled for that row and disabled again for the others.
    _textRank->SetOutlineEnabled(isHighlight);
    _textAbilityName->SetOutlineEnabled(isHighlight);
    // The highlight takes precedence over the alternating colours. Otherwise abilityIndex decides:
    // index 0 gives the even colour, index 1 the odd one, index 2 the even one again. It is the
    // ability's own index, not its position in the table, so the stripes alternate as long as the
    // indices are consecutive.
    _uiBase.SetColor(isHighlight                     ? enchantedHighlightColor
                     : ability.abilityIndex % 2 == 1 ? enchantedOddColor
                                                     : enchantedEvenColor);
}

LegacyUIJobWeaponAbilityList::LegacyUIJobWeaponAbilityList(engine::RectTransform& parent, const FieldContext& context)
    : _context(context),
      _scrollArea(parent, "AbilityList"),
      _uiAbilityListLine(parent,
                         {.type = EnchantedImage::NinePatch,
                          .slot = UIPreset::GetCommonTexture(),
                          .part = {512, 496, 24, 8},
                          .border = {8, 0, 8, 0},
                          .position = {0, -48},
                          .size = {448, 8}},
                         *context.uiCreator),
      _textAbilityList(CustomTextExtension::Place(context.uiCreator->CreateText(), parent,
                                                  {.position = {0, -28},
                                                   .size = {448, 22},
                                                   .alignment = engine::TextAnchor::MiddleCenter,
                                                   .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    // Four items are created, however many abilities there are; the rest are reached by scrolling.
    // The area's height is fixed too, so a change to the item's height or the number of items has
    // to be checked against it.
    constexpr std::int32_t cells = 4, areaHeight = 96;
    _scrollArea.CreateScrollAreaObject(
        LegacyUITableView::ScrollDirection::Vertical, LegacyUIJobWeaponEnchantedAbilityItem::Width,
        LegacyUIJobWeaponEnchantedAbilityItem::Height, LegacyUIJobWeaponEnchantedAbilityItem::Width, areaHeight, *this,
        *context.uiCreator);
    _scrollArea.CreateMenuItems(cells, [&] {
        return std::make_unique<LegacyUIJobWeaponEnchantedAbilityItem>(_scrollArea.GetContentRectTransform(), context);
    });
    _scrollArea.SetPosition(0, -107);
    _textAbilityList->SetText(
        context.messageResource->jobWeaponMessage.GetMessage(JobWeaponMsgNo::JOBWEAPON_INFO_ABILITY_ENCHANTED_TITLE));
}

// Takes the abilities by value, so a caller can move its list in. The data is set before InitList
// and the empty text, which both work on the new content.
void LegacyUIJobWeaponAbilityList::UpdateList(std::vector<UIJobWeaponAbilityData> abilities) {
    _scrollArea.SetData(std::move(abilities));
    _scrollArea.InitList();
    _scrollArea.ShowEmptyText(_context.messageResource->jobWeaponMessage.GetMessage(
                                  JobWeaponMsgNo::JOBWEAPON_INFO_ABILITY_ENCHANTED_LIST_EMPTY),
                              *_context.uiCreator);
}

// An id of 0 removes the highlight. The items take their colours when they are filled, so the
// table is initialized again for the new id to become visible.
void LegacyUIJobWeaponAbilityList::SetHighlight(std::int32_t abilityId) {
    _highlightId = abilityId;
    _scrollArea.InitList();
}

// viewIndex selects one of the created items and dataIndex the ability to show in it; the two
// differ once the table is scrolled. Without the test for 0, an ability whose id is 0 would be
// highlighted while no highlight is set.
void LegacyUIJobWeaponAbilityList::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    const UIJobWeaponAbilityData& ability = _scrollArea.GetData(dataIndex);
    _scrollArea.GetItem(viewIndex).SetData(ability, _highlightId != 0 && ability.id == _highlightId);
}

// The table, the line and the title are separate children of the parent, so each has to be
// switched. A new part of this list must be added here too, or it stays visible when the list is
// hidden.
void LegacyUIJobWeaponAbilityList::SetActive(bool active) {
    _scrollArea.SetActive(active);
    _uiAbilityListLine.SetActive(active);
    _textAbilityList->SetActive(active);
}

} // namespace game
