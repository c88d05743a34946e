/*
 * Loads the manifests in two stages and fills the asset manager's list from them. Update() drives
 * the root request itself, and OnRoot() then queues a request for each group that is new or out of
 * date. The asset manager runs those, while their callbacks add the assets and raise a shared
 * counter. Once that counter has caught up with the number of requests, Update() runs the
 * completion callback.
 */
#include "core/asset/DownloadManifestRequestAsync.h"

#include "core/asset/AssetInfo.h"
#include "core/asset/AssetManager.h"
#include "core/asset/AssetSingleManifest.h"
#include "core/asset/CacheOrDownloadRequestAsync.h"

#include <exception>
#include <utility>

namespace game {
namespace {

// Reads a manifest, skipping names that would lead out of the cache. Returns false if the data is truncated or isn't a
// manifest.
bool ReadAssetInfos(const AssetBytes* data, std::vector<std::shared_ptr<AssetInfo>>& infos) {
    AssetSingleManifest manifest;
    try {
        // The data is null when nothing could be loaded. Nothing is added to `infos` before the
        // whole manifest has been parsed, so a failure leaves it as it was.
        if (!data || !manifest.LoadBinary(*data))
            return false;
    } catch (const std::exception&) {
        return false;
    }
    for (const AssetManifest& record : manifest.records)
        if (AssetManager::IsAssetName(record.assetName))
            infos.push_back(std::make_shared<AssetInfo>(record.assetName, record.assetHash, record.assetSize));
    return true;
}

} // namespace

DownloadManifestRequestAsync::DownloadManifestRequestAsync(CompleteManifestCallback complete)
    : _completeManifestCallback(std::move(complete)), _counts(std::make_shared<Counts>()) {}

DownloadManifestRequestAsync::~DownloadManifestRequestAsync() = default;

bool DownloadManifestRequestAsync::Update() {
    if (_state == StateId::Start) {
        StartRoot();
    } else if (_state == StateId::ManifestRootDownloading && _manifestRootReq->Update()) {
        _manifestRootReq.reset();
        // OnRoot() has counted its group requests by now. If no group needed loading, both counts
        // are 0 and the next Update() finishes.
        _state = StateId::ManifestGroupLoading;
    } else if (_state == StateId::ManifestGroupLoading && _counts->downloaded >= _counts->downloadReq) {
        // The state changes first, so an Update() call from within the callback can't run it a
        // second time.
        _state = StateId::Finish;
        _completeManifestCallback();
    }
    return _state == StateId::Finish;
}

void DownloadManifestRequestAsync::StartRoot() {
    const auto root = std::make_shared<AssetInfo>(AssetManager::RootManifestPath);
    root->SetDownloadReq(true); // the root manifest lists the changes, so never use a cached copy
    // Capturing `this` is enough here because this object owns the root request and updates it
    // itself, unlike the group requests.
    _manifestRootReq = std::make_unique<CacheOrDownloadBytesRequestAsync>(
        root, [this](const AssetBytes* data, ResultCode) { return OnRoot(data); });
    _state = StateId::ManifestRootDownloading;
}

bool DownloadManifestRequestAsync::OnRoot(const AssetBytes* data) {
    std::vector<std::shared_ptr<AssetInfo>> groups;
    if (!ReadAssetInfos(data, groups))
        return false; // a truncated list would leave the client without its assets
    for (const std::shared_ptr<AssetInfo>& group : groups) {
        // Whether this group's manifest was already read in this run.
        const bool known = AssetManager::GetAssetList().contains(group->assetName);
        // The assets of a known group are already in the list, so its manifest is needed again
        // only if it has changed. A new group is requested in any case, since a current copy in
        // the cache hasn't been read yet.
        if (known) {
            AssetManager::AddAssetInfo(group);
            AssetManager::CheckAssetDownload(*group);
        }
        if (!known || group->IsDownloadReq())
            RequestGroup(group);
    }
    return true;
}

void DownloadManifestRequestAsync::RequestGroup(const std::shared_ptr<AssetInfo>& group) {
    AssetManager::SetManifestUpdate(true);
    ++_counts->downloadReq;
    const auto complete = [counts = _counts, group](const AssetBytes* data, ResultCode) {
        std::vector<std::shared_ptr<AssetInfo>> assets;
        // The counter isn't raised for unreadable data, so Update() keeps waiting for this group.
        if (!ReadAssetInfos(data, assets))
            return false;
        for (std::shared_ptr<AssetInfo>& asset : assets)
            AssetManager::AddAssetInfo(std::move(asset));
        // A new group enters the list only after its assets, because OnRoot() takes its presence
        // as proof that its manifest was read.
        AssetManager::AddAssetInfo(group);
        ++counts->downloaded;
        return true;
    };
    _groupReqs.push_back(std::make_shared<CacheOrDownloadBytesRequestAsync>(group, complete));
    AssetManager::AddRequest(_groupReqs.back());
}

void DownloadManifestRequestAsync::Cancel() {
    _state = StateId::Finish;
    _manifestRootReq.reset();
    // The member is emptied before the loop, so nothing that a cancelled request triggers can
    // change the vector being walked.
    for (const auto& request : std::exchange(_groupReqs, {}))
        request->Cancel();
}

float DownloadManifestRequestAsync::GetProgress() const {
    // Progress covers one stage at a time: it follows the root manifest, then starts again with
    // the groups, where 3 of 12 give 0.25.
    if (_manifestRootReq)
        return _manifestRootReq->GetProgress();
    return _counts->downloadReq > 0 ? static_cast<float>(_counts->downloaded) / static_cast<float>(_counts->downloadReq)
                                    : 0;
}

} // namespace game
