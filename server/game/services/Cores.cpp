/*
 * Handles work on equipment and its cores: opening slots, setting and refining cores, and
 * awakening items. Cores in slots remain in the bag; a slot just holds the unique ID of its core,
 * so the number of free cores is derived by counting slots. Apart from setting a core, changes are
 * made on an Exchange, whose Finish decides whether they take effect. The handlers therefore check
 * the request first, then change the exchange, and send the inventory update only after success.
 */
#include "core/const/CommandEffectType.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/master/equip/MasterEquipCoreData.h"
#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/item/BuildupUtil.h"
#include "data/player/item/EquipSlotUtil.h"
#include "data/player/item/UniqueItemData.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/SmithingMessages.h"
#include "server/game/Characters.h"
#include "server/game/Inventory.h"

#include <algorithm>
#include <random>

namespace server {
namespace {

using game::EquipAwakenResult, game::EquipCoreData, game::ItemDataPacketParameter, game::UniqueItemData;
using OpenResult = game::OpenJewelAttachmentEvent::OpenJewelAttachmentResult;
using RefineResult = game::RefiningJewelEvent::RefiningJewelResult;

// The generator is seeded once and shared by all callers.
std::int32_t Draw(std::int32_t first, std::int32_t last) { // a random number; both limits are inclusive
    static std::minstd_rand dice(std::random_device{}());
    return std::uniform_int_distribution(first, last)(dice);
}
// Draws from 1 to 100, so 0 percent never succeeds, 100 always does, and 30 succeeds for 30 of the
// 100 numbers.
bool IsLucky(std::int32_t percent) { return Draw(1, 100) <= percent; }

// Converts the item to the type that the client's functions take.
UniqueItemData ToItem(const ItemDataPacketParameter& packet) {
    UniqueItemData item;
    item.FromPacket(packet);
    return item;
}

// Returns null for items that aren't cores, and callers use that as their test. The item's kind is
// checked before the core table is searched by the same ID.
const EquipCoreData* FindCore(const Player& player, const ItemDataPacketParameter& item) {
    const game::ItemData* const kind = player.world.tables.masterItemData->GetById(item.itemId);
    return kind && kind->IsEquipSlotCore() ? player.world.tables.masterEquipCoreData->GetById(item.itemId) : nullptr;
}

// Returns how many of the cores aren't in a slot.
std::int32_t CountFree(const ItemDataPacketParameter& core, const Items& bag) {
    // A stack of 5 whose ID appears in 2 slots has 3 free cores.
    return core.itemStack - CountUsedSlots(bag, core.itemUniqueId);
}

// Opening slots

OpenResult CheckTool(const game::EquipSlotExpandToolData& tool, const UniqueItemData& equipment, std::int32_t slot,
                     const game::MasterDatas& tables) {
    // The tool's values are upper limits: a tool for level 10 accepts equipment of level 10, but
    // not of level 11.
    if (equipment.buildup > tool.level)
        return OpenResult::ShortfallOfEquipLevel;
    if (equipment.overLimit > tool.limitBreak)
        return OpenResult::ShortfallOfEquipLimitBreak;
    // Slots can't be chosen freely; the request must name the slot that the client's own function
    // yields for this tool. The test for negative numbers keeps a negative result of that function
    // from matching, since the slot is later used as an index.
    return slot >= 0 && game::EquipSlotUtil::GetSlotExpandIndex(equipment, tool, tables) == slot ? OpenResult::Success
                                                                                                 : OpenResult::Failure;
}

// Opens a core slot with the tool's probability of success. An unsuccessful attempt also consumes the tool and the
// money, but a rejected request doesn't.
void OpenSlot(Player& player, const game::OpenJewelAttachmentReq& request) {
    const game::MasterDatas& tables = player.world.tables;
    Exchange exchange(player);
    game::OpenJewelAttachmentEvent answer;
    const auto equipment = exchange.bag.find(request.EquipUID), toolItem = exchange.bag.find(request.ToolUID);
    const game::ItemData* const toolKind =
        toolItem == exchange.bag.end() ? nullptr : tables.masterItemData->GetById(toolItem->second.itemId);
    // The item's first effect leads to the tool: its type marks the item as a tool, and its value
    // is the row's ID. Other items give null and are answered as not found.
    const game::EquipSlotExpandToolData* const tool =
        toolKind && toolKind->itemEffects[0].type == game::CommandEffectType::EquipSlotExpandToolId
            ? tables.masterEquipSlotExpandToolData->GetById(toolKind->itemEffects[0].value1)
            : nullptr;
    answer.Result = equipment == exchange.bag.end() || !tool
                        ? OpenResult::NotFoundItem
                        : CheckTool(*tool, ToItem(equipment->second), request.TargetSlotNum, tables);
    if (answer.Result != OpenResult::Success)
        return player.Send(answer);

    exchange.Take(request.ToolUID);
    // The balance isn't checked here. Finish detects a shortage, and then neither the tool nor the
    // slot changes.
    exchange.wallet.gold -= tool->gold;
    if (IsLucky(tool->rate)) {
        // Refers to the equipment in the exchange's bag, so the open slot is saved together with
        // the payment or not at all.
        game::ItemSlotBase& slot = (*equipment->second.Slot)[static_cast<std::size_t>(request.TargetSlotNum)];
        slot.OpenFlg = true;
        // A random slot gets its final colour at this moment, and the colour is stored in place of
        // the random type.
        if (slot.SlotType == static_cast<std::uint8_t>(game::ItemSlotType::Random))
            slot.SlotType = static_cast<std::uint8_t>(Draw(1, 4)); // one of the colours
        answer.OpenSlotType = slot.SlotType;
    } else {
        answer.Result = OpenResult::ToolRateFailure;
    }
    // Reached after a lucky and an unlucky attempt alike, because both have to be paid for.
    const Exchange::Result paid = exchange.Finish();
    if (paid != Exchange::Result::Success) {
        // The answer may already contain the slot's type from a lucky attempt. It has to be
        // withdrawn, since the slot stays closed without payment.
        answer.OpenSlotType.reset();
        answer.Result = paid == Exchange::Result::NotEnoughMoney ? OpenResult::HaveNotZell : OpenResult::Failure;
        return player.Send(answer);
    }
    player.Send(answer);
    exchange.SendUpdate(game::TradeType::OpenJewelAttachment);
}

// Setting cores

bool IsOccupiedByPreviousCore(const Player& player, const UniqueItemData& equipment, std::int32_t slot,
                              const Items& bag) {
    // The first slot has no predecessor. If the previous slot is empty, its ID isn't found in the
    // bag, which leads to the same result.
    const auto before =
        slot > 0 ? bag.find(equipment.itemSlotDatas[static_cast<std::size_t>(slot - 1)].uniqueId) : bag.end();
    const EquipCoreData* const core = before == bag.end() ? nullptr : FindCore(player, before->second);
    // A core that consumes two slots and sits in slot 0 also covers slot 1, so nothing can be set
    // there.
    return core && core->GetSlotConsumption() > 1;
}

// Checks the slot first and the core afterwards, because removing a core needs only a valid slot.
bool CanSet(const Player& player, const game::SetJewelReq& request, const Items& bag) {
    const auto found = bag.find(request.EquipUID);
    if (found == bag.end())
        return false;
    const UniqueItemData equipment = ToItem(found->second);
    const std::int32_t slot = request.TargetSlotNum;
    // The range has to be tested first, as the other conditions use the number as an index.
    if (slot < 0 || slot >= std::ssize(equipment.itemSlotDatas) ||
        !equipment.itemSlotDatas[static_cast<std::size_t>(slot)].opened ||
        IsOccupiedByPreviousCore(player, equipment, slot, bag))
        return false;
    // ID 0 empties the slot, so there is no core to check.
    if (request.JewelUID == 0)
        return true;
    const auto item = bag.find(request.JewelUID);
    const EquipCoreData* const core = item == bag.end() ? nullptr : FindCore(player, item->second);
    using Fit = game::EquipSlotUtil::EquipCoreResult;
    // Slots are counted before the change, so a single core that is already in a slot isn't free,
    // even for that same slot. It has to be removed first.
    return core && CountFree(item->second, bag) > 0 && game::EquipSlotUtil::CanSetCore(*core, equipment, slot) &&
           game::EquipSlotUtil::GetEquipCoreResult(*core, equipment, slot) == Fit::Fits;
}

void SetCore(Player& player, const game::SetJewelReq& request) {
    Items bag = player.GetAll(bagShelf);
    game::SetJewelEvent answer;
    if (CanSet(player, request, bag)) {
        ItemDataPacketParameter& equipment = bag.at(request.EquipUID);
        (*equipment.Slot)[static_cast<std::size_t>(request.TargetSlotNum)].JewelUID = request.JewelUID;
        // Only the equipment is written. The core's stack stays the same, and overwriting the ID
        // in the slot frees the previous core.
        player.Put(bagShelf, equipment, request.EquipUID);
        answer.Result = game::SetJewelEvent::SetJewelResult::Success;
    }
    player.Send(answer);
}

// Refining: combines two cores of a kind into one of the next level.

std::int32_t GetSuccessRate(std::int32_t level) { return std::clamp(120 - 20 * level, 10, 100); }

game::RefiningJewelSuccessRateParameter MakeSuccessRate(std::int32_t itemId, std::int32_t level) {
    game::RefiningJewelSuccessRateParameter rate;
    rate.ItemMstId = itemId;
    rate.ItemLevelParam = level;
    // Falls by 20 per level between the limits: level 1 gives 100 percent, level 3 gives 60, level
    // 5 gives 20, and from level 6 on it stays at 10.
    rate.AddRate = static_cast<float>(GetSuccessRate(level));
    return rate;
}

void SendSuccessRate(Player& player, const game::RefiningJewelSuccessRateReq& request) {
    game::RefiningJewelSuccessRateEvent answer;
    // Without both values the list stays empty, but an answer is still sent.
    if (request.ItemMstId && request.Level)
        answer.RateList.push_back(MakeSuccessRate(request.ItemMstId->Value, request.Level->Value));
    player.Send(answer);
}

// Refines a core. Consumes other cores of the same kind and level one by one, until an attempt succeeds or the
// requested quantity is used up.
void Refine(Player& player, const game::RefiningJewelReq& request) {
    Exchange exchange(player);
    game::RefiningJewelEvent answer;
    // Ends the request with a reason. Callers return right after it, before Finish or after Finish
    // has failed.
    const auto refuse = [&](RefineResult why) {
        answer.Result = why;
        player.Send(answer);
    };
    const auto base = exchange.bag.find(request.BaseJewelUID);
    const EquipCoreData* const core = base == exchange.bag.end() ? nullptr : FindCore(player, base->second);
    if (!core)
        return refuse(RefineResult::NotFoundItem);
    const std::int32_t itemId = base->second.itemId, level = base->second.buildup;
    // Two lookups: the core names its table of costs, and the current level selects the row in it.
    const auto* const levelup = player.world.tables.masterEquipCoreLevelupData->GetById(core->levelupId);
    const auto* const cost =
        levelup ? game::FindRow(levelup->costs, &game::EquipCoreLevelupCostData::coreLevel, level) : nullptr;
    // The quantity includes the core being refined, so the default of 2 means one attempt.
    const std::int32_t quantity = request.Quantity ? request.Quantity->Value : 2;
    // A maximum of 3 attempts allows a quantity of up to 4. The minimum of 1 permits one attempt
    // even if the table says 0. Cores at their last level are refused.
    if (!cost || core->levels.empty() || level >= core->levels.back().coreLevel || quantity < 2 ||
        quantity > std::max(cost->maxLevelupCount, 1) + 1)
        return refuse(RefineResult::Failure);

    std::vector<std::int64_t> free; // cores that aren't in a slot; the first one is refined
    const auto addFree = [&](const ItemDataPacketParameter& item) {
        // Adds the ID once per free core: a stack of 5 with 2 in slots adds 3 entries. The limit
        // of 0 matters because a negative count would become a huge size.
        free.insert(free.end(), static_cast<std::size_t>(std::max(CountFree(item, exchange.bag), 0)),
                    item.itemUniqueId);
    };
    // The base goes first, so that it becomes the first entry, and the loop below skips it to
    // avoid counting it twice.
    addFree(base->second);
    for (const auto& [uniqueId, item] : exchange.bag)
        if (uniqueId != request.BaseJewelUID && item.itemId == itemId && item.buildup == level)
            addFree(item);
    // If all cores of the base stack are in slots, the list begins with another ID or is empty.
    // The size is tested first, so the first two entries exist from here on.
    if (std::ssize(free) < quantity || free[0] != request.BaseJewelUID)
        return refuse(RefineResult::NotFoundItem);
    // The player must be able to pay for all attempts, although an early success costs less: with
    // a quantity of 4 and a cost of 100, 300 is required, but success at the first attempt takes
    // 100. The product is computed in 64 bits to avoid an overflow.
    if (exchange.wallet.gold < std::int64_t{cost->gold} * (quantity - 1))
        return refuse(RefineResult::NotHaveMoney);

    // Takes the exchange as a parameter, so that the trial below and the real change use the same
    // steps.
    const auto turnIntoNext = [&](Exchange& trade) {
        trade.Take(request.BaseJewelUID);
        trade.Give(itemId, 1, level + 1);
    };
    // Refuse the request unless the refined core would fit into the bag: with a full bag, refining could only fail.
    Exchange luck = exchange;
    // Tries an immediate success on a copy. This is the tightest case for the bag, since later
    // successes have consumed more cores.
    luck.Take(free[1]);
    turnIntoNext(luck);
    if (luck.Check() != Exchange::Result::Success)
        return refuse(RefineResult::Failure);

    // Starts at 1 because entry 0 is the core being refined, which survives failed attempts. Each
    // attempt costs one core and the money, whatever its outcome.
    for (std::int32_t i = 1; i < quantity && answer.Result != RefineResult::Success; ++i) {
        exchange.Take(free[static_cast<std::size_t>(i)]);
        exchange.wallet.gold -= cost->gold;
        if (IsLucky(GetSuccessRate(level)))
            answer.Result = RefineResult::Success;
    }
    const bool isRefined = answer.Result == RefineResult::Success;
    if (isRefined)
        turnIntoNext(exchange);
    // A failure here replaces the result of the attempts, so the client isn't told of a success
    // that wasn't saved.
    if (exchange.Finish() != Exchange::Result::Success)
        return refuse(RefineResult::Failure);
    // Gives the chance of the next refinement: after a success from level 2 to 3 it is 60 percent,
    // after a failure still 80.
    answer.SuccessRateData = MakeSuccessRate(itemId, isRefined ? level + 1 : level);
    player.Send(answer);
    exchange.SendUpdate(game::TradeType::RefiningJewel);
}

// Awakening and derivation

const game::EquipAwakenNeedData* FindAwakening(const Player& player, const game::EquipAwakenReq& request,
                                               std::int32_t itemId) {
    const game::EquipAwakenData* const row = player.world.tables.masterEquipAwakenData->GetById(itemId);
    // A request without a variation means an ordinary awakening.
    const auto variation = request.VariationType
                               ? static_cast<game::EquipAwakenVariationType>(request.VariationType->value)
                               : game::EquipAwakenVariationType::Awaken;
    if (row)
        for (const game::EquipAwakenNeedData& need : row->awakeness)
            if (need.awakenId == request.AwakenId && need.variationType == variation)
                return &need;
    return nullptr;
}

// Checks that the player offers exactly the required materials.
bool IsPriceRight(const game::EquipAwakenNeedData& need, const game::EquipAwakenReq& request, const Items& bag) {
    // Holds what is still owed of each kind. Offers are subtracted, so 0 means paid, and a
    // negative number means that too much was offered.
    std::map<std::int32_t, std::int64_t> missing;
    for (std::size_t i = 0; i < need.costItemMstIds.size(); ++i)
        if (need.costItemMstIds[i] != 0)
            missing[need.costItemMstIds[i]] += need.costItemNumbers[i];
    for (const game::ItemUniqueIdWithStackParameter& offer : request.CostItems) {
        const auto item = bag.find(offer.ItemUniqueId);
        // The item to be awakened can't also be a material. Amounts below 1 are refused because
        // they would raise the debt and could offset an excess of another offer.
        if (item == bag.end() || offer.Stack < 1 || offer.ItemUniqueId == request.TargetItemUniqueId)
            return false;
        // The position in the list of kinds also selects the required level, since the lists run
        // in parallel.
        const auto kind = std::ranges::find(need.costItemMstIds, item->second.itemId) - need.costItemMstIds.begin();
        if (kind == std::ssize(need.costItemMstIds) ||
            item->second.buildup < need.costItemBuildups[static_cast<std::size_t>(kind)])
            return false;
        missing[item->second.itemId] -= offer.Stack;
    }
    // With 3 required, offers of 2 and 1 are accepted, but a single offer of 4 leaves -1 and is
    // refused.
    return std::ranges::all_of(missing, [](const auto& kind) { return kind.second == 0; });
}

// Completes its checks of the request before it changes the exchange, and tells the caller by its
// result whether the change was saved. `newId` is meaningful only after success, as it is set
// before Finish.
EquipAwakenResult Awaken(Player& player, const game::EquipAwakenReq& request, Exchange& exchange, std::int64_t& newId) {
    const auto target = exchange.bag.find(request.TargetItemUniqueId);
    if (target == exchange.bag.end())
        return EquipAwakenResult::NotHaveTargetItem;
    const game::EquipAwakenNeedData* const need = FindAwakening(player, request, target->second.itemId);
    if (!need)
        return EquipAwakenResult::NotFoundAwaken;
    if (target->second.LimitBreak < need->needLimitBreak)
        return EquipAwakenResult::NotEnoughLimitBreak;
    // The level comes from the client's own function, which needs the converted item.
    if (game::BuildupUtil::GetLevel(ToItem(target->second)) < need->needBuildup)
        return EquipAwakenResult::NotEnoughLevel;
    if (!IsPriceRight(*need, request, exchange.bag))
        return EquipAwakenResult::NotHaveCost;
    for (const game::ItemUniqueIdWithStackParameter& offer : request.CostItems)
        exchange.Take(offer.ItemUniqueId, offer.Stack);
    exchange.wallet.gold -= need->costZell;
    newId = exchange.Transform(request.TargetItemUniqueId, need->awakenItemMstId);
    switch (exchange.Finish()) {
        case Exchange::Result::Success:
            return EquipAwakenResult::Success;
        case Exchange::Result::BagIsFull:
            return EquipAwakenResult::BagIsFull;
        // Other failures of the exchange, such as a lack of money, are reported as missing costs.
        default:
            return EquipAwakenResult::NotHaveCost;
    }
}

void AwakenEquipment(Player& player, const game::EquipAwakenReq& request) {
    Exchange exchange(player);
    game::EquipAwakenEvent answer;
    // The new ID is written directly into the answer, which is sent after a failure as well.
    answer.Result = Awaken(player, request, exchange, answer.AwakenItemUniqueId);
    player.Send(answer);
    if (answer.Result != EquipAwakenResult::Success)
        return;
    // The client receives the changed inventory before the status, which refers to equipment by
    // unique ID. The others are refreshed too, because the item may be worn.
    exchange.SendUpdate(game::TradeType::EquipAwaken);
    SendStatus(player);
    RefreshForOthers(player);
}

} // namespace

void AddCores(Services& services) {
    services.On(OpenSlot);
    services.On(SetCore);
    services.On(SendSuccessRate);
    services.On(Refine);
    services.On(AwakenEquipment);
}

} // namespace server
