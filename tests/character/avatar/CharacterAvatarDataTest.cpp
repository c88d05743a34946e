/*
 * Checks how the avatar descriptions of characters, enemies, mounts and gimmicks are built from
 * master data. The tests fill the tables they need, construct the avatar data and read it back
 * through the getters that the kinds share. An enemy is built in two steps: the constructor
 * resolves its weapons, and SetCoordinate later supplies the human appearance.
 */
#include "character/avatar/CharacterAvatarData.h"
#include "data/master/MasterDatas.h"
#include "data/master/MasterEnemyData.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterColorPaletteData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

constexpr engine::Color32 kClubColor{0, 0, 200, 255}, kUndyed{255, 255, 255, 0};

TEST(CharacterAvatarData, CopiesAppearanceFromTheMasterTable) {
    MasterDatas masterDatas;
    CoordinateData& row = masterDatas.masterCoordinateData->records.emplace_back();
    row.id = 4;
    row.humanAvatar.gender = GenderType::Female;
    row.humanAvatar.topId = 9;
    const CharacterCoordinateAvatarData guard(4, masterDatas), unknown(5, masterDatas);
    EXPECT_EQ(guard.GetId(), 4);
    EXPECT_EQ(guard.GetGender(), GenderType::Female);
    EXPECT_TRUE(guard.IsHuman());
    // The avatar holds its own copy, so a change of clothes must not reach the master row that
    // other characters may be built from.
    guard.GetHumanAvatar()->topId = 0; // changes the clothes
    EXPECT_EQ(row.humanAvatar.topId, 9);
    // An ID without a row still yields a human avatar, so callers get an object and not null.
    EXPECT_TRUE(unknown.GetHumanAvatar());
}

TEST(CharacterAvatarData, EnemyGetsWeaponsBeforeItsAppearance) {
    MasterDatas masterDatas;
    AvatarWeaponData& club = masterDatas.masterAvatarWeaponData->records.emplace_back();
    club.id = 7;
    club.subColorIds = {3};
    ColorPaletteData& palette = masterDatas.masterColorPaletteData->records.emplace_back();
    palette.id = 3;
    palette.color = kClubColor;
    EnemyData orc;
    orc.id = 12;
    // Weapon 7 is resolved through two tables: its colour ID 3 leads to the palette row with
    // kClubColor. The club names one colour, so the second place stays kUndyed. The 0 leaves the
    // other hand empty.
    orc.weaponIds = {7, 0};
    CharacterEnemyAvatarData enemy(orc, {}, masterDatas);
    EXPECT_EQ(enemy.GetId(), 12);
    EXPECT_EQ(enemy.GetMainWeapon().subColors, (AvatarSubColors{kClubColor, kUndyed}));
    EXPECT_EQ(enemy.GetSubWeapon().id, 0);
    // Until SetCoordinate is called, the enemy has no coordinate or human avatar, and code that
    // reads them has to expect null.
    EXPECT_FALSE(enemy.IsHuman() || enemy.GetCoordinate() || enemy.GetHumanAvatar());

    CoordinateData coordinate;
    coordinate.humanAvatar.gender = GenderType::Female;
    enemy.SetCoordinate(coordinate, masterDatas);
    EXPECT_EQ(enemy.GetGender(), GenderType::Female);
    EXPECT_TRUE(enemy.IsHuman());
}

TEST(CharacterAvatarData, MountHasItsOwnModelAndMotions) {
    AvatarRideData horse;
    horse.id = 3;
    horse.modelPath = "horse";
    horse.motionPath = "gallop";
    const CharacterRideAvatarData ride(horse);
    EXPECT_TRUE(ride.IsRide());
    EXPECT_FALSE(ride.IsHuman());
    EXPECT_EQ(ride.GetId(), 3);
    // A mount has the Coordinate type and a coordinate, yet isn't human, so neither of these can
    // stand in for IsHuman.
    EXPECT_EQ(ride.GetAvatarType(), CharacterAvatarType::Coordinate);
    EXPECT_EQ(ride.GetCoordinate()->animationGroupPath, "gallop");
    EXPECT_EQ(CharacterGimmickAvatarData(1, "chest", ModelCategory::Gimmick).GetMainWeapon().scale.x, 1);
}

} // namespace
} // namespace game
