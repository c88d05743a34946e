/*
 * Tests the controllers for walking, trading and duels without a field around them. Server events
 * reach the walk controller as serialised frames in its receive buffer, from which the Pop methods
 * take them in order, while the trade and duel controllers get event objects directly. Where
 * requests matter, a RequestReceiver supplies the command buffer and returns what was sent. The
 * walk tests depend on the order of events, since an event at the front blocks the Pop methods for
 * other kinds.
 */
#include "data/player/GameConfigData.h"
#include "data/player/HumanAvatarData.h"
#include "net/command/RequestReceiver.h"
#include "net/field/EventFrames.h"
#include "net/field/NetworkControllerForDealing.h"
#include "net/field/NetworkControllerForDuel.h"
#include "net/field/NetworkControllerForWalk.h"
#include "net/message/activity/FieldServiceMessages.h"

#include <array>

namespace game {
namespace {

// Creates the event that makes a character known to the walk controller. ID and type together
// identify it, so both can be chosen.
FieldEntrantEvent MakeEntrant(std::int32_t id, ObjectType type = ObjectType::User) {
    FieldEntrantEvent event;
    event.objectId = id;
    event.objectType = type;
    return event;
}
// Creates an event about a character that is already known, identified by the same pair of ID and
// type. It fits any event that has these two members.
template <class Event>
Event About(std::int32_t id, ObjectType type = ObjectType::User) {
    Event event;
    event.objectId = id;
    event.objectType = type;
    return event;
}

// Feeds the walk controller through its receive buffer. The Pop methods share `error`, so a test
// can check once at its end that no event failed to be read.
struct WalkControllerTest : testing::Test {
    // Takes entrants until none is returned, in the order in which the controller hands them out.
    std::vector<std::int32_t> PopEntrants() {
        std::vector<std::int32_t> ids;
        while (const auto entrant = walk.PopEntrantEventForField(error))
            ids.push_back(entrant->objectId);
        return ids;
    }

    NetworkCommandBuffer requests;
    NetworkControllerForWalk walk{requests};
    bool error = false;
};

TEST_F(WalkControllerTest, ReturnsAllCharactersAgainAfterHiding) {
    AddEvents(walk.receiveBuffer, MakeEntrant(1), MakeEntrant(1, ObjectType::FieldEnemy));
    EXPECT_EQ(PopEntrants(), (std::vector<std::int32_t>{1, 1})); // two characters with the same ID

    walk.Invisible();
    auto move = About<MoveEvent>(2);
    move.position.x = 7;
    auto battle = About<EntrantBattleChangedEvent>(1, ObjectType::FieldEnemy);
    battle.isBattle = true;
    // Hidden characters still have to be kept up to date: user 2 enters and moves to x = 7, enemy
    // 1 starts a battle and user 1 leaves. So enemy 1 and user 2 remain.
    AddEvents(walk.receiveBuffer, MakeEntrant(2), About<MoveEvent>(2), move, battle, About<FieldLeavingEvent>(1),
              About<MoveEvent>(99));
    EXPECT_FALSE(walk.PopMoveEvent(error)); // an entrant event comes first
    EXPECT_FALSE(walk.PopEntrantEventForField(error));
    EXPECT_FALSE(walk.PopMoveEvent(error));
    EXPECT_FALSE(walk.PopEntrantBattleChangedEvent(error));
    // A leaving event is returned even while characters are hidden. It can only be reached because
    // the calls before took the entrant, both moves and the battle change off the queue without
    // returning them.
    EXPECT_TRUE(walk.PopFieldLeavingEvent(error));
    EXPECT_FALSE(walk.PopMoveEvent(error)); // the remaining move belongs to no character
    EXPECT_EQ(walk.receiveBuffer.PeekEvent(), nullptr);

    walk.Visible();
    AddEvents(walk.receiveBuffer, About<FieldLeavingEvent>(2), About<MoveEvent>(1, ObjectType::FieldEnemy));
    EXPECT_FALSE(walk.PopFieldLeavingEvent(error)); // waits until all characters have been added again
    // The remembered characters are returned before the events that wait in the queue. User 1 is
    // missing, as it left while hidden.
    const auto enemy = walk.PopEntrantEventForField(error), user = walk.PopEntrantEventForField(error);
    ASSERT_TRUE(enemy && user);
    EXPECT_EQ(enemy->objectType, ObjectType::FieldEnemy);
    // The flags tell which events a character received while hidden. The enemy's move is still in
    // the queue, so `recvMove` has to be false.
    EXPECT_TRUE(enemy->isBattle && enemy->recvEntrantBattleChanged && !enemy->recvMove);
    EXPECT_EQ(user->objectId, 2);
    EXPECT_EQ(user->position.x, 7);
    EXPECT_TRUE(user->recvMove);
    EXPECT_FALSE(walk.PopEntrantEventForField(error));
    EXPECT_TRUE(walk.PopFieldLeavingEvent(error));
    // The enemy's move follows only after its character was returned, so it always finds somebody
    // to move.
    EXPECT_TRUE(walk.PopMoveEvent(error));
    EXPECT_FALSE(error);
}

TEST_F(WalkControllerTest, ForgetsCharactersWhenLeavingTheField) {
    // Runs once with the client clearing the characters and once with the server ending the field;
    // both have to forget them.
    for (const bool byServer : {false, true}) {
        AddEvents(walk.receiveBuffer, MakeEntrant(1));
        EXPECT_EQ(PopEntrants().size(), 1u);
        walk.Invisible(); // hidden characters must be forgotten, too
        if (byServer) {
            AddEvents(walk.receiveBuffer, ReplaceFieldEvent(), ExitFieldEvent());
            EXPECT_TRUE(walk.PopReplaceFieldEvent(error));
            EXPECT_TRUE(walk.PopExitFieldEvent(error));
        } else {
            walk.ClearSymbol();
        }
        // Hiding and showing again would return each character that is still remembered, so an
        // empty result proves that none is left.
        walk.Invisible();
        walk.Visible();
        EXPECT_TRUE(PopEntrants().empty());
    }
}

TEST_F(WalkControllerTest, UpdatesTrophyOfCharacters) {
    AddEvents(walk.receiveBuffer, MakeEntrant(1));
    const auto entrant = walk.PopEntrantEventForField(error);
    TrophyEvent trophy;
    trophy.TrophyId = 30;
    // ID 2 belongs to nobody, so the first pass must change nothing, which the check at the start
    // of the second pass confirms. ID 1 then gets the trophy.
    for (const std::int32_t id : {2, 1}) {
        EXPECT_EQ(entrant->trophyId, 0);
        trophy.CharacterId = id;
        walk.OnRecvTrophyInfoChange(trophy);
    }
    // The entrant popped earlier shows the change, so the controller updates that same object and
    // not a copy.
    EXPECT_EQ(entrant->trophyId, 30);
}

TEST(WalkController, SendsOnlyChangedPositions) {
    RequestReceiver receiver;
    NetworkControllerForWalk walk(receiver.requests);
    // This test enters no map, so it sets the flag by hand.
    walk.isOnMap = true;
    walk.SendMove({1, 2, 3}, 90, MoveInterpolation::Walk);
    // Only the way of moving differs here, which isn't enough for a request. A second one would
    // make Take fail, as it expects exactly one.
    walk.SendMove({1, 2, 3}, 90, MoveInterpolation::Run);
    const auto request = receiver.Take<MoveReq>();
    EXPECT_EQ(request.position.z, 3);
    EXPECT_EQ(request.moveMode, MoveInterpolation::Walk);
    // Turning from 90 to 91 at the same place is enough for a new request.
    walk.SendMove({1, 2, 3}, 91, MoveInterpolation::Run);
    EXPECT_EQ(receiver.Take<MoveReq>().rotationY, 91);
}

TEST(EntrantCharacter, AppearanceDependsOnItsType) {
    FieldEntrantEvent event;
    // All three appearances are filled in, so that only the avatar type decides which of them is
    // used.
    event.avatarLook.presetAvatarId = 5;
    event.avatarLook.monster.monsterId = 6;
    event.avatarLook.humanAvatar.bodyParts = {7, 0, 0, 0, 0, 0, 0};
    event.limitedAt.emplace().ticksOfUniversalTime = 1234;
    event.hitPoint = 8;
    event.maxHitPoint = 9;
    event.Level = 10;
    event.TrophyId = 11;
    const auto make = [&](EntrantAvatarType type) {
        event.avatarLook.avatarType = type;
        EntrantCharacter entrant;
        entrant.FromPacket(event);
        return entrant;
    };
    EXPECT_EQ(make(EntrantAvatarType::Preset).presetAvatarId, 5);
    EXPECT_EQ(make(EntrantAvatarType::Preset).enemyId, 0);
    EXPECT_EQ(make(EntrantAvatarType::Enemy).enemyId, 6);
    EXPECT_FALSE(make(EntrantAvatarType::Enemy).avatarHuman);
    const EntrantCharacter human = make(EntrantAvatarType::Human);
    ASSERT_TRUE(human.avatarHuman);
    // The first body part is the face.
    EXPECT_EQ(human.avatarHuman->faceId, 7);
    EXPECT_EQ(human.limitedTick, 1234);
    EXPECT_EQ((std::array{human.hitPoint, human.maxHitPoint, human.level, human.trophyId}), (std::array{8, 9, 10, 11}));
}

TEST(DealingController, TradeStateFollowsTheServer) {
    const GameConfigData config;
    NetworkCommandBuffer::gameConfigData = &config;
    RequestReceiver receiver;
    NetworkControllerForDealing dealing(receiver.requests);
    // Fails because no trade has begun. It must not queue a request either, since the Take after
    // the successful call below accepts only one.
    EXPECT_FALSE(dealing.SendDealingItemChoice(DealingTradePacketParameter2()));
    EXPECT_FALSE(dealing.getItemsFromOPC());

    DealingStateEvent event;
    event.DealingId = 8;
    event.PartnerId = 300;
    event.dealingState = DealingState::ItemChoice;
    auto& offer = event.itemListFromPartner2.emplace();
    // Each value from here on is different, so that mixed up members would be noticed.
    offer.gold = 2;
    offer.kariGold = 3;
    offer.gem = 4;
    DealingItemDataPacketParameter& goods = offer.itemDatas.emplace_back();
    goods.itemUniqueId = 77;
    goods.itemId = 5;
    goods.itemStack = 6;
    goods.buildup = 7;
    dealing.OnRecvDealingStateEvent(event);
    EXPECT_TRUE(dealing.checkNewStateComesFromServer());
    EXPECT_EQ(dealing.getOPCID(), 300);
    const std::optional<TradeData> offered = dealing.getItemsFromOPC();
    ASSERT_TRUE(offered);
    const UniqueItemData& item = *offered->items.at(0);
    EXPECT_EQ(item.uniqueId, 77);
    EXPECT_EQ((std::array{offered->gold, offered->kariGold, offered->gem, item.itemId, item.stack, item.buildup}),
              (std::array{2, 3, 4, 5, 6, 7}));
    dealing.clearItemsFromOPC();
    EXPECT_FALSE(dealing.getItemsFromOPC());

    EXPECT_TRUE(dealing.SendDealingItemChoice(DealingTradePacketParameter2()));
    // The ID comes from the state event, as the caller never passes it.
    EXPECT_EQ(receiver.Take<DealingItemChoiceReq>().DealingId, 8);
    dealing.SendDealingProgress();
    // Progress is reported with the state that the server sent last.
    EXPECT_EQ(receiver.Take<DealingProgressReq>().State, DealingState::ItemChoice);
    dealing.SendCancel();
    const auto cancel = receiver.Take<DealingProgressReq>();
    EXPECT_EQ(cancel.State, DealingState::Cancel);
    // Unlike the item choice, a cancellation goes out with the ID 0 instead of 8.
    EXPECT_EQ(cancel.DealingId, 0);

    DealingRefusalEvent refusal;
    refusal.response = DealingResponse::DontHaveGem;
    dealing.OnRecvDealingRefusalEvent(refusal);
    EXPECT_TRUE(dealing.getErrorFlag());
    EXPECT_EQ(dealing.getDealingResponse(), DealingResponse::DontHaveGem);
    // The refusal can be read until the update, which also takes back the notice of a new state.
    dealing.update();
    EXPECT_FALSE(dealing.getErrorFlag() || dealing.checkNewStateComesFromServer());
}

// A challenge takes two events: the first names the challenger, the second tells whether it came
// about. Asking for it resets the request, so the second question is answered with false. After
// SelectCancel there is nothing to report.
TEST(DuelController, ReportsEachChallengeOnce) {
    NetworkControllerForDuel duel;
    ApplyPvPBattleEvent challenge;
    challenge.ChallengerId = 300;
    ApplyPvPBattleInfoEvent info;
    duel.OnRecvApplyPvPBattleEvent(challenge);
    info.PvPReason = ApplyPvPBattleInfoReason::Success;
    duel.OnRecvApplyPvPBattleInfoEvent(info);
    EXPECT_TRUE(duel.IsRequested());
    EXPECT_FALSE(duel.IsRequested());
    EXPECT_EQ(duel.GetChallengerId(), 300);
    duel.OnRecvApplyPvPBattleEvent(challenge);
    info.PvPReason = ApplyPvPBattleInfoReason::SelectCancel;
    duel.OnRecvApplyPvPBattleInfoEvent(info);
    EXPECT_FALSE(duel.IsRequested());
}

} // namespace
} // namespace game
