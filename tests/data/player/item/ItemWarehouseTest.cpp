/*
 * Checks how the warehouse translates the player's filter and sort choices into server parameters
 * and how it stores the items of a page. Filters are grouped by type into bit masks, sort types
 * map to the server's own values, and items are placed by index, with the list growing when
 * needed.
 */
#include "data/player/item/ItemFilterType.h"
#include "data/player/item/ItemSortType.h"
#include "data/player/item/ItemWarehouse.h"
#include "data/player/item/SortFilterTypeData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(ItemWarehouse, ConvertsSelectedFiltersForTheServer) {
    using enum ItemFilterType;
    using Params = std::vector<std::pair<int, int>>; // type and value
    // Filters of the same type are combined into one value: Sword and Bow give 0x4000 | 0x10 =
    // 0x4010. The parameters are ordered by type, and types without a ticked filter are left out.
    // An empty selection sends 0x8000 for seven types, whereas ticking just entries without a
    // server value sends nothing.
    const std::pair<std::vector<ItemFilterType>, Params> cases[] = {
        {{}, {{1, 0x8000}, {2, 0x8000}, {3, 0x8000}, {4, 0x8000}, {5, 0x8000}, {6, 0x8000}, {7, 0x8000}}},
        {{Sword, Bow}, {{3, 0x4010}}},
        {{Housing, RecycleItem, Armor, Shield}, {{4, 0x8008}, {5, 0xCA0}}},
        {{CurrencyCasinoMedal, RareRankLegend, NoneElemental, EtherStone}, {{1, 8}, {2, 0x80}, {6, 16}, {7, 16}}},
        {{TreasureHuntMap, All, None, Max}, {}},
    };
    for (const auto& [ticked, params] : cases) {
        std::vector<SortFilterTypeData> list;
        for (const ItemFilterType type : ticked)
            list.push_back({static_cast<std::int32_t>(type), 0, ""});
        ItemWarehouse warehouse;
        warehouse.SetFilterType(list);
        Params sent;
        for (const InventoryFilterParameter& param : warehouse.GetFilterParams())
            sent.emplace_back(static_cast<int>(param.filterType), param.filterValue);
        EXPECT_EQ(sent, params);
    }
}

TEST(ItemWarehouse, ConvertsSortTypeForTheServer) {
    ItemWarehouse warehouse;
    warehouse.SetSortType(ItemSortType::LevelDesc);
    EXPECT_EQ(warehouse.GetSortType(), SortItemPresentBoxParameter::DescendBuildUp);
    // Values outside the known range keep the previous choice, which is why a valid type is set
    // first.
    for (const auto unknown : {ItemSortType::Max, static_cast<ItemSortType>(-1)}) {
        warehouse.SetSortType(unknown);
        EXPECT_EQ(warehouse.GetSortType(), SortItemPresentBoxParameter::DescendBuildUp);
    }
    warehouse.SetSortType(ItemSortType::MagicDefenseAsc);
    EXPECT_EQ(warehouse.GetSortType(), SortItemPresentBoxParameter::AscendMagDef);
}

TEST(ItemWarehouse, ReplacesItemsOfThePage) {
    ItemDataPacketParameter packet;
    packet.itemUniqueId = 1;
    ItemWarehouse warehouse;
    // Setting index 1 of an empty warehouse extends the list to two entries.
    warehouse.SetItem(1, packet);
    ASSERT_EQ(warehouse.items.size(), 2u);
    // The abilities aren't in the packet, so they show whether the object survives. The same
    // unique ID updates it and keeps them; a different ID must not inherit them.
    warehouse.items[1]->jobWeaponAbilities.resize(1);
    warehouse.SetItem(1, packet);
    EXPECT_TRUE(warehouse.items[1]->IsAttachJobWeaponAbility());
    packet.itemUniqueId = 2;
    warehouse.SetItem(1, packet);
    EXPECT_FALSE(warehouse.items[1]->IsAttachJobWeaponAbility());
    // Index 0 gets a real item, so that one remains after the list is cut. Index 1 is then out of
    // range and gives null.
    warehouse.SetItem(0, packet);
    warehouse.Resize(1);
    EXPECT_EQ(warehouse.GetItemDataByIndex(0)->uniqueId, 2);
    EXPECT_EQ(warehouse.GetItemDataByIndex(1), nullptr);
}

} // namespace
} // namespace game
