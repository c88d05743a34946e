/*
 * Constructs the table of room blueprints, with version 1.
 */
#include "data/master/housing/MasterHousingRoomBlueprintData.h"

namespace game {

MasterHousingRoomBlueprintData::MasterHousingRoomBlueprintData() : MasterTable(1) {}

} // namespace game
