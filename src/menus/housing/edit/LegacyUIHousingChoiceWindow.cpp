#include "menus/housing/edit/LegacyUIHousingChoiceWindow.h"

#include "ui/panel/UIPreset.h"

namespace game {

LegacyUIHousingVisibleButton::LegacyUIHousingVisibleButton(UICanvas& canvas, const LegacyUICreator& uiCreator)
    : _button(uiCreator),
      _icon(_button.GetTransform(),
            {.slot = UIPreset::GetCommonTexture(), .part = {160, 944, 40, 40}, .size = {40, 40}}, uiCreator) {
    _button.SetParent(canvas.getTransform());
    _button.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
    _button.baseImage.SetPart(UIPreset::GetCommonTexture(), 514, 290, 60, 60);
    _button.SetSizeAndColliderSize(64, 64);
    _button.SetActive(false);
}

void LegacyUIHousingVisibleButton::SetWindowShown(bool shown) {
    _button.SetBackKey(!shown);
    _icon.SetScale(shown ? 1.f : -1.f, 1);
}

} // namespace game
