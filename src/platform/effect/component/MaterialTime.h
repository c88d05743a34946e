#pragma once

#include <cmath>

namespace game {

// Returns the phase, from 0 to 1, of a cycle that repeats `speed` times per second. Negative speeds run backwards.
inline float GetScroll(float seconds, float speed) {
    const float rounds = seconds * speed;
    return rounds - std::floor(rounds);
}

} // namespace game
