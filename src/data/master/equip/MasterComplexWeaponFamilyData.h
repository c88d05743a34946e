#pragma once

#include "data/master/MasterTable.h"
#include "data/master/item/ItemCategory.h"

namespace game {

struct ComplexWeaponFamilyElemData {
    ItemCategory weaponFamilyId1{}, weaponFamilyId2{};
};

// The kinds of weapons that form a family when a character has one in each hand, no matter which in which.
struct ComplexWeaponFamilyData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsValid(ItemCategory mainWeaponItemCategory, ItemCategory subWeaponItemCategory) const;
    bool CanComplex(ItemCategory weaponItemCategory) const; // with any other weapon

    std::vector<ComplexWeaponFamilyElemData> elems;
};

class MasterComplexWeaponFamilyData : public MasterTable<ComplexWeaponFamilyData> {
public:
    MasterComplexWeaponFamilyData();

    bool CheckUsableWeapon(std::int32_t weaponFamilyId, ItemCategory mainWeaponItemCategory,
                           ItemCategory subWeaponItemCategory) const;

    // Whether two weapons form any of the families, or one weapon does with any other.
    bool IsValid(ItemCategory mainWeaponItemCategory, ItemCategory subWeaponItemCategory) const;
    bool CanComplex(ItemCategory weaponItemCategory) const;
};

} // namespace game
