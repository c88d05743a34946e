/*
 * Draws one row of the material list, for an item or for gold, with the amount contributed, the
 * amount needed, the amount held and a button to contribute. The constructor creates the widgets
 * and the fixed titles. SetData stores the data, refreshes the widgets and ends with SetColor,
 * which works out the colours from the stored data. SetSelectCursor then tints the plate on top of
 * that, and IsUsePushed tells the list whether a pointer event hit a usable button.
 */
#include "menus/hideout/LegacyUIBondHideoutOpenFurnitureMaterialItem.h"

#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/text/CharCode.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/FieldMessageResource.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/menuwidgets/itemlist/LegacyUITallRow.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using OpenButton = UIBondHideoutOpenFurnitureMaterialItemData::ButtonType;

constexpr auto openMaterialCorner = RectTransformAnchor::Top | RectTransformAnchor::Left;
// Both lines of amounts end at x = 373: contributed and needed on the upper line, held on the
// lower one.
constexpr float openAmountsRight = 373, openNeedY = -66, openHaveY = -88;
constexpr engine::Color openShortage = engine::Color32(255, 58, 58, 255);

} // namespace

LegacyUIBondHideoutOpenFurnitureMaterialItem::LegacyUIBondHideoutOpenFurnitureMaterialItem(
    engine::RectTransform& parent, const LegacyUICreator& uiCreator, const FieldMessageResource& message)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform, LegacyUITallRow::GetPlate(), uiCreator),
      _lineImage(*rectTransform, LegacyUITallRow::GetLine(), uiCreator),
      _button(*rectTransform, uiCreator),
      _rarity(*rectTransform, uiCreator),
      _iconImage(*rectTransform,
                 {.type = LegacyUIRawImage::ImageType::ClipRect,
                  .anchor = openMaterialCorner,
                  .position = {72, -27},
                  .size = {48, 48}},
                 uiCreator),
      _elementalIconImage(*rectTransform,
                          {.type = LegacyUIRawImage::ImageType::ClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {144, 368, 32, 32},
                           .anchor = openMaterialCorner,
                           .position = {90, -39},
                           .size = {24, 24}},
                          uiCreator) {
    _rarity.SetAnchor(openMaterialCorner);
    _rarity.SetPosition(120, -16);
    // The pivot follows the alignment, so the position is the end of the text that stays in place:
    // the left end for titles, the right end for amounts. An amount at x = 373 with a width of 66
    // covers 307 to 373.
    const auto place = [&](engine::Vector2 position, float width, engine::TextAnchor alignment) -> CustomText& {
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                          {.anchor = openMaterialCorner,
                                           .position = position,
                                           .size = {width, 22},
                                           .pivot = {alignment == engine::TextAnchor::MiddleLeft ? 0.f : 1.f, 0.5f},
                                           .alignment = alignment});
    };
    _nameText = place({108, -36}, 352, engine::TextAnchor::MiddleLeft);
    _needTitleText = place({107, openNeedY}, 110, engine::TextAnchor::MiddleLeft);
    _haveTitleText = place({107, openHaveY}, 110, engine::TextAnchor::MiddleLeft);
    // The contributed amount and the slash only start at this position. SetData moves them left to
    // make room for the needed amount.
    _useNumText = place({openAmountsRight, openNeedY}, 66, engine::TextAnchor::MiddleRight);
    _slashText = place({openAmountsRight, openNeedY}, 22, engine::TextAnchor::MiddleRight);
    _needNumText = place({openAmountsRight, openNeedY}, 66, engine::TextAnchor::MiddleRight);
    _haveNumText = place({openAmountsRight, openHaveY}, 110, engine::TextAnchor::MiddleRight);
    _slashText->SetText("/");
    _needTitleText->SetText(message.bondMenuMessage.GetMessage(BondMenuMsgNo::BOND_MENU_MSG_FURNITURE_NEED));
    _haveTitleText->SetText(message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ITEM_INFO_HEAD_NUMBER_IN_BAG));
    // These titles don't change later, so they are fitted once.
    for (CustomText* const title : {_needTitleText.Get(), _haveTitleText.Get()})
        CustomTextExtension::FitScaleByTextWidth(*title);
    SetSize(Width, Height);
}

void LegacyUIBondHideoutOpenFurnitureMaterialItem::SetData(const UIBondHideoutOpenFurnitureMaterialItemData& data) {
    // Stored first, because SetColor below reads _data.
    _data = data;
    const ItemData* const item = data.itemData;
    const bool isGold = data.materialType == UINpcShopMaterialItemData::MaterialType::Zell;
    LegacyUIUtil::ShowItemIcon(item, data.itemIconType, _iconImage);
    // Must follow ShowItemIcon, as it replaces that icon with the money icon from the common
    // texture.
    if (isGold) {
        _iconImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
        _iconImage.SetActive(LegacyUIUtil::SetCostIcon(CostIconType::Money, _iconImage));
    }
    // A row without an item skips the call and hides the icon.
    _elementalIconImage.SetActive(item && LegacyUIUtil::SetElementalIcon(item->elementalType, _elementalIconImage));
    // Without an item the badges are reset, so a reused cell doesn't keep those of its former row.
    _rarity.SetAwaken(item ? item->awakenType : ItemAwakenType{});
    _rarity.SetRareRank(item ? item->rareRank : 0);
    _nameText->SetText(isGold ? _message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MARKET_INPUT_PRICE_RIGHT)
                       : item ? item->name
                              : "");
    CustomTextExtension::FitScaleByTextWidth(*_nameText);

    constexpr float characterWidth = 11, besideSlash = 11;
    const std::string need = std::to_string(data.needNum);
    // Digits take one byte each, so the byte length is the number of characters. For a needed
    // amount of 120, the slash ends at 373 - 3 * 11 = 340 and the contributed amount at 340 - 11 =
    // 329.
    const float slash = openAmountsRight - characterWidth * static_cast<float>(CharCode::GetStringLengthByte(need));
    _needNumText->SetText(need);
    _slashText->SetPosition(slash, openNeedY);
    _useNumText->SetPosition(slash - besideSlash, openNeedY);
    _useNumText->SetText(std::to_string(data.useNum));
    _haveNumText->SetText(std::to_string(data.haveNum));
    // The needed amount isn't scaled, since the position of the slash counts on its full character
    // width.
    for (CustomText* const number : {_useNumText.Get(), _haveNumText.Get()})
        CustomTextExtension::FitScaleByTextWidth(*number);

    const std::string& use = _message.bondMenuMessage.GetMessage(BondMenuMsgNo::BOND_MENU_MSG_FURNITURE_USE);
    // UseDisabled and Finished both show a disabled button; the grey tint below tells them apart.
    if (data.buttonType == OpenButton::None)
        _button.Hide();
    else if (data.buttonType == OpenButton::Use)
        _button.Show(use);
    else
        _button.ShowDisabled(use);
    SetColor(data.buttonType == OpenButton::Finished ? engine::Color(UIGlobal::GRAYOUT_COLOR) : engine::Color::White());
}

// Repaints the plate as well, which removes the cursor tint.
void LegacyUIBondHideoutOpenFurnitureMaterialItem::SetColor(engine::Color color) {
    _color = color;
    for (LegacyUIRawImage* const image : {&_baseImage, &_lineImage, &_iconImage, &_elementalIconImage})
        image->SetColor(color);
    _rarity.SetColor(color);
    _button.SetColor(color);
    // Colours are multiplied: white keeps the normal text colour, and the grey of a finished row
    // dims it.
    const engine::Color text = UIPreset::GetNormalTextColor() * color;
    for (CustomText* const each : {_nameText.Get(), _needTitleText.Get(), _haveTitleText.Get(), _slashText.Get(),
                                   _needNumText.Get(), _haveNumText.Get()})
        each->SetColor(text);
    // With 3 of 5 contributed the amount is red; with 5 of 5 it looks like the other texts.
    _useNumText->SetColor(_data.useNum < _data.needNum ? openShortage * color : text);
}

// Multiplying by _color keeps a finished row grey under the cursor, and hiding the cursor brings
// back the row's own tint.
void LegacyUIBondHideoutOpenFurnitureMaterialItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR * _color : _color);
}

// The type is checked as well, because the button is also visible when it is disabled.
bool LegacyUIBondHideoutOpenFurnitureMaterialItem::IsUsePushed(const engine::PointerEvent& event) const {
    return _data.buttonType == OpenButton::Use && _button.IsPushed(event);
}

} // namespace game
