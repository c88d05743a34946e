#pragma once

#include "core/asset/IResource.h"

#include <utility>

namespace game {

// Provides the given asset as a resource that is already loaded.
class LoadedFile : public IResource {
public:
    explicit LoadedFile(std::shared_ptr<engine::Asset> loaded) : asset(std::move(loaded)) {}

    bool IsReady() const override { return true; }
    std::shared_ptr<engine::Asset> GetResource() const override { return asset; }
    std::shared_ptr<engine::Asset> GetResourceByName(std::string_view) const override { return asset; }
    bool HasResourceName(std::string_view) const override { return false; }
    const std::vector<std::shared_ptr<engine::Asset>>& GetAllAsset() const override { return all; }
    std::int32_t GetRefCount() const override { return refCount; }
    std::int32_t AddRef() override { return ++refCount; }
    std::int32_t DecRef() override { return --refCount; }

    std::shared_ptr<engine::Asset> asset;
    std::vector<std::shared_ptr<engine::Asset>> all{asset};
    std::int32_t refCount = 2; // stays above 0 when the code under test releases the file, so that it isn't unloaded
};

} // namespace game
