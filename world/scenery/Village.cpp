// Brightmere: a square between a few houses, and a pier into the lake. South is +z.

#include "engine/math/Noise.h"
#include "world/scenery/Carpenter.h"
#include "world/scenery/Land.h"
#include "world/scenery/Maps.h"

#include <algorithm>
#include <cmath>

namespace world {
namespace {

constexpr Vector2 square{0, -4};
constexpr float pierX = 2, pierEnd = 22.5f, pierHeight = 0.35f, waterHeight = -0.3f;
const std::vector<Vector2> road{{0, -40}, {0, -28}, {0, -20}, {0.4f, -12}, {0, -2}, {1.5f, 6}, {2, 13}};

// How far a place lies out in the lake.
float GetWayIntoLake(float x, float z) {
    return z - (13.2f - 0.004f * x * x + 1.1f * std::sin(x * 0.21f + 0.5f) + 0.5f * std::sin(x * 0.53f));
}

GroundPoint GetGround(float x, float z) {
    GroundPoint point;
    const float lake = GetWayIntoLake(x, z);
    // Hills all around, the road between them, and far hills behind the lake.
    const float out = Length(Vector2{x * 0.95f, std::min(z + 2, 0.f)});
    const float valley = SmoothStep(2.5f, 11, std::abs(x)) + SmoothStep(45, 70, -z);
    const float noise = engine::PerlinNoise(x * 0.07f + 31, z * 0.07f + 11);
    const float hills = SmoothStep(19, 42, out) * std::min(valley, 1.f) * (3.5f + 6 * noise) +
                        SmoothStep(45, 110, out) * (8 + 14 * noise);
    const float shore = SmoothStep(-5, 0, lake);
    const float farShore = SmoothStep(68, 105, z + std::abs(x) * 0.25f);
    point.height = hills * (1 - SmoothStep(-9, -1, lake)) - 2.2f * SmoothStep(-0.6f, 7, lake) +
                   farShore * (6 + 20 * engine::PerlinNoise(x * 0.03f + 5, z * 0.03f + 2));

    const float path = GetDistanceToLine(road, x, z) - 1.15f + 0.5f * engine::PerlinNoise(x * 0.9f, z * 0.9f);
    const Vector2 fromSquare{(x - square.x) / 1.15f, z - square.y};
    const float paved = Length(fromSquare) - 6.1f;
    const float earth = std::max(SmoothStep(0.35f, -0.15f, path), SmoothStep(0.5f, -0.1f, paved - 0.5f));
    const float stone =
        SmoothStep(0.12f, -0.12f, paved + 0.15f * std::sin(std::atan2(fromSquare.x, fromSquare.y) * 23));
    const float sand = shore * (1 - farShore);
    point.cover = std::max({earth * Cover::earth, sand * Cover::earth, stone});
    point.color = Lerp(GetGrassColor(x, z), FromHex(0xD9BE8A), earth);
    point.color = Lerp(point.color, FromHex(0xE9D6A6), sand);
    point.color = Lerp(point.color, FromHex(0xC9BFB2), stone);
    return point;
}

Mesh MakeLake() {
    Mesh mesh;
    constexpr int columns = 60, rows = 50;
    for (int row = 0; row <= rows; ++row)
        for (int column = 0; column <= columns; ++column) {
            const float t = static_cast<float>(row) / rows, s = static_cast<float>(column) / columns * 2 - 1;
            const float x = s * (30 + 90 * std::abs(s)), z = 5 + 20 * t + 80 * t * t;
            Vertex v;
            v.position = {x, waterHeight, z};
            v.normal = Vector3::Up();
            const float deep = std::clamp((waterHeight - GetGround(x, z).height) / 1.8f, 0.f, 1.f);
            v.color = Lerp(FromHex(0x6FD0C8), FromHex(0x1F7FA8), SmoothStep(0, 0.9f, deep));
            v.color.a = deep;
            mesh.vertices.push_back(v);
        }
    AddGridTriangles(mesh, columns + 1, rows + 1);
    return mesh;
}

Mesh MakePier() {
    Carpenter pier;
    Dice dice(4);
    const Color wood[] = {FromHex(0xA87C50), FromHex(0x9A6F47), FromHex(0xB48A5C)};
    const auto addPlanks = [&](float fromZ, float toZ, float half) {
        for (float z = fromZ; z < toZ; z += 0.3f)
            pier.AddBlock({pierX + dice.Roll(-0.04f, 0.04f), pierHeight - 0.05f, z},
                          {half + dice.Roll(0, 0.06f), 0.05f, 0.135f}, wood[static_cast<int>(dice.Roll() * 2.99f)],
                          Vector3{0, dice.Roll(-1, 1), 0});
    };
    addPlanks(11.2f, 19.2f, 1.1f);
    addPlanks(19.2f, pierEnd, 2.2f);
    for (float z = 11.4f; z <= pierEnd + 0.1f; z += 2.75f)
        for (const float side : {-1.f, 1.f}) {
            const float x = pierX + side * (z > 19 ? 2.2f : 1.1f);
            pier.AddBlock({x, -0.6f, z}, {0.11f, 1.55f, 0.11f}, FromHex(0x7C5A3E), Vector3{0, 10, 0});
            pier.AddBlock({x, 0.98f, z}, {0.14f, 0.05f, 0.14f}, FromHex(0xC9A26C), Vector3{0, 10, 0});
        }
    return std::move(pier.mesh);
}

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

} // namespace

Site MakeVillage() {
    Site site(&GetGround);
    site.SetWater(MakeLake());
    site.Add(MakePier());
    site.AddFloor(MakePierFloor());

    const auto addHouse = [&](const HouseStyle& style, Vector3 at, float turn) {
        site.Place(MakeHouse(style), at, turn);
        site.AddHouse(at, Vector3{style.width + 0.1f, 3, style.depth + 0.1f} * houseScale, turn);
        site.AddShade(at.x, at.z, 4.6f, 0.45f);
    };
    addHouse({.width = 2.1f, .depth = 1.7f, .wall = 3.5f}, {-10.7f, 0, 1.5f}, 90);
    addHouse({.darkTile = FromHex(0x3E6E8E), .lightTile = FromHex(0x6FA3BE), .door = FromHex(0xC0506E)}, {10.4f, 0, 1},
             -90);
    addHouse({.darkTile = FromHex(0x5E5A66), .lightTile = FromHex(0x8A8590), .door = FromHex(0x8A5A3A)},
             {11.6f, 0, -11}, -90);
    addHouse({.darkTile = FromHex(0x5E8A4E), .lightTile = FromHex(0x92B060), .door = FromHex(0x4E7EB0)},
             {-11.2f, 0, -11}, 90);

    const Mesh trees[] = {MakeRoundTree(3), MakeRoundTree(12), MakeFir()};
    Dice dice(21);
    for (int i = 0; i < 150; ++i) {
        const float x = dice.Roll(-60, 60), z = dice.Roll(-60, 14), size = dice.Roll(0.9f, 1.5f),
                    warmth = dice.Roll(0.86f, 1.1f);
        const int kind = dice.Roll() < 0.5f ? 2 : i % 2;
        if (GetWayIntoLake(x, z) > -2.5f || Length(Vector2{x, std::min(z + 2, 0.f)}) < 20 ||
            GetDistanceToLine(road, x, z) < 3.5f)
            continue;
        site.Place(trees[kind], {x, 0, z}, dice.Roll(0, 360), size, {warmth, 1, 0.95f, 1}, 2.2f);
        if (std::max(std::abs(x), std::abs(z)) < Site::halfSize)
            site.AddTrunk(x, z, 0.35f);
    }

    // Around the village, along the shore, and around the pier.
    std::vector<Vector2> border{{pierX + 1.1f, 11.2f}};
    for (float x = pierX + 1.6f; x < 28; x += 2)
        border.push_back({x, 12.6f - 0.004f * x * x + 1.1f * std::sin(x * 0.21f + 0.5f) + 0.5f * std::sin(x * 0.53f)});
    border.insert(border.end(), {{27, 2},
                                 {26, -12},
                                 {20, -23},
                                 {7, -27},
                                 {2.6f, -29},
                                 {2.6f, -31},
                                 {-2.6f, -31},
                                 {-2.6f, -29},
                                 {-7, -27},
                                 {-20, -23},
                                 {-26, -12},
                                 {-27, 2}});
    for (float x = -28; x < pierX - 1.5f; x += 2)
        border.push_back({x, 12.6f - 0.004f * x * x + 1.1f * std::sin(x * 0.21f + 0.5f) + 0.5f * std::sin(x * 0.53f)});
    border.insert(border.end(), {{pierX - 1.1f, 11.2f},
                                 {pierX - 1.1f, 19.1f},
                                 {pierX - 2.1f, 19.1f},
                                 {pierX - 2.1f, pierEnd - 0.1f},
                                 {pierX + 2.1f, pierEnd - 0.1f},
                                 {pierX + 2.1f, 19.1f},
                                 {pierX + 1.1f, 19.1f},
                                 {pierX + 1.1f, 11.2f}});
    site.AddFence(border);
    return site;
}

} // namespace world
