/*
 * Constructs the weapon family table with version 1, its single row layout.
 */
#include "data/master/skill/MasterWeaponFamilyRelationData.h"

namespace game {

MasterWeaponFamilyRelationData::MasterWeaponFamilyRelationData() : MasterTable(1) {}

} // namespace game
