/*
 * Downloads one file as a state machine that Update() advances. Start() opens a transfer or takes
 * over an abandoned one, Poll() watches it, and FinishTransfer() stores the data, begins opening a
 * bundle or schedules a retry. Bytes from an interrupted transfer stay in `_begun` with their
 * ETag, so the next Start() can ask for the rest. The retry policy decides about further attempts,
 * and every end goes through Complete(), which runs the callbacks.
 */
#include "core/asset/DownloadRequestAsync.h"

#include "core/asset/AssetInfo.h"
#include "core/asset/AssetManager.h"
#include "core/file/LocalFile.h"
#include "core/util/CrashReportingTool.h"
#include "engine/app/Time.h"
#include "engine/assets/AssetBundle.h"
#include "engine/net/HttpRequest.h"

namespace game {
namespace {

constexpr std::int32_t RangeNotSatisfiable = 416; // HTTP status

} // namespace

// The policy is built from `_info`, as `info` has been moved from. This needs `_info` to be
// declared before `_retryPolicy`.
DownloadRequestAsync::DownloadRequestAsync(std::shared_ptr<AssetInfo> info, bool isLate)
    : _info(std::move(info)), _retryPolicy(*_info, isLate) {}

DownloadRequestAsync::~DownloadRequestAsync() = default;

bool DownloadRequestAsync::Update() {
    // Runs in every state, so the pauses between attempts count towards the total wait as well.
    _retryPolicy.Wait();
    switch (_state) {
        case StateId::Start:
            Start();
            break;
        case StateId::Downloading:
            Poll();
            break;
        case StateId::RetryWait:
            _retryInterval -= engine::Time::GetUnscaledDelta();
            if (_retryInterval <= 0)
                _state = StateId::Start;
            break;
        case StateId::Opening:
            if (_opening->Advance())
                Complete(nullptr, ResultCode::Success, ResultCode::Success);
            break;
        case StateId::Finish:
            break;
    }
    return _state == StateId::Finish;
}

void DownloadRequestAsync::Start() {
    if (!_retryPolicy.CanBegin())
        return Complete(nullptr, ResultCode::Failed, ResultCode::Failed);
    _state = StateId::Downloading;
    _www = AssetManager::TakeTransfer(*_info);
    // Cancel() hands over only transfers that began at the first byte, so the part kept here would
    // be a duplicate.
    if (_www)
        return _begun.clear();
    _www = std::make_unique<engine::HttpRequest>(AssetManager::GetAssetUrl(*_info));
    _www->SetSizeLimit(_info->GetSizeLimit());
    if (!_begun.empty()) { // if the file has changed, or the server doesn't support ranges, it sends the whole file
        // Offsets start at 0: with 1000 bytes kept, "bytes=1000-" asks for everything after them.
        _www->SetHeader("Range", "bytes=" + std::to_string(_begun.size()) + "-");
        _www->SetHeader("If-Range", _validator);
    }
    _www->Send();
}

void DownloadRequestAsync::Poll() {
    // Kept bytes count only if the response continues them. With 1000 kept and 200 received, the
    // size is 1200 for a continuation, but 200 if the whole file is being sent again.
    const std::size_t begun = IsNextPart(*_www) ? _begun.size() : 0;
    // The policy is asked first, even for a finished transfer, because the call also records newly
    // arrived bytes.
    if (_retryPolicy.IsWithinTimeout(*_www, begun + _www->GetBody().size()) && !_www->IsDone())
        return;
    if (!_www->IsDone())
        CrashReportingTool::DebugWWWDestroyTimeout(_info->assetName);
    FinishTransfer();
}

void DownloadRequestAsync::FinishTransfer() {
    // Taking the transfer out of `_www` frees it on return, and GetProgress() falls back to 0.
    const std::unique_ptr<engine::HttpRequest> transfer = std::move(_www);
    if (!transfer->IsSuccess() || IsWrongPart(*transfer)) {
        if (!_retryPolicy.CanRetry(*transfer))
            return Complete(nullptr, ResultCode::Failed, ResultCode::Failed);
        KeepBegun(*transfer);
        _retryInterval = _retryPolicy.GetRetryDelay();
        _state = StateId::RetryWait;
        return;
    }
    // This comes before the check for damage, since even a damaged file shows that the server
    // responds.
    _retryPolicy.Succeed();
    const bool isContinued = IsNextPart(*transfer);
    if (isContinued)
        _begun.insert(_begun.end(), transfer->GetBody().begin(), transfer->GetBody().end());
    // Refers to one of two buffers without a copy, so `_begun` and `transfer` must stay unchanged
    // while `data` is in use.
    const AssetBytes& data = isContinued ? _begun : transfer->GetBody();
    const bool isDamaged = engine::AssetBundle::IsDamaged(data);
    // A damaged file isn't stored or retried here. The flag makes a later load download it again.
    if (isDamaged)
        _info->SetDownloadReq(true);
    else
        Store(data);
    if (completeAssetBundleCallback && !isDamaged) {
        _opening = std::make_unique<engine::BundleOpening>(data, _info->assetName);
        _state = StateId::Opening;
    } else {
        // The flag is set if the file was damaged or couldn't be stored. The caller then still
        // gets the data, with Failed as the file code only.
        Complete(&data, ResultCode::Success, _info->IsDownloadReq() ? ResultCode::Failed : ResultCode::Success);
    }
}

bool DownloadRequestAsync::IsNextPart(const engine::HttpRequest& transfer) const {
    // The part must belong to the same version, start right after the kept bytes and stay within
    // the size limit together with them. The dash ends the number, so an offset of 1000 doesn't
    // match 10005.
    return !_begun.empty() && transfer.GetResponseHeader("ETag") == _validator &&
           transfer.GetResponseHeader("Content-Range").starts_with("bytes " + std::to_string(_begun.size()) + "-") &&
           _begun.size() + transfer.GetBody().size() <= _info->GetSizeLimit();
}

// Some servers ignore If-Range and send a part of another version.
bool DownloadRequestAsync::IsWrongPart(const engine::HttpRequest& transfer) const {
    // A response without Content-Range carries the whole file, which is usable as it is.
    return !_begun.empty() && !transfer.GetResponseHeader("Content-Range").empty() && !IsNextPart(transfer);
}

void DownloadRequestAsync::KeepBegun(const engine::HttpRequest& interrupted) {
    // The kept bytes don't fit the server's file, so the next attempt starts from zero.
    if (interrupted.GetStatus() == RangeNotSatisfiable || IsWrongPart(interrupted))
        return _begun.clear();
    if (interrupted.GetStatus() >= 400 || interrupted.GetBody().empty())
        return; // no part of the file was received
    // This body starts at the first byte, so it replaces the kept part instead of extending it.
    if (!IsNextPart(interrupted))
        _begun.clear();
    _validator = interrupted.GetResponseHeader("ETag");
    // Weak tags, marked by W/, don't promise identical bytes, so parts can't be joined on their
    // word. `_begun` then stays empty and the next attempt requests the whole file.
    if (!_validator.empty() && !_validator.starts_with("W/")) // else a change to the file can't be detected
        _begun.insert(_begun.end(), interrupted.GetBody().begin(), interrupted.GetBody().end());
}

void DownloadRequestAsync::Store(const AssetBytes& data) {
    const bool stored = AssetManager::IsAssetName(_info->assetName) &&
                        LocalFile::Save(AssetManager::GetAssetCachePath(*_info), data) == ResultCode::Success;
    // The recorded hash is computed from the bytes just saved, not taken from the manifest.
    if (stored)
        AssetManager::SetAssetHash(*_info, MD5Hash::GetHexHash(data));
    else
        _info->SetDownloadReq(true);
}

void DownloadRequestAsync::Complete(const AssetBytes* data, ResultCode code, ResultCode fileCode) {
    // Set before the callbacks run, so that a Cancel() from within them returns at once.
    _state = StateId::Finish;
    if (completeByteCallback)
        completeByteCallback(data, code, fileCode);
    if (completeAssetBundleCallback)
        completeAssetBundleCallback(_opening ? _opening->GetBundle() : nullptr, code);
}

void DownloadRequestAsync::Cancel() {
    if (_state == StateId::Finish)
        return;
    // A bundle transfer that has already received data is left for a later request to take over.
    // One that resumed a kept part doesn't qualify, because its body lacks the beginning.
    if (_www && _begun.empty() && completeAssetBundleCallback && !_www->GetBody().empty())
        AssetManager::LeaveTransfer(_info, std::move(_www));
    else if (_www)
        CrashReportingTool::DebugWWWDestroyCancel(_info->assetName);
    _www.reset();
    _opening.reset();
    // The callbacks run before Cancel() returns, so callers must expect their own state to change
    // during the call.
    Complete(nullptr, ResultCode::Cancel, ResultCode::Failed);
}

float DownloadRequestAsync::GetProgress() const { return _www ? _www->GetProgress() : 0; }

} // namespace game
