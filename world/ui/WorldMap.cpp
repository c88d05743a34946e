/*
 * Draws a map of 2048 by 2048 pixels and a sheet of icons for it. The map is a function from a
 * pixel to its colour: PaintLand layers ground, lake, river, road, mountains, trees and clouds.
 * Distances to the lake and to lines of points shape the land, and they also decide in
 * GetMountains and GetWoods where symbols may stand. Signs scatters these symbols once, then hands
 * PaintLand those near a pixel. Positions on the map have y downwards, but offsets within a symbol
 * have it upwards.
 */
#include "world/ui/WorldMap.h"

#include "engine/math/Noise.h"
#include "world/tools/Dice.h"
#include "world/tools/Files.h"
#include "world/ui/Marks.h"
#include "world/ui/Sheets.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

namespace world {
namespace {

constexpr int mapSize = 2048;

float GetLandNoise(Vector2 p, float size) { return engine::PerlinNoise(p.x / size + 40, p.y / size + 70); }

// Finds the nearest point on each stretch between two neighbours, held within its ends by the
// clamp. Neighbouring points must differ, because the squared length of the stretch is the
// divisor. With fewer than two points the result is 1e9.
float GetDistanceToWay(const std::vector<Vector2>& way, Vector2 p) {
    float nearest = 1e9f;
    for (std::size_t i = 1; i < way.size(); ++i) {
        const Vector2 step = way[i] - way[i - 1], from = p - way[i - 1];
        nearest = std::min(nearest, Length(from - step * std::clamp(Dot(from, step) / Dot(step, step), 0.f, 1.f)));
    }
    return nearest;
}

// Returns the distance to the lake's shore, negative in the water. Positions and distances are in pixels, from the
// upper left corner.
float GetWayToLake(Vector2 p) {
    // An ellipse reaching 215 pixels up and down and about 347 to the sides, with a shore bent by
    // noise of two sizes. As x is compressed by 0.62, sideways distances come out shorter than
    // they are.
    const Vector2 from = p - Vector2{700, 1430};
    const float bend = 60 * (GetLandNoise(p, 110) - 0.5f) + 30 * (GetLandNoise(p, 45) - 0.5f);
    return (Length(from * Vector2{0.62f, 1}) - 215 + bend);
}

// The last point is in the lake, at a distance of about -71 before the bend is added, so that the
// river reaches the water.
const std::vector<Vector2> mapRiver{{1420, 640},  {1330, 760},  {1345, 880}, {1220, 960},
                                    {1110, 1030}, {1000, 1080}, {905, 1170}, {800, 1300}};
// Both ends matter elsewhere: GetWoods keeps trees away from the first point, and GetMountains
// keeps mountains away from the area around the last.
const std::vector<Vector2> mapRoad{{852, 1202}, {905, 1110}, {1012, 982}, {1085, 870},
                                   {1172, 772}, {1240, 680}, {1342, 572}};

// A tree or mountain drawn on the map. `from` is the position of its foot; in `ForEachNear`, it is the offset of the
// given point from the foot, to the right and up.
struct Sign {
    Vector2 from;
    // A size of 0 marks a cell without a symbol.
    float size = 0, tint = 0;
};
// Scatters symbols over the map, at most one in each cell of a grid. `chance` returns their probability at a position.
class Signs {
public:
    // The dice are seeded from the cell's number and `seed`, and rolled in a fixed order, so an
    // additional roll changes the symbols. The number of columns is cut to a whole number: a cell
    // of 27 gives 76 columns, which cover 2052 pixels and thus the whole map.
    Signs(float cell, std::uint32_t seed, float (*chance)(Vector2)) : _cell(cell), _columns(mapSize / cell + 1) {
        for (int i = 0; i < _columns * _columns; ++i) {
            Dice dice(Mix(static_cast<std::uint32_t>(i) + seed));
            const auto roll = [&](int place) { return (static_cast<float>(place) + dice.Roll(0.2f, 0.8f)) * cell; };
            const float x = roll(i % _columns), y = roll(i / _columns), size = cell * dice.Roll(0.75f, 1.15f);
            const float tint = dice.Roll();
            // Empty cells are stored too, because ForEachNear finds a cell by its row and column.
            _signs.push_back({{x, y}, chance({x, y}) > dice.Roll() ? size : 0, tint});
        }
    }

    template <class Draw>
    void ForEachNear(Vector2 p, Draw draw) const {
        const auto column = static_cast<int>(p.x / _cell), row = static_cast<int>(p.y / _cell);
        // A symbol stands above its foot, so a point can belong to one whose foot is two rows
        // further down. The limits keep the search inside the grid.
        for (int y = std::max(row - 1, 0); y <= std::min(row + 2, _columns - 1); ++y) // from back to front
            for (int x = std::max(column - 1, 0); x <= std::min(column + 1, _columns - 1); ++x)
                if (const Sign& sign = _signs[y * _columns + x]; sign.size > 0)
                    draw(Sign{{p.x - sign.from.x, sign.from.y - p.y}, sign.size, sign.tint});
    }

private:
    float _cell;
    int _columns;
    std::vector<Sign> _signs; // `from` is the position of each symbol's foot
};

float GetMountains(Vector2 p) {
    // Mountains are certain well within 110 pixels of this line and absent far beyond 190, with
    // noise shifting the border. The second factor clears a circle around (1342, 590), near the
    // end of the road.
    const float ridge = GetDistanceToWay({{560, 470}, {900, 400}, {1250, 380}, {1480, 470}, {1620, 760}}, p);
    return SmoothStep(190, 110, ridge + 60 * (GetLandNoise(p, 130) - 0.5f)) *
           SmoothStep(60, 110, Length(p - Vector2{1342, 590}));
}
float GetWoods(Vector2 p) {
    const float forest = SmoothStep(270, 190, Length((p - Vector2{1180, 770}) * Vector2{0.8f, 1})),
                groves = SmoothStep(0.6f, 0.68f, GetLandNoise(p, 150)) * 0.8f;
    // The factors are multiplied, so a single zero keeps trees away, for example within 14 pixels
    // of the road, 12 of the river or 10 of the shore.
    return std::max(forest, groves) * SmoothStep(10, 40, GetWayToLake(p)) *
           SmoothStep(14, 34, GetDistanceToWay(mapRoad, p)) * SmoothStep(12, 30, GetDistanceToWay(mapRiver, p)) *
           (1 - GetMountains(p)) * SmoothStep(40, 70, Length(p - Vector2{852, 1202}));
}

Color PaintLand(Vector2 p) {
    const float far = Length((p - Vector2{1040, 900}) * Vector2{0.9f, 1}) + 260 * (GetLandNoise(p, 190) - 0.5f) +
                      110 * (GetLandNoise(p, 70) - 0.5f);
    // Compares the noise 14 pixels further down with that at the point itself. Where it increases
    // downwards the cloud is white, as if lit from above.
    const float puffs = GetLandNoise(p + Vector2{0, 14}, 80) - GetLandNoise(p, 80);
    const Color cloud = Lerp(FromHex(0xE9F1E9), puffs > 0 ? Color::White() : FromHex(0xCFDDE2),
                             std::min(std::abs(puffs) * 4, 0.8f) * SmoothStep(1000, 760, far));
    // From 760 on, the last step of this method would cover everything with cloud anyway, so
    // returning here saves the work and leaves no seam. The two limits have to stay equal.
    if (far > 760)
        return cloud;

    const float light = GetLandNoise(p, 170), lake = GetWayToLake(p);
    Color color = Lerp(FromHex(0x9CC060), FromHex(0xC9DC86), SmoothStep(0.3f, 0.7f, light));
    const float high = GetMountains(p);
    color = Lerp(color, FromHex(0xC4B694), high * 0.9f);
    const auto draw = [&](float cover, Color paint) { color = Lerp(color, paint, std::clamp(cover, 0.f, 1.f)); };

    // The lake with its shallow water, and contour lines as on old maps.
    draw(Cover(lake - 14, 7), FromHex(0xEBDDAC));
    draw(Cover(lake, 1.5f), Lerp(FromHex(0x8ADCD8), FromHex(0x3A9AC4), SmoothStep(0, -90, lake)));
    for (const float line : {-16.f, -34.f, -56.f})
        draw(Cover(std::abs(lake - line) - 1, 1) * 0.4f, cream);
    // The point is shifted, not the river, which gives it irregular bends. GetWoods measures the
    // distance to the unshifted one.
    const float river =
        GetDistanceToWay(mapRiver, p + Vector2{14 * (GetLandNoise(p, 60) - 0.5f), 22 * (GetLandNoise(p, 50) - 0.5f)});
    // Ends the river 4 pixels inside the lake, so that it joins the water without running across
    // it.
    if (lake > -4) {
        draw(Cover(river - 10, 1.5f) * 0.6f, FromHex(0xEBDDAC));
        draw(Cover(river - 7, 1.2f), FromHex(0x62BED0));
    }
    const float road =
        GetDistanceToWay(mapRoad, p + Vector2{16 * (GetLandNoise(p, 70) - 0.5f), 16 * (GetLandNoise(p, 80) - 0.5f)});
    draw(Cover(road - 8, 1.5f) * 0.7f, FromHex(0xA88654));
    draw(Cover(road - 5.5f, 1.2f), FromHex(0xF0DCA6));

    // Built at the first call and kept for later pixels, as filling both grids evaluates more than
    // 6000 cells. C++ initialises such variables once, even with several threads.
    static const Signs mountains(74, 3, &GetMountains), woods(27, 9, &GetWoods);
    mountains.ForEachNear(p, [&](const Sign& sign) {
        const Vector2 at = sign.from / sign.size;
        const float side = std::abs(at.x) * 1.25f + 0.05f * std::sin(at.y * 19), top = 0.98f;
        // A triangle with its tip at 0.98 and a foot of about 0.49 to either side. Multiplying by
        // the size gives pixels, so that the dark outline is equally wide on mountains of any
        // size.
        const float out = std::max(side + at.y * 0.62f - top * 0.62f, -at.y) * sign.size;
        draw(Cover(out - 2.5f, 1), FromHex(0x5A4E4A));
        const bool isLit = at.x + 0.06f * std::sin(at.y * 14) < 0;
        const Color stone = Lerp(FromHex(0xA89888), FromHex(0x9A90A0), sign.tint);
        draw(Cover(out, 1), isLit ? Lerp(stone, Color::White(), 0.35f) : stone * Color{0.78f, 0.76f, 0.84f, 1});
        if (at.y > 0.62f + 0.07f * std::sin(at.x * 40))
            draw(Cover(out, 1), isLit ? FromHex(0xFFFFFF) : FromHex(0xD4DCEC));
    });
    woods.ForEachNear(p, [&](const Sign& sign) {
        const Vector2 at = sign.from / sign.size;
        const float trunk = std::max(std::abs(at.x) - 0.07f, std::abs(at.y - 0.1f) - 0.16f) * sign.size;
        draw(Cover(trunk, 0.8f), FromHex(0x6E4E38));
        const bool isFir = sign.tint > 0.55f;
        // A fir is a triangle between the heights 0.2 and 1.2, any other tree a circle of radius
        // 0.42 around the height 0.6.
        const float out = (isFir ? std::max(std::abs(at.x) * 1.9f + at.y - 1.2f, 0.2f - at.y) * 0.55f
                                 : Length(at - Vector2{0, 0.6f}) - 0.42f) *
                          sign.size;
        draw(Cover(out - 1.4f, 0.8f), FromHex(0x3A4E34));
        const float shine = SmoothStep(-0.4f, 0.5f, at.y - 0.5f - at.x * 0.8f);
        draw(Cover(out, 0.8f), isFir ? Lerp(FromHex(0x2F6B56), FromHex(0x76B07A), shine)
                                     : Lerp(FromHex(0x4A8A46), FromHex(0xB2D468), shine));
    });

    // Unexplored areas are covered by clouds.
    draw(SmoothStep(640, 760, far) * 0.35f, FromHex(0x7E94A0)); // the shadow of the clouds
    draw(SmoothStep(700, 760, far), cloud);
    return color;
}

// The icon of a location on a round seal.
Brush PlaceIcon(Color ground, Brush picture) {
    // The smaller disc leaves a golden rim of 0.1 around the ground.
    return Overlay({Icon(Disc({0, 0}, 0.86f), gold, 3), Icon(Disc({0, 0}, 0.76f), ground, 1), std::move(picture)});
}

} // namespace

void AddWorldMapSheet(Files& files) {
    Picture sheet(1024, 512);
    const Brush house = Overlay({Icon(Block({0, -0.22f}, {0.34f, 0.26f}), cream, 2),
                                 Icon(Polygon({{-0.52f, 0}, {0, 0.5f}, {0.52f, 0}}), red, 2),
                                 Icon(Block({0, -0.32f}, {0.1f, 0.16f}), FromHex(0x479A92), 1)});
    Shape sails = Line({-0.4f, -0.16f}, {0.4f, 0.64f}, 0.1f);
    sails = Join({sails, Line({0.4f, -0.16f}, {-0.4f, 0.64f}, 0.1f)});
    const Brush windmill =
        Overlay({Icon(Polygon({{-0.26f, -0.56f}, {-0.15f, 0.26f}, {0.15f, 0.26f}, {0.26f, -0.56f}}), cream, 2),
                 Icon(Polygon({{-0.22f, 0.22f}, {0, 0.46f}, {0.22f, 0.22f}}), red, 1.5f), Icon(sails, brown, 1.5f)});
    const Brush trees = Overlay(
        {Icon(Block({-0.24f, -0.42f}, {0.06f, 0.14f}), brown, 1.5f),
         Icon(Polygon({{-0.56f, -0.34f}, {-0.24f, 0.48f}, {0.08f, -0.34f}}), FromHex(0x3F8A5E), 2),
         Icon(Block({0.24f, -0.44f}, {0.07f, 0.16f}), brown, 1.5f), Icon(Disc({0.24f, 0.04f}, 0.34f), green, 2)});
    const Brush crystals =
        Overlay({Icon(Polygon({{-0.5f, -0.5f}, {-0.54f, 0.02f}, {-0.36f, 0.22f}, {-0.2f, 0}, {-0.16f, -0.5f}}),
                      FromHex(0xB49AF0), 2),
                 Icon(Polygon({{0.16f, -0.5f}, {0.2f, -0.1f}, {0.36f, 0.12f}, {0.52f, -0.08f}, {0.48f, -0.5f}}),
                      FromHex(0x8EF0C0), 2),
                 Icon(Polygon({{-0.2f, -0.54f}, {-0.22f, 0.34f}, {0, 0.62f}, {0.22f, 0.34f}, {0.2f, -0.54f}}),
                      FromHex(0x8AE0EC), 2)});
    const Brush here =
        Overlay({Icon(Ring(0.91f, 0.1f), yellow, 1.5f),
                 Icon(Move(Polygon({{-0.16f, -0.1f}, {0.16f, -0.1f}, {0, 0.12f}}), {0, -0.84f}), red, 1.5f)});
    const Brush goal = Overlay({Icon(Line({0.45f, 0.2f}, {0.45f, 0.92f}, 0.07f), brown, 1.5f),
                                Icon(Polygon({{0.48f, 0.94f}, {0.94f, 0.76f}, {0.48f, 0.56f}}), red, 1.5f)});
    std::vector<Area> areas{{0, 0, 72, 48, Panel(GetNavyPanel())},
                            // The connection between two locations. The client tints it.
                            {72, 0, 24, 24,
                             [](Vector2 p, Vector2) {
                                 // The colour doesn't depend on x, so the line runs through its
                                 // area from side to side: a white core 6 pixels thick, with grey
                                 // up to 5.5 pixels from the middle.
                                 return Lerp(FromHex(0x707070), Color::White(), Cover(std::abs(p.y) - 3, 0.8f)) *
                                        Color{1, 1, 1, Cover(std::abs(p.y) - 5.5f, 0.8f)};
                             }},
                            {104, 0, 104, 104, here},
                            {416, 0, 104, 104, goal}};
    // The four seals stand side by side below the other icons, at x 0, 104, 208 and 312.
    float x = 0;
    for (const auto& [ground, picture] :
         {std::pair(FromHex(0x7CC8DC), house), std::pair(FromHex(0xA8D468), windmill),
          std::pair(FromHex(0xCFE0A0), trees), std::pair(FromHex(0x5A5480), crystals)}) {
        areas.push_back({x, 104, 104, 104, PlaceIcon(ground, picture)});
        x += 104;
    }
    PaintAreas(sheet, areas);
    AddSheet(files, {"008_worldmapicon001"}, sheet);
}

void AddWorldMap(Files& files) {
    Picture map(mapSize, mapSize);
    map.Paint(
        {0, 0, 1, 1},
        [](Vector2 at) {
            // Flips y, as the image is painted with y upwards, and scales to pixels. The upper
            // left corner, (0, 1), becomes (0, 0).
            return PaintLand(Vector2{at.x, 1 - at.y} * mapSize);
        },
        1);
    files.Add("ui/wmap_1/wmap_1.png", map.ToPng());
}

} // namespace world
