#pragma once

#include "core/script/LuaScript.h"

#include <array>

namespace game {

// With these, the scripts of skills show what an action does. Most of them say when: so many seconds after the part of
// the script has begun.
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
