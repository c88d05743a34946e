/*
 * Checks the arithmetic behind the skill menu: texts for tenths, the cost of a skill in a deck,
 * the price of level-ups and the slots of a deck. For the prices, the fixture builds a cost table
 * with AddLevel and the player's means with Have, and CountLevels asks how many levels these can
 * pay for.
 */
#include "data/master/MasterDatas.h"
#include "data/master/skill/MasterSkillLevelUpData.h"
#include "data/master/skill/SkillData.h"
#include "data/player/item/Inventory.h"
#include "data/player/item/TradeData.h"
#include "data/player/status/SkillDeck.h"
#include "menus/skill/SkillNumbers.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(SkillNumbers, FormatTenths) {
    // -2 is the delicate case: its whole part is 0, which has no sign of its own, yet the text
    // must be "-0.2".
    for (const auto& [tenths, text] :
         {std::pair{343, "34.3"}, {0, "0.0"}, {-2, "-0.2"}, {-15, "-1.5"}, {8100, "810.0"}})
        EXPECT_EQ(FormatTenths(tenths), text);
}

TEST(SkillNumbers, CostIsWholeSecondsUpTo99) {
    const auto getCost = [](std::int32_t cast, std::int32_t effect) {
        SkillData skill;
        skill.castMsTime = cast;
        skill.effectMsTime = effect;
        return GetSkillCost(skill);
    };
    EXPECT_EQ(getCost(2600, 500), 3);
    // The times are added before rounding down: 700 + 1300 = 2000 ms gives 2, while rounding each
    // first would give 1. The last case is 120 seconds, cut to 99.
    EXPECT_EQ(getCost(700, 1300), 2);
    EXPECT_EQ(getCost(400, 599), 0);
    EXPECT_EQ(getCost(100'000, 20'000), 99);
}

class SkillPrices : public testing::Test {
protected:
    SkillPrices() { skill.levelupId = 7; }

    struct Material {
        std::int32_t id, num;
    };
    // The level is the one reached by paying. The middle material has id 0 and the number 99: it
    // is an empty entry and must not count, or no level here could be paid for.
    void AddLevel(std::int32_t level, std::int32_t gold, Material first, Material second = {}) {
        SkillLevelUpData row;
        row.id = skill.levelupId;
        row.level = level;
        row.zell = gold;
        row.materialItemIds = {first.id, 0, second.id};
        row.materialItemNums = {first.num, 99, second.num};
        tables.masterSkillLevelUpData->records.push_back(row);
    }
    void Have(std::int32_t gold, std::initializer_list<Material> items) {
        inventory.gold.money = gold;
        std::int64_t uniqueId = 0;
        for (const auto& [id, num] : items) {
            ItemDataPacketParameter item;
            item.itemUniqueId = ++uniqueId;
            item.itemId = id;
            item.itemStack = num;
            inventory.bag.AddItem(item);
        }
    }
    std::int32_t CountLevels(std::int32_t from) const {
        return GetSkillLevelUpMaxCount(skill, from, tables, inventory);
    }

    MasterDatas tables;
    SkillData skill;
    Inventory inventory;
};

TEST_F(SkillPrices, AddUpOverTheLevels) {
    AddLevel(2, 100, {5, 3});
    AddLevel(3, 200, {5, 4}, {6, 1});
    AddLevel(4, 0, {6, 1});
    Have(300, {{5, 7}, {6, 2}});
    // The means match the sum exactly: 100 + 200 + 0 gold, 3 + 4 of item 5 and 1 + 1 of item 6.
    EXPECT_EQ(CountLevels(1), 3);
    EXPECT_EQ(CountLevels(3), 1);
    EXPECT_EQ(CountLevels(4), 0); // level 4 is the maximum

    // The 3 is a number of levels, not a target level: two of item 6 are needed only if level 4 is
    // included.
    const TradeData cost = CreateSkillLevelUpCost(skill, 1, 3, tables);
    EXPECT_EQ(cost.gold, 300);
    ASSERT_EQ(cost.items.size(), 2u);
    EXPECT_EQ(cost.items[0]->itemId, 5);
    EXPECT_EQ(cost.items[0]->stack, 7);
    EXPECT_EQ(cost.items[1]->stack, 2);

    // 299 gold pays for level 2 but not for level 3. Level 4 costs no gold, but can't be reached
    // by skipping level 3.
    inventory.gold.money = 299;
    EXPECT_EQ(CountLevels(1), 1);
    inventory.gold.money = 99;
    EXPECT_EQ(CountLevels(1), 0);
}

TEST_F(SkillPrices, LimitLevelsToMaterialsAndCostTable) {
    AddLevel(2, 10, {5, 3});
    AddLevel(3, 10, {5, 4});
    AddLevel(5, 10, {5, 1}); // the cost of level 4 is missing
    Have(1000, {{5, 6}});
    // Six of item 5 cover the 3 for level 2, but not the 3 + 4 = 7 for both levels.
    EXPECT_EQ(CountLevels(1), 1);
    Have(1000, {{5, 94}});
    // Gold and material would suffice for more, but counting stops at the gap before level 5.
    EXPECT_EQ(CountLevels(1), 2);
    skill.levelupId = 0;
    EXPECT_EQ(CountLevels(1), 0);
}

TEST(SkillDeck, AddFillsGapsAndRemoveClosesThem) {
    SkillDeck deck;
    deck.skillIds = {1, 2, 0, 3, 0, 0};
    // The first 0 is filled and the 3 behind it stays in place. Removing moves later skills
    // forward and adds a 0 at the end, so the number of slots stays 6.
    deck.AddSkill(9);
    EXPECT_EQ(deck.skillIds, (std::vector{1, 2, 9, 3, 0, 0}));
    deck.RemoveSkill(2);
    EXPECT_EQ(deck.skillIds, (std::vector{1, 9, 3, 0, 0, 0}));
    deck.RemoveSkill(8);
    EXPECT_EQ(deck.CountSkills(), 3);
    deck.skillIds = {1, 2};
    // A full deck ignores the new skill and doesn't grow.
    deck.AddSkill(9);
    EXPECT_EQ(deck.skillIds, (std::vector{1, 2}));
}

} // namespace
} // namespace game
