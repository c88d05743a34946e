/*
 * Calculates easing curves as functions without state and gives access to them by ID. An Out curve
 * is its In curve turned by half a turn, 1 - in(1 - t), and an InOut curve joins two half-size
 * pieces at time 0.5. GetEasingFunction turns an EaseType into a function pointer, and EaseBlend
 * mixes two such curves with a weight that a third one controls.
 */
#include "core/math/EaseHelper.h"

#include <cmath>
#include <iterator>
#include <numbers>

namespace game {
namespace {

constexpr float kPi = std::numbers::pi_v<float>;
// Sets how far the back curves swing out: BackEaseIn falls to about -0.1 near t = 0.42.
constexpr float kOvershoot = 1.70158f;

} // namespace

float EaseHelper::Linear(float t) { return t; }

float EaseHelper::QuadEaseIn(float t) { return t * t; }

float EaseHelper::QuadEaseOut(float t) { return -(t - 2) * t; }

float EaseHelper::QuadEaseInOut(float t) {
    // u runs from 0 to 2, one unit for each half. Both formulas give 0.5 at u = 1, so the curve
    // has no jump. At t = 0.75, u is 1.5 and the result 0.875.
    const float u = 2 * t;
    return u < 1 ? 0.5f * u * u : -0.5f * ((u - 1) * (u - 3) - 1);
}

float EaseHelper::CubicEaseIn(float t) { return t * t * t; }

float EaseHelper::CubicEaseOut(float t) {
    const float w = t - 1;
    return w * w * w + 1;
}

float EaseHelper::CubicEaseInOut(float t) {
    // w runs from -1 to 0 in the second half, so its power fades out towards the end: t = 0.75
    // gives w = -0.5 and 0.9375.
    const float u = 2 * t, w = u - 2;
    return u < 1 ? 0.5f * u * u * u : 0.5f * (w * w * w + 2);
}

float EaseHelper::QuartEaseIn(float t) { return t * t * t * t; }

float EaseHelper::QuartEaseOut(float t) {
    const float w = t - 1;
    // An even power loses the sign of w, so it is subtracted from 1 here, while the cubic and
    // quintic curves add theirs.
    return -(w * w * w * w - 1);
}

float EaseHelper::QuartEaseInOut(float t) {
    const float u = 2 * t, w = u - 2;
    return u < 1 ? 0.5f * u * u * u * u : -0.5f * (w * w * w * w - 2);
}

float EaseHelper::QuintEaseIn(float t) { return t * t * t * t * t; }

float EaseHelper::QuintEaseOut(float t) {
    const float w = t - 1;
    return w * w * w * w * w + 1;
}

float EaseHelper::QuintEaseInOut(float t) {
    const float u = 2 * t, w = u - 2;
    return u < 1 ? 0.5f * u * u * u * u * u : 0.5f * (w * w * w * w * w + 2);
}

float EaseHelper::SineEaseIn(float t) { return 1 - std::cos(t * kPi * 0.5f); }

float EaseHelper::SineEaseOut(float t) { return std::sin(t * kPi * 0.5f); }

float EaseHelper::SineEaseInOut(float t) { return -0.5f * (std::cos(t * kPi) - 1); }

// The power is still 2^-10, about 0.001, at time 0, so the exact start needs its own case.
// ExpoEaseOut has the same gap at time 1.
float EaseHelper::ExpoEaseIn(float t) { return t == 0 ? 0 : std::exp2(10 * (t - 1)); }

float EaseHelper::ExpoEaseOut(float t) { return t == 1 ? 1 : 1 - std::exp2(-10 * t); }

float EaseHelper::ExpoEaseInOut(float t) {
    if (t == 0 || t == 1)
        return t;
    // w runs from -1 to 1, and both halves give 0.5 at w = 0.
    const float w = 2 * t - 1;
    return w < 0 ? 0.5f * std::exp2(10 * w) : 0.5f * (2 - std::exp2(-10 * w));
}

// Time must lie within -1 to 1; beyond that, the root of a negative number gives NaN.
float EaseHelper::CircEaseIn(float t) { return -(std::sqrt(1 - t * t) - 1); }

float EaseHelper::CircEaseOut(float t) {
    const float w = t - 1;
    return std::sqrt(1 - w * w);
}

float EaseHelper::CircEaseInOut(float t) {
    const float u = 2 * t, w = u - 2;
    return u < 1 ? -0.5f * (std::sqrt(1 - u * u) - 1) : 0.5f * (std::sqrt(1 - w * w) + 1);
}

float EaseHelper::ElasticEaseIn(float t) {
    if (t == 0 || t == 1)
        return t;
    // The wave has a period of 0.3 and is shifted by a quarter of it, 0.075. So the sine is -1 at
    // w = 0, and the curve arrives at 1 on a peak.
    const float w = t - 1;
    return -(std::exp2(10 * w) * std::sin((w - 0.075f) * 2 * kPi / 0.3f));
}

float EaseHelper::ElasticEaseOut(float t) {
    if (t == 0 || t == 1)
        return t;
    return std::exp2(-10 * t) * std::sin((t - 0.075f) * 2 * kPi / 0.3f) + 1;
}

float EaseHelper::ElasticEaseInOut(float t) {
    if (t == 0 || t == 1)
        return t;
    const float w = 2 * t - 1;
    // A longer period of 0.45, again shifted by a quarter. At w = 0 the wave is -1, and both
    // halves give 0.5.
    const float wave = std::sin((w - 0.1125f) * 2 * kPi / 0.45f);
    return w < 0 ? -0.5f * std::exp2(10 * w) * wave : 0.5f * std::exp2(-10 * w) * wave + 1;
}

float EaseHelper::BackEaseIn(float t) { return t * t * ((kOvershoot + 1) * t - kOvershoot); }

float EaseHelper::BackEaseOut(float t) {
    const float w = t - 1;
    return w * w * ((kOvershoot + 1) * w + kOvershoot) + 1;
}

float EaseHelper::BackEaseInOut(float t) {
    // Each half is scaled by 0.5, which would also halve the swing. The larger factor keeps it at
    // about 0.1.
    constexpr float s = kOvershoot * 1.525f;
    const float u = 2 * t, w = u - 2;
    return u < 1 ? 0.5f * u * u * ((s + 1) * u - s) : 0.5f * (w * w * ((s + 1) * w + s) + 2);
}

float EaseHelper::BounceEaseIn(float t) { return 1 - BounceEaseOut(1 - t); }

// Four parabolas with the same steepness. As 7.5625 is 2.75 squared, the first reaches 1 at t = 1
// / 2.75. Each later arc starts and ends at 1 and dips to its `height` at its `centre`: the second
// is 0.5 / 2.75 wide on either side, which adds 0.25 to 0.75.
float EaseHelper::BounceEaseOut(float t) {
    const auto bounce = [t](float centre, float height) { return 7.5625f * (t - centre) * (t - centre) + height; };
    if (t < 1 / 2.75f)
        return bounce(0, 0);
    if (t < 2 / 2.75f)
        return bounce(1.5f / 2.75f, 0.75f);
    if (t < 2.5f / 2.75f)
        return bounce(2.25f / 2.75f, 0.9375f);
    return bounce(2.625f / 2.75f, 0.984375f);
}

float EaseHelper::BounceEaseInOut(float t) {
    return t < 0.5f ? 0.5f * (1 - BounceEaseOut(1 - 2 * t)) : 0.5f * BounceEaseOut(2 * t - 1) + 0.5f;
}

EasingFunction EaseHelper::GetEasingFunction(EaseType type) {
    // The position in this table is the number of the EaseType, so both must change together.
    static constexpr EasingFunction curves[] = {
        Linear,        QuadEaseIn,    QuadEaseOut,     QuadEaseInOut,    CubicEaseIn,   CubicEaseOut,   CubicEaseInOut,
        QuartEaseIn,   QuartEaseOut,  QuartEaseInOut,  QuintEaseIn,      QuintEaseOut,  QuintEaseInOut, SineEaseIn,
        SineEaseOut,   SineEaseInOut, ExpoEaseIn,      ExpoEaseOut,      ExpoEaseInOut, CircEaseIn,     CircEaseOut,
        CircEaseInOut, ElasticEaseIn, ElasticEaseOut,  ElasticEaseInOut, BackEaseIn,    BackEaseOut,    BackEaseInOut,
        BounceEaseIn,  BounceEaseOut, BounceEaseInOut,
    };
    // A negative ID turns into a large unsigned number, so one comparison catches it too.
    const auto index = static_cast<unsigned>(type);
    return index < std::size(curves) ? curves[index] : nullptr;
}

// The three functions are called unchecked and mustn't be null. For Linear, QuadEaseIn and the
// defaults at t = 0.5, the weight is 0.5 and the result 0.5 + (0.25 - 0.5) * 0.5 = 0.375.
float EaseHelper::EaseBlend(float t, EasingFunction ease1, EasingFunction ease2, EasingFunction mixing, float start,
                            float end) {
    const float a = ease1(t);
    return a + (ease2(t) - a) * (start + (end - start) * mixing(t));
}

} // namespace game
