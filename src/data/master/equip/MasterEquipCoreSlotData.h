#pragma once

#include "data/master/MasterTable.h"
#include "data/player/item/ItemSlotType.h"

namespace game {

struct EquipCoreSlotInitData {
    ItemSlotType slotType{};
    std::int32_t rateId = 0;
};

// The slots that equipment begins with. Only what has a row here can be given more.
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

// A tool that opens another slot.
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
    std::int32_t targetTypeId = 0; // a group of MasterTargetTypeGroupData that it is for; 0: all equipment
    std::int32_t rate = 0;
    std::int32_t gold = 0;
    std::int32_t level = 0;      // the highest that the equipment may have
    std::int32_t limitBreak = 0; // the most that the equipment may have had
};

class MasterEquipSlotExpandToolData : public MasterTable<EquipSlotExpandToolData> {
public:
    MasterEquipSlotExpandToolData();
};

} // namespace game
