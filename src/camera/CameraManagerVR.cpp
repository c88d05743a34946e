/*
 * Switches the first-person view and the rendering for two eyes, which are independent of each
 * other. ChangeVRMode sets everything that belongs to them, from the gyroscope to the interface,
 * while the two setters change just their own part. The flags set here are read by
 * CameraManager::Update when it places the cameras.
 */
#include "app/GlobalData.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "camera/posteffect/PostEffectLayerUtil.h"
#include "camera/vrui/VRUIManager.h"
#include "character/runtime/Character.h"
#include "core/const/ConfigTypes.h"
#include "data/player/SaveData.h"
#include "field/MapManager.h"

namespace game {

void CameraManager::ChangeVRMode(bool vr, bool solid) {
    ChangeGyroMode(vr);
    GetUICamera().SetEnabled(!vr);
    MapManager& map = MapManager::GetInstance();
    PostEffectLayerUtil::SetBloomEnabled(map.postEffectLayer, !vr, GlobalData::saveData->configData,
                                         map.settings.Get());
    SetVRModeEnabled(vr);
    SetSolidModeEnabled(solid);
    // The field camera may have no such interface, so it is checked here and in SetDefaultAngles.
    if (VRUIManager* ui = GetCameraField().vrUI)
        ui->SetActive(vr);
}

void CameraManager::SetVRModeEnabled(bool enabled) {
    // Roll is tied to this view, so that tilting the device can tilt the picture.
    VRModeEnabled = rollEnabled = enabled;
    CameraField& camera = GetCameraField();
    // Both the function and its result can be empty, in which case no character is hidden.
    if (const std::shared_ptr<Character> player = camera.findPlayer ? camera.findPlayer() : nullptr)
        player->SetVisible(!enabled);
    if (enabled)
        camera.SetHeadPosition();
}

void CameraManager::SetSolidModeEnabled(bool enabled) {
    SolidModeEnabled = enabled;
    SetStereo3DType(enabled ? Stereo3DType::SideBySide : Stereo3DType::None);
}

// Called at the end of the gyroscope's calibration.
void CameraManager::SetDefaultAngles(engine::Vector3 angles) {
    if (VRUIManager* ui = GetCameraField().vrUI)
        ui->defaultRotation = engine::Quaternion::Euler(angles);
}

} // namespace game
