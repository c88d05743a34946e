/*
 * Checks the order that ExecuteItemSort gives a bag for different sort types. The fixture fills
 * the item table and a bag whose items tie on many keys, and Sort reduces the sorted bag to unique
 * IDs for comparison. Sorting changes the bag in place, so successive calls start from the
 * previous order. The last test varies the network version in the config, which affects total
 * power.
 */
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/item/ItemBag.h"
#include "data/player/item/ItemSort.h"
#include "data/player/item/ItemSortType.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using ItemOrder = std::vector<std::int64_t>; // unique IDs

class ItemSortTest : public testing::Test {
protected:
    ItemSortTest() {
        // AddRow returns a reference into the records, which the next call can invalidate. It is
        // therefore used immediately, and later changes go through the index.
        AddRow(100, 2, 1).attack = 5;
        AddRow(200, 1, 3).attack = 7;
        AddRow(300, 1, 2).attack = 6;
        masterDatas.masterItemData->records[0].status.magicDefense = 9;
        masterDatas.masterItemData->records[2].status.defense = 1;
        masterDatas.masterItemData->records[1].status.magicAttack = 4;
        // Arguments: unique ID, item ID, level, stack, time.
        AddItem(1, 100, 0, 1, 50);
        AddItem(2, 200, 3, 1, 40);
        AddItem(3, 300, 3, 1, 30);
        // Items 5 and 4 differ just in their unique ID and are added in reverse, so 4 before 5 in
        // the results proves that the ID settles ties.
        AddItem(5, 200, 0, 2, 20);
        AddItem(4, 200, 0, 2, 20);
        AddItem(6, 999, 9, 1, 10); // not in the item table
        // The indices follow the order of the calls above: these are items 1 and 3.
        bag.items[0]->overLimit = 1;
        bag.items[2]->overLimit = 2;
    }

    CharacterStatusEquipParameter& AddRow(std::int32_t id, int family, std::int32_t rareRank) {
        ItemData& row = masterDatas.masterItemData->records.emplace_back();
        row.id = id;
        row.itemFamily = static_cast<ItemFamily>(family);
        row.rareRank = rareRank;
        return row.status;
    }

    void AddItem(std::int64_t uniqueId, std::int32_t itemId, std::int32_t buildup, std::int32_t stack,
                 std::int64_t time) {
        UniqueItemData& item = *bag.items.emplace_back(std::make_shared<UniqueItemData>());
        item.uniqueId = uniqueId;
        item.itemId = itemId;
        item.buildup = buildup;
        item.stack = stack;
        item.obtainedTime = time;
    }

    ItemOrder Sort(ItemSortType type) {
        ItemSort::ExecuteItemSort(type, bag.items, masterDatas, bag, config);
        ItemOrder order;
        for (const auto& item : bag.items)
            order.push_back(item->uniqueId);
        return order;
    }

    MasterDatas masterDatas;
    ItemBag bag;
    GameConfigData config;
};

TEST_F(ItemSortTest, OnlyTheSelectedKeySortsDescending) {
    // The direction applies to the selected key, while ties keep their ascending order. From
    // DefaultAsc to DefaultDesc, items 1 and 6 change places, but 4, 5, 2, 3 stay as they are.
    // Item 6 has no row and so counts as lowest for values from the table, but its own level 9
    // still puts it first in LevelDesc.
    const std::pair<ItemSortType, ItemOrder> cases[] = {
        {ItemSortType::DefaultAsc, {6, 4, 5, 2, 3, 1}},        {ItemSortType::DefaultDesc, {1, 4, 5, 2, 3, 6}},
        {ItemSortType::ObtainedTimeAsc, {6, 4, 5, 3, 2, 1}},   {ItemSortType::RareRankDesc, {4, 5, 2, 3, 1, 6}},
        {ItemSortType::LevelAsc, {4, 5, 1, 2, 3, 6}},          {ItemSortType::LevelDesc, {6, 2, 3, 4, 5, 1}},
        {ItemSortType::PhysicalAttackAsc, {6, 1, 3, 4, 5, 2}}, {ItemSortType::PhysicalDefenseDesc, {3, 6, 4, 5, 2, 1}},
        {ItemSortType::LimitBreakDesc, {3, 1, 6, 4, 5, 2}},    {ItemSortType::MagicAttackAsc, {6, 3, 1, 4, 5, 2}},
        {ItemSortType::MagicDefenseDesc, {1, 6, 4, 5, 2, 3}},
    };
    for (const auto& [type, order] : cases)
        EXPECT_EQ(Sort(type), order) << static_cast<int>(type);
    // An unknown type must leave the bag untouched, so the expected order is that of the last case
    // sorted above. This loop has to follow the other one directly.
    for (const auto unknown : {ItemSortType::Max, static_cast<ItemSortType>(-1)})
        EXPECT_EQ(Sort(unknown), std::end(cases)[-1].second);
}

TEST_F(ItemSortTest, TotalPowerDependsOnServerVersion) {
    bag.items.clear();
    masterDatas.masterItemData->records.clear();
    // The reference is valid until the next AddRow, so both values must be set before rows 2 and 3
    // are added.
    CharacterStatusEquipParameter& burning = AddRow(1, 1, 0);
    burning.attack = 10;
    burning.attackElemental.fire = 100;
    AddRow(2, 1, 0).maxHitPoint = 105;
    AddRow(3, 1, 0).maxHitPoint = 500;
    for (const std::int32_t id : {1, 2, 3})
        AddItem(id, id, 0, 1, 0);
    // The attack of 10 counts in full, while the fire value of 100 adds 100, 10000 or 10 depending
    // on the version. Since 20 < 105 < 110 < 500 < 10010, item 1 takes a different place in each
    // case.
    const std::pair<std::int32_t, ItemOrder> cases[] = {
        {15, {3, 1, 2}}, // item 1 has a total power of 110
        {16, {1, 3, 2}}, // item 1 has a total power of 10010
        {37, {3, 2, 1}}, // item 1 has a total power of 20
    };
    for (const auto& [version, order] : cases) {
        config.SetNetworkVersion(version);
        EXPECT_EQ(Sort(ItemSortType::TotalPowerDesc), order) << version;
    }
}

} // namespace
} // namespace game
