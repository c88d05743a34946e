#pragma once

#include "engine/math/Vector.h"

namespace game {

class ConfigData;

// The player's settings split the screen: on one side of a line drags move the character, on the other the camera.
struct CameraArea {
    static bool IsSplit(const ConfigData& config); // whether one part is above the other
    static float GetCenterLine(const ConfigData& config);
    static bool Contains(engine::Vector2 press, const ConfigData& config); // whether a press there is for the camera
};

} // namespace game
