/*
 * Loads files and sounds for a cutscene and keeps a handle to each until UnloadAll or the
 * destructor. Count wraps the completion callback of each request to track how many are still
 * pending.
 */
#include "cutscene/CutsceneResourceLoader.h"

#include "core/resource/ResourceManager.h"

#include <utility>

namespace game {

std::shared_ptr<IResource> CutsceneResourceLoader::Request(std::string_view filename, SingleCompleteCallback callback) {
    return _cache.emplace_back(ResourceManager::Load(filename, Count(std::move(callback))));
}

std::shared_ptr<IResource> CutsceneResourceLoader::LoadSound(std::string_view filename) {
    return _cache.emplace_back(ResourceManager::LoadSound(filename, Count(nullptr)));
}

ResourceCompleteCallback CutsceneResourceLoader::Count(SingleCompleteCallback callback) {
    // This runs while the arguments of Load are evaluated, so even a load that completes at once
    // can't take the number below 0.
    ++*_requestCount;
    return [count = _requestCount, listening = std::weak_ptr(_isListening), callback = std::move(callback)](
               const std::shared_ptr<engine::Asset>& asset, Result result) {
        --*count;
        if (callback && !listening.expired())
            callback(asset, result);
    };
}

void CutsceneResourceLoader::UnloadAll() {
    // Replaced before unloading, so a completion reported during the unload is ignored too.
    _isListening = std::make_shared<bool>(true);
    for (const std::shared_ptr<IResource>& resource : std::exchange(_cache, {}))
        ResourceManager::UnloadImmidiate(resource);
}

} // namespace game
