#pragma once

#include "field/housing/edit/HousingEditTypes.h"

#include <cstdint>
#include <optional>
#include <utility>
#include <vector>

namespace game {

struct HousingGeneralParameter;

// A step of the player's work that can be taken back: what becomes of things in the room, and then of the room itself.
// It knows how each was before and is afterwards, so it doesn't matter whether somebody has moved it there already.
//
//     HousingEditCommand command;
//     command.Remove(number, room.Export(number));
//     if (command.IsValid()) // there is a change
//         room.InvokeCommand(command);
class HousingEditCommand {
public:
    // Things go by the numbers that the editor gives them. All of them move at once, so they can change places.
    void Add(std::int32_t number, const HousingEditObjectData& object) { _blocks.push_back({number, {}, object}); }
    void Remove(std::int32_t number, const HousingEditObjectData& object) { _blocks.push_back({number, object, {}}); }
    void Change(std::int32_t number, const HousingEditObjectData& before, const HousingEditObjectData& after);
    void ChangeRoom(const HousingEditRoomSettings& before, const HousingEditRoomSettings& after);
    bool IsValid() const { return !_blocks.empty() || _room; }

    void Invoke(HousingGeneralParameter& room) const; // also to do it again
    void Undo(HousingGeneralParameter& room) const;

private:
    struct Block {
        std::int32_t number = 0;
        std::optional<HousingEditObjectData> before, after; // none where it isn't in the room
    };

    void SetBlocks(std::optional<HousingEditObjectData> Block::*state, HousingGeneralParameter& room) const;

    std::vector<Block> _blocks;
    std::optional<std::pair<HousingEditRoomSettings, HousingEditRoomSettings>> _room; // before and after
};

// The last steps, of which some may be undone.
class HousingEditCommandList {
public:
    static constexpr std::size_t CommandCapacity = 10;

    void Invoke(HousingEditCommand command, HousingGeneralParameter& room); // what was undone is forgotten
    void Undo(HousingGeneralParameter& room);
    void Redo(HousingGeneralParameter& room);
    bool CanUndo() const { return _executedCommandNum > 0; }
    bool CanRedo() const { return _executedCommandNum < _commandList.size(); }

private:
    std::vector<HousingEditCommand> _commandList; // the oldest first
    std::size_t _executedCommandNum = 0;          // those after them are undone
};

} // namespace game
