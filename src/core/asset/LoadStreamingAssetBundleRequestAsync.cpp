/*
 * Downloads a bundle and opens it from memory, without touching the cache. Update() sends the
 * request, waits until the transfer is done, and then opens the body at once or in steps. The
 * transfer and the opening never exist side by side as members: Open() takes the first one out
 * before it creates the second. Cancelling takes effect at once during the download, but is
 * delayed while the bundle is being opened.
 */
#include "core/asset/LoadStreamingAssetBundleRequestAsync.h"

#include "core/asset/AssetInfo.h"
#include "core/asset/AssetManager.h"
#include "core/util/CrashReportingTool.h"
#include "engine/assets/AssetBundle.h"
#include "engine/net/HttpRequest.h"

namespace game {

LoadStreamingAssetBundleRequestAsync::LoadStreamingAssetBundleRequestAsync(std::shared_ptr<AssetInfo> info,
                                                                           bool syncLoad,
                                                                           CompleteAssetBundleCallback complete)
    : _info(std::move(info)), _completeAssetBundleCallback(std::move(complete)), _syncLoad(syncLoad) {}

LoadStreamingAssetBundleRequestAsync::~LoadStreamingAssetBundleRequestAsync() = default;

bool LoadStreamingAssetBundleRequestAsync::Update() {
    if (_state == StateId::Start) {
        _www = std::make_unique<engine::HttpRequest>(AssetManager::GetAssetUrl(*_info));
        _www->SetSizeLimit(_info->GetSizeLimit());
        _www->Send();
        _state = StateId::Downloading;
    } else if (_state == StateId::Downloading && _www->IsDone()) {
        // A synchronous opening finishes the request within this update. Otherwise, the first
        // Advance() follows in the next one.
        Open();
    } else if (_state == StateId::Loading && _request->Advance()) {
        Complete(_request->GetBundle());
    }
    return _state == StateId::Finish;
}

void LoadStreamingAssetBundleRequestAsync::Open() {
    // Taking the transfer out of the member releases it at the end of this method, after its body
    // has been handed over.
    const std::unique_ptr<engine::HttpRequest> transfer = std::move(_www);
    if (_syncLoad) {
        Complete(engine::AssetBundle::Open(transfer->GetBody(), _info->assetName));
    } else {
        _request = std::make_unique<engine::BundleOpening>(transfer->GetBody(), _info->assetName);
        _state = StateId::Loading;
    }
}

void LoadStreamingAssetBundleRequestAsync::Complete(const AssetBundlePtr& bundle) {
    // Finish is set first, so that a Cancel() from the callback has no effect.
    _state = StateId::Finish;
    // After a cancellation during opening, the callback may receive a bundle together with
    // ResultCode::Cancel, so it must look at both.
    _completeAssetBundleCallback(bundle, _cancel ? ResultCode::Cancel : ResultCode::Success);
}

void LoadStreamingAssetBundleRequestAsync::Cancel() {
    if (_state == StateId::Finish)
        return;
    // Has to be set before Complete(), which derives the result from it. In the Loading state, the
    // owner must go on calling Update(), or the callback is never called.
    _cancel = true;
    if (_state == StateId::Loading)
        return; // opening can't be interrupted; the result is reported as cancelled
    // There is no transfer yet if the request is cancelled before its first update.
    if (_www)
        CrashReportingTool::DebugWWWDestroyCancel(_info->assetName);
    _www.reset();
    Complete(nullptr);
}

// Covers the download only. It falls back to 0 once the body is handed over, and stays there after
// the end, so it can't be used to detect completion.
float LoadStreamingAssetBundleRequestAsync::GetProgress() const { return _www ? _www->GetProgress() : 0; }

} // namespace game
