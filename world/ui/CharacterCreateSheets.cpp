/*
 * Draws the sprite sheets for character creation and stores them as PNG files: one sheet without
 * text, then one with painted words for each entry of `sheetLanguages`. The small functions build
 * a `Brush`, which returns the colour at a point `p` measured from the centre of an area with half
 * size `half`, or a `Shape`, which returns a distance that is negative inside. In both, y grows
 * upwards, while the rectangles on a sheet count y downwards. `PaintAreas` applies brushes to
 * rectangles, text is written over them, and the finished picture is encoded last.
 */
#include "world/tools/Files.h"
#include "world/ui/Brushes.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace world {
namespace {

// Sprites without text, shared by all languages

Color GetHue(float hue) { // returns a fully bright colour; `hue` goes from 0 to 1
    const auto channel = [hue](float at) {
        // The remainder makes the hue wrap, so 0 and 1 are both red. A channel is full up to 1/6
        // away from its own hue and gone from 1/3 on: at hue 1/6, red and green are both 1, which
        // gives yellow.
        const float distance = std::abs(std::remainder(hue - at, 1.f)) * 6;
        return std::clamp(2 - distance, 0.f, 1.f);
    };
    return {channel(0), channel(1.f / 3), channel(2.f / 3), 1};
}

// The track of a slider. The hues begin and end at the centre of the thumb's end positions.
Brush SliderTrack(bool hues) {
    return [=](Vector2 p, Vector2 half) {
        // The track is always 28 pixels high, whatever the height of its area.
        const float out = GetDistanceToBox(p, {half.x - 2, 14}, 12);
        // The thumb's area is 64 pixels wide, so its centre stays 32 pixels from either end. In a
        // 368 pixel wide area, x -152 gives hue 0 and x 152 gives hue 1; the clamp keeps the ends
        // beyond them red.
        const Color fill =
            hues ? GetHue(std::clamp((p.x + half.x - 32) / (2 * half.x - 64), 0.f, 1.f)) : Color{1, 1, 1, 1};
        Color c{0, 0, 0, 0};
        Lay(c, FromHex(0x4A4038), Cover(out, 0.7f));
        // Two pixels further in than the dark shape below, which remains visible as an outline.
        Lay(c, fill, Cover(out + 2, 0.7f));
        return c;
    };
}

// A slider's track with a marked centre. Its colour is light, so that the labels at its ends stay readable.
Brush PlainTrack() {
    return [track = SliderTrack(false)](Vector2 p, Vector2 half) {
        Color c = track(p, half);
        // The light fill reaches 12 pixels from the middle, so the mark ends just before the
        // outline.
        if (std::abs(p.y) < 11)
            Lay(c, FromHex(0xC99A4E), Cover(std::abs(p.x) - 1, 0.6f));
        return c * Color{1, 0.97f, 0.88f, 1};
    };
}

Brush Pad() {
    return [](Vector2 p, Vector2 half) {
        PanelLook look = GetNavyPanel();
        look.radius = 18;
        look.rimWidth = 3;
        Color c = Panel(look)(p, half);
        const float inside = Cover(GetDistanceToBox(p, half - Vector2{8, 8}, 12), 0.6f);
        const auto line = [&](float at, float strength) {
            Lay(c, gold, inside * strength * Cover(std::abs(at) - 0.6f, 0.6f));
        };
        // Seven lines in each direction, 45 pixels apart, from -135 to 135. The two through the
        // centre are stronger and show the neutral position.
        for (int i = -3; i <= 3; ++i) {
            const float strength = i == 0 ? 0.8f : 0.2f;
            line(p.x - static_cast<float>(i) * 45, strength);
            line(p.y - static_cast<float>(i) * 45, strength);
        }
        return c;
    };
}

Brush Thumb(Color color) { return Overlay({Icon(Disc({0, 0}, 0.62f), gold), Icon(Disc({0, 0}, 0.46f), color, 0)}); }

Shape LeftArrow(float size) {
    return Polygon({{-0.62f * size, 0}, {0.42f * size, 0.72f * size}, {0.42f * size, -0.72f * size}});
}

Brush Cursor(Color color, Color arrow) {
    // With an area of 112 x 120, the badge has a half size of 48 and its centre at (4, 12). It
    // therefore ends exactly at the upper edge, y 60, and 4 pixels before the right one.
    return [badge = Badge(color, LeftArrow(0.8f), arrow)](Vector2 p, Vector2 half) {
        // The client shows these buttons in the lower corners of the screen, where their outer and lower edges are cut
        // off. Centre the badge in the visible part.
        return badge(p - Vector2{4, 12}, {half.x - 8, half.x - 8});
    };
}

// The background of help texts. Its upper edge fades into the scene.
Brush HelpBand() {
    return [](Vector2 p, Vector2 half) {
        Color c = navy;
        // The fade is 60 pixels high at any size. In the 160 pixel high area it runs from y 20 to
        // y 80.
        c.a = 0.82f * (1 - SmoothStep(half.y - 60, half.y, p.y));
        return c;
    };
}

Brush TitleBand() {
    return [](Vector2 p, Vector2 half) {
        Color c = Lerp(FromHex(0x1C2F52), FromHex(0x35578A), (p.y / half.y + 1) / 2);
        c.a = 0.95f;
        Lay(c, gold, Cover(std::abs(p.y - half.y + 3) - 1, 0.6f));
        return c;
    };
}

Brush Ornament() { // at the left of the title
    // The line ends at 0.6, behind the star, whose left tip is at 0.38. The star must come after
    // the line to hide that end.
    return Overlay({Icon(Line({-1.5f, 0}, {0.6f, 0}, 0.1f), gold, 0), Icon(Move(Star(4, 0.62f, 0.2f), {1, 0}), gold),
                    Icon(Disc({-1.5f, 0}, 0.14f), gold, 0)});
}

Brush Plate() {
    PanelLook look = GetCreamPanel();
    look.radius = 30;
    look.rimWidth = 4;
    look.margin = 4;
    return [panel = Panel(look)](Vector2 p, Vector2 half) {
        Color c = panel(p, half);
        // Mirroring x lets one diamond serve both ends. Its centre is 34 pixels from the edge,
        // which is x 50 and -50 on the 168 pixel wide plate.
        const Vector2 at{std::abs(p.x) - half.x + 34, p.y};
        Lay(c, deepGold, Cover(std::abs(at.x) + std::abs(at.y) - 9, 0.7f)); // a small gem at either end
        return c;
    };
}

Brush Button(Color top, Color bottom, Color rim = FromHex(0xC99A4E)) {
    PanelLook look = WithColors(GetCreamPanel(), top, bottom);
    look.radius = 14;
    look.rim = rim;
    return Panel(look);
}

Brush Frame() { // marks the selected option
    return [](Vector2 p, Vector2 half) {
        const float out = GetDistanceToBox(p, half - Vector2{3, 3}, 14);
        // A soft glow around the same centre line as the solid rim below. The middle stays
        // transparent, so the option remains visible through the frame.
        Color c = orange * Color{1, 1, 1, 0.4f * Cover(std::abs(out + 3) - 6, 3)};
        Lay(c, FromHex(0xFFC24A), Cover(std::abs(out + 3) - 3, 0.7f));
        return c;
    };
}

Brush PageDots() {
    return [](Vector2 p, Vector2 half) {
        const bool isCurrent = p.x < 0;
        // Each half of the area has its own dot, centred in that half. A dot with a radius above
        // `half.x / 2` would be cut off at the middle.
        const Vector2 at{isCurrent ? p.x + half.x / 2 : p.x - half.x / 2, p.y};
        Color c{0, 0, 0, 0};
        Lay(c, navy, Cover(Length(at) - (isCurrent ? 10.f : 7.f), 0.7f));
        Lay(c, isCurrent ? gold : silver * Color{1, 1, 1, 0.8f}, Cover(Length(at) - (isCurrent ? 8.f : 5.f), 0.7f));
        return c;
    };
}

Brush ScrollPart(Color color) {
    return [=](Vector2 p, Vector2 half) {
        Color c{0, 0, 0, 0};
        // In an area 8 pixels wide, the half width is 3.5, equal to the radius, so the ends are
        // semicircles.
        Lay(c, color, Cover(GetDistanceToBox(p, half - Vector2{0.5f, 0.5f}, 3.5f), 0.5f));
        return c;
    };
}

void AddCommonPictures(Files& files) {
    const Color light = FromHex(0xFFFDF5), shade = FromHex(0xF1E4C6), chosen = FromHex(0xFFF0A0),
                chosenShade = FromHex(0xF7C94F), pale = FromHex(0xB9B4AC), paleShade = FromHex(0x9C968C);
    PanelLook box = GetNavyPanel();
    box.radius = 14;
    Picture sheet(1024, 1024);
    // Each entry is x, y, width, height and brush. The rectangles don't overlap, so their order
    // doesn't matter; a new one must keep clear of the others.
    PaintAreas(sheet, {{504, 0, 64, 64, Thumb(cream)},
                       {568, 0, 64, 64, Thumb(orange)},
                       {136, 0, 368, 48, SliderTrack(false)},
                       {0, 744, 368, 48, PlainTrack()},
                       {0, 792, 368, 48, SliderTrack(true)},
                       {0, 248, 368, 368, Pad()},
                       {480, 272, 64, 64, Icon(LeftArrow(0.62f), gold)},
                       {136, 56, 104, 104, Button({1, 1, 1, 1}, FromHex(0xF4F0E8), FromHex(0xB9A88A))},
                       {240, 56, 104, 104, Button(chosen, chosenShade)},
                       {344, 56, 104, 104, Frame()},
                       {0, 616, 208, 64, Button(light, shade)},
                       {0, 680, 208, 64, Button(chosen, chosenShade)},
                       {208, 616, 208, 64, Button(pale, paleShade)},
                       {424, 160, 168, 56, Button(light, shade)},
                       {424, 216, 168, 56, Button(pale, paleShade)},
                       {448, 80, 168, 80, Plate()},
                       {368, 392, 64, 32, PageDots()},
                       {24, 0, 112, 120, Cursor(blue, cream)},
                       {368, 272, 112, 120, Cursor(FromHex(0x7C828C), silver)},
                       {4, 0, 16, 160, HelpBand()},
                       {0, 168, 320, 72, TitleBand()},
                       {32, 120, 72, 40, Ornament()},
                       {368, 160, 56, 56, Panel(box)},
                       {328, 192, 40, 16, Icon(Polygon({{0, 0.8f}, {-2, -0.8f}, {2, -0.8f}}), gold)},
                       {328, 168, 8, 24, ScrollPart(navy * Color{1, 1, 1, 0.6f})},
                       {336, 168, 8, 24, ScrollPart(gold)}});
    sheet.SpreadColors();
    files.Add("ui/002_characreate.png", sheet.ToPng());
}

// Sprites for each language, whose text is part of the image

struct BigButton {
    // Upper edge of the button's row in the sheet, in pixels.
    float y;
    Color color;
    Shape mark;
    const char *japanese, *english;
};

// Draws the normal and the selected state side by side.
void PaintBigButton(Picture& sheet, const BigButton& button, bool japanese) {
    for (const bool isChosen : {false, true}) {
        PanelLook look = isChosen ? WithColors(GetCreamPanel(), FromHex(0xFFF0A0), FromHex(0xF7C94F)) : GetCreamPanel();
        look.radius = 30;
        look.rimWidth = isChosen ? 6 : 4;
        look.margin = 6;
        const float x = isChosen ? 216 : 0;
        const Brush badge = Badge(button.color, button.mark);
        // The panel is built once and captured by value, instead of being built again for each
        // pixel.
        PaintAreas(sheet, {{x, button.y, 216, 216, [=, panel = Panel(look)](Vector2 p, Vector2 half) {
                                Color c = panel(p, half);
                                // The badge spans y -42 to 90, and the text below begins 152
                                // pixels from the top, at y -44. Enlarging or lowering the badge
                                // makes the two collide.
                                Lay(c, badge(p - Vector2{0, 24}, {66, 66}), 1);
                                return c;
                            }}});
        sheet.Write({x + 16, button.y + 152, 184, 44}, japanese ? button.japanese : button.english, 34,
                    {FromHex(0x5A4632), FromHex(0x3A2A1C), cream, 3});
    }
}

Shape RoundArrow() { // a circular arrow with its tip at the right
    // The block removes the ring's right side from y -0.04 to 0.44. The arrowhead fills only the
    // part below 0.12, so a gap remains between it and the ring's other end.
    return Join({Cut(Ring(0.5f, 0.16f), Block({0.5f, 0.2f}, {0.3f, 0.24f})),
                 Polygon({{0.28f, 0.12f}, {0.78f, 0.12f}, {0.53f, -0.24f}})});
}
Shape BackArrow() {
    // Each line begins where the previous one ends, which makes the strokes one continuous hook.
    // The arrowhead at its upper end points to the left.
    return Join({Line({-0.2f, 0.2f}, {0.3f, 0.2f}, 0.17f), Line({0.3f, 0.2f}, {0.46f, -0.1f}, 0.17f),
                 Line({0.46f, -0.1f}, {0.2f, -0.4f}, 0.17f), Line({0.2f, -0.4f}, {-0.2f, -0.4f}, 0.17f),
                 Polygon({{-0.62f, 0.2f}, {-0.14f, 0.56f}, {-0.14f, -0.16f}})});
}

void PaintWords(Picture& sheet, bool japanese) {
    const Shape man = Join({Cut(Disc({-0.14f, -0.14f}, 0.42f), Disc({-0.14f, -0.14f}, 0.26f)),
                            Line({0.14f, 0.14f}, {0.52f, 0.52f}, 0.15f), Line({0.22f, 0.55f}, {0.55f, 0.55f}, 0.15f),
                            Line({0.55f, 0.22f}, {0.55f, 0.55f}, 0.15f)});
    const Shape woman = Join({Cut(Disc({0, 0.2f}, 0.4f), Disc({0, 0.2f}, 0.24f)), Line({0, -0.16f}, {0, -0.68f}, 0.15f),
                              Line({-0.26f, -0.44f}, {0.26f, -0.44f}, 0.15f)});
    const auto sliders = [](int count) {
        // `count` is captured by value, because the returned shape is called after `sliders` has
        // returned.
        return [count](Vector2 p) {
            float nearest = 1e9f;
            for (int i = 0; i < count; ++i) {
                // This is 0.18 * (count - 1 - 2 * i), so the rows are 0.36 apart and centred: 0.18
                // and -0.18 for two, 0.54 to -0.54 for four.
                const float y = 0.3f * (static_cast<float>(count - 1) - 2 * static_cast<float>(i)) / 2 * 1.2f;
                const float x = i % 2 ? 0.2f : -0.2f;
                // The smallest distance joins all lines and knobs into one shape.
                nearest = std::min({nearest, Line({-0.5f, y}, {0.5f, y}, 0.08f)(p), Disc({x, y}, 0.13f)(p)});
            }
            return nearest;
        };
    };
    // The rows are 216 pixels high, and the last one ends at 864, where the round buttons begin.
    for (const BigButton& button :
         {BigButton{0, blue, man, "男性", "Male"}, BigButton{216, FromHex(0xE8709A), woman, "女性", "Female"},
          BigButton{432, green, sliders(2), "かんたん", "Simple"},
          BigButton{648, violet, sliders(4), "こだわり", "Detailed"}})
        PaintBigButton(sheet, button, japanese);

    const Color reload = FromHex(0x58B848), back = orange;
    const auto paintRound = [&](float x, Color color, const Shape& mark, const char* text) {
        // The badge reaches down to 960, but its text begins at 940. The text has to be written
        // second, or the badge would cover it.
        PaintAreas(sheet, {{x + 8, 864, 96, 96, Badge(color, mark)}});
        sheet.Write({x + 2, 940, 108, 34}, text, 25, {cream, cream, navy, 4});
    };
    const char* const reloadText = japanese ? "ほかの姿" : "Others";
    const char* const backText = japanese ? "戻す" : "Undo";
    paintRound(0, reload, RoundArrow(), reloadText);
    paintRound(112, yellow, RoundArrow(), reloadText);
    paintRound(224, back, BackArrow(), backText);
    paintRound(336, yellow, BackArrow(), backText);

    // The settings shared by the three states of the button. The loop below passes the top and
    // bottom colours of each state.
    PanelLook ok = WithColors(GetCreamPanel(), FromHex(0xFFC277), FromHex(0xE8772E));
    ok.radius = 24;
    ok.rim = FromHex(0xFFF0C4);
    ok.rimWidth = 4;
    ok.margin = 4;
    const Color colors[][2] = {{FromHex(0xFFC277), FromHex(0xE8772E)},
                               {FromHex(0xFFE98A), FromHex(0xF2B431)},
                               {FromHex(0xB9B4AC), FromHex(0x8C867C)}};
    for (int i = 0; i < 3; ++i) {
        const float y = 80 * static_cast<float>(i);
        PaintAreas(sheet, {{432, y, 224, 80, Panel(WithColors(ok, colors[i][0], colors[i][1]))}});
        sheet.Write({444, y + 10, 200, 60}, japanese ? "決定" : "OK", 42, {cream, cream, FromHex(0x5A3A26), 4});
    }
}

} // namespace

void AddCharacterCreateSheets(Files& files) {
    AddCommonPictures(files);
    for (const SheetLanguage& language : sheetLanguages) {
        // A new picture for each language, so that no words of the previous one remain. The layout
        // is the same for all of them; only the texts differ.
        Picture sheet(1024, 1024);
        PaintWords(sheet, language.japanese);
        sheet.SpreadColors();
        // The folder is the only part of the name that distinguishes the languages, so it must be
        // unique.
        files.Add("ui/" + std::string(language.folder) + "/002_localize.png", sheet.ToPng());
    }
}

} // namespace world
