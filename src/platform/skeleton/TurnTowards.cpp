/*
 * Splits a turn between two directions into a limited angle and a rotation about their cross
 * product.
 */
#include "platform/skeleton/TurnTowards.h"

#include <algorithm>
#include <numbers>

namespace game {

bool GetTurnAngle(engine::Vector3 from, engine::Vector3 to, float limit, float& degrees) {
    const float angle = std::acos(Dot(from, to));
    // Rounding can push the dot product just past 1, where acos gives NaN.
    if (std::isnan(angle))
        return false;
    degrees = std::clamp(angle * static_cast<float>(180 / std::numbers::pi), -limit, limit);
    return true;
}

engine::Quaternion GetTurn(engine::Vector3 from, engine::Vector3 to, float degrees) {
    return engine::Quaternion::AngleAxis(degrees, Cross(from, to));
}

} // namespace game
