#pragma once

#include "engine/math/Matrix.h"

#include <cstdint>
#include <memory>

namespace game {

class Bone;
class Skeleton;

// A collision shape attached to a bone, for physics bones.
struct PhysicsBoneCollider {
    enum class ShapeType : std::uint8_t { Default = 0, Sphere = 1, Capsule = 2, Plane = 3 };

    // The shape's world position, valid until a bone moves.
    struct WorldShape {
        // Moves a particle out of the shape.
        void Collide(engine::Vector3& particle, float particleRadius) const;

        bool isPlane;
        // The ends of a capsule. For a sphere, both are its centre; for a plane, a point and the normal.
        engine::Vector3 a, b;
        float radius;
    };
    WorldShape GetWorldShape(const Skeleton& skeleton) const;

    float radius = 0.05f;
    float height = 0; // including the round ends; a capsule along x if above 2 * radius
    engine::Vector3 position;
    engine::Quaternion rotation;
    std::int32_t group = 0;
    ShapeType shapeType = ShapeType::Default;
    std::shared_ptr<Bone> bone;
    std::shared_ptr<Bone> pairBone; // if set, the shape is a sphere between the two bones
};

} // namespace game
