/*
 * Lets the player drag and rotate an existing object, using the placing code of the base class.
 * During the move its cells count as free and movedFrom holds the data to return to. FinishState
 * then writes movedFrom to the object and marks its cells as occupied again.
 */
#include "field/housing/edit/state/HousingEditStateMoveLocatedBlock.h"

#include "data/rules/housing/HousingUtility.h"
#include "field/housing/edit/CursorController.h"
#include "field/housing/edit/HousingGeneralParameter.h"

#include <cstdint>
#include <utility>

namespace game {

void HousingEditStateMoveLocatedBlock::InitializeState() {
    HousingGeneralParameter& room = _generalParameter;
    const std::int32_t number = room.FindBlockNumber(room.selectedGrid);
    HousingBlock* const block = room.FindBlock(number);
    if (!block)
        return _stateOwner.ChangeState(EditStateId::Idle);
    room.movedBlock = number;
    room.movedFrom = room.Export(number);
    room.SetOccupied(number, false); // the new position may overlap the old one
    // The touched cell may be any cell of the object, so the selection is set to the object's own
    // position.
    room.selectedGrid = room.movedFrom.gridPos;
    using Mode = LegacyUIHousingSelectMenu::Mode;
    StartPlacing(*block, HousingUtility::IsWarpPointObject(room.movedFrom.objId) ? Mode::MoveWarpPoint : Mode::New);
}

void HousingEditStateMoveLocatedBlock::FinishState() {
    HousingGeneralParameter& room = _generalParameter;
    const std::int32_t number = std::exchange(room.movedBlock, -1);
    // Cancel() leaves movedFrom untouched, so this takes back the drag and any rotation.
    if (room.FindBlock(number))
        room.SetBlock(number, room.movedFrom); // after Place(), movedFrom is the new position
    room.SetOccupied(number, true);
    room.cursorController->Deselect();
}

void HousingEditStateMoveLocatedBlock::Place() {
    HousingGeneralParameter& room = _generalParameter;
    // The change has to be recorded while movedFrom still holds the old data, since the next line
    // overwrites it.
    room.RecordChange(room.movedBlock, room.movedFrom);
    room.movedFrom = room.Export(room.movedBlock);
    ChangeState(EditStateId::Idle);
}

void HousingEditStateMoveLocatedBlock::Cancel() {
    _generalParameter.selectedGrid = _generalParameter.movedFrom.gridPos;
    ChangeState(EditStateId::SelectLocatedBlock, SoundConstant::SE_UI_SCREEN_CANCEL);
}

} // namespace game
