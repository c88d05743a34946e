#pragma once

#include "engine/pointer/PointerEvent.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace engine {

// Tells the objects of the canvases what fingers and mouse do on them. One is enough; the engine lets it work before
// the updates of a frame.
class EventSystem final : public Component {
public:
    EventSystem();
    ~EventSystem() override;

    std::int32_t dragThreshold = 5; // pixels

    void OnEnable() override;
    void OnDisable() override;

    static void ProcessAll();

    // While it is set, pointers reach only what it allows, and let go of what it no longer allows.
    static inline std::function<bool(const PointerEvent& event)> pressFilter;
    // Where this one forbids it, a press can't become a drag, and the wheel turns nothing.
    static inline std::function<bool(const PointerEvent& event)> dragFilter;

private:
    void Process();
    void ProcessTouches();
    void ProcessMouse();
    void Move(PointerEvent& event, Vector2 position);
    void Press(PointerEvent& event);
    void Release(PointerEvent& event);
    void LetGo(PointerEvent& event); // told as a release that can't click
    void LetGoOfCovered(PointerEvent& event);
    void Drag(PointerEvent& event);
    void Hover(PointerEvent& event, SceneObject* object);
    void FindHit(PointerEvent& event);
    PointerEvent& GetPointer(std::int32_t id);

    std::vector<std::shared_ptr<PointerEvent>> _pointers; // touches that are over are taken out
    std::vector<PointerHit> _hits;
};

} // namespace engine
