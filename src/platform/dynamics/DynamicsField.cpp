/*
 * Computes the wind's force as direction times strength, varied over time by Perlin noise.
 */
#include "platform/dynamics/DynamicsField.h"

#include "engine/app/Time.h"
#include "engine/math/Noise.h"

namespace game {

engine::Vector3 DynamicsWindField::GetForce() const {
    return _direction * _strength * engine::PerlinNoise(engine::Time::Get(), 0);
}

} // namespace game
