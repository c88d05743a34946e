#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string>
#include <string_view>

namespace game {

class IResource;
class UIResourceManager;

// A picture from a file, for a cell of a list that shows one after another. It is hidden until the file is loaded.
//
//     icon.Show(data.fileName, data.fileName + "_a");
//     ... // once a frame
//     icon.Update(icons);
class LegacyUILoadedImage final : public LegacyUIRawImage {
public:
    using LegacyUIRawImage::LegacyUIRawImage;

    // `alphaName` is the picture's transparency, which is in the same file. If there is none, `commonAlpha` is taken.
    void Show(std::string_view fileName, std::string_view alphaName, UIResourceManager& files,
              std::shared_ptr<engine::Asset> commonAlpha = nullptr);
    void Clear();
    // Loads begin here and not in Show, so that no load begins for pictures that are only scrolled past.
    void Update(UIResourceManager& files);

private:
    void ShowLoaded();

    std::string _fileName, _alphaName; // empty once the picture is shown
    std::shared_ptr<engine::Asset> _commonAlpha;
    std::shared_ptr<IResource> _loading;
};

} // namespace game
