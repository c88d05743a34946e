/*
 * Starts a game server on a few handmade table rows and plays one character against it, to check
 * slots for cores, refining and awakening of weapons. AddCoreRows fills the tables, and the
 * fixture enters the character and claims a gift with the goods. The tests then send requests and
 * compare the answers, the bag and the announced changes with amounts that follow from the rows
 * and the gift, so a number changed there can change the expected results. Requests build on
 * earlier ones, so their order matters. Gold, bag room and skills are set directly in the
 * database.
 */
#include "core/const/CommandEffectType.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/equip/MasterComplexWeaponFamilyData.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/GameServerFixture.h"
#include "net/message/SortIdMessages.h"
#include "net/message/item/EquipMessages.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/ItemStorageMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"

#include <algorithm>
#include <map>

namespace game {
namespace {

// The values are item IDs and also the keys of related rows: a core, a tool, a set of slots or an
// awakening has the ID of its item. The enum is unscoped, so the names convert to std::int32_t
// without a cast.
enum Kind : std::int32_t {
    Blade = 1,
    BetterBlade,
    Ore,
    RedCore,
    TwinCore,
    RedTool,
    OddTool,
    HardCore,
    PlainBlade,
    Knife,
    Hat,
    Gift = 20,
    TwoBlades // ID of an ability effect
};

void AddCoreRows(MasterDatas& tables) {
    // Equipment passes false for stacks, so that two swords are two entries with their own unique
    // IDs. Use the returned reference before adding another item, as a growing table may move its
    // rows.
    const auto addItem = [&](std::int32_t id, ItemCategory category, bool stacks = true) -> ItemData& {
        ItemData& item = tables.masterItemData->records.emplace_back();
        item.id = id;
        item.itemCategory = category;
        item.flags = static_cast<std::int32_t>(ItemFlag::WarehouseEnabled) |
                     (stacks ? static_cast<std::int32_t>(ItemFlag::StackEnabled) : 0);
        return item;
    };
    for (const std::int32_t blade : {Blade, BetterBlade}) {
        ItemData& item = addItem(blade, ItemCategory::Sword, false);
        item.equipFlags = 160; // Weapon and RightArm of ItemEquipFlag
        item.flags |= static_cast<std::int32_t>(ItemFlag::AvatarEnabled);
        EquipCoreSlotData& slots = tables.masterEquipCoreSlotData->records.emplace_back();
        slots.id = blade;
        slots.slots = {{ItemSlotType::Red}, {ItemSlotType::Blue}, {ItemSlotType::Random}};
    }
    // The last row of the loop belongs to BetterBlade. With green inserted at index 2, its slots
    // are red, blue, green and random, so an awakened Blade gets a colour for its third slot and
    // gains a fourth slot.
    std::vector<EquipCoreSlotInitData>& better = tables.masterEquipCoreSlotData->records.back().slots;
    better.insert(better.begin() + 2, {ItemSlotType::Green});
    addItem(Ore, ItemCategory::Alchemy08Stone);
    for (const auto& [id, type] : {std::pair{RedCore, EquipCoreType::Red},
                                   {TwinCore, EquipCoreType::RedBlueTwinCore},
                                   {HardCore, EquipCoreType::Red}}) {
        EquipCoreData& core = tables.masterEquipCoreData->records.emplace_back();
        core.id = id;
        core.coreType = type;
        core.levelupId = 1;
        // Cores can rise from level 1 to 2 and from 5 to 6. RedCore starts at the first of these
        // steps and HardCore at the second.
        core.levels = {{1, 0}, {2, 0}, {5, 0}, {6, 0}};
    }
    EquipCoreLevelupData& levelup = tables.masterEquipCoreLevelupData->records.emplace_back();
    levelup.id = 1;
    // An entry begins with the level and ends with the gold for one attempt: 10 at level 1, but 1
    // at level 5. Level 2 has no entry, so a core can't be refined further from there.
    levelup.costs = {{1, 3, 10}, {5, 3, 1}};
    const auto addTool = [&](std::int32_t id, ItemSlotExpandToolType type, ItemSlotType color) {
        // The effect's value leads from the item to its tool row, which is why both get the same
        // ID.
        addItem(id, ItemCategory::EquipSlotExpandTool).itemEffects[0] = {
            .type = CommandEffectType::EquipSlotExpandToolId, .value1 = id};
        EquipSlotExpandToolData& tool = tables.masterEquipSlotExpandToolData->records.emplace_back();
        tool.id = id;
        tool.openToolType = type;
        tool.slotType = color;
        tool.rate = 100;
        tool.gold = 30;
        tool.level = 10;
    };
    addItem(RedCore, ItemCategory::EquipSlotCore);
    addItem(TwinCore, ItemCategory::EquipSlotCore);
    addTool(RedTool, ItemSlotExpandToolType::Basic, ItemSlotType::Blue);
    addTool(OddTool, ItemSlotExpandToolType::Extension, ItemSlotType::Random);
    addItem(HardCore, ItemCategory::EquipSlotCore);
    addItem(PlainBlade, ItemCategory::Sword, false); // without slots for cores
    addItem(Knife, ItemCategory::Dagger, false).equipFlags = 160;
    addItem(Hat, ItemCategory::Helm, false).flags |= static_cast<std::int32_t>(ItemFlag::AvatarEnabled);
    // Wearing two swords takes this ability and the sword pair in the family row below. No pair
    // contains a dagger, so a Knife can't share the hands with a sword.
    AbilityEffectData& twoBlades = tables.masterAbilityEffectData->records.emplace_back();
    twoBlades.id = TwoBlades;
    twoBlades.targetParam = AbilityEffectParameter::DualWeaponEnabled;
    tables.masterComplexWeaponFamilyData->records.emplace_back().elems = {{ItemCategory::Sword, ItemCategory::Sword}};

    EquipAwakenData& awaken = tables.masterEquipAwakenData->records.emplace_back();
    awaken.id = Blade;
    // The type and awakenId together select a way. Awaken has way 1 and way 2, which differ in the
    // required limit break, and Derivation has its own way 1, which costs nothing and gives a
    // Knife.
    awaken.awakeness.resize(3);
    EquipAwakenNeedData& need = awaken.awakeness[0];
    need.awakenId = 1;
    need.awakenItemMstId = BetterBlade;
    need.costZell = 100;
    need.costItemMstIds = {Ore};
    need.costItemBuildups = {0};
    need.costItemNumbers = {3};
    awaken.awakeness[1] = need;
    awaken.awakeness[1].awakenId = 2;
    awaken.awakeness[1].needLimitBreak = 1;
    awaken.awakeness[2].awakenId = 1;
    awaken.awakeness[2].variationType = EquipAwakenVariationType::Derivation;
    awaken.awakeness[2].awakenItemMstId = Knife;
    // BetterBlade has the same ways and costs, but its way 1 leads to PlainBlade. The copy is
    // finished before push_back, which may move the row that awaken refers to.
    EquipAwakenData plain = awaken;
    plain.id = BetterBlade;
    plain.awakeness[0].awakenItemMstId = PlainBlade;
    tables.masterEquipAwakenData->records.push_back(std::move(plain));

    QuestRewardData& gift = tables.masterQuestRewardData->records.emplace_back();
    gift.id = Gift;
    gift.maxCharge = 10;
    // The three lists belong together by index: the entry at index 3 is RedCore with level 0 and
    // amount 4. Blade appears twice because it doesn't stack.
    gift.rewardItemIds = {Blade, Blade, Ore, RedCore, TwinCore, RedTool, OddTool, HardCore, Hat};
    gift.rewardItemLevels = {1, 1, 0, 0, 1, 0, 0, 5, 1}; // the red core's level 0 counts as level 1
    gift.rewardItemNums = {1, 1, 5, 4, 1, 2, 1, 40, 1};
}

class CoreServices : public testing::Test {
protected:
    CoreServices() {
        server::GameServerOptions options;
        options.addRows = AddCoreRows;
        server.emplace(folder, options);
        characterId = player.emplace(*server, "mira").Enter();
        player->requests.SendQuestRewardInventory(Gift, player->config);
        // Takes the update about the gift, so that the tests find only the changes caused by their
        // own requests.
        player->Receive<InventoryUpdateEvent>();
    }

    // Asks the server again on each call. The returned items are snapshots, so a test has to fetch
    // them anew after a change.
    std::vector<ItemDataPacketParameter> GetBag() {
        player->requests.SendGetInventory({});
        return player->Receive<SortIdEvent>().at(0).ItemDividedTransParam->items.value();
    }
    // Keeps the server's order, which lets a test tell its two blades apart by index.
    std::vector<ItemDataPacketParameter> FindAll(std::int32_t itemId) {
        std::vector<ItemDataPacketParameter> found = GetBag();
        std::erase_if(found, [=](const ItemDataPacketParameter& item) { return item.itemId != itemId; });
        return found;
    }
    // If the bag has no such item, at(0) throws and the test fails, instead of going on with an
    // empty item.
    ItemDataPacketParameter Find(std::int32_t itemId) { return FindAll(itemId).at(0); }

    // A core ID of 0 takes the core out of the slot.
    SetJewelEvent::SetJewelResult SetCore(std::int64_t equipment, std::int64_t core, std::int32_t slot) {
        player->requests.SendSetJewel(equipment, core, slot);
        return player->Receive<SetJewelEvent>().at(0).Result;
    }

    // Members are destroyed in reverse order: the player goes first, then the server, and the
    // folder with the database last. Keep this order when adding members.
    TempFolder folder;
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> player;
    std::int32_t characterId = 0;
};

TEST_F(CoreServices, OpensSlotsWithTheirTools) {
    using Result = OpenJewelAttachmentEvent::OpenJewelAttachmentResult;
    const std::int64_t blade = Find(Blade).itemUniqueId;
    const std::int64_t tool = Find(RedTool).itemUniqueId, oddTool = Find(OddTool).itemUniqueId;
    // The rows run in this order on the same sword, so a success changes what later rows meet:
    // slot 1 opens once and then refuses the same tool. The ID 4711 stands for an item that isn't
    // in the bag.
    for (const auto& [with, slot, result] : {std::tuple{tool, 0, Result::Failure}, // slot 0 is already open
                                             {tool, 2, Result::Failure},           // slot 2 needs the other tool
                                             {tool, -1, Result::Failure},
                                             {std::int64_t{4711}, 1, Result::NotFoundItem},
                                             {tool, 1, Result::Success},
                                             {tool, 1, Result::Failure}, // slot 1 is already open now
                                             {oddTool, 2, Result::Success}}) {
        player->requests.SendOpenJewelAttachment(blade, with, slot);
        const auto answer = player->Receive<OpenJewelAttachmentEvent>().at(0);
        EXPECT_EQ(answer.Result, result) << slot;
        const auto changes = player->Receive<InventoryUpdateEvent>();
        // A refused request must not announce any change. The assertion also guards the access to
        // changes[0] below.
        ASSERT_EQ(changes.size(), result == Result::Success ? 1u : 0u);
        if (result == Result::Success) {
            EXPECT_EQ(changes[0].tradeType, TradeType::OpenJewelAttachment);
            EXPECT_EQ(changes[0].inventoryLose.gold, 30);
            EXPECT_GE(answer.OpenSlotType->value, 1);
        }
    }
    // One of two red tools is left, so the failed attempts used up none. The single odd tool is
    // gone.
    EXPECT_EQ(Find(RedTool).itemStack, 1);
    EXPECT_TRUE(FindAll(OddTool).empty());
    const ItemDataPacketParameter opened = Find(Blade);
    for (const ItemSlotBase& slot : *opened.Slot)
        EXPECT_TRUE(slot.OpenFlg && slot.SlotType != 0);
}

TEST_F(CoreServices, SetsCoresOnlyInMatchingSlots) {
    using enum SetJewelEvent::SetJewelResult;
    const auto blades = FindAll(Blade);
    const std::int64_t first = blades.at(0).itemUniqueId, second = blades.at(1).itemUniqueId;
    const std::int64_t red = Find(RedCore).itemUniqueId, twin = Find(TwinCore).itemUniqueId;
    EXPECT_EQ(SetCore(first, twin, 0), Failure); // the twin core also needs slot 1, which is closed
    // Uses up both red tools, one for each sword. From here on, slot 1 is open on both, and a twin
    // core fits into either.
    player->requests.SendOpenJewelAttachment(first, Find(RedTool).itemUniqueId, 1);
    player->requests.SendOpenJewelAttachment(second, Find(RedTool).itemUniqueId, 1);
    EXPECT_EQ(SetCore(first, red, 1), Failure); // slot 1 has another colour
    EXPECT_EQ(SetCore(first, red, 2), Failure); // slot 2 is closed
    EXPECT_EQ(SetCore(first, red, 3), Failure);
    EXPECT_EQ(SetCore(first, first, 0), Failure); // a sword isn't a core
    EXPECT_EQ(SetCore(first, red, 0), Success);
    EXPECT_EQ(SetCore(first, twin, 0), Success);  // replaces the red core
    EXPECT_EQ(SetCore(second, twin, 0), Failure); // the player has a single twin core
    // A twin core is registered in slot 0, although it fills two slots. It can therefore be
    // removed through slot 0, but not through slot 1.
    EXPECT_EQ(SetCore(first, 0, 1), Failure);     // the twin core occupies slot 1
    EXPECT_EQ(SetCore(first, 0, 0), Success);
    EXPECT_EQ(SetCore(second, twin, 0), Success);
    EXPECT_EQ(FindAll(Blade).at(0).Slot->at(0).JewelUID, 0);
    EXPECT_EQ(FindAll(Blade).at(1).Slot->at(0).JewelUID, twin);

    // A core in use can't be stored. An item with cores leaves them in the bag when it is stored.
    ItemStorageMoveReq store;
    store.azuke.emplace_back().ItemUniqueId = twin;
    store.azuke[0].Stack = 1;
    // The packet gets its own copy of the request, so store can be changed and sent again.
    player->requests.AddPacket(std::make_unique<ItemStorageMoveReq>(store));
    EXPECT_EQ(player->Receive<InventoryUpdateEvent>().back().responseCode, InventoryUpdateResponseCode::ItemEquipped);
    store.azuke[0].ItemUniqueId = second;
    player->requests.AddPacket(std::make_unique<ItemStorageMoveReq>(store));
    EXPECT_EQ(player->Receive<InventoryUpdateEvent>().back().Storage->ItemGet.itemDatas.at(0).Slot->at(0).JewelUID, 0);
    // Succeeds only if storing the second sword has freed the twin core.
    EXPECT_EQ(SetCore(first, twin, 0), Success);
}

TEST_F(CoreServices, RefinesOneCoreWithOthers) {
    using Result = RefiningJewelEvent::RefiningJewelResult;
    const std::int64_t red = Find(RedCore).itemUniqueId;
    EXPECT_EQ(SetCore(Find(Blade).itemUniqueId, red, 0), SetJewelEvent::SetJewelResult::Success);
    player->requests.SendRefiningJewelSuccessRate(RedCore, 1);
    EXPECT_EQ(player->Receive<RefiningJewelSuccessRateEvent>().at(0).RateList.at(0).AddRate, 100);
    // The quantity includes the core to be refined: 3 means this core and two materials, so up to
    // two attempts. A quantity of 1 leaves no material and fails.
    const auto refine = [&](std::int64_t core, std::int32_t quantity) {
        player->requests.SendRefiningJewel(core, core, quantity, player->config);
        return player->Receive<RefiningJewelEvent>().at(0).Result;
    };
    EXPECT_EQ(refine(red, 4), Result::NotFoundItem); // one of the four cores is in use
    EXPECT_EQ(refine(red, 1), Result::Failure);
    EXPECT_EQ(refine(4711, 2), Result::NotFoundItem);
    const auto setGold = [this](std::int32_t gold) {
        server::Store store(folder / "characters.db");
        TradePacketParameter wallet = store.Get(server::walletShelf, characterId);
        wallet.gold = gold;
        store.Put(server::walletShelf, characterId, 0, wallet);
    };
    // The gold must cover all possible attempts in advance, 2 * 10 = 20, although the first one
    // succeeds here and just 10 are paid.
    setGold(19); // two attempts may cost 20
    EXPECT_EQ(refine(red, 3), Result::NotHaveMoney);
    setGold(1000);
    EXPECT_EQ(refine(red, 3), Result::Success); // the core and two materials, of which only one is used up
    const auto change = player->Receive<InventoryUpdateEvent>().at(0);
    EXPECT_EQ(change.inventoryLose.gold, 10);
    // Of four cores, one became level 2 and one was used up, so two remain at level 1. One of
    // these is still set in the sword, which leaves a single free core.
    const auto cores = FindAll(RedCore);
    ASSERT_EQ(cores.size(), 2u);
    EXPECT_EQ(cores[0].itemStack, 2);
    EXPECT_EQ(cores[1].buildup, 2);
    EXPECT_EQ(refine(cores[1].itemUniqueId, 2), Result::Failure); // the tables contain no cost for refining level 2
    EXPECT_EQ(refine(red, 2), Result::NotFoundItem); // the free core of level 2 is no material for one of level 1

    // Hard refinements fail more often than not. After a failure, the core that was to be refined is kept.
    std::int32_t left = 40, refined = 0, gold = 0;
    // A round takes at most three cores from the stack: two materials, and the refined core on
    // success. Starting with at least four, it can't empty the stack. For example, success at the
    // second attempt costs 2 gold and lowers left from 40 to 37.
    while (left >= 4) { // with up to two attempts, which cost a core and one gold each
        const Result result = refine(Find(HardCore).itemUniqueId, 3);
        const std::int32_t attempts = player->Receive<InventoryUpdateEvent>().at(0).inventoryLose.gold;
        gold += attempts;
        refined += result == Result::Success;
        left -= attempts + (result == Result::Success);
        // Expects one stack per level, as a second stack of the same level would overwrite the
        // first. A missing level reads as 0, which fits as long as nothing has been refined.
        std::map<std::int32_t, std::int32_t> stacks;
        for (const ItemDataPacketParameter& core : FindAll(HardCore))
            stacks[core.buildup] = core.itemStack;
        ASSERT_EQ(stacks[5], left);
        ASSERT_EQ(stacks[6], refined);
    }
    // Each attempt costs one gold and one core, so the gold equals the cores that are neither left
    // nor refined: with 37 left and 1 refined, 40 - 37 - 1 = 2.
    EXPECT_EQ(gold, 40 - left - refined);
}

TEST_F(CoreServices, RefiningFailsWithoutCostIfTheBagIsFull) {
    {
        // The block closes this store before the requests begin. The bag already holds more than
        // one entry, so there is no room for a separate stack of level 6.
        server::Store store(folder / "characters.db");
        TradePacketParameter wallet = store.Get(server::walletShelf, characterId);
        wallet.bagQuota = 1;
        store.Put(server::walletShelf, characterId, 0, wallet);
    }
    const std::int64_t core = Find(HardCore).itemUniqueId;
    for (int i = 0; i < 10; ++i) {
        player->requests.SendRefiningJewel(core, core, 2, player->config);
        EXPECT_EQ(player->Receive<RefiningJewelEvent>().at(0).Result, RefiningJewelEvent::RefiningJewelResult::Failure);
    }
    // A refinement may also fail by chance, but would then use up a material. Only the untouched
    // stack of 40 shows that the requests were refused beforehand.
    EXPECT_EQ(Find(HardCore).itemStack, 40);
}

TEST_F(CoreServices, AwakensEquippedItems) {
    using Result = EquipAwakenResult;
    const std::int64_t blade = Find(Blade).itemUniqueId, ore = Find(Ore).itemUniqueId;
    EquipMainReq equip;
    equip.characterId = characterId;
    equip.itemUniqueIds = {blade, 0, 0, 0, 0, 0, 0, 0};
    player->requests.AddPacket(std::make_unique<EquipMainReq>(equip));
    const std::int64_t core = Find(RedCore).itemUniqueId;
    EXPECT_EQ(SetCore(blade, core, 0), SetJewelEvent::SetJewelResult::Success);
    const auto awaken = [&](std::int64_t target, std::int32_t way, std::int64_t cost, std::int32_t count) {
        ItemUniqueIdWithStackParameter item;
        item.ItemUniqueId = cost;
        item.Stack = count;
        player->requests.SendEquipAwaken(target, EquipAwakenVariationType::Awaken, way, {item}, player->config);
        return player->Receive<EquipAwakenEvent>().at(0);
    };
    EXPECT_EQ(awaken(4711, 1, ore, 3).Result, Result::NotHaveTargetItem);
    // Way 3 doesn't exist. The next requests fail one condition each: way 2 needs a limit break,
    // two ores are too few, and red cores are the wrong material.
    EXPECT_EQ(awaken(blade, 3, ore, 3).Result, Result::NotFoundAwaken);
    EXPECT_EQ(awaken(blade, 2, ore, 3).Result, Result::NotEnoughLimitBreak);
    EXPECT_EQ(awaken(blade, 1, ore, 2).Result, Result::NotHaveCost);
    EXPECT_EQ(awaken(blade, 1, core, 3).Result, Result::NotHaveCost);
    const auto save = EquipTemplateSaveSource::Player;
    // Saves the template while it still refers to the old sword, whose unique ID disappears with
    // the awakening. Applying it later must lead to the new sword.
    player->requests.SendSaveEquipTemplate(0, "blade", save, EquipTemplateType::MainSub);
    const EquipAwakenEvent answer = awaken(blade, 1, ore, 3);
    EXPECT_EQ(answer.Result, Result::Success);
    EXPECT_EQ(awaken(blade, 1, ore, 3).Result, Result::NotHaveTargetItem); // a repeated request
    const auto changes = player->Receive<InventoryUpdateEvent>();
    // A single change shows that neither the failed requests nor the repeated one took any gold or
    // ore.
    ASSERT_EQ(changes.size(), 1u);
    EXPECT_EQ(changes[0].inventoryLose.gold, 100);

    const ItemDataPacketParameter better = Find(BetterBlade);
    EXPECT_EQ(better.itemUniqueId, answer.AwakenItemUniqueId);
    EXPECT_EQ(better.buildup, 1);
    ASSERT_EQ(better.Slot->size(), 4u);
    EXPECT_EQ(better.Slot->at(0).JewelUID, core);
    // This slot had no colour before the awakening.
    EXPECT_EQ(better.Slot->at(2).SlotType, static_cast<std::uint8_t>(ItemSlotType::Green));
    EXPECT_EQ(Find(Ore).itemStack, 2);
    player->requests.AddPacket(std::make_unique<EquipMainReq>()); // names no character, but still gets a response
    EXPECT_EQ(player->Receive<StatusEvent>().back().playerStatuses[0].equipItemUniqueIds[0], better.itemUniqueId);

    player->requests.SendApplyEquipTemplate(0, save, EquipTemplateType::MainSub, 0);
    EXPECT_EQ(player->Receive<EquipTemplateEvent>().back().Template->MainEquips2.at(0).itemUniqueId,
              better.itemUniqueId);

    // A weapon that is changed into one without slots keeps no cores.
    player->requests.SendQuestRewardInventory(Gift, player->config);
    EXPECT_EQ(awaken(better.itemUniqueId, 1, ore, 3).Result, Result::Success);
    EXPECT_FALSE(Find(PlainBlade).Slot);
}

TEST_F(CoreServices, DerivedWeaponUnequipsIncompatibleItems) {
    using Worn = std::vector<std::int64_t>;
    {
        server::Store store(folder / "characters.db");
        PlayerStatusPacket status = store.Get(server::statusShelf, characterId, characterId);
        // The character has to know the ability before it puts on two swords.
        status.runeParam.emplace().LearnSkillIds = {TwoBlades};
        store.Put(server::statusShelf, characterId, characterId, status);
    }
    // One gift has two blades, but this test needs three: one for each hand and one for the look.
    player->requests.SendQuestRewardInventory(Gift, player->config);
    player->Receive<InventoryUpdateEvent>();
    const auto blades = FindAll(Blade);
    const std::int64_t right = blades.at(0).itemUniqueId, left = blades.at(1).itemUniqueId,
                       look = blades.at(2).itemUniqueId, hat = Find(Hat).itemUniqueId;
    const auto wear = [&](const Worn& weapons, const Worn& looks) {
        EquipAllReq request;
        request.CharacterId = characterId;
        request.MainEquipUniquItemIds = weapons;
        request.AvatarEquipUniquItemIds = looks;
        player->requests.AddPacket(std::make_unique<EquipAllReq>(request));
        return player->Receive<StatusEvent>().at(0).playerStatuses[0];
    };
    const PlayerStatusPacket before = wear({right, left, 0, 0, 0, 0, 0, 0}, {look, 0, 0, 0, 0, 0, 0, 0});
    // Checks that both swords and the look are really worn. Otherwise the empty places after the
    // derivation would prove nothing.
    ASSERT_EQ(before.equipItemUniqueIds[1], left);
    ASSERT_EQ(before.avatarEquipItemUniqueIds[0], look);

    player->requests.SendEquipAwaken(right, EquipAwakenVariationType::Derivation, 1, {}, player->config);
    const std::int64_t knife = player->Receive<EquipAwakenEvent>().at(0).AwakenItemUniqueId;
    const PlayerStatusPacket derived = player->Receive<StatusEvent>().at(0).playerStatuses[0];
    // The knife takes the place of the right sword, while the left sword and the look come off.
    // Worn(8) in the next check is a list of eight zeros.
    EXPECT_EQ(derived.equipItemUniqueIds, Worn({knife, 0, 0, 0, 0, 0, 0, 0}));
    EXPECT_EQ(derived.avatarEquipItemUniqueIds, Worn(8));

    // The client has received the current equipment, and derives both changed lists from it.
    Worn weapons = derived.equipItemUniqueIds, looks = derived.avatarEquipItemUniqueIds;
    // The hat is added to both lists, but the requests below use one changed list at a time,
    // together with the unchanged other one.
    weapons[2] = looks[2] = hat;
    EXPECT_EQ(wear(weapons, derived.avatarEquipItemUniqueIds).equipItemUniqueIds, weapons);
    EXPECT_EQ(wear(derived.equipItemUniqueIds, looks).avatarEquipItemUniqueIds, looks);
}

} // namespace
} // namespace game
