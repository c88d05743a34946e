/*
 * Checks the cameras of housing, casino games and mining, each with its own limits on distance and
 * focus. Go returns the main camera's position, so the result has passed through CameraManager as
 * well. Its default second lets a movement finish. After a change of resolution, tests run a frame
 * and then call CalledChangedScreenRotation, which makes the camera fit the new shape.
 */
#include "camera/CameraField.h"
#include "camera/CameraFixture.h"
#include "camera/activity/CameraBlackjack.h"
#include "camera/activity/CameraHousingEdit.h"
#include "camera/activity/CameraMining.h"
#include "camera/activity/CameraRoulette.h"
#include "camera/activity/CameraSlot.h"
#include "data/rules/casino/RouletteUtility.h"
#include "data/rules/casino/SlotUtility.h"
#include "menus/casino/blackjack/BlackjackGame.h"
#include "platform/Hardware.h"

#include <numbers>

namespace game {
namespace {

using engine::Vector3;

class ActivityCamerasTest : public CameraFixture {
protected:
    ActivityCamerasTest() { Hardware::Resize(); }
    Vector3 Go(float seconds = 1) {
        Frame(seconds);
        return CameraManager::GetCameraPosition();
    }
};

TEST_F(ActivityCamerasTest, HousingEditMovesWithinTheRoomAndZooms) {
    CameraManager::SetHousingEditCamera(false);
    CameraHousingEdit& edit = CameraManager::GetCameraHousingEdit();
    edit.Init();
    edit.SetMaxFocusPosition({5, 3, 5});
    edit.SetCameraFocusPosition({7, -1, -6});
    // The limits are symmetrical for x and z, from -5 to 5, but y goes from 0 to 3.
    ExpectPlace(edit.GetCameraFocusPosition(), {5, 0, -5});
    edit.AddCameraPosition({60, 0, 0});
    edit.AddCameraPosition({0, -45, 0});
    const float steep = 85 * std::numbers::pi_v<float> / 180;
    // The two turns end at a pitch of 85 and a yaw of 0. At distance 10 that is 9.96 above the
    // focus and 0.87 behind it.
    ExpectPlace(Go(), {5, 10 * std::sin(steep), -5 - 10 * std::cos(steep)});
    edit.SetCameraPosition({90, 0, 0});
    edit.SetDistanceTarget(50);
    edit.MoveDistanceTarget(1);
    ExpectPlace(Go(), {5, 36, -5}, 0.01f);
    edit.MoveDistanceTarget(20);
    // The distance stops at its minimum of 2. Twenty single units would only have led from 36 to
    // 16, so one unit of movement changes the distance by more than 1.
    ExpectPlace(Go(), {5, 2, -5});
}

TEST_F(ActivityCamerasTest, BlackjackLooksDownOnTheCards) {
    CameraManager::SetBlackjackCamera(false);
    const Vector3 table = BlackjackGame::BLACKJACK_TABLE_POSITION;
    ExpectPlace(Go(), table + Vector3{0, 2.5f, -0.1f});
    CameraBlackjack& blackjack = CameraManager::GetCameraBlackjack();
    blackjack.SetFocusPosition(table);
    engine::Screen::SetResolution(720, 1280);
    Frame();
    blackjack.CalledChangedScreenRotation();
    // In portrait the camera is higher, to fit the table into the narrow view, and straight above
    // its focus.
    ExpectPlace(Go(), table + Vector3{0, 2.7f, 0});
    ExpectPlace(CameraManager::GetCameraForward(), {0, -1, 0});
}

TEST_F(ActivityCamerasTest, SlotKeepsDistanceForScreenShape) {
    CameraManager::SetSlotCameta(false);
    CameraSlot& slot = CameraManager::GetCameraSlot();
    for (const auto& [width, height, distance] :
         {std::tuple{1920, 1080, 2.f}, {1080, 1920, 3.77f}, {1080, 2400, 4.21f}}) {
        engine::Screen::SetResolution(width, height);
        Frame();
        slot.CalledChangedScreenRotation();
        EXPECT_NEAR(Length(Go() - slot.Posture.LookAt), distance, 0.001f);
        // The camera has to stay on the -z side of the machine, which the distance alone doesn't
        // show.
        EXPECT_LT(Go().z, SlotUtility::MachinePos.z);
    }
}

TEST_F(ActivityCamerasTest, RouletteShowsTheTableTheWheelAndTheBall) {
    CameraManager::SetRouletteCamera(false);
    CameraRoulette& roulette = CameraManager::GetCameraRoulette();
    const Vector3 table = RouletteUtility::AREA_CENTER;
    roulette.SetBet();
    roulette.SetZoomOffset({-500, 500}); // has no effect, as the whole table is already visible
    ExpectPlace(Go(), table + Vector3{0, 2.4f, 0});
    roulette.SetZoomDistance(10);
    Go();
    // Ten units of zoom take 0.096 off the full distance of 2.4.
    EXPECT_NEAR(roulette.GetDistance(), 2.304f, 0.001f);
    roulette.SetZoomDistance(1000);
    roulette.SetZoomOffset({-10000, 10000});
    // Zoom stops at a distance of 1, where the view can move by at most 1.2 in x and 0.2 in z. The
    // camera moves against the sign of the offset.
    ExpectPlace(Go(), table + Vector3{1.2f, 1, -0.2f});
    roulette.SetZoomDistance(-100); // moves the camera a third of the way back to the centre
    // A third less than 1.2 is 0.8, which is below the limit tested here.
    EXPECT_LT(Go().x, table.x + 0.9f);

    roulette.SetRouletteStart({1, 2, 3});
    const Vector3 low = Go(0);
    // A frame of zero seconds shows the start: 5 units away at 20 degrees, whose sine is 0.342.
    // One second later the camera has risen to 80 degrees.
    EXPECT_NEAR(low.y, 2 + 5 * 0.342f, 0.01f);
    ExpectPlace(Go(), {1, 2 + 5 * 0.9848f, 3 - 5 * 0.1736f}, 0.01f);

    engine::SceneObject& ball = engine::SceneObject::Create("Ball");
    ball.GetTransform().SetLocalPosition({2, 2, 3});
    roulette.SetRouletteEnd(ball.GetTransform());
    Go();
    EXPECT_EQ(roulette.GetDistance(), 2);
    ExpectPlace(roulette.Posture.LookAt, {2, 2, 3});
    // The camera was following this transform, so a frame without the ball has to work before the
    // next bet begins.
    ball.DestroyImmediate();
    Go();
    roulette.SetBet();
    // The earlier zoom and offset are gone: a new bet starts with the whole table in view.
    ExpectPlace(Go(), table + Vector3{0, 2.4f, 0});
}

TEST_F(ActivityCamerasTest, MiningStartsFromFieldCamera) {
    const std::shared_ptr<Character> hero = AddCharacter({}, 90);
    CameraManager::GetCameraField().SetCharacter(hero);
    CameraManager::SetFieldCamera(false);
    CameraManager::GetCameraField().SetCameraPosition({0, 0, 0});
    ExpectPlace(Go(), {0, 0, -4});
    CameraMining& mining = CameraManager::GetCameraMining();
    mining.SetCharacter(hero);
    mining.SetDistance(CameraManager::GetCameraField().GetDistance());
    CameraManager::SetMiningCamera(true);
    EXPECT_TRUE(CameraManager::IsMiningCamera());
    // The mining camera takes over the field camera's direction. Behind the hero, who faces +x,
    // would have been {-4, 0, 0}.
    ExpectPlace(Go(), {0, 0, -4});
    mining.MoveDistanceTarget(5);
    mining.SetCameraLookDown();
    // Moving 5 closer from 4 stops at the minimum of 2. Looking down means a pitch of 30: 2 *
    // sin(30) = 1 up and 2 * cos(30) = 1.732 back.
    ExpectPlace(Go(), {0, 1, -1.732f});
    mining.Destroy();
    ExpectPlace(Go(), {0, 1, -1.732f});
}

} // namespace
} // namespace game
