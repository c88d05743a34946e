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

    // The second name is that of its transparency, in the same file; where there is none, the last one serves.
    void Show(std::string_view fileName, std::string_view alphaName, UIResourceManager& files,
              std::shared_ptr<engine::Asset> commonAlpha = nullptr);
    void Clear();
    // A load begins here, so that it doesn't for each picture that is scrolled past.
    void Update(UIResourceManager& files);

private:
    void ShowLoaded();

    std::string _fileName, _alphaName; // none once it is shown
    std::shared_ptr<engine::Asset> _commonAlpha;
    std::shared_ptr<IResource> _loading;
};

} // namespace game
