#include "data/master/equip/MasterEquipMaxStateData.h"

namespace game {

MasterEquipMaxStateData::MasterEquipMaxStateData() : MasterTable(1) {}

} // namespace game
