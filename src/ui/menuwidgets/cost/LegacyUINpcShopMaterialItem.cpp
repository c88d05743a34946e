#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItem.h"

#include "core/const/msgno/JobWeaponMsgNo.h"
#include "core/const/msgno/NpcShopMenuMsgNo.h"
#include "core/text/CharCode.h"
#include "data/master/item/MasterItemData.h"
#include "data/text/FieldMessageResource.h"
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
constexpr float characterWidth = 11;

const std::string& GetMaterialName(const UINpcShopMaterialItemData& row, const FieldMessageResource& message) {
    switch (row.materialType) {
        case MaterialType::Zell:
            return message.npcShopMenuMessage.GetMessage(NpcShopMenuMsgNo::NPC_SHOP_MENU_MSG_MATERIAL_ZELL_NAME);
        case MaterialType::JobWeaponLevel:
            return message.jobWeaponMessage.GetMessage(JobWeaponMsgNo::JOBWEAPON_INFO_MATERIAL_LEVEL_NAME);
        default:
            return row.itemData->name;
    }
}

} // namespace

LegacyUINpcShopMaterialItem::LegacyUINpcShopMaterialItem(engine::RectTransform& parent,
                                                         const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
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
        const bool isLeft = alignment == engine::TextAnchor::MiddleLeft;
        return CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                          {.position = position,
                                           .size = {330, 22},
                                           .pivot = {isLeft ? 0.f : 1.f, 0.5f},
                                           .alignment = alignment,
                                           .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE});
    };
    _nameText = createText({-136, 16}, engine::TextAnchor::MiddleLeft);
    for (auto* const text : {&_needNumText, &_slashText, &_haveNumText})
        *text = createText({amountsRight, amountsY}, engine::TextAnchor::MiddleRight);
    _slashText->SetText("/");
    SetSize(Width, Height);
}

void LegacyUINpcShopMaterialItem::ShowIcon() {
    const ItemData* const item = data.itemData;
    const bool isGold = data.materialType == MaterialType::Zell,
               isStuff = item && item->materialCategory != MaterialCategory{};
    _iconImage.SetImage(
        UIResource::getResource(isGold || isStuff ? UIPreset::GetCommonTexture() : UIPreset::GetLocalizeTexture()));
    _iconImage.SetActive(isGold    ? LegacyUIUtil::SetCostIcon(CostIconType::Money, _iconImage)
                         : isStuff ? LegacyUIUtil::SetItemIconByMaterialCategory(item->materialCategory, _iconImage)
                                   : LegacyUIUtil::SetItemIcon(data.itemIconType, _iconImage));
    _elementalIconImage.SetActive(item && LegacyUIUtil::SetElementalIcon(item->elementalType, _elementalIconImage));
}

void LegacyUINpcShopMaterialItem::SetData(const UINpcShopMaterialItemData& row, const FieldMessageResource& message,
                                          bool checkNum) {
    data = row;
    _nameText->SetText(GetMaterialName(row, message));
    CustomTextExtension::FitScaleByTextWidth(*_nameText);
    ShowIcon();

    const std::string need = std::to_string(row.needNum);
    const float slashX = amountsRight - characterWidth * static_cast<float>(CharCode::GetStringLengthByte(need));
    _needNumText->SetText(need);
    _slashText->SetPosition(slashX, amountsY);
    _haveNumText->SetPosition(slashX - characterWidth, amountsY);
    _haveNumText->SetText(std::to_string(row.haveNum));
    _haveNumText->SetColor(checkNum && row.haveNum < row.needNum ? shortageColor : UIGlobal::NORMAL_TEXT_COLOR_WHITE);
}

bool LegacyUINpcShopMaterialItem::GetPushedButtonFlag(const engine::PointerEvent& event) const {
    return _iconImage.IsActive() && RectTransformExtension::RectangleContainsScreenPoint(
                                        _iconImage.GetRectTransform(), event.position, event.pressHit.camera.Get());
}

} // namespace game
