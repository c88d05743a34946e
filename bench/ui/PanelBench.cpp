/*
 * Measures what a frame of the user interface costs depending on how much of it changes. It starts
 * a whole engine with the game's main component and a temporary data folder, waits for the local
 * data and spreads labels over two canvases. Each pass then makes its changes and updates canvases
 * and panels by direct calls, without running a frame of the driver.
 */
#include "AllocationCount.h"
#include "TempFolder.h"
#include "app/GameMain.h"
#include "app/GlobalData.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/graphics/Graphics.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/SampleMenu.h"
#include "ui/panel/UICanvasManager.h"

#include <benchmark/benchmark.h>

namespace game {
namespace {

// The benchmark's range runs from the first to the last of these, so a new kind belongs between
// them.
enum PanelChange { PanelsRest, PanelsRepeat, PanelsMove, PanelsFade };

// 500 labels on two layers, each with a frame and a text. Either nothing changes, all are set to the same values again,
// or 20 of them change. Times one frame of panels and canvases, without rendering.
void UpdatePanels(benchmark::State& state) {
    // Declared before the engine, so the folder outlives it.
    const TempFolder home;
    engine::Paths::SetPersistentData(home.Path());
    engine::EngineOptions options;
    options.resources = engine::Paths::GetData() + "/../resources";
    engine::Engine engine(options);
    engine::Driver driver(engine);
    engine::SceneObject::Create("Main").AddComponent<GameMain>();
    driver.Frames(10);
    GlobalData::LoadLocalForTitle();
    while (!GlobalData::IsReadyLocalData())
        driver.Frames(1);

    std::vector<std::shared_ptr<SampleLabel>> labels;
    const auto frame = SampleTextures::Frame();
    for (int i = 0; i < 500; ++i) {
        UICanvas& canvas =
            UICanvasManager::getCanvas(i % 2 ? UICanvasList::UICANVAS_SIDE_MENU : UICanvasList::UICANVAS_POPUPWINDOW);
        labels.push_back(UIGlobal::uiManager->instantiateAndAdd(std::make_shared<SampleLabel>(canvas, frame, "剣")));
        labels.back()->setSize(48, 32);
        // Places 25 labels per row: label 27 lies at x = 30 + 2 * 50 = 130 and y = 20 + 35 = 55.
        labels.back()->setPosition(30 + i % 25 * 50, 20 + i / 25 * 35);
    }
    driver.Frames(5);

    std::int64_t allocations = 0;
    int step = 0;
    for (auto _ : state) {
        // Taken before the setters, so that their allocations count too.
        const std::int64_t before = GetAllocationCount();
        ++step;
        if (state.range(0) == PanelsRepeat)
            for (const auto& label : labels) {
                label->setPosition(label->getX(), label->getY());
                label->setSize(48, 32);
                label->setColor({1, 1, 1, 1});
                label->setScale(1, 1, false);
                label->setText("剣");
            }
        // The step makes each value differ from that of the previous pass: x runs from 30 to 39,
        // and alpha from 0.02 to 1 without reaching 0.
        for (std::size_t i = 0; i < 20; ++i)
            if (state.range(0) == PanelsMove)
                labels[i]->setPosition(30 + step % 10, labels[i]->getY());
            else if (state.range(0) == PanelsFade)
                labels[i]->setAlphaColor(static_cast<float>(step % 50 + 1) / 50);
        UICanvasManager::getInstance().update();
        UIGlobal::uiManager->update();
        engine::CanvasSystem::Rebuild();
        allocations += GetAllocationCount() - before;
    }
    // Draws a single frame after the timing, for the draw calls to refer to.
    engine::Graphics::RenderFrame();
    state.counters["allocations"] = static_cast<double>(allocations) / static_cast<double>(state.iterations());
    state.counters["drawCalls"] = engine::Graphics::GetStatistics().drawCalls;
}
BENCHMARK(UpdatePanels)->ArgName("change")->DenseRange(PanelsRest, PanelsFade)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace game
