/*
 * Checks that a weapon pair matches in either order, but only within the family asked for, and
 * that an unknown family ID allows nothing.
 */
#include "data/master/equip/MasterComplexWeaponFamilyData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(MasterComplexWeaponFamilyData, AllowsPairsInEitherOrder) {
    using enum ItemCategory;
    MasterComplexWeaponFamilyData table;
    table.records.resize(2);
    table.records[0].id = 1;
    table.records[0].elems = {{Sword, Dagger}};
    table.records[1].id = 2;
    table.records[1].elems = {{Axe, Axe}, {Sword, Mallet}};
    EXPECT_TRUE(table.CheckUsableWeapon(1, Dagger, Sword));
    EXPECT_FALSE(table.CheckUsableWeapon(2, Sword, Dagger));
    EXPECT_FALSE(table.CheckUsableWeapon(3, Sword, Dagger));
    EXPECT_TRUE(table.IsValid(Mallet, Sword));
    // Sword occurs in two pairs but never with itself, so two swords are refused; a matching pair
    // such as the axes must be listed.
    EXPECT_FALSE(table.IsValid(Sword, Sword));
    EXPECT_TRUE(table.CanComplex(Mallet));
    EXPECT_FALSE(table.CanComplex(Bow));
}

} // namespace
} // namespace game
