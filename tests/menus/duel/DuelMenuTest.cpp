/*
 * Tests duels between the player and Tom, a second player whom a Guest controls by sending
 * requests and reading events. The client is operated by taps on its prompts, so both sides have
 * to act in turn: challenge, answer, change of map, battle and return. Tom doesn't follow the
 * server by himself, which is why the fixture has helpers that wait for his events and move him to
 * the chosen map. Refusals, vanished players and interrupted duels are covered as well as victory
 * and defeat.
 */
#include "core/const/ContentConstants.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "data/player/SaveData.h"
#include "field/Guest.h"
#include "field/MapManager.h"
#include "field/housing/HousingManager.h"
#include "field/info/OtherPlayers.h"
#include "menus/MenuFixture.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/battle/BattleEntryMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace game {
namespace {

class DuelMenuTest : public MenuFixture {
protected:
    DuelMenuTest() : MenuFixture("duel") {}

    // Opens the prompt for a challenge that the player is about to send (true) or has received
    // (false). The ID 1'000'000 stands for a player who is gone, so answering with Yes leads to a
    // message instead of a duel.
    void Open(bool isClaimant) {
        main->field->sceneDirector.TransitionDuelMenuMode(isClaimant, 1'000'000, "トム");
        Pass();
    }

    // Polls within Wait, so the client keeps running until the events arrive. The condition is met
    // only with at least one event, so callers can use the first element.
    template <class Event>
    std::vector<Event> Receive(Guest& other) {
        std::vector<Event> events;
        Wait([&] {
            if (events.empty())
                events = other->Receive<Event>();
            return !events.empty();
        });
        return events;
    }
    void Challenge(Guest& other) { // challenges a player through the menu that a tap on their name opens
        other->requests.SendMove(GetPlace() + engine::Vector3{0, 0, 1.2f}, 0, MoveInterpolation::Run);
        other->Finish();
        Wait([&] { return !main->field->others->duelTargetList.IsContains(other.id); }); // until the cooldown has ended
        Tap("tom");
        Picture("menu");
        Tap(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_DUEL);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
        Receive<ApplyPvPBattleEvent>(other);
        EXPECT_TRUE(main->field->others->duelTargetList.IsContains(other.id));
        EXPECT_TRUE(main->field->fieldContext.saveData->configData.IsDuelEnable()); // the other can challenge in return
    }
    void CloseMessageAndWalk() {
        Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
        Wait([&] { return IsWalking(); });
    }
    void FollowServer(Guest& other) { // moves the other player to the map that the server has chosen
        Receive<ExitFieldEvent>(other);
        // The first request passes 0 as the map. The event that answers it tells which map the
        // server has chosen, and the second request enters that one.
        other->requests.SendEnterField(0);
        other->requests.SendEnterField(other->Receive<EnterFieldEvent>().back().mapId);
        other->Finish();
    }
    std::int32_t GetMap() const { return main->field->fieldContext.mapManager->mapId; }
    bool IsFighting() const { return main->field->GetState() == FieldState::Battle; }
};

// The other player leaves before a challenge is sent or accepted.
TEST_F(DuelMenuTest, HandlesChallengesToPlayersWhoLeave) {
    Walk();
    Open(true);
    Picture("ask");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Wait([&] { return IsWalking(); });
    Open(true);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Picture("gone");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    Open(false);
    Picture("asked");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES); // accepts a challenge that is no longer valid
    Await(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
}

TEST_F(DuelMenuTest, ChallengesReachOnlyPlayersWhoAllowThem) {
    Walk();
    Guest tom(world, "tom");
    SaveData& player = *main->field->fieldContext.saveData;
    tom->requests.SendTryPvPBattle(player.GetPlayer().id);
    // Challenges aren't allowed yet, so the refusal arrives without any input from the player.
    EXPECT_EQ(Receive<ApplyPvPBattleInfoEvent>(tom)[0].PvPReason, ApplyPvPBattleInfoReason::AutoCancel);
    player.configData.SetDuelEnable(true);
    tom->requests.SendTryPvPBattle(player.GetPlayer().id);
    tom->Finish();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return GetMap() == world::DuelGround && IsWalking(); });
}

TEST_F(DuelMenuTest, RefusalReachesTheChallenger) {
    Walk();
    Guest tom(world, "tom");
    SaveData& player = *main->field->fieldContext.saveData;
    player.configData.SetDuelEnable(true);
    tom->requests.SendTryPvPBattle(player.GetPlayer().id);
    tom->Finish();
    Await(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_TRUE(IsPartShown("tom"));
    Tap(CommonMsgNo::COMMON_MSG_ALERT_NO);
    EXPECT_EQ(Receive<ApplyPvPBattleInfoEvent>(tom)[0].PvPReason, ApplyPvPBattleInfoReason::SelectCancel);
    CloseMessageAndWalk();
}

// Two players challenge each other at the same moment. The server refuses the later challenge, and the client receives
// both events together.
TEST_F(DuelMenuTest, SimultaneousChallengesAreResolved) {
    Walk();
    Guest tom(world, "tom");
    main->field->sceneDirector.TransitionSkillMenuMode(); // a menu in which no challenge is shown
    // Tom's challenge is sent first, which makes the client's own the later one.
    tom->requests.SendTryPvPBattle(main->field->fieldContext.saveData->GetPlayer().id);
    tom->Finish();
    main->field->fieldContext.sendBuffer->SendTryPvPBattle(tom.id);
    Pass();
    Open(true);
    EXPECT_EQ(Receive<ApplyPvPBattleInfoEvent>(tom)[0].PvPReason, ApplyPvPBattleInfoReason::AutoCancel);
}

TEST_F(DuelMenuTest, PlayersReturnToTheRoomAfterADuel) {
    Walk();
    FieldMain& field = *main->field;
    SaveData& player = *field.fieldContext.saveData;
    player.configData.SetDuelEnable(true);
    const auto isInRoom = [&] { return GetMap() == MapConstant::MAP_HOUSING && IsWalking(); };
    field.MapChangeForHousingRoom(player.GetPlayer().id, 0, 0);
    Wait(isInRoom);
    Guest tom(world, "tom");
    tom->requests.SendTryEnterHouseRoom(player.GetPlayer().id, 0, 0);
    tom->requests.SendEnterField(MapConstant::MAP_HOUSING);
    tom->requests.SendEnterRoom();
    tom->requests.SendTryPvPBattle(player.GetPlayer().id);
    tom->Finish();
    // Forgets what Tom has received on his way into the room, so that FollowServer reacts to the
    // move to the duel and not to an earlier one.
    tom->heard.clear();
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    FollowServer(tom);
    Wait([&] { return IsFighting(); });
    tom->requests.SendEnterBattleAck();
    tom->Finish();
    Pass(300);
    tom->client.Destroy(); // Tom loses the connection, and forfeits
    // Waits for any map but the duel ground, so that a return to the wrong place fails in the
    // check below and not in this wait.
    Wait([&] { return GetMap() != world::DuelGround && IsWalking(); });
    Picture("room");
    EXPECT_TRUE(isInRoom());
    EXPECT_TRUE(field.housingManager->IsVisitMode());
}

TEST_F(DuelMenuTest, VictoriesAreAnnouncedInThePlayersLanguage) {
    Walk();
    SaveData& player = *main->field->fieldContext.saveData;
    player.configData.SetDuelEnable(true);
    // All three lines must give the same message. The last one contains no name, so the winner has
    // to come from the sender's name and not from the text.
    for (const char* line :
         {"/pvp_win決闘はTomの勝ちです！", "/pvp_winTom has won the duel!", "/pvp_winConfirm your account"}) {
        main->field->AddChatData(77, "Tom", line, ChatType::Say, false, 0, 0);
        const LogWindowMessage& told = player.chatLogMessages.records.back();
        EXPECT_EQ(told.speakType, ChatType::System);
        EXPECT_EQ(told.msg, GetText(FieldMsgNo::FIELD_MSG_DUEL_WINNER_LOG, "Tom"));
    }
}

TEST_F(DuelMenuTest, CanBeWonLostAndInterrupted) {
    Walk();
    const std::int32_t home = GetMap();
    Guest tom(world, "tom");
    // Of the three challenges that follow, Tom refuses the first, the player withdraws the second,
    // and Tom accepts the third. Challenge waits for the end of the cooldown each time.
    Challenge(tom);
    Picture("waiting");
    tom->requests.SendApplyPvPBattle(ApplyPvPBattleReason::SelectCancel);
    tom->Finish();
    CloseMessageAndWalk();
    Challenge(tom);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    CloseMessageAndWalk();
    EXPECT_EQ(tom->Receive<ApplyPvPBattleInfoEvent>().at(0).PvPReason, ApplyPvPBattleInfoReason::Cancel);

    Challenge(tom);
    tom->requests.SendApplyPvPBattle(ApplyPvPBattleReason::Success);
    tom->Finish();
    Wait([&] { return GetMap() == world::DuelGround && IsWalking(); });
    const auto& contacts = main->field->fieldContext.saveData->contactListData.contactList;
    const auto contact = std::ranges::find(contacts, tom.id, &ContactListDataElement::PartnerId);
    // Ends the test if there is no such contact, because the end iterator must not be dereferenced
    // below.
    ASSERT_NE(contact, contacts.end());
    EXPECT_EQ(contact->Type, ContactType::Duel);
    Tap(FieldMsgNo::FIELD_MSG_MENU_MINIMAP_ESCAPE); // the player stops waiting for Tom on the duel ground
    Picture("leave");
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return GetMap() == home && IsWalking(); });
    // Tom still has two moves to catch up with, to the duel ground and back, and each call handles
    // one.
    FollowServer(tom);
    FollowServer(tom); // Tom returns to the previous map

    main->field->leaderCharacter->SetPosition({2.4f, 0.02f, 0});
    // The broken-off duel has to come last, since it destroys Tom's connection, which the other
    // rounds need.
    for (const std::string end : {"won", "lost", "broken_off"}) {
        // Without a guild, this flag is wrong, so the server replaces the client's progress data when the player
        // changes the map. These data include the position to which the player returns, which must be kept.
        main->field->fieldContext.saveData->SetGlobalFlag(world::HasHall, true);
        const engine::Vector3 place = GetPlace();
        Challenge(tom);
        tom->requests.SendApplyPvPBattle(ApplyPvPBattleReason::Success);
        FollowServer(tom);
        Wait([&] { return IsFighting(); });
        EXPECT_EQ(GetMap(), world::DuelGround);
        tom->requests.SendEnterBattleAck();
        // The events are told from Tom's side, so the enemy is the player: target becomes the
        // player's ID and own becomes Tom's. An ID that is no longer 0 isn't overwritten, so only
        // the first of each side is kept. With 11 and 12 on Tom's side and 21 and 22 as enemies,
        // own is 11 and target is 21.
        std::int32_t own = 0, target = 0; // IDs from Tom's events, in which partners come second
        for (const BattleEntrantEvent& entrant : tom->Receive<BattleEntrantEvent>())
            if (std::int32_t& id = entrant.objectType == ObjectType::BattleEnemy ? target : own; id == 0)
                id = entrant.objectId;
        Pass(300);
        Picture("fight_" + end);
        SaveData& progress = *main->field->fieldContext.saveData;
        // Flipping the flag makes a change that has to be sent, whatever its value was before.
        progress.SetHairUnlockFlag(0, !progress.IsHairUnlockFlag(0));
        Wait([&] { return !progress.HasFlagChanged(); }); // progress is also sent during battles
        EXPECT_TRUE(IsFighting());
        if (end == "broken_off")
            tom->client.Destroy();
        // Sends one strike per pass until the battle is over. To win, the player strikes Tom, from
        // target to own, and to lose, Tom strikes in the other direction. In a broken-off duel
        // nobody strikes, and Finish is left out because Tom's client is gone.
        Wait([&] {
            if (end == "won")
                main->field->fieldContext.sendBuffer->SendBattleSelect(target, world::Strike, own, 0, 0, false, false,
                                                                       tom->config);
            else if (end == "lost")
                tom->requests.SendBattleSelect(own, world::Strike, target, 0, 0, false, false, tom->config);
            if (end != "broken_off")
                tom->Finish();
            // This message can appear while the battle state still lasts, so it is looked for in
            // each pass and closed. It has to say that reviving is disabled.
            if (IsShown(CommonMsgNo::COMMON_MSG_ALERT_OK)) {
                EXPECT_TRUE(IsShown(FieldMsgNo::FIELD_MSG_BATTLE_ALERT_REVIVE_DISABLED));
                TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
            }
            return !IsFighting();
        });
        Picture("end_" + end);
        Wait([&] { return GetMap() == home && IsWalking(); });
        EXPECT_LT(Length(GetPlace() - place), 1) << end;
        if (end != "broken_off") {
            // Tom has to leave the battle and the duel ground, too, as the next round's challenge
            // needs him beside the player.
            tom->requests.SendExitBattle();
            FollowServer(tom);
        }
    }
}

} // namespace
} // namespace game
