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

// Loads the icon that a cell shows, by the menu's UIResourceManager. Each place for an icon has a task. Tell it what to
// load whenever the cell shows something else, and ask until it is ready:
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
    AssetPtr GetImage() const;                                 // null if there is no such icon
    virtual AssetPtr GetAlphaImage() const { return nullptr; } // null for an icon that has its own transparency

protected:
    // Requests a whole file, or one image out of it.
    void LoadRequest(std::string filename, std::string imageName = {});
    // Returns whether the loaded file has the icon. Otherwise the task asks again in the next update, unless Accept
    // requests another file.
    virtual bool Accept(const IResource& /*resource*/) { return true; }
    const std::string& GetImageName() const { return _imageName; }
    const IResource* GetResource() const { return _loadingResource.get(); }

private:
    enum class StateId : std::int32_t { None = 0, LoadStart = 1, Loading = 2 };

    void Check();

    StateId _state = StateId::None;
    std::string _loadingFilename, _imageName;
    std::shared_ptr<IResource> _loadingResource; // belongs to _uiResourceManager, which unloads it
    UIResourceManager& _uiResourceManager;
};

} // namespace game
