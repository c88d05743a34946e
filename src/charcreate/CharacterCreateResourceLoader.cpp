/*
 * Stores each requested file at the next index of a cache and counts the requests that are still
 * pending.
 */
#include "charcreate/CharacterCreateResourceLoader.h"

#include "core/asset/IResource.h"
#include "core/resource/ResourceManager.h"

namespace game {

void CharacterCreateResourceLoader::Request(std::string_view filename) {
    if (filename.empty()) {
        _cache.push_back(nullptr);
        return;
    }
    // Counted before the load starts, so the count is right even if the callback runs at once. The
    // callback shares ownership of the counter, which can therefore outlive the loader.
    ++*_requestCount;
    _cache.push_back(ResourceManager::Load(filename, [count = _requestCount](auto&&...) { --*count; }));
}

void CharacterCreateResourceLoader::RequestRequired(std::string_view filename) {
    ++*_requestCount;
    _cache.push_back(ResourceManager::LoadRequired(filename, [count = _requestCount](auto&&...) { --*count; }));
}

void CharacterCreateResourceLoader::LoadSound(std::string_view filename) {
    ++*_requestCount;
    _cache.push_back(ResourceManager::LoadSound(filename, [count = _requestCount](auto&&...) { --*count; }));
}

std::shared_ptr<engine::Asset> CharacterCreateResourceLoader::GetAsset(std::int32_t index) const {
    const auto i = static_cast<std::size_t>(index);
    // A negative index becomes a huge unsigned number and fails this check.
    return i < _cache.size() && _cache[i] ? _cache[i]->GetResource() : nullptr;
}

void CharacterCreateResourceLoader::UnloadAll() {
    for (const auto& resource : _cache)
        if (resource)
            ResourceManager::Unload(resource);
    _cache.clear();
}

} // namespace game
