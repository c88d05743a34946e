/*
 * Advances a seeded xorshift generator and maps raw 32-bit draws to integer and float ranges. Both
 * distributions take exactly one draw per call, so two machines with equally seeded engines stay
 * in step if they make the same calls in the same order.
 */
#include "platform/math/RandomEngine.h"

#include <bit>

namespace game {

void Xorshift::SetSeed(std::uint32_t seed) {
    _x = std::rotl(seed, 16);
    _y = _x + seed;
    _z = _y ^ _x;
    _w = seed;
}

std::uint32_t Xorshift::Next() {
    std::uint32_t t = _x ^ _x << 11;
    t ^= t >> 8;
    _x = _y;
    _y = _z;
    _z = _w;
    return _w = _w ^ _w >> 19 ^ t;
}

std::int32_t UniformIntDistribution::Next(RandomEngine& engine, std::int32_t min, std::int32_t max) const {
    const std::uint32_t drawn = engine.Next();
    // The size of the range may exceed 32 bits. It wraps here, as on the server.
    const auto count = static_cast<std::int32_t>(static_cast<std::uint32_t>(max) - static_cast<std::uint32_t>(min) + 1);
    // A count of 0 stands for all 2^32 values; the draw is then used whole, which also avoids a
    // division by zero.
    const std::int64_t rest = count == 0 ? drawn : drawn % std::int64_t{count};
    // Adds as unsigned, where wrapping is well defined. From -5 to 5 the count is 11, so a draw of
    // 25 leaves 3 and returns -2.
    return static_cast<std::int32_t>(static_cast<std::uint32_t>(rest) + static_cast<std::uint32_t>(min));
}

float UniformRealDistribution::Next(RandomEngine& engine, float min, float max) const {
    return (max - min) * (static_cast<float>(engine.Next()) * 0x1p-32f) + min;
}

} // namespace game
