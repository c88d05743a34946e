/*
 * Checks that an event dungeon with a time limit sends the player back to the map and place noted
 * before departure. The test replaces the event records with a single dungeon, enters it, lets the
 * limit run out and confirms the message.
 */
#include "Pictures.h"
#include "app/GlobalData.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/QuestMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/player/quest/QuestEventManager.h"
#include "field/FieldFixture.h"
#include "field/MapManager.h"

#include <string>

namespace game {
namespace {

class TimedDungeons : public FieldFixture {};

TEST_F(TimedDungeons, WarpThePlayerBackAfterTheTimeLimit) {
    Walk();
    constexpr std::int32_t id = 1, village = 121, meadow = 122;
    QuestEventData dungeon;
    dungeon.id = id;
    dungeon.name = "霧の蔵";
    dungeon.mapId = meadow;
    dungeon.targetCount = 1;
    dungeon.limitTime = 2;
    GlobalData::masterDatas->masterQuestEventData->records = {dungeon};
    QuestEventManager& run = *main->field->fieldContext.questEventManager;
    run.SetSelectedQuestEventId(id);
    // The departure place has to be noted before the map change: here village 121 at z = 8. The
    // player enters the meadow at z = 20, so the final check on z tells the two places apart.
    run.SetQuestEventDatasBeforeDeperture(village, {3, 0.02f, 8}, 90, main->field->fieldContext.serverDateTime,
                                          *GlobalData::masterDatas, *GlobalData::saveData);
    main->field->MapChangeForEvent(meadow, {0, 0.02f, 20}, 0);
    Wait(
        [this] { return FindText(QuestMenuMsgNo::QUEST_MENU_MSG_EVENT_DIALOG_TIMEOUT_CONFIRMATION_TITLE).has_value(); },
        3000);
    driver->Skip(30);
    TakePicture(*driver, "timed_dungeon");
    TapText(CommonMsgNo::COMMON_MSG_ALERT_OK);
    Wait([&] { return IsWalking() && main->field->fieldContext.mapManager->mapId == village; }, 3000);
    EXPECT_FALSE(run.EventData.isQuestEvent);
    EXPECT_NEAR(GetPlace().z, 8, 1);
}

} // namespace
} // namespace game
