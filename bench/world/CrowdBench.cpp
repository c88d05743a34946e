/*
 * Builds a scene of characters, a light, a camera and a menu, then advances the engine in fixed
 * steps of 1/60 s and times each step. Ten untimed frames come first, and allocations are counted
 * as a difference around the timed loop. The drawing statistics are read once, after the last
 * frame.
 */
#include "AllocationCount.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/assets/AssetBundle.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/SampleMenu.h"
#include "engine/canvas/Text.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Light.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

#include <stdexcept>

#include <benchmark/benchmark.h>

namespace engine {
namespace {

// Whole frames of a full map: 60 walking characters of the sample world, under a menu of 500 widgets, of which 20
// change per frame. The argument is the image width: with a software renderer, a small image shows the time of
// everything but the fill rate.
void AdvanceCrowd(benchmark::State& state) {
    EngineOptions options;
    options.width = static_cast<std::int32_t>(state.range(0));
    // Integer arithmetic keeps the image at 16:9: a width of 64 gives 36, and 1280 gives 720.
    options.height = options.width * 9 / 16;
    Engine engine(options);
    const auto bundle = AssetBundle::Open(Paths::GetData() + "/../bundles/demo.bundle");
    // A bundle that doesn't open and an asset that isn't a Template both give null, so one check
    // covers both.
    const auto hero =
        bundle ? std::dynamic_pointer_cast<Template>(bundle->Load("characters/hero/hero.template")) : nullptr;
    if (!hero)
        throw std::runtime_error("The sample world is missing");

    SceneObject::Create("Sun").AddComponent<Light>().GetTransform().SetLocalEulerAngles({40, -150, 0});
    auto& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    camera.GetTransform().SetLocalPosition({0, 5, 9});
    camera.GetTransform().LookAt({0, 0, 0});
    // The two cameras split the layers: this mask has bit 0 only, the menu's mask 2 has bit 1
    // only, and the canvas is moved to layer 1.
    camera.cullingMask = 1;
    for (int i = 0; i < 60; ++i) {
        SceneObject& object = SceneObject::Instantiate(*hero, nullptr);
        // Ten columns from -4.5 to 4.5 and six rows from -3 to 2: number 37 stands at x = 2.5, z =
        // 0.
        object.GetTransform().SetLocalPosition({static_cast<float>(i % 10) - 4.5f, 0, static_cast<float>(i / 10) - 3});
        auto& player = *object.GetComponent<ClipPlayer>();
        ClipState& walk = *player.Find("walk");
        // Staggers the start times, from 0 to 4.13 s, so that the characters don't all start at
        // the same point of the clip.
        walk.time = static_cast<float>(i) * 0.07f;
        player.Play(walk);
    }

    SampleMenu menu;
    menu.camera.depth = 1;
    // Clearing only the depth keeps the colours of the world's image under the menu.
    menu.camera.clear = CameraClear::Depth;
    menu.camera.cullingMask = 2;
    menu.canvas.GetObject().SetLayer(1);
    const char* const digits[] = {"10", "27", "38", "94"};
    std::size_t frame = 0;
    const auto advance = [&] {
        ++frame;
        // Writes every sixth count, up to index 114. As the frame number shifts the digits by one,
        // each of these texts differs from its text in the previous frame.
        for (std::size_t i = 0; i < 20; ++i)
            menu.counts[i * 6]->SetText(digits[(frame + i) % 4]);
        engine.Advance(1 / 60.f);
    };
    for (int i = 0; i < 10; ++i)
        advance();
    const std::int64_t before = GetAllocationCount();
    for (auto _ : state)
        advance();
    state.counters["allocations"] =
        static_cast<double>(GetAllocationCount() - before) / static_cast<double>(state.iterations());
    state.counters["draw calls"] = Graphics::GetStatistics().drawCalls;
    state.counters["triangles"] = Graphics::GetStatistics().triangles;
}
BENCHMARK(AdvanceCrowd)->ArgName("width")->Arg(64)->Arg(1280)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace engine
