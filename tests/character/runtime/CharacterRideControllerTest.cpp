/*
 * Puts one or two riders on a mount and checks seats, speed and how a ride starts, pauses and
 * ends. The main rider leads: the mount takes over its position, and a second rider its position
 * and motion. A rider's model is lifted to the seat bone while the character itself stays at
 * ground level. Attaching comes first, then enabling, and riding begins once the updater has been
 * initialised with the mount's model.
 */
#include "character/runtime/CharacterFixture.h"
#include "character/runtime/CharacterRideController.h"
#include "core/const/ConfigTypes.h"
#include "data/master/avatar/AnimationPlayableList.h"
#include "data/master/ride/MasterRideCoordinateData.h"

namespace game {
namespace {

using engine::Quaternion;
using engine::Vector3;
using MotionState = CharacterMotionStateType;

// A mount with two seats, one unit above the ground and one unit apart.
class RidingCharacter : public CharacterFixture {
protected:
    RidingCharacter() {
        coordinate.moveSpeed = 10;
        coordinate.rideAnimBlendTreeId = 1;
        for (RideSeatData& seat : coordinate.seats) {
            seat.boneName = "Saddle";
            seat.animBlendTreeId = 2;
            seat.controlPoint = RideSeatControlPoint::Hips;
        }
        coordinate.seats[1].offsets.fill({0, 0, -1});
        // The avatar points to the fixture's data without owning it, so a test can still change
        // the seats before mounting.
        avatar->rideCoordData = &coordinate;
        for (std::int32_t id : {1, 1, 2}) {
            AnimationPlayableData& motion = motions.records.emplace_back();
            motion.id = id;
            motion.blendParamType1 = AnimationBlendParameterType::MoveElapsedTime;
            motion.position.x = 0.5f;
        }
        mount->state = CharacterStateId::None; // the rider controls the mount
    }
    // The roles and the avatar must be in place before the mount is attached. Without a mount
    // model the updater stays uninitialised, and the test has to call InitUpdater once the model
    // exists.
    void Mount(Character& rider, bool isMain) {
        rider.collisionMaskType = CharacterCollisionMaskType::None;
        rider.rideController = std::make_unique<CharacterRideController>(rider);
        CharacterRideController& ride = *rider.rideController;
        ride.mainRider = ride.mainSeat = isMain;
        ride.avatar = avatar;
        ride.AttachRide(mount, motions);
        ride.SetRiding(true);
        ride.SetEnabled(true);
        if (mount->IsModelReady())
            ride.InitUpdater();
    }
    static Vector3 GetSeat(const Character& rider) { return rider.modelObject->GetTransform().GetPosition(); }
    static void ExpectNear(Vector3 actual, Vector3 expected) {
        EXPECT_LT(Length(actual - expected), 0.01f) << actual.x << ' ' << actual.y << ' ' << actual.z;
    }

    RideCoordinateData coordinate;
    AnimationPlayableList motions;
    std::shared_ptr<RideAvatar> avatar = std::make_shared<RideAvatar>();
    std::shared_ptr<Character> mount = Add(CharacterType::Pet, 20);
};

TEST_F(RidingCharacter, AcceleratesWithMountAndSecondRider) {
    AddModel(*mount, {"Saddle"});
    Character& player = *Add(CharacterType::Player, PlayerId);
    Character& partner = *Add(CharacterType::Person, PartnerId, {5, 0, 0});
    AddModel(player);
    AddModel(partner);
    player.SetPosition({0, 0, 3});
    Mount(player, true);
    Mount(partner, false);
    // Updating the partner alone shows that it takes its position from the first rider, who is at
    // z = 3.
    partner.Update(0.1f);
    EXPECT_EQ(partner.GetPosition().z, 3);
    player.SetPosition({});
    Frame();
    EXPECT_TRUE(player.IsRiding() && partner.IsRiding());
    EXPECT_EQ(player.GetMoveSpeed(1), 0);
    EXPECT_FALSE(player.IsWeaponVisible());
    ExpectNear(GetSeat(player), {0, 1, 0});
    ExpectNear(GetSeat(partner), {0, 1, -1});

    player.InputNextStatus({100, 0, 0}, Quaternion::Euler({0, 90, 0}));
    player.SetNextMotion(MotionState::Dash);
    // A quarter second of movement gives half of the top speed of 10, in line with the 0.5 in the
    // motion records.
    Run(0.25f);
    EXPECT_NEAR(player.GetMoveSpeed(1), 5, 0.01f);
    Run(1);
    EXPECT_NEAR(player.GetMoveSpeed(1), 10, 0.01f);
    EXPECT_TRUE(partner.IsNextMotionState(MotionState::Dash));
    EXPECT_EQ(mount->GetPosition(), player.GetPosition());
    ExpectNear(GetSeat(player), player.GetPosition() + Vector3{0, 1, 0});
    // The rear seat's offset of -1 along z turns with the mount: heading along x, it becomes -1
    // along x.
    ExpectNear(GetSeat(partner), player.GetPosition() + Vector3{-1, 1, 0});
    player.SetIdle();
    Run(0.25f);
    EXPECT_TRUE(partner.IsNextMotionState(MotionState::Idle));
}

TEST_F(RidingCharacter, WaitsForBothModelsAndCanBeSuspended) {
    Character& person = *Add(CharacterType::Person, 3);
    AddModel(person);
    Mount(person, true);
    Frame();
    EXPECT_TRUE(person.IsRideAttached());
    EXPECT_FALSE(person.IsRiding());
    AddModel(*mount, {"Saddle"});
    person.rideController->InitUpdater();
    Frame();
    EXPECT_TRUE(person.IsRiding());
    EXPECT_EQ(person.GetMoveSpeed(1), 10); // other players ride at full speed immediately
    ExpectNear(GetSeat(person), {0, 1, 0});

    // The reserve takes effect with the next frame and outweighs the SetEnabled call after it.
    // While suspended, the rider has its weapon, its place on the ground and a ride speed of 7
    // back.
    person.rideController->SetEnableReserve(false);
    person.rideController->SetEnabled(true);
    Frame();
    EXPECT_FALSE(person.IsRiding() || mount->IsActiveModel());
    EXPECT_TRUE(person.IsWeaponVisible());
    ExpectNear(GetSeat(person), {});
    EXPECT_EQ(person.characterSetting.rideSpeed, 7);
    person.rideController->SetEnableReserve(true);
    Frame();
    EXPECT_TRUE(person.IsRiding() && mount->IsActiveModel());

    // The rider notices the loss of the mount during the next frame and detaches itself.
    mount->Destroy();
    Frame();
    EXPECT_FALSE(person.IsRideAttached());
    person.Destroy();
}

TEST_F(RidingCharacter, SeatOffsetDependsOnGender) {
    AddModel(*mount, {"Hump", "Saddle"});
    coordinate.seats[0].offsets = {Vector3{0, 0.5f, 0}, {0, 0.25f, 0}};
    coordinate.seats[0].rotations = {Vector3{0, 180, 0}, {}};
    Character& person = *Add(CharacterType::Person, 3);
    AddModel(person);
    Mount(person, true);
    Frame();
    // The seat bone is the second one here and sits at height 2; the first of the two offsets adds
    // 0.5.
    ExpectNear(GetSeat(person), {0, 2.5f, 0});
    EXPECT_NEAR(person.modelObject->GetTransform().GetForward().z, -1, 0.01f);
}

TEST_F(RidingCharacter, StaysOnTheGroundIfTheMountHasNoSeat) {
    AddModel(*mount, {"Back"});
    Character& person = *Add(CharacterType::Person, 3);
    AddModel(person);
    Mount(person, true);
    // Without a bone named Saddle there is no seat to lift the model to, but the mount still
    // follows the rider.
    person.SetPosition({3, 0, 0});
    Frame();
    ExpectNear(GetSeat(person), {3, 0, 0});
    EXPECT_EQ(mount->GetPosition().x, 3);
}

} // namespace
} // namespace game
