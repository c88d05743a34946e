/*
 * Checks a skeleton built from a small scene tree, and the controllers that turn its bones.
 * TransformToBone reads the animated transforms into the bones, and CalcWorld carries the
 * resulting pose back to the transforms. The fixture only builds the tree, because each test
 * chooses the flags for Create and may move the root first. The controllers work on the bones
 * directly, so their tests read world positions and rotations from the skeleton.
 */
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "platform/skeleton/Bone.h"
#include "platform/skeleton/SkeletalControllerCCDIK.h"
#include "platform/skeleton/SkeletalControllerLookAt.h"
#include "platform/skeleton/SkeletalControllerMirror.h"
#include "platform/skeleton/Skeleton.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using engine::Quaternion;
using engine::SceneObject;
using engine::Transform;
using engine::Vector3;

void ExpectNear(Vector3 a, Vector3 b, float tolerance = 1e-3f) {
    EXPECT_NEAR(a.x, b.x, tolerance);
    EXPECT_NEAR(a.y, b.y, tolerance);
    EXPECT_NEAR(a.z, b.z, tolerance);
}

// Hips and a spine of three bones, each one unit higher. The last one has a hand locator.
class SkeletonTest : public testing::Test {
protected:
    SkeletonTest() {
        engine::SceneTree::Initialize();
        root = &SceneObject::Create("Bones").GetTransform();
        Transform* parent = root;
        for (const char* name : {"Hips", "Spine", "Head"}) {
            // The bones stand at heights 1, 2 and 3, and the tip below follows at 4. Expected
            // positions in the tests build on these.
            parent = &SceneObject::Create(name, parent).GetTransform();
            parent->SetLocalPosition({0, 1, 0});
        }
        SceneObject::Create("GripLocator", parent);
        SceneObject::Create("Tip", parent).GetTransform().SetLocalPosition({0, 1, 0});
    }
    ~SkeletonTest() override { engine::SceneTree::Terminate(); }

    Transform* root;
    Skeleton skeleton;
};

TEST_F(SkeletonTest, ListsBonesBeforeTheirChildrenAndLocatorsApart) {
    skeleton.Create(*root, 0);
    ASSERT_EQ(skeleton.GetBoneCount(), 4);
    EXPECT_EQ(skeleton.GetBoneName(2), "Head");
    EXPECT_EQ(skeleton.GetBoneIndex("Tip"), 3);
    // Locators get no index, so Tip is 3 although it was created after the locator.
    EXPECT_EQ(skeleton.GetBoneIndex("GripLocator"), -1);
    ASSERT_TRUE(skeleton.GetLocator("GripLocator"));
    EXPECT_TRUE(skeleton.GetRootBones().empty());
}

TEST_F(SkeletonTest, FlatSkeletonKeepsWorldPositions) {
    root->SetLocal({5, 0, 0}, Quaternion::Euler({0, 90, 0}), Vector3::One());
    skeleton.Create(*root, Bone::SegmentScaleCompensate);
    // With this flag all four bones become direct children of the root, while the locator stays
    // with its bone.
    EXPECT_EQ(root->GetChildCount(), 4);
    EXPECT_EQ(skeleton.GetLocator("GripLocator")->GetParent()->GetObject().name, "Head");

    Transform& spine = skeleton.GetBone("Spine")->GetTransform();
    // The rest pose comes first, as it would overwrite the rotation set next. That rotation turns
    // the two units above the spine towards -x, which the root's own turn makes +z.
    skeleton.SetTransformTPose();
    spine.SetLocalRotation(Quaternion::Euler({0, 0, 90})); // simulates an animation
    skeleton.TransformToBone();
    // Read before CalcWorld, when only the bones know the new pose. In the flat hierarchy, the
    // tip's transform doesn't follow the spine by itself, so the last check shows that CalcWorld
    // moved it.
    const Vector3 tip = skeleton.GetWorldPosition(3);
    skeleton.CalcWorld();
    // The tip is two units up, and from there two to the left as seen along x.
    ExpectNear(tip, {5, 2, 2});
    ExpectNear(skeleton.GetBone("Tip")->GetTransform().GetPosition(), tip);
}

TEST_F(SkeletonTest, CompensatesOrInheritsTheParentsScale) {
    skeleton.Create(*root, Bone::SegmentScaleCompensate);
    skeleton.SetLocalScale(1, {2, 2, 2});
    skeleton.SetTransformTPose();
    skeleton.TransformToBone();
    skeleton.CalcWorld();
    // A bone's scale changes the positions of its direct children, but they don't inherit it.
    ExpectNear(skeleton.GetWorldPosition(2), {0, 4, 0});
    // The spine's scale puts the head at 2 + 2 = 4. The tip is only one unit further, where an
    // inherited scale would put it at 6.
    ExpectNear(skeleton.GetWorldPosition(3), {0, 5, 0});
    EXPECT_EQ(skeleton.GetBone("Spine")->GetTransform().GetLocalScale(), (Vector3{2, 2, 2}));

    // All bones switch to the other mode, in which scales multiply down the chain: 2 for the spine
    // times 1.5 for the head gives 3.
    for (int i = 0; i < 4; ++i)
        skeleton.GetBone(i).SetEnableFlag(Bone::ScaleMask, Bone::HierarchicalScaling);
    skeleton.SetLocalScale(2, {1.5f, 1.5f, 1.5f});
    skeleton.CalcScale();
    EXPECT_EQ(skeleton.GetBone("Head")->GetFinalScale(), (Vector3{3, 3, 3}));
}

TEST_F(SkeletonTest, RetargetsAnimatedPositions) {
    skeleton.Create(*root, 0);
    Transform& other = SceneObject::Create("Other").GetTransform();
    other.SetLocalPosition({0, 0.5f, 0});
    Bone& hips = skeleton.GetBone(0);
    // The source rests at height 0.5 and the hips at 1, the two values from which the cases are
    // derived.
    hips.SetRetargetSourceBone(std::make_shared<Bone>(other, ""));

    // The first mode takes the animated position as it is. The second adds the offset from the
    // source's rest position to the own one, 1 + (0.6 - 0.5) = 1.1, but keeps a position that
    // equals the own rest position. The third scales by the ratio of the rest positions, 0.6 * 1 /
    // 0.5 = 1.2, and leaves x alone, where the source has 0.
    const struct {
        std::uint32_t mode;
        Vector3 animated, expected;
    } cases[] = {
        {Bone::TranslationRetargetAnimation, {0, 0.6f, 0}, {0, 0.6f, 0}},
        {Bone::TranslationRetargetSkeleton, {0, 0.6f, 0}, {0, 1.1f, 0}},
        {Bone::TranslationRetargetSkeleton, {0, 1, 0}, {0, 1, 0}},
        {Bone::TranslationRetargetAnimationScale, {0.3f, 0.6f, 0}, {0.3f, 1.2f, 0}},
    };
    for (const auto& c : cases) {
        hips.SetEnableFlag(Bone::TranslationRetargetMask, c.mode);
        hips.GetTransform().SetLocalPosition(c.animated);
        skeleton.TransformToBone();
        ExpectNear(hips.GetLocalPosition(), c.expected);
    }
}

TEST_F(SkeletonTest, RemovesDetachedBones) {
    skeleton.Create(*root, 0);
    // Holds the bone while it belongs to no skeleton, so that it can be attached again.
    const std::shared_ptr<Bone> head = skeleton.GetBone("Head")->shared_from_this();
    head->Detach();
    // The bone list is rebuilt only here. The tip leaves and returns together with the head, so
    // the count goes from 4 to 2 and back.
    skeleton.RegisterBones();
    EXPECT_EQ(skeleton.GetBoneCount(), 2);
    skeleton.GetBone("Hips")->Attach(*head);
    skeleton.RegisterBones();
    EXPECT_EQ(skeleton.GetBoneCount(), 4);
    EXPECT_EQ(head->GetParent(), skeleton.GetBone("Hips"));
}

TEST_F(SkeletonTest, DetectsMovedRoot) {
    skeleton.Create(*root, 0);
    // Too small a movement to count, so rounding doesn't make the root look changed.
    root->SetLocalPosition({1e-6f, 0, 0});
    EXPECT_FALSE(skeleton.IsRootChanged());
    root->SetLocalPosition({0.1f, 0, 0});
    EXPECT_TRUE(skeleton.IsRootChanged());
    skeleton.ResetRoot();
    EXPECT_FALSE(skeleton.IsRootChanged());
}

TEST_F(SkeletonTest, LookAtTurnsWithinItsLimits) {
    skeleton.Create(*root, 0);
    SkeletalControllerLookAt look;
    look.SetSkeleton(skeleton);
    EXPECT_FALSE(look.IsReady());
    look.SetBoneNum(1);
    look.SetBone(0, *skeleton.GetBone("Head"));
    look.SetUpDir(0, Vector3::Forward());
    // The target is level with the head at height 3, so the head must turn exactly 90 degrees from
    // forward to x.
    look.SetTargetPosition({10, 3, 0});
    const auto aim = [&] { return skeleton.GetWorldRotation(2) * Vector3::Forward(); };

    // The limit applies to each update. Nothing resets the pose in between, so the first call
    // turns halfway and the second arrives.
    look.SetMaxAngle(0, 45);
    look.SkeletalUpdate();
    ExpectNear(aim(), {std::sqrt(0.5f), 0, std::sqrt(0.5f)});
    look.SkeletalUpdate();
    ExpectNear(aim(), {1, 0, 0});

    look.SetDeadZoneAngle(0, 60);
    look.SetTargetPosition({0, 3, 10});
    look.SkeletalUpdate();
    ExpectNear(aim(), {1, 0, 0}); // the target's angle is too large to follow
    // Both limits are lifted, so only the ambiguous direction can keep the head where it is.
    look.SetDeadZoneAngle(0, 0);
    look.SetMaxAngle(0, 180);
    look.SetTargetPosition({-10, 3, 0}); // the target is exactly behind, so the direction of rotation is ambiguous
    look.SkeletalUpdate();
    ExpectNear(aim(), {1, 0, 0});
}

TEST_F(SkeletonTest, InverseKinematicsMovesALimbToItsTarget) {
    skeleton.Create(*root, 0);
    SkeletalControllerCCDIK limb;
    limb.SetSkeleton(skeleton);
    limb.SetBoneNum(4);
    for (int i = 0; i < 4; ++i) {
        limb.SetBone(i, skeleton.GetBone(i));
        limb.SetMaxAngle(i, 5); // so that the first bone doesn't do the whole rotation and leave the limb straight
    }
    // About 1.87 units from the hips, while the limb is 3 units long, so it has to bend to get
    // there.
    const Vector3 target{1.5f, 2, 0.5f};
    limb.SetTargetPosition(target);
    // With at most 5 degrees for each bone at a time, the limb needs many passes.
    limb.SetMaxIteration(100);
    limb.SkeletalUpdate();
    ExpectNear(skeleton.GetWorldPosition(3), target, 0.05f);
    // The last bone is the end of the limb, so it has no direction towards that end. Its rotation must still be valid.
    const Quaternion end = skeleton.GetLocalRotation(3);
    // The squared length of a valid rotation is 1. A result that isn't a number would fail here
    // too.
    EXPECT_NEAR(Dot(end, end), 1, 1e-3f);
}

TEST(SkeletalControllerMirror, MirrorsARotation) {
    const Quaternion turn = Quaternion::Euler({10, 20, 30});
    const Quaternion mirrored = SkeletalControllerMirror::ComputeMirror({}, turn, SkeletalControllerAxis::X);
    // The x axis is mirrored; the other axes are unchanged.
    const Vector3 a = turn * Vector3{1, 2, 3};
    // Turning the mirrored vector by the mirrored rotation must give the mirror image of the
    // turned vector.
    ExpectNear(mirrored * Vector3{-1, 2, 3}, {-a.x, a.y, a.z});
    EXPECT_EQ(SkeletalControllerMirror::ComputeMirror({}, turn, SkeletalControllerAxis::None), turn);
}

} // namespace
} // namespace game
