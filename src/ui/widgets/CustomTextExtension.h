#pragma once

#include "engine/math/Vector.h"

#include <string_view>

namespace game {

class CustomText;

// Makes labels small enough for what they have to say.
class CustomTextExtension {
public:
    static void FitScaleByTextWidth(CustomText& label); // its longest line fits its width
    static void FitScaleByTextSize(CustomText& label, engine::Vector2 size);
    static float GetPreferredHeightForCustom(CustomText& label, std::string_view text); // if it said that
};

} // namespace game
