/*
 * Checks that the curves of EaseHelper start at 0, end at 1 and run without jumps, and that
 * numbers just outside the valid types yield no function.
 */
#include "core/math/EaseHelper.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(EaseHelper, EveryCurveGoesFromNothingToOneWithoutAJump) {
    for (int i = 0; i <= 30; ++i) {
        const EasingFunction ease = EaseHelper::GetEasingFunction(static_cast<EaseType>(i));
        ASSERT_TRUE(ease);
        EXPECT_NEAR(ease(0), 0, 1e-6f) << i;
        EXPECT_NEAR(ease(1), 1, 1e-6f) << i;
        // A limit of 0.05 per thousandth still admits a slope of 50, so steep curves pass and only
        // real breaks fail.
        for (int t = 0; t < 1000; ++t)
            ASSERT_NEAR(ease(t / 1000.f), ease((t + 1) / 1000.f), 0.05f) << i << " at " << t;
    }
    EXPECT_FALSE(EaseHelper::GetEasingFunction(static_cast<EaseType>(31)));
    EXPECT_FALSE(EaseHelper::GetEasingFunction(static_cast<EaseType>(-1)));
}

TEST(EaseHelper, CurvesHaveExpectedValues) {
    EXPECT_FLOAT_EQ(EaseHelper::QuadEaseInOut(0.25f), 0.125f);
    EXPECT_FLOAT_EQ(EaseHelper::QuadEaseInOut(0.75f), 0.875f);
    EXPECT_NEAR(EaseHelper::BounceEaseOut(0.5f), 0.765625f, 1e-5f);
    EXPECT_GT(EaseHelper::BackEaseOut(0.6f), 1.05f);
    EXPECT_LT(EaseHelper::BackEaseIn(0.4f), -0.05f);
    // Linear gives 0.5 and QuadEaseIn 0.25; mixing them half and half gives 0.375.
    EXPECT_FLOAT_EQ(EaseHelper::EaseBlend(0.5f, EaseHelper::Linear, EaseHelper::QuadEaseIn), 0.375f);
}

} // namespace
} // namespace game
