/*
 * Shows a picture from a file as soon as its resource is ready. Show hides the cell and displays a
 * resource that is already available at once; otherwise Update starts the loading and checks it in
 * later calls. A file name that isn't empty means that work is pending, so ShowLoaded and Clear
 * empty it to stop Update.
 */
#include "ui/widgets/image/LegacyUILoadedImage.h"

#include "core/asset/IResource.h"
#include "ui/panel/UIResourceManager.h"

namespace game {

void LegacyUILoadedImage::Show(std::string_view fileName, std::string_view alphaName, UIResourceManager& files,
                               std::shared_ptr<engine::Asset> commonAlpha) {
    SetActive(false);
    _fileName = fileName;
    _alphaName = alphaName;
    _commonAlpha = std::move(commonAlpha);
    _loading = files.getResource(fileName);
    ShowLoaded();
}

void LegacyUILoadedImage::Clear() {
    SetActive(false);
    SetImageAndAlpha(nullptr, nullptr);
    _fileName.clear();
    _loading.reset();
}

void LegacyUILoadedImage::Update(UIResourceManager& files) {
    if (_fileName.empty())
        return;
    if (!_loading)
        _loading = files.startLoading(_fileName);
    ShowLoaded();
}

void LegacyUILoadedImage::ShowLoaded() {
    if (!_loading || !_loading->IsReady())
        return;
    const std::shared_ptr<engine::Asset> picture = _loading->GetResource();
    const std::shared_ptr<engine::Asset> alpha = _loading->GetResourceByName(_alphaName);
    SetImageAndAlpha(picture, alpha ? alpha : _commonAlpha);
    // Without a picture, the image stays hidden, and the file isn't tried again.
    SetActive(picture != nullptr);
    _fileName.clear();
    _loading.reset();
}

} // namespace game
