/*
 * Decides which weapon categories can be combined as main and second weapon. Each family row has a
 * list of category pairs, and its own checks search that list. The table's methods build on them:
 * CheckUsableWeapon asks one family by ID, while IsValid and CanComplex ask all families until one
 * agrees.
 */
#include "data/master/equip/MasterComplexWeaponFamilyData.h"

#include <algorithm>
#include <utility>

namespace game {

MasterComplexWeaponFamilyData::MasterComplexWeaponFamilyData() : MasterTable(1) {}

void ComplexWeaponFamilyData::Serialize(TableFile& file, std::int32_t /*version*/) {
    file.Int(id);
    file.ByteList(elems, [&](ComplexWeaponFamilyElemData& elem) {
        file.Int(elem.weaponFamilyId1);
        file.Int(elem.weaponFamilyId2);
    });
}

bool ComplexWeaponFamilyData::IsValid(ItemCategory mainWeaponItemCategory, ItemCategory subWeaponItemCategory) const {
    // The order within a pair doesn't matter: an element (3, 5) accepts main 3 with sub 5 and main
    // 5 with sub 3, but not 3 with 3. An empty list accepts nothing.
    return std::ranges::any_of(elems, [&](const ComplexWeaponFamilyElemData& elem) {
        const std::pair pair(elem.weaponFamilyId1, elem.weaponFamilyId2);
        return pair == std::pair(mainWeaponItemCategory, subWeaponItemCategory) ||
               pair == std::pair(subWeaponItemCategory, mainWeaponItemCategory);
    });
}

bool ComplexWeaponFamilyData::CanComplex(ItemCategory weaponItemCategory) const {
    // This tells only that the category occurs on either side of some pair. Whether two particular
    // weapons fit together needs IsValid.
    return std::ranges::any_of(elems, [&](const ComplexWeaponFamilyElemData& elem) {
        return elem.weaponFamilyId1 == weaponItemCategory || elem.weaponFamilyId2 == weaponItemCategory;
    });
}

bool MasterComplexWeaponFamilyData::CheckUsableWeapon(std::int32_t weaponFamilyId, ItemCategory mainWeaponItemCategory,
                                                      ItemCategory subWeaponItemCategory) const {
    const ComplexWeaponFamilyData* family = GetById(weaponFamilyId);
    // An ID for which no row is found makes every combination unusable instead of causing an
    // error.
    return family && family->IsValid(mainWeaponItemCategory, subWeaponItemCategory);
}

bool MasterComplexWeaponFamilyData::IsValid(ItemCategory mainWeaponItemCategory,
                                            ItemCategory subWeaponItemCategory) const {
    // The pair must be listed within a single family; an empty table gives false.
    return std::ranges::any_of(records, [&](const ComplexWeaponFamilyData& family) {
        return family.IsValid(mainWeaponItemCategory, subWeaponItemCategory);
    });
}

bool MasterComplexWeaponFamilyData::CanComplex(ItemCategory weaponItemCategory) const {
    return std::ranges::any_of(
        records, [&](const ComplexWeaponFamilyData& family) { return family.CanComplex(weaponItemCategory); });
}

} // namespace game
