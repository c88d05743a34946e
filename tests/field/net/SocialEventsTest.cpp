#include "field/info/OtherPlayers.h"
#include "field/net/ReceiverFixture.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartyMessages.h"

namespace game {
namespace {

using SocialEvents = ReceiverTest;

TEST_F(SocialEvents, BlockingRemovesFriendsAndContacts) {
    FriendParameter friendParameter;
    friendParameter.BaseParam.FriendId = 5;
    friendParameter.BaseParam.PartnerId = 200;
    userData.friendListData.AddFriendData(friendParameter);
    saveData.contactListData.AddContact({200, "Ida", ContactType::Party, {}});
    CommunityContactBlockEvent event;
    event.Operation = CommunityContactBlockOperationCode::Block;
    event.Result = CommunityContactBlockResult::Failure;
    event.CharacterList.emplace_back().characterId = 200;
    receiver.OnRecvCommunityContactBlockEvent(event);
    EXPECT_EQ(userData.friendListData.GetCount(), 1);
    event.Result = CommunityContactBlockResult::Success;
    receiver.OnRecvCommunityContactBlockEvent(event);
    EXPECT_TRUE(userData.blockList.IsContains(200));
    EXPECT_EQ(userData.friendListData.GetCount(), 0);
    EXPECT_FALSE(saveData.contactListData.IsContains(200));
    event.Operation = CommunityContactBlockOperationCode::BlockCancel;
    receiver.OnRecvCommunityContactBlockEvent(event);
    EXPECT_FALSE(userData.blockList.IsContains(200));
    event.CharacterList.clear();
    receiver.OnRecvCommunityContactBlockEvent(event);
}

TEST_F(SocialEvents, PartyMembersComeFromTheServer) {
    saveData.AddPartyMemberId(1);
    PartyMemberChangedEvent event;
    event.partyMembers = {7, 8, 9, 10, 11}; // one more than the maximum
    receiver.OnRecvPartyMemberChangedEvent(event);
    EXPECT_EQ(saveData.partyMemberIds, (std::array<std::int32_t, 4>{7, 8, 9, 10}));
}

TEST_F(SocialEvents, InvitationsNameTheirParty) {
    PartyInfoEvent event;
    event.Type = PartyNotifyType::Invite;
    event.PartyId = 5;
    event.PlayerId = 200;
    event.PlayerName = "Ida";
    receiver.OnRecvPartyInfoEvent(event);
    EXPECT_EQ(field.others->partyInviteList.GetTop(), (PartyInviteInfo{200, "Ida", 5}));
}

TEST_F(SocialEvents, NavigationEndsWithItsQuest) {
    for (const auto& [state, questId] : {std::pair{NavigateQuestState::Offer, 0}, {NavigateQuestState::Auto, 3}}) {
        field.navigateInfo.SetNavigateByQuestId(3, state);
        receiver.OnRecvStoryProgressEvent({});
        EXPECT_EQ(field.navigateInfo.GetNavigateQuestId(), questId);
    }
}

} // namespace
} // namespace game
