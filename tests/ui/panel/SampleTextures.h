#pragma once

#include "engine/graphics/Texture.h"

#include <algorithm>
#include <cstdint>
#include <memory>
#include <vector>

namespace game {

// Creates textures for panels, so that tests need no files. Rows count from the top.
class SampleTextures {
public:
    template <class Paint>
    static std::shared_ptr<engine::Texture2D> Make(int width, int height, Paint paint) {
        std::vector<std::uint8_t> pixels;
        for (int row = height - 1; row >= 0; --row)
            for (int x = 0; x < width; ++x) {
                const engine::Color32 color = paint(x, row);
                pixels.insert(pixels.end(), {color.r, color.g, color.b, color.a});
            }
        auto texture = std::make_shared<engine::Texture2D>(width, height, engine::TextureFormat::Rgba32, pixels);
        texture->SetWrap(engine::TextureWrap::Clamp);
        return texture;
    }

    // A bright border of three pixels around a dark centre.
    static std::shared_ptr<engine::Texture2D> Frame() {
        return Make(48, 48, [](int x, int y) {
            const int edge = std::min({x, y, 47 - x, 47 - y});
            return edge < 3 ? engine::Color32(250, 230, 160, 255) : engine::Color32(40, 60, 110, 255);
        });
    }
    // The digits 0 to 9, 16 x 24 pixels each, as on a seven-segment display.
    static std::shared_ptr<engine::Texture2D> Digits() {
        static constexpr int segments[] = {0x77, 0x24, 0x5D, 0x6D, 0x2E, 0x6B, 0x7B, 0x25, 0x7F, 0x6F};
        return Make(160, 24, [](int x, int y) {
            const int digit = segments[x / 16], column = x % 16;
            const bool left = column >= 2 && column < 5, right = column >= 11 && column < 14;
            const bool across = column >= 2 && column < 14, upper = y >= 2 && y < 12, lower = y >= 12 && y < 22;
            const bool lit = (digit & 1 && across && y >= 2 && y < 5) || (digit & 2 && left && upper) ||
                             (digit & 4 && right && upper) || (digit & 8 && across && y >= 10 && y < 13) ||
                             (digit & 16 && left && lower) || (digit & 32 && right && lower) ||
                             (digit & 64 && across && y >= 19 && y < 22);
            return lit ? engine::Color32() : engine::Color32(0, 0, 0, 0);
        });
    }
    // Four quadrants: red and green above, blue and white below.
    static std::shared_ptr<engine::Texture2D> Fields() {
        return Make(64, 64, [](int x, int y) {
            const engine::Color32 fields[] = {{220, 60, 60, 255}, {70, 190, 90, 255}, {60, 110, 230, 255}, {}};
            return fields[x / 32 + y / 32 * 2];
        });
    }
    // The alpha texture of a disc.
    static std::shared_ptr<engine::Texture2D> Disc() {
        return Make(64, 64, [](int x, int y) {
            const int dx = 2 * x - 63, dy = 2 * y - 63;
            const std::uint8_t alpha = dx * dx + dy * dy < 62 * 62 ? 255 : 0;
            return engine::Color32(alpha, alpha, alpha, 255);
        });
    }
};

} // namespace game
