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

// `resultCode` tells whether the request delivered, failed as the file doesn't come, or was cancelled; `fileResultCode`
// whether the file is in the cache.
using CompleteByteCallback =
    std::function<void(const AssetBytes* data, ResultCode resultCode, ResultCode fileResultCode)>;
using CompleteAssetBundleCallback = std::function<void(const AssetBundlePtr& bundle, ResultCode resultCode)>;
// These say whether they can use what they got; if not, the request begins anew.
using CompleteCacheOrDownloadByteCallback = std::function<bool(const AssetBytes* data, ResultCode resultCode)>;
using CompleteCacheOrDownloadAssetBundleCallback =
    std::function<bool(const AssetBundlePtr& bundle, ResultCode resultCode)>;
using CompleteManifestCallback = std::function<void()>;

} // namespace game
