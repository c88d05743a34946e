/*
 * Checks conversions between colour formats in both directions, and that colour matrices with
 * neutral settings change nothing.
 */
#include "platform/material/ColorExtension.h"
#include "platform/material/ColorMatrix4x4.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using engine::Color;

// Hue, saturation and value travel in r, g and b of a Color, and hue runs from 0 to 1 instead of
// degrees: 0.5 is cyan and 5/6 magenta. Grey has no hue of its own, so converting it back must
// give 0.
TEST(ColorExtension, ConvertsHueSaturationAndValue) {
    const struct {
        Color hsv, rgb;
    } cases[] = {{{0, 1, 1, 1}, {1, 0, 0, 1}},
                 {{0.5f, 1, 1, 1}, {0, 1, 1, 1}},
                 {{5 / 6.f, 1, 1, 1}, {1, 0, 1, 1}},
                 {{0, 0, 0.5f, 1}, {0.5f, 0.5f, 0.5f, 1}}};
    for (const auto& [hsv, rgb] : cases) {
        const Color there = ColorExtension::HSVToRGB(hsv.r, hsv.g, hsv.b), back = ColorExtension::RGBToHSV(rgb);
        EXPECT_NEAR(there.r, rgb.r, 1e-5);
        EXPECT_NEAR(there.g, rgb.g, 1e-5);
        EXPECT_NEAR(there.b, rgb.b, 1e-5);
        EXPECT_NEAR(back.r, hsv.r, 1e-5);
        EXPECT_NEAR(back.g, hsv.g, 1e-5);
        EXPECT_NEAR(back.b, hsv.b, 1e-5);
    }
    // A hue of 1 is a full turn and must be red again, like 0.
    EXPECT_EQ(ColorExtension::HSVToRGB(1, 1, 1).r, 1);
}

// Red 0x11 ends up in the lowest byte and alpha 0xEE in the highest, whatever the byte order of
// the machine.
TEST(ColorExtension, PacksRedIntoTheLowestByte) {
    EXPECT_EQ(ColorExtension::ToRGBA8888({0x11, 0x22, 0x33, 0xEE}), 0xEE332211u);
    EXPECT_EQ(ColorExtension::FromRGBA8888(0xEE332211u), (engine::Color32{0x11, 0x22, 0x33, 0xEE}));
}

TEST(ColorMatrix4x4, NeutralValuesKeepColours) {
    engine::Matrix4x4 hue, saturation;
    ColorMatrix4x4::CreateHue(0, hue);
    ColorMatrix4x4::CreateSaturation(1, saturation);
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 4; ++column) {
            // The matrix is indexed by column first; the comparison gives 1 on the diagonal and 0
            // elsewhere, the identity.
            EXPECT_NEAR(hue.m[column][row], row == column, 1e-5);
            EXPECT_NEAR(saturation.m[column][row], row == column, 1e-5);
        }
}

} // namespace
} // namespace game
