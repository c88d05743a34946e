/*
 * Keeps resource handles in the order of the requested names, which gives the indices for Get;
 * loading again first releases the previous files.
 */
#include "core/resource/ResourceSet.h"

#include "core/resource/ResourceManager.h"

#include <algorithm>
#include <utility>

namespace game {

void ResourceSet::Load(const std::vector<std::string>& fileNames) {
    Unload();
    for (const std::string& name : fileNames)
        _resources.push_back(ResourceManager::Load(name));
}

void ResourceSet::Load(std::string_view path, std::size_t first, std::size_t count) {
    std::vector<std::string> names;
    // With `first` 3 and `count` 2, the path "a" gives "a3" and "a4".
    for (std::size_t number = first; number < first + count; ++number)
        names.push_back(std::string(path) + std::to_string(number));
    Load(names);
}

void ResourceSet::Unload() {
    // Empties the member first, so the set already counts as empty while its files are released.
    for (const auto& resource : std::exchange(_resources, {}))
        ResourceManager::UnloadImmidiate(resource);
}

bool ResourceSet::IsLoadEnd() const {
    return std::ranges::all_of(_resources, [](const auto& resource) { return resource->IsReady(); });
}

std::shared_ptr<engine::Asset> ResourceSet::Get(std::size_t index) const {
    return index < _resources.size() ? _resources[index]->GetResource() : nullptr;
}

} // namespace game
