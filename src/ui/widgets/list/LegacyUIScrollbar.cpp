/*
 * Keeps a scroll position as a fraction from 0 to 1 and converts it to and from the place of a
 * thumb on a bar. The owner sets the bar's size, the lengths of view and content, and then the
 * position; each of these places the thumb again. Update polls the touch area, and while the thumb
 * is dragged, it derives the fraction from the pointer and reports it through valueChanged. All
 * calculations use the bar's local y axis, and a horizontal bar is the same bar rotated.
 */
#include "ui/widgets/list/LegacyUIScrollbar.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/Camera.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICollider.h"

#include <algorithm>
#include <cmath>

namespace game {
namespace {

constexpr float kTouchMargin = UIGlobal::SCROLLBAR_COLLIDER_EXPAND_WIDTH;

LegacyUIRawImage CreateThumb(const LegacyUICreator& uiCreator) {
    LegacyUIRawImage thumb(LegacyUIRawImage::ImageType::Normal, uiCreator);
    thumb.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
    thumb.SetUVPixel(720, 208, 8, 8);
    return thumb;
}

} // namespace

// The touch area is wider than the bar, on the side away from the scroll area.
LegacyUIScrollbar::LegacyUIScrollbar(engine::RectTransform& parent, ScrollDirection direction,
                                     const LegacyUICreator& uiCreator)
    : LegacyUIScrollbar(parent, direction, CreateThumb(uiCreator),
                        direction == ScrollDirection::Vertical ? kTouchMargin / 2 : -kTouchMargin / 2) {}

// The touch area is centred on the bar here, so its extra width is split between both sides.
LegacyUIScrollbar::LegacyUIScrollbar(engine::RectTransform& parent, LegacyUIRawImage thumb)
    : LegacyUIScrollbar(parent, ScrollDirection::Vertical, thumb, 0) {}

LegacyUIScrollbar::LegacyUIScrollbar(engine::RectTransform& parent, ScrollDirection direction, LegacyUIRawImage thumb,
                                     float touchOffset)
    : LegacyUIObjectBase(parent, "Scrollbar"), _scrollbar(thumb), _scrollDirection(direction) {
    _scrollbar.SetParent(*_rectTransform);
    engine::SceneObject& touch = engine::SceneObject::Create("touch area", _rectTransform.Get());
    touch.SetLayer(5);
    touch.MakeTransform<engine::RectTransform>();
    touch.AddComponent<engine::BoxCollider2D>();
    _scrollbarBackCollider = touch.AddComponent<LegacyUICollider>();
    _scrollbarBackCollider->setEnableDrag(true);
    _scrollbarBackCollider->setBoxCollierOffSet({touchOffset, 0});
    // Rotate a horizontal bar so that its start is on the left.
    _rectTransform->SetLocalRotation(
        engine::Quaternion::Euler({0, 0, direction == ScrollDirection::Vertical ? 0.f : 90.f}));
}

// The length is the local height in both directions, because a horizontal bar is rotated as a
// whole.
void LegacyUIScrollbar::SetSize(float thickness, float length) {
    LegacyUIObjectBase::SetSize(thickness, length);
    _scrollbarBackCollider->SetSize(thickness + kTouchMargin, length);
    LocateThumb();
}

// Keeps the old fraction, so call SetScrollPosition afterwards if the content's position should
// still match the thumb.
void LegacyUIScrollbar::SetScrollAreaSize(float viewSize, float contentSize) {
    _viewSize = viewSize;
    _contentSize = contentSize;
    LocateThumb();
}

void LegacyUIScrollbar::SetScrollPosition(float scrollPosition) {
    const float hidden = _contentSize - _viewSize;
    // With a view of 400 and content of 1000, a distance of 150 gives 150 / 600 = 0.25. The clamp
    // keeps the thumb on the bar when the content is pulled past its ends. Content that fits gives
    // 0, which also avoids a division by zero.
    _fraction = hidden > 0 ? std::clamp(scrollPosition * GetSign() / hidden, 0.f, 1.f) : 0;
    LocateThumb();
}

float LegacyUIScrollbar::GetThumbLength() const {
    constexpr float shortest = 0.05f; // minimum length, as a fraction of the bar
    // On a bar of 400, a view of 400 and content of 1000 give a thumb of 160. Content of 20000
    // would give 8, but the minimum raises it to 20, so that the thumb can still be grabbed.
    return _contentSize > 0 ? GetSize().y * std::clamp(_viewSize / _contentSize, shortest, 1.f) : 0;
}

// Returns the thumb's centre relative to the bar's centre, with up as positive. A thumb of 160 on
// a bar of 400 has 240 to move in: fraction 0 gives 120, 0.25 gives 60 and 1 gives -120.
float LegacyUIScrollbar::GetThumbPlace() const { return (GetSize().y - GetThumbLength()) * (0.5f - _fraction); }

void LegacyUIScrollbar::LocateThumb() {
    _scrollbar.SetSize(GetSize().x, GetThumbLength());
    _scrollbar.SetPosition(0, GetThumbPlace());
}

void LegacyUIScrollbar::SetEnableControl(bool enabled) {
    _scrollbarBackCollider->SetEnabled(enabled);
    _scrollbarBackCollider->SetColliderEnabled(enabled);
}

void LegacyUIScrollbar::SetImproveImage() {
    _scrollbar.SetImage(UIResource::getResource(UIResource::IMPROVE_COMMON));
    _scrollbar.SetUVPixel(100, 225, 5, 5);
    _scrollbar.SetColor(engine::Color::Black());
}

void LegacyUIScrollbar::Update() {
    if (!_scrollbarBackCollider->getPushingFlag()) {
        // Forgets the last press, so that the next one is judged anew.
        _draggingState = DraggingState::None;
        return;
    }
    const float pointer = GetPointer();
    if (_draggingState == DraggingState::None) {
        // The distance between pointer and thumb centre is kept for the whole drag. Without it,
        // the thumb's centre would jump to the pointer when touched.
        _pointerDownOffset = pointer - GetThumbPlace();
        const bool onThumb = std::abs(_pointerDownOffset) <= GetThumbLength() / 2;
        // A press beside the thumb is ignored until it is released, even if the pointer moves onto
        // the thumb in the meantime.
        _draggingState = onThumb ? DraggingState::Drag : DraggingState::WaitPointerDown;
    }
    if (_draggingState == DraggingState::Drag)
        OnDrag(pointer - _pointerDownOffset);
}

float LegacyUIScrollbar::GetPointer() const {
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const engine::Vector2 screen{
        static_cast<float>(coords.convertToActualScreenX(_scrollbarBackCollider->getPointerX())),
        static_cast<float>(coords.convertToActualScreenY(_scrollbarBackCollider->getPointerY()))};
    engine::Vector2 point;
    // Converting to the bar's local space also undoes its rotation, so y runs along the bar in
    // both directions.
    _rectTransform->ScreenToLocalPoint(screen, _scrollbar.GetImage().GetCanvas()->GetRoot().camera.Get(), point);
    return point.y;
}

void LegacyUIScrollbar::OnDrag(float thumbPlace) {
    const float way = GetSize().y - GetThumbLength();
    // Reverses GetThumbPlace: with 240 to move in, a place of 60 gives 0.5 - 60 / 240 = 0.25. A
    // thumb that fills the bar can't move, so the fraction stays as it is.
    const float fraction = way > 0 ? std::clamp(0.5f - thumbPlace / way, 0.f, 1.f) : _fraction;
    // Holding the thumb still reports nothing, so the listener is called only for real changes.
    if (fraction == _fraction)
        return;
    _fraction = fraction;
    LocateThumb();
    // The value gets the same sign that SetScrollPosition removes, so the listener can multiply it
    // by the hidden length to get a position.
    if (valueChanged)
        valueChanged(fraction * GetSign());
}

} // namespace game
