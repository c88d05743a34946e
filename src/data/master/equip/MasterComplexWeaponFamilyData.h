#pragma once

#include "data/master/MasterTable.h"
#include "data/master/item/ItemCategory.h"

namespace game {

struct ComplexWeaponFamilyElemData {
    ItemCategory weaponFamilyId1{}, weaponFamilyId2{};
};

// The weapon categories that form a family when a character wields two of them, one in each hand, in either order.
struct ComplexWeaponFamilyData : IdData {
    void Serialize(TableFile& file, std::int32_t version);

    bool IsValid(ItemCategory mainWeaponItemCategory, ItemCategory subWeaponItemCategory) const;
    bool CanComplex(ItemCategory weaponItemCategory) const; // whether the weapon can form a family with another

    std::vector<ComplexWeaponFamilyElemData> elems;
};

class MasterComplexWeaponFamilyData : public MasterTable<ComplexWeaponFamilyData> {
public:
    MasterComplexWeaponFamilyData();

    bool CheckUsableWeapon(std::int32_t weaponFamilyId, ItemCategory mainWeaponItemCategory,
                           ItemCategory subWeaponItemCategory) const;

    // `IsValid` returns whether the two weapons form a family, `CanComplex` whether the weapon forms one with any other
    // weapon.
    bool IsValid(ItemCategory mainWeaponItemCategory, ItemCategory subWeaponItemCategory) const;
    bool CanComplex(ItemCategory weaponItemCategory) const;
};

} // namespace game
