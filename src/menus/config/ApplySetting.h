#pragma once

#include "menus/config/UIConfigData.h"

namespace game {

class CharacterManager;
class ConfigData;
class MapManager;

// Makes a changed setting take effect at once in what every scene with a map has. With `farDistance`, shadows reach
// far.
void ApplySetting(UIConfigData::ConfigTag tag, const ConfigData& config, MapManager& map,
                  const CharacterManager& characters, bool farDistance);

} // namespace game
