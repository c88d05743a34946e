/*
 * Puts the settings in place and starts the loading of assets. Start resets the settings to their
 * defaults and begins loading; Update then waits for the local files, loads the configuration in
 * one frame and applies it in a later one. The Null state means finished, but also not yet
 * started.
 */
#include "app/BootMain.h"

#include "app/GlobalData.h"
#include "app/push/PushTool.h"
#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "core/asset/AssetManager.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "platform/services/TrackingTool.h"

namespace game {

void BootMain::Start(LegacyUICanvasAutorotation& canvasOrientation, PushTool& pushTool, SaveData& saveData) {
    _canvasOrientation = &canvasOrientation;
    _pushTool = &pushTool;
    _saveData = &saveData;
    _state = StateId::Load;
    Load();
}

void BootMain::Load() {
    _saveData->ClearCharacterSaveData();
    _saveData->configData.SetDefault();
    _saveData->configData.ClearChanged(); // don't save a file that only contains defaults
    GlobalData::LoadLocalForBoot();
    _pushTool->Initialize();
    TrackingTool::Initialize(GameConfigData::GetAppId());
}

void BootMain::Update() {
    if (_state != StateId::Load || !GlobalData::IsReadyLocalForBoot())
        return;
    // Splits the work over two updates: LoadConfig runs in the first, and the settings are applied
    // in the next.
    if (!_configLoaded) {
        GlobalData::LoadConfig();
        _configLoaded = true;
        return;
    }
    const ConfigData& config = _saveData->configData;
    config.ApplyUISize(*_canvasOrientation);
    config.ApplyAll();
    CameraManager::GetCameraField().SetDistanceTargetByConfig(config.GetCameraDistance());
    AssetManager::Load();
    _state = StateId::Null;
}

} // namespace game
