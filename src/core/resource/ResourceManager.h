#pragma once

#include "core/asset/IResource.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace game {

// Loads all assets by file name: from the asset bundle of that name, which is downloaded if it isn't in the cache, or
// from the built-in resources. Loading the same name again shares the resource. Loads finish in the order of the
// requests, within a time budget per frame; only stalled downloads are overtaken. The caller must release each
// reference with Unload().
//
// Each load finishes. A file that the server refuses, or doesn't send within a minute or two, is treated as
// non-existent. It is retried in the background, so owners that still hold the resource get it later.
class ResourceManager {
public:
    static constexpr const char* AssetBundleExtension = ".vorel3d";

    static void Initialize();
    static void Terminate();
    static void Update(); // once per frame

    // Loads the whole file. The result is its first asset.
    static std::shared_ptr<IResource> Load(std::string_view filename, ResourceCompleteCallback complete = nullptr);
    static std::shared_ptr<IResource> LoadSound(std::string_view filename, ResourceCompleteCallback complete = nullptr);
    // For files that the client can't continue without. If the download fails, the player is notified and can retry.
    static std::shared_ptr<IResource> LoadRequired(std::string_view filename,
                                                   ResourceCompleteCallback complete = nullptr);
    // Like LoadRequired, but the result is the bundle, which stays open.
    static std::shared_ptr<IResource> LoadShader(std::string_view filename,
                                                 ResourceCompleteCallback complete = nullptr);
    // Only opens the bundle. LoadFromPack then loads single assets from it.
    static std::shared_ptr<IResource> LoadPack(std::string_view filename, ResourceCompleteCallback complete = nullptr);
    static std::shared_ptr<IResource> LoadFromPack(std::string_view filename, std::string_view loadAssetName,
                                                   ResourceCompleteCallback complete = nullptr);
    // Loads a scene. When the load is reported as finished, the scene is already in the scene tree.
    static std::shared_ptr<IResource> LoadLevel(std::string_view filename, std::string_view levelName, bool additive,
                                                bool isRequired, ResourceCompleteCallback complete = nullptr);

    // Releases one reference. After the last one, the resource is freed in the next update, or immediately by
    // UnloadImmidiate.
    static void Unload(const std::shared_ptr<IResource>& resource);
    static void UnloadImmidiate(const std::shared_ptr<IResource>& resource);
    static void UnloadUnusedAssets() {} // unused assets are freed automatically

    static bool HasAssetBundle(std::string_view filename); // whether the bundle is open

    // Progress of all loads, for loading screens.
    static void StartProgress();
    static float GetProgress();
    static std::int32_t GetDownloadingResourceCount();
    static bool IsDownloading;

private:
    class Resource;
    class ResourceRequestAsync;
    struct LoadRequest;
    struct State;
    static std::unique_ptr<State> _state;

    static std::shared_ptr<IResource> Start(std::string_view filename, bool dependency, bool assetBundleUnload,
                                            LoadRequest load, ResourceCompleteCallback complete);
    static void RequestLateFile();
    static void LoadLateFile(const std::shared_ptr<Resource>& entry);
    static void RunUnloadPass();
    static void Free(Resource& resource);
};

} // namespace game
