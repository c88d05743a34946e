#pragma once

#include "core/file/Result.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>
#include <vector>

namespace engine {
class Asset;
}

namespace game {

// The handle of a load. The resource manager owns it and counts its references: each one, whether from a load call or
// from AddRef, must be released through the manager's unload functions.
class IResource {
public:
    virtual ~IResource() = default;

    virtual bool IsReady() const = 0; // the load has finished, successfully or not
    // The asset, or the bundle itself. Null until it is loaded, and after a failure.
    virtual std::shared_ptr<engine::Asset> GetResource() const = 0;
    virtual std::shared_ptr<engine::Asset> GetResourceByName(std::string_view assetname) const = 0;
    // Whether the bundle contains an asset of this name, without folder and extension. Only works for bundles that were
    // opened by ResourceManager::LoadPack or LoadFromPack.
    virtual bool HasResourceName(std::string_view assetname) const = 0;
    virtual const std::vector<std::shared_ptr<engine::Asset>>& GetAllAsset() const = 0;
    virtual std::int32_t GetRefCount() const = 0;
    virtual std::int32_t AddRef() = 0;
    virtual std::int32_t DecRef() = 0; // only decrements the count, doesn't unload
};

// Called once when a load has finished. `res` is null if the load failed or only opened a bundle.
using ResourceCompleteCallback = std::function<void(const std::shared_ptr<engine::Asset>& res, Result result)>;

} // namespace game
