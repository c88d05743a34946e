#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

class Camera;
class SceneObject;

// Something under a pointer.
struct PointerHit {
    Ref<SceneObject> object;
    Ref<Camera> camera; // through which it was seen
    Vector3 position, normal;
    float distance = 0; // the nearest goes first; of equal ones, that which was found first
    std::int32_t sortingLayer = 0, sortingOrder = 0;
};

// A finger, until it lets go, or a mouse button. Positions are in pixels of the screen. Who wants to read it after the
// call keeps it with shared_from_this(); it goes on with the pointer.
struct PointerEvent : std::enable_shared_from_this<PointerEvent> {
    static constexpr std::int32_t MouseLeft = -1; // the other buttons count down from there

    std::int32_t id = 0;                            // of the touch, or the button
    bool IsMain() const { return id >= MouseLeft; } // a finger or the left button
    Vector2 position, pressPosition;
    Vector2 delta;  // since the last frame
    Vector2 scroll; // of the wheel
    PointerHit hit; // what is under it now
    PointerHit pressHit;
    Ref<SceneObject> press; // what took the press
    Ref<SceneObject> drag;  // what takes the drag
    bool pressed = false;
    bool dragging = false;
    bool canClick = false;
    // In seconds, as Input::GetTime(). All durations of gestures are differences of these.
    double time = 0; // of the press or release in this frame, or up to which nothing has happened
    double pressTime = 0;
    double clickTime = 0; // of the last click
    std::int32_t clickCount = 0;

private:
    friend class EventSystem;
    std::vector<Ref<SceneObject>> _hovered; // from the innermost out
    bool _isHeld = false;                   // it stays where it began
};

// A component that wants a kind of event derives from its handler as well. Events go to the object under the pointer or
// the first above it that has such a component.

class PointerDownHandler {
public:
    virtual ~PointerDownHandler() = default;
    virtual void OnPointerDown(PointerEvent& event) = 0;
};
class PointerUpHandler { // wherever the pointer is by then
public:
    virtual ~PointerUpHandler() = default;
    virtual void OnPointerUp(PointerEvent& event) = 0;
};
class PointerClickHandler { // down and up on the same object
public:
    virtual ~PointerClickHandler() = default;
    virtual void OnPointerClick(PointerEvent& event) = 0;
};
// These two go to every object from the one under the pointer outwards. A finger enters when it touches and exits when
// it lets go.
class PointerEnterHandler {
public:
    virtual ~PointerEnterHandler() = default;
    virtual void OnPointerEnter(PointerEvent& event) = 0;
};
class PointerExitHandler {
public:
    virtual ~PointerExitHandler() = default;
    virtual void OnPointerExit(PointerEvent& event) = 0;
};
// A drag begins once the pointer has moved a few pixels.
class BeginDragHandler {
public:
    virtual ~BeginDragHandler() = default;
    virtual void OnBeginDrag(PointerEvent& event) = 0;
};
class DragHandler { // in each frame in which it moved
public:
    virtual ~DragHandler() = default;
    virtual void OnDragPossible(PointerEvent&) {} // a press that may become a drag
    virtual void OnDrag(PointerEvent& event) = 0;
};
class EndDragHandler {
public:
    virtual ~EndDragHandler() = default;
    virtual void OnEndDrag(PointerEvent& event) = 0;
};
class ScrollHandler {
public:
    virtual ~ScrollHandler() = default;
    virtual void OnScroll(PointerEvent& event) = 0;
};

} // namespace engine
