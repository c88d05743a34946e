/*
 * Pins down the edge cases of the maths helpers: overflow, rounding of negative numbers, curve
 * ends, shapes that just touch, and random sequences that must repeat. The functions are called
 * directly, without an engine.
 */
#include "platform/math/CollisionHelper.h"
#include "platform/math/MathHelper.h"
#include "platform/math/MatrixExtension.h"
#include "platform/math/RandomEngine.h"

#include <limits>

#include <gtest/gtest.h>

namespace game {
namespace {

constexpr std::int32_t kMax = std::numeric_limits<std::int32_t>::max();
constexpr std::int32_t kMin = std::numeric_limits<std::int32_t>::min();

TEST(MathHelper, LimitsResultsInsteadOfOverflowing) {
    EXPECT_EQ(MathHelper::Percent(1, 3), 33);
    EXPECT_EQ(MathHelper::Percent(5, 0), 0);
    EXPECT_EQ(MathHelper::Percent(kMax, 1), kMax);
    // 150 percent of two thousand million is 3,000,000,000, more than 32 bits with a sign can
    // hold, so the result stops at the maximum.
    EXPECT_EQ(MathHelper::Percentage(150, 2'000'000'000), kMax);
    // 3.5 loses its fraction.
    EXPECT_EQ(MathHelper::Percentage(50, 7), 3);
    EXPECT_EQ(MathHelper::SafeAdd(kMax, 1), kMax);
    EXPECT_EQ(MathHelper::SafeAdd(kMin, -1), kMin);
    EXPECT_EQ(MathHelper::SafeMultiply(kMax, 2), kMax);
    // The positive counterpart of the minimum does not fit, so the minimum comes back and the
    // result is still negative.
    EXPECT_EQ(MathHelper::Abs(kMin), kMin);
}

TEST(MathHelper, RoundsAndWraps) {
    // Halves are rounded away from zero on both sides.
    EXPECT_EQ(MathHelper::Round(2.5f), 3);
    EXPECT_EQ(MathHelper::Round(-2.5f), -3);
    EXPECT_EQ(MathHelper::Floor(-1.5f), -2);
    // The fraction keeps the sign of its input; subtracting Floor would give 0.75 instead.
    EXPECT_EQ(MathHelper::Frac(-1.25f), -0.25f);
    EXPECT_EQ(MathHelper::WrapAngle(-90), 270);
    // The range is 0 up to but not including 360.
    EXPECT_EQ(MathHelper::WrapAngle(360), 0);
    // Ceil divides and rounds up (10 / 3 gives 4), while RoundUp gives the next multiple (16 for
    // 8).
    EXPECT_EQ(MathHelper::Ceil(10, 3), 4);
    EXPECT_EQ(MathHelper::RoundUp(10, 8), 16);
    EXPECT_EQ(MathHelper::UpperPowerTwo(17), 32);
    EXPECT_EQ(MathHelper::LowerPowerTwo(17), 16);
}

// Every curve here has to run from 2 to 5. These are the two middle arguments for CatmullRom and
// KBSpline, the first and third for Hermite, whose others are tangents, and the outer ones for
// CubicBezier.
TEST(MathHelper, SplinesGoThroughTheirPoints) {
    for (const float s : {0.f, 1.f}) {
        const float end = s == 0 ? 2 : 5;
        EXPECT_FLOAT_EQ(MathHelper::CatmullRom(1.f, 2.f, 5.f, 9.f, s), end);
        EXPECT_FLOAT_EQ(MathHelper::Hermite(2.f, 7.f, 5.f, 3.f, s), end);
        EXPECT_FLOAT_EQ(MathHelper::KBSpline(1, 2, 5, 9, s, 0.3f, 0.1f, -0.2f), end);
        EXPECT_FLOAT_EQ(MathHelper::CubicBezier(2.f, 8.f, 9.f, 5.f, s), end);
    }
    // A B-spline does not pass through its points, so this checks that its weights add up to 1.
    EXPECT_FLOAT_EQ(MathHelper::BSpline(1.f, 1.f, 1.f, 1.f, 0.3f), 1);
}

TEST(Matrix4x4Extension, CalculatesDeviceRotationFromGravityAndCompass) {
    engine::Matrix4x4 rotation, inclination;
    // The device is flat on a table with its top to the north, where the magnetic field dips into the ground.
    Matrix4x4Extension::GetRotation({0, 0, 9.8f}, {0, 20, -40}, rotation, inclination);
    // Three different components would reveal swapped axes or signs.
    EXPECT_EQ(rotation.MultiplyVector({1, 2, 3}), (engine::Vector3{1, 2, 3}));
    // The cosine of the dip: the northward part, 20, over the field's length, the root of 20² +
    // 40².
    EXPECT_NEAR(inclination.m[1][1], 20 / std::sqrt(2000.f), 1e-5f);
}

TEST(CollisionHelper, TouchingCountsAsIntersecting) {
    EXPECT_TRUE(CollisionHelper::IntersectAABBPoint({}, {1, 1, 1}, {1, 1, 1}));
    EXPECT_FALSE(CollisionHelper::IntersectAABBPoint({}, {1, 1, 1}, {1, 1.01f, 1}));
    // The distance of 3 equals the sum of the radii, 1 + 2.
    EXPECT_TRUE(CollisionHelper::IntersectSphereSphere({}, 1, {3, 0, 0}, 2));
    EXPECT_TRUE(CollisionHelper::IntersectCylinderPoint({}, {0, 2, 0}, 1, {1, 2, 0}));
    EXPECT_FALSE(CollisionHelper::IntersectCylinderPoint({}, {0, 2, 0}, 1, {0, 2.1f, 0}));
    EXPECT_TRUE(Collision2DHelper::IntersectRectRect({0, 0, 1, 1}, {1, 0, 1, 1}));
}

// The angle is that of the whole cone, so 90 allows 45 degrees to each side: 40 is inside and 50
// outside. The length is that of the axis, 5.
TEST(CollisionHelper, ConeIsLimitedByAngleAndLength) {
    const auto at = [](float degrees, float distance) {
        return engine::Vector3{std::sin(degrees * 0.0174533f) * distance, 0, std::cos(degrees * 0.0174533f) * distance};
    };
    EXPECT_TRUE(CollisionHelper::IntersectConePoint({}, {0, 0, 5}, 90, at(40, 4)));
    EXPECT_FALSE(CollisionHelper::IntersectConePoint({}, {0, 0, 5}, 90, at(50, 4)));
    EXPECT_FALSE(CollisionHelper::IntersectConePoint({}, {0, 0, 5}, 90, at(0, 6)));
}

TEST(CollisionHelper, RayHitsOnlyTheFrontOfATriangle) {
    float t, u, v;
    const engine::Vector3 a{0, 0, 2}, b{1, 0, 2}, c{0, 1, 2};
    const engine::Vector3 from{0.2f, 0.3f, 0}, forward{0, 0, 1};
    EXPECT_FALSE(CollisionHelper::IntersectRayTriangle(from, forward, a, b, c, t, u, v));
    // Swapping two corners turns the triangle round to face the ray. The assertion stops the test
    // on a miss, when t, u and v may be unset.
    ASSERT_TRUE(CollisionHelper::IntersectRayTriangle(from, forward, a, c, b, t, u, v));
    EXPECT_FLOAT_EQ(t, 2);
    // The sum is 0.2 + 0.3 whichever corner u and v belong to.
    EXPECT_FLOAT_EQ(u + v, 0.5f);
}

TEST(RandomEngine, SameSeedRepeatsTheSequence) {
    Xorshift standard;
    for (const std::uint32_t expected : {3701687786u, 458299110u, 2500872618u, 3633119408u})
        EXPECT_EQ(standard.Next(), expected);
    Xorshift a(7), b;
    b.SetSeed(7);
    EXPECT_EQ(a.Next(), b.Next());
    LinearCongruential linear;
    EXPECT_EQ(linear.Next(), 48271u);
    // The square is above 2^31 - 1, so the state is not reduced to that modulus as in
    // std::minstd_rand.
    EXPECT_EQ(linear.Next(), 48271u * 48271u);

    // Returns the largest value, to test the upper end of the distributions.
    struct Fixed : RandomEngine {
        std::uint32_t Next() override { return 0xFFFFFFFF; }
    } largest;
    // 4294967295 modulo the 100 possible values is 95.
    EXPECT_EQ(UniformIntDistribution().Next(largest, 0, 99), 95);
    EXPECT_EQ(UniformIntDistribution().Next(largest, 5, 5), 5);
    // The full range has 2^32 values, a count that itself does not fit into 32 bits.
    EXPECT_EQ(UniformIntDistribution().Next(largest, kMin, kMax), kMax);
    // The upper limit can be reached.
    EXPECT_EQ(UniformRealDistribution().Next(largest, 0, 1), 1);
}

} // namespace
} // namespace game
