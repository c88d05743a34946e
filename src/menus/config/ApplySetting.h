#pragma once

#include "menus/config/UIConfigData.h"

namespace game {

class CharacterManager;
class ConfigData;
class MapManager;

// Immediately applies a changed setting to the camera, graphics, sound, or the player's footstep effects. Ignores all
// other settings. With `farDistance`, shadows have a long range.
void ApplySetting(UIConfigData::ConfigTag tag, const ConfigData& config, MapManager& map,
                  const CharacterManager& characters, bool farDistance);

} // namespace game
