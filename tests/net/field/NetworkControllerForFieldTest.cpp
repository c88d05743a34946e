/*
 * Tests how the field controller distributes server events and when it sends requests, with a real
 * client, a local server and the game data that events change. Start creates the controller with
 * events that are already waiting, and each Service call plays one frame, in which events go to
 * the user data or to the queue of a subcontroller. The tests then read these places, pop events
 * or collect the request codes at the server. Time only advances by the seconds passed to Service,
 * so intervals don't depend on the speed of the machine.
 */
#include "data/master/MasterDatas.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/FieldMain.h"
#include "field/net/FieldNetworkReceiver.h"
#include "net/field/EventFrames.h"
#include "net/field/FieldConnection.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/social/CommunityMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// The connection is a base class, so the client is already connected when the members are created.
// The controller is missing until a test calls Start or creates it from its own queue.
class FieldControllerTest : public testing::Test, protected FieldConnection {
protected:
    // Passes the events as a queue that was filled before the controller existed, so the first
    // Service finds all of them.
    template <class... Events>
    void Start(const Events&... events) {
        EventPacketQueue queue;
        AddEvents(queue, events...);
        field.netField = std::make_unique<NetworkControllerForField>(client, std::move(queue));
    }
    // May only be called once the controller exists.
    NetworkControllerForField& Net() { return *field.netField; }
    void Service(float seconds = 0) {
        engine::Time::Begin(seconds);
        Net().Service(receiver);
    }

    MasterDatas masterDatas;
    SaveData saveData;
    UserData userData;
    GameConfigData config;
    FieldMain field;
    FieldNetworkReceiver receiver{field, masterDatas, saveData, userData, config};
};

TEST_F(FieldControllerTest, SendsRequestsAtTheirIntervals) {
    using Codes = std::vector<RequestCode>;
    Start();
    // Queued first but received second: the fish list waits until the map is entered and 0.2
    // seconds have passed, whereas the request to enter goes out with the next frame.
    Net().sendBuffer.SendFishList();
    Net().SendEnterField(101);
    Service();
    EXPECT_EQ(TakeRequests(1), Codes{RequestCode::EnterField});
    Net().StartEnterField();
    // Doesn't arrive together with the fish list, but at the front of the next group.
    Net().SendNewReplaceField(5);
    Service(0.2f);
    EXPECT_EQ(TakeRequests(1), Codes{RequestCode::FishingList});
    Net().StartExitField();
    Service(0.01f); // too early for a flush
    Net().SendExitFieldAck();
    Net().SendStoryProgressUpdate({});
    Net().SendEnterField(102);
    Service();
    EXPECT_EQ(TakeRequests(4), (Codes{RequestCode::NewReplaceField, RequestCode::ExitFieldAck,
                                      RequestCode::StoryProgressUpdate, RequestCode::EnterField}));

    for (int i = 0; i < 13; ++i) // four seconds; a time step is limited to a third of a second
        Service(0.3f);
    // The 13 steps of 0.3 seconds make 3.9 seconds, in which exactly one ping is due.
    EXPECT_EQ(TakeRequests(1), Codes{RequestCode::Ping});
}

// A hanging server is also detected while the player only walks.
TEST_F(FieldControllerTest, SendsPingsWhileThePlayerOnlyWalks) {
    Start();
    Net().StartEnterField();
    for (int i = 0; i < 13; ++i) {
        // The position changes with every step, because an unchanged one wouldn't be sent.
        Net().netWalk.SendMove({static_cast<float>(i), 0, 1}, 0, MoveInterpolation::Run);
        Service(0.3f);
    }
    // 13 moves and one ping make 14 requests.
    const auto requests = TakeRequests(14);
    EXPECT_EQ(std::ranges::count(requests, RequestCode::Move), 13);
    EXPECT_EQ(std::ranges::count(requests, RequestCode::Ping), 1);
}

// The server would interpret a late move as a position on the next map.
TEST_F(FieldControllerTest, SendsNoMovesAfterLeavingTheMap) {
    using Codes = std::vector<RequestCode>;
    Start();
    Net().StartEnterField();
    Net().netWalk.SendMove({1, 0, 1}, 0, MoveInterpolation::Run);
    Net().StartExitField();
    // The position is new, so only leaving the map can be the reason that this move is not sent.
    Net().netWalk.SendMove({2, 0, 2}, 0, MoveInterpolation::Run);
    Net().SendExitFieldAck();
    Service();
    EXPECT_EQ(TakeRequests(2), (Codes{RequestCode::Move, RequestCode::ExitFieldAck}));
    Net().StartEnterField();
    // Gives the server something to wait for. A move that had merely been held back would arrive
    // along with it.
    Net().sendBuffer.SendFishList();
    Service(0.2f);
    EXPECT_EQ(TakeRequests(1), Codes{RequestCode::FishingList});
}

TEST_F(FieldControllerTest, ForgetsPendingRequestsOfThePreviousMap) {
    Start();
    Net().StartEnterField();
    // This request expects a response, which would otherwise stay pending on the next map.
    Net().sendBuffer.SendFishList();
    Net().StartExitField();
    EXPECT_FALSE(client.peer->pendingRequests.IsResponsePending());
}

// A player who leaves the map before a battle starts doesn't take part in it.
TEST_F(FieldControllerTest, ForgetsBattlesOfAnotherMap) {
    EnterBattleEvent battle;
    battle.characterIds = {1};
    // Both events are handled in the same frame, so the exit has to remove a battle that was
    // already waiting.
    Start(battle, ExitFieldEvent());
    Service();
    EXPECT_FALSE(Net().PopEnterBattleEvent());
}

TEST_F(FieldControllerTest, PassesEachEventToItsQueue) {
    SoloModeEvent solo;
    solo.soloMode = SoloMode{1};
    EnterBattleEvent battle;
    battle.enemyPartyId = 12;
    ActionFinishedEvent finished;
    auto& drop = finished.RewardParam.BagDiff.emplace();
    drop.ItemGet.itemDatas.emplace_back().itemUniqueId = 50;
    drop.ItemGet.gold = 9;
    InventoryDividedTransEvent header;
    // The one bag packet counted here is the ItemBagDividedTransEvent that follows the header in
    // the queue.
    header.bagPacketNum = 1;
    header.bagMax = 20;
    FriendCollectionEvent friends;
    friends.FriendUpperLimit = 30;
    FriendCollectionEvent unknown;
    // With a header, this event must not be taken for a friend list: the limit has to stay 30 and
    // not become 99.
    unknown.Header.emplace();
    unknown.FriendUpperLimit = 99;
    SortIdEvent settings;
    settings.OperationBinary = SortIdOperationCode::GetSystemConfigData;
    // No value is set, and the default one makes the weapon invisible.
    settings.SystemConfigDataParams.emplace_back().configKey =
        static_cast<std::int32_t>(SystemConfigDataType::WeaponAvatarVisible);
    NpcPcEvent somebody;
    somebody.avatarType = EntrantAvatarType::Human;
    somebody.Name = "Mira";
    // The order matters: the bag has to be complete before the battle reward adds its item, and
    // the friend event with a header comes last so that it could overwrite the limit.
    Start(FieldLeavingEvent(), solo, somebody, settings, PingEvent(), LogoutEvent(), header, ItemBagDividedTransEvent(),
          finished, battle, friends, unknown, StatusEvent(), DealingStateEvent(), ApplyPvPBattleEvent());
    Service();
    EXPECT_EQ(Net().netWalk.receiveBuffer.PeekEventCode(), EventCode::FieldLeaving);
    EXPECT_EQ(userData.channelType, solo.soloMode);
    // The event has no ID, so the character is found under 0.
    EXPECT_TRUE(field.fieldContext.npcPcList.TryGetNpcPc(0, GenderType{}));
    EXPECT_EQ(saveData.configData.GetWeaponAvatarVisibleType(), VisibleWeaponType::Invisible);
    EXPECT_FALSE(Net().PopEnterFieldEvent()); // another event comes first
    EXPECT_TRUE(Net().PopLogoutEvent());
    EXPECT_EQ(userData.inventory.bag.maxNum, 20);
    EXPECT_TRUE(userData.inventory.bag.GetItemData(50)); // the item is added before the battle handles its event
    EXPECT_EQ(userData.inventory.gold.money, 9);
    // The event is used twice: its reward went to the inventory, and the battle still receives it.
    EXPECT_EQ(Net().battleReceiveBuffer.PeekEventCode(), EventCode::ActionFinished);
    const auto start = Net().PopEnterBattleEvent();
    ASSERT_TRUE(start);
    EXPECT_EQ(start->enemyPartyId, 12);
    EXPECT_FALSE(Net().PopEnterBattleEvent());
    EXPECT_EQ(userData.friendListData.friendUpperLimit, 30);
    EXPECT_EQ(Net().partyReceiveBuffer.PeekEventCode(), EventCode::Status);
    EXPECT_EQ(Net().dealingReceiveBuffer.PeekEventCode(), EventCode::DealingState);
    EXPECT_EQ(Net().pvpDuelReceiveBuffer.PeekEventCode(), EventCode::ApplyPvPBattle);
    EXPECT_FALSE(Net().ErrorHasOccurred());
}

TEST_F(FieldControllerTest, ContinuesAfterABrokenEvent) {
    EventPacketQueue queue;
    SoloModeEvent solo;
    solo.soloMode = SoloMode{1};
    std::vector<std::uint8_t> broken = WriteEvent(solo);
    // Without its last byte the event can't be read completely. Its frame has its own size, so the
    // next event still begins at the right place.
    broken.pop_back();
    AddFrame(queue, broken);
    HousingFlagListEvent next;
    next.MstIdList = {3};
    AddEvents(queue, next);
    field.netField = std::make_unique<NetworkControllerForField>(client, std::move(queue));
    Service();
    EXPECT_TRUE(Net().ErrorHasOccurred());
    // A partly read event must not change any data.
    EXPECT_NE(userData.channelType, solo.soloMode);
    EXPECT_EQ(userData.usableHousingUnlockData.GetUnlockedIds(), std::vector<std::int32_t>{3});
}

TEST_F(FieldControllerTest, LimitsEventHandlingTimePerFrame) {
    HousingFlagListEvent large;
    large.MstIdList.resize(6'000); // an event is limited to 64 KB
    EventPacketQueue queue;
    AddEvents(queue, large);
    const SerializedEventBytes frame = *queue.PeekEvent();
    // With the first one, 2001 large events precede the logout, more than a frame may handle. The
    // copies refer to the same bytes, so they need little memory.
    for (int i = 0; i < 2000; ++i)
        queue.Add(frame);
    AddEvents(queue, LogoutEvent());
    field.netField = std::make_unique<NetworkControllerForField>(client, std::move(queue));
    // With this setting the frame ends before it reaches the logout, though it has handled at
    // least one event. After the reset to false, the next frame handles all the rest.
    engine::Time::Reset(true);
    Service();
    EXPECT_FALSE(userData.usableHousingUnlockData.GetUnlockedIds().empty());
    EXPECT_FALSE(Net().PopLogoutEvent());
    engine::Time::Reset(false);
    Service();
    EXPECT_TRUE(Net().PopLogoutEvent());
}

TEST_F(FieldControllerTest, HandlesNoEventsAfterDisconnecting) {
    Start(LogoutEvent());
    // A regular disconnection stops the event handling, so the waiting logout is never reported,
    // but it isn't an error.
    client.Disconnect();
    Service();
    EXPECT_FALSE(Net().IsConnect() || Net().PopLogoutEvent());
    EXPECT_FALSE(Net().ErrorHasOccurred());
    client.Destroy(); // destroys the peer without reconnecting, which counts as an error
    Service();
    EXPECT_FALSE(Net().IsConnect());
    EXPECT_TRUE(Net().ErrorHasOccurred());
}

TEST_F(FieldControllerTest, HidesOtherCharactersDuringBattles) {
    Start(FieldEntrantEvent());
    Service();
    // Takes the entrant off the controller, so another true result requires that the character was
    // hidden and shown again in between.
    const auto isShown = [&] { return Net().netWalk.PopEntrantEventForField(Net().packetError) != nullptr; };
    EXPECT_TRUE(isShown());
    Net().InvisibleSymbolForStartBattle();
    Net().InvisibleSymbolForStartCutScene();
    // The battle still hides the characters, so the end of the cut scene within it must not show
    // them.
    Net().VisibleSymbolForEndCutScene();
    EXPECT_FALSE(isShown());
    Net().VisibleForEndBattle();
    EXPECT_TRUE(isShown());
    // Without a battle, the cut scene alone hides them and shows them again.
    Net().InvisibleSymbolForStartCutScene();
    Net().VisibleSymbolForEndCutScene();
    EXPECT_TRUE(isShown());
}

} // namespace
} // namespace game
