#pragma once

#include <cstdint>

namespace engine {

// The one generator that everything shares which needn't repeat. A test seeds it.
class Random {
public:
    static void Seed(std::uint64_t seed);
    static float Range(float from, float to); // both included
    static std::int32_t Range(std::int32_t from,
                              std::int32_t to); // `to` excluded; `from` when there is nothing between
    static float Value() { return Range(0.f, 1.f); }
};

} // namespace engine
