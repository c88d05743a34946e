#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "data/player/item/UniqueItemData.h"
#include "menus/TimedPlayer.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <utility>
#include <vector>

#include <benchmark/benchmark.h>

namespace game {
namespace {

// A player with the given number of items, who opens a menu, sorts its list and scrolls through it.
class BagPlayer : public TimedPlayer {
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
        Begin();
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
};

// Parameters to benchmark one of the bag's lists: how to open it, and the filter and sort order to apply.
struct BagList {
    float menuY;                // y of the main menu's button at the left edge
    std::string_view entry;     // entry of the main menu that opens the list
    std::string_view page = ""; // page of the opened menu; empty: the first page
    std::string_view sign;      // a text that shows that the menu is open
    std::string_view filter;
    std::string_view sort = "レア度↓";
    float listX = 400;
};

// Measures opening, scrolling, sorting and filtering the list.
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
