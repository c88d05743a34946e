#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/PlayedField.h"
#include "world/tables/Ids.h"

#include <cstdlib>
#include <string>

namespace game {
namespace {

using DungeonExitMenu = PlayedField;

TEST_F(DungeonExitMenu, TakesAnItemForTheWayOut) {
    Walk();
    const auto count = [&] {
        return main->field->fieldContext.userData->inventory.bag.CheckExistCountByMstId(world::WindFeather);
    };
    const auto isIn = [&](std::int32_t map) {
        return IsWalking() && main->field->fieldContext.saveData->fieldData.mapId == map;
    };
    main->field->MapChangeForEvent(world::Cave, {0, 0.02f, 18}, 0);
    Wait([&] { return isIn(world::Cave); });
    TapText("外へ出る");
    Wait([&] { return driver->FindText("失うもの").has_value(); });
    driver->Skip(60);
    if (const char* folder = std::getenv("BRIGHTMERE_PICTURES")) {
        driver->Frames(1);
        driver->Picture(std::string(folder) + "/dungeonexit.png");
    }
    TapText("キャンセル");
    Wait([&] { return IsWalking(); });
    EXPECT_EQ(count(), 1);
    TapText("外へ出る");
    TapText("決定");
    Wait([&] { return isIn(world::Village); });
    EXPECT_EQ(count(), 0);
}

} // namespace
} // namespace game
