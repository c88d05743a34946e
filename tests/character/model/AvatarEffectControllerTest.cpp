/*
 * Checks when worn effects start, restart and disappear, and where they are placed relative to a
 * bone. The template emits one burst of long-lived particles, so the particle count tells whether
 * an effect is playing and has begun its cycle. Setters mostly take effect in the controller's
 * next Update, while scene objects and particles need a frame of the driver, so the tests advance
 * the two separately.
 */
#include "character/model/AvatarEffectController.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using engine::Quaternion;
using engine::SceneObject;
using engine::Vector3;

class WornEffect : public testing::Test {
protected:
    WornEffect() {
        engine::ParticleSettings& settings = sparks.GetRoot().AddComponent<engine::ParticleSystem>().settings;
        // Without a steady rate, the burst is the only source of particles. The long duration and
        // lifetime keep the count at 5 during the few frames of a test: no second burst, no
        // expired particles.
        settings.rate = 0;
        settings.bursts = {{0, 5}}; // 5 particles at the start of a cycle
        settings.duration = 100;
        settings.lifetime = 100;
    }
    // Returns null if the effect isn't playing.
    static SceneObject* Find() { return SceneObject::Find("Sparks"); }
    std::int32_t CountSparks() {
        // A frame has to pass first, so that a newly created effect can emit its burst.
        driver.Frames(1);
        const SceneObject* effect = Find();
        return effect ? effect->GetComponent<engine::ParticleSystem>()->GetParticleCount() : 0;
    }

    engine::Engine engine{{}};
    engine::Driver driver{engine};
    engine::Template sparks{"Sparks"};
    engine::Transform& bone = SceneObject::Create("Bone").GetTransform();
    AvatarEffectController effects;
};

TEST_F(WornEffect, StartsInNextUpdateIfVisible) {
    effects.SetVisible(false);
    effects.AddAvatarEffect(&sparks, bone, {}, {}, Vector3::One());
    effects.Update();
    EXPECT_EQ(CountSparks(), 0);
    for (int i = 0; i < 2; ++i) { // the second time, the effect restarts
        effects.SetVisible(true);
        // Making the effect visible again removes the running one at once. The new one appears
        // only in the next Update, and the Update after that must leave it running.
        EXPECT_FALSE(Find());
        effects.Update();
        EXPECT_EQ(CountSparks(), 5);
        effects.Update();
        EXPECT_EQ(CountSparks(), 5);
    }
    effects.SetActive(false);
    effects.Update();
    EXPECT_FALSE(Find());

    effects.SetActive(true);
    effects.Update();
    // Layer 14 becomes 12 on the effect, while layer 5 is passed on unchanged.
    effects.SetLayer(14);
    EXPECT_EQ(Find()->GetLayer(), 12);
    effects.SetLayer(5);
    EXPECT_EQ(Find()->GetLayer(), 5);
    effects.Destroy();
    driver.Frames(1);
    EXPECT_FALSE(Find());
}

TEST_F(WornEffect, FollowsRotationAndScaleOfItsBone) {
    const Quaternion quarter = Quaternion::Euler({0, 90, 0});
    bone.SetLocal({10, 0, 0}, quarter, Vector3::One());
    effects.AddAvatarEffect(&sparks, bone, {1, 0, 2}, quarter, {1, 2, 1});
    // The scale changes after the effect was added, so ApplyScale is called before Update places
    // the effect. The offset {1, 0, 2} is scaled to {-3, 0, 2}, turned by the bone's quarter to
    // {2, 0, 3}, and added to the bone's position {10, 0, 0}, which gives {12, 0, 3}.
    bone.SetLocalScale({-3, 1, 1});
    effects.ApplyScale();
    effects.Update();
    const engine::Transform& effect = Find()->GetTransform();
    // The effect uses the axes of its bone, which point backwards and to the right.
    EXPECT_LT(Length(effect.GetLocalPosition() - Vector3{12, 0, 3}), 1e-4f);
    // The quarter turns of bone and effect add up to a half turn, so forward becomes back.
    EXPECT_LT(Length(effect.GetLocalRotation() * Vector3::Forward() - Vector3::Back()), 1e-4f);
    // The effect is turned by a quarter against its bone, so the bone's x scale of 3 ends up on
    // the effect's z axis. The 2 on the y axis is the effect's own scale.
    EXPECT_LT(Length(effect.GetLocalScale() - Vector3{-1, 2, 3}), 1e-4f);
}

} // namespace
} // namespace game
