#include "world/character/Character.h"
#include "world/character/Shapes.h"
#include "world/tools/Files.h"

#include <string_view>

namespace world {
namespace {

// The hand is at the origin, and the blade points forward.
Mesh MakeSword() {
    struct Piece {
        Solid solid;
        Paint paint;
        Color tint;
    };
    const Color plain = Color::White(), steel{0.78f, 0.88f, 1, 1};
    const std::vector<Piece> pieces = {
        {Cone({0, 0, -0.045f}, 0.011f, {0, 0, 0.055f}, 0.01f), Leather, plain},
        {Ellipsoid({0, 0, -0.06f}, {0.019f, 0.019f, 0.017f}), Gold, plain},
        {Join(
             {Box({0, 0, 0.065f}, {0.013f, 0.055f, 0.01f}, 0.008f), Ellipsoid({0, 0, 0.068f}, {0.02f, 0.022f, 0.018f})},
             0.01f),
         Gold, plain},
        {Ellipsoid({0, 0, 0.069f}, {0.0245f, 0.011f, 0.011f}), Red, plain},
        {Common(Ellipsoid({0, 0, 0.07f}, {0.0075f, 0.034f, 0.46f}), Box({0, 0, 0.3f}, {0.1f, 0.1f, 0.24f}, 0)), White,
         steel},
    };
    std::vector<Solid> solids;
    for (const Piece& piece : pieces)
        solids.push_back(piece.solid);
    const Solid all = Join(solids);
    Mesh sword;
    for (const Piece& piece : pieces) {
        Mesh mesh = MakeMesh(piece.solid, {-0.04f, -0.08f, -0.09f}, {0.04f, 0.08f, 0.56f}, 0.006f);
        mesh.Simplify(0.0012f);
        for (Vertex& v : mesh.vertices) {
            v.uv = GetPaintPlace(piece.paint);
            v.color = GetCreaseShade(all, v) * piece.tint;
            v.bones[0] = 1;
            v.weights[0] = 1;
        }
        sword.Append(mesh);
    }
    return sword;
}

} // namespace

void AddEquipment(Files& files) {
    Model model;
    const Vector3 bladeMiddle{0, 0, 0.32f};
    model.nodes = {{"Base", -1, {}}, {"Sword", 0, {}, 0},    {"Root", -1, {}},
                   {"Grip", 2, {}},  {"GripLocator", 3, {}}, {"EffectLocator", 3, bladeMiddle}};
    model.firstBone = 2;
    model.meshes = {MakeSword()};
    model.materials = {"models/equip/sword_1/sword_1"};
    constexpr std::string_view material = R"({"shader": "Character", "keywords": ["SH_LIGHTING_ENABLED"]})";
    files.Add("models/equip/sword_1/sword_1.glb", model.ToGlb());
    files.Add("models/equip/sword_1/sword_1.material", {material.begin(), material.end()});
}

} // namespace world
