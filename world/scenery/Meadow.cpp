// Breeze Meadow: flowers between low hills, a brook, a windmill, and sheep. The road leads from the village in the
// south, +z, to the forest.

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

// Runs beyond the fence at both ends. AddMaps has its own list of waypoints along the same road,
// which has to follow changes here.
const std::vector<Vector2> meadowRoad{{0, 45}, {0, 28},  {0, 20},  {-4, 10}, {-1, 0},
                                      {4, -9}, {1, -19}, {0, -28}, {0, -45}};
// Starts at the pond and meets the road at (4, -9), where the bridge stands; these constants have
// to be moved together.
const std::vector<Vector2> brook{{15, 8},   {14, 0},       {9.5f, -6.5f}, {4, -9},   {-3, -10.5f},
                                 {-9, -16}, {-18, -17.5f}, {-40, -26},    {-70, -30}};
constexpr Vector2 pond{15.5f, 9}, mill{-15, -7}, bridge{4, -9};
constexpr float brookHeight = -0.35f;

// Negative in the water and positive on land. The brook is 1.3 wide to each side, and the pond
// reaches 4.2 along x but only 3.5 along z because of the factor 1.2. Slow waves then move the
// shore by up to 0.35 either way.
float GetDistanceToWater(float x, float z) {
    const float bank = 0.35f * std::sin(x * 0.9f + z * 0.6f);
    return std::min(GetDistanceToLine(brook, x, z) - 1.3f, Length(Vector2{x - pond.x, (z - pond.y) * 1.2f}) - 4.2f) +
           bank;
}

// Depends on nothing but the position, so MakeBrook can call it again to learn how deep the water
// is at a vertex.
GroundPoint GetMeadowGround(float x, float z) {
    GroundPoint point;
    const float toRoad = GetDistanceToLine(meadowRoad, x, z), toWater = GetDistanceToWater(x, z);
    const float noise = engine::PerlinNoise(x * 0.075f + 60, z * 0.075f + 40);
    const float out = std::max(Length(Vector2{x, z * 0.93f}), std::abs(x) * 1.05f);
    const float knoll = 1.9f * SmoothStep(9, 2.8f, Length(Vector2{x - mill.x, z - mill.y}));
    const float waves = std::max(noise - 0.35f, 0.f) * 3.2f;
    const float hills = SmoothStep(23, 44, out) * (1.5f + 6.5f * noise) + SmoothStep(45, 120, out) * (1 + 13 * noise);
    // Waves and hills are levelled within 1 of the road and 0.3 of the water, and have their full
    // height beyond 8 and 7. The knoll is added after that and isn't flattened. The bed sinks by
    // 0.85, which leaves 0.5 of water below brookHeight.
    point.height = (waves + hills) * SmoothStep(1, 8, toRoad) * SmoothStep(0.3f, 7, toWater) + knoll -
                   0.85f * SmoothStep(0.8f, -0.9f, toWater);

    const float path = toRoad - 1.05f + 0.5f * engine::PerlinNoise(x * 0.9f, z * 0.9f);
    const float toMill = GetDistanceToLine({{-2, 6}, {-8, 1}, {mill.x + 3.2f, mill.y + 1}}, x, z) - 0.55f;
    const float earth = std::max(SmoothStep(0.35f, -0.15f, path), 0.8f * SmoothStep(0.3f, -0.2f, toMill)),
                bank = SmoothStep(0.5f, -0.2f, toWater);
    point.cover = std::max(earth, bank) * Cover::earth;
    const Color grass = GetGrassColor(x, z) * Lerp(Color{1.04f, 1.02f, 0.9f, 1}, Color{0.94f, 1, 0.95f, 1}, noise);
    point.color = Lerp(Lerp(grass, FromHex(0xD9BE8A), earth), FromHex(0xC2AE84), bank);
    return point;
}

// The water surface: a ribbon along the brook, and the pond.
Mesh MakeBrook() {
    Mesh mesh;
    // Adds a row from at - across to at + across. A single column is placed in the middle, which
    // the pond uses and which avoids dividing by zero.
    const auto addRow = [&](Vector2 at, Vector2 across, int columns) {
        for (int i = 0; i < columns; ++i) {
            const float side = columns > 1 ? static_cast<float>(i) / static_cast<float>(columns - 1) * 2 - 1 : 0;
            const Vector2 p = at + across * side;
            Vertex v;
            v.position = {p.x, brookHeight, p.y};
            v.normal = Vector3::Up();
            // The alpha falls to 0 where the ground reaches the water, so the edges of the mesh
            // vanish in the banks. A bed at -0.85 gives 0.71 and an alpha of 0.54.
            const float deep = std::clamp((brookHeight - GetMeadowGround(p.x, p.y).height) / 0.7f, 0.f, 1.f);
            v.color = Lerp(FromHex(0x86D8CC), FromHex(0x3E9CB4), deep);
            v.color.a = deep * 0.75f;
            mesh.vertices.push_back(v);
        }
    };
    constexpr int columns = 9;
    std::vector<Vector2> points;
    // Ten points for each of the 8 segments. The last point of the brook is left out, so the
    // ribbon ends at (-67, -29.6).
    for (std::size_t i = 1; i < brook.size(); ++i)
        for (int part = 0; part < 10; ++part)
            points.push_back(Lerp(brook[i - 1], brook[i], static_cast<float>(part) / 10));
    for (int pass = 0; pass < 12; ++pass) // smooths the corners of the brook
        for (std::size_t i = 1; i + 1 < points.size(); ++i)
            points[i] = (points[i - 1] + points[i] * 2 + points[i + 1]) / 4;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const Vector2 way = Normalize(points[std::min(i + 1, points.size() - 1)] - points[i ? i - 1 : 0]);
        // With 2.2 to each side, the ribbon is wider than the brook, which reaches at most 1.65,
        // so its edges lie below the banks.
        addRow(points[i], Vector2{way.y, -way.x} * 2.2f, columns);
    }
    AddGridTriangles(mesh, columns, static_cast<std::uint32_t>(points.size()));
    // AddGridTriangles counts from vertex 0, so the ribbon is set aside and the pond starts in an
    // empty mesh. The lambda refers to mesh and therefore fills the new one.
    Mesh round;
    std::swap(round, mesh);
    // The last side repeats the angle of the first to close the circle, so 33 sides make 32
    // wedges.
    constexpr int rings = 9, sides = 33;
    for (int ring = 0; ring < rings; ++ring)
        for (int side = 0; side < sides; ++side) {
            const float angle = fullTurn * static_cast<float>(side) / (sides - 1),
                        radius = 5.4f * static_cast<float>(ring) / (rings - 1);
            // Stretched like the pond in GetDistanceToWater; the radius of 5.4 passes its
            // outermost shore at 4.55.
            const Vector2 p = pond + Vector2{std::sin(angle), std::cos(angle) / 1.2f} * radius;
            addRow(p, {}, 1);
        }
    AddGridTriangles(mesh, sides, rings);
    round.Append(mesh);
    return round;
}

Mesh MakeBridge() {
    Carpenter bridge;
    Dice dice(3);
    // An arch: 0.6 high in the middle and 0.24 at the ends. The heights in MakeBridgeFloor follow
    // it and have to be changed with it.
    const auto getHeight = [](float z) { return 0.18f + 0.42f * (1 - z * z / 8.4f); };
    for (int i = 0; i < 19; ++i) {
        const float z = -2.7f + 0.3f * static_cast<float>(i);
        // The tilt follows the arch, whose slope is 0.1 * z: at 2.7 that is about 15 degrees, as
        // is 2.7 * 5.5.
        bridge.AddBlock({0, getHeight(z) - 0.05f, z}, {1.15f + dice.Roll(0, 0.05f), 0.05f, 0.138f},
                        Lerp(FromHex(0x9A6F47), FromHex(0xB88E60), dice.Roll()),
                        Vector3{z * 5.5f, dice.Roll(-1, 1), 0});
    }
    for (const float x : {-1.15f, 1.15f}) {
        for (const float z : {-2.6f, -0.87f, 0.87f, 2.6f})
            bridge.AddBlock({x, getHeight(z) + 0.25f, z}, {0.07f, 0.55f, 0.07f}, FromHex(0x7C5A3E));
        for (int i = 0; i < 6; ++i) {
            const float from = -2.6f + 0.8667f * static_cast<float>(i), to = from + 0.8667f;
            bridge.AddBeam({x, getHeight(from) + 0.68f, from}, {x, getHeight(to) + 0.68f, to}, 0.045f,
                           FromHex(0xC9A26C));
        }
    }
    for (Vertex& v : bridge.mesh.vertices)
        v.color.a = 0; // never faded out for the camera, because players stand on it
    return std::move(bridge.mesh);
}

Mesh MakeBridgeFloor() {
    Carpenter floor;
    // Close to the arch of MakeBridge, with 0.44 against its 0.47 at 1.6. The ends dip to -0.2, so
    // that the floor sinks into level ground and leaves no step.
    const float heights[] = {-0.2f, 0.2f, 0.44f, 0.6f, 0.44f, 0.2f, -0.2f},
                places[] = {-3.4f, -2.75f, -1.6f, 0, 1.6f, 2.75f, 3.4f};
    for (int i = 0; i < 6; ++i)
        floor.AddFace({{-1.2f, heights[i], places[i]},
                       {-1.2f, heights[i + 1], places[i + 1]},
                       {1.2f, heights[i + 1], places[i + 1]},
                       {1.2f, heights[i], places[i]}},
                      Color::White());
    return std::move(floor.mesh);
}

// The windmill without its sails, which are animated separately.
Mesh MakeWindmill() {
    Carpenter tower;
    const auto getRadius = [](float y) { return 2.25f - 0.145f * y; };
    tower.AddBody(
        [=](Vector3 p) {
            // The largest of the three distances cuts the cone at -0.6, below the ground, and at
            // 6.2, where its radius is 1.35. The factor makes up for measuring sideways to a
            // slanted wall.
            return std::max({Length(Vector2{p.x, p.z}) - getRadius(p.y), -0.6f - p.y, p.y - 6.2f}) * 0.98f;
        },
        {-2.6f, -0.8f, -2.6f}, {2.6f, 6.5f, 2.6f}, 0.4f, FromHex(0xF7EBD0));
    for (int i = 0; i < 16; ++i) {
        const float angle = fullTurn * static_cast<float>(i) / 16;
        for (const float y : {0.f, 0.42f}) {
            const float turn = angle + y * 0.5f, radius = getRadius(y) + 0.06f;
            tower.AddBlock({std::sin(turn) * radius, y, std::cos(turn) * radius}, {0.42f, 0.2f, 0.12f},
                           i % 2 ? FromHex(0xA8A29C) : FromHex(0xBDB5AC), Vector3{0, turn * toDegrees, 0});
        }
        const float radius = getRadius(6.15f) + 0.05f;
        tower.AddBlock({std::sin(angle) * radius, 6.15f, std::cos(angle) * radius}, {0.3f, 0.09f, 0.08f},
                       FromHex(0x80543A), Vector3{0, angle * toDegrees, 0});
    }
    for (int row = 0; row < 7; ++row) // a round shingle roof
        for (int i = 0; i < 14; ++i) {
            const float part = static_cast<float>(row) / 7,
                        turn = (static_cast<float>(i) + 0.5f * static_cast<float>(row % 2)) / 14 * fullTurn;
            const float radius = 1.62f * (1 - part);
            tower.AddBlock({std::sin(turn) * radius, 6.4f + part * 1.9f, std::cos(turn) * radius},
                           {0.06f + 0.36f * (1 - part), 0.23f, 0.035f},
                           (i + row) % 3 ? FromHex(0xC9573F) : FromHex(0xE07A4C), Vector3{-40, turn * toDegrees, 0});
        }
    // The axle ends at 2.05; AddMill hangs the sails just in front of it, at the same height of
    // 6.6.
    tower.AddBlock({0, 6.6f, 1.3f}, {0.14f, 0.14f, 0.75f}, FromHex(0x7C5A3E));
    tower.AddBlock({0, 0.95f, 2.12f}, {0.55f, 1, 0.12f}, FromHex(0x6E4630));
    for (int i = 0; i < 4; ++i)
        tower.AddBlock({-0.3f + 0.2f * static_cast<float>(i), 0.9f, 2.2f}, {0.094f, 0.9f, 0.09f},
                       i % 2 ? FromHex(0x3F8C86) : FromHex(0x479A92));
    // The heights of the windows and their turns in degrees. The frame, the pane and the bar each
    // stand out 0.03 further than the one before, or the pane would be hidden in the frame.
    for (const auto& [y, turn] : {std::pair(3.f, 0.f), {4.6f, 0.f}, {2.4f, 100.f}, {4, -100}}) {
        const Quaternion rotation = Quaternion::Euler({0, turn, 0});
        tower.AddBlock(rotation * Vector3{0, y, getRadius(y)}, {0.34f, 0.42f, 0.06f}, FromHex(0x7A4E30),
                       Vector3{0, turn, 0});
        // Stays set for the blocks that follow, so it is reset before the bar.
        tower.glow = 1;
        tower.AddBlock(rotation * Vector3{0, y, getRadius(y) + 0.03f}, {0.26f, 0.34f, 0.06f}, FromHex(0xFFE9A8),
                       Vector3{0, turn, 0});
        tower.glow = 0;
        tower.AddBlock(rotation * Vector3{0, y, getRadius(y) + 0.06f}, {0.02f, 0.34f, 0.05f}, FromHex(0x7A4E30),
                       Vector3{0, turn, 0});
    }
    return std::move(tower.mesh);
}

Mesh MakeHaystack() {
    Carpenter hay;
    hay.AddBody(Roughen(
                    [](Vector3 p) {
                        // The radius shrinks with the square of the height and reaches 0 at about
                        // 1.94, just within the box that ends at 2.1.
                        return std::max(Length(Vector2{p.x, p.z}) - (1.05f - 0.28f * p.y * p.y), -p.y) * 0.75f;
                    },
                    0.035f, 9),
                {-1.3f, -0.1f, -1.3f}, {1.3f, 2.1f, 1.3f}, 0.16f, FromHex(0xFFDC84));
    SetSurface(hay.mesh, Surface::plaster);
    Dice dice(3);
    // Counted before the first straw, so that straws grow on the body and not on each other.
    const std::size_t surface = hay.mesh.vertices.size();
    for (int straw = 0; straw < 1300; ++straw) {
        // A copy, because AddFace enlarges the vector and could invalidate a reference. The factor
        // 0.999 keeps the index below the count even for a roll of 1.
        const Vertex from =
            hay.mesh.vertices[static_cast<std::size_t>(dice.Roll() * 0.999f * static_cast<float>(surface))];
        const float length = dice.Roll(0.25f, 0.55f);
        // Where the normal points straight up, the cross product is zero; the small offset along x
        // still gives a direction.
        const Vector3 side = Normalize(Cross(from.normal, Vector3::Up()) + Vector3{0.01f, 0, 0}),
                      way = Normalize(from.normal * dice.Roll(0.1f, 0.6f) + side * dice.Roll(-0.35f, 0.35f) +
                                      Vector3{0, -0.75f, 0}),
                      root = from.position + side * dice.Roll(-0.2f, 0.2f) + Vector3{0, dice.Roll(-0.1f, 0.25f), 0};
        hay.AddFace({root + side * 0.028f, root + way * length, root - side * 0.028f},
                    Lerp(FromHex(0xC89A48), FromHex(0xFFEAA8), dice.Roll()));
        // The three corners just added take the normal of the body, so the straws are lit like the
        // stack and not as separate flat faces.
        for (std::size_t i = hay.mesh.vertices.size() - 3; i < hay.mesh.vertices.size(); ++i)
            hay.mesh.vertices[i].normal = from.normal;
    }
    hay.AddBeam({0.5f, 0, 0.9f}, {0.25f, 1.7f, 0.55f}, 0.025f, FromHex(0x7C5A3E));
    return std::move(hay.mesh);
}

Mesh MakePicnic() {
    Carpenter picnic;
    // A 6 by 6 chequered cloth: i = 7 is column 1 and row 1, whose even sum makes it light. It
    // reaches 0.9 to each side, the area kept free in MakeMeadow.
    for (int i = 0; i < 36; ++i)
        picnic.AddBlock({-0.75f + 0.3f * static_cast<float>(i % 6), 0.03f, -0.75f + 0.3f * static_cast<float>(i / 6)},
                        {0.15f, 0.012f, 0.15f}, (i % 6 + i / 6) % 2 ? FromHex(0xE8624E) : FromHex(0xFFF4E4));
    picnic.AddBlock({0.35f, 0.16f, -0.3f}, {0.26f, 0.13f, 0.18f}, FromHex(0xC08A4A));
    picnic.AddBlock({0.35f, 0.42f, -0.3f}, {0.02f, 0.02f, 0.17f}, FromHex(0x8A5A3A));
    for (const float z : {-0.46f, -0.14f})
        picnic.AddBlock({0.35f, 0.34f, z}, {0.02f, 0.09f, 0.02f}, FromHex(0x8A5A3A));
    picnic.AddBlock({-0.3f, 0.08f, 0.15f}, {0.17f, 0.05f, 0.1f}, FromHex(0xD08A3E), Vector3{0, 30, 0});
    picnic.AddBlock({0.25f, 0.08f, 0.3f}, {0.06f, 0.06f, 0.06f}, FromHex(0xD84A48), Vector3{30, 20, 40});
    picnic.AddBlock({0.42f, 0.08f, 0.22f}, {0.06f, 0.06f, 0.06f}, FromHex(0x8CC05A), Vector3{10, 50, 40});
    return std::move(picnic.mesh);
}

// Returns the sails of the windmill, centred on their axle.
Mesh MakeSails() {
    Carpenter sails;
    for (int i = 0; i < 4; ++i) {
        const float turn = static_cast<float>(i) * 90 + 12;
        const Quaternion rotation = Quaternion::Euler({0, 0, turn});
        // Both the place and the block itself are turned, so parts can be given as if each sail
        // pointed up.
        const auto add = [&](Vector3 at, Vector3 half, Color color) {
            sails.AddBlock(rotation * at, half, color, turn);
        };
        add({0, 2, 0}, {0.06f, 2.05f, 0.05f}, FromHex(0x7C5A3E));
        add({0.36f, 2.35f, 0.02f}, {0.3f, 1.55f, 0.012f}, FromHex(0xFFF4E0));
        for (int bar = 0; bar < 6; ++bar)
            add({0.34f, 0.85f + 0.6f * static_cast<float>(bar), 0.04f}, {0.34f, 0.022f, 0.02f}, FromHex(0xA87C50));
        add({0.66f, 2.35f, 0.04f}, {0.02f, 1.55f, 0.02f}, FromHex(0xA87C50));
    }
    sails.AddBlock({0, 0, 0.02f}, {0.2f, 0.2f, 0.12f}, FromHex(0xC9573F), 30);
    return std::move(sails.mesh);
}

void AddRoadside(Site& site) {
    // The height is subtracted to cancel that of the ground, which is the bed of the brook here,
    // so the bridge starts at 0.
    site.Place(MakeBridge(), {bridge.x, -site.GetHeight(bridge.x, bridge.y), bridge.y}, -12);
    Mesh floor = MakeBridgeFloor();
    // The floor gets its place and turn by hand; the -12 has to match in the bridge, the floor and
    // the fences.
    for (Vertex& v : floor.vertices)
        v.position = Vector3{bridge.x, 0, bridge.y} + Quaternion::Euler({0, -12, 0}) * v.position;
    site.AddFloor(floor);
    for (const float x : {-1.2f, 1.2f}) { // keeps players from walking below the bridge
        const Vector3 from = site.GetPlace({bridge.x, 0, bridge.y}, -12, {x, 0, -2.7f}),
                      to = site.GetPlace({bridge.x, 0, bridge.y}, -12, {x, 0, 2.7f});
        site.AddFence({{from.x, from.z}, {to.x, to.z}}, 3);
    }
    AddLantern(site, 2.9f, 26.6f, 180);
    AddLantern(site, -2.6f, 14.2f, 0);
    AddLantern(site, 6.2f, -5.6f, 180);
    AddLantern(site, -1.3f, -21.5f, 0);
    site.Lay(MakeFence(5), {-3.6f, 0, 21.6f}, 90); // only west of the road: battle tutorials need the east side
    site.AddBlock({-3.6f, 0, 21.6f}, {0.1f, 2.5f}, 0);
}

void AddMill(Site& site) {
    site.Place(MakeWindmill(), {mill.x, 0, mill.y}, 75, 1, Color::White(), 4);
    const Vector3 axle = site.GetPlace({mill.x, 0, mill.y}, 75, {0, 6.6f, 2.1f});
    // Two whole turns while part goes from 0 to 1, so the last pose equals the first and the
    // motion can repeat without a jump.
    site.AddMoving(MakeSails(), [=](float part) { return Site::Pose{axle, {0, 75, -720 * part}}; });
    // Two squares, turned by 45 degrees to each other, approximate the round tower.
    site.AddHouse({mill.x, 0, mill.y}, {1.75f, 3, 1.75f}, 75);
    site.AddHouse({mill.x, 0, mill.y}, {1.75f, 3, 1.75f}, 30);
    const Vector3 front = site.GetPlace({mill.x, 0, mill.y}, 75, {0, 1.5f, 3});
    site.AddLamp(front, 5, 0.7f);
    site.KeepFree(front, {0.9f, 0.8f}, 75);
    site.PlaceThing(MakeCrate(FromHex(0xF4E8C8)), {mill.x + 1.2f, 0, mill.y + 2.9f}, 40, {0.4f, 0.3f});
    site.PlaceThing(MakeBarrel(), {mill.x + 2, 0, mill.y - 2.2f}, 0, {0.3f, 0.3f});
    site.PlaceThing(MakeHaystack(), {-20.6f, 0, -3.4f}, 0, {0.9f, 0.9f});
    site.PlaceThing(MakeHaystack(), {-18.8f, 0, -1.2f}, 120, {0.9f, 0.9f}, 0.85f);
    site.PlaceThing(MakeHaystack(), {-21.6f, 0, -0.4f}, 200, {0.9f, 0.9f}, 1.1f);
}

} // namespace

// Ground and water come first, then things with a fixed place, then random trees and stones. The
// latter ask IsFree, so anything they should avoid has to be placed or kept free before them.
Site MakeMeadow() {
    Site site(&GetMeadowGround);
    site.SetWater(MakeBrook());
    AddRoadside(site);
    AddMill(site);

    site.Lay(MakePicnic(), {9.8f, 0, 3.4f}, 25);
    site.KeepFree({9.8f, 0, 3.4f}, {0.9f, 0.9f}, 25);
    const Mesh sheep[] = {MakeSheep(1, true), MakeSheep(2, false), MakeSheep(3, true)};
    int i = 0;
    for (const Vector2& at : {Vector2{-13, 10.5f},
                              {-11.4f, 13},
                              {-15.5f, 13.4f},
                              {-10, 16.4f},
                              {-16.8f, 9.2f},
                              {14.5f, -13},
                              {16.4f, -10.8f},
                              {12.3f, -15.6f}}) {
        site.PlaceThing(sheep[i % 3], {at.x, 0, at.y}, static_cast<float>(i) * 77, {0.3f, 0.42f},
                        i % 4 == 3 ? 0.7f : 1);
        ++i;
    }

    AddButterfly(site, {2.6f, 0.8f, 2}, FromHex(0xF7D45A), 3);
    AddButterfly(site, {-4.5f, 0.9f, 5}, FromHex(0xF49AB8), 4);
    AddButterfly(site, {8.8f, 0.9f, 5}, FromHex(0x8FC4F4), 5);
    AddDucks(site, {pond.x, brookHeight, pond.y}, {2.4f, 1.7f});
    AddBirds(site, {4, 17, -8}, 15);

    Forester forester(site);
    // The random trees, stones and reeds share this sequence, so an extra roll changes everything
    // after it.
    Dice dice(5);
    // Blossoming cherry trees near the ringing flowers.
    for (const Vector2& at : {Vector2{6.5f, 4.2f}, {5.4f, -2.4f}, {11.6f, 14.6f}, {-7.5f, -4.8f}, {8.6f, 19.5f}})
        forester.Plant(Forester::Cherry, at.x, at.y, dice.Roll(1, 1.3f));
    const auto isOpen = [&](float x, float z, float room) {
        return GetDistanceToLine(meadowRoad, x, z) > room && GetDistanceToWater(x, z) > 1.2f && site.IsFree(x, z) &&
               Length(Vector2{x - mill.x, z - mill.y}) > 5;
    };
    for (int tree = 0; tree < 14; ++tree) {
        const float x = dice.Roll(-24, 24), z = dice.Roll(-24, 24);
        if (isOpen(x, z, 5) && Length(Vector2{x, z}) > 9)
            forester.Plant(dice, x, z, 0.15f);
    }
    for (int tree = 0; tree < 520; ++tree) {
        const float turn = dice.Roll(0, fullTurn), out = dice.Roll(27, 85), x = std::sin(turn) * out,
                    z = std::cos(turn) * out;
        // Transition to the forest in the north.
        const float wood = engine::PerlinNoise(x * 0.06f + 3, z * 0.06f + 8) + SmoothStep(0, -60, z) * 0.4f;
        // A noise of 0.4 passes one roll in six in the south. At z = -60 the bonus makes it 0.8,
        // which always passes.
        if (isOpen(x, z, 4.5f) && wood > dice.Roll(0.35f, 0.65f))
            forester.Plant(dice, x, z, 0.4f);
    }
    const std::array stones = MakeStones(dice);
    for (int stone = 0; stone < 60; ++stone) {
        const float x = dice.Roll(-27, 27), z = dice.Roll(-27, 27), size = dice.Roll(0.25f, 1.2f);
        const float toWater = GetDistanceToWater(x, z);
        // Small stones lie only in or near the water, and those above 0.9 anywhere off the road
        // that is free.
        if (GetDistanceToLine(meadowRoad, x, z) > 1.8f && site.IsFree(x, z) && (toWater < 0.8f || size > 0.9f)) {
            site.Place(stones[stone % 3], {x, 0.02f, z}, dice.Roll(0, 360), size, Color::White(), size);
            if (size > 0.7f)
                site.AddTrunk(x, z, 0.45f * size);
        }
    }
    for (int reeds = 0; reeds < 14; ++reeds) {
        const float turn = dice.Roll(0, fullTurn);
        // The oval lies just inside the shore of 4.2 by 3.5. The factor 57 turns radians into
        // degrees, roughly.
        site.Place(MakeReeds(static_cast<std::uint32_t>(reeds % 4)),
                   {pond.x + std::sin(turn) * 3.9f, 0.25f, pond.y + std::cos(turn) * 3.2f}, turn * 57);
    }

    // A closed loop: the last point repeats the first. Where the road leaves the meadow, it bulges
    // out to 31 at both ends.
    site.AddFence({{-2.6f, 31}, {2.6f, 31},   {2.6f, 29},  {12, 26.5f}, {22, 20},     {27, 9},      {27, -9},
                   {22, -20},   {12, -26.5f}, {2.6f, -29}, {2.6f, -31}, {-2.6f, -31}, {-2.6f, -29}, {-12, -26.5f},
                   {-22, -20},  {-27, -9},    {-27, 9},    {-22, 20},   {-12, 26.5f}, {-2.6f, 29},  {-2.6f, 31}});
    site.Sow(11, 26000, meadowRoad,
             {FromHex(0xFFFFFF), FromHex(0xF06A7E), FromHex(0xBFA8FF), FromHex(0xFFD25E), FromHex(0x8FB4F0)}, 1.25f);
    return site;
}

} // namespace world
