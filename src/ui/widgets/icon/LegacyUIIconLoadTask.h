#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace engine {
class Asset;
}

namespace game {

class IResource;
class UIResourceManager;

// Base class of tasks that load a cell's icon through the menu's UIResourceManager. Each icon on screen needs a task.
// Request an icon whenever the cell's content changes, and poll until it is ready:
//
//     LegacyUIGeneralIconLoadTask _icon{_pictures};
//     _icon.LoadSkillIcon(skill);
//     ... // each frame
//     _icon.Update();
//     if (_icon.IsReady())
//         _image.SetImageAndAlpha(_icon.GetImage(), _icon.GetAlphaImage());
class LegacyUIIconLoadTask {
public:
    using AssetPtr = std::shared_ptr<engine::Asset>;

    explicit LegacyUIIconLoadTask(UIResourceManager& uiResourceManager) : _uiResourceManager(uiResourceManager) {}
    virtual ~LegacyUIIconLoadTask() = default;

    void Update();
    bool IsReady() const { return _state == StateId::None; }
    AssetPtr GetImage() const;                                 // null if the icon doesn't exist
    virtual AssetPtr GetAlphaImage() const { return nullptr; } // null if the icon has an alpha channel

protected:
    // Requests a whole file, or a single image in it.
    void LoadRequest(std::string filename, std::string imageName = {});
    // Returns whether the loaded file contains the icon. Otherwise, the task calls this again in the next update,
    // unless Accept requests another file.
    virtual bool Accept(const IResource& /*resource*/) { return true; }
    const std::string& GetImageName() const { return _imageName; }
    const IResource* GetResource() const { return _loadingResource.get(); }

private:
    enum class StateId : std::int32_t { None = 0, LoadStart = 1, Loading = 2 };

    void Check();

    StateId _state = StateId::None;
    std::string _loadingFilename, _imageName;
    std::shared_ptr<IResource> _loadingResource; // owned by _uiResourceManager, which unloads it
    UIResourceManager& _uiResourceManager;
};

} // namespace game
