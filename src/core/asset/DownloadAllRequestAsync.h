#pragma once

#include "core/asset/AssetRequests.h"
#include "core/file/Result.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace game {

class DownloadAllAssetList;
class DownloadRequestAsync;

// Downloads all assets of a DownloadAllAssetList, as many concurrently as the asset manager allows. The owner calls
// Update() once per frame. The list must outlive this object.
class DownloadAllRequestAsync {
public:
    explicit DownloadAllRequestAsync(const DownloadAllAssetList& list);
    ~DownloadAllRequestAsync();

    bool Update(); // true when finished
    float GetProgress() const;
    void Cancel();
    std::int32_t GetDownloadedCount() const { return _downloadedCount; }
    std::int64_t GetTotalDownloadedSize() const { return _downloadedSize; }
    // Not Success if a file couldn't be downloaded or stored.
    ResultCode GetFileResultCode() const { return _fileResultCode; }

private:
    enum class StateId { Start = 0, Downloading = 1, Finish = 2 };

    void StartDownload();
    void OnCompleteDownload(const DownloadRequestAsync* request, const AssetBytes* data, ResultCode code,
                            ResultCode fileCode);

    StateId _state = StateId::Start;
    const DownloadAllAssetList& _downloadAllAssetList;
    std::int32_t _downloadReqCount = 0;
    std::int32_t _downloadedCount = 0;
    std::int64_t _downloadedSize = 0;
    std::vector<std::shared_ptr<DownloadRequestAsync>> _downloadList; // running requests
    std::size_t _downloadAssetListIndex = 0;
    ResultCode _fileResultCode = ResultCode::Success;
};

} // namespace game
