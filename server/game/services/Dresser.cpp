/*
 * Moves the looks of avatar items from a player's bag to their dresser shelf, and lists that shelf
 * by equipment slot. A move works on a copy of the shelf and an exchange of the bag: each
 * requested item is checked, then leaves the bag and enters the copy. The shelf is stored only if
 * the exchange finishes successfully. Listing changes nothing, and sends a page count before the
 * pages.
 */
#include "core/const/EquipmentTypes.h"
#include "core/const/GameConstant.h"
#include "data/master/item/MasterItemData.h"
#include "net/message/item/DresserMessages.h"
#include "server/game/Inventory.h"

#include <algorithm>

// The dresser permanently stores the appearance of items. Both of the player's characters can wear them.

namespace server {
namespace {

using game::ItemData, game::ItemDataPacketParameter, game::ItemDresserMoveResult;

constexpr std::size_t itemsOfAPage = 50;

// `dresser` must include the items accepted earlier in the same request, or two copies of one item
// could both pass. With a limit of 1, the first copy finds 0 known and succeeds, while the second
// finds 1 and gets Registered.
ItemDresserMoveResult Check(const Exchange& exchange, const Items& dresser, const ItemDataPacketParameter& item,
                            const ItemData* kind) {
    const auto isInSlot = [](const game::ItemSlotBase& slot) { return slot.JewelUID != 0; };
    if (!kind || !kind->IsDresser() || !kind->IsAvatar() || item.Locked || !item.recycleAbilities.empty() ||
        (item.Slot && std::ranges::any_of(*item.Slot, isInSlot)))
        return ItemDresserMoveResult::Failure;
    if (exchange.IsInUse(item))
        return ItemDresserMoveResult::Equipped;
    const auto known = std::ranges::count(dresser, item.itemId, [](const auto& kept) { return kept.second.itemId; });
    const std::int32_t most =
        kind->itemCategory == game::ItemCategory::Accessory ? game::GameConstant::EquipmentAccessoryMax : 1;
    return known < most ? ItemDresserMoveResult::Success : ItemDresserMoveResult::Registered;
}

void MoveLooks(Player& player, const game::ItemDresserMoveReq& request) {
    const Items before = player.GetAll(dresserShelf);
    Items dresser = before;
    Exchange exchange(player);
    game::ItemDresserMoveEvent answer;
    for (const std::int64_t id : request.itemUniqueIds) {
        game::ItemDresserMoveResultParameter& result = answer.resultList.emplace_back();
        result.itemUniqueId = id;
        // Remains the result for an ID that isn't in the bag, such as one repeated in the request
        // after its item has moved.
        result.moveResult = ItemDresserMoveResult::NotFoundItem;
        const auto item = exchange.bag.find(id);
        if (item == exchange.bag.end())
            continue;
        result.moveResult =
            Check(exchange, dresser, item->second, player.world.tables.masterItemData->GetById(item->second.itemId));
        if (result.moveResult != ItemDresserMoveResult::Success)
            continue;
        ItemDataPacketParameter& kept = dresser[id]; // the item's stats aren't kept
        kept.itemUniqueId = id;
        kept.itemId = item->second.itemId;
        kept.itemStack = kept.buildup = 1;
        kept.Custom = item->second.Custom;
        kept.obtainedTime = item->second.obtainedTime;
        // Must come last, as erasing invalidates `item`.
        exchange.bag.erase(item);
    }
    if (exchange.Finish() == Exchange::Result::Success)
        Keep(player, dresserShelf, Compare(before, dresser));
    exchange.SendUpdate(game::TradeType::Dresser);
    player.Send(answer);
}

void List(Player& player, const game::DresserDividedTransReq& request) {
    // Slots after Accessory1 are listed as Accessory1.
    const game::EquipsIndex slot = std::min(request.equipIndex, game::EquipsIndex::Accessory1);
    std::vector<game::ItemDresserListDividedTransEvent> pages;
    for (const auto& [id, item] : player.GetAll(dresserShelf)) {
        const ItemData* const kind = player.world.tables.masterItemData->GetById(item.itemId);
        if (!kind || kind->GetEquipIndex() != slot)
            continue;
        // For example, 120 matching items make pages of 50, 50 and 20. Without a match there are
        // no pages, and the header says 0.
        if (pages.empty() || pages.back().itemDatas.size() == itemsOfAPage)
            pages.emplace_back();
        pages.back().itemDatas.push_back(item);
    }
    game::DresserDividedTransEvent header;
    header.pageNum = static_cast<std::int32_t>(pages.size());
    player.Send(header);
    for (const game::ItemDresserListDividedTransEvent& page : pages)
        player.Send(page);
}

} // namespace

void AddDresser(Services& services) {
    services.On(MoveLooks);
    services.On(List);
}

} // namespace server
