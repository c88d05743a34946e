/*
 * Sets file version 2, the layout with baseMapId, for world map locations.
 */
#include "data/master/map/MasterWorldMapData.h"

namespace game {

MasterWorldMapData::MasterWorldMapData() : MasterTable(2) {}

} // namespace game
