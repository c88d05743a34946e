#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string>
#include <string_view>

namespace game {

class IResource;
class UIResourceManager;

// An image that is loaded from a file. It is hidden until the file is loaded. Suitable for reusable cells of a list.
//
//     icon.Show(data.fileName, data.fileName + "_a");
//     ... // once a frame
//     icon.Update(icons);
class LegacyUILoadedImage final : public LegacyUIRawImage {
public:
    using LegacyUIRawImage::LegacyUIRawImage;

    // Sets the file. `alphaName` is the name of the alpha texture in the same file. If it doesn't exist, `commonAlpha`
    // is used.
    void Show(std::string_view fileName, std::string_view alphaName, UIResourceManager& files,
              std::shared_ptr<engine::Asset> commonAlpha = nullptr);
    void Clear();
    // Loads the file. Show doesn't load it, so that images aren't loaded if the player only scrolls past them.
    void Update(UIResourceManager& files);

private:
    void ShowLoaded();

    std::string _fileName, _alphaName; // empty once the image is shown
    std::shared_ptr<engine::Asset> _commonAlpha;
    std::shared_ptr<IResource> _loading;
};

} // namespace game
