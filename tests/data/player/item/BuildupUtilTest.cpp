/*
 * Checks the arithmetic of strengthening equipment: the experience a material yields, the
 * resulting level and price, the useful number of materials, and limit breaks. The fixture builds
 * small rarity, level cost, item and tool tables, and the tests pass items made from them to the
 * static functions of BuildupUtil. Expected values follow from those tables, so changing a row in
 * the constructor shifts results in several tests.
 */
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipLevelupData.h"
#include "data/master/equip/MasterEquipLimitBreakToolData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/player/item/BuildupUtil.h"
#include "data/player/item/UniqueItemData.h"

#include <limits>

#include <gtest/gtest.h>

namespace game {
namespace {

// Both gold and experience are capped at this value instead of overflowing.
constexpr std::int32_t mostGold = std::numeric_limits<std::int32_t>::max();

class BuildupUtilTest : public testing::Test {
protected:
    // The values are item IDs. Add numbers its rows from 1 in the order of the calls, so the
    // enumerators and the Add calls in the constructor must keep the same order.
    enum Item { Sword = 1, FireSword, Stone, FireStone, Plain, Jewel, Hammer, Statue };

    BuildupUtilTest() {
        // The first numbers after the ID are the maximum level, the gold for each material and the
        // base price of a limit break. A sword of rarity 1 thus stops at level 4 and pays 10 gold
        // for each stone.
        masterDatas.masterRarityBaseData->records = {
            {{1}, 4, 10, 500, 4, 2}, {{2}, 6, 1000, 5000, 4, 1}, {{3}, 90, 30, 900, 4, 5}};
        // Costs from each level to the next. There are more levels than the lowest rarity can reach.
        for (std::int32_t level = 1; level <= 8; ++level)
            masterDatas.masterEquipLevelupData->records.push_back({{7}, level, 100 * level});
        Add(ItemCategory::Sword, 1, 60, ElementalType::None, 7);
        Add(ItemCategory::Sword, 2, 60, ElementalType::Fire, 7);
        Add(ItemCategory::Buildup, 1, 100);
        Add(ItemCategory::Buildup, 2, 30, ElementalType::Fire);
        Add(ItemCategory::Specialty, 1, 0);
        Add(ItemCategory::Buildup, 2, 2'000'000'000);
        // The effect's 5 is the ID of the tool row below, which lists the categories the tool
        // accepts. The reference returned by Add must be used at once, as the next Add can
        // reallocate the records.
        Add(ItemCategory::Specialty, 1, 0).itemEffects[0] = {{}, CommandEffectType::EquipLimitBreakTool, 5, 0};
        Add(ItemCategory::Shield, 1, 0, ElementalType::None, 8); // no costs exist for level group 8
        masterDatas.masterEquipLimitBreakToolData->records = {{{5}, {{ItemCategory::Sword}}}};
    }

    ItemData& Add(ItemCategory category, std::int32_t rareRank, std::int32_t gainExp,
                  ElementalType element = ElementalType::None, std::int32_t levels = 0) {
        ItemData& item = masterDatas.masterItemData->records.emplace_back();
        item.id = static_cast<std::int32_t>(masterDatas.masterItemData->records.size());
        item.itemCategory = category;
        item.rareRank = rareRank;
        item.gainExp = gainExp;
        item.elementalType = element;
        item.equipLevelupId = levels;
        return item;
    }
    const ItemData& Get(Item item) const { return *masterDatas.masterItemData->GetById(item); }
    static std::shared_ptr<UniqueItemData> Make(Item item, std::int32_t buildup = 0, std::int32_t exp = 0,
                                                std::int32_t overLimit = 0, std::int32_t stack = 1) {
        auto made = std::make_shared<UniqueItemData>();
        made->itemId = item;
        made->buildup = buildup;
        made->Exp = exp;
        made->overLimit = overLimit;
        made->stack = stack;
        return made;
    }

    MasterDatas masterDatas;
};

TEST_F(BuildupUtilTest, MaterialExperienceDependsOnKindAndElement) {
    // A matching kind and a matching element each add 50 percent, and the bonus is added to these
    // rather than multiplied. A sword fed to a sword with bonus 10 gives 60 * 1.6 = 96, not 99.
    // Fractions are dropped: 30 * 1.55 = 46.5 becomes 46.
    const struct {
        Item equip, cost;
        std::int32_t bonus, exp;
    } cases[] = {{Sword, Stone, 0, 100},        {Sword, Sword, 0, 90},          {Sword, Sword, 10, 96},
                 {Sword, FireStone, 0, 30}, // the stone's element has no effect on an item without one
                 {FireSword, FireStone, 0, 45}, {FireSword, FireSword, 0, 120}, {FireSword, FireStone, 5, 46},
                 {Sword, Plain, 50, 0},         {Sword, Jewel, 100, mostGold}};
    for (const auto& [equip, cost, bonus, exp] : cases)
        EXPECT_EQ(BuildupUtil::CalcItemExp(Get(equip), Get(cost), bonus), exp) << equip << " " << cost << " " << bonus;
}

TEST_F(BuildupUtilTest, CalculatesBuildupResultAndPrice) {
    using Costs = std::vector<BlackSmithSelectItem>;
    // Buildup 0 counts as level 1, and experience is relative to the current level. For the mixed
    // stones, 2 * 100 + 3 * 30 = 290 points; 100 of them pay for level 2, and the remaining 190 of
    // 200 make 95 percent. The price is 2 * 10 + 3 * 1000 = 3020. Gold and experience count the
    // materials in full even if the level stops at its maximum.
    const struct {
        std::shared_ptr<UniqueItemData> equip;
        Costs costs;
        BuildupParams params; // gold, experience, level, percent, whether the maximum level is reached
    } cases[] = {
        {Make(Sword, 0, 25), {}, {0, 0, 1, 25, false}},
        {Make(Sword, 2, 133), {}, {0, 0, 2, 66, false}},
        {Make(Sword), {{Make(Stone), 1}}, {10, 100, 2, 0, false}},
        {Make(Sword, 1, 99), {{Make(Stone), 2}}, {20, 200, 2, 99, false}}, // 199 of the 200 points for the next level
        {Make(Sword), {{Make(Stone), 2}, {Make(FireStone), 3}}, {3020, 290, 2, 95, false}},
        {Make(Sword), {{Make(Stone), 6}}, {60, 600, 4, 0, true}},
        {Make(Sword, 1, 0, 1), {{Make(Stone), 6}}, {60, 600, 4, 0, false}}, // a limit break raises the maximum level
        {Make(Sword), {{Make(Stone), 60}}, {600, 6000, 4, 0, true}},
        {Make(Statue, 3, 10), {{Make(Stone), 5}}, {50, 500, 3, 0, false}},
        {Make(Sword), {{Make(FireStone), 3'000'000}, {Make(Stone), 1}}, {mostGold, 90'000'100, 4, 0, true}},
        {Make(Sword, 1, 50), {{Make(Jewel), 2}}, {2000, mostGold, 4, 0, true}},
    };
    // The statue keeps level 3 with 0 percent, since its level group has no costs. In the last two
    // cases the gold or the experience exceeds 32 bits. The jewels' capped experience still has
    // the sword's 50 points added to it, so the sum needs a wider type to reach level 4.
    for (const auto& [equip, costs, params] : cases) {
        const BuildupParams found = BuildupUtil::CalcBuildup(*equip, costs, masterDatas, 0);
        EXPECT_EQ(found, params) << found.costGold << " " << found.successExp << " " << found.buildUpLevel << " "
                                 << found.buildPercentage << " " << found.isLevelMax;
    }
}

TEST_F(BuildupUtilTest, LimitsMaterialsToTheUsefulNumber) {
    // The selected costs are those already chosen. The result is how many more of the added item
    // are useful, limited by its stack.
    const auto count = [&](const UniqueItemData& equip, std::vector<BlackSmithSelectItem> costs, Item added,
                           std::int32_t stack) {
        return BuildupUtil::GetBuildupSelectMaxCount(equip, costs, *Make(added, 0, 0, 0, stack), masterDatas, 0);
    };
    EXPECT_EQ(count(*Make(Sword), {}, Stone, 99), 6); // 6 stones yield the 100 + 200 + 300 points of three levels
    // Level 3 needs 300 points and 50 are present, so the missing 250 take three stones, rounded
    // up.
    EXPECT_EQ(count(*Make(Sword, 3, 50), {}, Stone, 99), 3);
    EXPECT_EQ(count(*Make(Sword, 3, 50), {}, Stone, 2), 2);
    // Five stones give 500 of the 600 points, which leaves room for one more.
    EXPECT_EQ(count(*Make(Sword), {{Make(Stone), 5}}, Stone, 99), 1);
    EXPECT_EQ(count(*Make(Sword), {{Make(Stone), 6}}, Stone, 99), 0);
    // A material without experience must give 0 rather than lead to a division by zero.
    EXPECT_EQ(count(*Make(Sword), {}, Plain, 99), 0);
    EXPECT_EQ(count(*Make(Sword), {{Make(Jewel), 2}}, Stone, 99), 0);
}

TEST_F(BuildupUtilTest, LimitBreakPriceIncreases) {
    const RarityBaseData* const rarity = masterDatas.masterRarityBaseData->GetById(2);
    // The price is the base price times the number of earlier limit breaks plus one: 5000 * 1,
    // then 5000 * 3. Without a rarity row the result is empty.
    EXPECT_EQ(BuildupUtil::CalcBuildupLimitBreak(0, rarity), (BuildupParams{5000, 0, 0, 0, false}));
    EXPECT_EQ(BuildupUtil::CalcBuildupLimitBreak(2, rarity), (BuildupParams{15'000, 0, 0, 0, false}));
    EXPECT_EQ(BuildupUtil::CalcBuildupLimitBreak(2, nullptr), BuildupParams());
    EXPECT_TRUE(BuildupUtil::IsEquipLimitBreakToolEnabled(Get(Hammer), Get(Sword), masterDatas));
    EXPECT_FALSE(BuildupUtil::IsEquipLimitBreakToolEnabled(Get(Hammer), Get(FireSword), masterDatas)); // too rare
    // The statue is a shield, which the tool's row doesn't list. The stone below has no limit
    // break effect at all.
    EXPECT_FALSE(BuildupUtil::IsEquipLimitBreakToolEnabled(Get(Hammer), Get(Statue), masterDatas));
    EXPECT_FALSE(BuildupUtil::IsEquipLimitBreakToolEnabled(Get(Stone), Get(Sword), masterDatas));
}

} // namespace
} // namespace game
