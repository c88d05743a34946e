/*
 * Checks the layered animation state machine by reading back one number, the x position of a child
 * object named `Lid`. Each clip holds `Lid` at its own constant x, so the value after a frame
 * tells which states play and with what weight. The fixture builds a two-layer controller and
 * starts a new scene for each test. Tests change the animator, call `Frame` to evaluate, and then
 * compare x or the reported state.
 */
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorController.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "engine/text/Hash.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

// With a single key at time 0 the pose never changes, so the length of 2 seconds matters only for
// normalized time.
std::shared_ptr<AnimationClip> MakeStill(const char* name, float x, AnimationWrap wrap) {
    auto clip = std::make_shared<AnimationClip>();
    clip->name = name;
    clip->wrap = wrap;
    clip->length = 2;
    AnimationTrack& track = clip->tracks.emplace_back();
    track.path = "Lid";
    track.times = {0};
    track.values = {x, 0, 0};
    return clip;
}

class Animating : public testing::Test {
protected:
    Animating() {
        SceneTree::Initialize();
        SceneObject& root = SceneObject::Create("chest");
        lid = SceneObject::Create("Lid", &root.GetTransform()).GetTransform();
        animator = root.AddComponent<Animator>();
        std::vector<AnimatorLayer> layers(2);
        layers[0] = {"Base",
                     1,
                     {{"Open", MakeStill("open", 1, AnimationWrap::Once), 2},
                      {"Idle", MakeStill("idle", 2, AnimationWrap::Loop), 1}}};
        // A state without a clip gives this layer nothing to add until `Shake` is played.
        layers[1] = {"Shake", 0.5f, {{"None", nullptr, 1}, {"Shake", MakeStill("shake", 5, AnimationWrap::Loop), 1}}};
        controller = std::make_shared<AnimatorController>(std::move(layers));
        animator->SetController(controller);
    }
    ~Animating() override { SceneTree::Terminate(); }

    float Frame(float seconds) {
        Animations::Evaluate(seconds);
        return lid->GetLocalPosition().x;
    }

    Ref<Transform> lid;
    Ref<Animator> animator;
    std::shared_ptr<AnimatorController> controller;
};

TEST_F(Animating, StartsWithTheFirstStateAndReportsIt) {
    AnimatorStateInfo state = animator->GetCurrentState(0);
    EXPECT_EQ(state.fullPathHash, Crc32("Base.Open"));
    EXPECT_TRUE(state.IsName("Open") && state.IsName("Base.Open") && !state.IsName("Idle"));
    EXPECT_FALSE(state.loops);
    EXPECT_EQ(state.normalizedTime, 0);
    // 0.5 s at speed 2 is 1 s of a 2 s clip, so the normalized time becomes 0.5.
    EXPECT_FLOAT_EQ(Frame(0.5f), 1);
    EXPECT_FLOAT_EQ(animator->GetCurrentState(0).normalizedTime, 0.5f); // the state plays at double speed
    // One more second adds 1. The time of a clip that plays once isn't clamped at its end.
    Frame(1);
    EXPECT_FLOAT_EQ(animator->GetCurrentState(0).normalizedTime, 1.5f);

    // An explicit start time restarts a state that is already playing, while `Play` without one
    // lets it go on.
    animator->Play(state.fullPathHash, 0, 0);
    EXPECT_EQ(animator->GetCurrentState(0).normalizedTime, 0);
    animator->speed = 0;
    Frame(1);
    EXPECT_EQ(animator->GetCurrentState(0).normalizedTime, 0);
    EXPECT_EQ(animator->GetCurrentState(2).normalizedTime, 1); // a missing layer counts as finished
}

TEST_F(Animating, PlaysOnTheLayerThatHasTheState) {
    animator->Play("Shake");
    EXPECT_FLOAT_EQ(Frame(0.5f), 3); // half of 5 (`Shake`) and half of 1 (`Open`)
    EXPECT_TRUE(animator->GetCurrentState(1).IsName("Shake"));
    animator->Play("Shake");
    EXPECT_GT(animator->GetCurrentState(1).normalizedTime, 0);
    animator->Play("Shake", 0); // no such state
    EXPECT_TRUE(animator->GetCurrentState(0).IsName("Open"));
    animator->SetLayerWeight(1, 0);
    animator->Play("Idle");
    EXPECT_FLOAT_EQ(Frame(0.5f), 2);
}

TEST_F(Animating, AnOverrideReplacesClipsByName) {
    const auto replaced = std::make_shared<AnimatorOverride>(controller);
    animator->SetController(replaced);
    // The `None` state has no clip, so four states give three clips.
    EXPECT_EQ(replaced->GetClipCount(), 3);
    Frame(0.5f);
    // The key is the name of the clip, `open`, not that of the state, `Open`.
    replaced->SetClip("open", MakeStill("slam", 7, AnimationWrap::Once));
    EXPECT_FLOAT_EQ(Frame(0.25f), 7);
    EXPECT_FLOAT_EQ(animator->GetCurrentState(0).normalizedTime, 0.75f); // the new clip continues at the same time
    replaced->SetBase(nullptr);
    // Losing the base takes effect at the next evaluation. Until then, the old state is still
    // reported.
    EXPECT_EQ(animator->GetCurrentState(0).fullPathHash, Crc32("Base.Open"));
    Frame(0.5f);
    EXPECT_EQ(animator->GetLayerCount(), 0);
}

} // namespace
} // namespace engine
