/*
 * Sets up the table of selectable hair styles with version 1; HairData::Serialize ignores the
 * version.
 */
#include "data/master/avatar/MasterHairData.h"

namespace game {

MasterHairData::MasterHairData() : MasterTable(1) {}

} // namespace game
