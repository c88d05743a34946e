/*
 * Sets up the rune unlocking cost table with 1 as MasterTable's argument.
 */
#include "data/master/rune/MasterRuneOpenMaterialData.h"

namespace game {

MasterRuneOpenMaterialData::MasterRuneOpenMaterialData() : MasterTable(1) {}

} // namespace game
