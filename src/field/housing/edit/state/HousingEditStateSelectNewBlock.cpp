/*
 * Places a new object by means of a preview that belongs to this state and is not yet part of the
 * room. The base class moves and rotates the preview; Place then creates the real object with its
 * position and rotation, and FinishState discards the preview in either case.
 */
#include "field/housing/edit/state/HousingEditStateSelectNewBlock.h"

#include "data/master/housing/MasterHousingObjectData.h"
#include "field/housing/HousingBlock.h"
#include "field/housing/edit/CursorController.h"
#include "field/housing/edit/HousingGeneralParameter.h"

namespace game {

void HousingEditStateSelectNewBlock::InitializeState() {
    HousingGeneralParameter& room = _generalParameter;
    _preview = std::make_unique<HousingBlock>(*room.housingData.blockResources, *room.selectedBlockData->objData,
                                              room.editChecker.GetGridLength(), HousingBlock::GameMode::Edit);
    _preview->SetGridPosition(room.selectedGrid);
    _preview->SetRotation(room.blockRotationY);
    _preview->StartInstantiate();
    StartPlacing(*_preview, LegacyUIHousingSelectMenu::Mode::New);
}

void HousingEditStateSelectNewBlock::FinishState() {
    _generalParameter.blockRotationY = _preview->GetRotY(); // the next block gets the same rotation
    // The cursor was given the preview, so it has to let go before the preview is destroyed.
    _generalParameter.cursorController->Deselect();
    _preview.reset();
}

void HousingEditStateSelectNewBlock::Place() {
    const HousingObjectData& object = _preview->GetMasterData();
    // Update has only checked the position. If a limit is reached, the state stays open and
    // nothing is created.
    if (!_generalParameter.CanLocateSelectedBlock() || !_generalParameter.CheckLocateLimit(object.category, object.id))
        return;
    _generalParameter.CreateBlock(object.id, _preview->GetGridPos(), _preview->GetRotY());
    ChangeState(EditStateId::Idle);
}

void HousingEditStateSelectNewBlock::Cancel() { ChangeState(EditStateId::Idle, SoundConstant::SE_UI_SCREEN_CANCEL); }

} // namespace game
