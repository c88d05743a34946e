/*
 * Measures what it costs to bring a menu up to date after a given kind of change, and to lay out a
 * paragraph. RebuildCanvas changes widgets of a SampleMenu, then processes events and rebuilds the
 * canvas; the changes themselves count towards the time and the allocations. LayOutText calls the
 * text generator directly, without a canvas.
 */
#include "AllocationCount.h"
#include "SampleMenu.h"
#include "engine/app/Engine.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Text.h"
#include "engine/graphics/Graphics.h"
#include "engine/pointer/EventSystem.h"
#include "engine/scene/SceneObject.h"

#include <string>

#include <benchmark/benchmark.h>

namespace engine {
namespace {

// The values are the benchmark's arguments. DenseRange runs from the first to the last, so a new
// kind of change belongs between them.
enum Change { Nothing, Colors, Positions, Texts, Activity, Scroll };

// 500 widgets. In each frame, either 20 of them change or all move.
void RebuildCanvas(benchmark::State& state) {
    const Engine engine{EngineOptions()};
    SampleMenu menu;
    SceneObject::Create("Events").AddComponent<EventSystem>();
    const char* const digits[] = {"10", "27", "38", "94"};
    std::int64_t allocations = 0;
    std::size_t frame = 0;
    for (auto _ : state) {
        const std::int64_t before = GetAllocationCount();
        ++frame;
        // Rows 0, 6, 12 and so on up to 114 change, which stays within the 125 rows of the menu.
        for (std::size_t i = 0; i < 20; ++i) {
            const std::size_t row = i * 6;
            // The wave runs from 0 to 0.9 in ten steps, so consecutive frames set different
            // values. The alpha made from it stays between 0.05 and 0.95.
            const float wave = static_cast<float>(frame % 10) * 0.1f;
            if (state.range(0) == Colors)
                menu.rows[row]->SetColor({1, 1, 1, wave + 0.05f});
            else if (state.range(0) == Positions)
                menu.counts[row]->GetRectTransform().SetAnchoredPosition({90 + wave, 0});
            else if (state.range(0) == Texts)
                menu.counts[row]->SetText(digits[(frame + i) % 4]);
            else if (state.range(0) == Activity)
                menu.counts[row]->GetObject().SetActive(frame % 2);
        }
        if (state.range(0) == Scroll)
            menu.list.SetAnchoredPosition({0, static_cast<float>(frame % 20)});
        EventSystem::ProcessAll();
        CanvasSystem::Rebuild();
        allocations += GetAllocationCount() - before;
    }
    // Rendering happens once, after the timed loop, so that there are draw calls to report.
    Graphics::RenderFrame();
    state.counters["allocations"] = static_cast<double>(allocations) / static_cast<double>(state.iterations());
    state.counters["drawCalls"] = Graphics::GetStatistics().drawCalls;
}
BENCHMARK(RebuildCanvas)->ArgName("change")->DenseRange(Nothing, Scroll);

void LayOutText(benchmark::State& state) {
    const Engine engine{EngineOptions()};
    TextSettings settings;
    settings.font = Font::GetDefault();
    settings.fontSize = 22;
    settings.extents = {600, 400};
    const std::string texts[] = {"冒険者よ、よくぞ参った。村の北にある洞窟で、夜な夜な怪しい光が見えるという。",
                                 "冒険者よ、よくぞ参った。村の南にある洞窟で、夜な夜な怪しい光が見えるという。"};
    TextGenerator generator;
    std::size_t i = 0;
    // The two texts differ in one character and alternate, so no call gets the same text as the
    // call before.
    for (auto _ : state)
        generator.Generate(texts[++i % 2], settings);
}
BENCHMARK(LayOutText);

} // namespace
} // namespace engine
