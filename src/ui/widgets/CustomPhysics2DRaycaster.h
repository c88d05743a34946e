#pragma once

#include "engine/pointer/BoxCollider2D.h"
#include "engine/pointer/Raycaster.h"

#include <vector>

namespace game {

// Finds the touch areas under a pointer, through the camera on its object. Of overlapping areas, the nearest to the
// camera receives the event, regardless of the drawing order.
class CustomPhysics2DRaycaster final : public engine::Raycaster {
public:
    void Raycast(const engine::PointerEvent& event, std::vector<engine::PointerHit>& hits) override;

private:
    std::vector<engine::BoxCollider2D::Hit> m_Hits; // kept to reuse its memory
};

} // namespace game
