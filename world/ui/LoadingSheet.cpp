/*
 * Draws six frames of a running figure side by side and stores them as a PNG. AddLoadingSheet
 * paints one frame into each 64-pixel cell, and Runner derives the pose from a single phase angle,
 * which drives the legs, arms, body height and scarf. No state passes from one frame to the next.
 */
#include "world/tools/Files.h"
#include "world/ui/Brushes.h"
#include "world/ui/Sheets.h"

#include <cmath>

namespace world {
namespace {

// The running hero as a small figure, in an animation of six frames.
Brush Runner(int step) {
    // Step 6 would equal step 0, so the animation repeats without a jump.
    const float phase = static_cast<float>(step) / 6 * fullTurn;
    // The absolute value makes the body rise twice in a cycle, once for each leg.
    const float bob = std::abs(std::sin(phase)) * 0.07f;
    const auto leg = [&](float side) {
        // The foot is lifted only while the swing grows, so it moves forward through the air and
        // back along the ground. For side 0, step 0 puts it at -0.84 + 0.24 = -0.6 and step 3 at
        // -0.84.
        const float swing = std::sin(phase + side), lift = std::max(std::cos(phase + side), 0.f);
        const Vector2 hip{-0.04f, -0.36f + bob}, foot{hip.x + swing * 0.36f, -0.84f + lift * 0.24f};
        const Vector2 knee = (hip + foot) * 0.5f + Vector2{0.1f, 0.04f};
        return Overlay(
            {Icon(Join({Line(hip, knee, 0.15f), Line(knee, foot, 0.15f)}), FromHex(0x5C4A66)),
             Icon(Join({Line((knee + foot) * 0.5f, foot, 0.18f), Line(foot, foot + Vector2{0.12f, 0.01f}, 0.15f)}),
                  FromHex(0x9A5A34))});
    };
    const auto arm = [&](float side) {
        const float swing = std::sin(phase + side);
        const Vector2 shoulder{-0.05f, -0.06f + bob},
            hand = shoulder + Vector2{swing * 0.32f, -0.2f + 0.1f * swing * swing};
        return Overlay(
            {Icon(Line(shoulder, hand, 0.14f), FromHex(0xF8F4EC)), Icon(Disc(hand, 0.075f), FromHex(0xF8D2B4))});
    };
    // The scarf's free corners move in opposite directions, so its end widens and narrows around
    // 0.22.
    const float flutter = std::sin(phase * 2) * 0.06f;
    const Vector2 head{0.06f, 0.36f + bob};
    // The light of a lantern, as the loading screen is black.
    const Brush light = [](Vector2 p, Vector2 half) {
        // Here p is in pixels. The alpha falls from 0.55 at the centre to 0 at half the cell's
        // height, so the glow ends within its own frame.
        return FromHex(0xFFB45A) * Color{1, 1, 1, 0.55f * SmoothStep(1, 0, Length(p) / half.y)};
    };
    // Later entries cover earlier ones, so the limbs half a cycle apart come first and lie behind
    // the body.
    return Overlay({
        light,
        arm(3.14159f),
        leg(3.14159f),
        leg(0),
        Icon(Polygon({{-0.36f, -0.48f + bob}, {0.26f, -0.48f + bob}, {0.13f, 0.02f + bob}, {-0.17f, 0.02f + bob}}),
             FromHex(0x2C9AA0)),
        arm(0),
        Icon(Polygon({{-0.1f, 0.08f + bob},
                      {-0.62f, 0.16f + bob + flutter},
                      {-0.58f, -0.06f + bob - flutter},
                      {-0.1f, -0.06f + bob}}),
             FromHex(0xE24038)),
        Icon(Join({Disc(head + Vector2{-0.06f, 0.05f}, 0.41f), Disc(head + Vector2{-0.34f, -0.2f}, 0.14f)}),
             FromHex(0xE2661A)),
        Icon(Disc(head + Vector2{0.09f, -0.07f}, 0.29f), FromHex(0xFBDCC2), 0),
        Icon(Polygon({head + Vector2{-0.26f, 0.0f}, head + Vector2{-0.16f, 0.34f}, head + Vector2{0.26f, 0.3f},
                      head + Vector2{0.36f, 0.02f}, head + Vector2{0.22f, 0.1f}, head + Vector2{0.06f, 0.04f},
                      head + Vector2{-0.08f, 0.1f}}),
             FromHex(0xE2661A), 0),
        Icon(Line(head + Vector2{0.06f, -0.04f}, head + Vector2{0.06f, -0.13f}, 0.075f), FromHex(0x3A2A3A), 0),
        Icon(Line(head + Vector2{0.25f, -0.04f}, head + Vector2{0.25f, -0.13f}, 0.075f), FromHex(0x3A2A3A), 0),
        Icon(Line({-0.08f, 0.01f + bob}, {0.16f, 0.01f + bob}, 0.12f), FromHex(0xE24038)),
    });
}

} // namespace

void AddLoadingSheet(Files& files) {
    Picture sheet(512, 64);
    // The count must match the divisor in Runner.
    for (int step = 0; step < 6; ++step)
        PaintAreas(sheet, {{64 * static_cast<float>(step), 0, 64, 64, Runner(step)}});
    sheet.SpreadColors();
    files.Add("ui/000_loadingicon01.png", sheet.ToPng());
}

} // namespace world
