#include "world/scenery/Scenery.h"

#include "engine/math/Noise.h"
#include "world/tools/Files.h"
#include "world/tools/Solid.h"

#include <cmath>

namespace world {
namespace {

float GetGroundHeight(float x, float z) {
    const float far = SmoothStep(5, 40, Length(Vector2{x, z}));
    return far * (engine::PerlinNoise(x * 0.05f + 3, z * 0.05f + 7) * 7 - 2);
}

Mesh MakeGround() {
    constexpr int size = 97;
    Mesh mesh;
    for (int z = 0; z < size; ++z)
        for (int x = 0; x < size; ++x) {
            const auto spread = [](int i) { // finer in the middle
                const float t = static_cast<float>(i) / (size - 1) * 2 - 1;
                return t * (12 + 78 * t * t);
            };
            const float px = spread(x), pz = spread(z);
            Vertex v;
            v.position = {px, GetGroundHeight(px, pz), pz};
            v.normal = Normalize(Vector3{GetGroundHeight(px - 0.2f, pz) - GetGroundHeight(px + 0.2f, pz), 0.4f,
                                         GetGroundHeight(px, pz - 0.2f) - GetGroundHeight(px, pz + 0.2f)});
            v.color = Lerp(FromHex(0x7DB04C), FromHex(0xA9CC62), engine::PerlinNoise(px * 0.35f + 50, pz * 0.35f + 50));
            mesh.vertices.push_back(v);
        }
    for (std::uint32_t z = 0; z + 1 < size; ++z)
        for (std::uint32_t x = 0; x + 1 < size; ++x) {
            const std::uint32_t a = z * size + x, b = a + size;
            mesh.AddTriangle(a, b, b + 1);
            mesh.AddTriangle(a, b + 1, a + 1);
        }
    return mesh;
}

} // namespace

void AddScenery(Files& files) {
    Model model;
    const auto add = [&](const char* name, Mesh mesh, const char* material) {
        model.nodes.push_back({name, -1, {}, static_cast<int>(model.meshes.size())});
        model.meshes.push_back(std::move(mesh));
        model.materials.emplace_back(material);
    };
    add("Ground", MakeGround(), "ground");
    files.Add("field/meadow.glb", model.ToGlb());
}

} // namespace world
