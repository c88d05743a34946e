#pragma once

#include "data/player/status/CharacterStatusParameter.h"

#include <cstdint>
#include <vector>

namespace game {

// The number and total parameters of the equipped weapons that belong to a family.
struct CharacterStatusWeaponFamilyParameter {
    std::int32_t weaponFamilyId = 0; // ID in MasterWeaponFamilyRelationData
    CharacterStatusEquipParameter paramTotal;
    std::int32_t weaponCount = 0;
};

struct CharacterStatusEquippedWeaponFamilyParameter {
    void Clear() { weaponFamilyParams.clear(); }
    const CharacterStatusWeaponFamilyParameter* TryGetParameter(std::int32_t weaponFamilyId) const; // null if not found
    void Add(std::int32_t weaponFamilyId, const CharacterStatusEquipParameter& parameter); // adds a weapon's values

    std::vector<CharacterStatusWeaponFamilyParameter> weaponFamilyParams;
};

} // namespace game
