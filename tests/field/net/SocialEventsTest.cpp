/*
 * Checks that events about contacts, parties, quests, collections, the home point and the
 * warehouse are carried over into the player's data. Each test calls the matching OnRecv method
 * directly and then reads userData, saveData or field. Some also send refused, oversized or empty
 * events, to fix what must stay as it was.
 */
#include "field/info/OtherPlayers.h"
#include "field/net/ReceiverFixture.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/ZephMessages.h"
#include "net/message/item/ItemStorageMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartyMessages.h"

namespace game {
namespace {

using SocialEvents = ReceiverTest;

TEST_F(SocialEvents, BlockingRemovesFriendsAndContacts) {
    FriendParameter friendParameter;
    friendParameter.BaseParam.FriendId = 5;
    // Blocking names the character, so the friend has to be found by this ID, 200, and not by
    // FriendId 5.
    friendParameter.BaseParam.PartnerId = 200;
    userData.friendListData.AddFriendData(friendParameter);
    saveData.contactListData.AddContact({200, "Ida", ContactType::Party, {}});
    CommunityContactBlockEvent event;
    event.Operation = CommunityContactBlockOperationCode::Block;
    // A refused block must leave the friend list alone. The same event is then sent again as a
    // success.
    event.Result = CommunityContactBlockResult::Failure;
    event.CharacterList.emplace_back().characterId = 200;
    receiver.OnRecvCommunityContactBlockEvent(event);
    EXPECT_EQ(userData.friendListData.GetCount(), 1);
    event.Result = CommunityContactBlockResult::Success;
    receiver.OnRecvCommunityContactBlockEvent(event);
    // One successful block does three things: it adds 200 to the block list, and removes it from
    // both the friends and the contacts.
    EXPECT_TRUE(userData.blockList.IsContains(200));
    EXPECT_EQ(userData.friendListData.GetCount(), 0);
    EXPECT_FALSE(saveData.contactListData.IsContains(200));
    event.Operation = CommunityContactBlockOperationCode::BlockCancel;
    receiver.OnRecvCommunityContactBlockEvent(event);
    EXPECT_FALSE(userData.blockList.IsContains(200));
    // Nothing is compared after this call; it only has to cope with an empty character list.
    event.CharacterList.clear();
    receiver.OnRecvCommunityContactBlockEvent(event);
}

TEST_F(SocialEvents, PartyMembersComeFromTheServer) {
    // Member 1 is not in the event and must be gone afterwards, so the list is replaced and not
    // extended.
    saveData.AddPartyMemberId(1);
    PartyMemberChangedEvent event;
    event.partyMembers = {7, 8, 9, 10, 11}; // one more than the maximum
    receiver.OnRecvPartyMemberChangedEvent(event);
    // The array holds four IDs, so the fifth, 11, is dropped.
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
    // The progress event lists no quest. Navigation to an offered quest then ends, which gives ID
    // 0, while automatic navigation to quest 3 goes on.
    for (const auto& [state, questId] : {std::pair{NavigateQuestState::Offer, 0}, {NavigateQuestState::Auto, 3}}) {
        field.navigateInfo.SetNavigateByQuestId(3, state);
        receiver.OnRecvStoryProgressEvent({});
        EXPECT_EQ(field.navigateInfo.GetNavigateQuestId(), questId);
    }
}

TEST_F(SocialEvents, CollectionsComeFromTheServer) {
    CollectedStampEvent event;
    // Each collection gets an ID of its own, and the loop looks up all five IDs in all five
    // collections. An ID stored in the wrong place therefore fails as well: 1 must be a stamp and
    // nothing else.
    event.StampIdList = {1};
    event.FrontHairIdList = {2};
    event.BackHairIdList = {3};
    event.AddHairIdList = {4};
    event.JukeboxIdList = {5};
    receiver.OnRecvCollectedStampEvent(event);
    for (const std::int32_t id : {1, 2, 3, 4, 5}) {
        EXPECT_EQ(userData.usableStampData.IsContain(id), id == 1) << id;
        EXPECT_EQ(userData.usableFrontHairData.IsContain(id), id == 2) << id;
        EXPECT_EQ(userData.usableBackHairData.IsContain(id), id == 3) << id;
        EXPECT_EQ(userData.usableAddHairData.IsContain(id), id == 4) << id;
        EXPECT_EQ(userData.unlockedJukeboxList.IsUnlocked(id), id == 5) << id;
    }

    SortIdEvent favourites;
    favourites.SortParams.emplace_back().sortIndex = 1;
    // One event is reused with a different operation and ID. Stamp 6 and emotion 7 are each looked
    // up in both favourite lists, so mixing up the operations would show.
    for (const auto& [operation, id] :
         {std::pair{SortIdOperationCode::GetStampSorting, 6}, {SortIdOperationCode::GetEmotionSorting, 7}}) {
        favourites.OperationBinary = operation;
        favourites.SortParams[0].id = id;
        receiver.OnRecvSortIdEvent(favourites);
    }
    EXPECT_TRUE(userData.stampFavorite.GetById(6) && !userData.stampFavorite.GetById(7));
    EXPECT_TRUE(userData.emotionFavorite.GetById(7) && !userData.emotionFavorite.GetById(6));

    ZephCardBattleEvent card; // found in a battle
    card.Operation = ZephCardBattleOperationCode::UpdateCardInventory;
    card.CardIds = {8};
    receiver.OnRecvZephCardBattleEvent(card);
    EXPECT_TRUE(userData.ZephCardInventroy.IsHave(8));
}

TEST_F(SocialEvents, HomePointAndWarehouseComeFromTheServer) {
    HomePointInfoEvent home;
    home.MapId = 5;
    // The three coordinates differ, so swapping two of them would fail.
    home.Position = engine::Vector3(1, 2, 3);
    home.RotateY = 90;
    receiver.OnRecvHomePointInfoEvent(home);
    EXPECT_EQ(saveData.fieldData.respawnMapId, 5);
    EXPECT_EQ(saveData.fieldData.respawnPosition, engine::Vector3(1, 2, 3));
    EXPECT_EQ(saveData.fieldData.respawnRotationY, 90);

    ItemStorageNumEvent storage;
    // The five numbers differ so that a value copied to the wrong field is noticed.
    storage.NowStorageNum = 1;
    storage.MaxFreeStorageNum = 20;
    storage.MaxPaidStorageNum = 30;
    storage.MaxStorageNum = 50;
    storage.PaidStorageLimit = 400;
    receiver.OnRecvItemStorageNumEvent(storage);
    // Resetting the event puts its counts back to their defaults. If the failed result were
    // applied, the capacities 20, 30 and 50 would be lost.
    storage = {};
    storage.ResultBinary.emplace().value = 1;
    receiver.OnRecvItemStorageNumEvent(storage); // a failed request changes nothing
    const ItemWarehouse& warehouse = userData.warehouse;
    EXPECT_EQ((std::array{warehouse.allItemCount, warehouse.freeCapacity, warehouse.paidCapacity, warehouse.capacity,
                          warehouse.paidCapacityLimit}),
              (std::array{1, 20, 30, 50, 400}));
}

} // namespace
} // namespace game
