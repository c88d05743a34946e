/*
 * Adds a random turn to an object once, on waking.
 */
#include "platform/effect/component/RandomRotation.h"

#include "engine/scene/Transform.h"
#include "platform/effect/component/RandomPosition.h"

namespace game {

void RandomRotation::OnWake() {
    engine::Transform& self = GetTransform();
    const engine::Vector3 angles = RandomPosition::GetRandom(_rotationMin, _rotationMax);
    // Multiplying on the right applies the random turn about the object's own axes, within its
    // existing rotation.
    self.SetLocalRotation(self.GetLocalRotation() * engine::Quaternion::Euler(angles));
}

} // namespace game
