#pragma once

#include "character/input/CharacterInput.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterShadowManager.h"
#include "core/util/Notification.h"
#include "engine/scene/Object.h"

#include <memory>

namespace game {

class LegacyUICanvasAutorotation;
class LegacyUIFieldTouchPanel;
class MapManager;

// Previews the control and camera settings, with a character to walk around with, and an enemy for the battle camera.
// The scene owns the map.
class SettingPreview {
public:
    enum class CameraType { Field = 0, Battle = 1 };

    SettingPreview(LegacyUICanvasAutorotation& canvas, MapManager& map, const MasterDatas& masterDatas,
                   SaveData& saveData);
    ~SettingPreview();
    SettingPreview(const SettingPreview&) = delete;

    void Update(); // once a frame
    bool IsLoading() const { return characterLoader.GetRunCount() != 0; }
    void SetCameraType(CameraType type);

    CharacterShadowManager shadowManager;
    CharacterManager characterManager;
    CharacterLoader characterLoader;
    CharacterInput input;

private:
    void AddCharacters(const MasterDatas& masterDatas, const SaveData& saveData);
    void SetUpCameras(const SaveData& saveData) const;
    void CreateTouchPanel(LegacyUICanvasAutorotation& canvas);
    void SetBattleCharacters() const;

    std::shared_ptr<Character> _player, _mob;
    std::shared_ptr<UIFieldControlStick> _controlStick;
    engine::Ref<LegacyUIFieldTouchPanel> _touchPanel;
    Notification<LegacyUICanvasAutorotation&>::Listener _resizeListener;
};

} // namespace game
