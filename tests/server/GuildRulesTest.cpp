/*
 * Checks the arithmetic of guilds: what supports and exchanges cost, when missions start over, and
 * how many members, leaders and levels there can be. The constructor replaces the game's tables
 * with a few rows of small numbers, chosen so that the guild's values and Mira's own never look
 * alike. Want sends one hideout request for Mira and returns its result, and GetPoints then shows
 * both balances. Tests set the clock through now, and call functions such as CountForGuild and
 * JoinGuild directly where no request is needed.
 */
#include "data/master/guild/MasterBondHideoutData.h"
#include "data/master/guild/MasterBondLevelupData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "server/ServiceFixture.h"
#include "server/game/GuildHideouts.h"
#include "server/game/Guilds.h"

namespace game {
namespace {

// The limits, levels and prices of guilds, each with another value for the guild and for its member Mira.
class GuildRules : public ServiceFixture {
protected:
    using Code = BondHideoutOperationCode;

    // The same ids 1 and 2 stand for the guild's row and the member's row in each table. The last
    // two are the limits of a guild at level 1.
    static constexpr std::int32_t lake = 7, guildSupport = 1, ownSupport = 2, guildMission = 1, ownMission = 2,
                                  guildExchange = 1, ownExchange = 2, mostMembers = 20, mostLeaders = 5;

    GuildRules() {
        world.tables.masterBondLevelupData->records = {{{1}, 100}, {{2}, 200}};
        MasterBondHideoutData& hideout = *world.tables.masterBondHideoutData;
        // The missions below give 80 points of experience in all, far from the 1000 of the first
        // level, so the sum can be read without a change of level.
        hideout.masterBondHideoutLevelData.records = {{{1}, 1000}, {{2}, 0}};
        // Each hour costs 10 points of the guild or 7 of the member, up to 180 minutes. Four
        // supports for the guild are one more than can run at the same time.
        for (std::int32_t id = 1; id <= 5; ++id) // four for the guild, and one for members
            hideout.masterBondHideoutSupportData.records.push_back(
                {{id},
                 id == ownSupport ? BondHideoutSupportType::Personal : BondHideoutSupportType::Group,
                 id,
                 /*costs*/ 10,
                 7,
                 /*minutes*/ 60,
                 180,
                 {{1, 1, 7}}});
        // The id is also cast to the mission's type, so 1 is a mission of the guild and 2 one of a
        // member. Both give all four rewards, whichever type they have.
        for (const std::int32_t id : {guildMission, ownMission})
            hideout.masterBondHideoutMissionData.records.push_back({{id},
                                                                    static_cast<BondHideoutMissionType>(id),
                                                                    BondHideoutMissionGroupType::ItemSynthesis,
                                                                    0,
                                                                    id,
                                                                    {{.needLevel = 1,
                                                                      .rewardBondHideoutPoint = 50,
                                                                      .rewardBondHideoutSoloPoint = 30,
                                                                      .rewardBondContribution = 20,
                                                                      .rewardBondHideoutExp = 40}}});
        QuestRewardData& reward = world.tables.masterQuestRewardData->records.emplace_back();
        reward.id = 1;
        reward.rewardGold = 5;
        // One exchange costs 11 points of the guild or 13 of the member, and both refer to the
        // reward of 5 gold above. The guild's exchange also adds 2 to the guild's gold.
        hideout.masterBondHideoutPointExchangeData.records = {
            {{guildExchange}, BondHideoutPointExchangeType::Group, 0, 1, 2, 3, 11, 0},
            {{ownExchange}, BondHideoutPointExchangeType::Personal, 0, 1, 0, 0, 0, 13}};
        mira = &LogIn("mira");
        world.store.Put(server::guildShelf, 0, lake, {});
        Join(mira->id, BondRoleCategory::BOND_LEADER);
        // The requests of Want name no guild, so they concern the active one.
        server::SetActiveGuild(*mira, lake);
        SetPoints(100, 90);
    }

    // Writes the membership without checking any limit. Leaders get all permissions, as Mira needs
    // them for the hideout; members get none.
    void Join(std::int32_t characterId, BondRoleCategory role = BondRoleCategory::BOND_MEMBER) {
        server::GuildMember member;
        member.role = role;
        member.permission = static_cast<std::uint8_t>(role == BondRoleCategory::BOND_LEADER ? BondPermissionBit::All
                                                                                            : BondPermissionBit{});
        server::guilds.Join(world.store, lake, characterId, member);
    }
    // Replaces the guild's whole hideout row, so its experience goes back to the default as well.
    // Running supports are on another shelf and stay.
    void SetPoints(std::int32_t guilds, std::int32_t own) {
        server::GuildHideout hideout;
        hideout.points = guilds;
        world.store.Put(server::hideoutShelf, 0, lake, hideout);
        mira->Put(server::ownHideoutPointsShelf, own, lake);
    }
    std::pair<std::int32_t, std::int32_t> GetPoints() const { // of the guild, and Mira's own
        // Reads the points from the status that the server computes, not from the rows that
        // SetPoints wrote.
        const BondHideoutStatusParameter status = server::GetHideoutStatus(*mira, lake);
        return {status.Point, status.SoloPoint};
    }
    BondHideoutResult Want(Code operation, std::int32_t id, std::int32_t count = 1) {
        BondHideoutReq request;
        request.Operation = operation;
        request.TargetParams.emplace().emplace_back().MstId = id;
        request.TargetParams->back().Stack = count;
        // Takes away older events, so that an earlier answer to the same operation can't pass for
        // the new one.
        Receive<BondHideoutEvent>(*mira);
        Ask(*mira, request);
        for (const BondHideoutEvent& event : Receive<BondHideoutEvent>(*mira))
            if (event.Operation == operation)
                return event.Result;
        // Records the failure but lets the test go on with a default result, so the message is the
        // one to look at first.
        ADD_FAILURE() << "no response";
        return {};
    }

    server::Player* mira = nullptr;
};

TEST_F(GuildRules, TakeTheGuildsPointsOrTheMembersOwn) {
    using enum BondHideoutResult;
    using Points = std::pair<std::int32_t, std::int32_t>;
    // Three hours cost 3 * 10 or 3 * 7 points, which leaves 70 or 69. Nine exchanges cost 99 of
    // 100 and ten would cost 110; six of Mira's cost 78 of 90 and seven would cost 91. Four hours
    // are 240 minutes and exceed the 180. A refused request takes nothing, not even for the part
    // that would have been possible.
    const struct {
        const char* what;
        Code operation;
        std::int32_t id, count;
        BondHideoutResult result;
        Points left; // of 100 and 90
    } cases[] = {
        {"three hours for all", Code::SetSupport, guildSupport, 3, Success, {70, 90}},
        {"more than the longest time", Code::SetSupport, guildSupport, 4, Failure, {100, 90}},
        {"three hours for Mira", Code::SetSoloSupport, ownSupport, 3, Success, {100, 69}},
        {"nine exchanges for all", Code::UseBondHideoutExchangeShop, guildExchange, 9, Success, {1, 90}},
        {"ten of them", Code::UseBondHideoutExchangeShop, guildExchange, 10, NotHaveCost, {100, 90}},
        {"six exchanges for Mira", Code::UseBondHideoutSoloExchangeShop, ownExchange, 6, Success, {100, 12}},
        {"seven of them", Code::UseBondHideoutSoloExchangeShop, ownExchange, 7, NotHaveCost, {100, 90}},
    };
    for (const auto& [what, operation, id, count, result, left] : cases) {
        // Every case starts from the same points, whatever the one before has spent.
        SetPoints(100, 90);
        const std::int32_t gold = mira->Get(server::walletShelf).gold;
        EXPECT_EQ(Want(operation, id, count), result) << what;
        EXPECT_EQ(GetPoints(), left) << what;
        const bool isExchange =
            operation == Code::UseBondHideoutExchangeShop || operation == Code::UseBondHideoutSoloExchangeShop;
        EXPECT_EQ(mira->Get(server::walletShelf).gold - gold, isExchange && result == Success ? 5 * count : 0) << what;
    }
    // The guild's gold adds up over all cases: nine exchanges gave 2 each, while the refused ones
    // and Mira's own gave none.
    EXPECT_EQ(world.store.Get(server::guildShelf, 0, lake).gold, 9 * 2);
}

TEST_F(GuildRules, ProlongSupports) {
    using enum BondHideoutResult;
    // Gives the remaining time in full hours, and 0 if the support was never set.
    const auto getHours = [this](std::int32_t id) {
        const auto support = world.store.Find(server::guildSupportsShelf, lake, id);
        return support ? (support->LimitTime->ticksOfUniversalTime - world.GetRealTime().ticks) / DateTime::TicksPerHour
                       : 0;
    };
    for (const std::int32_t id : {guildSupport, 3, 4})
        EXPECT_EQ(Want(Code::SetSupport, id), Success);
    // Three supports are running, so there is no place for a fourth, although 70 points are left.
    EXPECT_EQ(Want(Code::SetSupport, 5), MaxSupportCount);
    // Prolonging needs no free place. Two more hours are added to the one that is running, which
    // makes exactly the longest time of three.
    EXPECT_EQ(Want(Code::SetSupport, 3, 2), Success);
    EXPECT_EQ(getHours(3), 3);
    // Supports 1 and 4 had one hour and have ended; support 3 has one of its three hours left.
    now.ticks += 2 * DateTime::TicksPerHour;
    EXPECT_EQ(Want(Code::SetSupport, 5), Success); // the others are over
    EXPECT_EQ(getHours(3), 1);
    // Two supports are running, so a place is free and the missing tenth point is the reason for
    // the refusal.
    SetPoints(9, 90);
    EXPECT_EQ(Want(Code::SetSupport, 4), NotHaveCost);
}

TEST_F(GuildRules, KeepMissionsForAWeekOrADay) {
    using enum BondHideoutResult;
    // Counts as if Mira had made this many items, for the guild's mission and her own at once.
    const auto make = [this](std::int32_t count) {
        server::CountForGuild(*mira, AchievementCategory::COMPOSITE_TOTAL, 0, count);
    };
    const auto reward = [this] {
        return std::pair(Want(Code::RewardBondMission, guildMission), Want(Code::RewardSoloBondMission, ownMission));
    };
    // The guild's goal is 30 in a week; that of a member is 3 in a day.
    now = DateTime(2026, 7, 18, 23, 59); // a Saturday
    make(2);
    EXPECT_EQ(reward(), std::pair(NotInterval, NotInterval));
    // Two minutes later a new day has begun, but not a new week: the guild goes on to 4 of 30,
    // while Mira starts over and has 2 of 3 again. Had her count continued, she would have 4 and
    // get the reward.
    now = DateTime(2026, 7, 19, 0, 1);
    make(2); // of a new day
    EXPECT_EQ(reward(), std::pair(NotInterval, NotInterval));
    // Brings the guild to exactly 30 and Mira to 28, well over her 3.
    make(26);
    EXPECT_EQ(reward(), std::pair(Success, Success));
    EXPECT_EQ(reward(), std::pair(AlreadyGot, AlreadyGot));
    // Both missions reward both balances, so each sum contains its reward twice.
    EXPECT_EQ(GetPoints(), std::pair(100 + 2 * 50, 90 + 2 * 30));
    EXPECT_EQ(server::GetHideoutStatus(*mira, lake).Exp, 2 * 40);
    EXPECT_EQ(world.store.Get(server::guildShelf, 0, lake).gold, 2 * 20);
    now = DateTime(2026, 7, 19, 23, 59);
    EXPECT_EQ(reward(), std::pair(AlreadyGot, AlreadyGot));
    // Weeks begin on Monday, so now both missions are open again and have no progress.
    now = DateTime(2026, 7, 20, 0, 1); // Monday
    EXPECT_EQ(reward(), std::pair(NotInterval, NotInterval));
    make(30);
    EXPECT_EQ(reward(), std::pair(Success, Success));
    now = DateTime(2026, 7, 26, 23, 59); // Sunday
    // It is still the same week for the guild, but a new day for Mira, in which nothing was
    // counted.
    EXPECT_EQ(reward(), std::pair(AlreadyGot, NotInterval));
}

TEST_F(GuildRules, ForgetMissionsInTheOrderInWhichTheirWeeksBegan) {
    const DateTime today = now;
    const auto make = [this](std::int32_t days, std::int32_t count) {
        now.ticks += days * DateTime::TicksPerDay;
        server::CountForGuild(*mira, AchievementCategory::COMPOSITE_TOTAL, 0, count);
    };
    make(0, 29);
    // Creates a record for a week far ahead. It must not push out that of the present week, which
    // still lacks one item.
    make(100, 1); // the system clock is wrong once
    now = today;
    make(0, 1);
    EXPECT_EQ(Want(Code::RewardBondMission, guildMission), BondHideoutResult::Success) << "30 in this week";
    constexpr std::size_t weeks = 60;
    for (std::size_t week = 0; week < weeks; ++week)
        make(7, 1);
    // Items were counted in 61 weeks: the first one and sixty more, among them the one reached
    // early by the wrong clock. Sixty records remain, so the store doesn't grow with every week.
    EXPECT_EQ(world.store.GetAll(server::guildMissionsShelf, lake).size(), weeks);
}

TEST_F(GuildRules, LimitMembersLeadersAndLevels) {
    using enum BondApplicationResult;
    const std::int32_t tom = LogIn("tom").id;
    // Mira is the first member, so there are i members before each step and 20 at the end. Three
    // of the new ones become leaders, which makes four with her.
    for (std::int32_t i = 1; i < mostMembers; ++i) {
        EXPECT_EQ(server::MakeBond(world, lake).MemberCount, i);
        Join(1'000'000 + i, i < mostLeaders - 1 ? BondRoleCategory::BOND_LEADER : BondRoleCategory::BOND_MEMBER);
    }
    EXPECT_EQ(server::JoinGuild(world, lake, tom), UpperLimitOfMembers);
    // Makes room by removing an ordinary member, so the number of leaders stays at four and Tom's
    // own limit can be tested next.
    server::guilds.Leave(world.store, lake, 1'000'000 + mostMembers - 1);
    for (const std::int32_t other : {1, 2, 3})
        server::guilds.Join(world.store, other, tom, {});
    EXPECT_EQ(server::JoinGuild(world, lake, tom), UpperLimitOfBonds);
    server::guilds.Leave(world.store, 3, tom);
    EXPECT_EQ(server::JoinGuild(world, lake, tom), Success);
    // The guild is full again and Tom is in three guilds, yet the answer is that he already
    // belongs to it: this is checked before the limits.
    EXPECT_EQ(server::JoinGuild(world, lake, tom), AlreadyBelong);

    using Role = BondModifyRoleEvent::BondModifyRoleResult;
    const auto appoint = [&](std::int32_t characterId) {
        BondModifyRoleReq request;
        request.BondID = lake;
        request.TargetID = characterId;
        return Ask<BondModifyRoleEvent>(*mira, request).result;
    };
    EXPECT_EQ(appoint(tom), Role::LEADER_APPOINTED); // the fifth leader
    // This id is the first of the ordinary members, who would become the sixth leader.
    EXPECT_EQ(appoint(1'000'000 + mostLeaders), Role::ERROE_LEADER_OVER);

    // 100 gold reach level 2 and 300 reach level 3, the last one, where nothing is missing any
    // more. One gold less stays a level below. Each level adds five places: 20, 25 and 30.
    for (const auto& [gold, level, missing] :
         {std::tuple(99, 1, 1), {100, 2, 200}, {299, 2, 1}, {300, 3, 0}}) { // levels need 100 and 200 gold
        server::Guild guild;
        guild.gold = gold;
        world.store.Put(server::guildShelf, 0, lake, guild);
        EXPECT_EQ(server::MakeBond(world, lake).BondLevel, level) << gold;
        EXPECT_EQ(server::MakeBond(world, lake).MemberMax, mostMembers + 5 * (level - 1)) << gold;
        EXPECT_EQ(server::GetMissingGold(world, guild), missing) << gold;
    }
}

} // namespace
} // namespace game
