#pragma once

#include "core/asset/IResource.h"
#include "core/script/LuaScript.h"

#include <memory>
#include <string>
#include <vector>

namespace game {

// A loaded skill script with its own Lua state. After an error, it isn't called any more, and the battle continues
// without it.
class SkillScriptResource {
public:
    enum class StateId { None = 0, Failed = 1, Ready = 2 };

    ~SkillScriptResource() { Destroy(); }

    void OnLoad(const std::shared_ptr<engine::Asset>& res, Result result);
    void Load(const engine::Asset* res);
    void Destroy();
    void Call(const std::string& function, const std::vector<LuaValue>& arguments); // if the function exists

    std::shared_ptr<IResource> resource; // null if the script came from the loaded archive
    LuaScript script;
    StateId state = StateId::None;
};

} // namespace game
