#pragma once

#include "engine/math/Vector.h"

namespace game {

class ConfigData;

// The part of the screen where drags turn the camera. In the rest of the screen they move the character. The player's
// settings define the dividing line.
struct CameraArea {
    static bool IsSplit(const ConfigData& config); // whether the two parts are one above the other
    static float GetCenterLine(const ConfigData& config);
    static bool Contains(engine::Vector2 press, const ConfigData& config); // whether the press controls the camera
};

} // namespace game
