/*
 * Checks which line a partner says for a trigger, by running PartnerAction on master tables that
 * the tests fill. A test adds rows to the action table, calls Action or lets QuestManager set it
 * off, and compares what Receive returns. Receive updates the partner and takes the text that
 * TalkField logged in place of a real screen. Four speech rows hold the lines "a" to "d", so an
 * expected "b " means that speech 2 was played.
 */
#include "character/partner/PartnerAction.h"
#include "character/runtime/CharacterFixture.h"
#include "character/runtime/CharacterManager.h"
#include "cutscene/emotion/EmotionController.h"
#include "data/master/MasterDatas.h"
#include "data/master/partner/MasterAnswerData.h"
#include "data/master/partner/MasterPartnerBigdataData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/MapManager.h"
#include "field/NavigateInfo.h"
#include "field/quest/QuestManager.h"
#include "net/ServerTime.h"
#include "net/command/RequestReceiver.h"
#include "ui/chat/UILogWindowController.h"

namespace game {
namespace {

using Trigger = PartnerActionTrigger;

// Writes what it is asked to show into `log`: a talk becomes its text, the replacement value1 and
// a space, with "!" in front if it came through the battle path.
struct TalkField : PartnerTalkField {
    bool IsBattleRun() const override { return battle; }
    void PlayBattleTalk(const PartnerTalk& talk) override { log += "!" + talk.data->maleMsg + talk.value1 + " "; }
    void PlayTalk(const std::shared_ptr<Character>&, const PartnerTalk& talk, std::function<void()> closed) override {
        log += talk.data->maleMsg + talk.value1 + " ";
        last = talk;
        close = std::move(closed);
    }
    std::int32_t GetTreasureCount() const override { return 3; }
    void OpenWorldMap() override { log += "map "; }
    void OpenStatusMenu() override {}
    void EnterScreenshotMode() override {}

    bool battle = false;
    std::string log;
    PartnerTalk last;
    std::function<void()> close;
};

class PartnerActions : public CharacterFixture {
protected:
    // Returns the new row to be filled in place. The tests finish a row before they add another to
    // the same table, so they don't need the reference once the table grows.
    template <class Table>
    static auto& AddRow(Table* table, std::int32_t id) {
        auto& row = table->records.emplace_back();
        row.id = id;
        return row;
    }
    PartnerActions() {
        MapManager::CreateInstance();
        Add(CharacterType::Player, PlayerId);
        Add(CharacterType::FollowingCharacter, PartnerId);
        manager.characters = characters;
        context.characterManager = &manager;
        context.userData = &userData;
        context.serverDateTime = DateTime(2026, 12, 23, 12);
        for (const std::int32_t id : {1, 2, 3, 4}) {
            PartnerSpeakData& speak = AddRow(GlobalData::masterDatas->masterPartnerSpeakData, id);
            speak.maleMsg = std::string(1, static_cast<char>('a' + id - 1));
        }
    }
    ~PartnerActions() override {
        GlobalData::masterDatas.reset();
        MapManager::DestroyInstance();
    }
    // The ID follows from the table's size, so the first action gets 1. Condition 0 means that
    // there is none. The tests count on a probability of 1000 making an action eligible on every
    // call, while 0 rules it out.
    static PartnerActionData& AddAction(Trigger trigger, std::int32_t type, std::int32_t actionId,
                                        std::int32_t condition = 0, std::int32_t value = 0) {
        const auto& table = GlobalData::masterDatas->masterPartnerActionData;
        PartnerActionData& action = AddRow(table, static_cast<std::int32_t>(table->records.size()) + 1);
        action.trigger = trigger;
        action.actionType = type;
        action.actionId = actionId;
        action.probability = 1000;
        action.conditions[0] = condition;
        action.values[0] = value;
        return action;
    }
    // Updates before reading, as queued talks are played by the update. Taking the text empties
    // the log, so an expectation sees just what was said since the last call.
    std::string Receive(float seconds = 0.1f) {
        partner.Update(seconds);
        return std::exchange(field.log, "");
    }

    // The order of these members matters: the tables must exist before `quests` is built from
    // them, and `partner` comes last because it takes four of the others.
    MasterDatas& masterDatas = *(GlobalData::masterDatas = std::make_unique<MasterDatas>());
    CharacterManager manager;
    UserData userData;
    FieldContext context;
    NavigateInfo navigateInfo;
    QuestManager quests{context, navigateInfo, masterDatas, *GlobalData::saveData};
    EmotionController emotions;
    TalkField field;
    PartnerAction partner{field, context, quests, emotions};
};

TEST_F(PartnerActions, RunOnlyIfConditionsHold) {
    AddAction(Trigger::Login, 1, 1).probability = 0;
    AddAction(Trigger::Login, 1, 2, 51, 7); // only on map 7
    AddAction(Trigger::Login, 1, 3, 24, 0); // an unknown condition
    AddAction(Trigger::Login, 1, 4);
    partner.Action(Trigger::Login);
    EXPECT_EQ(Receive(), "d ");
    // The map condition compares the lower part of the ID, so 0x20007 counts as map 7. Actions 2
    // and 4 are now both possible, and "b" follows since 4 was the last to run.
    MapManager::GetInstance().mapId = 0x20007;
    partner.Action(Trigger::Login);
    EXPECT_EQ(Receive(), "b ");

    struct Case {
        std::int32_t condition, value, arg1, arg2, arg3;
        bool holds;
    };
    PartnerActionData& test = AddAction(Trigger::Neglect, 1, 1);
    // Conditions 73 and 74 fit a fall to a percentage of arg1. With the value 50, going from 80 to
    // 50 out of 100 holds, 50 to 40 doesn't as it starts at the limit, and 120 to 90 out of 200
    // holds as 60% drops to 45%.
    for (const Case& c : std::initializer_list<Case>{{73, 50, 100, 80, 50, true},
                                                     {73, 50, 100, 50, 40, false},
                                                     {74, 50, 200, 120, 90, true},
                                                     {72, 50, 0, 0, 0, false},
                                                     {11, 2, 2, 0, 0, true},
                                                     {82, 1, 0, 0, 0, false},
                                                     {104, 0, 0, 0, 0, true},
                                                     {111, 4, 0, 0, 0, false}}) {
        test.conditions[0] = c.condition;
        test.values[0] = c.value;
        partner.Action(Trigger::Neglect, c.arg1, c.arg2, c.arg3);
        EXPECT_EQ(Receive(), c.holds ? "a " : "") << c.condition << ' ' << c.value;
    }
    test.conditions[0] = 23;
    // The range runs over midnight, and its end is exclusive: 2:59 holds, 3:00 doesn't.
    test.values[0] = 22000300; // from 22:00 to 03:00
    for (const auto& [hour, minute, holds] :
         {std::tuple{23, 30, true}, {2, 59, true}, {3, 0, false}, {21, 59, false}}) {
        DateTime local(2026, 12, 23, hour, minute);
        context.serverDateTime = local;
        // The condition is checked in local time, so the server time is shifted until it converts
        // to the wanted hour. If local time is two hours ahead, 23:30 converts to 1:30, and taking
        // off the difference gives a server time of 21:30.
        context.serverDateTime.ticks += local.ticks - ServerTime::ServerTimeToLocalTime(local).ticks;
        partner.Action(Trigger::Neglect);
        EXPECT_EQ(Receive(), holds ? "a " : "") << hour;
    }
}

TEST_F(PartnerActions, CommentOnQuestOffersAndCompletion) {
    AddAction(Trigger::QuestOffer, 1, 1, 94, 5); // only for quest 5
    AddAction(Trigger::QuestComplete, 1, 2, 91, static_cast<std::int32_t>(QuestCategory::Sub));
    AddRow(masterDatas.masterQuestData, 5).questCategory = QuestCategory::Sub;
    GlobalData::saveData->offerQuests.resize(1);
    FieldMessageResource messages;
    UILogWindowController log(GlobalData::saveData->chatLogMessages);
    RequestReceiver server;
    // QuestManager reaches the partner through the context, so these pointers must be set before
    // the first quest call. SetOffer and SetComplete then set off both remarks.
    context.partnerAction = &partner;
    context.messageResource = &messages;
    context.uiLogWindowController = &log;
    context.sendBuffer = &server.requests;
    EXPECT_TRUE(quests.SetOffer(5));
    EXPECT_EQ(Receive(), "a ");
    quests.SetComplete(5);
    EXPECT_EQ(Receive(), "b ");
}

TEST_F(PartnerActions, DoNotRepeatTheLastAction) {
    AddAction(Trigger::NaviTalkMode, 1, 1);
    AddAction(Trigger::NaviTouchPartner, 1, 2);
    partner.Action(Trigger::NaviTalkMode);
    EXPECT_EQ(Receive(), "a ");
    // The one action for NaviTalkMode has just run, so the one for NaviTouchPartner is used
    // although the trigger is the same.
    partner.Action(Trigger::NaviTalkMode);
    EXPECT_EQ(Receive(), "b ");
}

TEST_F(PartnerActions, SaveThePlayersAnswers) {
    AddAction(Trigger::Neglect, 2, 9).flags = static_cast<std::int32_t>(ActionDataFlag::Save);
    const auto& steps = GlobalData::masterDatas->masterPartnerTalkData;
    PartnerActionTalkData& question = AddRow(steps, 1);
    question.actionId = 9;
    question.speakId = 1;
    // The test picks "No". Its 6 leads to the step with sequenceId 6, and its 77 names the answer
    // row whose message is put into that later talk.
    question.choices = {{"Yes", 5, 2, 0, 0}, {"No", 6, 1, 77, 2}};
    PartnerActionTalkData& later = AddRow(steps, 2);
    later.actionId = 9;
    later.sequenceId = 6;
    later.speakId = 3;
    // Row 2 is speech 3, the line "c". Replacement type 6 fills value1 with the message of the
    // saved answer, which makes it "cno".
    GlobalData::masterDatas->masterPartnerSpeakData->records[2].msgReplaceType1 = 6;
    AddRow(GlobalData::masterDatas->masterAnswerData, 77).message = "no";

    partner.Action(Trigger::Neglect, {0, 0, 0, false});
    EXPECT_EQ(Receive(), "");
    partner.Action(Trigger::Neglect);
    EXPECT_EQ(Receive(), "a ");
    field.last.callback(1);
    EXPECT_EQ(Receive(), "b ");
    ASSERT_EQ(userData.partnerActionData.size(), 1);
    EXPECT_EQ(userData.partnerActionData[0].answer, 2);
    partner.Action(Trigger::Neglect);
    EXPECT_EQ(Receive(), "cno ");
    field.battle = true;
    partner.Action(Trigger::Neglect);
    EXPECT_EQ(Receive(), "!cno ");
}

TEST_F(PartnerActions, QueueMessages) {
    AddAction(Trigger::Neglect, 1, 1);
    const PartnerAction::Arguments queued{0, 0, 0, true, true};
    for (int i = 0; i < 3; ++i)
        partner.Action(Trigger::Neglect, queued);
    EXPECT_EQ(Receive(), "a ");
    // A queued talk waits for the one before it: four seconds aren't enough, five in total are.
    // Closing the window ends the wait early, as the third message shows.
    EXPECT_EQ(Receive(4), "");
    EXPECT_EQ(Receive(1), "a ");
    field.close();
    EXPECT_EQ(Receive(), "a ");
    partner.Action(Trigger::Neglect, queued);
    partner.ClearTalkReserveQueue();
    EXPECT_EQ(Receive(9), "");
}

TEST_F(PartnerActions, CommentOnPollResults) {
    AddAction(Trigger::Neglect, 3, 9);
    PartnerActionBigdataData& remark = AddRow(GlobalData::masterDatas->masterPartnerActionBigdataData, 1);
    remark.groupId = 9;
    remark.tallyId = 4;
    remark.lt = remark.gt = 2; // the partner only comments on the answer that is second in the ranking
    remark.speakId = 1;
    partner.AddBigdataResult({9, 3, false, 50});
    partner.Action(Trigger::Neglect);
    EXPECT_EQ(Receive(), "");
    // Tally 4 now has a result, and its 40 ranks second behind the 50 of tally 3, which matches lt
    // = gt = 2.
    partner.AddBigdataResult({9, 4, false, 40});
    partner.Action(Trigger::Neglect);
    EXPECT_EQ(Receive(), "a ");
    remark.my = true;
    partner.Action(Trigger::Neglect);
    EXPECT_EQ(Receive(), "");
}

} // namespace
} // namespace game
