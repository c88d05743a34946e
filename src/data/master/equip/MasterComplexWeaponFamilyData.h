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
    bool CanComplex(ItemCategory weaponItemCategory) const; // with at least one other weapon

    std::vector<ComplexWeaponFamilyElemData> elems;
};

class MasterComplexWeaponFamilyData : public MasterTable<ComplexWeaponFamilyData> {
public:
    MasterComplexWeaponFamilyData();

    bool CheckUsableWeapon(std::int32_t weaponFamilyId, ItemCategory mainWeaponItemCategory,
                           ItemCategory subWeaponItemCategory) const;

    // `IsValid` checks whether two weapons form any family, `CanComplex` whether a weapon forms one with any other.
    bool IsValid(ItemCategory mainWeaponItemCategory, ItemCategory subWeaponItemCategory) const;
    bool CanComplex(ItemCategory weaponItemCategory) const;
};

} // namespace game
