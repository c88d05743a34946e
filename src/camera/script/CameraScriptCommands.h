#pragma once

#include "core/script/LuaScript.h"

#include <array>

namespace game {

// With these, the scripts of skills drive the script camera. Places and angles are measured from one of
// CameraScriptUtil's modes, which the script gives before them:
//
//     CameraEnable()
//     CameraSetPosition(1100, 0, 3, -8)  -- from where the battle began
//     CameraMoveTo(1.5, 1104, 0, 2, -2)  -- to the target, in one and a half seconds
class CameraScriptCommands {
public:
    static const std::array<LuaNativeFunctionEntry, 37> Commands;
};

} // namespace game
