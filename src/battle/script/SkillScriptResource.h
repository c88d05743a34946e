#pragma once

#include "core/asset/IResource.h"
#include "core/script/LuaScript.h"

namespace game {

// One loaded skill script with its own Lua state.
class SkillScriptResource {
public:
    enum class StateId { None = 0, Failed = 1, Ready = 2 };

    ~SkillScriptResource() { Destroy(); }

    void OnLoad(const std::shared_ptr<engine::Asset>& res, Result result);
    void Load(const engine::Asset* res);
    void Destroy();
    // Does nothing where the script isn't ready or has no such function. One that fails is told nowhere else: the
    // battle goes on without it.
    void Call(const std::string& function, const std::vector<LuaValue>& arguments);

    std::shared_ptr<IResource> resource;
    LuaScript script;
    StateId state = StateId::None;
};

} // namespace game
