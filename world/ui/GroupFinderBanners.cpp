// The images above the descriptions in the group finder, a small scene for each activity.

#include "world/tools/Files.h"
#include "world/ui/Brushes.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <cmath>
#include <utility>
#include <vector>

namespace world {
namespace {

// The scenes place everything in pixels from the centre of this area, with y pointing up, so x
// runs from -256 to 256 and y from -100 to 100. Another size would not scale them.
constexpr Vector2 bannerSize{512, 200};

// Brushes in pixels from the banner's centre.
Brush Fill(Shape shape, Color color, float softness = 0.7f) {
    // Shapes give a distance that is negative inside, and Cover turns it into opacity, with
    // `softness` setting how wide the edge fades. Only alpha is multiplied, so a translucent
    // colour stays translucent.
    return [=, shape = std::move(shape)](Vector2 p, Vector2) {
        return color * Color{1, 1, 1, Cover(shape(p), softness)};
    };
}
Brush Shine(Vector2 middle, float radius, Color color) {
    return [=](Vector2 p, Vector2) {
        // The clamp must come before the squaring, or the light would grow again beyond the
        // radius. Halfway out, 0.5 * 0.5 leaves a quarter of the colour's own opacity.
        const float near = std::max(1 - Length(p - middle) / radius, 0.f);
        return color * Color{1, 1, 1, near * near};
    };
}
Brush Sky(Color top, Color bottom) {
    return [=](Vector2 p, Vector2 half) { return Lerp(bottom, top, SmoothStep(-0.5f * half.y, half.y, p.y)); };
}
Brush Hills(float height, float swing, float width, float start, Color top, Color bottom) {
    return [=](Vector2 p, Vector2 half) {
        // A faster wave of 30 percent breaks the regularity of the first, and `start` shifts only
        // the first. The ridge stays within 1.3 times `swing` of `height`: 2 and 16 give at most
        // 22.8.
        const float edge = height + swing * std::sin(p.x / width + start) + swing * 0.3f * std::sin(p.x / width * 2.7f);
        return Lerp(bottom, top, SmoothStep(-half.y, edge, p.y)) * Color{1, 1, 1, Cover(p.y - edge, 0.8f)};
    };
}

// Layers are painted in the order in which they were added, so a scene adds its sky first and
// whatever covers something else after it. The brushes run after the scene's function has
// returned, so they must hold copies of its local values, not references.
struct Painting {
    std::vector<Brush> layers; // from back to front
    void Add(Brush layer) { layers.push_back(std::move(layer)); }
    // Adds a shape with an outline. `size` is half of its height.
    void Place(Shape shape, Color color, Vector2 at, float size, float edge = 1.2f) {
        Add(Put(Icon(std::move(shape), color, edge), at, size));
    }
};

// A friendly face for monsters.
void AddFaceMarks(Painting& painting, Vector2 at, float size) {
    // All offsets are fractions of `size`, so the face scales with its body. `at` lies midway
    // between the eyes. The body must be added before this call, or it would hide the face.
    for (const float side : {-1.f, 1.f}) {
        painting.Add(Fill(Disc(at + Vector2{side * 0.3f * size, 0}, 0.09f * size), FromHex(0x2A2A40)));
        painting.Add(Fill(Disc(at + Vector2{side * 0.5f * size, -0.17f * size}, 0.1f * size),
                          FromHex(0xFF9C8C) * Color{1, 1, 1, 0.7f}));
    }
    painting.Add(
        Fill(Line(at + Vector2{-0.08f * size, -0.17f * size}, at + Vector2{0.08f * size, -0.17f * size}, 0.07f * size),
             FromHex(0x2A2A40)));
}

// Lanterns along a path through the forest at night.
Painting PaintLanternWalk() {
    Painting scene{{Sky(FromHex(0x16284E), FromHex(0x3A6488))}};
    for (int row = 0; row < 3; ++row) { // trunks, from back to front
        const auto near = static_cast<float>(row);
        const Color color = Lerp(FromHex(0x2E5272), FromHex(0x10203A), near / 2);
        for (int i = 0; i < 9; ++i) {
            const float x =
                -270 + 66 * static_cast<float>(i) + 21 * near + 17 * std::sin(static_cast<float>(i * 3 + row));
            // Keeps trunks off the path, and by more the nearer the row is: 22, 56 and 90 pixels
            // on either side of the middle.
            if (std::abs(x) > 22 + 34 * near)
                scene.Add(Fill(Line({x, -100}, {x + 6 * std::sin(x), 110}, 8 + 7 * near), color, 1));
        }
        // Each row's ground goes over the feet of its own trunks but behind the trunks of the next
        // row.
        scene.Add(Hills(-62 - 12 * near, 5, 60, near * 2, Lerp(FromHex(0x2F5E62), FromHex(0x173A38), near / 2),
                        FromHex(0x122C30)));
    }
    scene.Add(Fill(Polygon({{-84, -108},
                            {-40, -88},
                            {-2, -76},
                            {6, -66},
                            {2, -58},
                            {8, -58},
                            {16, -66},
                            {18, -76},
                            {44, -88},
                            {76, -108}}),
                   FromHex(0xB08A5A), 4));
    // Sorted from left to right, since the next loop hangs a cord between neighbours. Eight lamps
    // need seven cords, so the limit of that loop has to follow any change to this list.
    const Vector2 lamps[] = {{-214, 18}, {-148, 2}, {-88, -4}, {-40, -12}, {46, -12}, {96, -2}, {158, 6}, {222, 22}};
    for (int i = 0; i < 7; ++i)
        scene.Add(Fill(Line(lamps[i] + Vector2{0, 18}, lamps[i + 1] + Vector2{0, 18}, 1.6f), FromHex(0x0C1626)));
    for (const Vector2 lamp : lamps) {
        const float size = 8 + 0.05f * std::abs(lamp.x);
        scene.Add(Shine(lamp, size * 4.5f, FromHex(0xFFB24A) * Color{1, 1, 1, 0.75f}));
        scene.Place(Join({Block({0, 0}, {0.62f, 0.66f}, 0.4f), Block({0, 0.78f}, {0.26f, 0.12f})}), FromHex(0xF7863A),
                    lamp, size);
        // Comes after the lantern's body, so this bright core lies in front of it while the wide
        // halo stays behind.
        scene.Add(Shine(lamp, size * 0.9f, FromHex(0xFFF4B8)));
    }
    for (int i = 0; i < 26; ++i) {
        const auto fly = static_cast<float>(i);
        scene.Add(Shine({250 * std::sin(fly * 2.3f), -20 + 70 * std::sin(fly * 4.1f)}, 4, FromHex(0xEFF7A0)));
    }
    return scene;
}

// Old Quartz at a tea table in the cave.
Painting PaintTeaParty() {
    Painting scene{{Sky(FromHex(0x2A2450), FromHex(0x6A5698))}};
    scene.Add(Shine({0, 10}, 190, FromHex(0xB79AF0) * Color{1, 1, 1, 0.6f}));
    for (int i = 0; i < 12; ++i) { // crystals at both sides
        // Even crystals go left and odd ones right, each 15 pixels further out than the last.
        // Starting at 96 leaves the middle free for the host.
        const float side = i % 2 ? 1.f : -1.f, out = 96 + 15 * static_cast<float>(i),
                    tall = 46 + 34 * std::abs(std::sin(out));
        const float x = side * out, lean = side * 0.22f * tall;
        const Color color = Lerp(FromHex(0x6FC8F0), FromHex(0xB07AE8), std::abs(std::sin(out * 2)));
        scene.Add(Fill(Polygon({{x - 11, -80},
                                {x - 11 + lean, tall - 76},
                                {x + lean * 1.2f, tall - 56},
                                {x + 11 + lean, tall - 76},
                                {x + 11, -80}}),
                       color));
        scene.Add(Fill(Polygon({{x - 11, -80}, {x - 11 + lean, tall - 76}, {x + lean * 1.2f, tall - 56}, {x, -80}}),
                       FromHex(0xFFFFFF) * Color{1, 1, 1, 0.35f}));
    }
    scene.Add(Hills(-66, 5, 70, 1, FromHex(0x54467C), FromHex(0x352C58)));
    // The host
    for (const float x : {-26.f, 0.f, 24.f})
        scene.Place(Polygon({{-0.4f, -0.9f}, {-0.45f, 0.3f}, {0, 0.95f}, {0.45f, 0.3f}, {0.4f, -0.9f}}),
                    FromHex(0x9AE0FF), {x * 1.1f, 60 - std::abs(x) * 0.4f}, 20);
    scene.Place(Polygon({{-0.95f, -0.8f}, {-0.9f, 0.2f}, {-0.5f, 0.72f}, {0.4f, 0.78f}, {0.88f, 0.3f}, {0.98f, -0.8f}}),
                FromHex(0x9C96AE), {0, 4}, 56, 1.6f);
    AddFaceMarks(scene, {0, 14}, 48);
    for (const float side : {-1.f, 1.f}) // bushy brows
        scene.Add(Fill(Line({side * 7, 22}, {side * 25, 27}, 6), FromHex(0xE8E4F0)));
    // The table
    const Shape cloth =
        Join({Block({0, -52}, {152, 7}, 5), Polygon({{-147, -52}, {147, -52}, {134, -120}, {-134, -120}})});
    // Taking 1.6 from the distance makes the shape 1.6 pixels larger all round. The cloth added
    // next covers all but that rim, which remains as an outline.
    scene.Add(Fill([=](Vector2 p) { return cloth(p) - 1.6f; }, FromHex(0x4A3A50)));
    scene.Add(Fill(cloth, FromHex(0xFBEBD8)));
    scene.Add([=](Vector2 p, Vector2) { // folds
        // The comparison counts as 0 or 1 and keeps the folds off the table top, and Cover clips
        // them to the cloth. The folds repeat every 2 * pi * 9, about 57 pixels.
        return FromHex(0xC9A0A8) *
               Color{1, 1, 1, 0.5f * SmoothStep(0.3f, 1, std::sin(p.x / 9)) * (p.y < -62) * Cover(cloth(p), 0.7f)};
    });
    scene.Add(Fill(Block({0, -62}, {146, 2}), FromHex(0xE0788C)));
    const auto cup = [&](float x) {
        scene.Place(Join({Polygon({{-0.7f, 0.45f}, {0.7f, 0.45f}, {0.42f, -0.6f}, {-0.42f, -0.6f}}),
                          Move(Ring(0.26f, 0.14f), {0.78f, 0.05f}), Block({0, -0.72f}, {0.8f, 0.1f}, 0.1f)}),
                    FromHex(0xF6FAFF), {x, -38}, 15);
        for (const float rise : {0.f, 9.f})
            scene.Add(Fill(Line({x - 3 + rise * 0.4f, -22 + rise}, {x + 2 - rise * 0.4f, -14 + rise}, 3),
                           Color{1, 1, 1, 0.45f}, 2));
    };
    cup(-96);
    cup(92);
    scene.Place(Join({Disc({0, -0.15f}, 0.62f), Block({0, 0.52f}, {0.3f, 0.08f}, 0.05f), Disc({0, 0.7f}, 0.12f),
                      Line({0.5f, -0.1f}, {1, 0.42f}, 0.2f), Move(Ring(0.34f, 0.13f), {-0.68f, -0.05f})}),
                FromHex(0x5AA8D8), {-46, -31}, 24);
    scene.Place(Polygon({{-0.9f, -0.5f}, {-0.7f, 0.25f}, {0.7f, 0.25f}, {0.9f, -0.5f}}), FromHex(0xD89A58), {44, -42},
                17);
    scene.Place(Join({Disc({-0.4f, 0}, 0.4f), Disc({0.4f, 0}, 0.4f), Disc({0, 0.25f}, 0.4f)}), FromHex(0xFFE9C8),
                {44, -35}, 13);
    return scene;
}

// Dewdrops around a blanket on the meadow.
Painting PaintPicnic() {
    Painting scene{{Sky(FromHex(0x62B4EE), FromHex(0xE4F6F4))}};
    for (const auto& [x, y, size] :
         {Vector3{-170, 62, 17}, {-148, 68, 22}, {-122, 62, 16}, {120, 76, 15}, {142, 80, 18}, {164, 76, 13}})
        scene.Add(Fill(Disc({x, y}, size), Color{1, 1, 1, 0.85f}, 2));
    scene.Add(Hills(2, 16, 90, 0, FromHex(0xA6D4A0), FromHex(0x7FBE7A)));
    for (const float x : {-214.f, -186.f, 196.f, 226.f}) {
        scene.Add(Fill(Line({x, -20}, {x, 12}, 6), FromHex(0x8A6444)));
        scene.Place(Join({Disc({-0.35f, -0.2f}, 0.5f), Disc({0.35f, -0.2f}, 0.5f), Disc({0, 0.35f}, 0.5f)}),
                    FromHex(0x5FA84E), {x, 26}, 24);
    }
    scene.Add(Hills(-22, 7, 120, 2, FromHex(0xBCE07A), FromHex(0x5FA848)));
    scene.Add([](Vector2 p, Vector2) { // the chequered blanket, in perspective
        // `down` runs from 0 at the far edge, y = -26, to 1 at the near edge, y = -88, while half
        // the width grows from 96 to 158.
        const float down = (-26 - p.y) / 62, wide = 96 + 62 * down;
        const float u = p.x / wide;
        // Dividing by the width makes the columns fan out. The exponent below 1 makes the rows
        // deeper towards the viewer, from about 8 pixels for the farthest to 15 for the nearest.
        // The clamp at 0 is needed because a negative number raised to a fractional power is not a
        // number.
        const bool isRed = (static_cast<int>(std::floor(u * 6 + 20)) +
                            static_cast<int>(std::floor(std::pow(std::max(down, 0.f), 0.8f) * 5))) %
                           2;
        const float out = std::max(std::abs(p.x) - wide, std::max(p.y + 26, -88 - p.y));
        return (isRed ? FromHex(0xE0604E) : FromHex(0xFFF6E6)) * Color{1, 1, 1, Cover(out, 0.8f)};
    });
    // The helper may capture by reference because it runs only inside this function. The shadow's
    // shape is kept in the scene and called later, so it copies `at` and `size`.
    const auto dewdrop = [&](Vector2 at, float size) {
        scene.Add(Fill(
            [=](Vector2 p) {
                // Counting y three times flattens the circle: at size 36 the shadow reaches 28.8
                // pixels sideways but only 9.6 up and down, around a point 27 below the drop's
                // centre.
                return Length((p - at + Vector2{0, size * 0.75f}) * Vector2{1, 3}) - size * 0.8f;
            },
            Color{0.1f, 0.25f, 0.2f, 0.3f}, 5));
        scene.Place(Join({Disc({0, -0.18f}, 0.68f), Polygon({{-0.5f, 0.28f}, {0, 0.98f}, {0.5f, 0.28f}})}),
                    FromHex(0x6CC6F2), at, size, 1.6f);
        scene.Add(Shine(at + Vector2{-0.3f * size, 0.2f * size}, 0.3f * size, Color{1, 1, 1, 0.9f}));
        AddFaceMarks(scene, at - Vector2{0, 0.12f * size}, 0.85f * size);
    };
    dewdrop({-122, -22}, 36);
    dewdrop({126, -18}, 32);
    dewdrop({0, 6}, 27);
    // The basket, a loaf and an apple
    scene.Place(Join({Block({0, -0.3f}, {0.85f, 0.5f}, 0.15f), Cut(Ring(0.72f, 0.14f), Block({0, -0.6f}, {1, 0.6f}))}),
                FromHex(0xC98F52), {-34, -44}, 27, 1.4f);
    for (const float y : {-45.f, -53.f, -61.f})
        scene.Add(Fill(Line({-54, y}, {-14, y}, 1.6f), FromHex(0x8A5A30)));
    scene.Place(Join({Disc({-0.5f, 0}, 0.42f), Disc({0, 0.06f}, 0.48f), Disc({0.5f, 0}, 0.42f)}), FromHex(0xE0A050),
                {34, -46}, 20, 1.4f);
    scene.Place(Join({Disc({-0.2f, -0.1f}, 0.62f), Disc({0.2f, -0.1f}, 0.62f), Line({0, 0.4f}, {0.14f, 0.85f}, 0.14f)}),
                FromHex(0xE04A3E), {72, -62}, 13, 1.4f);
    return scene;
}

// Tents, flags and the cup.
Painting PaintTumbleCup() {
    Painting scene{{Sky(FromHex(0x58A6E4), FromHex(0xFFE7B8))}};
    scene.Add(Hills(-8, 14, 80, 1, FromHex(0x9CCB8C), FromHex(0x76B26C)));
    for (const auto& [x, size] : {Vector2{-178, 74}, {182, 70}, {-92, 48}, {96, 46}}) {
        const Vector2 foot{x, -44};
        const auto color = std::abs(x) > 100 ? FromHex(0xDB4B40) : FromHex(0x3F86D8);
        const auto tent = [=](Vector2 p) { // the signed distance from the tent, and the stripe's position
            const Vector2 q = (p - foot) / size;
            // Measured in tent sizes, the walls stand 0.6 from the middle up to a height of 0.55.
            // There the roof starts at 0.72, so it juts out, and it narrows to 0 at 1.15.
            const float half = q.y < 0.55f ? 0.6f : 0.72f * (1.15f - q.y) / 0.6f;
            // Scaled back to pixels, so that the outline has the same width on large and small
            // tents. The limit of 0.01 avoids a division by zero at the tip.
            return std::pair(std::max(std::abs(q.x) - half, std::max(-q.y, q.y - 1.15f)) * size,
                             q.x / std::max(half, 0.01f));
        };
        scene.Add([=](Vector2 p, Vector2) {
            const auto [out, stripe] = tent(p);
            // Within the tent the number runs from 7 to 14, which makes seven stripes. The odd
            // ones are coloured, so both outer stripes are and the middle one is not. As `stripe`
            // is relative to the width, they narrow towards the tip.
            const bool isColored = static_cast<int>(std::floor(stripe * 3.5f + 10.5f)) % 2;
            const float shade = 1 - 0.16f * SmoothStep(0, 1, stripe) - 0.12f * (p.y - foot.y < 0.55f * size);
            return Lerp(FromHex(0x5A4A48), (isColored ? color : FromHex(0xFFF6E6)) * Color{shade, shade, shade, 1},
                        Cover(out + 1.6f, 0.7f)) *
                   Color{1, 1, 1, Cover(out, 0.7f)};
        });
        scene.Add(Fill(Polygon({foot + Vector2{-0.16f * size, 0}, foot + Vector2{0, 0.5f * size},
                                foot + Vector2{0.16f * size, 0}}),
                       FromHex(0x5A3A3A)));
        scene.Add(Fill(Line(foot + Vector2{0, 1.12f * size}, foot + Vector2{0, 1.4f * size}, 2), FromHex(0x6E5038)));
        scene.Add(Fill(Polygon({foot + Vector2{0, 1.4f * size}, foot + Vector2{0.26f * size, 1.32f * size},
                                foot + Vector2{0, 1.24f * size}}),
                       yellow));
    }
    scene.Add(Hills(-40, 4, 100, 0, FromHex(0xB4DC74), FromHex(0x5FA848)));
    const Color flags[] = {red, yellow, blue, green, orange, violet};
    // The rope hangs at 70 in the middle and rises to 92 at both edges; the flags use the same
    // curve to stay attached.
    const auto getRope = [](float x) { return 70 + 22 * (x / 256) * (x / 256); };
    scene.Add(Fill([=](Vector2 p) { return std::abs(p.y - getRope(p.x)) - 1; }, FromHex(0x6E5038)));
    for (int i = 0; i < 17; ++i) {
        const float x = -256 + 32 * static_cast<float>(i), y = getRope(x);
        scene.Add(Fill(Polygon({{x - 10, y}, {x + 10, y}, {x, y - 22}}), flags[i % 6]));
    }
    scene.Add(Shine({0, -6}, 120, FromHex(0xFFF4C0) * Color{1, 1, 1, 0.9f}));
    scene.Place(
        Join(
            {Polygon({{-0.55f, 0.85f}, {0.55f, 0.85f}, {0.4f, 0.05f}, {0.12f, -0.2f}, {-0.12f, -0.2f}, {-0.4f, 0.05f}}),
             Move(Ring(0.26f, 0.1f), {-0.56f, 0.48f}), Move(Ring(0.26f, 0.1f), {0.56f, 0.48f}),
             Block({0, -0.35f}, {0.09f, 0.25f}), Block({0, -0.72f}, {0.42f, 0.16f}, 0.04f)}),
        gold, {0, -18}, 62, 2);
    scene.Place(Star(5, 0.9f, 0.42f), cream, {0, 13}, 15, 0);
    return scene;
}

// A signpost and leaves in the wind.
Painting PaintSurprise() {
    Painting scene{{Sky(FromHex(0x5CBCC8), FromHex(0xF4F2D0))}};
    scene.Add(Hills(-4, 18, 85, 2, FromHex(0xA4D2B4), FromHex(0x78B892)));
    scene.Add(Hills(-36, 12, 130, 0.5f, FromHex(0xB4DC7C), FromHex(0x559E58)));
    scene.Add([](Vector2 p, Vector2) { // the road forks behind the signpost
        // Both arms start at x = 8 on the lower edge and part with the square of `far`, reaching
        // 110 pixels to each side at y = -34. Meanwhile half the width of an arm shrinks from 28.6
        // to 2.6 pixels.
        const float far = SmoothStep(-100, -34, p.y), way = std::abs(p.x - 8) - 110 * far * far;
        return FromHex(0xEBD3A0) *
               Color{1, 1, 1, Cover(std::abs(way) - 26 * (1.1f - far), 2) * (p.y < -36 - 0.02f * std::abs(p.x))};
    });
    for (int i = 0; i < 4; ++i) { // gusts that end in a curl
        const auto gust = static_cast<float>(i);
        const Vector2 end{-150 + 105 * gust, 38 + 22 * std::sin(gust * 2.2f)};
        const float curl = 11 + 3 * std::sin(gust);
        scene.Add(Fill(
            [=](Vector2 p) {
                // The line meets the curl at its lowest point: where x reaches `end.x` the sine is
                // 0, and the line lies `curl` below `end`.
                const float wave = std::abs(p.y - end.y + curl - 5 * std::sin((p.x - end.x) / 30)) - 1.8f;
                const float line = std::max(wave, std::max(p.x - end.x, end.x - 95 - p.x));
                const Vector2 from = p - end;
                const float ring = std::max(std::abs(Length(from) - curl) - 1.8f, -from.x - 0.4f * from.y - 3);
                // The smaller distance joins line and curl into one shape, so the translucent
                // white does not build up where they meet.
                return std::min(line, ring);
            },
            Color{1, 1, 1, 0.8f}, 1));
    }
    scene.Place(Block({0, 0}, {0.08f, 1}), brown, {0, -26}, 66, 1.6f);
    const auto arrow = [&](float side, float y, Color color) {
        const Vector2 at{0, y};
        // Mirrors the board by `side`: the tip lies at x = 72 for 1 and at -72 for -1, and the
        // blunt end reaches 16 pixels past the middle of the post.
        const auto corner = [=](float x, float up) { return at + Vector2{side * x, up}; };
        scene.Add(Fill(
            Polygon({corner(-16, 12.5f), corner(54, 12.5f), corner(72, 0), corner(54, -12.5f), corner(-16, -12.5f)}),
            FromHex(0x4A3028)));
        scene.Add(Fill(
            Polygon({corner(-14, 10.5f), corner(53, 10.5f), corner(69, 0), corner(53, -10.5f), corner(-14, -10.5f)}),
            color));
        scene.Add(Fill(Line(corner(-4, 2), corner(44, 2), 2.5f), Lerp(color, navy, 0.5f)));
        scene.Add(Fill(Line(corner(-4, -4), corner(30, -4), 2.5f), Lerp(color, navy, 0.5f)));
    };
    arrow(1, 24, FromHex(0xE8B878));
    arrow(-1, -4, FromHex(0xF0C88C));
    for (int i = 0; i < 13; ++i) {
        const auto leaf = static_cast<float>(i);
        const Color colors[] = {green, orange, yellow};
        // Steps of 47 degrees give each of the 13 leaves its own angle. Added last, they fly in
        // front of the signpost.
        scene.Place(Turn(Leaf(), 47 * leaf), colors[i % 3],
                    {236 * std::sin(leaf * 1.9f + 0.4f), 8 + 72 * std::sin(leaf * 2.7f)}, 7 + 3 * std::sin(leaf), 1);
    }
    return scene;
}

} // namespace

void AddGroupFinderBanners(Files& files) {
    for (int i = 0; const auto paint : {PaintLanternWalk, PaintTeaParty, PaintPicnic, PaintTumbleCup, PaintSurprise}) {
        Picture picture(static_cast<int>(bannerSize.x), static_cast<int>(bannerSize.y));
        // The scene is built once, when the brush is made, and then serves all pixels. Its layers
        // are laid from first to last over a transparent start.
        PaintAreas(picture, {{0, 0, bannerSize.x, bannerSize.y, [scene = paint()](Vector2 p, Vector2 half) {
                                  Color c{0, 0, 0, 0};
                                  for (const Brush& layer : scene.layers)
                                      Lay(c, layer(p, half), 1);
                                  return c;
                              }}});
        // The numbers start at 1 and follow the order of the list above, so swapping two scenes
        // there swaps their files.
        const std::string name = "105_bana_" + std::to_string(++i);
        files.Add("ui/" + name + "/" + name + ".png", picture.ToPng());
    }
}

} // namespace world
