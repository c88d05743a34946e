/*
 * Exercises the state of timed dungeon events and its storage in the flags of the save data. The
 * manager is told the event, then the place and time of departure; Save writes them to the flags,
 * and Load resumes the event if the player is on its map. A separate list remembers the dungeons
 * completed on the current day and has its own range of flags.
 */
#include "data/master/MasterDatas.h"
#include "data/master/event/MasterIntervalQuestEventData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/player/SaveData.h"
#include "data/player/quest/QuestEventManager.h"

#include <gtest/gtest.h>

namespace game {
namespace {

const DateTime kNoon(2024, 5, 6, 12);

// Works on ticks, so parts of a second survive, which the remaining time test needs.
DateTime After(DateTime time, double seconds) {
    return DateTime(time.ticks + static_cast<std::int64_t>(seconds * DateTime::TicksPerSecond));
}

struct QuestEventManagerTest : testing::Test {
    QuestEventManagerTest() {
        QuestEventData questEvent;
        questEvent.id = 4;
        questEvent.name = "Cave";
        questEvent.mapId = 20;
        questEvent.limitTime = 600;
        masterDatas.masterQuestEventData->records = {questEvent};
        // The places used for saving lie at fixed positions, some beyond 3028, so the flags need
        // their full size before anything is saved.
        saveData.flags.resize(3072);
    }
    // The event has to be selected first: the second call takes no event id and records the
    // departure for the selected one.
    void Start() {
        manager.SetSelectedQuestEventId(4);
        manager.SetQuestEventDatasBeforeDeperture(7, {1, 2, 3}, 90, kNoon, masterDatas, saveData);
    }

    MasterDatas masterDatas;
    SaveData saveData;
    QuestEventManager manager;
};

TEST_F(QuestEventManagerTest, ContinuesAfterReconnectionOnlyInTheDungeon) {
    Start();
    manager.EventData.subduedEnemyCount = 5;
    manager.EventData.hasReceivedReward = true;
    manager.Save(saveData);
    EXPECT_TRUE(saveData.HasFlagChanged());

    // A new manager has nothing in memory, so what it knows after Load must come from the flags.
    QuestEventManager again;
    // Map 20 is the mapId of event 4. On another map, such as 21 below, the event isn't resumed.
    again.Load(20, masterDatas, saveData);
    EXPECT_TRUE(again.EventData.isQuestEvent);
    EXPECT_EQ(again.EventData.previousMapId, 7);
    EXPECT_EQ(again.EventData.previousPosition, (engine::Vector3{1, 2, 3}));
    EXPECT_EQ(again.EventData.previousRotationY, 90);
    EXPECT_EQ(again.EventData.previousDepertureTimeDate, kNoon);
    EXPECT_EQ(again.EventData.questEventRemainOfTime, -1);
    EXPECT_EQ(again.EventData.subduedEnemyCount, 5);
    EXPECT_TRUE(again.EventData.hasReceivedReward);
    EXPECT_EQ(again.GetDungeonNameByQuestEventId(masterDatas), "Cave");
    again.Load(21, masterDatas, saveData);
    EXPECT_FALSE(again.EventData.isQuestEvent);

    // Entry 3028 holds the version of the saved event. An unknown version gives an empty event,
    // and so does a save that is cut short, even with the known version 1.
    saveData.flags[3028] = 2; // an unknown version
    again.Load(20, masterDatas, saveData);
    EXPECT_EQ(again.EventData.questEventId, 0);
    saveData.flags.resize(3040); // truncated
    saveData.flags[3028] = 1;
    again.Load(20, masterDatas, saveData);
    EXPECT_EQ(again.EventData.questEventId, 0);
    EXPECT_EQ(again.GetQuestEventRemainOfTime(kNoon), 0);
}

TEST_F(QuestEventManagerTest, CalculatesRemainingTime) {
    Start();
    // A started second counts in full: after 599.9 of 600 seconds, 1 remains. The result stays
    // between 0 and the limit, even if the clock is 60 seconds before the departure.
    const struct {
        double elapsed;
        std::int32_t remain;
    } cases[] = {{600.9, 0}, {599.9, 1}, {0, 600}, {-60, 600}, {1e6, 0}};
    for (const auto& test : cases)
        EXPECT_EQ(manager.GetQuestEventRemainOfTime(After(kNoon, test.elapsed)), test.remain) << test.elapsed;
}

TEST_F(QuestEventManagerTest, UsesRewardOfTheFirstActiveInterval) {
    QuestEventData questEvent;
    questEvent.hollinRewardId = 1;
    // Pairs of interval id and reward id. While the interval table is empty none is active, and
    // hollinRewardId is used. Later 5 still has no record, 6 and 7 are both open, and 6 comes
    // first, which gives 60.
    questEvent.intervalRewards = {{5, 50}, {6, 60}, {7, 70}};
    EXPECT_EQ(QuestEventManager::GetRewardId(questEvent, kNoon, masterDatas), 1);
    auto& intervals = masterDatas.masterIntervalQuestEventData->records;
    intervals.resize(2); // intervals without dates are always open
    intervals[0].id = 6;
    intervals[1].id = 7;
    EXPECT_EQ(QuestEventManager::GetRewardId(questEvent, kNoon, masterDatas), 60);
}

TEST_F(QuestEventManagerTest, RemembersCompletedDungeonsUntilTheNextDay) {
    OfferQuestEventList& list = manager.offerQuestEventList;
    QuestEventData questEvent;
    for (questEvent.id = 1; questEvent.id <= 50; ++questEvent.id) {
        EXPECT_TRUE(list.CheckOffer(questEvent));
        list.SetComplete(questEvent, kNoon, saveData);
        // Completing it again on the same day must neither take a second place nor raise
        // clearCount, which is still 1 below.
        list.SetComplete(questEvent, kNoon, saveData);
        EXPECT_FALSE(list.CheckOffer(questEvent));
    }
    // The loop ends with id 51, which hasn't been completed; it is refused because all 50 places
    // are taken.
    EXPECT_FALSE(list.CheckOffer(questEvent)) << "the list is full";
    // The list owns the 256 entries from 1728 to 1983. A full list reaches the last two and must
    // not touch 1984.
    EXPECT_NE(saveData.flags[1728 + 255 - 1] + saveData.flags[1728 + 255], 0) << "to the end of its place";
    EXPECT_EQ(saveData.flags[1984], 0);

    OfferQuestEventList loaded;
    loaded.Load(saveData);
    loaded.Update(After(kNoon, 3600));
    ASSERT_TRUE(loaded.GetOfferQuestEvent(50));
    EXPECT_EQ(loaded.GetOfferQuestEvent(50)->clearCount, 1);
    // Noon plus twelve hours is midnight, so the old dungeons are dropped and 51 finds a place.
    // One hour after noon they were still kept.
    loaded.SetComplete(questEvent, After(kNoon, 12 * 3600), saveData); // the next day
    EXPECT_FALSE(loaded.GetOfferQuestEvent(50));
    EXPECT_TRUE(loaded.GetOfferQuestEvent(51));
}

} // namespace
} // namespace game
