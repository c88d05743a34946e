/*
 * Maps a thumb position in a rectangle to a pair of values, one for each axis. Presses, drags and
 * keys all end in SetValue, which limits each axis on its own, places the thumb and then calls
 * valueChanged. The touch area is shifted against the picture, and OnDrag removes this shift
 * through GetAreaOffset.
 */
#include "ui/widgets/slider/LegacyUISquareSlider.h"

#include "data/player/KeyConfig.h"
#include "engine/canvas/Image.h"
#include "engine/scene/SceneObject.h"

namespace game {

using engine::Vector2;

void LegacyUISquareSlider::OnWake() {
    _trackImage = GetObject().GetComponent<engine::Image>();
    SetColliderOffset(GetColliderOffset() - Vector2{0, 20}); // prevent the finger from covering the thumb
}

void LegacyUISquareSlider::SetValue(Vector2 value, bool sendCallback) {
    _value = {Limit(value.x, _min.x, _max.x), Limit(value.y, _min.y, _max.y)};
    NeedLayout();
    if (sendCallback && valueChanged)
        valueChanged(*this);
}

void LegacyUISquareSlider::SetRange(Vector2 min, Vector2 max) {
    _min = min;
    _max = max;
    SetValue(_value);
}

void LegacyUISquareSlider::SetMinimumTrackImage(const engine::Sprite& sprite, LegacyUIControlState) {
    _trackImage->SetSprite(sprite);
}

void LegacyUISquareSlider::NeedLayout() {
    // Maps each fraction from 0..1 to -1..1, since the thumb's position is relative to the centre.
    const Vector2 way{2 * GetFraction(_value.x, _min.x, _max.x) - 1, 2 * GetFraction(_value.y, _min.y, _max.y) - 1};
    ShowThumb(GetThumbTravel() * way);
}

// Changes one axis per press, and the vertical one goes first: a press both above and to the right
// of the thumb only raises y.
bool LegacyUISquareSlider::StepTowards(Vector2 point) {
    const Vector2 fromThumb = point - GetThumbPosition(), half = GetThumbSize() / 2;
    Vector2 change;
    if (fromThumb.y > half.y)
        change.y = _step.y;
    else if (fromThumb.y < -half.y)
        change.y = -_step.y;
    else if (fromThumb.x < -half.x)
        change.x = -_step.x;
    else if (fromThumb.x > half.x)
        change.x = _step.x;
    else
        return false;
    SetValue(_value + change);
    return true;
}

void LegacyUISquareSlider::SetValueAt(Vector2 fraction) { SetValue(_min + fraction * (_max - _min)); }

void LegacyUISquareSlider::OnUpdate() {
    if (!IsHeldByKey())
        return;
    const Vector2 change =
        _step * Vector2{GetHeldDirection(KeyActionType::MenuSliderMovementLeft, KeyActionType::MenuSliderMovementRight),
                        -GetHeldDirection(KeyActionType::MenuSliderMovementUp, KeyActionType::MenuSliderMovementDown)};
    // SetValue calls valueChanged even for an unchanged value, so without this check it would be
    // called in every frame while the hold key is down.
    if (change != Vector2())
        SetValue(_value + change);
}

} // namespace game
