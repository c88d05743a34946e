#include "world/scenery/Scenery.h"

#include "app/const/SceneConstants.h"
#include "world/tools/Files.h"

namespace world {

void AddScenery(Files& files) {
    Model model;
    const auto add = [&](const char* name, Mesh mesh, const char* material) {
        model.nodes.push_back({name, -1, {}, static_cast<int>(model.meshes.size())});
        model.meshes.push_back(std::move(mesh));
        model.materials.emplace_back(material);
    };
    add("Sky", MakeSky(), "field/sky");
    add("Ground", MakeGround(), "field/solid");
    add("Trees", MakeTrees(), "field/solid");
    add("Rocks", MakeRocks(), "field/solid");
    add("House", MakeHouse(), "field/solid");
    add("Grass", MakeGrass(), "field/grass");
    const auto addSolid = [&](const char* name, int layer) {
        const int mesh = model.nodes[model.Find(name)].mesh;
        model.nodes.push_back({std::string("Solid") + name, -1, {}, mesh, layer});
    };
    addSolid("Ground", game::LayerNumber::Ground);
    addSolid("Rocks", game::LayerNumber::Wall);
    addSolid("House", game::LayerNumber::Wall);
    files.Add("field/meadow.glb", model.ToGlb());

    Picture glow(64, 64);
    glow.Paint({0, 0, 1, 1}, [](Vector2 at) {
        const float out = Length(at - Vector2{0.5f, 0.5f}) * 2;
        const float light = 0.55f * (1 - SmoothStep(0, 1, out)) + 0.45f * (1 - SmoothStep(0.12f, 0.3f, out));
        return Color{1, 1, 1, light};
    });
    for (const char* const name : {"field/glow.png", "effects/sparkle/sparkle_glow.png"})
        files.Add(name, glow.ToPng());
}

} // namespace world
