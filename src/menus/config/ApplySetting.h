#pragma once

#include "menus/config/UIConfigData.h"

namespace game {

class CharacterManager;
class ConfigData;
class MapManager;

// Lets a setting that has changed count at once for what every scene with a map has. `farDistance`: shadows reach far.
void ApplySetting(UIConfigData::ConfigTag tag, const ConfigData& config, MapManager& map,
                  const CharacterManager& characters, bool farDistance);

} // namespace game
