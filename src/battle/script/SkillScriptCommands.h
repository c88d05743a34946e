#pragma once

#include "core/script/LuaScript.h"

#include <array>

namespace game {

// Lua functions for skill scripts, which display actions. The first argument of most is the start time, in seconds
// since this part of the script began.
//
//     function SkillOnArriveAll()
//         SkillPlayMotion(0, 256, 1, 0) -- the attacker strikes
//         SkillPlayDamage(0.4, 512)     -- and hits the target
//         SkillPlayScriptTime(1)        -- the action takes a second
//     end
class SkillScriptCommands {
public:
    static const std::array<LuaNativeFunctionEntry, 51> Commands;
};

} // namespace game
