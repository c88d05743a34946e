#include "app/GlobalData.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "camera/posteffect/PostEffectLayerUtil.h"
#include "camera/vrui/VRUIManager.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "core/const/ConfigTypes.h"
#include "data/player/SaveData.h"
#include "field/FieldMain.h"
#include "field/MapManager.h"

namespace game {
namespace {

VRUIManager* GetVrUI() {
    const FieldMain* field = CameraManager::GetCameraField().field;
    return field ? field->vrUIManager : nullptr;
}

} // namespace

void CameraManager::ChangeVRMode(bool vr, bool solid) {
    ChangeGyroMode(vr);
    GetUICamera().SetEnabled(!vr);
    MapManager& map = MapManager::GetInstance();
    PostEffectLayerUtil::SetBloomEnabled(map.postEffectLayer, !vr, GlobalData::saveData->configData,
                                         map.settings.Get());
    SetVRModeEnabled(vr);
    SetSolidModeEnabled(solid);
    if (VRUIManager* ui = GetVrUI())
        ui->SetActive(vr);
}

void CameraManager::SetVRModeEnabled(bool enabled) {
    VRModeEnabled = rollEnabled = enabled;
    const FieldMain* field = GetCameraField().field;
    if (field && field->fieldContext.characterManager && !field->sceneList.IsBattleRun())
        if (const std::shared_ptr<Character> player = field->fieldContext.characterManager->GetPlayer())
            player->SetVisible(!enabled);
    if (enabled)
        GetCameraField().SetHeadPosition();
}

void CameraManager::SetSolidModeEnabled(bool enabled) {
    SolidModeEnabled = enabled;
    SetStereo3DType(enabled ? Stereo3DType::SideBySide : Stereo3DType::None);
}

void CameraManager::SetDefaultAngles(engine::Vector3 angles) {
    if (VRUIManager* ui = GetVrUI())
        ui->defaultRotation = engine::Quaternion::Euler(angles);
}

} // namespace game
