/*
 * Builds one glade as a single model and paints the soft white textures for particles, then hands
 * the encoded results to Files. Visible parts go in first, each with a mesh, a material and a
 * node. Colliders follow as nodes with a collision layer, and some reuse a visible mesh, found
 * through its node's name. Meshes and materials are parallel lists, so both must grow together.
 */
#include "world/scenery/Scenery.h"

#include "core/const/SceneConstants.h"
#include "world/scenery/Land.h"
#include "world/tools/Files.h"

#include <cmath>

namespace world {
namespace {

Mesh MakeHouseInGlade() {
    Mesh house = MakeHouse({});
    const Quaternion turn = Quaternion::Euler({0, -16, 0});
    // The height is sampled once, at the house's place, so the whole house stays level on uneven
    // ground.
    const Vector3 place{housePlace.x, GetGroundHeight(housePlace.x, housePlace.z) + 0.12f, housePlace.z};
    for (Vertex& v : house.vertices) {
        v.position = place + turn * v.position;
        v.normal = turn * v.normal;
    }
    return house;
}

// A ring of invisible walls, well inside the ground's edge.
Mesh MakeFenceAroundGlade() {
    constexpr std::uint32_t corners = 33;
    constexpr float radius = 45, low = -10, high = 15;
    Mesh fence;
    for (const float height : {low, high})
        for (std::uint32_t i = 0; i < corners; ++i) {
            // The last corner of a row repeats the first: i = 32 gives a full turn. This closes
            // the ring with 32 flat walls.
            const float turn = static_cast<float>(i) / (corners - 1) * fullTurn;
            Vertex v;
            v.position = {std::sin(turn) * radius, height, std::cos(turn) * radius};
            fence.vertices.push_back(v);
        }
    AddGridTriangles(fence, corners, 2);
    return fence;
}

} // namespace

Picture MakeGlow() {
    Picture glow(64, 64);
    glow.Paint({0, 0, 1, 1}, [](Vector2 at) {
        // 0 at the centre and 1 at the middle of an edge. The wide part and the bright core add up
        // to 1 at the centre, and from 0.3 outwards only the wide part is left.
        const float out = Length(at - Vector2{0.5f, 0.5f}) * 2;
        const float light = 0.55f * (1 - SmoothStep(0, 1, out)) + 0.45f * (1 - SmoothStep(0.12f, 0.3f, out));
        return Color{1, 1, 1, light};
    });
    return glow;
}

Picture MakePuff() {
    Picture puff(32, 32);
    puff.Paint({0, 0, 1, 1}, [](Vector2 at) {
        const float out = Length(at - Vector2{0.5f, 0.5f}) * 2;
        return Color{1, 1, 1, 1 - SmoothStep(0.3f, 1, out)};
    });
    return puff;
}

void AddScenery(Files& files) {
    const std::string folder = "models/map/glade/";
    Model model;
    const auto add = [&](const char* name, Mesh mesh, const char* material) {
        model.nodes.push_back({name, -1, {}, static_cast<int>(model.meshes.size()), -1, game::LayerNumber::Map});
        model.meshes.push_back(std::move(mesh));
        model.materials.emplace_back(folder + material);
    };
    add("Sky", MakeSky(), "sky");
    add("Ground", MakeGround(), "solid");
    add("Trees", MakeTrees(), "solid");
    add("Rocks", MakeRocks(), "solid");
    add("House", MakeHouseInGlade(), "solid");
    add("Grass", MakeGrass(), "grass");
    // Adds a node for a mesh that the model already has, so no mesh or material is added. The
    // visible node must exist by then.
    const auto addSolid = [&](const char* name, int layer) {
        const int mesh = model.nodes[model.Find(name)].mesh;
        model.nodes.push_back({std::string("Solid") + name, -1, {}, mesh, layer});
    };
    addSolid("Ground", game::LayerNumber::Ground);
    addSolid("Rocks", game::LayerNumber::Wall);
    addSolid("House", game::LayerNumber::Wall);
    model.nodes.push_back(
        {"SolidFence", -1, {}, static_cast<int>(model.meshes.size()), game::LayerNumber::CharacterWall});
    model.meshes.push_back(MakeFenceAroundGlade());
    model.materials.emplace_back(folder + "solid");
    files.Add(folder + "glade.glb", model.ToGlb());

    for (const char* const name : {"field/glow.png", "effects/sparkle/sparkle_glow.png"})
        files.Add(name, MakeGlow().ToPng());

    // Each of these bundles needs its own copy of the texture. The texture's name must sort after that of the template,
    // because the client loads the bundle's first file in alphabetical order.
    for (const char* effect :
         {"foot_soil_1", "foot_footprint_1", "field_symbol_10", "field_symbol_10_end", "field_symbol_10_success"})
        files.Add(std::string("effects/") + effect + "/puff.png", MakePuff().ToPng());
}

} // namespace world
