/*
 * Loads one asset in up to two steps: first from a pack, then from a separate file if the pack
 * lacks it. While _fallbackLoadingFilename isn't empty, Update checks the pack's contents and may
 * start the second load. GetResource reads the loaded file, so call it after Update has returned
 * true.
 */
#include "cutscene/CutsceneScriptLoadTask.h"

#include "core/resource/ResourceManager.h"
#include "engine/assets/TextAsset.h"

#include <utility>

namespace game {

CutsceneScriptLoadTask::CutsceneScriptLoadTask(std::string_view filename, std::string fallbackFilename,
                                               std::string assetName)
    : _fallbackLoadingFilename(std::move(fallbackFilename)),
      _assetName(std::move(assetName)),
      _loadingResource(_fallbackLoadingFilename.empty() ? ResourceManager::Load(filename)
                                                        : ResourceManager::LoadFromPack(filename, _assetName)) {}

CutsceneScriptLoadTask::~CutsceneScriptLoadTask() { ResourceManager::UnloadImmidiate(_loadingResource); }

bool CutsceneScriptLoadTask::Update() {
    if (!_loadingResource->IsReady())
        return false;
    if (_fallbackLoadingFilename.empty() || GetResource())
        return true;
    ResourceManager::UnloadImmidiate(_loadingResource);
    // Taking the name out marks the second step as begun, so the task ends once this file is
    // ready, even if it lacks the asset.
    _loadingResource = ResourceManager::Load(std::exchange(_fallbackLoadingFilename, {}));
    return false;
}

std::shared_ptr<engine::Asset> CutsceneScriptLoadTask::GetResource() const {
    if (auto asset = _loadingResource->GetResourceByName(_assetName))
        return asset;
    // Files that are built into the client contain a single asset without a name.
    return std::dynamic_pointer_cast<engine::TextAsset>(
        _loadingResource->GetAllAsset().empty() ? _loadingResource->GetResource() : nullptr);
}

} // namespace game
