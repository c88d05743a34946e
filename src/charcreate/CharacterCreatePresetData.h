#pragma once

#include "core/const/CharacterTypes.h"
#include "core/util/EnumArray.h"
#include "data/player/HumanAvatarData.h"

#include <cstdint>
#include <vector>

namespace game {

class CharacterCreateResources;
class MasterPresetCharacterData;

// Looks to begin with. Their faces and hairs are places in the lists of what character creation offers, -1 for none.
class CharacterCreatePresetData {
public:
    void LoadPreset(); // those that the program has itself
    // The table's looks replace the built-in ones of a gender, if the table has any for it.
    void LoadPresetFromMaster(const MasterPresetCharacterData& master, const CharacterCreateResources& resources);

    const HumanAvatarData* GetPreset(std::int32_t id, GenderType gender) const; // null when there aren't so many
    const HumanAvatarData* GetRandomPreset(GenderType gender); // neither of the last two, if there are others

private:
    EnumArray<GenderType, std::vector<HumanAvatarData>> _presets;
    std::int32_t _lastRandomID = -1, _secondToLastRandomID = -1;
};

} // namespace game
