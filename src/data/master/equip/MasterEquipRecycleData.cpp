#include "data/master/equip/MasterEquipRecycleData.h"

namespace game {

MasterEquipRecycleAbilityBaseData::MasterEquipRecycleAbilityBaseData() : MasterTable(1) {}
MasterEquipRecycleConvertItemData::MasterEquipRecycleConvertItemData() : MasterTable(1) {}
MasterEquipRecycleCustomAbilityData::MasterEquipRecycleCustomAbilityData() : MasterTable(1) {}
MasterEquipRecycleCustomItemData::MasterEquipRecycleCustomItemData() : MasterTable(1) {}
MasterEquipRecycleOverlimitBaseData::MasterEquipRecycleOverlimitBaseData() : MasterTable(1) {}
MasterEquipRecycleOverlimitItemData::MasterEquipRecycleOverlimitItemData() : MasterTable(1) {}
MasterEquipRecyclePassiveData::MasterEquipRecyclePassiveData() : MasterTable(1) {}

} // namespace game
