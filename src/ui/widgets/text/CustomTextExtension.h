#pragma once

#include "core/util/RectTransformExtension.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <string_view>

namespace engine {
enum class TextAnchor;
}

namespace game {

class CustomText;

// The position, size and style of a label.
struct LabelLayout {
    RectTransformAnchor anchor = RectTransformAnchor::Center;
    engine::Vector2 position{};
    engine::Vector2 size{}; // size of the label's rectangle
    engine::Vector2 pivot{0.5f, 0.5f};
    engine::TextAnchor alignment{};
    std::int32_t fontSize = 22;
    engine::Color color = engine::Color::White();
};

// Utility functions that adjust labels to their text and layout.
class CustomTextExtension {
public:
    static CustomText& Place(CustomText& label, engine::RectTransform& parent, const LabelLayout& layout);
    static void SetPlain(CustomText& label);            // shows tags as plain text, for strings written by players
    static void FitScaleByTextWidth(CustomText& label); // compresses the text until its longest line fits the label
    static void FitScaleByTextSize(CustomText& label, engine::Vector2 size);
    static void SetAlignmentAndSide(CustomText& label, engine::TextAnchor alignment); // also moves the label
    static void SetLineHeight(CustomText& label, float height);                       // distance between lines
    // Returns the height that the label needs for the text.
    static float GetPreferredHeightForCustom(CustomText& label, std::string_view text);
};

} // namespace game
