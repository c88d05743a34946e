#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string_view>

namespace game {

class CustomText;

// The frame of a panel that describes an item, with the item's name at the top. The frame covers its parent object,
// which owns it.
class LegacyUIInformationFrame final {
public:
    static constexpr float Width = 560, Height = 560;

    // `bottomHeight`: height of the darker lower part.
    LegacyUIInformationFrame(engine::RectTransform& parent, float bottomHeight, const LegacyUICreator& uiCreator,
                             engine::Vector2 size = {Width, Height});

    void SetName(std::string_view name);
    void SetNameBox(float x, float width); // centre and width of the name, to leave space beside it
    void LowerName(float way);             // also moves the line below the name
    void SetBottomHeight(float height);
    void SetBottom(float height, float center); // lower part: height, and distance of its centre from the lower edge
    void SetLineWidth(float width) { _lineImage.SetSize(width, 8); } // width of the line below the name
    void ShowFrameOnly(); // hides everything except the frame and its background

private:
    // Widgets in drawing order, from back to front.
    LegacyUIRawImage _windowCenterImage, _windowTopImage, _windowBottomImage, _windowImage, _lineImage;
    engine::Ref<CustomText> _nameText;
};

} // namespace game
