#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string_view>

namespace game {

class CustomText;

// The frame of a detail panel, with the item's name at the top. It covers its parent object, which owns it.
class LegacyUIInformationFrame final {
public:
    static constexpr float Width = 560, Height = 560;

    // `bottomHeight` is the height of the darker lower part.
    LegacyUIInformationFrame(engine::RectTransform& parent, float bottomHeight, const LegacyUICreator& uiCreator,
                             engine::Vector2 size = {Width, Height});

    void SetName(std::string_view name);
    void SetNameBox(float x, float width); // to leave space beside the name
    void LowerName(float way);             // also lowers the line below it
    void SetBottomHeight(float height);
    void SetBottom(float height, float center); // `center`: distance from the lower edge to the centre of this part
    void SetLineWidth(float width) { _lineImage.SetSize(width, 8); } // the line below the name
    void ShowFrameOnly(); // hides everything except the frame and its background

private:
    // In drawing order, from back to front.
    LegacyUIRawImage _windowCenterImage, _windowTopImage, _windowBottomImage, _windowImage, _lineImage;
    engine::Ref<CustomText> _nameText;
};

} // namespace game
