#pragma once

#include "data/master/MasterTable.h"
#include "data/player/item/ItemSlotType.h"

namespace game {

struct EquipCoreSlotInitData {
    ItemSlotType slotType{};
    std::int32_t rateId = 0;
};

// The slots that an equipment item has initially. Items without a row here can't have any slots.
struct EquipCoreSlotData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.ByteList(slots, [&](EquipCoreSlotInitData& slot) {
            file.Byte(slot.slotType);
            file.Int(slot.rateId);
        });
    }

    std::vector<EquipCoreSlotInitData> slots;
};

class MasterEquipCoreSlotData : public MasterTable<EquipCoreSlotData> {
public:
    MasterEquipCoreSlotData();
};

// A tool that adds a slot to an equipment item.
struct EquipSlotExpandToolData : IdData {
    void Serialize(TableFile& file, std::int32_t version) {
        file.Int(id);
        if (version >= 2)
            file.Byte(openToolType);
        file.Byte(slotType);
        if (version >= 2) {
            file.Int(slotRateId);
            file.Int(targetTypeId);
        }
        file.Byte(rate);
        file.Int(gold);
        file.Int(level);
        file.Int(limitBreak);
    }

    ItemSlotExpandToolType openToolType = ItemSlotExpandToolType::Basic;
    ItemSlotType slotType{};
    std::int32_t slotRateId = 0;
    std::int32_t targetTypeId = 0; // group of compatible equipment in MasterTargetTypeGroupData; 0: all equipment
    std::int32_t rate = 0;
    std::int32_t gold = 0;
    std::int32_t level = 0;      // maximum level of compatible equipment
    std::int32_t limitBreak = 0; // maximum limit-break count of compatible equipment
};

class MasterEquipSlotExpandToolData : public MasterTable<EquipSlotExpandToolData> {
public:
    MasterEquipSlotExpandToolData();
};

} // namespace game
