/*
 * Sets up the item effect table, whose newest format is version 1.
 */
#include "data/master/item/MasterItemEffectData.h"

namespace game {

MasterItemEffectData::MasterItemEffectData() : MasterTable(1) {}

} // namespace game
