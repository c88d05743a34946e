/*
 * Sends the wallet at login and the items of the bag or storage in parts on request, and creates a
 * wallet for a character without one. ListItems remembers for each list how far it got, so the
 * client repeats its request until the result is End.
 */
#include "server/game/Inventory.h"

#include "net/message/SortIdMessages.h"

namespace server {
namespace {

using game::InventoryType;

constexpr std::size_t itemsAtOnce = 50;

// The client requests the items separately.
void ShowWallet(Player& player) {
    const game::TradePacketParameter wallet = player.Get(walletShelf);
    game::InventoryAllGetEvent event;
    event.bag.bagMax = wallet.bagQuota;
    event.gold = wallet.gold;
    event.kariGold = wallet.kariGold;
    event.gem = wallet.gem;
    event.likePoint = wallet.likePoint;
    event.casinoMedal = wallet.casinoMedal;
    event.PlatformPoints = wallet.IntDatas;
    player.Send(event);
}

// The last unique ID that was sent for each list. The next part starts after it.
struct ListedUntil {
    std::map<InventoryType, std::int64_t> item;
};

void ListItems(Player& player, const game::SortIdReq& request) {
    game::SortIdEvent answer;
    answer.OperationBinary = request.OperationBinary;
    game::ItemDividedTransParameter& part = answer.ItemDividedTransParam.emplace();
    if (request.ItemDividedTransParam)
        part.inventoryType = request.ItemDividedTransParam->inventoryType;
    const auto all = player.GetAll(part.inventoryType == InventoryType::Storage ? storageShelf : bagShelf);
    // A reference into the player's state: assigning it below decides where the next request
    // resumes.
    std::int64_t& until = player.GetServiceState<ListedUntil>().item[part.inventoryType];
    auto& items = part.items.emplace();
    // Works even if the last item sent is gone by now. With 120 items, the parts hold 50, 50 and
    // 20.
    auto next = all.upper_bound(until);
    for (; next != all.end() && items.size() < itemsAtOnce; ++next)
        items.push_back(next->second);
    using Result = game::ItemDividedTransParameter::ItemDividedTransResult;
    part.result = next == all.end() ? Result::End : Result::Next;
    // Returns to 0 at the end, so the next request starts over. An empty inventory also ends here,
    // without calling back() on an empty list.
    until = next == all.end() ? 0 : items.back().itemUniqueId;
    player.Send(answer);
    if (part.inventoryType == InventoryType::Bag && part.result == Result::End)
        Services::Run(player.world.services.bagListed, player);
}

} // namespace

// Keeps an existing wallet, so the starting values can't overwrite it.
void MakeWallet(const Player& player) {
    if (player.world.store.Find(walletShelf, player.id))
        return;
    game::TradePacketParameter wallet;
    wallet.gold = 1000;
    wallet.bagQuota = 150;
    wallet.itemStorageQuota = 100;
    wallet.bazarQuota = 5;
    wallet.composeQuota = wallet.bondQuota = 3;
    player.Put(walletShelf, wallet);
}

void AddInventory(Services& services) {
    services.login.push_back(ShowWallet);
    services.On(&game::SortIdReq::OperationBinary, game::SortIdOperationCode::GetInventory, ListItems);
}

} // namespace server
