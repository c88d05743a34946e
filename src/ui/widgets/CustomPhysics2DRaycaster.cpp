/*
 * Turns a pointer position into a ray through the camera on the same object and appends a hit for
 * each collider found to the caller's list. Without a camera, or with the pointer outside its
 * viewport, the list stays as it was.
 */
#include "ui/widgets/CustomPhysics2DRaycaster.h"

#include "engine/app/Screen.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"

#include <cmath>
#include <limits>

namespace game {

void CustomPhysics2DRaycaster::Raycast(const engine::PointerEvent& event, std::vector<engine::PointerHit>& hits) {
    engine::Camera* camera = GetObject().GetComponent<engine::Camera>();
    if (!camera)
        return;
    const engine::Vector2 inView{event.position.x / static_cast<float>(engine::Screen::GetWidth()),
                                 event.position.y / static_cast<float>(engine::Screen::GetHeight())};
    if (!camera->viewport.Contains(inView))
        return;
    const engine::Ray ray = camera->ScreenPointToRay(event.position);
    // The ray runs at a slant, so the depth range is divided by its z part: a range of 100 at z
    // 0.5 gives a length of 200. A ray almost parallel to the screen would divide by about zero,
    // hence infinity.
    const float length = std::abs(ray.direction.z) < 1e-6f
                             ? std::numeric_limits<float>::infinity()
                             : std::abs((camera->farPlane - camera->nearPlane) / ray.direction.z);
    engine::BoxCollider2D::Raycast(ray, length, eventMask, m_Hits);
    const engine::Vector3 eye = camera->GetTransform().GetPosition();
    for (const engine::BoxCollider2D::Hit& hit : m_Hits) {
        engine::PointerHit result;
        result.object = hit.collider->GetObject();
        result.camera = camera;
        result.position = {hit.point.x, hit.point.y, 0};
        // Measured to the point at z 0: from an eye at (0, 0, -10), a hit at (3, 4) is about 11.2
        // away.
        result.distance = engine::Length(result.position - eye);
        hits.push_back(result);
    }
}

} // namespace game
