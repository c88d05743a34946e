/*
 * Runs scripts command by command and checks their conditions, the menus they open and their
 * effects on quests, triggers, characters and the interface. There are two ways in:
 * ExecuteQuestEvent runs commands at once and returns their answers, while StartScript leaves the
 * work to later updates and can wait for menus or time. Commands are built in memory as the script
 * of one quest. Most tests use a recorder in place of the field, and the last ones run within the
 * loaded client because they need its messages, panels or frames.
 */
#include "app/GlobalData.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/BuildMessage.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "field/NavigateInfo.h"
#include "field/map/MapObjectResource.h"
#include "field/map/TriggerManager.h"
#include "field/map/TriggerVolume.h"
#include "field/quest/OfferQuest.h"
#include "field/quest/QuestManager.h"
#include "field/script/MapScriptPlayer.h"
#include "field/script/RecordedField.h"
#include "field/script/ScriptEventPlayer.h"
#include "net/NetworkCommandBuffer.h"
#include "net/command/RequestReceiver.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/message/UIPopupMessageManager.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using Condition = ScriptEventConditionType;
using Execute = ScriptEventExecuteType;
using Logical = ScriptEventLogicalOperator;
using Operator = ScriptEventComparisonOperator;
using Command = ScriptEventTimingCommandData;
using Timing = ScriptEventTiming;

// Tests put a command that sets doneFlag behind the one they examine; once it is set, the script
// has got past that command.
constexpr std::int32_t ownQuest = 5, doneFlag = 1000;

Command MakeCommand(Execute type, std::array<std::int32_t, 5> values = {}) {
    Command command;
    command.executeType = type;
    // Member pointers let the loop fill the five numbered fields from a list. Values that a caller
    // leaves out are 0.
    std::int32_t Command::*const fields[] = {&Command::executeValue1, &Command::executeValue2, &Command::executeValue3,
                                             &Command::executeValue4, &Command::executeValue5};
    for (std::size_t i = 0; i < values.size(); ++i)
        command.*fields[i] = values[i];
    return command;
}
// Nothing runs before a condition has held, so the first command of a script needs one. Those
// after it need none of their own.
Command MakeFirst(Command command) {
    command.conditionType = Condition::AlwaysTrue;
    return command;
}

// Provides a field that runs the script of a quest.
struct ScriptField {
    // Connects the context to objects of this struct. Their addresses stay valid because the body
    // runs after all members have been built.
    ScriptField() {
        context.sendBuffer = &server.requests;
        context.userData = &userData;
        context.gameConfigData = &gameConfigData;
        context.navigateInfo = &navigateInfo;
        context.mapObjectResource = &mapObjects;
        context.mapScriptPlayer = &mapScriptPlayer;
        context.triggerManager = &triggerManager;
        context.characterManager = &characters;
        context.sceneList = &field.sceneList;
        context.sceneDirector = &field;
        context.scriptField = &field;
        context.serverDateTime = DateTime(2024, 3, 6, 10); // a Wednesday
        for (const std::int32_t id : {ownQuest, 7}) {
            QuestData quest;
            quest.id = id;
            quest.clearBitNum = id;
            masterDatas.masterQuestData->records.push_back(quest);
            saveData.SetQuestOffer(id);
        }
        StoryProgressPacket packet;
        packet.flags.resize(3072);
        saveData.FromPacket(packet);
        // The quests are offered after the packet has been taken over and before LoadOfferQuest,
        // which reads them from the save data.
        for (const std::int32_t id : {ownQuest, 7})
            saveData.SetQuestOffer(id);
        questManager.LoadOfferQuest();
    }

    // Replaces all quest scripts with this one, so a second call discards the earlier commands and
    // quest 7 has no script.
    void SetCommands(std::vector<Command> commands) {
        ScriptEventData script;
        script.id = ownQuest;
        script.timings.push_back({Timing::Talk, std::move(commands)});
        masterDatas.masterQuestScriptData->records = {script};
    }
    // Only starts the script; its commands wait for the first Update. The 30 serves as the
    // character and 40 as the second argument.
    void Play(std::vector<Command> commands) {
        SetCommands(std::move(commands));
        player.StartScript(ScriptEventType::Quest, ownQuest, Timing::Talk, 30, 40);
    }
    // Returns whether the condition holds. The script's arguments are 30 and 40.
    bool IsAchieved(Condition type, Operator comparison, std::int32_t value, std::int32_t arg1 = 0,
                    std::int32_t arg2 = 0) {
        // The command answers with trigger 1 when its condition lets it run, so an answer that
        // isn't empty means that the condition holds. The test's script is replaced by this single
        // command.
        Command command = MakeCommand(Execute::SetTrigger, {1});
        command.conditionType = type;
        command.conditionArg1 = arg1;
        command.conditionArg2 = arg2;
        command.compOperator = comparison;
        command.compValue = value;
        SetCommands({command});
        return !player.ExecuteQuestEvent(ownQuest, Timing::Talk, 30, 40).empty();
    }

    MasterDatas masterDatas;
    SaveData saveData;
    UserData userData;
    GameConfigData gameConfigData;
    RequestReceiver server;
    NavigateInfo navigateInfo;
    MapObjectResource mapObjects;
    RecordedField field;
    FieldContext context;
    // The manager and the players are given the objects above them and must be declared after
    // those.
    QuestManager questManager{context, navigateInfo, masterDatas, saveData};
    ScriptEventPlayer player{context, questManager, masterDatas, saveData};
    // Has a player of its own, so a map script doesn't take the place of the quest script under
    // test.
    MapScriptPlayer mapScriptPlayer{std::make_unique<ScriptEventPlayer>(context, questManager, masterDatas, saveData)};
    TriggerManager triggerManager;
    CharacterManager characters;
};

// The field is a separate base without a link to the test framework, so it can also be combined
// with the fixture of the loaded client further down.
struct ScriptEventPlayerTest : testing::Test, ScriptField {};

// A command whose condition compares the script's first argument, which is 30.
struct ArgumentCommand {
    std::int32_t label = 0;
    // Joins the command's condition with the state that the earlier commands left.
    Logical logical = Logical::None;
    std::int32_t argument = 0; // required value; 0: the command has no condition
    Execute execute = Execute::None;
    std::int32_t value = 0;
};

TEST_F(ScriptEventPlayerTest, RunsCommandsWhoseConditionsHold) {
    // ExecuteQuestEvent returns the values of these commands in the order they ran, so they show
    // which commands were reached.
    constexpr auto Answer = Execute::SetTrigger;
    // A state runs through each list. In the second case 30 matches, so 1 and the unconditional 2
    // are answered, then 31 fails and blocks 3. With "and" both conditions must hold, with "or"
    // one is enough. The jump to label 7 skips a failing condition and keeps the state that held
    // before it, which gives 2 and 3. Labels are searched forward, so a jump to one further up
    // ends without an answer.
    const struct {
        const char* name;
        std::vector<ArgumentCommand> commands;
        std::vector<std::int32_t> answers;
    } cases[] = {
        {"nothing holds at first", {{.execute = Answer, .value = 1}}, {}},
        {"a condition holds for what follows",
         {{.argument = 30, .execute = Answer, .value = 1},
          {.execute = Answer, .value = 2},
          {.argument = 31},
          {.execute = Answer, .value = 3}},
         {1, 2}},
        {"and", {{.argument = 30}, {.logical = Logical::And, .argument = 31, .execute = Answer, .value = 1}}, {}},
        {"and after nothing",
         {{.argument = 31}, {.logical = Logical::And, .argument = 30, .execute = Answer, .value = 1}},
         {}},
        {"or", {{.argument = 30}, {.logical = Logical::Or, .argument = 31, .execute = Answer, .value = 1}}, {1}},
        {"a label leads on, past conditions",
         {{.argument = 30, .execute = Execute::MoveLabel, .value = 7},
          {.argument = 31},
          {.execute = Answer, .value = 1},
          {.label = 7, .execute = Answer, .value = 2},
          {.execute = Answer, .value = 3}},
         {2, 3}},
        {"a label behind is never reached",
         {{.label = 7, .argument = 30}, {.execute = Execute::MoveLabel, .value = 7}, {.execute = Answer, .value = 1}},
         {}},
        {"the end",
         {{.argument = 30, .execute = Answer, .value = 1},
          {.execute = Execute::ScriptEnd},
          {.execute = Answer, .value = 2}},
         {1}},
        {"a wait ends what is asked at once",
         {{.argument = 30, .execute = Execute::Wait, .value = 9}, {.execute = Answer, .value = 2}},
         {}},
    };
    for (const auto& test : cases) {
        std::vector<Command> commands;
        for (const ArgumentCommand& command : test.commands) {
            Command& data = commands.emplace_back(MakeCommand(command.execute, {command.value}));
            data.label = command.label;
            data.logicalOperator = command.logical;
            // An argument of 0 leaves the condition out, so the command follows the current state
            // instead of comparing with 0.
            data.conditionType = command.argument ? Condition::CharacterId : Condition::None;
            data.compOperator = Operator::Equal;
            data.compValue = command.argument;
        }
        SetCommands(commands);
        EXPECT_EQ(player.ExecuteQuestEvent(ownQuest, Timing::Talk, 30, 40), test.answers) << test.name;
    }
}

TEST_F(ScriptEventPlayerTest, ChecksWithoutRunningWhetherACommandWouldRun) {
    const auto check = [this] {
        return player.CheckExecuteScriptEvent(ScriptEventType::Quest, ownQuest, Timing::Talk, 30, 40);
    };
    // The flag command stands before a condition has held, and the command that holds has nothing
    // to execute, so nothing would run.
    SetCommands({MakeCommand(Execute::SetGlobalFlagOn, {doneFlag}), MakeFirst({})});
    EXPECT_FALSE(check());
    // In this order the condition comes first and the flag command follows from it. The flag stays
    // off all the same, because checking must not run anything.
    SetCommands({MakeFirst({}), MakeCommand(Execute::SetGlobalFlagOn, {doneFlag})});
    EXPECT_TRUE(check());
    EXPECT_FALSE(saveData.IsGlobalFlag(doneFlag));
    // Character scripts are kept apart from quest scripts, so the same id finds nothing here.
    EXPECT_FALSE(player.CheckExecuteActorEvent(ownQuest, Timing::Talk, 30, 40));
}

TEST_F(ScriptEventPlayerTest, OpensMenusAndWaitsForThem) {
    // The text is what the recorder notes. The version is the lowest network version that offers
    // the menu, with 0 for a menu that isn't tied to one.
    const struct {
        Execute type;
        const char* calls;
        std::int32_t version = 0;
    } cases[] = {
        {Execute::CharacterCreate, "CharacterCreate 1 1 1"},
        {Execute::LoginBonusTutorial, "LoginBonus 1"},
        {Execute::JobChange, "CloseSidePanel JobChange"},
        {Execute::Bond, "CloseSidePanel BondCreate 0"},
        {Execute::WarpMenu, "CloseSidePanel Warp 0"},
        {Execute::Noticeboard, "CloseSidePanel NoticeBoard 1"},
        {Execute::Market, "CloseSidePanel Market 1 2"},
        {Execute::BlackSmith, "CloseSidePanel Smith 0 3"},
        {Execute::BuildUp, "CloseSidePanel Smith 0 0"},
        {Execute::OverLimit, "CloseSidePanel Smith 0 1"},
        {Execute::BlackSmithEquipDerivation, "CloseSidePanel Smith 0 2", 129},
        {Execute::ItemSynthesisTutorial, "Synthesis 1 2"},
        {Execute::MovementTutorial, "Movement"},
        {Execute::HarvestTutorial, "Harvest 1 2 3"},
        {Execute::QuestMenuTutorial, "QuestMenu"},
        {Execute::PresentTutorial, "Present 1 2"},
        {Execute::FriendTutorial, "Friend 1"},
        {Execute::LikeTutorial, "Like 1"},
        {Execute::AvatarTutorial, "Avatar 1"},
        {Execute::GachaTutorial, "Gacha 1"},
        {Execute::NpcShop, "CloseSidePanel NpcShop 0 1"},
        {Execute::Warehouse, "CloseSidePanel Warehouse 0 1 2", 15},
        {Execute::Housing, "CloseSidePanel Housing", 21},
        {Execute::BoxGacha, "CloseSidePanel BoxGacha 0 1", 34},
        {Execute::BondAutoRecruitment, "CloseSidePanel BondRecruitment", 41},
        {Execute::BondHideout, "CloseSidePanel BondHideout 0", 139},
        {Execute::CutScene, "Cutscene 1"},
        {Execute::QuestReward, "Reward 1 1"},
        {Execute::CanGetQuestReward, "CanGetReward 1"},
        {Execute::SetHomePoint, "HomePoint 1"},
        {Execute::ReceiveAssistant, "Assistant 1", 9},
        {Execute::DresserMenu, "CloseSidePanel Dresser", 45},
        {Execute::LotteryShop, "CloseSidePanel Lottery 0 1", 50},
        {Execute::Blackjack, "CloseSidePanel Blackjack", 57},
        {Execute::Roulette, "CloseSidePanel Roulette", 58},
        {Execute::NumbersBuy, "CloseSidePanel Buy 1", 59},
        {Execute::NumbersExchange, "CloseSidePanel Exchange 1", 59},
        {Execute::JukeboxMenu, "CloseSidePanel Jukebox", 68},
        {Execute::JobWeaponMenu, "CloseSidePanel JobWeapon", 70},
        {Execute::JobWeaponQuestMenu, "CloseSidePanel JobWeaponQuest", 70},
        {Execute::JobWeaponReselectionMenu, "CloseSidePanel JobWeaponAbility", 70},
        {Execute::Slot, "CloseSidePanel Slot 1", 93},
        {Execute::EquipRecycleMenu, "CloseSidePanel Recycle", 110},
        {Execute::QuestSkip, "CloseSidePanel QuestSkip 1 2 3 1", 116},
        {Execute::HistoryScriptChoices, "CloseSidePanel History 0 1"},
    };
    for (const auto& test : cases) {
        // Five different values show which of them a menu receives and in what order. Where it
        // takes a truth value, a number other than 0 becomes 1: the 4 for QuestSkip ends up as the
        // last 1 in "1 2 3 1".
        const std::vector<Command> commands{MakeFirst(MakeCommand(test.type, {1, 2, 3, 4, 5})),
                                            MakeCommand(Execute::SetGlobalFlagOn, {doneFlag})};
        // High enough for each menu in the table. It is set again in each round because the second
        // half lowers it.
        gameConfigData.SetNetworkVersion(143);
        Play(commands);
        // Several updates show that an open menu holds the script back and isn't opened anew in
        // each frame; the noted text must contain the call once.
        for (int frame = 0; frame < 3; ++frame)
            player.Update();
        EXPECT_EQ(field.TakeCalls(), test.calls);
        EXPECT_FALSE(saveData.IsGlobalFlag(doneFlag)) << test.calls;
        field.Finish();
        // One Update notices that the menu has finished and another gives the script time to move
        // on to the flag.
        player.Update();
        player.Update();
        EXPECT_TRUE(saveData.IsGlobalFlag(doneFlag)) << test.calls;
        saveData.SetGlobalFlag(doneFlag, false);

        if (test.version == 0)
            continue;
        // One version below the required one, the menu must be passed over without a call. For
        // BoxGacha that is 33 instead of 34.
        gameConfigData.SetNetworkVersion(test.version - 1);
        Play(commands);
        // A menu that is passed over still takes up its frame, so the flag is set by the second
        // Update and not by the first.
        player.Update();
        EXPECT_FALSE(saveData.IsGlobalFlag(doneFlag)) << test.calls;
        player.Update();
        EXPECT_TRUE(saveData.IsGlobalFlag(doneFlag)) << test.calls;
        EXPECT_EQ(field.TakeCalls(), "");
        saveData.SetGlobalFlag(doneFlag, false);
    }
}

TEST_F(ScriptEventPlayerTest, ReceivesMenuResults) {
    // Pairs each menu with the condition that reads its result. The two reward menus share a
    // condition, so the 3 of one must be gone when the next begins.
    const struct {
        Execute menu;
        Condition condition;
    } cases[] = {
        {Execute::QuestReward, Condition::QuestRewardResult},
        {Execute::CanGetQuestReward, Condition::QuestRewardResult},
        {Execute::QuestSkip, Condition::QuestSkipResult},
        {Execute::HistoryScriptChoices, Condition::ChoiceTag},
    };
    for (const auto& [menu, condition] : cases) {
        context.scriptResult.Set({9}); // a result that the script hasn't requested
        // The cutscene after the menu keeps the script from ending before its result has been
        // read.
        Play({MakeFirst(MakeCommand(menu)), MakeCommand(Execute::CutScene)});
        player.Update();
        field.Finish();
        player.Update();
        // The menu finished without a result of its own, which counts as 0. The 9 from before it
        // opened must not be mistaken for one.
        EXPECT_TRUE(IsAchieved(condition, Operator::Equal, 0));
        Play({MakeFirst(MakeCommand(menu)), MakeCommand(Execute::CutScene)});
        player.Update();
        // Set while the menu is open, so this result belongs to it. The player takes it out of the
        // context when the menu finishes, which leaves nothing for the next one.
        context.scriptResult.Set({3});
        field.Finish();
        player.Update();
        EXPECT_TRUE(IsAchieved(condition, Operator::Equal, 3));
        EXPECT_TRUE(context.scriptResult.Pop().empty());
    }
}

TEST_F(ScriptEventPlayerTest, EndsAFrameAfterItsLastCommand) {
    Play({MakeFirst(MakeCommand(Execute::CutScene))});
    player.Update();
    field.Finish();
    // This Update gets past the cutscene and finds no more commands, yet the script still counts
    // as running until the next one.
    player.Update();
    EXPECT_TRUE(player.IsRun());
    player.Update();
    EXPECT_FALSE(player.IsRun());
    // A script that isn't found still starts and ends by itself, so a caller that waits for its
    // end isn't left hanging.
    player.StartScript(ScriptEventType::Housing, 1, Timing::ActorActivate, 0, 0); // this script doesn't exist
    player.Update();
    player.Update();
    EXPECT_FALSE(player.IsRun());
}

TEST_F(ScriptEventPlayerTest, CanStartAnotherScript) {
    ScriptEventData script;
    script.id = ownQuest;
    // The first two timings let the quest answer for a map and for a talk. The talk script then
    // asks for the map event, which is a script of its own within the same quest. The ScriptEnd
    // behind that command must not keep the new script from running.
    script.timings = {
        {Timing::QuestEnterMapEventCondition, {MakeFirst(MakeCommand(Execute::EnterMapCondition, {1}))}},
        {Timing::QuestTalkCondition, {MakeFirst(MakeCommand(Execute::NpcTalkCondition, {1}))}},
        {Timing::EnterMapEvent, {MakeFirst(MakeCommand(Execute::SetGlobalFlagOn, {doneFlag}))}},
        {Timing::Talk, {MakeFirst(MakeCommand(Execute::CreateMapInQuestEvent)), MakeCommand(Execute::ScriptEnd)}},
    };
    masterDatas.masterQuestScriptData->records = {script};
    EXPECT_TRUE(questManager.CallTalkEvent(30));
    // The talk script runs first and the script it started comes after it, so the flag is checked
    // after two updates and the end after a third.
    questManager.Update();
    questManager.Update();
    EXPECT_TRUE(saveData.IsGlobalFlag(doneFlag));
    questManager.Update();
    EXPECT_FALSE(questManager.IsRun());
}

TEST_F(ScriptEventPlayerTest, EvaluatesConditionsOnThePlayer) {
    // The bag shares ownership of the item, so the returned reference stays valid when more items
    // are added.
    const auto addItem = [&](std::int64_t uniqueId, std::int32_t itemId, std::int32_t stack) -> UniqueItemData& {
        auto item = std::make_shared<UniqueItemData>();
        item->uniqueId = uniqueId;
        item->itemId = itemId;
        item->stack = stack;
        userData.inventory.bag.items.push_back(item);
        return *item;
    };
    ItemData sword;
    sword.id = 100;
    sword.itemCategory = ItemCategory::Sword;
    sword.itemGroupId = 8;
    masterDatas.masterItemData->records = {sword};
    userData.inventory.bag.maxNum = 10;
    // Three stacks of item 100 hold 1 + 3 + 4 = 8. The count with exclusions is 3, the second
    // stack alone: the first is worn and has an over limit, and the third is locked.
    addItem(1, 100, 1).overLimit = 2;
    addItem(2, 100, 3);
    addItem(3, 100, 4).locked = true;
    // The amounts all differ, so a condition that reads the wrong one fails.
    userData.inventory.gold.Set(500);
    userData.inventory.gem.Set(40);
    userData.inventory.kariGold.Set(30);
    userData.inventory.gachaTicket.Set(20);
    userData.inventory.likePoint.Set(10);
    userData.runeList.list.resize(2);
    userData.partnerBuildData.buildValue = 6;
    // Only slot 0 gets a character with a status. Conditions on another slot find no such
    // character.
    saveData.characterDatas[0].id = 11;
    saveData.characterDatas[0].status = std::make_shared<CharacterStatus>();
    CharacterStatus& status = *saveData.characterDatas[0].status;
    // Equipment refers to the unique id of an item, here 1, while the condition compares its item
    // id, 100.
    status.equipData.ChangeEquip(EquipsIndex::MainWeapon, 1);
    status.growth.baseLevel = 15;
    status.statusSkill.skillDecks.resize(2);
    // Skill 44 is in the second place of the second deck, so a search that stops at the first deck
    // or the first place misses it.
    status.statusSkill.skillDecks[1].skillIds = {0, 44};
    // The two quests have different progress, which tells whether a condition used the quest id it
    // was given. Without an id the script's own quest counts.
    questManager.SetMainSequence(ownQuest, 2);
    questManager.SetMainSequence(7, 4);
    questManager.SetSubCount(7, 3, 9);
    // The smallest signed value doesn't count as at least 0 even when it is read as U32.
    saveData.SetGlobalFlagS32(800, std::numeric_limits<std::int32_t>::min());
    // The same byte reads as -1 when signed and as 255 when unsigned, and the table asks for both.
    saveData.SetGlobalFlagS8(880, -1);
    saveData.SetGlobalFlag(900, true);
    saveData.SetQuestComplete(ownQuest, true);
    field.isMatching = true;

    // Rows name the first and second argument of the condition where it needs them, and expect it
    // to hold unless they say otherwise. A missing quest or character makes a condition fail even
    // with NotEqual, so "unknown" doesn't pass for "different".
    const struct {
        Condition type;
        Operator comparison;
        std::int32_t value;
        std::int32_t arg1 = 0, arg2 = 0;
        bool achieved = true;
    } cases[] = {
        {Condition::QuestMainSequence, Operator::Equal, 2},
        {Condition::QuestMainSequence, Operator::Equal, 4, 7},
        {Condition::QuestMainSequence, Operator::NotEqual, 4, 8, 0, false}, // the quest isn't accepted
        {Condition::SubCountWithQuestId, Operator::GEqual, 9, 3, 7},
        {Condition::QuestIsComplete, Operator::None, 0, ownQuest},
        {Condition::QuestIsComplete, Operator::None, 0, 7, 0, false},
        {Condition::QuestIsNotComplete, Operator::None, 0, 7},
        {Condition::QuestIsOffer, Operator::None, 0, 7},
        {Condition::QuestIsOffer, Operator::None, 0, 8, 0, false},
        {Condition::QuestIsNotOffer, Operator::None, 0, 8},
        {Condition::GlobalFlagOn, Operator::None, 0, 900},
        {Condition::GlobalFlagOff, Operator::None, 0, 901},
        {Condition::EnemyPartyId, Operator::Equal, 30},
        {Condition::BattleResultType, Operator::Equal, 40},
        {Condition::TriggerId, Operator::Equal, 40},
        {Condition::ItemBagIsFull, Operator::None, 0, 0, 0, false},
        {Condition::ItemBagIsFull, Operator::LEqual, 0},
        {Condition::ItemBagIsFull, Operator::Less, 0},
        {Condition::ItemBagCount, Operator::Equal, 8, 100},
        {Condition::ItemBagCountExclude, Operator::Equal, 3, 100},
        {Condition::ItemBagCountByItemGroup, Operator::Equal, 8, 8},
        {Condition::ItemBagOverLimitCount, Operator::Equal, 2, 100},
        {Condition::GoldAmount, Operator::Greater, 499},
        {Condition::GoldAmount, Operator::Greater, 500, 0, 0, false},
        {Condition::GemAmount, Operator::Equal, 40},
        {Condition::KariGoldAmount, Operator::Equal, 30},
        {Condition::GachaTicketAmount, Operator::Equal, 20},
        {Condition::LikeAmount, Operator::Equal, 10},
        {Condition::GlobalFlagU32, Operator::GEqual, 0, 800, 0, false},
        {Condition::GlobalFlagU8, Operator::Equal, 255, 880},
        {Condition::GlobalFlagS8, Operator::Equal, -1, 880},
        {Condition::CurrentJobLevelWithCharacter, Operator::Equal, 15},
        {Condition::CurrentJobLevelWithCharacter, Operator::NotEqual, 15, 1, 0, false}, // no such character
        {Condition::CurrentJobLevelWithCharacter, Operator::NotEqual, 15, 2, 0, false},
        {Condition::EquipItemMstIdWithCharacter, Operator::Equal, 100, 0, 0},
        {Condition::EquipItemMstIdWithCharacter, Operator::Equal, 0, 1, 0},
        {Condition::EquipItemMstIdWithCharacter, Operator::Equal, 0, 99, 0, false},
        {Condition::EquipItemCategoryWithCharacter, Operator::Equal, static_cast<std::int32_t>(ItemCategory::Sword)},
        {Condition::EquipAvatarItemMstIdWithCharacter, Operator::Equal, 0},
        {Condition::EquipSkillMstIdWithCharacter, Operator::Equal, 44},
        {Condition::EquipSkillMstIdWithCharacter, Operator::None, 44, 0, 0, false},
        {Condition::RuneOpenCount, Operator::Equal, 2},
        {Condition::PartnerBuildCount, Operator::Equal, 6},
        {Condition::GroupFinderMatching, Operator::Equal, 1},
        {Condition::GroupFinderMatching, Operator::GEqual, 1, 0, 0, false},
        {Condition::PlatformType, Operator::Equal, 1, 3},
        {Condition::PlatformType, Operator::Equal, 1, 2, 0, false},
        {Condition::NetworkVersion, Operator::Equal, 143},
        {Condition{58}, Operator::None, 0},
        {Condition{68}, Operator::Equal, 0, 0, 0, false},
    };
    for (const auto& test : cases)
        EXPECT_EQ(IsAchieved(test.type, test.comparison, test.value, test.arg1, test.arg2), test.achieved)
            << static_cast<int>(test.type) << ' ' << static_cast<int>(test.comparison) << ' ' << test.arg1;
}

TEST_F(ScriptEventPlayerTest, DetectsNextDayWeekAndMonth) {
    // The date is kept in extension value 2 of the quest. The conditions give a number that is 0
    // until the next period begins, so the month can be asked with NotEqual 0 in place of Equal 1.
    const auto isNext = [&] { // returns whether the next day, week and month have begun
        return std::array{IsAchieved(Condition::QuestIsNextDay, Operator::Equal, 1, 2),
                          IsAchieved(Condition::QuestIsNextWeekWithQuestId, Operator::Equal, 1, 2, ownQuest),
                          IsAchieved(Condition::QuestIsNextMonth, Operator::NotEqual, 0, 2)};
    };
    using Next = std::array<bool, 3>;
    // No date has been stored yet, which counts as long ago, so all three periods have begun.
    EXPECT_EQ(isNext(), (Next{true, true, true}));
    // Stores the current server date in the value that isNext compares with.
    const auto storeDate = [&] {
        SetCommands({MakeFirst(MakeCommand(Execute::QuestSetNowDate, {2}))});
        player.ExecuteQuestEvent(ownQuest, Timing::Talk, 0, 0);
    };
    storeDate();
    EXPECT_EQ(isNext(), (Next{false, false, false}));
    // The stored date is Wednesday, 6 March. Sunday still belongs to the same week even in its
    // last second, because weeks begin on Monday.
    context.serverDateTime = DateTime(2024, 3, 10, 23, 59, 59); // Sunday
    EXPECT_EQ(isNext(), (Next{true, false, false}));
    context.serverDateTime = DateTime(2024, 3, 11);
    EXPECT_EQ(isNext(), (Next{true, true, false}));
    // The stored day now begins a week itself. The Sunday after it, 17 March, must still count as
    // the same week.
    storeDate(); // a Monday
    EXPECT_EQ(isNext(), (Next{false, false, false}));
    context.serverDateTime = DateTime(2024, 3, 17, 23, 59, 59);
    EXPECT_EQ(isNext(), (Next{true, false, false}));
    context.serverDateTime = DateTime(2024, 4, 1);
    EXPECT_EQ(isNext(), (Next{true, true, true}));
    // A stored date has the year in the low 16 bits, the month from bit 16 and the day from bit
    // 24. Month 13, 31 February and -1 aren't dates, and they are treated like a value that hasn't
    // been stored.
    for (const std::int32_t broken : {-1, 2024 | 13 << 16 | 1 << 24, 2024 | 2 << 16 | 31 << 24}) {
        questManager.SetExtensionValue(ownQuest, 2, broken);
        EXPECT_EQ(isNext(), (Next{true, true, true})) << broken;
    }
}

TEST_F(ScriptEventPlayerTest, ComparesTimeWithAnInterval) {
    const auto add = [&](const char* start, const char* end) {
        IntervalQuestEventData period;
        period.id = 3;
        period.startTimeIntervalString = start;
        period.endTimeIntervalString = end;
        masterDatas.masterIntervalQuestEventData->records.push_back(period);
    };
    add("2024/03/05", "2024/03/06");
    add("2024/03/08", "2024/03/09");
    // Writes the table and reads it back, so the comparison uses the periods as they come from the
    // binary form and not the bare texts set above.
    masterDatas.masterIntervalQuestEventData->LoadBinary(masterDatas.masterIntervalQuestEventData->SaveBinary());
    // The numbers are -1 before, 0 at and 1 after. The days of both ends belong to a period, so 5
    // and 6 March give 0 for the interval. On 8 March the interval is 0 thanks to the second
    // period, while start and end still compare with the first and give 1.
    const struct {
        DateTime now;
        std::int32_t interval, start, end;
    } cases[] = {
        {DateTime(2024, 3, 4), -1, -1, -1}, {DateTime(2024, 3, 5), 0, 0, -1}, {DateTime(2024, 3, 6), 0, 1, 0},
        {DateTime(2024, 3, 7), 1, 1, 1},    {DateTime(2024, 3, 8), 0, 1, 1},
    };
    for (const auto& [now, interval, start, end] : cases) {
        context.serverDateTime = now;
        EXPECT_TRUE(IsAchieved(Condition::CompareQuestInterval, Operator::Equal, interval, 3)) << now.ToText();
        EXPECT_TRUE(IsAchieved(Condition::CompareStartQuestInterval, Operator::Equal, start, 3)) << now.ToText();
        EXPECT_TRUE(IsAchieved(Condition::CompareEndQuestInterval, Operator::Equal, end, 3)) << now.ToText();
    }
    // There is no period with id 4, which counts as not having started.
    EXPECT_TRUE(IsAchieved(Condition::CompareStartQuestInterval, Operator::Equal, -1, 4));
}

TEST_F(ScriptEventPlayerTest, CommandsChangeQuestAndField) {
    // Enemy 6 appears twice, so AddKillNum adds 2 to counter 1. AddSubCount then adds 5, which
    // makes the 7 checked below.
    field.battleEnemyIds = {6, 8, 6};
    saveData.fieldData.respawnMapId = 2;
    saveData.fieldData.respawnPosition = {1, 2, 3};
    // The commands run in one Update up to the first warp. Each warp ends its frame, so the warp
    // to the home point comes with the second Update and the tutorial battle with the third. An
    // order with the warps further up would split the checks differently.
    Play({MakeFirst(MakeCommand(Execute::AddKillNum, {1, 6})), MakeCommand(Execute::AddSubCount, {1, 5}),
          MakeCommand(Execute::SetNavigate, {7}), MakeCommand(Execute::StartBattle, {33}),
          MakeCommand(Execute::BattlePosition, {150, -50, 0}), MakeCommand(Execute::BattleBgm, {4}),
          MakeCommand(Execute::SetTriggerEnabled, {9, 2}), MakeCommand(Execute::SetTriggerEnabled, {9, 1}),
          MakeCommand(Execute::CreateNoOfferQuestTrigger), MakeCommand(Execute::CreateOfferQuestTrigger),
          MakeCommand(Execute::HideDungeonExitButton), MakeCommand(Execute::QuestAutoRunTutorial, {7}),
          MakeCommand(Execute::QuestAutoRunTutorialEnd), MakeCommand(Execute::PlayerWarp, {1, 150, 0, -250, 90}),
          MakeCommand(Execute::PlayerWarpForHomePoint), MakeCommand(Execute::BattleTutorial, {34, 2}),
          MakeCommand(Execute::ScriptEnd)});
    player.Update();
    EXPECT_EQ(questManager.GetSubCount(ownQuest, 1), 7);
    EXPECT_EQ(navigateInfo.GetNavigateQuestId(), 7);
    EXPECT_EQ(navigateInfo.GetNavigateQuestState(), static_cast<std::int32_t>(NavigateQuestState::Offer));
    EXPECT_EQ(context.encountInfo.eventBattleId, 33);
    // Positions in commands are hundredths: 150 stands for 1.5 and -50 for -0.5.
    EXPECT_EQ(context.encountInfo.encountEnemyPosition, (engine::Vector3{1.5f, -0.5f, 0}));
    EXPECT_TRUE(context.encountInfo.encountFixedPositionFlag);
    EXPECT_EQ(context.encountInfo.battleBgmId, 4);
    // The warp's -250 is -2.5 in the field, which the recorder notes as -25. Triggers and battle
    // settings don't appear, as they don't go through the recorder.
    EXPECT_EQ(field.TakeCalls(), "HideDungeonExitButton AutoRun 7 EndAutoRun WarpPlayer 1 15 0 -25 90");
    player.Update();
    // The target is the respawn point from the save data, (1, 2, 3), noted in tenths.
    EXPECT_EQ(field.TakeCalls(), "WarpPlayer 2 10 20 30 0");
    player.Update();
    EXPECT_EQ(context.encountInfo.eventBattleId, 34);
    EXPECT_EQ(context.encountInfo.tutorialId, 2);
}

TEST_F(ScriptEventPlayerTest, EnablesTriggers) {
    const struct {
        std::int32_t id;
        MapTriggerType type;
    } volumes[] = {{10, MapTriggerType::Quest}, {11, MapTriggerType::Quest}, {12, MapTriggerType::Map}};
    // Each volume gets a row with the same id and type in the map's trigger data, so both sources
    // describe the same triggers.
    for (const auto& [id, type] : volumes) {
        auto volume = std::make_unique<TriggerVolume>(type);
        volume->SetTriggerId(id);
        triggerManager.Add(std::move(volume));
        MapTriggerData& row = mapObjects.masterTriggerData.records.emplace_back();
        row.triggerId = id;
        row.triggerType = type;
    }
    // Lists the ids of the enabled triggers in the manager's order, each followed by a space,
    // hence the space at the end of the expected texts.
    const auto getEnabled = [this] {
        std::string ids;
        for (std::int32_t i = 0; i < triggerManager.GetCount(); ++i)
            if (triggerManager.GetByIndex(i).IsEnabled())
                ids += std::to_string(triggerManager.GetByIndex(i).GetTriggerId()) + ' ';
        return ids;
    };
    // A second value of 2 switches a trigger off and 1 switches it on, so trigger 12 starts out
    // disabled.
    SetCommands(
        {MakeFirst(MakeCommand(Execute::CreateOfferQuestTrigger)), MakeCommand(Execute::SetTriggerEnabled, {12, 2})});
    // The quest names trigger 11 at this timing, which CreateOfferQuestTrigger asks for. The other
    // quest trigger, 10, is named by no script and goes off.
    masterDatas.masterQuestScriptData->records[0].timings.insert(
        masterDatas.masterQuestScriptData->records[0].timings.begin(),
        {Timing::QuestEnterMapTriggerCondition, {MakeFirst(MakeCommand(Execute::SetTrigger, {11}))}});
    player.ExecuteQuestEvent(ownQuest, Timing::Talk, 0, 0);
    EXPECT_EQ(getEnabled(), "11 ");
    // The new script no longer names trigger 11, but it stays on because the quest triggers aren't
    // worked out again here.
    SetCommands({MakeFirst(MakeCommand(Execute::SetTriggerEnabled, {12, 1}))});
    player.ExecuteQuestEvent(ownQuest, Timing::Talk, 0, 0);
    EXPECT_EQ(getEnabled(), "11 12 ");
    SetCommands({MakeFirst(MakeCommand(Execute::CreateNoOfferQuestTrigger))}); // the map has no script
    player.ExecuteQuestEvent(ownQuest, Timing::Talk, 0, 0);
    // Working out the map's triggers switches 12 off, as no map script asks for it, and must leave
    // quest trigger 11 alone.
    EXPECT_EQ(getEnabled(), "11 ");
}

// Runs scripts that use the client's user interface or take several frames.
struct ScriptsInTheGame : LoadedPanelFixture, ScriptField {
    // The client is the first base and is therefore ready when this runs. Its messages and its
    // panel creator complete the context that ScriptField has set up.
    ScriptsInTheGame() {
        context.messageResource = GlobalData::messageResource.get();
        context.uiCreator = &main->GetUICreator();
    }

    // The list owns the character, so the reference is valid until the character is removed from
    // it.
    Character& AddActor(std::int32_t id) {
        auto actor = std::make_shared<Character>(engine::SceneObject::Create("Actor"), CharacterType::NonPlayer);
        actor->SetNetworkId(id);
        actor->scriptId = 1;
        characters.characters.push_back(actor);
        return *actor;
    }
    // Updates the script before the client in each round, so what a command shows is part of the
    // frame that follows.
    void Run(int frames) {
        for (int i = 0; i < frames; ++i) {
            player.Update();
            driver->Frames(1);
        }
    }
};

TEST_F(ScriptsInTheGame, ContinueWithThePlayersChoice) {
    QuestData& quest = masterDatas.masterQuestData->records[0];
    quest.questTitleName = "The lost owl";
    // Runs only for tag 3, the one given to the quest. The cancel choice has tag 4, so the flag
    // also shows that the tapped entry delivered its own tag.
    Command chosen = MakeCommand(Execute::SetGlobalFlagOn, {doneFlag});
    chosen.conditionType = Condition::ChoiceTag;
    chosen.compOperator = Operator::Equal;
    chosen.compValue = 3;
    // The three layouts must behave alike, from the shown text to the tag they return.
    for (const Execute show : {Execute::ShowChoices, Execute::ShowChoicesColumn2, Execute::ShowListSelect}) {
        Play({MakeFirst(MakeCommand(Execute::AddQuestChoice, {ownQuest, 3})),
              MakeCommand(Execute::AddCanselChoice, {4}), MakeCommand(show), chosen});
        // Gives the menu time to open before its text is looked for.
        Run(30);
        const auto place = driver->FindText("The lost owl");
        ASSERT_TRUE(place);
        driver->Tap(*place);
        Run(30);
        EXPECT_FALSE(saveData.IsGlobalFlag(doneFlag)); // the script waits until the menu has finished
        // Tapping alone doesn't finish the recorded scene in the menu's slot, so the test has to
        // do it.
        field.Finish();
        Run(2);
        EXPECT_TRUE(saveData.IsGlobalFlag(doneFlag));
        EXPECT_FALSE(driver->FindText("The lost owl"));
        saveData.SetGlobalFlag(doneFlag, false);
        // Lets the script end before the next round starts another.
        Run(2);
    }
}

TEST_F(ScriptsInTheGame, ControlActors) {
    const Character& other = AddActor(29);
    Character& own = AddActor(30); // the script was started with this character
    // Id 0 means the character the script was started with, here 30. Character 28 doesn't exist,
    // and the command for it must do nothing. The cutscene stops the script halfway, so the
    // disabled state can be seen before the later commands enable character 30 again and remove
    // 29.
    Play({MakeFirst(MakeCommand(Execute::ActorSetActivate, {0, 0})), MakeCommand(Execute::ActorSetActivate, {28, 0}),
          MakeCommand(Execute::ActorPlayClockHandMotion, {0, 1}), MakeCommand(Execute::CutScene),
          MakeCommand(Execute::ActorSetActivate, {0, 1}), MakeCommand(Execute::ActorRemove, {29})});
    player.Update();
    EXPECT_FALSE(own.CanActivate());
    EXPECT_TRUE(other.CanActivate());
    context.serverDateTime = DateTime(2024, 3, 6, 10, 15); // 6:00 in the game, where a day takes an hour
    // The clock hand is turned by the character's own update, not by the command.
    own.Update(0.1f);
    EXPECT_NE(own.GetTransform().GetLocalEulerAngles(), engine::Vector3());
    field.Finish();
    Run(2);
    EXPECT_TRUE(own.CanActivate());
    // The size is asserted first, since the next line reads the element. The reference to
    // character 29 must not be used from here on.
    ASSERT_EQ(characters.characters.size(), 1u);
    EXPECT_EQ(characters.characters[0]->NetworkId(), 30);
}

TEST_F(ScriptsInTheGame, ShowSpeechBalloons) {
    // The test keeps the manager alive, because the context holds just a plain pointer to it.
    const auto balloons = Open<UIPopupMessageManager>();
    context.uiPopupMessageManager = balloons.get();
    AddActor(30).message = std::make_unique<Message>();
    characters.characters[0]->message->LoadBinary(BuildMessageFile({{1, "Who?"}}));
    AddActor(31); // a character without messages
    // The quest manager gives out quests for reading only. The cast puts a message in place
    // without loading a file.
    const_cast<OfferQuest*>(questManager.GetOfferQuest(ownQuest))->message = BuildMessage({{1, "Find me"}});
    // A character's balloon takes its text from that character, so 31 stays silent without
    // messages. A quest's balloon takes it from the quest, so 31 can speak for the own quest but
    // not for quest 7, which has no messages. Where the speaker is 0, it is character 30.
    const struct {
        Command command;
        std::shared_ptr<Character> speaker; // null for an invisible speaker
        bool speaks = true;
    } cases[] = {
        {MakeCommand(Execute::ActorBalloonTalk, {1, 0, 100}), characters.characters[0]},
        {MakeCommand(Execute::ActorBalloonTalk, {1, 31, 100}), characters.characters[1], false},
        {MakeCommand(Execute::QuestBalloonTalk, {1, 31, 100}), characters.characters[1]},
        {MakeCommand(Execute::QuestBalloonTalk, {1, 31, 100, 7}), characters.characters[1], false},
        {MakeCommand(Execute::QuestBalloonTalkOutSideScreen, {1, 2, 100, ownQuest}), nullptr},
    };
    for (const auto& [command, speaker, speaks] : cases) {
        Play({MakeFirst(command)});
        // Balloons appear with a delay: after 3 frames there is none yet, and after 10 more it
        // must be there if the speaker has something to say.
        Run(3);
        EXPECT_FALSE(balloons->searchPopupMessage(speaker));
        Run(10);
        EXPECT_EQ(balloons->searchPopupMessage(speaker) != nullptr, speaks) << command.executeValue2;
        // Clears the balloon so that the next case starts without one; otherwise its first check
        // would find the old one.
        balloons->deleteAll();
        Run(2);
    }
}

TEST_F(ScriptsInTheGame, ConversationCameraKeepsSpeakersRotation) {
    const Character& speaker = AddActor(30);
    const engine::Quaternion rotation = speaker.GetNextRotation();
    // The wait keeps the conversation camera active while the rotation is compared, as the command
    // after it ends that view.
    Play({MakeFirst(MakeCommand(Execute::CameraToTalk, {0, 1})), MakeCommand(Execute::Wait, {500}),
          MakeCommand(Execute::CameraToNormal)});
    Run(3);
    EXPECT_EQ(speaker.GetNextRotation(), rotation);
}

TEST_F(ScriptsInTheGame, WaitForTheGivenTime) {
    // The time is in milliseconds. The command after the wait writes 8 into work slot 2, which the
    // loop below watches.
    Play({MakeFirst(MakeCommand(Execute::Wait, {1500})), MakeCommand(Execute::SetMapTmpWork, {2, 8})});
    // The first Update brings the script to its wait, so the time is counted from there.
    player.Update();
    float time = 0;
    // Gives up after 3 seconds if the value doesn't change, and the comparison below then fails.
    // The tolerance of 0.1 covers the frames in which the script starts and notices the end of the
    // wait.
    while (MapManager::GetInstance().GetTmpWork(2) == 0 && time < 3) {
        Run(1);
        time += engine::Time::GetDelta();
    }
    EXPECT_NEAR(time, 1.5f, 0.1f);
    // Reads slot 2 again through a condition, so the command and the condition are shown to mean
    // the same slot.
    EXPECT_TRUE(IsAchieved(Condition::MapTempWork, Operator::Equal, 8, 2));
    EXPECT_TRUE(IsAchieved(Condition::MapGameId, Operator::Equal, 0));
}

} // namespace
} // namespace game
