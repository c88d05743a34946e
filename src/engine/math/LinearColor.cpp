/*
 * Converts color channels with the piecewise sRGB curve and its inverse, and uses a lookup table
 * for bytes.
 */
#include "engine/math/LinearColor.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace engine {

float GetShownFromLight(float light) {
    return light <= 0.0031308f ? light * 12.92f : 1.055f * std::pow(light, 1 / 2.4f) - 0.055f;
}

float GetLightFromShown(float shown) {
    return shown <= 0.04045f ? shown / 12.92f : std::pow((shown + 0.055f) / 1.055f, 2.4f);
}

std::uint8_t GetByteFromLight(float light) {
    constexpr float most = 65535;
    static const std::vector<std::uint8_t> bytes = [] {
        std::vector<std::uint8_t> list;
        // Filled once, on the first call. Near black, the curve is so steep that a byte spans only
        // about 20 entries. Light 0.5 reads entry 32768, which holds 188.
        for (int i = 0; i <= static_cast<int>(most); ++i)
            list.push_back(static_cast<std::uint8_t>(GetShownFromLight(static_cast<float>(i) / most) * 255 + 0.5f));
        return list;
    }();
    return bytes[static_cast<std::size_t>(std::clamp(light, 0.f, 1.f) * most + 0.5f)];
}

} // namespace engine
