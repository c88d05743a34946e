/*
 * Sets up the rune limit break cost table with 1 as MasterTable's argument.
 */
#include "data/master/rune/MasterRuneLimitBreakMaterialData.h"

namespace game {

MasterRuneLimitBreakMaterialData::MasterRuneLimitBreakMaterialData() : MasterTable(1) {}

} // namespace game
