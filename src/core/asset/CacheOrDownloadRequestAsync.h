#pragma once

#include "core/asset/AssetRequests.h"
#include "core/asset/IRequestAsync.h"

#include <memory>

namespace game {

class AssetInfo;

// Loads a file from the cache if it is current there, otherwise from the server. If the caller can't use the data, the
// request retries: if the data came from the cache, it downloads the file again; if it was just downloaded, it reads
// the copy that the download has stored in the cache.
//
// The request fails if a second download is unusable, too, or if the file can't be downloaded. A required request waits
// instead until the player retries.
class CacheOrDownloadRequestAsync : public IAssetRequestAsync {
public:
    bool Update() override;
    float GetProgress() const override { return _req ? _req->GetProgress() : 0; }
    void Cancel() override;
    bool IsStalled() const override { return _state == StateId::Broken || (_req && _req->IsStalled()); }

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
    bool _hasFailed = false; // the downloaded data was unusable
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

// Loads a manifest. Manifests are always required.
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
