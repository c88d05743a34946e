/*
 * Checks how curves and tracks are evaluated between, at and beyond their keys, and how clip time
 * is wrapped. The expected numbers come from closed formulas worked out by hand, so a change in
 * key layout, tangent handling or wrapping shows up as a wrong value.
 */
#include "engine/animation/AnimationClip.h"
#include "engine/animation/AnimationCurve.h"
#include "engine/math/Matrix.h"

#include <algorithm>
#include <cmath>

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(AnimationCurve, InterpolatesBetweenKeysAndIsConstantOutside) {
    AnimationCurve curve;
    EXPECT_EQ(curve.Evaluate(1), 0);
    curve.Add({2, 10, 0, 0});
    curve.Add({0, 0, 0, 0}); // keys can be added in any order
    curve.Add({3, 11, 1, 1});
    EXPECT_EQ(curve.Evaluate(-1), 0);
    // A quarter of the way from 0 to 10 with flat slopes: 10 * (3 * 0.25² - 2 * 0.25³) = 1.5625.
    EXPECT_FLOAT_EQ(curve.Evaluate(0.5f), 1.5625f);
    EXPECT_FLOAT_EQ(curve.Evaluate(1), 5);
    EXPECT_FLOAT_EQ(curve.Evaluate(2), 10);
    EXPECT_LT(curve.Evaluate(2.1f), 10.1f); // the curve flattens out at the key
    EXPECT_EQ(curve.Evaluate(9), 11);
}

TEST(AnimationTrack, CanBeSampledInAnyOrder) {
    AnimationTrack track;
    for (int i = 0; i < 10; ++i) {
        track.times.push_back(static_cast<float>(i * i));
        track.values.insert(track.values.end(), {static_cast<float>(i), 0, static_cast<float>(-i)});
    }
    // Carried from one sample to the next, so the jumps back and forth below also test a key left
    // over from a later time.
    std::uint32_t key = 0;
    float value[4];
    for (const float time : {0.f, 0.5f, 2.5f, 6.5f, 72.5f, 2.5f, 81.f, 100.f, 12.5f, -1.f, 42.5f}) {
        track.Sample(time, key, value);
        // Keys lie at i², so the root gives the key before; 80.9 keeps it at 8, as 81 has no
        // following key. Time 6.5 gives 2 + 2.5 / 5 = 2.5.
        const int before = static_cast<int>(std::sqrt(std::clamp(time, 0.f, 80.9f)));
        const float expected =
            std::min(before + (std::clamp(time, 0.f, 81.f) - before * before) / (2 * before + 1), 9.f);
        EXPECT_FLOAT_EQ(value[0], expected) << time;
        EXPECT_FLOAT_EQ(value[2], -expected) << time;
    }
}

TEST(AnimationTrack, RotatesEvenlyAlongTheShortestPath) {
    const Quaternion from = Quaternion::Euler({0, 10, 0}), to = Quaternion::Euler({0, 130, 0});
    AnimationTrack track;
    track.target = TrackTarget::Rotation;
    track.width = 4;
    track.times = {0, 1};
    track.values = {from.x, from.y, from.z, from.w, -to.x, -to.y, -to.z, -to.w}; // the same rotation as `to`
    std::uint32_t key = 0;
    float q[4];
    track.Sample(0.25f, key, q);
    // 10 + 120 / 4 = 40; a plain normalized lerp would give about 37.8.
    EXPECT_NEAR(Normalize(Quaternion{q[0], q[1], q[2], q[3]}).EulerAngles().y, 40, 0.01f);
}

TEST(AnimationTrack, CubicKeysContainTheirSlopes) {
    AnimationTrack track;
    track.interpolation = TrackInterpolation::Cubic;
    track.width = 1;
    track.times = {0, 2};
    // Each key holds in-slope, value, out-slope; the 9s face outwards and must not affect the
    // result.
    track.values = {9, 0, 1, 1, 2, 9}; // a straight line with slope 1
    std::uint32_t key = 0;
    float value;
    track.Sample(0.5f, key, &value);
    EXPECT_FLOAT_EQ(value, 0.5f);
    track.Sample(2, key, &value);
    EXPECT_FLOAT_EQ(value, 2);
}

TEST(AnimationClip, TimeWrapsByMode) {
    const struct {
        AnimationWrap wrap;
        float time, expected;
    } cases[] = {
        {AnimationWrap::Once, 3, 2},        {AnimationWrap::Clamp, -1, 0},   {AnimationWrap::Loop, 5, 1},
        {AnimationWrap::Loop, -0.5f, 1.5f}, {AnimationWrap::PingPong, 3, 1}, {AnimationWrap::PingPong, 4.5f, 0.5f},
    };
    for (const auto& c : cases)
        EXPECT_FLOAT_EQ(WrapTime(c.time, 2, c.wrap), c.expected) << static_cast<int>(c.wrap) << " " << c.time;
    // An empty clip must give 0, where a plain modulo would give NaN.
    EXPECT_EQ(WrapTime(3, 0, AnimationWrap::Loop), 0);
}

} // namespace
} // namespace engine
