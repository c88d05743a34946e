#include "data/master/equip/MasterEquipLevelupData.h"

namespace game {

MasterEquipLevelupData::MasterEquipLevelupData() : MasterTable(1) {}

} // namespace game
