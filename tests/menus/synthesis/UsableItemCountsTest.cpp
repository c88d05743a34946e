/*
 * Checks how many items of a bag are free for synthesis and how often a recipe can be made from
 * them. Both tests fill a bag and the item tables by hand, build the counts from them once and
 * then query the result, so no server or menu is involved.
 */
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/player/SaveData.h"
#include "data/player/item/ItemBag.h"
#include "menus/synthesis/UsableItemCounts.h"

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

// The two honey stacks add up to 8. For {3, 2}, 9 / 3 = 3 and 8 / 2 = 4, so the apples limit the
// result to 3; for {2, 3}, 8 / 3 rounds down to 2. An ID of 0 marks an unused place and is
// skipped, a material missing from the bag gives 0, and a recipe without materials gives -1.
TEST(UsableItemCounts, ScarcestMaterialLimitsSynthesis) {
    constexpr std::int32_t apple = 1, honey = 2, salt = 3;
    MasterDatas tables;
    ItemBag bag;
    for (const auto& [id, stack] : {std::pair{apple, 9}, {honey, 5}, {honey, 3}}) {
        tables.masterItemData->records.emplace_back().id = id;
        const auto item = std::make_shared<UniqueItemData>();
        item->itemId = id;
        item->stack = stack;
        bag.items.push_back(item);
    }
    const UsableItemCounts counts(bag, SaveData(), tables);

    const struct {
        std::vector<std::int32_t> materials, needed;
        std::int32_t most;
    } cases[] = {
        {{apple, honey}, {3, 2}, 3}, {{apple, honey}, {2, 3}, 2}, {{apple, 0}, {4, 0}, 2},
        {{apple, salt}, {1, 1}, 0},  {{0, 0}, {0, 0}, -1},
    };
    for (const auto& [materials, needed, most] : cases) {
        RecipeData recipe;
        recipe.materialItemIds = materials;
        recipe.materialItemNums = needed;
        EXPECT_EQ(counts.GetMostAtOnce(recipe), most) << testing::PrintToString(needed);
    }
}

TEST(UsableItemCounts, ExcludesWhatIsInUse) {
    constexpr std::int32_t opal = 1, sword = 2;
    MasterDatas tables;
    ItemBag bag;
    // The returned reference points to the shared item and not into the vector, so it stays valid
    // when the bag grows. IDs count up from 1.
    const auto add = [&](std::int32_t id, std::int32_t stack) -> UniqueItemData& {
        UniqueItemData& item = *bag.items.emplace_back(std::make_shared<UniqueItemData>());
        item.uniqueId = std::ssize(bag.items);
        item.itemId = id;
        item.stack = stack;
        return item;
    };
    tables.masterItemData->records.resize(2);
    tables.masterItemData->records[0].id = opal;
    tables.masterItemData->records[0].itemCategory = ItemCategory::EquipSlotCore;
    tables.masterItemData->records[1].id = sword;
    const std::int64_t cores = add(opal, 5).uniqueId;
    add(sword, 1).itemSlotDatas.resize(2);
    for (ItemSlotData& slot : bag.items.back()->itemSlotDatas)
        slot.uniqueId = cores;
    add(sword, 1).locked = true;
    add(sword, 1);
    const UsableItemCounts counts(bag, SaveData(), tables);
    // Two of the 5 opals sit in the first sword's slots, which leaves 3. Of the three swords, the
    // one holding opals and the locked one don't count.
    EXPECT_EQ(counts.Get(opal), 3);
    EXPECT_EQ(counts.Get(sword), 1);
}

} // namespace
} // namespace game
