#pragma once

#include <cstdint>

namespace game {

// The player's input in this frame. The battle screen sets it; the battle sends and clears it.
struct InputBattleButton {
    void Reset() { *this = {}; }
    void SetCommand(std::int32_t commandId, std::int32_t buttonIndex, bool critical) {
        CommandId = commandId;
        CommandCritical = critical;
        CommandButtonIndex = buttonIndex;
        IsCommandButton = true;
    }
    void SetTarget(std::int32_t targetId) { TargetId = targetId; }

    std::int32_t CommandId = 0; // skill ID
    bool CommandCritical = false;
    std::int32_t CommandButtonIndex = -1;
    bool IsCommandButton = false;
    std::int32_t TargetId = 0;
};

} // namespace game
