#pragma once

#include "engine/pointer/PointerEvent.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <vector>

namespace engine {

// Base class of components that hit-test pointer positions, as seen by the camera of the same object.
class Raycaster : public Component {
public:
    std::uint32_t eventMask = 0xFFFFFFFF; // bit mask of the layers that receive events

    virtual void Raycast(const PointerEvent& event, std::vector<PointerHit>& hits) = 0;

    void OnEnable() override;
    void OnDisable() override;

    static const std::vector<Raycaster*>& GetAll(); // only contains enabled raycasters
};

} // namespace engine
