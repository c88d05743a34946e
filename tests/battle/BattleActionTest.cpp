/*
 * Feeds actions to the battle's action controller as a server would and checks when, in which
 * order and on whom their results take effect. A test registers skills with small Lua scripts,
 * builds actions that name an attacker, a target and effects, and hands them over through Report.
 * Run then advances the engine, the effects and the actions frame by frame, after which hit
 * points, log lines, the all-stop state or the camera are compared. Skill records go into the
 * global master data, log lines and settings into the global save data. A few tests use the target
 * panel, the list of effects or the dungeon counter instead.
 */
#include "battle/ActionData.h"
#include "battle/BattleActionController.h"
#include "battle/BattleEffectManager.h"
#include "battle/BattleMain.h"
#include "battle/BattlePaletteController.h"
#include "battle/BattlePopupReserveList.h"
#include "battle/BattleResource.h"
#include "battle/BattleStatus.h"
#include "battle/ui/LegacyUIBattleBuffList.h"
#include "battle/ui/UIBattle.h"
#include "battle/ui/UIBattleControlPanel.h"
#include "camera/CameraManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterBattleContext.h"
#include "core/const/BattleTypes.h"
#include "core/const/ParameterEffectType.h"
#include "core/const/SceneConstants.h"
#include "core/resource/CachedBundles.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/master/skill/MasterCardData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/quest/QuestEventManager.h"
#include "field/quest/MissionAchievementManager.h"
#include "menus/config/UIConfigItemDataList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/battle/BattleMessages.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/UICanvasManager.h"

#include <string>

namespace game {
namespace {

using CharacterPtr = std::shared_ptr<Character>;

// Two players against two enemies. There is no server: the tests add its events.
class BattleActionTest : public LoadedPanelFixture {
protected:
    // The context has to be filled before the battle is created from it, and the battle must exist
    // before the characters, because Add connects each of them to the battle and its UI. The saved
    // player has ID 1, the same as the network ID that `player` gets below.
    BattleActionTest() {
        saveData.GetPlayer().id = 1;
        context.field = main->field.get();
        context.saveData = &saveData;
        context.masterDatas = GlobalData::masterDatas.get();
        context.messageResource = GlobalData::messageResource.get();
        context.gameConfigData = GlobalData::gameConfigData.get();
        context.uiCreator = &main->GetUICreator();
        context.uiLogWindowController = &log;
        context.missionManager = &missions;
        context.userData = &user;
        battle.emplace(context);
        battle->effectController->Init(resources);
        battle->CreateBattleUI();
        battle->paletteController = std::make_unique<BattlePaletteController>(*battle);
        battle->actionController =
            std::make_unique<BattleActionController>(*battle, log, context.messageResource->fieldMessage);
        // The two sides face each other 4 units apart along z. Both the distance that a script
        // measures and the x position 0 that the enemy returns to after an aborted script depend
        // on these places.
        player = Add(CharacterType::Player, 1, {0, 0, -2});
        friendly = Add(CharacterType::Person, 2, {1, 0, -2});
        enemy = Add(CharacterType::Enemy, 101, {0, 0, 2});
        other = Add(CharacterType::Enemy, 102, {1, 0, 2});
        battle->currentCharacter = player;
        // These two calls set the camera and the layer mask that the test of the aborted script
        // expects to find again at its end.
        CameraManager::SetBattleCamera(false);
        CameraManager::SetCullingMask(LayerNumber::MapMask);
    }
    ~BattleActionTest() override {
        battle->Destroy();
        for (const CharacterPtr& character : {player, friendly, enemy, other}) // breaks reference cycles
            character->Destroy();
    }

    // Creates a character with 1000 hit points that is already in battle state. The battle context
    // has to be initialized before its fields are set, and the UI must exist because the list of
    // reserved popups needs it.
    CharacterPtr Add(CharacterType type, std::int32_t id, engine::Vector3 position) {
        const auto character = std::make_shared<Character>(engine::SceneObject::Create("Fighter"), type);
        character->SetNetworkId(id);
        character->SetPosition(position);
        character->InitBattleContext();
        character->battleContext->battle = &*battle;
        character->battleContext->popupReserveList->Init(battle->uiBattle);
        // Hit points are kept twice, in the battle status and in the character itself, so both
        // start with the same values. The tests read those of the character.
        character->battleContext->battleStatus->currentMaxHitPoint = character->maxHitPoint = 1000;
        character->battleContext->battleStatus->SetCurrentHitPoint(1000);
        character->SetHitPoint(1000);
        character->state = CharacterStateId::Battle;
        battle->battleCharacters.push_back(character);
        return character;
    }
    // Adds a skill, and returns its ID. If `script` is empty, the skill's script file is missing.
    std::int32_t AddSkill(const std::string& script, std::int32_t allStopMsTime = 0) {
        SkillData& skill = GlobalData::masterDatas->masterCardData->records.emplace_back();
        // The ID follows from the size of the table after the new record was added. In an empty
        // table the first skill gets 1 + 1000 = 1001, so IDs up to 1000 are never given out here.
        skill.id = static_cast<std::int32_t>(GlobalData::masterDatas->masterCardData->records.size()) + 1000;
        skill.allStopMsTime = allStopMsTime;
        // The script name contains the ID, so each skill looks for a file of its own, such as
        // skill_1001.lua.
        skill.effectScriptName = "skill_" + std::to_string(skill.id);
        if (!script.empty())
            AddBundle("scripts/skill/" + skill.effectScriptName + ".lua", {{skill.effectScriptName + ".lua", script}});
        return skill.id;
    }

    // Builds an action with a single target and one result for it. Without effects the result is
    // empty, which suits reports that only announce a skill. Tests with more targets append
    // further results themselves.
    ActionData MakeAction(std::int32_t skillId, const CharacterPtr& attacker, const CharacterPtr& target,
                          std::vector<ParameterEffectInfo> effects = {}) {
        ActionData action;
        action.actionId = skillId;
        action.attackerId = attacker->NetworkId();
        action.targetId = target->NetworkId();
        action.attackCount = 1;
        action.results.push_back({.targetId = action.targetId, .effectInfos = std::move(effects)});
        return action;
    }
    static ParameterEffectInfo Damage(std::int32_t value) {
        return {.type = ParameterEffectType::Damage, .value1 = value};
    }
    // Takes the action by value, so a test can report the same action twice: first with
    // AttackWarining, when the attacker begins to prepare the skill, and then with Success, when
    // the results are known. Both response fields get the same value.
    void Report(ActionData action, ActionResponse response = ActionResponse::Success) {
        action.originalActionResponse = action.actionResponse = response;
        battle->actionController->AddActionData(std::make_shared<ActionData>(std::move(action)));
    }

    // Plays the given time in frames of 1/60 s. The effects and the actions belong to a battle
    // that the tests built themselves, so they are updated here by hand after each frame of the
    // driver.
    void Run(float seconds) {
        for (; seconds > 0; seconds -= 1 / 60.f) {
            driver->Skip(1);
            battle->effectController->Update();
            battle->actionController->Update(*battle->paletteController, false);
        }
    }
    // Runs in steps of 0.1 s until no action is left, for 20 s by default, which is at most 200
    // steps. An action that never finishes therefore fails the expectation below instead of
    // hanging the test.
    void RunToTheEnd(float seconds = 20) {
        for (int i = 0; i < seconds * 10 && !battle->actionController->IsEmptyAction(); ++i)
            Run(0.1f);
        EXPECT_TRUE(battle->actionController->IsEmptyAction());
    }

    // The order of these members matters: the log and the missions are initialized from `saveData`
    // and `context`, which must be declared before them.
    SaveData& saveData = *GlobalData::saveData;
    FieldContext context;
    UILogWindowController log{saveData.chatLogMessages};
    MissionAchievementManager missions{context, *GlobalData::masterDatas, saveData};
    UserData user;
    BattleResource resources;
    // Optional, because a battle can only be created once the constructor has filled the context.
    std::optional<BattleMain> battle;
    CharacterPtr player, friendly, enemy, other;
};

TEST_F(BattleActionTest, AppliesDamageAtTheTimeInTheScript) {
    // The half second of SkillOnStart passes while the action waits for its result. The hit is due
    // another 0.5 s after the result has come, so the enemy is unharmed after 0.3 s and hit after
    // 0.6 s.
    const std::int32_t skill = AddSkill(
        "function SkillOnStart() SkillPlayScriptTime(0.5) end "
        "function SkillOnArriveAll() SkillPlayDamage(0.5, 512) end");
    ActionData action = MakeAction(skill, player, enemy, {Damage(300)});
    // The three attacks share one Damage(300), so the enemy loses 300 in total and still has 700
    // at the end.
    action.attackCount = 3;
    Report(action, ActionResponse::AttackWarining);
    Run(2);
    EXPECT_TRUE(battle->actionController->IsEmptyAction()); // the action waits for the server's result
    EXPECT_TRUE(player->skillScriptExecute);
    EXPECT_EQ(battle->actionController->GetUsingSkillIDList(0), std::vector{skill});
    Report(action);
    Run(0.3f);
    EXPECT_EQ(enemy->hitPoint, 1000);
    Run(0.3f);
    EXPECT_EQ(enemy->hitPoint, 700); // the skill has applied the first of its results
    EXPECT_FALSE(battle->actionController->IsEmptyAction());
    RunToTheEnd();
    EXPECT_EQ(enemy->hitPoint, 700);
    EXPECT_FALSE(player->skillScriptExecute);
    EXPECT_FALSE(saveData.chatLogMessages.records.empty());
}

// There are four kinds of log lines each about the player, the party and enemies, and a setting for each of the twelve.
TEST_F(BattleActionTest, LogsOnlyActionsEnabledInSettings) {
    using Tag = UIConfigData::ConfigTag;
    const std::int32_t skill = AddSkill("function SkillOnArriveAll() end");
    const ParameterEffectInfo effects[] = {Damage(1),
                                           {.type = ParameterEffectType::AddCureHitPoint, .value1 = 1},
                                           {.type = ParameterEffectType::AddAttack, .value1 = 1},
                                           {.type = ParameterEffectType::AddAttack, .value1 = -1}};
    // One setting at a time is switched off, and the loop turns it on again before the next one.
    // The settings are consecutive tags that begin with the damage taken by the player.
    for (std::size_t setting = 0; setting < 12; ++setting) {
        const Tag tag{static_cast<int>(Tag::BATTLE_LOG_FILTER_DAMAGE_TAKEN_SELF) + static_cast<int>(setting)};
        UIConfigItemDataList::Store(tag, 0, saveData.configData);
        std::string lines;
        // Effects form the outer loop and targets the inner one, so digit number effect * 3 +
        // target belongs to the setting of the same number. Setting 4 is the healing (1) of the
        // friend (1) and gives "222212222222".
        for (const ParameterEffectInfo& effect : effects)
            for (const CharacterPtr& target : {player, friendly, enemy}) {
                // Cleared before each action, so the size counts the lines of this action alone:
                // one for the skill and one for the effect.
                saveData.chatLogMessages.records.clear();
                Report(MakeAction(skill, other, target, {effect}));
                RunToTheEnd();
                lines += std::to_string(saveData.chatLogMessages.records.size());
            }
        // Each digit is a number of log lines. If the setting hides the effect's line, only the skill's line is left.
        EXPECT_EQ(lines, std::string(setting, '2') + "1" + std::string(11 - setting, '2'));
        UIConfigItemDataList::Store(tag, 1, saveData.configData);
    }
}

TEST_F(BattleActionTest, AppliesResultsInServerOrder) {
    // This script plays no damage itself, so its results are applied only when its two seconds are
    // over.
    const std::int32_t slow = AddSkill("function SkillOnArriveAll() SkillPlayScriptTime(2) end");
    const std::int32_t quick = AddSkill("function SkillOnArriveAll() end");
    Report(MakeAction(slow, player, enemy, {Damage(100)}));
    Report(MakeAction(quick, friendly, enemy, {{.type = ParameterEffectType::Death}}));
    // After one second the quick skill could long have finished, but its Death must not overtake
    // the damage that was reported before it. The enemy thus still has all 1000 hit points.
    Run(1);
    EXPECT_EQ(enemy->hitPoint, 1000);
    RunToTheEnd();
    EXPECT_EQ(enemy->hitPoint, 0);
    EXPECT_TRUE(enemy->isDead);
}

// Whatever the script of a skill does, the battle continues, and the skill's results are applied.
TEST_F(BattleActionTest, ContinuesAfterBrokenSkillScripts) {
    // The faults range from a missing file and a syntax error through endless loops to calls with
    // unusable arguments. The endless loops show that the controller has to stop a script by
    // itself, since otherwise RunToTheEnd would not return or would run out of time.
    const struct {
        const char* fault;
        const char* script;
    } cases[] = {
        {"missing", ""},
        {"no Lua", "function SkillOnStart("},
        {"no functions", "x = 1"},
        {"fails", "function SkillOnStart() nobody.knows() end"},
        {"without end", "function SkillOnArriveAll() while true do end end"},
        {"asks for too much", "function SkillOnStart() while true do SkillPlayScriptTime(1) end end"},
        {"called too early", "SkillPlayDamage(0, 512) SkillGetGender(256)"},
        {"nobody is meant",
         "function SkillOnArriveAll() SkillPlayDamage(0, 768) SkillPlayDamage(0, 513) "
         "SkillPlayMotion(0, 0, 99, 7) SkillCameraSetPosition(0, 300, 0, 0, 0, 0, 600) end"},
        {"missing effect",
         "function SkillOnArriveAll() SkillPlayEffectForCharaBoneTrace(0, 'none', 512, 0, 0, 0, 0, 1)"
         " SkillEndEffect(0.1, 1) end"},
        {"strange numbers",
         "function SkillOnArriveAll() SkillImageColorTo(0, 0/0, 1, 1, 1, 1, 0) "
         "SkillCharacterAttachWeapon(0, 256, 77, true) SkillPlaySE(0, -5, 0) end"},
    };
    // The enemy is not healed between the cases, so the expected value falls with each of them:
    // 990 after the first and 900 after the tenth.
    std::int32_t hitPoint = 1000;
    for (const auto& [fault, script] : cases) {
        Report(MakeAction(AddSkill(script), player, enemy, {Damage(10)}));
        RunToTheEnd();
        EXPECT_EQ(enemy->hitPoint, hitPoint -= 10) << fault;
        EXPECT_FALSE(player->skillScriptExecute) << fault;
    }
    // AddSkill gives out only IDs above 1000, so 999 has no record. The action still has to leave
    // the queue, but its damage is not applied and the enemy keeps 900.
    Report(MakeAction(999, player, enemy, {Damage(10)})); // an unknown skill
    RunToTheEnd();
    EXPECT_EQ(enemy->hitPoint, hitPoint);
}

TEST_F(BattleActionTest, PausesOtherActionsDuringAllStopSkill) {
    const std::int32_t slow = AddSkill("function SkillOnArriveAll() SkillPlayDamage(0.5, 512) end");
    // The second argument makes this a skill that stops all others, for 1000 ms.
    const std::int32_t great = AddSkill("function SkillOnArriveAll() SkillPlayDamage(1, 512) end", 1000);
    Report(MakeAction(slow, enemy, player), ActionResponse::AttackWarining); // another character prepares a skill
    Run(0.5f);
    Report(MakeAction(great, player, enemy, {Damage(100)}));
    Run(0.1f);
    EXPECT_TRUE(battle->allStop);
    // The result of the slow skill comes during the stop. Its hit would be due 0.5 s later, yet
    // the player is unharmed after 0.8 s because the action is paused. It is only delayed, not
    // lost: the player has 1000 - 40 = 960 in the end.
    Report(MakeAction(slow, enemy, player, {Damage(40)}));
    Run(0.8f);
    EXPECT_EQ(player->hitPoint, 1000);
    RunToTheEnd();
    EXPECT_FALSE(battle->allStop);
    EXPECT_EQ(enemy->hitPoint, 900);
    EXPECT_EQ(player->hitPoint, 960);
}

TEST_F(BattleActionTest, PlaysAllStopSkillsOneAfterAnother) {
    const std::int32_t first = AddSkill("function SkillOnArriveAll() SkillPlayDamage(0.5, 512) end", 1000);
    const std::int32_t second = AddSkill("function SkillOnArriveAll() SkillPlayDamage(1, 512) end", 1000);
    // Three characters prepare such skills at once, and the first to be announced gets the stop.
    // The third uses the same skill as the second, so its cancellation must not take the friend's
    // action with it.
    Report(MakeAction(first, player, enemy), ActionResponse::AttackWarining);
    Report(MakeAction(second, friendly, enemy), ActionResponse::AttackWarining);
    Report(MakeAction(second, other, player), ActionResponse::AttackWarining);
    Run(0.1f);
    EXPECT_EQ(battle->allStopSkillId, first);
    Report(MakeAction(second, other, player), ActionResponse::SuddenEffect); // cancels a skill that was still waiting
    Run(0.1f);
    EXPECT_EQ(battle->allStopSkillId, first);
    Report(MakeAction(first, player, enemy, {Damage(100)}));
    Report(MakeAction(second, friendly, enemy, {Damage(100)}));
    // The first hit is due 0.5 s after its result and has landed by now. The second skill could
    // not start before the first was over, and its own hit takes a full second, so the enemy has
    // lost only 100 and the battle is still stopped.
    Run(0.8f);
    EXPECT_EQ(enemy->hitPoint, 900);
    EXPECT_TRUE(battle->allStop);
    EXPECT_EQ(battle->allStopSkillId, second);
    RunToTheEnd();
    EXPECT_EQ(enemy->hitPoint, 800);
    EXPECT_FALSE(battle->allStop);
}

TEST_F(BattleActionTest, PlaysTheAllStopSkillThatIsReadyFirst) {
    // The slow skill is announced first and has no script. If the quick one had to wait for its
    // turn, it would wait for a result that never comes, and RunToTheEnd would give up.
    const std::int32_t slow = AddSkill("", 1000);
    const std::int32_t quick = AddSkill("function SkillOnArriveAll() SkillPlayDamage(0.5, 512) end", 1000);
    Report(MakeAction(slow, player, enemy), ActionResponse::AttackWarining);
    Report(MakeAction(quick, friendly, enemy), ActionResponse::AttackWarining);
    Run(0.1f);
    Report(MakeAction(quick, friendly, enemy, {Damage(1000)})); // defeats the enemy, so the slow skill gets no result
    RunToTheEnd();
    EXPECT_EQ(enemy->hitPoint, 0);
}

TEST_F(BattleActionTest, FindsScriptsInThePack) {
    // The skill has no script file of its own, so the pack is the only place where the script can
    // be found. The entry there carries the additional ending .bytes.
    const std::int32_t skill = AddSkill("");
    AddBundle("scripts/skill/skill_pack", {{"skill_" + std::to_string(skill) + ".lua.bytes",
                                            "function SkillOnArriveAll() SkillPlayDamage(0.5, 512) end"}});
    battle->actionController->LoadScriptPack(resources);
    // The pack is loaded over several frames. The loop waits up to 10 s for it before the action
    // is reported, because the skill needs the script as soon as it starts.
    for (int i = 0; i < 100 && !battle->actionController->IsReadyScriptPack(); ++i)
        Run(0.1f);
    Report(MakeAction(skill, player, enemy, {Damage(100)}));
    Run(0.3f);
    EXPECT_EQ(enemy->hitPoint, 1000); // without a script, the hit would have been immediate
    RunToTheEnd();
    EXPECT_EQ(enemy->hitPoint, 900);
}

// A new enemy may take the slot of a defeated one before the client has noticed.
TEST_F(BattleActionTest, ReportsNewTargetAfterTheOldOneIsGone) {
    UIBattleControlPanel& control = *battle->uiBattle->uiControlPanel;
    control.eachBattleInit(user.autoBattleData);
    control.endFirstTurn();
    InputBattleButton input;
    control.addEnemy(enemy);
    control.calledEveryFrame(input);
    EXPECT_EQ(input.TargetId, 101);
    input.Reset();
    control.calledEveryFrame(input);
    EXPECT_EQ(input.TargetId, 0);
    enemy->Destroy();
    control.addEnemy(other);
    control.calledEveryFrame(input);
    EXPECT_EQ(input.TargetId, 102);
    EXPECT_EQ(control.getSelectedTargetIndex(), 0);
}

// The list of active effects can be opened just as the last effect ends.
TEST_F(BattleActionTest, UpdatesTheListOfActiveEffects) {
    LegacyUIBattleBuffList list(UICanvasManager::getCanvas(UICanvasList::UICANVAS_BATTLE_PARTY_STATUS_PANEL),
                                *context.messageResource, *context.uiCreator);
    BattleStatusEffectList& effects = player->battleContext->battleStatus->buffStatus;
    // Goes from an empty list to one effect and back, so that the update has to add the entry as
    // well as remove it again.
    for (const bool hasAny : {false, true, false}) {
        effects.Clear();
        if (hasAny)
            effects.AddStatus(BattleStatusEffectRemoveType::Time, 1,
                              {.type = ParameterEffectType::AddAttack, .value1 = 5, .value2 = 60'000});
        list.Update(effects);
        driver->Frames(2);
        EXPECT_EQ(IsShown(FieldMsgNo{3703}), hasAny);
    }
    list.Destroy();
}

TEST_F(BattleActionTest, RestoresMapCameraAndPositionsAfterAbortedScript) {
    // The script hides the map, moves the enemy to x = 50 and takes over the camera, and then
    // stays active for 5 s. It never undoes any of this itself.
    const std::int32_t skill = AddSkill(
        "function SkillOnArriveAll() SkillSetMapRenderFlag(0, false) SkillSetOneShotKillRenderFlag(0, true) "
        "SkillSetCharacterOneShotKillFlag(0, 512, true) SkillSetCharacterPosition(0.1, 512, 50, 0, 0) "
        "SkillCameraSetPosition(0, 256, 0, 0, 0, 0, 512, 0, 0, 0, 0) SkillPlayScriptTime(5) end");
    Report(MakeAction(skill, player, enemy, {Damage(10)}));
    Run(0.5f);
    EXPECT_FALSE(CameraManager::IsBattleCamera());
    EXPECT_FALSE(CameraManager::IsCullingMask(LayerNumber::MapMask));
    EXPECT_EQ(enemy->GetPosition().x, 50);
    // The script has more than four seconds left at this point. A tenth of a second later the
    // action must be gone, with the camera, the map layer and the enemy's position as they were
    // before the skill.
    player->state = CharacterStateId::BattleResultDead; // the attacker has left the battle after being defeated
    Run(0.1f);
    EXPECT_TRUE(battle->actionController->IsEmptyAction());
    EXPECT_TRUE(CameraManager::IsBattleCamera());
    EXPECT_TRUE(CameraManager::IsCullingMask(LayerNumber::MapMask));
    EXPECT_EQ(enemy->GetPosition().x, 0);
}

TEST_F(BattleActionTest, ScriptsCanQueryAttackersAndTargets) {
    // The script checks the answers itself and plays its damage only if all of them are right. The
    // distance is 4 because attacker and target stand at z = -2 and z = 2. A code with a fraction,
    // such as 256.7, must be accepted as well.
    const std::int32_t skill = AddSkill(
        "function SkillOnArriveAll() "
        "if SkillGetAttackerNum() == 1 and SkillGetTargetNum() == 1 and SkillIsEnemy(512) and not SkillIsEnemy(256.7) "
        "and SkillIsControllingCharacter(256) and not SkillIsControllingCharacter(257) and not SkillIsEnemy(514) "
        "and math.abs(SkillCalcCharactersDistance(256, 512) - 4) < 0.01 and SkillCalcCharactersDistance(256, 0) == 0 "
        "then SkillPlayDamage(0, 512) SkillPlayDamageByIndex(0, 513, 1) SkillPlayScriptTime(1) end end");
    ActionData action = MakeAction(skill, player, enemy, {Damage(10)});
    action.subAttackerId = 2;
    // Two hits on the same enemy, told apart by their index. The script plays only index 1 at
    // first, so 1000 - 30 = 970 remain. If a query had failed, both hits would be applied without
    // the wait, giving 950 already at the first check.
    action.results.push_back({.targetId = 102, .effectInfos = {Damage(20), Damage(30)}});
    action.results.back().effectInfos[1].index = 1;
    action.results.push_back({.targetId = 2, .effectInfos = {Damage(1)}}); // target 2 is on the attacker's side
    Report(action);
    Run(0.5f);
    EXPECT_EQ(enemy->hitPoint, 990);
    EXPECT_EQ(other->hitPoint, 970);
    // Results that the script did not play are applied when it ends: the other 20 for enemy 102
    // and the 1 for the friend.
    RunToTheEnd();
    EXPECT_EQ(other->hitPoint, 950);
    EXPECT_EQ(friendly->hitPoint, 999);
}

// Only enemies of the wanted kind count, and only those of battles that were won. The count survives a new login.
TEST_F(BattleActionTest, CountsWantedEnemiesInTimedDungeons) {
    constexpr std::int32_t wanted = 5, unwanted = 6;
    QuestEventData& dungeon = GlobalData::masterDatas->masterQuestEventData->records.emplace_back();
    dungeon.id = dungeon.mapId = 70;
    dungeon.targetEnemyId = wanted;
    StoryProgressPacket progress;
    progress.flags.resize(3072);
    saveData.FromPacket(progress);
    NetworkCommandBuffer requests;
    QuestEventManager dungeons, stored;
    context.sendBuffer = &requests;
    context.questEventManager = &dungeons;
    dungeons.SetSelectedQuestEventId(dungeon.id);
    dungeons.SetQuestEventDatasBeforeDeperture(1, {}, 0, {}, *context.masterDatas, saveData);
    using Reason = BattleFinishedDisplayReason;
    const struct {
        Reason reason;
        std::vector<std::int32_t> enemies;
        std::int32_t count; // afterwards
    } cases[] = {{Reason::Win, {wanted, unwanted, wanted}, 2},
                 {Reason::Escape, {wanted}, 2},
                 {Reason::Lose, {wanted}, 2},
                 {Reason::NextWave, {unwanted, wanted}, 3},
                 {Reason::Win, {unwanted}, 3}};
    for (const auto& [reason, enemies, count] : cases) {
        ActionFinishedEvent end;
        end.Message = reason;
        end.enemyIds = enemies;
        battle->OnRecvActionFinishedEvent(end);
        // Loads the count from the save data into a second manager, as after a new login. It must
        // agree after each battle, so the count has to be saved at once.
        stored.Load(dungeon.mapId, *context.masterDatas, saveData);
        EXPECT_EQ(dungeons.EventData.subduedEnemyCount, count);
        EXPECT_EQ(stored.EventData.subduedEnemyCount, count);
    }
}

} // namespace
} // namespace game
