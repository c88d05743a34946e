#pragma once

#include "core/asset/IResource.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

namespace game {

// Loads everything that the game shows and plays, by file name: from the asset bundle of that name, which is downloaded
// when it isn't in the cache, or from what came with the program. Loading a name again shares what is there. Loads
// finish in the order in which they were asked for, a frame's worth at a time, but for those whose download is held up:
// the next ones don't wait for them. Each reference is given back.
//
// Each load finishes. A file that the server refuses, or doesn't send within a minute or two, is as good as one that
// doesn't exist. It is asked for again now and then, so whoever still holds it has it once it comes.
class ResourceManager {
public:
    static constexpr const char* AssetBundleExtension = ".vorel3d";

    static void Initialize();
    static void Terminate();
    static void Update(); // once a frame

    // The whole file; the result is its first asset.
    static std::shared_ptr<IResource> Load(std::string_view filename, ResourceCompleteCallback complete = nullptr);
    static std::shared_ptr<IResource> LoadSound(std::string_view filename, ResourceCompleteCallback complete = nullptr);
    // For what the game can't go on without. Where it doesn't come, the player is told and can try again.
    static std::shared_ptr<IResource> LoadRequired(std::string_view filename,
                                                   ResourceCompleteCallback complete = nullptr);
    // Required, too, but the result is the bundle, which stays open.
    static std::shared_ptr<IResource> LoadShader(std::string_view filename,
                                                 ResourceCompleteCallback complete = nullptr);
    // Only opens the bundle, for LoadFromPack to take single assets out of it.
    static std::shared_ptr<IResource> LoadPack(std::string_view filename, ResourceCompleteCallback complete = nullptr);
    static std::shared_ptr<IResource> LoadFromPack(std::string_view filename, std::string_view loadAssetName,
                                                   ResourceCompleteCallback complete = nullptr);
    // A scene, which comes in before the load finishes.
    static std::shared_ptr<IResource> LoadLevel(std::string_view filename, std::string_view levelName, bool additive,
                                                bool isRequired, ResourceCompleteCallback complete = nullptr);

    // Gives one reference back. Without any left the resource goes at the next update, or at once.
    static void Unload(const std::shared_ptr<IResource>& resource);
    static void UnloadImmidiate(const std::shared_ptr<IResource>& resource);
    static void UnloadUnusedAssets() {} // nothing stays that nobody holds

    static bool HasAssetBundle(std::string_view filename); // open

    // For loading screens.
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
    static void AskForLateFile();
    static void LoadLateFile(const std::shared_ptr<Resource>& entry);
    static void RunUnloadPass();
    static void Free(Resource& resource);
};

} // namespace game
