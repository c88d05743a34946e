/*
 * Checks the helpers that find the master row of an avatar part and fill in its default colours.
 * The fixture gives the row in each table the same ID 7 but other contents, so a result reveals
 * which table was read. Colours are resolved in two steps, from the row to a list of colour IDs
 * and from there to the palette. ModifyHumanAvatar applies this to a whole look and also adds the
 * second weapon of a pair.
 */
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarAccessoryData.h"
#include "data/master/avatar/MasterAvatarArmorData.h"
#include "data/master/avatar/MasterAvatarWeaponData.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/CharacterCustom.h"
#include "data/player/HumanAvatarData.h"
#include "data/player/UpdateAvatarUtil.h"

#include <gtest/gtest.h>

namespace game {
namespace {

constexpr engine::Color32 kRedDye{200, 0, 0, 255}, kBlueDye{0, 0, 200, 255};

// Adds a row with ID 7 to each avatar table. The rows differ in armour type or colours, so that the tests can tell
// which table was used.
class AvatarItem : public testing::Test {
protected:
    AvatarItem() {
        const auto addArmor = [](MasterAvatarArmorData& table, ArmorType type) {
            AvatarArmorData& row = table.records.emplace_back();
            row.id = 7;
            row.armorType = type;
            // The first colour ID repeats the armour type, so a row of type Suits starts with 8
            // and one of type Hands with 11. IDs 1 and 2 are the same in every armour row.
            row.subColorIds = {static_cast<int>(type), 1, 2};
        };
        addArmor(*masterDatas.masterAvatarTopData, ArmorType::Suits);
        addArmor(*masterDatas.masterAvatarBottomData, ArmorType::Bottom);
        addArmor(*masterDatas.masterAvatarHeadData, ArmorType::HalfHelm);
        addArmor(*masterDatas.masterAvatarHandData, ArmorType::Hands);
        // A generic lambda, since the weapon and accessory tables are of different types, unlike
        // the armour tables.
        const auto addAttachment = [](auto& table, std::vector<std::int32_t> subColorIds) {
            auto& row = table.records.emplace_back();
            row.id = 7;
            row.subColorIds = subColorIds;
        };
        addAttachment(*masterDatas.masterAvatarWeaponData, {20, 1});
        addAttachment(*masterDatas.masterAvatarAccessoryData, {30});
        for (const auto& [id, color] :
             {std::pair{1, kRedDye}, {2, kBlueDye}, {8, kBlueDye}, {20, kBlueDye}, {30, kRedDye}}) {
            masterDatas.masterColorPaletteData->records.emplace_back().id = id;
            masterDatas.masterColorPaletteData->records.back().color = color;
        }
    }

    MasterDatas masterDatas;
};

TEST_F(AvatarItem, IsFoundInTheTableOfItsKind) {
    struct Case {
        ItemCategory item;
        AvatarDataCategory category;
        ArmorType armor;
        std::int32_t firstColor;
    };
    // The armour type comes from the row and not from the item's category: a Top finds the Suits
    // row in the top table, and a FullFace finds the HalfHelm row in the head table. Weapons and
    // accessories have no armour type and report Max. Furniture has no avatar table, so it falls
    // back to Armor with type Max and colour 0.
    for (const auto& [item, category, armor, firstColor] : {
             Case{ItemCategory::Top, AvatarDataCategory::Armor, ArmorType::Suits, 8},
             Case{ItemCategory::Suits, AvatarDataCategory::Armor, ArmorType::Suits, 8},
             Case{ItemCategory::Bottom, AvatarDataCategory::Armor, ArmorType::Bottom, 1},
             Case{ItemCategory::FullFace, AvatarDataCategory::Armor, ArmorType::HalfHelm, 4},
             Case{ItemCategory::Hands, AvatarDataCategory::Armor, ArmorType::Hands, 11},
             Case{ItemCategory::Sword, AvatarDataCategory::Weapon, ArmorType::Max, 20},
             Case{ItemCategory::Shield, AvatarDataCategory::Weapon, ArmorType::Max, 20},
             Case{ItemCategory::HeadAccessory, AvatarDataCategory::Accessory, ArmorType::Max, 30},
             Case{ItemCategory::Furniture, AvatarDataCategory::Armor, ArmorType::Max, 0},
         }) {
        ItemData data;
        data.itemCategory = item;
        EXPECT_EQ(UpdateAvatarUtil::GetAvatarCategory(data), category) << static_cast<int>(item);
        EXPECT_EQ(UpdateAvatarUtil::GetAvatarArmorType(data, 7, masterDatas), armor) << static_cast<int>(item);
        EXPECT_EQ(UpdateAvatarUtil::GetAvatarColorId(data, 7, masterDatas, 0), firstColor) << static_cast<int>(item);
        // The longest rows have three colours, at indices 0 to 2, so index 3 is past the end for
        // all of them and must give 0.
        EXPECT_EQ(UpdateAvatarUtil::GetAvatarColorId(data, 7, masterDatas, 3), 0);
        EXPECT_EQ(UpdateAvatarUtil::GetAvatarColorIdArray(data, 8, masterDatas), nullptr); // no such row
    }
}

TEST_F(AvatarItem, HasDefaultColoursUntilDyed) {
    // The value none marks a place that still needs its default. The value dyed is a colour of its
    // own despite its alpha of 0 and must be kept.
    constexpr engine::Color32 none = CharacterCustom::ServerDefaultSubColor, dyed{255, 255, 255, 0};
    HumanAvatarData look;
    look.topId = look.mainWeapon.id = look.accessories[2].id = 7;
    look.topSubColors = {none, none};
    look.mainWeapon.subColors = {dyed, none};
    look.accessories[2].subColors = {none, none};
    look.bottomSubColors = {none, none}; // no bottom is worn
    for (int i = 0; i < 2; ++i) {        // the second time changes nothing
        UpdateAvatarUtil::ModifyHumanAvatar(look, masterDatas);
        // The top row lists 8, 1 and 2, and the first two become blue and red. The weapon row
        // lists 20 and 1, but its first place was already set, so just the second turns red. The
        // accessory row has one colour, which leaves its second place at none.
        EXPECT_EQ(look.topSubColors, (AvatarSubColors{kBlueDye, kRedDye}));
        EXPECT_EQ(look.mainWeapon.subColors, (AvatarSubColors{dyed, kRedDye}));
        EXPECT_EQ(look.accessories[2].subColors, (AvatarSubColors{kRedDye, none}));
        EXPECT_EQ(look.bottomSubColors, (AvatarSubColors{none, none}));
    }
}

TEST_F(AvatarItem, PairedWeaponSetsTheOtherHand) {
    AvatarWeaponSetData& set = masterDatas.masterAvatarWeaponSetData->records.emplace_back();
    set.id = 5;
    set.setWeaponId = 7;
    HumanAvatarData look;
    look.mainWeapon.id = 5;
    // The places must hold the default marker, or they would count as dyed and keep their colour.
    look.subWeapon.subColors.fill(CharacterCustom::ServerDefaultSubColor);
    UpdateAvatarUtil::ModifyHumanAvatar(look, masterDatas);
    // The pair is resolved before the colours, so weapon 7 also gets the blue and red of its own
    // row, 20 and 1.
    EXPECT_EQ(look.subWeapon.id, 7);
    EXPECT_EQ(look.subWeapon.subColors, (AvatarSubColors{kBlueDye, kRedDye}));

    // A weapon that is already in the other hand is kept, even if the main weapon has a partner.
    look.subWeapon.id = 6;
    UpdateAvatarUtil::ModifyHumanAvatar(look, masterDatas);
    EXPECT_EQ(look.subWeapon.id, 6);
}

} // namespace
} // namespace game
