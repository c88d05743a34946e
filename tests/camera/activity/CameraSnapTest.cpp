/*
 * Checks the photo camera: how it takes over from the script camera, turns, stops at walls and
 * follows a photographer character. The fixture poses the script camera and switches the snap
 * camera on, and the tests then change settings and run frames through Go. CameraSnapman supplies
 * the photographer, whose position and head offset become the camera's focus.
 */
#include "camera/CameraFixture.h"
#include "camera/activity/CameraSnap.h"
#include "camera/activity/CameraSnapman.h"
#include "camera/script/CameraScript.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SceneConstants.h"

namespace game {
namespace {

using engine::Vector3;

class CameraSnapTest : public CameraFixture {
protected:
    CameraSnapTest() {
        CameraManager::SetScriptCamera(false);
        CameraManager::GetCameraScript().SetPosition({0, 0, -3});
        CameraManager::GetCameraScript().SetLookAtPosition({});
        // This frame applies the script camera's posture before the snap camera takes over, which
        // is why the tests start at (0, 0, -3) looking at the origin.
        Frame();
        CameraManager::SetSnapCamera(true);
    }
    Vector3 Go(float seconds = 1) {
        Frame(seconds);
        return snap.Posture.Position;
    }

    CameraSnap& snap = CameraManager::GetCameraSnap();
};

TEST_F(CameraSnapTest, CirclesTheLookAtPointOfThePreviousCamera) {
    EXPECT_TRUE(CameraManager::IsSnapCamera());
    ExpectPlace(Go(), {0, 0, -3});
    snap.AddEulerAngle({0, 90, 0});
    // A yaw of 90 degrees puts the goal at (-3, 0, 0), so one eighth of the way from (0, 0, -3) is
    // x = -3 / 8 and z = -3 + 3 / 8.
    ExpectPlace(Go(1 / 60.f), {-3 / 8.f, 0, -3 + 3 / 8.f}); // the camera moves an eighth of the way in each frame
    snap.SetFollowingDistance(20);
    snap.SetRoll(120);
    EXPECT_EQ(snap.GetRoll(), 90);
    // The requested distance of 20 is cut to 11.7, just as the roll of 120 was cut to 90.
    ExpectPlace(Go(), {-11.7f, 0, 0});
    snap.SetPositionOffsets({0, 2, 0});
    snap.SetFocusOffsets({0, -1, 0}); // the look-at point is never below the focus position
    Go();
    ExpectPlace(snap.Posture.LookAt, {});
    snap.Reset();
    ExpectPlace(Go(), {0, 0, -3});
    EXPECT_EQ(snap.GetRoll(), 0);
}

TEST_F(CameraSnapTest, StaysInFrontOfWalls) {
    AddWall(-1, LayerNumber::Wall);
    ExpectPlace(Go(), {0, 0, -3});
    snap.SetGroundHitMode(true);
    // Ground hit mode ignores this wall because it lies on the Wall layer, and wall hit mode is
    // what pulls the camera in to -0.84.
    ExpectPlace(Go(), {0, 0, -3});
    snap.SetWallHitMode(true);
    ExpectPlace(Go(), {0, 0, -0.84f}, 0.005f);
}

TEST_F(CameraSnapTest, FollowsThePhotographer) {
    const std::shared_ptr<Character> hero = AddCharacter({1, 0, 0}, 90);
    AddBody(*hero);
    CharacterManager characters;
    CameraSnapman snapman;
    EXPECT_FALSE(snapman.needRespawn());
    snapman.Create(characters, *hero);
    // The hero was not put into this manager, so the single entry is the photographer added by
    // Create.
    ASSERT_EQ(characters.characters.size(), 1u);
    const std::shared_ptr<Character> photographer = snapman.GetCharacter();
    photographer->SetGravityFlag(false);
    ExpectPlace(snapman.GetHeadOffset(), {0, 1.5f, 0});

    snap.SetFocus(photographer, snapman.GetHeadOffset());
    snap.SetPositionOffsets(snapman.GetHeadOffset());
    // The base point takes no argument and comes from the current focus, so SetFocus has to run
    // first. With the focus at x = 1 and a radius of 3, the photographer may go as far as x = 4.
    snap.SetMoveLimitBasePoint();
    snap.SetMoveLimitRadius(3);
    snap.SetMoveLimitMode(true);
    ExpectPlace(Go(), {1, 1.5f, -3});
    snapman.Move({2, 0, 0});
    photographer->Update(1);
    ExpectPlace(Go(), {3, 1.5f, -3});
    photographer->SetPosition({21, 0, 0});
    for (int second = 0; second < 10; ++second)
        Go();
    ExpectPlace(photographer->GetPosition(), {4, 0, 0}); // the photographer is moved back into the allowed area
    ExpectPlace(Go(), {4, 1.5f, -3});

    photographer->SetPosition({0, -21, 0});
    EXPECT_TRUE(snapman.needRespawn());
    snapman.Reset();
    ExpectPlace(photographer->GetPosition(), {1, 0, 0});
    EXPECT_NEAR(photographer->GetRotationY(), 90, 0.01f);
    snapman.Destroy(characters);
    EXPECT_TRUE(characters.characters.empty());
    // No frame ran between Reset and Destroy, so the camera still stands where it was for x = 4,
    // and it stays there once the photographer is gone.
    ExpectPlace(Go(), {4, 1.5f, -3});
}

} // namespace
} // namespace game
