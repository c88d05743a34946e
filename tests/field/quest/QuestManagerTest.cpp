/*
 * Drives quests from acceptance through progress and scripts to completion or cancellation, with a
 * receiver standing in for the server. Requests go through the context's send buffer into that
 * receiver, and the tests hand the answers back themselves, so they decide when a confirmation
 * arrives. Quests and their scripts are built in memory. The manager, the log window and the tests
 * share one save data object, where most effects can be read, while scripts started by a talk or a
 * present go on with each Update.
 */
#include "app/GlobalData.h"
#include "app/RunningGame.h"
#include "core/BuildMessage.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterScriptEventData.h"
#include "data/master/map/MasterMapTriggerData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterQuestProgressData.h"
#include "data/player/SaveData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/NavigateInfo.h"
#include "field/quest/OfferQuest.h"
#include "field/quest/QuestManager.h"
#include "net/command/RequestReceiver.h"
#include "net/message/activity/QuestMessages.h"
#include "ui/chat/UILogWindowController.h"

namespace game {
namespace {

using Condition = ScriptEventConditionType;
using Execute = ScriptEventExecuteType;
using Operator = ScriptEventComparisonOperator;
using Timing = ScriptEventTiming;

// The condition fields keep their defaults here. Such a command has no condition of its own and
// depends on the ones before it in the list, so it can't be the first to run.
ScriptEventTimingCommandData Do(Execute type, std::int32_t value1 = 0, std::int32_t value2 = 0) {
    ScriptEventTimingCommandData command;
    command.executeType = type;
    command.executeValue1 = value1;
    command.executeValue2 = value2;
    return command;
}

// Takes the command by value and returns the changed copy, so the helpers can be nested:
// When(CharacterId, 70, Do(NpcTalkCondition, 5)) answers 5 for character 70 and nothing for
// character 71.
ScriptEventTimingCommandData When(Condition condition, std::int32_t value, ScriptEventTimingCommandData command) {
    command.conditionType = condition;
    command.compOperator = Operator::Equal;
    command.compValue = value;
    return command;
}

// Gives the first command of a list the condition it needs; the commands after it then run as well
// until another condition fails.
ScriptEventTimingCommandData Always(ScriptEventTimingCommandData command) {
    return When(Condition::AlwaysTrue, 0, command);
}

struct QuestManagerTest : testing::Test {
    QuestManagerTest() {
        context.messageResource = &messages;
        context.sendBuffer = &server.requests;
        context.uiLogWindowController = &log;
        // The three texts differ, so a log line tells which operation was confirmed. The title of
        // the quest replaces <x0>.
        messages.fieldMessage = BuildMessage({{3036, "Taken: <x0>"}, {3037, "Dropped: <x0>"}, {3038, "Done: <x0>"}});
        // Quests and script rows are added in step, so the script of quest n sits at index n - 1,
        // which Script relies on. There are more quests than slots, so that the limit can be
        // reached.
        for (std::int32_t id = 1; id <= 60; ++id) {
            QuestData quest;
            quest.id = id;
            quest.questCategory = QuestCategory::Sub;
            quest.questTitleName = "Quest " + std::to_string(id);
            // Quest 9 is the one without a clear bit, for the test of a completed quest that keeps
            // its slot.
            quest.clearBitNum = id == 9 ? 0 : id;
            masterDatas.masterQuestData->records.push_back(quest);
            masterDatas.masterQuestScriptData->records.emplace_back().id = id;
        }
        StoryProgressPacket packet;
        packet.flags.resize(3072);
        saveData.FromPacket(packet);
    }

    // Adds one timing to the quest's row and keeps those added earlier, so a quest can get its
    // condition and its event in separate calls. The id must lie between 1 and 60, as it is used
    // as an index without a check.
    void Script(std::int32_t questId, Timing timing, std::vector<ScriptEventTimingCommandData> commands) {
        masterDatas.masterQuestScriptData->records[questId - 1].timings.push_back({timing, std::move(commands)});
    }
    // Accepts quests without notifying the server.
    void Take(std::initializer_list<std::int32_t> questIds) {
        // The save data must know the quests first, because LoadOfferQuest builds the manager's
        // list from it. This way passes by SetOffer, which would send a request.
        for (const std::int32_t questId : questIds)
            saveData.SetQuestOffer(questId);
        manager.LoadOfferQuest();
    }
    // Log lines depend on this call: a confirmed Receive adds "Taken", a confirmed Achievement
    // adds "Done", and a Reference adds nothing.
    void Confirm(std::int32_t questId, QuestOperation operation) { // responds like the server
        QuestOperationEvent event;
        event.QuestId = questId;
        event.OpCode = operation;
        event.Result = OperationResult::Success;
        manager.OnConfirmed(event);
    }
    std::vector<std::string> GetLog() const {
        std::vector<std::string> lines;
        for (const LogWindowMessage& line : saveData.chatLogMessages.records)
            lines.push_back(line.msg);
        return lines;
    }

    MasterDatas masterDatas;
    SaveData saveData;
    RequestReceiver server;
    FieldMessageResource messages;
    UILogWindowController log{saveData.chatLogMessages};
    NavigateInfo navigateInfo;
    FieldContext context;
    // Members are built in the order of their declaration, so the manager must stay below the four
    // objects it is given.
    QuestManager manager{context, navigateInfo, masterDatas, saveData};
};

TEST_F(QuestManagerTest, AcceptsEachQuestOnceWhileSlotsAreFree) {
    // The master data ends at quest 60, so 99 is refused.
    EXPECT_FALSE(manager.SetOffer(99));
    EXPECT_TRUE(manager.SetOffer(5));
    // Accepting a quest that is already held counts as a success too.
    EXPECT_TRUE(manager.SetOffer(5));
    EXPECT_EQ(server.Take<QuestOperationReq>().QuestId, 5);
    EXPECT_TRUE(GetLog().empty()) << "the server hasn't confirmed it yet";
    Confirm(5, QuestOperation::Receive);
    Confirm(5, QuestOperation::Reference);
    EXPECT_EQ(GetLog(), std::vector<std::string>{"Taken: Quest 5"});
    EXPECT_TRUE(manager.IsOfferReady());
    // Quests 6 to 54 are 49 more, which makes 50 together with quest 5. The next one finds no free
    // slot and must leave no trace in the save data.
    for (std::int32_t id = 6; id < 55; ++id)
        EXPECT_TRUE(manager.SetOffer(id));
    EXPECT_FALSE(manager.SetOffer(55));
    EXPECT_FALSE(saveData.IsQuestOffer(55));
}

TEST_F(QuestManagerTest, ChoosesQuestForAnNpcByPriorityThenId) {
    // The order is mixed so that the choice can't come from the order of acceptance.
    Take({3, 2, 4, 1});
    Script(1, Timing::QuestTalkCondition, {Always(Do(Execute::NpcTalkCondition, 0))});
    Script(2, Timing::QuestTalkCondition, {When(Condition::CharacterId, 70, Do(Execute::NpcTalkCondition, 5))});
    Script(3, Timing::QuestTalkCondition, {Always(Do(Execute::NpcTalkCondition, 5))});
    Script(4, Timing::QuestTalkCondition, {Always(Do(Execute::NpcTalkCondition, 3))});
    // For character 70 the quests 1 to 4 answer 0, 5, 5 and 3; quests 2 and 3 share the highest
    // value and the lower id wins. For character 71 the condition of quest 2 fails, so quest 3 is
    // left with the 5.
    EXPECT_EQ(manager.GetQuestTalkCondition(70), 2);
    EXPECT_EQ(manager.GetQuestTalkCondition(71), 3);
    // No quest has a script for this timing, and 0 stands for no quest.
    EXPECT_EQ(manager.GetQuestStartBattleCondition(70), 0);
    manager.Cancel(3);
    EXPECT_FALSE(saveData.IsQuestOffer(3));
    // The slot is free right after Cancel, and an Update follows before the manager is asked
    // again. Without quest 3, the 3 of quest 4 is the highest value left for character 71.
    manager.Update();
    EXPECT_EQ(manager.GetQuestTalkCondition(71), 4);
}

TEST_F(QuestManagerTest, SavesAndSendsQuestProgress) {
    Take({5});
    // Counters are sent and kept as bytes, so 300 becomes 300 - 256 = 44. Counter 0 is at index 1
    // of the passage, behind the main sequence.
    manager.SetSubCount(5, 0, 300);
    const auto request = server.Take<QuestOperationReq>();
    EXPECT_EQ(request.OpCode, QuestOperation::Receive);
    EXPECT_EQ(request.WayPassage.at(1), 44);
    EXPECT_EQ(manager.GetSubCount(5, 0), 44);
    EXPECT_FALSE(manager.HasFlagChanged());
    manager.SetMainSequence(5, 2);
    EXPECT_TRUE(manager.HasFlagChanged());
    manager.SetExtensionValue(5, 4, -7);
    // This call and the next two name a counter or a quest that isn't there. They must be ignored,
    // and the values read below are still the ones set before.
    manager.SetKeyItemCount(5, 5, 1); // there is no counter 5
    manager.SetSubCount(5, -1, 1);
    manager.SetSubCount(6, 0, 1); // there is no quest 6

    manager.LoadOfferQuest(); // restores the progress from the save data
    EXPECT_EQ(manager.GetMainSequence(5), 2);
    EXPECT_EQ(manager.GetSubCount(5, 0), 44);
    EXPECT_EQ(manager.GetExtensionValue(5, 4), -7);
    EXPECT_EQ(manager.GetExtensionValue(5, 0), 0);

    auto& steps = masterDatas.masterQuestProgressData->records;
    // The rows get their final number before their addresses are compared, since a later resize
    // could move them.
    steps.resize(2);
    steps[0].id = steps[1].id = 5;
    steps[0].sequence = -1;
    steps[1].sequence = 2;
    // With true the row of the current sequence is found, here 2 as set above; with false it is
    // the row whose sequence is -1. A quest that isn't accepted has no row.
    EXPECT_EQ(manager.GetProgressData(5, true), &steps[1]);
    EXPECT_EQ(manager.GetProgressData(5, false), &steps[0]);
    EXPECT_FALSE(manager.GetProgressData(6, true));
}

// The server then counts the quest for achievements, and teaches the job of a lesson.
TEST_F(QuestManagerTest, SendsTheEndOfAQuestToTheServer) {
    using Codes = std::vector<RequestCode>;
    // Takes the given number of requests and returns their codes in order, so a test can compare
    // the whole sequence. The first byte of a request is its code. Quest operations are also
    // decoded, and the last one found stays in the second argument, which is left as it was if
    // there is none.
    const auto take = [&](std::size_t count, QuestOperation& last) {
        Codes codes;
        for (const std::vector<std::uint8_t>& bytes : server.TakeAll(count)) {
            codes.push_back(static_cast<RequestCode>(bytes.at(0)));
            if (codes.back() != RequestCode::QuestOperation)
                continue;
            QuestOperationReq request;
            // The reader gets the whole request, including the code byte that was looked at above.
            NetworkReader reader(bytes);
            request.Read(reader);
            EXPECT_EQ(request.QuestId, 5);
            last = request.OpCode;
        }
        return codes;
    };
    QuestOperation last{};
    Take({5});
    manager.SetComplete(5);
    // Completion sends the achievement count between two quest operations, and the last of these
    // reports the end of the quest.
    EXPECT_EQ(take(3, last), (Codes{RequestCode::QuestOperation, RequestCode::AchievementQuestCompleted,
                                    RequestCode::QuestOperation}));
    EXPECT_EQ(last, QuestOperation::Achievement);
    // Completion has freed the slot, so the quest is accepted again to have something to cancel. A
    // cancellation sends no achievement request.
    Take({5});
    manager.Cancel(5);
    EXPECT_EQ(take(2, last), (Codes{RequestCode::QuestOperation, RequestCode::QuestOperation}));
    EXPECT_EQ(last, QuestOperation::Cancel);
}

TEST_F(QuestManagerTest, RemovesUnknownQuests) {
    // Quest 99 has a slot in the save data but no master data. Loading drops it and frees the
    // slot, while quest 5 beside it stays.
    Take({5, 99});
    EXPECT_TRUE(saveData.IsQuestOffer(5));
    EXPECT_FALSE(saveData.IsQuestOffer(99));
    EXPECT_TRUE(saveData.HasFlagChanged());
}

TEST_F(QuestManagerTest, ScriptCanCompleteItsQuest) {
    Take({5});
    // Navigation leads to this quest at first, so that the 0 read further down shows that
    // completing the quest ends it.
    navigateInfo.SetNavigate(5, 0, 0);
    // Without an answer above 0 at this timing the talk would find no quest, and the script below
    // wouldn't start.
    Script(5, Timing::QuestTalkCondition, {Always(Do(Execute::NpcTalkCondition, 1))});
    // The script completes its own quest halfway. The wait splits it in two: flag 100 and the
    // completion come before it and flag 101 after it, so the script must outlive the quest it
    // belongs to.
    Script(5, Timing::Talk,
           {Always(Do(Execute::SetGlobalFlagOn, 100)), Do(Execute::QuestSetComplete, 5), Do(Execute::Wait, 0),
            Do(Execute::SetGlobalFlagOn, 101)});
    EXPECT_TRUE(manager.CallTalkEvent(70));
    EXPECT_FALSE(saveData.IsGlobalFlag(100)) << "it begins with the next frame";
    manager.Update();
    EXPECT_TRUE(saveData.IsGlobalFlag(100));
    EXPECT_FALSE(saveData.IsGlobalFlag(101));
    EXPECT_TRUE(manager.CallTalkEvent(70)) << "it plays already";
    EXPECT_TRUE(saveData.IsQuestComplete(5));
    EXPECT_FALSE(saveData.IsQuestOffer(5));
    EXPECT_EQ(navigateInfo.GetNavigateQuestId(), 0);
    Confirm(5, QuestOperation::Achievement);
    EXPECT_EQ(GetLog(), std::vector<std::string>{"Done: Quest 5"});

    manager.Update(); // the script's wait is over
    manager.Update();
    EXPECT_TRUE(saveData.IsGlobalFlag(101));
    // The player still counts as running in the frame of its last command and ends with the
    // following Update. By then the completed quest has left the manager too.
    EXPECT_TRUE(manager.IsRun());
    manager.Update();
    EXPECT_FALSE(manager.IsRun());
    EXPECT_FALSE(manager.GetOfferQuest(5));
}

TEST_F(QuestManagerTest, ScriptContinuesAfterServerProgress) {
    Take({5, 6});
    Script(5, Timing::QuestTalkCondition, {Always(Do(Execute::NpcTalkCondition, 1))});
    Script(5, Timing::Talk, {Always(Do(Execute::Wait, 0)), Do(Execute::SetGlobalFlagOn, 101)});
    manager.CallTalkEvent(70);
    manager.Update();
    manager.SetMainSequence(5, 2);
    // Take filled the slots in order, so slot 0 holds quest 5 and slot 1 holds quest 6. Quest 5
    // was changed locally, so loading must keep its 2 over the stored 1; quest 6 wasn't, so it
    // takes over the stored 4. The script that is waiting must survive this as well.
    saveData.offerQuests.at(0).data = {1}; // this progress hasn't been sent to the server yet
    saveData.offerQuests.at(1).data = {4};
    manager.LoadOfferQuest();
    EXPECT_EQ(manager.GetMainSequence(5), 2);
    EXPECT_EQ(manager.GetMainSequence(6), 4);
    EXPECT_TRUE(manager.IsRun());
    // The limit ends the loop even if the script doesn't, and the flag then tells whether it got
    // past its wait.
    for (int frame = 0; frame < 9 && manager.IsRun(); ++frame)
        manager.Update();
    EXPECT_TRUE(saveData.IsGlobalFlag(101));
}

TEST_F(QuestManagerTest, QuestWithoutClearBitKeepsItsSlot) {
    Take({9});
    // The clear bit of quest 9 is 0. It leaves the manager like other completed quests, but its
    // slot in the save data remains taken, unlike that of quest 5 in the script test above.
    manager.SetComplete(9);
    manager.Update();
    EXPECT_FALSE(manager.GetOfferQuest(9));
    EXPECT_TRUE(saveData.IsQuestOffer(9));
}

TEST_F(QuestManagerTest, QuestAcceptedAgainStartsFromTheBeginning) {
    Take({5});
    manager.SetMainSequence(5, 3);
    manager.SetComplete(5);
    // No Update lies between completion and the new acceptance. The quest must start with sequence
    // 0 instead of the old 3, and the Update below, which clears away completed quests, must leave
    // the new one alone.
    EXPECT_TRUE(manager.SetOffer(5));
    EXPECT_EQ(manager.GetMainSequence(5), 0);
    manager.SetSubCount(5, 0, 1);
    manager.Update();
    EXPECT_EQ(manager.GetSubCount(5, 0), 1);
    // Index 0 is the main sequence and index 1 is counter 0, so the new progress reads 0, 1.
    EXPECT_EQ(saveData.GetOfferQuest(5)->data, (QuestWork{0, 1}));
}

TEST_F(QuestManagerTest, HandlesSeveralPresentsInOrder) {
    constexpr std::int32_t flower = 70, cake = 71;
    Take({1});
    Script(1, Timing::QuestPresentCondition, {Always(Do(Execute::NpcTalkCondition, 1))});
    // No call passes 3 as its number, so the first condition can hold only if the presents are
    // taken together. The cake in between has to be handled as well, which the second counter
    // shows.
    Script(1, Timing::PresentEvent,
           {When(Condition::PresentNum, 3, Do(Execute::SetSubCount, 0, 1)),
            When(Condition::PresentItemId, cake, Do(Execute::SetSubCount, 1, 1))});
    manager.CallPresentEvent(flower, 1);
    manager.CallPresentEvent(cake, 1);
    manager.CallPresentEvent(flower, 2);
    for (int frame = 0; frame < 9; ++frame)
        manager.Update();
    EXPECT_EQ(manager.GetSubCount(1, 0), 1);
    EXPECT_EQ(manager.GetSubCount(1, 1), 1);
}

TEST_F(QuestManagerTest, AllAcceptedQuestsCountWhatThePlayerFinds) {
    // Pairs each timing with the call that should raise it. The lambdas capture nothing, so they
    // convert to plain function pointers and get the manager as an argument.
    const struct {
        Timing timing;
        void (*happen)(QuestManager& manager);
    } cases[] = {
        {Timing::BattleAfterResultRequest, [](QuestManager& manager) { manager.CallBattleAfterResultRequest(7, 1); }},
        {Timing::DropChestAfterResultRequest, [](QuestManager& manager) { manager.CallDropChestAfterResultRequest(); }},
        {Timing::HarvestAfterResultRequest, [](QuestManager& manager) { manager.CallHarvestAfterResultRequest(7); }},
        {Timing::TreasureAfterResultRequest, [](QuestManager& manager) { manager.CallTreasureAfterResultRequest(7); }},
        {Timing::FishingAfterResultRequest, [](QuestManager& manager) { manager.CallFishingAfterResultRequest(7); }},
        {Timing::MiningAfterResultRequest, [](QuestManager& manager) { manager.CallMiningAfterResultRequest(7); }},
        {Timing::JobWeaponBuildAfterResultRequest,
         [](QuestManager& manager) { manager.CallJobWeaponBuildAfterResultRequest(); }},
    };
    // Two quests have the same scripts, since one event must reach all accepted quests and not
    // just the first that answers.
    Take({5, 6});
    for (const std::int32_t quest : {5, 6})
        for (const auto& [timing, happen] : cases)
            Script(quest, timing, {Always(Do(Execute::AddSubCount, 0, 1))});
    // Each event adds 1 to counter 0 of both quests, so after the third case the counter must be
    // 3. An event that is missed or handled twice shows up at once. No Update is needed, as these
    // scripts run within the call.
    for (std::int32_t count = 0; const auto& [timing, happen] : cases) {
        happen(manager);
        ++count;
        for (const std::int32_t quest : {5, 6})
            EXPECT_EQ(manager.GetSubCount(quest, 0), count) << "quest " << quest << ", " << static_cast<int>(timing);
    }
}

TEST_F(QuestManagerTest, EnablesTriggersOfAcceptedQuests) {
    Take({5});
    Script(5, Timing::QuestEnterMapTriggerCondition,
           {When(Condition::MapId, 20, Do(Execute::SetTrigger, 2)), Do(Execute::SetTrigger, 4)});
    // The condition asks for map 20 and must hold here too, so the bit above the lower 16 doesn't
    // take part in the comparison.
    saveData.fieldData.mapId = 0x10000 + 20;
    MasterMapTriggerList triggers;
    triggers.records.resize(4);
    std::map<std::int32_t, bool> enabled;
    for (std::int32_t i = 0; i < 4; ++i) {
        triggers.records[i].triggerId = i + 1;
        triggers.records[i].triggerType = i == 0 ? MapTriggerType::Warp : MapTriggerType::Quest;
    }
    manager.CreateOfferTrigger(triggers, [&](std::int32_t id, bool on) { enabled[id] = on; });
    // Trigger 1 is a warp and isn't reported at all. Trigger 3 is a quest trigger that no script
    // names, so it is switched off explicitly, while 2 and 4 are switched on.
    EXPECT_EQ(enabled, (std::map<std::int32_t, bool>{{2, true}, {3, false}, {4, true}}));
}

TEST_F(RunningGame, LoadsMessagesOfAcceptedQuests) {
    // The running client provides the global data and the loading of resources that this test
    // needs.
    RunUntil(GameMain::StateId::Logo);
    QuestData quest;
    quest.id = 5;
    quest.messageName = "common";
    GlobalData::masterDatas->masterQuestData->records = {quest};
    GlobalData::saveData->offerQuests = {{.questId = 5}};
    FieldContext context;
    NavigateInfo navigateInfo;
    QuestManager manager(context, navigateInfo, *GlobalData::masterDatas, *GlobalData::saveData);
    manager.LoadOfferQuest();
    EXPECT_FALSE(manager.IsOfferReady());
    EXPECT_FALSE(manager.GetMessage(5));
    // The messages are loaded over several frames. The limit keeps a failed load from looping
    // forever, and the assertion after it stops the test before the null pointer is used.
    for (int frame = 0; frame < 1000 && !manager.IsOfferReady(); ++frame)
        driver->Frames(1);
    ASSERT_TRUE(manager.GetMessage(5));
    EXPECT_GT(manager.GetMessage(5)->GetMessageCount(), 0);
}

} // namespace
} // namespace game
