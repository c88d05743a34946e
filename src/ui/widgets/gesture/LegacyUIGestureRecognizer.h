#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/gesture/LegacyUIGestureEvents.h"
#include "ui/widgets/gesture/LegacyUIVelocityTracker.h"

#include <functional>

namespace game {

class LegacyUIGestureView;

// Makes taps, swipes, drags and pinches of what the fingers do on a gesture view. The owner sets the callbacks that it
// wants and keeps the recognizer; none of them may destroy it.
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

    TouchBeginCallback touchBegin; // not for the second finger
    TapCallback tap;
    TapCallback doubleTap;
    SwipeCallback swipe; // if it isn't set, a fast release calls dragEnd
    DragCallback drag;
    DragEndCallback dragEnd;
    ManipulatorStartCallback manipulatorStart; // the second finger went down
    ManipulatorUpdateCallback manipulatorUpdate;
    ManipulatorUpdateCallback mouseManipulatorUpdate; // the wheel turned over the view

    LegacyUIGestureRecognizer() = default;
    ~LegacyUIGestureRecognizer(); // also takes it away from its view
    LegacyUIGestureRecognizer(const LegacyUIGestureRecognizer&) = delete;

    void SetView(LegacyUIGestureView* view);
    LegacyUIGestureView* GetView() const;
    void SetEnabled(bool enabled);
    bool IsEnabled() const { return _enabled; }

    // While on, a single tap is told only once no second one can follow.
    void SetDoubleTapEnabled(bool enabled) { _doubleTapEnabled = enabled; }
    bool IsDoubleTapEnabled() const { return _doubleTapEnabled; }
    void SetDoubleTapTime(float seconds) { _doubleTapTime = seconds; }
    float GetDoubleTapTime() const { return _doubleTapTime; }
    bool IsDoubleTapTimeWithin() const; // whether a second tap can still follow
    // While on, nothing is told of the release of a finger that was down for long.
    void SetHoldEnabled(bool enabled) { _holdEnabled = enabled; }
    bool IsHoldEnabled() const { return _holdEnabled; }
    void SetHoldThresholdTime(float seconds) { _holdThresholdTime = seconds; }
    void SetMinSwipeVelocity(float pixels) { _minSwipeVelocity = pixels; } // a second
    float GetMinSwipeVelocity() const { return _minSwipeVelocity; }
    void SetDragDistance(float pixels) { _dragDistance = pixels; } // a shorter way is a tap
    float GetDragDistance() const { return _dragDistance; }

    // Called by the view.
    void ProcessDownEvent(const engine::PointerEvent& event);
    void ProcessUpEvent(const engine::PointerEvent& event);
    void ProcessMoveEvent(const engine::PointerEvent& event);
    void ProcessEnterEvent() { _isPointerEnter = true; }
    void ProcessExitEvent() { _isPointerEnter = false; }
    void ForgetPointers(); // called when no event will tell of their release
    void Update();

private:
    using PointerEvents = LegacyUIVelocityTracker::PointerEvents;

    void ProcessDownEvents();
    void ProcessMoveEvents();
    void ProcessUpEvents();
    void Track();
    void Manipulate();
    void Tap(const engine::PointerEvent& event);
    void SendWaitingTap(); // the first of a possible double tap, once no second one can follow
    void Zoom(float wheel);

    engine::Ref<LegacyUIGestureView> _view;
    bool _enabled = true;
    PointerEvents _downEvents, _upEvents, _moveEvents; // since the last update
    PointerEvents _allEvents;                          // down now, in the order in which they went down
    LegacyUIVelocityTracker _velocityTracker;
    float _minSwipeVelocity = 800;
    float _holdThresholdTime = 0.5f;
    float _dragDistance = 50;
    float _doubleTapTime = 0.3f;
    float _prevZoomDistance = 0; // between the two fingers
    double _prevTapTime = 0;     // as engine::PointerEvent::time
    engine::Vector2 _prevTapPosition;
    float _prevRotation = 0;    // of the line through the two fingers
    std::int32_t _tapCount = 0; // 1 while a tap waits for a second one
    bool _doubleTapEnabled = false;
    bool _holdEnabled = true;
    bool _isPointerEnter = false;
    LegacyUIManipulatorEvent _manipulatorEvent;
};

} // namespace game
