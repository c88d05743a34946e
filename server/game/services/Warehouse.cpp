/*
 * Shows a player's item storage and moves stacks between it and the bag. The stored items live on
 * storageShelf; the bag and wallet are reached through an Exchange. Listing sorts and pages a
 * copy, while moving works on copies of both sides, checks the outcome as a whole, and writes the
 * storage only once the exchange has succeeded.
 */
#include "data/master/item/MasterItemData.h"
#include "data/player/GameConfigData.h"
#include "data/player/item/ItemSort.h"
#include "data/player/item/ItemSortType.h"
#include "data/player/item/ItemWarehouse.h"
#include "net/message/item/ItemStorageMessages.h"
#include "server/game/Boxes.h"
#include "server/game/Inventory.h"
#include "server/game/WebShop.h"

#include <algorithm>
#include <utility>

namespace server {
namespace {

using game::ItemDataPacketParameter;
using Result = Exchange::Result;

void SendItemCount(Player& player, const game::ItemStorageNumReq&) {
    game::ItemStorageNumEvent answer;
    answer.NowStorageNum = CountPlaces(player.world.tables, player.GetAll(storageShelf));
    // GetPlaces always fills storageAffiliation and splits the wallet's total into free and paid.
    // A quota of 60 with 10 paid gives 50 free, so MaxStorageNum is 60 again, the limit that
    // MoveItems checks.
    const game::QuotaParameter places = *GetPlaces(player).storageAffiliation;
    answer.MaxStorageNum = places.freeNum + places.paidNum;
    answer.MaxFreeStorageNum = places.freeNum;
    answer.MaxPaidStorageNum = places.paidNum;
    answer.PaidStorageLimit = places.paidLimitNum;
    player.Send(answer);
}

// Inverts SetSortType by trying each type in turn. The first match wins, and unknown parameters
// fall back to DefaultAsc.
game::ItemSortType GetSortType(game::SortItemPresentBoxParameter wanted) {
    game::ItemWarehouse known;
    for (std::int32_t type = 0; type < static_cast<std::int32_t>(game::ItemSortType::Max); ++type) {
        known.SetSortType(static_cast<game::ItemSortType>(type));
        if (known.GetSortType() == wanted)
            return static_cast<game::ItemSortType>(type);
    }
    return game::ItemSortType::DefaultAsc;
}

// Lists the items in the same order as the client's bag.
void ListItems(Player& player, const game::ItemStorageListPageReq& request) {
    const game::MasterDatas& tables = player.world.tables;
    const Items storage = player.GetAll(storageShelf);
    const BoxQuery query(request.startIndex, request.endIndex, request.sortCategory, request.inventoryFilter);
    game::ItemBag bag;
    for (const auto& [uniqueId, item] : storage)
        if (query.IsListed({.kind = tables.masterItemData->GetById(item.itemId)}))
            bag.items.emplace_back(std::make_shared<game::UniqueItemData>())->FromPacket(item);
    game::ItemSort::ExecuteItemSort(GetSortType(query.sort), bag.items, tables, bag, game::GameConfigData());
    game::ItemStorageListPageEvent answer;
    // Counted before KeepPage cuts the list: with 120 matches and a page of 50, this is 120.
    answer.FilterdStorageNum = static_cast<std::int32_t>(bag.items.size());
    query.KeepPage(bag.items);
    for (const auto& item : bag.items)
        answer.ItemData.push_back(storage.at(item->uniqueId));
    player.Send(answer);
}

// Stops at the first bad entry and leaves earlier moves in place, so callers must pass copies they
// can discard.
Result Move(const Player& player, Items& from, Items& to,
            const std::vector<game::ItemUniqueIdWithStackParameter>& moves) {
    for (const game::ItemUniqueIdWithStackParameter& wanted : moves) {
        const auto item = from.find(wanted.ItemUniqueId);
        if (item == from.end())
            return Result::NotFoundItem;
        if (wanted.Stack < 1 || wanted.Stack > item->second.itemStack)
            return Result::InvalidQuantity;
        ItemDataPacketParameter part = item->second;
        part.itemStack = wanted.Stack;
        item->second.itemStack -= wanted.Stack;
        if (part.Slot) // cores stay in the bag
            for (game::ItemSlotBase& slot : *part.Slot)
                slot.JewelUID = 0;
        // Moving 4 of 10 leaves 6 under the old ID and gives the 4 a new one. Moving all 10 keeps
        // the ID and leaves an entry with stack 0 in the source.
        if (item->second.itemStack > 0)
            part.itemUniqueId = player.world.store.MakeNumber();
        Put(player.world.tables, to, std::move(part));
    }
    return Result::Success;
}

bool CanBeStored(const game::MasterDatas& tables, const Items& bag, std::int64_t uniqueId) {
    const auto item = bag.find(uniqueId);
    const game::ItemData* const kind =
        item == bag.end() ? nullptr : tables.masterItemData->GetById(item->second.itemId);
    return kind && kind->IsWarehouse() && kind->IsShownInItemBag();
}

void MoveItems(Player& player, const game::ItemStorageMoveReq& request) {
    const game::MasterDatas& tables = player.world.tables;
    const Items before = player.GetAll(storageShelf);
    Items storage = before;
    Exchange exchange(player);
    exchange.movesLockedItems = true;
    // Both moves run before the loop body, deposits first, even if the first one fails.
    for (const Result result :
         {Move(player, exchange.bag, storage, request.azuke), Move(player, storage, exchange.bag, request.ireru)})
        if (result != Result::Success)
            exchange.Fail(result);
    // This lookup after the move relies on Move leaving emptied stacks in the bag.
    for (const game::ItemUniqueIdWithStackParameter& item : request.azuke)
        if (!CanBeStored(tables, exchange.bag, item.ItemUniqueId))
            exchange.Fail(Result::ForbiddenRemoveItem);
    // Emptied stacks must go before places are counted and changes compared.
    std::erase_if(storage, [](const auto& item) { return item.second.itemStack <= 0; });
    // An overfull storage may stay as full as it was: with a quota of 50 and 60 places used, 60
    // passes and 61 fails.
    if (CountPlaces(tables, storage) > std::max(CountPlaces(tables, before), exchange.wallet.itemStorageQuota))
        exchange.Fail(Result::StorageIsFull);
    const bool isMoved = exchange.Finish() == Result::Success;
    game::InventoryUpdateEvent answer = exchange.MakeAnswer(game::TradeType::Storage);
    if (isMoved) {
        const game::InventoryDiffPacketParameter changes = Compare(before, storage);
        Keep(player, storageShelf, changes);
        answer.Storage = changes;
    }
    player.Send(answer);
}

} // namespace

void AddWarehouse(Services& services) {
    services.On(SendItemCount);
    services.On(ListItems);
    services.On(MoveItems);
}

} // namespace server
