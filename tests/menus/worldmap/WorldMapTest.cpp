/*
 * Drives the world map menu with simulated keys and checks what it leaves behind once a
 * destination is declined or confirmed. A test first walks onto the field, because the menu is
 * started with that field, then wraps the menu from the scene list in a KeyedMenu, which feeds it
 * keys and frames. The places on offer come from an event with the travelled maps, and
 * ShowAllPlaces supplies a complete one.
 */
#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterMapPosData.h"
#include "data/master/map/MasterWorldMapData.h"
#include "menus/MenuFixture.h"
#include "menus/worldmap/WorldMapMenuMain.h"
#include "net/message/activity/QuestMessages.h"

namespace game {
namespace {

class WorldMaps : public MenuFixture {
protected:
    WorldMaps() : MenuFixture("world_map") {}

    // Hands the complete list over again before each of the 60 updates, so the result doesn't
    // depend on the frame in which the menu starts to take it.
    void ShowAllPlaces(KeyedMenu<WorldMapMenuMain>& menu) { // also those that the player hasn't visited
        TraveledWorldMapListEvent everywhere;
        for (const WorldMapData& place : main->field->fieldContext.masterDatas->masterWorldMapData->records)
            everywhere.TraveledMapIds.push_back(place.id);
        for (int frame = 0; frame < 60; ++frame) {
            menu->OnRecvTraveledWorldMapListEvent(everywhere);
            menu.Update(1);
        }
        menu.Await(world::Village);
        menu.Update(60);
    }
};

TEST_F(WorldMaps, CanBeUsedWithKeyboard) {
    using enum engine::KeyCode;
    Walk();
    KeyedMenu<WorldMapMenuMain> menu(main->field->sceneList.worldMapMenu, *this);
    menu->Start(*main->field, WorldMapMenuMain::WorldMapType::Default, -1, InputControlType::Keyboard);
    ShowAllPlaces(menu);
    Picture("keys");
    menu.Press(X); // opens the list of places
    Picture("keys_list");
    menu.Press(Escape);
    // Escape closes just the list, so the next X can open it again.
    EXPECT_FALSE(menu->IsFinished());
    menu.Press(X, DownArrow, Return);
    menu.Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("keys_question");
}

TEST_F(WorldMaps, ForgetADeclinedDestination) {
    using enum engine::KeyCode;
    Walk();
    for (const auto type : {WorldMapMenuMain::WorldMapType::Default, WorldMapMenuMain::WorldMapType::Warp}) {
        const bool isWarp = type == WorldMapMenuMain::WorldMapType::Warp;
        KeyedMenu<WorldMapMenuMain> menu(main->field->sceneList.worldMapMenu, *this);
        menu->Start(*main->field, type, -1, InputControlType::Keyboard);
        ShowAllPlaces(menu);
        menu.Press(X, DownArrow, Return); // chooses the meadow
        menu.Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
        menu.Press(Escape);
        EXPECT_FALSE(menu->IsFinished());
        // Neither a warp nor a navigation may be left over from the declined question.
        EXPECT_FALSE(menu->GetResult() || menu->GetResultMapNavigation());

        // Escape took back the question but not the selection, so Return alone asks about the
        // meadow again.
        menu.Press(Return);
        menu.Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
        menu.Press(Return);
        menu.Update(120);
        EXPECT_TRUE(menu->IsFinished());
        // A missing result counts as 0: the default map must give no warp target, while the warp
        // map must give the meadow.
        EXPECT_EQ(menu->GetResult() ? menu->GetResult()->warpMapPosId : 0, isWarp ? world::Meadow : 0);
        EXPECT_EQ(menu->GetResultMapNavigation(), !isWarp);
        EXPECT_EQ(main->field->navigateInfo.GetNavigateMapId(), world::Meadow);
    }
}

TEST_F(WorldMaps, HidePlacesThatWereNotVisited) {
    Walk();
    KeyedMenu<WorldMapMenuMain> menu(main->field->sceneList.worldMapMenu, *this);
    menu->Start(*main->field, WorldMapMenuMain::WorldMapType::Default, -1, InputControlType::Keyboard);
    menu.Await(world::Village);
    menu.Update(60);
    menu.Press(engine::KeyCode::X); // opens the list of places
    // The village proves that the list is open; without it, the missing forest would prove
    // nothing.
    EXPECT_TRUE(IsShown(world::Village));
    EXPECT_FALSE(IsShown(world::Forest));
}

} // namespace
} // namespace game
