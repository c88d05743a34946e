/*
 * Fills one row of a price list with a name, an icon and the amounts as "have/need". SetData
 * stores the row, then takes one of three paths, for an item, a job weapon level or a currency,
 * which set the name and the icons. The shared part after that scales the name and lays out the
 * amounts from right to left. A row can be filled again with other data, so each path must also
 * undo what another one left behind, such as a texture or a visible icon.
 */
#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItem.h"

#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/JobWeaponMsgNo.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "core/text/CharCode.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/PointerEvent.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using MaterialImage = LegacyUIRawImage::ImageType;

constexpr engine::Color shortageColor = engine::Color32(255, 58, 58, 255);
constexpr float amountsRight = 194, amountsY = -16;
// Assumed width of one digit; the amounts are placed by counting characters, not by measuring the
// text.
constexpr float characterWidth = 11;

} // namespace

LegacyUINpcShopMaterialItem::LegacyUINpcShopMaterialItem(engine::RectTransform& parent,
                                                         const FieldMessageResource& message,
                                                         const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _message(message),
      _baseImage(*rectTransform,
                 {.type = MaterialImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {144, 328, 40, 40},
                  .border = {16, 16, 16, 16},
                  .size = {Width, Height}},
                 uiCreator),
      _lineImage(*rectTransform,
                 {.type = MaterialImage::NinePatchClipRect,
                  .slot = UIPreset::GetCommonTexture(),
                  .part = {536, 496, 24, 8},
                  .border = {8, 0, 8, 0},
                  .position = {32, 0},
                  .size = {336, 8}},
                 uiCreator),
      _iconImage(*rectTransform, {.type = MaterialImage::ClipRect, .position = {-172, 0}, .size = {56, 56}}, uiCreator),
      _elementalIconImage(*rectTransform,
                          {.type = MaterialImage::ClipRect,
                           .slot = UIPreset::GetCommonTexture(),
                           .part = {144, 368, 32, 32},
                           .position = {-150, -16},
                           .size = {24, 24}},
                          uiCreator) {
    const auto createText = [&](engine::Vector2 position, engine::TextAnchor alignment) -> CustomText& {
        // The pivot follows the alignment, so a position means the left edge of left-aligned texts
        // and the right edge of the others. The amount layout in SetData depends on this.
        const bool isLeft = alignment == engine::TextAnchor::MiddleLeft;
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                          {.position = position,
                                           .size = {330, 22},
                                           .pivot = {isLeft ? 0.f : 1.f, 0.5f},
                                           .alignment = alignment,
                                           .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    };
    _nameText = createText({-136, 16}, engine::TextAnchor::MiddleLeft);
    _needLevelText = createText({-136, amountsY}, engine::TextAnchor::MiddleLeft);
    for (auto* const text : {&_needNumText, &_slashText, &_haveNumText})
        *text = createText({amountsRight, amountsY}, engine::TextAnchor::MiddleRight);
    _slashText->SetText("/");
    SetSize(Width, Height);
}

void LegacyUINpcShopMaterialItem::SetData(const UINpcShopMaterialItemData& row, bool checkNum) {
    // This must come first, because the Show methods read the icon type and the material type from
    // data.
    data = row;
    // An item takes precedence over materialType, which is looked at only when itemData is null.
    if (row.itemData)
        ShowItem(*row.itemData);
    else if (row.materialType == UINpcShopMaterialItemData::MaterialType::JobWeaponLevel)
        ShowJobWeaponLevel();
    else
        ShowCurrency();
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    // The empty text clears a level that an earlier row left in the widget.
    _needLevelText->SetText(row.needLevel > 0
                                ? TextUtil::Replace(_message.npcShopMenuMessage.GetMessage(
                                                        NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_MATERIAL_ITEM_NEED_LEVEL),
                                                    std::to_string(row.needLevel))
                                : "");

    const std::string need = std::to_string(row.needNum);
    // For a need of 1500, slashX is 194 - 11 * 4 = 150. The slash then ends where the number
    // starts, and the available amount ends one character further left, at 139.
    const float slashX = amountsRight - characterWidth * static_cast<float>(CharCode::GetStringLengthByte(need));
    _needNumText->SetText(need);
    _slashText->SetPosition(slashX, amountsY);
    _haveNumText->SetPosition(slashX - characterWidth, amountsY);
    _haveNumText->SetText(std::to_string(row.haveNum));
    // The colour is set in both cases, as the widget may still have the shortage colour from
    // earlier data. An amount equal to the need is enough.
    _haveNumText->SetColor(checkNum && row.haveNum < row.needNum ? shortageColor : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
}

void LegacyUINpcShopMaterialItem::ShowItem(const ItemData& item) {
    _nameText->SetText(item.name);
    LegacyUIUtil::ShowItemIcon(&item, data.itemIconType, _iconImage);
    _elementalIconImage.SetActive(LegacyUIUtil::SetElementalIcon(item.elementalType, _elementalIconImage));
}

void LegacyUINpcShopMaterialItem::ShowCurrency() {
    using Type = UINpcShopMaterialItemData::MaterialType;
    using No = NpcShopMenuMsgNo;
    using Texts = FieldMessageResource;
    // Maps each currency to its name and icon. The member pointer selects which message table
    // holds the name, and entries without an icon keep CostIconType::None. A type that isn't
    // listed here leaves the previous name and icon in place, so a new currency needs an entry.
    constexpr struct {
        Type type;
        const Message Texts::*messages;
        std::int32_t name;
        CostIconType icon = CostIconType::None;
    } currencies[] = {
        {Type::Zell, &Texts::npcShopMenuMessage, No::NPC_SHOP_MENU_MSG_MATERIAL_ZELL_NAME, CostIconType::Money},
        {Type::CasinoMedal, &Texts::npcShopMenuMessage, No::NPC_SHOP_MENU_MSG_MATERIAL_CASINOMEDAL_NAME,
         CostIconType::CasinoMedal},
        {Type::PaidPlatformPoint, &Texts::npcShopMenuMessage, No::NPC_SHOP_MENU_MSG_MATERIAL_PAID_PLATFORM_POINT_NAME,
         CostIconType::PaidPlatformPoint},
        {Type::FreePlatformPoint, &Texts::npcShopMenuMessage, No::NPC_SHOP_MENU_MSG_MATERIAL_FREE_PLATFORM_POINT_NAME,
         CostIconType::FreePlatformPoint},
        {Type::BondHideoutPoint, &Texts::fieldMessage, FieldMsgNo::FIELD_MSG_TRADE_BOND_HIDEOUT_POINT},
        {Type::BondHideoutSoloPoint, &Texts::fieldMessage, FieldMsgNo::FIELD_MSG_TRADE_BOND_HIDEOUT_SOLO_POINT},
    };
    _elementalIconImage.SetActive(false);
    for (const auto& [type, messages, name, icon] : currencies)
        if (type == data.materialType) {
            _nameText->SetText((_message.*messages).GetMessage(name));
            // ShowJobWeaponLevel puts another texture on this image, so the common one has to be
            // restored before SetCostIcon is applied.
            _iconImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
            _iconImage.SetActive(LegacyUIUtil::SetCostIcon(icon, _iconImage));
        }
}

void LegacyUINpcShopMaterialItem::ShowJobWeaponLevel() {
    _nameText->SetText(_message.jobWeaponMessage.GetMessage(JobWeaponMsgNo::JOBWEAPON_INFO_MATERIAL_LEVEL_NAME));
    _iconImage.SetImage(UIResource::getResource(UIPreset::GetLocalizeTexture()));
    _iconImage.SetActive(LegacyUIUtil::SetItemIcon(data.itemIconType, _iconImage));
    _elementalIconImage.SetActive(false);
}

bool LegacyUINpcShopMaterialItem::GetPushedButtonFlag(const engine::PointerEvent& event) const {
    // Only the icon reacts, not the whole row, and a hidden icon can't be tapped.
    return _iconImage.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                        _iconImage.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

} // namespace game
