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

// The client of the asset server: knows what there is, keeps a cache of it on the phone and downloads what is missing
// or out of date, three files at a time. The list of what there is comes from the manifests of each run; the MD5 of
// every file in the cache is kept in a local list. DownloadPatience says what becomes of a file that doesn't come.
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

    // Fills the list of assets. The callback comes when it is complete.
    static std::shared_ptr<IAssetRequestAsync> DownloadManifest(CompleteManifestCallback complete);
    static bool IsManifestUpdate(); // new since it was last set to false
    static void SetManifestUpdate(bool update);
    static bool IsReady() { return true; }

    // Null, and no callback, for a name that isn't in the list. Where the bundle doesn't come, a required one waits for
    // the player to try again, and another ends as failed.
    static std::shared_ptr<IAssetRequestAsync> CacheOrDownloadAssetBundle(
        std::string_view assetName, CompleteCacheOrDownloadAssetBundleCallback complete, bool isRequired = false);
    // Where the cache has the current file, the caller uses that: the callback comes at once, without data, and there
    // is no request. `isLate` is for a file that didn't come before, and that nobody waits for any more.
    static std::shared_ptr<IAssetRequestAsync> DownloadBytes(std::string_view assetName, CompleteByteCallback complete,
                                                             bool isLate = false);

    static float GetProgress();            // of the latest request that runs
    static std::int32_t GetRequestCount(); // that somebody waits for

    // The file that the game can't do without and the server doesn't give, or gives broken; empty when there is none.
    // Empty it to try again.
    static const std::string& GetBrokenAsset();
    static void SetBrokenAsset(const std::string& assetName);

    static void Load(); // the list of the cache's files
    static void Save(); // if it has changed
    static void CleanCache();

    // For the requests.
    static void AddRequest(std::shared_ptr<IAssetRequestAsync> request);
    // A transfer that nobody waits for any more goes on for the next request of its file, unless others follow it.
    static void LeaveTransfer(std::shared_ptr<AssetInfo> info, std::unique_ptr<engine::HttpRequest> transfer);
    static std::unique_ptr<engine::HttpRequest> TakeTransfer(const AssetInfo& info); // null for none
    static void AddAssetInfo(std::shared_ptr<AssetInfo> info);
    static const std::map<std::string, std::shared_ptr<AssetInfo>, std::less<>>& GetAssetList();
    static std::shared_ptr<AssetInfo> GetAssetInfoAndAdd(std::string_view assetName);
    static void CheckAssetDownload(AssetInfo& info);
    static MD5Hash GetAssetHash(AssetInfo& info);
    static void SetAssetHash(AssetInfo& info, const MD5Hash& hash);
    static std::string GetAssetCachePath(const AssetInfo& info);
    static std::string GetAssetUrl(const AssetInfo& info);
    static std::string GetLocalManifestPath();

    // Whether a name from outside stays below the folder that it is put into.
    static bool IsAssetName(std::string_view name);

private:
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace game
