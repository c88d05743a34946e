#pragma once

#include <cstdint>

namespace engine {

// The one source of random numbers, for all who needn't get the same ones again. A test seeds it.
class Random {
public:
    static void Seed(std::uint64_t seed);
    static float Range(float from, float to); // both included
    static std::int32_t Range(std::int32_t from,
                              std::int32_t to); // `to` excluded; `from` when there is nothing between
    static float Value() { return Range(0.f, 1.f); }
};

} // namespace engine
