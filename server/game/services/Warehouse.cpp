#include "data/master/item/MasterItemData.h"
#include "net/message/item/ItemStorageMessages.h"
#include "server/game/Inventory.h"

#include <algorithm>
#include <utility>

namespace server {
namespace {

using game::ItemDataPacketParameter;
using Result = Exchange::Result;

// Onto a stack that has room for it, or beside the others.
void Put(const game::MasterDatas& tables, Items& place, ItemDataPacketParameter item) {
    const game::ItemData* const kind = tables.masterItemData->GetById(item.itemId);
    const auto stack = std::ranges::find_if(place, [&](const auto& other) {
        return other.second.itemId == item.itemId && other.second.buildup == item.buildup && kind && kind->IsStack() &&
               other.second.itemStack <= kind->GetMaxStack() - item.itemStack;
    });
    if (stack != place.end())
        stack->second.itemStack += item.itemStack;
    else
        place.insert_or_assign(item.itemUniqueId, std::move(item));
}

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
        if (item->second.itemStack > 0)
            part.itemUniqueId = player.world.store.MakeNumber();
        Put(player.world.tables, to, std::move(part));
    }
    return Result::Success;
}

void MoveItems(Player& player, const game::ItemStorageMoveReq& request) {
    const Items before = player.GetAll(storageShelf);
    Items storage = before;
    Exchange exchange(player);
    for (const Result result :
         {Move(player, exchange.bag, storage, request.azuke), Move(player, storage, exchange.bag, request.ireru)})
        if (result != Result::Success)
            exchange.Fail(result);
    std::erase_if(storage, [](const auto& item) { return item.second.itemStack <= 0; });
    if (storage.size() >
        std::max<std::size_t>(before.size(), static_cast<std::size_t>(exchange.wallet.itemStorageQuota)))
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

void AddWarehouse(Services& services) { services.On(MoveItems); }

} // namespace server
