/*
 * Opens the treasure map twice, first through the scene director and then on its own in a keyed
 * menu, and checks that a single key closes it each time: Escape in the field, Return in the menu.
 */
#include "core/const/ConfigTypes.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "menus/MenuFixture.h"
#include "menus/treasurehunt/TreasureHuntMapMain.h"
#include "ui/chat/UILogWindowController.h"

namespace game {
namespace {

class TreasureHuntMap : public MenuFixture {};

TEST_F(TreasureHuntMap, CanBeClosedWithKeyboard) {
    using engine::KeyCode;
    Walk();
    const FieldContext& context = main->field->fieldContext;
    const TreasureHuntMapData& map = *context.masterDatas->masterTreasureHuntMapData->GetById(3);
    main->field->sceneDirector.TransitionTreasureHuntMap(map);
    Await(world::Meadow);
    driver->PressKey(KeyCode::Escape);
    // Walking again is the sign that the map has closed and the field has control back.
    Wait([&] { return IsWalking(); });

    context.uiLogWindowController->Show(false); // hides the chat, which handles the same key
    KeyedMenu<TreasureHuntMapMain> menu(main->field->sceneList.treasureHuntMap, *this);
    menu->Start(map, context, InputControlType::Keyboard);
    menu.Await(world::Meadow);
    Picture("treasure_keys");
    menu.Press(KeyCode::Return);
    EXPECT_TRUE(menu->IsFinished());
}

} // namespace
} // namespace game
