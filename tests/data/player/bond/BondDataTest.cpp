/*
 * Checks the client's view of a bond: role and permissions, rewards, buffs with time limits,
 * hideout support, and missions. Server events are applied through FromPacket, and a later update
 * with the current time removes what has expired. Packets carry UTC, whereas the client compares
 * server time, which is nine hours ahead here. Many events mix group and personal data, so the
 * operation or type in an event decides which half may change. Limits are tested to the tick, as
 * rewards and missions outlast their limit by less than a tick while buffs end exactly on it.
 */
#include "data/player/bond/ActiveBondBuff.h"
#include "data/player/bond/ActiveBondData.h"
#include "data/player/bond/ActiveBondSupportBuff.h"
#include "data/player/bond/BondData.h"
#include "data/player/bond/BondQuestList.h"
#include "data/player/bond/BondSupportList.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/bond/BondHideoutMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

constexpr std::int64_t kUtcNow = 1000 * DateTime::TicksPerDay;
// The offset of nine hours makes a forgotten conversion visible: a limit a few seconds ahead would
// seem to have passed long ago.
const DateTime kServerNow(kUtcNow + 9 * DateTime::TicksPerHour);

// Gives the same moment as ServerTimeAfterNow for equal ticks, but in UTC as the server sends it.
// The pair lets a test set a limit and then step exactly onto it.
DateTimePacket AfterNow(std::int64_t ticks) {
    DateTimePacket time;
    time.ticksOfUniversalTime = kUtcNow + ticks;
    return time;
}
DateTime ServerTimeAfterNow(std::int64_t ticks) { return DateTime(kServerNow.ticks + ticks); }

TEST(ActiveBondData, ChecksRoleAndPermissions) {
    BondGetActiveEvent event;
    event.BondID = 5;
    event.Role = BondRoleCategory::BOND_LEADER;
    event.unrenadNum = 3;
    event.Permissions.resize(3);
    for (int i = 0; i < 3; ++i)
        event.Permissions[i].Type = static_cast<BondPermissionType>(i + 1);
    // The types are 1 to 3, and the first and third are granted. Each type sets the bit with its
    // own number, so the flags become 2 + 8 = 10.
    event.Permissions[0].HasPermission = event.Permissions[2].HasPermission = true;
    ActiveBondData bond;
    bond.FromPacket(event);
    EXPECT_EQ(bond.unReadMsg, 3);
    EXPECT_EQ(bond.permissionFlags, 10);
    EXPECT_TRUE(bond.HasPermission(BondPermissionType::HideoutRemodel));
    EXPECT_FALSE(bond.HasPermission(BondPermissionType::HideoutExchange));
    EXPECT_TRUE(bond.IsLeader());
    // An id of 0 means that there is no active bond. The role and the flags are still stored at
    // this point, but they must no longer count.
    bond.activeBondID = 0;
    EXPECT_FALSE(bond.IsLeader());
    EXPECT_FALSE(bond.HasPermission(BondPermissionType::HideoutRemodel));
}

TEST(ActiveBondData, DropsExpiredRewards) {
    BondHideoutEvent event;
    event.BondMissionClearRewardCount = event.SoloBondMissionClearRewardCount = 2;
    event.BondMissionClearRewardLimit = AfterNow(DateTime::TicksPerSecond); // only the group reward has a time limit
    ActiveBondData bond;
    bond.SetBondQuestNotice(event);
    // The personal rewards have the same count of 2 but no time limit, and without one they aren't
    // shown at all.
    EXPECT_EQ(bond.bondQuestPersonalNotice.GetAchievedNum(), 0);
    // At the limit itself the rewards are still there; they vanish one tick later.
    bond.Update(ServerTimeAfterNow(DateTime::TicksPerSecond));
    EXPECT_EQ(bond.bondQuestGroupNotice.GetAchievedNum(), 2);
    bond.Update(ServerTimeAfterNow(DateTime::TicksPerSecond + 1));
    EXPECT_EQ(bond.bondQuestGroupNotice.GetAchievedNum(), 0);
}

TEST(ActiveBondBuff, ExpiresAtItsTimeLimit) {
    BondBuffListEvent list;
    for (const std::int32_t id : {1, 2, 3}) {
        ActiveBondBuffParameter& param = list.BuffList.emplace_back();
        param.BondBuffId = id;
        param.BondPoint = 10 * id;
        param.LimitedAt = AfterNow(id * DateTime::TicksPerSecond * 4 / 10); // 0.4, 0.8 and 1.2 seconds
    }
    ActiveBondBuff buffs;
    buffs.FromPacket(list, kServerNow);
    // Remaining time is cut to whole seconds, so 0.4 becomes 0 and 1.2 becomes 1. A buff that
    // shows 0 may therefore still be active.
    EXPECT_EQ(buffs.buffList[0].remainingTimeSec, 0);
    EXPECT_EQ(buffs.buffList[2].remainingTimeSec, 1);
    // One tick before the first limit nothing has ended, and the result reports that the list is
    // unchanged.
    EXPECT_FALSE(buffs.UpdateBondBuff(ServerTimeAfterNow(DateTime::TicksPerSecond * 4 / 10 - 1)));
    // The first buff ended at 0.4 seconds and the second ends at this very tick, so one update has
    // to remove both. The third remains.
    EXPECT_TRUE(buffs.UpdateBondBuff(ServerTimeAfterNow(DateTime::TicksPerSecond * 8 / 10)));
    ASSERT_EQ(buffs.buffList.size(), 1u);

    BondDonationPointEvent donation;
    // Buff 3 is still in the list, so its entry is updated in place: the limit becomes 60 seconds,
    // but the points stay 30 despite the 99 in the event. Buff 1 has expired and is added again.
    donation.BuffStarted = {list.BuffList[2], list.BuffList[0]};
    donation.BuffStarted[0].BondPoint = 99;
    donation.BuffStarted[0].LimitedAt = AfterNow(60 * DateTime::TicksPerSecond);
    buffs.FromPacket(donation, kServerNow);
    ASSERT_EQ(buffs.buffList.size(), 2u);
    EXPECT_EQ(buffs.buffList[0].remainingTimeSec, 60);
    EXPECT_EQ(buffs.buffList[0].bondPoint, 30);
}

TEST(ActiveBondSupportBuff, UpdatesOnlyPersonalOrGroupBuffs) {
    using enum BondHideoutSupportParameter::BondHideoutSupportType;
    // Builds an event with a single list of supports. Each one ends as many seconds after the
    // current time as its id says, so support 2 ends after 2 seconds.
    const auto makeEvent = [](BondHideoutOperationCode operation, auto type, std::vector<std::int32_t> ids) {
        BondHideoutEvent event;
        event.Operation = operation;
        event.SupportParamList.resize(1);
        event.SupportParamList[0].Type = type;
        for (const std::int32_t id : ids) {
            BondHideoutSupportBuffParameter& support = event.SupportParamList[0].SupportIds.emplace_back();
            support.SupportId = id;
            support.LimitTime = AfterNow(id * DateTime::TicksPerSecond);
        }
        return event;
    };
    ActiveBondSupportBuff buffs;
    buffs.FromPacket(makeEvent(BondHideoutOperationCode::SupportListInfo, All, {1, 2}), kServerNow);
    buffs.FromPacket(makeEvent(BondHideoutOperationCode::SupportListInfo, Solo, {7}), kServerNow);
    // The new group list replaces the old one: 1 is dropped, 2 stays and 3 is added. The result is
    // 2, 3 although the event names 3 first. The personal support 7 isn't affected.
    buffs.FromPacket(makeEvent(BondHideoutOperationCode::SetSupport, All, {3, 2}), kServerNow);
    // A list for the menu, which doesn't change the active buffs.
    buffs.FromPacket(makeEvent(BondHideoutOperationCode::GetSupportList, All, {}), kServerNow);
    ASSERT_EQ(buffs.groupSupportBuffList.buffList.size(), 2u);
    EXPECT_EQ(buffs.groupSupportBuffList.buffList[0].supportId, 2);
    EXPECT_EQ(buffs.groupSupportBuffList.buffList[1].supportId, 3);
    EXPECT_EQ(buffs.personalSupportBuffList.buffList.size(), 1u);
    // Support 2 ends exactly now, which is enough for the update to report a change.
    EXPECT_TRUE(buffs.UpdateBondSupportBuff(ServerTimeAfterNow(2 * DateTime::TicksPerSecond)));
    // An empty list is a valid state and clears the group supports, but again not the personal
    // one.
    buffs.FromPacket(makeEvent(BondHideoutOperationCode::SetSupport, All, {}), kServerNow);
    EXPECT_TRUE(buffs.groupSupportBuffList.buffList.empty());
    EXPECT_EQ(buffs.personalSupportBuffList.buffList.size(), 1u);

    BondHideoutEvent endless = makeEvent(BondHideoutOperationCode::SetSupport, All, {4});
    // With its limit, support 4 would end after 4 seconds. Without one, it has to survive the
    // update at 5 seconds, when the personal support 7 hasn't ended either.
    endless.SupportParamList[0].SupportIds[0].LimitTime.reset();
    buffs.FromPacket(endless, kServerNow);
    EXPECT_FALSE(buffs.UpdateBondSupportBuff(ServerTimeAfterNow(5 * DateTime::TicksPerSecond)));
    EXPECT_EQ(buffs.groupSupportBuffList.buffList.size(), 1u);
}

TEST(BondData, ShowsWhatTheGuildHasAndNeeds) {
    BondContributionInfoEvent event;
    // The values 1 to 8 are all different, so two fields swapped while reading the event show up
    // in the comparison.
    event.needNextZell = 1;
    event.needNextPoint = 2;
    event.bond.MemberCount = 3;
    event.bond.MemberMax = 4;
    event.bond.BondLevel = 5;
    event.bond.MaxBondLevel = 6;
    event.bond.TotalContribution = 7;
    event.bond.TotalPoint = 8;
    BondData bond;
    bond.FromPacket(event);
    EXPECT_EQ((std::vector<std::int64_t>{bond.needNextZell, bond.needNextPoint, bond.memberCount, bond.memberMax,
                                         bond.bondLevel, bond.maxBondLevel, bond.totalContribution, bond.totalPoint}),
              (std::vector<std::int64_t>{1, 2, 3, 4, 5, 6, 7, 8}));
    BondDetailEvent details;
    details.MemberList.emplace_back().PlayerID = 9;
    details.MemberList[0].LogOutMinute = 10;
    bond.FromPacket(details);
    EXPECT_EQ(bond.GetMemberData(9)->logOutMinute, 10);
}

TEST(BondHideoutStatus, PersonalResponseChangesOnlyPersonalPoints) {
    BondHideoutEvent event;
    event.Operation = BondHideoutOperationCode::RewardBondMission;
    // A response about a group mission is taken over completely, which gives level 3 and 5
    // personal points as the starting state.
    event.BondHideoutStatus.emplace().Level = 3;
    event.BondHideoutStatus->SoloPoint = 5;
    BondData bond;
    bond.hideoutStatus.FromPacket(event);
    // The same status with a personal operation may change the personal points to 6, but the level
    // 4 in it has to be ignored.
    event.Operation = BondHideoutOperationCode::RewardSoloBondMission;
    event.BondHideoutStatus->Level = 4;
    event.BondHideoutStatus->SoloPoint = 6;
    bond.hideoutStatus.FromPacket(event);
    EXPECT_EQ(bond.hideoutStatus.level, 3);
    EXPECT_EQ(bond.hideoutStatus.personalPoint, 6);
}

TEST(BondQuestList, CountsAchievedMissionsAndTimeLimits) {
    BondHideoutEvent event;
    event.Operation = BondHideoutOperationCode::GetSoloBondMission;
    // Mission 0 has 4 of 5, mission 1 has 5 of 5, and mission 2 has just 4 but its reward was
    // received. Received takes precedence over the count, so mission 2 isn't shown as unachieved.
    for (const std::int32_t id : {0, 1, 2}) {
        BondHideoutMissionParameter& mission = event.MissionParamList.emplace_back();
        mission.MissionId = id;
        mission.ConditionCount = 5;
        mission.NowCount = id == 1 ? 5 : 4;
        mission.IsReceived = id == 2;
    }
    BondQuestList quests;
    quests.FromPacket(event);
    EXPECT_TRUE(quests.groupQuestList.questList.empty());
    std::vector<BondQuestProgressInfo>& list = quests.personalQuestList.questList;
    ASSERT_EQ(list.size(), 3u);
    EXPECT_EQ(list[0].state, BondQuestProgressState::NotAchieved);
    EXPECT_EQ(list[1].state, BondQuestProgressState::Achieved);
    EXPECT_EQ(list[2].state, BondQuestProgressState::Received);

    EXPECT_FALSE(quests.personalQuestList.IsExpiredLimitTime(kServerNow)); // no mission has a time limit
    // One mission with a limit is enough to let the whole list expire. As with the rewards, the
    // moment of the limit still counts as valid, and the next tick doesn't.
    event.MissionParamList[1].LimitTime = AfterNow(0);
    quests.FromPacket(event);
    EXPECT_FALSE(quests.personalQuestList.IsExpiredLimitTime(kServerNow));
    EXPECT_TRUE(quests.personalQuestList.IsExpiredLimitTime(ServerTimeAfterNow(1)));
}

} // namespace
} // namespace game
