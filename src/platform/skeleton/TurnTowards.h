#pragma once

#include "engine/math/Matrix.h"

namespace game {

// Calculates the angle between two unit directions, in degrees, at most `limit`. Returns false if the angle is
// undefined.
bool GetTurnAngle(engine::Vector3 from, engine::Vector3 to, float limit, float& degrees);
// Returns the rotation by `degrees` from one direction towards the other. For opposite directions, no axis is defined,
// and the rotation has no effect.
engine::Quaternion GetTurn(engine::Vector3 from, engine::Vector3 to, float degrees);

} // namespace game
