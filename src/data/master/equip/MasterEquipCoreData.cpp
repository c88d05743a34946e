#include "data/master/equip/MasterEquipCoreData.h"

namespace game {

MasterEquipCoreData::MasterEquipCoreData() : MasterTable(1) {}
MasterEquipCoreLevelupData::MasterEquipCoreLevelupData() : MasterTable(1) {}

std::vector<ItemSlotType> EquipCoreData::GetSlotTypeList() const {
    if (coreType >= EquipCoreType::Red && coreType <= EquipCoreType::White)
        return {static_cast<ItemSlotType>(coreType)};
    if (coreType < EquipCoreType::RedRedTwinCore || coreType > EquipCoreType::GreenGreenTwinCore)
        return {};
    // The twin core types enumerate all pairs of the four colours, in the order of the colours.
    const int pair = static_cast<int>(coreType) - static_cast<int>(EquipCoreType::RedRedTwinCore);
    const int red = static_cast<int>(ItemSlotType::Red);
    return {static_cast<ItemSlotType>(red + pair / 4), static_cast<ItemSlotType>(red + pair % 4)};
}

ItemSlotType EquipCoreData::GetSlotType() const {
    const std::vector<ItemSlotType> types = GetSlotTypeList();
    return types.empty() ? ItemSlotType::Red : types[0];
}

std::int32_t EquipCoreData::GetSlotConsumption() const { return GetSlotTypeList().size() == 2 ? 2 : 1; }

} // namespace game
