/*
 * Answers the client's market requests: trade-ins for gold, a player's own offers, searches and
 * purchases. A first request runs a Try function on an Exchange that is then dropped, so its
 * result is only displayed. The matching Fix handler runs the same Try function on a new Exchange,
 * commits it with Finish, and only then changes the offers in the shared Market. Between the
 * steps, the server remembers the request per player and request type, except for purchases, whose
 * Fix request names the offer itself. AddMarket registers the handlers.
 */
#include "server/game/Market.h"

#include "data/master/item/MasterItemData.h"
#include "server/game/Inventory.h"
#include "world/tables/Ids.h"

#include <algorithm>
#include <limits>
#include <utility>

// The market, where players sell to each other and to the market itself. Each operation has two steps: the first
// request simulates it, and the client shows the result. The Fix request that follows executes it, if it is still
// possible.

namespace server {
namespace {

using namespace game;

// Exhibiting costs one MarketTag, or 10 kariGold if the player has no free tag.
constexpr std::int32_t tagsOfAnOffer = 1, feeWithoutTags = 10;
constexpr std::int64_t saleTime = 2 * DateTime::TicksPerDay;
constexpr std::int64_t villagersThinkFor = DateTime::TicksPerHour; // the time before NPC villagers buy an offer
constexpr std::int32_t mostOnAPage = 50;
// Limits both the prices in one answer and the items in one trade-in.
constexpr std::size_t mostAtOnce = 100;

// Rounds up, so an offer with a single tick left still shows 1 minute and 90 seconds show as 2.
// Only a time that has run out gives 0.
std::int32_t GetMinutes(std::int64_t ticks) {
    constexpr std::int64_t minute = 60 * DateTime::TicksPerSecond;
    return static_cast<std::int32_t>((std::max<std::int64_t>(ticks, 0) + minute - 1) / minute);
}

// Announces the same constants that PayForExhibiting charges later, so the fee on display and the
// fee taken stay equal.
void EnterMarket(Player& player, const BazarAccessReq&) {
    BazarAccessEvent answer;
    answer.PriceCategory = BazarPriceCategoryParameter::Gold;
    answer.FeesTicketItemMstId = world::MarketTag;
    answer.FeesTicketNumber = tagsOfAnOffer;
    answer.FeesKariGold = feeWithoutTags;
    player.Send(answer);
}

void SendPrices(Player& player, const BazarTradeInPriceReq& request) {
    Market& market = Market::Get(player.world);
    BazarTradeInPriceEvent answer;
    for (const std::int32_t id : request.ItemMstIds) {
        const ItemData* const item = player.world.tables.masterItemData->GetById(id);
        // Unknown ids get no row, nor does anything after the hundredth row. The answer can thus
        // be shorter than the request, which is why each row carries its item id.
        if (!item || answer.TradeInPrices.size() == mostAtOnce)
            continue;
        BazarTradeInPriceParameter& price = answer.TradeInPrices.emplace_back();
        price.ItemMstId = id;
        price.BanExhibit = !item->IsBazar();
        price.BazarPrice = market.GetWorth(id);
        price.TradeInPrice = market.GetTradeInPrice(id);
    }
    player.Send(answer);
}

// Returns the operation that awaits the player's confirmation, if any. The caller sets it when the player requests
// another operation, and clears it when the player confirms.
template <class Request>
std::optional<Request>& GetWanted(Player& player) {
    // The state is looked up by type, so each kind of request has its own slot: a pending trade-in
    // isn't overwritten by a pending cancellation.
    return player.GetServiceState<std::optional<Request>>();
}

// Adds money, or returns false on overflow.
bool Pay(Exchange& exchange, std::int64_t gold) {
    // Compares with the room that is left instead of adding first, as the sum could overflow. With
    // 2,147,483,000 gold in the wallet there is room for 647: a payment of 647 passes, and 648 is
    // refused with the wallet unchanged.
    if (gold > std::int64_t{std::numeric_limits<std::int32_t>::max()} - exchange.wallet.gold)
        return false;
    exchange.wallet.gold += static_cast<std::int32_t>(gold);
    return true;
}

// The client has one code, EquipNow, for both cases.
bool IsInUse(Exchange::Result result) {
    return result == Exchange::Result::ItemLocked || result == Exchange::Result::ItemEquipped;
}

// Selling to the market

BazarTradeInEvent::BazarResultCode TryTradeIn(Player& player, const BazarTradeInReq& request, Exchange& exchange,
                                              TradeDisplayPacketParameter& shown) {
    using Code = BazarTradeInEvent::BazarResultCode;
    // Since both steps run this, the confirmation uses the bag and the prices of that moment, not
    // those of the simulation.
    Market& market = Market::Get(player.world);
    std::vector<ItemUniqueIdWithStackParameter> items =
        request.tradeItems.value_or(std::vector<ItemUniqueIdWithStackParameter>());
    // A request either has a list or names a single stack in its own fields. The single stack
    // becomes a list of one, so that the loop below handles both.
    if (!request.tradeItems) {
        items.emplace_back().ItemUniqueId = request.uniqueItemId;
        items.back().Stack = request.itemNum;
    }
    std::int64_t gold = 0;
    for (const ItemUniqueIdWithStackParameter& wanted : items) {
        const auto item = exchange.bag.find(wanted.ItemUniqueId);
        // A price of 0 stands for an item that isn't in the bag as well as for one that the market
        // doesn't take. Either one refuses the whole request, not just this entry.
        const std::int32_t price = item == exchange.bag.end() ? 0 : market.GetTradeInPrice(item->second.itemId);
        if (price == 0 || wanted.Stack < 1)
            return Code::NotFoundItem;
        shown.ItemLose.itemDatas.push_back(item->second);
        // The copy still has the size of the whole stack in the bag, but the client must see the
        // amount that is sold.
        shown.ItemLose.itemDatas.back().itemStack = wanted.Stack;
        // Nothing is judged here. Whether the item is locked or equipped comes out of the Check
        // below.
        exchange.Take(wanted.ItemUniqueId, wanted.Stack);
        // Multiplied in 64 bits, because a price of 50,000 for 99,999 pieces is 4,999,950,000,
        // more than 32 bits can hold. Pay compares the sum with the wallet's limit before it is
        // narrowed.
        gold += std::int64_t{price} * wanted.Stack;
    }
    // An empty list passes the loop untouched and is refused here, so selling nothing never counts
    // as a success.
    if (items.empty() || items.size() > mostAtOnce || !Pay(exchange, gold))
        return Code::NotFoundItem;
    shown.ItemGet.gold = static_cast<std::int32_t>(gold);
    const Exchange::Result result = exchange.Check();
    return result == Exchange::Result::Success ? Code::Success : IsInUse(result) ? Code::EquipNow : Code::NotFoundItem;
}

void TradeIn(Player& player, const BazarTradeInReq& request) {
    // Stored even if the simulation fails. The confirmation runs all checks again, so the stored
    // request grants nothing by itself.
    GetWanted<BazarTradeInReq>(player) = request;
    Exchange exchange(player);
    BazarTradeInEvent answer;
    answer.result = TryTradeIn(player, request, exchange, answer.TradeDisplay);
    player.Send(answer);
}

void FixTradeIn(Player& player, const BazarTradeInFixReq&) {
    // Takes the request and clears the slot in one step, before anything can fail. A second
    // confirmation finds nothing and gets Failure.
    const auto wanted = std::exchange(GetWanted<BazarTradeInReq>(player), std::nullopt);
    Exchange exchange(player);
    TradeDisplayPacketParameter shown;
    BazarTradeInFixEvent answer;
    answer.result = BazarAccessEvent::BazarResultCode::Failure;
    // The order matters: the request must exist before it is read, TryTradeIn must fill the
    // exchange, and Finish comes last because it makes the changes real.
    if (wanted && TryTradeIn(player, *wanted, exchange, shown) == BazarTradeInEvent::BazarResultCode::Success &&
        exchange.Finish() == Exchange::Result::Success) {
        answer.result = BazarAccessEvent::BazarResultCode::Success;
        answer.DiffPacket = exchange.GetChanges();
    }
    player.Send(answer);
}

// The player's own offers

BazarExhibitParameter ToPacket(Market& market, std::int64_t id, const MarketOffer& offer, std::int64_t now) {
    BazarExhibitParameter packet;
    packet.ExhibitId = id;
    packet.ItemMstId = offer.item.itemId;
    packet.ItemNum = offer.item.itemStack;
    packet.Price = offer.price;
    packet.BazarPrice = market.GetWorth(offer.item.itemId);
    packet.RemainingTime = GetMinutes(offer.end - now);
    // Sold is tested first, so an offer that was sold and has since passed its end still appears
    // as Sold, and its owner knows that there is money to collect.
    packet.State = offer.isSold       ? ExhibitStateCodeParameter::Sold
                   : offer.end <= now ? ExhibitStateCodeParameter::Expiration
                                      : ExhibitStateCodeParameter::Exhibition;
    return packet;
}

// Sells the player's offers to NPC villagers, if the price isn't above the typical one and some time has passed. So
// players can also sell when no other players are online.
void SellToVillagers(Player& player, Market& market) {
    // The loop runs over its own set, so that a sale inside it can't disturb the iteration.
    const std::set<std::int64_t> ids = market.GetIdsOf(player.id);
    for (const std::int64_t id : ids) {
        const MarketOffer offer = market.Find(id).value_or(MarketOffer());
        // An offer stores only its end, so the start is derived from the fixed duration: with 47
        // of the 48 hours left, one hour has passed and villagers may buy.
        const std::int64_t begin = offer.end - saleTime;
        // The price is for the whole stack, so it is compared with the worth of all pieces. For 5
        // pieces worth 30 each, villagers pay up to 150.
        if (!offer.isSold && player.world.GetRealTime().ticks >= begin + villagersThinkFor &&
            offer.price <= std::int64_t{market.GetWorth(offer.item.itemId)} * offer.item.itemStack)
            market.Sell(id);
    }
}

// The Fix handlers also send this list, and must call it after they have changed the market, or
// the client would show the old stall.
std::vector<BazarExhibitParameter> ListStall(Player& player) {
    Market& market = Market::Get(player.world);
    std::vector<BazarExhibitParameter> list;
    for (const std::int64_t id : market.GetIdsOf(player.id))
        if (const auto offer = market.Find(id))
            list.push_back(ToPacket(market, id, *offer, player.world.GetRealTime().ticks));
    return list;
}

void ShowStall(Player& player, const BazarPersonalExhibitionReq&) {
    // Comes before the list is made, so that these sales already appear in it. Villagers buy only
    // at this point: an offer waits until its owner looks at the stall.
    SellToVillagers(player, Market::Get(player.world));
    BazarPersonalExhibitionEvent answer;
    answer.Items = ListStall(player);
    answer.ExhibitQuota = player.Get(walletShelf).bazarQuota;
    player.Send(answer);
}

// Uses a free tag first, even if the player agreed to pay kariGold. What was taken is added to
// `shown`, behind the goods that are already there.
bool PayForExhibiting(Exchange& exchange, bool canPayKariGold, TradePacketParameter& shown) {
    if (exchange.CountFree(world::MarketTag) >= tagsOfAnOffer) {
        exchange.TakeAny(world::MarketTag, tagsOfAnOffer);
        shown.itemDatas.emplace_back().itemId = world::MarketTag;
        shown.itemDatas.back().itemStack = tagsOfAnOffer;
        return true;
    }
    // Subtracts first and checks afterwards: with 9 kariGold the wallet falls to -1 and the result
    // is false. The caller must then give up the exchange without Finish.
    exchange.wallet.kariGold -= feeWithoutTags;
    shown.kariGold = feeWithoutTags;
    return canPayKariGold && exchange.wallet.kariGold >= 0;
}

BazarExhibitItemEvent::BazarResultCode TryExhibit(Player& player, const BazarExhibitItemReq& request,
                                                  Exchange& exchange, TradeDisplayPacketParameter& shown) {
    using Code = BazarExhibitItemEvent::BazarResultCode;
    // Sold offers count too until their price is collected, because they stay in the seller's
    // list.
    if (std::ssize(Market::Get(player.world).GetIdsOf(player.id)) >= exchange.wallet.bazarQuota)
        return Code::SlotIsFull;
    const auto found = exchange.bag.find(request.ItemUniqueID);
    if (found == exchange.bag.end() || request.Price < 1)
        return Code::NotFoundItem;
    ItemDataPacketParameter goods = found->second;
    const ItemData* const kind = player.world.tables.masterItemData->GetById(goods.itemId);
    // Stricter than the BanExhibit flag in SendPrices, which looks only at IsBazar: items with
    // recycle abilities, items hidden from the bag and items traded in another currency are
    // refused as well.
    if (!kind || !kind->IsBazar() || !kind->IsShownInItemBag() || !goods.recycleAbilities.empty() ||
        kind->bazarCurrency != BazarPriceCategoryParameter::Gold)
        return Code::NotFoundItem;
    if (exchange.IsInUse(goods))
        return Code::EquipNow;
    // A JewelUID other than 0 means that a jewel sits in the slot. It must come out before the
    // item can be offered.
    if (goods.Slot && std::ranges::any_of(*goods.Slot, [](const ItemSlotBase& slot) { return slot.JewelUID != 0; }))
        return Code::EquipUseJewel;
    goods.itemStack = request.ItemStack;
    exchange.Take(request.ItemUniqueID, request.ItemStack);
    // Must stay before PayForExhibiting, which may append a tag to the same list: FixExhibitItem
    // takes the first entry as the goods to offer.
    shown.ItemLose.itemDatas.push_back(std::move(goods));
    if (!PayForExhibiting(exchange, request.ArrowPayInKariGold, shown.ItemLose))
        return Code::NotFoundItem;
    const Exchange::Result result = exchange.Check();
    return result == Exchange::Result::Success ? Code::Success : IsInUse(result) ? Code::EquipNow : Code::NotFoundItem;
}

void ExhibitItem(Player& player, const BazarExhibitItemReq& request) {
    GetWanted<BazarExhibitItemReq>(player) = request;
    Exchange exchange(player);
    BazarExhibitItemEvent answer;
    answer.Result = TryExhibit(player, request, exchange, answer.Trade);
    player.Send(answer);
}

void FixExhibitItem(Player& player, const BazarExhibitItemFixReq&) {
    const auto wanted = std::exchange(GetWanted<BazarExhibitItemReq>(player), std::nullopt);
    Exchange exchange(player);
    TradeDisplayPacketParameter shown;
    BazarExhibitItemFixEvent answer;
    answer.result = BazarAccessEvent::BazarResultCode::Failure;
    if (wanted && TryExhibit(player, *wanted, exchange, shown) == BazarExhibitItemEvent::BazarResultCode::Success &&
        exchange.Finish() == Exchange::Result::Success) {
        MarketOffer offer;
        // The first entry is the goods with the requested stack size. A tag that was paid comes
        // after it.
        offer.item = shown.ItemLose.itemDatas.front();
        offer.sellerId = player.id;
        offer.price = wanted->Price;
        offer.end = player.world.GetRealTime().ticks + saleTime;
        // Only after Finish has taken the item out of the bag, or it could be in the bag and on
        // the market at once.
        Market::Get(player.world).Add(offer);
        answer.result = BazarAccessEvent::BazarResultCode::Success;
        answer.DiffPacket = exchange.GetChanges();
        answer.ExhibitListChanged = true;
        answer.ExhibitList = ListStall(player);
    }
    player.Send(answer);
}

BazarExhibitCancelEvent::BazarResultCode TryCancel(Player& player, std::int64_t id, Exchange& exchange,
                                                   TradeDisplayPacketParameter& shown) {
    using Code = BazarExhibitCancelEvent::BazarResultCode;
    const auto offer = Market::Get(player.world).Find(id);
    // Someone else's offer gets the same answer as one that doesn't exist.
    if (!offer || offer->sellerId != player.id)
        return Code::Unknown;
    // A buyer may come between the two steps. The item is then gone, and the seller can only
    // collect the price. The end of the offer isn't tested, so this is also how expired goods
    // return to the bag.
    if (offer->isSold)
        return Code::AlreadyBought;
    shown.ItemGet.itemDatas.push_back(offer->item);
    exchange.Give(offer->item);
    return exchange.Check() == Exchange::Result::Success ? Code::Success : Code::BagIsFull;
}

void CancelExhibit(Player& player, const BazarExhibitCancelReq& request) {
    GetWanted<BazarExhibitCancelReq>(player) = request;
    Exchange exchange(player);
    BazarExhibitCancelEvent answer;
    answer.Result = TryCancel(player, request.ExhibitID, exchange, answer.Trade);
    player.Send(answer);
}

void FixCancelExhibit(Player& player, const BazarExhibitCancelFixReq&) {
    using Code = BazarExhibitCancelEvent::BazarResultCode;
    const auto wanted = std::exchange(GetWanted<BazarExhibitCancelReq>(player), std::nullopt);
    Exchange exchange(player);
    TradeDisplayPacketParameter shown;
    BazarExhibitCancelFixEvent answer;
    answer.result = wanted ? TryCancel(player, wanted->ExhibitID, exchange, shown) : Code::Unknown;
    if (answer.result == Code::Success && exchange.Finish() == Exchange::Result::Success) {
        // `wanted` has a value here, as only TryCancel can have returned Success. The offer goes
        // once the item is back in the bag.
        Market::Get(player.world).Remove(wanted->ExhibitID);
        answer.DiffPacket = exchange.GetChanges();
        answer.ExhibitListChanged = true;
        answer.ExhibitList = ListStall(player);
    }
    player.Send(answer);
}

bool TryCollect(Player& player, std::int64_t id, Exchange& exchange, TradeDisplayPacketParameter& shown) {
    const auto offer = Market::Get(player.world).Find(id);
    // Pay is last in the condition because it changes the wallet: it is reached only for the
    // player's own, sold offer.
    if (!offer || offer->sellerId != player.id || !offer->isSold || !Pay(exchange, offer->price))
        return false;
    shown.ItemGet.gold = offer->price;
    return true;
}

void CollectSoldPrice(Player& player, const BazarCollectSoldPriceReq& request) {
    GetWanted<BazarCollectSoldPriceReq>(player) = request;
    Exchange exchange(player);
    BazarCollectSoldPriceEvent answer;
    if (!TryCollect(player, request.ExhibitID, exchange, answer.Trade))
        answer.Result = BazarAccessEvent::BazarResultCode::Failure;
    player.Send(answer);
}

void FixCollectSoldPrice(Player& player, const BazarCollectSoldPriceFixReq&) {
    const auto wanted = std::exchange(GetWanted<BazarCollectSoldPriceReq>(player), std::nullopt);
    Exchange exchange(player);
    TradeDisplayPacketParameter shown;
    BazarCollectSoldPriceFixEvent answer;
    answer.Result = BazarAccessEvent::BazarResultCode::Failure;
    if (wanted && TryCollect(player, wanted->ExhibitID, exchange, shown) &&
        exchange.Finish() == Exchange::Result::Success) {
        // Keeps the price from being collected twice, and frees a place in the stall.
        Market::Get(player.world).Remove(wanted->ExhibitID);
        answer.Result = BazarAccessEvent::BazarResultCode::Success;
        answer.InventoryDiff = exchange.GetChanges();
        answer.ExhibitListChanged = true;
        answer.ExhibitList = ListStall(player);
    }
    player.Send(answer);
}

// Buying

void Search(Player& player, const BazarSearchItemReq& request) {
    Market& market = Market::Get(player.world);
    const MarketOrder& order = market.GetOrder();
    BazarSearchItemEvent answer;
    answer.ItemMstId = request.ItemMasterID;
    // Counts all offers of the item, while the rows below are one page of at most 50, whatever the
    // client asks for.
    answer.TotalCount = order.Count(request.ItemMasterID);
    for (const std::int64_t id :
         order.GetPage(request.ItemMasterID, request.Sort, request.StartNum, std::min(request.MaxNum, mostOnAPage)))
        if (const auto offer = market.Find(id)) {
            BazarItemParameter& row = answer.Items.emplace_back();
            row.ExhibitId = id;
            row.ItemNum = offer->item.itemStack;
            row.Price = offer->price;
            row.RemainingTime = GetMinutes(offer->end - player.world.GetRealTime().ticks);
        }
    player.Send(answer);
}

BazarExhibitBuyEvent::BazarResultCode TryBuy(Player& player, std::int64_t id, Exchange& exchange,
                                             TradeDisplayPacketParameter& shown) {
    using Code = BazarExhibitBuyEvent::BazarResultCode;
    Market& market = Market::Get(player.world);
    const auto offer = market.Find(id);
    if (!offer)
        return Code::NoExhibit;
    // Tested before IsOnSale, so that a buyer who comes too late learns that the item was bought,
    // not that the offer expired.
    if (offer->isSold)
        return Code::AlreadyBought;
    if (!market.IsOnSale(*offer))
        return Code::Expiration;
    shown.ItemGet.itemDatas.push_back(offer->item);
    shown.ItemLose.gold = offer->price;
    if (offer->sellerId == 0) // items sold by NPC villagers are created only when a player buys them
        exchange.Give(offer->item.itemId, offer->item.itemStack, offer->item.buildup);
    else
        exchange.Give(offer->item);
    exchange.wallet.gold -= offer->price;
    // Checked before the bag, so that a player who lacks both money and room hears about the
    // money.
    if (exchange.wallet.gold < 0)
        return Code::NotEnoughMoney;
    return exchange.Check() == Exchange::Result::Success ? Code::Success : Code::BagIsFull;
}

// Stores nothing for the confirmation, as BazarExhibitBuyFixReq carries the offer's id again.
void Buy(Player& player, const BazarExhibitBuyReq& request) {
    Exchange exchange(player);
    BazarExhibitBuyEvent answer;
    answer.result = TryBuy(player, request.ExhibitID, exchange, answer.TradeDisplay);
    player.Send(answer);
}

// Idempotent: an item can be sold only once, so a player who repeats the request after a lost response pays once.
void FixBuy(Player& player, const BazarExhibitBuyFixReq& request) {
    using Code = BazarExhibitBuyEvent::BazarResultCode;
    Exchange exchange(player);
    TradeDisplayPacketParameter shown;
    BazarExhibitBuyFixEvent answer;
    answer.result = TryBuy(player, request.ExhibitID, exchange, shown);
    if (answer.result == Code::Success && exchange.Finish() == Exchange::Result::Success) {
        // Marks the offer as sold instead of removing it, so that a player who sells can still
        // collect the price. A repeated request then ends in TryBuy with AlreadyBought.
        Market::Get(player.world).Sell(request.ExhibitID);
        answer.InventoryDiff = exchange.GetChanges();
    }
    player.Send(answer);
}

} // namespace

// No request is named here: the type of a handler's second parameter decides which one it answers.
// A new operation needs both its handlers in this list.
void AddMarket(Services& services) {
    services.On(EnterMarket);
    services.On(SendPrices);
    services.On(TradeIn);
    services.On(FixTradeIn);
    services.On(ShowStall);
    services.On(ExhibitItem);
    services.On(FixExhibitItem);
    services.On(CancelExhibit);
    services.On(FixCancelExhibit);
    services.On(CollectSoldPrice);
    services.On(FixCollectSoldPrice);
    services.On(Search);
    services.On(Buy);
    services.On(FixBuy);
}

} // namespace server
