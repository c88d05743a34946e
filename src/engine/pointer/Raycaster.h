#pragma once

#include "engine/pointer/PointerEvent.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <vector>

namespace engine {

// Finds what is under a pointer, as seen from the camera on its object.
class Raycaster : public Component {
public:
    std::uint32_t eventMask = 0xFFFFFFFF; // a bit for each layer that takes pointers

    virtual void Raycast(const PointerEvent& event, std::vector<PointerHit>& hits) = 0;

    void OnEnable() override;
    void OnDisable() override;

    static const std::vector<Raycaster*>& GetAll(); // those that are on
};

} // namespace engine
