/*
 * Checks how the core list and the slot helpers judge the slots of equipment, using small
 * hand-made master data and a bag instead of a running game. The fixture fills the master tables
 * and points one FieldContext at them, and the list is built on that context. The list tests add
 * items to the bag, link cores to slots by unique ID, load the list and compare its rows as one
 * line of text. Rows are made when loading, so a test that changes slots or settings loads again
 * before it looks. The last two tests use the same data to call the slot helpers directly.
 */
#include "core/BuildMessage.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/equip/MasterEquipPassiveData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/skill/MasterTargetTypeGroupData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/item/EquipSlotUtil.h"
#include "data/player/status/CharacterStatus.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/smithing/cores/UIBlackSmithEquipSlotItemData.h"
#include "menus/smithing/cores/UIEquipSlotCoreItemDataList.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// The numbers show up in the expected texts: Tide is 11, Dusk 12, Rust 13 and Frost 14.
// Renumbering them changes those texts and the ability IDs derived in AddCoreData.
enum Kind : std::int32_t { Sword = 1, Robe, Ember = 10, Tide, Dusk, Rust, Frost };

class CoreList : public testing::Test {
protected:
    CoreList() {
        message.equipSlotMenuMessage =
            BuildMessage({{202, "free"}, {203, "closed"}, {204, "nothing"}, {205, "something"}});
        // The list has already been constructed from context at this point, because member
        // initializers run before this body. The pointers have to be set before the first load.
        context.masterDatas = &masterDatas;
        context.saveData = &saveData;
        context.userData = &userData;
        context.messageResource = &message;
        for (const std::int32_t equipment : {Sword, Robe})
            AddItemData(equipment, ItemCategory::Sword, 1, false);
        // Rarity and effect rank the cores differently, so no two sort orders in SortsAndFilters
        // give the same rows. Ember has the highest rarity, for example, but Dusk has the highest
        // effect.
        AddCoreData(Ember, EquipCoreType::Red, 3, true, 8);
        AddCoreData(Tide, EquipCoreType::Blue, 1, true, 3);
        AddCoreData(Dusk, EquipCoreType::RedBlueTwinCore, 2, true, 20);
        AddCoreData(Rust, EquipCoreType::Red, 1, false, 5); // Rust cores don't stack
        AddCoreData(Frost, EquipCoreType::Red, 2, true, 1);
        // ListsCoresThatFitASlot writes the worn items into this status, so the character needs a
        // real status object.
        saveData.SetCharacter(0, 1, "Mira", {}, std::make_shared<CharacterStatus>());
    }

    void AddItemData(std::int32_t id, ItemCategory category, std::int32_t rarity, bool stacks) {
        ItemData& item = masterDatas.masterItemData->records.emplace_back();
        item.id = id;
        item.itemCategory = category;
        item.rareRank = rarity;
        item.flags = stacks ? static_cast<std::int32_t>(ItemFlag::StackEnabled) : 0;
    }
    // Adds a core with three levels, each of which adds `effect`.
    void AddCoreData(std::int32_t id, EquipCoreType type, std::int32_t rarity, bool stacks, std::int32_t effect) {
        AddItemData(id, ItemCategory::EquipSlotCore, rarity, stacks);
        EquipCoreData& core = masterDatas.masterEquipCoreData->records.emplace_back();
        core.id = id;
        core.coreType = type;
        core.levelupId = 1;
        for (std::int32_t level = 1; level <= 3; ++level) {
            // The ability ID joins core and level, so Dusk at level 1 uses 121. As levels stay
            // below 10, the IDs of different cores can't collide.
            core.levels.push_back({level, id * 10 + level});
            AbilityEffectData& ability = masterDatas.masterAbilityEffectData->records.emplace_back();
            ability.id = id * 10 + level;
            ability.targetParam = AbilityEffectParameter::MaxHP;
            // The effect grows with the level: Frost adds 1 at level 1 and 2 at level 2, which is
            // still less than the 3 of Tide at level 1.
            ability.add2 = effect * level;
        }
    }

    std::shared_ptr<UniqueItemData> AddItem(std::int32_t itemId, std::int32_t stack = 1, std::int32_t level = 1) {
        const auto item = userData.inventory.bag.items.emplace_back(std::make_shared<UniqueItemData>());
        // The size is read after the item was added, so IDs start at 101. They never become 0,
        // which the tests use for an empty slot.
        item->uniqueId = 100 + std::ssize(userData.inventory.bag.items);
        item->itemId = itemId;
        item->stack = stack;
        item->buildup = level;
        return item;
    }
    // Adds a sword with one open basic slot per pair, which gives the color and the unique ID of
    // the core, or 0 for none. The returned pointer shares the item in the bag, so tests can close
    // slots or change them afterwards.
    std::shared_ptr<UniqueItemData> AddEquipment(std::vector<std::pair<ItemSlotType, std::int64_t>> slots) {
        const auto item = AddItem(Sword);
        for (const auto& [type, core] : slots)
            item->itemSlotDatas.push_back({core, type, true, ItemSlotExpandToolType::Basic});
        return item;
    }

    // Describes each core by its ID and level, the result of selecting it (see `UIEquipSlotCoreType`), and the number
    // of free cores. "!" marks disabled cores.
    static std::string Describe(const UIEquipSlotCoreItemDataList& list) {
        std::string text;
        // Every row ends with a space, so the expected texts do too. For example, "13.2:2x1 " is
        // Rust at level 2, which sits in the selected slot and has one free copy.
        for (const UIEquipSlotCoreItemData& row : list.records)
            text += std::to_string(row.item->itemId) + "." + std::to_string(row.item->buildup) + ":" +
                    std::to_string(static_cast<int>(row.equipSlotCoreType)) + "x" + std::to_string(row.itemStack) +
                    (row.enabled ? " " : "! ");
        return text;
    }

    // The order matters: list is initialized from context, so context has to be declared before
    // it. The objects that context points to come first and so outlive both.
    MasterDatas masterDatas;
    SaveData saveData;
    UserData userData;
    FieldMessageResource message;
    FieldContext context;
    UIEquipSlotCoreItemDataList list{context};
};

constexpr ItemSlotType red = ItemSlotType::Red, blue = ItemSlotType::Blue;

TEST_F(CoreList, ListsCoresThatFitASlot) {
    const auto ember = AddItem(Ember, 5), tide = AddItem(Tide, 2), dusk = AddItem(Dusk);
    const auto frost = AddItem(Frost, 2);
    const auto sword = AddEquipment({{red, 0}, {blue, 0}, {red, 0}});
    // Uses two of the five Ember cores and one of the two Frost cores. Three Ember cores stay
    // free, and the item in the next line takes the last Frost core.
    AddEquipment({{red, ember->uniqueId}, {red, ember->uniqueId}, {red, frost->uniqueId}});
    const auto worn = AddEquipment({{red, frost->uniqueId}});
    // The result is 1 for a core with free copies and 3 for one whose copies are all in other
    // equipment.
    list.LoadSetCore(*sword, 0);
    EXPECT_EQ(Describe(list), "10.1:1x3 12.1:1x1 14.1:3x0 "); // both frost cores (14) are in use by other items
    list.LoadSetCore(*sword, 1);
    EXPECT_EQ(Describe(list), "11.1:1x2 ");
    list.LoadSetCore(*sword, 2); // the twin core needs another slot after this one
    EXPECT_EQ(Describe(list), "10.1:1x3 14.1:3x0 ");

    // The row is copied because the call refills list.records, where the row itself lives. Two
    // other pieces of equipment hold a Frost core, so two rows are expected.
    list.LoadSetCoreAttachedItem(UIEquipSlotCoreItemData(list.records[1]), *sword);
    ASSERT_EQ(list.records.size(), 2u);
    // From now on, one of the two Frost cores is in worn equipment. The remaining one is in the
    // third slot of the other sword, hence slot index 2 below.
    saveData.GetPlayer().status->equipData.itemUniqueIds = {worn->uniqueId};
    list.LoadSetCoreAttachedItem(UIEquipSlotCoreItemData(list.records[0]), *sword);
    ASSERT_EQ(list.records.size(), 1u); // equipped items keep their cores
    EXPECT_EQ(list.records[0].equipSlotCoreType, UIEquipSlotCoreType::Attach);
    EXPECT_EQ(list.records[0].attachEquipSlot->slotIndex, 2);

    // Dusk now sits in the selected slot itself, so its row goes from 1x1 to 2x0: it is still
    // listed, but no copy is free.
    sword->itemSlotDatas[0].uniqueId = dusk->uniqueId;
    list.LoadSetCore(*sword, 0);
    EXPECT_EQ(Describe(list), "10.1:1x3 12.1:2x0 14.1:3x0 ");
}

TEST_F(CoreList, CountsCopiesInSeparateStacks) {
    // Rust doesn't stack, so the three copies of level 2 are separate items in the bag. The list
    // merges them into one row, while the copy of level 3 gets its own.
    const auto inSword = AddItem(Rust, 1, 2), inOther = AddItem(Rust, 1, 2);
    AddItem(Rust, 1, 2);
    AddItem(Rust, 1, 3);
    const auto sword = AddEquipment({{red, inSword->uniqueId}, {red, 0}});
    AddEquipment({{red, inOther->uniqueId}});
    // Of the three copies of level 2, one is in this slot and one in other equipment, which leaves
    // one free. The row stands for the copy in the slot.
    list.LoadSetCore(*sword, 0);
    EXPECT_EQ(Describe(list), "13.2:2x1 13.3:1x1 ");
    EXPECT_EQ(list.records[0].item, inSword);
    // This slot is empty, so the result is 1 for the free copy. The row must not stand for the
    // copy that the other sword uses.
    list.LoadSetCore(*sword, 1);
    EXPECT_EQ(Describe(list), "13.2:1x1 13.3:1x1 ");
    EXPECT_NE(list.records[0].item, inOther);
    // This list isn't tied to a slot, so the result is 0 in each row. The count still leaves out
    // the copies that are in equipment.
    list.LoadCoreLevelUp();
    EXPECT_EQ(Describe(list), "13.2:0x1 13.3:0x1! "); // level 3 is the maximum
}

TEST_F(CoreList, SortsAndFilters) {
    masterDatas.masterEquipCoreLevelupData->records.emplace_back().id = 1;
    // The entry applies to level 2. Frost, the only core of that level here, gets a cost of 70 and
    // a maximum count of 4, while Tide at level 1 finds no entry and costs 0.
    masterDatas.masterEquipCoreLevelupData->records[0].costs = {{2, 4, 70}};
    for (const std::int32_t core : {Tide, Frost, Dusk, Ember})
        AddItem(core, 2, core == Frost ? 2 : 1);
    // Dusk and Frost share rarity 2 and appear by ascending ID in both rarity orders. Effects are
    // compared at the current level: 2 for Frost, 3 for Tide, 8 for Ember and 20 for Dusk. None
    // keeps the order of the bag and must stay last, because the checks after the loop pick rows
    // by index.
    const std::pair<EquipSlotCoreSortType, std::string_view> orders[] = {
        {EquipSlotCoreSortType::IdAsc, "10.1:0x2 11.1:0x2 12.1:0x2 14.2:0x2 "},
        {EquipSlotCoreSortType::IdDesc, "14.2:0x2 12.1:0x2 11.1:0x2 10.1:0x2 "},
        {EquipSlotCoreSortType::RareRankAsc, "11.1:0x2 12.1:0x2 14.2:0x2 10.1:0x2 "},
        {EquipSlotCoreSortType::RareRankDesc, "10.1:0x2 12.1:0x2 14.2:0x2 11.1:0x2 "},
        {EquipSlotCoreSortType::EffectValueAsc, "14.2:0x2 11.1:0x2 10.1:0x2 12.1:0x2 "},
        {EquipSlotCoreSortType::EffectValueDesc, "12.1:0x2 10.1:0x2 11.1:0x2 14.2:0x2 "},
        {EquipSlotCoreSortType::None, "11.1:0x2 14.2:0x2 12.1:0x2 10.1:0x2 "}};
    for (const auto& [type, order] : orders) {
        list.SetSortType(type);
        list.LoadCoreLevelUp();
        EXPECT_EQ(Describe(list), order);
    }
    EXPECT_EQ(list.records[1].costGold, 70);
    EXPECT_EQ(list.records[1].maxLevelupCount, 4);
    EXPECT_EQ(list.records[0].costGold, 0);
    // The twin core doesn't pass this filter although it is partly blue, so only Tide is left.
    list.SetFilterList({{static_cast<std::int32_t>(EquipSlotCoreFilterType::Blue), 0, ""}});
    list.LoadCoreLevelUp();
    EXPECT_EQ(Describe(list), "11.1:0x2 ");
}

TEST_F(CoreList, DescribesEachSlot) {
    std::vector<EquipPassiveData>& passives = masterDatas.masterEquipPassiveData->records;
    passives.resize(1);
    // This is 121, the ability ID of Dusk at level 1. Ember has no such record for its 101, so its
    // slot shows the general text "something".
    passives[0].id = Dusk * 10 + 1;
    passives[0].names = {"Glow"};
    const auto ember = AddItem(Ember), dusk = AddItem(Dusk);
    // The third slot is open and empty but follows a twin core, so it counts as taken and can't be
    // changed. No item has the ID 4711, so that slot has no core and can't be changed either. The
    // last slot shows that a twin core is described even without a slot after it.
    const auto sword = AddEquipment(
        {{red, ember->uniqueId}, {red, dusk->uniqueId}, {blue, 0}, {blue, 0}, {red, 4711}, {red, dusk->uniqueId}});
    sword->itemSlotDatas[3].opened = false;
    const struct {
        const char* text;
        bool canChange;
        std::shared_ptr<UniqueItemData> core;
    } expected[] = {{"something", true, ember}, {"Glow", true, dusk},        {"nothing", false, nullptr},
                    {"closed", false, nullptr}, {"nothing", false, nullptr}, {"Glow", true, dusk}};
    const auto slots = UIBlackSmithEquipSlotItemData::Create(*sword, userData.inventory.bag, message, masterDatas);
    // Stops the test if the sizes differ, since the loop uses the same index for both arrays.
    ASSERT_EQ(slots.size(), std::size(expected));
    for (std::size_t i = 0; i < slots.size(); ++i) {
        EXPECT_EQ(slots[i].passiveName, expected[i].text) << i;
        EXPECT_EQ(slots[i].CanChange(), expected[i].canChange) << i;
        EXPECT_EQ(slots[i].slotAttachItem, expected[i].core) << i;
    }
}

TEST_F(CoreList, KnowsTheSlotThatAToolOpens) {
    using Tool = EquipSlotExpandToolData;
    constexpr auto basic = ItemSlotExpandToolType::Basic, extension = ItemSlotExpandToolType::Extension;
    const auto sword = AddEquipment({{red, 0}, {blue, 0}, {red, 0}, {ItemSlotType::Random, 0}});
    // The first red slot stays open, so a basic red tool has to pass over it and reach slot 2.
    for (std::size_t i = 1; i < 4; ++i)
        sword->itemSlotDatas[i].opened = false;
    sword->itemSlotDatas[3].openType = extension;
    // The values of a tool are upper limits: with these, a tool of level 9 or limit break 0 finds
    // no slot, while 99 and 4 are more than enough.
    sword->buildup = 10;
    sword->overLimit = 1;
    // Swords are only in group 2, so an extension tool for group 1 fails. Group 0 has no record
    // and doesn't restrict the tool. The first pair is spelled out because the element type is
    // deduced from it.
    for (const auto& [group, category] :
         {std::pair{1, ItemCategory::Rod}, {2, ItemCategory::Bow}, {2, ItemCategory::Sword}}) {
        TargetTypeGroupData& row = masterDatas.masterTargetTypeGroupData->records.emplace_back();
        row.groupId = group;
        row.itemCategory = category;
    }
    const auto makeTool = [](ItemSlotExpandToolType type, ItemSlotType color, std::int32_t group, std::int32_t level,
                             std::int32_t limitBreak) {
        Tool tool;
        tool.openToolType = type;
        tool.slotType = color;
        tool.targetTypeId = group;
        tool.level = level;
        tool.limitBreak = limitBreak;
        return tool;
    };
    // Pairs each tool with the index of the slot that it opens, or -1. A basic tool needs a closed
    // basic slot of its own color, so Random finds none, as slot 3 is an extension slot. Extension
    // tools reach slot 3 whatever their color is.
    const std::pair<Tool, std::int32_t> cases[] = {
        {makeTool(basic, red, 0, 10, 1), 2},      {makeTool(basic, blue, 0, 99, 4), 1},
        {makeTool(basic, red, 0, 9, 1), -1},      {makeTool(basic, red, 0, 10, 0), -1},
        {makeTool(extension, red, 0, 10, 1), 3},  {makeTool(extension, red, 1, 10, 1), -1},
        {makeTool(extension, blue, 2, 10, 1), 3}, {makeTool(basic, ItemSlotType::Random, 0, 10, 1), -1},
        {makeTool(basic, red, 1, 10, 1), 2}, // groups affect only extension tools
    };
    for (const auto& [tool, slot] : cases)
        EXPECT_EQ(EquipSlotUtil::GetSlotExpandIndex(*sword, tool, masterDatas), slot) << &tool - &cases[0].first;
}

} // namespace
} // namespace game
