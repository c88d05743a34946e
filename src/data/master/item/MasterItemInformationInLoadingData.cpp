/*
 * Sets up the loading screen table; its version 2 stores banner IDs.
 */
#include "data/master/item/MasterItemInformationInLoadingData.h"

namespace game {

MasterItemInformationInLoadingData::MasterItemInformationInLoadingData() : MasterTable(2) {}

} // namespace game
