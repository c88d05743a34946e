#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>
#include <vector>

namespace game {

// The weapons of one family that a character has.
struct CharacterStatusWeaponFamilyParameter {
    std::int32_t weaponFamilyId = 0; // ID in MasterWeaponFamilyRelationData
    CharacterStatusEquipParameter paramTotal;
    std::int32_t weaponCount = 0;
};

struct CharacterStatusEquippedWeaponFamilyParameter {
    void Clear() { weaponFamilyParams.clear(); }
    const CharacterStatusWeaponFamilyParameter* TryGetParameter(std::int32_t weaponFamilyId) const; // null: has none
    void Add(std::int32_t weaponFamilyId, const CharacterStatusEquipParameter& parameter);          // one more weapon

    std::vector<CharacterStatusWeaponFamilyParameter> weaponFamilyParams;
};

} // namespace game
