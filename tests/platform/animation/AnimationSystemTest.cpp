/*
 * Checks how AnimationSystem plays groups of clips and how AnimationGroupList reads them from
 * binary data. The fixture writes five groups, loads them into the list that the system uses, and
 * gives a character a one-second clip for each name. Run then advances the time in fixed steps, so
 * the tests can look at the system in the middle of a clip, during a blend or after the change to
 * the next group. The remaining tests cover damaged group files and the interpolation of curves.
 */
#include "core/BuildBytes.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animations.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "platform/animation/AnimationGroupList.h"
#include "platform/animation/AnimationSystem.h"
#include "platform/animation/VectorAnimationCurve.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using engine::AnimationWrap;
using engine::SceneObject;

struct GroupRecord {
    std::int32_t id;
    std::string clip;
    std::int32_t nextId = 0;
    bool isLoop = false;
};

// The order of these writes is the file format that LoadBinary expects: signature, version and
// number of groups, then the fields of each group.
std::vector<std::uint8_t> WriteGroups(const std::vector<GroupRecord>& groups) {
    return BuildBytes([&](ByteArrayOutputStream& out) {
        out.WriteInt(AnimationGroupList::Signature);
        out.WriteInt(AnimationGroupList::Version);
        out.WriteInt(static_cast<std::int32_t>(groups.size()));
        for (const GroupRecord& group : groups) {
            out.WriteInt(group.id);
            out.WriteCompressedUTF8(group.clip);
            out.WriteInt(group.nextId);
            out.WriteBool(group.isLoop);
        }
    });
}

class Motions : public testing::Test {
protected:
    Motions() {
        engine::SceneTree::Initialize();
        // Group 2 leads to 3, and 4 has no clip but leads to 1. A next ID of 0 means that nothing
        // follows.
        groups.LoadBinary(
            WriteGroups({{1, "idle", 0, true}, {2, "sit", 3}, {3, "sleep", 0, true}, {4, "", 1}, {5, "jump"}}));
        // The system finds groups through this shared pointer, so each fixture sets it to its own
        // list before anything is played.
        AnimationSystem::commonGroups = &groups;
        SceneObject& object = SceneObject::Create("Character");
        SceneObject::Create("Hips", &object.GetTransform());
        // The player has to be on the object before Create. Without one the system plays nothing,
        // as the stone below shows.
        object.AddComponent<engine::ClipPlayer>();
        system.Create(object);
        for (const auto& [name, wrap] : {std::pair{"idle", AnimationWrap::Loop},
                                         {"sleep", AnimationWrap::Loop},
                                         {"sit", AnimationWrap::Default},
                                         {"jump", AnimationWrap::Default}}) {
            auto clip = std::make_shared<engine::AnimationClip>();
            clip->name = name;
            clip->length = 1;
            clip->wrap = wrap;
            // Two keys at 0 and 1 seconds with 3 numbers each: the hips move from (0, 0, 0) to (1,
            // 0, 0).
            clip->tracks.push_back({"Hips",
                                    engine::TrackTarget::Position,
                                    engine::TrackInterpolation::Linear,
                                    3,
                                    {0, 1},
                                    {0, 0, 0, 1, 0, 0}});
            system.AddClip(clip);
        }
    }
    ~Motions() override { engine::SceneTree::Terminate(); }

    void Run(float seconds) {
        // 1/16 has an exact float value, so Run(0.5f) makes exactly 8 steps. The small limit
        // prevents an extra step for a rounding remainder.
        for (float left = seconds; left > 1e-4f; left -= 1 / 16.f) {
            system.Update();
            engine::Animations::Evaluate(1 / 16.f);
        }
    }

    AnimationGroupList groups;
    AnimationSystem system;
};

TEST_F(Motions, ContinueWithTheNextGroup) {
    system.PlayAnimGroup(2);
    EXPECT_TRUE(system.IsNextGroup());
    EXPECT_EQ(system.GetNextGroupId(), 3);
    Run(0.5f);
    EXPECT_EQ(system.GetCurrentPlayingAnimationName(0), "sit");
    // 1.5 seconds have passed in total, more than the one second of "sit", so its successor has
    // taken over.
    Run(1);
    EXPECT_TRUE(system.IsAnimGroup(3));
    EXPECT_EQ(system.GetCurrentPlayingAnimationName(0), "sleep");
    Run(3);
    EXPECT_TRUE(system.IsAnimGroup(3));
    EXPECT_GE(system.GetPlayCount(), 2);
    system.StopAnimGroup();
    EXPECT_FALSE(system.IsPlaying());
    EXPECT_EQ(system.GetPlayingGroupId(), 0);
}

TEST_F(Motions, BlendUnlessThePreviousMotionHasEnded) {
    system.PlayAnimGroup(1);
    EXPECT_FLOAT_EQ(system.GetWeight("idle"), 1);
    Run(0.5f);
    system.blendTime = 0.25f;
    system.PlayAnimGroup(5);
    // Half of the blend time of 0.25 seconds, so both clips have half the weight.
    Run(0.125f);
    EXPECT_NEAR(system.GetWeight("idle"), 0.5f, 0.01f);
    EXPECT_NEAR(system.GetWeight("jump"), 0.5f, 0.01f);
    Run(0.8125f); // 1/16 second before the end of the clip
    system.PlayAnimGroup(1);
    // A blend would have brought "idle" only to 0.0625 / 0.25 = 0.25 by now. It has the full
    // weight because "jump" reaches its end in this step.
    Run(0.0625f);
    EXPECT_FLOAT_EQ(system.GetWeight("idle"), 1);
}

TEST_F(Motions, SkipMissingGroupsAndClips) {
    system.PlayAnimGroup(2);
    system.PlayAnimGroup(99); // group 99 doesn't exist, so group 2 continues, but without a successor
    Run(0.5f);
    EXPECT_TRUE(system.IsAnimGroup(2));
    Run(1);
    EXPECT_EQ(system.GetPlayingGroupId(), 0);
    system.PlayAnimGroup(4); // group 4 has no clip, so the next group is played
    Run(0.125f);
    EXPECT_TRUE(system.IsAnimGroup(1));
    // An unknown clip name gives a length of 0, and playing it is allowed and does nothing harmful
    // to the running group.
    EXPECT_EQ(system.GetLength("nothing"), 0);
    system.Play("nothing");

    AnimationSystem without; // on an object without an animator
    without.Create(SceneObject::Create("Stone"));
    without.PlayAnimGroup(1);
    without.Update();
    EXPECT_FALSE(without.IsPlaying());
}

TEST(AnimationGroupList, RejectsInvalidAndTruncatedFiles) {
    const std::vector<std::uint8_t> file = WriteGroups({{7, "idle", 9, true}, {9, "run"}});
    AnimationGroupList list;
    ASSERT_TRUE(list.LoadBinary(file));
    EXPECT_EQ(list.GetGroup(9)->GetName(0), "run");
    // The group has a single clip, and an index beyond it gives the hash 0 instead of an error.
    EXPECT_EQ(list.GetGroup(9)->GetHash(1), 0u);
    EXPECT_EQ(list.GetGroup(8), nullptr);
    for (std::size_t length = 0; length < file.size(); ++length)
        EXPECT_FALSE(list.LoadBinary(std::span(file).first(length))) << length;
    // Group 7 was there after the first load, so a failed load also discards what the list held
    // before.
    EXPECT_EQ(list.GetGroup(7), nullptr);
    std::vector<std::uint8_t> huge = file;
    // The group count is in bytes 8 to 11, behind signature and version. This raises it far above
    // the two groups that follow.
    huge[11] = 0x7F;
    EXPECT_FALSE(list.LoadBinary(huge));
}

TEST(VectorAnimationCurve, HasZeroSlopeAtEachKey) {
    Vector3AnimationCurve curve;
    curve.Add(0, 0, 1, 0);
    curve.Add(2, 10, 1, 0);
    EXPECT_FLOAT_EQ(curve.Evaluate(1).x, 5);
    // A quarter of the way, the smooth curve gives 10 * (3 * 0.25² - 2 * 0.25³) = 1.5625, where a
    // straight line would give 2.5.
    EXPECT_FLOAT_EQ(curve.Evaluate(0.5f).x, 1.5625f);
    EXPECT_FLOAT_EQ(curve.Evaluate(0.5f).y, 1);
    curve.Add(1, 0, 0, 0);
    // The key at 1 was added after the one at 2, and the duration follows it: it isn't the largest
    // time ever added.
    EXPECT_EQ(curve.GetDuration(), 1);
}

} // namespace
} // namespace game
