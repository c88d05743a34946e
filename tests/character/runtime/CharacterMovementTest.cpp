/*
 * Lets characters move among surfaces built by the tests and checks where they end up, together
 * with the calculations that choose a destination for followers, guides and player input. Movement
 * tests set a destination and a motion, let time pass and compare positions. Collisions with
 * surfaces are handled within the frame, while those between characters need a manager call after
 * it. The calculations take the motion type as an output argument and, for followers and guides,
 * also as the previous state.
 */
#include "character/runtime/CharacterFixture.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterMoveCalculator.h"
#include "core/const/SceneConstants.h"
#include "engine/graphics/Camera.h"

namespace game {
namespace {

using Calculator = CharacterMoveCalculator;
using engine::Quaternion;
using engine::Vector3;
using MotionState = CharacterMotionStateType;

void ExpectCloseTo(Vector3 actual, Vector3 expected, float tolerance = 0.005f) {
    EXPECT_LT(Length(actual - expected), tolerance) << "is " << actual.x << ' ' << actual.y << ' ' << actual.z
                                                    << ", not " << expected.x << ' ' << expected.y << ' ' << expected.z;
}

// Surfaces stay in place while a test runs, so a test that loops over several characters adds its
// walls once.
class MovingCharacter : public CharacterFixture {
protected:
    static void AddGround(float height) { AddSurface({0, height, 0}, {90, 0, 0}, LayerNumber::Ground); }
    // Adds an upright wall, rotated by `yaw`.
    static void AddWall(Vector3 position, float yaw, int layer = LayerNumber::Wall) {
        AddSurface(position, {0, yaw, 0}, layer);
    }
    // Adds four crossing walls at this distance from the centre.
    static void Enclose(float distance) {
        for (const float side : {-distance, distance}) {
            AddWall({side, 0, 0}, 90);
            AddWall({0, 0, side}, 0);
        }
    }
    void Go(Character& character, Vector3 way, float seconds) {
        character.SetNextPosition(character.GetPosition() + way);
        character.SetNextMotion(MotionState::Run);
        Run(seconds);
    }
};

TEST_F(MovingCharacter, WalksUntilItReachesItsDestination) {
    Character& someone = *Add(CharacterType::Unknown);
    // The height of 5 is ignored: walking covers 2 units per second, so a quarter second leads to
    // z = 0.5 while y stays 0.
    someone.InputNextStatus({0, 5, 1}, Quaternion::Euler({0, 90, 0}));
    someone.SetNextMotion(MotionState::Walk);
    Run(0.25f);
    ExpectCloseTo(someone.GetPosition(), {0, 0, 0.5f});
    EXPECT_GT(someone.GetRotationY(), 45);
    EXPECT_FALSE(someone.IsArrivedNextPosition());
    Run(0.5f);
    EXPECT_EQ(someone.GetPosition(), (Vector3{0, 0, 1}));
    EXPECT_TRUE(someone.IsArrivedNextPosition());
    Run(1);
    EXPECT_TRUE(someone.IsArrivedNextRotation());

    someone.SetNextPosition({0, 0, 9});
    // Setting the position discards the pending destination, so the order of these two calls
    // matters.
    someone.SetPosition({3, 0, 0});
    Run(1);
    EXPECT_EQ(someone.GetPosition(), (Vector3{3, 0, 0}));
}

TEST_F(MovingCharacter, SpeedDependsOnMotionAndSize) {
    for (const auto& [type, motion, speed] : {std::tuple{CharacterType::Unknown, MotionState::Walk, 4.f},
                                              {CharacterType::Person, MotionState::Walk, 2.f},
                                              {CharacterType::Person, MotionState::Run, 4.8f},
                                              {CharacterType::Unknown, MotionState::Dash, 14.f},
                                              {CharacterType::Person, MotionState::Idle, 0.f},
                                              {CharacterType::Person, MotionState::Emotion, 0.f},
                                              {CharacterType::Person, MotionState::Damage, 10.f}}) {
        Character& someone = *Add(type);
        someone.SetScale(2);
        someone.SetNextMotion(motion);
        EXPECT_FLOAT_EQ(someone.GetMoveSpeed(1), speed) << static_cast<int>(motion);
        // This value replaces the speed of the motion, even the 0 of Idle. The argument is a
        // duration: 3 units per second for 0.5 seconds give 1.5.
        someone.anyMoveSpeed = 3;
        EXPECT_FLOAT_EQ(someone.GetMoveSpeed(0.5f), 1.5f);
    }
}

TEST_F(MovingCharacter, StandsOnTheGroundAndClimbsSteps) {
    AddGround(0);
    Character& person = *Add(CharacterType::Person, 1, {0, 0.1f, 0});
    Frame();
    EXPECT_NEAR(person.GetPosition().y, 0.02f, 1e-4f);
    EXPECT_GT(person.groundNormal.y, 0.99f);
    // Characters rest 0.02 above the ground. From there this surface is 2.38 higher and gets
    // climbed, while the next one at 5 is 2.58 above the character and out of reach.
    AddGround(2.4f);
    Frame();
    EXPECT_NEAR(person.GetPosition().y, 2.42f, 1e-4f);
    AddGround(5);
    Frame();
    EXPECT_NEAR(person.GetPosition().y, 2.42f, 1e-4f);
    // Seen from height 3, the ground at 5 is just 2 higher and is found. At x = 100 there is no
    // ground, so the given height comes back unchanged.
    EXPECT_NEAR(Calculator::GetGroundedY({1, 3, 0}), 5.02f, 1e-4f);
    EXPECT_EQ(Calculator::GetGroundedY({100, 3, 0}), 3);
}

TEST_F(MovingCharacter, LandsAfterAJump) {
    AddGround(0);
    Character& person = *Add(CharacterType::Person);
    Frame();
    person.BeginFieldJump();
    Run(0.5f);
    EXPECT_GT(person.GetPosition().y, 1);
    Run(1);
    EXPECT_NEAR(person.GetPosition().y, 0.02f, 1e-4f);
    person.SetGroundCollisionEnabled(false); // without ground collision, the character doesn't fall
    person.SetPosition({0, 9, 0});
    Run(1);
    EXPECT_EQ(person.GetPosition().y, 9);
}

TEST_F(MovingCharacter, SlidesAlongWallsAndStopsInCorners) {
    for (const bool isHouse : {false, true}) {
        Character& player = *Add(CharacterType::FollowingCharacter, 1);
        player.SetUseCapsuleCast(isHouse);
        player.SetGroundCollisionEnabled(false);
        // The walls of the first pass remain for the second. One of them is on the Gimmick layer,
        // which has to block like an ordinary wall.
        if (!isHouse) {
            AddWall({0, 0, 2}, 0);
            AddWall({3, 0, 0}, 90, LayerNumber::Gimmick);
        }
        // Characters stop with their radius plus 0.01 between them and the wall: at 2 - 0.35 -
        // 0.01 = 1.64, or at 1.74 with the capsule cast.
        const float radius = isHouse ? 0.25f : 0.35f;
        Go(player, {0, 0, 5}, 1); // straight into the wall
        ExpectCloseTo(player.GetPosition(), {0, 0, 2 - radius - 0.01f}, 0.02f);
        Go(player, {2, 0, 2}, 0.5f); // diagonally into the wall
        EXPECT_GT(player.GetPosition().x, 1);
        EXPECT_NEAR(player.GetPosition().z, 2 - radius - 0.01f, 0.02f);
        Go(player, {9, 0, 9}, 2);
        EXPECT_LT(player.GetPosition().x, 3 - radius);
        EXPECT_LT(player.GetPosition().z, 2 - radius);
        Go(player, {-3, 0, -3}, 1); // away from both walls
        // From the corner at about (2.64, 1.64), going back by 3 leads to about (-0.36, -1.36).
        // `isHouse` counts as 0 or 1 and shifts the expected point by 0.1 for the smaller radius.
        ExpectCloseTo(player.GetPosition(), {-0.4f + 0.1f * isHouse, 0, -1.4f + 0.1f * isHouse}, 0.9f);
        player.SetWallCollisionEnabled(false);
        Go(player, {0, 0, 9}, 2);
        EXPECT_GT(player.GetPosition().z, 2);
    }
}

TEST_F(MovingCharacter, SlidesOnWhereWallsMeetAt135Degrees) {
    AddWall({1, 0, 0}, 90);
    // This wall follows the line x + z = 4, so the forward push makes the character slide along it
    // to the left, towards negative x and larger z.
    AddWall({1, 0, 3}, 45);
    for (const bool isHouse : {false, true}) {
        Character& player = *Add(CharacterType::FollowingCharacter, 1);
        player.SetUseCapsuleCast(isHouse);
        player.SetGroundCollisionEnabled(false);
        for (int i = 0; i < 60; ++i)
            Go(player, {0.5f, 0, 2}, 1 / 30.f);
        EXPECT_LT(player.GetPosition().x, 0);
        EXPECT_GT(player.GetPosition().z, 3);
    }
}

TEST_F(MovingCharacter, DoesNotStickToGrazedWalls) {
    AddWall({0, 0, 2}, 0);
    for (const float degrees : {0.5f, 1.f, 5.f}) {
        // The start at z = 1.6 is just short of the contact at 1.64, so even a slight turn towards
        // the wall can lead to contact. Covering 4.7 units in one second leaves hardly any room
        // for frames in which the character hangs.
        Character& player = *Add(CharacterType::FollowingCharacter, 1, {-2, 0, 1.6f});
        player.SetGroundCollisionEnabled(false);
        for (int i = 0; i < 60; ++i) {
            player.SetNextPosition(player.GetPosition() + Quaternion::Euler({0, 90 - degrees, 0}) * Vector3{0, 0, 3});
            player.SetNextMotion(MotionState::Run);
            Frame(1 / 60.f);
        }
        EXPECT_GT(player.GetPosition().x, 2.7f) << degrees;
        characters.clear();
    }
}

TEST_F(MovingCharacter, ReachesACornerAtLowFrameRates) {
    AddWall({0, 0, 2}, 0);
    AddWall({3, 0, 0}, 90);
    // With 0.2 seconds per frame, running at 4.8 units per second covers almost a whole unit at
    // once, yet the character has to end in the same corner.
    for (const float step : {1 / 60.f, 0.2f}) {
        Character& player = *Add(CharacterType::FollowingCharacter, 1);
        player.SetGroundCollisionEnabled(false);
        player.SetNextPosition({9, 0, 9});
        for (float time = 0; time < 2; time += step) {
            player.SetNextMotion(MotionState::Run);
            Frame(step);
        }
        ExpectCloseTo(player.GetPosition(), {2.64f, 0, 1.64f}, 0.15f);
        characters.clear();
    }
}

TEST_F(MovingCharacter, PassesBetweenACharacterAndAWall) {
    AddWall({0, 0, 2}, 0);
    CharacterManager manager;
    const auto player = Add(CharacterType::Player, PlayerId, {-1, 0, 1.6f}),
               person = Add(CharacterType::NonPlayer, 1, {0, 0, 1.3f});
    person->bodyWeight = 1;
    person->bodyHitLayer = CharacterLayerMask::Player;
    manager.characters = characters;
    for (const auto& each : characters)
        each->SetGroundCollisionEnabled(false);
    player->SetNextPosition({3, 0, 1.6f});
    player->SetNextMotion(MotionState::Run);
    for (int i = 0; i < 16; ++i) {
        Frame();
        // Body hits are resolved after the movement. The push away from the person must not drive
        // the player beyond the wall contact at z = 1.64.
        manager.CheckAnyoneBodyHit();
        EXPECT_LT(player->GetPosition().z, 1.65f);
    }
    EXPECT_GT(player->GetPosition().x, 1);
}

TEST_F(MovingCharacter, StopsAtACharacterInItsWay) {
    CharacterManager manager;
    const auto partner = Add(CharacterType::Player, PartnerId), person = Add(CharacterType::NonPlayer, 1, {0, 0, 2});
    person->bodyWeight = 1;
    person->bodyHitLayer = CharacterLayerMask::Player;
    manager.characters = characters;
    for (const auto& each : characters)
        each->SetGroundCollisionEnabled(false);
    // Sets the same destination again in each frame. This must not restart the time after which a
    // blocked character gives up.
    const auto go = [&](Vector3 to, float seconds) {
        for (float time = 0; time < seconds; time += 1 / 16.f) {
            partner->SetNextPosition(to);
            partner->SetNextMotion(MotionState::Run);
            Frame();
            manager.CheckAnyoneBodyHit();
        }
    };
    go({0, 0, 2}, 1);
    EXPECT_FALSE(partner->IsArrivedNextPosition());
    EXPECT_TRUE(partner->IsNextMotionState(MotionState::Run));
    // After about three seconds in all, the blocked character gives up: it counts as arrived and
    // goes idle although somebody else still stands there. A different destination makes it move
    // again.
    go({0, 0, 2}, 2);
    EXPECT_TRUE(partner->IsArrivedNextPosition());
    EXPECT_TRUE(partner->IsNextMotionState(MotionState::Idle));
    go({5, 0, 0}, 0.5f);
    EXPECT_FALSE(partner->IsArrivedNextPosition());
    EXPECT_GT(partner->GetPosition().x, 1);
}

TEST_F(MovingCharacter, KeepsWalkingAtVeryLowSpeed) {
    Character& someone = *Add(CharacterType::Unknown);
    someone.anyMoveSpeed = 0.02f;
    someone.SetNextPosition({0, 0, 1});
    someone.SetNextMotion(MotionState::Walk);
    // Ten seconds cover just 0.2 of the way. Such tiny steps must not be mistaken for being
    // blocked.
    Run(10);
    EXPECT_FALSE(someone.IsArrivedNextPosition());
    EXPECT_TRUE(someone.IsNextMotionState(MotionState::Walk));
}

TEST_F(MovingCharacter, IsMovedOutOfObstacles) {
    AddGround(0);
    Enclose(0.4f);
    Character& player = *Add(CharacterType::Player, PlayerId, {0.1f, 0.02f, 0.35f}); // partly inside a wall
    Calculator::LeaveObstacles(player);
    const Vector3 free = player.GetPosition();
    // To be clear of the enclosure, the centre must lie beyond 0.4 + 0.35 = 0.75 on one axis. A
    // second call must change nothing once the character is free.
    EXPECT_GT(std::max(std::abs(free.x), std::abs(free.z)), 0.75f);
    Calculator::LeaveObstacles(player);
    EXPECT_EQ(player.GetPosition(), free);
}

TEST_F(MovingCharacter, IsNotMovedOutOfASmallRoom) {
    AddGround(0);
    Enclose(1.2f);
    Character& player = *Add(CharacterType::Player, PlayerId);
    // The second place is 1.2 - 0.8 = 0.4 away from two walls, more than the radius of 0.35, so
    // there is nothing to leave.
    for (const Vector3 place : {Vector3{0, 0.02f, 0}, {0.8f, 0.02f, 0.8f}}) {
        player.SetPosition(place);
        Calculator::LeaveObstacles(player);
        EXPECT_EQ(player.GetPosition(), place);
    }
}

TEST_F(MovingCharacter, FollowsSomebodyAtADistance) {
    // The motion before the call matters: a runner keeps running at 2.6, while somebody idle just
    // walks at 3. The height of 7 doesn't count towards the distance, as the case of 2 shows. The
    // position is set in each case, but the rotation stays as it was when there is no need to
    // move.
    for (const auto& [distance, before, after, moves] : {std::tuple{3.f, MotionState::Idle, MotionState::Walk, true},
                                                         {4.f, MotionState::Idle, MotionState::Run, true},
                                                         {2.f, MotionState::Idle, MotionState::Idle, false},
                                                         {2.6f, MotionState::Run, MotionState::Run, true},
                                                         {2.4f, MotionState::Run, MotionState::Walk, true},
                                                         {1.4f, MotionState::Walk, MotionState::Idle, false},
                                                         {3.6f, MotionState::Walk, MotionState::Run, true},
                                                         {9.f, MotionState::Dash, MotionState::Dash, true}}) {
        Vector3 position;
        Quaternion rotation;
        MotionState type = before;
        EXPECT_EQ(Calculator::ApproachToTargetArea(position, rotation, type, {distance, 7, 0}, {}, 2.5f), moves);
        EXPECT_EQ(type, after) << distance;
        EXPECT_EQ(position.x, distance);
        EXPECT_NEAR(rotation.EulerAngles().y, moves ? 90 : 0, 0.01f);
    }
}

TEST_F(MovingCharacter, GuideWaitsForItsFollower) {
    const auto lead = Add(CharacterType::Unknown), follow = Add(CharacterType::Unknown);
    std::vector<Vector3> way = {{0, 0, 0}, {0, 0, 5}, {5, 0, 5}};
    Vector3 position;
    Quaternion rotation;
    MotionState type = MotionState::Idle;
    // `type` keeps its value between calls and so decides which limit applies: from Idle the guide
    // sets off at 8.5 but not at 9.5, and once running it goes on at 9.5 and stops at 10.5.
    const auto goWith = [&](float distance) {
        follow->SetPosition({0, 0, -distance});
        Calculator::CalcEscortMove(position, rotation, type, *follow, *lead, way);
        return type;
    };
    EXPECT_EQ(goWith(9.5f), MotionState::Idle);
    EXPECT_EQ(way.size(), 3u);
    EXPECT_EQ(goWith(8.5f), MotionState::Run); // `lead` has reached the first point
    EXPECT_EQ(position, (Vector3{0, 0, 5}));
    lead->SetNextPosition(position);
    EXPECT_EQ(goWith(9.5f), MotionState::Run);
    EXPECT_EQ(goWith(10.5f), MotionState::Idle);
    EXPECT_NEAR(rotation.EulerAngles().y, 180, 0.01f);
    way = {{1, 0, 0}};
    lead->SetPosition({1, 0, 0});
    EXPECT_EQ(goWith(1), MotionState::Idle);
    EXPECT_EQ(position, (Vector3{1, 0, 0}));
}

TEST_F(MovingCharacter, WalksRelativeToTheCamera) {
    Character& player = *Add(CharacterType::FollowingCharacter, 1, {1, 0, 0});
    auto& camera = engine::SceneObject::Create("Camera").AddComponent<engine::Camera>();
    // The camera looks along x and is tilted by 30 degrees; the tilt must not shorten the way or
    // lead it off the ground.
    camera.GetTransform().SetLocalEulerAngles({30, 90, 0});
    ConfigData config;
    Vector3 position;
    Quaternion rotation;
    MotionState type{};
    const auto push = [&](Vector3 input, bool isAutoRun = false) {
        return Calculator::CalcInputMove(position, rotation, type, input, isAutoRun, player, camera, config);
    };
    // An input of 50 still walks and 51 runs. Input aims one unit ahead, from x = 1 to 2, while
    // auto-run without input aims 1000 units ahead, to 1001.
    EXPECT_TRUE(push({0, 0, 50}));
    EXPECT_EQ(type, MotionState::Walk);
    ExpectCloseTo(position, {2, 0, 0});
    EXPECT_TRUE(push({0, 0, 51}));
    EXPECT_EQ(type, MotionState::Run);
    EXPECT_TRUE(push({}, true));
    ExpectCloseTo(position, {1001, 0, 0}, 0.1f);
    EXPECT_FALSE(push({}));
    EXPECT_EQ(type, MotionState::Idle);
    // While fishing, missing input yields None rather than Idle, so there is no Idle request that
    // would end the fishing.
    player.SetNextMotion(MotionState::Fishing, 1);
    EXPECT_FALSE(push({}));
    EXPECT_EQ(type, MotionState::None);
}

} // namespace
} // namespace game
