/*
 * Sets up the rune maximum level table with 1 as MasterTable's argument.
 */
#include "data/master/rune/MasterRuneLimitBreakData.h"

namespace game {

MasterRuneLimitBreakData::MasterRuneLimitBreakData() : MasterTable(1) {}

} // namespace game
