#pragma once

#include "core/asset/AssetRequests.h"
#include "core/asset/IRequestAsync.h"

#include <memory>

namespace game {

class AssetInfo;

// Takes a file from the cache if it is current there, else from the server. Where the caller can't use what it got, the
// request begins anew: after a download from the cache, after the cache with a download. When a second download is no
// better, it waits until the player wants to try again.
class CacheOrDownloadRequestAsync : public IAssetRequestAsync {
public:
    bool Update() override;
    float GetProgress() const override { return _req ? _req->GetProgress() : 0; }
    void Cancel() override;

protected:
    explicit CacheOrDownloadRequestAsync(std::shared_ptr<AssetInfo> info) : _info(std::move(info)) {}

    virtual std::unique_ptr<IAssetRequestAsync> CreateDownload() = 0;
    virtual std::unique_ptr<IAssetRequestAsync> CreateLoad() = 0;
    virtual void CompleteCancelled() = 0; // before anything has begun

    void OnComplete(bool accepted);

    std::shared_ptr<AssetInfo> _info;

private:
    enum class StateId { Start = 0, Downloading = 1, Loading = 2, Finish = 3, Broken = 4 };

    StateId _state = StateId::Start;
    std::unique_ptr<IAssetRequestAsync> _req;
    bool _hasFailed = false; // what came from the server can't be used
};

class CacheOrDownloadAssetBundleRequestAsync : public CacheOrDownloadRequestAsync {
public:
    CacheOrDownloadAssetBundleRequestAsync(std::shared_ptr<AssetInfo> info,
                                           CompleteCacheOrDownloadAssetBundleCallback complete)
        : CacheOrDownloadRequestAsync(std::move(info)), _completeAssetBundleCallback(std::move(complete)) {}

private:
    std::unique_ptr<IAssetRequestAsync> CreateDownload() override;
    std::unique_ptr<IAssetRequestAsync> CreateLoad() override;
    void CompleteCancelled() override { _completeAssetBundleCallback(nullptr, ResultCode::Cancel); }

    CompleteCacheOrDownloadAssetBundleCallback _completeAssetBundleCallback;
};

class CacheOrDownloadBytesRequestAsync : public CacheOrDownloadRequestAsync {
public:
    CacheOrDownloadBytesRequestAsync(std::shared_ptr<AssetInfo> info, CompleteCacheOrDownloadByteCallback complete)
        : CacheOrDownloadRequestAsync(std::move(info)), _completeByteCallback(std::move(complete)) {}

private:
    std::unique_ptr<IAssetRequestAsync> CreateDownload() override;
    std::unique_ptr<IAssetRequestAsync> CreateLoad() override;
    void CompleteCancelled() override { _completeByteCallback(nullptr, ResultCode::Cancel); }

    CompleteCacheOrDownloadByteCallback _completeByteCallback;
};

} // namespace game
