#include "core/const/ConfigTypes.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterWorldMapData.h"
#include "menus/MenuFixture.h"
#include "menus/worldmap/WorldMapMenuMain.h"
#include "net/message/activity/QuestMessages.h"

namespace game {
namespace {

class WorldMaps : public MenuFixture {
protected:
    WorldMaps() : MenuFixture("world_map") {}
};

TEST_F(WorldMaps, CanBeUsedWithKeyboard) {
    using enum engine::KeyCode;
    Walk();
    KeyedMenu<WorldMapMenuMain> menu(main->field->sceneList.worldMapMenu, *this);
    menu->Start(*main->field, WorldMapMenuMain::WorldMapType::Default, -1, InputControlType::Keyboard);
    TraveledWorldMapListEvent everywhere; // lists all places as visited, unlike the server's response
    for (const WorldMapData& place : main->field->fieldContext.masterDatas->masterWorldMapData->records)
        everywhere.TraveledMapIds.push_back(place.id);
    for (int frame = 0; frame < 60; ++frame) {
        menu->OnRecvTraveledWorldMapListEvent(everywhere);
        menu.Update(1);
    }
    menu.Await(world::Village);
    menu.Update(60);
    Picture("keys");
    menu.Press(X); // opens the list of places
    Picture("keys_list");
    menu.Press(Escape);
    EXPECT_FALSE(menu->IsFinished());
    menu.Press(X, DownArrow, Return);
    menu.Await(CommonMsgNo::COMMON_MSG_ALERT_YES);
    Picture("keys_question");
}

TEST_F(WorldMaps, HidePlacesThatWereNotVisited) {
    Walk();
    KeyedMenu<WorldMapMenuMain> menu(main->field->sceneList.worldMapMenu, *this);
    menu->Start(*main->field, WorldMapMenuMain::WorldMapType::Default, -1, InputControlType::Keyboard);
    menu.Await(world::Village);
    menu.Update(60);
    menu.Press(engine::KeyCode::X); // opens the list of places
    EXPECT_TRUE(IsShown(world::Village));
    EXPECT_FALSE(IsShown(world::Forest));
}

} // namespace
} // namespace game
