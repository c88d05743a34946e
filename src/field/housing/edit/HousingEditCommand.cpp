/*
 * Applies and reverts groups of object and room changes, and keeps their history. A command is
 * filled first; the list then invokes and stores it, and undo and redo only move
 * _executedCommandNum over the stored commands.
 */
#include "field/housing/edit/HousingEditCommand.h"

#include "field/housing/edit/HousingGeneralParameter.h"

#include <utility>

namespace game {

void HousingEditCommand::Change(std::int32_t number, const HousingEditObjectData& before,
                                const HousingEditObjectData& after) {
    // Equal states are not recorded, so a command without a real change stays invalid.
    if (before != after)
        _blocks.push_back({number, before, after});
}

void HousingEditCommand::ChangeRoom(const HousingEditRoomSettings& before, const HousingEditRoomSettings& after) {
    if (before != after)
        _room = {before, after};
}

void HousingEditCommand::SetBlocks(std::optional<HousingEditObjectData> Block::*state,
                                   HousingGeneralParameter& room) const {
    // Frees the cells of all listed objects before placing any, so that one can move into a cell
    // that another is leaving.
    for (const Block& block : _blocks)
        room.SetOccupied(block.number, false);
    for (const Block& block : _blocks)
        if (const auto& object = block.*state) {
            room.SetBlock(block.number, *object);
            room.SetOccupied(block.number, true);
        } else {
            room.RemoveBlock(block.number);
        }
}

void HousingEditCommand::Invoke(HousingGeneralParameter& room) const {
    SetBlocks(&Block::after, room);
    if (_room)
        room.ApplyRoomSettings(_room->second);
}

void HousingEditCommand::Undo(HousingGeneralParameter& room) const {
    // Reverses the order of Invoke: the old positions belong to the old room size.
    if (_room)
        room.ApplyRoomSettings(_room->first);
    SetBlocks(&Block::before, room);
}

void HousingEditCommandList::Invoke(HousingEditCommand command, HousingGeneralParameter& room) {
    command.Invoke(room);
    // Drops the undone commands: with 5 stored and 3 in effect, 2 go and the new one becomes the
    // fourth.
    _commandList.resize(_executedCommandNum);
    _commandList.push_back(std::move(command));
    if (_commandList.size() > CommandCapacity)
        _commandList.erase(_commandList.begin());
    _executedCommandNum = _commandList.size();
}

void HousingEditCommandList::Undo(HousingGeneralParameter& room) {
    if (CanUndo())
        _commandList[--_executedCommandNum].Undo(room);
}

void HousingEditCommandList::Redo(HousingGeneralParameter& room) {
    if (CanRedo())
        _commandList[_executedCommandNum++].Invoke(room);
}

} // namespace game
