#pragma once

#include "core/state/IScene.h"

namespace game {

class LegacyUICanvasAutorotation;
class PushTool;
class SaveData;

// The first scene: loads the settings, local files, and the widgets for the logo scene.
class BootMain : public IScene {
public:
    enum class StateId { Null = 0, Load = 1 };

    void Start(LegacyUICanvasAutorotation& canvasOrientation, PushTool& pushTool, SaveData& saveData);

    void Destroy() override {}
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    void Load();

    StateId _state = StateId::Null;
    LegacyUICanvasAutorotation* _canvasOrientation = nullptr;
    PushTool* _pushTool = nullptr;
    SaveData* _saveData = nullptr;
    bool _configLoaded = false;
};

} // namespace game
