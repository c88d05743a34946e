#include "field/housing/edit/state/HousingEditStateMoveLocatedBlock.h"

#include "field/housing/HousingUtility.h"
#include "field/housing/edit/CursorController.h"
#include "field/housing/edit/HousingGeneralParameter.h"

namespace game {

void HousingEditStateMoveLocatedBlock::InitializeState() {
    HousingGeneralParameter& room = _generalParameter;
    _blockNumber = room.FindBlockNumber(room.selectedGrid);
    HousingBlock* const block = room.FindBlock(_blockNumber);
    if (!block)
        return _stateOwner.ChangeState(EditStateId::Idle);
    _before = room.Export(_blockNumber);
    room.SetOccupied(_blockNumber, false); // it may go to where it is in part
    room.selectedGrid = _before.gridPos;
    using Mode = LegacyUIHousingSelectMenu::Mode;
    StartPlacing(*block, HousingUtility::IsWarpPointObject(_before.objId) ? Mode::MoveWarpPoint : Mode::New);
}

void HousingEditStateMoveLocatedBlock::FinishState() {
    if (_generalParameter.FindBlock(_blockNumber))
        _generalParameter.SetBlock(_blockNumber, _before); // back, unless it has been placed
    _generalParameter.SetOccupied(_blockNumber, true);
    _generalParameter.cursorController->Deselect();
}

void HousingEditStateMoveLocatedBlock::Place() {
    _generalParameter.RecordChange(_blockNumber, _before);
    _before = _generalParameter.Export(_blockNumber);
    ChangeState(EditStateId::Idle);
}

void HousingEditStateMoveLocatedBlock::Cancel() {
    _generalParameter.selectedGrid = _before.gridPos;
    ChangeState(EditStateId::SelectLocatedBlock, SoundConstant::SE_UI_SCREEN_CANCEL);
}

} // namespace game
