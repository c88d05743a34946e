/*
 * Feeds party, matching and group finder events into the receiver and checks what becomes of the
 * shared player and field state. Some events take effect as soon as they are received, while
 * others are only queued until the matching updater runs, so several tests call Update between the
 * event and the check. The chat log, the ticker and the requests captured by a fake server show
 * what the player and the real server would be told.
 */
#include "core/const/CommandEffectType.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterMapData.h"
#include "field/info/OtherPlayers.h"
#include "field/info/ServerMessenger.h"
#include "field/net/DispatchFixture.h"
#include "field/net/FieldNetworkUpdaters.h"
#include "net/command/RequestReceiver.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/social/PartyMessages.h"

namespace game {
namespace {

using AssistantState = AssistantRequestState::StateId;

struct GroupEvents : DispatchTest {
    // Keeps only the latest text. It starts as "waiting", so that even an empty message can be
    // told apart from no message.
    struct Ticker : IServerMessage {
        void AddServerMessage(std::string message, ServerMessageType, std::int64_t, std::int32_t) override {
            text = std::move(message);
        }
        std::string text = "waiting";
    };

    GroupEvents() {
        messages.fieldMessage = MakeTexts({3049, 3050, 3051});
        field.fieldContext.serverMessenger = &messenger;
    }

    // The ID 7 has to equal the ID of the group finder row that a test adds, and the member count
    // of 2 is what GetPlayerNum later reports.
    static GroupFinderEvent MakeFinderEvent(GroupFinderMatchResult result, GroupFinderState state,
                                            GroupFinderOperationCode code = GroupFinderOperationCode::GroupStateInfo) {
        GroupFinderEvent event;
        event.Operation = code;
        event.Result = result;
        event.State = state;
        event.MstGroupFinderId = 7;
        event.Member = 2;
        return event;
    }

    // The messenger is built from the ticker, so the ticker is declared first and is destroyed
    // after it.
    Ticker ticker;
    ServerMessenger messenger{ticker};
    FieldNetworkGroupFinderUpdater groupFinder{field, receiver};
    FieldNetworkPartyUpdater party{field, receiver};
};

TEST_F(GroupEvents, PartyChangesAreLogged) {
    PartyInfoEvent event;
    event.PartyId = 4;
    event.PlayerId = kPlayer;
    event.PlayerName = "Ada";
    event.Type = PartyNotifyType::Join;
    Receive(event);
    EXPECT_TRUE(userData.partyInfo.IsJoined());
    EXPECT_TRUE(saveData.contactListData.contactList.empty());

    event.PlayerName = "Ida";
    event.PlayerId = 200;
    Receive(event);
    event.PlayerId = 201;
    // The block has to be in place before the event arrives. Player 201 still joins and is logged,
    // but is not added to the contacts, so the list keeps its single entry for player 200.
    userData.blockList.AddBlockData({201, ""});
    Receive(event);
    ASSERT_EQ(saveData.contactListData.contactList.size(), 1u);
    EXPECT_EQ(saveData.contactListData.contactList[0].PartnerId, 200);
    EXPECT_EQ(saveData.contactListData.contactList[0].Type, ContactType::Party);

    event.Type = PartyNotifyType::Expulsion;
    // The expelled member is 201, not the player, so the player's own membership must survive this
    // event.
    Receive(event);
    EXPECT_TRUE(userData.partyInfo.IsJoined());
    event.PlayerId = kPlayer;
    event.Type = PartyNotifyType::Leave;
    Receive(event);
    EXPECT_FALSE(userData.partyInfo.IsJoined());

    std::string lines;
    for (const LogWindowMessage& message : saveData.chatLogMessages.records)
        lines += message.msg + "/";
    // The name stays "Ida" from the second event on, so the last line reads "3051 Ida" although it
    // is the player who leaves. The three joins come first, then the expulsion, then the
    // departure.
    EXPECT_EQ(lines, "3049 Ada /3049 Ida /3049 Ida /3050 Ida /3051 Ida /");
}

// If the matchmaking fails, the client cancels the player's call for help.
TEST_F(GroupEvents, FailedMatchingCancelsTheCallForHelp) {
    RequestReceiver server;
    context.sendBuffer = &server.requests;
    Receive(MatchingStartEvent());
    party.Update();
    // The state is set by hand, as if the call for help had already been sent. Without an open
    // call there would be nothing to cancel.
    field.others->requestAssistantState.SetState(AssistantState::Request);
    MatchingResultEvent result;
    result.result = MatchingResponseCode::FailureOutOfArea;
    Receive(result);
    party.Update();
    EXPECT_EQ(server.Take<AssistantRecruitmentReq>().RecruitmentCode, AssistantReqCode::Cancel);
    // The text is empty but no longer "waiting", which shows that the failure was announced.
    EXPECT_EQ(ticker.text, "");
    EXPECT_EQ(field.others->requestAssistantState.GetState(), AssistantState::None);
    EXPECT_FALSE(field.others->matchingInfo.IsMatching());
}

TEST_F(GroupEvents, HostsCallForHelpUnlessTheyAreFighting) {
    RequestReceiver server;
    context.sendBuffer = &server.requests;
    saveData.configData.SetAutoAssistantEnable(true);
    MatchingChangedEvent event;
    event.HostCharacterId = kPlayer;
    Open(field.sceneList.battle);
    // In the first pass the battle scene is open and the state must stay None. Take then empties
    // the slot, so the same event leads to a call for help in the second pass.
    for (const AssistantState expected : {AssistantState::None, AssistantState::Request}) {
        Receive(event);
        party.Update();
        EXPECT_EQ(field.others->requestAssistantState.GetState(), expected);
        field.sceneList.battle.Take();
    }
}

TEST_F(GroupEvents, OfferedHelpFollowsServerResponses) {
    AssistantApplicationEvent event;
    event.ResultCode = AssistanEventCode::Failed;
    Receive(event);
    EXPECT_FALSE(field.others->matchingInfo.IsMatching());
    event.ResultCode = AssistanEventCode::Accepted;
    Receive(event);
    EXPECT_EQ(field.others->matchingInfo.GetMatchingType(), MatchingType::Assistant);
    EXPECT_EQ(field.others->requestAssistantState.GetState(), AssistantState::Receive);
    Receive(AssistantMatchingEvent());
    EXPECT_EQ(field.others->requestAssistantState.GetState(), AssistantState::Received);
    event.ResultCode = AssistanEventCode::Cancel;
    // The cancellation arrives twice on purpose: the second one finds no matching to cancel, and
    // must not prevent the offer that is accepted afterwards.
    Receive(event, event);
    EXPECT_FALSE(field.others->matchingInfo.IsMatching());
    EXPECT_EQ(field.others->requestAssistantState.GetState(), AssistantState::None);
    event.ResultCode = AssistanEventCode::Accepted;
    Receive(event);
    EXPECT_TRUE(field.others->matchingInfo.IsMatching());
}

TEST_F(GroupEvents, GroupFinderStartsItsContent) {
    using Result = GroupFinderMatchResult;
    using State = GroupFinderState;
    // With no event received, Update has nothing to start and returns false.
    EXPECT_FALSE(groupFinder.IsEventReceived() || groupFinder.Update());
    GroupFinderInfoList& content = field.others->groupFinderInfoList;
    Receive(MakeFinderEvent(Result::ChangeWaitMatching, State::WaitGroupMember),
            MakeFinderEvent(Result::AddMember, State::WaitGroupMember),
            MakeFinderEvent(Result::ChangeEnterField, State::ExitField));
    EXPECT_FALSE(content.IsActive()); // inactive until the field requests the content
    // Update works off the queued events in order and returns true because ChangeEnterField is
    // among them, which also asks the field to change the map.
    EXPECT_TRUE(groupFinder.Update());
    EXPECT_EQ(content.GetPlayerNum(), 2);
    EXPECT_EQ(field.GetState(), FieldState::MapChangeRequest);
    field.others->matchingInfo.MatchingAbort(); // a single call cancels all matching
    EXPECT_FALSE(field.others->matchingInfo.IsMatching());
}

TEST_F(GroupEvents, CancelledGroupIgnoresEarlierEvents) {
    using Result = GroupFinderMatchResult;
    using State = GroupFinderState;
    // While the cancel mark is set, a late AddMember must not bring the group back. Clear removes
    // the mark below, so that the second half starts afresh.
    field.others->groupFinderInfoList.SetCancel();
    Receive(MakeFinderEvent(Result::AddMember, State::WaitGroupMember));
    EXPECT_FALSE(groupFinder.Update());
    EXPECT_FALSE(field.others->groupFinderInfoList.IsActive());

    // Events that arrive before the cancellation of a party belong to that party, and are discarded with it.
    field.others->groupFinderInfoList.Clear();
    const GroupFinderEvent cancel = MakeFinderEvent(Result::CancelParty, State::None);
    // The second cancellation discards the ChangeEnterField before it, so Update does not start
    // the content. Only ChangeWaitMatching follows the last cancellation, and it leaves the new
    // group waiting for members.
    Receive(cancel, MakeFinderEvent(Result::ChangeEnterField, State::ExitField), cancel,
            MakeFinderEvent(Result::ChangeWaitMatching, State::WaitGroupMember));
    EXPECT_FALSE(groupFinder.Update());
    EXPECT_TRUE(field.others->groupFinderInfoList.IsWaitingGroupMemberState());
}

TEST_F(GroupEvents, LeavingADungeonNeedsAnItem) {
    GroupFinderData& row = masterDatas.masterGroupFinderData->records.emplace_back();
    row.id = 7;
    row.contentCategory = GroupFinderContentCategory::Dungeon;
    GroupFinderEvent event =
        MakeFinderEvent(GroupFinderMatchResult::PlayGroupFinder, GroupFinderState::PlayingGroupFinder);
    event.CanJoinStop.emplace(std::uint8_t{1});
    // The event is delivered and processed again for each check, so that the answer takes account
    // of what the test has changed since the previous one.
    const auto canExit = [&] {
        Receive(event);
        EXPECT_FALSE(groupFinder.Update());
        return field.others->groupFinderInfoList.CanContentExit();
    };
    EXPECT_FALSE(canExit());
    EXPECT_TRUE(field.others->groupFinderInfoList.CanContentJoinStop());
    MapData dungeon;
    // Leaving needs several things at once: a dungeon row, a map with a warp position, and a
    // teleport item in the bag. The test adds them one by one and expects a refusal until the last
    // is there.
    dungeon.warpMapPosId = 3;
    map.mapData = &dungeon;
    EXPECT_FALSE(canExit());
    ItemData& exit = masterDatas.masterItemData->records.emplace_back();
    exit.id = 9;
    exit.itemEffects[0].type = CommandEffectType::Teleport;
    const auto item = userData.inventory.bag.items.emplace_back(std::make_shared<UniqueItemData>());
    item->itemId = 9;
    EXPECT_FALSE(canExit()); // the bag contains no item for leaving
    item->stack = 1;
    EXPECT_TRUE(canExit());
    // The map and the item are still in place, so only the category can cause this refusal.
    row.contentCategory = GroupFinderContentCategory::GroupBattle;
    EXPECT_FALSE(canExit());
    // The map data is a local variable of this test, so the pointer is cleared before that
    // variable is destroyed.
    map.mapData = nullptr;
}

} // namespace
} // namespace game
