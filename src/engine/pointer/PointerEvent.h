#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

class Camera;
class SceneObject;

// An object under a pointer.
struct PointerHit {
    Ref<SceneObject> object;
    Ref<Camera> camera; // the camera that renders the object
    Vector3 position, normal;
    float distance = 0; // nearer hits come first; the order of equal ones is kept
    std::int32_t sortingLayer = 0, sortingOrder = 0;
};

// A touch until its release, or a mouse button. Positions are in screen pixels. Handlers can keep the event with
// shared_from_this(); it is updated as long as the pointer exists.
struct PointerEvent : std::enable_shared_from_this<PointerEvent> {
    static constexpr std::int32_t MouseLeft = -1; // other buttons have lower values

    std::int32_t id = 0;                            // ID of the touch, or mouse button
    bool IsMain() const { return id >= MouseLeft; } // a touch or the left button
    Vector2 position, pressPosition;
    Vector2 delta;  // since the last frame
    Vector2 scroll; // of the wheel
    PointerHit hit; // currently under the pointer
    PointerHit pressHit;
    Ref<SceneObject> press; // object that receives the release
    Ref<SceneObject> drag;  // object that receives drag events
    bool pressed = false;
    bool dragging = false;
    bool canClick = false;
    // In seconds, like Input::GetTime(). Use only these times to measure gestures.
    double time = 0; // of the press or release in this frame; otherwise the time up to which input was processed
    double pressTime = 0;
    double clickTime = 0; // of the last click
    std::int32_t clickCount = 0;

private:
    friend class EventSystem;
    std::vector<Ref<SceneObject>> _hovered; // from the innermost object outwards
    bool _isHeld = false; // true if dragFilter has rejected the press: `position` then stays at `pressPosition`
};

// To receive a type of event, a component also derives from its handler. Events are sent to the object under the
// pointer, or to its nearest ancestor with such a component.

class PointerDownHandler {
public:
    virtual ~PointerDownHandler() = default;
    virtual void OnPointerDown(PointerEvent& event) = 0;
};
class PointerUpHandler { // handles the end of a press, at any position
public:
    virtual ~PointerUpHandler() = default;
    virtual void OnPointerUp(PointerEvent& event) = 0;
};
class PointerClickHandler { // handles a press and release on the same object
public:
    virtual ~PointerClickHandler() = default;
    virtual void OnPointerClick(PointerEvent& event) = 0;
};
// Enter and exit events are sent to the object under the pointer and all its ancestors. A touch enters when it begins
// and exits when it ends.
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
// A drag begins after a movement of a few pixels.
class BeginDragHandler {
public:
    virtual ~BeginDragHandler() = default;
    virtual void OnBeginDrag(PointerEvent& event) = 0;
};
class DragHandler { // called in each frame with movement
public:
    virtual ~DragHandler() = default;
    virtual void OnDragPossible(PointerEvent&) {} // called for a press that may become a drag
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
