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
#include <stdexcept>
#include <string>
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
    void PressOn(std::string_view text) {
        if (const auto place = driver->FindText(text))
            PressAt(place->x, 720 - place->y);
        else
            throw std::runtime_error("There is no such button: " + std::string(text));
    }
    void Scroll(float x) {
        for (int i = 0; i < 5; ++i) {
            driver->Press({x, 200});
            for (float y = 200; y < 500; y += 30, Pass(1))
                driver->Move({x, y});
            driver->Release({x, 500});
            Pass(30);
        }
    }
    double Take() { return std::exchange(worst, 0); }

    double worst = 0; // milliseconds of the longest frame
};

// One of the lists of the bag: how it opens and scrolls, and what another order and a filter take.
struct BagList {
    float menuY;                // its main menu, at the left edge
    std::string_view entry;     // which leads there
    std::string_view page = ""; // of the menu that opens; empty for the first
    std::string_view sign;      // by which one sees that it is there
    std::string_view filter;
    std::string_view sort = "レア度↓";
    float listX = 400;
};

void UseBagMenu(benchmark::State& state, const BagList& list) {
    BagPlayer player(static_cast<std::size_t>(state.range(0)));
    for (auto _ : state) {
        player.PressAt(44, list.menuY);
        player.Take();
        player.PressOn(list.entry);
        if (!list.page.empty()) {
            player.AwaitMenu(list.page);
            state.counters["menu"] = player.Take();
            player.PressOn(list.page);
        }
        player.AwaitMenu(list.sign);
        state.counters["open"] = player.Take();
        player.Scroll(list.listX);
        state.counters["scroll"] = player.Take();
        player.PressOn("並べ替え");
        player.PressOn(list.sort);
        player.PressOn("決定");
        state.counters["sort"] = player.Take();
        player.PressOn("絞り込み");
        player.PressOn(list.filter);
        player.PressOn("決定");
        state.counters["filter"] = player.Take();
    }
}
#define BAG_MENU(name, ...) \
    BENCHMARK_CAPTURE(UseBagMenu, name, BagList{__VA_ARGS__})->Arg(1)->Arg(100)->Arg(2000)->Iterations(1)
BAG_MENU(Items, .menuY = 315, .entry = "アイテム", .sign = "並べ替え", .filter = "素材");
BAG_MENU(Synthesis, .menuY = 410, .entry = "アイテム合成", .sign = "合成する", .filter = "武器", .sort = "おぼえた順");
BAG_MENU(Equipment, .menuY = 315, .entry = "キャラクター", .page = "装備", .sign = "並べ替え", .filter = "片手剣",
         .listX = 1000);

} // namespace
} // namespace game
