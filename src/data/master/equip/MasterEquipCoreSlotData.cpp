#include "data/master/equip/MasterEquipCoreSlotData.h"

namespace game {

MasterEquipCoreSlotData::MasterEquipCoreSlotData() : MasterTable(1) {}
MasterEquipSlotExpandToolData::MasterEquipSlotExpandToolData() : MasterTable(2) {}

} // namespace game
