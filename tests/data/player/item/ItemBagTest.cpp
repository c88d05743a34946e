/*
 * Checks the wallet's limits, the conversion of items from and to packets, and the bag that holds
 * them. Server packets are the authority: they replace an item's appearance and slots, and can add
 * items beyond the bag's size. The bag shares ownership of its items and updates them in place, so
 * pointers held elsewhere see the changes. Slot usage and group counts are looked up in the item
 * table, which can be replaced while the bag exists.
 */
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/Inventory.h"
#include "data/player/item/ItemBag.h"
#include "net/message/item/InventoryMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

constexpr std::int32_t kFullWallet = std::numeric_limits<std::int32_t>::max();

ItemDataPacketParameter MakeItemRecord(std::int64_t uniqueId, std::int32_t itemId, std::int32_t stack = 1) {
    ItemDataPacketParameter packet;
    packet.itemUniqueId = uniqueId;
    packet.itemId = itemId;
    packet.itemStack = stack;
    return packet;
}

std::vector<std::int64_t> GetUniqueIds(const ItemBag& bag) {
    std::vector<std::int64_t> ids;
    for (const auto& item : bag.items)
        ids.push_back(item->uniqueId);
    return ids;
}

TEST(Wallet, LimitsMoneyToItsRange) {
    Wallet wallet;
    wallet.Set(kFullWallet - 47);
    // Just 47 more fit, so the sum must stop at the maximum instead of wrapping to a negative
    // amount.
    wallet.Add(100);
    EXPECT_EQ(wallet.money, kFullWallet);
    wallet.Set(3);
    EXPECT_TRUE(wallet.Check(3));
    EXPECT_FALSE(wallet.Check(4));
    wallet.Remove(10);
    EXPECT_EQ(wallet.money, 0);
    wallet.Set(-5);
    EXPECT_EQ(wallet.money, 0);
}

TEST(UniqueItemData, ServerCanSetAndRemoveCustomAppearance) {
    auto packet = MakeItemRecord(1, 2);
    ItemCustomBase& custom = packet.Custom.emplace_back();
    custom.SubColor = {1, 2, 3, 4, 5}; // one colour, and an excess byte
    custom.Position = engine::Vector3{0, 2, 0};
    custom.Scale = engine::Vector3::One();
    UniqueItemData item;
    // A leftover colour that the packet doesn't mention. FromPacket must reset it to transparent
    // white, or an earlier appearance would remain visible.
    item.dyeingColors[1] = {9, 9, 9, 9};
    item.FromPacket(packet);
    EXPECT_EQ(item.dyeingColors[0], engine::Color32(1, 2, 3, 4));
    EXPECT_EQ(item.dyeingColors[1], engine::Color32(255, 255, 255, 0));
    EXPECT_TRUE(item.IsAcceAdjusted());
    ASSERT_EQ(item.ToPacket().Custom.size(), 1u);
    EXPECT_EQ(item.ToPacket().Custom[0].Position.y, 2);

    // A packet without custom data removes the colours and the adjustment set before.
    item.FromPacket(MakeItemRecord(1, 2));
    EXPECT_EQ(item.dyeingColors[0], engine::Color32(255, 255, 255, 0));
    EXPECT_FALSE(item.IsAcceAdjusted());
    EXPECT_TRUE(item.ToPacket().Custom.empty());
}

TEST(UniqueItemData, NumberOfSlotsComesFromTheServer) {
    auto packet = MakeItemRecord(1, 2);
    UniqueItemData item;
    // MaxSlotNum alone creates no slots. Once the packet lists at least one, the list is filled up
    // to this number.
    packet.MaxSlotNum = 3;
    item.FromPacket(packet); // the packet has no list of slots
    EXPECT_TRUE(item.itemSlotDatas.empty());

    ItemSlotBase core;
    core.JewelUID = 70;
    core.SlotType = 2;
    // One listed slot and a maximum of 3 give three entries. The listed one is Basic and the last
    // added one is an Extension.
    packet.Slot = {core};
    item.FromPacket(packet);
    ASSERT_EQ(item.itemSlotDatas.size(), 3u);
    EXPECT_EQ(item.itemSlotDatas[0].slotType, ItemSlotType::Blue);
    EXPECT_EQ(item.itemSlotDatas[0].openType, ItemSlotExpandToolType::Basic);
    EXPECT_EQ(item.itemSlotDatas[2].openType, ItemSlotExpandToolType::Extension);
    EXPECT_TRUE(item.IsAttachEquipSlot());

    packet.MaxSlotNum = 0; // less than the number of slots in the packet's list
    item.FromPacket(packet);
    EXPECT_FALSE(item.IsAttachEquipSlot());
}

TEST(ItemBag, AppliesServerChanges) {
    ItemBagPacketParameter packet;
    packet.bagMax = 3;
    packet.itemDatas = {MakeItemRecord(1, 500, 5), MakeItemRecord(2, 500, 3), MakeItemRecord(3, 600)};
    ItemBag bag;
    bag.FromPacket(packet);
    // Two stacks of item 500 exist. The result is the smaller one of 3, although the stack of 5
    // comes first.
    EXPECT_EQ(bag.GetItemDataByMstId(500)->uniqueId, 2);
    EXPECT_EQ(bag.CheckExistCountByMstId(500), 8);
    // The callback replaces the stack size as the amount to add up: 1 for the stack of 5 and 0 for
    // the stack of 3.
    EXPECT_EQ(bag.CheckExistCountByMstId(500, [](const UniqueItemData& item) { return item.stack > 3 ? 1 : 0; }), 1);

    // Kept to show that ChangeItem and RemoveItemWithStack modify this same object rather than
    // replace it.
    const auto held = bag.GetItemData(1);
    EXPECT_TRUE(bag.ChangeItem(MakeItemRecord(1, 500, 4)));
    EXPECT_EQ(held->stack, 4);
    // Changing an unknown unique ID fails and adds nothing, as the remaining IDs below confirm.
    EXPECT_FALSE(bag.ChangeItem(MakeItemRecord(9, 500)));
    EXPECT_TRUE(bag.RemoveItemWithStack(1, 3));
    EXPECT_EQ(held->stack, 1);

    // Three items already fill the three slots, so adding an item object is refused, unlike adding
    // a packet.
    EXPECT_FALSE(bag.AddItem(std::make_shared<UniqueItemData>()));
    bag.AddItem(MakeItemRecord(4, 600)); // the server can exceed the bag's number of slots
    EXPECT_TRUE(bag.RemoveItem(2));
    EXPECT_FALSE(bag.RemoveItem(2));
    // Taking the last unit of a stack removes the item from the bag. The others keep their order.
    EXPECT_TRUE(bag.RemoveItemWithStack(1, 1));
    EXPECT_EQ(GetUniqueIds(bag), (std::vector<std::int64_t>{3, 4}));
    EXPECT_EQ(held->uniqueId, 1); // a menu may still show the removed item
}

TEST(ItemBag, UsedSlotsDependOnItemTable) {
    const auto makeRow = [](std::int32_t id, ItemCategory category, std::int32_t slots) {
        ItemData row;
        row.id = id;
        row.itemCategory = category;
        row.bagSlotConsumption = slots;
        row.itemGroupId = 7;
        return row;
    };
    MasterDatas masterDatas;
    std::vector<ItemData>& rows = masterDatas.masterItemData->records;
    // Item 999 below has no row here, and -1 tests a row without a usable slot count.
    rows = {makeRow(500, ItemCategory::Sword, 2), makeRow(600, ItemCategory::Recipe, 1),
            makeRow(700, ItemCategory::Cosume, -1)};
    ItemBag bag;
    bag.maxNum = 3;
    for (const std::int32_t itemId : {500, 600, 700, 999})
        bag.AddItem(MakeItemRecord(itemId, itemId, 10));
    // Slots are counted for each stack, not for each unit, so stacks of 10 don't multiply the
    // result.
    EXPECT_EQ(bag.GetSlotConsumption(masterDatas), 3);
    EXPECT_TRUE(bag.IsFull(masterDatas));
    EXPECT_EQ(bag.GetUIItemNum(masterDatas), 2);
    // Groups count units: three stacks of 10 with a row in group 7. Item 999 has no row and adds
    // nothing.
    EXPECT_EQ(bag.CheckExistCountByGroupId(7, masterDatas), 30);
    bag.AddItem(MakeItemRecord(5, 500));
    // The second sword takes 2 more slots, and 3 - 5 = -2. The result isn't limited to 0.
    EXPECT_EQ(bag.GetBlankSlotNum(masterDatas), -2);

    // A new item table can have its rows in a different order.
    std::vector<ItemData> newer = {makeRow(100, ItemCategory::Sword, 9), rows[0]};
    // The swap puts item 500 at index 1 and item 100 at its former index. The old rows live on in
    // newer, so a remembered pointer would still be readable but belong to the wrong table, and a
    // remembered index would find the wrong item. Item 600 no longer has a row.
    rows.swap(newer);
    EXPECT_EQ(bag.items[0]->GetItemData(masterDatas), &rows[1]);
    EXPECT_EQ(bag.items[1]->GetItemData(masterDatas), nullptr);
}

} // namespace
} // namespace game
