/*
 * Calculates the value of an animation track at a given time. Sample holds the first and last
 * values outside the keys, and otherwise finds the surrounding pair and blends it according to the
 * track's interpolation. WrapTime maps a running time into the clip beforehand.
 */
#include "engine/animation/AnimationClip.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

// Returns the last key at or before `time`, which must be between the first and the last key. Optimised for playback,
// where `time` usually advances by less than one key.
std::uint32_t FindTrackKey(const std::vector<float>& times, float time, std::uint32_t last) {
    // Tries the last key and its successor before searching. The size check keeps both reads in
    // range, even for an outdated key.
    if (last + 2 < times.size() && times[last] <= time) {
        if (time < times[last + 1])
            return last;
        if (time < times[last + 2])
            return last + 1;
    }
    // Among keys with equal times this picks the last, so the next key is strictly later and the
    // span in Sample isn't 0.
    return static_cast<std::uint32_t>(std::upper_bound(times.begin(), times.end(), time) - times.begin() - 1);
}

// Interpolates linearly, which is as good as spherical interpolation for rotations that are close together.
void BlendRotations(const float* a, const float* b, float t, float* result) {
    float cosine = a[0] * b[0] + a[1] * b[1] + a[2] * b[2] + a[3] * b[3];
    // A quaternion and its negative are the same rotation; flipping one takes the shorter way.
    const float sign = cosine < 0 ? -1.f : 1.f;
    cosine *= sign;
    float fromA = 1 - t, fromB = t;
    // Below this limit, the sine is far enough from 0 to divide by.
    if (cosine < 0.95f) {
        const float angle = std::acos(cosine), sine = std::sin(angle);
        fromA = std::sin(fromA * angle) / sine;
        fromB = std::sin(fromB * angle) / sine;
    }
    fromB *= sign;
    for (int i = 0; i < 4; ++i)
        result[i] = a[i] * fromA + b[i] * fromB;
}

} // namespace

void AnimationTrack::Sample(float time, std::uint32_t& key, float* result) const {
    const bool cubic = interpolation == TrackInterpolation::Cubic;
    const std::size_t stride = static_cast<std::size_t>(width) * (cubic ? 3 : 1);
    // Skips the first in-tangent. With width 3, values are 9 floats apart, starting at index 3.
    const float* value = values.data() + (cubic ? width : 0);
    if (time <= times.front()) {
        std::copy_n(value, width, result);
        return;
    }
    if (time >= times.back()) {
        std::copy_n(value + (times.size() - 1) * stride, width, result);
        return;
    }
    key = FindTrackKey(times, time, key);
    const float* a = value + key * stride;
    const float* b = a + stride;
    const float span = times[key + 1] - times[key];
    const float s = (time - times[key]) / span;
    if (interpolation == TrackInterpolation::Step) {
        std::copy_n(a, width, result);
    } else if (cubic) {
        const float s2 = s * s, s3 = s2 * s;
        for (std::int32_t i = 0; i < width; ++i)
            result[i] = a[i] + (b[i] - a[i]) * (3 * s2 - 2 * s3) +
                        span * (a[i + width] * (s3 - 2 * s2 + s) + b[i - width] * (s3 - s2));
    } else if (target == TrackTarget::Rotation) {
        BlendRotations(a, b, s, result);
    } else {
        for (std::int32_t i = 0; i < width; ++i)
            result[i] = a[i] + (b[i] - a[i]) * s;
    }
}

float WrapTime(float time, float length, AnimationWrap wrap) {
    if (length <= 0)
        return 0;
    if (wrap == AnimationWrap::Loop || wrap == AnimationWrap::PingPong) {
        const float round = wrap == AnimationWrap::Loop ? length : 2 * length;
        // With length 2, time 5 loops to 1, and PingPong turns 3 into 1. Rounding down also
        // handles negative times.
        const float inside = time - std::floor(time / round) * round;
        return inside > length ? round - inside : inside;
    }
    return std::clamp(time, 0.f, length);
}

} // namespace engine
