/*
 * Maps a setting's tag to the one call that makes its new value take effect. The tag only selects
 * what to refresh; the value itself is read from the config, so callers must store the change
 * there first. ConfigMenuMain does this before it calls here.
 */
#include "menus/config/ApplySetting.h"

#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "camera/posteffect/PostEffectLayerUtil.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "data/player/ConfigData.h"
#include "field/MapManager.h"

namespace game {

void ApplySetting(UIConfigData::ConfigTag tag, const ConfigData& config, MapManager& map,
                  const CharacterManager& characters, bool farDistance) {
    using Tag = UIConfigData::ConfigTag;
    switch (tag) {
        case Tag::CAMERA_DISTANCE:
            return CameraManager::GetCameraField().SetDistanceTargetByConfig(config.GetCameraDistance());
        case Tag::DRAW_DETAIL_SCREEN_ORIENTATION:
            return config.ApplyScreenOrientation();
        case Tag::DRAW_DETAIL_SCREEN_RESOLUTION:
            return config.ApplyScreenResolution();
        case Tag::DRAW_DETAIL_SHADOW:
            // The light comes from the current map, so the shadow setting is applied to that map's
            // light.
            return config.ApplyShadow(config.GetShadowType(), map.GetLight(), farDistance);
        case Tag::DRAW_DETAIL_BLOOM:
            // Bloom also depends on the map's own settings, which is why they are passed along
            // with the player's config.
            return PostEffectLayerUtil::SetBloomEnabled(map.postEffectLayer, true, config, map.settings.Get());
        case Tag::DRAW_DETAIL_EFFECT_VISIBLE:
            return CameraManager::ApplyEffectVisible(config);
        case Tag::DRAW_DETAIL_MAP_VISIBLE:
            return CameraManager::ApplyMapVisible(config);
        case Tag::DRAW_DETAIL_ANTI_ALIASING:
            return config.ApplyAntiAliasing();
        case Tag::DRAW_DETAIL_DRAW_LIMIT:
            return config.ApplyTargetFrameRate();
        case Tag::DRAW_DETAIL_FOOT_STEP:
            // There may be no player character at the moment, in which case only the stored
            // setting changes.
            if (const auto player = characters.GetPlayer())
                player->SetFootEffectEnabled(config.IsFootEffectEnabled());
            return;
        case Tag::SOUND_BGM:
            return config.ApplyVolumeBGM();
        case Tag::SOUND_SE:
            return config.ApplyVolumeSE();
        case Tag::SOUND_VOICE:
            return config.ApplyVolumeVoice();
        case Tag::SOUND_AMBIENT:
            return config.ApplyVolumeAmbient();
        // Tags without an immediate effect here end up in this branch, so passing one is harmless.
        default:
            return;
    }
}

} // namespace game
