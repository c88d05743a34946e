#pragma once

#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/image/LegacyUILoadedImage.h"

namespace game {

struct GroupFinderData;

// The banner image of group content, shown once it has loaded.
class UIGroupFinderBanner final {
public:
    UIGroupFinderBanner(engine::RectTransform& parent, float y, float height, const LegacyUICreator& uiCreator);

    void Show(const GroupFinderData* content); // null shows no banner
    void Update();                             // call once per frame

private:
    void SetPicturePart();

    float _height;
    UIResourceManager _files{2}; // capacity for the current image and the previous one
    LegacyUILoadedImage _image;
};

} // namespace game
