#include "data/master/equip/MasterEquipLimitBreakToolData.h"

namespace game {

MasterEquipLimitBreakToolData::MasterEquipLimitBreakToolData() : MasterTable(1) {}

} // namespace game
