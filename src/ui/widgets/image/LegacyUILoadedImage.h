#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string>
#include <string_view>

namespace game {

class IResource;
class UIResourceManager;

// An image loaded from a file, for reusable cells of a list. It is hidden until the file is loaded.
//
//     icon.Show(data.fileName, data.fileName + "_a");
//     ... // once a frame
//     icon.Update(icons);
class LegacyUILoadedImage final : public LegacyUIRawImage {
public:
    using LegacyUIRawImage::LegacyUIRawImage;

    // `alphaName` is the image's alpha texture in the same file. If it doesn't exist, `commonAlpha` is used.
    void Show(std::string_view fileName, std::string_view alphaName, UIResourceManager& files,
              std::shared_ptr<engine::Asset> commonAlpha = nullptr);
    void Clear();
    // Loading starts here and not in Show, so that images that are only scrolled past aren't loaded.
    void Update(UIResourceManager& files);

private:
    void ShowLoaded();

    std::string _fileName, _alphaName; // empty once the image is shown
    std::shared_ptr<engine::Asset> _commonAlpha;
    std::shared_ptr<IResource> _loading;
};

} // namespace game
