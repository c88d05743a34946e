/*
 * Creates the roulette and reward tables, whose rows have one layout regardless of version.
 */
#include "data/master/activity/MasterGroupFinderRewardData.h"

namespace game {

MasterGroupFinderRouletteData::MasterGroupFinderRouletteData() : MasterTable(1) {}
MasterGroupFinderRewardData::MasterGroupFinderRewardData() : MasterTable(1) {}

} // namespace game
