/*
 * Offers the actions for the object at selectedGrid in a radial menu. InitializeState finds the
 * object and remembers its number, Update carries out the pushed action or opens the state for it,
 * and SelectGrid handles touches on other cells. The next state finds the object through
 * selectedGrid, which therefore has to stay on one of its cells.
 */
#include "field/housing/edit/state/HousingEditStateSelectLocatedBlock.h"

#include "data/master/housing/MasterHousingObjectData.h"
#include "data/rules/housing/HousingUtility.h"
#include "field/housing/edit/CursorController.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"

namespace game {

void HousingEditStateSelectLocatedBlock::InitializeState() {
    enableControlDraggingCamera = false;
    _blockNumber = _generalParameter.FindBlockNumber(_generalParameter.selectedGrid);
    const HousingBlock* const block = _generalParameter.FindBlock(_blockNumber);
    if (!block)
        return _stateOwner.ChangeState(EditStateId::Idle);
    _generalParameter.cursorController->SelectSettedObject(*block);
    LegacyUIHousingSelectMenu& ring = _generalParameter.housingMenu->selectMenu;
    using Mode = LegacyUIHousingSelectMenu::Mode;
    ring.SetMenuMode(HousingUtility::IsWarpPointObject(block->GetMasterData().id) ? Mode::SelectWarpPoint
                                                                                  : Mode::Select);
    PlaceSelectMenu(*block);
    if (!ring.IsOpen()) // the radial menu may still be closing
        ring.StartOpenAnimation();
}

void HousingEditStateSelectLocatedBlock::Update() {
    using Button = LegacyUIHousingSelectMenu::Button;
    LegacyUIHousingSelectMenu& ring = _generalParameter.housingMenu->selectMenu;
    // Requires that the object still exists, so deleting it must be followed by leaving the state,
    // as below.
    PlaceSelectMenu(*_generalParameter.FindBlock(_blockNumber));
    switch (ring.GetPushedButton()) {
        case Button::Delete:
            _generalParameter.DeleteBlock(_blockNumber);
            return ChangeState(EditStateId::Idle, SoundConstant::SE_UI_SCREEN_CANCEL);
        case Button::Setting:
            // Only this case closes the menu itself: Idle closes it on entry, and MoveLocatedBlock
            // goes on using it with other buttons.
            ring.StartCloseAnimation();
            return ChangeState(EditStateId::BlockSettingMenu);
        case Button::Move:
            return ChangeState(EditStateId::MoveLocatedBlock);
        case Button::Cancel:
            return ChangeState(EditStateId::Idle, SoundConstant::SE_UI_SCREEN_CANCEL);
        default:
            return;
    }
}

void HousingEditStateSelectLocatedBlock::SelectGrid(const HousingGridPosition& cell) {
    const std::int32_t number = _generalParameter.FindBlockNumber(cell);
    if (!_generalParameter.FindBlock(number))
        return ChangeState(EditStateId::Idle, SoundConstant::SE_UI_SCREEN_CANCEL);
    _generalParameter.selectedGrid = cell;
    // Another cell of the same object keeps the menu as it is. For a different object the state is
    // entered again, so that InitializeState sets up the cursor and the menu for it.
    if (number != _blockNumber)
        ChangeState(EditStateId::SelectLocatedBlock);
}

} // namespace game
