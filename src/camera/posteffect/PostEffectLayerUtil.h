#pragma once

#include "camera/posteffect/PostEffectLayer.h"
#include "data/player/ConfigData.h"

namespace game {

class MapRenderSetting;

// Enables and disables effects of a PostEffectLayer or MultiCameraPostEffectLayer, within the limits of the player's
// settings.
class PostEffectLayerUtil {
public:
    template <class Layer>
    static void SetBloomEnabled(Layer& layer, bool enabled, const ConfigData& configData,
                                const MapRenderSetting* settings) {
        layer.SetBloomEnabled(enabled && IsBloomAllowed(configData, settings));
    }
    template <class Layer>
    static void SetDoFEnabled(Layer& layer, bool enabled, const ConfigData& configData) {
        layer.SetDoFEnabled(enabled && configData.IsCutsceneDoFEnabled());
    }

private:
    static bool IsBloomAllowed(const ConfigData& configData, const MapRenderSetting* settings);
};

} // namespace game
