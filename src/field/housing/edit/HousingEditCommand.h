#pragma once

#include "data/rules/housing/HousingEditTypes.h"

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

namespace game {

struct HousingGeneralParameter;

// An undoable step in the editor: changes to objects, then to the room itself. It stores both the old and the new
// states, so it can also be invoked if an object has already been moved.
//
//   HousingEditCommand command;
//   command.Remove(number, room.Export(number));
//   if (command.IsValid()) // there is a change
//       room.InvokeCommand(command);
class HousingEditCommand {
public:
    // Objects are identified by the block numbers of HousingGeneralParameter. All changes are applied together, so
    // objects can swap positions.
    void Add(std::int32_t number, const HousingEditObjectData& object) { _blocks.push_back({number, {}, object}); }
    void Remove(std::int32_t number, const HousingEditObjectData& object) { _blocks.push_back({number, object, {}}); }
    void Change(std::int32_t number, const HousingEditObjectData& before, const HousingEditObjectData& after);
    void ChangeRoom(const HousingEditRoomSettings& before, const HousingEditRoomSettings& after);
    bool IsValid() const { return !_blocks.empty() || _room; }

    void Invoke(HousingGeneralParameter& room) const; // also for redo
    void Undo(HousingGeneralParameter& room) const;

private:
    struct Block {
        std::int32_t number = 0;
        std::optional<HousingEditObjectData> before, after; // no value while the object isn't in the room
    };

    void SetBlocks(std::optional<HousingEditObjectData> Block::*state, HousingGeneralParameter& room) const;

    std::vector<Block> _blocks;
    std::optional<std::pair<HousingEditRoomSettings, HousingEditRoomSettings>> _room; // before and after
};

// The undo history.
class HousingEditCommandList {
public:
    static constexpr std::size_t CommandCapacity = 10;

    void Invoke(HousingEditCommand command, HousingGeneralParameter& room); // clears the redo steps
    void Undo(HousingGeneralParameter& room);
    void Redo(HousingGeneralParameter& room);
    bool CanUndo() const { return _executedCommandNum > 0; }
    bool CanRedo() const { return _executedCommandNum < _commandList.size(); }

private:
    std::vector<HousingEditCommand> _commandList; // oldest first
    std::size_t _executedCommandNum = 0;          // number of commands in effect; later ones have been undone
};

} // namespace game
