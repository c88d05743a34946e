#pragma once

#include <cstdint>
#include <optional>

namespace game {

struct ParameterEffectInfo;

// How a battle tells of a buff: by numbers of the field's messages.
struct BattleBuffMessage {
    static std::optional<BattleBuffMessage> Find(const ParameterEffectInfo& info); // none for what isn't told

    std::int32_t log = 0; // a line with the character's name; 0 for none
    std::int32_t popup = 0;
    bool isBuff = true; // it helps whom it is on
};

} // namespace game
