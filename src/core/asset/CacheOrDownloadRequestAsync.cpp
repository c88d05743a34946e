/*
 * Runs one inner request at a time, a download or a load from the cache, and lets its outcome
 * choose the next state. The inner request's callback asks the caller whether the data is usable
 * and passes the answer to OnComplete, which ends the request or sends it back to Start. OnMissing
 * handles a file that can't be obtained.
 */
#include "core/asset/CacheOrDownloadRequestAsync.h"

#include "core/asset/AssetInfo.h"
#include "core/asset/AssetManager.h"
#include "core/asset/DownloadRequestAsync.h"
#include "core/asset/LoadCachedRequestAsync.h"

#include <utility>

namespace game {

bool CacheOrDownloadRequestAsync::Update() {
    if (_state == StateId::Broken && AssetManager::GetBrokenAsset().empty())
        _state = StateId::Start;
    if (_state == StateId::Start) {
        AssetManager::CheckAssetDownload(*_info);
        const bool download = _info->IsDownloadReq();
        _state = download ? StateId::Downloading : StateId::Loading;
        _req = download ? CreateDownload() : CreateLoad();
    }
    if (_req && _req->Update()) {
        _req.reset();
        // The callback may have chosen Start or Broken during the inner Update; that choice has to
        // survive.
        if (_state != StateId::Start && _state != StateId::Broken)
            _state = StateId::Finish;
    }
    return _state == StateId::Finish;
}

void CacheOrDownloadRequestAsync::OnComplete(bool accepted, ResultCode code) {
    if (accepted || code == ResultCode::Cancel)
        return;
    // The flag is set only by unusable downloads. The longest course is: bad cached copy, bad
    // download, bad stored copy, second bad download, OnMissing. The flag isn't reset, so after a
    // player's retry one bad download is enough.
    if (_state == StateId::Downloading && std::exchange(_hasFailed, true))
        return OnMissing();
    if (_state == StateId::Loading)
        _info->SetDownloadReq(true);
    _state = StateId::Start;
}

void CacheOrDownloadRequestAsync::OnMissing() {
    _state = _isRequired ? StateId::Broken : StateId::Finish;
    // A required request doesn't run the caller's callback here.
    if (_isRequired)
        AssetManager::SetBrokenAsset(_info->assetName);
    else
        CompleteWithout(ResultCode::Failed);
}

void CacheOrDownloadRequestAsync::Cancel() {
    // In these states no inner request is left to report the cancellation, so the callback is run
    // directly.
    if (_state == StateId::Start || _state == StateId::Broken) {
        _state = StateId::Finish;
        CompleteWithout(ResultCode::Cancel);
    } else if (_req) {
        _req->Cancel();
    }
}

std::unique_ptr<IAssetRequestAsync> CacheOrDownloadAssetBundleRequestAsync::CreateDownload() {
    auto download = std::make_unique<DownloadRequestAsync>(_info);
    download->completeAssetBundleCallback = [this](const AssetBundlePtr& bundle, ResultCode code) {
        // A failed download bypasses the caller's callback.
        code == ResultCode::Failed ? OnMissing() : OnComplete(_completeAssetBundleCallback(bundle, code), code);
    };
    return download;
}

std::unique_ptr<IAssetRequestAsync> CacheOrDownloadAssetBundleRequestAsync::CreateLoad() {
    return std::make_unique<LoadAssetBundleRequestAsync>(
        _info, false, [this](const AssetBundlePtr& bundle, ResultCode code) {
            // A failed load does reach the caller; returning false then leads to a download.
            OnComplete(_completeAssetBundleCallback(bundle, code), code);
        });
}

std::unique_ptr<IAssetRequestAsync> CacheOrDownloadBytesRequestAsync::CreateDownload() {
    auto download = std::make_unique<DownloadRequestAsync>(_info);
    download->completeByteCallback = [this](const AssetBytes* data, ResultCode code, ResultCode) {
        code == ResultCode::Failed ? OnMissing() : OnComplete(_completeByteCallback(data, code), code);
    };
    return download;
}

std::unique_ptr<IAssetRequestAsync> CacheOrDownloadBytesRequestAsync::CreateLoad() {
    return std::make_unique<LoadBytesRequestAsync>(_info, [this](const AssetBytes* data, ResultCode code, ResultCode) {
        OnComplete(_completeByteCallback(data, code), code);
    });
}

} // namespace game
