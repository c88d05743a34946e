/*
 * Adds one reference per newly stored file name and hands each stored resource to ResourceManager
 * when the cache is emptied.
 */
#include "data/player/ResourceCache.h"

#include "core/resource/ResourceManager.h"

#include <utility>

namespace game {

void ResourceCache::Add(std::string_view filename, const std::shared_ptr<IResource>& res) {
    if (_cache.emplace(filename, res).second)
        res->AddRef();
}

std::shared_ptr<IResource> ResourceCache::Get(std::string_view filename) const {
    const auto found = _cache.find(filename);
    return found == _cache.end() ? nullptr : found->second;
}

void ResourceCache::UnloadAll() {
    // The map is emptied before the loop starts, so cache calls made during unloading can't
    // disturb the iteration.
    for (const auto& [name, res] : std::exchange(_cache, {}))
        ResourceManager::UnloadImmidiate(res);
}

} // namespace game
