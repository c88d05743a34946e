/*
 * Turns the touches or the mouse state of a frame into calls on handler components. Each pointer
 * keeps its state in one PointerEvent, which passes through a fixed order of steps: cancel a
 * covered press, Move, Press, Drag, Release. Move comes before the last three because they use the
 * hit and delta that it stores. Targets are held as Refs and checked again in Send, since a
 * handler may destroy objects.
 */
#include "engine/pointer/EventSystem.h"

#include "engine/graphics/Camera.h"
#include "engine/input/Input.h"
#include "engine/pointer/Raycaster.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace engine {
namespace {

std::vector<EventSystem*> activeEventSystems;

constexpr double kDoubleClickSeconds = 0.3;

template <class Handler>
Handler* GetActiveHandler(const SceneObject& object) {
    Handler* found = nullptr;
    if (object.IsActive())
        object.ForEachComponent([&](Component& component) {
            // Handlers aren't components themselves, so dynamic_cast crosses to the other base
            // class and gives null if the component lacks it. The first match is kept.
            if (!found && component.IsActiveAndEnabled())
                found = dynamic_cast<Handler*>(&component);
        });
    return found;
}

// Returns the object or its nearest ancestor with an active component that is derived from Handler.
template <class Handler>
SceneObject* FindHandler(SceneObject* object) {
    for (Transform* t = object ? &object->GetTransform() : nullptr; t; t = t->GetParent())
        if (GetActiveHandler<Handler>(t->GetObject()))
            return &t->GetObject();
    return nullptr;
}

// Calls all active components of the object that are derived from Handler. Each call may destroy the object.
template <class Handler>
void Send(Ref<SceneObject> object, PointerEvent& event, void (Handler::*call)(PointerEvent&)) {
    if (!object || !object->IsActive())
        return;
    // Collected as Refs before the first call, so a handler may change the object's components
    // during the loop. Those that have been destroyed or disabled by then are skipped.
    std::vector<Ref<Component>> components;
    object->ForEachComponent([&](Component& component) {
        if (dynamic_cast<Handler*>(&component))
            components.emplace_back(component);
    });
    for (const Ref<Component> component : components)
        if (component && component->IsActiveAndEnabled())
            (dynamic_cast<Handler*>(component.Get())->*call)(event);
}

} // namespace

EventSystem::EventSystem() = default;

EventSystem::~EventSystem() = default;

void EventSystem::OnEnable() { activeEventSystems.push_back(this); }

void EventSystem::OnDisable() { std::erase(activeEventSystems, this); }

void EventSystem::ProcessAll() {
    // An index stays usable if a handler enables another event system and the list reallocates.
    for (std::size_t i = 0; i < activeEventSystems.size(); ++i)
        activeEventSystems[i]->Process();
}

void EventSystem::Process() {
    // The first touch also simulates the mouse, so ignore the mouse during touches.
    if (Input::GetTouchCount() > 0)
        ProcessTouches();
    else
        ProcessMouse();
}

PointerEvent& EventSystem::GetPointer(std::int32_t id) {
    for (const auto& pointer : _pointers)
        if (pointer->id == id)
            return *pointer;
    // The vector holds pointers, so references to an event stay valid when another pointer is
    // added.
    _pointers.push_back(std::make_shared<PointerEvent>());
    _pointers.back()->id = id;
    return *_pointers.back();
}

void EventSystem::ProcessTouches() {
    for (std::int32_t i = 0; i < Input::GetTouchCount(); ++i) {
        const Touch touch = Input::GetTouch(i);
        PointerEvent& event = GetPointer(touch.id);
        event.time = touch.time;
        // Makes the delta in Move zero, so a new touch doesn't seem to jump from the default
        // position.
        if (touch.phase == TouchPhase::Began)
            event.position = touch.position;
        // Must run before Move: it overwrites event.hit, which Move then finds anew.
        CancelCoveredPresses(event);
        Move(event, touch.position);
        if (touch.phase == TouchPhase::Began)
            Press(event);
        Drag(event);
        if (touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Cancelled)
            continue;
        if (touch.phase == TouchPhase::Ended)
            Release(event);
        else
            CancelPress(event);
        // Sends the exit events while the pointer still exists. The next line may destroy the
        // event, so it can't be used after that.
        Hover(event, nullptr);
        std::erase_if(_pointers, [&](const auto& pointer) { return pointer->id == touch.id; });
    }
}

void EventSystem::ProcessMouse() {
    for (std::int32_t button = 0; button < 3; ++button) {
        PointerEvent& event = GetPointer(PointerEvent::MouseLeft - button);
        // The mouse is ignored during touches, so its release may have been missed.
        const bool released = Input::IsMouseUp(button) || (event.pressed && !Input::IsMouseHeld(button));
        // The left button is processed even when it's up, as it also drives hovering and the
        // wheel. The others only matter during a press.
        if (button != 0 && !event.pressed && !Input::IsMouseDown(button))
            continue;
        event.time = Input::GetMouseTime(button);
        CancelCoveredPresses(event);
        Move(event, Input::GetMousePosition());
        if (Input::IsMouseDown(button))
            Press(event);
        Drag(event);
        // A press and release within one frame both arrive here, so Press has already run and the
        // click isn't lost.
        if (released)
            Release(event);
        if (button == 0 && Input::GetScrollDelta() != Vector2{} && (!dragFilter || dragFilter(event))) {
            event.scroll = Input::GetScrollDelta();
            Send(Ref<SceneObject>(FindHandler<ScrollHandler>(event.hit.object.Get())), event, &ScrollHandler::OnScroll);
        }
    }
}

void EventSystem::Move(PointerEvent& event, Vector2 position) {
    // A held press stays at its start, so its delta is zero and Drag returns early.
    if (event._isHeld)
        position = event.pressPosition;
    event.delta = position - event.position;
    event.position = position;
    FindHit(event);
    Hover(event, event.hit.object.Get());
}

// Finds the object under the pointer. Objects that the press filter excludes let events through to those behind them.
void EventSystem::FindHit(PointerEvent& event) {
    _hits.clear();
    for (Raycaster* raycaster : Raycaster::GetAll())
        raycaster->Raycast(event, _hits);
    // Objects that are rendered later are on top.
    const auto isAbove = [](const PointerHit& a, const PointerHit& b) {
        const auto rank = [](const PointerHit& hit) {
            // The lowest rank is on top, so values where higher means later are negated. Sorting
            // orders 5 and 2 become -5 and -2: the first wins even if it's farther away, because
            // distance only decides between equal ones.
            return std::tuple(hit.camera ? -hit.camera->depth : 0, -hit.sortingLayer, -hit.sortingOrder, hit.distance);
        };
        return rank(a) < rank(b);
    };
    // The filter reads event.hit, so each candidate is stored there before the call. If all are
    // rejected, the hit ends up empty.
    for (event.hit = {}; !_hits.empty(); event.hit = {}) {
        const auto top = std::min_element(_hits.begin(), _hits.end(), isAbove);
        event.hit = *top;
        if (!pressFilter || pressFilter(event))
            return;
        _hits.erase(top);
    }
}

void EventSystem::Press(PointerEvent& event) {
    SceneObject* object = event.hit.object.Get();
    event.pressPosition = event.position;
    event.pressTime = event.time;
    event.pressHit = event.hit;
    event.pressed = true;
    event.dragging = false;
    event.canClick = true;
    // The filter gets the event, so the press fields above must be set first.
    event._isHeld = event.hit.object && dragFilter && !dragFilter(event);
    const Ref<SceneObject> click = FindHandler<PointerClickHandler>(object);
    event.drag = FindHandler<DragHandler>(object);
    Send(event.drag, event, &DragHandler::OnDragPossible);
    event.press = FindHandler<PointerDownHandler>(object);
    Send(event.press, event, &PointerDownHandler::OnPointerDown);
    // Lets an object without a down handler be clicked, since Release compares `press` with the
    // click handler's object. If a child handles the down event and its parent handles clicks,
    // `press` is the child and no click follows.
    if (!event.press)
        event.press = click;
}

void EventSystem::Drag(PointerEvent& event) {
    if (!event.drag || event.delta == Vector2{})
        return;
    if (!event.dragging) {
        // Compares squares to avoid a root. With a threshold of 5, a way of (3, 4) gives 25 and
        // starts the drag, while (3, 3) gives 18 and doesn't.
        const Vector2 way = event.position - event.pressPosition;
        if (Dot(way, way) < static_cast<float>(dragThreshold * dragThreshold))
            return;
        event.dragging = true;
        Send(event.drag, event, &BeginDragHandler::OnBeginDrag);
    }
    // If another object handles the drag, the pressed one loses the press.
    if (event.press && event.press != event.drag) {
        event.canClick = false;
        Send(event.press, event, &PointerUpHandler::OnPointerUp);
        // Release then sends no second OnPointerUp, as Send ignores null.
        event.press = nullptr;
    }
    Send(event.drag, event, &DragHandler::OnDrag);
}

void EventSystem::Release(PointerEvent& event) {
    Send(event.press, event, &PointerUpHandler::OnPointerUp);
    // Looked up again at the current position, so releasing over an object with another click
    // handler, or none, gives no click.
    const Ref<SceneObject> click = FindHandler<PointerClickHandler>(event.hit.object.Get());
    if (event.canClick && event.press && event.press == click) {
        // Each click is measured from the one before: clicks at 1.0, 1.2 and 1.6 seconds get the
        // counts 1, 2 and 1.
        event.clickCount = event.time - event.clickTime < kDoubleClickSeconds ? event.clickCount + 1 : 1;
        event.clickTime = event.time;
        Send(click, event, &PointerClickHandler::OnPointerClick);
    }
    if (event.dragging)
        Send(event.drag, event, &EndDragHandler::OnEndDrag);
    // Cleared last, so that the handlers above can still read the state of the press.
    event.press = event.drag = nullptr;
    event.pressed = event.dragging = event.canClick = event._isHeld = false;
}

// Ends the press without a click.
void EventSystem::CancelPress(PointerEvent& event) {
    event.canClick = false;
    Hover(event, nullptr);
    Release(event);
}

// Cancels the press if a dialog or menu that has opened since the press covers the pressed object.
void EventSystem::CancelCoveredPresses(PointerEvent& event) {
    if (!event.pressed || !event.pressHit.object || !pressFilter)
        return;
    // The filter must judge the place and object of the press, not where the pointer has moved
    // since. The position is restored afterwards, because Move derives the delta from it.
    const Vector2 position = std::exchange(event.position, event.pressPosition);
    event.hit = event.pressHit;
    const bool isCovered = !pressFilter(event);
    event.position = position;
    if (isCovered)
        CancelPress(event);
}

void EventSystem::Hover(PointerEvent& event, SceneObject* object) {
    std::vector<Ref<SceneObject>>& hovered = event._hovered;
    // Nothing changes if the innermost object is the same. If it has been destroyed, its Ref is
    // null, but the list isn't empty, so its remaining ancestors still get their exit events.
    if ((hovered.empty() && !object) || (!hovered.empty() && hovered[0].Get() == object && object))
        return;
    const auto isUnder = [object](const Ref<SceneObject>& other) {
        return object && other && object->GetTransform().IsChildOf(other->GetTransform());
    };
    std::vector<Ref<SceneObject>> left;
    for (const Ref<SceneObject>& other : hovered)
        if (!isUnder(other))
            left.push_back(other);
    std::vector<Ref<SceneObject>> now, entered;
    // Common ancestors get neither event: if C in B in A was hovered and the pointer moves to D in
    // A, C and B exit and D enters.
    for (Transform* t = object ? &object->GetTransform() : nullptr; t; t = t->GetParent()) {
        now.emplace_back(t->GetObject());
        if (std::find(hovered.begin(), hovered.end(), now.back()) == hovered.end())
            entered.push_back(now.back());
    }
    // Stored before any handler runs. The loops below use local lists, so they don't depend on
    // later changes to the event.
    hovered = std::move(now);
    for (const Ref<SceneObject>& other : left)
        Send(other, event, &PointerExitHandler::OnPointerExit);
    for (const Ref<SceneObject>& other : entered)
        Send(other, event, &PointerEnterHandler::OnPointerEnter);
}

} // namespace engine
