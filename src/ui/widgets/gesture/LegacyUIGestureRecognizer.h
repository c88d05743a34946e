#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/gesture/LegacyUIGestureEvents.h"
#include "ui/widgets/gesture/LegacyUIVelocityTracker.h"

#include <functional>

namespace game {

class LegacyUIGestureView;

// Recognizes taps, swipes, drags and pinches on a gesture view. The owner sets the callbacks it needs, and must keep
// the recognizer alive; callbacks must not destroy it.
//
//     _gesture.tap = [this](auto&, LegacyUITapEvent event) { Pick(event.position); };
//     _area = &creator.CreateGestureView(canvas, _gesture);
//     _area->SetUserInteractionEnabled(true);
class LegacyUIGestureRecognizer {
public:
    static constexpr float PinchThreshold = -0.3f;

    template <class... Event>
    using Callback = std::function<void(LegacyUIGestureRecognizer& sender, Event... event)>;
    using TouchBeginCallback = Callback<LegacyUITouchBeginEvent>;
    using TapCallback = Callback<LegacyUITapEvent>;
    using SwipeCallback = Callback<LegacyUISwipeEvent>;
    using DragCallback = Callback<LegacyUIDragEvent>;
    using DragEndCallback = Callback<LegacyUIDragEndEvent>;
    using ManipulatorStartCallback = Callback<>;
    using ManipulatorUpdateCallback = Callback<const LegacyUIManipulatorEvent&>;

    TouchBeginCallback touchBegin; // not called for a second finger
    TapCallback tap;
    TapCallback doubleTap;
    SwipeCallback swipe; // if this isn't set, a fast release calls dragEnd
    DragCallback drag;
    DragEndCallback dragEnd;
    ManipulatorStartCallback manipulatorStart; // called when a second finger is pressed
    ManipulatorUpdateCallback manipulatorUpdate;
    ManipulatorUpdateCallback mouseManipulatorUpdate; // called when the mouse wheel turns over the view

    LegacyUIGestureRecognizer() = default;
    ~LegacyUIGestureRecognizer(); // also removes the recognizer from its view
    LegacyUIGestureRecognizer(const LegacyUIGestureRecognizer&) = delete;

    void SetView(LegacyUIGestureView* view);
    LegacyUIGestureView* GetView() const;
    void SetEnabled(bool enabled);
    bool IsEnabled() const { return _enabled; }

    // If enabled, a single tap is only reported when it is too late for a second tap.
    void SetDoubleTapEnabled(bool enabled) { _doubleTapEnabled = enabled; }
    bool IsDoubleTapEnabled() const { return _doubleTapEnabled; }
    void SetDoubleTapTime(float seconds) { _doubleTapTime = seconds; }
    float GetDoubleTapTime() const { return _doubleTapTime; }
    bool IsDoubleTapTimeWithin() const; // whether a second tap can still follow
    // If enabled, the release after a long press is not reported.
    void SetHoldEnabled(bool enabled) { _holdEnabled = enabled; }
    bool IsHoldEnabled() const { return _holdEnabled; }
    void SetHoldThresholdTime(float seconds) { _holdThresholdTime = seconds; }
    void SetMinSwipeVelocity(float pixels) { _minSwipeVelocity = pixels; } // in pixels per second
    float GetMinSwipeVelocity() const { return _minSwipeVelocity; }
    void SetDragDistance(float pixels) { _dragDistance = pixels; } // shorter movements are taps
    float GetDragDistance() const { return _dragDistance; }

    // Functions that the view calls.
    void ProcessDownEvent(const engine::PointerEvent& event);
    void ProcessUpEvent(const engine::PointerEvent& event);
    void ProcessMoveEvent(const engine::PointerEvent& event);
    void ProcessEnterEvent() { _isPointerEnter = true; }
    void ProcessExitEvent() { _isPointerEnter = false; }
    void ForgetPointers(); // call this when no release events will arrive
    void Update();

private:
    using PointerEvents = LegacyUIVelocityTracker::PointerEvents;

    void ProcessDownEvents();
    void ProcessMoveEvents();
    void ProcessUpEvents();
    void Track();
    void Manipulate();
    void Tap(const engine::PointerEvent& event);
    void SendWaitingTap(); // reports the first tap of a possible double tap when it is too late for the second one
    void Zoom(float wheel);

    engine::Ref<LegacyUIGestureView> _view;
    bool _enabled = true;
    PointerEvents _downEvents, _upEvents, _moveEvents; // events since the last update
    PointerEvents _allEvents;                          // pressed fingers, in the order of their presses
    LegacyUIVelocityTracker _velocityTracker;
    float _minSwipeVelocity = 800;
    float _holdThresholdTime = 0.5f;
    float _dragDistance = 50;
    float _doubleTapTime = 0.3f;
    float _prevZoomDistance = 0; // distance between the two fingers
    double _prevTapTime = 0;     // time of the last tap, from engine::PointerEvent::time
    engine::Vector2 _prevTapPosition;
    float _prevRotation = 0;    // angle of the line through both fingers in degrees
    std::int32_t _tapCount = 0; // 1 while waiting for a second tap
    bool _doubleTapEnabled = false;
    bool _holdEnabled = true;
    bool _isPointerEnter = false;
    LegacyUIManipulatorEvent _manipulatorEvent;
};

} // namespace game
