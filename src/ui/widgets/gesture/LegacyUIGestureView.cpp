/*
 * Hands the pointer events of one view to a list of recognizers and updates them once a frame.
 * Enter, exit, down, up and drag events are passed on as they arrive, and OnUpdate gives the
 * recognizers their turn after fitting the view to its parent. The list holds plain pointers that
 * the view doesn't own, so the link must be cut on both sides when either one goes away.
 */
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
    // The link is cleared even if the recognizer wasn't in the list, so pass only one that belongs
    // to this view.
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
    // A release that can't count as a click cancels the gesture: the recognizers forget all their
    // fingers, not just this one, and don't receive the up event.
    if (!event.canClick)
        return OnDisable();
    for (LegacyUIGestureRecognizer* gesture : _gestures)
        gesture->ProcessUpEvent(event);
}
void LegacyUIGestureView::OnDrag(engine::PointerEvent& event) {
    for (LegacyUIGestureRecognizer* gesture : _gestures)
        gesture->ProcessMoveEvent(event);
}

// If the collider and the last seen size are both 200x100 and the rect grows to 300x100, the
// collider follows. If the owner has set the collider to 50x50, it stays, and only the last seen
// size changes.
void LegacyUIGestureView::CoverParent() {
    const engine::Vector2 size = GetRectTransform()->GetRect().Size();
    if (size == _parentSize)
        return;
    if (GetBoxColliderSize() == _parentSize) // if the sizes differ, the owner has resized the view
        SetBoxColliderSize(size);
    _parentSize = size;
}

void LegacyUIGestureView::OnUpdate() {
    CoverParent();
    for (std::size_t i = 0; i < _gestures.size(); ++i) // use an index, because callbacks can change the list
        _gestures[i]->Update();
}

// Releases all fingers. A hidden view receives no events, so they would otherwise count as pressed indefinitely.
void LegacyUIGestureView::OnDisable() {
    for (LegacyUIGestureRecognizer* gesture : _gestures) {
        gesture->ForgetPointers();
        gesture->ProcessExitEvent();
    }
}

} // namespace game
