#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace game {

class AssetInfo;

// Collects the assets that have to be downloaded, within a time budget per frame:
//
//     if (list.Update())
//         request = std::make_unique<DownloadAllRequestAsync>(list);
class DownloadAllAssetList {
public:
    using ExcludeAssetCallback = std::function<bool(const std::string& assetName)>; // return true to skip the asset

    DownloadAllAssetList();                                                    // checks all known assets
    explicit DownloadAllAssetList(const std::vector<std::string>& assetNames); // unknown names are skipped

    bool Update(); // true when finished
    float GetProgress() const;
    std::int32_t GetLoadedCount() const { return static_cast<std::int32_t>(_cacheAssetListIndex); }
    std::int32_t GetTotalCount() const { return static_cast<std::int32_t>(_cacheAssetList.size()); }
    std::int64_t GetTotalSize() const; // bytes
    std::int32_t GetExcludeAssetCount() const { return _excludeAssetCount; }
    std::int32_t GetDownloadAssetCount() const { return static_cast<std::int32_t>(_downloadAssetList.size()); }
    std::int64_t GetTotalDownloadAssetSize() const;
    const std::vector<std::shared_ptr<AssetInfo>>& GetDownloadAssetList() const { return _downloadAssetList; }

    ExcludeAssetCallback excludeAssetCallback;

private:
    void Examine(const std::shared_ptr<AssetInfo>& info);

    std::vector<std::shared_ptr<AssetInfo>> _cacheAssetList;
    std::vector<std::shared_ptr<AssetInfo>> _downloadAssetList;
    std::size_t _cacheAssetListIndex = 0;
    std::int32_t _excludeAssetCount = 0;
};

} // namespace game
