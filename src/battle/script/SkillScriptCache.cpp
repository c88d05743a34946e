/*
 * Keeps one shared script object per name, so that players asking for the same script get the same
 * object. A script whose asset the archive can return is filled in at once; others are requested
 * from ResourceManager and filled in by a callback. LoadScriptPack has to come first, or the
 * archive isn't searched.
 */
#include "battle/script/SkillScriptCache.h"

#include "battle/BattleResource.h"
#include "battle/script/SkillScriptResource.h"
#include "core/const/GameConstant.h"
#include "core/resource/ResourceManager.h"

namespace game {

void SkillScriptCache::LoadScriptPack(BattleResource& battleResource) {
    _scriptPackResource = battleResource.LoadSkillScriptPack();
}

// A battle without an archive counts as ready, because its scripts are then loaded as separate
// files.
bool SkillScriptCache::IsReadyScriptPack() const { return !_scriptPackResource || _scriptPackResource->IsReady(); }

bool SkillScriptCache::LoadScript(const std::string& fileName, std::shared_ptr<SkillScriptResource>& executeScript) {
    executeScript = nullptr;
    if (fileName.empty())
        return false;
    // The entry is made before loading starts, so a second request during loading, or after a
    // failure, gets the same object and doesn't load again.
    std::shared_ptr<SkillScriptResource>& script = _scripts[fileName];
    if (!script) {
        script = std::make_shared<SkillScriptResource>();
        LoadInternal(fileName, script);
    }
    executeScript = script;
    return true;
}

void SkillScriptCache::LoadInternal(const std::string& fileName,
                                    const std::shared_ptr<SkillScriptResource>& executeScript) {
    const std::string assetName = fileName + ".lua";
    if (_scriptPackResource) {
        if (const std::shared_ptr<engine::Asset> asset = _scriptPackResource->GetResourceByName(assetName)) {
            executeScript->Load(asset.get());
            return;
        }
    }
    // The battle can end before the script is loaded.
    const auto onLoad = [script = std::weak_ptr(executeScript)](const std::shared_ptr<engine::Asset>& res,
                                                                Result result) {
        if (const std::shared_ptr<SkillScriptResource> alive = script.lock())
            alive->OnLoad(res, result);
    };
    const std::string folder(GameConstant::AssetSkillScriptPath);
    // The archive can list a script whose asset it didn't return above; the asset is then
    // requested from it by name.
    executeScript->resource = _scriptPackResource && _scriptPackResource->HasResourceName(assetName)
                                  ? ResourceManager::LoadFromPack(folder + "skill_pack", assetName, onLoad)
                                  : ResourceManager::Load(folder + assetName, onLoad);
}

void SkillScriptCache::Destroy() {
    for (const auto& [name, script] : _scripts)
        script->Destroy(); // script players can still reference the script
    _scripts.clear();
    _scriptPackResource = nullptr;
}

} // namespace game
