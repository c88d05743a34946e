/*
 * Constructs the ranking table by passing 2 to its MasterTable base.
 */
#include "data/master/social/MasterRankingData.h"

namespace game {

MasterRankingData::MasterRankingData() : MasterTable(2) {}

} // namespace game
