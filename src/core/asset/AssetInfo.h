#pragma once

#include "core/hash/MD5Hash.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <string>

namespace game {

// What this run knows of one asset. Whether it has to be downloaded is decided once, when it is first needed.
class AssetInfo {
public:
    explicit AssetInfo(std::string name, MD5Hash hash = {}, std::int32_t size = 0)
        : assetName(std::move(name)), manifestAssetHash(hash), assetSize(size) {}

    void SetDownloadReq(bool required);
    bool IsDownloadReq() const { return _downloadReq; }
    bool IsDownloadCheck() const { return _lastDownloadReqTime < 0; } // still undecided
    // The most bytes that a download may have. The server may have a newer and longer file than the manifest tells.
    std::size_t GetSizeLimit() const { return static_cast<std::size_t>(std::max(assetSize, 256 << 20)); }

    std::string assetName;     // its path below the server's address and in the cache
    MD5Hash manifestAssetHash; // all zero where only the name is known
    MD5Hash assetHash;         // of the cached copy; all zero until it is looked up
    std::int32_t assetSize;    // bytes, 0 where the manifest doesn't tell
    bool isMissing = false;    // the last time that it was wanted, it didn't come

private:
    bool _downloadReq = false;
    float _lastDownloadReqTime = -1;
};

} // namespace game
