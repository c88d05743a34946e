/*
 * Constructs the notice board table by passing 1 to MasterTable.
 */
#include "data/master/social/MasterNoticeBoardData.h"

namespace game {

MasterNoticeBoardData::MasterNoticeBoardData() : MasterTable(1) {}

} // namespace game
