/*
 * Collects pointer events between updates and turns them into gestures once per update. The
 * functions that take one event only fill the lists; Update then handles presses, moves and
 * releases in this order and runs the callbacks. The list of all events holds the pointers that
 * are still down, and its size decides between a drag and a two-finger gesture. A release ends as
 * a swipe, a tap or the end of a drag. If double taps are enabled, a single tap waits until no
 * second one can follow.
 */
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"

#include "engine/input/Input.h"
#include "engine/pointer/PointerEvent.h"
#include "platform/input/InputManager.h"
#include "ui/widgets/gesture/LegacyUIGestureView.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace game {

using engine::PointerEvent;
using engine::Vector2;

namespace {

float GetGestureAngle(Vector2 way) { return std::atan2(way.y, way.x) * static_cast<float>(180 / std::numbers::pi); }

// Each direction covers 90 degrees around its axis. Left is what remains, because its range
// crosses the jump from 180 to -180 degrees. A velocity of (300, 400) has an angle of about 53
// degrees and counts as Up.
LegacyUISwipeGestureDirection GetSwipeDirection(Vector2 velocity) {
    const float angle = GetGestureAngle(velocity);
    if (angle >= -135 && angle < -45)
        return LegacyUISwipeGestureDirection::Down;
    if (angle >= -45 && angle < 45)
        return LegacyUISwipeGestureDirection::Right;
    if (angle >= 45 && angle < 135)
        return LegacyUISwipeGestureDirection::Up;
    return LegacyUISwipeGestureDirection::Left;
}

} // namespace

LegacyUIGestureRecognizer::~LegacyUIGestureRecognizer() {
    if (_view)
        _view->RemoveGestureRecognizer(*this);
}

LegacyUIGestureView* LegacyUIGestureRecognizer::GetView() const { return _view.Get(); }
void LegacyUIGestureRecognizer::SetView(LegacyUIGestureView* view) { _view = view; }

void LegacyUIGestureRecognizer::SetEnabled(bool enabled) {
    if (enabled == _enabled)
        return;
    _enabled = enabled;
    // Otherwise, fingers from before could count towards a two-finger gesture once the recognizer
    // is enabled again.
    if (!enabled)
        ForgetPointers();
}

void LegacyUIGestureRecognizer::ForgetPointers() {
    for (PointerEvents* events : {&_downEvents, &_upEvents, &_moveEvents, &_allEvents})
        events->clear();
    _velocityTracker.Clear();
}

bool LegacyUIGestureRecognizer::IsDoubleTapTimeWithin() const {
    return engine::Input::GetTime() - _prevTapTime < _doubleTapTime;
}

// A pointer that is already down is ignored, so that it can't count as two fingers.
void LegacyUIGestureRecognizer::ProcessDownEvent(const PointerEvent& event) {
    const auto isSame = [&](const auto& other) { return other->id == event.id; };
    if (!_enabled || std::any_of(_allEvents.begin(), _allEvents.end(), isSame))
        return;
    _downEvents.push_back(event.shared_from_this());
    _allEvents.push_back(event.shared_from_this());
}

void LegacyUIGestureRecognizer::ProcessUpEvent(const PointerEvent& event) {
    if (!_enabled)
        return;
    _upEvents.push_back(event.shared_from_this());
    // The pointer leaves this list at once, while its release waits for the next update. So the
    // update sees only the fingers that are still down here.
    std::erase_if(_allEvents, [&](const auto& other) { return other->id == event.id; });
}

void LegacyUIGestureRecognizer::ProcessMoveEvent(const PointerEvent& event) {
    if (_enabled)
        _moveEvents.push_back(event.shared_from_this());
}

// Calls the callbacks for the events since the last update. Each list is cleared after its callbacks and not read
// again, because a callback can disable the recognizer, which clears all lists.
void LegacyUIGestureRecognizer::Update() {
    if (!_enabled)
        return;
    if (!_downEvents.empty())
        ProcessDownEvents();
    _downEvents.clear();
    if (!_moveEvents.empty())
        ProcessMoveEvents();
    _moveEvents.clear();
    if (!_upEvents.empty())
        ProcessUpEvents();
    _upEvents.clear();

    // This comes after the releases, so that a second tap from this frame can still join the
    // waiting one.
    if (!IsDoubleTapTimeWithin())
        SendWaitingTap();
    const float wheel = InputManager::GetMouseScrollDelta().y;
    if (_isPointerEnter && wheel != 0)
        Zoom(wheel);
}

void LegacyUIGestureRecognizer::ProcessDownEvents() {
    _velocityTracker.ProcessDownEvents(_downEvents);
    // Only exactly two fingers start a two-finger gesture. If both land in the same frame,
    // touchBegin isn't called for them.
    if (_allEvents.size() != 2) {
        if (touchBegin)
            touchBegin(*this, {_downEvents[0]->position});
        return;
    }
    const PointerEvent &first = *_allEvents[0], &second = *_allEvents[1];
    // Manipulate reports changes against these two values, so they must be set anew here, or the
    // first change would be measured from the previous gesture.
    _prevZoomDistance = engine::Length(second.pressPosition - first.pressPosition);
    _prevRotation = GetGestureAngle(second.position - first.position);
    if (manipulatorStart)
        manipulatorStart(*this);
}

void LegacyUIGestureRecognizer::ProcessMoveEvents() {
    Track();
    if (_allEvents.size() >= 2)
        return Manipulate();
    LegacyUIDragEvent event{{}, _moveEvents.back()->pressPosition, _moveEvents.back()->position};
    for (const auto& move : _moveEvents)
        event.delta += move->delta;
    // The delta is the mean of the queued moves, while the positions come from the last one. Moves
    // of (4, 0) and (8, 0) give (6, 0).
    event.delta = event.delta / static_cast<float>(_moveEvents.size());
    if (drag)
        drag(*this, event);
}

void LegacyUIGestureRecognizer::Track() {
    // Include fingers that were released in this frame, because they have moved before.
    const std::size_t down = _allEvents.size();
    _allEvents.insert(_allEvents.end(), _upEvents.begin(), _upEvents.end());
    _velocityTracker.ProcessMoveEvents(_allEvents);
    // Removes the released fingers again, because the rest of the code takes this list as the
    // fingers that are down.
    _allEvents.resize(down);
}

void LegacyUIGestureRecognizer::Manipulate() {
    const PointerEvent &first = *_allEvents[0], &second = *_allEvents[1];
    const Vector2 line = second.position - first.position;
    const float distance = engine::Length(line), rotation = GetGestureAngle(line);
    LegacyUIManipulationDelta& delta = _manipulatorEvent.delta;
    // The dot product is positive when both fingers move in a similar direction and negative when
    // they move against each other: (5, 0) and (4, 0) give 20, (5, 0) and (-4, 0) give -20. Above
    // the threshold the gesture is a shift, otherwise a pinch, and the other value is set to zero.
    if (engine::Dot(first.delta, second.delta) > PinchThreshold) {
        delta.distance = 0;
        delta.translation = {std::max(first.delta.x, second.delta.x), std::max(first.delta.y, second.delta.y)};
    } else {
        delta.distance = distance - _prevZoomDistance;
        delta.translation = {};
    }
    delta.rotation = rotation - _prevRotation;
    // The distance is stored during a shift too, or the next pinch would report everything that
    // had built up since the last one.
    _prevZoomDistance = distance;
    _prevRotation = rotation;
    if (manipulatorUpdate)
        manipulatorUpdate(*this, _manipulatorEvent);
}

void LegacyUIGestureRecognizer::ProcessUpEvents() {
    // If several fingers are released in one frame, the first one decides the gesture.
    const PointerEvent& event = *_upEvents[0];
    _velocityTracker.ComputeVelocity();
    const Vector2 velocity = _velocityTracker.GetVelocity();
    _velocityTracker.ProcessUpEvents(_upEvents);

    // With holding enabled, a long press ends here without a swipe, a tap or a dragEnd.
    if (_holdEnabled && event.time - event.pressTime >= _holdThresholdTime)
        return;
    const bool isFast = std::abs(velocity.x) > _minSwipeVelocity || std::abs(velocity.y) > _minSwipeVelocity;
    if (isFast && swipe)
        return swipe(*this, {GetSwipeDirection(velocity), velocity});
    const Vector2 way = event.position - event.pressPosition;
    // Both sides are squared, which saves the square root. With a drag distance of 10, a way of
    // (6, 7) gives 85, below 100, and is a tap, while (8, 8) gives 128 and ends a drag. A fast
    // release without a swipe callback also ends a drag and is not taken for a tap.
    if (!isFast && engine::Dot(way, way) < _dragDistance * _dragDistance)
        return Tap(event);
    if (dragEnd)
        dragEnd(*this, {event.pressPosition, event.position});
}

void LegacyUIGestureRecognizer::Tap(const PointerEvent& event) {
    if (_tapCount > 0 && event.time - _prevTapTime < _doubleTapTime) {
        // The count goes back to 0 before the callback, so the first tap isn't sent as a single
        // tap as well. The event carries 1 + 1 = 2 taps.
        const LegacyUITapEvent second{event.position, std::exchange(_tapCount, 0) + 1};
        if (doubleTap)
            doubleTap(*this, second);
    } else if (_doubleTapEnabled) {
        // A tap whose time has run out may not have been sent yet, and the lines below would
        // overwrite it.
        SendWaitingTap();
        _prevTapTime = event.time;
        _prevTapPosition = event.position;
        _tapCount = 1;
    } else if (tap) {
        tap(*this, {event.position, 1});
    }
}

void LegacyUIGestureRecognizer::SendWaitingTap() {
    if (_tapCount > 0 && tap)
        tap(*this, {_prevTapPosition, _tapCount});
    // The count is cleared even without a tap callback, so an old tap can't become part of a later
    // double tap.
    _tapCount = 0;
}

// Reports the wheel like a pinch, but through a callback of its own. A wheel value of 2 gives a
// distance of 0.2.
void LegacyUIGestureRecognizer::Zoom(float wheel) {
    _manipulatorEvent.delta.distance = wheel * 0.1f;
    _manipulatorEvent.delta.translation = {};
    if (mouseManipulatorUpdate)
        mouseManipulatorUpdate(*this, _manipulatorEvent);
}

} // namespace game
