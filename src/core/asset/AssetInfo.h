#pragma once

#include "core/hash/MD5Hash.h"

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <string>

namespace game {

// The client's record of one asset. Whether it has to be downloaded is decided once per run, when it is first needed.
class AssetInfo {
public:
    explicit AssetInfo(std::string name, MD5Hash hash = {}, std::int32_t size = 0)
        : assetName(std::move(name)), manifestAssetHash(hash), assetSize(size) {}

    void SetDownloadReq(bool required);
    bool IsDownloadReq() const { return _downloadReq; }
    // Returns true until it is decided whether to download the file.
    bool IsDownloadCheck() const { return _lastDownloadReqTime < 0; }
    // The size limit of a download, in bytes. The server may have a newer and larger file than the manifest says.
    std::size_t GetSizeLimit() const { return static_cast<std::size_t>(std::max(assetSize, 256 << 20)); }

    std::string assetName;     // path below the server's base URL and in the cache
    MD5Hash manifestAssetHash; // all zeros if the asset isn't in a manifest
    MD5Hash assetHash;         // of the cached copy; all zeros until it is looked up
    std::int32_t assetSize;    // bytes; 0 if unknown
    bool isMissing = false;    // the last download failed after all retries

private:
    bool _downloadReq = false;
    float _lastDownloadReqTime = -1;
};

} // namespace game
