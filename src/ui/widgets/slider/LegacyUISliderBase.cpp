/*
 * Turns presses and drags into slider movement, while derived sliders decide what a position
 * means. A press is first offered to StepTowards. If that declines, the pointer becomes selected
 * and OnDrag passes a fraction of the rectangle to SetValueAt. Drags count only until Release ends
 * this selection. Keys take a separate path through IsHeldByKey, and the sprite variant adds
 * placing the thumb image.
 */
#include "ui/widgets/slider/LegacyUISliderBase.h"

#include "data/player/KeyConfig.h"
#include "engine/assets/FieldReader.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"

namespace game {

using engine::Vector2;

void LegacyUISliderBase::OnPointerDown(engine::PointerEvent& event) {
    LegacyUIControl::OnPointerDown(event);
    Vector2 point;
    if (RectTransformExtension::ScreenPointToLocalPointInRectangle(*GetRectTransform(), event.position,
                                                                   event.pressHit.camera.Get(), point) &&
        StepTowards(point))
        return;
    // OnDrag ignores events unless the pointer is selected, so this must come before the call
    // below, which applies the pressed position at once.
    SetPointerSelected(true);
    SetHighlighted(true);
    OnDrag(event);
}

void LegacyUISliderBase::OnDrag(engine::PointerEvent& event) {
    if (!IsPointerSelected())
        return;
    Vector2 point, fraction = GetMinimumPlace(); // `fraction` is used if the touch misses the slider's plane
    if (RectTransformExtension::ScreenPointToLocalPointInRectangle(*GetRectTransform(), event.position,
                                                                   event.pressHit.camera.Get(), point)) {
        const engine::Rect rect = GetRectTransform()->GetRect();
        point -= GetAreaOffset();
        // In a rectangle from -100 to 100, x = 50 gives (50 + 100) / 200 = 0.75. Points outside it
        // give 0 or 1.
        fraction = {GetFraction(point.x, rect.x, rect.Right()), GetFraction(point.y, rect.y, rect.Top())};
    }
    SetValueAt(fraction);
}

void LegacyUISliderBase::OnPointerUp(engine::PointerEvent&) { Release(); }
void LegacyUISliderBase::OnDisable() { Release(); }

void LegacyUISliderBase::Release() {
    // Without a pointer press there is nothing to undo, and a highlight set by IsHeldByKey must
    // stay.
    if (!IsPointerSelected())
        return;
    SetPointerSelected(false);
    SetHighlighted(false);
}

bool LegacyUISliderBase::IsHeldByKey() {
    // A drag on the focused slider blocks the keys and keeps its highlight.
    if (HasFocus() && IsPointerSelected())
        return false;
    if (!HasFocus() || KeyConfig::ActionUp(KeyActionType::MenuSliderHold)) {
        SetHighlighted(false);
        return false;
    }
    if (!KeyConfig::ActionHold(KeyActionType::MenuSliderHold))
        return false;
    SetHighlighted(true);
    return true;
}

// If both keys are held, `minus` wins.
float LegacyUISliderBase::GetHeldDirection(KeyActionType minus, KeyActionType plus) {
    return KeyConfig::ActionHold(minus) ? -1.f : KeyConfig::ActionHold(plus) ? 1.f : 0.f;
}

float LegacyUISliderBase::GetFraction(float value, float min, float max) {
    return max == min ? 0 : Limit((value - min) / (max - min), 0.f, 1.f);
}

void LegacyUISpriteSliderBase::SetThumbImage(const engine::Sprite& sprite, LegacyUIControlState state) {
    if (state == LegacyUIControlState::Normal)
        _targetImage->SetSprite(sprite);
    else if (state == LegacyUIControlState::Highlighted)
        _highlightedSprite = sprite;
}

void LegacyUISpriteSliderBase::ReadFields(engine::FieldReader& read) { read("thumb", _targetImage); }
void LegacyUISpriteSliderBase::OnCloned(const engine::CloneMap& map) {
    LegacyUISliderBase::OnCloned(map);
    // Otherwise the copy would keep referring to the original's thumb and move that one.
    _targetImage = map(_targetImage);
}

// A slider 200 wide with a thumb 40 wide gives 80, so the thumb's edge stops at the slider's edge.
Vector2 LegacyUISpriteSliderBase::GetThumbTravel() const { return (GetSize() - GetThumbSize()) / 2; }

void LegacyUISpriteSliderBase::ShowThumb(Vector2 position) {
    _targetImage->GetRectTransform().SetAnchoredPosition(position);
    _targetImage->SetOverrideSprite(IsHighlighted() ? _highlightedSprite : engine::Sprite());
}
Vector2 LegacyUISpriteSliderBase::GetThumbPosition() const {
    return _targetImage->GetRectTransform().GetAnchoredPosition();
}
Vector2 LegacyUISpriteSliderBase::GetThumbSize() const { return _targetImage->GetRectTransform().GetSizeDelta(); }

} // namespace game
