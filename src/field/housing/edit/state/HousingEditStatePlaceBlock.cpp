/*
 * Moves and rotates an object until the player confirms or cancels. A derived state calls
 * StartPlacing first, as Update and SelectGrid both use the _block it stores. SelectGrid then
 * moves the object, Update handles the radial menu, and Place or Cancel decides what becomes of
 * the object.
 */
#include "field/housing/edit/state/HousingEditStatePlaceBlock.h"

#include "core/sound/SoundManager.h"
#include "field/housing/HousingBlock.h"
#include "field/housing/edit/CursorController.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"

namespace game {

void HousingEditStatePlaceBlock::StartPlacing(HousingBlock& block, LegacyUIHousingSelectMenu::Mode mode) {
    _block = &block;
    enableControlDraggingCamera = false;
    _generalParameter.cursorController->SelectNewObject(block);
    LegacyUIHousingSelectMenu& ring = _generalParameter.housingMenu->selectMenu;
    ring.SetMenuMode(mode);
    PlaceSelectMenu(block);
    if (!ring.IsOpen()) // the radial menu may still be closing
        ring.StartOpenAnimation();
}

void HousingEditStatePlaceBlock::Update() {
    using Button = LegacyUIHousingSelectMenu::Button;
    const CursorController& cursor = *_generalParameter.cursorController;
    _block->Update();
    PlaceSelectMenu(*_block);
    const Button pushed = _generalParameter.housingMenu->selectMenu.GetPushedButton();
    if (pushed == Button::Cancel)
        return Cancel();
    // Create is ignored while the object does not fit, and the state stays open for another
    // position.
    if (pushed == Button::Create && cursor.GetCursorState() == CursorState::Locatable)
        return Place();
    if (pushed != Button::Rotate)
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CURSORMOVE);
    _block->SetRotation(_block->GetRotY() + 1);
    // Passes the new rotation to the cursor, whose state decides above whether Create is accepted.
    _generalParameter.cursorController->SelectNewObject(*_block);
}

void HousingEditStatePlaceBlock::SelectGrid(const HousingGridPosition& cell) {
    if (cell == _block->GetGridPos())
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _generalParameter.selectedGrid = cell;
    _block->SetGridPosition(cell);
    _generalParameter.cursorController->SelectNewObject(*_block);
}

} // namespace game
