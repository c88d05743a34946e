/*
 * Checks whether an applicant may enter a group finder content and, if not, which reason is given.
 * Each test shapes the content, the time and the tables, then calls Enter, which hands everything
 * to GroupFinderUtil::CanEnter. The content refers by id to a condition and, if it has one, to an
 * interval in another table. Quest progress comes from the save data, while the quest step and the
 * item counts come through callbacks.
 */
#include "data/master/MakePeriod.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterGroupFinderConditionData.h"
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/activity/MasterGroupFinderIntervalData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "net/message/activity/QuestMessages.h"
#include "data/player/quest/GroupFinderUtil.h"
#include "net/message/battle/GroupMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// The applicant has level 10 and two tickets, has completed the quest `done`, and is in step 3 of the quest `begun`.
class GroupFinderUtilTest : public testing::Test {
protected:
    using Result = GroupFinderMatchResult;

    // The applicant owns one coin, since countItem gives 1 for whatever isn't the ticket.
    static constexpr std::int32_t done = 5, begun = 6, ticket = 7, coin = 8;

    GroupFinderUtilTest() {
        for (const std::int32_t id : {done, begun}) {
            QuestData& quest = tables.masterQuestData->records.emplace_back();
            quest.id = id;
            // The clear bit differs from the quest id, so code that mixes up the two fails.
            // SetQuestComplete takes the bit, SetQuestOffer the id.
            quest.clearBitNum = 10 * id;
        }
        // Loading comes first: it gives the progress its flags, and the two quest states below are
        // set on top of them.
        StoryProgressPacket empty;
        empty.flags.resize(3072);
        progress.FromPacket(empty);
        progress.SetQuestComplete(10 * done, true);
        progress.SetQuestOffer(begun);
        content.conditionId = 1;
    }
    // Replaces the whole condition table, so a test can call it repeatedly without earlier ways
    // remaining. All ways go into the one condition with id 1, which the content refers to.
    Result Enter(const std::vector<GroupFinderConditionElemData>& ways) {
        GroupFinderConditionData condition;
        condition.id = 1;
        condition.elems = ways;
        tables.masterGroupFinderConditionData->records = {condition};
        Result result{};
        const bool canEnter = GroupFinderUtil::CanEnter(content, now, applicant, tables, result);
        // The return value and the result must agree: true goes with ChangeWaitMatching, false
        // with any other result.
        EXPECT_EQ(canEnter, result == Result::ChangeWaitMatching);
        return result;
    }

    MasterDatas tables;
    // Must stay above applicant, whose initializer uses it: members are initialized in the order
    // of their declaration.
    SaveData progress;
    GroupFinderData content;
    DateTime now{2026, 7, 15, 12};
    GroupFinderUtil::Applicant applicant{.saveData = progress,
                                         .level = 10,
                                         .getSequence = [](std::int32_t questId) { return questId == begun ? 3 : 0; },
                                         .countItem = [](std::int32_t itemId) { return itemId == ticket ? 2 : 1; }};
};

TEST_F(GroupFinderUtilTest, OneWayToEnterSuffices) {
    using enum GroupFinderContentShowConditionType;
    using Way = GroupFinderConditionElemData;
    // The ways without field names read: show type, its quest, its step, the quest to complete,
    // lowest and highest level. The last row asks for step 0, which is what getSequence gives for
    // that quest, so the missing offer refuses entry and not the step.
    const struct {
        const char* what;
        Way way;
        Result result;
    } cases[] = {
        {"this level", {.minLevel = 10, .maxLevel = 10}, Result::ChangeWaitMatching},
        {"a higher level", {.minLevel = 11, .maxLevel = 99}, Result::ShortfallOfJobLevel},
        {"a lower level", {.minLevel = 1, .maxLevel = 9}, Result::ShortfallOfJobLevel},
        {"a completed quest", {None, 0, 0, done, 1, 99}, Result::ChangeWaitMatching},
        {"another completed quest", {None, 0, 0, begun, 1, 99}, Result::NotClearQuest},
        {"shown after this quest", {QuestClear, done, 0, 0, 1, 99}, Result::ChangeWaitMatching},
        {"shown after another quest", {QuestClear, begun, 0, 0, 1, 99}, Result::NotClearQuest},
        {"this step of a quest", {QuestOffer, begun, 3, 0, 1, 99}, Result::ChangeWaitMatching},
        {"a later step", {QuestOffer, begun, 4, 0, 1, 99}, Result::NotReceiveQuest},
        {"a quest that isn't accepted", {QuestOffer, done, 0, 0, 1, 99}, Result::NotReceiveQuest},
    };
    for (const auto& [what, way, result] : cases) {
        EXPECT_EQ(Enter({way}), result) << what;
        // A way that fails alone must not block a second one that succeeds, whatever reason the
        // first gave.
        EXPECT_EQ(Enter({way, cases[0].way}), Result::ChangeWaitMatching) << what;
    }
}

TEST_F(GroupFinderUtilTest, ContentsHaveTheirPriceAndTime) {
    const std::vector<GroupFinderConditionElemData> everybody{{.minLevel = 1, .maxLevel = 99}};
    content.needItemId = ticket;
    // The applicant has two tickets, so a price of 2 is just affordable and 3 isn't.
    content.needItemCount = 2;
    EXPECT_EQ(Enter(everybody), Result::ChangeWaitMatching);
    content.needItemCount = 3;
    EXPECT_EQ(Enter(everybody), Result::NotHaveCostItem);
    // During its period this price replaces the usual one: a single coin instead of three tickets.
    // At noon on 16 July the period is over and the three tickets are due again.
    content.intervalCostData = {MakePeriod("2026/07/15 00:00:00", "2026/07/16 00:00:00"), coin, 1}; // cheaper today
    EXPECT_EQ(Enter(everybody), Result::ChangeWaitMatching);
    now = DateTime(2026, 7, 16, 12);
    EXPECT_EQ(Enter(everybody), Result::NotHaveCostItem);

    // A count of 0 makes entry free, although needItemId still names the ticket, so the checks
    // below depend on the interval alone.
    content.needItemCount = 0;
    content.intervalId = 4;
    GroupFinderIntervalData& summer = tables.masterGroupFinderIntervalData->records.emplace_back();
    summer.id = 4;
    // Assigns just the Period part of the record, so the id set above stays.
    static_cast<Period&>(summer) = MakePeriod("2026/07/01 00:00:00", "2026/08/01 00:00:00");
    EXPECT_EQ(Enter(everybody), Result::ChangeWaitMatching);
    now = DateTime(2026, 8, 1, 12);
    EXPECT_EQ(Enter(everybody), Result::OutOfInnerInterval);
}

} // namespace
} // namespace game
