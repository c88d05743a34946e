#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>

namespace game {

class Bone;

enum class PhysicsBoneParticleFlag : std::int32_t {
    None = 0,
    LimitRotationX = 1,
    LimitRotationY = 2,
    LimitRotationZ = 4
};

// A point of a swinging chain. Positions are in the world.
struct PhysicsBoneParticle {
    static constexpr std::int32_t InvalidIndex = -1;

    bool IsLimitRotationX() const { return HasFlag(PhysicsBoneParticleFlag::LimitRotationX); }
    bool IsLimitRotationY() const { return HasFlag(PhysicsBoneParticleFlag::LimitRotationY); }
    bool IsLimitRotationZ() const { return HasFlag(PhysicsBoneParticleFlag::LimitRotationZ); }
    void SetLimitRotationX(bool on) { SetFlag(PhysicsBoneParticleFlag::LimitRotationX, on); }
    void SetLimitRotationY(bool on) { SetFlag(PhysicsBoneParticleFlag::LimitRotationY, on); }
    void SetLimitRotationZ(bool on) { SetFlag(PhysicsBoneParticleFlag::LimitRotationZ, on); }

    std::shared_ptr<Bone> bone;              // none for a tip, which is there only to aim its parent's bone
    std::int32_t parentIndex = InvalidIndex; // none for a root, which follows its bone
    engine::Vector3 position;
    engine::Vector3 prevPosition; // a step earlier, with the root's inertia already added
    float damping = 0;            // the part of the velocity that a step loses
    float stiffness = 0;          // 1 holds it on the animated pose
    float inertia = 0;            // fraction of the root's movement that is applied immediately
    float radius = 0;
    engine::Vector3 offset; // of a tip, in its parent's bone's space
    // Limits of the parent bone's rotation relative to its pose, about each axis in degrees.
    float limitRotationMinX = -180, limitRotationMaxX = 180;
    float limitRotationMinY = -180, limitRotationMaxY = 180;
    float limitRotationMinZ = -180, limitRotationMaxZ = 180;
    std::int32_t flags = 0;
    std::int32_t ignoreColliderGroup = 0; // a bit for each group of colliders that it passes through
    float stiffnessWeight = 1;
    float gravity = -9.8f;
    float forceRate = 1;

private:
    bool HasFlag(PhysicsBoneParticleFlag flag) const { return flags & static_cast<std::int32_t>(flag); }
    void SetFlag(PhysicsBoneParticleFlag flag, bool on) {
        flags = on ? flags | static_cast<std::int32_t>(flag) : flags & ~static_cast<std::int32_t>(flag);
    }
};

} // namespace game
