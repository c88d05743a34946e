/*
 * Creates the table with version 1, its rows' single layout.
 */
#include "data/master/activity/MasterGroupFinderIntervalData.h"

namespace game {

MasterGroupFinderIntervalData::MasterGroupFinderIntervalData() : MasterTable(1) {}

} // namespace game
