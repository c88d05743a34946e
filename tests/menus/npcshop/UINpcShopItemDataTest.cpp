/*
 * Sets up shop rows by hand and checks how often an item can be exchanged when gold, charges,
 * time, bag space or casino medals run short. One table lists the cases, and the loop gives each a
 * fresh row and reward, so no limit carries over into the next case.
 */
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "ui/menuwidgets/cost/UINpcShopItemData.h"

#include <functional>

#include <gtest/gtest.h>

namespace game {
namespace {

struct ShopLimit {
    const char* name;
    std::function<void(UINpcShopItemData& row, QuestRewardData& reward)> set;
    std::int32_t most; // the maximum amount; 0: not available
};

TEST(UINpcShopItemData, CalculatesMaximumAmount) {
    ItemData stacked;
    stacked.flags = static_cast<std::int32_t>(ItemFlag::StackEnabled);
    stacked.maxStack = 99;
    // Puts the item in the second slot, after a null one, and gives 2 of it per exchange. With 95
    // held, the stack of 99 has room for 4, which is 2 exchanges; with 98 held, the one free place
    // is too few.
    const auto give = [&](UINpcShopItemData& row, QuestRewardData& reward, std::int32_t held) {
        row.rewardItemDatas = {nullptr, &stacked};
        row.rewardExistItemNums = {0, held};
        reward.rewardItemNums = {1, 2};
    };
    // Where nothing else limits the amount, 100 is the cap, even with gold for 9999 exchanges; 95
    // gold at 30 each pays for 3.
    const ShopLimit limits[] = {
        {"free", [](auto&, auto&) {}, 100},
        {"gold", [](auto& row, auto&) { row.costGold = 30, row.costExistGold = 95; }, 3},
        {"no gold", [](auto& row, auto&) { row.costGold = 30, row.costExistGold = 29; }, 0},
        {"much gold", [](auto& row, auto&) { row.costGold = 1, row.costExistGold = 9999; }, 100},
        {"a few left", [](auto& row, auto&) { row.maxCharge = 10, row.nowCharge = 8; }, 2},
        {"none left", [](auto& row, auto&) { row.maxCharge = row.nowCharge = 3; }, 0},
        {"one at a time", [](auto& row, auto&) { row.maxCharge = -1; }, 1},
        {"over", [](auto& row, auto&) { row.limitTime = 0; }, 0},
        {"soon over", [](auto& row, auto&) { row.limitTime = 59; }, 100},
        {"room for two", [&](auto& row, auto& reward) { give(row, reward, 95); }, 2},
        {"no room", [&](auto& row, auto& reward) { give(row, reward, 98); }, 0},
        {"a last medal", [](auto& row, auto& reward) { reward.rewardCasinoMedal = 1, row.costExistCasinoMedal = 4999; },
         1},
        {"too many medals",
         [](auto& row, auto& reward) { reward.rewardCasinoMedal = 1, row.costExistCasinoMedal = 5000; }, 0},
    };
    for (const ShopLimit& limit : limits) {
        QuestRewardData reward;
        UINpcShopItemData row;
        row.questRewardData = &reward;
        limit.set(row, reward);
        // The amount is asked for only when nothing is lacking, so a row reported as lacking
        // counts as 0.
        EXPECT_EQ(row.IsLackMaterialAndCharge() ? 0 : row.GetExchangeMaxCount(), limit.most) << limit.name;
    }
}

} // namespace
} // namespace game
