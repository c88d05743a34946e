/*
 * Checks how worn equipment and appearance items are combined into the look of a character, and
 * how a loaded model follows changes of that look. Most tests put items into the two slot arrays
 * of UpdateAvatar with PutOn, call UpdateHumanAvatar and compare the model IDs in the resulting
 * HumanAvatarData. Appearance items win over equipment, a piece that covers several slots clears
 * the others, and underwear, hair and face come from the character itself. The last test goes
 * through UpdateHumanAvatarByCharacter instead and counts the loads that a change starts.
 */
#include "character/avatar/UpdateAvatar.h"
#include "character/load/LoadedCharacters.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/CharacterCustom.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/player/status/ActiveFieldBuff.h"

#include <map>

namespace game {
namespace {

using Slot = EquipsIndex;

// Creates an item with the same ID as its model. The ID of an armour model is also its ArmorType.
ItemData MakeWearable(ItemCategory category, std::int32_t equipFlags, std::int32_t model) {
    ItemData item;
    item.id = item.maleEquipDisplayId = model;
    item.itemCategory = category;
    item.equipFlags = equipFlags;
    return item;
}

// The flags of a piece that covers several slots are the sum of the single ones: kDress has 6 = 4
// + 2, as kCoat and kSkirt together, and kSuit adds the 8 of the head items. Likewise, kBow has
// the bits of both kSword and kShield. The tests keep pointers to these items, which works because
// they live as long as the program.
const ItemData kSword = MakeWearable(ItemCategory::Sword, 160, 21), kAxe = MakeWearable(ItemCategory::Axe, 160, 22),
               kShield = MakeWearable(ItemCategory::Shield, 144, 23), kBow = MakeWearable(ItemCategory::Bow, 176, 24),
               kGauntlet = MakeWearable(ItemCategory::Hands, 112, 11), kHelm = MakeWearable(ItemCategory::Helm, 8, 2),
               kHalfHelm = MakeWearable(ItemCategory::HalfHelm, 8, 4),
               kMask = MakeWearable(ItemCategory::FullFace, 8, 5),
               kHat = MakeWearable(ItemCategory::HeadAccessory, 8, 25), kCoat = MakeWearable(ItemCategory::Top, 4, 12),
               kDress = MakeWearable(ItemCategory::Body, 6, 3), kSuit = MakeWearable(ItemCategory::Suits, 14, 8),
               kSkirt = MakeWearable(ItemCategory::Bottom, 2, 1), kRing = MakeWearable(ItemCategory::Accessory, 1, 26);

class WornItems : public testing::Test {
protected:
    WornItems() {
        // Every armour table gets one row per ArmorType, with equal ID and type, so a model ID
        // alone decides how an item behaves. As the IDs start at 0 without gaps, records[12] is
        // also the row with ID 12.
        for (MasterAvatarArmorData* table :
             std::initializer_list<MasterAvatarArmorData*>{masters.masterAvatarTopData, masters.masterAvatarBottomData,
                                                           masters.masterAvatarHeadData, masters.masterAvatarHandData})
            for (int i = 0; i <= static_cast<int>(ArmorType::Max); ++i) {
                AvatarArmorData& row = table->records.emplace_back();
                row.id = i;
                row.armorType = static_cast<ArmorType>(i);
            }
        character.status = std::make_shared<CharacterStatus>();
        // These models show where no item covers the top or bottom. Together with the face and
        // hair below they are what a character without items looks like.
        character.innerTopId = 91;
        character.innerBottomId = 92;
        HumanAvatarData& base = character.saveHumanAvatar;
        base.faceId = 1;
        base.hairId = base.frontHairId = base.backHairId = base.addHairId = 2;
    }

    using Items = std::map<Slot, const ItemData*>;
    // Both arrays are cleared first, so nothing is left from an earlier call, including any
    // uniqueData. A test that needs uniqueData has to set it after PutOn.
    void PutOn(const Items& equipment, const Items& lookOnly) {
        for (const auto& [items, datas] :
             {std::pair(&equipment, &avatar.GetEquipDatas()), {&lookOnly, &avatar.GetAvatarDatas()}}) {
            *datas = {};
            for (const auto& [slot, item] : *items)
                (*datas)[static_cast<std::size_t>(slot)].itemData = item;
        }
    }

    // The loader is built from the four members before it and the avatar from the loader, so the
    // order of these declarations matters.
    MasterDatas masters;
    SaveData saveData;
    CharacterShadowManager shadows;
    MapManager map;
    CharacterLoader loader{shadows, map, masters, saveData};
    UpdateAvatar avatar{loader};
    CharacterData character;
    HumanAvatarData look;
};

TEST_F(WornItems, AppearanceItemsReplaceEquipmentVisually) {
    struct Case {
        Items equipment, lookOnly;
        std::vector<std::int32_t> seen; // model IDs: hands and weapons, head and hat, top and bottom, hair and face
    };
    // An appearance item pushes out equipment that shares any slot with it. In the case of kDress
    // with a cosmetic kSkirt, the skirt takes the bottom, so the whole dress goes and the inner
    // top 91 shows. Headgear decides on hair and face: kHelm keeps both, kHalfHelm hides the hair,
    // and kMask and kSuit hide both. A gauntlet in the weapon slot appears as a hand model, not as
    // a weapon.
    const Case cases[] = {
        {{}, {}, {0, 0, 0, 0, 0, 0, 91, 92, 2, 1}},
        {{{Slot::MainWeapon, &kSword}, {Slot::SubWeapon, &kShield}}, {}, {0, 21, 0, 23, 0, 0, 91, 92, 2, 1}},
        {{{Slot::MainWeapon, &kGauntlet}}, {}, {11, 0, 0, 0, 0, 0, 91, 92, 2, 1}},
        // The cosmetic bow needs both hands, so the shield is hidden.
        {{{Slot::SubWeapon, &kShield}}, {{Slot::MainWeapon, &kBow}}, {0, 24, 0, 0, 0, 0, 91, 92, 2, 1}},
        {{{Slot::MainWeapon, &kBow}}, {{Slot::SubWeapon, &kShield}}, {0, 0, 0, 23, 0, 0, 91, 92, 2, 1}},
        {{{Slot::Head, &kHelm}}, {}, {0, 0, 0, 0, 2, 0, 91, 92, 2, 1}},
        {{{Slot::Head, &kMask}}, {{Slot::Head, &kHelm}}, {0, 0, 0, 0, 2, 0, 91, 92, 2, 1}},
        {{{Slot::Head, &kHelm}}, {{Slot::Head, &kHat}}, {0, 0, 0, 0, 0, 25, 91, 92, 2, 1}},
        {{{Slot::Head, &kHalfHelm}}, {}, {0, 0, 0, 0, 4, 0, 91, 92, 0, 1}},
        {{{Slot::Head, &kMask}}, {}, {0, 0, 0, 0, 5, 0, 91, 92, 0, 0}},
        {{{Slot::Top, &kCoat}, {Slot::Bottom, &kSkirt}}, {}, {0, 0, 0, 0, 0, 0, 12, 1, 2, 1}},
        {{{Slot::Top, &kCoat}, {Slot::Bottom, &kSkirt}}, {{Slot::Top, &kDress}}, {0, 0, 0, 0, 0, 0, 3, 0, 2, 1}},
        {{{Slot::Top, &kDress}}, {{Slot::Bottom, &kSkirt}}, {0, 0, 0, 0, 0, 0, 91, 1, 2, 1}},
        {{{Slot::Head, &kHelm}}, {{Slot::Top, &kSuit}}, {0, 0, 0, 0, 0, 0, 8, 0, 0, 0}},
    };
    // The same look is reused for all cases, so a slot that is empty now must be reset and not
    // merely left alone. The index of the case is printed on failure.
    for (const Case& test : cases) {
        PutOn(test.equipment, test.lookOnly);
        avatar.UpdateHumanAvatar(look, character.humanAvatar, character, masters);
        const std::vector<std::int32_t> seen = {
            look.rightHandId,      look.mainWeapon.id, look.leftHandId, look.subWeapon.id, look.headId,
            look.headAccessory.id, look.topId,         look.bottomId,   look.hairId,       look.faceId};
        EXPECT_EQ(seen, test.seen) << &test - cases;
        EXPECT_EQ(character.humanAvatar.topId, look.topId);
    }
}

TEST_F(WornItems, PairedWeaponAppearsInTheOtherHand) {
    // This row ties model 24, the bow, to model 33. The other hand gets it although nothing is
    // equipped there.
    masters.masterAvatarWeaponSetData->records = {{{24}, 33}};
    PutOn({{Slot::MainWeapon, &kBow}}, {});
    avatar.UpdateHumanAvatar(look, look, character, masters);
    EXPECT_EQ(look.mainWeapon.id, 24);
    EXPECT_EQ(look.subWeapon.id, 33);
}

TEST_F(WornItems, ShowTwoWeaponsWithDualWieldAbility) {
    // One permitted pair: a sword in the main hand with an axe in the other. The test for kSword
    // below shows that two weapons outside the listed pair aren't shown together, even with the
    // ability.
    masters.masterComplexWeaponFamilyData->records = {{{1}, {{ItemCategory::Sword, ItemCategory::Axe}}}};
    AbilityEffectData effect;
    effect.id = 1;
    effect.targetExp = CharacterBuffTargetExpression::CharacterOrigin;
    effect.targetTerm = CharacterBuffTargetTerm::AddB;
    effect.targetParam = AbilityEffectParameter::DualWeaponEnabled;
    effect.add2 = 1;
    masters.masterAbilityEffectData->records = {effect};
    ActiveFieldBuff buff;
    // The buff refers to the ability effect above through the ID 1.
    buff.buffList.emplace_back().fieldBuffId = 1;
    const auto getSubWeapon = [&](const ItemData& subWeapon) {
        PutOn({{Slot::MainWeapon, &kSword}, {Slot::SubWeapon, &subWeapon}}, {});
        avatar.UpdateHumanAvatar(look, look, character, masters);
        EXPECT_EQ(look.mainWeapon.id, 21);
        return look.subWeapon.id;
    };
    EXPECT_EQ(getSubWeapon(kAxe), 0); // both weapons belong in the right hand
    character.status->fieldBuff = &buff;
    // The buff counts after the parameters are calculated anew; setting the pointer comes first.
    character.status->CalculateParameterAll(masters, saveData, {}, {});
    EXPECT_EQ(getSubWeapon(kAxe), 22);
    EXPECT_EQ(getSubWeapon(kShield), 23);
    EXPECT_EQ(getSubWeapon(kSword), 0); // a sword and an axe aren't a pair
}

TEST_F(WornItems, KeepCustomPositionAndColours) {
    masters.masterColorPaletteData->records = {{{5}, {9, 8, 7, 255}}};
    // Row 12 is the model of kCoat, so its default colour is looked up as palette row 5.
    masters.masterAvatarTopData->records[12].subColorIds = {5};
    PutOn({{Slot::Top, &kCoat}, {Slot::Accessory2, &kRing}}, {});
    const auto coat = std::make_shared<UniqueItemData>(), ring = std::make_shared<UniqueItemData>();
    // The unique data holds what belongs to one copy of an item, here the dye of the coat and the
    // position of the ring. Accessory2 ends up at index 1 of look.accessories.
    avatar.GetEquipDatas()[static_cast<std::size_t>(Slot::Top)].uniqueData = coat;
    avatar.GetEquipDatas()[static_cast<std::size_t>(Slot::Accessory2)].uniqueData = ring;
    ring->accessoryPosition = {1, 2, 3};
    avatar.UpdateHumanAvatar(look, look, character, masters);
    EXPECT_EQ(look.topSubColors[0], (engine::Color32{9, 8, 7, 255}));
    EXPECT_EQ(look.accessories[1].id, 26);
    EXPECT_EQ(look.accessories[1].position, ring->accessoryPosition);

    // Until this flag is set, the coat shows the palette colour even though it has unique data.
    // The coat is changed in place, so the next update sees the dye without another assignment.
    coat->SetCustomize(true);
    coat->dyeingColors[0] = {1, 1, 1, 255};
    avatar.UpdateHumanAvatar(look, look, character, masters);
    EXPECT_EQ(look.topSubColors[0], coat->dyeingColors[0]);
    PutOn({}, {});
    avatar.UpdateHumanAvatar(look, look, character, masters);
    EXPECT_EQ(look.topSubColors[0], engine::Color32(CharacterCustom::ColorsDefaultColor)); // the underwear's colour
}

TEST_F(WornItems, GetVisibleEquipDataReturnsTheShownItem) {
    masters.masterComplexWeaponFamilyData->records = {{{1}, {{ItemCategory::Sword, ItemCategory::Axe}}}};
    // The comparisons below are between pointers, so they check that the very item from the slot
    // is returned, not one that looks the same.
    const auto getVisible = [&](Slot slot, bool canDualWeapon) {
        return avatar.GetVisibleEquipData(masters, canDualWeapon)[static_cast<std::size_t>(slot)].itemData;
    };
    // The hat replaces the helm, while slots without an appearance item fall back to the
    // equipment.
    PutOn({{Slot::Head, &kHelm}, {Slot::Top, &kCoat}, {Slot::Accessory1, &kRing}}, {{Slot::Head, &kHat}});
    EXPECT_EQ(getVisible(Slot::Head, false), &kHat);
    EXPECT_EQ(getVisible(Slot::Top, false), &kCoat);
    EXPECT_EQ(getVisible(Slot::Accessory1, false), &kRing);

    // An axe belongs in the right hand. If it is equipped in the left hand, an appearance item for the left hand hides
    // it, but one for the right hand doesn't.
    PutOn({{Slot::SubWeapon, &kAxe}}, {{Slot::SubWeapon, &kShield}});
    EXPECT_EQ(getVisible(Slot::SubWeapon, true), &kShield);
    PutOn({{Slot::SubWeapon, &kAxe}}, {{Slot::MainWeapon, &kSword}});
    EXPECT_EQ(getVisible(Slot::SubWeapon, true), &kAxe);
}

TEST_F(LoadedCharacters, UpdateOnlyChangedEquipment) {
    LoadHuman();
    CharacterData& player = saveData.GetPlayer();
    // The character data starts out equal to the loaded look, so that later loads are due to the
    // changed equipment.
    player.humanAvatar = player.saveHumanAvatar = *look;
    player.innerTopId = player.innerBottomId = 1;
    masters.masterItemData->records = {MakeWearable(ItemCategory::Helm, 8, 1)};
    // HalfHelm is a type that hides the hair, which makes putting on the hat visible in two body
    // parts.
    masters.masterAvatarHeadData->records[0].armorType = ArmorType::HalfHelm;
    UserData userData;
    const auto helm = std::make_shared<UniqueItemData>();
    helm->uniqueId = 77;
    // ChangeEquip takes the unique ID 77. The bag leads from it to item 1, and the item table from
    // there to the head model 1.
    helm->itemId = 1;
    userData.inventory.bag.maxNum = 1;
    userData.inventory.bag.AddItem(helm);

    UpdateAvatar avatar(loader);
    const auto update = [&] {
        avatar.UpdateHumanAvatarByCharacter(chara, true, masters, saveData, userData);
        // The count is taken before LoadEverything finishes the loads, so it tells how many this
        // update left running. Afterwards isSeen can look at the finished model.
        const int count = loader.GetRunCount();
        LoadEverything();
        return count;
    };
    const auto isSeen = [&](BodyPartsType part) { return chara->modelObject->GetShapeByBodyParts(part) != nullptr; };
    update(); // applies the underwear's colours
    // With the same equipment a second update must not load anything.
    EXPECT_EQ(update(), 0);

    player.status->equipData.ChangeEquip(Slot::Head, 77);
    EXPECT_EQ(update(), 1);
    EXPECT_TRUE(isSeen(BodyPartsType::Head));
    EXPECT_FALSE(isSeen(BodyPartsType::Hair));
    EXPECT_EQ(update(), 0);

    player.status->equipData.ChangeEquip(Slot::Head, 0);
    EXPECT_EQ(update(), 2); // loads the front and back hair
    EXPECT_FALSE(isSeen(BodyPartsType::Head));
    EXPECT_TRUE(isSeen(BodyPartsType::Hair));
    EXPECT_EQ(look->hairId, 1);

    player.status->equipData.ChangeEquip(Slot::Head, 77);
    update();
    player.status->equipData.ChangeEquip(Slot::Head, 0);
    // Called directly and not through update, so that the two hair loads stay unfinished.
    avatar.UpdateHumanAvatarByCharacter(chara, true, masters, saveData, userData);
    player.status->equipData.ChangeEquip(Slot::Head, 77); // changes the hat while the hair is still loading
    // One load remains, that of the hat. The two hair loads no longer count, and hair that arrived
    // late would show through the hat.
    EXPECT_EQ(update(), 1);
    EXPECT_FALSE(isSeen(BodyPartsType::Hair));
}

} // namespace
} // namespace game
