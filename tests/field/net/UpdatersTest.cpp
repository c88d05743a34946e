/*
 * Queues encoded server events and runs the field's updaters over them, to check which events
 * leave the queue, in which order, and what they change. Receive fills the buffers, an updater
 * hands events to the receiver that all updaters here share, and the test then looks at the game
 * state and at what is left in the buffer. An event that has to wait also holds back those behind
 * it, so the order of the arguments of Receive matters.
 */
#include "field/info/OtherPlayers.h"
#include "field/net/DispatchFixture.h"
#include "field/net/FieldNetworkUpdaters.h"
#include "net/message/StatusMessages.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartyMessages.h"

namespace game {
namespace {

struct Updaters : DispatchTest {
    Updaters() { messages.fieldMessage = MakeTexts({1, 1791}); }

    std::vector<std::string> TakeChat() {
        std::vector<std::string> lines;
        for (const LogWindowMessage& message : saveData.chatLogMessages.records)
            lines.push_back(message.msg);
        return lines;
    }
    template <class Event>
    static Event About(std::int32_t id) {
        Event event;
        event.objectId = id;
        event.objectType = ObjectType::User;
        return event;
    }

    FieldNetworkChatUpdater chat{field, receiver};
    FieldNetworkWalkUpdater walk{field, receiver};
    FieldNetworkPartyUpdater party{field, receiver};
    FieldNetworkBattleUpdater battle{field, receiver};
};

TEST_F(Updaters, ChatMessagesAreLoggedOnce) {
    ChatEvent hello;
    hello.characterId = 200;
    hello.name = "Ida";
    hello.message = "Hello";
    BondTalkEvent guild;
    auto& joined = guild.Talks.emplace_back();
    joined.BTalkId = 5;
    joined.CharacterName = "Nils";
    joined.NotifyType = BondNotifyType::JOIN;
    // Copies the first entry with its name. Adding an element may move the storage and leave
    // `joined` dangling, so that entry must be complete before this line.
    auto& said = guild.Talks.emplace_back(joined);
    said.BTalkId = 6;
    said.NotifyType = BondNotifyType{99}; // a type from a later version
    said.Message = "Good evening";
    Receive(hello, guild, guild); // the server may repeat guild messages
    chat.Update();
    // The leading number shows which text was chosen. JOIN selects 1791 and has no message, hence
    // the trailing space; the unknown type 99 falls back to text 1. The second guild event repeats
    // the ids 5 and 6 and adds no lines.
    EXPECT_EQ(TakeChat(), (std::vector<std::string>{"1 Ida Hello", "1791 Nils ", "1 Nils Good evening"}));
    EXPECT_FALSE(Net().chatReceiveBuffer.PeekEvent());
}

// Level-ups are shown after the battle. Until then, later events wait in the queue.
TEST_F(Updaters, LevelUpsWaitForTheEndOfTheBattle) {
    Open(field.sceneList.battle);
    MatchingStartEvent matching;
    LevelUpEvent level;
    level.objectType = ObjectType::User;
    // The first update takes one matching event and stops at the level-up. The second, without a
    // battle, takes the remaining three.
    Receive(matching, level, matching, MatchingResultEvent());
    party.Update();
    EXPECT_TRUE(field.others->matchingInfo.IsMatching());
    EXPECT_EQ(Net().partyReceiveBuffer.PeekEventCode(), EventCode::LevelUp);
    field.sceneList.battle.Take();
    party.Update();
    EXPECT_FALSE(Net().partyReceiveBuffer.PeekEvent());
    field.others->matchingInfo.MatchingAbort(); // a single call also cancels the second matching
    EXPECT_FALSE(field.others->matchingInfo.IsMatching());
}

TEST_F(Updaters, MatchingIsIgnoredDuringAMapChange) {
    field.PushState(FieldState::MapChangeRequest);
    Receive(MatchingStartEvent(), MatchingChangedEvent());
    party.Update();
    EXPECT_FALSE(field.others->matchingInfo.IsMatching());
    // The events are consumed rather than postponed, so they can't start a matching after the map
    // change.
    EXPECT_FALSE(Net().partyReceiveBuffer.PeekEvent());
}

TEST_F(Updaters, StatusIsAppliedWhenAllPartsHaveArrived) {
    StatusEvent header, part, footer;
    header.operation = StatusEventOperationCode::Header;
    part.operation = StatusEventOperationCode::SendPlayerStatus;
    auto& player = part.playerStatuses.emplace_back();
    player.characterId = kPlayer;
    player.name = "Ada";
    footer.operation = StatusEventOperationCode::Footer;
    StatusEvent unknown;
    unknown.operation = StatusEventOperationCode{7};
    // The footer before any header and the unknown operation 7 must have no effect. The header and
    // the part then only collect data, so the name stays empty until a second footer arrives.
    Receive(footer, unknown, header, part);
    party.Update();
    EXPECT_EQ(saveData.GetPlayer().name, "");
    AddEvents(Net().partyReceiveBuffer, footer);
    party.Update();
    EXPECT_EQ(saveData.GetPlayer().name, "Ada");
}

TEST_F(Updaters, ContinueAfterABrokenEvent) {
    Receive();
    FriendTalkPushNoticeEvent letter;
    letter.FriendId = 5;
    std::vector<std::uint8_t> broken = WriteEvent(letter);
    // One missing byte makes the event end too early for its reader. The damage must stay within
    // its frame: the error is flagged, friend 5 isn't stored, and the matching event behind it is
    // still handled.
    broken.pop_back();
    AddFrame(Net().partyReceiveBuffer, broken);
    AddEvents(Net().partyReceiveBuffer, MatchingStartEvent());
    party.Update();
    EXPECT_TRUE(Net().packetError);
    EXPECT_FALSE(userData.friendTalkParamData.IsContains(5));
    EXPECT_TRUE(field.others->matchingInfo.IsMatching());
}

// Each call takes only events of its kind, while they are at the head of the queue.
TEST_F(Updaters, CharactersEnterBeforeTheyMove) {
    MoveEvent move = About<MoveEvent>(200);
    move.position.x = 30;
    move.moveMode = MoveInterpolation::Teleportation;
    // The first update takes two entrants and then the move. Character 202 stands behind the move,
    // when the step for entrants is already over, so it has to wait for the second update.
    Receive(About<FieldEntrantEvent>(200), About<FieldEntrantEvent>(201), move, About<FieldEntrantEvent>(202));
    walk.Update();
    EXPECT_TRUE(characters.GetUserById(201));
    EXPECT_FALSE(characters.GetUserById(202));
    EXPECT_EQ(characters.GetUserById(200)->GetPosition().x, 30);
    walk.Update();
    EXPECT_TRUE(characters.GetUserById(202));
}

TEST_F(Updaters, PlayerPositionIsSentAtIntervals) {
    Receive(About<FieldEntrantEvent>(200));
    walk.Update();
    Character& player = *characters.GetUserById(200);
    Net().StartEnterField();
    const auto walkFor = [&](float seconds, float x) {
        engine::Time::Begin(seconds);
        player.SetPosition({x, 0, 0});
        walk.SendMoveRegularInterval(player);
    };
    walkFor(0.1f, 1); // the first position is sent immediately
    walkFor(0.1f, 2);
    walkFor(0.1f, 3);
    walkFor(0.11f, 4);
    walkFor(0.31f, 4);                             // not sent, as the player hasn't moved
    // 0.41 seconds have passed since the message for 4, but the check of the unmoved player
    // restarted the interval.
    walkFor(0.1f, 5);                              // too early for the next message
    walk.SendMoveForTeleportation({50, 0, 0}, 90); // a warp is sent immediately
    walkFor(0.1f, 51);
    engine::Time::Begin(0.2f);
    Net().Service(receiver);
    // These are the messages for 1, for 4 (after 0.1 + 0.1 + 0.11 seconds) and for the warp.
    EXPECT_EQ(TakeRequests(3), (std::vector<RequestCode>(3, RequestCode::Move)));
}

TEST_F(Updaters, BattleReceivesEventsByType) {
    const Events& events = Open(field.sceneList.battle);
    Receive(ActionEvent(), BattleEntrantEvent(), BattleEntrantEvent(), ActionFinishedEvent(), ActionFinishedEvent(),
            ActionEvent(), ExitBattleEvent());
    battle.UpdateBattleEntrant(); // has no effect, as an action is at the head of the queue
    EXPECT_TRUE(events.empty());
    battle.UpdateAction();
    battle.UpdateBattleEntrant();
    // Takes only the first of the two finished actions, while the call before it took both
    // entrants at once.
    battle.UpdateActionFinished();
    EXPECT_EQ(events, (Events{EventCode::Action, EventCode::BattleEntrant, EventCode::BattleEntrant,
                              EventCode::ActionFinished}));
    battle.UpdateExitBattle(); // skips all earlier events
    EXPECT_EQ(events.size(), 5u);
    EXPECT_EQ(events.back(), EventCode::ExitBattle);
    EXPECT_FALSE(Net().battleReceiveBuffer.PeekEvent());
}

} // namespace
} // namespace game
