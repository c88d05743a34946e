/*
 * Runs the queue of asset requests and decides, by comparing hashes, whether a file comes from the
 * cache or the server. Requests are appended to one list and advance only in Update, which serves
 * the list from its front. The manifests supply the expected hashes, the local list those of the
 * cached files; SetAssetHash brings both into line after a download. All state is in one object
 * that exists from Initialize to Terminate, and the other methods use it without a check.
 * SetSavePath has to precede Load and any access to the cache, since the paths are built from it.
 */
#include "core/asset/AssetManager.h"

#include "core/asset/AssetInfo.h"
#include "core/asset/AssetLocalSingleManifest.h"
#include "core/asset/CacheOrDownloadRequestAsync.h"
#include "core/asset/DownloadManifestRequestAsync.h"
#include "core/asset/DownloadRequestAsync.h"
#include "core/asset/DownloadRetryPolicy.h"
#include "core/asset/IRequestAsync.h"
#include "core/file/FileIO.h"
#include "core/file/LocalFile.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "core/util/CrashReportingTool.h"
#include "engine/app/Time.h"
#include "engine/net/HttpRequest.h"

#include <algorithm>
#include <filesystem>

namespace game {
namespace {

constexpr float kSaveInterval = 60; // seconds
constexpr std::int32_t kStalledCount = 9;
constexpr std::size_t kLeftTransferCount = 3;

// Reports a file whose hash differs from the manifest's. The client uses the file anyway.
void ReportOtherHash(const AssetInfo& info, const MD5Hash& hash) {
    // The text is the asset's name followed by eight numbers, separated by colons: the four words
    // of the manifest's hash, then the four of the file's.
    std::string text = info.assetName;
    for (const MD5Hash& each : {info.manifestAssetHash, hash})
        for (const std::uint32_t word : {each.hash0, each.hash1, each.hash2, each.hash3})
            text.append(":").append(std::to_string(word));
    CrashReportingTool::SetCustomKey("assetHashTest", "True");
    CrashReportingTool::SetCustomKey("assetHash", text);
}

} // namespace

struct AssetManager::State {
    std::vector<std::shared_ptr<IAssetRequestAsync>> asyncList;
    // Weak, so that it expires by itself when the request is released and GetRequestCount stops
    // subtracting it.
    std::weak_ptr<IAssetRequestAsync> lateRequest; // the element of `asyncList` that is a background retry
    std::int32_t parallelCount = 3;
    std::size_t updatedCount = 0; // number of requests at the front of the list that ran in the last frame
    std::map<std::string, std::shared_ptr<AssetInfo>, std::less<>> assetInfos;
    std::vector<std::pair<std::shared_ptr<AssetInfo>, std::unique_ptr<engine::HttpRequest>>> leftTransfers;
    AssetLocalSingleManifest localSingleManifest;
    bool manifestUpdate = false;
    float localAssetManifestSaveTime = 0;
    std::string savePath, cachePath, downloadURL, brokenAsset;
};
std::unique_ptr<AssetManager::State> AssetManager::_state;

void AssetManager::Initialize() {
    _state = std::make_unique<State>();
    DownloadRetryPolicy::Reset();
}

void AssetManager::Terminate() {
    // Has to come before the reset, which destroys the hash list.
    Save();
    _state.reset();
}

void AssetManager::Update() {
    auto& list = _state->asyncList;
    std::size_t i = 0;
    // A request that finishes is erased without using a place, so the next one moves up in the
    // same frame. With three places and the list A, B, C, D, if A finishes, then B, C and D run as
    // well and `i` ends at 3. Access by index stays valid when a callback appends to the list,
    // whereas an iterator could dangle.
    for (std::int32_t places = _state->parallelCount, stalled = 0; i < list.size() && places > 0;) {
        const std::shared_ptr<IAssetRequestAsync> request = list[i]; // its callback may add requests
        if (request->Update()) {
            list.erase(list.begin() + static_cast<std::ptrdiff_t>(i));
            continue;
        }
        ++i;
        // The counter rises only for stalled requests, because the right side isn't evaluated for
        // the others. The tenth stalled request is the first that takes a place.
        if (!request->IsStalled() || ++stalled > kStalledCount) // up to kStalledCount stalled requests occupy no slot
            --places;
    }
    _state->updatedCount = i;
    _state->localAssetManifestSaveTime += engine::Time::GetUnscaledDelta();
    if (_state->localAssetManifestSaveTime >= kSaveInterval) {
        // Restarts the interval even if saving fails. The list then still counts as changed, so
        // the next attempt follows after another interval.
        _state->localAssetManifestSaveTime = 0;
        Save();
    }
}

void AssetManager::SetSavePath(const std::string& path) {
    _state->savePath = path;
    // Paths are joined by plain concatenation, which is why they need the final slash: "data/"
    // gives "data/c/".
    _state->cachePath = path + "c/";
    LocalFile::RemoveTemporaries(path);
}

const std::string& AssetManager::GetSavePath() { return _state->savePath; }
const std::string& AssetManager::GetCachePath() { return _state->cachePath; }
void AssetManager::SetDownloadURL(std::string url) {
    // Transfers that were kept running belong to the old address, so they mustn't serve requests
    // for the new one. Setting the same address again keeps them.
    if (url != _state->downloadURL)
        _state->leftTransfers.clear();
    _state->downloadURL = std::move(url);
}
const std::string& AssetManager::GetDownloadURL() { return _state->downloadURL; }
void AssetManager::SetDownloadParallelCount(std::int32_t count) { _state->parallelCount = count; }
std::int32_t AssetManager::GetDownloadParallelCount() { return _state->parallelCount; }
bool AssetManager::IsManifestUpdate() { return _state->manifestUpdate; }
void AssetManager::SetManifestUpdate(bool update) { _state->manifestUpdate = update; }

std::shared_ptr<IAssetRequestAsync> AssetManager::DownloadManifest(CompleteManifestCallback complete) {
    auto request = std::make_shared<DownloadManifestRequestAsync>(std::move(complete));
    AddRequest(request);
    return request;
}

std::shared_ptr<IAssetRequestAsync> AssetManager::CacheOrDownloadAssetBundle(
    std::string_view assetName, CompleteCacheOrDownloadAssetBundleCallback complete, bool isRequired) {
    // Only looks the name up. DownloadBytes, in contrast, adds a name that it doesn't know.
    const auto found = _state->assetInfos.find(assetName);
    if (found == _state->assetInfos.end())
        return nullptr;
    auto request =
        std::make_shared<CacheOrDownloadAssetBundleRequestAsync>(found->second, std::move(complete), isRequired);
    AddRequest(request);
    return request;
}

std::shared_ptr<IAssetRequestAsync> AssetManager::DownloadBytes(std::string_view assetName,
                                                                CompleteByteCallback complete, bool isLate) {
    const std::shared_ptr<AssetInfo> info = GetAssetInfoAndAdd(assetName);
    // Decides only if nothing has been decided yet in this run. For a name that was just added,
    // the decision is already to download.
    CheckAssetDownload(*info);
    if (!info->IsDownloadReq()) {
        // The second code is Failed because this call stores no file, although the request as a
        // whole succeeds.
        complete(nullptr, ResultCode::Success, ResultCode::Failed);
        return nullptr;
    }
    auto request = std::make_shared<DownloadRequestAsync>(info, isLate);
    request->completeByteCallback = std::move(complete);
    if (isLate)
        _state->lateRequest = request;
    AddRequest(request);
    return request;
}

std::shared_ptr<AssetInfo> AssetManager::GetAssetInfoAndAdd(std::string_view assetName) {
    const auto found = _state->assetInfos.find(assetName);
    if (found != _state->assetInfos.end())
        return found->second;
    auto info = std::make_shared<AssetInfo>(std::string(assetName));
    // Without a manifest there is no hash to compare with, so the download is decided here. After
    // it, SetAssetHash clears the mark, and later requests in this run find the file in the cache.
    info->SetDownloadReq(true);
    AddAssetInfo(info);
    return info;
}

float AssetManager::GetProgress() {
    // The list may have become shorter or longer since the last Update. The smaller number keeps
    // the index in range and leaves out requests that haven't run yet; before the first Update it
    // is 0.
    const std::size_t active = std::min(_state->asyncList.size(), _state->updatedCount);
    return active == 0 ? 0 : _state->asyncList[active - 1]->GetProgress();
}

std::int32_t AssetManager::GetRequestCount() {
    return static_cast<std::int32_t>(_state->asyncList.size()) - (_state->lateRequest.expired() ? 0 : 1);
}

const std::string& AssetManager::GetBrokenAsset() { return _state->brokenAsset; }
// A required request that is waiting polls this name in its own Update, so an empty name is what
// makes it start again.
void AssetManager::SetBrokenAsset(const std::string& assetName) {
    _state->brokenAsset = assetName;
    if (assetName.empty())
        DownloadRetryPolicy::AllowRetry();
}

void AssetManager::AddRequest(std::shared_ptr<IAssetRequestAsync> request) {
    _state->asyncList.push_back(std::move(request));
}

void AssetManager::LeaveTransfer(std::shared_ptr<AssetInfo> info, std::unique_ptr<engine::HttpRequest> transfer) {
    auto& left = _state->leftTransfers;
    // Drops the oldest transfer to make room, so at most three are held.
    if (left.size() == kLeftTransferCount)
        left.erase(left.begin());
    left.emplace_back(std::move(info), std::move(transfer));
}

std::unique_ptr<engine::HttpRequest> AssetManager::TakeTransfer(const AssetInfo& info) {
    auto& left = _state->leftTransfers;
    // Compares the address of the record, not the name. If AddAssetInfo has replaced the record
    // since, the transfer isn't found.
    const auto found = std::ranges::find_if(left, [&](const auto& each) { return each.first.get() == &info; });
    if (found == left.end())
        return nullptr;
    std::unique_ptr<engine::HttpRequest> transfer = std::move(found->second);
    left.erase(found);
    // The transfer has left the list in any case. One that ended in failure is dropped, so the
    // caller starts a new one; one that is still running or has succeeded passes to the caller.
    return transfer->IsDone() && !transfer->IsSuccess() ? nullptr : std::move(transfer);
}

bool AssetManager::IsAssetName(std::string_view name) {
    const std::filesystem::path path(name);
    // Refuses a name that ends with a slash, as it has no file name, and one with ".." as a whole
    // component: "a/../b" is refused, "a/b..c" is accepted. The backslash is tested separately
    // because only some platforms treat it as a separator.
    return !name.empty() && name.find('\0') == name.npos && name.find('\\') == name.npos && path.is_relative() &&
           path.has_filename() && std::find(path.begin(), path.end(), "..") == path.end();
}

void AssetManager::AddAssetInfo(std::shared_ptr<AssetInfo> info) {
    // A copy, because the record keeps its own name after the move into the map. An existing entry
    // is replaced, but requests that hold the old record go on using it.
    std::string name = info->assetName;
    _state->assetInfos.insert_or_assign(std::move(name), std::move(info));
}

const std::map<std::string, std::shared_ptr<AssetInfo>, std::less<>>& AssetManager::GetAssetList() {
    return _state->assetInfos;
}

void AssetManager::CheckAssetDownload(AssetInfo& info) {
    if (!info.IsDownloadCheck())
        return;
    std::error_code error;
    // With the error code, a failed check doesn't throw but counts as not cached. The hash is
    // consulted only if the file exists, so a leftover entry in the local list can't stand in for
    // a deleted file.
    const bool cached = std::filesystem::exists(GetAssetCachePath(info), error);
    info.SetDownloadReq(!cached || !(GetAssetHash(info) == info.manifestAssetHash));
}

// Tries the cheapest source first: the record, then the local list, then hashing the cached file.
// A computed hash is put in the list, so the file needn't be read again in the next run. If all
// three fail, the result is the empty hash.
MD5Hash AssetManager::GetAssetHash(AssetInfo& info) {
    if (!info.assetHash.IsValid())
        info.assetHash = _state->localSingleManifest.GetHash(info.assetName);
    if (!(info.assetHash == MD5Hash::Empty))
        return info.assetHash;
    // If an earlier run was killed, it may have left files that aren't in the hash list yet.
    std::vector<std::uint8_t> data;
    if (LocalFile::Load(GetAssetCachePath(info), data) == ResultCode::Success) {
        info.assetHash = MD5Hash::GetHexHash(data);
        _state->localSingleManifest.SetHash(info.assetName, info.assetHash);
    }
    return info.assetHash;
}

void AssetManager::SetAssetHash(AssetInfo& info, const MD5Hash& hash) {
    // Has to precede the assignment below, which overwrites the manifest's hash. From then on the
    // received file counts as current, even if the manifest announced another one.
    if (info.manifestAssetHash.IsValid() && info.manifestAssetHash != hash)
        ReportOtherHash(info, hash);
    info.assetHash = info.manifestAssetHash = hash;
    _state->localSingleManifest.SetHash(info.assetName, hash);
    info.SetDownloadReq(false);
}

std::string AssetManager::GetAssetCachePath(const AssetInfo& info) { return _state->cachePath + info.assetName; }

std::string AssetManager::GetAssetUrl(const AssetInfo& info) {
    std::string url = _state->downloadURL;
    std::string_view name = info.assetName;
    // Escapes each part of the path by itself, so that the slashes between them survive: "a/b c"
    // becomes the escaped "a", a slash and the escaped "b c". Nothing is inserted after the base
    // URL, so it has to end with a slash itself.
    for (std::size_t slash; (slash = name.find('/')) != name.npos; name.remove_prefix(slash + 1))
        url.append(engine::HttpRequest::Escape(name.substr(0, slash))).push_back('/');
    return url.append(engine::HttpRequest::Escape(name));
}

std::string AssetManager::GetLocalManifestPath() { return _state->savePath + LocalManifestPath; }

void AssetManager::Save() {
    if (!_state->localSingleManifest.HasChanged())
        return;
    ByteBuffer buffer;
    ByteArrayOutputStream stream(buffer);
    _state->localSingleManifest.Save(stream);
    // If writing fails, the flag stays set and a later call tries again.
    if (LocalFile::Save(GetLocalManifestPath(), buffer.AsArraySegment()) == ResultCode::Success)
        _state->localSingleManifest.ClearChanged();
}

void AssetManager::Load() {
    std::vector<std::uint8_t> data;
    if (!(LocalFile::Load(GetLocalManifestPath(), data) == ResultCode::Success))
        return;
    try {
        _state->localSingleManifest.LoadBinary(data);
    } catch (const std::exception&) {
        _state->localSingleManifest.Clear();
        // Clear marks the list as changed, which would make the next Save write an empty list.
        // Without entries, GetAssetHash hashes the cached files again as they are needed.
        _state->localSingleManifest.ClearChanged();
    }
}

void AssetManager::CleanCache() {
    _state->localSingleManifest.Clear();
    _state->localSingleManifest.ClearChanged();
    // The flag was reset above, so Save doesn't recreate this file until a new hash is set.
    FileIO::Delete(GetLocalManifestPath());
    FileIO::DeleteDirectoryRecursive(_state->cachePath);
}

} // namespace game
