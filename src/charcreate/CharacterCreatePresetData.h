#pragma once

#include "core/const/CharacterTypes.h"
#include "core/util/EnumArray.h"
#include "data/player/HumanAvatarData.h"

#include <cstdint>
#include <vector>

namespace game {

class CharacterCreateResources;
class MasterPresetCharacterData;

// Preset appearances. Their faces and hairs are indices in the lists of character creation, -1 for none.
class CharacterCreatePresetData {
public:
    void LoadPreset(); // loads the built-in presets
    // Replaces the built-in presets of each gender for which the table has any.
    void LoadPresetFromMaster(const MasterPresetCharacterData& master, const CharacterCreateResources& resources);

    const HumanAvatarData* GetPreset(std::int32_t id, GenderType gender) const; // null for an invalid ID
    const HumanAvatarData* GetRandomPreset(GenderType gender); // avoids its last two results if possible

private:
    EnumArray<GenderType, std::vector<HumanAvatarData>> _presets;
    std::int32_t _lastRandomID = -1, _secondToLastRandomID = -1;
};

} // namespace game
