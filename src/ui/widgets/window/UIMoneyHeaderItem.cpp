#include "ui/widgets/window/UIMoneyHeaderItem.h"

#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

UIMoneyHeaderItem::UIMoneyHeaderItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator, CostIconType type,
                                     bool expandEnabled)
    : _baseImage(LegacyUIRawImage::ImageType::NinePatch, uiCreator),
      _iconImage(LegacyUIRawImage::ImageType::Normal, uiCreator),
      _valueText(uiCreator.CreateClipRectText()),
      _button(uiCreator) {
    engine::RectTransform& base = _baseImage.GetRectTransform();
    _baseImage.SetParent(parent);
    _baseImage.SetPart(UIResource::IMPROVE_COMMON, 42, 196, 40, 40);
    _baseImage.SetNinePatchBorder(19, 19, 19, 19);
    _baseImage.SetColor(UIGlobal::IMAGE_COLOR_BLACK);
    _baseImage.SetAlphaColor(UIGlobal::ALPHA_75);
    _baseImage.SetSize(expandEnabled ? 210 : 170, 40);

    _iconImage.SetParent(base);
    _iconImage.SetImage(UIResource::getResource(UIResource::COMMON_2));
    LegacyUIUtil::SetCostIcon(type, _iconImage);

    _valueText->GetTransform().SetParent(&base, false);
    _valueText->SetAlignment(engine::TextAnchor::MiddleRight);
    _valueText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE);
    SetPlaces(expandEnabled ? -85 : -75, 45, expandEnabled ? 68 : 70);

    _button.SetParent(base);
    _button.baseImage.SetPart(UIResource::IMPROVE_COMMON, 84, 196, 28, 28);
    _button.SetBaseColor(UIGlobal::IMAGE_COLOR_WHITE);
    _button.SetSize(24, 24);
    _button.SetColliderSize(50, 50);
    _button.SetPosition(84, 0);
    _button.SetActive(expandEnabled);
}

void UIMoneyHeaderItem::SetValue(std::int32_t value) { _valueText->SetText(TextUtil::GetNumberTextWithComma(value)); }

void UIMoneyHeaderItem::SetIcon(const std::shared_ptr<const engine::Asset>& texture, std::int32_t x, std::int32_t y,
                                std::int32_t size) {
    _iconImage.SetImage(texture);
    _iconImage.SetUVPixel(x, y, size, size);
}

void UIMoneyHeaderItem::SetPlaces(float iconX, float iconSize, float valueX) {
    _iconImage.SetSize(iconSize, iconSize);
    _iconImage.SetPosition(iconX, 0);
    _valueText->SetPosition(valueX, 0);
}

void UIMoneyHeaderItem::SetEnableControlColor(bool enabled) {
    const engine::Color shade = enabled ? engine::Color::White() : UIGlobal::GRAYOUT_COLOR;
    _iconImage.SetColor(shade);
    _valueText->SetColor(UIGlobal::NORMAL_TEXT_COLOR_WHITE * shade);
    _button.SetEnableControlColor(enabled, UIGlobal::IMAGE_COLOR_WHITE);
}

} // namespace game
