#pragma once

#include "engine/math/Matrix.h"
#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

enum class Sound3dRolloffMode : std::int32_t { Default = 0, Linear = 1, Custom = 2 };
enum class Sound3dEmitterFlag : std::int32_t { None = 0, IgnorePanning = 1 };

// An ambient sound source in a map. The y components of the extents are half-heights or cone angles in degrees,
// depending on the emitter's shape.
struct Sound3dEmitter {
    engine::Vector3 minExtent, maxExtent;
    float dopplerFactor = 0;
    float outsideVolume = 0;
    engine::Vector3 position;
    engine::Quaternion rotation;
    engine::Vector3 velocity;
    Sound3dRolloffMode rolloffMode = Sound3dRolloffMode::Default;
    Sound3dEmitterFlag flags = Sound3dEmitterFlag::None;
    std::int32_t cueId = 0;

    float GetMinRadius() const { return minExtent.x; }
    float GetMaxRadius() const { return maxExtent.x; }
    float GetConeInsideAngle() const { return minExtent.y; }
    float GetConeOutsideAngle() const { return maxExtent.y; }
};

} // namespace game
