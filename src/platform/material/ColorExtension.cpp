/*
 * Converts colours between RGB and HSV by splitting the hue circle into six sectors of 1/6 each.
 * Both directions return alpha 1, whatever the input's alpha.
 */
#include "platform/material/ColorExtension.h"

#include <algorithm>

namespace game {

engine::Color ColorExtension::HSVToRGB(float h, float s, float v) {
    if (s == 0)
        return {v, v, v, 1};
    const float h6 = 6 * h;
    const int i = static_cast<int>(h6);
    const float f = h6 - static_cast<float>(i);
    const float p = (1 - s) * v, q = (1 - f * s) * v, t = (1 - (1 - f) * s) * v;
    // Hue 1 gives i = 6 and f = 0, so the default case returns the same red as hue 0.
    switch (i) {
        case 1:
            return {q, v, p, 1};
        case 2:
            return {p, v, t, 1};
        case 3:
            return {p, q, v, 1};
        case 4:
            return {t, p, v, 1};
        case 5:
            return {v, p, q, 1};
        default:
            return {v, t, p, 1};
    }
}

engine::Color ColorExtension::RGBToHSV(engine::Color color) {
    const float max = std::max({color.r, color.g, color.b});
    const float d = max - std::min({color.r, color.g, color.b});
    if (max == 0)
        return {0, 0, 0, 1};
    if (d == 0)
        return {0, 0, max, 1};
    float h = max == color.r   ? (color.g - color.b) / d
              : max == color.g ? (color.b - color.r) / d + 2
                               : (color.r - color.g) / d + 4;
    // Hues between magenta and red come out negative: (1, 0, 0.5) gives -0.5, which becomes 5.5.
    if (h < 0)
        h += 6;
    return {h / 6, d / max, max, 1};
}

} // namespace game
