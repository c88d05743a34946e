/*
 * Starts loads and counts them until their callbacks run, while _cache owns each resource until it
 * is unloaded. The two public requests differ only in whether the callback also unloads its file.
 * UnloadAll empties the cache but leaves the count alone, so a load in progress stays pending
 * until its callback.
 */
#include "app/GlobalDataResourceLoader.h"

#include "core/resource/ResourceManager.h"
#include "engine/assets/Importer.h"

#include <algorithm>
#include <exception>
#include <string>
#include <utility>

namespace game {

void GlobalDataResourceLoader::Request(std::string_view filename, SingleCompleteCallback complete) {
    Request(filename, std::move(complete), false);
}
void GlobalDataResourceLoader::RequestAndAutoUnload(std::string_view filename, SingleCompleteCallback complete) {
    Request(filename, std::move(complete), true);
}

void GlobalDataResourceLoader::Request(std::string_view filename, SingleCompleteCallback complete, bool autoUnload) {
    // A shared_ptr captured here would let the callback keep its own resource alive, so it gets a
    // weak one.
    const auto handle = std::make_shared<std::weak_ptr<IResource>>(); // set after Load has returned
    // Without a callback, the file is only preloaded.
    const auto load = complete ? ResourceManager::LoadRequired : ResourceManager::Load;
    const std::shared_ptr<IResource> resource = load(
        filename, [=, this, name = std::string(filename)](const std::shared_ptr<engine::Asset>& asset, Result result) {
            // Counts down before the callback, so that the callback of the last request already
            // sees IsEmpty return true.
            --_requestCount;
            try {
                if (complete)
                    complete(asset, result);
            } catch (const std::exception& error) { // the file is damaged, and its table stays unchanged
                engine::ReportAssetError(name + ": " + error.what());
            }
            // UnloadAll may already have released the resource.
            const auto held = std::ranges::find(_cache, handle->lock());
            if (autoUnload && held != _cache.end()) {
                // Keeps the resource alive after its cache entry is gone.
                const std::shared_ptr<IResource> loaded = std::move(*held);
                _cache.erase(held);
                ResourceManager::UnloadImmidiate(loaded);
            }
        });
    *handle = resource;
    _cache.push_back(resource);
    ++_requestCount;
}

void GlobalDataResourceLoader::UnloadAll() {
    for (const std::shared_ptr<IResource>& resource : std::exchange(_cache, {}))
        ResourceManager::UnloadImmidiate(resource);
}

} // namespace game
