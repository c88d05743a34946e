/*
 * Paints the images of the title screen and stores them as PNG files under ui/, with the lettered
 * ones made anew for each entry of sheetLanguages. AddTitleSheets is the entry point. The
 * background and the illustration are functions from a position to a colour, with x and y from 0
 * to 1 and y upwards. Both use PaintMist and GetShare, so a change to either affects how the two
 * images meet at their edges. AddSheet stores a picture as a pair of files, AddPlainSheet as a
 * single one.
 */
#include "world/tools/Files.h"
#include "world/ui/Brushes.h"
#include "world/ui/Sheets.h"
#include "world/ui/TitlePictures.h"
#include "world/ui/VillagePicture.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace world {
namespace {

const Lettering titleLetters{FromHex(0xFFFDF0), FromHex(0xF6DDA4), FromHex(0x1C2F52), 5};
const Lettering smallLetters{FromHex(0xFFFFFF), FromHex(0xFFF3D6), FromHex(0x1C2F52), 3};

// Deterministic smooth noise from 0 to 1.
float GetCloud(Vector2 p) {
    // Hashes a grid corner to a value below 1. The cast goes through int because coordinates can
    // be negative, and converting a negative float straight to an unsigned type is undefined.
    const auto corner = [](float x, float y) {
        std::uint32_t value = static_cast<std::uint32_t>(static_cast<int>(x)) * 0x9E3779B1u ^
                              static_cast<std::uint32_t>(static_cast<int>(y)) * 0x85EBCA77u;
        value = (value ^ value >> 15) * 0x2C1B3C6Du;
        return static_cast<float>((value ^ value >> 13) & 0xFFFF) / 65536;
    };
    // The four weights are 0.5, 0.25, 0.125 and 0.0625, so the sum stays below 0.9375 and averages
    // about 0.47, the value that PaintMist subtracts.
    float sum = 0, weight = 0.5f;
    for (int octave = 0; octave < 4; ++octave, p = p * 2.03f + Vector2{7.3f, 1.9f}, weight *= 0.5f) {
        const float x = std::floor(p.x), y = std::floor(p.y);
        const float u = SmoothStep(0, 1, p.x - x), v = SmoothStep(0, 1, p.y - y);
        sum += weight * std::lerp(std::lerp(corner(x, y), corner(x + 1, y), u),
                                  std::lerp(corner(x, y + 1), corner(x + 1, y + 1), u), v);
    }
    return sum;
}

// The morning mist at the left edge of the background, beyond which the screen is white. It lies lower and reaches
// further behind the copyright notice, so that this is on white as a whole. Positions are those in the background.
Color PaintMist(Vector2 at) {
    constexpr Vector2 shade{0.6f, -0.8f};
    // Starts with white whose opacity falls from 1 at x 0.01 to 0 at x 0.035. Below y 0.285, 0.175
    // is subtracted from x first, which moves this edge to 0.185 and 0.21.
    Color c{1, 1, 1, SmoothStep(0.035f, 0.01f, at.x - 0.175f * SmoothStep(0.31f, 0.285f, at.y))};
    const float fluff = 0.022f * (GetCloud(at * 34.f) - 0.47f) + 0.012f * (GetCloud(at * 90.f) - 0.47f);
    for (const float layer : {0.f, 1.f}) // the thin one behind the thick one
        for (int i = 0; i < 22; ++i) {
            const auto row = static_cast<float>(i);
            const float swing = std::sin(row * 2.4f + layer * 2), size = 0.042f + 0.014f * std::sin(row * 3.7f + layer);
            const bool isLow = i >= 16; // the last ones are side by side, at the upper edge of the low part
            // Rows 0 to 15 climb the left edge, from y 0.27 to 0.99 in steps of 0.048. Rows 16 to
            // 21 run along the top of the low part, from x 0.015 to 0.165.
            const Vector2 middle = isLow ? Vector2{0.03f * (row - 15.5f), 0.275f + 0.012f * swing}
                                         : Vector2{0.022f + 0.016f * swing, 0.27f + 0.048f * row};
            const Vector2 from = at - middle - Vector2{0.02f * (1 - layer), 0.012f * (1 - layer)};
            const float out = Length(from) - size + fluff;
            // Shading grows towards the lower right of a puff, but is zero up to x 0.01, so that
            // the strip at the image's edge stays white.
            const float dark = SmoothStep(0.2f, 1.1f, Dot(from, shade) / size) * SmoothStep(0.01f, 0.05f, at.x);
            Lay(c, Lerp(FromHex(0xFFFFFF), FromHex(0xC9DDEF), dark * (isLow ? 0.4f : 0.8f)),
                Cover(out, 0.009f) * (0.55f + 0.45f * layer));
        }
    return c;
}

// Returns the opacity at the upper and lower edges of an image, which are visible on tall screens.
float GetShare(float height) { return SmoothStep(0, 0.06f, height) * SmoothStep(1, 0.94f, height); }

// A morning sky over a lake between mountains. Phones only show its centre.
Color PaintBackground(Vector2 at) {
    const Vector2 sun{0.36f, 0.56f};
    const float glow = Length((at - sun) * Vector2{1, 1.2f});
    const Color haze = Lerp(FromHex(0xFFE3B0), FromHex(0xBCE2F6), SmoothStep(0.47f, 0.64f, at.y));
    Color c = Lerp(haze, FromHex(0x3E86D6), SmoothStep(0.55f, 0.9f, at.y));
    c = Lerp(c, FromHex(0xFFF6D8), Cover(glow - 0.1f, 0.16f) * 0.8f);
    const float cloud = GetCloud({at.x * 5, at.y * 13});
    c = Lerp(c, FromHex(0xFFFAF0), SmoothStep(0.5f, 0.72f, cloud) * SmoothStep(0.47f, 0.62f, at.y) * 0.85f);
    c = Lerp(c, FromHex(0xFFFFF4), Cover(Length(at - sun) - 0.035f, 0.002f));
    // From far to near, the base height falls from 0.53 to 0.486 and the share of warm haze from
    // 0.35 to 0.15, while the outline gets flatter and finer.
    for (int range = 0; range < 3; ++range) {
        const auto near = static_cast<float>(range);
        const float top =
            0.53f - near * 0.022f +
            (GetCloud({at.x * (4 + near * 3) + near * 9.1f, near * 3.7f}) - 0.45f) * (0.17f - near * 0.04f);
        const Color color = Lerp(FromHex(0x9FBEDC), FromHex(0x4E8878), near / 2);
        c = Lerp(c, Lerp(color, FromHex(0xFFE9C4), 0.35f - near * 0.1f), Cover(at.y - top, 0.001f));
    }
    constexpr float shore = 0.455f;
    // The water replaces the colour instead of blending with it, so whatever the mountains put
    // below the shore disappears.
    if (at.y < shore) {
        const float depth = (shore - at.y) / shore;
        c = Lerp(FromHex(0xBFE6E4), FromHex(0x2574A8), SmoothStep(0, 0.7f, depth));
        // Dividing by the depth enlarges the waves towards the viewer: x is scaled by about 47 at
        // the shore and by about 11 at the bottom edge.
        const float wave = GetCloud({at.x * 14 / (0.3f + depth), 30 / (0.12f + depth)});
        c = Lerp(c, FromHex(0xFFFFFF), SmoothStep(0.56f, 0.66f, wave) * 0.35f);
        const float gleam = std::abs(at.x - sun.x) - 0.03f - depth * 0.1f;
        c = Lerp(c, FromHex(0xFFF2C0), Cover(gleam, 0.05f) * SmoothStep(0.38f, 0.6f, wave) * 0.9f);
    }
    Lay(c, PaintMist(at), SmoothStep(0.058f, 0.05f, at.x)); // the illustration contains the rest of it
    return Lerp(FromHex(0xFFFFFF), c, GetShare(at.y));
}

Color PaintTree(Vector2 p) { // `p` starts at the tree's foot; one unit is its height
    // The crown stays within about 0.41 to the sides and 1.03 above the foot, so this limit
    // doesn't cut it. Larger balls or offsets need a larger limit.
    if (std::abs(p.x) > 0.5f || p.y < 0 || p.y > 1.2f)
        return {0, 0, 0, 0};
    const float lean = p.x - 0.05f * std::sin(p.y * 5);
    Color c{0, 0, 0, 0};
    const float trunk = std::abs(lean) - 0.045f - 0.05f * std::exp(-p.y * 14);
    Lay(c, Lerp(FromHex(0x5C3B28), FromHex(0xA0704A), SmoothStep(-0.05f, 0.05f, -lean)),
        Cover(std::max(trunk, std::max(-p.y, p.y - 0.6f)), 0.003f));
    constexpr Vector2 balls[] = {{-0.2f, 0.52f},  {0.22f, 0.5f},  {0, 0.6f},
                                 {-0.14f, 0.74f}, {0.15f, 0.74f}, {0.01f, 0.84f}};
    for (const Vector2 ball : balls) {
        const Vector2 from = p - ball;
        const float rough = 0.165f + 0.03f * GetCloud(p * 18 + ball * 40.f);
        const float light = std::clamp(0.45f + (from.y - from.x * 0.6f) * 3, 0.f, 1.f);
        Lay(c, Lerp(FromHex(0x2E6B35), FromHex(0xA9D65A), light), Cover(Length(from) - rough, 0.004f));
    }
    return c;
}

// The foreground: the village at the lake, and a meadow with trees. It is dark behind the small print, which is
// slightly below the tree on wide screens, and at the bottom on others.
Color PaintIllustration(Vector2 at) {
    Color c{0, 0, 0, 0};
    constexpr float villageSize = 0.165f;
    // The village's unit is 0.165 of the image and its shore lies at height 0.513. The second
    // argument is the size of one of the 1024 pixels in village units, about 0.006.
    Lay(c, PaintVillage((at - Vector2{0.4625f, 0.513f}) / villageSize, 1 / (1024 * villageSize)), 1);
    // The ground is lowest near the middle, at about 0.3, and rises to 0.35 at the left edge and
    // 0.39 at the right one, plus the noise.
    const float ground = 0.3f + 0.09f * SmoothStep(0.45f, 1, at.x) + 0.05f * SmoothStep(0.5f, 0, at.x) +
                         0.012f * GetCloud({at.x * 9, 2});
    const auto plant = [&](float x, float foot, float height) {
        Lay(c, PaintTree((at - Vector2{x, foot}) / height), 1);
    };
    // Planted before the meadow, which hides its foot: the ground is above 0.36 here and the foot
    // at 0.345. The large tree comes after the meadow and the path, and so stands in front of
    // them.
    plant(0.8f, 0.345f, 0.2f);
    const float grass = GetCloud({at.x * 120, at.y * 26});
    // An ellipse four times as wide as high, and a band that is full below 0.13. Taking the larger
    // value keeps their overlap from getting darker.
    const float shade = std::max(Cover(Length((at - Vector2{0.74f, 0.28f}) * Vector2{0.25f, 1}) - 0.04f, 0.02f),
                                 SmoothStep(0.2f, 0.13f, at.y));
    const Color meadow =
        Lerp(Lerp(FromHex(0x3F8236), FromHex(0xB9DE68), SmoothStep(0.02f, 0.38f, at.y) * 0.7f + grass * 0.3f),
             FromHex(0x1D4427), shade * 0.9f);
    Lay(c, meadow, Cover(at.y - ground - grass * 0.006f, 0.002f));
    const float path = std::abs(at.x - 0.5f - 0.16f * std::sin((0.34f - at.y) * 9)) - 0.012f - (0.34f - at.y) * 0.2f;
    Lay(c, Lerp(Lerp(FromHex(0xD8B27C), FromHex(0xEFD4A2), grass), FromHex(0x4A4A34), shade * 0.85f),
        Cover(path, 0.006f) * Cover(at.y - ground + 0.004f, 0.003f));
    plant(0.9f, 0.33f, 0.42f);
    // The client shows this image at 1280 pixels and the background at 1521, with this distance between their centres.
    constexpr Vector2 fromBackground{-47, -84};
    // Converts to pixels from the centre, applies the shift, and converts to a position in the
    // background, so that the mist continues across both images. The centre of this image becomes
    // about (0.469, 0.445) there.
    Lay(c, PaintMist(((at - Vector2{0.5f, 0.5f}) * 1280 + fromBackground) / 1521 + Vector2{0.5f, 0.5f}), 1);
    // Fades by opacity at the heights where PaintBackground fades to white.
    c.a *= GetShare(at.y);
    return c;
}

void PaintTitleSheet(Picture& sheet, bool japanese) {
    sheet.PaintPixels({226, 28, 180, 180}, [](Vector2 p, Vector2 half) {
        return PaintEmblem((p / (half.y * 2)) + Vector2{0.5f, 0.5f});
    });
    sheet.PaintPixels({60, 304, 512, 32}, [](Vector2 p, Vector2 half) {
        const float thick = 2.4f * std::max(1 - std::abs(p.x) / half.x, 0.f);
        Color c{0, 0, 0, 0};
        Lay(c, FromHex(0x1C2F52), Cover(std::abs(p.y) - thick - 2, 0.7f) * Cover(std::abs(p.x) - half.x + 14, 8));
        Lay(c, FromHex(0xF2CB6C), Cover(std::abs(p.y) - thick, 0.7f));
        const float stone = std::abs(p.x) + std::abs(p.y);
        // The sum of the two distances makes a diamond. Painting it at 14, 12 and 7 leaves a dark
        // rim of 2 and a golden one of 5 around the middle.
        Lay(c, FromHex(0x1C2F52), Cover(stone - 14, 0.8f));
        Lay(c, FromHex(0xF2CB6C), Cover(stone - 12, 0.8f));
        Lay(c, FromHex(0x58C4D0), Cover(stone - 7, 0.8f));
        return c;
    });
    Lettering name = titleLetters;
    name.typeface = japanese ? Typeface::Bold : Typeface::Serif;
    sheet.Write({4, 176, 624, 140}, japanese ? "ブライトミア" : "Brightmere", japanese ? 100 : 96, name);
    sheet.Write({66, 332, 500, 40}, japanese ? "光の湖と旅人たちの物語" : "A tale of travellers and a lake of light",
                30, smallLetters);

    sheet.Write({0, 376, 328, 56}, japanese ? "画面をタップしてはじめる" : "TAP TO START", 30, smallLetters);
    PaintAreas(sheet,
               {{0, 432, 328, 74, Panel(GetNavyPanel())},
                {328, 376, 88, 88,
                 Overlay({Icon(Disc({0, 0}, 0.9f), FromHex(0xF2CB6C)), Icon(Disc({0, 0}, 0.8f), FromHex(0x35578A), 0),
                          Icon(Join({Line({-0.36f, 0.3f}, {0.36f, 0.3f}, 0.15f), Line({-0.36f, 0}, {0.36f, 0}, 0.15f),
                                     Line({-0.36f, -0.3f}, {0.36f, -0.3f}, 0.15f)}),
                               FromHex(0xFFF6E0))})}});
    // This lies within the navy panel, so it has to be written after the panel is painted.
    sheet.Write({8, 440, 312, 58}, japanese ? "アカウント引き継ぎ" : "Account transfer", 27, smallLetters);
}

void AddPlainSheet(Files& files, const std::string& name, int size, Color (*paint)(Vector2)) {
    Picture picture(size, size);
    picture.Paint({0, 0, 1, 1}, paint, 1);
    files.Add("ui/" + name + ".png", picture.ToPng());
}

} // namespace

void AddTitleSheets(Files& files) {
    AddPlainSheet(files, "001_bg", 1024, PaintBackground);
    AddPlainSheet(files, "001_opbg", 64, [](Vector2 at) { return Lerp(FromHex(0x0B1426), FromHex(0x1C2F52), at.y); });
    Picture illustration(1024, 1024);
    illustration.Paint({0, 0, 1, 1}, PaintIllustration, 1);
    AddSheet(files, {"001_illust"}, illustration);

    for (const SheetLanguage& language : sheetLanguages) {
        const std::string folder = std::string(language.folder) + "/";
        Picture title(1024, 512);
        PaintTitleSheet(title, language.japanese);
        AddSheet(files, {folder + "001_localize"}, title);

        Picture recommended(64, 64);
        PaintAreas(recommended,
                   {{0, 0, 64, 64, Overlay({Panel(GetNavyPanel()), Icon(Star(5, 0.66f, 0.3f), FromHex(0xF2CB6C))})}});
        files.Add("ui/" + folder + "001_recommend_game.png", recommended.ToPng());

        const char* const captions[][2] = {{"光の湖のほとりから、", "旅がはじまる。"},
                                           {"仲間とともに、", "まだ見ぬ地へ。"}};
        const char* const english[][2] = {{"By the lake of light", "a journey begins."},
                                          {"Together with friends", "to lands unseen."}};
        // The lines are 70 high and start at 186 and 256, so the block ends at 326 and is centred
        // on 256, half of the picture's height. File names count from 1.
        for (int i = 0; i < 2; ++i) {
            Picture caption(512, 512);
            for (int line = 0; line < 2; ++line)
                caption.Write({0, 186 + 70.f * static_cast<float>(line), 512, 70},
                              (language.japanese ? captions : english)[i][line], 44, smallLetters);
            files.Add("ui/" + folder + "001_opmoji" + std::to_string(i + 1) + ".png", caption.ToPng());
        }
    }
}

// Spreads the colours before encoding, so that both files come from the same state of the picture;
// this works on the caller's picture, not on a copy. Encoding happens once, however many names
// there are. The name "001_illust" gives ui/001_illust.png and ui/001_illust_a.png.
void AddSheet(Files& files, std::initializer_list<std::string> names, Picture& picture) {
    picture.SpreadColors();
    const std::vector<std::uint8_t> colors = picture.ToPng(), cover = picture.ToAlphaPng();
    for (const std::string& name : names) {
        files.Add("ui/" + name + ".png", colors);
        files.Add("ui/" + name + "_a.png", cover);
    }
}

} // namespace world
