/*
 * Shifts an object once, on waking, by a random offset from a box; RandomRotation uses GetRandom
 * too.
 */
#include "platform/effect/component/RandomPosition.h"

#include "engine/app/Random.h"
#include "engine/scene/Transform.h"

namespace game {

engine::Vector3 RandomPosition::GetRandom(engine::Vector3 min, engine::Vector3 max) {
    // Each axis is drawn independently.
    return {engine::Random::Range(min.x, max.x), engine::Random::Range(min.y, max.y),
            engine::Random::Range(min.z, max.z)};
}

void RandomPosition::OnWake() {
    engine::Transform& self = GetTransform();
    self.SetLocalPosition(self.GetLocalPosition() + GetRandom(_positionMin, _positionMax));
}

} // namespace game
