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

// Simulates hair, skirts and accessories: chains of particles attached to animated bones, with inertia, gravity and the
// forces added for the step. Finally rotates the bones towards the particles.
class PhysicsBoneController : public SkeletalController {
public:
    static constexpr std::int32_t Signature = 0x62796870; // "phyb"
    static constexpr std::int32_t Version = 256;

    // Both return false and change nothing if this isn't a complete file of this kind. The skeleton has to be set
    // before.
    bool Load(const engine::Asset* resource);
    bool LoadBinary(std::span<const std::uint8_t> bytes);
    void Clear();

    void AddForce(engine::Vector3 force) { _force += force; } // for the next step
    std::vector<PhysicsBoneParticle>& GetParticles() { return _particles; }

    void SkeletalUpdate() override;

private:
    void LoadForVersion1_0(ByteArrayInputStream& stream, std::span<const std::uint8_t> bytes);
    void FindBones();
    // Calculates the positions of the particles without physics.
    void FindRestPositions();
    void MoveParticles();
    void Constrain(PhysicsBoneParticle& particle, std::size_t index, float scale);
    void TurnParentBone(const PhysicsBoneParticle& particle);

    engine::Vector3 _force;
    std::vector<PhysicsBoneParticle> _particles; // each behind its parent
    std::vector<PhysicsBoneCollider> _colliders;
    std::vector<engine::Vector3> _restPositions;          // of this step, for each particle
    std::vector<PhysicsBoneCollider::WorldShape> _shapes; // and for each collider
    engine::Vector3 _rootVelocity;                        // in a step
    engine::Vector3 _prevRootPosition;
};

} // namespace game
