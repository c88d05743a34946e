/*
 * Runs the quest panel with a small set of master data and checks the defeat count and the
 * remaining time it shows. The manager points to the local dungeon data, so later changes of the
 * time limit reach the panel. CalcureteBeforeStartBattle starts the display and the clock, and
 * Update then has to run along with the frames.
 */
#include "core/util/DateTime.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/quest/MasterQuestEventData.h"
#include "data/player/SaveData.h"
#include "data/player/quest/QuestEventManager.h"
#include "field/hud/QuestEventPanel.h"
#include "ui/widgets/WidgetFixture.h"

namespace game {
namespace {

class QuestEventPanels : public WidgetFixture {
protected:
    QuestEventPanels() { LoadForField(); }
};

TEST_F(QuestEventPanels, ShowRemainingTime) {
    MasterDatas masterDatas;
    QuestEventData dungeon;
    dungeon.targetEnemyId = 5;
    dungeon.targetCount = 9;
    EnemyData& enemy = masterDatas.masterEnemyData->records.emplace_back();
    // Has to match targetEnemyId, or the panel's enemy has no row in the master data.
    enemy.id = 5;
    QuestEventManager manager;
    manager.EventData.masterData = &dungeon;
    manager.EventData.subduedEnemyCount = 4;
    dungeon.limitTime = 125;
    QuestEventPanel panel(GetLayer(), manager, *GlobalData::messageResource, creator);
    driver->Frames(2);
    EXPECT_FALSE(IsShown("4/9"));
    panel.CalcureteBeforeStartBattle(manager.EventData.previousDepertureTimeDate, masterDatas);
    for (int i = 0; i < 6; ++i) { // a tenth of a second
        panel.Update();
        driver->Frames(1);
    }
    EXPECT_TRUE(IsShown("4/9"));
    // The limit of 125 seconds is 2:05. After a tenth of a second, 124.9 seconds remain and are
    // cut to 2:04.
    EXPECT_TRUE(IsShown("2:04"));
    panel.Hide();
    driver->Frames(1);
    EXPECT_FALSE(IsShown("4/9"));
    dungeon.limitTime = 0;
    panel.CalcureteBeforeStartBattle(manager.EventData.previousDepertureTimeDate, masterDatas);
    EXPECT_FALSE(panel.IsTimeOut());
    for (int i = 0; i < 90; ++i) { // 1.5 seconds beyond the time limit, as the reward may arrive late
        panel.Update();
        driver->Frames(1);
    }
    EXPECT_TRUE(panel.IsTimeOut());
    // The display stops at zero and doesn't count into negative time.
    EXPECT_TRUE(IsShown("0:00"));
    panel.Destroy();
}

} // namespace
} // namespace game
