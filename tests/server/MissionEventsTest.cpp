/*
 * Sends ordinary player requests to the game services and checks that missions and achievements
 * count them. The fixture fills the master tables with a handful of items and logs two players in;
 * Mira acts, while Tom shows that her deeds don't count for others. The mission test pairs a
 * category with an action and tries to claim the reward before and after it. The achievement test
 * reads running totals around a synthesis and an enhancement instead. Table rows have to be in
 * place before the requests that use them.
 */
#include "core/const/CommandEffectType.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/equip/MasterEquipLevelupData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/guild/MasterBondLevelupData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterMissionAchievementData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/item/BuildUpMessages.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/PartnerMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Guilds.h"
#include "server/game/battle/Battles.h"
#include "world/tables/Ids.h"

#include <functional>

namespace game {
namespace {

// What players do counts for their missions and achievements, as often as they have done it.
class MissionEvents : public ServiceFixture {
protected:
    static constexpr std::int32_t ore = 1, blade = 2, ribbon = 3, seed = 4, stew = 5;

    MissionEvents() {
        MasterDatas& tables = world.tables;
        // The braces around MintTea convert it, since a braced list in a range-based for needs a
        // single element type.
        for (const std::int32_t id : {ore, blade, ribbon, seed, stew, std::int32_t{world::MintTea}}) {
            ItemData& item = tables.masterItemData->records.emplace_back();
            item.id = id;
            // Blade is the one item that doesn't stack. The mission test gives Mira two of them
            // and needs an ID for each: one to improve, and one to use up.
            item.flags =
                static_cast<int>(ItemFlag::DropEnabled) | (id == blade ? 0 : static_cast<int>(ItemFlag::StackEnabled));
            // The comparison yields 1 for the blade and 0 for the other items; 1 is also the key
            // of the level-up and limit break rows below.
            item.equipLevelupId = item.equipMaxstateId = id == blade;
            item.rareRank = 1;
            item.gainExp = id == ore ? 10 : 0;
            if (id == seed)
                item.itemEffects[0] = {{}, CommandEffectType::AddPartnerMaxHp, 2, 0};
        }
        // The key of this row is 1, the rareRank that all the items above have.
        tables.masterRarityBaseData->records = {{{1}, 10, 7, 50, 2, 5}};
        tables.masterEquipLevelupData->records = {{{1}, 1, 1000}};
        tables.masterEquipLimitBreakData->records = {{{1}, 1, {}, 0}, {{1}, 2, {}, 0}};
        mira = &LogIn("mira");
        tom = &LogIn("tom");
    }

    server::Player *mira = nullptr, *tom = nullptr;
};

TEST_F(MissionEvents, CountForTheMissionsOfTheirKind) {
    // Requests name a stack by the unique ID that Give returns, not by the item ID. Nine of each
    // are enough for the 3 ores, 4 ribbons and 2 seeds spent below.
    const std::int64_t ores = Give(*mira, ore, 9), best = Give(*mira, blade), other = Give(*mira, blade),
                       ribbons = Give(*mira, ribbon, 9), seeds = Give(*mira, seed, 9);
    constexpr std::int32_t guild = 5;
    world.tables.masterBondLevelupData->records = {{{1}, 100}, {{2}, 200}};
    // Prepares the bond contribution: the guild is stored, Mira joins it, and it becomes her
    // active one.
    world.store.Put(server::guildShelf, 0, guild, {});
    server::guilds.Join(world.store, guild, mira->id, {});
    server::SetActiveGuild(*mira, guild);
    world.tables.masterEnemyData->records.emplace_back().id = world::Puffling;
    static const server::Encounter encounter{.monsters = {world::Puffling}}; // outlives the battle
    // Objects of a field are announced when a player enters, so Mira leaves and comes back. The
    // first Receive throws older announcements away, so that the object ID used belongs to this
    // visit. The return stops at the first harvest object, which is enough for a target of 1.
    const auto gather = [this] {
        Receive<FieldEntrantEvent>(*mira);
        mira->LeaveField();
        mira->EnterField();
        for (const FieldEntrantEvent& entrant : Receive<FieldEntrantEvent>(*mira))
            if (entrant.objectType == ObjectType::Harvest) {
                InventoryUpdateReq request;
                request.tradeType = TradeType::Harvest;
                request.tradeId = entrant.objectId;
                return Ask(*mira, request);
            }
    };
    using enum MissionAchievementMissionCategory;
    // Both loops below walk this table in order and number its entries from 101 to 108. The
    // actions capture local variables by reference, so they must run before the test returns.
    const struct {
        MissionAchievementMissionCategory category;
        std::int32_t count;
        std::function<void()> act;
    } events[] = {{BuildUpWeapon, 3,
                   [&] {
                       BuildUpReq request;
                       request.selectId = best;
                       request.buildUpMaterialItems.emplace().emplace_back().ItemUniqueId = ores;
                       // The mission counts ores, not requests: one request with a stack of 3
                       // reaches the target of 3. The achievement in the other test counts such a
                       // request once.
                       request.buildUpMaterialItems->back().Stack = 3;
                       Ask(*mira, request);
                   }},
                  {LimitBreak, 1,
                   [&] {
                       EquipLevelLimitBreakReq request;
                       request.selectUId = best;
                       request.materialUId = other;
                       Ask(*mira, request);
                   }},
                  {PresentCount, 4,
                   [&] {
                       PartnerPresentReq request;
                       request.PresentItems.emplace_back().ItemUniqueId = ribbons;
                       // Here too the stack counts: 4 ribbons in one request reach the target of
                       // 4, as 2 seeds do for the next entry.
                       request.PresentItems.back().Stack = 4;
                       Ask(*mira, request);
                   }},
                  {BuidUpPartner, 2,
                   [&] {
                       PartnerBuildUpReq request;
                       request.costItems.emplace_back().ItemUId = seeds;
                       request.costItems.back().Stack = 2;
                       Ask(*mira, request);
                   }},
                  {LikeCount, 1,
                   [&] {
                       LikeReq request;
                       // A like counts for its sender. Mira can claim the reward afterwards, but
                       // Tom, who was liked, can't.
                       request.DestinationObjectId = tom->id;
                       Ask(*mira, request);
                   }},
                  {HarvestCount, 1, gather},
                  {BondContribution, 1,
                   [&] {
                       BondContributionReq request;
                       request.zell = 10;
                       Ask(*mira, request);
                   }},
                  {BattleCount, 1, [&] {
                       // The battle is set up directly in the server's state; the acknowledgement
                       // is the only request of this entry.
                       auto& battles = world.serviceStates.Get<server::Battles>();
                       battles.Start(world, encounter, 0).Join(*mira, false);
                       Ask(*mira, EnterBattleAckReq());
                   }}};
    std::int32_t id = 100;
    // All missions exist before the first action runs. An action that counts for a wrong category
    // with a target of 1 therefore makes that reward available too early.
    for (const auto& [category, count, act] : events) {
        MissionAchievementData& mission = world.tables.masterMissionAchievementData->records.emplace_back();
        // Mission and reward share one ID, so a claim needs just this number.
        mission.id = mission.questRewardId = ++id;
        mission.flags = static_cast<int>(MissionAchievementFlag::Weekly);
        mission.missionCategory = category;
        mission.targetCount = count;
        QuestRewardData& reward = world.tables.masterQuestRewardData->records.emplace_back();
        reward.id = id;
        reward.rewardGem = 1;
    }
    // Asking means claiming: a successful call hands the reward out, so this isn't a mere query.
    const auto take = [&](server::Player& player, std::int32_t mission) {
        InventoryUpdateReq request;
        request.tradeType = TradeType::QuestReward;
        request.tradeId = mission;
        return Ask<InventoryUpdateEvent>(player, request).responseCode == InventoryUpdateResponseCode::Success;
    };
    id = 100;
    for (const auto& [category, count, act] : events) {
        // The ID advances here, once per event, and the next two checks reuse it. This also shows
        // that earlier actions left the mission open: 102, the limit break, can't be claimed after
        // the enhancement for 101.
        EXPECT_FALSE(take(*mira, ++id)) << id;
        act();
        EXPECT_TRUE(take(*mira, id)) << id;
        EXPECT_FALSE(take(*tom, id)) << id;
    }
}

TEST_F(MissionEvents, CountForAchievementsOnceTheyAreDone) {
    for (const AchievementCategory category :
         {AchievementCategory::BUILD_UP_TOTAL, AchievementCategory::COMPOSITE_TOTAL}) {
        AchieveData& row = world.tables.masterAchieveData->records.emplace_back();
        row.id = static_cast<std::int32_t>(category);
        row.ReferParam = category;
        // Far more than the 3 reached below, so neither achievement is completed and the plain
        // totals stay visible.
        row.ConditionCount = 99;
    }
    // The rows were added with the enhancements first. Sorting by ID fixes the order in which the
    // expected pairs below name the totals.
    std::ranges::sort(world.tables.masterAchieveData->records, {}, &AchieveData::id);
    const auto getCounts = [this] { // of the synthesis, and of the enhancements
        std::vector<std::int32_t> counts;
        for (const AchievementParameter& each :
             Ask<AchievementMidListEvent>(*mira, AchievementMidListReq()).Achievement)
            counts.push_back(each.CurrentState);
        return counts;
    };
    RecipeData& recipe = world.tables.masterRecipeData->records.emplace_back();
    recipe.id = 1;
    recipe.finishedItemId = stew;
    recipe.finishedItemNum = 1;
    recipe.timeMinute = 25;
    recipe.materialItemIds = {ore};
    recipe.materialItemNums = {1};
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.recipeIds = {1}; });
    const std::int64_t ores = Give(*mira, ore, 9);
    ComposeStartReq2 start;
    start.recipeId = 1;
    start.ComposeStartParam.emplace().stack = 3;
    Ask(*mira, start);
    // Starting takes the ores at once, 9 - 3 * 1 = 6, but there is no stew in the bag yet.
    EXPECT_EQ(Count(*mira), (Amounts{{ore, 6}}));
    EXPECT_EQ(getCounts(), (std::vector{0, 0})) << "before the player collects the stew";
    // An hour is longer than the 25 minutes of the recipe, yet shorter than 3 * 25 = 75, and still
    // all three stews are counted.
    now.ticks += DateTime::TicksPerHour;
    InventoryUpdateReq collect;
    collect.tradeType = TradeType::ComposeGet;
    Ask(*mira, collect);
    // The total grows by the stews collected, not by the single request that collects them.
    EXPECT_EQ(getCounts(), (std::vector{3, 0}));

    BuildUpReq enhance;
    enhance.selectId = Give(*mira, blade);
    enhance.buildUpMaterialItems.emplace().emplace_back().ItemUniqueId = ores;
    // Two ores in one request make one enhancement, so the second total becomes 1. The synthesis
    // total stays at 3.
    enhance.buildUpMaterialItems->back().Stack = 2;
    Ask(*mira, enhance);
    EXPECT_EQ(getCounts(), (std::vector{3, 1}));
}

} // namespace
} // namespace game
