/*
 * Drives a CameraScript on its own, without CameraManager, and checks its posture at chosen times.
 * Go advances the engine's clock and then calls Calculate, which applies the running changes to
 * the posture. Position, look-at point, roll and field of view change independently, while a new
 * change to the same value takes over from the earlier one. Shakes are added on top of the moving
 * posture.
 */
#include "camera/CameraFixture.h"
#include "camera/script/CameraScript.h"

namespace game {
namespace {

class CameraScriptTest : public CameraFixture {
protected:
    // With linear easing, half the duration gives exactly half the change, which the expected
    // values rely on.
    CameraScriptTest() { script.SetEaseType(EaseType::Linear); }
    const CameraPosture& Go(float seconds = 0.5f) {
        engine.Advance(seconds);
        script.Calculate();
        return script.Posture;
    }

    CameraScript script;
};

TEST_F(CameraScriptTest, ChangesKeepTheirEndValues) {
    script.SetPosition({1, 0, 0});
    script.MoveBy(1, {2, 0, 0});
    script.LookAtMoveTo(1, {0, 0, 5});
    script.RollTo(1, 20);
    script.FovBy(1, 10);
    ExpectPlace(Go().Position, {2, 0, 0});
    // The look-at point starts at (0, 0, 1), so halfway to (0, 0, 5) is (0, 0, 3). In the same way
    // the field of view goes from 40 towards 50 and passes 45.
    ExpectPlace(script.Posture.LookAt, {0, 0, 3});
    EXPECT_NEAR(script.Posture.Roll, 10, 0.01f);
    EXPECT_NEAR(script.Posture.Fov, 45, 0.01f);
    EXPECT_TRUE(script.IsRun());
    Go();
    EXPECT_FALSE(script.IsRun());
    ExpectPlace(Go().Position, {3, 0, 0});
    script.MoveTo(0, {7, 7, 7}); // a duration of 0 moves the camera immediately
    ExpectPlace(Go().Position, {7, 7, 7});
}

TEST_F(CameraScriptTest, LaterChangesReplaceEarlierOnes) {
    script.SetPosition({});
    script.MoveTo(1, {4, 0, 0});
    script.OrbitTo(1, {0, 90}, 2); // replaces `MoveTo`, as both change the position
    // The orbit is centred on the initial look-at point (0, 0, 1), and a yaw of 90 degrees at
    // distance 2 adds (2, 0, 0).
    ExpectPlace(Go(2).Position, {2, 0, 1});
    script.MoveTo(1, {4, 0, 0});
    script.SetPosition({9, 0, 0});
    ExpectPlace(Go().Position, {9, 0, 0});
    script.DistanceTo(1, 1);
    script.SetPosition({0, 3, 1}); // also ends the influence of running commands
    ExpectPlace(Go().Position, {0, 3, 1});
    // Setting the position takes away the effect of DistanceTo but doesn't end it, so the script
    // counts as running for the rest of its second.
    EXPECT_TRUE(script.IsRun());
    script.Stop();
    EXPECT_FALSE(script.IsRun());
}

TEST_F(CameraScriptTest, OrbitsAPoint) {
    script.SetPosition({1, 1, 1});
    script.SetPan({0, 90}, 3);
    ExpectPlace(Go().LookAt, {4, 1, 1});
    script.PanBy(1, {0, -90}, 3);
    const float side = 3 * std::sqrt(0.5f);
    // Halfway the yaw is 45 degrees, so both offsets are 3 * sin(45°), about 2.12. A straight line
    // between the end points would give 1.5.
    ExpectPlace(Go().LookAt, {1 + side, 1, 1 + side}); // the point moves along an arc
    script.SetLookAtPosition({});
    script.SetOrbit({-90, 0}, 2);
    ExpectPlace(Go().Position, {0, 2, 0});
    script.DistanceBy(1, 3);
    ExpectPlace(Go(1).Position, {0, 5, 0});
    script.SetPosition({0, 0, -1});
    // A truck shifts the position and the look-at point together, so the viewing direction stays
    // the same.
    script.SetTruck({0, 0, 1});
    ExpectPlace(Go().Position, {});
    ExpectPlace(script.Posture.LookAt, {0, 0, 1});
}

TEST_F(CameraScriptTest, FollowsACharacterUntilItIsGone) {
    const std::shared_ptr<Character> character = AddCharacter({0, 0, 4}, 90);
    script.SetPosition({});
    script.MoveAtMaintain(1, character, {0, 0, 2});
    // The offset turns with the character: (0, 0, 2) at 90 degrees becomes (2, 0, 0), the goal is
    // (2, 0, 4), and half of that is (1, 0, 2).
    ExpectPlace(Go().Position, {1, 0, 2});
    character->GetTransform().SetLocalPosition({4, 0, 4});
    // The goal is worked out anew from the character's place and is now (6, 0, 4). Three quarters
    // of the way from the starting point gives (4.5, 0, 3).
    ExpectPlace(Go(0.25f).Position, {4.5f, 0, 3});
    character->GetTransform().GetObject().DestroyImmediate();
    ExpectPlace(Go().Position, {4.5f, 0, 3});
}

TEST_F(CameraScriptTest, MovesFromKeyToKey) {
    script.SetPosition({1, 0, 0});
    script.AddMoveAnimation(0, {});
    script.AddMoveAnimation(1, {0, 2, 0});
    script.PlayMoveByAnimation();
    ExpectPlace(Go().Position, {1, 1, 0});
    // The keys are offsets from the starting position here, and the last one holds after its time.
    // PlayMoveToAnimation then uses the same keys as absolute positions.
    ExpectPlace(Go(3).Position, {1, 2, 0});
    script.PlayMoveToAnimation();
    ExpectPlace(Go(3).Position, {0, 2, 0});
}

TEST_F(CameraScriptTest, ReturnsAfterShaking) {
    script.SetPosition({0, 0, -2});
    script.SetLookAtPosition({});
    script.PlayShake(1, 0.5f, 1, 0, 0, false, false);
    // A quarter of a cycle is the peak of the sine, and the look-at point shifts by the same
    // amount, so the view doesn't turn.
    ExpectPlace(Go(0.25f).Position, {0.5f, 0, -2});
    ExpectPlace(script.Posture.LookAt, {0.5f, 0, 0});
    script.PlayShake(1, 0.5f, 1, 0, 0, true, false); // replaces the first shake, and starts from the same position
    ExpectPlace(Go(0.75f).Position, {-0.5f, 0, -2});
    Go(0.5f);
    ExpectPlace(Go(0.5f).Position, {-0.5f, 0, -2}); // the shake has run for 1.75 cycles
    script.StopShake();
    EXPECT_TRUE(script.IsRun()); // only `Stop()` ends a repeating shake
    script.Stop();
    EXPECT_FALSE(script.IsRun());
}

TEST_F(CameraScriptTest, ShakesAroundItsMovedPosition) {
    script.SetPosition({});
    script.SetLookAtPosition({0, 0, 2});
    script.PlayShake(4, 0.5f, 1, 0, 0, false, false);
    Go(2);
    script.MoveTo(2, {0, 0, 2});
    // The samples fall on whole shake cycles, where the offset is 0, so just the move shows: one
    // of its two seconds leads to z = 1.
    ExpectPlace(Go(1).Position, {0, 0, 1});
    script.StopShake();
    script.MoveBy(1, {0, 0, 1});
    // Starts from z = 1, where the unfinished MoveTo stood, and replaces it.
    ExpectPlace(Go(1).Position, {0, 0, 2});
    ExpectPlace(script.Posture.LookAt, {0, 0, 2});
}

} // namespace
} // namespace game
