/*
 * Constructs the loading tips table by passing 1 to MasterTable.
 */
#include "data/master/social/MasterTipsData.h"

namespace game {

MasterTipsData::MasterTipsData() : MasterTable(1) {}

} // namespace game
