#include "app/GlobalData.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/quest/OfferQuest.h"
#include "data/player/quest/QuestManager.h"
#include "data/player/status/CharacterStatus.h"
#include "engine/app/Time.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "field/NavigateInfo.h"
#include "field/map/MapObjectResource.h"
#include "field/script/RecordedField.h"
#include "field/script/ScriptEventPlayer.h"
#include "net/NetworkCommandBuffer.h"
#include "net/command/RequestReceiver.h"
#include "ui/panel/PanelFixture.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using Condition = ScriptEventConditionType;
using Execute = ScriptEventExecuteType;
using Logical = ScriptEventLogicalOperator;
using Operator = ScriptEventComparisonOperator;
using Command = ScriptEventTimingCommandData;
using Timing = ScriptEventTiming;

constexpr std::int32_t ownQuest = 5, doneFlag = 1000;

Command Do(Execute type, std::array<std::int32_t, 5> values = {}) {
    Command command;
    command.executeType = type;
    std::int32_t Command::*const fields[] = {&Command::executeValue1, &Command::executeValue2, &Command::executeValue3,
                                             &Command::executeValue4, &Command::executeValue5};
    for (std::size_t i = 0; i < values.size(); ++i)
        command.*fields[i] = values[i];
    return command;
}
Command Always(Command command) {
    command.conditionType = Condition::AlwaysTrue;
    return command;
}

// A quest's script in a field.
struct ScriptField {
    ScriptField() {
        context.sendBuffer = &server.requests;
        context.userData = &userData;
        context.gameConfigData = &gameConfigData;
        context.navigateInfo = &navigateInfo;
        context.mapObjectResource = &mapObjects;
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
        for (const std::int32_t id : {ownQuest, 7})
            saveData.SetQuestOffer(id);
        questManager.LoadOfferQuest();
    }

    void SetCommands(std::vector<Command> commands) {
        ScriptEventData script;
        script.id = ownQuest;
        script.timings.push_back({Timing::Talk, std::move(commands)});
        masterDatas.masterQuestScriptData->records = {script};
    }
    void Play(std::vector<Command> commands) {
        SetCommands(std::move(commands));
        player.StartScript(ScriptEventType::Quest, ownQuest, Timing::Talk, 30, 40);
    }
    // Whether the condition holds. The script is asked with 30 and 40.
    bool IsAchieved(Condition type, Operator comparison, std::int32_t value, std::int32_t arg1 = 0,
                    std::int32_t arg2 = 0) {
        Command command = Do(Execute::SetTrigger, {1});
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
    QuestManager questManager{context, navigateInfo, masterDatas, saveData};
    ScriptEventPlayer player{context, questManager, masterDatas, saveData};
};

struct ScriptEventPlayerTest : testing::Test, ScriptField {};

// A condition compares the script's first argument, which is 30.
struct ArgumentCommand {
    std::int32_t label = 0;
    Logical logical = Logical::None;
    std::int32_t argument = 0; // 0: no condition
    Execute execute = Execute::None;
    std::int32_t value = 0;
};

TEST_F(ScriptEventPlayerTest, ActsWhileItsConditionsHold) {
    constexpr auto Answer = Execute::SetTrigger;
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
            Command& data = commands.emplace_back(Do(command.execute, {command.value}));
            data.label = command.label;
            data.logicalOperator = command.logical;
            data.conditionType = command.argument ? Condition::CharacterId : Condition::None;
            data.compOperator = Operator::Equal;
            data.compValue = command.argument;
        }
        SetCommands(commands);
        EXPECT_EQ(player.ExecuteQuestEvent(ownQuest, Timing::Talk, 30, 40), test.answers) << test.name;
    }
}

TEST_F(ScriptEventPlayerTest, SaysWhetherACommandWouldAct) {
    const auto check = [this] {
        return player.CheckExecuteScriptEvent(ScriptEventType::Quest, ownQuest, Timing::Talk, 30, 40);
    };
    SetCommands({Do(Execute::SetGlobalFlagOn, {doneFlag}), Always({})});
    EXPECT_FALSE(check());
    SetCommands({Always({}), Do(Execute::SetGlobalFlagOn, {doneFlag})});
    EXPECT_TRUE(check());
    EXPECT_FALSE(saveData.IsGlobalFlag(doneFlag));
    EXPECT_FALSE(player.CheckExecuteActorEvent(ownQuest, Timing::Talk, 30, 40));
}

TEST_F(ScriptEventPlayerTest, OpensMenusAndWaitsForThem) {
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
        const std::vector<Command> commands{Always(Do(test.type, {1, 2, 3, 4, 5})),
                                            Do(Execute::SetGlobalFlagOn, {doneFlag})};
        gameConfigData.SetNetworkVersion(143);
        Play(commands);
        for (int frame = 0; frame < 3; ++frame)
            player.Update();
        EXPECT_EQ(field.TakeCalls(), test.calls);
        EXPECT_FALSE(saveData.IsGlobalFlag(doneFlag)) << test.calls;
        field.Finish();
        player.Update();
        player.Update();
        EXPECT_TRUE(saveData.IsGlobalFlag(doneFlag)) << test.calls;
        saveData.SetGlobalFlag(doneFlag, false);

        if (test.version == 0)
            continue;
        gameConfigData.SetNetworkVersion(test.version - 1);
        Play(commands);
        player.Update();
        EXPECT_FALSE(saveData.IsGlobalFlag(doneFlag)) << test.calls;
        player.Update();
        EXPECT_TRUE(saveData.IsGlobalFlag(doneFlag)) << test.calls;
        EXPECT_EQ(field.TakeCalls(), "");
        saveData.SetGlobalFlag(doneFlag, false);
    }
}

TEST_F(ScriptEventPlayerTest, TakesTheAnswersOfMenus) {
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
        context.scriptResult.Set({9}); // nobody asked for that
        Play({Always(Do(menu)), Do(Execute::CutScene)});
        player.Update();
        field.Finish();
        player.Update();
        EXPECT_TRUE(IsAchieved(condition, Operator::Equal, 0));
        Play({Always(Do(menu)), Do(Execute::CutScene)});
        player.Update();
        context.scriptResult.Set({3});
        field.Finish();
        player.Update();
        EXPECT_TRUE(IsAchieved(condition, Operator::Equal, 3));
        EXPECT_TRUE(context.scriptResult.Pop().empty());
    }
}

TEST_F(ScriptEventPlayerTest, EndsAFrameAfterItsLastCommand) {
    Play({Always(Do(Execute::CutScene))});
    player.Update();
    field.Finish();
    player.Update();
    EXPECT_TRUE(player.IsRun());
    player.Update();
    EXPECT_FALSE(player.IsRun());
    player.StartScript(ScriptEventType::Housing, 1, Timing::ActorActivate, 0, 0); // there is none
    player.Update();
    player.Update();
    EXPECT_FALSE(player.IsRun());
}

TEST_F(ScriptEventPlayerTest, AsksForWhatThePlayerHasAndDid) {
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
    addItem(1, 100, 1).overLimit = 2;
    addItem(2, 100, 3);
    addItem(3, 100, 4).locked = true;
    userData.inventory.gold.Set(500);
    userData.runeList.list.resize(2);
    userData.partnerBuildData.buildValue = 6;
    saveData.characterDatas[0].id = 11;
    saveData.characterDatas[0].status = std::make_shared<CharacterStatus>();
    CharacterStatus& status = *saveData.characterDatas[0].status;
    status.equipData.ChangeEquip(EquipsIndex::MainWeapon, 1);
    status.growth.baseLevel = 15;
    status.statusSkill.skillDecks.resize(2);
    status.statusSkill.skillDecks[1].skillIds = {0, 44};
    questManager.SetMainSequence(ownQuest, 2);
    questManager.SetMainSequence(7, 4);
    questManager.SetSubCount(7, 3, 9);
    saveData.SetGlobalFlagS32(800, std::numeric_limits<std::int32_t>::min());
    saveData.SetGlobalFlagS8(880, -1);
    field.isMatching = true;

    const struct {
        Condition type;
        Operator comparison;
        std::int32_t value;
        std::int32_t arg1 = 0, arg2 = 0;
        bool achieved = true;
    } cases[] = {
        {Condition::QuestMainSequence, Operator::Equal, 2},
        {Condition::QuestMainSequence, Operator::Equal, 4, 7},
        {Condition::QuestMainSequence, Operator::NotEqual, 4, 8, 0, false}, // it isn't taken
        {Condition::SubCountWithQuestId, Operator::GEqual, 9, 3, 7},
        {Condition::QuestIsNotComplete, Operator::None, 0, 7},
        {Condition::TriggerId, Operator::Equal, 40},
        {Condition::ItemBagIsFull, Operator::None, 0, 0, 0, false},
        {Condition::ItemBagIsFull, Operator::LEqual, 0},
        {Condition::ItemBagIsFull, Operator::Less, 0},
        {Condition::ItemBagCount, Operator::Equal, 8, 100},
        {Condition::ItemBagCountExclude, Operator::Equal, 3, 100},
        {Condition::ItemBagCountByItemGroup, Operator::Equal, 8, 8},
        {Condition::ItemBagOverLimitCount, Operator::Equal, 2, 100},
        {Condition::GoldAmount, Operator::Greater, 499},
        {Condition::GlobalFlagU32, Operator::GEqual, 0, 800, 0, false},
        {Condition::GlobalFlagU8, Operator::Equal, 255, 880},
        {Condition::GlobalFlagS8, Operator::Equal, -1, 880},
        {Condition::CurrentJobLevelWithCharacter, Operator::Equal, 15},
        {Condition::CurrentJobLevelWithCharacter, Operator::NotEqual, 15, 1, 0, false}, // nobody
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

TEST_F(ScriptEventPlayerTest, KnowsWhenADateIsPast) {
    const auto isNext = [&] { // day, week, month
        return std::array{IsAchieved(Condition::QuestIsNextDay, Operator::Equal, 1, 2),
                          IsAchieved(Condition::QuestIsNextWeekWithQuestId, Operator::Equal, 1, 2, ownQuest),
                          IsAchieved(Condition::QuestIsNextMonth, Operator::NotEqual, 0, 2)};
    };
    using Next = std::array<bool, 3>;
    EXPECT_EQ(isNext(), (Next{true, true, true}));
    SetCommands({Always(Do(Execute::QuestSetNowDate, {2}))});
    player.ExecuteQuestEvent(ownQuest, Timing::Talk, 0, 0);
    EXPECT_EQ(isNext(), (Next{false, false, false}));
    context.serverDateTime = DateTime(2024, 3, 10, 23, 59, 59); // Sunday
    EXPECT_EQ(isNext(), (Next{true, false, false}));
    context.serverDateTime = DateTime(2024, 3, 11);
    EXPECT_EQ(isNext(), (Next{true, true, false}));
    context.serverDateTime = DateTime(2024, 4, 1);
    EXPECT_EQ(isNext(), (Next{true, true, true}));
    for (const std::int32_t broken : {-1, 2024 | 13 << 16 | 1 << 24, 2024 | 2 << 16 | 31 << 24}) {
        questManager.SetExtensionValue(ownQuest, 2, broken);
        EXPECT_EQ(isNext(), (Next{true, true, true})) << broken;
    }
}

TEST_F(ScriptEventPlayerTest, KnowsWhereTheTimeIsInAnInterval) {
    const auto add = [&](const char* start, const char* end) {
        IntervalQuestEventData period;
        period.id = 3;
        period.startTimeIntervalString = start;
        period.endTimeIntervalString = end;
        masterDatas.masterIntervalQuestEventData->records.push_back(period);
    };
    add("2024/03/05", "2024/03/06");
    add("2024/03/08", "2024/03/09");
    masterDatas.masterIntervalQuestEventData->LoadBinary(masterDatas.masterIntervalQuestEventData->SaveBinary());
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
    EXPECT_TRUE(IsAchieved(Condition::CompareStartQuestInterval, Operator::Equal, -1, 4));
}

TEST_F(ScriptEventPlayerTest, ChangesTheQuestAndTheField) {
    field.battleEnemyIds = {6, 8, 6};
    saveData.fieldData.respawnMapId = 2;
    saveData.fieldData.respawnPosition = {1, 2, 3};
    MapTriggerData trigger;
    trigger.triggerId = 12;
    trigger.triggerType = MapTriggerType::Quest;
    mapObjects.masterTriggerData.records = {trigger};
    Play({Always(Do(Execute::AddKillNum, {1, 6})), Do(Execute::AddSubCount, {1, 5}), Do(Execute::SetNavigate, {7}),
          Do(Execute::StartBattle, {33}), Do(Execute::BattlePosition, {150, -50, 0}), Do(Execute::BattleBgm, {4}),
          Do(Execute::SetTriggerEnabled, {9, 2}), Do(Execute::SetTriggerEnabled, {9, 1}),
          Do(Execute::CreateNoOfferQuestTrigger), Do(Execute::CreateOfferQuestTrigger),
          Do(Execute::HideDungeonExitButton), Do(Execute::QuestAutoRunTutorial, {7}),
          Do(Execute::QuestAutoRunTutorialEnd), Do(Execute::PlayerWarp, {1, 150, 0, -250, 90}),
          Do(Execute::PlayerWarpForHomePoint), Do(Execute::BattleTutorial, {34, 2}), Do(Execute::ScriptEnd)});
    player.Update();
    EXPECT_EQ(questManager.GetSubCount(ownQuest, 1), 7);
    EXPECT_EQ(navigateInfo.GetQuestId(), 7);
    EXPECT_EQ(navigateInfo.GetQuestState(), static_cast<std::int32_t>(NavigateQuestState::Offer));
    EXPECT_EQ(context.encountInfo.eventBattleId, 33);
    EXPECT_EQ(context.encountInfo.encountEnemyPosition, (engine::Vector3{1.5f, -0.5f, 0}));
    EXPECT_TRUE(context.encountInfo.encountFixedPositionFlag);
    EXPECT_EQ(context.encountInfo.battleBgmId, 4);
    EXPECT_EQ(field.TakeCalls(),
              "Trigger 9 0 Trigger 9 1 CreateNoOfferQuestTrigger Trigger 12 0 "
              "HideDungeonExitButton AutoRun 7 EndAutoRun WarpPlayer 1 15 0 -25 90");
    player.Update();
    EXPECT_EQ(field.TakeCalls(), "WarpPlayer 2 10 20 30 0");
    player.Update();
    EXPECT_EQ(context.encountInfo.eventBattleId, 34);
    EXPECT_EQ(context.encountInfo.tutorialId, 2);
}

// With time and windows.
struct ScriptsInTheGame : PanelFixture, ScriptField {
    ScriptsInTheGame() {
        LoadForField();
        context.messageResource = GlobalData::messageResource.get();
        context.uiCreator = &main->GetUICreator();
    }

    void Run(int frames) {
        for (int i = 0; i < frames; ++i) {
            player.Update();
            driver->Frames(1);
        }
    }
};

TEST_F(ScriptsInTheGame, AskThePlayerAndGoOnWithTheAnswer) {
    QuestData& quest = masterDatas.masterQuestData->records[0];
    quest.questTitleName = "The lost owl";
    Command chosen = Do(Execute::SetGlobalFlagOn, {doneFlag});
    chosen.conditionType = Condition::ChoiceTag;
    chosen.compOperator = Operator::Equal;
    chosen.compValue = 3;
    for (const Execute show : {Execute::ShowChoices, Execute::ShowChoicesColumn2, Execute::ShowListSelect}) {
        Play({Always(Do(Execute::AddQuestChoice, {ownQuest, 3})), Do(Execute::AddCanselChoice, {4}), Do(show), chosen});
        Run(30);
        const auto place = driver->FindText("The lost owl");
        ASSERT_TRUE(place);
        driver->Tap(*place);
        Run(30);
        EXPECT_FALSE(saveData.IsGlobalFlag(doneFlag)); // the field's menu around it is still there
        field.Finish();
        Run(2);
        EXPECT_TRUE(saveData.IsGlobalFlag(doneFlag));
        EXPECT_FALSE(driver->FindText("The lost owl"));
        saveData.SetGlobalFlag(doneFlag, false);
        Run(2);
    }
}

TEST_F(ScriptsInTheGame, Wait) {
    Play({Always(Do(Execute::Wait, {1500})), Do(Execute::SetMapTmpWork, {2, 8})});
    player.Update();
    float time = 0;
    while (MapManager::GetInstance().GetTmpWork(2) == 0 && time < 3) {
        Run(1);
        time += engine::Time::GetDelta();
    }
    EXPECT_NEAR(time, 1.5f, 0.1f);
    EXPECT_TRUE(IsAchieved(Condition::MapTempWork, Operator::Equal, 8, 2));
    EXPECT_TRUE(IsAchieved(Condition::MapGameId, Operator::Equal, 0));
}

} // namespace
} // namespace game
