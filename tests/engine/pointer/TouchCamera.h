/*
 * Finds what lies under a pointer, by a ray from the camera on the same object that is limited to
 * the layers in eventMask.
 */
#pragma once

#include "engine/graphics/Camera.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/pointer/Raycaster.h"
#include "engine/scene/SceneObject.h"

#include <vector>

namespace engine {

// Sends pointer events to the box colliders that the camera sees.
class TouchCamera final : public Raycaster {
public:
    void Raycast(const PointerEvent& event, std::vector<PointerHit>& hits) override {
        Camera* camera = GetObject().GetComponent<Camera>();
        BoxCollider2D::Raycast(camera->ScreenPointToRay(event.position), 1000, eventMask, _found);
        // Hits are appended, so those already in the list stay.
        for (const BoxCollider2D::Hit& hit : _found)
            hits.push_back({hit.collider->GetObject(), camera, {}, {}, 0, 0, 0});
    }

private:
    std::vector<BoxCollider2D::Hit> _found;
};

} // namespace engine
