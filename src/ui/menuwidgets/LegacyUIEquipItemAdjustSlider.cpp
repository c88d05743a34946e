/*
 * Lets the player adjust a whole number with a slider or two arrow buttons, and shows it as text.
 * The slider holds the only copy of the value. Arrow presses are polled in Update and passed to
 * the slider, whose valueChanged callback rewrites the text. The scale and unit affect only this
 * text, not the value that GetValue returns.
 */
#include "ui/menuwidgets/LegacyUIEquipItemAdjustSlider.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/slider/LegacyUISliderRawImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <cstdlib>
#include <string>

namespace game {

LegacyUIEquipItemAdjustSlider::LegacyUIEquipItemAdjustSlider(engine::RectTransform& parent,
                                                             const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _baseImage(LegacyUIRawImage::ImageType::NinePatch, uiCreator),
      _slider(uiCreator.CreateRawImageSlider().GetComponent<LegacyUISliderRawImage>()),
      _left(CreateArrow(uiCreator, -132, 0)),
      _right(CreateArrow(uiCreator, 228, 180)),
      _titleText(CreateText(uiCreator, 11)),
      _valueText(CreateText(uiCreator, -15)) {
    SetAnchor(RectTransformAnchor::Top);
    SetSize(Width, Height);
    const auto texture = UIResource::getResource(UIPreset::GetCommonTexture());
    _baseImage.SetParent(*rectTransform);
    // The arrows and texts were attached to the row earlier, in the initializer list, so the
    // background must be moved in front of them in the sibling order to be drawn behind them.
    _baseImage.GetRectTransform().SetSiblingIndex(0);
    _baseImage.SetImage(texture);
    _baseImage.SetUVPixel(808, 288, 56, 40);
    _baseImage.SetNinePatchBorder(24, 0, 24, 0);
    _baseImage.SetScale(2);
    // Halved because of the scale: 252 by 40, doubled, covers the row of 504 by 80.
    _baseImage.SetSize(Width / 2, Height / 2);

    _slider->GetTransform().SetParent(rectTransform.Get(), false);
    _slider->SetThumbImage(texture);
    _slider->SetThumbUVPixel(512, 288, 64, 64);
    _slider->SetTrackImage(texture);
    _slider->SetTrackUVPixel(768, 288, 40, 32);
    _slider->SetTrackNinePatch(24, 0, 24, 0);
    // The arrows at -132 and 228 are both 180 away from 48. Half the slider is 156 and half an
    // arrow is 16, which leaves a gap of 8 on each side.
    _slider->SetPosition({48, 0});
    _slider->SetSize({312, 32});
    _slider->SetText("", "");
    // The callback keeps this pointer, so the row must stay at the same address.
    _slider->valueChanged = [this](LegacyUISliderRawImage&) { SetValueText(); };
}

// Runs in the constructor's initializer list, so it must not use members that are declared after
// the arrows. Both arrows share one picture, turned by the angle.
LegacyUIEquipItemAdjustSlider::Arrow LegacyUIEquipItemAdjustSlider::CreateArrow(const LegacyUICreator& uiCreator,
                                                                                float x, float angle) {
    LegacyUIRawImageButton button(LegacyUIRawImage::ImageType::Normal, uiCreator);
    button.SetParent(*rectTransform);
    button.SetAnchor(RectTransformAnchor::Center);
    button.baseImage.SetPart(UIPreset::GetCommonTexture(), 920, 288, 32, 32);
    button.baseImage.SetRotation(angle);
    button.SetSizeAndColliderSize(32, 32);
    button.SetPosition(x, 0);
    LegacyUIRawImageRepeatButton repeat = button.CreateRepeat();
    repeat.SetInterval(0);
    return {std::move(button), repeat};
}

CustomText& LegacyUIEquipItemAdjustSlider::CreateText(const LegacyUICreator& uiCreator, float y) const {
    CustomText& text = CustomTextExtension::Place(
        uiCreator.CreateText(), *rectTransform, {.position = {-196, y}, .alignment = engine::TextAnchor::MiddleCenter});
    text.SetOutlineEnabled(true);
    text.SetOutlineColor(UIGlobal::NORMAL_TEXT_COLOR_BLACK);
    return text;
}

void LegacyUIEquipItemAdjustSlider::SetRange(std::int32_t min, std::int32_t max) { _slider->SetRange(min, max); }
std::int32_t LegacyUIEquipItemAdjustSlider::GetValue() const { return _slider->GetValue(); }
void LegacyUIEquipItemAdjustSlider::SetValue(std::int32_t value) {
    _slider->SetValue(value);
    SetValueText();
}

void LegacyUIEquipItemAdjustSlider::SetTitle(std::string_view text) { _titleText->SetText(text); }

// Doesn't rewrite the text, so call it before SetValue. The scale is used as a divisor and must
// not be 0.
void LegacyUIEquipItemAdjustSlider::SetValueScale(std::int32_t scale, UnitType unit) {
    _valueScale = scale;
    _unitType = unit;
}

void LegacyUIEquipItemAdjustSlider::SetValueText() {
    // The sign is added separately, because -5 / 10 is 0 and would lose it. With a scale of 10, -5
    // becomes "-0.5". With a scale of 100, 257 becomes "2.5": there is one decimal, cut off and
    // not rounded.
    const std::int32_t value = GetValue(), size = std::abs(value);
    std::string text = (value < 0 ? "-" : "") + std::to_string(size / _valueScale);
    if (_valueScale > 1)
        text += "." + std::to_string(size % _valueScale * 10 / _valueScale);
    _valueText->SetText(_unitType == UnitType::Percentage ? text + "%" : text);
}

void LegacyUIEquipItemAdjustSlider::Update() {
    // The repeat states must be updated before their flags are read. If both arrows report a push,
    // the left one wins. A step is 1 in the unscaled value, so 0.1 in the text at a scale of 10.
    _left.repeat.Update();
    _right.repeat.Update();
    if (_left.repeat.GetPushedFlag())
        _slider->AddToValue(-1);
    else if (_right.repeat.GetPushedFlag())
        _slider->AddToValue(1);
}

void LegacyUIEquipItemAdjustSlider::SetEnableControl(bool enabled) {
    _left.button.SetEnableControl(enabled);
    _right.button.SetEnableControl(enabled);
    _slider->SetEnabled(enabled);
}

} // namespace game
