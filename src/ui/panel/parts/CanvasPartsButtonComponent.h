/*
 * Passes the engine's pointer events on to one listener, so that the class that handles the
 * touches needn't be a scene component itself. The plain component covers presses, clicks, and
 * entering or leaving the area, and the draggable one adds dragging through the same pointer.
 * CanvasPartsButton sets that pointer in its constructor. The handlers use it without a check, so
 * it must be set before the first event arrives.
 */
#pragma once

#include "engine/pointer/PointerEvent.h"
#include "engine/scene/Component.h"

namespace game {

// A listener must implement the drag functions too, although only the draggable component calls
// them.
class ICanvasPartsButtonListener {
public:
    virtual void OnPointerEnter(const engine::PointerEvent& event) = 0;
    virtual void OnPointerExit(const engine::PointerEvent& event) = 0;
    virtual void OnPointerDown(const engine::PointerEvent& event) = 0;
    virtual void OnPointerUp(const engine::PointerEvent& event) = 0;
    virtual void OnPointerDrag(const engine::PointerEvent& event) = 0;
    virtual void OnPointerEndDrag(const engine::PointerEvent& event) = 0;
    virtual void OnPointerClick(const engine::PointerEvent& event) = 0;

protected:
    // Protected and not virtual, so a listener can't be deleted through this interface. The
    // component doesn't own it.
    ~ICanvasPartsButtonListener() = default;
};

// Receives the pointer events of a touch area, and forwards them to a listener. The listener must outlive the
// component's scene object.
class CanvasPartsButtonComponent : public engine::Component,
                                   public engine::PointerUpHandler,
                                   public engine::PointerDownHandler,
                                   public engine::PointerEnterHandler,
                                   public engine::PointerExitHandler,
                                   public engine::PointerClickHandler {
public:
    void OnPointerUp(engine::PointerEvent& event) override { listener->OnPointerUp(event); }
    void OnPointerDown(engine::PointerEvent& event) override { listener->OnPointerDown(event); }
    void OnPointerEnter(engine::PointerEvent& event) override { listener->OnPointerEnter(event); }
    void OnPointerExit(engine::PointerEvent& event) override { listener->OnPointerExit(event); }
    void OnPointerClick(engine::PointerEvent& event) override { listener->OnPointerClick(event); }

    ICanvasPartsButtonListener* listener = nullptr;
};

// A separate class, so that a plain touch area doesn't implement the drag handlers.
class CanvasPartsButtonDraggableComponent : public CanvasPartsButtonComponent,
                                            public engine::DragHandler,
                                            public engine::EndDragHandler {
public:
    void OnDrag(engine::PointerEvent& event) override { listener->OnPointerDrag(event); }
    void OnEndDrag(engine::PointerEvent& event) override { listener->OnPointerEndDrag(event); }
};

} // namespace game
