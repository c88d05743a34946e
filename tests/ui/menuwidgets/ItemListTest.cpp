/*
 * Tests the item list window with items that are added to the master data and the bag together,
 * and the slots that equipment cores occupy. `Show` hands the current inventory to the list and
 * runs it until it has opened, so a change to the bag or the filter becomes visible with the next
 * `Show`. Taps and key commands come back through the list's callbacks, which append to strings,
 * and these show both what was reported and in which order. The core test needs no window and
 * calls the slot conversion directly.
 */
#include "app/GlobalData.h"
#include "core/const/BattleTypes.h"
#include "core/const/CommandEffectType.h"
#include "core/const/msgno/ItemMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRarityBaseData.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/item/Inventory.h"
#include "data/player/item/ItemFilterType.h"
#include "data/text/FieldMessageResource.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"
#include "ui/panel/PanelFixture.h"

namespace game {
namespace {

using ListType = LegacyUIItemList::ListType;
using PushedPart = LegacyUIItemList::PushedButtonType;

class ItemListWindow : public LoadedPanelFixture {
protected:
    ItemListWindow() {
        list.SetPosition(300, 340);
        list.SetBackButtonActive(true);
        list.SetFilterButtonActive(true);
        list.SetSortButtonActive(true);
        // Records the item and the button, as in "1:2 " for button 2 on the item with unique ID 1.
        list.pointerUpCallBack = [this](const UIItemListData& row, PushedPart button) {
            pushed += std::to_string(row.uniqueData->uniqueId) + ":" + std::to_string(static_cast<int>(button)) + " ";
        };
    }

    // Returns the master record so that a test can refine the item. The tests finish with it
    // before they add the next one.
    ItemData& AddItem(std::int64_t uniqueId, std::string name, ItemCategory category, std::int32_t stack = 1) {
        ItemData& master = masterDatas.masterItemData->records.emplace_back();
        // Taken after the record was added, so IDs start at 1 and follow the order of the calls.
        // They are independent of `uniqueId`.
        master.id = static_cast<std::int32_t>(masterDatas.masterItemData->records.size());
        master.name = std::move(name);
        master.explanation = "説明";
        master.itemCategory = category;
        // Gives each item a different rarity, which lets a rarity filter pick out a single one.
        master.rareRank = master.id;
        UniqueItemData& item = *inventory.bag.items.emplace_back(std::make_shared<UniqueItemData>());
        item.uniqueId = uniqueId;
        item.itemId = master.id;
        item.stack = stack;
        return master;
    }
    void Show(ListType type) {
        list.UpdateItemList(type, *GlobalData::saveData, inventory, gameConfigData, 0);
        list.StartOpenAnimation();
        Run(30);
    }
    // The list isn't updated by the driver, so each frame is followed by its `Update`.
    void Run(int frames) {
        for (; frames > 0; --frames) {
            driver->Frames(1);
            list.Update();
        }
    }
    // Reads the list's data rather than the screen, so rows that are scrolled out of view are
    // included.
    std::string GetNames() {
        std::string names;
        for (std::int32_t i = 0; i < list.GetDataCount(); ++i)
            names += list.GetData(i).masterData->name + " ";
        return names;
    }

    MasterDatas masterDatas;
    GameConfigData gameConfigData;
    Inventory inventory;
    // Keeps company with the data declared above it, which has to be constructed first.
    LegacyUIItemList list{GetLayer(), *GlobalData::messageResource, masterDatas, main->GetUICreator()};
    std::string pushed;
};

TEST_F(ItemListWindow, FiltersItemsByListType) {
    inventory.bag.maxNum = 100;
    AddItem(1, "herb", ItemCategory::Cosume, 12);
    AddItem(2, "sword", ItemCategory::Sword);
    AddItem(3, "recipe", ItemCategory::Recipe);
    AddItem(4, "chair", ItemCategory::Furniture).itemEffects[0].type = CommandEffectType::HousingObject;
    // Same category as the herb, so it is the effect that brings the dye into the dyeing list. It
    // stays in the list of usable items as well.
    AddItem(5, "dye", ItemCategory::Cosume).itemEffects[0].type = CommandEffectType::DyeingId;
    const std::pair<ListType, std::string_view> cases[] = {
        {ListType::All, "herb sword chair dye "}, {ListType::UseItem, "herb dye "},  {ListType::EquipItem, "sword "},
        {ListType::DyeingItem, "dye "},           {ListType::HousingItem, "chair "}, {ListType::ValuableItem, ""}};
    for (const auto& [type, names] : cases) {
        Show(type);
        EXPECT_EQ(GetNames(), names);
        // Five items were added but the recipe isn't counted, and the 12 herbs take one slot. The
        // number is the same for each list type, even if the list is empty.
        EXPECT_TRUE(driver->FindText("4/100")); // counts the slots of all items
    }
    // The last case has left an empty list on the screen, which shows this message instead of
    // rows.
    EXPECT_TRUE(IsShown(ItemMenuMsgNo::ITEM_MENU_MSG_MENU_EMPTY_LIST));
    // The herb was added first and has rarity 1, so it passes the filter. The dye has rarity 5 and
    // is dropped.
    list.SetFilterList({{static_cast<std::int32_t>(ItemFilterType::RareRankNormal), 0, ""}});
    Show(ListType::UseItem);
    EXPECT_EQ(GetNames(), "herb ");
    // The filter has to be cleared first, or the herb would still be alone in the list.
    list.SetFilterList({});
    list.SetTopMostItem(inventory.bag.GetItemData(5).get());
    Show(ListType::UseItem);
    EXPECT_EQ(GetNames(), "dye herb ");
}

TEST_F(ItemListWindow, ReportsTappedItem) {
    for (std::int64_t id = 1; id <= 9; ++id)
        AddItem(id, "sword " + std::to_string(id), ItemCategory::Sword);
    list.SetSelectable(true);
    std::string selected;
    list.pointerUpSelectedCallBack = [&](const UIItemListData& row, bool) { selected += row.masterData->name; };
    // `other` tells the two reasons apart: "<" if another row was selected instead, "!" if the row
    // itself was tapped again.
    list.pointerUpDeselectionCallBack = [&](const UIItemListData& row, bool other) {
        selected += (other ? "<" : "!") + row.masterData->name;
    };
    Show(ListType::EquipItem);
    const auto tap = [&](const Label& text) {
        driver->Tap(FindText(text).value_or(engine::Vector2{}));
        Run(2);
    };
    tap("sword 1");
    EXPECT_EQ(pushed, "1:1 ");
    tap(ItemMenuMsgNo::ITEM_MENU_MSG_BUTTON_LOCKED);
    // The first tap selected the row and was reported as button 1. Its lock button then reports 2
    // for the same item.
    EXPECT_EQ(pushed, "1:1 1:2 ");
    tap("sword 3");
    tap("sword 3");
    // The new selection is reported before the old one ends, hence "sword 3" ahead of "<sword 1".
    EXPECT_EQ(selected, "sword 1sword 3<sword 1!sword 3");
    Show(ListType::All);
    pushed.clear();
    tap("sword 1");
    // In the list of all items a tap on a row doesn't report a button.
    EXPECT_EQ(pushed, "");

    list.SetListViewDefaultSelectCursorAndScroll();
    // Puts the cursor on the ninth row, which disappears when the bag shrinks to four items.
    list.SetListViewSelectCursorByIndex(8);
    inventory.bag.items.resize(4);
    Show(ListType::All);
    // Moves the cursor back into the list. It lands on the last remaining row, so submitting
    // reports item 4.
    list.SetListViewRefreshSelectCursor();
    list.InputNavigationSubmit();
    EXPECT_EQ(pushed, "4:2 ");
}

TEST_F(ItemListWindow, ShowsBuildupOfEquipment) {
    ItemData& sword = AddItem(2, "ほのおの剣", ItemCategory::Sword);
    // Replaces the rarity set by `AddItem`, so that it matches the rarity record with ID 2 below
    // and its 20 buildup levels.
    sword.rareRank = 2;
    sword.elementalType = ElementalType::Fire;
    sword.equipLevelupId = 1;
    sword.equipMaxstateId = 7;
    sword.explanation = "燃えさかる剣。\n火に弱い敵によく効く。";
    UniqueItemData& owned = *inventory.bag.items[0];
    owned.overLimit = 2;
    owned.buildup = 17;
    owned.itemSlotDatas = {{0, ItemSlotType::Red, true}, {0, ItemSlotType::Blue, false}};
    RarityBaseData& rarity = masterDatas.masterRarityBaseData->records.emplace_back();
    rarity.id = 2;
    rarity.maxBuildLevel = 20;
    // Three records share the ID that the sword refers to, one for each limit break step. The
    // sword has taken two of them.
    for (int i = 0; i < 3; ++i)
        masterDatas.masterEquipLimitBreakData->records.emplace_back().id = 7;
    Show(ListType::EquipItem);
    EXPECT_TRUE(driver->FindText("Lv"));
}

TEST(EquipSlots, TwinCoreOccupiesTwoSlots) {
    MasterDatas masterDatas;
    EquipCoreData& twin = masterDatas.masterEquipCoreData->records.emplace_back();
    twin.id = 5;
    twin.coreType = EquipCoreType::RedRedTwinCore;
    const auto core = std::make_shared<UniqueItemData>();
    core->itemId = 5;
    // Maps unique IDs to owned cores. ID 60, used below, is missing on purpose.
    const UIEquipSlotItemData::ItemsById items{{50, core}};
    // Draws the slots as a string, with "x" for an occupied one and "." for a free one.
    const auto getAttached = [&](std::vector<std::int64_t> coreIds) {
        std::vector<ItemSlotData> slots(coreIds.size());
        for (std::size_t i = 0; i < slots.size(); ++i)
            slots[i].uniqueId = coreIds[i];
        std::string attached;
        for (const UIEquipSlotItemData& slot : UIEquipSlotItemData::Create(slots, masterDatas, items))
            attached += slot.attached ? 'x' : '.';
        return attached;
    };
    // The twin core in the second slot also fills the third. The unknown core 60 still occupies
    // its own slot, but no other.
    EXPECT_EQ(getAttached({0, 50, 0, 0, 60}), ".xx.x");
    // A twin core in the last slot has no neighbour to fill, and the result keeps its three slots.
    EXPECT_EQ(getAttached({60, 0, 50}), "x.x");
}

} // namespace
} // namespace game
