#pragma once

#include "menus/config/UIConfigData.h"

namespace game {

class CharacterManager;
class ConfigData;
class MapManager;

// Applies a changed setting immediately to everything that all map scenes have in common. With `farDistance`, shadows
// have a long range.
void ApplySetting(UIConfigData::ConfigTag tag, const ConfigData& config, MapManager& map,
                  const CharacterManager& characters, bool farDistance);

} // namespace game
