/*
 * Works out where a collider lies in world space and pushes particles out of it. GetWorldShape
 * reduces each collider to a plane or a capsule, with a sphere being a capsule of zero length, so
 * that Collide has just two cases to handle.
 */
#include "platform/skeleton/PhysicsBoneCollider.h"

#include "engine/scene/Transform.h"
#include "platform/skeleton/Bone.h"
#include "platform/skeleton/Skeleton.h"

#include <algorithm>

namespace game {

using engine::Vector3;

PhysicsBoneCollider::WorldShape PhysicsBoneCollider::GetWorldShape(const Skeleton& skeleton) const {
    const Vector3 lossy = skeleton.GetRootTransform()->GetLossyScale();
    const float scale = std::abs(lossy.x);
    const Vector3 origin = skeleton.GetWorldPosition(bone->GetIndex());
    const engine::Quaternion turn = skeleton.GetWorldRotation(bone->GetIndex());

    if (pairBone) {
        const Vector3 middle = (origin + skeleton.GetWorldPosition(pairBone->GetIndex())) * 0.5f;
        const Vector3 centre = middle + turn * ((rotation * position) * lossy);
        // The sphere reaches at least to both bones: with bones 0.4 apart and a scaled radius of
        // 0.05, its radius is 0.2.
        return {false, centre, centre, std::max(Length(origin - middle), scale * radius)};
    }
    const Vector3 size = lossy * bone->GetFinalScale();
    const auto toWorld = [&](Vector3 local) { return origin + turn * (local * size); };
    if (shapeType == ShapeType::Plane)
        return {true, toWorld(position), (turn * rotation) * Vector3::Up(), 0};
    // Half the length of the axis without the round ends. Height 0.3 and radius 0.05 give 0.1, so
    // the ends lie 0.1 to either side along the rotated x axis; height 0 gives a negative value
    // and therefore a sphere.
    const float half = height / 2 - radius;
    if (half > 0) {
        const Vector3 end = rotation * Vector3{half, 0, 0};
        return {false, toWorld(position + end), toWorld(position - end), scale * radius};
    }
    const Vector3 centre = toWorld(rotation * position);
    return {false, centre, centre, scale * radius};
}

void PhysicsBoneCollider::WorldShape::Collide(Vector3& particle, float particleRadius) const {
    if (isPlane) {
        const float distance = Dot(particle - a, b);
        // The distance is negative behind the plane, so a particle there is brought back to the
        // front: at -0.02 with radius 0.05, it moves 0.07 along the normal.
        if (distance < particleRadius)
            particle -= b * (distance - particleRadius);
        return;
    }
    // Push the particle away from the nearest point of the capsule's axis.
    const Vector3 axis = b - a;
    const float axisSquared = Dot(axis, axis);
    const float along = Dot(particle - a, axis);
    // For a sphere the axis is zero, so `along` is 0 and the first case applies before anything is
    // divided by axisSquared.
    const Vector3 nearest = along <= 0 ? a : along >= axisSquared ? b : a + axis * (along / axisSquared);
    const Vector3 way = particle - nearest;
    const float squared = Dot(way, way);
    const float reach = particleRadius + radius;
    // A particle exactly on the axis has no direction in which to be pushed, so it stays.
    if (squared > 0 && squared < reach * reach)
        particle = nearest + way * (reach / std::sqrt(squared));
}

} // namespace game
