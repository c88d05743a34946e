#include "core/const/ConfigTypes.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "menus/PlayedMenu.h"
#include "menus/treasurehunt/TreasureHuntMapMain.h"

namespace game {
namespace {

class TreasureHuntMap : public PlayedMenu {};

TEST_F(TreasureHuntMap, IsClosedByEitherKey) {
    using engine::KeyCode;
    Walk();
    const FieldContext& context = main->field->fieldContext;
    const TreasureHuntMapData& map = *context.masterDatas->masterTreasureHuntMapData->GetById(3);
    for (const KeyCode key : {KeyCode::Escape, KeyCode::Return}) { // that one also opens the chat
        KeyedMenu<TreasureHuntMapMain> menu(main->field->sceneList.treasureHuntMap, *driver);
        menu->Start(map, context, InputControlType::Keyboard);
        menu.Await("そよ風の草原");
        Picture("treasure_keys");
        menu.Press(key);
        EXPECT_TRUE(menu->IsFinished());
        main->field->sceneList.treasureHuntMap.Take();
    }
}

} // namespace
} // namespace game
