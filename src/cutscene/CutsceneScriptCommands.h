#pragma once

#include "core/script/LuaScript.h"

#include <span>

namespace game {

class CutscenePlayer;

// The functions that a cutscene's script can call.
struct CutsceneScriptCommands {
    static const std::span<const LuaNativeFunctionEntry> Commands;
};

// The CutscenePlayer that runs the current script, to which the commands apply.
struct CutsceneScriptSingleton {
    static CutscenePlayer* instance;
};

} // namespace game
