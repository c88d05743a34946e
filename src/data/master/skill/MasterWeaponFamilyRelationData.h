#pragma once

#include "data/master/MasterTable.h"
#include "data/master/item/ItemCategory.h"

namespace game {

// Assigns a weapon category to a weapon family. The ID is that of the family.
struct WeaponFamilyRelationData : IdData {
    void Serialize(TableFile& file, std::int32_t /*version*/) {
        file.Int(id);
        file.Int(itemCategory);
    }

    ItemCategory itemCategory{};
};

class MasterWeaponFamilyRelationData : public MasterTable<WeaponFamilyRelationData> {
public:
    MasterWeaponFamilyRelationData();

    std::span<const WeaponFamilyRelationData> GetListByWeaponFamilyId(std::int32_t weaponFamilyId) const {
        return GetListById(weaponFamilyId);
    }
    bool CheckUsableWeapon(std::int32_t weaponFamilyId, ItemCategory itemCategory) const { // family 0: all weapons
        return weaponFamilyId == 0 ||
               FindRow(GetListById(weaponFamilyId), &WeaponFamilyRelationData::itemCategory, itemCategory);
    }
    // Finds the first family that contains the category. If there is none, returns false and sets `result` to 0.
    bool TryGetWeaponFamily(ItemCategory itemCategory, std::int32_t& result) const {
        const auto* row = FindRow(records, &WeaponFamilyRelationData::itemCategory, itemCategory);
        result = row ? row->id : 0;
        return row;
    }
};

} // namespace game
