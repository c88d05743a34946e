/*
 * Renders two scenes and times whole frames of the renderer. DrawSample sets up a varied scene
 * with fog, a generated hill, three figures and particles, then renders it without further
 * changes. DrawCrowd bends the bones of its figures before each frame, so skinning has new poses
 * to work on, and reports allocations, draw calls and triangles. Both start graphics before the
 * scene tree and end them in reverse order, and both write to the one Lighting object, so neither
 * may rely on its earlier contents.
 */
#include "AllocationCount.h"
#include "SampleScene.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"

#include <cmath>

#include <benchmark/benchmark.h>

namespace engine {
namespace {

// Renders a lit meadow with skinned and morphed figures, particles and a hill. Writes render-sample.png to the current
// folder.
void DrawSample(benchmark::State& state) {
    Graphics::Initialize(960, 540);
    SceneTree::Initialize();
    Lighting& lighting = Lighting::Get();
    lighting.ambient = {0.42f, 0.45f, 0.55f, 1};
    lighting.fog = true;
    lighting.fogColor = {0.62f, 0.75f, 0.88f, 1};
    lighting.fogStart = 8;
    lighting.fogEnd = 45;
    lighting.shadowDistance = 20;
    auto& sun = SceneObject::Create("Sun").AddComponent<Light>();
    sun.GetTransform().SetLocalEulerAngles({45, 40, 0});
    sun.color = {0.75f, 0.7f, 0.58f, 1};

    auto& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    // With the background in the fog colour, distant ground fades into it without a visible edge.
    camera.background = lighting.fogColor;
    camera.fieldOfView = 40;
    camera.GetTransform().SetLocalPosition({0, 2.6f, -7});
    camera.GetTransform().LookAt({0, 1, 0});

    MeshData hill; // generated at run time, with vertex colours
    constexpr int size = 60;
    for (int z = 0; z < size; ++z)
        for (int x = 0; x < size; ++x) {
            const float px = static_cast<float>(x - size / 2), pz = static_cast<float>(z - 8);
            // The ground is flat up to a depth of 4. Both terms grow with the distance beyond
            // that, so the slope begins at height 0 without a step. At px 0 and pz 24 the sine is
            // 0 and the height is 20 * 0.05 = 1.
            const float height = pz > 4 ? std::sin(px * 0.25f) * (pz - 4) * 0.08f + (pz - 4) * 0.05f : 0;
            hill.positions.push_back({px, height, pz});
            hill.colors.push_back((x + z) % 2 ? Color32(110, 160, 80, 255) : Color32(122, 172, 88, 255));
        }
    // Each cell gives two triangles that share a diagonal; the first has the corners 0, 60, 61 and
    // 0, 61, 1. The loops stop one short of the edge because a cell also uses the next row and
    // column.
    for (std::uint32_t z = 0; z + 1 < size; ++z)
        for (std::uint32_t x = 0; x + 1 < size; ++x) {
            const std::uint32_t a = z * size + x;
            hill.indices.insert(hill.indices.end(), {a, a + size, a + size + 1, a, a + size + 1, a + 1});
        }
    // The normals depend on the positions and the triangles, so they come last, before the data is
    // moved into the mesh.
    hill.ComputeNormals();
    SceneObject::Create("Hill").AddComponent<MeshRenderer>(std::make_shared<Mesh>(std::move(hill)),
                                                           std::make_shared<Material>("Lit"));

    const auto tube = std::make_shared<Mesh>(MakeTube(60, 33, 12, 2, 0.35f));
    const auto skin = std::make_shared<Material>("Character");
    skin->SetKeyword("SH_LIGHTING_ENABLED", true);
    const Color colors[] = {{0.9f, 0.6f, 0.5f, 1}, {0.55f, 0.65f, 0.95f, 1}, {0.95f, 0.85f, 0.5f, 1}};
    for (int i = 0; i < 3; ++i) {
        SkinnedMeshRenderer& figure = AddFigure(tube, skin, 2);
        figure.GetTransform().SetLocalPosition({static_cast<float>(i) * 2 - 2, 0, 0});
        // The figures share one material, so the colour of each is set as an override on its
        // renderer.
        PropertyBlock overrides;
        overrides.SetColor(GetPropertyId("_Color"), colors[i]);
        figure.SetOverrides(overrides);
        // The outer figures bend by 7 degrees per joint in opposite directions. The middle one
        // stays straight and shows the morph at full weight instead.
        BendFigure(figure, i == 1 ? 0.f : static_cast<float>(i - 1) * 7);
        figure.SetMorphWeight(0, i == 1 ? 100 : 0);
    }

    auto& sparks = SceneObject::Create("Sparks").AddComponent<ParticleSystem>();
    sparks.GetTransform().SetLocalPosition({1, 0.1f, -1.5f});
    sparks.GetTransform().SetLocalEulerAngles({-90, 0, 0});
    sparks.SetSharedMaterials({std::make_shared<Material>("Particle/Add")});
    sparks.settings.rate = 60;
    sparks.settings.lifetime = {1, 2};
    sparks.settings.speed = {1.5f, 2.5f};
    sparks.settings.radius = 0.1f;
    sparks.settings.size = {0.04f, 0.1f};
    sparks.settings.rotation = {0, 90};
    sparks.settings.gravity = 0.1f;
    sparks.settings.colorOverLifetime = {{0, {1, 0.9f, 0.5f, 1}}, {1, {1, 0.2f, 0, 0}}};
    // The steps add up to two seconds, the longest lifetime of a spark, so the measured frames
    // start with a filled emitter.
    for (int i = 0; i < 60; ++i)
        ParticleSystem::SimulateAll(1 / 30.f);

    for (auto _ : state)
        Graphics::RenderFrame();
    SceneTree::Terminate();
    Graphics::Terminate();
}
BENCHMARK(DrawSample)->Unit(benchmark::kMillisecond);

// A crowd as on a full map: 60 animated figures with 2000 vertices and 80 bones each. The image is small, so that the
// result shows the engine and vertex processing, not the fill rate of a software renderer.
void DrawCrowd(benchmark::State& state) {
    Graphics::Initialize(64, 36);
    SceneTree::Initialize();
    // Drops fog and other settings that an earlier benchmark may have left in the shared object.
    Lighting::Get() = {};
    auto& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    camera.GetTransform().SetLocalPosition({0, 6, -14});
    camera.GetTransform().LookAt({0, 0, 0});
    // 50 rings of 40 vertices make 2000 vertices.
    const auto tube = std::make_shared<Mesh>(MakeTube(50, 40, 80, 2, 0.3f));
    const auto skin = std::make_shared<Material>("Character");
    std::vector<SkinnedMeshRenderer*> figures;
    for (int i = 0; i < 60; ++i) {
        figures.push_back(&AddFigure(tube, skin, 2));
        // Ten figures stand in each of six rows, centred on x = 0. Figure 37 stands at x = 2.5 and
        // z = 0.
        figures.back()->GetTransform().SetLocalPosition(
            {static_cast<float>(i % 10) - 4.5f, 0, static_cast<float>(i / 10) - 3});
    }
    float bend = 0;
    const auto frame = [&] {
        // The bend grows by a tenth of a degree per frame until it has passed 2, then starts again
        // at 0, so the pose differs from one frame to the next.
        bend = bend > 2 ? 0 : bend + 0.1f;
        for (SkinnedMeshRenderer* figure : figures)
            BendFigure(*figure, bend);
        Graphics::RenderFrame();
    };
    // Two frames run before the counter is read, so what they allocate doesn't enter the average.
    frame();
    frame();
    const std::int64_t before = GetAllocationCount();
    for (auto _ : state)
        frame();
    state.counters["allocations"] =
        static_cast<double>(GetAllocationCount() - before) / static_cast<double>(state.iterations());
    state.counters["draw calls"] = Graphics::GetStatistics().drawCalls;
    state.counters["triangles"] = Graphics::GetStatistics().triangles;
    SceneTree::Terminate();
    Graphics::Terminate();
}
BENCHMARK(DrawCrowd)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace engine
