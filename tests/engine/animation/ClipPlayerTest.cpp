/*
 * Checks how clips are played, faded, layered and added up on a small skeleton of `root`, `Hips`
 * and `Head`. Tracks move a bone along x only, so each expected pose is one number that can be
 * worked out by hand. A test adds clips through `Add`, changes the returned state, and calls
 * `Animations::Evaluate`, which advances time and writes the bones. The state is shared with the
 * player, so changes to its speed, weight, layer or wrap act on the next evaluation.
 */
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

class ClipPlaying : public testing::Test {
protected:
    ClipPlaying() {
        SceneTree::Initialize();
        root = SceneObject::Create("root");
        hips = SceneObject::Create("Hips", &root->GetTransform()).GetTransform();
        head = SceneObject::Create("Head", hips.Get()).GetTransform();
        player = root->AddComponent<ClipPlayer>();
    }
    ~ClipPlaying() override { SceneTree::Terminate(); }

    // Moves an object along x at a constant speed.
    static AnimationTrack Move(const char* path, float from, float to, float seconds) {
        AnimationTrack track;
        track.path = path;
        track.times = {0, seconds};
        // Each key takes three values, x, y and z, so two keys need six.
        track.values = {from, 0, 0, to, 0, 0};
        return track;
    }
    std::shared_ptr<ClipState> Add(const char* name, std::vector<AnimationTrack> tracks,
                                   AnimationWrap wrap = AnimationWrap::Loop) {
        auto clip = std::make_shared<AnimationClip>();
        clip->name = name;
        clip->wrap = wrap;
        // The first track sets the length, so it must exist and have at least one key. Read this
        // before the tracks are moved away in the next line.
        clip->length = tracks[0].times.back();
        clip->tracks = std::move(tracks);
        return player->AddClip(name, clip);
    }
    float X(Ref<Transform> transform) { return transform->GetLocalPosition().x; }

    Ref<SceneObject> root;
    Ref<Transform> hips, head;
    Ref<ClipPlayer> player;
};

TEST_F(ClipPlaying, ClipShowsItsLastPoseAndIsThenDisabled) {
    const auto state = Add("jump", {Move("Hips", 0, 4, 1)}, AnimationWrap::Default);
    player->Play(*state);
    Animations::Evaluate(0.75f);
    EXPECT_FLOAT_EQ(X(hips), 3);
    EXPECT_TRUE(player->IsPlaying());
    // The time reaches 1.5 s in a clip of 1 s. The last pose is still written, and then the state
    // is disabled and rewound.
    Animations::Evaluate(0.75f);
    EXPECT_FLOAT_EQ(X(hips), 4);
    EXPECT_FALSE(player->IsPlaying() || state->enabled);
    EXPECT_EQ(state->time, 0);
    // Moving the bone by hand shows that a finished clip no longer writes to it.
    hips->SetLocalPosition({});
    Animations::Evaluate(0.5f);
    EXPECT_EQ(X(hips), 0);
}

TEST_F(ClipPlaying, ALoopCountsItsRounds) {
    const auto state = Add("walk", {Move("Hips", 0, 4, 2)});
    EXPECT_EQ(state->wrap, AnimationWrap::Loop); // taken over from the clip
    state->speed = 2;
    player->Play(*state);
    // 2.75 s at speed 2 is 5.5 s, or 2.75 rounds of 2 s. The last 0.75 of a round gives x = 0.75 *
    // 4 = 3.
    Animations::Evaluate(2.75f);
    EXPECT_FLOAT_EQ(state->GetNormalizedTime(), 2.75f);
    EXPECT_FLOAT_EQ(X(hips), 3);
    // The time already lies beyond the end, so even a step of zero now shows the last pose.
    state->wrap = AnimationWrap::Once;
    Animations::Evaluate(0);
    EXPECT_FLOAT_EQ(X(hips), 4);
}

TEST_F(ClipPlaying, FadesFromOneClipToTheNext) {
    const auto idle = Add("idle", {Move("Hips", 0, 0, 1)}), run = Add("run", {Move("Hips", 8, 8, 1)});
    player->Play(*idle);
    Animations::Evaluate(0.1f);
    // After 0.1 s of the 0.4 s fade, `run` has a weight of 0.25, so x = 0.25 * 8 = 2. After 0.3 s
    // it is 0.75 * 8 = 6. `idle` stays enabled until the fade is over.
    player->CrossFade(*run, 0.4f);
    Animations::Evaluate(0.1f);
    EXPECT_NEAR(X(hips), 2, 1e-4f);
    Animations::Evaluate(0.2f);
    EXPECT_NEAR(X(hips), 6, 1e-4f);
    EXPECT_TRUE(idle->enabled);
    Animations::Evaluate(0.2f);
    EXPECT_NEAR(X(hips), 8, 1e-4f);
    EXPECT_FALSE(idle->enabled);
    EXPECT_EQ(idle->time, 0);
    // Without a fade, the other clip is stopped at once.
    player->Play(*idle);
    EXPECT_FALSE(run->enabled);
}

TEST_F(ClipPlaying, HigherLayerReplacesOnlyItsOwnBones) {
    player->Play(*Add("walk", {Move("Hips", 2, 2, 1), Move("Hips/Head", 2, 2, 1)}));
    const auto nod = Add("nod", {Move("Hips/Head", 6, 6, 1)});
    nod->layer = 1;
    // `nod` takes a quarter of the head and leaves the rest to the layer below: 0.25 * 6 + 0.75 *
    // 2 = 3. It has no track for the hips, so they keep the full value of `walk`.
    player->Blend(*nod, 0.25f, 0);
    Animations::Evaluate(0.1f);
    EXPECT_FLOAT_EQ(X(hips), 2);
    EXPECT_FLOAT_EQ(X(head), 3);
    nod->SetWeight(1);
    Animations::Evaluate(0.1f);
    EXPECT_FLOAT_EQ(X(hips), 2);
    EXPECT_FLOAT_EQ(X(head), 6);
    // A single clip has full influence, whatever its weight.
    nod->SetWeight(0.25f);
    player->Stop(*player->Find("walk"));
    Animations::Evaluate(0.1f);
    EXPECT_FLOAT_EQ(X(head), 6);
}

TEST_F(ClipPlaying, AdditiveClipAddsItsMovement) {
    player->Play(*Add("walk", {Move("Hips", 2, 2, 1)}));
    const auto breathe = Add("breathe", {Move("Hips", 5, 9, 1), Move("Hips/Head", 5, 9, 1)});
    breathe->blend = ClipBlend::Additive;
    player->Blend(*breathe, 0.5f, 0);
    // Only the movement since the start of the clip counts, not its value of 5. Each 0.25 s moves
    // it by 1, which half the weight turns into 0.5, so x is 2.5 and then 3.
    for (int i = 0; i < 2; ++i) {
        Animations::Evaluate(0.25f);
        EXPECT_FLOAT_EQ(X(hips), 2 + 0.5f * (i + 1));
    }
    EXPECT_EQ(X(head), 0); // without a base pose, there is nothing to add to
}

TEST_F(ClipPlaying, FindsBonesThatWereMovedOrReplaced) {
    // The scene has no `Body`, and `Head` is moved out of `Hips` below, so neither path matches
    // the hierarchy as written.
    const auto walk = Add("walk", {Move("Body/Hips", 2, 2, 1), Move("Body/Hips/Head", 3, 3, 1)});
    head->SetParent(&root->GetTransform(), false);
    player->Play(*walk);
    Animations::Evaluate(0.1f);
    EXPECT_FLOAT_EQ(X(hips), 2);
    EXPECT_FLOAT_EQ(X(head), 3);
    // The clip was already played on the old head. Playing it again must find the new object
    // instead of keeping the destroyed one.
    head->GetObject().DestroyImmediate();
    head = SceneObject::Create("Head", &root->GetTransform()).GetTransform();
    player->Stop(*walk);
    Animations::Evaluate(0.1f);
    player->Play(*walk);
    Animations::Evaluate(0.1f);
    EXPECT_FLOAT_EQ(X(head), 3);
}

TEST_F(ClipPlaying, ACopyPlaysOnItsOwnBones) {
    Add("walk", {Move("Hips", 2, 2, 1)})->speed = 3;
    // The original is already awake at this point, so it doesn't start by itself. The copy wakes
    // up with the name set and plays.
    player->playOnWake = "walk";
    SceneObject& copy = SceneObject::Instantiate(*root);
    Animations::Evaluate(0.1f);
    EXPECT_EQ(X(hips), 0);
    EXPECT_FLOAT_EQ(X(copy.GetTransform().Find("Hips")), 2);
    EXPECT_EQ(copy.GetComponent<ClipPlayer>()->Find("walk")->speed, 3);
}

TEST_F(ClipPlaying, StateCanBeUsedAfterItsRemoval) {
    const auto walk = Add("walk", {Move("Hips", 2, 2, 1)});
    player->Play(*walk);
    // The shared pointer keeps the state alive, but playing it after its removal moves nothing.
    player->RemoveClip("walk");
    EXPECT_TRUE(player->GetStates().empty());
    player->Play(*walk);
    Animations::Evaluate(0.1f);
    EXPECT_EQ(X(hips), 0);
}

} // namespace
} // namespace engine
