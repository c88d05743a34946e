/*
 * Constructs the title table by passing 2 to its MasterTable base.
 */
#include "data/master/social/MasterTrophyData.h"

namespace game {

MasterTrophyData::MasterTrophyData() : MasterTable(2) {}

} // namespace game
