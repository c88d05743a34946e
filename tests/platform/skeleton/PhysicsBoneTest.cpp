/*
 * Simulates a strand of three bones and checks where it settles under gravity, wind, stiffness,
 * angle limits and a collider. Each test builds a file with WritePhysicsBones, loads it into the
 * controller and advances it with Step. The last two tests cover bones that are replaced or
 * removed while the controller refers to them, and files that must be rejected without losing the
 * loaded ones.
 */
#include "engine/app/Time.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "platform/skeleton/Bone.h"
#include "platform/skeleton/PhysicsBoneController.h"
#include "platform/skeleton/PhysicsBoneFile.h"
#include "platform/skeleton/Skeleton.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using engine::SceneObject;
using engine::Vector3;

// A strand of three bones that points sideways, so that gravity moves it.
class PhysicsBones : public testing::Test {
protected:
    PhysicsBones() {
        engine::SceneTree::Initialize();
        engine::Time::Reset(false);
        root = &SceneObject::Create("Bones").GetTransform();
        engine::Transform* parent = root;
        // Each bone is one unit along x from its parent, so the tip rests at {3, 0, 0}.
        for (const char* name : {"Head", "Hair1", "Hair2"}) {
            parent = &SceneObject::Create(name, parent).GetTransform();
            parent->SetLocalPosition({1, 0, 0});
        }
        skeleton.Create(*root, 0);
        hair.SetSkeleton(skeleton);
    }
    ~PhysicsBones() override { engine::SceneTree::Terminate(); }

    // The order matters: the rest pose is restored and copied to the bones, the simulation bends
    // them, and CalcWorld applies the result. Without the reset, each frame would start from the
    // pose that the previous one bent.
    void Step(int frames) {
        for (int i = 0; i < frames; ++i) {
            engine::Time::Begin(1 / 60.f);
            skeleton.SetTransformTPose();
            skeleton.TransformToBone();
            hair.SkeletalUpdate();
            skeleton.CalcWorld();
        }
    }
    Vector3 Tip() const { return skeleton.GetWorldPosition(2); }

    engine::Transform* root;
    Skeleton skeleton;
    PhysicsBoneController hair;
};

TEST_F(PhysicsBones, HangDownWithConstantLength) {
    ASSERT_TRUE(hair.LoadBinary(WritePhysicsBones({{"Head", -1, 0}, {"Hair1", 0, 0}, {"Hair2", 1, 0}}, {})));
    Step(600);
    // The head stays at x = 1 and the other two bones hang below it, one unit each.
    EXPECT_NEAR(Tip().x, 1, 0.1f);
    EXPECT_NEAR(Tip().y, -2, 0.05f);

    // Wind has an effect only while it is applied in each frame.
    for (int i = 0; i < 300; ++i) {
        // The sideways force is as strong as gravity, so the strand settles at 45 degrees and its
        // two units extend about 1.41 in each direction.
        hair.AddForce({9.8f, 0, 0});
        Step(1);
    }
    EXPECT_NEAR(Tip().x, 1 + 2 * std::sqrt(0.5f), 0.1f);
    EXPECT_NEAR(Tip().y, -2 * std::sqrt(0.5f), 0.1f);
    Step(600);
    EXPECT_NEAR(Tip().x, 1, 0.1f);
}

TEST_F(PhysicsBones, StiffBonesKeepThePose) {
    ASSERT_TRUE(hair.LoadBinary(WritePhysicsBones({{"Head", -1, 1}, {"Hair1", 0, 1}, {"Hair2", 1, 1}}, {})));
    Step(10);
    EXPECT_NEAR(Length(Tip() - Vector3{3, 0, 0}), 0, 1e-3f);
}

TEST_F(PhysicsBones, AngleLimitsRestrictBones) {
    const std::int32_t all = 7;
    ASSERT_TRUE(hair.LoadBinary(WritePhysicsBones({{"Head", -1, 0}, {"Hair1", 0, 0, all}, {"Hair2", 1, 0, all}}, {})));
    Step(300);
    // The file limits angles to 10 degrees. The second bone's limit is relative to the first, so
    // they slope by 10 and 20 degrees and the tip drops about 0.52.
    EXPECT_NEAR(Tip().y, -std::sin(10 * 0.0174533f) - std::sin(20 * 0.0174533f), 0.02f);
}

TEST_F(PhysicsBones, CollideUnlessTheGroupIsIgnored) {
    // The ball's centre is at {1, -1, 0}, exactly where Hair1 would hang. A particle that ignores
    // group 3 settles there, while the other one is kept outside.
    const std::vector<ColliderRecord> ball = {{"Head", {0, -1, 0}, 0.5f, 0}};
    for (const bool ignored : {false, true}) {
        const auto group = static_cast<std::int16_t>(ignored ? 1 << 3 : 0);
        ASSERT_TRUE(hair.LoadBinary(
            WritePhysicsBones({{"Head", -1, 0}, {"Hair1", 0, 0, 0, group}, {"Hair2", 1, 0, 0, group}}, ball)));
        Step(600);
        // Measure the particle, which the ball pushes away. The bone is only rotated towards it.
        const float distance = Length(hair.GetParticles()[1].position - Vector3{1, -1, 0});
        EXPECT_EQ(distance > 0.3f, !ignored) << distance;
    }
}

TEST_F(PhysicsBones, FollowBonesThatAreReplaced) {
    ASSERT_TRUE(hair.LoadBinary(WritePhysicsBones({{"Head", -1, 0}, {"Hair1", 0, 0}}, {{"Hair2", {}, 0.1f, 0}})));
    // A weak pointer, so the test can tell whether the skeleton and the controller have let go of
    // the old bone.
    const std::weak_ptr<Bone> old = skeleton.GetBone("Hair2")->weak_from_this();
    engine::Transform& transform = old.lock()->GetTransform();
    old.lock()->Detach();
    skeleton.GetBone("Hair1")->Attach(*std::make_shared<Bone>(transform, "Hair2"));
    skeleton.RegisterBones();
    Step(1);
    EXPECT_TRUE(old.expired());

    // This removes Hair2 as well, the collider's bone. The simulation must go on with a particle
    // that has no bone.
    skeleton.GetBone("Hair1")->Detach();
    skeleton.RegisterBones();
    Step(2);
    EXPECT_FALSE(hair.GetParticles()[1].bone);
}

TEST_F(PhysicsBones, InvalidFilesAreRejectedAndChangeNothing) {
    const std::vector<std::uint8_t> file = WritePhysicsBones({{"Head", -1, 0}, {"Hair1", 0, 0}}, {{"Head", {}, 1, 1}});
    ASSERT_TRUE(hair.LoadBinary(file));
    EXPECT_FALSE(hair.LoadBinary(WritePhysicsBones({}, {}, 257)));
    // Tries each length that cuts into the header or the records. The bound of 196 is where the
    // names start.
    for (std::size_t length = 0; length < 16 + 68 * 2 + 44; ++length)
        EXPECT_FALSE(hair.LoadBinary(std::span(file).first(length))) << length;
    EXPECT_FALSE(hair.LoadBinary(WritePhysicsBones({{"Head", 5, 0}}, {})));
    std::vector<std::uint8_t> huge = file;
    // Byte 11 belongs to the particle count, which now claims far more records than the file
    // holds.
    huge[11] = 0x70;
    EXPECT_FALSE(hair.LoadBinary(huge));
    // The particles of the first, valid file are still there and can be simulated.
    EXPECT_EQ(hair.GetParticles().size(), 2u);
    Step(2);
}

} // namespace
} // namespace game
