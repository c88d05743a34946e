#include "world/things/Things.h"
#include "world/tools/Files.h"
#include "world/tools/Solid.h"

#include <cmath>
#include <string>

namespace world {
namespace {

struct Piece {
    Solid solid;
    Color color;
};

// Lighter above, as if the sky lit it.
Mesh Build(const std::vector<Piece>& pieces, Vector3 from, Vector3 to) {
    Mesh all;
    for (const Piece& piece : pieces) {
        Mesh mesh = MakeMesh(piece.solid, from, to, 0.025f);
        mesh.Simplify(0.004f);
        for (Vertex& v : mesh.vertices)
            v.color = piece.color * Lerp(Color{0.7f, 0.68f, 0.78f, 1}, Color::White(), 0.6f + 0.4f * v.normal.y);
        all.Append(mesh);
    }
    return all;
}

// The lid's hinge is at its origin.
constexpr Vector3 hinge{0, 0.34f, -0.22f};

Mesh MakeChest(Color wood, Color metal) {
    std::vector<Piece> pieces{
        {Cut(Box({0, 0.17f, 0}, {0.34f, 0.17f, 0.22f}, 0.02f), Box({0, 0.26f, 0}, {0.3f, 0.2f, 0.18f}, 0.01f)), wood}};
    for (const float x : {-0.24f, 0.24f})
        pieces.push_back(
            {Cut(Box({x, 0.17f, 0}, {0.03f, 0.175f, 0.235f}, 0.01f), Box({x, 0.26f, 0}, {0.1f, 0.22f, 0.19f}, 0.01f)),
             metal});
    return Build(pieces, {-0.4f, -0.05f, -0.3f}, {0.4f, 0.4f, 0.3f});
}

Mesh MakeLid(Color wood, Color metal) {
    const auto arch = [](float x, float half, float radius) { // half a barrel
        return Common(Common(Cone({x - 1, 0, 0.22f}, radius, {x + 1, 0, 0.22f}, radius),
                             Box({x, 0.25f, 0.22f}, {half, 0.25f, 0.5f}, 0.005f)),
                      Box({x, 0, 0.22f}, {half, 0.17f, 0.5f}, 0.005f));
    };
    return Build({{arch(0, 0.34f, 0.22f), wood},
                  {arch(-0.24f, 0.03f, 0.235f), metal},
                  {arch(0.24f, 0.03f, 0.235f), metal},
                  {Box({0, 0.02f, 0.45f}, {0.05f, 0.06f, 0.025f}, 0.01f), metal}},
                 {-0.4f, -0.1f, -0.1f}, {0.4f, 0.3f, 0.55f});
}

Clip TurnLid(const std::string& name, int lid, float from, float to) {
    Clip clip{name, false, {}, {{Track::Rotation, lid, {}}}};
    for (int i = 0; i <= 8; ++i) {
        const float part = static_cast<float>(i) / 8;
        const Quaternion q = Quaternion::Euler({from + (to - from) * SmoothStep(0, 1, part), 0, 0});
        clip.times.push_back(0.5f * part);
        clip.tracks[0].values.insert(clip.tracks[0].values.end(), {q.x, q.y, q.z, q.w});
    }
    return clip;
}

void AddChest(Files& files, const std::string& name, Color wood, Color metal) {
    const std::string folder = "models/gimmick/" + name + "/";
    Model chest;
    chest.nodes = {{"Chest", -1, {}, 0}, {"Lid", 0, hinge, 1}};
    chest.meshes = {MakeChest(wood, metal), MakeLid(wood, metal)};
    chest.materials = {folder + "paint", folder + "paint"};
    files.Add(folder + "model.glb", chest.ToGlb());
    chest.meshes.clear();
    for (Node& node : chest.nodes)
        node.mesh = -1;
    constexpr float open = -105;
    for (const Clip& clip : {TurnLid("open", 1, 0, open), TurnLid("close", 1, open, 0)}) {
        chest.clips = {clip};
        files.Add(folder + clip.name + ".glb", chest.ToGlb());
    }
    const std::string text = R"({"template": ")" + folder + R"(model.glb", "components": [{"type": "ClipPlayer",
        "clips": [")" + folder +
                             R"(open", ")" + folder + R"(close"]}]})",
                      material = R"({"shader": "Lit"})";
    files.Add(folder + "chest.template", {text.begin(), text.end()}); // sorts first, as what the bundle is
    files.Add(folder + "paint.material", {material.begin(), material.end()});
}

} // namespace

void AddGimmicks(Files& files) {
    AddChest(files, "treasure_1", FromHex(0x9C6A42), FromHex(0x8E98A6));
    AddChest(files, "treasure_2", FromHex(0x5E7FB8), FromHex(0xD8DEE8));
    AddChest(files, "treasure_3", FromHex(0xB8434A), FromHex(0xF2C14E));
}

} // namespace world
