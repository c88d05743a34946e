#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ItemSynthesisMenuMsgNo.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/const/msgno/SystemMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "data/player/item/UniqueItemData.h"
#include "menus/TimedPlayer.h"

#include <cstdint>
#include <memory>
#include <optional>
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
    float menuY;                    // y of the main menu's button at the left edge
    Label entry;                    // entry of the main menu that opens the list
    std::optional<Label> page = {}; // page of the opened menu; none: the first page
    Label sign;                     // a text that shows that the menu is open
    Label filter;
    Label sort = FieldMsgNo::FIELD_MSG_ITEM_SORT_RARE_RANK_DESC;
    float listX = 400;
};

// Measures opening, scrolling, sorting and filtering the list.
void UseBagMenu(benchmark::State& state, const BagList& list) {
    BagPlayer player(static_cast<std::size_t>(state.range(0)));
    for (auto _ : state) {
        player.PressAt(44, list.menuY);
        player.Take();
        player.PressOn(list.entry);
        if (list.page) {
            player.AwaitMenu(*list.page);
            state.counters["menu"] = player.Take();
            player.PressOn(*list.page);
        }
        player.AwaitMenu(list.sign);
        state.counters["open"] = player.Take();
        player.Scroll(list.listX);
        state.counters["scroll"] = player.Take();
        player.PressOn(FieldMsgNo::FIELD_MSG_SORT_BUTTON);
        player.PressOn(list.sort);
        player.PressOn(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        state.counters["sort"] = player.Take();
        player.PressOn(FieldMsgNo::FIELD_MSG_FILTER_BUTTON);
        player.PressOn(list.filter);
        player.PressOn(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
        state.counters["filter"] = player.Take();
    }
}
#define BAG_MENU(name, ...) \
    BENCHMARK_CAPTURE(UseBagMenu, name, BagList{__VA_ARGS__})->Arg(1)->Arg(100)->Arg(2000)->Iterations(1)
BAG_MENU(Items, .menuY = 315, .entry = FieldMsgNo::SIDE_MENU_MAIN_ITEM, .sign = FieldMsgNo::FIELD_MSG_SORT_BUTTON,
         .filter = FieldMsgNo{1804});
BAG_MENU(Synthesis, .menuY = 410, .entry = SystemMenuMsgNo::SYSTEM_MENU_MSG_SIDE_MENU_ITEM_SYNTHESIS,
         .sign = ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE, .filter = FieldMsgNo{1802},
         .sort = ItemSynthesisMenuMsgNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_SORT_OBTAINED_TIME_ASC);
BAG_MENU(Equipment, .menuY = 315, .entry = FieldMsgNo::SIDE_MENU_MAIN_CHARACTER,
         .page = StatusMenuMsgNo::STATUS_SIDE_MENU_NORMAL_EQUIP, .sign = FieldMsgNo::FIELD_MSG_SORT_BUTTON,
         .filter = FieldMsgNo::FIELD_MSG_ITEM_SUB_CATEGORY_SWORD, .listX = 1000);

} // namespace
} // namespace game
