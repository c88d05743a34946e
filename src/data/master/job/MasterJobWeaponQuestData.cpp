/*
 * Sets up the job weapon quest table, at format version 1.
 */
#include "data/master/job/MasterJobWeaponQuestData.h"

namespace game {

MasterJobWeaponQuestData::MasterJobWeaponQuestData() : MasterTable(1) {}

} // namespace game
