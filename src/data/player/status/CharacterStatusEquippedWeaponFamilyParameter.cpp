/*
 * Groups the equipped weapons by family, with one entry for each family that sums the parameters
 * of its weapons and counts them.
 */
#include "data/player/status/CharacterStatusEquippedWeaponFamilyParameter.h"

#include "data/player/status/StatusNumbers.h"

#include <algorithm>

namespace game {

// The pointer refers to an element of the vector, so a later Add or Clear can invalidate it.
const CharacterStatusWeaponFamilyParameter* CharacterStatusEquippedWeaponFamilyParameter::TryGetParameter(
    std::int32_t weaponFamilyId) const {
    const auto found =
        std::ranges::find(weaponFamilyParams, weaponFamilyId, &CharacterStatusWeaponFamilyParameter::weaponFamilyId);
    return found == weaponFamilyParams.end() ? nullptr : &*found;
}

void CharacterStatusEquippedWeaponFamilyParameter::Add(std::int32_t weaponFamilyId,
                                                       const CharacterStatusEquipParameter& parameter) {
    auto found =
        std::ranges::find(weaponFamilyParams, weaponFamilyId, &CharacterStatusWeaponFamilyParameter::weaponFamilyId);
    // Insertion can move the elements, so the iterator must be replaced by the returned one.
    if (found == weaponFamilyParams.end())
        found = weaponFamilyParams.insert(found, {weaponFamilyId, {}, 0});
    found->paramTotal += parameter;
    ++found->weaponCount;
}

} // namespace game
