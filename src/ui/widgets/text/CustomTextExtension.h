#pragma once

#include "engine/math/Vector.h"

#include <string_view>

namespace engine {
enum class TextAnchor;
}

namespace game {

class CustomText;

// Fits labels to what they have to say and to where they are.
class CustomTextExtension {
public:
    static void FitScaleByTextWidth(CustomText& label); // its longest line fits its width
    static void FitScaleByTextSize(CustomText& label, engine::Vector2 size);
    static void SetAlignmentAndSide(CustomText& label, engine::TextAnchor alignment);   // and keeps it at that side
    static void SetLineHeight(CustomText& label, float height);                         // from one line to the next
    static float GetPreferredHeightForCustom(CustomText& label, std::string_view text); // if it said that
};

} // namespace game
