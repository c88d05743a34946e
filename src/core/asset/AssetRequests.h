#pragma once

#include "core/file/Result.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace engine {
class AssetBundle;
}

namespace game {

using AssetBytes = std::vector<std::uint8_t>;
using AssetBundlePtr = std::shared_ptr<engine::AssetBundle>;

// `resultCode`: whether the request succeeded, failed or was cancelled. `fileResultCode`: whether the file was stored
// in the cache.
using CompleteByteCallback =
    std::function<void(const AssetBytes* data, ResultCode resultCode, ResultCode fileResultCode)>;
using CompleteAssetBundleCallback = std::function<void(const AssetBundlePtr& bundle, ResultCode resultCode)>;
// These callbacks return whether the data was usable. If not, the request starts again.
using CompleteCacheOrDownloadByteCallback = std::function<bool(const AssetBytes* data, ResultCode resultCode)>;
using CompleteCacheOrDownloadAssetBundleCallback =
    std::function<bool(const AssetBundlePtr& bundle, ResultCode resultCode)>;
using CompleteManifestCallback = std::function<void()>;

} // namespace game
