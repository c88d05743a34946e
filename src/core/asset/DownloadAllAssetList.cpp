/*
 * Sorts known assets into those that need a download and those that don't, one slice per frame. A
 * constructor gathers the candidates, then each Update() call resumes at the stored index and
 * passes assets to Examine(), which fills the download list. That list and its size are complete
 * once Update() has returned true. Set excludeAssetCallback before the first call, since examined
 * assets aren't looked at again.
 */
#include "core/asset/DownloadAllAssetList.h"

#include "core/asset/AssetInfo.h"
#include "core/asset/AssetManager.h"
#include "engine/app/Time.h"

#include <numeric>

namespace game {
namespace {

constexpr double kScanSeconds = 1 / 30.0; // maximum scan time per frame

std::int64_t SumAssetSizes(const std::vector<std::shared_ptr<AssetInfo>>& infos) {
    // The 64-bit start value sets the type of the running sum, which an int would overflow beyond
    // 2 GB.
    return std::accumulate(infos.begin(), infos.end(), std::int64_t{0},
                           [](std::int64_t sum, const auto& info) { return sum + info->assetSize; });
}

} // namespace

DownloadAllAssetList::DownloadAllAssetList() {
    for (const auto& [name, info] : AssetManager::GetAssetList())
        _cacheAssetList.push_back(info);
}

DownloadAllAssetList::DownloadAllAssetList(const std::vector<std::string>& assetNames) {
    const auto& list = AssetManager::GetAssetList();
    for (const std::string& name : assetNames)
        if (const auto found = list.find(name); found != list.end())
            _cacheAssetList.push_back(found->second);
}

bool DownloadAllAssetList::Update() {
    const double begin = engine::Time::GetRealSinceStart();
    while (_cacheAssetListIndex < _cacheAssetList.size()) {
        Examine(_cacheAssetList[_cacheAssetListIndex++]);
        // The time is checked after an asset, so a call makes progress even if one asset uses up
        // the budget.
        if (engine::Time::GetRealSinceStart() - begin >= kScanSeconds)
            return false;
    }
    return true;
}

void DownloadAllAssetList::Examine(const std::shared_ptr<AssetInfo>& info) {
    // Excluded assets still advance the index, so GetProgress() reaches 1 with them.
    if (info->assetName.ends_with(".mfs") || (excludeAssetCallback && excludeAssetCallback(info->assetName))) {
        ++_excludeAssetCount;
        return;
    }
    AssetManager::CheckAssetDownload(*info);
    if (info->IsDownloadReq())
        _downloadAssetList.push_back(info);
}

float DownloadAllAssetList::GetProgress() const {
    return _cacheAssetList.empty()
               ? 0
               : static_cast<float>(_cacheAssetListIndex) / static_cast<float>(_cacheAssetList.size());
}

std::int64_t DownloadAllAssetList::GetTotalSize() const { return SumAssetSizes(_cacheAssetList); }

std::int64_t DownloadAllAssetList::GetTotalDownloadAssetSize() const { return SumAssetSizes(_downloadAssetList); }

} // namespace game
