/*
 * Sets up the rune experience table with 1 as MasterTable's argument.
 */
#include "data/master/rune/MasterRuneLevelUpData.h"

namespace game {

MasterRuneLevelUpData::MasterRuneLevelUpData() : MasterTable(1) {}

} // namespace game
