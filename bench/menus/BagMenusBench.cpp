#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "data/player/item/UniqueItemData.h"
#include "engine/graphics/Graphics.h"
#include "field/PlayedField.h"

#include <algorithm>
#include <cstdint>
#include <ctime>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

#include <benchmark/benchmark.h>

namespace game {
namespace {

double GetThreadTime() { // in milliseconds, without what other programs take meanwhile
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

// A player with so many things, who opens a menu, sorts what it lists and scrolls through it. Frames are timed without
// the drawing. The worst one counts: none may keep the picture waiting.
class BagPlayer : public PlayedField {
public:
    explicit BagPlayer(std::size_t itemCount) {
        Walk();
        const MasterDatas& tables = *main->field->fieldContext.masterDatas;
        std::vector<std::int32_t> kinds;
        for (const ItemData& item : tables.masterItemData->records)
            if (item.IsShownInItemBag())
                kinds.push_back(item.id);
        auto& items = main->field->fieldContext.userData->inventory.bag.items;
        items.clear();
        for (std::size_t i = 0; i < itemCount; ++i) {
            auto item = std::make_shared<UniqueItemData>();
            item->uniqueId = 1'000'000 + static_cast<std::int64_t>(i);
            item->itemId = kinds[i % kinds.size()];
            item->stack = 1 + static_cast<std::int32_t>(i % 99);
            items.push_back(std::move(item));
        }
        engine::Graphics::SetScreenSeen(false);
        Pass(30);
    }
    ~BagPlayer() override { engine::Graphics::SetScreenSeen(true); }
    void TestBody() override {}

    void Pass(int frames) {
        for (int i = 0; i < frames; ++i) {
            const double start = GetThreadTime();
            driver->Frames(1);
            worst = std::max(worst, GetThreadTime() - start);
        }
    }
    void AwaitMenu(std::string_view text) { // the server may have to tell what is in it
        for (int i = 0; i < 10'000 && !driver->FindText(text); ++i)
            Pass(1);
        Pass(60);
    }
    void PressAt(float x, float y) {
        driver->Press({x, 720 - y});
        Pass(2);
        driver->Release({x, 720 - y});
        Pass(60);
    }
    void Scroll() {
        for (int i = 0; i < 5; ++i) {
            driver->Press({400, 200});
            for (float y = 200; y < 500; y += 30, Pass(1))
                driver->Move({400, y});
            driver->Release({400, 500});
            Pass(30);
        }
    }
    double Take() { return std::exchange(worst, 0); }

    double worst = 0; // milliseconds of the longest frame
};

constexpr float itemsY = 302, synthesisY = 216; // in their main menus

void UseBagMenu(benchmark::State& state, float menuY, float entryY) {
    BagPlayer player(static_cast<std::size_t>(state.range(0)));
    for (auto _ : state) {
        player.PressAt(44, menuY);
        player.Take();
        player.PressAt(112, entryY);
        player.AwaitMenu(entryY == itemsY ? "並べ替え" : "合成する");
        state.counters["open"] = player.Take();
        player.Scroll();
        state.counters["scroll"] = player.Take();
        if (entryY != itemsY)
            continue;
        player.PressAt(610, 688); // how it is sorted
        player.PressAt(832, 340);
        player.PressAt(800, 480);
        state.counters["sort"] = player.Take();
    }
}
BENCHMARK_CAPTURE(UseBagMenu, Items, 315.f, itemsY)->Arg(1)->Arg(100)->Arg(2000)->Iterations(1);
BENCHMARK_CAPTURE(UseBagMenu, Synthesis, 410.f, synthesisY)->Arg(1)->Arg(100)->Arg(2000)->Iterations(1);

} // namespace
} // namespace game
