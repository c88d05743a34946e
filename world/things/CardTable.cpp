// The blackjack table, seen from above: the dealer sits at the upper edge, the player at the lower one. Cards and chips
// are placed on its markings.

#include "engine/math/Noise.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/tools/Model.h"

#include <algorithm>
#include <cmath>
#include <string>

namespace world {
namespace {

constexpr Vector2 tableHalf{2.4f, 1.6f}; // in metres, from the point midway between dealer and player
constexpr int pixelsPerMetre = 426;

const Color gold = FromHex(0xE8C46A), felt = FromHex(0x1F8560), leather = FromHex(0x8A3440), wood = FromHex(0x6A3E30),
            navy = FromHex(0x2C3A66);

// An outline of the given width along the edge of a shape.
float GetLine(float distance, float width) { return Cover(std::abs(distance) - width / 2, 0.003f); }

float GetFrame(Vector2 at, Vector2 middle, Vector2 half, float radius) {
    return GetDistanceToBox(at - middle, half, radius);
}

void PaintTray(Color& color, Vector2 at) { // the dealer's chips
    constexpr Vector2 middle{0, 1.16f}, half{0.95f, 0.12f};
    Lay(color, wood * 0.6f, Cover(GetFrame(at, middle, half + Vector2{0.04f, 0.04f}, 0.05f), 0.01f));
    const Color colors[] = {FromHex(0xC8404A), FromHex(0x4A78C0), FromHex(0xF2D27A), FromHex(0xF4EEE0)};
    const float column = std::floor((at.x - middle.x + half.x) / 0.19f),
                x = (at.x - middle.x + half.x) / 0.19f - column;
    if (std::abs(at.x) >= half.x || std::abs(at.y - middle.y) >= half.y)
        return;
    const float edge = std::abs(std::fmod(at.y * 60 + 600, 1.f) - 0.5f); // 0.5 at the edges between stacked chips
    const Color chip =
        colors[static_cast<int>(column) % 4] * (0.55f + 0.45f * std::sqrt(1 - (2 * x - 1) * (2 * x - 1)));
    color = chip * (edge > 0.38f ? 0.75f : 1);
}

Color GetTableColor(Vector2 at) {
    const float fine = engine::PerlinNoise(at.x * 90 + 300, at.y * 90 + 300), light = 1 - 0.1f * Length(at);
    Color color = felt * (light * (0.95f + 0.1f * fine));
    for (const float radius : {2.8f, 3.04f})
        Lay(color, gold, 0.8f * GetLine(Length(at - Vector2{0, 3.1f}) - radius, 0.012f));
    const float fromStake = GetFrame(at, {0, -0.7f}, {0.29f, 0.155f}, 0.15f);
    Lay(color, FromHex(0x17684B), Cover(fromStake, 0.01f));
    Lay(color, gold, GetLine(fromStake, 0.016f));
    const float fromShoe = GetFrame(at, {1.4f, 1.1f}, {0.2f, 0.18f}, 0.04f); // the card shoe
    Lay(color, navy, Cover(fromShoe, 0.01f));
    Lay(color, gold, GetLine(fromShoe, 0.012f));
    PaintTray(color, at);

    const float rim = GetFrame(at, {0, 0.1f}, {2.05f, 1.24f}, 0.5f); // the padded armrest
    Lay(color, leather * (0.8f + 0.35f * std::sin(std::clamp(rim / 0.16f, 0.f, 1.f) * 3.1416f)), Cover(-rim, 0.008f));
    Lay(color, gold, GetLine(rim, 0.014f));
    Lay(color, wood, Cover(0.16f - rim, 0.008f));
    color.a = 1;
    return color;
}

Picture PaintTable() {
    constexpr int width = static_cast<int>(tableHalf.x * 2 * pixelsPerMetre),
                  height = static_cast<int>(tableHalf.y * 2 * pixelsPerMetre);
    Picture picture(width, height);
    picture.Paint(
        {0, 0, 1, 1},
        [](Vector2 part) {
            return GetTableColor({(part.x * 2 - 1) * tableHalf.x, (part.y * 2 - 1) * tableHalf.y});
        },
        1);
    constexpr float middle = width / 2.f, top = (tableHalf.y - 0.275f) * pixelsPerMetre;
    picture.Write({middle - 220, top, 440, 60}, "BLACKJACK  3 : 2", 50, {gold, gold});
    return picture;
}

Mesh MakeTableTop() {
    Mesh mesh;
    // The table is rotated by half a turn, to compensate for the client, which also rotates it by half a turn.
    for (const Vector2 corner : {Vector2{0, 0}, {0, 1}, {1, 1}, {1, 0}})
        mesh.vertices.push_back({.position = {(1 - corner.x * 2) * tableHalf.x, 0, (1 - corner.y * 2) * tableHalf.y},
                                 .normal = {0, 1, 0},
                                 .uv = corner,
                                 .color = Color::White()});
    mesh.AddTriangle(0, 1, 2);
    mesh.AddTriangle(0, 2, 3);
    return mesh;
}

} // namespace

void AddCardTable(Files& files) {
    const std::string folder = "models/gimmick/casinoblackjacktable_1/",
                      material = R"({"shader": "Unlit", "properties": {"_MainTex": "top"}})";
    Model model;
    model.nodes = {{"Table", -1, {}, 0}};
    model.meshes = {MakeTableTop()};
    model.materials = {folder + "paint"};
    files.Add(folder + "model.glb", model.ToGlb());
    files.Add(folder + "top.png", PaintTable().ToPng());
    files.Add(folder + "paint.material", {material.begin(), material.end()});
}

} // namespace world
