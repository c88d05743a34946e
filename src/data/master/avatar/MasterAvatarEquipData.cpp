/*
 * Sets up the table of weapon attachment points with version 2, the highest that
 * AvatarEquipData::Serialize tests for.
 */
#include "data/master/avatar/MasterAvatarEquipData.h"

namespace game {

MasterAvatarEquipData::MasterAvatarEquipData() : MasterTable(2) {}

} // namespace game
