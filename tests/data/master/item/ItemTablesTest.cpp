/*
 * Checks how item, item box and recipe tables turn stored rows into values that the game can use.
 * The item and recipe tests write old file layouts by hand and compare the loaded fields, so the
 * order of the writes is the file format itself. The item box test fills its records directly and
 * replaces the random engine with a scripted one, which makes each draw predictable. The equipment
 * test needs no table, since the answers come from an item's category and flags alone.
 */
#include "core/BuildBytes.h"
#include "core/const/EquipmentTypes.h"
#include "data/master/item/MasterItemBoxData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "platform/math/RandomEngine.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// A potion with a different number in each field. The first version contains unused zeros.
std::vector<std::uint8_t> BuildOldItem(std::int32_t version) {
    // Fields have no names or tags in the file, so a write that is moved, dropped or given another
    // width shifts whatever follows it. The four leading numbers end with the row count 1 and the
    // id 42.
    return BuildBytes([=](ByteArrayOutputStream& out) {
        const auto shorts = [&](std::initializer_list<std::int16_t> values) {
            for (const std::int16_t value : values)
                out.WriteShort(value);
        };
        const auto ints = [&](std::initializer_list<std::int32_t> values) {
            for (const std::int32_t value : values)
                out.WriteInt(value);
        };
        ints({0, version, 1, 42});
        out.WriteCompressedUTF16("Potion");
        out.WriteCompressedUTF16("Heals");
        shorts({0, 300, -1});
        out.WriteByte(16);
        shorts({0, 9, 5, -3});
        if (version == 1)
            ints({2});
        else
            out.WriteByte(2);
        out.WriteBool(true);
        // Version 1 stores the bag slots (7) here and no element, while version 2 stores an
        // element byte and no bag slots. A field that the version lacks must get its default when
        // read: None for the element, 1 for the bag slots.
        if (version == 1) {
            ints({0, 0, 0, 7});
            shorts({0});
        } else {
            out.WriteByte(4);
        }
        ints({1, 2, 3, 4, 5});
        shorts({-1, 0, 0, 0, 0, 6, 0, 0, 0, 0, 0, 8});
        ints({11, 12, 13, 14, 15});
        if (version == 1)
            ints({0, 0});
        shorts({1500, 250});
        out.WriteByte(3);
        shorts({1019});
        ints({77});
        // The second effect value exists only from version 2 on, so version 1 must read it as 0.
        if (version > 1)
            ints({78});
        ints({99});
    });
}

TEST(MasterItemData, ReadsOldItems) {
    for (const std::int32_t version : {1, 2}) {
        MasterItemData table;
        ASSERT_TRUE(table.LoadBinary(BuildOldItem(version)));
        const ItemData& item = *table.GetById(42);
        EXPECT_EQ(item.explanation, "Heals");
        EXPECT_EQ(item.itemCategory, ItemCategory::Cosume);
        EXPECT_EQ(item.favorability, -3);
        EXPECT_EQ(static_cast<int>(item.bazarCurrency), 2);
        EXPECT_EQ(item.bagSlotConsumption, version == 1 ? 7 : 1);
        EXPECT_EQ(item.elementalType, version == 1 ? ElementalType::None : ElementalType::Wind);
        EXPECT_EQ(item.status.magicDefense, 5);
        EXPECT_EQ(item.status.attackElemental.fire, -1);
        EXPECT_EQ(item.status.defenseElemental.primaMateria, 8);
        EXPECT_EQ(item.equipMaxstateId, 15);
        // The file holds 1500 as a short and the getter divides it into 1.5, so the stored unit is
        // a thousandth of the returned one.
        EXPECT_EQ(item.GetNoteIntervalTime(), 1.5f);
        EXPECT_EQ(item.itemEffects[0].type, CommandEffectType::ItemBoxId);
        EXPECT_EQ(item.itemEffects[0].value2, version == 1 ? 0 : 78);
        EXPECT_EQ(item.gainExp, 99);
        EXPECT_EQ(item.GetMaxStack(), 9999);
    }
}

TEST(ItemData, CategoryDeterminesEquipmentSlot) {
    using enum ItemCategory;
    // The two Hands rows differ only in their flags: 112 (64 + 32 + 16) gives the main weapon slot
    // and 64 gives none, yet both count as weapons. The slot therefore needs the flags, while the
    // weapon and armor answers hold without a slot.
    const struct {
        ItemCategory category;
        std::int32_t equipFlags;
        EquipsIndex index;
        bool isWeapon, isArmor;
    } cases[] = {
        {Hands, 112, EquipsIndex::MainWeapon, true, false},  {Hands, 64, EquipsIndex::None, true, false},
        {Sword, 160, EquipsIndex::MainWeapon, true, false},  {Dagger, 144, EquipsIndex::SubWeapon, true, false},
        {Shield, 80, EquipsIndex::SubWeapon, false, true},   {Suits, 70, EquipsIndex::Top, false, true},
        {HeadAccessory, 72, EquipsIndex::Head, false, true}, {Cosume, 0, EquipsIndex::None, false, false},
    };
    for (const auto& [category, equipFlags, index, isWeapon, isArmor] : cases) {
        ItemData item;
        item.itemCategory = category;
        item.equipFlags = equipFlags;
        EXPECT_EQ(item.GetEquipIndex(), index) << equipFlags;
        EXPECT_EQ(item.IsWeapon(), isWeapon) << equipFlags;
        EXPECT_EQ(item.IsArmor(), isArmor) << equipFlags;
    }
    // The expected conflicts follow the bits that two items have in common. The shield's 80 is 64
    // + 16 and the sword's 160 is 128 + 32, which share nothing; the great sword's 176 is 128 + 32
    // + 16 and shares 16 with the shield.
    ItemData shield, sword, greatSword;
    shield.equipFlags = 80;
    sword.equipFlags = 160;
    greatSword.equipFlags = 176;
    EXPECT_FALSE(sword.IsConflictParts(shield));
    EXPECT_TRUE(greatSword.IsConflictParts(shield));
    EXPECT_TRUE(shield.IsConflictPartsByIndex(1));
    for (const std::int32_t index : {-1, 0, 5})
        EXPECT_FALSE(shield.IsConflictPartsByIndex(index)) << index;
}

// Hands out a prepared list of numbers in order. Reading past the end throws from at(), so a case
// also fails if the draw asks for more numbers than it lists.
class FixedNumbers : public RandomEngine {
public:
    explicit FixedNumbers(std::vector<std::uint32_t> numbers) : _numbers(std::move(numbers)) {}
    std::uint32_t Next() override { return _numbers.at(_next++); }

private:
    std::vector<std::uint32_t> _numbers;
    std::size_t _next = 0;
};

TEST(MasterItemBoxData, DrawsGroupFirstThenRewardByWeight) {
    MasterItemBoxData table;
    const auto add = [&](std::int32_t box, std::int32_t group, std::int32_t weight, std::int32_t reward) {
        ItemBoxData row;
        row.id = box;
        row.groupId = group;
        row.weight = weight;
        row.questRewardId = reward;
        table.records.push_back(row);
    };
    // Box 1 has rows in group 0 next to groups 3 and 5, box 2 has group 0 alone, and box 3 has a
    // single row of weight 0.
    add(1, 0, 1, 10);
    add(1, 3, 1, 11);
    add(1, 3, 3, 12);
    add(1, 5, 2, 13);
    add(2, 0, 1, 20);
    add(2, 0, 1, 21);
    add(3, 1, 0, 30);
    // In box 1 the first number picks the group: 99 leads to group 3, 100 to group 5, and 299 back
    // to group 3, as its remainder by 200 is 99. The second number runs through the weights: group
    // 3 has 1 + 3 = 4, so 0 gives reward 11, 3 gives 12, and 4 wraps to 0 and gives 11 again. Box
    // 2 has one number only, so group 0 alone must cost no group draw.
    const struct {
        std::int32_t box;
        std::vector<std::uint32_t> numbers;
        std::int32_t reward; // 0: no reward
    } cases[] = {
        {1, {99, 0}, 11}, {1, {99, 3}, 12}, {1, {100, 1}, 13}, {1, {299, 4}, 11}, {2, {1}, 21}, {3, {0}, 0}, {4, {}, 0},
    };
    for (const auto& [box, numbers, reward] : cases) {
        // A new engine for each case starts again at the first number.
        FixedNumbers engine(numbers);
        const ItemBoxData* drawn = table.Lottery(box, engine);
        EXPECT_EQ(drawn ? drawn->questRewardId : 0, reward) << box;
    }
}

TEST(MasterRecipeData, CountsTheMaterialsOfOldRecipes) {
    MasterRecipeData table;
    ASSERT_TRUE(table.LoadBinary(BuildBytes([](ByteArrayOutputStream& out) {
        for (const std::int32_t value : {0, 1, 1, 42})
            out.WriteInt(value);
        out.WriteCompressedUTF16("Soup");
        out.WriteCompressedUTF16("");
        // After three single values come pairs of material id and amount: (5, 2), (0, 0) and (9,
        // 1).
        for (const std::int32_t value : {100, 1, 30, 5, 2, 0, 0, 9, 1})
            out.WriteInt(value);
    })));
    const RecipeData& recipe = *table.GetById(42);
    EXPECT_EQ(recipe.materialItemIds, (std::vector{5, 0, 9}));
    EXPECT_EQ(recipe.materialItemNums, (std::vector{2, 0, 1}));
    // The unused middle pair keeps its place in both lists but isn't counted, so the count is 2
    // while the lists have 3 entries.
    EXPECT_EQ(recipe.materialItemNum, 2);
}

} // namespace
} // namespace game
