/*
 * Sets up the rune passive skill table with 1 as MasterTable's argument.
 */
#include "data/master/rune/MasterRunePassiveBuffData.h"

namespace game {

MasterRunePassiveBuffData::MasterRunePassiveBuffData() : MasterTable(1) {}

} // namespace game
