/*
 * Moves items, money and other goods in and out of a player's bag and wallet, so that a trade
 * either happens completely or leaves the store as it was. An Exchange works on copies: its Give,
 * Take and Transform methods edit these freely and only remember the first failure. Finish then
 * compares the copies with the state at the start, checks the rules that concern the final result,
 * and writes the differences to the shelves. MakeAnswer and SendUpdate turn the same differences
 * into the client's event, so they come after Finish. The free functions prepare goods from reward
 * rows, and compare, store and count items outside an exchange.
 */
#include "server/game/Inventory.h"

#include "data/master/equip/MasterEquipCoreSlotData.h"
#include "data/master/equip/MasterEquipRecycleData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/player/item/MaterialUtil.h"
#include "data/player/item/UniqueItemData.h"
#include "server/game/Characters.h"

#include <algorithm>
#include <limits>
#include <tuple>
#include <utility>

namespace server {
namespace {

using game::ItemData, game::ItemDataPacketParameter, game::TradePacketParameter;
using Result = Exchange::Result;

constexpr std::size_t mostItems = 1000; // in a bag, including those that use no slot

// Pairs a number in the wallet with the failure to report when an exchange would leave it below
// zero.
struct Amount {
    std::int32_t TradePacketParameter::*value;
    Result shortage;
};
// Give, Take and CompareWallet all loop over this table. An amount that isn't listed here would be
// neither paid out, charged nor reported to the client.
constexpr Amount amounts[] = {{&TradePacketParameter::gold, Result::NotEnoughMoney},
                              {&TradePacketParameter::kariGold, Result::NotEnoughKariGold},
                              {&TradePacketParameter::gem, Result::NotEnoughGem},
                              {&TradePacketParameter::likePoint, Result::NotEnoughLikePoint},
                              {&TradePacketParameter::casinoMedal, Result::NotEnoughCasinoMedal},
                              {&TradePacketParameter::bazarQuota, Result::Failure},
                              {&TradePacketParameter::composeQuota, Result::Failure},
                              {&TradePacketParameter::bagQuota, Result::Failure},
                              {&TradePacketParameter::bondQuota, Result::Failure},
                              {&TradePacketParameter::itemStorageQuota, Result::Failure}};
// ID lists that work as sets: an exchange adds the IDs that the wallet lacks, and never removes
// any.
constexpr auto lists = {&TradePacketParameter::recipeIds, &TradePacketParameter::skillIds,
                        &TradePacketParameter::TrophyId};

// Reward rows keep parallel lists that may be shorter than their list of item IDs. Missing entries
// count as 0.
std::int32_t GetAt(const std::vector<std::int32_t>& list, std::size_t index) {
    return index < list.size() ? list[index] : 0;
}

// Saturates instead of overflowing.
void Add(std::int32_t& amount, std::int32_t more, std::int32_t times) {
    using Limits = std::numeric_limits<std::int32_t>;
    // The product of two 32-bit numbers fits into 64 bits, so the clamp sees the exact sum. For
    // example, 2,000,000,000 plus 500,000,000 once gives 2,147,483,647.
    amount = static_cast<std::int32_t>(
        std::clamp<std::int64_t>(amount + std::int64_t{more} * times, Limits::min(), Limits::max()));
}

// If the item has ability slots, raises their number to at least the initial one of its kind.
void AddAbilityPlaces(ItemDataPacketParameter& item, const game::MasterDatas& tables) {
    // An item without ability slots stays without them, whatever its kind. The inner maximum keeps
    // a negative number in the table from turning into a huge size in the cast.
    const auto* const kind = tables.masterEquipRecycleAbilityBaseData->GetById(item.itemId);
    if (kind && !item.recycleAbilities.empty())
        item.recycleAbilities.resize(
            std::max(item.recycleAbilities.size(), static_cast<std::size_t>(std::max(kind->abilityBaseNum, 0))));
}

// Adds the initial slots of the item's kind, of which the first one is open. Slots that are open already are kept. If
// the kind has no slots, removes all, which releases their cores.
void AddSlots(ItemDataPacketParameter& item, const game::MasterDatas& tables) {
    const game::EquipCoreSlotData* const kind = tables.masterEquipCoreSlotData->GetById(item.itemId);
    if (!kind) {
        item.Slot.reset();
        item.MaxSlotNum.reset();
        return;
    }
    std::vector<game::ItemSlotBase>& slots = item.Slot ? *item.Slot : item.Slot.emplace();
    // Never shrinks the list, so an item with three slots that becomes a kind with two keeps its
    // third slot, and a core in it.
    slots.resize(std::max(slots.size(), kind->slots.size()));
    for (std::size_t i = 0; i < kind->slots.size(); ++i) {
        // Slots that are still closed take the type of the current kind, which matters after
        // Transform has changed the item ID.
        const game::ItemSlotType type = kind->slots[i].slotType;
        game::ItemSlotBase& slot = slots[i];
        if (slot.OpenFlg)
            continue;
        slot.SlotType = static_cast<std::uint8_t>(type);
        slot.OpenFlg = i == 0;
        slot.SlotOpenType =
            static_cast<std::uint8_t>(type == game::ItemSlotType::Random ? game::ItemSlotExpandToolType::Extension
                                                                         : game::ItemSlotExpandToolType::Basic);
    }
    item.MaxSlotNum = static_cast<std::uint8_t>(slots.size());
}

} // namespace

// Splits a reward row into what the player gets and what it costs. Missing levels become 0, which
// Give raises to 1 and which for a cost means no minimum level. A missing number of items also
// becomes 0, and an exchange refuses that: Give with InvalidId, TakeAny with InvalidQuantity.
Bargain MakeBargain(const game::QuestRewardData& row) {
    Bargain bargain;
    TradePacketParameter& get = bargain.get;
    get.gold = row.rewardGold;
    get.gem = row.rewardGem;
    get.baseExp = row.rewardExp;
    get.likePoint = row.rewardLike;
    get.kariGold = row.rewardKariGold;
    get.casinoMedal = row.rewardCasinoMedal;
    get.bazarQuota = row.rewardMarketExhibitQuota;
    get.composeQuota = row.rewardComposeQuota;
    get.bagQuota = row.rewardBagQuota;
    get.bondQuota = row.rewardBondQuota;
    get.itemStorageQuota = row.rewardWarehouseQuota;
    get.skillIds = row.rewardSkillIds;
    get.TrophyId = row.rewardTrophyIds;
    get.recipeIds = row.rewardRecipeIds;
    for (std::size_t i = 0; i < row.rewardItemIds.size(); ++i) {
        game::ItemDataPacketParameter& item = get.itemDatas.emplace_back();
        item.itemId = row.rewardItemIds[i];
        item.buildup = GetAt(row.rewardItemLevels, i);
        item.LimitBreak = GetAt(row.rewardItemLimitBreaks, i);
        item.itemStack = GetAt(row.rewardItemNums, i);
    }
    bargain.lose.gold = row.costGold;
    bargain.lose.casinoMedal = row.costCasinoMedal;
    for (std::size_t i = 0; i < row.costItemIds.size(); ++i) {
        game::ItemDataPacketParameter& item = bargain.lose.itemDatas.emplace_back();
        item.itemId = row.costItemIds[i];
        item.buildup = GetAt(row.costItemLevels, i);
        item.itemStack = GetAt(row.costItemNums, i);
    }
    return bargain;
}

// Matches items by unique ID, and compares their serialized bytes to notice a change in any field
// that is sent. Changed items are listed in their new state, lost ones in their old state. An item
// that got a new unique ID appears as both lost and gained.
game::InventoryDiffPacketParameter Compare(const Items& before, const Items& now) {
    game::InventoryDiffPacketParameter changes;
    for (const auto& [uniqueId, item] : now) {
        const auto old = before.find(uniqueId);
        if (old == before.end())
            changes.ItemGet.itemDatas.push_back(item);
        else if (ToBytes(old->second) != ToBytes(item))
            changes.ItemChange.itemDatas.push_back(item);
    }
    for (const auto& [uniqueId, item] : before)
        if (!now.contains(uniqueId))
            changes.ItemLose.itemDatas.push_back(item);
    return changes;
}

// Gained and changed items are complete records, so both are simply written over whatever the
// shelf has under their unique ID.
void Keep(const Player& player, Shelf<ItemDataPacketParameter> shelf,
          const game::InventoryDiffPacketParameter& changes) {
    for (const auto* const items : {&changes.ItemGet.itemDatas, &changes.ItemChange.itemDatas})
        for (const ItemDataPacketParameter& item : *items)
            player.Put(shelf, item, item.itemUniqueId);
    for (const ItemDataPacketParameter& item : changes.ItemLose.itemDatas)
        player.world.store.Remove(shelf, player.id, item.itemUniqueId);
}

// Joins the item to an existing stack only if all of it fits; it is never split. With stacks of at
// most 99, 4 items join a stack of 95, but 5 items become an entry of their own. An item that
// joins gives up its unique ID.
void Put(const game::MasterDatas& tables, Items& place, ItemDataPacketParameter item) {
    const ItemData* const kind = tables.masterItemData->GetById(item.itemId);
    const auto stack = std::ranges::find_if(place, [&](const auto& other) {
        return other.second.itemId == item.itemId && other.second.buildup == item.buildup && kind && kind->IsStack() &&
               other.second.itemStack <= kind->GetMaxStack() - item.itemStack;
    });
    if (stack == place.end()) {
        place.insert_or_assign(item.itemUniqueId, std::move(item));
        return;
    }
    stack->second.itemStack += item.itemStack;
    // One locked part locks the whole stack, so that joining can't release a locked item.
    stack->second.Locked |= item.Locked;
}

// Each entry counts as one place, however many bag slots its kind uses. Kinds that use no slot are
// free, while items of an unknown kind do count.
std::int32_t CountPlaces(const game::MasterDatas& tables, const Items& storage) {
    return static_cast<std::int32_t>(std::ranges::count_if(storage, [&](const auto& item) {
        const ItemData* const kind = tables.masterItemData->GetById(item.second.itemId);
        return !kind || kind->bagSlotConsumption > 0;
    }));
}

// Counts slots rather than items, since one stack of cores can be set into several slots. An ID of
// 0 would count the empty slots instead.
std::int32_t CountUsedSlots(const Items& bag, std::int64_t coreId) {
    std::ptrdiff_t count = 0;
    for (const auto& [id, item] : bag)
        if (item.Slot)
            count += std::ranges::count(*item.Slot, coreId, &game::ItemSlotBase::JewelUID);
    return static_cast<std::int32_t>(count);
}

// Searches the bag, then the storage, then the dresser. Items in the dresser are only found for
// looks, not as real equipment.
std::optional<ItemDataPacketParameter> FindWearable(const Player& player, std::int64_t uniqueId, bool isForLook) {
    if (uniqueId == 0) // an empty slot
        return std::nullopt;
    for (const auto shelf : {bagShelf, storageShelf, dresserShelf})
        if (auto item = isForLook || shelf.name != dresserShelf.name
                            ? player.world.store.Find(shelf, player.id, uniqueId)
                            : std::nullopt)
            return item;
    return std::nullopt;
}

// The old copies are the baseline for all later comparisons. Finish writes the whole wallet back,
// so a change that other code stores in the meantime would be lost: finish one exchange before
// creating the next. The worn items of both characters are also read only here.
Exchange::Exchange(Player& player)
    : bag(player.GetAll(bagShelf)), wallet(player.Get(walletShelf)), _player(player), _oldBag(bag), _oldWallet(wallet) {
    for (const std::int32_t id : {player.id, player.GetPartnerId()}) {
        const game::PlayerStatusPacket status = player.Get(statusShelf, id);
        for (const auto* const items :
             {&status.equipItemUniqueIds, &status.subEquipItemUniqueIds, &status.avatarEquipItemUniqueIds})
            _worn.insert(_worn.end(), items->begin(), items->end());
    }
}

// Keeps the first reason, since later failures are often consequences of it. Callers can chain
// several calls without checking each, because Finish stores nothing after a failure.
void Exchange::Fail(Result why) {
    if (_result == Result::Success)
        _result = why;
}

// Fills stacks of the same level first, then opens new ones. With stacks of at most 99, giving 120
// items to a player with 90 adds 9 to the old stack and makes new stacks of 99 and 12. The limit
// break only applies to new stacks.
void Exchange::Give(std::int32_t itemId, std::int32_t count, std::int32_t buildup, std::int32_t limitBreak) {
    const ItemData* const kind = _player.world.tables.masterItemData->GetById(itemId);
    if (!kind || count < 1)
        return Fail(Result::InvalidId);
    buildup = std::max(buildup, 1); // new items have level 1, and wouldn't stack with those of level 0
    std::int64_t total = count;
    for (auto& [uniqueId, item] : bag)
        if (item.itemId == itemId) {
            // The limit on owned items covers stacks of all levels, not only those that the new
            // items can join. The sum has 64 bits because many stacks could exceed 32.
            total += item.itemStack;
            const std::int32_t more =
                item.buildup == buildup ? std::min(count, kind->GetMaxStack() - item.itemStack) : 0;
            item.itemStack += more;
            count -= more;
        }
    // A limit of 0 or less means that the player may own any number.
    if (kind->maxStack > 0 && total > kind->maxStack)
        return Fail(Result::AcquisitionUpperLimit);
    while (count > 0) {
        if (bag.size() >= mostItems)
            return Fail(Result::BagIsFull);
        ItemDataPacketParameter item;
        item.itemUniqueId = _player.world.store.MakeNumber();
        item.itemId = itemId;
        item.buildup = buildup;
        item.LimitBreak = limitBreak;
        item.itemStack = std::min(count, kind->GetMaxStack());
        item.obtainedTime.ticksOfUniversalTime = _player.world.GetRealTime().ticks;
        AddSlots(item, _player.world.tables);
        count -= item.itemStack;
        bag.emplace(item.itemUniqueId, std::move(item));
    }
}

// Keeps a single item as it is, with its unique ID, slots and abilities. Stackable items are given
// by number instead, and so are those of an unknown kind, which then fail with InvalidId.
void Exchange::Give(const ItemDataPacketParameter& item) {
    const ItemData* const kind = _player.world.tables.masterItemData->GetById(item.itemId);
    if (!kind || kind->IsStack())
        return Give(item.itemId, item.itemStack, item.buildup, item.LimitBreak);
    // Items that were taken earlier in this exchange are still in the bag with a count of 0, and
    // mustn't count towards the limit.
    const auto owned = std::ranges::count_if(
        bag, [&](const auto& entry) { return entry.second.itemId == item.itemId && entry.second.itemStack > 0; });
    if (kind->maxStack > 0 && owned >= kind->maxStack)
        return Fail(Result::AcquisitionUpperLimit);
    if (bag.size() >= mostItems)
        return Fail(Result::BagIsFull);
    // The unique ID must not be in the bag yet, as emplace would leave the existing entry
    // untouched.
    bag.emplace(item.itemUniqueId, item);
}

// Leaves an emptied stack in the bag until CompareBag removes it. Whether the item is locked or
// worn is also checked there, not here.
void Exchange::Take(std::int64_t uniqueId, std::int32_t count) {
    const auto item = bag.find(uniqueId);
    if (item == bag.end())
        return Fail(Result::NotFoundItem);
    if (count < 1 || count > item->second.itemStack)
        return Fail(Result::InvalidQuantity);
    item->second.itemStack -= count;
}

void Exchange::TakeAny(std::int32_t itemId, std::int32_t count, std::int32_t leastBuildup) {
    if (count < 1)
        return Fail(Result::InvalidQuantity);
    std::vector<ItemDataPacketParameter*> items;
    for (auto& [uniqueId, item] : bag)
        if (item.itemId == itemId)
            items.push_back(&item);
    // Uses up the least developed items first: those with the lowest limit break, then the lowest
    // level, the fewest abilities, open slots and custom entries.
    std::ranges::stable_sort(items, {}, [](const auto* item) {
        return std::tuple(item->LimitBreak, item->buildup, item->recycleAbilities.size(),
                          item->Slot ? std::ranges::count(*item->Slot, true, &game::ItemSlotBase::OpenFlg) : 0,
                          item->Custom.size());
    });
    // Takes what each item can spare until the request is met. For 5 items with 3 and 10 free
    // ones, it takes 3 and then 2. The pointers stay valid because nothing is added to or removed
    // from the bag meanwhile.
    for (ItemDataPacketParameter* const item : items) {
        const std::int32_t taken = std::min(count, GetFreeCount(*item, leastBuildup));
        item->itemStack -= taken;
        count -= taken;
    }
    if (count > 0)
        Fail(Result::NotEnoughMaterial);
}

// Tells the shared rule whether the item is worn, and how many slots it is set into as a core.
std::int32_t Exchange::GetFreeCount(const ItemDataPacketParameter& item, std::int32_t leastBuildup) const {
    game::UniqueItemData known;
    known.FromPacket(item);
    return game::MaterialUtil::GetFreeCount(known, leastBuildup, IsWorn(item), CountUsedSlots(bag, item.itemUniqueId));
}

// The number that TakeAny could take at a least level of 0.
std::int32_t Exchange::CountFree(std::int32_t itemId) const {
    std::int32_t count = 0;
    for (const auto& [uniqueId, item] : bag)
        count += item.itemId == itemId ? GetFreeCount(item, 0) : 0;
    return count;
}

// Turns an item into another kind under a new unique ID, and returns that ID, or 0 if the item
// isn't in the bag.
std::int64_t Exchange::Transform(std::int64_t uniqueId, std::int32_t itemId) {
    auto item = bag.extract(uniqueId);
    if (!item) {
        Fail(Result::NotFoundItem);
        return 0;
    }
    const std::int64_t newId = _player.world.store.MakeNumber();
    // The key and the ID inside the item must agree, since Keep stores items under the latter.
    item.key() = item.mapped().itemUniqueId = newId;
    item.mapped().itemId = itemId;
    AddSlots(item.mapped(), _player.world.tables);
    AddAbilityPlaces(item.mapped(), _player.world.tables);
    bag.insert(std::move(item));
    // Lets CompareBag accept that a worn or locked item disappears, and PutOn equip its successor.
    _transformed.emplace(uniqueId, newId);
    return newId;
}

void Exchange::Give(const TradePacketParameter& goods, std::int32_t times) {
    for (const auto& [value, shortage] : amounts)
        Add(wallet.*value, goods.*value, times);
    // Experience isn't part of the wallet. It is collected here and only granted by Finish.
    Add(experience, goods.baseExp, times);
    for (const auto list : lists)
        for (const std::int32_t id : goods.*list)
            if (std::ranges::find(wallet.*list, id) == (wallet.*list).end())
                (wallet.*list).push_back(id);
    for (const ItemDataPacketParameter& item : goods.itemDatas) {
        std::int32_t count = 0;
        Add(count, item.itemStack, times);
        Give(item.itemId, count, item.buildup, item.LimitBreak);
    }
}

// Amounts may drop below zero for now, as only the final balance is checked. With 100 gold, taking
// 150 and giving 80 succeeds with 30 left, in either order. Experience and ID lists in the goods
// are ignored.
void Exchange::Take(const TradePacketParameter& goods, std::int32_t times) {
    for (const auto& [value, shortage] : amounts)
        Add(wallet.*value, goods.*value, -times);
    for (const ItemDataPacketParameter& item : goods.itemDatas) {
        std::int32_t count = 0;
        Add(count, item.itemStack, times);
        TakeAny(item.itemId, count, item.buildup);
    }
}

// Predicts whether Give and the later check of the bag would accept the items, without changing
// anything.
bool Exchange::HasRoom(std::int32_t itemId, std::int32_t count, std::int32_t buildup) const {
    const game::MasterItemData& kinds = *_player.world.tables.masterItemData;
    const ItemData* const kind = kinds.GetById(itemId);
    if (!kind)
        return false;
    std::int64_t owned = 0, joins = 0, slots = 0;
    for (const auto& [uniqueId, item] : bag) {
        const ItemData* const other = kinds.GetById(item.itemId);
        slots += other ? std::max(other->bagSlotConsumption, 0) : 0;
        if (item.itemId != itemId)
            continue;
        owned += item.itemStack;
        joins += item.buildup == std::max(buildup, 1) ? kind->GetMaxStack() - item.itemStack : 0;
    }
    // Rounds up the number of new stacks for what doesn't join old ones. With 120 items, stacks of
    // 99 and 9 free places, 111 remain, and (111 + 98) / 99 gives 2.
    const std::int64_t stacks =
        std::max<std::int64_t>(count - joins + kind->GetMaxStack() - 1, 0) / kind->GetMaxStack();
    // Items that only fill up old stacks need no slot, so they fit even if the bag is already over
    // its quota.
    return (kind->maxStack <= 0 || owned + count <= kind->maxStack) &&
           std::ssize(bag) + stacks <= std::int64_t{mostItems} &&
           (stacks == 0 || slots + stacks * std::max(kind->bagSlotConsumption, 0) <= wallet.bagQuota);
}

bool Exchange::IsWorn(const ItemDataPacketParameter& item) const {
    return std::ranges::find(_worn, item.itemUniqueId) != _worn.end();
}
bool Exchange::IsInUse(const ItemDataPacketParameter& item) const { return item.Locked || IsWorn(item); }

// Refuses items that hold cores or have abilities. Of a stack of cores, only those not set into an
// item can go: with 5 cores of which 2 are in use, at most 3.
bool Exchange::CanGiveAway(const ItemDataPacketParameter& item, std::int32_t count) const {
    const ItemData* const kind = _player.world.tables.masterItemData->GetById(item.itemId);
    const bool hasCore =
        item.Slot && std::ranges::any_of(*item.Slot, [](const game::ItemSlotBase& slot) { return slot.JewelUID != 0; });
    return kind && kind->IsTrade() && kind->IsShownInItemBag() && !IsInUse(item) && !hasCore &&
           item.recycleAbilities.empty() && count > 0 &&
           count <= item.itemStack - CountUsedSlots(bag, item.itemUniqueId);
}

// Removes empty stacks from the bag and lists its changes. Fails if items in use would be taken, or if new items need
// more slots than the bag has.
void Exchange::CompareBag() {
    std::int32_t slots = 0;
    // The loop body sees each entry before the loop step erases it, so it has to skip empty stacks
    // when it adds up the slots.
    for (auto item = bag.begin(); item != bag.end();
         item = item->second.itemStack > 0 ? std::next(item) : bag.erase(item)) {
        const ItemData* const kind = _player.world.tables.masterItemData->GetById(item->second.itemId);
        slots += item->second.itemStack > 0 && kind ? std::max(kind->bagSlotConsumption, 0) : 0;
    }
    // Comes after the removal, so that emptied stacks are listed as lost instead of as changed to
    // a count of 0.
    _changes = Compare(_oldBag, bag);
    for (const auto& [uniqueId, item] : _oldBag) {
        const auto now = bag.find(uniqueId);
        // Judges the item as it was at the start, so unlocking it within the same exchange doesn't
        // release it. Worn items are held back even when locked ones may be moved.
        const bool mayLeave = movesLockedItems ? !IsWorn(item) : !IsInUse(item);
        if (!mayLeave && !_transformed.contains(uniqueId) &&
            (now == bag.end() || now->second.itemStack < item.itemStack))
            Fail(item.Locked && !movesLockedItems ? Result::ItemLocked : Result::ItemEquipped);
    }
    // A bag that is over its quota may still lose items or fill stacks. The quota is the new one,
    // so goods that enlarge the bag already make room for items in the same exchange.
    if (!_changes.ItemGet.itemDatas.empty() && slots > wallet.bagQuota)
        Fail(Result::BagIsFull);
}

// A core that is set into an item can't be consumed, nor leave the bag without the item.
void Exchange::CheckCores() {
    std::map<std::int64_t, std::int32_t> cores; // the number of slots that each core is set into, by unique ID
    for (const auto& [uniqueId, item] : bag)
        if (item.Slot)
            for (const game::ItemSlotBase& slot : *item.Slot)
                ++cores[slot.JewelUID];
    // An ID of 0 stands for an empty slot.
    cores.erase(0);
    // A stack must hold at least one core for each slot that refers to it: 3 cores in 4 slots
    // fail.
    for (const auto& [uniqueId, count] : cores)
        if (const auto core = bag.find(uniqueId); core == bag.end() || core->second.itemStack < count)
            Fail(Result::ItemEquipped);
}

// Replaces the unique IDs of transformed items wherever either character wears them, which would
// otherwise point to items that no longer exist.
void Exchange::PutOn() const {
    for (const std::int32_t id : {_player.id, _player.GetPartnerId()}) {
        game::PlayerStatusPacket status = _player.Get(statusShelf, id);
        for (auto* const items :
             {&status.equipItemUniqueIds, &status.subEquipItemUniqueIds, &status.avatarEquipItemUniqueIds})
            for (std::int64_t& item : *items)
                if (const auto now = _transformed.find(item); now != _transformed.end())
                    item = now->second;
        UnequipIncompatibleWeapons(_player, status); // the new item may be a different kind of weapon
        _player.Put(statusShelf, status, id);
    }
    RenewTemplates(_player, _transformed);
}

void Exchange::CompareWallet() {
    for (const auto& [value, shortage] : amounts) {
        if (wallet.*value < 0)
            Fail(shortage);
        // Splits each difference into a gain and a loss, of which at least one is 0. When gold
        // goes from 500 to 350, the client is told of 0 gained and 150 lost.
        const std::int64_t gain = std::int64_t{wallet.*value} - _oldWallet.*value;
        _changes.ItemGet.*value = static_cast<std::int32_t>(std::max<std::int64_t>(gain, 0));
        _changes.ItemLose.*value = static_cast<std::int32_t>(std::max<std::int64_t>(-gain, 0));
    }
    for (const auto list : lists)
        for (const std::int32_t id : wallet.*list)
            if (std::ranges::find(_oldWallet.*list, id) == (_oldWallet.*list).end())
                (_changes.ItemGet.*list).push_back(id);
}

// Writes nothing to the store, so it can serve as a trial before Finish, which repeats it.
// CompareBag must come first because it replaces the whole list of changes, to which CompareWallet
// then adds.
Result Exchange::Check() {
    CompareBag();
    CheckCores();
    CompareWallet();
    return _result;
}

// Call this once, since a second call would grant the experience again.
Result Exchange::Finish() {
    if (Check() != Result::Success) {
        // An answer to a failed exchange then carries only the reason, and no changes that never
        // happened.
        _changes = {};
        return _result;
    }
    Keep(_player, bagShelf, _changes);
    _player.Put(walletShelf, wallet);
    if (!_transformed.empty())
        PutOn();
    if (experience > 0) {
        _changes.ItemGet.baseExp = experience;
        GainExperience(_player, experience);
    }
    // Contains only skills that the wallet didn't list before, so known ones aren't learned again.
    if (!_changes.ItemGet.skillIds.empty())
        LearnSkills(_player, _changes.ItemGet.skillIds);
    return _result;
}

// Describes the changes found by the last Check or Finish, so one of them has to run first.
game::InventoryUpdateEvent Exchange::MakeAnswer(game::TradeType type, std::int32_t tradeId,
                                                std::int32_t tradeSubId) const {
    game::InventoryUpdateEvent event;
    event.responseCode = _result;
    event.tradeType = type;
    event.tradeId = tradeId;
    event.tradeSubId = tradeSubId;
    event.inventoryGet = _changes.ItemGet;
    event.inventoryLose = _changes.ItemLose;
    for (ItemDataPacketParameter& item : event.inventoryLose.itemDatas) { // hundreds of items must fit into one event
        item.Custom.clear();
        item.Slot.reset();
        item.recycleAbilities.clear();
    }
    event.inventoryChange = _changes.ItemChange;
    return event;
}

void Exchange::SendUpdate(game::TradeType type, std::int32_t tradeId, std::int32_t tradeSubId) const {
    _player.Send(MakeAnswer(type, tradeId, tradeSubId));
}

// Gives what remains of the goods, such as experience, quotas and ID lists. It uses an exchange of
// its own, so it mustn't be called while another one for this player is unfinished.
void GiveAllExceptMoneyAndItems(Player& player, TradePacketParameter goods) {
    goods.itemDatas.clear();
    goods.gold = goods.kariGold = goods.gem = goods.casinoMedal = 0;
    // Goods that consisted only of money and items leave nothing to give, and the client gets no
    // empty update.
    if (ToBytes(goods) == ToBytes(TradePacketParameter()))
        return;
    Exchange exchange(player);
    exchange.Give(goods);
    exchange.Finish();
    exchange.SendUpdate(game::TradeType::None);
}

} // namespace server
