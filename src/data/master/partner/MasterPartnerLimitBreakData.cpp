/*
 * Sets file version 1 for the limit break table.
 */
#include "data/master/partner/MasterPartnerLimitBreakData.h"

namespace game {

MasterPartnerLimitBreakData::MasterPartnerLimitBreakData() : MasterTable(1) {}

} // namespace game
