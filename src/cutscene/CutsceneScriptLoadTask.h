#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {
class Asset;
}

namespace game {

class IResource;

// Loads one file of a cutscene from a shared pack, or else from a separate file.
class CutsceneScriptLoadTask {
public:
    // `filename`: the shared pack, or the separate file if `fallbackFilename` is empty.
    CutsceneScriptLoadTask(std::string_view filename, std::string fallbackFilename, std::string assetName);
    ~CutsceneScriptLoadTask();
    CutsceneScriptLoadTask(const CutsceneScriptLoadTask&) = delete;

    bool Update();                                      // call once a frame; returns true when finished
    std::shared_ptr<engine::Asset> GetResource() const; // null if no file contains the asset

private:
    std::string _fallbackLoadingFilename; // separate file to load if the pack lacks the asset; empty once requested
    std::string _assetName;
    std::shared_ptr<IResource> _loadingResource;
};

} // namespace game
