#pragma once

#include "camera/posteffect/PostEffectLayer.h"
#include "field/MapRenderSetting.h"

#include <memory>

namespace game {

// The map that is loaded.
class MapManager {
public:
    static void CreateInstance();
    static void DestroyInstance();
    static MapManager& GetInstance() { return *_instance; }

    void SetLightEnabled(bool /*enabled*/) {}

    MultiCameraPostEffectLayer postEffectLayer;
    engine::Ref<MapRenderSetting> settings; // of the loaded map

private:
    static std::unique_ptr<MapManager> _instance;
};

} // namespace game
