/*
 * Keeps a fixed number of downloads running until the list is used up. The first Update() fills
 * the slots through StartDownload(), and from then on each finished request starts its successor
 * in OnCompleteDownload(). Update() itself only compares the counts of started and completed
 * requests. The asset list must be fully examined before this starts, because its download count
 * enters the progress.
 */
#include "core/asset/DownloadAllRequestAsync.h"

#include "core/asset/AssetInfo.h"
#include "core/asset/AssetManager.h"
#include "core/asset/DownloadAllAssetList.h"
#include "core/asset/DownloadRequestAsync.h"

namespace game {

DownloadAllRequestAsync::DownloadAllRequestAsync(const DownloadAllAssetList& list) : _downloadAllAssetList(list) {}

DownloadAllRequestAsync::~DownloadAllRequestAsync() {
    for (const auto& request : _downloadList)
        request->completeByteCallback = nullptr; // the downloads continue in the asset manager's queue
}

bool DownloadAllRequestAsync::Update() {
    if (_state == StateId::Start) {
        _state = StateId::Downloading;
        // With fewer assets than slots, the surplus calls do nothing. With none at all, both
        // counts stay 0 and the next Update() finishes.
        for (std::int32_t i = 0; i < AssetManager::GetDownloadParallelCount(); ++i)
            StartDownload();
    } else if (_state == StateId::Downloading && _downloadedCount >= _downloadReqCount) {
        _state = StateId::Finish;
    }
    return _state == StateId::Finish;
}

void DownloadAllRequestAsync::StartDownload() {
    const auto& assets = _downloadAllAssetList.GetDownloadAssetList();
    if (_downloadAssetListIndex >= assets.size())
        return;
    auto request = std::make_shared<DownloadRequestAsync>(assets[_downloadAssetListIndex++]);
    // The callback holds a raw pointer, as a shared one would make the request own itself and
    // never be freed.
    request->completeByteCallback = [this, raw = request.get()](const AssetBytes* data, ResultCode code,
                                                                ResultCode fileCode) {
        OnCompleteDownload(raw, data, code, fileCode);
    };
    _downloadList.push_back(request);
    AssetManager::AddRequest(request);
    ++_downloadReqCount;
}

void DownloadAllRequestAsync::OnCompleteDownload(const DownloadRequestAsync* request, const AssetBytes* data,
                                                 ResultCode code, ResultCode fileCode) {
    // Failed and cancelled requests count too, otherwise Update() would wait for them forever.
    ++_downloadedCount;
    if (data)
        _downloadedSize += static_cast<std::int64_t>(data->size());
    std::erase_if(_downloadList, [=](const auto& other) { return other.get() == request; });
    // Leaving here keeps Cancel() from starting a new download for each one that it stops.
    if (code == ResultCode::Cancel)
        return;
    if (fileCode != ResultCode::Success)
        _fileResultCode = fileCode;
    if (code == ResultCode::Failed || fileCode == ResultCode::Success) // otherwise the disk is full: stop
        StartDownload();
}

float DownloadAllRequestAsync::GetProgress() const {
    // Assets that were already current count as done. With 100 assets, 10 excluded, 30 to download
    // and 12 completed, this gives (90 - 30 + 12) / 90 = 0.8.
    const std::int32_t total = _downloadAllAssetList.GetTotalCount() - _downloadAllAssetList.GetExcludeAssetCount();
    const std::int32_t done = total - _downloadAllAssetList.GetDownloadAssetCount() + _downloadedCount;
    return total < 1 ? 0 : static_cast<float>(done) / static_cast<float>(total);
}

void DownloadAllRequestAsync::Cancel() {
    if (_state == StateId::Start) {
        // Nothing has been requested yet, so there are no completions to wait for. In the other
        // case the cancelled requests raise the completed count, and the next Update() finishes.
        _state = StateId::Finish;
    } else if (_state == StateId::Downloading) {
        const auto running = _downloadList; // copied, as each request removes itself from the list
        for (auto request = running.rbegin(); request != running.rend(); ++request)
            (*request)->Cancel();
    }
}

} // namespace game
