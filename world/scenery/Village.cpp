// Brightmere: a square between a few houses, and a pier into the lake. South is +z.

#include "engine/math/Noise.h"
#include "world/scenery/Animals.h"
#include "world/scenery/Carpenter.h"
#include "world/scenery/Furniture.h"
#include "world/scenery/Land.h"
#include "world/scenery/Maps.h"
#include "world/scenery/Trees.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

constexpr Vector2 square{0, -4};
constexpr float pierX = 2, pierEnd = 22.5f, pierHeight = 0.35f, waterHeight = -0.3f;
// Runs from the hills in the north to the lake. The ground's path, the density of the grass and
// the distance that trees keep all follow this line, so moving a point changes all three.
const std::vector<Vector2> road{{0, -40}, {0, -28}, {0, -20}, {0.4f, -12}, {0, -2}, {1.5f, 6}, {2, 13}};

// Returns the z at which the lake begins for this x. The shore recedes towards both sides, but x *
// x is capped at 1600, so beyond 40 units from the middle only the two waves still change it.
float GetShore(float x) {
    return 13.2f - 0.004f * std::min(x * x, 1600.f) + 1.1f * std::sin(x * 0.21f + 0.5f) + 0.5f * std::sin(x * 0.53f);
}
// Negative on land and positive in the lake. It is measured along z only, so it isn't the shortest
// distance to a slanted shore.
float GetWayIntoLake(float x, float z) { return z - GetShore(x); }

// The only source of the terrain's shape and colour. The lake, the shore's objects and the trees
// are placed with the same functions, so a change here moves them too, while the houses and the
// border have fixed coordinates.
GroundPoint GetGround(float x, float z) {
    GroundPoint point;
    const float lake = GetWayIntoLake(x, z);
    // Hills all around, with the road between them, and distant hills behind the lake.
    const float out = Length(Vector2{x * 0.95f, std::min(z + 2, 0.f)});
    // Zero near x = 0 and full beyond 11, which keeps the road's valley flat. The second term
    // closes the valley far in the north. Their sum can reach 2, hence the limit of 1 in the next
    // step.
    const float valley = SmoothStep(2.5f, 11, std::abs(x)) + SmoothStep(45, 70, -z);
    const float noise = engine::PerlinNoise(x * 0.07f + 31, z * 0.07f + 11);
    const float hills = SmoothStep(19, 42, out) * std::min(valley, 1.f) * (2.5f + 5 * noise) +
                        SmoothStep(45, 110, out) * (3 + 12 * noise);
    const float shore = SmoothStep(-5, 0, lake);
    // Adding a quarter of |x| brings the far shore closer at the sides, so that it curves around
    // the lake: it begins to rise at z = 68 in the middle, but at z = 48 where x is 80.
    const float farShore = SmoothStep(68, 105, z + std::abs(x) * 0.25f);
    // The hills fade out before the shore, being gone from 1 unit before it, so they can't rise
    // out of the water. The bed then sinks to -2.2, which it reaches 7 units into the lake.
    point.height = hills * (1 - SmoothStep(-9, -1, lake)) - 2.2f * SmoothStep(-0.6f, 7, lake) +
                   farShore * (2.5f + 11 * engine::PerlinNoise(x * 0.03f + 5, z * 0.03f + 2));

    // Negative on the path and positive beside it. The noise shifts the limit, so the path's edge
    // is ragged.
    const float path = GetDistanceToLine(road, x, z) - 1.15f + 0.5f * engine::PerlinNoise(x * 0.9f, z * 0.9f);
    const Vector2 fromSquare{(x - square.x) / 1.15f, z - square.y};
    const float paved = Length(fromSquare) - 6.1f;
    // The edges of SmoothStep are reversed, so the result is 1 inside and 0 outside. Subtracting
    // 0.5 from `paved` leaves a rim of bare earth around the paving.
    const float earth = std::max(SmoothStep(0.35f, -0.15f, path), SmoothStep(0.5f, -0.1f, paved - 0.5f));
    // The sine makes the edge of the paving wavy. Its factor must be a whole number, or the
    // pattern would break where the angle jumps from half a turn to minus half a turn.
    const float stone =
        SmoothStep(0.12f, -0.12f, paved + 0.15f * std::sin(std::atan2(fromSquare.x, fromSquare.y) * 23));
    const float sand = shore * SmoothStep(30, 10, lake);
    // The largest value wins, so stone hides earth and sand. The colours below are layered in the
    // same order, with stone last.
    point.cover = std::max({earth * Cover::earth, sand * Cover::earth, stone});
    point.color = Lerp(GetGrassColor(x, z), FromHex(0xD9BE8A), earth);
    point.color = Lerp(point.color, FromHex(0xE9D6A6), sand);
    point.color = Lerp(point.color, FromHex(0xC9BFB2), stone);
    return point;
}

Mesh MakeLake() {
    // The mesh rows follow the shore, and so does the foam.
    Mesh mesh;
    constexpr int columns = 70, rows = 26;
    for (int row = 0; row <= rows; ++row)
        for (int column = 0; column <= columns; ++column) {
            const float t = static_cast<float>(row) / rows, s = static_cast<float>(column) / columns * 2 - 1;
            // The cube of s packs the columns densely near the village and stretches them
            // outwards: they are about 1 unit apart in the middle and almost 9 at the ends, where
            // x is 126. Rows likewise start close together. The first one lies 0.5 before the
            // shore, so that no gap opens between land and water.
            const float x = s * (36 + 90 * s * s), z = GetShore(x) - 0.5f + 8 * t + 86 * t * t * t;
            Vertex v;
            v.position = {x, waterHeight, z};
            v.normal = Vector3::Up();
            // Depth as a share of 1.8 units: a bed at -1.2 gives 0.9 / 1.8 = 0.5. It is 0 where
            // the ground is at or above the water, and it is stored as alpha as well as choosing
            // the colour.
            const float deep = std::clamp((waterHeight - GetGround(x, z).height) / 1.8f, 0.f, 1.f);
            v.color = Lerp(FromHex(0x6FD0C8), FromHex(0x1F7FA8), SmoothStep(0, 0.9f, deep));
            v.color.a = deep;
            mesh.vertices.push_back(v);
        }
    // Relies on the vertices being stored row by row, with one more point than there are columns
    // in each row.
    AddGridTriangles(mesh, columns + 1, rows + 1);
    return mesh;
}

Mesh MakePier() {
    Carpenter pier;
    Dice dice(4);
    const Color wood[] = {FromHex(0xA87C50), FromHex(0x9A6F47), FromHex(0xB48A5C)};
    // Each plank is 0.27 deep at a step of 0.3, which leaves narrow gaps. Its centre is half its
    // thickness below pierHeight, so its top is level with the invisible floor of MakePierFloor.
    // The factor 2.99 keeps the colour's index at 2 or less, even for a roll of 1.
    const auto addPlanks = [&](float fromZ, float toZ, float half) {
        for (float z = fromZ; z < toZ; z += 0.3f)
            pier.AddBlock({pierX + dice.Roll(-0.04f, 0.04f), pierHeight - 0.05f, z},
                          {half + dice.Roll(0, 0.06f), 0.05f, 0.135f}, wood[static_cast<int>(dice.Roll() * 2.99f)],
                          Vector3{0, dice.Roll(-1, 1), 0});
    };
    addPlanks(11.2f, 19.2f, 1.1f);
    addPlanks(19.2f, pierEnd, 2.2f);
    // The posts stand at 11.4, 14.15, 16.9, 19.65 and 22.4. The extra 0.1 in the limit keeps
    // rounding from dropping the last pair. From z = 19 on they move out to the edges of the wider
    // head.
    for (float z = 11.4f; z <= pierEnd + 0.1f; z += 2.75f)
        for (const float side : {-1.f, 1.f}) {
            const float x = pierX + side * (z > 19 ? 2.2f : 1.1f);
            pier.AddBlock({x, -0.6f, z}, {0.11f, 1.55f, 0.11f}, FromHex(0x7C5A3E), Vector3{0, 10, 0});
            pier.AddBlock({x, 0.98f, z}, {0.14f, 0.05f, 0.14f}, FromHex(0xC9A26C), Vector3{0, 10, 0});
        }
    // The mesh is a member of a local object, so a plain return would copy it. The other builders
    // here move theirs for the same reason.
    return std::move(pier.mesh);
}

// What characters walk on, in place of the uneven planks: a ramp that climbs from the ground to
// pierHeight within 1 unit, then one flat face. That face has the width of the head along its
// whole length, so it is the fence of AddBorder that keeps characters on the narrow part.
Mesh MakePierFloor() {
    Carpenter floor;
    floor.AddFace({{pierX - 1.1f, 0, 10.2f},
                   {pierX - 1.1f, pierHeight, 11.2f},
                   {pierX + 1.1f, pierHeight, 11.2f},
                   {pierX + 1.1f, 0, 10.2f}},
                  Color::White());
    floor.AddFace({{pierX - 2.2f, pierHeight, 11.2f},
                   {pierX - 2.2f, pierHeight, pierEnd},
                   {pierX + 2.2f, pierHeight, pierEnd},
                   {pierX + 2.2f, pierHeight, 11.2f}},
                  Color::White());
    return std::move(floor.mesh);
}

// A small island with the ruin of a bell tower, which has a light at its broken top.
Mesh MakeBellTower() {
    Carpenter tower;
    Dice dice(6);
    constexpr int sides = 10;
    for (int row = 0; row < 13; ++row)
        for (int i = 0; i < sides; ++i) {
            // Every other row is shifted by half a stone, which is 18 degrees, so that the joints
            // alternate as in real masonry. The radius shrinks from 2.3 to 1.7 towards the top.
            const float turn = (static_cast<float>(i) + 0.5f * static_cast<float>(row % 2)) / sides * 360;
            const float angle = turn / toDegrees, radius = 2.3f - 0.05f * static_cast<float>(row);
            // In rows 9 to 11 this leaves out the stones 0, 1, 5 and 6, which makes two windows
            // opposite each other. The top row lacks four of its ten stones, as a ruin would.
            const bool isGap = row > 8 && row < 12 && i % 5 < 2; // windows
            if (isGap || (row == 12 && i < 4))
                continue;
            tower.AddBlock({std::sin(angle) * radius, 0.4f + 0.62f * static_cast<float>(row), std::cos(angle) * radius},
                           {0.74f, 0.3f, 0.26f}, Lerp(FromHex(0x9E98A4), FromHex(0xD2CABE), dice.Roll()),
                           Vector3{0, turn, dice.Roll(-1.5f, 1.5f)});
        }
    tower.AddBody(Roughen(Ellipsoid({0.6f, -1.6f, 0.4f}, {6.5f, 2.4f, 5.2f}), 0.25f, 1.3f), {-7, -1, -6}, {8, 1.5f, 7},
                  0.8f, FromHex(0x8DB04E));
    // Set after the stones and the island, since only the lamp should glow. Its block is at the
    // height of the windows, whose rows lie between about 6 and 7.2, so the light shows through
    // them.
    tower.glow = 1;
    tower.AddBlock({0, 6.6f, 0}, {0.5f, 0.6f, 0.5f}, FromHex(0xFFE9A8));
    return std::move(tower.mesh);
}

Mesh MakeScarecrow() {
    Carpenter crow;
    crow.AddBlock({0, 0.8f, 0}, {0.04f, 0.9f, 0.04f}, FromHex(0x7C5A3E));
    crow.AddBlock({0, 1.2f, 0}, {0.6f, 0.035f, 0.035f}, FromHex(0x7C5A3E), 4);
    crow.AddBlock({0, 1.05f, 0}, {0.2f, 0.3f, 0.12f}, FromHex(0x5E7FB8), 2);
    // The offsets in height follow the tilt of the crossbar: at 4 degrees it has risen by about
    // 0.027 at the sleeve and 0.046 at the hand. Change them together with the tilt.
    for (const float side : {-1.f, 1.f}) {
        crow.AddBlock({side * 0.38f, 1.2f + side * 0.03f, 0}, {0.24f, 0.09f, 0.09f}, FromHex(0x5E7FB8), 4);
        crow.AddBlock({side * 0.66f, 1.22f + side * 0.05f, 0}, {0.08f, 0.05f, 0.05f}, FromHex(0xE8C85A), 20);
    }
    crow.AddBody(Ellipsoid({0, 1.55f, 0}, {0.17f, 0.18f, 0.17f}), {-0.25f, 1.3f, -0.25f}, {0.25f, 1.8f, 0.25f}, 0.07f,
                 FromHex(0xF0DCA8));
    crow.AddBody(
        Join({Cone({0, 1.68f, 0}, 0.19f, {0.05f, 2, -0.03f}, 0.03f), Ellipsoid({0, 1.67f, 0}, {0.33f, 0.035f, 0.33f})}),
        {-0.4f, 1.55f, -0.4f}, {0.4f, 2.1f, 0.4f}, 0.06f, FromHex(0xC08A4A));
    for (const float x : {-0.06f, 0.06f})
        crow.AddBlock({x, 1.57f, 0.165f}, {0.018f, 0.022f, 0.01f}, FromHex(0x3A3436), 45);
    crow.AddBlock({0, 1.48f, 0.155f}, {0.05f, 0.01f, 0.012f}, FromHex(0xB8434A));
    return std::move(crow.mesh);
}

// Garden beds with rows of plants in bloom.
Mesh MakeBeds(int rows, int columns, Color flowers) {
    Carpenter beds;
    // The seed depends on the size alone, so beds of equal size have the same arrangement: 3 rows
    // of 6 give 306.
    Dice dice(static_cast<std::uint32_t>(rows * 100 + columns));
    constexpr Vector3 half{0.16f, 0.12f, 0.16f};
    // Three variants are built once and then copied for each plant. Choosing them by row + column
    // makes direct neighbours differ.
    const Mesh plants[] = {MakeFlowers(1, half, {flowers}), MakeFlowers(2, half, {flowers}),
                           MakeFlowers(3, half, {flowers})};
    for (int row = 0; row < rows; ++row) {
        // Centres the rows on the origin: three rows lie at -0.85, 0 and 0.85. The columns are
        // centred in the same way.
        const float z = (static_cast<float>(row) - static_cast<float>(rows - 1) / 2) * 0.85f;
        beds.AddBlock({0, 0.03f, z}, {static_cast<float>(columns) * 0.27f, 0.06f, 0.26f}, FromHex(0x8A6444));
        for (int column = 0; column < columns; ++column) {
            const Vector3 at{(static_cast<float>(column) - static_cast<float>(columns - 1) / 2) * 0.52f, 0.06f, z};
            const Quaternion turn = Quaternion::Euler({0, dice.Roll(0, 360), 0});
            const float size = dice.Roll(0.8f, 1.15f);
            Mesh plant = plants[(row + column) % 3];
            // The size is the same in all directions, so the normals only need the rotation and
            // keep their length.
            for (Vertex& v : plant.vertices) {
                v.position = at + turn * (v.position * size);
                v.normal = turn * v.normal;
            }
            beds.mesh.Append(plant);
        }
    }
    return std::move(beds.mesh);
}

Mesh MakeSailingBoat() {
    Carpenter boat;
    boat.mesh = MakeBoat(FromHex(0xF2E6D0));
    boat.AddBlock({0, 1.8f, 0.2f}, {0.04f, 1.7f, 0.04f}, FromHex(0x8A6444));
    // A face has one visible side, so each sail consists of two, 0.02 apart. Reversing the corners
    // of the second turns it the other way; without that, the sails would vanish from one side.
    for (const float over : {-1.f, 1.f}) { // both sides of the sails
        std::vector<Vector3> main{{0.01f * over, 0.7f, 0.1f}, {0.01f * over, 3.4f, 0.15f}, {0.01f * over, 0.7f, -1.5f}},
            jib{{0.01f * over, 0.6f, 1.5f}, {0.01f * over, 2.9f, 0.3f}, {0.01f * over, 0.7f, 0.35f}};
        if (over > 0) {
            std::ranges::reverse(main);
            std::ranges::reverse(jib);
        }
        boat.AddFace(main, FromHex(0xFFF8EA));
        boat.AddFace(jib, FromHex(0xE8624E));
    }
    return std::move(boat.mesh);
}

// The village's emblem in the middle of its square: the sun over the lake.
Mesh MakeMosaic() {
    Mesh mosaic;
    // Adds a convex tile as a fan of triangles: four corners give 0, 1, 2 and 0, 2, 3. List the
    // corners in the same direction for each tile, or it faces down. Tiles share no vertices,
    // which keeps their colours separate, and they lie slightly above the ground so as not to
    // flicker against it.
    const auto addTile = [&](std::initializer_list<Vector2> corners, Color color) {
        const auto first = static_cast<std::uint32_t>(mosaic.vertices.size());
        for (const Vector2& corner : corners) {
            Vertex v;
            v.position = {corner.x, 0.012f, corner.y};
            v.normal = Vector3::Up();
            v.color = color;
            mosaic.vertices.push_back(v);
        }
        for (std::uint32_t i = 2; i < corners.size(); ++i)
            mosaic.AddTriangle(first, first + i - 1, first + i);
    };
    Dice dice(15);
    const auto getPoint = [](float turn, float out) { return Vector2{std::sin(turn) * out, std::cos(turn) * out}; };
    // Each tile fills 88% of its step, and the paving shows through the rest as joints. With
    // `from` at 0 the two inner corners coincide, so the tiles become wedges.
    const auto addRing = [&](float from, float to, int count, auto getColor) {
        for (int i = 0; i < count; ++i) {
            const float step = fullTurn / static_cast<float>(count), left = step * (static_cast<float>(i) + 0.06f),
                        right = step * (static_cast<float>(i) + 0.94f);
            addTile({getPoint(left, from), getPoint(left, to), getPoint(right, to), getPoint(right, from)},
                    getColor(i) * Lerp(Color{0.86f, 0.86f, 0.88f, 1}, Color::White(), dice.Roll()));
        }
    };
    addRing(0, 0.5f, 12, [](int) { return FromHex(0xF2C65A); });
    addRing(0.54f, 0.78f, 20, [](int i) { return i % 2 ? FromHex(0xF7E2A0) : FromHex(0xE89A4A); });
    for (int i = 0; i < 12; ++i) { // rays
        const float turn = fullTurn * static_cast<float>(i) / 12;
        addTile({getPoint(turn - 0.14f, 0.84f), getPoint(turn, i % 2 ? 1.25f : 1.5f), getPoint(turn + 0.14f, 0.84f)},
                FromHex(0xE8B04A));
    }
    // The stripes are two tiles wide and shift by one tile from ring to ring, so they look like
    // slanted waves. The counts 36, 40 and 44 are multiples of 4, so the pattern closes without a
    // seam.
    for (int ring = 0; ring < 3; ++ring)
        addRing(1.58f + 0.2f * static_cast<float>(ring), 1.75f + 0.2f * static_cast<float>(ring), 36 + 4 * ring,
                [&](int i) { return (i + ring) % 4 < 2 ? FromHex(0x5AA4C4) : FromHex(0x3F7FA8); });
    addRing(2.18f, 2.4f, 44, [](int i) { return i % 2 ? FromHex(0xE9DCC4) : FromHex(0xB8A890); });
    return mosaic;
}

// Assembles the village in a single site, which all steps share. Each step adds visible meshes
// and, separately, the invisible colliders, shades and lamps that belong to them, so moving an
// object usually means changing several lines.
class VillageBuilder {
public:
    // Order matters: AddTrees asks the site which positions are free, so houses, square, shore and
    // gardens must come first. Call it once for each builder, as it moves the site out at the end.
    Site Build() {
        site.SetWater(MakeLake());
        site.Add(MakePier());
        site.AddFloor(MakePierFloor());
        AddHouses();
        AddSquare();
        AddShore();
        AddGardens();
        AddTrees();
        AddBorder();
        site.Sow(7, 15000, road, {FromHex(0xFFFFFF), FromHex(0xFFB3C6), FromHex(0xBFA8FF), FromHex(0xFFE07A)});
        return std::move(site);
    }

private:
    // Adds a house with everything that depends on its position. `style.width` and `style.depth`
    // are measured from the centre to the walls, before houseScale. The front is towards +z at a
    // turn of 0, and towards +x at 90.
    void AddHouse(const HouseStyle& style, Vector3 at, float turn) {
        site.Place(MakeHouse(style), at, turn);
        site.AddHouse(at, Vector3{style.width + 0.1f, 3, style.depth + 0.1f} * houseScale, turn);
        // Width plus depth is more than the distance from the centre to a corner, so the shade
        // extends beyond the walls on all sides.
        const float reach = (style.width + style.depth) * houseScale;
        site.AddShade(at.x, at.z, reach + 0.9f, 0.5f);
        const Vector3 front = site.GetPlace(at, turn, {0, 1.2f, style.depth * houseScale + 0.8f});
        site.AddLamp(front, 4, 0.55f); // light from the windows
        site.KeepFree(front, {0.9f, 0.7f}, turn);
    }
    // Plants a hedge behind a house, at `distance` from its centre. Without it, the camera could be right beside the
    // wall, which would fill half of the screen.
    void AddHedge(Vector3 house, float turn, float distance, Color flowers) {
        constexpr Vector3 half{2.4f, 1.45f, 0.5f}; // higher than the camera of a player who stands in front of it
        // Adding half the hedge's depth puts its near side, not its middle, at `distance`.
        const Vector3 middle = site.GetPlace(house, turn, {0, 0, -distance - half.z});
        // The collider is centred at a height of 0, so the half height is doubled to reach the
        // hedge's top at 2.9. AddHouse is used instead of a fence because the camera must be
        // stopped too.
        site.AddHouse({middle.x, 0, middle.z}, {half.x, half.y * 2, half.z}, turn);
        site.Place(MakeHedge(half, flowers), {middle.x, 0, middle.z}, turn);
    }
    void AddHouses();
    void AddForge();
    void AddSquare();
    void AddShore();
    void AddGardens();
    void AddTrees();
    void AddBorder();

    // Its half size stays at the default of 32 during the build, and Forester takes this as the
    // limit between near and distant trees.
    Site site{&GetGround};
};

void VillageBuilder::AddHouses() {
    const Vector3 bakery{-10.9f, 0, 1.5f}, tailor{10.5f, 0, 1}, smithy{11.8f, 0, -11}, herbs{-11.4f, 0, -11};
    // Fields that are left out keep the defaults of HouseStyle. Those that are named must stay in
    // the order of their declaration, or the code won't compile.
    AddHouse({.width = 2.3f, .depth = 1.9f, .wall = 3.5f, .hasSideWindows = true}, bakery, 90);
    // For turns of 90 and -90 the offsets are simply written in map coordinates: the front is
    // towards +x here, and towards -x for the houses on the other side of the square.
    site.Place(MakeAwning(3.4f, FromHex(0xE8624E)), bakery + Vector3{2.36f, 0.35f, 0}, 90);
    site.Place(MakeShopSign(Trade::Baker), bakery + Vector3{2.4f, 2.75f, -2.2f}, 90);
    site.PlaceThing(MakeCrate(FromHex(0xD08A3E)), {-7.9f, 0, -0.2f}, 90, {0.4f, 0.3f});
    site.PlaceThing(MakeFlowerBox(1), {-7.95f, 0, 3.7f}, 90, {0.5f, 0.25f});

    AddHouse({.width = 2,
              .depth = 1.75f,
              .darkTile = FromHex(0x3E6E8E),
              .lightTile = FromHex(0x6FA3BE),
              .door = FromHex(0xC0506E),
              .hasSideWindows = true},
             tailor, -90);
    site.Place(MakeShopSign(Trade::Tailor), tailor + Vector3{-2.2f, 2.1f, -1.9f}, -90);
    site.PlaceThing(MakeFlowerBox(2), {7.9f, 0, 2.9f}, -90, {0.5f, 0.25f});
    site.PlaceThing(MakeFlowerBox(3), {7.9f, 0, -1}, -90, {0.5f, 0.25f});

    AddHouse({.width = 2.1f,
              .depth = 1.7f,
              .darkTile = FromHex(0x5E5A66),
              .lightTile = FromHex(0x8A8590),
              .plaster = FromHex(0xD8CDBE),
              .door = FromHex(0x8A5A3A)},
             smithy, -90);
    site.Place(MakeShopSign(Trade::Smith), smithy + Vector3{-2.15f, 2.1f, 1.9f}, -90);
    AddForge();
    site.PlaceThing(MakeWoodpile(), {9.3f, 0, -8.3f}, 80, {0.9f, 0.4f});

    AddHouse({.darkTile = FromHex(0x5E8A4E),
              .lightTile = FromHex(0x92B060),
              .door = FromHex(0x4E7EB0),
              .hasSideWindows = true},
             herbs, 90);
    site.Place(MakeShopSign(Trade::Herbs), herbs + Vector3{1.98f, 2.1f, 1.8f}, 90);
    AddHedge(herbs, 90, 2.05f, FromHex(0xFFF2D0)); // beside the way up the hill
    AddHedge(bakery, 90, 2.5f, FromHex(0xF49AB8));

    // The house of the NPC Orla, and the two halls beside the road.
    AddHouse({.width = 1.8f,
              .depth = 1.5f,
              .darkTile = FromHex(0x6A5A8C),
              .lightTile = FromHex(0x9A86B8),
              .door = FromHex(0xD8B45A),
              .hasSideWindows = true},
             {-9.6f, 0, 8}, 115);
    AddHouse({.width = 2.9f,
              .depth = 2.1f,
              .wall = 3.5f,
              .darkTile = FromHex(0x3F7A6E),
              .lightTile = FromHex(0x6FB09C),
              .door = FromHex(0xB8434A),
              .hasSideWindows = true},
             {-9.6f, 0, -20.2f}, 48);
    AddHouse({.width = 2.7f, .depth = 2, .wall = 3.5f, .door = FromHex(0x3E6E8E), .hasSideWindows = true},
             {9.8f, 0, -20.6f}, -48);
    // This hall stands at an angle, so the sign's offset has to be rotated with it by GetPlace.
    site.Place(MakeShopSign(Trade::Games), site.GetPlace({9.8f, 0, -20.6f}, -48, {2.3f, 2.7f, 2.5f}), -48);
    // Houses up the hill.
    AddHouse({.darkTile = FromHex(0x8A5A3A), .lightTile = FromHex(0xB88452), .door = FromHex(0x5E8A4E)}, {-21, 0, -4},
             75);
    AddHouse({.darkTile = FromHex(0x9A4A56), .lightTile = FromHex(0xC87A7E), .door = FromHex(0x4E7EB0)}, {20.5f, 0, 5},
             -100);
}

// The forge: a roof on posts, with the fire and the anvil under it.
void VillageBuilder::AddForge() {
    Carpenter forge;
    for (const float x : {-1.5f, 1.5f})
        forge.AddBlock({x, 1.1f, 0.95f}, {0.08f, 1.1f, 0.08f}, FromHex(0x7C5A3E));
    // Nine boards of 0.38 at a step of 0.4 cover the roof from -1.6 to 1.6, tilted so that it
    // slopes.
    for (int i = 0; i < 9; ++i)
        forge.AddBlock({-1.6f + 0.4f * static_cast<float>(i), 2.35f, 0}, {0.19f, 0.035f, 1.25f},
                       i % 2 ? FromHex(0x6E6A76) : FromHex(0x82808A), Vector3{14, 0, 0});
    forge.AddBlock({0.8f, 0.4f, -0.5f}, {0.6f, 0.42f, 0.42f}, FromHex(0x9A8E88));
    forge.AddBlock({0.8f, 1.5f, -0.7f}, {0.32f, 0.75f, 0.2f}, FromHex(0x8A7E78));
    forge.AddBlock({-0.7f, 0.22f, 0.25f}, {0.2f, 0.24f, 0.2f}, FromHex(0x7C5A3E), Vector3{0, 20, 0});
    forge.AddBlock({-0.7f, 0.56f, 0.25f}, {0.34f, 0.08f, 0.12f}, FromHex(0x54545E), Vector3{0, 20, 0});
    forge.AddBlock({-0.7f, 0.47f, 0.25f}, {0.14f, 0.06f, 0.09f}, FromHex(0x44444E), Vector3{0, 20, 0});
    // Must come after the other parts, as only the embers should glow.
    forge.glow = 1;
    forge.AddBlock({0.8f, 0.84f, -0.45f}, {0.42f, 0.04f, 0.3f}, FromHex(0xFF8A3A));
    const Vector3 place{8.3f, 0, -13.2f};
    site.KeepFree(place, {1.7f, 1.1f}, -90);
    site.Place(forge.mesh, place, -90);
    site.AddShade(place.x, place.z, 2.2f, 0.45f);
    site.AddLamp(site.GetPlace(place, -90, {0.8f, 1.2f, -0.2f}), 4.5f, 1);
    // The hearth's half sizes are 0.6 by 0.42, but the forge is turned by 90 degrees while this
    // collider isn't. So its x and z are swapped and slightly enlarged, to 0.5 by 0.7. The same
    // goes for the anvil below.
    site.AddBlock(site.GetPlace(place, -90, {0.8f, 0, -0.5f}), {0.5f, 0.7f}, 0);
    site.AddBlock(site.GetPlace(place, -90, {-0.7f, 0, 0.25f}), {0.25f, 0.35f}, 0);
    // Repeats the local positions of the posts above, so that the colliders stay on them.
    for (const float x : {-1.5f, 1.5f}) {
        const Vector3 post = site.GetPlace(place, -90, {x, 0, 0.95f});
        site.AddTrunk(post.x, post.z, 0.12f);
    }
}

void VillageBuilder::AddSquare() {
    site.Place(MakeMosaic(), {square.x, 0, square.y});
    site.Place(MakeOldTree(), {-7.4f, 0, -7.6f}, 0, 1, Color::White(), 4.5f);
    // Place adds no collider, so the trunk needs its own. It is much narrower than the shade of
    // 4.5, so players can walk under the leaves.
    site.AddTrunk(-7.4f, -7.6f, 0.75f);
    site.PlaceThing(MakeBench(), {-6, 0, -6.4f}, 55, {0.8f, 0.3f});
    site.PlaceThing(MakeStall(FromHex(0x5AB0C8), FromHex(0xD84A48)), {3.6f, 0, -9.6f}, 10, {1.2f, 0.5f});
    site.PlaceThing(MakeStall(FromHex(0xE0B040), FromHex(0x8CC05A)), {-4.3f, 0, -10.3f}, 12, {1.2f, 0.5f});
    site.PlaceThing(MakeBarrel(), {6.6f, 0, -6.1f}, 0, {0.3f, 0.3f});
    // Sits on the barrel above: same x and z, raised by 0.72. Move the two together.
    site.Place(MakeCat(FromHex(0xE8A05A)), {6.6f, 0.72f, -6.1f}, 150);
    site.PlaceThing(MakeCrate(FromHex(0x8CC05A)), {6.1f, 0, -6.9f}, 70, {0.4f, 0.3f});
    AddLantern(site, -4.7f, 1.2f, 20);
    AddLantern(site, 5.2f, 0.7f, 200);
    AddLantern(site, -2, -11.2f, 0);
    AddLantern(site, 2.3f, -21, 180);
    site.Add(MakeFlags({-8.5f, 4.6f, 1.5f}, {8.25f, 3.9f, 1}));
    // Both strings start at the same point, and this one ends at the x and z of the first lantern.
    site.Add(MakeFlags({-8.5f, 4.6f, 1.5f}, {-4.7f, 2.5f, 1.2f}));
    site.Place(MakeArch(), {0, 0, -25.8f});
    // Blocks only the pillars. Between them 2 * (2.3 - 0.5) = 3.6 units remain open for the road.
    for (const float x : {-2.3f, 2.3f})
        site.AddTrunk(x, -25.8f, 0.5f);
    for (const float side : {-1.f, 1.f})
        for (const float z : {-17.f, -23.3f}) {
            // The fence is turned to run along z, while its collider is not turned and has its
            // half length of 1.8 in z instead.
            site.Lay(MakeFence(3.6f), {side * 2.7f, 0, z}, 90);
            site.AddBlock({side * 2.7f, 0, z}, {0.1f, 1.8f}, 0);
        }
}

void VillageBuilder::AddShore() {
    AddLantern(site, -0.3f, 8.7f, 0);
    AddLantern(site, 4.4f, 6.3f, 180);
    site.PlaceThing(MakeBench(), {-4.2f, 0, 10}, 0, {0.8f, 0.3f});
    site.PlaceThing(MakeBench(), {7.4f, 0, 9.4f}, 8, {0.8f, 0.3f});
    site.Place(MakeCat(FromHex(0x5A5662)), {7.8f, 0.45f, 9.4f}, 40);
    // `wave` is multiplied by whole numbers only, so the pose at 1 equals that at 0 and the loop
    // has no jump. Keep this when changing the speed of the rocking.
    site.AddMoving(MakeBoat(FromHex(0xC8503E)), [](float part) {
        const float wave = fullTurn * part;
        return Site::Pose{
            {pierX - 2, waterHeight + 0.05f + 0.02f * std::sin(wave * 7), 15.2f + 0.05f * std::sin(wave * 3)},
            {1.2f * std::sin(wave * 6), 4 + 2 * std::sin(wave * 2), 2.2f * std::sin(wave * 7 + 1)}};
    });
    site.AddMoving(MakeSailingBoat(), [](float part) { // far out, back and forth in a long loop
        const float turn = fullTurn * part;
        // The direction of travel, which is the derivative of the position below: 9 * sin becomes
        // 9 * cos, and 4 * cos becomes -4 * sin. The bow follows it, so change both together.
        const Vector3 way{std::cos(turn) * 9, 0, -std::sin(turn) * 4};
        return Site::Pose{{-20 + std::sin(turn) * 9, waterHeight, 40 + std::cos(turn) * 4},
                          {0, std::atan2(way.x, way.z) * toDegrees, 5 + 2 * std::sin(turn * 5)}};
    });
    AddDucks(site, {-7.5f, waterHeight, 19}, {4, 2.2f});
    AddBirds(site, {-2, 11, 30}, 13);
    site.PlaceThing(MakeBoat(FromHex(0xD8A848)), {-8.4f, 0.25f, 12}, 65, {0.7f, 1.7f});
    site.PlaceThing(MakeBarrel(), {4, 0, 11.2f}, 0, {0.3f, 0.3f});
    site.PlaceThing(MakeBarrel(), {4.5f, 0, 10.7f}, 40, {0.3f, 0.3f});
    site.PlaceThing(MakeCrate(FromHex(0x9AC0D8)), {-0.1f, 0, 10.9f}, 15, {0.4f, 0.3f});

    // Fishing nets drying on poles.
    Carpenter nets;
    for (const float x : {-1.4f, 0.f, 1.4f})
        nets.AddBlock({x, 0.85f, 0}, {0.05f, 0.95f, 0.05f}, FromHex(0x7C5A3E));
    nets.AddBlock({0, 1.7f, 0}, {1.6f, 0.03f, 0.03f}, FromHex(0x7C5A3E));
    for (int i = 0; i < 15; ++i) {
        const float x = -1.33f + 0.19f * static_cast<float>(i),
                    low = 0.45f + 0.12f * std::sin(static_cast<float>(i) * 0.9f);
        // Each pair of thin beams crosses, and neighbouring pairs overlap, which gives the look of
        // a net. The sine lets its lower edge hang unevenly.
        nets.AddBeam({x, 1.7f, 0.03f}, {x + 0.3f, low, 0.2f}, 0.008f, FromHex(0xB8B49A));
        nets.AddBeam({x + 0.3f, 1.7f, 0.03f}, {x, low, 0.2f}, 0.008f, FromHex(0xB8B49A));
    }
    for (const float x : {-1.1f, -0.3f, 0.6f, 1.2f})
        nets.AddBlock({x, 0.55f, 0.2f}, {0.06f, 0.06f, 0.06f}, FromHex(0xE8A03E), 45);
    site.PlaceThing(nets.mesh, {11.5f, 0, 9.6f}, 12, {1.5f, 0.2f});

    // Reeds and stones draw from the same dice, one after the other. Changing the number of reeds,
    // or the gap at the pier, therefore also rearranges the stones.
    Dice dice(9);
    for (int i = 0; i < 34; ++i) {
        // Past the shore line, so that the reeds stand at the water's edge. Those near the pier
        // are skipped, which leaves fewer than 34.
        const float x = dice.Roll(-30, 30), z = GetShore(x) + dice.Roll(0.6f, 2);
        if (std::abs(x - pierX) > 4.5f)
            site.Place(MakeReeds(static_cast<std::uint32_t>(i % 4)), {x, 0.2f, z}, dice.Roll(0, 360));
    }
    const std::array stones = MakeStones(dice);
    for (int i = 0; i < 46; ++i) {
        const float x = dice.Roll(-34, 34), size = dice.Roll(0.25f, 1.1f);
        const float z = GetShore(x) + dice.Roll(-0.2f, 2.6f);
        // Keeps the stones away from the pier and from the boat that lies ashore at x = -8.4.
        if (std::abs(x - pierX) > 3.4f && std::abs(x + 8.4f) > 2)
            site.Place(stones[i % 3], {x, 0.02f, z}, dice.Roll(0, 360), size, Color::White(), size);
    }
    site.Add([] { // the bell tower in the middle of the lake
        Mesh tower = MakeBellTower();
        // Add takes no position, so the vertices are moved here. Place would put the tower on the
        // ground, which is the bed of the lake at this point.
        for (Vertex& v : tower.vertices)
            v.position += Vector3{-15, -0.2f, 50};
        return tower;
    }());
}

void VillageBuilder::AddGardens() {
    // Herbs in front of the cottage, vegetables on the slope.
    site.Lay(MakeBeds(3, 6, FromHex(0xB58AE0)), {-7.6f, 0, -14.4f}, 90);
    site.Lay(MakeBeds(2, 5, FromHex(0xF2D25E)), {-11.4f, 0, -15}, 0);
    // Covers the bed of 3 rows and 6 columns. Its half length is 6 * 0.27 = 1.62 and its half
    // width 0.85 + 0.26 = 1.11. As the bed is turned by 90 degrees, the length goes into z.
    site.AddBlock({-7.6f, 0, -14.4f}, {1.2f, 1.6f}, 0);
    site.AddBlock({-11.4f, 0, -15}, {1.4f, 0.8f}, 0);
    site.Lay(MakeFence(3.4f), {-6, 0, -14.6f}, 90);
    site.AddBlock({-6, 0, -14.6f}, {0.1f, 1.7f}, 0);
    site.Lay(MakeBeds(5, 9, FromHex(0xF08A3A)), {17.5f, 0, -4}, 80);
    site.AddBlock({17.5f, 0, -4}, {2.5f, 2.3f}, 80);
    // Stands inside the collider of the vegetable bed, so it needs none of its own.
    site.Place(MakeScarecrow(), {17.6f, 0, -3.6f}, -70);
    site.Lay(MakeFence(5.5f), {14.6f, 0, -4.2f}, 80);
    site.AddBlock({14.6f, 0, -4.2f}, {2.75f, 0.1f}, 80);

    AddButterfly(site, {-7.6f, 0.9f, -14}, FromHex(0xF7D45A), 1);
    AddButterfly(site, {8, 0.9f, 4.6f}, FromHex(0x8FC4F4), 2);

    Dice dice(17);
    const Color petals[] = {FromHex(0xF49AB8), FromHex(0xF8F4EC), FromHex(0x8FB4F0), FromHex(0xF7D45A)};
    // The index of a place is the seed of its bush and chooses the colour of its petals. Append
    // new places at the end, since inserting one changes all bushes after it.
    const Vector2 places[] = {{-13.8f, 4.6f}, {-13.9f, -1.4f},  {-7.7f, 5.5f},   {13.4f, 3.4f},  {13.3f, -1.6f},
                              {7.6f, 5},      {-8.2f, -8.6f},   {-13.5f, -8.2f}, {14.8f, -8.4f}, {14.6f, -13.6f},
                              {-6.2f, 8.8f},  {-12.2f, 10},     {-5, -17.6f},    {5.2f, -17.4f}, {-4.2f, -24.6f},
                              {4.2f, -24.8f}, {-13.6f, -17.8f}, {13.8f, -18.2f}, {-18.6f, -7},   {18.6f, 2.2f}};
    int i = 0;
    for (const Vector2& place : places) {
        const float size = dice.Roll(0.85f, 1.35f);
        site.Place(MakeBush(static_cast<std::uint32_t>(i), petals[i % 4]), {place.x, 0, place.y}, dice.Roll(0, 360),
                   size, Color::White(), 1.1f * size);
        // The collider grows with the bush, as does its shade.
        site.AddTrunk(place.x, place.y, 0.5f * size);
        ++i;
    }
}

void VillageBuilder::AddTrees() {
    Forester forester(site);
    Dice dice(21);
    // These are attempts, not trees. A tree needs dry land, a distance of more than 23 from the
    // centre towards the sides or the north, and more than 4 from the road. Testing four more
    // points, 2.5 away, keeps its crown clear of houses and gardens.
    for (int i = 0; i < 420; ++i) {
        const float x = dice.Roll(-75, 75), z = dice.Roll(-75, 16);
        if (GetWayIntoLake(x, z) < -2.5f && Length(Vector2{x, std::min(z + 2, 0.f)}) > 23 &&
            GetDistanceToLine(road, x, z) > 4 && site.IsFree(x, z) && site.IsFree(x + 2.5f, z) &&
            site.IsFree(x - 2.5f, z) && site.IsFree(x, z + 2.5f) && site.IsFree(x, z - 2.5f))
            forester.Plant(dice, x, z);
    }
    for (int i = 0; i < 500; ++i) { // the wood behind the lake
        const float x = dice.Roll(-130, 130), z = dice.Roll(70, 125);
        // Leaves out the water and the highest slopes. These trees are at least 70 away, beyond
        // the site's half size, so they get the coarse meshes and no colliders.
        if (site.GetHeight(x, z) > 0.5f && site.GetHeight(x, z) < 17)
            forester.Plant(dice, x, z, 0.8f, 1.45f);
    }
    // Trees at chosen places among the houses, without the tests above. A share of 0 firs leaves
    // only Round and Wide.
    for (const auto& [x, z] : {std::pair(-15.2f, 7.4f), {15.6f, 8.6f}, {15.5f, -16}, {-15.5f, -14.5f}})
        forester.Plant(dice, x, z, 0);
}

void VillageBuilder::AddBorder() {
    // The border runs along the shore, around the pier, and over the hills.
    const auto addShore = [](std::vector<Vector2>& line, float from, float to) {
        // `to` itself is excluded. The line stays 0.5 before the shore, so that characters stop on
        // land.
        for (float x = from; x < to; x += 2)
            line.push_back({x, GetShore(x) - 0.5f});
    };
    // Each is 0.1 less than the half width of the planks in MakePier, so characters stop just
    // before the edge. `head` is the z at which the pier widens, and must match it.
    constexpr float narrow = 1, wide = 2.1f, head = 19.2f;
    // Starts at the right side of the pier and goes east along the shore, around the hills and
    // back along the western shore. It then follows the pier's outline and ends at its first
    // point. A gap anywhere would let characters leave the map.
    std::vector<Vector2> border{{pierX + narrow, 11.2f}};
    addShore(border, pierX + 1.6f, 28);
    // The narrow part between x = -2.6 and 2.6 lets the road continue a little to the north, up to
    // z = -31.
    border.insert(border.end(), {{27, 2},
                                 {26, -12},
                                 {20, -24},
                                 {7, -28},
                                 {2.6f, -29},
                                 {2.6f, -31},
                                 {-2.6f, -31},
                                 {-2.6f, -29},
                                 {-7, -28},
                                 {-20, -24},
                                 {-26, -12},
                                 {-27, 2}});
    addShore(border, -28, pierX - 1.5f);
    border.insert(border.end(), {{pierX - narrow, 11.2f},
                                 {pierX - narrow, head},
                                 {pierX - wide, head},
                                 {pierX - wide, pierEnd - 0.1f},
                                 {pierX + wide, pierEnd - 0.1f},
                                 {pierX + wide, head},
                                 {pierX + narrow, head},
                                 {pierX + narrow, 11.2f}});
    site.AddFence(border);
}

} // namespace

// Uses a new builder for each call, because Build leaves its own without a usable site.
Site MakeVillage() { return VillageBuilder().Build(); }

} // namespace world
