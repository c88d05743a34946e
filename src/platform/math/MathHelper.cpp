/*
 * Implements the integer arithmetic, rounding and splines that aren't inline. Percentage2, SafeAdd
 * and SafeMultiply calculate in 64 bits, where two 32-bit factors can't overflow, and limit the
 * result before narrowing it. The splines only prepare points or tangents and leave the curve
 * itself to CatmullRom and Hermite.
 */
#include "platform/math/MathHelper.h"

#include <algorithm>
#include <bit>
#include <limits>

namespace game {
namespace {

constexpr std::int64_t kLargest = std::numeric_limits<std::int32_t>::max();
constexpr std::int64_t kSmallest = std::numeric_limits<std::int32_t>::min();

} // namespace

std::int32_t MathHelper::Percentage2(std::int32_t percent, std::int32_t numerator, std::int32_t denominator) {
    if (denominator == 0)
        return 0;
    // Multiplying first keeps the fraction: 50 percent of 7 / 10 is 350 / 10 = 35, while 7 / 10
    // alone would be 0.
    return static_cast<std::int32_t>(std::min(std::int64_t{numerator} * percent / denominator, kLargest));
}

std::int32_t MathHelper::SafeAdd(std::int32_t a, std::int32_t b) {
    return static_cast<std::int32_t>(std::clamp(std::int64_t{a} + b, kSmallest, kLargest));
}

std::int32_t MathHelper::SafeMultiply(std::int32_t a, std::int32_t b) {
    return static_cast<std::int32_t>(std::min(std::int64_t{a} * b, kLargest));
}

std::int32_t MathHelper::Ceil(std::int32_t v, std::int32_t divisor) {
    // For v >= 0 and a positive divisor, adding divisor - 1 rounds up: 7 / 3 becomes 9 / 3 = 3. A
    // divisor of 0 gives 0.
    return divisor == 0 ? 0 : static_cast<std::int32_t>((std::int64_t{v} + divisor - 1) / divisor);
}

std::int32_t MathHelper::UpperPowerTwo(std::int32_t v) {
    // 5 becomes 8, and 8 stays 8.
    return v <= 0 ? 0 : static_cast<std::int32_t>(std::bit_ceil(static_cast<std::uint32_t>(v)));
}

std::int32_t MathHelper::LowerPowerTwo(std::int32_t v) {
    return static_cast<std::int32_t>(std::bit_floor(static_cast<std::uint32_t>(v)));
}

float MathHelper::Truncate(float v) { return std::trunc(v); }

float MathHelper::Round(float v) { return std::trunc(v + std::copysign(0.5f, v)); }

std::int32_t MathHelper::RoundToInt(float v) { return static_cast<std::int32_t>(Round(v)); }

float MathHelper::Floor(float v) { return std::trunc(v < 0 ? v - 0.99999994f : v); }

float MathHelper::Ceiling(float v) { return std::ceil(v); }

float MathHelper::Frac(float v) { return v - std::trunc(v); }

// Rounding the turns down also handles negative angles: -90 is -1 turn, so it becomes -90 + 360 =
// 270. The clamp absorbs rounding errors at the ends.
float MathHelper::WrapAngle(float degrees) { return std::clamp(degrees - std::floor(degrees / 360) * 360, 0.f, 360.f); }

float MathHelper::RoundedCatmullRom(float v1, float v2, float v3, float v4, float s) {
    const float length = std::abs(v3 - v2);
    // Moves the outer points according to the distance between v2 and v3: for 0, 1, 3, 4 the
    // length is 2, and they become 1 - 3 * 2 = -5 and 3 + 3 * 2 = 9. If v2 equals v3, all four
    // points are equal and the curve is constant.
    return CatmullRom(v2 - (v3 - v1) * length, v2, v3, v3 + (v4 - v2) * length, s);
}

float MathHelper::KBSpline(float v1, float v2, float v3, float v4, float s, float tension, float continuity,
                           float bias) {
    // With all three parameters 0, the tangents are (v3 - v1) / 2 and (v4 - v2) / 2, as in
    // CatmullRom. Tension 1 makes both zero, and a continuity other than 0 can make a corner where
    // two segments meet.
    const float a = (1 - tension) * (1 - continuity), b = (1 - tension) * (1 + continuity);
    const float outgoing = ((v2 - v1) * a * (1 + bias) + (v3 - v2) * b * (1 - bias)) / 2;
    const float incoming = ((v3 - v2) * b * (1 + bias) + (v4 - v3) * a * (1 - bias)) / 2;
    return Hermite(v2, outgoing, v3, incoming, s);
}

} // namespace game
