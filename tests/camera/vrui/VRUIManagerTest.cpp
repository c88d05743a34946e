/*
 * Checks the pointer that lets a player press buttons and greet the partner by looking at them,
 * and the forward direction taken from the device. The fixture connects a VRUIManager to the field
 * camera and counts button presses in `runs`. LookAt turns the script camera and runs frames, so
 * the length of a look is given in frames. Looking has an effect only after VR mode has been
 * switched on.
 */
#include "camera/CameraField.h"
#include "camera/CameraFixture.h"
#include "camera/script/CameraScript.h"
#include "camera/vrui/VRUIManager.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/SceneConstants.h"
#include "cutscene/emotion/EmotionController.h"
#include "data/master/MasterDatas.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "engine/assets/AssetBundle.h"
#include "engine/input/Input.h"
#include "engine/input/InputEvent.h"
#include "ui/panel/PanelFixture.h"

namespace game {
namespace {

using engine::Vector3;

class VRUIManagerTest : public LoadedPanelFixture {
protected:
    VRUIManagerTest() {
        engine::AssetBundle::Open(engine::Paths::GetData() + "/../bundles/demo.bundle")->Load("Quarn2/UI/Unlit/Alpha");
        // Built here rather than in the member list because the data it refers to is loaded by the
        // base fixture. It is declared after the objects passed to it, so it is destroyed before
        // them.
        pointers.emplace(characters, *GlobalData::masterDatas, *GlobalData::saveData, userData, emotions);
        pointers->autoRunCallback = [this] { ++runs; };
        pointers->StartMenu();
        CameraManager::GetCameraField().vrUI = &*pointers;
        CameraManager::active = true;
        CameraManager::SetCullingMask(LayerNumber::CharaMask);
        CameraManager::SetScriptCamera(false);
    }
    // Keeps the camera at the origin, so the point also gives the viewing direction.
    void LookAt(Vector3 point, int frames) {
        CameraManager::GetCameraScript().SetPosition({});
        CameraManager::GetCameraScript().SetLookAtPosition(point);
        driver->Frames(frames);
    }

    CharacterManager characters;
    UserData userData;
    EmotionController emotions;
    std::optional<VRUIManager> pointers;
    int runs = 0;
    // This is a unit vector 65 degrees above the horizon: sin(65°) = 0.9063 and cos(65°) = 0.4226.
    const Vector3 button{0, 0.9063f, 0.4226f}; // high up, in the player's direction
};

TEST_F(VRUIManagerTest, LookingAtAButtonPressesIt) {
    LookAt(button, 90); // has no effect outside VR
    EXPECT_EQ(runs, 0);
    CameraManager::ChangeVRMode(true, false);
    EXPECT_TRUE(pointers->managerObject->IsActive());
    // 55 frames are too short for a press, and 70 frames are enough further down, so the required
    // time lies between them.
    LookAt(button, 55);
    EXPECT_EQ(runs, 0);
    LookAt(button, 90); // a long look pushes the button only once
    EXPECT_EQ(runs, 1);
    // The long look has used up its press, and looking away for a moment makes the button ready
    // again.
    LookAt({0, 0, 1}, 2);
    LookAt(button, 70);
    EXPECT_EQ(runs, 2);
    LookAt({0, -0.9063f, -0.4226f}, 90); // the button is behind the player
    EXPECT_EQ(runs, 2);
    CameraManager::ChangeVRMode(false, false);
    EXPECT_FALSE(pointers->managerObject->IsActive());
}

TEST_F(VRUIManagerTest, ThePartnerPlaysAnEmotionWhenLookedAt) {
    GlobalData::saveData->GetPartner().id = 9;
    engine::SceneObject& object = engine::SceneObject::Create("Partner");
    // The partner stands one unit below the camera, so a level look along the x axis meets its
    // body rather than its feet.
    object.GetTransform().SetLocalPosition({5, -1, 0});
    const auto partner = std::make_shared<Character>(object, CharacterType::Player);
    // The network id matches the partner id in the save data, which is how the manager can tell
    // the partner from other characters.
    partner->SetNetworkId(9);
    AddBody(*partner);
    characters.characters.push_back(partner);
    CameraManager::SetVRModeEnabled(true);
    LookAt({1, 0, 0}, 90); // looks at the partner, but no emotion is unlocked yet
    EXPECT_FALSE(partner->IsEmotion());

    EmotionData wave;
    wave.id = 3;
    wave.animGroupId = 77;
    // The emotion is locked until the flag with the number in bitNum is set, so the flag list is
    // enlarged first and flag 4 is then switched on.
    wave.lockFlag = true;
    wave.bitNum = 4;
    GlobalData::masterDatas->masterEmotionData->records = {wave};
    GlobalData::saveData->flags.resize(4096);
    GlobalData::saveData->SetEmotionUnlockFlag(4, true);
    // Looking away starts a new look, as the earlier one took place while no emotion was
    // available.
    LookAt({-1, 0, 0}, 2);
    LookAt({1, 0, 0}, 90);
    EXPECT_TRUE(partner->IsEmotion());
    characters.characters.clear();
}

TEST_F(VRUIManagerTest, ForwardDirectionFollowsHowTheDeviceIsHeld) {
    CameraManager::ChangeGyroMode(true);
    const engine::Quaternion held =
        engine::Quaternion::AngleAxis(-90, Vector3::Right()) * engine::Quaternion::Euler({0, 30, 0});
    // Changing the signs of x and y converts a rotation between left-handed and right-handed axes,
    // and doing it twice gives the rotation back.
    driver->HoldDevice({-held.x, -held.y, held.z, held.w});
    driver->Frames(310);
    // The tilt of 90 degrees is dropped and just the turn of 30 degrees about the vertical axis
    // remains, so the menu stays upright.
    ExpectPlace(pointers->defaultRotation.EulerAngles(), {0, 30, 0}, 0.01f);
}

} // namespace
} // namespace game
