#include "AllocationCount.h"
#include "engine/app/Engine.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Text.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Texture.h"
#include "engine/pointer/BoxCollider2D.h"
#include "engine/pointer/EventSystem.h"
#include "engine/scene/SceneObject.h"

#include <string>
#include <vector>

#include <benchmark/benchmark.h>

namespace engine {
namespace {

// A full menu: 125 list rows of a frame, an icon, a name and a count, in five columns.
class Menu {
public:
    Menu() {
        Camera& camera = SceneObject::Create("Camera").AddComponent<Camera>();
        camera.orthographic = true;
        camera.nearPlane = -10;
        Canvas& canvas = SceneObject::Create("Canvas").AddComponent<Canvas>();
        canvas.mode = CanvasMode::Camera;
        canvas.camera = camera;
        list.SetParent(&canvas.GetTransform(), false);
        const std::vector<std::uint8_t> pixels(64 * 64 * 4, 200);
        const auto frames = std::make_shared<Texture2D>(64, 64, TextureFormat::Rgba32, pixels);
        const auto icons = std::make_shared<Texture2D>(64, 64, TextureFormat::Rgba32, pixels);
        list.SetSizeDelta({1280, 720});
        for (int i = 0; i < 125; ++i) {
            const auto column = static_cast<float>(i % 5), line = static_cast<float>(i / 5);
            auto& row = Add<Image>(list, {column * 250 - 500, 340 - line * 28}, {240, 26});
            row.SetSprite({frames, {0, 0, 64, 64}, {8, 8, 8, 8}});
            row.GetObject().AddComponent<BoxCollider2D>().size = {240, 26};
            Add<RawImage>(row.GetRectTransform(), {-105, 0}, {22, 22}).SetTexture(icons);
            Text& name = Add<Text>(row.GetRectTransform(), {-10, 0}, {160, 24});
            name.SetText("やくそう " + std::to_string(i));
            counts.push_back(&Add<Text>(row.GetRectTransform(), {95, 0}, {40, 24}));
            counts.back()->SetText("99");
            rows.push_back(&row);
        }
        for (int i = 0; i < 3; ++i)
            CanvasSystem::Rebuild();
    }

    RectTransform& list = SceneObject::Create("List").MakeTransform<RectTransform>();
    std::vector<Image*> rows;
    std::vector<Text*> counts;

private:
    template <class T>
    static T& Add(RectTransform& parent, Vector2 position, Vector2 size) {
        SceneObject& object = SceneObject::Create("Widget", &parent);
        auto& rect = object.MakeTransform<RectTransform>();
        rect.SetAnchoredPosition(position);
        rect.SetSizeDelta(size);
        return object.AddComponent<T>();
    }
};

enum Change { Nothing, Colors, Positions, Texts, Activity, Scroll };

// 500 widgets, of which 20 change in each frame, or all move.
void RebuildCanvas(benchmark::State& state) {
    const Engine engine{EngineOptions()};
    Menu menu;
    SceneObject::Create("Events").AddComponent<EventSystem>();
    const char* const digits[] = {"10", "27", "38", "94"};
    std::int64_t allocations = 0;
    std::size_t frame = 0;
    for (auto _ : state) {
        const std::int64_t before = GetAllocationCount();
        ++frame;
        for (std::size_t i = 0; i < 20; ++i) {
            const std::size_t row = i * 6;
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
    for (auto _ : state)
        generator.Generate(texts[++i % 2], settings);
}
BENCHMARK(LayOutText);

} // namespace
} // namespace engine
