/*
 * Constructs the tables for guild levels, ranks and rank buffs, all with version 1.
 */
#include "data/master/guild/MasterBondLevelupData.h"

namespace game {

MasterBondLevelupData::MasterBondLevelupData() : MasterTable(1) {}
MasterBondPointData::MasterBondPointData() : MasterTable(1) {}
MasterBondPointBuffData::MasterBondPointBuffData() : MasterTable(1) {}

} // namespace game
