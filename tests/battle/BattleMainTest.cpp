/*
 * Plays whole battles with simulated taps, keys and server events, then checks the state of the
 * battle, the field and the screen. The shared fixture leads the player from the field into a
 * running battle and back; tests that enter a battle another way set the battle pointer themselves
 * first. Whatever the server would report is put into the field's battleReceiveBuffer and takes
 * effect only while the game runs on, so checks follow a Wait or a Skip. Many Wait conditions also
 * act, so their taps, key presses or moves are repeated until the condition holds. Two derived
 * fixtures change the master tables to force rare outcomes.
 */
#include "Pictures.h"
#include "app/GlobalData.h"
#include "battle/BattleMain.h"
#include "battle/BattleTutorialContext.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleBattleEnd.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "battle/ui/UIBattleStatusOnHead.h"
#include "character/avatar/CharacterAvatarData.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/BattleTypes.h"
#include "core/const/ParameterEffectType.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterRandomEventData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/skill/MasterCardData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldFixture.h"
#include "field/hud/LegacyUICampaignMenuIcon.h"
#include "field/hud/UIField.h"
#include "net/ServerTime.h"
#include "net/field/EventFrames.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/battle/BattleMessages.h"
#include "net/message/battle/RaidMessages.h"
#include "ui/panel/menu/UIFade.h"
#include "ui/panel/menu/UIMenuButton.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <string>

namespace game {
namespace {

// Starts a battle: the player enters the meadow and approaches one of its monsters.
class BattleMainTest : public FieldFixture {
protected:
    using FieldFixture::FieldFixture;

    // Leaves the test in a battle that has reached the Normal state but hasn't been started by a
    // tap, so the escape button is still available. The battle pointer must be set before
    // Approach, which reads it.
    void Meet(std::int32_t mapId, engine::Vector3 place) {
        Walk();
        main->field->MapChangeForEvent(mapId, place, 0);
        // Both conditions are needed: IsWalking alone could still be true on the old map, before
        // the change has begun.
        Wait([&] { return main->field->fieldContext.saveData->fieldData.mapId == mapId && IsWalking(); });
        // Only borrowed: the scene list keeps ownership of the battle, and the same object serves
        // all battles of a test.
        battle = main->field->sceneList.battle.get();
        Approach();
    }
    void Approach() { // touches an enemy, and waits until the battle runs
        // The leader is placed on the enemy again in each poll, because the enemy may not exist
        // yet or may have moved on. This stops once the player no longer walks, so a beginning
        // battle isn't disturbed.
        Wait([&] {
            const CharacterPtr enemy = FindEnemy();
            if (enemy && IsWalking())
                main->field->leaderCharacter->SetPosition(enemy->centerPostion);
            return battle->GetState() != BattleState::None;
        });
        Wait([&] { return battle->GetState() == BattleState::Normal; });
        driver->Skip(60);
    }
    // Waits until the player is back in the field. The enemies' chest may be offered immediately.
    void Return() {
        // Callers that need a walking player must still close the chest themselves, as the tests
        // for the first battle and the tutorials do.
        Wait([&] {
            return battle->GetState() == BattleState::None &&
                   (IsWalking() || main->field->GetState() == FieldState::TradeMenuMode);
        });
    }
    using CharacterPtr = std::shared_ptr<Character>;
    // Returns the first enemy in the manager's order, or null if there is none. Approach handles
    // null because it polls before enemies appear; tests that use the result directly call this
    // during a battle.
    CharacterPtr FindEnemy() const {
        for (const CharacterPtr& each : main->field->fieldContext.characterManager->characters)
            if (each->IsEnemy())
                return each;
        return nullptr;
    }

    // Null until Meet or the test itself sets it; Approach and Return need it.
    BattleMain* battle = nullptr;
};

TEST_F(BattleMainTest, PlaysBattleAndReturnsToField) {
    Meet(122, {-19, 0.1f, 14});
    TakePictures(*driver, "battle_begin");
    const CharacterPtr leader = main->field->leaderCharacter;
    const std::int32_t goldBefore = main->field->fieldContext.userData->inventory.gold.money;
    // Both amounts fit a single defeated enemy; the series test below builds its totals from the
    // same 6 and 12.
    const std::int32_t gold = 6, experience = 12; // for a Puffling
    EXPECT_EQ(leader->state, CharacterStateId::Battle);
    EXPECT_GT(battle->GetEnemyCount(), 0);

    TapAt(640, 200); // the battle starts with a tap anywhere
    int pictures = 0;
    // The limit keeps a battle that never ends from blocking the test: the loop then stops and the
    // check for Result fails.
    for (int i = 0; i < 4000 && battle->GetState() == BattleState::Normal; ++i) {
        // Pass 0 taps at x = 80, pass 8 at 210, pass 16 at 340, and pass 24 at 80 again. A skill
        // that can't be used yet is simply tried again later.
        if (i % 8 == 0) // taps one of the three skills in every eighth pass of the loop
            TapAt(80.f + static_cast<float>(i / 8 % 3) * 130, 620);
        driver->Skip(5);
        // Takes pictures in passes 30, 90, 150 and so on, up to battle_5, so a long battle doesn't
        // produce more than six.
        if (i % 60 == 30 && pictures < 6)
            TakePictures(*driver, "battle_" + std::to_string(pictures++));
    }
    EXPECT_EQ(battle->GetState(), BattleState::Result);
    Return();
    EXPECT_EQ(leader->state, CharacterStateId::Field);
    // The leader must let go of the battle's context, not only change its state.
    EXPECT_FALSE(leader->battleContext);
    EXPECT_EQ(main->field->fieldContext.userData->inventory.gold.money, goldBefore + gold);
    // Gold is compared with the earlier amount, but experience with exactly 12, so this relies on
    // characters that start without any. Each of them gets the full amount, not a share.
    for (const CharacterData& character : main->field->fieldContext.saveData->characterDatas)
        EXPECT_EQ(character.status->growth.baseExp, experience) << character.name;
    // The result window stays open after the return to the field. Without it, the texts and the
    // tap below would have no meaning, so the test stops here.
    ASSERT_FALSE(battle->uiBattle->uiBattleEnd->getSuspendFlag());
    for (const std::int32_t number : {experience, gold})
        EXPECT_TRUE(IsShown(std::to_string(number))) << number;
    TapAt(44, 505); // closes the victory message, which covers a button
    driver->Skip(60);
    // The tap that closes the message must not also reach the button beneath it and open the side
    // menu.
    EXPECT_FALSE(main->field->uiField->IsOpenSideMenu());
    Wait([&] {
        if (!IsWalking()) // the enemies' chest is offered
            driver->PressKey(engine::KeyCode::Return);
        return main->field->uiField->uiCampaignMenuIcon->IsActive();
    });
    TakePictures(*driver, "battle_after");
}

TEST_F(BattleMainTest, ShowsRandomEventRewardAfterCutscene) {
    // Runs on every update because the tables are null until they are loaded. Writing the same
    // values again changes nothing, so no flag is needed to remember that it is done.
    struct EagerNeighbours final : engine::Component { // starts a random event immediately: defeat a single Puffling
        void OnUpdate() override {
            if (!GlobalData::masterDatas)
                return;
            for (RandomEventData& hunt : GlobalData::masterDatas->masterRandomEventData->records) {
                hunt.occurrenceRatio = 100;
                hunt.occurrenceMinite = 0;
            }
            for (RandomEventEnemyData& enemy : GlobalData::masterDatas->masterRandomEventEnemyData->records) {
                enemy.id = world::Meadow;
                enemy.enemyId = world::Puffling;
                // With equal limits, the required number of kills can't vary: one defeated enemy
                // completes the event.
                enemy.minKillNum = enemy.maxKillNum = 1;
            }
        }
    };
    // Added before Walk, so that the tables are already being changed on the way into the field.
    main->GetObject().AddComponent<EagerNeighbours>();
    Walk();
    FieldMain& field = *main->field;
    // Meet doesn't fit here, since the event's cutscene must be seen and skipped between the map
    // change and the first step.
    field.MapChangeForEvent(world::Meadow, {-19, 0.1f, 14}, 0);
    Wait([&] { return field.sceneList.IsCutsceneRun(); });
    Wait([&] {
        SkipCutscene();
        return IsWalking();
    });
    battle = field.sceneList.battle.get();
    Approach();
    int step = 0;
    // Waits for the cutscene instead of the Result state, as the event continues with it after the
    // win. The step counter grows only while the battle accepts taps, so the three skills take
    // turns.
    Wait([&] {
        if (battle->GetState() == BattleState::Normal)
            TapAt(80.f + static_cast<float>(step++ % 3) * 130, 620); // taps one of the three skills
        return field.sceneList.IsCutsceneRun();
    });
    driver->Skip(240);
    TakePictures(*driver, "hunt_end");
    // Skipping is repeated in each poll until the reward appears, so it doesn't matter when the
    // cutscene becomes skippable.
    Wait([&] {
        SkipCutscene();
        return field.sceneList.IsQuestRewardRun();
    });
    driver->Skip(60);
    TakePictures(*driver, "hunt_reward");
    // A fade left over from the cutscene must not remain over the reward.
    EXPECT_FALSE(field.fieldContext.fade->IsFade());
    Wait([&] {
        driver->PressKey(engine::KeyCode::Return);
        return IsWalking();
    });
}

TEST_F(BattleMainTest, RevivesOrReturnsToTownAfterDefeat) {
    Meet(124, {-12, 0.1f, 8});
    const CharacterPtr leader = main->field->leaderCharacter;
    const Message& texts = main->field->fieldContext.messageResource->commonMessage;
    TapAt(640, 200);
    // Can be used for one defeat after another only because the popup pointer is cleared after a
    // revival; otherwise the second call would find the old prompt.
    const auto answer = [&](std::int32_t message) { // answers the revival prompt
        Wait([&] { return battle->uiBattle->uiRevivePopup != nullptr; });
        EXPECT_TRUE(leader->isDead);
        TapText(texts.GetMessage(message));
    };
    Wait([&] { return battle->uiBattle->uiRevivePopup != nullptr; });
    driver->Skip(30);
    TakePictures(*driver, "battle_revive");
    // Text written while the prompt is open must not count as an answer to it.
    Write("Help!");
    EXPECT_EQ(battle->uiBattle->uiRevivePopup->getResult(), UIPopupWindow::NONE);
    answer(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return battle->GetState() == BattleState::Normal; });
    EXPECT_FALSE(leader->isDead);
    EXPECT_FALSE(battle->uiBattle->uiRevivePopup);
    // The hit points may arrive later than the change of state, so they are awaited and not
    // checked at once.
    Wait([&] { return leader->hitPoint > 0; });
    TakePictures(*driver, "battle_revived");

    AutoBattleData& autoBattle = main->field->fieldContext.userData->autoBattleData;
    // Switched on before the second defeat, so that refusing the revival has something to switch
    // off.
    autoBattle.SetIsRun(true);
    answer(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Wait([&] { return battle->GetState() == BattleState::None; });
    EXPECT_FALSE(autoBattle.IsRun()); // otherwise the player would immediately search for the next enemy
    EXPECT_EQ(battle->GetResult().GetResult(), BattleResultType::Lose);
    // Declining leads to another map, so the map ID is checked as well as walking, with a limit of
    // its own for the longer way.
    Wait([&] { return main->field->fieldContext.saveData->fieldData.mapId == 121 && IsWalking(); }, 6000);
    EXPECT_GT(main->field->leaderCharacter->hitPoint, 0);
    driver->Skip(60);
    TakePictures(*driver, "battle_lost");
}

// The server sends the end of a raid and the number of its players, of whom only some are in the same battle.
TEST_F(BattleMainTest, ShowsTimeAndPlayersOfARaid) {
    const engine::Vector3 lair{-14, 0.02f, -8};
    Walk();
    FieldMain& field = *main->field;
    battle = field.sceneList.battle.get();
    // The player arrives four units away from the lair, so the battle begins only when the next
    // step moves the leader there.
    field.MapChangeForEvent(world::Cave, lair + engine::Vector3{0, 0, 4}, 0);
    // Here a place starts the battle, not a touched enemy, so Approach isn't used. The map ID
    // keeps the leader from being moved while still on the old map.
    Wait([&] {
        if (IsWalking() && field.fieldContext.saveData->fieldData.mapId == world::Cave)
            field.leaderCharacter->SetPosition(lair);
        return battle->GetState() == BattleState::Normal;
    });
    ASSERT_TRUE(battle->IsRaidBattle());
    RaidInformationEvent raid;
    // 129 seconds are 2:09, so "2:0" still matches after up to nine seconds. The later "1:5" needs
    // 119 to 110 seconds left, which proves that the clock counts down.
    raid.LimitedAt.ticksOfUniversalTime =
        ServerTime::ServerTimeToUtcTime(field.fieldContext.serverDateTime).ticks + 129 * DateTime::TicksPerSecond;
    // Differs from the number of characters in this battle, so the text can only be right if it
    // uses the server's number.
    raid.JoinCount = 7;
    AddEvents(field.netField->battleReceiveBuffer, raid);
    driver->Skip(60);
    EXPECT_TRUE(IsPartShown("2:0"));
    EXPECT_TRUE(IsShown(GetText(FieldMsgNo::FIELD_MSG_BATTLE_RAID_JOIN_COUNT, 7)));
    TakePictures(*driver, "battle_raid");
    driver->Skip(600);
    EXPECT_TRUE(IsPartShown("1:5"));
}

// With levelFreeRevive at 0 for every job, the player's wish to revive is refused, and the prompt
// has to come back.
class StrictServer : public BattleMainTest {
protected:
    StrictServer()
        : BattleMainTest(false, [](MasterDatas& tables) {
              for (JobData& job : tables.masterJobData->records)
                  job.levelFreeRevive = 0;
          }) {}
};

TEST_F(StrictServer, ShowsRevivalPromptAgainAfterRefusedRevival) {
    Meet(124, {-12, 0.1f, 8});
    const Message& texts = main->field->fieldContext.messageResource->commonMessage;
    TapAt(640, 200);
    // A reference to the battle's own pointer, so it follows each change: the first prompt, null,
    // and the next prompt.
    const std::shared_ptr<UIPopupWindow>& question = battle->uiBattle->uiRevivePopup;
    Wait([&] { return question != nullptr; });
    // This copy keeps the first prompt alive. Otherwise a new prompt could be created at the same
    // address, and the comparison below would miss it.
    const std::shared_ptr<UIPopupWindow> first = question;
    TapText(texts.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_YES));
    Wait([&] { return question && question != first; }, 600);
    TapText(texts.GetMessage(CommonMsgNo::COMMON_MSG_ALERT_NO));
    Wait([&] { return battle->GetState() == BattleState::None; });
}

// Multiplies only the attack values of skills with IDs below the monsters' first one, so the
// player wins quickly while the monsters stay as strong as before.
class StrongPlayer : public BattleMainTest {
protected:
    StrongPlayer()
        : BattleMainTest(false, [](MasterDatas& tables) {
              for (SkillData& skill : tables.masterCardData->records)
                  if (skill.id < world::Bonk) // the monsters' first skill
                      skill.attackValue *= 200;
          }) {}
};

TEST_F(StrongPlayer, GetsAndSeesAllRewardsOfASeries) {
    Walk();
    battle = main->field->sceneList.battle.get();
    const Wallet& gold = main->field->fieldContext.userData->inventory.gold;
    const std::int32_t before = gold.money;
    // The series starts from an event battle ID that is read when walking starts, so no enemy has
    // to be touched. The ID must be set before the state.
    main->field->fieldContext.encountInfo.eventBattleId = world::FirstRound;
    main->field->SetState(FieldState::WalkStart);
    int step = 0;
    // The battle passes through Normal several times, so the taps continue from battle to battle.
    // Only the result window, which shows the totals, ends the wait.
    Wait([&] {
        if (battle->GetState() == BattleState::Normal)
            TapAt(80.f + static_cast<float>(step++ % 3) * 130, 620); // taps one of the three skills
        return !battle->uiBattle->uiBattleEnd->getSuspendFlag();
    });
    const std::int32_t all = 6 + (6 + 8) + 15;           // of three battles
    const std::int32_t experience = 12 + (12 + 16) + 38; // the last 34 are raised by a skill that was learned before
    for (const std::int32_t number : {all, experience})
        EXPECT_TRUE(IsShown(std::to_string(number))) << number;
    // The chat reports each battle separately, so its last line has the 38 and 15 of the third
    // battle, not the totals.
    const std::string lastGains = GetText(FieldMsgNo::FIELD_MSG_CHATLOG_RESULT_GAINED, 38, 15);
    EXPECT_TRUE(std::ranges::any_of(
        main->field->fieldContext.saveData->chatLogMessages.records,
        [&](const LogWindowMessage& line) { return line.msg.find(lastGains) != std::string::npos; }));
    // The quest reward goes into the wallet too, but isn't part of the 35 gold in the result
    // window.
    const std::int32_t thanks = GlobalData::masterDatas->masterQuestRewardData->GetById(world::AldosThanks)->rewardGold;
    EXPECT_EQ(gold.money, before + all + thanks);
}

// An ally can revive the player before or after the revival prompt appears.
TEST_F(BattleMainTest, ContinuesWhenAnAllyRevivesThePlayer) {
    Meet(122, {-19, 0.1f, 14});
    const CharacterPtr leader = main->field->leaderCharacter;
    // Relies on a party with a partner, who acts as the reviving ally.
    const CharacterPtr partner = *std::ranges::find_if(battle->battleCharacters, &Character::IsPartner);
    EventPacketQueue& events = main->field->netField->battleReceiveBuffer;
    // Queues a successful action with a single effect on the leader. The same helper serves for
    // the enemy's deadly strike and the partner's revival.
    const auto act = [&](std::int32_t attackerId, std::int32_t skill, ParameterEffectType effect) {
        ActionEvent action;
        action.actionResponse = ActionResponse::Success;
        action.attackerId = attackerId;
        action.targetId = leader->NetworkId();
        action.actionId = skill;
        ActionResultPacket& result = action.actionResults.emplace_back();
        result.targetId = leader->NetworkId();
        result.effectInfos.emplace_back().type = static_cast<std::int32_t>(effect);
        AddEvents(events, action);
    };
    ResurrectionChoicesEvent question;
    question.Choice = ResurrectionChoicesEvent::ChoiceMode::DialogReviveOrNot;
    question.RemainingTimeSec = 1000;
    // The first round catches the moment when the leader is dead but has no prompt yet; the second
    // waits for the prompt. The state is RevivalConfirm in both, so it changes before the prompt
    // exists.
    for (const bool isAsked : {false, true}) {
        AddEvents(events, question);
        act(FindEnemy()->NetworkId(), world::Strike, ParameterEffectType::Death);
        Wait([&] { return leader->isDead && (battle->uiBattle->uiRevivePopup != nullptr) == isAsked; });
        EXPECT_EQ(battle->GetState(), BattleState::RevivalConfirm);
        act(partner->NetworkId(), world::WakingCall, ParameterEffectType::Revive);
        Wait([&] { return battle->GetState() == BattleState::Normal; });
        EXPECT_FALSE(battle->uiBattle->uiRevivePopup);
        EXPECT_FALSE(leader->IsDeadState());
    }

    AddEvents(events, question); // the server reports a second defeat right after the revival
    act(FindEnemy()->NetworkId(), world::Strike, ParameterEffectType::Death);
    Wait([&] { return leader->isDead; });
    // No question is sent after the revival, so the prompt at the end must come from one that
    // arrived before it. The next strike follows without waiting for the Normal state.
    AddEvents(events, question);
    act(partner->NetworkId(), world::WakingCall, ParameterEffectType::Revive);
    Wait([&] { return !leader->isDead; });
    act(FindEnemy()->NetworkId(), world::Strike, ParameterEffectType::Death);
    Wait([&] { return leader->isDead && battle->uiBattle->uiRevivePopup; });
    EXPECT_EQ(battle->GetState(), BattleState::RevivalConfirm);
}

TEST_F(BattleMainTest, CanEscapeAndFightAgain) {
    Meet(122, {-19, 0.1f, 14});
    const UILogWindowController& chat = *main->field->fieldContext.uiLogWindowController;
    for (const bool isLast : {false, true}) { // the last battle is in portrait, where the chat would cover skills
        EXPECT_EQ(chat.getChatStatus(), isLast ? ChangingChatStatus::Minimum : ChangingChatStatus::Chat);
        // The battle hasn't been started by a tap, so the escape button is at this place; in
        // portrait it is further down.
        TapAt(450, isLast ? 1140 : 655);
        Wait([&] { return battle->GetState() == BattleState::Escape; }, 3000);
        Return();
        EXPECT_EQ(battle->GetResult().GetResult(), BattleResultType::Escape);
        EXPECT_EQ(main->field->leaderCharacter->state, CharacterStateId::Field);
        // The chat was minimized only for the portrait battle and must be restored afterwards.
        EXPECT_EQ(chat.getChatStatus(), ChangingChatStatus::Chat);
        driver->Skip(60);
        TakePictures(*driver, "battle_escaped");
        EXPECT_EQ(main->field->fieldContext.saveData->fieldData.mapId, 122);
        if (isLast)
            break;
        // A revival prompt for a battle that has ended.
        AddEvents(main->field->netField->battleReceiveBuffer, ResurrectionChoicesEvent());
        // Approach succeeds only if the next battle reaches Normal, so the late prompt must not
        // disturb it.
        driver->ResizeScreen(720, 1280);
        Approach();
    }
    main->field->fieldContext.encountInfo.encountEnemyId = 1; // an enemy that doesn't exist
    // The field must give up the encounter and reset the ID to 0 instead of waiting for a battle.
    main->field->SetState(FieldState::Encount);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(main->field->fieldContext.encountInfo.encountEnemyId, 0);
}

// The battle ends while an ally is preparing a skill that stops all other characters.
TEST_F(BattleMainTest, EndsWhileAnAllStopSkillIsPrepared) {
    Meet(122, {-19, 0.1f, 14});
    ActionEvent prepared;
    prepared.actionResponse = ActionResponse::AttackWarining;
    prepared.attackerId = (*std::ranges::find_if(battle->battleCharacters, &Character::IsPartner))->NetworkId();
    prepared.targetId = FindEnemy()->NetworkId();
    prepared.actionId = world::MoonWaltz;
    AddEvents(main->field->netField->battleReceiveBuffer, prepared);
    // Makes sure that the stop is in effect before the end arrives; otherwise the last check would
    // prove nothing.
    Wait([&] { return battle->allStop; });
    driver->Skip(10);
    ActionFinishedEvent end;
    end.Message = BattleFinishedDisplayReason::Escape;
    AddEvents(main->field->netField->battleReceiveBuffer, end);
    driver->Skip(10);
    // The end must get through although everything is stopped, and must lift the stop as well.
    EXPECT_EQ(battle->GetState(), BattleState::Escape);
    EXPECT_FALSE(battle->allStop);
}

// Other players and enemies join and leave a running battle by server events.
TEST_F(BattleMainTest, LetsOthersJoinAndLeaveARunningBattle) {
    Meet(122, {-19, 0.1f, 14});
    EventPacketQueue& events = main->field->netField->battleReceiveBuffer;
    const std::int32_t ownCount = battle->GetCharacterCount();
    BattleEntrantEvent robin;
    robin.objectId = robin.ParentObjectId = 9001;
    robin.objectType = ObjectType::User;
    robin.name = "Robin";
    robin.hitPoint = 20;
    robin.maxHitPoint = 40;
    robin.avatarLook.avatarType = EntrantAvatarType::Human;
    robin.avatarLook.humanAvatar =
        main->field->leaderCharacter->avatarData->GetHumanAvatar()->ToPacket(*main->field->fieldContext.gameConfigData);
    // The copy keeps 9001 as its ParentObjectId, so this character belongs to Robin. With 0 hit
    // points, it joins the battle dead.
    BattleEntrantEvent friendOfRobin = robin;
    friendOfRobin.objectId = 9002;
    friendOfRobin.hitPoint = 0;
    AddEvents(events, robin, friendOfRobin);
    BattleEntrantEvent enemy;
    enemy.objectType = ObjectType::BattleEnemy;
    enemy.hitPoint = enemy.maxHitPoint = 10;
    enemy.avatarLook.avatarType = EntrantAvatarType::Enemy;
    enemy.avatarLook.monster.monsterId = world::Dewdrop;
    for (enemy.objectId = 9011; enemy.objectId <= 9013; ++enemy.objectId) // one enemy more than the maximum
        AddEvents(events, enemy);
    // An entrant counts only when its model is ready as well, as that may take longer than its
    // entry into the list.
    const auto isFighting = [&](std::int32_t id) {
        const CharacterPtr character = battle->GetCharacterById(id);
        return character && character->state == CharacterStateId::Battle && character->IsModelReady();
    };
    Wait([&] { return isFighting(9001) && isFighting(9002) && isFighting(9013); });
    // Two users and three enemies have been added.
    EXPECT_EQ(battle->GetCharacterCount(), ownCount + 5);
    EXPECT_TRUE(battle->GetCharacterById(9002)->isDead);
    driver->Skip(60);
    TakePictures(*driver, "battle_company");

    // Joining again must update the existing character from 20 to 30 hit points and not add a
    // second one.
    robin.hitPoint = 30;
    AddEvents(events, robin); // the same player joins again
    driver->Skip(5);
    EXPECT_EQ(battle->GetCharacterCount(), ownCount + 5);
    EXPECT_EQ(battle->GetCharacterById(9001)->hitPoint, 30);
    BattleLeavingEvent leaving;
    leaving.objectId = 9001;
    BattleLeavingEvent own; // the player's own character; a server never sends this
    own.objectId = battle->GetCurrentCharacterId();
    // Leaving is sent twice, so the second event names a character that is already gone. The
    // player's own character must stay in spite of the first event.
    AddEvents(events, own, leaving, leaving);
    Wait([&] { return !battle->GetCharacterById(9001); });
    EXPECT_TRUE(battle->GetCharacterById(own.objectId));
    AddEvents(events, robin); // the same player returns
    Wait([&] { return isFighting(9001); });
    ActionEvent strike;
    strike.actionResponse = ActionResponse::Success;
    strike.attackerId = 9001;
    strike.targetId = 9012;
    strike.actionId = world::Strike;
    // All three events are queued together, so the strike's attacker is removed and created again
    // under the same ID while the strike may still be running.
    AddEvents(events, strike, leaving, robin); // the player leaves and returns before the client has handled the strike
    driver->Skip(300);
    EXPECT_TRUE(battle->GetCharacterById(9001));

    TapAt(450, 655); // the player runs away
    Return();
    // Users who joined by server events must not remain in the field's character manager after the
    // battle.
    EXPECT_FALSE(main->field->fieldContext.characterManager->GetUserById(9001));
    EXPECT_FALSE(main->field->fieldContext.characterManager->GetUserById(9002));
}

// Tutorial battles can't be started before the tutorial allows it. Afterwards, its restrictions no longer apply.
TEST_F(BattleMainTest, PlaysBothBattleTutorials) {
    Walk();
    battle = main->field->sceneList.battle.get();
    for (const auto& [party, tutorial] : {std::pair{world::FirstLesson, 1}, {world::SecondLesson, 2}}) {
        // Both IDs must be set before WalkStart, which starts the battle with them.
        main->field->fieldContext.encountInfo.tutorialId = tutorial;
        main->field->fieldContext.encountInfo.eventBattleId = party;
        main->field->SetState(FieldState::WalkStart);
        Wait([&] { return battle->GetState() == BattleState::Normal; });
        ASSERT_TRUE(battle->tutorialContext);
        TapAt(640, 200); // the tutorial doesn't allow a start yet
        driver->Skip(10);
        // The start button is still shown, so the tap was ignored.
        EXPECT_FALSE(battle->uiBattle->uiBattleStartButton->getSuspendFlag());
        EXPECT_FALSE(battle->tutorialContext->IsFinished());
        for (int i = 0; i < 2000 && battle->GetState() == BattleState::Normal; ++i) {
            const UIBase& third = *battle->uiBattle->uiEnemyStatusOnHead[2];
            // Of three passes, the first taps the skill, the second taps the third enemy's status
            // if it is visible, and the last only waits. This satisfies lessons that ask for a
            // certain target.
            if (i % 3 == 0)
                TapAt(64, 505); // taps the first skill
            else if (i % 3 == 1 && !third.getSuspendFlag())
                TapAt(static_cast<float>(third.getX()), static_cast<float>(third.getY()));
            driver->Skip(20);
            if (i % 30 == 15)
                TakePictures(*driver, "lesson_" + std::to_string(tutorial) + "_" + std::to_string(i / 30));
        }
        EXPECT_EQ(battle->GetState(), BattleState::Result);
        Return();
        // The restrictions must end with the battle: the context is gone and the start button can
        // be used again.
        EXPECT_FALSE(battle->tutorialContext);
        EXPECT_TRUE(battle->uiBattle->uiBattleStartButton->getEnableControl());
        // The chest may be offered only after a while, so it is given time to appear before the
        // check.
        driver->Skip(300);
        if (!IsWalking()) // a chest is offered
            TapText(main->field->fieldContext.messageResource->commonMessage.GetMessage(
                CommonMsgNo::COMMON_MSG_ALERT_ENTER));
        Wait([&] { return IsWalking(); });
    }
}

TEST_F(BattleMainTest, WinsWithAutoBattle) {
    Meet(122, {-19, 0.1f, 14});
    const UIBattleControlPanel& control = *battle->uiBattle->uiControlPanel;
    // The escape button replaces the auto-battle button until the battle starts.
    EXPECT_TRUE(control.uiAutoBattleEnabledButton->getSuspendFlag());
    // This tap starts the battle, so the next one, at the place of the escape button, hits the
    // auto-battle button.
    TapAt(640, 200);
    driver->Skip(60);
    TapAt(450, 655);
    driver->Skip(10);
    EXPECT_TRUE(main->field->fieldContext.saveData->autoBattleEnabled);
    TapAt(30, 64); // opens the party panel
    driver->Skip(60);
    TakePictures(*driver, "battle_party");
    // No skill is tapped from here on, so the win can only come from auto-battle.
    Wait([&] { return battle->GetState() != BattleState::Normal; });
    EXPECT_EQ(battle->GetResult().GetResult(), BattleResultType::Win);
}

} // namespace
} // namespace game
