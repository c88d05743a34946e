/*
 * Checks the rules for catching fish on small tables built in memory, without a client or server.
 * The fixture supplies items and rewards, and the tests add drops or fish to them before calling
 * the lottery or the size calculator. Since both involve chance, the tests repeat them many times
 * and check the set of results or the range they cover. The last test needs no tables and checks
 * the limits between size ranks.
 */
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterFishData.h"
#include "data/master/activity/MasterFishingData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/ItemBag.h"
#include "engine/app/Engine.h"
#include "field/fishing/FishResultCalculator.h"
#include "world/tables/Tables.h"

#include <cmath>
#include <set>

#include <gtest/gtest.h>

namespace game {
namespace {

using DropCategory = FishingDropCategory;
using SpeciesRank = FishingUtil::FishSpeciesSizeRank;

constexpr std::int32_t pond = 1, worm = 7, button = 100, boot = 101, pearl = 102, carp = 200;

class FishingRules : public testing::Test {
protected:
    FishingRules() {
        // The order matters, because tests reach the pearl as records[2] and the carp as
        // records[3]. Item and reward share an id, so a drawn reward id also names the item.
        for (const std::int32_t id : {button, boot, pearl, carp}) {
            world::Add(*tables.masterItemData, id);
            FishingRewardData& reward = world::Add(*tables.masterFishingRewardData, id);
            reward.rewardItemId = id;
            reward.rewardItemNum = 1;
        }
    }
    // Drops are added under the pond's id and told apart by their bait group. The reward stays 0
    // for drops that don't give an item themselves.
    void AddDrop(std::int32_t timeMs, std::int32_t weight, DropCategory category, std::int32_t reward = 0,
                 std::int32_t group = worm) {
        FishingDropData& drop = world::Add(*tables.masterFishingDropData, pond);
        drop.groupId = group;
        drop.timeMs = timeMs;
        drop.weight = weight;
        drop.dropCategory = category;
        drop.rewardId = reward;
    }
    std::set<std::int32_t> DrawOften(std::int32_t waitedMs) const { // returns all results of many draws; 0: no catch
        std::set<std::int32_t> drawn;
        // With two equally likely results, the chance that 300 draws miss one of them is
        // negligible, so the exact set can be compared.
        for (int i = 0; i < 300; ++i) {
            const FishingDropData* const drop = FishingUtil::Lottery(pond, worm, waitedMs, tables, bag);
            drawn.insert(drop ? drop->rewardId : 0);
        }
        return drawn;
    }

    MasterDatas tables;
    ItemBag bag;
};

TEST_F(FishingRules, WaitingTimeDeterminesPossibleCatches) {
    using Things = std::set<std::int32_t>;
    AddDrop(1000, 1, DropCategory::Item, button);
    AddDrop(3000, 1, DropCategory::Item, boot);
    AddDrop(3000, 1, DropCategory::NextLottery);
    AddDrop(6000, 3, DropCategory::Item, pearl);
    // This drop needs no waiting and has a high weight, but belongs to another bait. If the group
    // were ignored, the pearl would turn up in the draws after 900 ms.
    AddDrop(0, 9, DropCategory::Item, pearl, worm + 1);
    EXPECT_EQ(DrawOften(900), Things{0});
    // One millisecond short of the drops at 3000, so the button from 1000 is the sole possible
    // catch.
    EXPECT_EQ(DrawOften(2999), Things{button});
    // After 4500 ms the draw is between the two drops at 3000. One gives the boot, and NextLottery
    // passes on to the earlier time, which gives the button.
    EXPECT_EQ(DrawOften(4500), (Things{button, boot})); // a longer wait can also yield a more common catch
    EXPECT_EQ(DrawOften(6000), Things{pearl});
    EXPECT_TRUE(FishingUtil::IsBaitAllowed(pond, worm, tables));
    EXPECT_FALSE(FishingUtil::IsBaitAllowed(pond, worm + 2, tables));

    tables.masterItemData->records[2].maxStack = 1; // the player already owns the maximum of one pearl
    const auto owned = std::make_shared<UniqueItemData>();
    owned->itemId = pearl;
    owned->stack = 1;
    bag.items.push_back(owned);
    // The pearl is the one drop at 6000. As the bag can't take another, the result is no catch,
    // not something from an earlier time.
    EXPECT_EQ(DrawOften(6000), Things{0});
}

TEST_F(FishingRules, OnlyFastReactionsCatchExtremeSizes) {
    engine::Engine engine{{}};
    ItemData& item = tables.masterItemData->records[3];
    item.name = "Carp";
    // The effect links the item to its fish: value1 holds the id of the fish record, which makes
    // SetReward treat the catch as a fish.
    item.itemEffects[0].type = CommandEffectType::Fish;
    item.itemEffects[0].value1 = carp;
    FishData& fish = world::Add(*tables.masterFishData, carp);
    fish.baseSize = 500;
    fish.minSize = 100;
    fish.maxSize = 900;
    FishResultCalculator cast;
    cast.hittingTime = FishingUtil::BaseHittingTime;
    cast.SetReward(DropCategory::Item, carp, tables);
    ASSERT_EQ(cast.rewardType, FishResultCalculator::RewardType::Fish);
    EXPECT_EQ(cast.fishName, "Carp");
    // Each starts at the opposite limit, so the first size measured can replace it.
    float smallest = 900, largest = 100;
    for (int i = 0; i < 2000; ++i) {
        cast.CalcSize(0, 0, 0); // the player reacts at the last possible moment
        ASSERT_NEAR(cast.PreCalcSize(), 500, 8.5f);
        cast.CalcSize(0, 0, 4.95f);
        const float size = cast.PreCalcSize(), cheered = cast.CalcFinalSize(1);
        ASSERT_GE(cheered, 100);
        ASSERT_LE(cheered, 900);
        // Cheering may move a size further from the base size of 500 but not back towards it. A
        // fish of 700 may grow up to 900 but must not shrink to 650. The 0.01 allows for rounding.
        ASSERT_GE(std::abs(cheered - 500), std::abs(size - 500) - 0.01f);
        smallest = std::min(smallest, size);
        largest = std::max(largest, size);
    }
    // Over 2000 quick catches, sizes have to come within 60 of both limits, 100 and 900. Slow ones
    // stay within 8.5 of 500.
    EXPECT_LT(smallest, 160);
    EXPECT_GT(largest, 840);
    cast.SetReward(DropCategory::Item, 999, tables); // this item doesn't exist
    EXPECT_EQ(cast.rewardType, FishResultCalculator::RewardType::Empty);
}

TEST(FishingUtil, RanksFishBySize) {
    EXPECT_EQ(FishingUtil::CalcSpeciesSizeRankLarge(899, 100, 900), SpeciesRank::Gold);
    // The range spans 800, and 836 is 64 below the maximum, which is 8 percent. One less is
    // already Normal. For small fish, 164 is the same distance above the minimum.
    EXPECT_EQ(FishingUtil::CalcSpeciesSizeRankLarge(836, 100, 900), SpeciesRank::Silver);
    EXPECT_EQ(FishingUtil::CalcSpeciesSizeRankLarge(835, 100, 900), SpeciesRank::Normal);
    EXPECT_EQ(FishingUtil::CalcSpeciesSizeRankSmall(124, 100, 900), SpeciesRank::Gold);
    EXPECT_EQ(FishingUtil::CalcSpeciesSizeRankSmall(164, 100, 900), SpeciesRank::Silver);
    // This rank takes no range of the species, so it depends on the size alone.
    EXPECT_EQ(FishingUtil::CalcSizeRank(299), FishingUtil::FishSizeRank::Small);
    EXPECT_EQ(FishingUtil::CalcSizeRank(1549), FishingUtil::FishSizeRank::Large);
    EXPECT_EQ(FishingUtil::CalcSizeRank(1550), FishingUtil::FishSizeRank::ExtraLarge);
}

} // namespace
} // namespace game
