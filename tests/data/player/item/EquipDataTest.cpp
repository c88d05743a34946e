/*
 * Checks three separate pieces of item state: finding the object behind an equipped unique ID,
 * counting purchased equipment set slots, and timing composed items. EquipData stores just unique
 * IDs, so the lookup searches the wardrobe first if one is given, then the bag and the warehouse.
 */
#include "data/player/item/CharacterInventory.h"
#include "data/player/item/ComposeSlotList.h"
#include "data/player/item/EquipData.h"
#include "data/player/item/Inventory.h"
#include "data/player/item/TemplateEquipSetQuotaData.h"
#include "net/message/item/ComposeMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// Each call makes a new object. Items with the same unique ID remain distinguishable by pointer,
// which shows where a lookup found its result.
std::shared_ptr<UniqueItemData> MakeOwnedItem(std::int64_t uniqueId) {
    auto item = std::make_shared<UniqueItemData>();
    item->uniqueId = uniqueId;
    return item;
}

TEST(EquipData, SearchesWardrobeBeforeBag) {
    using enum EquipsIndex;
    Inventory inventory;
    inventory.bag.items = {MakeOwnedItem(1), MakeOwnedItem(2)};
    inventory.warehouse.items = {MakeOwnedItem(3)};
    EquipData look(8);
    look.ChangeEquip(Accessory1, 1);
    look.ChangeEquip(Accessory3, 2);
    look.ChangeEquip(Head, 3);
    // None isn't a real slot, so this must store nothing.
    look.ChangeEquip(None, 4);
    EXPECT_FALSE(look.IsEquipped(4));

    CharacterInventory wardrobe;
    const auto worn = MakeOwnedItem(2), listed = MakeOwnedItem(1);
    // The look assigns the items to slots: 2 is worn as Accessory3, while 9 isn't worn.
    wardrobe.AddTemporaryDresser({worn, MakeOwnedItem(9)}, look);
    EXPECT_EQ(look.GetItemUniqueData(Accessory3, inventory, wardrobe), worn);
    EXPECT_EQ(look.GetItemUniqueData(Accessory3, inventory), inventory.bag.items[1]);
    // The wardrobe has no item 3, so the search continues to the warehouse.
    EXPECT_EQ(look.GetItemUniqueData(Head, inventory, wardrobe), inventory.warehouse.items[0]);
    EXPECT_EQ(look.GetItemUniqueData(Top, inventory, wardrobe), nullptr);
    EXPECT_EQ(look.GetItemUniqueData(None, inventory, wardrobe), nullptr);

    // The list is set for Accessory2 but found through Accessory1, as the accessory slots share
    // one list.
    wardrobe.SetDresserItemList(Accessory2, {listed});
    EXPECT_EQ(look.GetItemUniqueData(Accessory1, inventory, wardrobe), listed);
    EXPECT_EQ(wardrobe.GetTemporaryDresser(2, Accessory1), nullptr); // replaced by the item in the wardrobe
    wardrobe.AddTemporaryDresser(Accessory1, MakeOwnedItem(1));      // as when the player selects a saved set
    // The wardrobe's item takes precedence, as it has the newest colours.
    EXPECT_EQ(look.GetItemUniqueData(Accessory1, inventory, wardrobe), listed);
    EXPECT_TRUE(wardrobe.GetDresserUpdateFlag(Accessory3));
    EXPECT_FALSE(wardrobe.GetDresserUpdateFlag(Head));
    // Clearing the flags must leave the lists themselves in place.
    wardrobe.ClearDresserUpdateFlag();
    EXPECT_FALSE(wardrobe.GetDresserUpdateFlag(Accessory3));
    EXPECT_TRUE(wardrobe.GetDresserItemList(Accessory1));
}

TEST(TemplateEquipSetQuotaData, LimitsPurchasedSlots) {
    TemplateEquipSetQuotaData quota;
    quota.Init(5, 9, 3);
    EXPECT_EQ(quota.GetCapacity(), 8);
    // The total includes the 5 free slots. A total of 6 would mean 1 paid slot, fewer than the
    // present 3, so the count stays; 10 raises it to 10 - 5 = 5.
    quota.SetPaidNumByMaxNum(6);
    EXPECT_EQ(quota.GetPaidCapacity(), 3);
    quota.SetPaidNumByMaxNum(10);
    EXPECT_EQ(quota.GetPaidCapacity(), 5);
}

TEST(ComposeSlotList, ReportsFinishedItemsOnce) {
    ComposeListEvent event;
    event.slots.resize(3);
    event.slots[1].recipeId = 7; // the remaining time is 0, so the item is already finished
    event.slots[2].recipeId = 8;
    event.slots[2].remainingTimeMinute = 1;
    ComposeSlotList list;
    list.FromPacket(event);
    EXPECT_EQ(list.composeSlotNum, 3);
    // Update takes seconds, while the packet has minutes. Slot 1 is reported at once. Slot 2 still
    // has time left after 59 more seconds and finishes with the next one, and neither is reported
    // again.
    EXPECT_TRUE(list.Update(1 / 30.f));
    EXPECT_FALSE(list.Update(59));
    EXPECT_TRUE(list.Update(1));
    EXPECT_FALSE(list.Update(1));
}

} // namespace
} // namespace game
