#pragma once

#include <cstdint>
#include <optional>

namespace game {

struct ParameterEffectInfo;

// The messages for a buff in battle, as IDs of the field's message table.
struct BattleBuffMessage {
    static std::optional<BattleBuffMessage> Find(const ParameterEffectInfo& info); // nullopt if there is no message

    std::int32_t log = 0; // log line with the character's name; 0: none
    std::int32_t popup = 0;
    bool isBuff = true; // false for a debuff
};

} // namespace game
