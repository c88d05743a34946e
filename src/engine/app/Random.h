#pragma once

#include <cstdint>

namespace engine {

// The shared random number generator. Code that needs a reproducible sequence of its own must not use it. Tests can
// seed it.
class Random {
public:
    static void Seed(std::uint64_t seed);
    static float Range(float from, float to); // both inclusive
    // `to` is exclusive; returns `from` for an empty range.
    static std::int32_t Range(std::int32_t from, std::int32_t to);
    static float Value() { return Range(0.f, 1.f); }
};

} // namespace engine
