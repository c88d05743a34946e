#pragma once

#include "data/master/MasterTable.h"
#include "data/player/item/ItemSlotType.h"

namespace game {

struct EquipCoreSlotInitData {
    ItemSlotType slotType{};
    std::int32_t rateId = 0;
};

// Initial slots of equipment. Equipment without a row here can't get any slots.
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

// A tool that adds a slot to equipment.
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
    std::int32_t targetTypeId = 0; // compatible equipment, a group in MasterTargetTypeGroupData; 0: all
    std::int32_t rate = 0;
    std::int32_t gold = 0;
    std::int32_t level = 0;      // the equipment's maximum level
    std::int32_t limitBreak = 0; // the equipment's maximum number of limit breaks
};

class MasterEquipSlotExpandToolData : public MasterTable<EquipSlotExpandToolData> {
public:
    MasterEquipSlotExpandToolData();
};

} // namespace game
