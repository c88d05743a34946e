/*
 * Draws numbers from one generator, seeded randomly on first use and again by Seed.
 */
#include "engine/app/Random.h"

#include <random>

namespace engine {
namespace {

std::mt19937_64& GetSharedGenerator() {
    static std::mt19937_64 generator{std::random_device{}()};
    return generator;
}

} // namespace

void Random::Seed(std::uint64_t seed) { GetSharedGenerator().seed(seed); }

float Random::Range(float from, float to) {
    // The shift leaves 53 bits, which a double holds exactly. Dividing by the largest such value
    // makes both 0 and 1 possible.
    const double fraction = static_cast<double>(GetSharedGenerator()() >> 11) / ((1ull << 53) - 1);
    return static_cast<float>(from + (static_cast<double>(to) - from) * fraction);
}

std::int32_t Random::Range(std::int32_t from, std::int32_t to) {
    if (from >= to)
        return from;
    // Range(0, 3) gives 0, 1 or 2.
    return static_cast<std::int32_t>(
        std::uniform_int_distribution<std::int64_t>(from, std::int64_t{to} - 1)(GetSharedGenerator()));
}

} // namespace engine
