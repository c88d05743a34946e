/*
 * Times frames of the engine in a window for a menu, a crowd and a loaded map. A shared fixture
 * owns the engine and the main camera, calls a function before each frame and reports processor
 * time beside the elapsed time. Each benchmark checks for a display before it builds the fixture,
 * then sets up its scene and hands its change per frame to Time.
 */
#include "camera/CameraManager.h"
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
#include "world/MapFiles.h"

#include <cstdlib>
#include <ctime>
#include <functional>

#include <benchmark/benchmark.h>

// Whole frames in a window of 1280x720, from the update to the display. To measure what players without a graphics card
// get, run `LIBGL_ALWAYS_SOFTWARE=1 xvfb-run -s "-screen 0 1280x720x24" brightmere_bench --benchmark_filter=Window`.

namespace game {
namespace {

class OpenWindow {
public:
    // Members are initialized in the order of their declaration, so the engine exists before the
    // camera is created. Keep `engine` above `camera`.
    OpenWindow() : engine({.window = true}), camera(CameraManager::CreateCamera("Main", "MainCamera", -1)) {
        camera.cullingMask = 0xFFFFFFFF;
    }

    // The frame number passed to `change` runs on from the untimed frames into the timed ones: the
    // first timed frame gets 20.
    void Time(benchmark::State& state, const std::function<void(int)>& change) {
        int frame = 0;
        const auto advance = [&] {
            change(frame++);
            engine.Advance(1 / 60.f);
        };
        for (int i = 0; i < 20; ++i)
            advance();
        // On POSIX systems, this clock adds up the processor time of all threads of the process,
        // so the result can exceed the elapsed time if several threads work at once.
        const std::clock_t before = std::clock();
        for (auto _ : state)
            advance();
        // Converts ticks to milliseconds per frame: with 1,000,000 ticks per second, 3,000,000
        // ticks over 300 frames give 10 ms.
        state.counters["processors, ms"] =
            static_cast<double>(std::clock() - before) * 1e3 / CLOCKS_PER_SEC / static_cast<double>(state.iterations());
        state.counters["draw calls"] = engine::Graphics::GetStatistics().drawCalls;
        state.counters["triangles"] = engine::Graphics::GetStatistics().triangles;
    }

    engine::Engine engine;
    engine::Camera& camera;
};

// After SkipWithError, a benchmark must return without entering its timed loop, so callers leave
// when this returns false. One of the two variables is enough: the first is set for X11, the
// second for Wayland.
bool HasDisplay(benchmark::State& state) {
    if (!std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY"))
        state.SkipWithError("There is no display");
    return !state.error_occurred();
}

// 500 widgets, of which 20 change per frame.
void ShowMenuInWindow(benchmark::State& state) {
    if (!HasDisplay(state))
        return;
    // The window is declared before the menu, so the engine exists while the menu is built and is
    // destroyed after it.
    OpenWindow window;
    engine::SampleMenu menu;
    // Leaves the drawing to the menu's own camera.
    window.camera.SetEnabled(false);
    const char* const digits[] = {"10", "27", "38", "94"};
    window.Time(state, [&](int frame) {
        for (std::size_t i = 0; i < 20; ++i)
            menu.counts[i * 6]->SetText(digits[(static_cast<std::size_t>(frame) + i) % 4]);
    });
}
// Real time makes the benchmark report elapsed time, which includes waiting, instead of the
// processor time of the main thread.
BENCHMARK(ShowMenuInWindow)->Unit(benchmark::kMillisecond)->Iterations(300)->UseRealTime();

// 60 walking characters.
void ShowCrowdInWindow(benchmark::State& state) {
    if (!HasDisplay(state))
        return;
    OpenWindow window;
    const auto bundle = engine::AssetBundle::Open(engine::Paths::GetData() + "/../bundles/demo.bundle");
    const auto hero = std::dynamic_pointer_cast<engine::Template>(bundle->Load("characters/hero/hero.template"));
    engine::SceneObject::Create("Sun").AddComponent<engine::Light>().GetTransform().SetLocalEulerAngles({40, -150, 0});
    window.camera.GetTransform().SetLocalPosition({0, 5, 9});
    window.camera.GetTransform().LookAt({0, 0, 0});
    window.camera.fieldOfView = 60;
    for (int i = 0; i < 60; ++i) {
        engine::SceneObject& object = engine::SceneObject::Instantiate(*hero, nullptr);
        object.GetTransform().SetLocalPosition({static_cast<float>(i % 10) - 4.5f, 0, static_cast<float>(i / 10) - 3});
        auto& player = *object.GetComponent<engine::ClipPlayer>();
        engine::ClipState& walk = *player.Find("walk");
        walk.time = static_cast<float>(i) * 0.07f;
        player.Play(walk);
    }
    // Nothing changes from outside: the engine's own update plays the clips.
    window.Time(state, [](int) {});
}
BENCHMARK(ShowCrowdInWindow)->Unit(benchmark::kMillisecond)->Iterations(200)->UseRealTime();

// The order of the bases matters: OpenWindow is constructed first and destroyed last, so the
// engine outlives MapFiles.
class WindowedMap : public OpenWindow, public MapFiles {
public:
    explicit WindowedMap(const char* scene) {
        // Returns the camera that it disables, so that the calls fit into the argument list below.
        // Only the main camera stays enabled.
        const auto hide = [](engine::Camera& other) -> engine::Camera& {
            other.SetEnabled(false);
            return other;
        };
        CameraManager::Initialize(camera, hide(CameraManager::CreateCamera("Sub", "Untagged", 0)),
                                  hide(CameraManager::CreateCamera("Stereo", "Untagged", 5)),
                                  hide(CameraManager::CreateCamera("UI", "Untagged", 10)));
        LoadMap(engine, scene);
        engine::Lighting::Get().shadowDistance = 15; // the default setting of a new player
        // Set again after Initialize and LoadMap, so that all layers are drawn whatever these two
        // leave in the mask.
        camera.cullingMask = 0xFFFFFFFF;
    }
    // The body of a derived destructor runs before those of the bases, so the manager ends while
    // the engine still exists.
    ~WindowedMap() { CameraManager::Terminate(); }
};

// Measures the frame time on a map while the player stands still (`walks` is 0), or walks 5 cm per frame (1).
void ShowMapInWindow(benchmark::State& state, const char* scene) {
    if (!HasDisplay(state))
        return;
    WindowedMap map(scene);
    map.Time(state, [&](int frame) {
        // The walk goes from 0 to 9.95 and starts again at frame 200. The timed frames are 20 to
        // 219, so they include one jump back.
        const float walked = state.range(0) ? static_cast<float>(frame % 200) * 0.05f : 0;
        map.camera.GetTransform().SetLocalPosition({0, 3, -12 + walked});
        map.camera.GetTransform().LookAt({0, 1, -6 + walked});
        // The first three numbers repeat the point that the camera looks at, so they must move by
        // the same offset.
        map.camera.keptInView = {{0, 1, -6 + walked, 0.5f}};
        map.camera.clearedAbove = 1.5f;
        map.camera.clearedWidth = 1;
    });
}
BENCHMARK_CAPTURE(ShowMapInWindow, village, "village")
    ->ArgName("walks")
    ->Arg(0)
    ->Arg(1)
    ->Unit(benchmark::kMillisecond)
    ->Iterations(200)
    ->UseRealTime();
BENCHMARK_CAPTURE(ShowMapInWindow, forest, "forest")
    ->ArgName("walks")
    ->Arg(1)
    ->Unit(benchmark::kMillisecond)
    ->Iterations(200)
    ->UseRealTime();

} // namespace
} // namespace game
