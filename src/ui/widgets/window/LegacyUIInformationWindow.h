#pragma once

#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string_view>

namespace game {

class CustomText;
class UICanvas;

// The panel that slides in from the right and explains what is selected in a menu. It has a frame, and a name above a
// line; everything else the menu puts onto its transform.
class LegacyUIInformationWindow final : public LegacyUIAnimationObjectNew {
public:
    static constexpr float Width = 560, Height = 560;

    LegacyUIInformationWindow(UICanvas& uiCanvas, std::string_view name, const LegacyUICreator& uiCreator);

    void LocateObject(); // beside the menu's list or above it; again when the screen has another size
    void SetName(std::string_view name);
    void SetNameBox(float x, float width); // for what stands beside it
    void SetBottomHeight(float height);    // of the darker part
    void PutBehindFrame(const LegacyUIRawImage& picture);

private:
    // From the lowest up.
    LegacyUIRawImage _windowCenterImage, _windowTopImage, _windowBottomImage, _windowImage, _lineImage;
    engine::Ref<CustomText> _nameText;
};

} // namespace game
