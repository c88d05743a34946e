/*
 * Plays two ways out of a dungeon through the game's own menus: giving up an item from the
 * minimap, and ending a timed quest event. Both tests start with Walk and then alternate between
 * tapping a text and waiting for the state it should lead to, with the map id in the field's save
 * data telling where the player is. The paid exit also reads the server's database, because the
 * item and the new map have to be recorded there first.
 */
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/quest/QuestEventManager.h"
#include "field/hud/UIField.h"
#include "menus/MenuFixture.h"
#include "world/tables/Ids.h"

#include <string>

namespace game {
namespace {

struct DungeonExitMenu : MenuFixture {
    // Walking is required as well as the map id, so a map change counts once the player has
    // control again.
    bool IsIn(std::int32_t map) const {
        return IsWalking() && main->field->fieldContext.saveData->fieldData.mapId == map;
    }
};

TEST_F(DungeonExitMenu, LeavingCostsAnItem) {
    Walk();
    const SaveData& saveData = *main->field->fieldContext.saveData;
    main->field->MapChangeForEvent(world::Cave, {0, 0.02f, 18}, 0);
    Wait([&] { return IsIn(world::Cave); });
    TapText(FieldMsgNo::FIELD_MSG_MENU_MINIMAP_ESCAPE);
    Wait([&] { return FindText(costTitle).has_value(); });
    driver->Skip(60);
    TakePicture(*driver, "dungeonexit");
    TapText(CommonMsgNo::COMMON_MSG_ALERT_CANCEL);
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(Count(world::WindFeather), 1);
    TapText(FieldMsgNo::FIELD_MSG_MENU_MINIMAP_ESCAPE);
    // The id is read while the feather is still in the bag, because the loop below looks up its
    // record after it is spent.
    const std::int64_t feather = Find(world::WindFeather)->uniqueId;
    TapText(CommonMsgNo::COMMON_MSG_ALERT_ENTER);
    const server::Store store(services / "characters.db");
    // Limited to 600 tries, so a feather that stays in the database can't hang the test.
    for (int i = 0; i < 600 && store.Find(server::bagShelf, saveData.GetPlayer().id, feather); ++i)
        driver->Skip(1);
    // The server must store the new map before the client changes maps, so that a lost connection doesn't return the
    // player to the dungeon.
    WaitForRecord(server::placeShelf, 0, [](const server::Place& place) { return place.mapId == world::Village; });
    Wait([&] { return IsIn(world::Village); });
    EXPECT_EQ(Count(world::WindFeather), 0);
}

TEST_F(DungeonExitMenu, EndsATimedDungeon) {
    Walk();
    QuestEventManagerData& run = main->field->fieldContext.questEventManager->EventData;
    // The event is set up by hand instead of being played. The previous map is where a confirmed
    // exit has to lead, which is why the last wait expects the cave.
    run.isQuestEvent = true;
    run.previousMapId = world::Cave;
    run.previousPosition = {0, 0.02f, 18};
    main->field->uiField->SetQuestEventFlag(true);
    const auto answer = [&](const Label& text) {
        main->field->sceneDirector.TransitionDungeonExitMenuMode();
        Wait([&] { return FindText(text).has_value(); });
        driver->Skip(60);
        TapText(text);
    };
    // Declining comes first, since it must leave the event running for the second answer to end.
    answer(CommonMsgNo::COMMON_MSG_ALERT_NO);
    Wait([&] { return IsWalking(); });
    EXPECT_TRUE(run.isQuestEvent);
    answer(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Wait([&] { return IsIn(world::Cave); });
    EXPECT_FALSE(run.isQuestEvent);
}

} // namespace
} // namespace game
