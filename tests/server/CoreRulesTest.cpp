/*
 * Builds a small set of master tables in code and plays requests from a logged-in player against
 * them, checking replies, bag, wallet and what another player sees. The fixture's constructor
 * fills the tables and logs mira in, so the test bodies only have to make items and send requests.
 * Slot opening, core setting, core refining and weapon awakening have one test each. Refused
 * requests are tried before the accepted one, because an accepted request uses up materials or
 * changes the item that the cases share.
 */
#include "core/const/CommandEffectType.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/item/MasterItemData.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"

#include <functional>

namespace game {
namespace {

// The requirements and the costs of slots, cores and awakenings.
class CoreRules : public ServiceFixture {
protected:
    // The order matters: the constructor sorts items by ranges of these values, with weapons up to
    // GreatLance (2) and cores from Opal (5) to TwinGem (7). A new piece has to go into the right
    // range.
    enum Piece : std::int32_t { Lance = 1, GreatLance, Scale, Claw, Opal, Sapphire, TwinGem, Chisel };

    CoreRules() {
        for (const std::int32_t id : {Lance, GreatLance, Scale, Claw, Opal, Sapphire, TwinGem, Chisel}) {
            ItemData& item = world.tables.masterItemData->records.emplace_back();
            item.id = id;
            const bool isWeapon = id <= GreatLance;
            // Weapons don't stack, so each lance has a unique id of its own, while the other
            // pieces can be given as one stack under one id.
            item.flags = isWeapon ? 0 : static_cast<int>(ItemFlag::StackEnabled);
            const bool isCore = id >= Opal && id <= TwinGem;
            item.itemCategory = isWeapon ? ItemCategory::Spear : isCore ? ItemCategory::EquipSlotCore : ItemCategory{};
            item.equipFlags = isWeapon ? 160 : 0;
            // The display id equals the item id, which lets the awakening test compare the weapon
            // shown to others directly with GreatLance.
            item.maleEquipDisplayId = item.femaleEquipDisplayId = id;
        }
        // The loop above ends with Chisel, so back() is the chisel's record. The 1 in its effect
        // is the id of the tool record added next; the two must match.
        world.tables.masterItemData->records.back().itemEffects[0] = {
            {}, CommandEffectType::EquipSlotExpandToolId, 1, 0};
        EquipSlotExpandToolData& tool = world.tables.masterEquipSlotExpandToolData->records.emplace_back();
        tool.id = 1;
        tool.slotType = ItemSlotType::Blue;
        tool.rate = 100;
        tool.gold = 30;
        // Level and limit break are the highest values the tool accepts: a lance at 10 and 1
        // passes, while 11 or a limit break of 2 is refused.
        tool.level = 10;
        tool.limitBreak = 1;
        EquipCoreSlotData& slots = world.tables.masterEquipCoreSlotData->records.emplace_back();
        slots.id = Lance;
        slots.slots = {{ItemSlotType::Red}, {ItemSlotType::Blue}};
        // Naming std::pair in the first entry fixes the list's element type; the other entries are
        // bare braces and can't be deduced by themselves.
        for (const auto& [id, type] : {std::pair{Opal, EquipCoreType::Red},
                                       {Sapphire, EquipCoreType::Blue},
                                       {TwinGem, EquipCoreType::RedBlueTwinCore}}) {
            EquipCoreData& core = world.tables.masterEquipCoreData->records.emplace_back();
            core.id = id;
            core.coreType = type;
            core.levelupId = 1;
            core.levels = {{1, 0}, {2, 0}, {3, 0}};
        }
        EquipCoreLevelupData& levelup = world.tables.masterEquipCoreLevelupData->records.emplace_back();
        levelup.id = 1;
        // Cores have three levels, so there are entries for levels 1 and 2 and none for 3, from
        // which there is no further step.
        levelup.costs = {{1, 3, 10}, {2, 3, 10}};
        EquipAwakenData& awaken = world.tables.masterEquipAwakenData->records.emplace_back();
        awaken.id = Lance;
        EquipAwakenNeedData& need = awaken.awakeness.emplace_back();
        need.awakenId = 1;
        need.awakenItemMstId = GreatLance;
        need.needBuildup = 5;
        need.costZell = 100;
        // These three lists are read by position: two scales, one claw, and one lance of buildup 3
        // or more.
        need.costItemMstIds = {Scale, Claw, Lance};
        need.costItemBuildups = {0, 0, 3};
        need.costItemNumbers = {2, 1, 1};
        mira = &LogIn("mira");
    }

    std::int64_t Make(std::int32_t level, std::int32_t limitBreak = 0) { // returns a new lance
        server::Exchange exchange(*mira);
        exchange.Give(Lance, 1, level, limitBreak);
        EXPECT_EQ(exchange.Finish(), server::Exchange::Result::Success);
        return exchange.GetChanges().ItemGet.itemDatas.at(0).itemUniqueId;
    }
    // The count may be smaller than the stack behind the id, as with two scales out of five.
    static ItemUniqueIdWithStackParameter Offer(std::int64_t item, std::int32_t count) {
        ItemUniqueIdWithStackParameter offer;
        offer.ItemUniqueId = item;
        offer.Stack = count;
        return offer;
    }

    server::Player* mira = nullptr;
};

// Covers a level too high, a limit break too high, a failed roll and a success. Refusals cost
// nothing, but a failed roll still takes the chisel and the gold.
TEST_F(CoreRules, ToolsHaveLimitsAndCanFail) {
    using enum OpenJewelAttachmentEvent::OpenJewelAttachmentResult;
    const std::int64_t tools = Give(*mira, Chisel, 9);
    const struct {
        std::int32_t level, limitBreak, rate;
        OpenJewelAttachmentEvent::OpenJewelAttachmentResult result;
        bool isPaid;
    } cases[] = {{11, 0, 100, ShortfallOfEquipLevel, false},
                 {10, 2, 100, ShortfallOfEquipLimitBreak, false},
                 {10, 1, 0, ToolRateFailure, true},
                 {10, 1, 100, Success, true}};
    for (const auto& [level, limitBreak, rate, result, isPaid] : cases) {
        // A rate of 0 or 100 makes the roll's outcome certain, so the test doesn't depend on
        // chance.
        world.tables.masterEquipSlotExpandToolData->records[0].rate = rate;
        // Read anew in each pass, since earlier paid cases have already lowered both amounts.
        const std::int32_t gold = mira->Get(server::walletShelf).gold,
                           left = mira->Get(server::bagShelf, tools).itemStack;
        OpenJewelAttachmentReq request;
        request.EquipUID = Make(level, limitBreak);
        request.ToolUID = tools;
        request.TargetSlotNum = 1;
        EXPECT_EQ(Ask<OpenJewelAttachmentEvent>(*mira, request).Result, result);
        EXPECT_EQ(mira->Get(server::bagShelf, request.EquipUID).Slot->at(1).OpenFlg, result == Success);
        // isPaid counts as 0 or 1 here, so a paid case expects one chisel and 30 gold less.
        EXPECT_EQ(mira->Get(server::bagShelf, tools).itemStack, left - isPaid) << rate;
        EXPECT_EQ(mira->Get(server::walletShelf).gold, gold - 30 * isPaid) << rate;
    }
}

// Slot 0 is red and slot 1 blue, and only slot 1 is opened with a chisel. The twin core is set at
// slot 0 but also takes slot 1, so the blue core there blocks it until a request with core id 0
// empties that slot.
TEST_F(CoreRules, TwinCoresReplaceNoOtherCore) {
    const std::int64_t lance = Make(1), blue = Give(*mira, Sapphire), twin = Give(*mira, TwinGem);
    OpenJewelAttachmentReq open;
    open.EquipUID = lance;
    open.ToolUID = Give(*mira, Chisel);
    open.TargetSlotNum = 1;
    Ask(*mira, open);
    const auto set = [&](std::int64_t core, std::int32_t slot) {
        SetJewelReq request;
        request.EquipUID = lance;
        request.JewelUID = core;
        request.TargetSlotNum = slot;
        return Ask<SetJewelEvent>(*mira, request).Result;
    };
    using enum SetJewelEvent::SetJewelResult;
    EXPECT_EQ(set(blue, 1), Success);
    EXPECT_EQ(set(twin, 0), Failure); // it needs both slots
    EXPECT_EQ(set(0, 1), Success);
    EXPECT_EQ(set(twin, 0), Success);
}

// The same stack serves as base and material. With 20 cores in it, the refusal of 5 can't come
// from a lack of cores. The success reply must already carry the rate for the next step, equal to
// what a separate rate request for level 2 returns.
TEST_F(CoreRules, RefiningTakesAFewAttemptsAtMost) {
    const std::int64_t cores = Give(*mira, Opal, 20);
    const auto refine = [&](std::int32_t quantity) {
        RefiningJewelReq request;
        request.BaseJewelUID = request.MaterialUID = cores;
        request.Quantity = quantity;
        return Ask<RefiningJewelEvent>(*mira, request);
    };
    using enum RefiningJewelEvent::RefiningJewelResult;
    EXPECT_EQ(refine(5).Result, Failure);
    const RefiningJewelEvent refined = refine(4); // the core, and up to three others
    EXPECT_EQ(refined.Result, Success);
    RefiningJewelSuccessRateReq next;
    next.ItemMstId = Opal;
    next.Level = 2;
    const auto rates = Ask<RefiningJewelSuccessRateEvent>(*mira, next).RateList;
    EXPECT_EQ(refined.SuccessRateData.ItemLevelParam->Value, 2);
    EXPECT_EQ(refined.SuccessRateData.AddRate, rates.at(0).AddRate);
    EXPECT_LT(refined.SuccessRateData.AddRate, 100);
}

// Each refused case departs from the full offer in one point and must leave the item counts
// untouched. Success has to come last, because it consumes the materials and turns the lance into
// another item.
TEST_F(CoreRules, AwakeningNeedsItsLevelAndAllMaterials) {
    server::Player& tom = LogIn("tom");
    const std::int64_t lance = Make(4, 1), better = Make(3), simple = Make(2), scales = Give(*mira, Scale, 5),
                       claws = Give(*mira, Claw, 5);
    const std::int32_t partner = mira->GetPartnerId();
    // The partner wears the lance, so awakening also has to update the equipment and the look that
    // tom sees.
    ChangeStatus(*mira, partner, [=](PlayerStatusPacket& status) { status.equipItemUniqueIds[0] = lance; });
    using enum EquipAwakenResult;
    const auto twoScales = Offer(scales, 2), claw = Offer(claws, 1);
    // The simple lance fails with buildup 2 where 3 is needed. The target itself would be high
    // enough at 5, yet it can't pay for its own awakening.
    const struct {
        const char* what;
        std::int32_t level;
        std::vector<ItemUniqueIdWithStackParameter> offers;
        EquipAwakenResult result;
    } cases[] = {{"a level too low", 4, {twoScales, claw, Offer(better, 1)}, NotEnoughLevel},
                 {"one material missing", 5, {twoScales, Offer(better, 1)}, NotHaveCost},
                 {"one too few", 5, {Offer(scales, 1), claw, Offer(better, 1)}, NotHaveCost},
                 {"a simple lance as material", 5, {twoScales, claw, Offer(simple, 1)}, NotHaveCost},
                 {"the lance itself as material", 5, {twoScales, claw, Offer(lance, 1)}, NotHaveCost},
                 {"everything", 5, {twoScales, claw, Offer(better, 1)}, Success}};
    for (const auto& [what, level, offers, result] : cases) {
        // This is a copy, so the new level and the dye entry take effect only through Put.
        ItemDataPacketParameter item = mira->Get(server::bagShelf, lance);
        item.buildup = level;
        item.Custom.resize(1);
        mira->Put(server::bagShelf, item, lance);
        const Amounts before = Count(*mira);
        Update(60);
        // Takes the events received so far, so that the check at the end looks at those sent after
        // the last request.
        Receive<FieldEntrantEvent>(tom);
        EquipAwakenReq request;
        request.TargetItemUniqueId = lance;
        request.AwakenId = 1;
        request.CostItems = offers;
        EXPECT_EQ(Ask<EquipAwakenEvent>(*mira, request).Result, result) << what;
        // Of three lances, one becomes the GreatLance, one is consumed and the simple one stays.
        // Five scales less two leave 3, and five claws less one leave 4.
        EXPECT_EQ(Count(*mira),
                  result == Success ? (Amounts{{Lance, 1}, {GreatLance, 1}, {Scale, 3}, {Claw, 4}}) : before)
            << what;
    }
    // Checked after all six cases, so gold taken by a refused request would show here too.
    EXPECT_EQ(mira->Get(server::walletShelf).gold, 900);
    Update(60);
    // Stays 0 if no event about the partner arrives, which fails the check; with several events
    // the last one counts.
    std::int32_t seen = 0;
    for (const FieldEntrantEvent& entrant : Receive<FieldEntrantEvent>(tom))
        if (entrant.objectId == partner)
            seen = entrant.avatarLook.humanAvatar.mainWeapon;
    EXPECT_EQ(seen, GreatLance);
    // The id is read back from the partner's equipment instead of assuming that the awakened
    // weapon keeps the old one. Limit break and dye must carry over to it.
    const std::int64_t awakened = mira->Get(server::statusShelf, partner).equipItemUniqueIds[0];
    const ItemDataPacketParameter item = mira->Get(server::bagShelf, awakened);
    EXPECT_EQ(item.itemId, GreatLance);
    EXPECT_EQ(item.LimitBreak, 1);
    EXPECT_EQ(item.Custom.size(), 1u) << "its dye";
}

} // namespace
} // namespace game
