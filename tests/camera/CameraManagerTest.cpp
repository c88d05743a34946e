/*
 * Checks what CameraManager makes of the active camera's posture: it places the main camera,
 * blends between cameras, and applies limits, shaking, stereo offsets, device rotation and the
 * screen's shape. Most tests use the script camera as a source with a known position, set it with
 * ShowScript, run a frame and then read the main camera. Modes and settings are static in the
 * manager, and some tests also fill global save data or create the map manager, so these undo
 * their changes at the end.
 */
#include "app/GlobalData.h"
#include "camera/CameraCutscene.h"
#include "camera/CameraField.h"
#include "camera/CameraFixture.h"
#include "camera/CameraManager.h"
#include "camera/CameraMotion.h"
#include "camera/CameraTalkType.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "data/player/SaveData.h"
#include "engine/animation/AnimationClip.h"
#include "engine/input/Input.h"
#include "engine/input/InputEvent.h"
#include "field/MapManager.h"

namespace game {
namespace {

using engine::Vector3;

class CameraManagerTest : public CameraFixture {
protected:
    // Linear easing makes positions during a move proportional to time, so they can be calculated
    // by hand.
    CameraManagerTest() { CameraManager::GetCameraScript().SetEaseType(EaseType::Linear); }
    // Switches without a transition and returns the script camera for further settings. Nothing
    // reaches the main camera until the next frame.
    CameraScript& ShowScript(Vector3 position, Vector3 lookAt) {
        CameraManager::SetScriptCamera(false);
        CameraScript& script = CameraManager::GetCameraScript();
        script.SetPosition(position);
        script.SetLookAtPosition(lookAt);
        return script;
    }
    // Simulates one second in which the device has this orientation. `angles`: Euler angles in degrees.
    void HoldDevice(Vector3 angles) {
        // The turn by -90 degrees and the changed signs of x and y convert a view orientation to
        // the form that the attitude event carries. Tests can thus give angles as pitch, yaw and
        // roll of the view.
        const engine::Quaternion q =
            engine::Quaternion::AngleAxis(-90, Vector3::Right()) * engine::Quaternion::Euler(angles);
        engine::Input::Post({engine::AttitudeEvent{{-q.x, -q.y, q.z, q.w}}});
        Frame(1);
    }
    Vector3 GetForward() const { return camera.GetTransform().GetForward(); }
};

TEST_F(CameraManagerTest, PlacesTheMainCamera) {
    Frame();
    ExpectPlace(camera.GetTransform().GetPosition(), {}); // without a controller, the camera stays at the origin
    CameraScript& script = ShowScript({0, 2, 0}, {0, 2, 5});
    script.SetRoll(15);
    script.SetFov(30);
    Frame();
    ExpectPlace(camera.GetTransform().GetPosition(), {0, 2, 0});
    ExpectPlace(CameraManager::GetCameraForward(), {0, 0, 1});
    ExpectPlace(camera.GetTransform().GetUp(), {0, 1, 0}); // the camera rolls only in VR
    EXPECT_EQ(camera.fieldOfView, 30);

    Vector3 view;
    EXPECT_TRUE(CameraManager::GetViewPosition({0, 2, 3}, view));
    // View coordinates run from 0 to 1 across the screen, so 0.5 is the centre, and z is the
    // distance in front of the camera.
    ExpectPlace(view, {0.5f, 0.5f, 3});
    EXPECT_FALSE(CameraManager::GetViewPosition({0, 2, -3}, view));
    // Without a model, the head is taken to be 1.5 above the feet: 0.5 + 1.5 = 2 is the camera's
    // height, hence the centre of the view.
    EXPECT_TRUE(CameraManager::GetHeadViewPosition(*AddCharacter({0, 0.5f, 4}), view)); // the character has no model
    ExpectPlace(view, {0.5f, 0.5f, 4});

    // While the manager is inactive, updates leave the main camera alone, so the new script
    // position has no effect.
    CameraManager::active = false;
    script.SetPosition({});
    Frame();
    ExpectPlace(CameraManager::GetCameraPosition(), {0, 2, 0});
}

TEST_F(CameraManagerTest, SwitchesSmoothlyBetweenCameras) {
    const std::shared_ptr<Character> hero = AddCharacter({});
    CameraManager::GetCameraField().Init();
    CameraManager::GetCameraField().SetCharacter(hero);
    CameraManager::SetFieldCamera(false);
    Frame();
    const Vector3 before = CameraManager::GetCameraPosition();
    CameraManager::SetScriptCamera(true);
    CameraScript& script = CameraManager::GetCameraScript();
    // Inheriting the position and look-at point makes the script start from the field camera's
    // view, so the switch causes no jump.
    script.SetInheritPosition();
    script.SetInheritLookAtPosition();
    script.MoveBy(1, {0, 1, 0});
    EXPECT_TRUE(CameraManager::IsScriptCameraProcess());
    // A frame of zero seconds shows the start of the transition before time moves anything.
    Frame(0);
    ExpectPlace(CameraManager::GetCameraPosition(), before);
    // The frame is longer than the move, which still ends exactly 1 unit up.
    Frame(2);
    EXPECT_FALSE(CameraManager::IsScriptCameraProcess());
    script.MoveBy(1, {0, 1, 0});
    // Leaving the script camera cancels its second move. The return therefore starts 1 unit above
    // the old place, not 2.
    CameraManager::SetFieldCamera(true); // the camera returns gradually
    EXPECT_FALSE(script.IsRun());
    Frame(0);
    ExpectPlace(CameraManager::GetCameraPosition(), before + Vector3{0, 1, 0});
}

TEST_F(CameraManagerTest, StaysWithinTheClipDistance) {
    // Only the size of the distance counts, so -12 acts as 12.
    CameraManager::SetClipDistance(-12);
    CameraManager::SetClipEnabled(true);
    ShowScript({0, 0, -11.9f}, {});
    Frame();
    ExpectPlace(CameraManager::GetCameraPosition(), {0, 0, -11.9f});
    ShowScript({0, 16, -12}, {}).SetRoll(90);
    Frame();
    // The point is 20 units from the origin, as 16 and 12 are the sides of a right triangle. It is
    // pulled in by 12 / 20 = 0.6, which keeps its direction: 16 * 0.6 = 9.6 and 12 * 0.6 = 7.2.
    ExpectPlace(CameraManager::GetCameraPosition(), {0, 9.6f, -7.2f});
    // Here the roll does apply: a quarter turn around the view direction takes up from the
    // vertical to -x.
    ExpectPlace(camera.GetTransform().GetUp(), {-1, 0, 0});
}

TEST_F(CameraManagerTest, StaysAboveTheGround) {
    engine::MeshData hill;
    hill.positions = {{-5, 3, -10}, {-5, 3, -4}, {5, 3, -4}, {5, 3, -10}};
    hill.indices = {0, 1, 2, 0, 2, 3};
    engine::SceneObject& object = engine::SceneObject::Create("Hill");
    object.SetLayer(LayerNumber::Ground);
    object.AddComponent<engine::MeshCollider>(std::make_shared<engine::CollisionMesh>(hill));
    CameraManager::SetClipDistance(12);
    CameraManager::SetClipEnabled(true);
    ShowScript({0, 1, -6}, {0, 1, 0});
    Frame();
    // The ground lies at y 3, above the requested height of 1, so the camera is lifted to 0.15
    // over it. The look-at point stays at y 1, and the view tilts down by 3.15 - 1 = 2.15 over 6
    // units.
    ExpectPlace(CameraManager::GetCameraPosition(), {0, 3.15f, -6});
    ExpectPlace(GetForward(), Normalize(Vector3{0, -2.15f, 6}));
}

TEST_F(CameraManagerTest, TurnsWithTheDevice) {
    // Comparing forward vectors avoids trouble with equal angles written differently, such as -30
    // and 330. It doesn't check the roll.
    const auto expectView = [](const CameraManager::GyroView& view, Vector3 angles) {
        ExpectPlace(view.rotation * Vector3::Forward(), engine::Quaternion::Euler(angles) * Vector3::Forward());
    };
    CameraManager::ChangeGyroMode(true);
    // Holding the device still for a while makes its yaw of 40 the neutral direction, so the base
    // view comes out unchanged.
    for (int second = 0; second < 6; ++second)
        HoldDevice({0, 40, 0});
    expectView(CameraManager::CalculateGyroCamera({20, 90, 0}), {20, 90, 0});
    HoldDevice({20, 50, 0});
    // Relative to the neutral yaw, the device has turned 50 - 40 = 10 to the side and 20 down,
    // which is added to the base angles.
    expectView(CameraManager::CalculateGyroCamera({20, 90, 0}), {40, 100, 0});
    // 60 + 20 would be 80, but the pitch ends at 70. Upwards the limit is -30: below, 350 counts
    // as -10, and -10 - 30 = -40 becomes -30, or 330.
    expectView(CameraManager::CalculateGyroCamera({60, 90, 0}), {70, 100, 0});
    expectView(CameraManager::CalculateVRCamera(engine::Quaternion::Euler({0, 90, 0})), {20, 100, 0});
    HoldDevice({-30, 40, 0});
    expectView(CameraManager::CalculateGyroCamera({350, 90, 0}), {330, 90, 0});
    CameraManager::ChangeGyroMode(false);
}

TEST_F(CameraManagerTest, UsesFirstPersonViewInVRMode) {
    GlobalData::saveData = std::make_unique<SaveData>();
    GlobalData::saveData->GetPlayer().id = 7;
    MapManager::CreateInstance();
    const std::shared_ptr<Character> hero = AddCharacter({3, 0, 0}, 90);
    hero->characterType = CharacterType::Player;
    // The network id has to match the player id in the save data, so that GetPlayer finds this
    // character.
    hero->SetNetworkId(7);
    AddBody(*hero);
    CharacterManager characters;
    characters.characters = {hero};
    bool isBattle = false;
    // The lambda refers to two locals, so it may be called only while this test runs. Changing
    // isBattle later makes it find no player.
    CameraManager::GetCameraField().findPlayer = [&] { return isBattle ? nullptr : characters.GetPlayer(); };
    CameraManager::GetCameraField().SetCharacter(hero);
    CameraManager::SetFieldCamera(false);

    CameraManager::ChangeVRMode(true, true);
    EXPECT_FALSE(hero->modelObject->IsVisible());
    EXPECT_FALSE(ui.IsEnabled());
    EXPECT_EQ(CameraManager::GetStereo3DType(), Stereo3DType::SideBySide);
    for (int second = 0; second < 5; ++second)
        HoldDevice({0, 30, 0});
    HoldDevice({0, 30, 20}); // the device is tilted sideways
    // The camera takes the place of the hero's head, at the hero's x of 3 and a height of 1.5.
    ExpectPlace(CameraManager::GetCameraPosition(), {3, 1.5f, 0});
    ExpectPlace(GetForward(), {1, 0, 0});
    // A tilt of 20 degrees leaves cos(20) = 0.94 of the up vector vertical, while the forward
    // direction is unaffected.
    EXPECT_LT(camera.GetTransform().GetUp().y, 0.95f);
    EXPECT_EQ(camera.fieldOfView, 60);
    CameraManager::GetCameraField().AddCameraPosition({0, 40, 0});
    // The reset removes the added 40 degrees and the view follows the hero's yaw of 90 again.
    // Adding 90 afterwards gives 180, which is -z.
    CameraManager::GetCameraField().ResetCameraAngle(false);
    HoldDevice({0, 30, 0});
    ExpectPlace(GetForward(), {1, 0, 0});
    CameraManager::GetCameraField().AddCameraPosition({0, 90, 0});
    HoldDevice({0, 30, 0});
    ExpectPlace(GetForward(), {0, 0, -1});

    CameraManager::ChangeVRMode(false, false);
    EXPECT_TRUE(hero->modelObject->IsVisible());
    EXPECT_TRUE(ui.IsEnabled());
    EXPECT_FALSE(CameraManager::IsRenderingStereoscopic());
    isBattle = true;
    // With no player to be found, VR mode has nobody to hide, so the model stays visible.
    CameraManager::SetVRModeEnabled(true);
    EXPECT_TRUE(hero->modelObject->IsVisible());
    MapManager::DestroyInstance();
    GlobalData::saveData.reset();
}

TEST_F(CameraManagerTest, MovesBackInPortrait) {
    CameraManager::SetAdjustEnabled(true);
    ShowScript({0, 0, -5}, {});
    Frame();
    ExpectPlace(CameraManager::GetCameraPosition(), {0, 0, -5});
    engine::Screen::SetResolution(720, 1280);
    Frame();
    // In portrait the camera backs away by 0.8 times height over width: 0.8 * 1280 / 720 = 1.42.
    // In landscape it stays where it is.
    ExpectPlace(CameraManager::GetCameraPosition(), {0, 0, -5 - 0.8f * 16 / 9});
}

TEST_F(CameraManagerTest, ShakesAnyActiveCamera) {
    ShowScript({0, 0, -5}, {});
    CameraManager::PlayShake(1, 0, 0, 0.5f, 1, false, false);
    Frame(0.25f);
    ExpectPlace(CameraManager::GetCameraPosition(), {0, 0.5f, -5});
    // The look-at point moves along with the camera. Otherwise the view would tilt down towards
    // the origin.
    ExpectPlace(GetForward(), {0, 0, 1});
    CameraManager::StopShake();
    Frame(0.25f);
    ExpectPlace(CameraManager::GetCameraPosition(), {0, 0, -5});
}

TEST_F(CameraManagerTest, SetsCullingMaskAndDistances) {
    CameraManager::SetCullingMask(0b110);
    // Numbers wrap around at 32, so 33 stands for bit 1, which is set in the mask.
    EXPECT_TRUE(CameraManager::IsCullingNum(33));
    CameraManager::ClearCullingNum(1);
    EXPECT_EQ(sub.cullingMask, 0b100u);
    CameraManager::SetCullingDistance(31, 8);
    EXPECT_EQ(sub.cullDistances[31], 8);
    CameraManager::ClearCullingMask();
    EXPECT_EQ(camera.cullingMask, 0u);
}

TEST_F(CameraManagerTest, OffsetsTheCamerasOfBothEyes) {
    ShowScript({0, 0, -5}, {});
    CameraManager::SetStereo3DType(Stereo3DType::SideBySide);
    CameraManager::SetEyesOffset(0.1f);
    Frame();
    // The offset applies to each eye, so the two cameras are 0.2 apart.
    ExpectPlace(camera.GetTransform().GetPosition(), {-0.1f, 0, -5});
    ExpectPlace(sub.GetTransform().GetPosition(), {0.1f, 0, -5});
    CameraManager::SetStereo3DType(Stereo3DType::None);
    Frame();
    ExpectPlace(camera.GetTransform().GetPosition(), {0, 0, -5});
}

class CameraMotionTest : public CameraManagerTest {
protected:
    // Builds a clip of one second with two keys, so values holds the first key's three components
    // followed by the second's. The path names the object that the track moves.
    static std::shared_ptr<engine::AnimationClip> MakeClip(const char* path, std::vector<float> values) {
        auto clip = std::make_shared<engine::AnimationClip>();
        clip->name = "pan";
        clip->length = 1;
        engine::AnimationTrack track;
        track.path = path;
        track.times = {0, 1};
        track.values = std::move(values);
        clip->tracks.push_back(track);
        return clip;
    }
};

TEST_F(CameraMotionTest, ChangesOnlyAnimatedProperties) {
    ShowScript({0, 1, -5}, {0, 1, 0}).SetRoll(-30);
    Frame();
    CameraManager::SetMotionCamera(true);
    CameraMotion& motion = CameraManager::GetCameraMotion();
    motion.PlayAnim("pan"); // no such animation
    Frame();
    // The roll of -30 comes from the script camera and is stored as 330. An unknown animation
    // leaves this inherited posture as it is.
    EXPECT_NEAR(motion.Posture.Roll, 330, 0.01f);
    ExpectPlace(CameraManager::GetCameraPosition(), {0, 1, -5});
    motion.Load(MakeClip("Camera_lo", {0, 0, 0, 4, 0, 0}));
    motion.Load(nullptr);
    motion.PlayAnim("pan");
    Frame(0.5f);
    // Halfway between x 0 and x 4. The track replaces the whole position, while the look-at point,
    // which has no track, keeps its inherited value.
    ExpectPlace(motion.Posture.Position, {2, 0, 0});
    ExpectPlace(motion.Posture.LookAt, {0, 1, 0});
    CameraManager::SetScriptCamera(false);
    motion.PlayAnim("pan"); // must not crash: the motion camera's objects no longer exist
}

TEST_F(CameraManagerTest, CutsceneUsesDifferentPathsInLandscapeAndPortrait) {
    CameraManager::SetCutsceneCamera(false);
    CameraCutscene& cutscene = CameraManager::GetCameraCutscene();
    cutscene.SetEaseType(EaseType::Linear);
    cutscene.cameraPortrait.SetPosition({});
    cutscene.cameraPortrait.MoveTo(1, {0, 4, 0});
    cutscene.cameraLandscape.SetPosition({1, 0, 0});
    Frame(0.5f);
    ExpectPlace(CameraManager::GetCameraPosition(), {1, 0, 0});
    engine::Screen::SetResolution(720, 1280);
    Frame(0.25f);
    // The portrait path went on while the landscape one was shown: after 0.5 + 0.25 seconds it has
    // covered 0.75 * 4 = 3.
    ExpectPlace(CameraManager::GetCameraPosition(), {0, 3, 0});
}

TEST_F(CameraManagerTest, ZoomsToACharacterForConversation) {
    const std::shared_ptr<Character> character = AddCharacter({5, 3, 0}, 90);
    CameraManager::GetCameraField().SetCharacter(character);
    CameraManager::GetCameraField().SetCameraPosition({20, 200, 0});
    CameraManager::SetFieldCamera(false);
    Frame();
    engine::Screen::SetResolution(2340, 1080);
    CameraManager::CameraToTalk(1, CameraTalkType::Right, *character);
    Frame(1);
    // The character faces +x, so the camera is 1.5 in front of it. The height of 1 doesn't include
    // the character's own y of 3.
    ExpectPlace(CameraManager::GetCameraCutscene().Posture.Position, {6.5f, 1, 0});
    // The look-at point is shifted so that the character appears on the right. The shift grows
    // with the screen's width: 0.6 * (2340 / 1080) / (16 / 9) = 0.73125.
    ExpectPlace(CameraManager::GetCameraCutscene().Posture.LookAt, {5, 1, -0.73125f});
    ExpectPlace(CameraManager::GetCameraCutscene().cameraPortrait.Posture.Position, {7, 0.7f, 0});

    CameraManager::CameraToFight(1, CameraTalkType::FishingWait, *character, {9, 1, 0});
    Frame(1);
    ExpectPlace(CameraManager::GetCameraPosition(), {-3, 5, 0});
    // The camera looks midway between the character and the given point: (5 + 9) / 2 = 7.
    ExpectPlace(CameraManager::GetCameraCutscene().Posture.LookAt, {7, 1, 0});

    CameraManager::CameraToNormal();
    // The conversation used another camera, so the field camera still has the angles set by the
    // player.
    ExpectPlace(CameraManager::GetCameraField().GetNormalEulerAngle(), {20, 200, 0});
}

} // namespace
} // namespace game
