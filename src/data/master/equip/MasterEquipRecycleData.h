#pragma once

#include "data/master/MasterTable.h"
#include "data/master/item/ItemCategory.h"

#include <string>

namespace game {

// The number of recycle abilities that an equipment item can have. The ID is that of the item.
struct EquipRecycleAbilityBaseData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(abilityBaseNum);
        file.Int(abilityMaxNum);
    }

    std::int32_t abilityBaseNum = 0; // initial number of ability slots; adding more can fail
    std::int32_t abilityMaxNum = 0;
};

class MasterEquipRecycleAbilityBaseData : public MasterTable<EquipRecycleAbilityBaseData> {
public:
    MasterEquipRecycleAbilityBaseData();
};

struct EquipRecycleConvertedItemData {
    std::int32_t itemId = 0;
    std::int32_t itemLevel = 0;
    std::int32_t itemNum = 0;
};

// The item that equipment is converted into. The ID is that of the equipment.
struct EquipRecycleConvertItemData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(convertedItemData, [&](EquipRecycleConvertedItemData& item) {
            file.Int(item.itemId);
            file.Int(item.itemLevel);
            file.Int(item.itemNum);
        });
    }

    std::vector<EquipRecycleConvertedItemData> convertedItemData;
};

class MasterEquipRecycleConvertItemData : public MasterTable<EquipRecycleConvertItemData> {
public:
    MasterEquipRecycleConvertItemData();
};

// Maps an ability, by its ID, to its category in MasterEquipRecyclePassiveData, which contains the displayed name.
struct EquipRecycleCustomAbilityData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(abilityCategoryId);
    }

    std::int32_t abilityCategoryId = 0;
};

class MasterEquipRecycleCustomAbilityData : public MasterTable<EquipRecycleCustomAbilityData> {
public:
    MasterEquipRecycleCustomAbilityData();
};

struct EquipRecycleCustomItemCategoryData {
    ItemCategory targetItemCategory{};
    std::int32_t abilityTableId = 0;
};

// The categories of equipment that a material can add an ability to. The ID is that of the material.
struct EquipRecycleCustomItemData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.IntList(categories, [&](EquipRecycleCustomItemCategoryData& category) {
            file.Short(category.targetItemCategory);
            file.Int(category.abilityTableId);
        });
    }

    bool IsMatch(ItemCategory itemCategory) const {
        return FindRow(categories, &EquipRecycleCustomItemCategoryData::targetItemCategory, itemCategory);
    }

    std::vector<EquipRecycleCustomItemCategoryData> categories;
};

class MasterEquipRecycleCustomItemData : public MasterTable<EquipRecycleCustomItemData> {
public:
    MasterEquipRecycleCustomItemData();
};

// The success rate, in percent, of adding an ability to equipment that already has its base number of abilities.
struct EquipRecycleOverlimitBaseData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Byte(overlimitCount);
        file.Byte(rate);
    }

    std::int32_t overlimitCount = 0; // number of abilities above the base number, including the new one
    std::int32_t rate = 0;
};

class MasterEquipRecycleOverlimitBaseData : public MasterTable<EquipRecycleOverlimitBaseData> {
public:
    MasterEquipRecycleOverlimitBaseData();

    const EquipRecycleOverlimitBaseData* GetByOverlimitCount(std::int32_t overlimitCount) const {
        return FindRow(records, &EquipRecycleOverlimitBaseData::overlimitCount, overlimitCount);
    }
};

// A material that increases the success rate of EquipRecycleOverlimitBaseData, in percentage points. The ID is that of
// the material.
struct EquipRecycleOverlimitItemData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Byte(rate);
    }

    std::int32_t rate = 0;
};

class MasterEquipRecycleOverlimitItemData : public MasterTable<EquipRecycleOverlimitItemData> {
public:
    MasterEquipRecycleOverlimitItemData();
};

struct EquipRecyclePassiveData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Utf16(name);
    }

    std::string name;
};

class MasterEquipRecyclePassiveData : public MasterTable<EquipRecyclePassiveData> {
public:
    MasterEquipRecyclePassiveData();
};

} // namespace game
