/*
 * Keeps the party's members in step with the server: a packet replaces the whole list, and single
 * calls then pass on the leadership or take a member out.
 */
#include "data/player/social/PartyMemberList.h"
#include "net/message/social/PartyMessages.h"

#include <array>

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(PartyMemberList, HasASingleLeader) {
    PartyListEvent event;
    event.MemberMaxNum = 4;
    for (const std::int32_t id : {7, 8, 9})
        event.PartyMembers.emplace_back().CharacterId = id;
    // Taken after the loop, because adding members can move the earlier ones in memory.
    PartyMemberParameter& first = event.PartyMembers[0];
    first.RoleTypeByte = 1;
    first.JobId = 2;
    first.JobLevel = 3;
    first.MapId = 4;
    first.LogOutMinute = 5;
    PartyMemberList party;
    party.FromPacket(event);
    // A repeated packet must leave three members, not six.
    party.FromPacket(event);
    ASSERT_EQ(party.partyMembers.size(), 3u);
    const PartyMemberInfo& leader = party.partyMembers[0];
    EXPECT_EQ(leader.roleType, PartyRoleType::Leader);
    EXPECT_EQ((std::array{leader.jobId, leader.jobLevel, leader.mapId, leader.logOutMinute}), (std::array{2, 3, 4, 5}));

    party.ChangeLeader(9);
    // The leadership has gone to 9 before the old leader 7 leaves. The second removal finds nobody
    // and changes nothing.
    party.RemovePartyMember(7);
    party.RemovePartyMember(7);
    ASSERT_EQ(party.partyMembers.size(), 2u);
    EXPECT_EQ(party.partyMembers[0].roleType, PartyRoleType::None);
    EXPECT_EQ(party.partyMembers[1].roleType, PartyRoleType::Leader);
}

} // namespace
} // namespace game
