/*
 * Chooses the picture file for a piece of content and shows it as soon as it is loaded. Show
 * starts the request, and Update completes it on a later frame if necessary; both then set the
 * visible part, since the image can become active in either.
 */
#include "menus/groupfinder/UIGroupFinderBanner.h"

#include "data/master/activity/MasterGroupFinderData.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"

namespace game {

// The image is placed half its height below y: -60 with height 200 gives -160.
UIGroupFinderBanner::UIGroupFinderBanner(engine::RectTransform& parent, float y, float height,
                                         const LegacyUICreator& uiCreator)
    : _height(height),
      _image(parent, {.anchor = RectTransformAnchor::Top, .position = {0, y - height / 2}, .size = {512, height}},
             uiCreator) {
    _image.SetActive(false);
}

void UIGroupFinderBanner::Show(const GroupFinderData* content) {
    _image.Clear();
    // An explicit file name takes precedence over the numeric id.
    const std::string name = !content                       ? ""
                             : !content->bannerName.empty() ? content->bannerName
                             : content->bannerId != 0       ? TextUtil::GetGroupFinderBannerFileName(content->bannerId)
                                                            : "";
    if (name.empty())
        return;
    _image.Show(name, name + "_a", _files);
    SetPicturePart();
}

void UIGroupFinderBanner::Update() {
    if (_image.IsActive())
        return;
    _image.Update(_files);
    SetPicturePart();
}

void UIGroupFinderBanner::SetPicturePart() {
    if (_image.IsActive())
        _image.SetUVPixel(0, 0, 512, static_cast<std::int32_t>(_height));
}

} // namespace game
