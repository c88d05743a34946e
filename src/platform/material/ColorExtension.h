#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

class ColorExtension {
public:
    // All parameters range from 0 to 1.
    static engine::Color HSVToRGB(float h, float s, float v);
    static engine::Color RGBToHSV(engine::Color color); // returns hue, saturation and value in r, g and b

    // Packs four channels into an integer, red in the lowest byte: the format of colours in network messages.
    static constexpr std::uint32_t ToRGBA8888(engine::Color32 color) {
        return color.r | color.g << 8 | color.b << 16 | static_cast<std::uint32_t>(color.a) << 24;
    }
    static constexpr engine::Color32 FromRGBA8888(std::uint32_t value) {
        return {static_cast<std::uint8_t>(value), static_cast<std::uint8_t>(value >> 8),
                static_cast<std::uint8_t>(value >> 16), static_cast<std::uint8_t>(value >> 24)};
    }
};

} // namespace game
