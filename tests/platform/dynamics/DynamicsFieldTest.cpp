/*
 * Checks how forces of registered fields are summed and limited by distance, and that the noise
 * function gives smooth values from 0 to 1. The field manager is static, so the first test
 * initialises and terminates it itself.
 */
#include "engine/app/Time.h"
#include "engine/math/Noise.h"
#include "platform/dynamics/DynamicsField.h"
#include "platform/dynamics/DynamicsFieldManager.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(DynamicsFields, AddUpWithinTheirRange) {
    engine::Time::Reset(false);
    DynamicsFieldManager::Initialize();
    // Without wind, the forces below come from the gravity field alone.
    DynamicsFieldManager::GetGlobalWind().SetStrength(0);

    auto field = std::make_shared<DynamicsGravityField>();
    field->SetStrength(8);
    field->SetMaxDistance(4);
    field->SetMaxDistanceEnabled(true);
    DynamicsFieldManager::AddField(field);
    // A field added twice counts twice, hence 2 * -8 = -16 below; the limit of 4 is itself out of
    // range.
    DynamicsFieldManager::AddField(field);
    EXPECT_EQ(DynamicsFieldManager::GetForce({0, 0, 2}).y, -16);
    EXPECT_EQ(DynamicsFieldManager::GetForce({0, 0, 4}).y, 0);
    field->SetAttenuationEnabled(true);
    // Each entry gives 7.5 instead of 8 at half the distance, a factor of 0.9375 or 1 - 0.5^4.
    EXPECT_EQ(DynamicsFieldManager::GetForce({0, 0, 2}).y, -15);
    // Takes out one of the two entries, and at distance 0 nothing is attenuated, so -8 remains.
    DynamicsFieldManager::RemoveField(*field);
    EXPECT_EQ(DynamicsFieldManager::GetForce({0, 0, 0}).y, -8);
    DynamicsFieldManager::Terminate();
    // The wind is shared through a static call, so the 0 from above could carry over into later
    // tests.
    DynamicsFieldManager::GetGlobalWind().SetStrength(1);
}

TEST(DynamicsFields, WindStrengthChangesSmoothly) {
    // Both start at the opposite end of the range, so that the samples pull them to the real
    // extremes.
    float lowest = 1, highest = 0;
    for (float t = 0; t < 100; t += 0.01f) {
        const float noise = engine::PerlinNoise(t, 0);
        EXPECT_NEAR(noise, engine::PerlinNoise(t + 0.01f, 0), 0.05f);
        lowest = std::min(lowest, noise);
        highest = std::max(highest, noise);
    }
    EXPECT_GE(lowest, 0);
    EXPECT_LT(lowest, 0.3f);
    EXPECT_GT(highest, 0.7f);
    EXPECT_LE(highest, 1);
}

} // namespace
} // namespace game
