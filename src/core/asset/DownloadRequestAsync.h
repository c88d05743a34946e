#pragma once

#include "core/asset/AssetRequests.h"
#include "core/asset/DownloadRetryPolicy.h"
#include "core/asset/IRequestAsync.h"

#include <memory>
#include <string>

namespace engine {
class BundleOpening;
class HttpRequest;
} // namespace engine

namespace game {

class AssetInfo;

// Downloads one file, retries for as long as DownloadRetryPolicy allows, stores it in the cache and passes it to the
// callback. A retry resumes an interrupted transfer if the server supports that.
class DownloadRequestAsync : public IAssetRequestAsync {
public:
    // `isLate` marks a background retry of a file that has failed before.
    explicit DownloadRequestAsync(std::shared_ptr<AssetInfo> info, bool isLate = false);
    ~DownloadRequestAsync() override;

    bool Update() override;
    float GetProgress() const override;
    void Cancel() override;
    bool IsStalled() const override { return _retryPolicy.IsStalled(); }

    CompleteByteCallback completeByteCallback;
    CompleteAssetBundleCallback completeAssetBundleCallback;

private:
    enum class StateId { Start = 0, Downloading = 1, Finish = 2, RetryWait = 3, Opening = 4 };

    void Start();
    void Poll();
    void FinishTransfer();
    bool IsNextPart(const engine::HttpRequest& transfer) const; // whether the response continues `_begun`
    bool IsWrongPart(const engine::HttpRequest& transfer) const;
    void KeepBegun(const engine::HttpRequest& interrupted);
    void Complete(const AssetBytes* data, ResultCode code, ResultCode fileCode);
    void Store(const AssetBytes& data);

    StateId _state = StateId::Start;
    std::shared_ptr<AssetInfo> _info;
    std::unique_ptr<engine::HttpRequest> _www;
    std::unique_ptr<engine::BundleOpening> _opening; // set while a downloaded bundle is being opened
    AssetBytes _begun;                               // the beginning of the file, received by interrupted transfers
    std::string _validator;                          // ETag of the file version that `_begun` is a part of
    DownloadRetryPolicy _retryPolicy;
    float _retryInterval = 0;
};

} // namespace game
