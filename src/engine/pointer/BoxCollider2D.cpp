/*
 * Tests points and rays against the flat boxes of enabled colliders, which join a shared list in
 * OnEnable and leave it in OnDisable. Raycast finds where the ray meets the plane of constant z
 * through each collider and passes that point to Contains, which checks it in local units.
 * OverlapPoint needs no ray, as it takes z from the collider itself.
 */
#include "engine/pointer/BoxCollider2D.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

std::vector<BoxCollider2D*> activeColliders;

} // namespace

void BoxCollider2D::OnEnable() { activeColliders.push_back(this); }

void BoxCollider2D::OnDisable() { std::erase(activeColliders, this); }

bool BoxCollider2D::Contains(Vector3 world) const {
    const Matrix4x4& m = GetTransform().GetLocalToWorld();
    // A box without width has no area, and its matrix can't be inverted.
    if (m.m[0][0] * m.m[1][1] - m.m[1][0] * m.m[0][1] == 0)
        return false;
    const Vector3 local = GetTransform().InverseTransformPoint(world);
    // Compares twice the distance from the centre with the full size, edges included: with size.x
    // 1 and offset.x 0, local.x 0.5 gives 1 <= 1.
    return std::abs(local.x - offset.x) * 2 <= size.x && std::abs(local.y - offset.y) * 2 <= size.y;
}

bool BoxCollider2D::OverlapPoint(Vector2 world) const {
    return IsActiveAndEnabled() && Contains({world.x, world.y, GetTransform().GetPosition().z});
}

void BoxCollider2D::Raycast(const Ray& ray, float length, std::uint32_t layerMask, std::vector<Hit>& hits) {
    hits.clear();
    for (BoxCollider2D* collider : activeColliders) {
        if (!(layerMask & 1u << collider->GetObject().GetLayer()) || ray.direction.z == 0)
            continue;
        const float depth = (collider->GetTransform().GetPosition().z - ray.origin.z) / ray.direction.z;
        if (depth < 0 || depth > length)
            continue;
        const Vector3 point = ray.GetPoint(depth);
        if (collider->Contains(point)) // few colliders, so a linear search is enough
            hits.insert(std::ranges::upper_bound(hits, depth, {}, &Hit::depth), {collider, {point.x, point.y}, depth});
    }
}

} // namespace engine
