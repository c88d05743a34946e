/*
 * Loads files from the local cache in small steps, driven by repeated Update() calls until these
 * return true. Both requests read the file through the same helper, which hands out bytes only if
 * their hash matches the one known to AssetManager. The bundle request then opens these bytes in
 * one go or over several updates, while the byte request passes them on directly. The callback is
 * called once, either with the outcome or from Cancel(), since both paths first move to the Finish
 * state.
 */
#include "core/asset/LoadCachedRequestAsync.h"

#include "core/asset/AssetInfo.h"
#include "core/asset/AssetManager.h"
#include "core/file/LocalFile.h"
#include "engine/assets/AssetBundle.h"

namespace game {
namespace {

// Returns nothing if the file's hash is wrong: a bundle with a single wrong byte could still open, but without an asset
// that a caller waits for.
AssetBytes ReadCachedFile(AssetInfo& info) {
    AssetBytes bytes;
    // The hash is only computed if the file could be read. Either failure ends in an empty buffer,
    // which is the only sign of an error that the callers get.
    if (LocalFile::Load(AssetManager::GetAssetCachePath(info), bytes) != ResultCode::Success ||
        MD5Hash::GetHexHash(bytes) != AssetManager::GetAssetHash(info))
        bytes.clear();
    return bytes;
}

} // namespace

LoadAssetBundleRequestAsync::LoadAssetBundleRequestAsync(std::shared_ptr<AssetInfo> info, bool syncLoad,
                                                         CompleteAssetBundleCallback complete)
    : _info(std::move(info)), _completeAssetBundleCallback(std::move(complete)), _syncLoad(syncLoad) {}

LoadAssetBundleRequestAsync::~LoadAssetBundleRequestAsync() = default;

bool LoadAssetBundleRequestAsync::Update() {
    if (_state == StateId::Start) {
        _state = _syncLoad ? StateId::SyncLoad : StateId::Loading;
        // The whole file is read and hashed within this update, even in the asynchronous case.
        // Only the opening is spread over the following ones.
        if (!_syncLoad)
            _request = std::make_unique<engine::BundleOpening>(ReadCachedFile(*_info), _info->assetName);
    } else if (_state == StateId::SyncLoad) {
        // Reached in the second update, as the first one only selects the mode. Reading and
        // opening both block this frame.
        Complete(engine::AssetBundle::Open(ReadCachedFile(*_info), _info->assetName));
    } else if (_state == StateId::Loading && _request->Advance()) {
        Complete(_request->GetBundle());
    }
    return _state == StateId::Finish;
}

void LoadAssetBundleRequestAsync::Complete(const AssetBundlePtr& bundle) {
    // Set before the callback runs, so that a Cancel() from inside it returns early and doesn't
    // report a second result.
    _state = StateId::Finish;
    // Success means here that the request wasn't cancelled. The callback has to check the pointer
    // to learn whether there is a bundle.
    _completeAssetBundleCallback(bundle, ResultCode::Success);
}

void LoadAssetBundleRequestAsync::Cancel() {
    if (_state == StateId::Finish)
        return;
    _state = StateId::Finish;
    // Abandons a partly opened bundle. Update() no longer touches the pointer, because the state
    // is already Finish.
    _request.reset();
    _completeAssetBundleCallback(nullptr, ResultCode::Cancel);
}

bool LoadBytesRequestAsync::Update() {
    if (_state == StateId::Start) {
        _state = StateId::Loading;
    } else if (_state == StateId::Loading) {
        _state = StateId::Finish;
        const AssetBytes data = ReadCachedFile(*_info);
        // The pointer refers to a local buffer, so the callback must copy what it wants to keep.
        // An empty file is reported as Failed, even if its hash is right.
        completeByteCallback(data.empty() ? nullptr : &data, ResultCode::Success,
                             data.empty() ? ResultCode::Failed : ResultCode::Success);
    }
    return _state == StateId::Finish;
}

void LoadBytesRequestAsync::Cancel() {
    if (_state == StateId::Finish)
        return;
    _state = StateId::Finish;
    completeByteCallback(nullptr, ResultCode::Cancel, ResultCode::Failed);
}

} // namespace game
