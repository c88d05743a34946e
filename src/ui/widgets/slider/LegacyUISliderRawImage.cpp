/*
 * Keeps an integer in a range and shows it as a thumb on a nine-patch track with a text at each
 * end. Pointer and key input goes through AddToValue, which limits the sum and hands it to
 * SetValue, and that updates the layout before it calls valueChanged. OnWake must run before the
 * setters for images, texts and orientation, since it fetches the parts they use. Positions are
 * computed along the local x axis in both orientations, because a vertical slider is a rotated
 * horizontal one.
 */
#include "ui/widgets/slider/LegacyUISliderRawImage.h"

#include "data/player/KeyConfig.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIGlobal.h"
#include "ui/widgets/image/NinePatchRawImage.h"
#include "ui/widgets/text/CustomText.h"

namespace game {

using engine::Vector2;

void LegacyUISliderRawImage::OnWake() {
    // The children have a fixed order: left text, right text, thumb. The track is on the slider's
    // own object.
    const auto getPart = [this](int child) -> engine::SceneObject& {
        return GetTransform().GetChild(child).GetObject();
    };
    _left = getPart(0).GetComponent<CustomText>();
    _right = getPart(1).GetComponent<CustomText>();
    _left->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    _right->SetFontSize(UIGlobal::FONTSIZE_NORMAL);
    _thumbImage.emplace(*getPart(2).GetComponent<engine::RawImage>());
    _trackImage.emplace(LegacyUIRawImage::ImageType::NinePatch, *GetObject().GetComponent<NinePatchRawImage>());
    // Makes the touch area 32 units higher than the slider, so that a thin track is easier to hit.
    SetBoxColliderSize(GetBoxColliderSize() + Vector2{0, 32});
}

void LegacyUISliderRawImage::SetValue(std::int32_t value, bool sendCallback) {
    value = Limit(value, _min, _max);
    // The first call always goes through, even with the default value 0, so that the thumb gets
    // placed and the callback is called.
    if (value == _value && _isInit)
        return;
    _value = value;
    _isInit = true;
    NeedLayout();
    if (sendCallback && valueChanged)
        valueChanged(*this);
}

// Adds in 64 bits and limits the sum before narrowing it, so a large step near the ends of the
// 32-bit range stops at the limit instead of wrapping around.
void LegacyUISliderRawImage::AddToValue(std::int64_t difference) {
    SetValue(static_cast<std::int32_t>(Limit<std::int64_t>(_value + difference, _min, _max)));
}

void LegacyUISliderRawImage::SetMin(std::int32_t min) {
    _min = min;
    SetValue(_value);
    // SetValue returns early if the value is still in the range, but the thumb must move anyway:
    // with the value 5, changing the range from 0..10 to 0..20 moves it from 0.5 to 0.25.
    NeedLayout();
}
void LegacyUISliderRawImage::SetMax(std::int32_t max) {
    _max = max;
    SetValue(_value);
    NeedLayout();
}
void LegacyUISliderRawImage::SetRange(std::int32_t min, std::int32_t max) {
    _min = min;
    _max = max;
    SetValue(_value, false);
    NeedLayout();
}

void LegacyUISliderRawImage::SetOrientation(LegacyUISliderOrientation orientation) {
    if (orientation != LegacyUISliderOrientation::Horizontal && orientation != LegacyUISliderOrientation::Vertical)
        return;
    _orientation = orientation;
    const float angle = orientation == LegacyUISliderOrientation::Vertical ? 90.f : 0.f;
    _trackImage->SetRotation(angle);
    for (CustomText* text : {_left.Get(), _right.Get()}) // keep the texts upright when the slider is rotated
        text->GetTransform().SetLocalRotation(engine::Quaternion::Euler({0, 0, -angle}));
}

void LegacyUISliderRawImage::SetThumbUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height) {
    _thumbImage->SetUVPixel(x, y, width, height);
}
void LegacyUISliderRawImage::SetTrackUVPixel(std::int32_t x, std::int32_t y, std::int32_t width, std::int32_t height) {
    _trackImage->SetUVPixel(x, y, width, height);
}
void LegacyUISliderRawImage::SetTrackNinePatch(float left, float top, float right, float bottom) {
    _trackImage->SetNinePatchBorder(left, top, right, bottom);
}
void LegacyUISliderRawImage::SetText(std::string_view left, std::string_view right) {
    _left->SetText(left);
    _right->SetText(right);
}
void LegacyUISliderRawImage::SetTextColor(engine::Color color) {
    _left->SetColor(color);
    _right->SetColor(color);
}
void LegacyUISliderRawImage::SetSelectCursor(bool selected) {
    _thumbImage->SetColor(selected ? UIGlobal::SELECT_CURSOR_COLOR : engine::Color::White());
}

float LegacyUISliderRawImage::GetThumbFraction() const {
    return GetFraction(static_cast<float>(_value), GetMin(), GetMax());
}

void LegacyUISliderRawImage::NeedLayout() {
    // With a width of 300 and a thumb of 20, the travel is 140. A fraction of 0.25 then gives 140
    // * (0.5 - 1) = -70, measured from the centre.
    const float travel = (GetSize().x - _thumbImage->GetSize().x) / 2;
    _thumbImage->SetPosition(travel * (2 * GetThumbFraction() - 1), _thumbImage->GetPosition().y);
}

// Only pressing and dragging depend on the enabled state. OnPointerUp doesn't, so a slider
// disabled during a drag is still released.
void LegacyUISliderRawImage::OnPointerDown(engine::PointerEvent& event) {
    if (IsEnabled())
        LegacyUISliderBase::OnPointerDown(event);
}
void LegacyUISliderRawImage::OnDrag(engine::PointerEvent& event) {
    if (IsEnabled())
        LegacyUISliderBase::OnDrag(event);
}

bool LegacyUISliderRawImage::StepTowards(Vector2 point) {
    const float fromThumb = point.x - _thumbImage->GetPosition().x, half = _thumbImage->GetSize().x / 2;
    // A vertical slider never steps. Each press on it starts a drag instead.
    if (_orientation != LegacyUISliderOrientation::Horizontal || (fromThumb >= -half && fromThumb <= half))
        return false;
    AddToValue(fromThumb < 0 ? -std::int64_t{_step} : _step);
    return true;
}

void LegacyUISliderRawImage::SetValueAt(Vector2 fraction) {
    // The cast drops the fractional part: in the range 0..10, 0.59 gives 5. Passing the difference
    // to AddToValue limits the result while it still has 64 bits.
    AddToValue(static_cast<std::int64_t>(fraction.x * (GetMax() - GetMin()) + GetMin()) - _value);
}

void LegacyUIEnableZeroRangeSliderRawImage::OnUpdate() {
    if (!IsHeldByKey())
        return;
    const float direction =
        GetOrientation() == LegacyUISliderOrientation::Horizontal
            ? GetHeldDirection(KeyActionType::MenuSliderMovementLeft, KeyActionType::MenuSliderMovementRight)
            : GetHeldDirection(KeyActionType::MenuSliderMovementUp, KeyActionType::MenuSliderMovementDown);
    if (direction != 0)
        AddToValue(static_cast<std::int64_t>(direction) * GetStep());
}

float LegacyUIEnableZeroRangeSliderRawImage::GetThumbFraction() const {
    // 0.5 puts the thumb at 0 in NeedLayout, which is the centre. The base class would show an
    // empty range at the minimum.
    return GetMin() == GetMax() ? 0.5f : LegacyUISliderRawImage::GetThumbFraction();
}

} // namespace game
