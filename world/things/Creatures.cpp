/*
 * Turns a list of coloured solids into the model of a creature and writes it with its material and
 * template. Faces and feet are appended to the same list as the other parts, so they must be added
 * before the body is built from it. Each part is then meshed on its own, with its own colour, cell
 * size and bone, while the shading looks at all parts together.
 */
#include "world/things/Creatures.h"

#include "world/tools/Files.h"

namespace world {
namespace {

Mesh MakeBody(const std::vector<BodyPart>& pieces) {
    std::vector<Solid> solids;
    for (const BodyPart& piece : pieces)
        solids.push_back(piece.solid);
    // Openness is measured against all parts, not just the vertex's own, so the creases between
    // parts become darker.
    const Solid all = Join(solids);
    Mesh body;
    // These names follow the order of the fields in BodyPart and must change with it.
    for (const auto& [solid, color, bone, cell, from, to] : pieces) {
        Mesh mesh = MakeMesh(solid, from, to, cell);
        mesh.Simplify(cell * 0.1f);
        for (Vertex& v : mesh.vertices) {
            const float open = SmoothStep(0, 0.9f, GetOpenness(all, v.position, v.normal, 0.1f));
            v.color = color * Lerp(Color{0.62f, 0.58f, 0.7f, 1}, Color::White(), open);
            v.bones[0] = static_cast<std::uint16_t>(bone);
            v.weights[0] = 1;
        }
        body.Append(mesh);
    }
    return body;
}

const Color dark = FromHex(0x2A2A38), blush = FromHex(0xF79AA8);

} // namespace

void AddFace(std::vector<BodyPart>& pieces, Vector3 middle, float radius, float size) {
    const auto onBall = [&](float x, float y, float out = 0) {
        const Vector3 way = Normalize(Vector3{x, y, 1});
        return middle + way * (radius + out);
    };
    const float eye = 0.035f * size, reach = radius + 0.05f;
    const auto add = [&](Solid solid, Color color) {
        // The box starts at the ball's middle and covers only its front half, which saves samples.
        pieces.push_back({std::move(solid), color, Head, 0.008f * size, middle - Vector3{reach, reach * 0.6f, 0},
                          middle + Vector3{reach, reach * 0.6f, reach}});
    };
    add(Mirror(Ellipsoid(onBall(0.34f, 0.05f), {eye * 0.85f, eye * 1.15f, eye * 0.6f})), dark);
    // The highlights are not mirrored: at -0.38 and 0.3, both are shifted by 0.04 to the same side
    // of their eyes at -0.34 and 0.34.
    add(Join({Ellipsoid(onBall(-0.38f, 0.13f, eye * 0.35f), {eye * 0.33f, eye * 0.33f, eye * 0.3f}),
              Ellipsoid(onBall(0.3f, 0.13f, eye * 0.35f), {eye * 0.33f, eye * 0.33f, eye * 0.3f})}),
        Color::White());
    add(Mirror(Ellipsoid(onBall(0.58f, -0.16f), {eye * 0.9f, eye * 0.5f, eye * 0.4f})), blush);
    add(Ellipsoid(onBall(0, -0.12f), {eye * 0.5f, eye * 0.35f, eye * 0.4f}), dark);
}

void AddFeet(std::vector<BodyPart>& pieces, Color color, float apart, float size) {
    // The middle is as high as the foot's half height, so the soles stand at y = 0.
    pieces.push_back({Mirror(Ellipsoid({apart, size * 0.7f, 0.04f}, {size, size * 0.7f, size * 1.4f})), color, Hips});
}

void AddBody(Files& files, const std::string& name, Model bones, const std::vector<BodyPart>& pieces) {
    const std::string folder = "models/actor/" + name + "/";
    bones.clips.clear();
    // Node 1 is "Body", so the skeleton must keep that place for it. The caller's model is not
    // touched, as bones is a copy.
    bones.nodes[1].mesh = 0;
    bones.meshes = {MakeBody(pieces)};
    bones.materials = {folder + "skin"};
    files.Add(folder + "model.glb", bones.ToGlb());
    const std::string text = R"({"template": ")" + folder + R"(model.glb", "components": [{"type": "ClipPlayer"}]})",
                      material = R"({"shader": "Character", "keywords": ["SH_LIGHTING_ENABLED"]})";
    // Must sort first in its folder: the client loads the first file in alphabetical order.
    files.Add(folder + "body.template", {text.begin(), text.end()});
    files.Add(folder + "skin.material", {material.begin(), material.end()});
}

} // namespace world
