/*
 * Covers how trades are built from different sources and added up. Server packets, master table
 * rows and a bargain made by the server are all turned into the same TradeData, with a list of
 * item stacks beside amounts and id lists. TradeDataMerge then sums several trades, each with a
 * multiplier. GetStacks flattens the items into tuples, so that the tests can compare them by
 * content.
 */
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/item/TradeDataMerge.h"
#include "data/player/item/TradeDataUtil.h"
#include "server/game/Inventory.h"

#include <limits>
#include <tuple>

#include <gtest/gtest.h>

namespace game {
namespace {

// Item, level, limit break, pieces.
using TradeStack = std::tuple<std::int32_t, std::int32_t, std::int32_t, std::int32_t>;

// Keeps the order of the items, so an expectation built on it also fixes how they are sorted.
std::vector<TradeStack> GetStacks(const TradeData& data) {
    std::vector<TradeStack> stacks;
    for (const auto& item : data.items)
        stacks.emplace_back(item->itemId, item->buildup, item->overLimit, item->stack);
    return stacks;
}

TEST(TradeDataMerge, CombinesEqualEntries) {
    TradeData price;
    // Entries combine only if item, level and limit break all agree, so these three stacks of item
    // 100 stay apart.
    price.items = {TradeDataUtil::CreateUniqueItem(100, 2, 0, 2), TradeDataUtil::CreateUniqueItem(100, 1, 3, 1),
                   TradeDataUtil::CreateUniqueItem(100, 1, 0, 5)};
    price.gold = 50;
    price.recipeIds = {7, 3, 7};
    // One below the largest value, so that multiplying by 3 has to stop at the limit instead of
    // overflowing.
    price.gem = std::numeric_limits<std::int32_t>::max() - 1;
    TradeData debt;
    debt.gold = -500;
    debt.recipeIds = {5};

    // The price counts 3 + 1 = 4 times: 5 pieces become 20, 1 becomes 4 and 2 become 8, sorted by
    // level and then by limit break.
    const TradeData total =
        TradeDataMerge().MergeTradeData(price, 3).MergeTradeData(debt, 2).MergeTradeData(price).GetTradeData();
    EXPECT_EQ(GetStacks(total), (std::vector<TradeStack>{{100, 1, 0, 20}, {100, 1, 3, 4}, {100, 2, 0, 8}}));
    // The price alone gives 4 * 50 = 200. The debt's negative gold isn't subtracted: 150 - 1000,
    // held at 0, plus 50 would leave 50.
    EXPECT_EQ(total.gold, 200);
    EXPECT_EQ(total.gem, std::numeric_limits<std::int32_t>::max());
    // Ids are collected sorted and without duplicates, so neither the multipliers nor the second 7
    // add any.
    EXPECT_EQ(total.recipeIds, (std::vector<std::int32_t>{3, 5, 7}));
    EXPECT_EQ(price.items[0]->stack, 2); // merging doesn't change the merged trades
}

TEST(TradeDataUtil, ReadsNamedValues) {
    // Pointers to members pair each name with the field it must reach, so one loop can check them
    // all.
    constexpr std::tuple<IntParamName, std::int32_t TradeData::*> cases[] = {
        {IntParamName::Gold, &TradeData::gold},
        {IntParamName::BazarQuota, &TradeData::marketExhibitQuota},
        {IntParamName::Exp, &TradeData::baseExp},
        {IntParamName::LikePoint, &TradeData::likePoint},
        {IntParamName::ItemStorage, &TradeData::itemStorageQuota},
        {IntParamName::BondHideoutSoloPoint, &TradeData::bondHideoutSoloPoint},
    };
    TradePacketParameter packet;
    // The plain gold field is set too: a value named Gold must replace it, and the names in the
    // second loop must leave it at 1.
    packet.gold = 1;
    packet.IntDatas.resize(2);
    for (const auto& [name, value] : cases) {
        packet.IntDatas[0].ParamName = packet.IntDatas[1].ParamName = name;
        packet.IntDatas[0].Value = 8;
        packet.IntDatas[1].Value = 9; // the last value of a name counts
        TradeData data;
        data.FromPacket(packet);
        EXPECT_EQ(data.*value, 9) << static_cast<int>(name);
    }
    // An integer named RecipeId adds no recipe, and Invalid and the bare number 99 are passed over
    // without an error.
    for (const auto name : {IntParamName::Invalid, IntParamName::RecipeId, static_cast<IntParamName>(99)}) {
        packet.IntDatas[0].ParamName = packet.IntDatas[1].ParamName = name;
        TradeData data;
        data.FromPacket(packet);
        EXPECT_EQ(data.gold, 1);
        EXPECT_TRUE(data.recipeIds.empty());
    }
}

TEST(TradeDataUtil, TakesRewardsAndCostsFromTables) {
    QuestRewardData row;
    // The lists are parallel: index 0 gives three pieces of item 10 at level 1, index 1 four
    // pieces of item 11 at level 0.
    row.rewardItemIds = {10, 11};
    row.rewardItemLevels = {1, 0};
    row.rewardItemNums = {3, 4};
    row.rewardWarehouseQuota = 5;
    row.costItemIds = {20};
    row.costItemLevels = {0};
    row.costItemNums = {6};
    row.costGold = 7;
    TradeData gain, loss;
    loss.bondHideoutPoint = 8; // left over from another trade, and cleared by the next call
    TradeDataUtil::SetTradeData(gain, loss, row);
    EXPECT_EQ(GetStacks(gain), (std::vector<TradeStack>{{10, 1, 0, 3}, {11, 0, 0, 4}}));
    EXPECT_EQ(gain.itemStorageQuota, 5);
    EXPECT_EQ(GetStacks(loss), (std::vector<TradeStack>{{20, 0, 0, 6}}));
    EXPECT_EQ(loss.gold, 7);
    EXPECT_EQ(loss.bondHideoutPoint, 0);

    AchieveData achievement;
    // Slot 0 keeps its defaults and yields no item. The entry holds just an item and a number, so
    // the stack comes out with level 0 and limit break 0.
    achievement.rewardItemDataAry[1] = {12, 2};
    achievement.rewardZell = 9;
    // gain still holds items 10 and 11 from the row above; the call replaces them instead of
    // adding to them.
    TradeDataUtil::SetTradeData(gain, achievement);
    EXPECT_EQ(GetStacks(gain), (std::vector<TradeStack>{{12, 0, 0, 2}}));
    EXPECT_TRUE(gain.trophyIds.empty());
    EXPECT_EQ(gain.gold, 9);
}

// The client calculates what it shows before a trade; the server sends the result.
TEST(TradeDataUtil, ShowsWhatTheServerGivesAndTakes) {
    QuestRewardData row;
    std::int32_t amount = 0;
    // Each amount gets its own number from 1 to 13, so two fields swapped on the way show up as
    // wrong values.
    for (std::int32_t* const value :
         {&row.rewardGold, &row.rewardGem, &row.rewardKariGold, &row.rewardLike, &row.rewardCasinoMedal, &row.rewardExp,
          &row.rewardMarketExhibitQuota, &row.rewardComposeQuota, &row.rewardBagQuota, &row.rewardBondQuota,
          &row.rewardWarehouseQuota, &row.costGold, &row.costCasinoMedal})
        *value = ++amount;
    row.rewardSkillIds = {20};
    row.rewardTrophyIds = {21};
    row.rewardRecipeIds = {22};
    const auto describe = [](const TradeData& data) {
        return std::vector{std::vector{data.gold, data.gem, data.kariGold, data.likePoint, data.casinoMedal,
                                       data.baseExp, data.marketExhibitQuota, data.composeQuota, data.bagQuota,
                                       data.bondQuota, data.itemStorageQuota},
                           data.skillIds, data.trophyIds, data.recipeIds};
    };
    // costGold is the 12th amount and costCasinoMedal the 13th, hence 12 and 13 in the places of
    // gold and medals.
    const std::vector<std::vector<std::int32_t>> gained{{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11}, {20}, {21}, {22}},
        lost{{12, 0, 0, 0, 13, 0, 0, 0, 0, 0, 0}, {}, {}, {}};
    TradeData shownGain, shownLoss, gain, loss;
    TradeDataUtil::SetTradeData(shownGain, shownLoss, row);
    const server::Bargain bargain = server::MakeBargain(row);
    TradeDataUtil::SetTradeData(gain, bargain.get);
    TradeDataUtil::SetTradeData(loss, bargain.lose);
    // Both routes are compared with fixed lists rather than with each other; otherwise a field
    // missing from both would go unnoticed.
    EXPECT_EQ(describe(shownGain), gained);
    EXPECT_EQ(describe(gain), gained);
    EXPECT_EQ(describe(shownLoss), lost);
    EXPECT_EQ(describe(loss), lost);
}

} // namespace
} // namespace game
