/*
 * Shows a value within a range as the position of a thumb on a track. Key input, steps towards a
 * point and positions on the track all end in SetValue, which limits the value, places the thumb
 * and then informs the listener. OnWake must run before the calls that use the track image or the
 * texts.
 */
#include "ui/widgets/slider/LegacyUISlider.h"

#include "data/player/KeyConfig.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/image/LegacyUIImage.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

using engine::Vector2;

void LegacyUISlider::OnWake() {
    _trackImage = GetObject().GetComponent<LegacyUIImage>();
    // The first child must be the left text and the second the right one.
    _left = GetTransform().GetChild(0).GetObject().GetComponent<CustomText>();
    _right = GetTransform().GetChild(1).GetObject().GetComponent<CustomText>();
    _left->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    _right->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    SetBoxColliderSize(GetBoxColliderSize() + Vector2{0, 32});
}

void LegacyUISlider::SetValue(float value, bool sendCallback) {
    _value = Limit(value, _min, _max);
    NeedLayout();
    if (sendCallback && valueChanged)
        valueChanged(*this);
}

// Sets the value again to fit the new range: 80 becomes 50 if the maximum drops to 50.
void LegacyUISlider::SetRange(float min, float max) {
    _min = min;
    _max = max;
    SetValue(_value);
}

void LegacyUISlider::SetOrientation(LegacyUISliderOrientation orientation) {
    _orientation = orientation;
    NeedLayout();
}

void LegacyUISlider::SetMinimumTrackImage(const engine::Sprite& sprite, LegacyUIControlState) {
    _trackImage->SetSprite(sprite);
}

void LegacyUISlider::SetText(std::string_view left, std::string_view right) {
    _left->SetText(left);
    _right->SetText(right);
}

void LegacyUISlider::NeedLayout() {
    // Maps the range to -1 to 1 around the middle of the track: 25 in 0 to 100 gives -0.5, half
    // the travel to the left.
    const float way = 2 * GetFraction(_value, _min, _max) - 1;
    Vector2 position = GetThumbPosition();
    if (_orientation == LegacyUISliderOrientation::Horizontal)
        position.x = GetThumbTravel().x * way;
    else if (_orientation == LegacyUISliderOrientation::Vertical)
        position.y = -GetThumbTravel().y * way;
    ShowThumb(position);
}

bool LegacyUISlider::StepTowards(Vector2 point) {
    // With a thumb 40 wide at x = 100, points from 80 to 120 are on the thumb and cause no step.
    const float fromThumb = point.x - GetThumbPosition().x, half = GetThumbSize().x / 2;
    if (_orientation != LegacyUISliderOrientation::Horizontal || (fromThumb >= -half && fromThumb <= half))
        return false;
    SetValue(_value + (fromThumb < 0 ? -_step : _step));
    return true;
}

void LegacyUISlider::SetValueAt(Vector2 fraction) {
    const bool isVertical = _orientation == LegacyUISliderOrientation::Vertical;
    // The vertical fraction is reversed, like the sign in NeedLayout: 1 gives the minimum.
    SetValue(_min + (isVertical ? 1 - fraction.y : fraction.x) * (_max - _min));
}

void LegacyUISlider::OnUpdate() {
    if (!IsHeldByKey())
        return;
    const float change =
        _step * GetHeldDirection(KeyActionType::MenuSliderMovementLeft, KeyActionType::MenuSliderMovementRight);
    // Skips the layout and callback while no direction is held.
    if (change != 0)
        SetValue(_value + change);
}

} // namespace game
