#pragma once

#include <cstdint>

namespace world {

// A deterministic random number generator: uniform numbers from 0 to 1, the same in each build of the world.
class Dice {
public:
    explicit Dice(std::uint32_t seed) : _state(seed) {}
    float Roll() {
        _state = _state * 1664525u + 1013904223u;
        return static_cast<float>(_state >> 8) / 16777216.f;
    }
    float Roll(float from, float to) { return from + (to - from) * Roll(); }

private:
    std::uint32_t _state;
};

// Hashes consecutive numbers into independent seeds.
inline std::uint32_t Mix(std::uint32_t number) {
    for (int i = 0; i < 2; ++i)
        number = (number ^ number >> 16) * 0x45D9F3Bu;
    return number ^ number >> 16;
}

} // namespace world
