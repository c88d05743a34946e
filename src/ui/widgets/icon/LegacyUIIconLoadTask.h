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

// Brings the icon that a cell shows from the menu's pictures. There is one for each place of an icon; tell it what to
// load, again whenever the cell shows something else, and ask until it is ready:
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
    // A whole file, or one image out of it.
    void LoadRequest(std::string filename, std::string imageName = {});
    // Whether the file that has come will do. Otherwise it is asked again, unless another one is requested meanwhile.
    virtual bool Accept(const IResource& /*resource*/) { return true; }
    const std::string& GetImageName() const { return _imageName; }
    const IResource* GetResource() const { return _loadingResource.get(); }

private:
    enum class StateId : std::int32_t { None = 0, LoadStart = 1, Loading = 2 };

    void Check();

    StateId _state = StateId::None;
    std::string _loadingFilename, _imageName;
    std::shared_ptr<IResource> _loadingResource; // the menu's pictures unload it
    UIResourceManager& _uiResourceManager;
};

} // namespace game
