#include "ui/widgets/gesture/LegacyUIGestureView.h"

#include "engine/canvas/RectTransform.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"

namespace game {

LegacyUIGestureView::~LegacyUIGestureView() {
    for (LegacyUIGestureRecognizer* gesture : _gestures)
        gesture->SetView(nullptr);
}

void LegacyUIGestureView::AddGestureRecognizer(LegacyUIGestureRecognizer& gesture) {
    _gestures.push_back(&gesture);
    gesture.SetView(this);
}

void LegacyUIGestureView::RemoveGestureRecognizer(LegacyUIGestureRecognizer& gesture) {
    std::erase(_gestures, &gesture);
    gesture.SetView(nullptr);
}

void LegacyUIGestureView::OnPointerEnter(engine::PointerEvent&) {
    for (LegacyUIGestureRecognizer* gesture : _gestures)
        gesture->ProcessEnterEvent();
}
void LegacyUIGestureView::OnPointerExit(engine::PointerEvent&) {
    for (LegacyUIGestureRecognizer* gesture : _gestures)
        gesture->ProcessExitEvent();
}
void LegacyUIGestureView::OnPointerDown(engine::PointerEvent& event) {
    for (LegacyUIGestureRecognizer* gesture : _gestures)
        gesture->ProcessDownEvent(event);
}
void LegacyUIGestureView::OnPointerUp(engine::PointerEvent& event) {
    if (!event.canClick)
        return OnDisable();
    for (LegacyUIGestureRecognizer* gesture : _gestures)
        gesture->ProcessUpEvent(event);
}
void LegacyUIGestureView::OnDrag(engine::PointerEvent& event) {
    for (LegacyUIGestureRecognizer* gesture : _gestures)
        gesture->ProcessMoveEvent(event);
}

void LegacyUIGestureView::CoverParent() {
    const engine::Vector2 size = GetRectTransform()->GetRect().Size();
    if (size == _parentSize)
        return;
    if (GetBoxColliderSize() == _parentSize) // otherwise the owner has resized it
        SetBoxColliderSize(size);
    _parentSize = size;
}

void LegacyUIGestureView::OnUpdate() {
    CoverParent();
    for (std::size_t i = 0; i < _gestures.size(); ++i) // a callback may change the list
        _gestures[i]->Update();
}

// A hidden view receives no events, so fingers that are pressed now would count as pressed indefinitely.
void LegacyUIGestureView::OnDisable() {
    for (LegacyUIGestureRecognizer* gesture : _gestures) {
        gesture->ForgetPointers();
        gesture->ProcessExitEvent();
    }
}

} // namespace game
