#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"

#include <string_view>

namespace game {

class CustomText;

// The frame of a panel that is about one thing, with its name at the top. It covers the object that it is parented to,
// and belongs to it.
class LegacyUIInformationFrame final {
public:
    static constexpr float Width = 560, Height = 560;

    // The lower part, which is darker, is so high.
    LegacyUIInformationFrame(engine::RectTransform& parent, float bottomHeight, const LegacyUICreator& uiCreator,
                             engine::Vector2 size = {Width, Height});

    void SetName(std::string_view name);
    void SetNameBox(float x, float width); // for what stands beside it
    void LowerName(float way);             // with the line below it
    void SetBottomHeight(float height);
    void SetBottom(float height, float center); // the same, with its middle's place above the lower edge
    void SetLineWidth(float width) { _lineImage.SetSize(width, 8); } // below the name
    void ShowFrameOnly();                                            // and the ground in it

private:
    // From the lowest up.
    LegacyUIRawImage _windowCenterImage, _windowTopImage, _windowBottomImage, _windowImage, _lineImage;
    engine::Ref<CustomText> _nameText;
};

} // namespace game
