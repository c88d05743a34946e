#pragma once

#include "camera/posteffect/PostEffectLayer.h"
#include "data/player/ConfigData.h"
#include "field/MapRenderSetting.h"

namespace game {

// Enables and disables effects of either kind of layer, within the limits of the player's settings.
class PostEffectLayerUtil {
public:
    template <class Layer>
    static void SetBloomEnabled(Layer& layer, bool enabled, const ConfigData& configData,
                                const MapRenderSetting* settings) {
        layer.SetBloomEnabled(enabled && settings && settings->bloomParam.enabled && configData.IsBloomEnabled());
    }
    template <class Layer>
    static void SetDoFEnabled(Layer& layer, bool enabled, const ConfigData& configData) {
        layer.SetDoFEnabled(enabled && configData.IsCutsceneDoFEnabled());
    }
};

} // namespace game
