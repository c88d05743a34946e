#pragma once

#include "engine/math/Matrix.h"

namespace game {

// The angle between two unit directions, in degrees, at most `limit`. False when there is none.
bool GetTurnAngle(engine::Vector3 from, engine::Vector3 to, float limit, float& degrees);
// The turn by that angle from one towards the other. Opposite directions have no axis in common: nothing turns.
engine::Quaternion GetTurn(engine::Vector3 from, engine::Vector3 to, float degrees);

} // namespace game
