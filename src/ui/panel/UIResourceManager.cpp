/*
 * Keeps loaded textures in managedFile and evicts the stalest one when a new one needs its place.
 * startLoading first tries getResource and loads only on a miss. Both stamp the entry from the
 * rising useCount, so the smallest lastUse marks the entry to evict.
 */
#include "ui/panel/UIResourceManager.h"

#include "core/resource/ResourceManager.h"

#include <algorithm>
#include <utility>

namespace game {

UIResourceManager::UIResourceManager(std::int32_t size, std::string folder)
    : fileMax(static_cast<std::size_t>(size)), imagePath(std::move(folder)) {
    managedFile.reserve(fileMax);
}

std::shared_ptr<IResource> UIResourceManager::getResource(std::string_view fileName, std::string_view imageName) {
    const auto found = std::ranges::find_if(managedFile, [&](const ManagedFile& file) {
        return file.fileName == fileName && (imageName.empty() || file.imageName == imageName);
    });
    if (found == managedFile.end())
        return nullptr;
    found->lastUse = ++useCount;
    return found->iResource;
}

std::shared_ptr<IResource> UIResourceManager::startLoading(std::string_view fileName, std::string_view imageName) {
    // Size 0 must return here: min_element on the empty vector would give end(), which can't be
    // dereferenced.
    if (std::shared_ptr<IResource> resource = getResource(fileName, imageName); resource || fileMax == 0)
        return resource;
    if (managedFile.size() == fileMax) {
        // With lastUse values 5, 2 and 7, the second entry goes.
        const auto oldest = std::ranges::min_element(managedFile, {}, &ManagedFile::lastUse);
        ResourceManager::UnloadImmidiate(oldest->iResource);
        managedFile.erase(oldest);
    }
    const std::string path = imagePath + std::string(fileName);
    std::shared_ptr<IResource> resource =
        imageName.empty() ? ResourceManager::Load(path) : ResourceManager::LoadFromPack(path, imageName);
    managedFile.push_back({std::string(fileName), std::string(imageName), resource, ++useCount});
    return resource;
}

void UIResourceManager::deleteAll() {
    for (const ManagedFile& file : managedFile)
        ResourceManager::UnloadImmidiate(file.iResource);
    managedFile.clear();
}

} // namespace game
