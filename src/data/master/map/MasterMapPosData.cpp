/*
 * Sets file version 1 for the arrival position and warp tables.
 */
#include "data/master/map/MasterMapPosData.h"

namespace game {

MasterMapPosData::MasterMapPosData() : MasterTable(1) {}
MasterWarpData::MasterWarpData() : MasterTable(1) {}

} // namespace game
