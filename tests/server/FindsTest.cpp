/*
 * Checks picking plants, mining and treasure hunting by sending requests as a logged-in player and
 * comparing the answers, the inventory and the gold. The fixture registers the items, and the
 * tests for mining and treasures add the table records for their own place and reward. The steps
 * of a test build on each other: what one request takes or gives is the starting point of the
 * next, so their order matters.
 */
#include "core/const/CommandEffectType.h"
#include "data/master/activity/MasterMiningData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/item/TradeMessages.h"
#include "server/ServiceFixture.h"
#include "world/supply/Spots.h"
#include "world/tables/Ids.h"

namespace game {
namespace {

// What players find outside: plants, ore and hidden treasures.
class FoundThings : public ServiceFixture {
protected:
    static constexpr std::int32_t pick = 1, ore = 2, map = 3, otherMap = 4, treasure = 1, rock = 1;

    FoundThings() {
        const auto add = [this](std::int32_t id, CommandEffectType effect = {}, std::int32_t value = 0) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            item.flags = static_cast<int>(ItemFlag::StackEnabled);
            // Ore gets a limit of 7, which is the one piece given at first plus three finds of
            // two, so the mining test can fill the stack exactly.
            item.maxStack = id == ore ? 7 : 0;
            item.itemEffects[0] = {{}, effect, value, 0};
        };
        add(pick, CommandEffectType::MiningTool);
        add(ore);
        // Both maps carry the value 5, the lotteryGroup of the treasure's place, so they differ
        // only in their item ID.
        add(map, CommandEffectType::TreasureHuntMap, 5);
        add(otherMap, CommandEffectType::TreasureHuntMap, 5);
        add(world::MintTea);
        // The tests go on using this pointer after Tom has logged in, so a further login must not
        // move the players in memory.
        mira = &LogIn("mira");
    }

    // Enters the village again, and returns the IDs of the plants that the player sees there.
    std::vector<std::int32_t> LookForPlants(server::Player& player) {
        // Takes out the events of earlier visits, so that only plants announced by this one are
        // counted.
        Receive<FieldEntrantEvent>(player);
        player.EnterField();
        std::vector<std::int32_t> plants;
        for (const FieldEntrantEvent& entrant : Receive<FieldEntrantEvent>(player))
            if (entrant.objectType == ObjectType::Harvest)
                plants.push_back(entrant.objectId);
        return plants;
    }
    bool Pick(server::Player& player, std::int32_t plant) {
        InventoryUpdateReq request;
        request.tradeType = TradeType::Harvest;
        request.tradeId = plant;
        return Ask<InventoryUpdateEvent>(player, request).responseCode == InventoryUpdateResponseCode::Success;
    }

    server::Player* mira = nullptr;
};

TEST_F(FoundThings, GrowAgainAfterFiveMinutes) {
    server::Player& tom = LogIn("tom");
    const std::vector<std::int32_t> plants = LookForPlants(*mira);
    ASSERT_EQ(plants.size(), 1u);
    // Tom tries while the plant is still there, so he is refused because it is Mira's and not
    // because it is gone.
    EXPECT_FALSE(Pick(tom, plants[0]));
    EXPECT_TRUE(Pick(*mira, plants[0]));
    EXPECT_FALSE(Pick(*mira, plants[0]));
    EXPECT_EQ(Count(*mira), (Amounts{{world::MintTea, 1}}));
    EXPECT_EQ(LookForPlants(tom).size(), 1u); // each player has plants of their own
    // The seconds add up: the plant is looked for 0, 299 and 301 seconds after it was picked, just
    // before and just after the five minutes.
    for (const auto& [seconds, count] : {std::pair(0, 0u), {299, 0u}, {2, 1u}}) {
        now.ticks += seconds * DateTime::TicksPerSecond;
        EXPECT_EQ(LookForPlants(*mira).size(), count) << seconds;
    }
}

TEST_F(FoundThings, CostOneToolEach) {
    MiningData& place = world.tables.masterMiningData->records.emplace_back();
    place.id = world::Village;
    place.miningId = rock;
    place.miningPos = mira->GetPlace().position;
    // As the only drop of this rock, it makes the result certain: each successful dig finds two
    // pieces of ore.
    MiningDropData& drop = world.tables.masterMiningDropData->records.emplace_back();
    drop.id = rock;
    drop.weight = drop.rewardId = 1;
    MiningRewardData& find = world.tables.masterMiningRewardData->records.emplace_back();
    find.id = 1;
    find.rewardItemId = ore;
    find.rewardItemNum = 2;
    const std::int64_t picks = Give(*mira, pick, 9), stone = Give(*mira, ore);
    const auto dig = [&](std::int64_t tool, std::int32_t times) {
        TryMiningReq request;
        request.CatchID = rock;
        request.MiningToolUID = tool;
        request.Quantity.emplace().Value = times;
        return Ask<TryMiningEvent>(*mira, request).Result;
    };
    using enum MiningResult;
    EXPECT_EQ(dig(picks, 10), NotHaveCost);
    EXPECT_EQ(dig(stone, 1), NotHaveCost); // no tool
    // Two digs cost 2 of the 9 picks and add 2 * 2 pieces to the 1 that Mira has, which gives 7
    // picks and 5 pieces of ore.
    EXPECT_EQ(dig(picks, 2), Success);
    EXPECT_EQ(Count(*mira), (Amounts{{pick, 7}, {ore, 5}}));
    EXPECT_EQ(dig(picks, 3), Success); // there is room for one more find, so two tools are left
    EXPECT_EQ(Count(*mira), (Amounts{{pick, 6}, {ore, 7}}));
    // The stack is full at 7, so the dig must fail without costing a pick.
    EXPECT_NE(dig(picks, 1), Success);
    EXPECT_EQ(Count(*mira), (Amounts{{pick, 6}, {ore, 7}}));
    server::Place far = mira->GetPlace();
    far.position.x += 20;
    // Only the position changes. The answer is DifferentMapId although Mira is still on the same
    // map.
    mira->SetPlace(far);
    EXPECT_EQ(dig(picks, 1), DifferentMapId);
}

TEST_F(FoundThings, CostTheMapThatLeadsThere) {
    TreasureHuntMapData& place = world.tables.masterTreasureHuntMapData->records.emplace_back();
    place.id = treasure;
    place.lotteryGroup = 5;
    QuestRewardData& reward = world.tables.masterQuestRewardData->records.emplace_back();
    // Rewards of treasures share the table of quest rewards, where they start at an offset.
    reward.id = world::treasureRewards + treasure;
    reward.rewardGold = 30;
    const std::int64_t maps = Give(*mira, map, 3), others = Give(*mira, otherMap);
    const auto ask = [&](TreasureHuntOperationCode operation, std::int64_t item) {
        TreasureHuntReq request;
        request.Operation = operation;
        request.CheckItemUniqueId = request.RemoveItemUniqueId = item;
        return Ask<TreasureHuntEvent>(*mira, request).Result;
    };
    using enum TreasureHuntOperationCode;
    using enum TreasureHuntOperationResult;
    EXPECT_EQ(ask(GetTreasure, maps), ItemNotFound); // the player hasn't read the map
    EXPECT_EQ(ask(GetTreasureHuntMapID, maps), Success);
    // This map leads to the same group, but Mira has read the other one, and it's the item read
    // that counts.
    EXPECT_EQ(ask(GetTreasure, others), ItemNotFound);
    EXPECT_EQ(ask(GetTreasureTradeParam, maps), Success); // only asks for the price
    EXPECT_EQ(ask(GetTreasure, maps), Success);
    EXPECT_EQ(ask(GetTreasure, maps), ItemNotFound); // the next map has to be read first
    // Of five requests after the first, only the successful GetTreasure costs a map; reading it
    // and asking for the price are free.
    EXPECT_EQ(Count(*mira), (Amounts{{map, 2}, {otherMap, 1}}));
    EXPECT_EQ(mira->Get(server::walletShelf).gold, 1030);
}

} // namespace
} // namespace game
