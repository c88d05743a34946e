/*
 * Allows bloom only if the map has settings that enable it and the player's configuration does
 * too.
 */
#include "camera/posteffect/PostEffectLayerUtil.h"

#include "field/MapRenderSetting.h"

namespace game {

bool PostEffectLayerUtil::IsBloomAllowed(const ConfigData& configData, const MapRenderSetting* settings) {
    return settings && settings->bloomParam.enabled && configData.IsBloomEnabled();
}

} // namespace game
