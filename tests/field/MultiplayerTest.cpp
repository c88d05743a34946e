/*
 * Runs the client together with two simulated party members and checks that shared houses, duels,
 * party battles and group content work whatever the player is doing at the time. The guests act
 * only when a test tells them to, so a wait in which the server may send them out of a room has to
 * let them answer on each poll. A typical test begins an activity, lets a guest cause an event,
 * and compares the field's state before and after. Chat messages in both directions can then show
 * that the players still share a place.
 */
#include "battle/BattleMain.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleSkillPanel.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ChatTypes.h"
#include "core/const/ContentConstants.h"
#include "core/const/msgno/CasinoMsgNo.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "engine/input/KeyCode.h"
#include "field/FieldMain.h"
#include "field/Guest.h"
#include "field/MapManager.h"
#include "field/housing/HousingManager.h"
#include "field/info/OtherPlayers.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "menus/MenuFixture.h"
#include "net/NetworkCommandBuffer.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/HousingEditMessages.h"
#include "net/message/activity/HousingMessages.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/battle/GroupMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/PartyMessages.h"
#include "platform/input/PressListener.h"
#include "server/game/Blackjack.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <functional>
#include <string>
#include <vector>

namespace game {
namespace {

// Provides two simulated party members, Ann and Tom. `Meet` brings them and the player into Ann's house.
class Multiplayer : public MenuFixture {
protected:
    Multiplayer() : MenuFixture("together") {}

    // Enters the field, even after the server has removed the guest from the map.
    static void Enter(Guest& guest) {
        EnterFieldEvent place;
        // Each answer decides the next request: if it allows entering the room, the guest does so,
        // otherwise it asks for the map named in the answer. The loop ends when the server reports
        // the guest as entered, or after 8 requests.
        for (int i = 0; i < 8 && !place.entered; ++i) {
            if (place.EnableEnterRoom)
                guest->requests.SendEnterRoom();
            else
                guest->requests.SendEnterField(place.mapId);
            place = guest->Receive<EnterFieldEvent>().back();
        }
        ASSERT_TRUE(place.entered);
    }
    // Lets the guests do what a client does when the server asks it to leave: enter again. It runs
    // inside wait conditions, because a guest doesn't answer by itself while the test waits for
    // the player.
    void Listen() {
        for (Guest* const guest : {&ann, &tom})
            if (!(*guest)->Receive<ExitFieldEvent>().empty())
                Enter(*guest);
    }
    void MakeParty() {
        NetworkCommandBuffer& requests = *main->field->fieldContext.sendBuffer;
        for (Guest* const guest : {&ann, &tom}) {
            requests.SendPartyInvite(guest->id);
            std::vector<PartyInfoEvent> invitations;
            Wait([&] { return !(invitations = (*guest)->Receive<PartyInfoEvent>()).empty(); });
            (*guest)->requests.SendPartyJoin(true, invitations.back().PartyId);
            (*guest)->Finish();
        }
    }
    // Order matters here: Ann's room has to exist before anyone can enter it, and each guest waits
    // for the server's request to leave the old map before entering the room. The player forms the
    // party first and comes last.
    void Meet() {
        ann->requests.SendHousingRoomsDataReq(); // the server creates Ann's first room for this request
        ann->Finish();
        for (Guest* const guest : {&ann, &tom}) {
            (*guest)->requests.SendTryEnterHouseRoom(ann.id, 0, 3);
            Wait([&] { return !(*guest)->Receive<ExitFieldEvent>().empty(); });
            Enter(*guest);
        }
        MakeParty();
        main->field->MapChangeForHousingRoom(ann.id, 0, 3);
        // Walking alone would already hold before the map has changed, so the house must be active
        // as well.
        Wait([&] { return IsWalking() && main->field->housingManager->IsActive(); });
    }
    void SaveRoom() {
        ann->requests.SendHousingRoomsDataReq();
        HousingEditRoomParameter room = ann->Receive<HousingRoomsDataEvent>().at(0).roomParameter.at(0);
        // The counter makes each save a real change: the first call names the room "Room 1", the
        // second "Room 2".
        room.RoomName = "Room " + std::to_string(++_saves);
        ann->requests.SendHousingCreateRoom(room, 1);
        ann->requests.SendHousingFixEditRoom({}, {}, 0);
        EXPECT_EQ(ann->Receive<HousingFixEditRoomEvent>().at(0).Result, HousingEditResult::Success);
    }
    void SitDown() {
        const MapActionPointManager& points = *main->field->fieldContext.actionPointManager;
        // Activates one point after the other until one makes the player sit. The state is part of
        // the loop condition, so the second list is passed over if the first had a seat.
        for (const MapActionPointList* const list : {&points.actionEvents, &points.actionGimmicks})
            for (std::int32_t i = 0; i < list->GetCount() && main->field->GetState() != FieldState::ActionEvent; ++i)
                list->GetByIndex(i)->OnActivate();
        ASSERT_EQ(main->field->GetState(), FieldState::ActionEvent);
        driver->Skip(120);
    }
    // Checks the company in both directions: the client knows both guests, each guest receives the
    // player's message, and the player's log shows each answer. What the guests heard earlier is
    // cleared first, since an old message from the player would satisfy the wait for the new one.
    void ExpectCompany(const std::string& where) {
        const FieldContext& context = main->field->fieldContext;
        const std::int32_t id = context.saveData->GetLeader().id;
        for (Guest* const guest : {&ann, &tom}) {
            EXPECT_TRUE(context.characterManager->GetUserById(guest->id)) << where;
            (*guest)->heard.clear();
        }
        context.sendBuffer->SendChat(ChatType::Say, "Here I am!", 0);
        for (Guest* const guest : {&ann, &tom}) {
            Wait([&] { return std::ranges::count((*guest)->Receive<ChatEvent>(), id, &ChatEvent::characterId) > 0; });
            // The step's name and the guest's ID tell the answers apart, so a log line from
            // another step doesn't pass for this one. For ID 7, the text could be "at roulette7".
            const std::string answer = where + std::to_string(guest->id);
            (*guest)->requests.SendChat(ChatType::Say, answer, 0);
            (*guest)->Finish();
            Wait([&] { return HasRead(answer); });
        }
    }
    bool HasRead(const std::string& text) const {
        const auto& lines = main->field->fieldContext.saveData->chatLogMessages.records;
        return std::ranges::any_of(
            lines, [&](const LogWindowMessage& line) { return line.msg.find(text) != std::string::npos; });
    }
    bool IsRoomOutdated() const { // whether the client has to reload the room
        // This only peeks at the next event, so the client can still read it and reload the room
        // itself.
        return main->field->netField->netWalk.receiveBuffer.PeekEventCode() == EventCode::ExitField;
    }
    void Leave() { // closes the open menu or activity
        const FieldState left = main->field->GetState();
        // Escape may close just a part of a menu or bring up a question, so this repeats until the
        // state changes, 20 times at most.
        for (int i = 0; i < 20 && main->field->GetState() == left; ++i) {
            const auto yes = FindText(CommonMsgNo::COMMON_MSG_ALERT_YES); // tapped, as the back key would select "no"
            yes ? driver->Tap(*yes) : driver->PressKey(engine::KeyCode::Escape);
            Settle(); // the server learns what the menu has changed before the player walks again
            driver->Skip(30);
            Settle();
        }
    }
    bool HasHeardOf(Guest& guest, const std::string& name) {
        return std::ranges::any_of(guest->Receive<AnnounceEvent>(), [&](const AnnounceEvent& line) {
            return line.Message.find(name) != std::string::npos;
        });
    }

    Guest ann{world, "ann"}, tom{world, "tom"};

private:
    int _saves = 0;
};

TEST_F(Multiplayer, PlayersSeeAndHearEachOtherDuringAnyActivity) {
    Walk();
    Meet();
    ExpectCompany("at first");
    FieldMain& field = *main->field;
    // This count is the baseline for each case. A higher number after walking again would mean
    // that an activity has left listeners open.
    const std::size_t listeners = PressListener::GetOpenCount();
    const struct {
        const char* name;
        std::function<void()> begin;
        bool staysOpen;
    } cases[] = {
        {"on a chair", [&] { SitDown(); }, false},
        {"in a menu", [&] { field.sceneDirector.TransitionStatusMenuMode(false); }, true},
        {"at roulette", [&] { field.sceneDirector.TransitionRouletteMode(); }, true},
    };
    for (const auto& [name, begin, staysOpen] : cases) {
        driver->Skip(600); // the server limits how often a changed room is shown
        begin();
        driver->Skip(120);
        const FieldState state = field.GetState();
        EXPECT_NE(state, FieldState::WalkNormal) << name;
        SaveRoom();
        if (staysOpen) {
            Wait([&] { return Listen(), IsRoomOutdated(); });
            // The request to leave now waits in the client's buffer. The menu must stay open over
            // it, and chat has to keep working, until the player closes the menu.
            driver->Skip(300);
            EXPECT_EQ(field.GetState(), state) << name;
            ExpectCompany(name + std::string(", open"));
            Leave();
        }
        // An activity that doesn't stay open has to end by itself here. In either case the client
        // must also have taken the event from the buffer.
        Wait([&] { return Listen(), field.GetState() != state && !IsRoomOutdated(); });
        Wait([&] { return Listen(), IsWalking(); });
        EXPECT_EQ(PressListener::GetOpenCount(), listeners) << name;
        ExpectCompany(name);
    }
}

// When a room is saved, the server asks the clients in it to leave, so that they reload it. If a client hasn't left yet
// when a duel is accepted, the server doesn't ask again. The client must warp to the duel ground nevertheless.
TEST_F(Multiplayer, DuelStartsFromARoomThatWasJustSaved) {
    constexpr int patience = 30 * 60; // frames; less than the menu's timeout
    Walk();
    Meet();
    FieldMain& field = *main->field;
    field.sceneDirector.TransitionTargetOPCMenuMode(tom.id, "tom", 1);
    driver->Skip(120);
    SaveRoom();
    // The request to leave has to be pending before the duel is chosen, as this is the situation
    // in which the server doesn't ask a second time.
    Wait([&] { return Listen(), IsRoomOutdated(); });
    Tap(FieldOPCMsgNo::FIELD_MSG_TARGET_OPC_DUEL);
    Tap(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return Listen(), !tom->Receive<ApplyPvPBattleEvent>().empty(); });
    tom->requests.SendApplyPvPBattle(ApplyPvPBattleReason::Success);
    tom->Finish();
    Wait([&] { return field.fieldContext.mapManager->mapId == world::DuelGround; }, patience);
}

// A battle that a party member starts doesn't interrupt the player's current activity. The player joins it afterwards.
TEST_F(Multiplayer, PartyBattleInterruptsNoActivity) {
    constexpr std::int32_t medals = 1000;
    Walk();
    ChangeRecord(server::walletShelf, 0, [](TradePacketParameter& wallet) { wallet.casinoMedal = medals; });
    ChangeRecord(server::blackjackShelf, 0, [](server::BlackjackTable& table) { // only nines, so neither side can win
        CasinoCardParameter nine;
        nine.number = 9;
        nine.suit = CasinoCardSuit::Spade;
        table.shoe.assign(60, nine);
    });
    ComeBack();
    MakeParty();
    FieldMain& field = *main->field;
    const struct {
        const char* name;
        std::function<void()> begin, finish;
    } cases[] = {
        {"writing",
         [&] {
             field.fieldContext.uiLogWindowController->StartChatInput();
             driver->Skip(5);
             driver->Type("Who can");
         },
         [&] {
             driver->Type(" help?\n");
             driver->Skip(30);
             EXPECT_TRUE(HasRead("Who can help?"));
             if (!field.IsKeyControlEnabled()) // the on-screen keyboard is open
                 driver->PressKey(engine::KeyCode::Escape);
         }},
        {"in a menu", [&] { field.sceneDirector.TransitionSkillMenuMode(); },
         [&] {
             // Reverses the used slots in front of the first 0, for example 5, 7, 9, 0 to 9, 7, 5,
             // 0. The changed order shows below whether the battle uses the new deck.
             auto& skills =
                 field.fieldContext.saveData->GetPlayer().status->statusSkill.GetCurrentSkillDeck()->skillIds;
             std::reverse(skills.begin(), std::ranges::find(skills, 0));
             Leave(); // sends the changed deck
             Wait([&] { return field.sceneList.battle->GetState() == BattleState::Normal; });
             const auto& panels = field.sceneList.battle->uiBattle->uiControlPanel->uiSkillPanel;
             for (std::size_t i = 0; i < 3; ++i)
                 EXPECT_EQ(panels[i]->getSkillId(), skills[i]);
         }},
        {"at blackjack",
         [&] {
             field.sceneDirector.TransitionBlackjackMode();
             Await(CasinoMsgNo::CASINO_GAME_EXIT);
             Pass();
             TapAt(640, 547);
             Tap(CasinoMsgNo::BLACKJACK_BUTTON_BET_POSITIVE);
             Await(CasinoMsgNo::BLACKJACK_BUTTON_GAME_NEGATIVE);
         },
         [&] {
             EXPECT_LT(GetInventory().casinoMedal.money, medals);
             Tap(CasinoMsgNo::BLACKJACK_BUTTON_GAME_NEGATIVE);
             // With 9 + 9 = 18 on both sides the round is a draw, so the stake comes back and the
             // balance is exactly 1000 again.
             Wait([&] { return GetInventory().casinoMedal.money == medals; });
             Leave();
         }},
    };
    for (const auto& [name, begin, finish] : cases) {
        begin();
        driver->Skip(30);
        const FieldState state = field.GetState();
        // Taken after the activity has begun, so its own listeners are included and a different
        // number later points to the party battle.
        const std::size_t listeners = PressListener::GetOpenCount();
        ann->requests.SendTryQuestBattle(false, world::Pufflings);
        ann->requests.SendEnterBattleAck();
        ann->Finish();
        driver->Skip(300);
        EXPECT_EQ(field.GetState(), state) << name;
        EXPECT_EQ(PressListener::GetOpenCount(), listeners) << name;
        finish();
        // Nobody asks for the battle again: the client has to remember it until the activity has
        // ended.
        Wait([&] { return field.sceneList.battle->GetState() == BattleState::Normal; });
        RunAway();
        ann->requests.SendExitBattle();
        ann->Finish();
        Wait([&] { return IsWalking(); });
        ExpectCompany(name);
    }
}

TEST_F(Multiplayer, PartyMembersCanJoinGroupContent) {
    Walk();
    Meet();
    FieldMain& field = *main->field;
    const std::string name = field.fieldContext.saveData->GetPlayer().name;
    EnterFieldEvent place; // its default flags lack `AllowGroupFinder`, so the player can't join group content
    field.others->groupFinderInfoList.OnRecvEnterFieldEvent(place);
    SitDown();
    ann->requests.SendGroupFinderEntryApply(world::TumbleCup);
    Wait([&] { return HasHeardOf(ann, name); });
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK); // closes the message that tells why the player can't take part
    Wait([&] { return IsWalking(); });
    const auto cancel = [&](std::int32_t content) {
        ann->requests.SendGroupFinderEntryCancel(content);
        ann->Finish();
    };
    cancel(world::TumbleCup);

    place.Flags = static_cast<std::int32_t>(EnterFieldFlag::AllowGroupFinder);
    field.others->groupFinderInfoList.OnRecvEnterFieldEvent(place);
    field.sceneDirector.TransitionItemMenuMode();
    const auto& lines = field.fieldContext.saveData->chatLogMessages.records;
    const auto countReminders = [&] { // lines that name the other player
        return std::ranges::count_if(
            lines, [](const LogWindowMessage& line) { return line.msg.find("ann") != std::string::npos; });
    };
    // The log may already name Ann from before, so the wait looks for a rise in the count, not for
    // a single line.
    const std::ptrdiff_t before = countReminders();
    ann->requests.SendGroupFinderEntryApply(world::LanternWalk);
    ann->Finish();
    Wait([&] { return countReminders() > before; });
    EXPECT_EQ(field.GetState(), FieldState::ItemMenuMode);
    driver->Skip(240); // the reminder slides in from the right
    Picture("reminder");
    Leave();
    Wait([&] { return field.others->groupFinderInfoList.IsActive(); });
    EXPECT_EQ(field.others->groupFinderInfoList.GetContentId(), world::LanternWalk);
    // The earlier refusal was consumed by the wait above, so a name found here would be a new one.
    // It would mean that the player was reported as unable to take part although the flag now
    // allows it.
    EXPECT_FALSE(HasHeardOf(ann, name));
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });
    cancel(world::LanternWalk);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking(); });

    // If the player keeps a menu open, the other party members enter the group content alone.
    field.sceneDirector.TransitionItemMenuMode();
    // Throws away what the earlier applications sent to Tom, so that the wait below reacts to the
    // new one alone.
    tom->Receive<GroupFinderEvent>();
    ann->requests.SendGroupFinderEntryApply(world::TumbleCup);
    ann->Finish();
    Wait([&] {
        return std::ranges::count(tom->Receive<GroupFinderEvent>(), GroupFinderOperationCode::InfoPartyEntry,
                                  &GroupFinderEvent::Operation) > 0;
    });
    tom->requests.SendGroupFinderPartyEntry(world::TumbleCup);
    tom->Finish();
    for (Guest* const guest : {&ann, &tom})
        Wait([&] { return HasHeardOf(*guest, name); });
    EXPECT_EQ(field.GetState(), FieldState::ItemMenuMode);
    // The client must learn that the party no longer waits for the player even though the menu is
    // still open.
    Wait([&] { return !field.others->groupFinderInfoList.IsPartyWaiting(); });
}

} // namespace
} // namespace game
