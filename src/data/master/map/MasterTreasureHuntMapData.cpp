/*
 * Sets file version 1 for the table of treasure positions.
 */
#include "data/master/map/MasterTreasureHuntMapData.h"

namespace game {

MasterTreasureHuntMapData::MasterTreasureHuntMapData() : MasterTable(1) {}

} // namespace game
