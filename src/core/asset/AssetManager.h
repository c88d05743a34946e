#pragma once

#include "core/asset/AssetRequests.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace engine {
class HttpRequest;
}

namespace game {

class AssetInfo;
class IAssetRequestAsync;
struct MD5Hash;

// The client of the asset server: knows the available assets, keeps a local cache, and downloads missing or outdated
// files, three at a time. The list of available assets comes from the manifests, which are read in each run. The MD5 of
// each cached file is kept in a local list. DownloadRetryPolicy defines timeouts and retries.
class AssetManager {
public:
    static constexpr const char* ManifestPath = "manifest/";
    static constexpr const char* RootManifestPath = "manifest/root.mfs";
    static constexpr const char* LocalManifestPath = "local_manifest.bin";

    static void Initialize();
    static void Terminate();
    static void Update(); // once a frame

    static void SetSavePath(const std::string& path); // ends with a slash
    static const std::string& GetSavePath();
    static const std::string& GetCachePath();
    static void SetDownloadURL(std::string url);
    static const std::string& GetDownloadURL();
    static void SetDownloadParallelCount(std::int32_t count);
    static std::int32_t GetDownloadParallelCount();

    // Downloads the manifests and fills the list of assets. The callback runs when the list is complete.
    static std::shared_ptr<IAssetRequestAsync> DownloadManifest(CompleteManifestCallback complete);
    static bool IsManifestUpdate(); // the manifest has changed since this was last set to false
    static void SetManifestUpdate(bool update);
    static bool IsReady() { return true; }

    // Returns null, without a callback, if the manifests don't contain the name. If the download fails, a required
    // bundle waits until the player retries; any other request ends as failed.
    static std::shared_ptr<IAssetRequestAsync> CacheOrDownloadAssetBundle(
        std::string_view assetName, CompleteCacheOrDownloadAssetBundleCallback complete, bool isRequired = false);
    // If the cache has the current file, runs the callback immediately, without data, and returns null: the caller then
    // reads the file from the cache. `isLate` marks a background retry of a file that has failed before.
    static std::shared_ptr<IAssetRequestAsync> DownloadBytes(std::string_view assetName, CompleteByteCallback complete,
                                                             bool isLate = false);

    static float GetProgress();            // of the latest running request
    static std::int32_t GetRequestCount(); // without background retries

    // The required file that couldn't be downloaded or is damaged; empty if there is none. Set it to empty to retry.
    static const std::string& GetBrokenAsset();
    static void SetBrokenAsset(const std::string& assetName);

    static void Load(); // loads the local manifest
    static void Save(); // saves the local manifest if it has changed
    static void CleanCache();

    // Used by the requests.
    static void AddRequest(std::shared_ptr<IAssetRequestAsync> request);
    // Keeps an abandoned transfer running for the next request of the same file. Only the latest ones are kept.
    static void LeaveTransfer(std::shared_ptr<AssetInfo> info, std::unique_ptr<engine::HttpRequest> transfer);
    static std::unique_ptr<engine::HttpRequest> TakeTransfer(const AssetInfo& info); // null if no transfer was kept
    static void AddAssetInfo(std::shared_ptr<AssetInfo> info);
    static const std::map<std::string, std::shared_ptr<AssetInfo>, std::less<>>& GetAssetList();
    static std::shared_ptr<AssetInfo> GetAssetInfoAndAdd(std::string_view assetName);
    static void CheckAssetDownload(AssetInfo& info);
    static MD5Hash GetAssetHash(AssetInfo& info);
    static void SetAssetHash(AssetInfo& info, const MD5Hash& hash);
    static std::string GetAssetCachePath(const AssetInfo& info);
    static std::string GetAssetUrl(const AssetInfo& info);
    static std::string GetLocalManifestPath();

    // Returns whether a name from an external source is safe to append to a folder's path. Prevents path traversal.
    static bool IsAssetName(std::string_view name);

private:
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace game
