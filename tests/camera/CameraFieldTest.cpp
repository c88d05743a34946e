/*
 * Checks how the field camera follows, zooms, avoids walls and turns around a character standing
 * at the origin. Angles are Euler angles in degrees, with pitch in x and yaw in y, and the camera
 * stays behind the point it looks at by the current distance. Setters change targets or angles,
 * and Go then runs a frame that moves the posture. Its short default step shows what happens at
 * once, while a step of one second shows where the camera settles.
 */
#include "app/GlobalData.h"
#include "camera/CameraField.h"
#include "camera/CameraFixture.h"
#include "character/runtime/CharacterRideController.h"
#include "core/const/SceneConstants.h"
#include "data/master/avatar/AnimationPlayableList.h"
#include "data/master/ride/MasterRideCoordinateData.h"
#include "data/player/SaveData.h"
#include "engine/scene/SceneTree.h"

namespace game {
namespace {

using engine::Vector3;

class CameraFieldTest : public CameraFixture {
protected:
    // Zero angles put the camera straight behind the hero, and switching without a transition
    // makes the first frame's result exact.
    CameraFieldTest() {
        field.Init();
        field.SetCharacter(hero);
        field.SetCameraPosition({});
        CameraManager::SetFieldCamera(false);
    }
    Vector3 Go(float seconds = 0.02f) {
        Frame(seconds);
        return field.Posture.Position;
    }

    std::shared_ptr<Character> hero = AddCharacter({});
    CameraField& field = CameraManager::GetCameraField();
};

TEST_F(CameraFieldTest, FollowsFromBehind) {
    ExpectPlace(Go(), {0, 0, -4});
    hero->GetTransform().SetLocalPosition({1, 0, 0});
    EXPECT_LT(field.Posture.LookAt.x, 0.5f);
    ExpectPlace(Go(1), {1, 0, -4});
    field.SetCameraPosition({90, 0, 0});
    // A pitch of 90 puts the camera straight above the hero, at the same distance of 4.
    ExpectPlace(Go(1), {1, 4, 0});
    EXPECT_EQ(field.Posture.NearClipPlane, 0.3f);
    hero->GetTransform().GetObject().DestroyImmediate();
    ExpectPlace(Go(1), {1, 4, 0});
}

TEST_F(CameraFieldTest, LooksAtTheHeadOrOverTheMount) {
    ModelObject& model = AddBody(*hero);
    Go();
    // The camera takes the height of the head, 1.5, but not the 0.1 by which the head bone is
    // further forward.
    ExpectPlace(field.Posture.LookAt, {0, 1.5f, 0});

    GlobalData::saveData = std::make_unique<SaveData>();
    RideCoordinateData horse;
    horse.cameraOffset = 2.5f;
    const std::shared_ptr<Character> mount = AddCharacter({});
    AddBody(*mount);
    hero->rideController = std::make_unique<CharacterRideController>(*hero);
    CharacterRideController& ride = *hero->rideController;
    ride.avatar = std::make_shared<RideAvatar>();
    // The avatar keeps only the address of the ride data, so horse has to exist for as long as
    // frames use the mount.
    ride.avatar->rideCoordData = &horse;
    ride.AttachRide(mount, {});
    ride.SetRiding(true);
    ride.SetEnabled(true);
    model.BehaviourLateUpdate(); // the character sits down
    Go(1);
    // While riding, the mount's camera offset of 2.5 replaces the head height of 1.5.
    ExpectPlace(field.Posture.LookAt, {0, 2.5f, 0});
    // The save data is global and would otherwise remain for the next test.
    GlobalData::saveData.reset();
}

TEST_F(CameraFieldTest, ZoomsWithinLimits) {
    // The setting maps linearly to the distance, 0.6 + setting * 0.074: 75 gives 0.6 + 5.55 =
    // 6.15.
    for (const auto& [setting, distance] : {std::pair{0, 0.6f}, {75, 6.15f}, {150, 11.7f}}) {
        field.SetDistanceTargetByConfig(setting);
        EXPECT_EQ(field.GetDistanceTargetByConfig(), setting);
        Go(1);
        EXPECT_NEAR(field.GetDistance(), distance, 0.001f);
    }
    field.SetDistanceTarget(10);
    // Positive values move the camera closer, so 10 becomes 9. The later move by 20 stops at the
    // minimum of 0.6.
    field.MoveDistanceTarget(1);
    Go(1);
    EXPECT_NEAR(field.GetDistance(), 9, 0.001f);
    field.MoveDistanceTarget(20);
    Go(1);
    EXPECT_NEAR(field.GetDistance(), 0.6f, 0.001f);
    EXPECT_NEAR(field.Posture.NearClipPlane, 0.25f, 0.001f);
}

TEST_F(CameraFieldTest, ComesNearerWhenAWallIsInTheWay) {
    field.SetDistanceTarget(6);
    Go(1);
    EXPECT_NEAR(field.GetDistance(), 6, 0.001f);
    AddWall(-2, LayerNumber::Wall);
    Go();
    // The camera stops 0.16 in front of the wall, 2 - 0.16 = 1.84, and does so within one short
    // frame so that the wall never hides the character.
    EXPECT_NEAR(field.GetDistance(), 1.84f, 0.005f);
    // In action mode the Wall layer no longer holds the camera back, so the distance grows towards
    // 6 again. The Ground layer still blocks it.
    field.SetActionMode(true);
    Go();
    EXPECT_GT(field.GetDistance(), 1.9f); // the distance changes gradually
    EXPECT_LT(field.GetDistance(), 3);
    AddWall(-2, LayerNumber::Ground);
    Go(1);
    EXPECT_NEAR(field.GetDistance(), 1.84f, 0.005f);
}

TEST_F(CameraFieldTest, KeepsARunningCharacterInView) {
    AddBody(*hero);
    for (const auto& [width, height] : {std::pair{720, 1280}, {1280, 720}}) {
        engine::Screen::SetResolution(width, height);
        engine::SceneObject* wall = nullptr; // a wall appears and disappears behind the character
        for (int frame = 0; frame < 300; ++frame) {
            if (frame % 100 == 50) {
                AddWall(-2, LayerNumber::Wall);
                // AddWall returns nothing, but a new object is the last root of the scene. The
                // pointer is valid only until the wall is destroyed at frame 90 of each hundred.
                wall = engine::SceneTree::GetRoots().back().get();
                wall->GetTransform().SetLocalPosition(hero->GetPosition() + Vector3{0, 0, -2});
            } else if (frame % 100 == 90) {
                wall->DestroyImmediate();
            }
            // 150 frames each way bring the character back to its starting place, so both
            // resolutions begin alike. A wall stays for 40 frames, or 4 units of running, and
            // reaches 5 units to each side, so it remains behind the character.
            const float side = frame < 150 ? 1.f : -1.f;
            hero->SetPosition(hero->GetPosition() + Vector3{side * 0.1f, 0, 0}); // 6 units per second
            Go(1 / 60.f);
            for (const float shoulder : {-0.25f, 0.25f}) {
                Vector3 view;
                ASSERT_TRUE(CameraManager::GetViewPosition(hero->GetHeadPosition() + Vector3{shoulder, 0, 0}, view))
                    << width << " wide, frame " << frame << ": " << view.x << ' ' << view.y;
            }
        }
    }
}

TEST_F(CameraFieldTest, TurnsBehindTheCharacter) {
    field.SetCameraPosition({20, 5, 0});
    // At 5 degrees no reset starts; otherwise the next call would be ignored and the yaw would not
    // reach 5 + 115 = 120.
    field.ResetCameraAngle(false); // the camera is already almost behind the character
    field.AddCameraPosition({0, 115, 0});
    EXPECT_NEAR(field.GetNormalEulerAngle().y, 120, 0.001f);
    field.ResetCameraAngle(false);
    field.SetCameraPosition({}); // the player can't turn the camera during a reset
    Go(0.1f);
    EXPECT_NEAR(field.GetNormalEulerAngle().x, 20, 15);
    EXPECT_LT(field.GetNormalEulerAngle().y, 110);
    for (int frame = 0; frame < 30; ++frame)
        Go(0.1f);
    // The remainder maps angles just below 360 to small negative ones, so 359 counts as -1.
    EXPECT_NEAR(std::remainder(field.GetNormalEulerAngle().y, 360.f), 0, 2);
    field.SetCameraHeadOnPosition();
    EXPECT_NEAR(field.GetNormalEulerAngle().y, 180, 0.001f);
    field.ResetCameraAngle(true);
    EXPECT_EQ(field.GetNormalEulerAngle().x, 10);
}

TEST_F(CameraFieldTest, StartsFromPreviousCameraPosition) {
    field.OnActive(true, {{3, 3, 0}, {0, 0, 0}, 0, 40, 0.3f, 0});
    // The old camera is 3 above and 3 beside its look-at point, which gives a pitch of atan(3 / 3)
    // = 45. It looks towards -x, which is a yaw of 270.
    ExpectPlace(field.GetNormalEulerAngle(), {45, 270, 0}, 0.01f);
    ExpectPlace(field.Posture.Position, {3, 3, 0});
    Go(1);
    ExpectPlace(field.GetNormalEulerAngle(), {45, 270, 0}, 0.01f);
}

} // namespace
} // namespace game
