/*
 * Checks how the client copes when other players or the server start something while the player is
 * busy with a menu, a chat line, a prompt, a seat or another battle. The tests drive a client and,
 * where a second person is needed, a simulated guest that sends its own requests to the same
 * server. They cause a change through a request or a direct transition and usually poll with
 * `Wait` until the client has noticed. The order of these steps matters, since a step taken too
 * early would test a different situation.
 */
#include "battle/BattleMain.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "character/input/CharacterInput.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/FieldOPCMsgNo.h"
#include "core/const/msgno/FriendListMenuMsgNo.h"
#include "core/const/msgno/PartyMenuMsgNo.h"
#include "data/master/map/MasterMapActionEventData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "field/FieldFixture.h"
#include "field/FieldMain.h"
#include "field/Guest.h"
#include "field/hud/UIField.h"
#include "field/hud/UIFieldAssistant.h"
#include "field/hud/UIReceiveAssistantInfoMessage.h"
#include "field/info/OtherPlayers.h"
#include "field/map/TriggerManager.h"
#include "field/map/TriggerVolume.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/battle/BattleHelpMessages.h"
#include "net/message/battle/BattleStartMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/FightTest.h"

namespace game {
namespace {

using AssistantState = AssistantRequestState::StateId;

// Tests interactions that other players start while the player is busy.
class InterruptionsTest : public FieldFixture {
protected:
    // Moves the guest to the monster Old Quartz, and calls for help there.
    static void CallForHelp(FieldPlayer& guest) {
        const engine::Vector3 lair{-14, 0.02f, -8};
        guest.requests.SendReplaceField(world::Cave, lair, 0);
        guest.requests.SendEnterField(world::Cave);
        // Object IDs come from the server's entrant events, so the monster is recognised by its
        // type and by standing less than 3 units from the lair. If several match, the last one
        // counts; if none does, the ID stays 0.
        std::int32_t boss = 0;
        for (const FieldEntrantEvent& entrant : guest.Receive<FieldEntrantEvent>())
            if (entrant.objectType == ObjectType::FieldEnemy && Length(engine::Vector3(entrant.position) - lair) < 3)
                boss = entrant.objectId;
        guest.requests.SendTrySymbolBattle(boss, false);
        guest.requests.SendAssistantRecruitmentReq(AssistantReqCode::Application);
        guest.Finish();
    }
    // Moves the guest next to the player, and lets them form a party.
    void JoinParty(Guest& guest) {
        guest->requests.SendMove(GetPlace(), 0, MoveInterpolation::Run);
        main->field->fieldContext.sendBuffer->SendPartyInvite(guest.id);
        std::vector<PartyInfoEvent> invitations;
        // The check for an empty list keeps an invitation that has arrived from being replaced by
        // the result of a later poll.
        Wait([&] {
            if (invitations.empty())
                invitations = guest->Receive<PartyInfoEvent>();
            return !invitations.empty();
        });
        guest->requests.SendPartyJoin(true, invitations.at(0).PartyId);
        guest->Finish();
    }
};

// The player offers help, Tom's call is matched with it, and the client starts to change the map.
// Tom then leaves for the village, so the helper has to end up with a message and without an open
// offer.
TEST_F(InterruptionsTest, HelperStaysWhenTheCallForHelpHasEnded) {
    Walk();
    FieldMain& field = *main->field;
    Guest tom(world, "tom");
    field.fieldContext.sendBuffer->SendAssistantApplicationReq(AssistantReqCode::Application);
    Wait([&] { return field.others->requestAssistantState.GetState() == AssistantState::Receive; });
    CallForHelp(*tom.operator->());
    // Tom may leave only once the client is on its way. Earlier, the call would end before the
    // client had reacted to it.
    Wait([&] { return field.GetState() == FieldState::MapChangeRequest; });
    tom->requests.SendReplaceField(world::Village, {}, 0);
    tom->Finish();
    Wait([&] { return field.GetState() == FieldState::AssistantTargetFinished; });
    EXPECT_EQ(field.others->requestAssistantState.GetState(), AssistantState::None);
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK); // closes the message that the call for help has ended
    Wait([&] { return IsWalking(); });
}

TEST_F(InterruptionsTest, PlayerCanCancelOfferedHelp) {
    Walk();
    FieldMain& field = *main->field;
    // The second round shows that a cancelled offer leaves nothing behind that would block a new
    // one.
    for (int time = 0; time < 2; ++time) {
        field.fieldContext.sendBuffer->SendAssistantApplicationReq(AssistantReqCode::Application);
        Wait([&] { return field.others->matchingInfo.IsMatching(MatchingType::Assistant); });
        EXPECT_FALSE(field.IsUIFieldControlEnabled());
        TapText(field.fieldContext.messageResource->fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_REQUEST_CANCEL));
        Wait([&] { return field.IsUIFieldControlEnabled(); });
        EXPECT_EQ(field.others->requestAssistantState.GetState(), AssistantState::None);
    }
}

// A call for help can arrive at any time, and blocks all other input until it is closed.
TEST_F(InterruptionsTest, CallForHelpCanBeClosedInAMenu) {
    Walk();
    FieldMain& field = *main->field;
    field.sceneDirector.TransitionItemMenuMode();
    field.uiField->uiAssistantPopWindow->ShowRequestMatchingPopup();
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return !field.uiField->uiAssistantPopWindow->IsOpen(); });
    // The tap must close the popup alone. If it also closed the menu, the player would be walking
    // again.
    EXPECT_FALSE(IsWalking());
}

// A prompt can open just when the player presses a key or taps for something else.
TEST_F(InterruptionsTest, NewPromptIgnoresInputMeantForSomethingElse) {
    Walk();
    Guest tom(world, "tom");
    JoinParty(tom);
    FieldMain& field = *main->field;
    const FieldMessageResource& texts = *field.fieldContext.messageResource;
    // Each case pairs the text that identifies a prompt with the action that opens it. The first
    // two put an entry into the client's lists, the third opens the popup itself, and the last
    // goes through the server with a trade request from Tom.
    const struct {
        std::string text;
        std::function<void()> open;
    } cases[] = {
        {TextUtil::Replace(texts.partyMenuMessage.GetMessage(PartyMenuMsgNo::PARTY_JOIN_MENU_MSG_CONFIRM_CONTENT),
                           "tom"),
         [&] {
             field.others->partyInviteList.Add({4711, "tom", 4711});
         }},
        {texts.friendListMenuMessage.GetMessage(FriendListMenuMsgNo::COMMUNITY_ALERT_NEW_FOLLOWER_TITLE),
         [&] {
             field.others->communityFollowerList.Add({4711, "tom"});
         }},
        {texts.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_ASSISTANT_REQUEST_TITLE),
         [&] { field.uiField->uiAssistantPopWindow->ShowRecruitmentPopup(); }},
        {texts.fieldMessage.GetMessage(FieldOPCMsgNo::FIELD_MSG_TRADE_WITH_OPC_ASKED_TITLE),
         [&] {
             tom->requests.SendDealingStart(field.fieldContext.saveData->GetPlayer().id);
             tom->Finish();
         }},
    };
    for (const auto& [whole, open] : cases) {
        // A text without a line break stays whole, since `find` then returns `npos` and `substr`
        // takes everything.
        const std::string text = whole.substr(0, whole.find('\n')); // each line is a text of its own
        open();
        Wait([&] { return driver->FindText(text).has_value(); });
        // The three inputs come soon after the prompt, while it must still ignore them. After the
        // longer pause of 30 it has to be open still, and the same Escape key then closes it.
        driver->Skip(20);
        driver->PressKey(engine::KeyCode::Return);
        driver->PressKey(engine::KeyCode::Escape);
        driver->Tap(driver->FindText(texts.commonMessage.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES))
                        .value_or(engine::Vector2{640, 300}));
        driver->Skip(30);
        EXPECT_TRUE(driver->FindText(text)) << text;
        driver->PressKey(engine::KeyCode::Escape);
        Wait([&] { return !driver->FindText(text); });
        for (int i = 0; i < 10 && !IsWalking(); ++i) { // closes the message about the refusal
            driver->PressKey(engine::KeyCode::Escape);
            Settle();
        }
        ASSERT_TRUE(IsWalking()) << text;
    }

    Write("Good evening");
    // The party invitation is opened again right after a chat message was written. It has to be
    // held back throughout the pause of 120 and then appear by itself.
    cases[0].open();
    driver->Skip(120);
    EXPECT_TRUE(IsWalking()); // the next key may still be meant for the chat
    Wait([&] { return !IsWalking(); });
}

// If a party member starts a battle, the player joins it before a pending tutorial battle, which the player fights
// alone.
TEST_F(InterruptionsTest, JoinsPartyBattleBeforeTutorialBattle) {
    Walk();
    Guest tom(world, "tom");
    JoinParty(tom);
    FieldMain& field = *main->field;
    const BattleMain& battle = *field.sceneList.battle;
    // The tutorial battle is only noted here; the walking state takes it up. Tom's battle is
    // requested without a wait in between, so that both are pending together.
    field.fieldContext.encountInfo.eventBattleId = world::FirstLesson;
    field.fieldContext.encountInfo.tutorialId = 1;
    field.TransitionWalkStart();
    tom->requests.SendTryQuestBattle(false, world::Pufflings);
    tom->Finish();
    Wait([&] { return battle.GetState() == BattleState::Normal; });
    EXPECT_EQ(battle.GetEnemyPartyId(), world::Pufflings);
    EXPECT_FALSE(battle.tutorialContext);
    EXPECT_FALSE(CameraManager::GetCameraField().findPlayer()); // in battles, there is no character to hide in VR
    RunAway();
    // No new request is made here: the noted tutorial battle has to survive the party battle and
    // start by itself.
    Wait([&] { return battle.GetState() == BattleState::Normal; });
    EXPECT_EQ(battle.GetEnemyPartyId(), world::FirstLesson);
    EXPECT_TRUE(battle.tutorialContext);
}

// Sitting can end suddenly, for example because of a lost connection or a duel.
TEST_F(InterruptionsTest, PlayerCanWalkAfterSittingIsInterrupted) {
    Walk();
    FieldMain& field = *main->field;
    field.TransitionActionEvent(0, {});
    // Both kinds of control must be off while sitting, otherwise the last check would pass without
    // anything having been restored.
    ASSERT_FALSE(field.IsUIFieldControlEnabled() || field.leaderInput->IsInputType(CharacterInputType::Field));
    field.TransitionWalkStart();
    Wait([&] { return IsWalking(); });
    EXPECT_TRUE(field.IsUIFieldControlEnabled() && field.leaderInput->IsInputType(CharacterInputType::Field));
}

TEST_F(InterruptionsTest, JoinsPartyBattleAfterClosingAMenu) {
    Walk();
    Guest tom(world, "tom");
    JoinParty(tom);
    FieldMain& field = *main->field;
    field.sceneDirector.TransitionSkillMenuMode();
    driver->Skip(120);
    tom->requests.SendTryQuestBattle(false, world::Pufflings);
    tom->Finish();
    driver->Skip(300);
    EXPECT_EQ(field.GetState(), FieldState::SkillMenuMode);
    // Joining the battle moves the player, so the old position has to be stored before the menu
    // closes and the battle can start.
    const engine::Vector3 before = field.leaderCharacter->GetPosition();
    driver->PressKey(engine::KeyCode::Escape);
    Wait([&] { return field.sceneList.battle->GetState() == BattleState::Normal; });

    // Put a warp trigger around the battle. The player must not warp when the battle ends inside it.
    auto volume = std::make_unique<TriggerVolume>(MapTriggerType::Warp);
    const TriggerVolume& door = *volume;
    volume->SetVolumeType(TriggerVolumeType::Sphere);
    volume->SetPosition(field.leaderCharacter->GetPosition());
    // The sphere is centred on the battle and ends just short of the old position. If the two are
    // 10 units apart, the radius is 9, so the player starts inside and stands outside once back at
    // the old place.
    volume->SetRadius(Length(field.leaderCharacter->GetPosition() - before) * 0.9f);
    field.fieldContext.triggerManager->Add(std::move(volume));
    RunAway();
    Wait([&] { return IsWalking(); });
    EXPECT_FALSE(door.Collide(field.leaderCharacter->GetPosition()));
}

// Tom leaves his battle before the player joins it, so the server withdraws the invitation. The client must not take
// this event for a refusal of the player's own battle, which it requests next.
TEST_F(InterruptionsTest, StartsTutorialBattleAfterMissedPartyBattle) {
    Walk();
    Guest tom(world, "tom");
    JoinParty(tom);
    FieldMain& field = *main->field;
    const BattleMain& battle = *field.sceneList.battle;
    field.fieldContext.uiLogWindowController->StartChatInput(); // the client joins no battle while the player is typing
    driver->Skip(5);
    tom->requests.SendTryQuestBattle(false, world::Pufflings);
    tom->Finish();
    Wait([&] { return field.netField->LeadsAway(); });
    tom->requests.SendExitBattle();
    tom->Finish();
    // `LeadsAway` turns true with the pending party battle and false with its withdrawal. The
    // tutorial battle is noted only after both, so the withdrawal is already in when the player's
    // own request goes out.
    Wait([&] { return !field.netField->LeadsAway(); });
    field.fieldContext.encountInfo.eventBattleId = world::FirstLesson;
    field.fieldContext.encountInfo.tutorialId = 1;
    field.TransitionWalkStart();
    Wait([&] { return battle.GetState() == BattleState::Normal; });
    EXPECT_EQ(battle.GetEnemyPartyId(), world::FirstLesson);
    EXPECT_TRUE(battle.tutorialContext);
}

TEST_F(InterruptionsTest, DoesNotJoinPartyBattleWhileWaitingForAGroup) {
    Walk();
    Guest tom(world, "tom");
    JoinParty(tom);
    FieldMain& field = *main->field;
    field.sceneDirector.TransitionSkillMenuMode();
    driver->Skip(120);
    tom->requests.SendTryQuestBattle(false, world::Pufflings);
    tom->requests.SendEnterBattleAck();
    tom->Finish();
    Wait([&] { return field.netField->LeadsAway(); });
    field.fieldContext.sendBuffer->SendGroupFinderEntryApply(world::LanternWalk);
    // The waiting state is also entered by hand, so it holds when the menu closes, whether or not
    // the server has answered the application.
    field.others->groupFinderInfoList.SetContentInfo(world::LanternWalk, GroupFinderState::WaitGroupMember, 1);
    driver->PressKey(engine::KeyCode::Escape);
    Wait([&] { return field.GetState() != FieldState::SkillMenuMode; });
    driver->Skip(300);
    EXPECT_EQ(field.GetState(), FieldState::WalkNormal);
}

TEST_F(InterruptionsTest, OfferedHelpContinuesAfterPartyBattle) {
    Walk();
    Guest tom(world, "tom");
    JoinParty(tom);
    FieldMain& field = *main->field;
    // An offer counts only if its state is open and its message isn't suspended, so this also
    // notices an offer that survives a battle but stays hidden.
    const auto isOffering = [&] {
        return field.others->requestAssistantState.GetState() == AssistantState::Receive &&
               !field.uiField->uiFieldAssistantMessage->getSuspendFlag();
    };
    field.fieldContext.sendBuffer->SendAssistantApplicationReq(AssistantReqCode::Application);
    Wait(isOffering);
    field.uiField->uiAssistantPopWindow->ShowRequestMatchingPopup(); // as if the player hadn't closed this popup yet
    tom->requests.SendTryQuestBattle(false, world::Pufflings);
    tom->Finish();
    Wait([&] { return field.sceneList.battle->GetState() == BattleState::Normal; });
    RunAway();
    Wait([&] { return IsWalking(); });
    EXPECT_TRUE(isOffering());
    field.MapChangeForEvent(world::Meadow, {0, 0.1f, 20}, 0);
    // The first wait sees the old walk end. Without it, the second could be satisfied before the
    // map has changed, and the check below would come too early.
    Wait([&] { return !IsWalking(); });
    Wait([&] { return IsWalking(); });
    EXPECT_FALSE(isOffering() || field.others->matchingInfo.IsMatching());
}

} // namespace
} // namespace game
