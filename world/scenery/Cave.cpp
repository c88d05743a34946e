// Crystal Cave: a tunnel from the forest in the south leads to a hall with a lake, and an island with the great crystal
// in its centre.

#include "engine/math/Noise.h"
#include "world/scenery/Animals.h"
#include "world/scenery/Carpenter.h"
#include "world/scenery/Land.h"
#include "world/scenery/Maps.h"
#include "world/scenery/Trees.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

constexpr Vector2 island{0, -12};
constexpr float lakeHeight = -0.45f, bridgeFrom = -1.2f, bridgeTo = -8.6f;
const std::vector<Vector2> cavePath{{0, 40}, {0, 18}, {-3, 8}, {0, bridgeFrom}};
constexpr Vector2 haunts[] = {{-14, 5.5f}, {12, 2}, {-15, -9}}; // monster spawns, with space for battles

// The walkable space as a signed distance function, negative inside.
const Solid& GetAir() {
    static const Solid air = Roughen(
        Roughen(Join({Cone({0, 1.6f, 44}, 2.9f, {0, 1.6f, 19}, 3.1f), Ellipsoid({-1.5f, 1.5f, 10}, {8.5f, 5.5f, 8}),
                      Ellipsoid({0, 2.5f, -9.5f}, {20, 11.5f, 15.5f}),
                      Ellipsoid({-14.5f, 1.5f, 5.5f}, {7.5f, 4.8f, 6.5f}), Ellipsoid({14, 1.5f, 4}, {8, 5, 7})},
                     2.2f),
                0.55f, 0.9f),
        0.28f, 2.3f);
    return air;
}

// The signed distance to the lake's shore, negative in the water.
float GetDistanceToLake(float x, float z) {
    const Vector2 p = Vector2{x, z} - island;
    const float shore = Length(p * Vector2{0.86f, 1.1f}) - 9.4f + 0.7f * std::sin(std::atan2(p.x, p.y) * 3 + 1) +
                        0.3f * std::sin(std::atan2(p.x, p.y) * 8);
    const float isle = 4.1f + 0.35f * std::sin(std::atan2(p.x, p.y) * 5) - Length(p);
    return std::max(shore, isle);
}

GroundPoint GetCaveGround(float x, float z) {
    GroundPoint point;
    const float lake = GetDistanceToLake(x, z), noise = engine::PerlinNoise(x * 0.4f + 5, z * 0.4f + 50);
    const float path = GetDistanceToLine(cavePath, x, z) - 0.9f + 0.6f * engine::PerlinNoise(x * 0.9f, z * 0.9f);
    const float worn = SmoothStep(0.5f, -0.2f, path);
    point.height = 0.35f * std::max(noise - 0.45f, 0.f) * SmoothStep(0.3f, 2.5f, path) * SmoothStep(0.4f, 2, lake) -
                   1.9f * SmoothStep(0.35f, -1.8f, lake);
    point.cover = 0.75f - 0.25f * worn;
    point.color = Lerp(Lerp(FromHex(0x6E6A8C), FromHex(0x9A94AE), noise), FromHex(0xB8A890), worn * 0.8f);
    point.color = Lerp(point.color, FromHex(0x5E8AA0), SmoothStep(0.8f, -1, lake));
    // The ground is darker inside the rock.
    point.color = Lerp(point.color, FromHex(0x3A3650), SmoothStep(0.1f, 0.9f, GetAir()({x, 0.6f, z})));
    return point;
}

Mesh MakeRockWalls() {
    const Solid& air = GetAir();
    Mesh walls = MakeMesh([&](Vector3 p) { return -air(p); }, {-25, -1.6f, -27.5f}, {25, 15.5f, 33}, 0.85f);
    for (Vertex& v : walls.vertices) {
        const float layers =
            engine::PerlinNoise(v.position.y * 1.1f + 0.35f * std::sin(v.position.x * 0.4f + v.position.z * 0.3f) + 30,
                                v.position.x * 0.12f + v.position.z * 0.09f + 40);
        const float vein = SmoothStep(0.035f, 0,
                                      std::abs(engine::PerlinNoise(v.position.x * 0.3f + v.position.y * 0.2f + 60,
                                                                   v.position.z * 0.3f + v.position.y * 0.25f + 60) -
                                               0.5f));
        v.color =
            Lerp(FromHex(0x4E4A6E), FromHex(0x9088A6), SmoothStep(0.25f, 0.75f, layers) * 0.8f + 0.2f * v.normal.y);
        v.color = Lerp(v.color, FromHex(0x7AD0DC), vein * 0.3f);
    }
    Mesh seen; // without parts below the floor
    seen.vertices = walls.vertices;
    for (std::size_t i = 0; i < walls.indices.size(); i += 3) {
        const std::uint32_t* corner = &walls.indices[i];
        if (std::max({walls.vertices[corner[0]].position.y, walls.vertices[corner[1]].position.y,
                      walls.vertices[corner[2]].position.y}) > -0.5f)
            seen.AddTriangle(corner[0], corner[1], corner[2]);
    }
    seen.DropUnusedVertices();
    return seen;
}

// The surface visible behind walls that are faded out for the camera. It is never faded out itself.
Mesh MakeDepths() {
    constexpr float wide = 42, low = -8, high = 32;
    const Vector2 corners[] = {{-wide, -wide}, {-wide, wide}, {wide, wide}, {wide, -wide}};
    const auto getPoint = [&](int i, float y) { return Vector3{corners[i % 4].x, y, corners[i % 4].y}; };
    Carpenter rock;
    const Color color = FromHex(0x2E2C48);
    for (int i = 0; i < 4; ++i)
        rock.AddFace({getPoint(i, low), getPoint(i, high), getPoint(i + 1, high), getPoint(i + 1, low)}, color);
    rock.AddFace({getPoint(0, high), getPoint(3, high), getPoint(2, high), getPoint(1, high)}, color);
    for (Vertex& v : rock.mesh.vertices)
        v.color.a = 0;
    return std::move(rock.mesh);
}

// A hexagonal crystal with a pointed tip.
void AddCrystal(Carpenter& crystals, Vector3 foot, Vector3 way, float length, float radius, Color color) {
    const Vector3 up = Normalize(way),
                  side = Normalize(Cross(up, std::abs(up.y) < 0.9f ? Vector3::Up() : Vector3::Right())),
                  front = Cross(side, up);
    const auto getCorner = [&](int i, float height, float wide) {
        const float turn = static_cast<float>(i % 6) * 1.0471976f;
        return foot + up * height + (side * std::cos(turn) + front * std::sin(turn)) * wide;
    };
    for (int i = 0; i < 6; ++i) {
        const Color face =
            color * Lerp(Color{0.62f, 0.66f, 0.8f, 1}, Color::White(), static_cast<float>(i * 5 % 6) / 5);
        const Vector3 a = getCorner(i, 0, radius * 0.8f), b = getCorner(i + 1, 0, radius * 0.8f),
                      c = getCorner(i + 1, length * 0.76f, radius), d = getCorner(i, length * 0.76f, radius);
        const bool isOutside = Dot(Cross(b - a, d - a), (a + b) / 2.f - foot) > 0;
        const Vector3 tip = foot + up * length;
        if (isOutside) {
            crystals.AddFace({a, b, c, d}, face);
            crystals.AddFace({d, c, tip}, Lerp(face, Color::White(), 0.35f));
        } else {
            crystals.AddFace({d, c, b, a}, face);
            crystals.AddFace({tip, c, d}, Lerp(face, Color::White(), 0.35f));
        }
    }
}

Mesh MakeCrystals(std::uint32_t seed, Color color) {
    Dice dice(seed);
    Carpenter crystals;
    crystals.glow = 0.85f;
    for (int i = 0; i < 7; ++i) {
        const float turn = static_cast<float>(i) * 2.4f, lean = 0.13f * static_cast<float>(i),
                    length = 1.25f / (1 + 0.22f * static_cast<float>(i)) * dice.Roll(0.8f, 1.2f);
        AddCrystal(crystals, {std::sin(turn) * lean * 0.5f, -0.15f, std::cos(turn) * lean * 0.5f},
                   {std::sin(turn) * lean, 1, std::cos(turn) * lean}, length, length * 0.15f, color);
    }
    return std::move(crystals.mesh);
}

Mesh MakeGreatCrystal() {
    Carpenter crystal;
    crystal.glow = 1;
    AddCrystal(crystal, {0, -0.3f, 0}, {0.05f, 1, 0.03f}, 6.2f, 0.85f, FromHex(0x9AE8F4));
    const Color colors[] = {FromHex(0x8AC8F8), FromHex(0xB8A8F8), FromHex(0x90F0E0)};
    for (int i = 0; i < 9; ++i) {
        const float turn = static_cast<float>(i) * 0.72f, lean = 0.35f + 0.12f * static_cast<float>(i % 3);
        AddCrystal(crystal, {std::sin(turn) * 0.75f, -0.3f, std::cos(turn) * 0.75f},
                   {std::sin(turn) * lean, 1, std::cos(turn) * lean}, 1.6f + 0.7f * static_cast<float>(i * 4 % 5) / 2,
                   0.3f, colors[i % 3]);
    }
    return std::move(crystal.mesh);
}

Mesh MakeDripstone(std::uint32_t seed) {
    Dice dice(seed);
    const Solid stone = Roughen(Join({Cone({0, -0.3f, 0}, 0.42f, {0.05f, 1.5f, 0}, 0.06f),
                                      Cone({0.42f, -0.3f, 0.2f}, 0.3f, {0.45f, dice.Roll(0.5f, 0.9f), 0.2f}, 0.05f)},
                                     0.12f),
                                0.03f, 11);
    Mesh mesh = MakeMesh(stone, {-0.6f, -0.4f, -0.6f}, {1, 1.8f, 0.7f}, 0.17f);
    mesh.Simplify(0.015f);
    for (Vertex& v : mesh.vertices)
        v.color = Lerp(FromHex(0x6A6488), FromHex(0xBCB2C4), SmoothStep(0, 1.5f, v.position.y));
    return mesh;
}

// An ore deposit for mining.
Mesh MakeRichRock(Color color) {
    const Solid stone = Roughen(
        Join({Ellipsoid({0, 0.15f, 0}, {0.62f, 0.58f, 0.55f}), Ellipsoid({0.28f, 0.05f, 0.25f}, {0.42f, 0.35f, 0.4f})},
             0.15f),
        0.06f, 5);
    Mesh mesh = MakeMesh(stone, {-0.9f, -0.4f, -0.9f}, {0.95f, 1, 0.95f}, 0.12f);
    mesh.Simplify(0.01f);
    for (Vertex& v : mesh.vertices)
        v.color = Lerp(FromHex(0x6A5E7E), FromHex(0xA89AB4), SmoothStep(0, 0.8f, v.position.y));
    Carpenter crystals;
    crystals.glow = 0.9f;
    for (int i = 0; i < 9; ++i) {
        const float turn = static_cast<float>(i) * 2.4f, out = 0.25f + 0.04f * static_cast<float>(i);
        const Vector3 way{std::sin(turn) * out * 1.6f, 0.7f, std::cos(turn) * out * 1.6f};
        AddCrystal(crystals, {std::sin(turn) * out, 0.45f - 0.03f * static_cast<float>(i), std::cos(turn) * out}, way,
                   0.3f + 0.05f * static_cast<float>(i % 3), 0.055f, color);
    }
    mesh.Append(crystals.mesh);
    return mesh;
}

Mesh MakeFootbridge() {
    Carpenter bridge;
    Dice dice(6);
    for (float z = bridgeFrom + 0.9f; z > bridgeTo - 0.7f; z -= 0.31f)
        bridge.AddBlock({dice.Roll(-0.03f, 0.03f), 0.08f, z}, {0.95f, 0.045f, 0.14f},
                        Lerp(FromHex(0x8E6A4A), FromHex(0xAE8660), dice.Roll()), Vector3{0, dice.Roll(-2, 2), 0});
    for (const float x : {-0.95f, 0.95f})
        for (float z = bridgeFrom + 0.6f; z > bridgeTo - 0.4f; z -= 2) {
            bridge.AddBlock({x, 0.15f, z}, {0.06f, 0.75f, 0.06f}, FromHex(0x7C5A3E));
            if (z - 2 > bridgeTo - 0.4f)
                for (int i = 0; i < 4; ++i) { // a sagging rope
                    const auto hang = [](float part) { return 0.8f - 0.5f * part * (1 - part); };
                    const float from = static_cast<float>(i) / 4, to = from + 0.25f;
                    bridge.AddBeam({x, hang(from), z - 2 * from}, {x, hang(to), z - 2 * to}, 0.02f, FromHex(0xD8C49A));
                }
        }
    return std::move(bridge.mesh);
}

Mesh MakeCaveLake() {
    Mesh mesh;
    constexpr int size = 34;
    for (int z = 0; z < size; ++z)
        for (int x = 0; x < size; ++x) {
            Vertex v;
            v.position = {island.x + (static_cast<float>(x) / (size - 1) * 2 - 1) * 12.5f, lakeHeight,
                          island.y + (static_cast<float>(z) / (size - 1) * 2 - 1) * 10.5f};
            v.normal = Vector3::Up();
            const float deep =
                std::clamp((lakeHeight - GetCaveGround(v.position.x, v.position.z).height) / 1.4f, 0.f, 1.f);
            v.color = Lerp(FromHex(0x9FFFF4), FromHex(0x3EA8D8), deep);
            v.color.a = deep;
            mesh.vertices.push_back(v);
        }
    AddGridTriangles(mesh, size, size);
    return mesh;
}

// The view through the cave's exit: a clearing, and trees under a bright sky.
Mesh MakeWayOut() {
    Mesh view;
    constexpr int columns = 121, rows = 96;
    constexpr float cell = 0.067f, away = 32.4f;
    const auto getTops = [](float x, float height, float wide) { // the height of the treetops' outline at `x`
        float top = height;
        for (const float way : {-1.f, 0.f, 1.f}) {
            const float tree = std::floor(x / wide) + way, aside = x / wide - tree - 0.5f;
            const float size = 0.8f + 0.2f * std::sin(tree * 2.4f + wide * 9);
            top = std::max(top, height + wide * (std::sqrt(std::max(size * size - aside * aside, 0.f)) + size - 0.8f));
        }
        return top;
    };
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            const float x = (static_cast<float>(column) - columns / 2) * cell,
                        y = static_cast<float>(row) * cell - 0.6f;
            Vertex v;
            v.position = {x, y, away};
            v.normal = Vector3::Back();
            v.uv.y = 1;
            v.color = Lerp(FromHex(0xFFF8DC), FromHex(0xA8DCF4), SmoothStep(1.5f, 5, y));
            if (y < getTops(x, 1.7f, 0.55f))
                v.color = Lerp(FromHex(0xB8DCA0), FromHex(0x9CCB94), SmoothStep(1, 2, y));
            if (y < getTops(x + 0.3f, 1.05f + 0.09f * x * x, 0.9f))
                v.color = Lerp(FromHex(0x5E9A50), FromHex(0x86BC60), SmoothStep(0.8f, 2, y));
            if (y < 0.9f)
                v.color = std::abs(x - 0.2f * std::sin(y * 4)) < 1.1f - y ? FromHex(0xEAD9AC) : FromHex(0x9CCB6A);
            v.color.a = 0; // never faded out for the camera
            view.vertices.push_back(v);
        }
    AddGridTriangles(view, columns, rows);
    return view;
}

} // namespace

Site MakeCave() {
    Site site(&GetCaveGround, true);
    site.SetWater(MakeCaveLake());
    site.Add(MakeRockWalls());
    site.Add(MakeFootbridge());
    site.Add(MakeWayOut());
    site.AddLamp({0, 2, 31}, 9, 0.9f);
    site.Add(MakeDepths());

    site.Place(MakeGreatCrystal(), {island.x, 0, island.y});
    site.AddTrunk(island.x, island.y, 1.3f);
    site.AddLamp({island.x, 3, island.y}, 20, 1.3f);
    site.AddRay({island.x + 1, 13, island.y + 1}, {island.x, 0, island.y}, 5);
    site.AddRay({island.x - 3, 12.5f, island.y + 2}, {island.x - 4.5f, lakeHeight, island.y + 3}, 1.6f);

    AddBirds(site, {island.x, 6.5f, island.y}, 7, FromHex(0x4E4468), FromHex(0x7E6EA0)); // used as bats

    Dice dice(19);
    const Color colors[] = {FromHex(0x8AE0EC), FromHex(0xB49AF0), FromHex(0xF09AC8), FromHex(0x8EF0C0)};
    const Mesh crystals[] = {MakeCrystals(1, colors[0]), MakeCrystals(2, colors[1]), MakeCrystals(3, colors[2]),
                             MakeCrystals(4, colors[3])};
    const std::array rocks = MakeStones(dice);
    const Mesh stones[] = {rocks[0], rocks[1], MakeDripstone(1), MakeDripstone(2)};
    const auto isOpen = [&](float x, float z) {
        return GetDistanceToLine(cavePath, x, z) > 1.9f && GetDistanceToLake(x, z) > 0.4f &&
               GetAir()({x, 0.3f, z}) < 0 && site.IsFree(x, z);
    };
    int lamps = 0;
    for (int i = 0; i < 1500; ++i) {
        const float x = dice.Roll(-24, 24), z = dice.Roll(-26, 27), toWall = -GetAir()({x, 0.4f, z});
        const bool isInTheWay = std::ranges::any_of(haunts, [&](Vector2 haunt) {
            return Length(haunt - Vector2{x, z}) < 7;
        });
        const float size = dice.Roll(0.6f, 1.9f) * (isInTheWay ? 0.4f : 1), turn = dice.Roll(0, 360);
        if (!isOpen(x, z) || toWall > 1.7f) // only places crystals along the walls
            continue;
        if (i % 3 == 0) {
            site.Place(crystals[static_cast<int>(dice.Roll() * 3.99f)], {x, 0, z}, turn, size, Color::White(), 0.8f);
            if (lamps++ % 2 == 0)
                site.AddLamp({x, 0.9f, z}, 5.5f * size, 0.7f);
        } else {
            site.Place(stones[i % 4], {x, 0, z}, turn, size, i % 4 < 2 ? Color{0.75f, 0.72f, 0.95f, 1} : Color::White(),
                       size * 0.8f);
        }
        site.AddTrunk(x, z, 0.35f * size);
    }
    for (const auto& [at, color] : {std::pair{Vector2{2.3f, 12}, FromHex(0xFFC86A)}, {{14.6f, -14}, colors[2]}}) {
        site.Place(MakeRichRock(color), {at.x, 0, at.y}, 0, 1, Color::White(), 0.9f);
        site.AddTrunk(at.x, at.y, 0.6f);
        site.AddLamp({at.x, 1.2f, at.y}, 4, 0.8f);
    }
    for (int i = 0; i < 130; ++i) { // stalactites, with crystals between them
        const float x = dice.Roll(-22, 22), z = dice.Roll(-25, 24), size = dice.Roll(0.6f, 1.8f);
        float y = 2.5f;
        while (y < 15 && GetAir()({x, y, z}) < 0)
            y += 0.2f;
        if (y < 3.2f || y > 14.8f)
            continue;
        Mesh hanging = i % 4 ? stones[2 + i % 2] : crystals[i / 4 % 4];
        for (Vertex& v : hanging.vertices) { // upside down
            v.position =
                Quaternion::Euler({180, dice.Roll(0, 0.01f), 0}) * (v.position * size) + Vector3{x, y + 0.25f, z};
            v.normal = Quaternion::Euler({180, 0, 0}) * v.normal;
        }
        site.Add(hanging);
    }

    // Colliders: the walls, the water, and the bridge over it.
    site.AddFence([](float x, float z) { return z > 29.5f ? 1 : GetAir()({x, 0.9f, z}) + 0.35f; });
    const auto isBridge = [](float x, float z) {
        return std::abs(x) < 0.95f && z < bridgeFrom + 1.5f && z > bridgeTo - 1;
    };
    site.AddFence([&](float x, float z) { return isBridge(x, z) ? 1 : GetDistanceToLake(x, z) - 0.1f; }, 0.4f);
    Carpenter floor;
    floor.AddFace({{-1, 0.12f, bridgeTo - 0.8f},
                   {-1, 0.12f, bridgeFrom + 1},
                   {1, 0.12f, bridgeFrom + 1},
                   {1, 0.12f, bridgeTo - 0.8f}},
                  Color::White());
    site.AddFloor(floor.mesh);
    return site;
}

} // namespace world
