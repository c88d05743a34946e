#pragma once

#include "core/asset/AssetRequests.h"
#include "core/asset/IRequestAsync.h"

#include <memory>

namespace game {

class AssetInfo;

// Takes a file from the cache if it is current there, else from the server. Where the caller can't use what it got, the
// request begins anew: after a download from the cache, after the cache with a download. When a second download is no
// better, or the file doesn't come at all, it fails; a required one waits until the player wants to try again.
class CacheOrDownloadRequestAsync : public IAssetRequestAsync {
public:
    bool Update() override;
    float GetProgress() const override { return _req ? _req->GetProgress() : 0; }
    void Cancel() override;
    bool IsHeldUp() const override { return _state == StateId::Broken || (_req && _req->IsHeldUp()); }

protected:
    CacheOrDownloadRequestAsync(std::shared_ptr<AssetInfo> info, bool isRequired)
        : _info(std::move(info)), _isRequired(isRequired) {}

    virtual std::unique_ptr<IAssetRequestAsync> CreateDownload() = 0;
    virtual std::unique_ptr<IAssetRequestAsync> CreateLoad() = 0;
    virtual void CompleteWithout(ResultCode code) = 0; // ends the request without data

    void OnComplete(bool accepted, ResultCode code);
    void OnMissing();

    std::shared_ptr<AssetInfo> _info;

private:
    enum class StateId { Start = 0, Downloading = 1, Loading = 2, Finish = 3, Broken = 4 };

    StateId _state = StateId::Start;
    std::unique_ptr<IAssetRequestAsync> _req;
    bool _isRequired;
    bool _hasFailed = false; // what came from the server can't be used
};

class CacheOrDownloadAssetBundleRequestAsync : public CacheOrDownloadRequestAsync {
public:
    CacheOrDownloadAssetBundleRequestAsync(std::shared_ptr<AssetInfo> info,
                                           CompleteCacheOrDownloadAssetBundleCallback complete, bool isRequired)
        : CacheOrDownloadRequestAsync(std::move(info), isRequired), _completeAssetBundleCallback(std::move(complete)) {}

private:
    std::unique_ptr<IAssetRequestAsync> CreateDownload() override;
    std::unique_ptr<IAssetRequestAsync> CreateLoad() override;
    void CompleteWithout(ResultCode code) override { _completeAssetBundleCallback(nullptr, code); }

    CompleteCacheOrDownloadAssetBundleCallback _completeAssetBundleCallback;
};

// For the lists of assets, which are always required.
class CacheOrDownloadBytesRequestAsync : public CacheOrDownloadRequestAsync {
public:
    CacheOrDownloadBytesRequestAsync(std::shared_ptr<AssetInfo> info, CompleteCacheOrDownloadByteCallback complete)
        : CacheOrDownloadRequestAsync(std::move(info), true), _completeByteCallback(std::move(complete)) {}

private:
    std::unique_ptr<IAssetRequestAsync> CreateDownload() override;
    std::unique_ptr<IAssetRequestAsync> CreateLoad() override;
    void CompleteWithout(ResultCode code) override { _completeByteCallback(nullptr, code); }

    CompleteCacheOrDownloadByteCallback _completeByteCallback;
};

} // namespace game
