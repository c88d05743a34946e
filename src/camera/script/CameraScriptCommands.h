#pragma once

#include "core/script/LuaScript.h"

#include <array>

namespace game {

// Lua functions with which skill scripts control the script camera. Positions and angles are preceded by one of
// CameraScriptUtil's modes, which they are relative to:
//
//     CameraEnable()
//     CameraSetPosition(1100, 0, 3, -8)  -- relative to the battle's starting point
//     CameraMoveTo(1.5, 1104, 0, 2, -2)  -- to the target, within 1.5 seconds
class CameraScriptCommands {
public:
    static const std::array<LuaNativeFunctionEntry, 37> Commands;
};

} // namespace game
