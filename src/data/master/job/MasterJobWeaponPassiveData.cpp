/*
 * Sets up three tables for job weapon abilities: their names, their strength by job and the unique
 * ones.
 */
#include "data/master/job/MasterJobWeaponPassiveData.h"

namespace game {

MasterJobWeaponPassiveData::MasterJobWeaponPassiveData() : MasterTable(1) {}
MasterJobWeaponPassiveEffectData::MasterJobWeaponPassiveEffectData() : MasterTable(1) {}
MasterJobWeaponUniqueAbilityData::MasterJobWeaponUniqueAbilityData() : MasterTable(1) {}

} // namespace game
