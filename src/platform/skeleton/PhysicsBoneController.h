#pragma once

#include "engine/math/Vector.h"
#include "platform/skeleton/PhysicsBoneCollider.h"
#include "platform/skeleton/PhysicsBoneParticle.h"
#include "platform/skeleton/SkeletalController.h"

#include <cstdint>
#include <span>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

class ByteArrayInputStream;

// Simulates hair, skirts and accessories: chains of particles attached to animated bones, with inertia, gravity and
// external forces. Then rotates the bones towards the particles.
class PhysicsBoneController : public SkeletalController {
public:
    static constexpr std::int32_t Signature = 0x62796870; // "phyb"
    static constexpr std::int32_t Version = 256;

    // Load and LoadBinary return false and change nothing if the data isn't a complete physics bone file. Set the
    // skeleton first.
    bool Load(const engine::Asset* resource);
    bool LoadBinary(std::span<const std::uint8_t> bytes);
    void Clear();

    void AddForce(engine::Vector3 force) { _force += force; } // applies to the next step only
    std::vector<PhysicsBoneParticle>& GetParticles() { return _particles; }

    void SkeletalUpdate() override;

private:
    void LoadForVersion1_0(ByteArrayInputStream& stream, std::span<const std::uint8_t> bytes);
    void FindBones();
    // Calculates where the particles would be without physics.
    void FindRestPositions();
    void MoveParticles();
    void Constrain(PhysicsBoneParticle& particle, std::size_t index, float scale);
    void TurnParentBone(const PhysicsBoneParticle& particle);

    engine::Vector3 _force;
    std::vector<PhysicsBoneParticle> _particles; // parents precede their children
    std::vector<PhysicsBoneCollider> _colliders;
    std::vector<engine::Vector3> _restPositions;          // in this step, one for each particle
    std::vector<PhysicsBoneCollider::WorldShape> _shapes; // in this step, one for each collider
    engine::Vector3 _rootVelocity;                        // distance per step
    engine::Vector3 _prevRootPosition;
};

} // namespace game
