#include "data/player/social/PartyMemberList.h"
#include "net/message/social/PartyMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(PartyMemberList, HasASingleLeader) {
    PartyListEvent event;
    event.MemberMaxNum = 4;
    for (const std::int32_t id : {7, 8, 9})
        event.PartyMembers.emplace_back().CharacterId = id;
    event.PartyMembers[0].RoleTypeByte = 1;
    PartyMemberList party;
    party.FromPacket(event);
    party.FromPacket(event);
    ASSERT_EQ(party.partyMembers.size(), 3u);
    EXPECT_EQ(party.partyMembers[0].roleType, PartyRoleType::Leader);

    party.ChangeLeader(9);
    party.RemovePartyMember(7);
    party.RemovePartyMember(7);
    ASSERT_EQ(party.partyMembers.size(), 2u);
    EXPECT_EQ(party.partyMembers[0].roleType, PartyRoleType::None);
    EXPECT_EQ(party.partyMembers[1].roleType, PartyRoleType::Leader);
}

} // namespace
} // namespace game
