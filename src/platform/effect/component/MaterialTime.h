#pragma once

#include <cmath>

namespace game {

// Where something is that goes round `speed` times a second: 0 to 1, also for one that goes backwards.
inline float GetScroll(float seconds, float speed) {
    const float rounds = seconds * speed;
    return rounds - std::floor(rounds);
}

} // namespace game
