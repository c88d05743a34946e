#pragma once

#include "core/asset/IResource.h"
#include "core/script/LuaScript.h"

#include <memory>
#include <string>
#include <vector>

namespace game {

// One loaded skill script, with its own Lua state. One that fails isn't called any more: the battle goes on without it.
class SkillScriptResource {
public:
    enum class StateId { None = 0, Failed = 1, Ready = 2 };

    ~SkillScriptResource() { Destroy(); }

    void OnLoad(const std::shared_ptr<engine::Asset>& res, Result result);
    void Load(const engine::Asset* res);
    void Destroy();
    void Call(const std::string& function, const std::vector<LuaValue>& arguments); // if it has that function

    std::shared_ptr<IResource> resource; // what it was loaded with; null when it was there already
    LuaScript script;
    StateId state = StateId::None;
};

} // namespace game
