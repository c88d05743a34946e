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

// Where a label stands in its parent, and how it looks.
struct LabelLayout {
    RectTransformAnchor anchor = RectTransformAnchor::Center;
    engine::Vector2 position{};
    engine::Vector2 size{}; // the size of the text's box
    engine::Vector2 pivot{0.5f, 0.5f};
    engine::TextAnchor alignment{};
    std::int32_t fontSize = 22;
    engine::Color color = engine::Color::White();
};

// Fits labels to what they have to say and to where they are.
class CustomTextExtension {
public:
    static CustomText& Place(CustomText& label, engine::RectTransform& parent, const LabelLayout& layout);
    static void SetPlain(CustomText& label);            // shows tags as they are, for texts that players write
    static void FitScaleByTextWidth(CustomText& label); // makes it narrower until its longest line fits its width
    static void FitScaleByTextSize(CustomText& label, engine::Vector2 size);
    static void SetAlignmentAndSide(CustomText& label, engine::TextAnchor alignment); // and moves the text to that side
    static void SetLineHeight(CustomText& label, float height);                       // from one line to the next
    static float GetPreferredHeightForCustom(CustomText& label, std::string_view text); // if it had this text
};

} // namespace game
