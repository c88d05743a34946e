#pragma once

#include "engine/pointer/BoxCollider2D.h"
#include "engine/pointer/Raycaster.h"

#include <vector>

namespace game {

// Finds the touch areas under a pointer, through the camera on its object. Where some overlap, the one nearest to the
// camera takes the pointer, whatever is drawn there.
class CustomPhysics2DRaycaster final : public engine::Raycaster {
public:
    void Raycast(const engine::PointerEvent& event, std::vector<engine::PointerHit>& hits) override;

private:
    std::vector<engine::BoxCollider2D::Hit> m_Hits; // a member only to keep its memory
};

} // namespace game
