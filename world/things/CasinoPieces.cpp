// The chips and cards on the casino's tables. The chips' textures are parts of the interface's sprite sheet.

#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/tools/Model.h"
#include "world/ui/Sheets.h"

#include <cmath>
#include <string>

namespace world {
namespace {

// The picture's name goes into the material as given: cards name a file in their own folder, chips
// the interface's sheet. The entry in model.materials must match the name of the material file
// written below.
void AddPiece(Files& files, const std::string& name, Mesh mesh, const std::string& picture) {
    const std::string folder = "models/gimmick/" + name + "/",
                      material = R"({"shader": "Unlit", "properties": {"_MainTex": ")" + picture + R"("}})";
    Model model;
    model.nodes = {{"Piece", -1, {}, 0}};
    model.meshes = {std::move(mesh)};
    model.materials = {folder + "paint"};
    files.Add(folder + "model.glb", model.ToGlb());
    files.Add(folder + "paint.material", {material.begin(), material.end()});
}

// Builds the top and the side, but no underside. Vertex 0 is the middle of the top; three more
// follow for each corner: the top's rim, then the upper and lower edge of the side. The rim has
// separate vertices for top and side so that the shade changes sharply there.
Mesh MakeChip(Vector2 pictureMiddle) { // the image's centre in the sheet, from 0 to 1
    constexpr int corners = 20;
    constexpr float radius = 0.05f, height = 0.01f, faceSize = 46;
    // The face has a radius of 46 pixels in the sheet of 1024, which leaves 2 pixels free on each
    // side of its 96-pixel cell.
    const Vector2 size{faceSize / 1024, faceSize / 1024};
    Mesh mesh;
    const auto add = [&](Vector2 way, float y, float shade) {
        mesh.vertices.push_back({.position = {way.x * radius, y, way.y * radius},
                                 .normal = {0, 1, 0},
                                 .uv = pictureMiddle - Vector2{way.x * size.x, way.y * size.y},
                                 .color = {shade, shade, shade, 1}});
    };
    add({}, height, 1);
    for (int i = 0; i < corners; ++i) {
        const float turn = fullTurn * static_cast<float>(i) / corners;
        const Vector2 way{std::sin(turn), std::cos(turn)};
        add(way * 0.96f, height, 1);
        add(way * 0.95f, height, 0.75f); // the side begins here
        add(way * 0.95f, 0, 0.55f);
    }
    for (std::uint32_t i = 0; i < corners; ++i) {
        // The last corner joins the first one: for i = 19, here is 58 and next is 1.
        const std::uint32_t here = 1 + 3 * i, next = 1 + 3 * ((i + 1) % corners);
        mesh.AddTriangle(0, here, next);
        mesh.AddTriangle(here + 1, here + 2, next + 1);
        mesh.AddTriangle(next + 1, here + 2, next + 2);
    }
    return mesh;
}

Mesh MakeCard() {
    constexpr float halfWidth = 0.03f, halfLength = 0.045f, thickness = 0.0004f;
    Mesh mesh;
    // up is 1 for the face and -1 for the back. It also flips x, which reverses the way the
    // corners run, so the same two triangles face down on the back.
    const auto addSide = [&](float left, float up) {
        const auto first = static_cast<std::uint32_t>(mesh.vertices.size());
        for (const Vector2 at : {Vector2{0, 0}, {1, 0}, {1, 1}, {0, 1}}) // of the texture, from its upper left
            mesh.vertices.push_back(
                {.position = {up * halfWidth * (1 - 2 * at.x), thickness * up, halfLength * (2 * at.y - 1)},
                 .normal = {0, up, 0},
                 .uv = {(left + at.x * cardWidth) / (cardBackX + cardWidth), 1 - at.y},
                 .color = Color::White()});
        mesh.AddTriangle(first, first + 1, first + 2);
        mesh.AddTriangle(first, first + 2, first + 3);
    };
    addSide(0, 1);
    addSide(cardBackX, -1);
    return mesh;
}

} // namespace

void AddCasinoPieces(Files& files) {
    const char* const values[] = {"1", "5", "25", "100"};
    // Each chip has a cell of 96 pixels, with the values from left to right and the players from
    // the top down. The middle of casinomedal25_3 is at pixel 240, 240, which becomes 0.234,
    // 0.766, as the second coordinate counts from the bottom.
    for (int value = 0; value < 4; ++value)
        for (int player = 0; player < 4; ++player)
            AddPiece(files, std::string("casinomedal") + values[value] + "_" + std::to_string(player + 1),
                     MakeChip({(96 * static_cast<float>(value) + 48) / 1024,
                               1 - (96 * static_cast<float>(player) + 48) / 1024}),
                     "ui/015_casino");
    for (int suit = 0; suit < 4; ++suit)
        for (int number = 1; number <= 13; ++number) {
            // Suits count from 0 and numbers from 1, so the names run from casinocard0_1 to
            // casinocard3_13.
            const std::string name = "casinocard" + std::to_string(suit) + "_" + std::to_string(number);
            AddPiece(files, name, MakeCard(), "sides");
            files.Add("models/gimmick/" + name + "/sides.png", MakeCardPicture(suit, number));
        }
}

} // namespace world
