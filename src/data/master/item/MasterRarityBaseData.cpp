/*
 * Sets up the rarity table; its version 2 adds limit break values.
 */
#include "data/master/item/MasterRarityBaseData.h"

namespace game {

MasterRarityBaseData::MasterRarityBaseData() : MasterTable(2) {}

} // namespace game
