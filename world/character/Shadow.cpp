/*
 * Models a flat black disc that fades from half opaque in the middle to clear at the rim, and adds
 * it to the given files as a one-node GLB model with its material.
 */
#include "world/character/Character.h"
#include "world/tools/Files.h"

#include <cmath>
#include <string_view>

namespace world {
namespace {

// A dark disc with a soft edge, as wide as a person's hips.
Mesh MakeShadow() {
    constexpr int corners = 24;
    Mesh mesh;
    const auto add = [&](float angle, float radius, float darkness) {
        Vertex v;
        v.position = {std::sin(angle) * radius, 0, std::cos(angle) * radius};
        v.normal = Vector3::Up();
        v.color = {0, 0, 0, darkness};
        mesh.vertices.push_back(v);
    };
    // The centre is vertex 0. Corner i then adds its inner vertex at 1 + 2i and its outer one
    // right after, 49 vertices in all.
    add(0, 0, 0.5f);
    for (int i = 0; i < corners; ++i) {
        const float angle = fullTurn * static_cast<float>(i) / corners;
        add(angle, 0.17f, 0.4f);
        add(angle, 0.36f, 0);
        // The remainder closes the ring: for i = 23, inner is 47 and next is 1 again.
        const std::uint32_t inner = 1 + 2 * i, next = 1 + 2 * ((i + 1) % corners);
        mesh.AddTriangle(0, inner, next);
        mesh.AddTriangle(inner, inner + 1, next);
        mesh.AddTriangle(next, inner + 1, next + 1);
    }
    return mesh;
}

} // namespace

void AddShadow(Files& files) {
    Model model;
    model.nodes = {{"Shadow", -1, {}, 0}};
    model.meshes = {MakeShadow()};
    model.materials = {"models/shadow/shadow/shadow"};
    constexpr std::string_view material = R"({"shader": "Particle"})";
    files.Add("models/shadow/shadow/shadow.glb", model.ToGlb());
    files.Add("models/shadow/shadow/shadow.material", {material.begin(), material.end()});
}

} // namespace world
