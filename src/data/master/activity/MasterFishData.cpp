/*
 * Sets 1 as the newest file version the table accepts.
 */
#include "data/master/activity/MasterFishData.h"

namespace game {

MasterFishData::MasterFishData() : MasterTable(1) {}

} // namespace game
