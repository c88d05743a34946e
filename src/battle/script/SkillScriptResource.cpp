/*
 * Runs a skill script in its own Lua state and turns a LuaError from loading or calling into the
 * Failed state instead of passing it on. The state becomes Ready only once the script's top level
 * has run without an error, and Call() does nothing in the other states.
 */
#include "battle/script/SkillScriptResource.h"

#include "battle/script/SkillScriptCommands.h"
#include "camera/script/CameraScriptCommands.h"
#include "core/resource/ResourceManager.h"

namespace game {

void SkillScriptResource::OnLoad(const std::shared_ptr<engine::Asset>& res, Result result) {
    if (res && result == ResultCode::Success)
        Load(res.get());
    else
        state = StateId::Failed;
}

void SkillScriptResource::Load(const engine::Asset* res) {
    try {
        // The commands must be registered before the script runs, because its top-level code may
        // already use them.
        script.Create();
        script.SetRegister(CameraScriptCommands::Commands);
        script.SetRegister(SkillScriptCommands::Commands);
        script.ExecuteString(res);
        state = StateId::Ready;
    } catch (const LuaError&) {
        state = StateId::Failed;
    }
}

void SkillScriptResource::Call(const std::string& function, const std::vector<LuaValue>& arguments) {
    if (state != StateId::Ready)
        return;
    try {
        script.ExecuteGlobalFunction(function, arguments);
    } catch (const LuaError&) {
        state = StateId::Failed; // not called again, because each call can take up to a second
    }
}

void SkillScriptResource::Destroy() {
    script.Destroy();
    ResourceManager::UnloadImmidiate(resource);
    resource = nullptr;
}

} // namespace game
