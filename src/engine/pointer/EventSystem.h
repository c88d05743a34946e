#pragma once

#include "engine/pointer/PointerEvent.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace engine {

// Sends touch and mouse events to the objects under the pointer. A single instance handles all pointers. The engine
// runs it before the frame's updates.
class EventSystem final : public Component {
public:
    EventSystem();
    ~EventSystem() override;

    std::int32_t dragThreshold = 5; // pixels

    void OnEnable() override;
    void OnDisable() override;

    static void ProcessAll();

    // If set, pointers only reach objects for which it returns true, and presses that it no longer allows are
    // cancelled.
    static inline std::function<bool(const PointerEvent& event)> pressFilter;
    // If it returns false, a press can't become a drag, and the mouse wheel has no effect.
    static inline std::function<bool(const PointerEvent& event)> dragFilter;

private:
    void Process();
    void ProcessTouches();
    void ProcessMouse();
    void Move(PointerEvent& event, Vector2 position);
    void Press(PointerEvent& event);
    void Release(PointerEvent& event);
    void CancelPress(PointerEvent& event); // sends a release that can't become a click
    void CancelCoveredPresses(PointerEvent& event);
    void Drag(PointerEvent& event);
    void Hover(PointerEvent& event, SceneObject* object);
    void FindHit(PointerEvent& event);
    PointerEvent& GetPointer(std::int32_t id);

    std::vector<std::shared_ptr<PointerEvent>> _pointers; // finished touches are removed
    std::vector<PointerHit> _hits;
};

} // namespace engine
