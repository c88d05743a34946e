/*
 * Assembles a labelled slider from the parts of its template and lets two arrows move it by one
 * step. The value text doesn't follow the slider by itself; whoever handles the slider's change
 * must call SetValueText.
 */
#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"

#include "charcreate/ui/widgets/SliderParts.h"
#include "ui/widgets/slider/LegacyUISlider.h"

#include <cmath>

namespace game {

// Parts are fetched by index, so these numbers must match the order in the template.
void LegacyUICharacterCreateSlider::OnWake() {
    _label = GetSliderPart<CustomText>(*this, 0);
    _valueText = GetSliderPart<CustomText>(*this, 1);
    slider = GetSliderPart<LegacyUISlider>(*this, 2);
    PrepareSliderText(*_label);
    RectTransformExtension::SetAnchor(_label->GetRectTransform(), RectTransformAnchor::Left | RectTransformAnchor::Top);
    _label->SetPosition(19, 21);
    PrepareSliderText(*_valueText);
    RectTransformExtension::SetAnchor(_valueText->GetRectTransform(), RectTransformAnchor::Top);
    _valueText->SetPosition(0, 21);
    // The slider's value and step are read at each press, so a step that is set later still
    // applies.
    _leftArrow = PrepareSliderArrow(*this, 3, [this] { slider->SetValue(slider->GetValue() - slider->GetStep()); });
    _rightArrow = PrepareSliderArrow(*this, 4, [this] { slider->SetValue(slider->GetValue() + slider->GetStep()); });
}

void LegacyUICharacterCreateSlider::SetText(std::string_view left, std::string_view right, std::string_view label) {
    slider->SetText(left, right);
    _label->SetText(label);
}

// Going through an integer also avoids a "-0": -0.4 is shown as "0".
void LegacyUICharacterCreateSlider::SetValueText(float value) { SetValueText(std::to_string(std::lround(value))); }
void LegacyUICharacterCreateSlider::SetValueText(std::string_view text) { _valueText->SetText(text); }

void LegacyUICharacterCreateSlider::SetArrowImage(const engine::Sprite& sprite) {
    _leftArrow->SetBackgroundImage(sprite, LegacyUIControlState::Normal);
    _rightArrow->SetBackgroundImage(sprite, LegacyUIControlState::Normal);
}

} // namespace game
