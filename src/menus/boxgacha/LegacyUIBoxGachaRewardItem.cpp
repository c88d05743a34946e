/*
 * Shows one row of a reward list, either a prize or a heading, with a single set of widgets. The
 * constructor creates the parts for both forms, and SetData switches between them by
 * rewardItemType, so one object can be given other data later. As it may have shown the other form
 * before, SetData sets or clears the parts that differ. It leaves the icon, stars and element to
 * ShowIcon, which tells apart items with master data, items without it, and currencies.
 */
#include "menus/boxgacha/LegacyUIBoxGachaRewardItem.h"

#include "data/master/item/MasterItemData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using ImageType = LegacyUIRawImage::ImageType;
using Type = UIBoxGachaRewardItemData::RewardItemType;

// Gold takes the default. None and Item would end there too, but ShowIcon sorts them out before it
// calls this.
CostIconType GetCurrency(Type type) {
    switch (type) {
        case Type::Gem:
            return CostIconType::Gem;
        case Type::KariGold:
            return CostIconType::EtherStone;
        case Type::CasinoMedal:
            return CostIconType::CasinoMedal;
        default:
            return CostIconType::Money;
    }
}

} // namespace

LegacyUIBoxGachaRewardItem::LegacyUIBoxGachaRewardItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(*rectTransform,
                 {.type = ImageType::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {512, 88, 56, 56},
                  .border = {24, 0, 24, 0},
                  .size = {488, 72}},
                 uiCreator),
      _lineImage(*rectTransform,
                 {.type = ImageType::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {536, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {0, -12},
                  .size = {488, 8}},
                 uiCreator),
      _rarity(*rectTransform, uiCreator),
      _iconImage(*rectTransform, {.type = ImageType::ClipRect, .position = {-196, 0}, .size = {48, 48}}, uiCreator),
      _elementalIconImage(*rectTransform,
                          {.type = ImageType::ClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {144, 368, 32, 32},
                           .position = {-178, -12},
                           .size = {24, 24}},
                          uiCreator) {
    _rarity.SetAnchor(RectTransformAnchor::Top);
    _rarity.SetPosition(-149, -16);
    _nameText = CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                           {.position = {-160, 0},
                                            .size = {286, 22},
                                            .pivot = {0, 0.5f},
                                            .alignment = engine::TextAnchor::MiddleLeft,
                                            .color = UIPreset::GetNormalTextColor()});
    // The pivot and alignment on the right keep the end of the text at x = 218 whatever its
    // length. No colour is given, since SetData chooses one for prizes and another for headings.
    _stackText = CustomTextExtension::Place(
        uiCreator.CreateClipRectText(), *rectTransform,
        {.position = {218, 0}, .size = {120, 22}, .pivot = {1, 0.5f}, .alignment = engine::TextAnchor::MiddleRight});
    // Starts at -244, half the width of the 488 wide line image, so that a heading begins at the
    // line's left end.
    _headerText = CustomTextExtension::Place(
        uiCreator.CreateClipRectText(), *rectTransform,
        {.position = {-244, 8}, .size = {488, 22}, .pivot = {0, 0.5f}, .alignment = engine::TextAnchor::MiddleLeft});
    SetSize(Width, Height);
}

// Both forms share _stackText, but a heading uses _headerText and the line, and a prize uses
// _nameText and the base image. The text of the unused form is emptied, so nothing remains from
// earlier data.
void LegacyUIBoxGachaRewardItem::SetData(const UIBoxGachaRewardItemData& data) {
    const bool isHeader = !IsSelectable(data);
    _baseImage.SetActive(!isHeader);
    _lineImage.SetActive(isHeader);
    ShowIcon(data);
    _headerText->SetText(isHeader ? data.text : "");
    _nameText->SetText(isHeader ? "" : data.text);
    // Has to follow SetText, as the scale is fitted to the width of the text now shown.
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    _stackText->SetText(data.limitText);
    _stackText->SetColor(isHeader ? UIGlobal::NORMAL_TEXT_COLOR_WHITE : UIPreset::GetNormalTextColor());
    // In a heading the count moves up to 8, level with _headerText, and so stands above the line
    // at -12.
    _stackText->SetPosition(218, isHeader ? 8 : 0);
    // The row may still carry the cursor colour from earlier data, so the cursor has to be set
    // again after SetData, not before.
    SetSelectCursor(false);
}

// The item is null for headings, currencies and items without master data; rank 0 and a default
// awaken type then replace the values of the row shown before. The order of the branches matters:
// an item without master data has to be caught before the last one, where GetCurrency would give
// it the Money icon.
void LegacyUIBoxGachaRewardItem::ShowIcon(const UIBoxGachaRewardItemData& data) {
    const ItemData* const item = data.itemData;
    _rarity.SetRareRank(item ? item->rareRank : 0);
    _rarity.SetAwaken(item ? item->awakenType : ItemAwakenType{});
    _elementalIconImage.SetActive(item && LegacyUIUtil::SetElementalIcon(item->elementalType, _elementalIconImage));
    _iconImage.SetActive(IsSelectable(data));
    if (item) {
        LegacyUIUtil::ShowItemIcon(item, data.itemIconType, _iconImage);
    } else if (data.rewardItemType == Type::Item) {
        // _iconImage is created without a texture, and without item data only the icon number is
        // known, so the texture is set here first.
        _iconImage.SetImage(UIResource::getResource(UIPreset::GetLocalizeTexture()));
        LegacyUIUtil::SetItemIcon(data.itemIconType, _iconImage);
    } else if (IsSelectable(data)) {
        LegacyUIUtil::ShowCurrencyIcon(GetCurrency(data.rewardItemType), _iconImage);
    }
}

// Tints only the base image, which SetData hides for headings, so a heading shows no cursor even
// when asked to.
void LegacyUIBoxGachaRewardItem::SetSelectCursor(bool show) {
    _baseImage.SetColor(show ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

} // namespace game
