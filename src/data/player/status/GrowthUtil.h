#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace game {

// Returns the experience of a mount or rune within its level after a gain, or 0 at the maximum level. The server sends
// the new level later.
template <class Level>
std::int32_t GetExpAfterGain(std::int32_t exp, std::int32_t gainedExp, std::int32_t level,
                             const std::vector<Level>& levels) {
    std::int64_t left = std::int64_t{exp} + gainedExp;
    for (std::size_t i = static_cast<std::size_t>(level) - 1; i < levels.size(); ++i) {
        if (left < levels[i].nextLevelExp)
            return static_cast<std::int32_t>(left);
        left -= levels[i].nextLevelExp;
    }
    return 0;
}

} // namespace game
