#pragma once

#include "data/master/MasterTable.h"
#include "data/player/item/ItemSlotType.h"

namespace game {

enum class EquipCoreType {
    Red = 1,
    Blue = 2,
    Yellow = 3,
    Green = 4,
    White = 5,
    RedRedTwinCore = 11,
    RedBlueTwinCore = 12,
    RedYellowTwinCore = 13,
    RedGreenTwinCore = 14,
    BlueRedTwinCore = 15,
    BlueBlueTwinCore = 16,
    BlueYellowTwinCore = 17,
    BlueGreenTwinCore = 18,
    YellowRedTwinCore = 19,
    YellowBlueTwinCore = 20,
    YellowYellowTwinCore = 21,
    YellowGreenTwinCore = 22,
    GreenRedTwinCore = 23,
    GreenBlueTwinCore = 24,
    GreenYellowTwinCore = 25,
    GreenGreenTwinCore = 26,
};

struct EquipCoreStatusLevelData {
    std::int32_t coreLevel = 0;
    std::int32_t abilityId = 0;
};

// A core (jewel), which is inserted into the slots of equipment items.
struct EquipCoreData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Byte(coreType);
        file.Int(levelupId);
        file.IntList(levels, [&](EquipCoreStatusLevelData& data) {
            file.Short(data.coreLevel);
            file.Int(data.abilityId);
        });
    }

    std::vector<ItemSlotType> GetSlotTypeList() const; // types of the adjacent slots that the core occupies
    ItemSlotType GetSlotType() const;                  // type of the first slot that the core occupies
    std::int32_t GetSlotConsumption() const;

    EquipCoreType coreType{};
    std::int32_t levelupId = 0; // ID in MasterEquipCoreLevelupData
    std::vector<EquipCoreStatusLevelData> levels;
};

class MasterEquipCoreData : public MasterTable<EquipCoreData> {
public:
    MasterEquipCoreData();
};

struct EquipCoreLevelupCostData {
    std::int32_t coreLevel = 0;
    std::int32_t maxLevelupCount = 0; // maximum number of levels added at once
    std::int32_t gold = 0;
};

struct EquipCoreLevelupData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(costs, [&](EquipCoreLevelupCostData& data) {
            file.Short(data.coreLevel);
            file.Byte(data.maxLevelupCount);
            file.Int(data.gold);
        });
    }

    std::vector<EquipCoreLevelupCostData> costs;
};

class MasterEquipCoreLevelupData : public MasterTable<EquipCoreLevelupData> {
public:
    MasterEquipCoreLevelupData();
};

} // namespace game
