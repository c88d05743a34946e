#pragma once

#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

// Integer arithmetic for status values and prices, and interpolation. The percentages, SafeAdd and SafeMultiply return
// at most INT32_MAX instead of overflowing. The interpolation parameters aren't limited to 0..1.
class MathHelper {
public:
    static constexpr std::int32_t Abs(std::int32_t v) {
        return v < 0 ? static_cast<std::int32_t>(0u - static_cast<std::uint32_t>(v)) : v;
    }
    static std::int32_t Percentage2(std::int32_t percent, std::int32_t numerator, std::int32_t denominator);
    static std::int32_t Percent(std::int32_t numerator, std::int32_t denominator) {
        return Percentage2(100, numerator, denominator);
    }
    static std::int32_t Percentage(std::int32_t percent, std::int32_t value) {
        return Percentage2(percent, value, 100);
    }
    static std::int32_t SafeAdd(std::int32_t a, std::int32_t b);
    static std::int32_t SafeMultiply(std::int32_t a, std::int32_t b);
    static std::int32_t Ceil(std::int32_t v, std::int32_t divisor); // v / divisor, rounded up
    // `align` must be a power of two.
    static constexpr std::int32_t RoundUp(std::int32_t v, std::int32_t align) { return (v + align - 1) & ~(align - 1); }
    static constexpr std::int32_t RoundDown(std::int32_t v, std::int32_t align) { return v & ~(align - 1); }
    static constexpr bool IsPowerTwo(std::int32_t v) { return (v & (v - 1)) == 0; } // also true for 0
    static std::int32_t UpperPowerTwo(std::int32_t v);
    static std::int32_t LowerPowerTwo(std::int32_t v);
    static std::int32_t LerpToInt(float from, float to, float t) {
        return static_cast<std::int32_t>(from + (to - from) * t);
    }

    static float Abs(float v) { return v > 0 ? v : -v; }
    static float Round(float v); // rounds halves away from zero
    static std::int32_t RoundToInt(float v);
    static float Floor(float v);
    static float Ceiling(float v);
    static float Truncate(float v);
    static float Frac(float v); // negative for negative values
    static float Fmod(float v1, float v2) { return v1 - Truncate(v1 / v2) * v2; }
    static float WrapAngle(float degrees); // wraps to the range 0..360

    // Interpolation of numbers and vectors.
    template <class T>
    static T Lerp(T from, T to, float t) {
        return from + (to - from) * t;
    }
    // A curve from v1 to v2 with the tangents t1 and t2.
    template <class T>
    static T Hermite(T v1, T t1, T v2, T t2, float s) {
        const float s2 = s * s, s3 = s2 * s;
        return v1 * (2 * s3 - 3 * s2 + 1) + t1 * (s3 - 2 * s2 + s) + v2 * (3 * s2 - 2 * s3) + t2 * (s3 - s2);
    }
    // These splines run from v2 to v3; v1 and v4 are the neighbouring points.
    template <class T>
    static T CardinalSpline(T v1, T v2, T v3, T v4, float tension, float s) {
        const float s2 = s * s, s3 = s2 * s;
        return (v1 * (2 * s2 - s3 - s) + v2 * (3 * s3 - 5 * s2 + 2) + v3 * (4 * s2 - 3 * s3 + s) + v4 * (s3 - s2)) *
               tension;
    }
    template <class T>
    static T CatmullRom(T v1, T v2, T v3, T v4, float s) {
        return CardinalSpline(v1, v2, v3, v4, 0.5f, s);
    }
    static float RoundedCatmullRom(float v1, float v2, float v3, float v4, float s);
    static float KBSpline(float v1, float v2, float v3, float v4, float s, float tension, float continuity, float bias);
    template <class T>
    static T BSpline(T v1, T v2, T v3, T v4, float s) {
        const float r = 1 - s, s2 = s * s, s3 = s2 * s;
        return (v1 * (r * r * r) + v2 * (3 * s3 - 6 * s2 + 4) + v3 * (3 * s2 - 3 * s3 + 3 * s + 1) + v4 * s3) *
               (1 / 6.f);
    }
    template <class T>
    static T QuadraticBezier(T v1, T v2, T v3, float s) {
        const float r = 1 - s;
        return v1 * (r * r) + v2 * (2 * s * r) + v3 * (s * s);
    }
    template <class T>
    static T CubicBezier(T v1, T v2, T v3, T v4, float s) {
        const float r = 1 - s;
        return v1 * (r * r * r) + v2 * (3 * s * r * r) + v3 * (3 * s * s * r) + v4 * (s * s * s);
    }

    static constexpr float Fixed8ToFloat(std::int8_t v) { return v / 32.f; }
    static constexpr float Fixed16ToFloat(std::int16_t v) { return v / 256.f; }
    static constexpr float Fixed32ToFloat(std::int32_t v) { return static_cast<float>(v) / 4096.f; }
};

} // namespace game
