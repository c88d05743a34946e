#pragma once

#include "engine/text/TextGenerator.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <string_view>

namespace game {

// Creates the elements that the panels of the status menu consist of. Their images are white shapes from one sprite
// sheet, which the panels tint. A Part is the area of a shape, in pixels from the sheet's upper left corner. Elements
// in a scroll area are clipped.
class StatusMenuParts {
public:
    using ImageType = LegacyUIRawImage::ImageType;

    struct Part {
        std::int32_t x, y, width, height;
        float border = 0; // width of the unstretched edge on each side
    };
    static constexpr Part Panel{426, 284, 16, 16, 8}, Frame{114, 196, 28, 28, 13}, Field{0, 196, 40, 40, 19},
        Selection{348, 244, 24, 24, 11}, Button{268, 250, 44, 44, 21}, Plate{270, 252, 40, 40, 19};

    static LegacyUIRawImage CreateImage(ImageType type, engine::RectTransform& parent, const Part& part,
                                        const LegacyUICreator& uiCreator);
    static void SetPart(LegacyUIRawImage& image, const Part& part); // `part`: an area of the shared sprite sheet
    static LegacyUIRawImage CreatePanel(engine::RectTransform& parent, const LegacyUICreator& uiCreator); // dark panel

    struct ButtonLayout {
        RectTransformAnchor anchor = RectTransformAnchor::Center;
        engine::Vector2 position{}, size{}, touch{}; // touch: size of the touch area
        engine::Color color;
        std::string_view text = {};
        std::int32_t fontSize = 22;
        Part part = Button;
    };
    static LegacyUIRawImageButton CreateButton(engine::RectTransform& parent, const ButtonLayout& layout,
                                               const LegacyUICreator& uiCreator);

    // The layout's position is the left, right or centre of the text, depending on its alignment.
    static CustomText& CreateText(engine::RectTransform& parent, LabelLayout layout, const LegacyUICreator& uiCreator,
                                  bool isClipped = false);
};

} // namespace game
