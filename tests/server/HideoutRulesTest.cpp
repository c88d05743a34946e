/*
 * Checks the rules of a guild's hideout: supports, point exchanges, missions and their rewards,
 * and the remodelling and furniture of its hall. The fixture fills small master tables and puts
 * two players into two guilds; tests then send operations through Request and compare the answer,
 * the stored state and the messages that other members get. Reading messages removes them, and
 * Request clears a player's hideout messages before and after asking, so news is best read from a
 * player who didn't send the request. Halls work alike: GoToHall clears old reload messages, and
 * HasToReload reports those that came later.
 */
#include "core/util/FlagUtil.h"
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/guild/MasterBondLevelupData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/ConnectionMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/GuildHalls.h"
#include "server/game/GuildHideouts.h"
#include "server/game/Guilds.h"
#include "world/tables/Ids.h"

#include <array>

namespace game {
namespace {

// What the members of a guild see of its hideout and hall, while others use or furnish them. Mira leads the guild, and
// Tom is a member.
class HideoutRules : public ServiceFixture {
protected:
    using Player = server::Player;
    using Code = BondHideoutOperationCode;
    using enum BondHideoutMissionGroupType;

    // The two support ids are also cast to the support type in the constructor, so changing one
    // changes whom the support is for.
    static constexpr std::int32_t lake = 7, hill = 8, guildSupport = 1, ownSupport = 2, weakBuff = 71, strongBuff = 72;

    HideoutRules() {
        // The guild's own level, apart from the hideout's: with 100 gold a guild passes from level
        // 1 to level 2.
        world.tables.masterBondLevelupData->records = {{{1}, 100}, {{2}, 1000}};
        MasterBondHideoutData& hideout = *world.tables.masterBondHideoutData;
        // Experience needed to leave each level. 150 experience uses up 100 at level 1 and leaves
        // 50 of the 300 for level 2; level 3 is the last.
        hideout.masterBondHideoutLevelData.records = {{{1}, 100}, {{2}, 300}, {{3}, 0}};
        // Both supports give the weak buff at hideout level 1 and the strong one at level 2.
        for (const std::int32_t id : {guildSupport, ownSupport})
            hideout.masterBondHideoutSupportData.records.push_back({{id},
                                                                    static_cast<BondHideoutSupportType>(id),
                                                                    0,
                                                                    /*costs*/ 1,
                                                                    1,
                                                                    /*minutes*/ 60,
                                                                    180,
                                                                    {{1, 1, weakBuff}, {2, 2, strongBuff}}});
        hideout.masterBondHideoutPointExchangeData.records = {
            {{1}, BondHideoutPointExchangeType::Group, 0, 0, 0, /*experience*/ 50, 1, 0}};
        mira = &LogIn("mira");
        tom = &LogIn("tom");
        // The lake comes last because each round replaces the active guild, and the tests expect
        // both players to be active there. They stay members of the hill as well.
        for (const std::int32_t guild : {hill, lake}) {
            world.store.Put(server::guildShelf, 0, guild, {});
            for (Player* const player : {mira, tom}) {
                server::GuildMember member;
                member.role = player == mira ? BondRoleCategory::BOND_LEADER : BondRoleCategory::BOND_MEMBER;
                // Mira has permissions in both guilds and Tom has none, so a test that needs him
                // to act must grant them first.
                member.permission = player == mira ? 7 : 0;
                server::guilds.Join(world.store, guild, player->id, member);
                server::SetActiveGuild(*player, guild);
            }
        }
        SetPoints(100, 100);
    }

    // Without levels given, the mission is open from guild level 1 and has no reward of its own.
    // Several levels let the reward change as the guild grows.
    void AddMission(std::int32_t id, BondHideoutMissionType type, BondHideoutMissionGroupType what,
                    std::vector<BondHideoutMissionLevelData> levels = {{.needLevel = 1}}) {
        world.tables.masterBondHideoutData->masterBondHideoutMissionData.records.push_back(
            {{id}, type, what, 0, id, std::move(levels)});
    }
    // An itemId of 0 makes a reward of gold alone. Otherwise the four lists describe the same item
    // and must stay equally long.
    void AddReward(std::int32_t id, std::int32_t gold, std::int32_t itemId = 0) {
        QuestRewardData& reward = world.tables.masterQuestRewardData->records.emplace_back();
        reward.id = id;
        reward.rewardGold = gold;
        if (itemId == 0)
            return;
        reward.rewardItemIds = {itemId};
        reward.rewardItemNums = {1};
        reward.rewardItemLevels = {1};
        reward.rewardItemLimitBreaks = {0};
    }
    // Sets the points of the lake guild and Mira's own points there. The stored hideout is read
    // first, so its other values, such as experience, are kept.
    void SetPoints(std::int32_t guilds, std::int32_t own) {
        server::GuildHideout hideout = world.store.Get(server::hideoutShelf, 0, lake);
        hideout.points = guilds;
        world.store.Put(server::hideoutShelf, 0, lake, hideout);
        mira->Put(server::ownHideoutPointsShelf, own, lake);
    }
    // Sends each pair as an id and a stack. What the stack means depends on the operation: on or
    // off for a support, how many for an exchange.
    BondHideoutEvent Request(Player& player, Code operation,
                             std::vector<std::pair<std::int32_t, std::int32_t>> wanted) {
        BondHideoutReq request;
        request.Operation = operation;
        request.TargetParams.emplace();
        for (const auto& [id, count] : wanted) {
            request.TargetParams->emplace_back().MstId = id;
            request.TargetParams->back().Stack = count;
        }
        // Old messages go first, so that an earlier answer to the same operation can't be taken
        // for this one.
        Receive<BondHideoutEvent>(player);
        Ask(player, request);
        return ReceiveLast(player, operation);
    }
    // Takes all hideout messages of the player but returns just the last one of this operation;
    // the others are lost to later checks.
    BondHideoutEvent ReceiveLast(const Player& player, Code operation) {
        BondHideoutEvent last;
        // Stands for a missing answer, so a request that got none fails a comparison with Success.
        last.Result = BondHideoutResult::ServerBusy;
        for (const BondHideoutEvent& event : Receive<BondHideoutEvent>(player))
            if (event.Operation == operation)
                last = event;
        return last;
    }
    // Returns the buffs of the whole guild that the player's client was last told of.
    std::vector<std::int32_t> ReceiveBuffs(const Player& player) {
        std::vector<std::int32_t> buffs;
        // If no list has arrived, the result is empty, just as for a list without buffs. A check
        // for no buffs should therefore look at the server's state too.
        const BondHideoutEvent event = ReceiveLast(player, Code::SupportListInfo);
        for (const BondHideoutSupportParameter& list : event.SupportParamList)
            if (list.Type == BondHideoutSupportParameter::BondHideoutSupportType::All)
                for (const BondHideoutSupportBuffParameter& support : list.SupportIds)
                    buffs.push_back(support.PassiveBuffId);
        return buffs;
    }
    // The garden is a starting value, and ChooseHall may replace it with the hall that the guild
    // uses now. It has to run before the player enters the field.
    void GoToHall(Player& player) {
        server::Place place = player.GetPlace();
        place.mapId = world::GardenHall;
        player.SetPlace(place);
        server::ChooseHall(player);
        player.EnterField();
        Receive<ExitFieldEvent>(player);
    }
    bool HasToReload(const Player& player) { return !Receive<ExitFieldEvent>(player).empty(); }
    // Pays the whole cost of the plants, one material for each request. The furniture itself is
    // not made until CreateHideoutFurniture is sent.
    void MakePlants(Player& player) {
        Give(player, world::MorningDew, 6);
        Give(player, world::GlassBottle, 2);
        for (const auto& [material, count] : {std::pair(0, 100), {world::MorningDew, 6}, {world::GlassBottle, 2}})
            EXPECT_EQ(Request(player, Code::CreateFurnitureCost, {{world::HallPlants, 0}, {material, count}}).Result,
                      BondHideoutResult::Success);
    }

    Player *mira = nullptr, *tom = nullptr;
};

// Tom's messages are read, as Mira's own are used up by her requests.
TEST_F(HideoutRules, MembersSeeChangedSupportsAndTheirLevel) {
    using Buffs = std::vector<std::int32_t>;
    EXPECT_EQ(Request(*mira, Code::SetSupport, {{guildSupport, 1}}).Result, BondHideoutResult::Success);
    EXPECT_EQ(ReceiveBuffs(*tom), Buffs{weakBuff});
    // Three exchanges of 50 experience raise the hideout to level 2. The support stays set, and
    // its buff becomes the strong one without another request.
    EXPECT_EQ(Request(*mira, Code::UseBondHideoutExchangeShop, {{1, 3}}).Result, BondHideoutResult::Success);
    const BondHideoutStatusParameter status = server::GetHideoutStatus(*mira, lake);
    // The extra parentheses keep the commas inside the braces from splitting the macro's
    // arguments.
    EXPECT_EQ((std::array{status.Level, status.Exp, status.NeedExp}), (std::array{2, 3 * 50 - 100, 300}));
    EXPECT_EQ(ReceiveBuffs(*tom), Buffs{strongBuff});
    EXPECT_EQ(Request(*mira, Code::SetSupport, {{guildSupport, 0}}).Result, BondHideoutResult::Success);
    EXPECT_EQ(ReceiveBuffs(*tom), Buffs());
    EXPECT_TRUE(server::GetSupports(*mira).groupSupportBuffList.buffList.empty());
}

TEST_F(HideoutRules, PlayersHaveTwoSupportsWhileInAGuild) {
    auto& supports = world.tables.masterBondHideoutData->masterBondHideoutSupportData.records;
    for (const std::int32_t id : {3, 4}) {
        // A copy, since push_back may move the records and leave a reference to one of them
        // dangling.
        BondHideoutSupportData support = supports[1]; // for players
        support.id = id;
        supports.push_back(support);
    }
    EXPECT_EQ(Request(*mira, Code::SetSoloSupport, {{ownSupport, 1}, {3, 1}}).Result, BondHideoutResult::Success);
    // Both places are taken by ownSupport and 3, so a third support is refused and the first two
    // remain.
    EXPECT_EQ(Request(*mira, Code::SetSoloSupport, {{4, 1}}).Result, BondHideoutResult::MaxSupportCount);
    const auto count = [this] { return server::GetSupports(*mira).personalSupportBuffList.buffList.size(); };
    EXPECT_EQ(count(), 2u);
    // Without an active guild the supports have no effect, but they are kept: both are back once
    // the lake is active again.
    server::SetActiveGuild(*mira, 0);
    EXPECT_EQ(count(), 0u);
    server::SetActiveGuild(*mira, lake);
    EXPECT_EQ(count(), 2u);
}

TEST_F(HideoutRules, ExchangesAreLimitedAsListed) {
    constexpr std::int32_t cup = 11;
    AddReward(cup, 10);
    // AddReward has just appended the cup's record, so it is the last one.
    world.tables.masterQuestRewardData->records.back().maxCharge = 3;
    world.tables.masterQuestRewardData->records.back().chargeType = QuestRewardChargeType::Weekly;
    world.tables.masterBondHideoutData->masterBondHideoutPointExchangeData.records.push_back(
        {{2}, BondHideoutPointExchangeType::Personal, 0, cup, 0, 0, 0, 1});
    const auto getCharge = [&] {
        const auto listed = Request(*mira, Code::GetBondHideoutSoloExchangeShopList, {}).RewardParamList;
        EXPECT_EQ(listed.size(), 1u);
        // EXPECT_EQ doesn't stop the test, so an empty list must not be indexed.
        return listed.empty() ? std::pair(0, 0) : std::pair(listed[0].NowCharge, listed[0].MaxCharge);
    };
    EXPECT_EQ(getCharge(), std::pair(0, 3));
    EXPECT_EQ(Request(*mira, Code::UseBondHideoutSoloExchangeShop, {{2, 2}}).Result, BondHideoutResult::Success);
    EXPECT_EQ(getCharge(), std::pair(2, 3));
    // Two more would make 4 of 3. The exchange is refused as a whole instead of giving the one
    // that is left, so Mira has paid for just two.
    EXPECT_EQ(Request(*mira, Code::UseBondHideoutSoloExchangeShop, {{2, 2}}).Result, BondHideoutResult::MaxCount);
    EXPECT_EQ(server::GetHideoutStatus(*mira, lake).SoloPoint, 100 - 2);
}

TEST_F(HideoutRules, PointsHaveALimit) {
    AddMission(1, BondHideoutMissionType::Personal, KillBossEnemy,
               {{.needLevel = 1, .rewardBondHideoutPoint = 50, .rewardBondHideoutSoloPoint = 30}});
    // The reward would raise these to 100,040 and 10,020. Both must stop at the maximum that the
    // status reports.
    SetPoints(99'990, 9'990);
    server::CountForGuild(*mira, AchievementCategory::ENEMY_MASTERID, world::OldQuartz, 1);
    EXPECT_EQ(Request(*mira, Code::RewardSoloBondMission, {{1, 1}}).Result, BondHideoutResult::Success);
    const BondHideoutStatusParameter status = server::GetHideoutStatus(*mira, lake);
    EXPECT_EQ((std::pair(status.Point, status.SoloPoint)), std::pair(status.MaxPoint, status.MaxSoloPoint));
}

TEST_F(HideoutRules, EachMissionCountsItsOwnAction) {
    constexpr BondHideoutMissionGroupType kinds[] = {KillNormalEnemy, KillBossEnemy, ItemSynthesis, BlacksmithBuildup,
                                                     BondQuestComplete};
    // Ids run from 1 in the order of kinds, so each position in the counts below belongs to the
    // kind at the same position.
    for (std::int32_t id = 1; const BondHideoutMissionGroupType kind : kinds)
        AddMission(id++, BondHideoutMissionType::Personal, kind);
    const auto count = [this] {
        std::vector<std::int32_t> counts;
        for (const BondHideoutMissionParameter& mission : Request(*mira, Code::GetSoloBondMission, {}).MissionParamList)
            counts.push_back(mission.NowCount);
        return counts;
    };
    using enum AchievementCategory;
    using Counts = std::vector<std::int32_t>;
    server::CountForGuild(*mira, ENEMY_MASTERID, world::Puffling, 4);
    EXPECT_EQ(count(), (Counts{4, 0, 0, 0, 0}));
    server::CountForGuild(*mira, ENEMY_MASTERID, world::OldQuartz, 2); // the goal is one
    EXPECT_EQ(count(), (Counts{4, 1, 0, 0, 0}));
    server::CountForGuild(*mira, COMPOSITE_TOTAL, 0, 2);
    server::CountForGuild(*mira, BUILD_UP_TOTAL, 0, 1);
    EXPECT_EQ(count(), (Counts{4, 1, 2, 1, 0}));
    // Collecting mission 2, the boss, is itself the action that the last mission counts, so its
    // count rises from 0 to 1.
    EXPECT_EQ(Request(*mira, Code::RewardSoloBondMission, {{2, 1}}).Result, BondHideoutResult::Success);
    EXPECT_EQ(count(), (Counts{4, 1, 2, 1, 1}));
}

TEST_F(HideoutRules, OnlyLeadersAreNotifiedOfTheGuildsRewards) {
    AddMission(1, BondHideoutMissionType::Group, KillBossEnemy); // ten bosses
    Player& lou = LogIn("lou");                                  // another leader
    server::GuildMember leader;
    leader.role = BondRoleCategory::BOND_LEADER;
    server::guilds.Join(world.store, lake, lou.id, leader);
    server::SetActiveGuild(lou, lake);
    // Gives the notices of Mira, Lou and Tom in this order. A message with a count of 0 differs
    // from no message at all.
    const auto readNotices = [&] { // -1 if there was none
        std::array<std::int32_t, 3> notices{};
        for (std::size_t i = 0; const Player* const player : {mira, &lou, tom}) {
            const auto event = ReceiveLast(*player, Code::BondHideoutIconInfo);
            notices[i++] = event.BondMissionClearRewardCount ? event.BondMissionClearRewardCount->value : -1;
        }
        return notices;
    };
    // Drops the notices that came while the guild was being set up.
    readNotices();
    server::CountForGuild(*tom, AchievementCategory::ENEMY_MASTERID, world::OldQuartz, 10);
    // Tom completed the mission, but he is told of 0 rewards because he can't collect them.
    EXPECT_EQ(readNotices(), (std::array{1, 1, 0}));
    EXPECT_EQ(Request(*mira, Code::RewardBondMission, {{1, 1}}).Result, BondHideoutResult::Success);
    // Mira's messages were already taken by her request, so just Lou's notice is compared.
    EXPECT_EQ(readNotices()[1], 0); // Lou can't collect it any more
}

TEST_F(HideoutRules, MissionRewardsDependOnTheGuildsLevel) {
    constexpr std::int32_t apple = 5, small = 11, large = 12;
    for (const std::int32_t id : {apple, apple + 1}) {
        ItemData& kind = world.tables.masterItemData->records.emplace_back();
        kind.id = id;
        kind.bagSlotConsumption = 1;
    }
    AddReward(small, 10);
    AddReward(large, 0, apple);
    AddMission(1, BondHideoutMissionType::Personal, KillBossEnemy,
               {{.needLevel = 1, .rewardId = small}, {.needLevel = 2, .rewardId = large}});
    const auto complete = [&] {
        // Each call moves the clock on by a day, so that the mission collected before can be
        // completed again.
        now.ticks += DateTime::TicksPerDay;
        server::CountForGuild(*mira, AchievementCategory::ENEMY_MASTERID, world::OldQuartz, 1);
        return Request(*mira, Code::RewardSoloBondMission, {{1, 1}}).Result;
    };
    const std::int32_t gold = mira->Get(server::walletShelf).gold;
    EXPECT_EQ(complete(), BondHideoutResult::Success);
    EXPECT_EQ(mira->Get(server::walletShelf).gold, gold + 10);
    server::Guild guild;
    // Enough to lift the guild from level 1 to 2, where the mission's second reward applies.
    guild.gold = 100;
    world.store.Put(server::guildShelf, 0, lake, guild);
    const auto missions = Request(*mira, Code::GetSoloBondMission, {}).MissionParamList;
    ASSERT_EQ(missions.size(), 1u);
    EXPECT_EQ((std::pair(missions[0].ReceivedBondLevel, missions[0].RewardId)), std::pair(2, large));
    EXPECT_EQ(complete(), BondHideoutResult::Success);
    EXPECT_EQ(Count(*mira)[apple], 1);
    // With one slot, filled below by an item of another kind, there is no room for the next apple.
    // The mission still succeeds, but its reward goes to the temporary box.
    ChangeWallet(*mira, [](TradePacketParameter& wallet) { wallet.bagQuota = 1; });
    for (const auto& [uniqueId, item] : mira->GetAll(server::bagShelf))
        world.store.Remove(server::bagShelf, mira->id, uniqueId);
    Give(*mira, apple + 1);
    EXPECT_EQ(complete(), BondHideoutResult::MoveTemporaryRewardBox);
}

TEST_F(HideoutRules, MembersWithPermissionCanRemodelTheHall) {
    for (Player* const player : {mira, tom})
        GoToHall(*player);
    Player& lou = LogIn("lou"); // in the hall of another guild
    server::guilds.Join(world.store, hill, lou.id, {});
    server::SetActiveGuild(lou, hill);
    GoToHall(lou);
    const auto remodel = [this](Player& player) { return Request(player, Code::StartHideoutRemodel, {}).Result; };
    EXPECT_EQ(remodel(*tom), BondHideoutResult::NotEnablePermission);
    server::GuildMember member;
    // This one permission is enough; Tom doesn't have to become a leader.
    member.permission = static_cast<std::uint8_t>(BondPermissionBit::HideoutRemodel);
    world.store.Put(server::guilds.members, lake, tom->id, member);
    EXPECT_EQ(remodel(*tom), BondHideoutResult::Success);
    // Tom's change sends away those in the lake guild's hall. Lou is in the hall of the hill and
    // stays.
    EXPECT_TRUE(HasToReload(*mira));
    EXPECT_FALSE(HasToReload(lou));
    // Remodelling switches between two halls: the first change leads to the lake hall, and the
    // second one back to the garden.
    GoToHall(*mira);
    EXPECT_EQ(mira->GetPlace().mapId, world::LakeHall);
    EXPECT_EQ(remodel(*tom), BondHideoutResult::Success);
    GoToHall(*mira);
    EXPECT_EQ(mira->GetPlace().mapId, world::GardenHall);
}

TEST_F(HideoutRules, MembersSeeTheLastChangeOfTheHallWhenItsAuthorLeaves) {
    const auto remodel = [this] { return Request(*mira, Code::StartHideoutRemodel, {}).Result; };
    GoToHall(*tom);
    EXPECT_EQ(remodel(), BondHideoutResult::Success);
    EXPECT_TRUE(HasToReload(*tom));
    GoToHall(*tom);
    EXPECT_EQ(remodel(), BondHideoutResult::Success);
    // The second change is held back for a while, and Mira's logout sends it at once, so it isn't
    // lost when she is gone.
    EXPECT_FALSE(HasToReload(*tom)) << "so soon after the first change";
    LogOut(*mira);
    EXPECT_TRUE(HasToReload(*tom));
}

TEST_F(HideoutRules, HallShowsItsOwnFurniture) {
    // Reads six flags in a row: the hall itself, then five pieces of furniture, of which the
    // plants are the last.
    const auto getFlags = [](const Player& player) { // whether there is a hall, and each of its furniture
        std::vector<std::uint8_t> bytes(100);
        server::MarkHall(player, bytes);
        std::vector<bool> flags;
        for (std::int32_t i = 0; i <= 5; ++i)
            flags.push_back(FlagUtil::IsFlag(bytes, world::HasHall + i));
        return flags;
    };
    using Flags = std::vector<bool>;
    GoToHall(*tom);
    MakePlants(*mira);
    // The cost is paid, but the plants don't show before they are made.
    EXPECT_EQ(getFlags(*tom), (Flags{true, false, false, false, false, false}));
    EXPECT_EQ(Request(*mira, Code::CreateHideoutFurniture, {{world::HallPlants, 0}}).Result,
              BondHideoutResult::Success);
    EXPECT_TRUE(HasToReload(*tom));
    EXPECT_EQ(getFlags(*tom), (Flags{true, false, false, false, false, true}));
    GoToHall(*tom);
    // The hill has a hall too, but not the lake's plants, so furniture must be looked up by the
    // active guild.
    server::SetActiveGuild(*tom, hill);
    EXPECT_TRUE(HasToReload(*tom)); // leaves the hall
    EXPECT_EQ(getFlags(*tom), (Flags{true, false, false, false, false, false}));
    server::SetActiveGuild(*tom, 0);
    // Six flags that are all false, as a player without a guild has no hall either.
    EXPECT_EQ(getFlags(*tom), Flags(6));
}

} // namespace
} // namespace game
