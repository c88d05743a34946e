/*
 * Sets up the gacha item icon table with 1 as MasterTable's argument.
 */
#include "data/master/shop/MasterGachaRewardIconData.h"

namespace game {

MasterGachaRewardIconData::MasterGachaRewardIconData() : MasterTable(1) {}

} // namespace game
