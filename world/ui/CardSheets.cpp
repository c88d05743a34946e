// The shared parts of the card game's cards, and other sprites of its table. All cards are 368 x 512.

#include "world/things/Cards.h"
#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <string>

namespace world {
namespace {

// The pictures below are created with the literal size 368 x 512, which must change together with
// these. `zephRim` is the distance from the card's edge to the opening of its frame.
constexpr float zephWidth = 368, zephHeight = 512, zephRim = 18;
// AddCardSheet pairs these by index with its `signs` and `places`, so all three must keep the same
// order.
const Color elementColors[] = {red, blue, brown, green}; // fire, water, earth, wind

// The radius is also that of the outer edge in AddCardFrames, so that the frames follow the card's
// corners.
PanelLook MakeCardLook(Color top, Color bottom, Color rim) {
    return {.top = top, .bottom = bottom, .rim = rim, .rimWidth = 6, .radius = 30};
}

void AddCardSides(Files& files) {
    Picture front(368, 512), back(368, 512);
    PaintAreas(front, {{0, 0, zephWidth, zephHeight, Panel(MakeCardLook(cream, FromHex(0xE8D8B4), gold))}});
    const Shape star = Star(8, 0.62f, 0.3f), rays = Star(16, 0.86f, 0.66f);
    const Brush pattern = [](Vector2 p, Vector2) { // a net of small diamonds
        // The distance to the nearest multiple of 46, at most 23. Applied to x + y and x - y, it
        // gives two sets of diagonal lines that cross to form the diamonds.
        const auto wave = [](float at) { return std::abs(std::remainder(at, 46.f)); };
        return Color{0.95f, 0.8f, 0.42f, 0.28f * Cover(std::min(wave(p.x + p.y), wave(p.x - p.y)) - 1.5f, 1)};
    };
    // Half the square is 130 pixels, which is the unit of these shapes: the star's tips are 0.62 *
    // 130, or about 81 pixels, from the centre. An edge of 0 leaves out the dark outline, so only
    // the star has one.
    const Brush middle = Put(Overlay({Icon(rays, FromHex(0x2C4474), 0), Icon(Ring(0.7f, 0.04f), gold, 0),
                                      Icon(star, gold), Icon(Disc({0, 0}, 0.16f), cream, 0)}),
                             {0, 0}, 130);
    const Brush inside = [=](Vector2 p, Vector2 half) {
        Color c = Overlay({pattern, middle})(p, half);
        // Clips the net and the emblem to a rounded box 20 pixels within the card.
        c.a *= Cover(GetDistanceToBox(p, half - Vector2{20, 20}, 18), 1);
        return c;
    };
    const Brush line = [](Vector2 p, Vector2 half) {
        Color c = gold;
        c.a = Cover(std::abs(GetDistanceToBox(p, half - Vector2{20, 20}, 18)) - 2, 1);
        return c;
    };
    PaintAreas(back, {{0, 0, zephWidth, zephHeight,
                       Overlay({Panel(MakeCardLook(FromHex(0x35538C), navy, gold)), inside, line})}});
    files.Add("ui/106_card_f.png", front.ToPng());
    files.Add("ui/106_card_b.png", back.ToPng());
    // One alpha picture is made, from the front. The back's panel has the same size, margin and
    // radius, so its outline is the same.
    files.Add("ui/106_card_a.png", front.ToAlphaPng());
}

// A frame for each rank. They differ in their colours only, because they share the alpha channel.
void AddCardFrames(Files& files) {
    const struct {
        Color light, dark;
    } ranks[] = {{FromHex(0xC89A6A), FromHex(0x7A5232)},
                 {FromHex(0xE2ECF4), FromHex(0x7C8EA4)},
                 {FromHex(0x9ADCB4), FromHex(0x2E7A62)},
                 {FromHex(0xFFE08A), FromHex(0xB87818)},
                 {FromHex(0xFFB4D8), FromHex(0x7A3CB0)}};
    // `rank` is increased where the file's name is built, so the order of the colours above
    // decides the numbers 1 to 5.
    for (int rank = 1; const auto& [light, dark] : ranks) {
        Picture frame(368, 512);
        const Brush look = [&](Vector2 p, Vector2 half) {
            const float outer = GetDistanceToBox(p, half - Vector2{2, 2}, 30),
                        inner = GetDistanceToBox(p, half - Vector2{zephRim, zephRim}, 18);
            // The absolute values fold the four corners into one. The result is the offset from a
            // knob's centre, 30 pixels from both edges, and is positive towards the middle of the
            // card.
            const Vector2 corner{half.x - 30 - std::abs(p.x), half.y - 30 - std::abs(p.y)};
            const float knob = Length(corner) - 20;
            // On a straight side, `outer` is 2 - d and `inner` is 18 - d at d pixels from the
            // edge. This gives about 0.99 at d = 2 and 0.79 at d = 18, so the outer border is
            // darker than the inner one.
            const float band = std::abs((outer + inner) / zephRim + 0.1f); // 0 along its middle
            Color c = Lerp(light, dark, std::clamp(band + 0.45f - 0.5f * p.y / half.y, 0.f, 1.f));
            // The highlight is moved 4 pixels towards the side and 4 towards the card's middle
            // height, mirrored in each corner by the folding above.
            if (knob < 0)
                c = Lerp(light, dark, SmoothStep(4, 20, Length(corner + Vector2{4, -4})));
            // Joins the band, which is inside `outer` but outside `inner`, with the knobs. It must
            // not depend on the rank, because the alpha picture has one name for all of them.
            const float cover = std::max(Cover(std::max(outer, -inner), 1), Cover(knob, 1));
            c.a = cover;
            return c;
        };
        PaintAreas(frame, {{0, 0, zephWidth, zephHeight, look}});
        frame.SpreadColors();
        files.Add("ui/106_zeph_card_frame_" + std::to_string(rank++) + ".png", frame.ToPng());
        files.Add("ui/106_zeph_card_frame_a.png", frame.ToAlphaPng());
    }
}

// Digits, the signs of the elements, and the plate for the four values: fire above, water left, earth below, wind
// right.
void AddCardSheet(Files& files) {
    Picture sheet(512, 512);
    for (int digit = 0; digit < 10; ++digit)
        sheet.Write({48 * static_cast<float>(digit), 2, 48, 60}, std::to_string(digit), 50,
                    {.top = Color::White(), .bottom = cream, .edge = FromHex(0x22283A), .edgeWidth = 4});
    const Shape signs[] = {Flame(), Drop(), Mountain(), Leaf()};
    for (std::size_t i = 0; i < std::size(signs); ++i)
        PaintAreas(sheet, {{72 * static_cast<float>(i), 64, 72, 72, Badge(elementColors[i], signs[i])}});
    // Offsets from the plate's centre with y upwards. The discs reach 80 + 41 = 121 pixels, just
    // within half the plate's height of 122.
    const Vector2 places[] = {{0, 80}, {-80, 0}, {0, -80}, {80, 0}};
    const Brush plate = [&](Vector2 p, Vector2) {
        Color c{0, 0, 0, 0};
        Lay(c, FromHex(0x22283A), 0.85f * Cover(Length(p) - 84, 1));
        for (std::size_t i = 0; i < std::size(places); ++i) {
            const float out = Length(p - places[i]);
            Lay(c, gold, Cover(out - 41, 1));
            Lay(c, elementColors[i] * Color{0.86f, 0.86f, 0.86f, 1}, Cover(out - 37, 1));
        }
        return c;
    };
    PaintAreas(sheet, {{0, 136, 248, 244, plate}});
    AddSheet(files, {"106_zeph_card"}, sheet);
}

// Adds sprites for duels: the victory counters, and the name plates of field effects.
void AddTableSheets(Files& files) {
    Picture sheet(512, 256);
    PanelLook counter = WithColors(GetNavyPanel(), Color::White(), FromHex(0xD8DCE8));
    counter.rim = gold;
    counter.radius = 26;
    // The name plate is 72 pixels wide and fades over the right 56, so only its left 16 pixels
    // keep their full opacity.
    PaintAreas(sheet, {{0, 0, 240, 176, Panel(counter)},
                       {376, 0, 72, 80, Fade({.right = 56}, Panel(GetNavyPanel()))},
                       {448, 0, 40, 40, Coin(gold, Star(5, 0.9f, 0.42f), cream)},
                       {448, 40, 40, 40, Icon(Ring(0.7f, 0.18f), silver)},
                       {488, 0, 24, 8, Flat(gold)}});
    AddSheet(files, {"106_base"}, sheet);

    // A quarter of the cloth; the others are its mirror images around the lower right corner.
    Picture cloth(512, 512);
    cloth.Paint({0, 0, 1, 1}, [](Vector2 at) {
        // Measures from the lower right corner, the centre of the whole cloth, in shares of the
        // picture's side.
        const Vector2 p{1 - at.x, at.y};
        const float out = Length(p), ring = std::min(std::abs(out - 0.62f), std::abs(out - 0.66f));
        Color c = Lerp(FromHex(0x2F7A6C), FromHex(0x123A44), SmoothStep(0, 1.3f, out));
        // Multiplying the angle by the distance gives a length along the arc, so that the width
        // below doesn't grow outwards with the angle.
        const float ray = std::abs(std::remainder(std::atan2(p.y, p.x), 0.3927f)) * out; // 16 rays
        // The rays taper from the centre towards nothing at the inner ring, 0.62, and are cut off
        // at 0.6, shortly before it.
        Lay(c, FromHex(0x57A08A), 0.35f * Cover(ray - 0.012f * (1 - out / 0.62f), 0.004f) * Cover(out - 0.6f, 0.01f));
        Lay(c, gold, 0.55f * Cover(ring - 0.004f, 0.002f));
        return c;
    });
    files.Add("ui/106_bg.png", cloth.ToPng());
}

} // namespace

void AddCardSheets(Files& files) {
    AddCardSides(files);
    AddCardFrames(files);
    AddCardSheet(files);
    AddTableSheets(files);
}

} // namespace world
