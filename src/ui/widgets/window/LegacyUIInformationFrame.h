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

    // `bottomHeight` is the height of the lower part, which is darker.
    LegacyUIInformationFrame(engine::RectTransform& parent, float bottomHeight, const LegacyUICreator& uiCreator,
                             engine::Vector2 size = {Width, Height});

    void SetName(std::string_view name);
    void SetNameBox(float x, float width); // leaves room for something beside the name
    void LowerName(float way);             // also lowers the line below it
    void SetBottomHeight(float height);
    void SetBottom(float height, float center); // `center`: from the lower edge to the middle of this part
    void SetLineWidth(float width) { _lineImage.SetSize(width, 8); } // the line below the name
    void ShowFrameOnly();                                            // hides all but the frame and the ground in it

private:
    // In the order in which they are drawn: each lies over those before it.
    LegacyUIRawImage _windowCenterImage, _windowTopImage, _windowBottomImage, _windowImage, _lineImage;
    engine::Ref<CustomText> _nameText;
};

} // namespace game
