// Building pieces and furniture for players' rooms. A cell of a room is 0.6 wide. Each piece is centred on its cells,
// with its front along z, and wall-mounted pieces have the wall behind them. Tables are one cell high, so that other
// objects can be placed on them.

#include "core/const/SceneConstants.h"
#include "world/scenery/Carpenter.h"
#include "world/scenery/Rooms.h"
#include "world/scenery/Scenery.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/tools/Portrait.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <tuple>
#include <utility>
#include <vector>

namespace world {
namespace {

// Only the colliders are built from these two. The pieces give their measures as plain numbers,
// mostly as half extents, so a block with a half width of 0.6 is 1.2 wide and covers two cells.
constexpr float cell = 0.6f, halfOfCell = cell / 2;
const Color candlelight = FromHex(0xFFE2A0), brass = FromHex(0xE0B45A), ink = FromHex(0x4A4A58);

// The name is more than a label: it begins the names and folders of the pieces, and the house
// plant and the picture compare it with "oak" or "lake" to choose a variant. Renaming a style
// moves its files and can change those two.
struct HomeStyle {
    std::string name;
    Color wood, dark, pale, plaster, cloth, linen, paint;
};
// The first entry must stay oak, because `AddBlocks` takes the colors of the stool and the round
// table, which have no style of their own, from index 0.
const HomeStyle homeStyles[] = {{"oak", FromHex(0xB08454), FromHex(0x7E5A3C), FromHex(0xD2AC76), FromHex(0xF6E9CE),
                                 FromHex(0xC25248), FromHex(0xFBF0DA), FromHex(0x5E86B8)},
                                {"lake", FromHex(0xE6E0D2), FromHex(0x8C9CA4), FromHex(0xF7F3EA), FromHex(0xD6E8EA),
                                 FromHex(0x3E9094), FromHex(0xFFFDF6), FromHex(0xEFA654)}};

// Helpers that append their shapes to the one mesh inherited from `Carpenter`. A piece is built by
// a row of calls on a fresh joiner, and its mesh is then moved out, so a joiner serves for one
// piece only.
class Joiner : public Carpenter {
public:
    // A surface of revolution. The outline consists of radius and height, from the bottom.
    void Turn(Vector3 foot, const std::vector<Vector2>& outline, Color color, int sides = 10) {
        // Each pair of neighbouring points becomes a ring of `sides` faces, so an outline of four
        // points gives three rings, and one with fewer than two points gives nothing. The ends
        // stay open unless the outline itself runs to radius 0.
        for (std::size_t i = 1; i < outline.size(); ++i)
            AddSheet(
                [&](float u, float v) {
                    const Vector2 at = Lerp(outline[i - 1], outline[i], v);
                    // A turn of 0 lies at the front, on +z. Reversing the sign would reverse the
                    // winding of the triangles. The least radius keeps a tiny ring where an
                    // outline ends at 0, as otherwise the corners there would fall together and
                    // leave triangles without area.
                    const float turn = -fullTurn * u, radius = std::max(at.x, 0.004f);
                    return foot + Vector3{std::sin(turn) * radius, at.y, std::cos(turn) * radius};
                },
                sides, 1, color);
    }
    void Cushion(Vector3 middle, Vector3 half, Color color) {
        // Thin cushions need small triangles, but the lower limit of 0.035 keeps their number
        // down. For the mattress, with half.y = 0.13, the size is 0.0585. For the seat of the
        // chair, with half.y = 0.04, it would be 0.018, so the limit applies.
        const float thinnest = std::min({half.x, half.y, half.z}),
                    size = std::max(std::min(half.y * 0.45f, thinnest), 0.035f); // of the triangles
        const Vector3 reach = half + Vector3::One() * (size * 1.05f); // a narrower box would leave sides open
        AddBody(Box(middle, half, thinnest * 0.9f), middle - reach, middle + reach, size, color);
    }
    // `half` is the distance of the legs' centres from the middle, with its y used along z.
    // `thickness` is half the width of a leg. The legs stand on the floor and end at `height`.
    void Legs(Vector2 half, float height, float thickness, Color color) {
        for (const float x : {-half.x, half.x})
            for (const float z : {-half.y, half.y})
                AddBlock({x, height / 2, z}, {thickness, height / 2, thickness}, color);
    }
    void Boards(Vector3 middle, Vector3 half, int count, Color color) { // side by side along x
        // This is half the width of one board. Four boards over a half width of 0.6 get 0.15 each
        // and have their middles at -0.45, -0.15, 0.15 and 0.45. Taking 0.004 off both sides
        // leaves visible gaps of 0.008, and a slightly darker tone for odd boards sets them apart
        // further.
        const float width = half.x / static_cast<float>(count);
        for (int i = 0; i < count; ++i)
            AddBlock(middle + Vector3{(static_cast<float>(i * 2 + 1) - static_cast<float>(count)) * width, 0, 0},
                     {width - 0.004f, half.y, half.z},
                     color * (i % 2 ? Color{0.94f, 0.93f, 0.92f, 1} : Color::White()));
    }
    // Two flat squares, one turned by 45 degrees against the other, make a blossom with eight
    // points, and a small brass cube sits on top as its centre.
    void Flower(Vector3 at, float size, Color color) {
        for (const float turn : {0.f, 45.f})
            AddBlock(at, {size, size * 0.35f, size}, color, Vector3{20, turn, 12});
        AddBlock(at + Vector3{0, size * 0.4f, 0}, Vector3::One() * size * 0.4f, brass, Vector3{0, 45, 0});
    }
};

// Building pieces

Mesh MakeInnerWall(const HomeStyle& style) {
    Joiner wall;
    // The depths differ on purpose: plaster 0.24, posts 0.265, strips 0.28. Surfaces at the same
    // depth would flicker where they overlap. The posts reach from 0.12 to 2.28, so that their
    // ends are hidden inside the strips at the floor and the top.
    wall.AddBlock({0, 1.2f, 0}, {0.6f, 1.2f, 0.24f}, style.plaster);
    wall.AddBlock({0, 0.1f, 0}, {0.6f, 0.1f, 0.28f}, style.dark);
    wall.AddBlock({0, 2.33f, 0}, {0.6f, 0.07f, 0.28f}, style.dark);
    for (const float x : {-0.55f, 0.55f})
        wall.AddBlock({x, 1.2f, 0}, {0.05f, 1.08f, 0.265f}, style.wood);
    // A member of a local object is not moved by a plain return, so without `std::move` the whole
    // mesh would be copied. The other builders do the same.
    return std::move(wall.mesh);
}

Mesh MakeWindowWall(const HomeStyle& style) {
    Joiner wall;
    // The plaster is split to leave an opening from 0.9 to 2.0 in height. The posts are wider than
    // those of the inner wall and narrow the opening to 0.92, and the crossed bars at 1.47 sit in
    // its middle, just above the sill.
    wall.AddBlock({0, 0.45f, 0}, {0.6f, 0.45f, 0.24f}, style.plaster);
    wall.AddBlock({0, 2.15f, 0}, {0.6f, 0.15f, 0.24f}, style.plaster);
    wall.AddBlock({0, 0.1f, 0}, {0.6f, 0.1f, 0.28f}, style.dark);
    wall.AddBlock({0, 2.33f, 0}, {0.6f, 0.07f, 0.28f}, style.dark);
    for (const float x : {-0.53f, 0.53f})
        wall.AddBlock({x, 1.2f, 0}, {0.07f, 1.08f, 0.265f}, style.wood);
    wall.AddBlock({0, 0.93f, 0}, {0.58f, 0.035f, 0.3f}, style.pale);
    wall.AddBlock({0, 1.47f, 0}, {0.025f, 0.53f, 0.04f}, style.wood);
    wall.AddBlock({0, 1.47f, 0}, {0.5f, 0.025f, 0.04f}, style.wood);
    // The flowers stand at x = -0.28, 0 and 0.28 on the sill, toward the front only, with the
    // middle one in the pale linen color.
    for (int i = 0; i < 3; ++i)
        wall.Flower({-0.28f + 0.28f * static_cast<float>(i), 1.02f, 0.17f}, 0.06f, i == 1 ? style.linen : style.cloth);
    return std::move(wall.mesh);
}

Mesh MakeStage(const HomeStyle& style) {
    Joiner stage;
    // The base ends at 0.52 and the boards at 0.6, so the floor of the stage is exactly one cell
    // high, level with the top step of `MakeSteps`. The base is a little narrower, which lets the
    // boards stick out.
    stage.AddBlock({0, 0.26f, 0}, {0.585f, 0.26f, 0.585f}, style.dark);
    stage.Boards({0, 0.56f, 0}, {0.6f, 0.04f, 0.6f}, 4, style.wood);
    return std::move(stage.mesh);
}

Mesh MakeSteps(const HomeStyle& style) { // the steps lead up, away from the front
    Joiner steps;
    for (int i = 0; i < 4; ++i) {
        // The tops lie at 0.15, 0.3, 0.45 and 0.6, while z goes from 0.45 back to -0.45. Each dark
        // block reaches down to the floor and stops 0.04 below its top, which is the thickness of
        // the tread laid on it.
        const float top = 0.15f * static_cast<float>(i + 1), z = 0.45f - 0.3f * static_cast<float>(i);
        steps.AddBlock({0, top / 2 - 0.02f, z}, {0.57f, top / 2 - 0.02f, 0.15f}, style.dark);
        // Moving the tread forward by 0.01 and making it 0.01 deeper on both sides gives an
        // overhang of 0.02 at the front, while the back stays flush with the block.
        steps.AddBlock({0, top - 0.02f, z + 0.01f}, {0.6f, 0.02f, 0.16f}, style.wood);
    }
    return std::move(steps.mesh);
}

Mesh MakePillar(const HomeStyle& style) {
    Joiner pillar;
    // The two plinths fill 0 to 0.2 and 2.8 to 3.0. The shaft runs exactly between them, and since
    // a turned shape has open ends, these plinths are what closes it.
    for (const float y : {0.1f, 2.9f})
        pillar.AddBlock({0, y, 0}, {0.27f, 0.1f, 0.27f}, style.dark);
    pillar.Turn({}, {{0.2f, 0.2f}, {0.16f, 0.35f}, {0.16f, 2.6f}, {0.22f, 2.8f}}, style.pale, 12);
    return std::move(pillar.mesh);
}

Mesh MakeRailing(const HomeStyle& style) {
    Joiner railing;
    railing.AddBlock({0, 0.92f, 0}, {0.6f, 0.035f, 0.06f}, style.pale);
    railing.AddBlock({0, 0.1f, 0}, {0.6f, 0.03f, 0.04f}, style.wood);
    // The bars are 0.2 apart and the outer ones 0.1 from the ends, so the spacing continues
    // unbroken when railings stand side by side. Their open ends are hidden inside the two rails.
    for (int i = 0; i < 6; ++i)
        railing.Turn({-0.5f + 0.2f * static_cast<float>(i), 0, 0},
                     {{0.03f, 0.12f}, {0.045f, 0.3f}, {0.02f, 0.55f}, {0.03f, 0.9f}}, style.wood, 6);
    return std::move(railing.mesh);
}

// Furniture

Mesh MakeBed(const HomeStyle& style) {
    Joiner bed;
    // The headboard is at the back, on -z. With both boards the bed is 2.4 long, if the thicker
    // cap on the headboard is included, and thus takes two by four cells.
    bed.Boards({0, 0.5f, -1.14f}, {0.58f, 0.42f, 0.04f}, 5, style.wood);
    bed.AddBlock({0, 0.94f, -1.14f}, {0.6f, 0.04f, 0.06f}, style.dark);
    bed.AddBlock({0, 0.3f, 1.14f}, {0.58f, 0.22f, 0.04f}, style.wood);
    bed.AddBlock({0, 0.22f, 0}, {0.56f, 0.08f, 1.12f}, style.dark);
    bed.Legs({0.52f, 1.1f}, 0.16f, 0.05f, style.dark);
    bed.Cushion({0, 0.38f, 0}, {0.55f, 0.13f, 1.09f}, style.linen);
    // The blanket is wider than the mattress, 0.575 against 0.55, and higher, 0.56 against 0.51,
    // or the mattress would show through it. It starts at z = -0.52, and the linen fold that
    // follows covers that edge.
    bed.Cushion({0, 0.42f, 0.3f}, {0.575f, 0.14f, 0.82f}, style.cloth);
    bed.Cushion({0, 0.47f, -0.5f}, {0.565f, 0.085f, 0.14f}, style.linen);
    bed.Cushion({0, 0.56f, -0.84f}, {0.4f, 0.1f, 0.2f}, style.linen);
    return std::move(bed.mesh);
}

Mesh MakeTable(const HomeStyle& style) {
    Joiner table;
    // The boards end at 0.6, the height of one cell, on which other objects are placed. Changing
    // this height would leave them floating or sunken.
    table.Boards({0, 0.565f, 0}, {0.59f, 0.035f, 0.59f}, 5, style.pale);
    table.AddBlock({0, 0.49f, 0}, {0.52f, 0.045f, 0.52f}, style.wood);
    table.Legs({0.48f, 0.48f}, 0.5f, 0.045f, style.wood);
    // The runner rises 0.006 above the boards and its stripes 0.002 above the runner. These small
    // steps keep the layers from lying in one plane.
    table.AddBlock({0, 0.602f, 0}, {0.2f, 0.004f, 0.59f}, style.cloth); // a runner
    for (const float x : {-0.17f, 0.17f})
        table.AddBlock({x, 0.604f, 0}, {0.012f, 0.004f, 0.59f}, style.linen);
    return std::move(table.mesh);
}

Mesh MakeChair(const HomeStyle& style) {
    Joiner chair;
    chair.Legs({0.18f, 0.17f}, 0.3f, 0.028f, style.dark);
    chair.AddBlock({0, 0.3f, 0}, {0.23f, 0.025f, 0.22f}, style.wood);
    chair.Cushion({0, 0.34f, 0.01f}, {0.2f, 0.04f, 0.19f}, style.cloth);
    for (const float x : {-0.19f, 0.19f})
        chair.AddBlock({x, 0.58f, -0.21f}, {0.028f, 0.3f, 0.025f}, style.wood, Vector3{-6, 0, 0});
    // The slats move back as they get higher, to follow the posts, which lean by 6 degrees. The
    // slope of 0.12 is close to the tangent of that angle: the top slat at 0.84 lies about 0.035
    // behind the lowest.
    for (const float y : {0.55f, 0.7f, 0.84f})
        chair.AddBlock({0, y, -0.2f - (y - 0.55f) * 0.12f}, {0.18f, 0.04f, 0.016f}, style.pale, Vector3{-6, 0, 0});
    return std::move(chair.mesh);
}

Mesh MakeSofa(const HomeStyle& style) {
    Joiner sofa;
    sofa.Legs({0.8f, 0.2f}, 0.1f, 0.04f, style.dark);
    sofa.AddBlock({0, 0.16f, 0}, {0.86f, 0.07f, 0.27f}, style.wood);
    // Two seats with a half width of 0.35 at 0.36 from the middle leave a gap of 0.02 between
    // them, and end about where the armrests begin, at 0.715. The back cushion is longer and ends
    // inside the armrests.
    for (const float x : {-0.36f, 0.36f})
        sofa.Cushion({x, 0.29f, 0.03f}, {0.35f, 0.08f, 0.25f}, style.cloth);
    sofa.Cushion({0, 0.54f, -0.21f}, {0.82f, 0.3f, 0.085f}, style.cloth);
    for (const float x : {-0.8f, 0.8f})
        sofa.Cushion({x, 0.36f, 0}, {0.085f, 0.19f, 0.28f}, style.cloth);
    sofa.Cushion({-0.52f, 0.47f, -0.06f}, {0.15f, 0.13f, 0.06f}, style.linen);
    sofa.Cushion({0.5f, 0.46f, -0.07f}, {0.13f, 0.12f, 0.06f}, style.paint);
    return std::move(sofa.mesh);
}

Mesh MakeBookcase(const HomeStyle& style) {
    Joiner bookcase;
    bookcase.AddBlock({0, 1.12f, -0.25f}, {0.58f, 1.1f, 0.025f}, style.dark);
    for (const float x : {-0.56f, 0.56f})
        bookcase.AddBlock({x, 1.12f, -0.03f}, {0.035f, 1.12f, 0.23f}, style.wood);
    bookcase.AddBlock({0, 2.26f, -0.03f}, {0.6f, 0.035f, 0.25f}, style.pale);
    // The seed is the same in both styles, so the books vary along the shelves but do not depend
    // on the style.
    Dice dice(21);
    // The roll for a cover goes up to 5.99 and is cut to an index from 0 to 5. It must be changed
    // together with the number of covers, or it would miss some or read past the end.
    const Color covers[] = {style.cloth, style.paint, FromHex(0x6E9C58), FromHex(0x8A6AA8), style.linen, brass};
    for (int row = 0; row < 5; ++row) {
        // The shelves are 0.43 apart and 0.04 thick, which leaves 0.39 of space. A book is twice
        // the rolled height, so at most 0.34, and fits even when it leans.
        const float y = 0.06f + 0.43f * static_cast<float>(row);
        bookcase.AddBlock({0, y, -0.03f}, {0.54f, 0.02f, 0.22f}, style.wood);
        float x = -0.5f;
        // Odd rows stop early to leave room for an ornament. The limit is tested before a book is
        // placed, so the last one may pass it by up to 0.068: it then ends at 0.268, still short
        // of the ornament, whose widest part begins at 0.28.
        while (x < (row % 2 ? 0.2f : 0.46f)) {
            const float half = dice.Roll(0.018f, 0.034f), height = dice.Roll(0.11f, 0.17f);
            bookcase.AddBlock({x + half, y + 0.02f + height, -0.06f}, {half, height, 0.13f},
                              covers[static_cast<std::size_t>(dice.Roll(0, 5.99f))], dice.Roll(-3, 3));
            x += half * 2 + 0.004f;
        }
        if (row % 2) // an ornament beside the books
            bookcase.Turn({0.36f, y + 0.02f, -0.02f}, {{0.05f, 0}, {0.08f, 0.09f}, {0.035f, 0.19f}, {0.05f, 0.23f}},
                          row == 1 ? style.paint : style.cloth);
    }
    return std::move(bookcase.mesh);
}

Mesh MakeDrawers(const HomeStyle& style) {
    Joiner drawers;
    drawers.AddBlock({0, 0.29f, -0.01f}, {0.56f, 0.25f, 0.25f}, style.wood);
    // The top ends at 0.6, as high as a table, and projects beyond the body on all sides,
    // including the drawer fronts and their knobs at the front by a hair.
    drawers.AddBlock({0, 0.575f, 0}, {0.6f, 0.025f, 0.29f}, style.pale);
    for (const float x : {-0.27f, 0.27f})
        for (const float y : {0.17f, 0.41f}) {
            drawers.AddBlock({x, y, 0.245f}, {0.25f, 0.1f, 0.015f}, style.pale);
            drawers.AddBlock({x, y, 0.27f}, {0.03f, 0.018f, 0.018f}, brass);
        }
    drawers.Legs({0.5f, 0.2f}, 0.08f, 0.04f, style.dark);
    return std::move(drawers.mesh);
}

Mesh MakeRug(const HomeStyle& style) {
    Joiner rug;
    // The blocks all stand on the floor and differ only in height, so each smaller one shows 0.004
    // above the one around it. Equal heights would flicker.
    const auto add = [&](float halfX, float halfZ, float height, Color color) {
        rug.AddBlock({0, height / 2, 0}, {halfX, height / 2, halfZ}, color * 1.2f);
    };
    add(1.14f, 0.84f, 0.012f, style.cloth);
    add(1.06f, 0.76f, 0.016f, style.linen);
    add(1, 0.7f, 0.02f, style.cloth);
    // Turned by 45 degrees, a square reaches 0.184 to each side. At a distance of 0.38 the
    // diamonds therefore almost touch without overlapping. They end at 0.024, above the uppermost
    // layer at 0.02.
    for (int i = 0; i < 5; ++i) {
        const float x = -0.76f + 0.38f * static_cast<float>(i);
        rug.AddBlock({x, 0.015f, 0}, {0.13f, 0.009f, 0.13f}, (i % 2 ? style.paint : style.linen) * 1.2f,
                     Vector3{0, 45, 0});
    }
    // Fourteen tufts, 0.12 apart, run from z = -0.78 to 0.78, and their inner ends reach just
    // under the edge of the rug.
    for (int i = 0; i < 14; ++i) // fringes
        for (const float x : {-1.17f, 1.17f})
            rug.AddBlock({x, 0.006f, -0.78f + 0.12f * static_cast<float>(i)}, {0.035f, 0.005f, 0.025f},
                         style.linen * 1.2f);
    return std::move(rug.mesh);
}

Mesh MakeHousePlant(const HomeStyle& style) {
    Joiner plant;
    // The outline goes up the outside, around the rim and then inward and down to radius 0, which
    // closes the pot with a surface a little below its rim. Two points at the same height give a
    // flat ring.
    plant.Turn({}, {{0.14f, 0}, {0.2f, 0.3f}, {0.22f, 0.3f}, {0.22f, 0.36f}, {0.17f, 0.36f}, {0, 0.33f}}, style.paint);
    plant.Turn({}, {{0.03f, 0.3f}, {0.022f, 0.9f}}, style.dark, 6);
    // Each style gets its own seed, so the two plants differ in the spread and tilt of their
    // leaves. A name other than "oak" gets the second seed.
    Dice dice(style.name == "oak" ? 5 : 9);
    for (int i = 0; i < 22; ++i) {
        // A step of 2.4 radians is about 137.5 degrees, the golden angle, which spreads the leaves
        // around the stem without lining them up in rows. The color goes from dark to light toward
        // the top.
        const float turn = static_cast<float>(i) * 2.4f, out = dice.Roll(0.1f, 0.2f),
                    y = 0.75f + 0.042f * static_cast<float>(i);
        const Color leaf = Lerp(FromHex(0x3F7E44), FromHex(0x9CCB55), static_cast<float>(i) / 22);
        plant.AddBlock({std::sin(turn) * out, y, std::cos(turn) * out}, {0.055f, 0.012f, 0.13f}, leaf * 1.1f,
                       Vector3{dice.Roll(-35, 5), turn * toDegrees, 0});
    }
    return std::move(plant.mesh);
}

Mesh MakeVase(const HomeStyle& style) {
    Joiner vase;
    vase.Turn({}, {{0.06f, 0}, {0.1f, 0.09f}, {0.04f, 0.2f}, {0.06f, 0.24f}}, style.paint);
    const Color petals[] = {style.cloth, style.linen, FromHex(0xF4A6BC), FromHex(0xFFD766)};
    for (int i = 0; i < 7; ++i) {
        // The first flower stands upright in the middle with its tip at 0.43. The other six lean
        // out by 0.11 around it, and their tips are lower by 0.066, at 0.364. All stems start in
        // the narrow neck at 0.2.
        const float turn = static_cast<float>(i) * 0.9f, out = i == 0 ? 0.f : 0.11f;
        const Vector3 tip{std::sin(turn) * out, 0.43f - out * 0.6f, std::cos(turn) * out};
        vase.AddBeam({0, 0.2f, 0}, tip, 0.006f, FromHex(0x5E9C48));
        vase.Flower(tip, 0.045f, petals[i % 4]);
    }
    return std::move(vase.mesh);
}

Mesh MakePicture(const HomeStyle& style) {
    Joiner picture;
    // With a half depth of 0.02, the back of the frame comes to -0.3, the rear edge of the cell,
    // and so touches the wall.
    constexpr float z = -0.28f;
    picture.AddBlock({0, 0.6f, z}, {0.5f, 0.4f, 0.02f}, style.dark);
    picture.AddBlock({0, 0.6f, z + 0.012f}, {0.45f, 0.35f, 0.02f}, style.linen);
    // Paints one patch, with x and y measured from the middle of the picture. `depth` decides what
    // covers what: a greater value lies further to the front. Even at 0 a patch stands 0.004
    // before the linen, so it is not hidden by it.
    const auto paint = [&](float x, float y, float halfX, float halfY, float depth, Color color, float turn = 0) {
        picture.AddBlock({x, 0.6f + y, z + 0.02f + depth}, {halfX, halfY, 0.016f}, color, turn);
    };
    const bool isLake = style.name == "lake"; // the painting shows a morning lake, or the meadow in the evening
    paint(0, 0.07f, 0.4f, 0.23f, 0, isLake ? FromHex(0xBFE2EE) : FromHex(0xF9C98A));
    // A square turned by 45 degrees stands for the sun. In the evening its lower corner is at 0.02
    // - 0.099 = -0.079, just where the ground begins at -0.08, so that it seems to be setting. On
    // the lake it stands higher.
    paint(0.14f, isLake ? 0.14f : 0.02f, 0.07f, 0.07f, 0.002f, isLake ? FromHex(0xFFF2B8) : FromHex(0xF07A4A), 45);
    paint(0, -0.19f, 0.4f, 0.11f, 0.004f, isLake ? FromHex(0x4E9CB8) : FromHex(0x7EA850));
    if (isLake) {
        paint(-0.14f, -0.08f, 0.09f, 0.02f, 0.006f, FromHex(0x8A5A3A));
        paint(-0.14f, 0.01f, 0.055f, 0.055f, 0.006f, style.linen, 45);
    } else {
        paint(-0.2f, -0.02f, 0.02f, 0.08f, 0.006f, FromHex(0x7C5A3E));
        paint(-0.2f, 0.09f, 0.08f, 0.08f, 0.006f, FromHex(0x4E8A48), 45);
    }
    return std::move(picture.mesh);
}

Mesh MakeShelf(const HomeStyle& style) {
    Joiner shelf;
    // The board ends at 0.065, which is the foot of the jars placed on it below. Both heights have
    // to change together.
    shelf.AddBlock({0, 0.04f, -0.15f}, {0.58f, 0.025f, 0.14f}, style.pale);
    for (const float x : {-0.42f, 0.42f})
        shelf.AddBlock({x, -0.05f + 0.08f, -0.24f}, {0.02f, 0.08f, 0.05f}, style.dark);
    const Color glazes[] = {style.paint, style.linen, style.cloth, brass};
    for (int i = 0; i < 5; ++i) {
        // Tall and low jars alternate, beginning and ending with a tall one. The outline depends
        // on the height, so their shapes stay similar, and its last point closes the top. The
        // fifth jar takes the first glaze again.
        const float x = -0.44f + 0.22f * static_cast<float>(i), height = i % 2 ? 0.2f : 0.27f;
        shelf.Turn(
            {x, 0.065f, -0.15f},
            {{0.055f, 0}, {0.075f, height * 0.5f}, {0.05f, height * 0.85f}, {0.055f, height}, {0, height + 0.01f}},
            glazes[i % 4], 8);
    }
    return std::move(shelf.mesh);
}

// Lamps. Flames and shades are a separate mesh with an unlit material, to be as bright by night as by day.

struct Lit {
    Mesh body, light;
};

// The blocks leave a fireplace open to the front, 0.72 wide and from 0.16 to 0.84 high. Logs and
// flames stand inside it, and the flames go into the second mesh, because they need the unlit
// material.
Lit MakeStove(const HomeStyle& style) {
    Joiner stove, fire;
    stove.AddBlock({0, 0.08f, 0}, {0.6f, 0.08f, 0.3f}, FromHex(0x9A948E));
    for (const float x : {-0.48f, 0.48f})
        stove.AddBlock({x, 0.6f, -0.03f}, {0.12f, 0.46f, 0.25f}, style.plaster);
    stove.AddBlock({0, 0.6f, -0.24f}, {0.4f, 0.46f, 0.04f}, ink);
    stove.AddBlock({0, 0.98f, -0.03f}, {0.6f, 0.14f, 0.25f}, style.plaster);
    stove.AddBlock({0, 1.14f, 0}, {0.6f, 0.04f, 0.3f}, style.wood);
    stove.AddBlock({0, 1.49f, -0.1f}, {0.34f, 0.31f, 0.19f}, style.plaster);
    for (const float turn : {-18.f, 16.f})
        stove.AddBlock({0, 0.21f, 0.02f}, {0.24f, 0.045f, 0.045f}, style.dark, Vector3{0, turn, 0});
    stove.Turn({-0.4f, 1.18f, 0.05f}, {{0.05f, 0}, {0.08f, 0.1f}, {0.03f, 0.2f}}, style.paint, 8);
    stove.Turn({0.42f, 1.18f, 0.05f}, {{0.07f, 0}, {0.07f, 0.14f}}, style.cloth, 8);
    // A flame is three times as high as its size, so the largest goes from 0.24 to 0.66 and stays
    // inside the fireplace. The palest one is recognized by its size of 0.07 and moved forward to
    // reach z = 0.17, as the largest, reaching 0.16, would hide it. Whoever changes that size must
    // change the comparison too.
    for (const auto& [x, size, color] : {std::tuple{-0.1f, 0.1f, FromHex(0xFF9A3C)},
                                         {0.11f, 0.09f, FromHex(0xFF9A3C)},
                                         {0.f, 0.14f, FromHex(0xFFC04E)},
                                         {0.01f, 0.07f, FromHex(0xFFF0A8)}})
        fire.Turn({x, 0.24f, size == 0.07f ? 0.1f : 0.02f},
                  {{size * 0.5f, 0}, {size, size * 0.8f}, {size * 0.5f, size * 2}, {0, size * 3}}, color, 8);
    return {std::move(stove.mesh), std::move(fire.mesh)};
}

Lit MakeWallLamp(const HomeStyle& style) {
    Joiner lamp, light;
    lamp.AddBlock({0, 0.2f, -0.28f}, {0.05f, 0.1f, 0.02f}, style.dark);
    lamp.AddBeam({0, 0.2f, -0.28f}, {0, 0.15f, -0.1f}, 0.014f, brass);
    lamp.Turn({0, 0.1f, -0.1f}, {{0, 0}, {0.03f, 0.03f}, {0.015f, 0.06f}, {0.015f, 0.14f}}, brass, 8);
    lamp.Turn({0, 0.42f, -0.1f}, {{0.075f, 0}, {0.02f, 0.02f}, {0.02f, 0.05f}, {0, 0.055f}}, brass, 8);
    // The shade fills the space from 0.22 to 0.42, where the brass cap begins. It belongs to the
    // light mesh, while the holder and the cap remain in the body.
    light.Turn({0, 0.22f, -0.1f}, {{0.15f, 0}, {0.07f, 0.2f}}, candlelight, 12); // the lampshade
    return {std::move(lamp.mesh), std::move(light.mesh)};
}

Lit MakeStormLantern() {
    Joiner lantern, light;
    lantern.Turn({}, {{0.14f, 0}, {0.14f, 0.05f}, {0, 0.05f}}, FromHex(0x4E7E88));
    lantern.Turn({0, 0.33f, 0}, {{0.13f, 0}, {0.04f, 0.1f}, {0, 0.1f}}, FromHex(0x4E7E88));
    for (int i = 0; i < 4; ++i) {
        // The four posts stand at 45 degrees and then every 90 degrees, at a distance of 0.12,
        // outside the glass, whose greatest radius is 0.1. They reach into the base and the roof.
        const float turn = 0.785f + 1.5707963f * static_cast<float>(i);
        lantern.AddBlock({std::sin(turn) * 0.12f, 0.19f, std::cos(turn) * 0.12f}, {0.01f, 0.15f, 0.01f}, ink);
    }
    light.Turn({0, 0.05f, 0}, {{0.07f, 0}, {0.1f, 0.13f}, {0.07f, 0.27f}}, candlelight);
    return {std::move(lantern.mesh), std::move(light.mesh)};
}

// Files

// Renders an icon, seen slightly from above and from the side.
void AddPieceIcon(Files& files, const std::string& name, const Model& model) {
    constexpr int iconSize = 112;
    // The piece is turned by 30 degrees around its upright axis first and then tilted by 25. In
    // the other order it would appear to lean sideways.
    const Quaternion turn = Quaternion::Euler({25, 0, 0}) * Quaternion::Euler({0, 30, 0});
    Mesh all;
    for (std::size_t i = 0; i < model.nodes.size(); ++i) {
        const Node& node = model.nodes[i];
        // Nodes without a mesh and colliders are left out, so a solid shape does not cover the
        // visible one in the icon.
        if (node.mesh < 0 || node.solidLayer >= 0)
            continue;
        // This has to be a copy, because the vertices are turned for the view while the model
        // itself must stay as it is. The position is asked from the model, since that of a node is
        // relative to its parent, as with the leaf of a door.
        Mesh part = model.meshes[static_cast<std::size_t>(node.mesh)];
        for (Vertex& v : part.vertices) {
            v.position = turn * (v.position + model.GetPosition(static_cast<int>(i)));
            v.normal = turn * v.normal;
        }
        all.Append(part);
    }
    if (all.vertices.empty()) // only a collider
        return;
    // The limits are taken after turning, so they fit what the icon shows. Starting from a real
    // vertex, which the check above guarantees, avoids an artificial first value.
    Vector3 low = all.vertices[0].position, high = low;
    for (const Vertex& v : all.vertices) {
        low = {std::min(low.x, v.position.x), std::min(low.y, v.position.y), std::min(low.z, v.position.z)};
        high = {std::max(high.x, v.position.x), std::max(high.y, v.position.y), std::max(high.z, v.position.z)};
    }
    // The longer side sets the frame, so the piece is not distorted. A factor of 0.52 instead of
    // 0.5 leaves a narrow margin around it.
    Portrait portrait((low + high) / 2, std::max(high.x - low.x, high.y - low.y) * 0.52f, 0);
    portrait.Draw(all);
    Picture icon(iconSize, iconSize);
    portrait.PaintInto(icon, {0, 0, 1, 1});
    icon.AddEdge(iconSize / 50.f);
    // The category is not part of this path, so names must be unique across all categories, or two
    // pieces would claim the same icon.
    files.Add("ui/" + name + "/" + name + ".png", icon.ToPng());
}

struct ModelFolder {
    // Only a reference, so the folder must not outlive the files it adds to. The path has to end
    // with a slash, because file names are simply appended to it.
    Files& files;
    const std::string name, path;

    void AddText(const std::string& file, const std::string& text) const {
        files.Add(path + file, {text.begin(), text.end()});
    }
    // Adds the visible mesh and, for pieces with a shape of their own, the collider.
    void Add(Model& model) const {
        // The caller's model is changed here: its vertices get the light value, its meshes are
        // simplified, and its nodes and materials are rewritten. It should therefore be passed in
        // once.
        for (Mesh& mesh : model.meshes) {
            constexpr float evening = 0.55f; // lamplight, equal on all sides; the shader reads it from `uv.x`
            for (Vertex& v : mesh.vertices)
                v.uv.x = evening;
            mesh.Simplify(0.002f);
        }
        for (Node& node : model.nodes)
            node.layer = game::LayerNumber::Gimmick;
        // These names must sort after "body" and "model", because the client loads the first file in alphabetical
        // order.
        for (const char* const material : {"paint", "shine"})
            if (std::ranges::count(model.materials, material) > 0)
                AddText(std::string(material) + ".material",
                        material[0] == 'p' ? indoorPaint : R"({"shader": "Unlit"})");
        // The short names are replaced by full paths only now, because the search above compares
        // them with "paint" and "shine". For the oak wall, "paint" becomes
        // "models/housing/block/oak_wall/paint". The export has to come after this.
        for (std::string& material : model.materials)
            material = path + material;
        files.Add(path + "model.glb", model.ToGlb());
        AddPieceIcon(files, name, model);
    }
    // Adds animations that move a part by `move`, and back again.
    void AddSwitch(const Model& model, Track::Kind kind, int node, Vector3 move, float seconds) const {
        // Writes two files, open.glb and close.glb. `move` is an offset for a position track and
        // angles in degrees for a rotation track, and `node` is an index into the nodes of the
        // model.
        for (const bool opens : {true, false}) {
            Model motion;
            // The nodes are kept in their order, so that the index in the track means the same
            // part as in the model. Their meshes are taken away, as the clip needs only the
            // motion.
            motion.nodes = model.nodes;
            for (Node& still : motion.nodes)
                still.mesh = -1;
            Clip& clip = motion.clips.emplace_back();
            clip.name = opens ? "open" : "close";
            clip.loops = false;
            clip.tracks = {{kind, node, {}}};
            // Nine keys follow a curve that starts and ends gently, and closing runs through it
            // backward. For a door of 100 degrees in 0.5 seconds, the middle key lies at 0.25
            // seconds and 50 degrees.
            for (int i = 0; i <= 8; ++i) {
                const float part = static_cast<float>(i) / 8, amount = SmoothStep(0, 1, opens ? part : 1 - part);
                clip.times.push_back(seconds * part);
                std::vector<float>& values = clip.tracks[0].values;
                // Positions are stored in full, hence the offset is added to the place where the
                // part rests. A rotation is stored as `move` alone, so the part is expected to
                // rest unturned.
                const Vector3 at = model.nodes[static_cast<std::size_t>(node)].position + move * amount;
                const Quaternion q = Quaternion::Euler(move * amount);
                // All values go into one flat list, three for each time of a position track and
                // four for a rotation. The number per key must fit the kind of the track.
                if (kind == Track::Position)
                    values.insert(values.end(), {at.x, at.y, at.z});
                else
                    values.insert(values.end(), {q.x, q.y, q.z, q.w});
            }
            files.Add(path + clip.name + ".glb", motion.ToGlb());
        }
        // Must sort first in its folder: the client loads the first file in alphabetical order.
        AddText("body.template", R"({"template": ")" + path + R"(model.glb", "components": [{"type": "ClipPlayer",
            "clips": [")" + path + R"(open", ")" +
                                     path + R"(close"]}]})");
    }
};

ModelFolder GetPieceFolder(Files& files, const std::string& category, const std::string& name) {
    return {files, name, "models/housing/" + category + "/" + name + "/"};
}

void AddPiece(Files& files, const std::string& category, const std::string& name, Lit piece) {
    Model model;
    model.nodes = {{"Piece", -1, {}, 0}};
    model.meshes = {std::move(piece.body)};
    model.materials = {"paint"};
    // Pieces without a light pass an empty mesh and get a single node. Otherwise the light becomes
    // mesh 1 with material 1: meshes and materials belong together by index, so both lists must
    // grow in step.
    if (!piece.light.indices.empty()) {
        model.nodes.push_back({.name = "Light", .parent = 0, .position = {}, .mesh = 1, .castsShadows = false});
        model.meshes.push_back(std::move(piece.light));
        model.materials.emplace_back("shine");
    }
    GetPieceFolder(files, category, name).Add(model);
}

// Adds a door. Only its posts and its leaf are colliders.
void AddDoor(Files& files, const HomeStyle& style) {
    Joiner frame, leaf;
    for (const float x : {-0.54f, 0.54f})
        frame.AddBlock({x, 1.1f, 0}, {0.06f, 1.1f, 0.14f}, style.dark);
    frame.AddBlock({0, 2.15f, 0}, {0.6f, 0.06f, 0.15f}, style.dark);
    frame.AddBlock({0, 2.3f, 0}, {0.6f, 0.1f, 0.24f}, style.plaster);
    // Copied for the collider before the frame's mesh is moved into the model. By now it holds the
    // lintel and the plaster above as well as the posts.
    const Mesh posts = frame.mesh;
    // The leaf is built from x = 0 to 0.94 instead of around its middle, so that its node lies on
    // the hinge. The node is then placed at -0.47, and a rotation swings the leaf around that
    // edge.
    leaf.Boards({0.47f, 1.04f, 0}, {0.47f, 1.03f, 0.035f}, 5, style.paint);
    for (const float y : {0.4f, 1.7f})
        leaf.AddBlock({0.47f, y, 0}, {0.43f, 0.06f, 0.05f}, style.pale);
    for (const float z : {-0.07f, 0.07f})
        leaf.AddBlock({0.84f, 1, z}, {0.03f, 0.03f, 0.03f}, brass, Vector3{0, 0, 45});
    Joiner board;
    // One plain box replaces the boards and bars as the collider of the leaf. Its node is a child
    // of the leaf, so it swings along when the door opens.
    board.AddBlock({0.47f, 1.04f, 0}, {0.47f, 1.03f, 0.06f}, Color::White());

    Model model;
    constexpr int solid = game::LayerNumber::Gimmick;
    // The order matters: parents and meshes are given by index, and the animation below turns node
    // 1, the leaf.
    model.nodes = {{"Frame", -1, {}, 0},
                   {"Leaf", 0, {-0.47f, 0, 0}, 1},
                   {"SolidFrame", 0, {}, 2, solid},
                   {"SolidLeaf", 1, {}, 3, solid}};
    model.meshes = {std::move(frame.mesh), std::move(leaf.mesh), posts, std::move(board.mesh)};
    model.materials = {"paint", "paint", "paint", "paint"};
    const ModelFolder folder = GetPieceFolder(files, "furniture", style.name + "_door");
    folder.Add(model);
    folder.AddSwitch(model, Track::Rotation, 1, {0, 100, 0}, 0.5f);
}

// Players can switch the lamp off. The lit shade then moves far below the room, so that the unlit shade becomes
// visible.
void AddFloorLamp(Files& files, const HomeStyle& style) {
    Joiner lamp, light;
    const std::vector<Vector2> shade{{0.24f, 1.2f}, {0.13f, 1.58f}};
    lamp.Turn({}, {{0.18f, 0}, {0.17f, 0.05f}, {0.03f, 0.09f}, {0.02f, 1.25f}}, style.dark, 12);
    // The unlit shade is smaller than the lit one by 0.005 all around, so it stays hidden inside
    // while the lamp is on. Its linen color is darkened to look switched off.
    lamp.Turn({}, {{0.235f, 1.205f}, {0.125f, 1.575f}, {0, 1.575f}}, style.linen * Color{0.8f, 0.78f, 0.76f, 1}, 12);
    light.Turn({}, {shade[0], shade[1], {0, 1.585f}}, Lerp(candlelight, style.linen, 0.3f), 12);
    Model model;
    model.nodes = {{"Lamp", -1, {}, 0},
                   {.name = "Light", .parent = 0, .position = {}, .mesh = 1, .castsShadows = false}};
    model.meshes = {std::move(lamp.mesh), std::move(light.mesh)};
    model.materials = {"paint", "shine"};
    const ModelFolder folder = GetPieceFolder(files, "furniture", style.name + "_floor_lamp");
    folder.Add(model);
    // Here "open" means switching off: node 1, the lit shade, drops by 300. The time of 0.01
    // seconds makes this look immediate.
    folder.AddSwitch(model, Track::Position, 1, {0, -300, 0}, 0.01f);
}

// Colliders for the pieces, one cell in size, which the client scales to the cells of a piece.
void AddBlockColliders(Files& files) {
    const auto add = [&](const std::string& name, auto build) {
        Carpenter shape;
        build(shape);
        Model model;
        // The only node is a collider, so `AddPieceIcon` finds nothing to draw and returns without
        // adding an icon.
        model.nodes = {{"Solid", -1, {}, 0, game::LayerNumber::Gimmick}};
        model.meshes = {std::move(shape.mesh)};
        model.materials = {"paint"};
        GetPieceFolder(files, "block_collider", name).Add(model);
    };
    const auto addWedge = [](Carpenter& shape, float front, float back) { // heights of both ends
        constexpr float h = halfOfCell;
        // The corners on the floor, starting at the front left and going around by the right to
        // the back left. The shape is centred in x and z but stands on y = 0.
        const Vector3 a{-h, 0, h}, b{h, 0, h}, c{h, 0, -h}, d{-h, 0, -h};
        const Vector3 top{0, front, 0}, end{0, back, 0};
        // The faces all list their corners in the same sense as seen from outside. Reversing one
        // of them would turn it inward.
        shape.AddFace({a + top, d + end, c + end, b + top}, Color::White());
        shape.AddFace({a, b, c, d}, Color::White());
        shape.AddFace({c, c + end, d + end, d}, Color::White());
        shape.AddFace({b, b + top, c + end, c}, Color::White());
        shape.AddFace({d, d + end, a + top, a}, Color::White());
        // A slope that starts at height 0 has no front, and a face there would have no area. Its
        // two side faces shrink to triangles, because two of their corners coincide.
        if (front > 0)
            shape.AddFace({a, a + top, b + top, b}, Color::White());
    };
    add("bl_col_box", [&](Carpenter& shape) { addWedge(shape, cell, cell); });
    add("bl_col_slope", [&](Carpenter& shape) { addWedge(shape, 0, cell); });
    // Rises from half a cell at the front to a full cell at the back, so it continues where a
    // gentler start has reached 0.3.
    add("bl_col_ledge", [&](Carpenter& shape) { addWedge(shape, halfOfCell, cell); });
    // Fills only the rear half of the cell, from z = -0.3 to 0, at full height.
    add("bl_col_retreat", [&](Carpenter& shape) {
        shape.AddBlock({0, halfOfCell, -halfOfCell / 2}, {halfOfCell, halfOfCell, halfOfCell / 2}, Color::White());
    });
}

} // namespace

// Builds every piece and hands it to `files`. The builders return bare meshes, `AddPiece` wraps
// them into models, and `ModelFolder` writes the model, its materials and its icon. Doors and
// floor lamps have functions of their own, because they also need animations.
void AddBlocks(Files& files) {
    AddBlockColliders(files);
    for (const HomeStyle& style : homeStyles) {
        using Make = Mesh (*)(const HomeStyle&);
        // The first entry spells out the type of the pairs, so the others can be plain braces. The
        // key follows the style's name, as in "oak_wall", and becomes part of the paths.
        for (const auto& [name, make] : {std::pair<const char*, Make>{"wall", MakeInnerWall},
                                         {"window", MakeWindowWall},
                                         {"stage", MakeStage},
                                         {"steps", MakeSteps},
                                         {"pillar", MakePillar},
                                         {"railing", MakeRailing}})
            AddPiece(files, "block", style.name + "_" + name, {make(style), {}});
        for (const auto& [name, make] : {std::pair<const char*, Make>{"bed", MakeBed},
                                         {"table", MakeTable},
                                         {"chair", MakeChair},
                                         {"sofa", MakeSofa},
                                         {"bookcase", MakeBookcase},
                                         {"drawers", MakeDrawers},
                                         {"rug", MakeRug},
                                         {"plant", MakeHousePlant},
                                         {"vase", MakeVase},
                                         {"picture", MakePicture},
                                         {"shelf", MakeShelf}})
            AddPiece(files, "furniture", style.name + "_" + name, {make(style), {}});
        AddPiece(files, "furniture", style.name + "_stove", MakeStove(style));
        AddPiece(files, "furniture", style.name + "_wall_lamp", MakeWallLamp(style));
        AddDoor(files, style);
        AddFloorLamp(files, style);
    }

    Joiner stool, table;
    const HomeStyle& oak = homeStyles[0];
    for (int i = 0; i < 3; ++i) {
        // A third of a full turn, 120 degrees, between the legs. They slant inward from 0.2 at the
        // floor to 0.12 under the seat.
        const float turn = 2.0943951f * static_cast<float>(i);
        const Vector3 way{std::sin(turn), 0, std::cos(turn)};
        stool.AddBeam(way * 0.2f, way * 0.12f + Vector3{0, 0.3f, 0}, 0.026f, oak.dark);
    }
    stool.Turn({0, 0.3f, 0}, {{0.2f, 0}, {0.22f, 0.03f}, {0.21f, 0.06f}, {0, 0.055f}}, oak.pale, 12);
    table.Turn({}, {{0.32f, 0}, {0.3f, 0.05f}, {0.06f, 0.1f}, {0.05f, 0.5f}, {0.2f, 0.55f}}, oak.wood, 12);
    // The top begins at 0.55, where the foot ends, and is 0.05 thick, so this table too is 0.6
    // high. The last point at radius 0 closes it with a flat surface.
    table.Turn({0, 0.55f, 0}, {{0.56f, 0}, {0.58f, 0.02f}, {0.57f, 0.05f}, {0, 0.05f}}, oak.pale, 20);
    AddPiece(files, "furniture", "milking_stool", {std::move(stool.mesh), {}});
    AddPiece(files, "furniture", "round_table", {std::move(table.mesh), {}});
    AddPiece(files, "furniture", "storm_lantern", MakeStormLantern());
}

} // namespace world
