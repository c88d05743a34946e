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

// A particle of a simulated chain. Positions are in world space.
struct PhysicsBoneParticle {
    static constexpr std::int32_t InvalidIndex = -1;

    bool IsLimitRotationX() const { return HasFlag(PhysicsBoneParticleFlag::LimitRotationX); }
    bool IsLimitRotationY() const { return HasFlag(PhysicsBoneParticleFlag::LimitRotationY); }
    bool IsLimitRotationZ() const { return HasFlag(PhysicsBoneParticleFlag::LimitRotationZ); }
    void SetLimitRotationX(bool on) { SetFlag(PhysicsBoneParticleFlag::LimitRotationX, on); }
    void SetLimitRotationY(bool on) { SetFlag(PhysicsBoneParticleFlag::LimitRotationY, on); }
    void SetLimitRotationZ(bool on) { SetFlag(PhysicsBoneParticleFlag::LimitRotationZ, on); }

    std::shared_ptr<Bone> bone; // null for the tip of a chain, which only gives its parent's bone a direction
    std::int32_t parentIndex = InvalidIndex; // InvalidIndex for the root of a chain, which follows its bone
    engine::Vector3 position;
    engine::Vector3 prevPosition; // position of the previous step, plus the root's inertia
    float damping = 0;            // fraction of the velocity that is lost in each step
    float stiffness = 0;          // 1: the particle stays at the animated pose
    float inertia = 0;            // fraction of the root's movement that is applied immediately
    float radius = 0;
    engine::Vector3 offset; // only for a tip: its position relative to the parent's bone
    // Limits of the parent bone's rotation relative to its pose, about each axis in degrees.
    float limitRotationMinX = -180, limitRotationMaxX = 180;
    float limitRotationMinY = -180, limitRotationMaxY = 180;
    float limitRotationMinZ = -180, limitRotationMaxZ = 180;
    std::int32_t flags = 0;
    std::int32_t ignoreColliderGroup = 0; // bit mask of the collider groups that the particle ignores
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
