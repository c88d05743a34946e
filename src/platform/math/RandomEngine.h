#pragma once

#include <cstdint>

namespace game {

// A deterministic random number generator. The same seed gives the same sequence on all machines, so that client and
// server can draw the same items.
class RandomEngine {
public:
    virtual ~RandomEngine() = default;
    virtual std::uint32_t Next() = 0;
};

// Marsaglia's xorshift128.
class Xorshift : public RandomEngine {
public:
    Xorshift() = default;
    explicit Xorshift(std::uint32_t seed) { SetSeed(seed); }
    void SetSeed(std::uint32_t seed);
    std::uint32_t Next() override;

private:
    std::uint32_t _x = 123456789, _y = 362436069, _z = 521288629, _w = 88675123;
};

class LinearCongruential : public RandomEngine {
public:
    explicit LinearCongruential(std::uint32_t seed = 1, std::uint32_t a = 48271, std::uint32_t c = 0)
        : _a(a), _c(c), _seed(seed) {}
    void SetSeed(std::uint32_t seed) { _seed = seed; }
    std::uint32_t Next() override { return _seed = _seed * _a + _c; }

private:
    std::uint32_t _a, _c, _seed;
};

class UniformIntDistribution {
public:
    // Returns a number from `min` to `max`, inclusive.
    std::int32_t Next(RandomEngine& engine, std::int32_t min, std::int32_t max) const;
};

class UniformRealDistribution {
public:
    float Next(RandomEngine& engine, float min, float max) const;
};

} // namespace game
