#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {
class Asset;
}

namespace game {

class IResource;

// Loads one file of a cutscene: from the pack that it shares with others, or else from a file of its own.
class CutsceneScriptLoadTask {
public:
    // Without a fallback `filename` is the file of its own.
    CutsceneScriptLoadTask(std::string_view filename, std::string fallbackFilename, std::string assetName);
    ~CutsceneScriptLoadTask();
    CutsceneScriptLoadTask(const CutsceneScriptLoadTask&) = delete;

    bool Update();                                      // once a frame: true when it has finished
    std::shared_ptr<engine::Asset> GetResource() const; // null when neither has it

private:
    std::string _fallbackLoadingFilename; // empty once it has been tried
    std::string _assetName;
    std::shared_ptr<IResource> _loadingResource;
};

} // namespace game
