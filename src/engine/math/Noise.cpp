/*
 * Computes gradient noise without a stored table: the corners of the cell around a point get
 * hashed gradients, whose dot products are blended with smoothed weights.
 */
#include "engine/math/Noise.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace engine {
namespace {

// Dot product with the lattice point's gradient, which is one of eight directions, chosen by a hash of the point.
float GradientAt(std::int32_t x, std::int32_t y, float dx, float dy) {
    std::uint32_t hash = static_cast<std::uint32_t>(x) * 0x9E3779B1u ^ static_cast<std::uint32_t>(y) * 0x85EBCA77u;
    hash = (hash ^ hash >> 15) * 0x2C1B3C6Du;
    hash ^= hash >> 13;
    const float a = hash & 1 ? -dx : dx;
    const float b = hash & 2 ? -dy : dy;
    // The axis directions are scaled by the square root of 2, so that they are as long as the
    // diagonals.
    return hash & 4 ? a + b : (hash & 8 ? a : b) * 1.41421356f;
}

// The slope is zero at both ends, so neighbouring cells join smoothly; 0.5 gives 0.125 * 4 = 0.5.
float FadeNoise(float t) { return t * t * t * (t * (t * 6 - 15) + 10); }

} // namespace

float PerlinNoise(float x, float y) {
    const float floorX = std::floor(x), floorY = std::floor(y);
    // The step through 64 bits lets cells beyond the 32-bit range wrap around, where a direct
    // conversion would be undefined.
    const auto cellX = static_cast<std::int32_t>(static_cast<std::int64_t>(floorX));
    const auto cellY = static_cast<std::int32_t>(static_cast<std::int64_t>(floorY));
    const float dx = x - floorX, dy = y - floorY;
    const float u = FadeNoise(dx), v = FadeNoise(dy);
    const float bottom = std::lerp(GradientAt(cellX, cellY, dx, dy), GradientAt(cellX + 1, cellY, dx - 1, dy), u);
    const float top =
        std::lerp(GradientAt(cellX, cellY + 1, dx, dy - 1), GradientAt(cellX + 1, cellY + 1, dx - 1, dy - 1), u);
    return std::clamp(0.5f + 0.5f * std::lerp(bottom, top, v), 0.f, 1.f);
}

} // namespace engine
