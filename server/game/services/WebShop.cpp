#include "server/game/WebShop.h"

#include "core/json/JsonEncoder.h"
#include "core/util/TimeUtil.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "data/master/shop/MasterEtherStoneShopData.h"
#include "data/rules/housing/HousingUtility.h"
#include "net/ServerTime.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/shop/ShopMessages.h"
#include "net/message/shop/WebApiResponse.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"
#include "world/tables/WebShop.h"

#include <algorithm>

// Purchases with gems, ether stones and likes.

namespace server {
namespace {

using game::FreeAndPaidQuotaParameter, game::IntegerParameter, game::TradePacketParameter, game::WebApiResponse;
using Result = Exchange::Result;
using world::Goods, world::Places;

// The number of purchases of each product, by product ID.
constexpr Shelf<IntegerParameter> goodsShelf{"web shop"}, exchangeShelf{"exchange shop"};
// The number of paid slots of each kind (bag, warehouse, …). The key is GetShelfNumber() of the kind.
constexpr Shelf<IntegerParameter> placesShelf{"paid places"};

constexpr std::int32_t noLimit = 9999; // the web service's value for unlimited
constexpr std::int32_t mostExchangedAtOnce = 100;

// A kind of slots that can be bought. Some have their total in the wallet (`total`); for the others, only the paid
// slots are stored.
struct PlaceKind {
    Places places;
    std::int32_t step, most; // slots per purchase, and the maximum
    std::int32_t TradePacketParameter::*total = nullptr;
    std::optional<game::QuotaParameter> FreeAndPaidQuotaParameter::*quota = nullptr;
};
constexpr PlaceKind placeKinds[] = {
    {Places::Guilds, 1, 2, &TradePacketParameter::bondQuota},
    {Places::Bag, 5, 100, &TradePacketParameter::bagQuota},
    {Places::Synthesis, 1, 3, &TradePacketParameter::composeQuota},
    {Places::Avatars, 5, 20, nullptr, &FreeAndPaidQuotaParameter::templateAvatarSetAffiliation},
    {Places::Warehouse, 5, 300, &TradePacketParameter::itemStorageQuota,
     &FreeAndPaidQuotaParameter::storageAffiliation},
    {Places::LargeWarehouse, 50, 300, &TradePacketParameter::itemStorageQuota,
     &FreeAndPaidQuotaParameter::storageAffiliation},
    {Places::Equipment, 5, 20, nullptr, &FreeAndPaidQuotaParameter::templateEquipSetAffiliation},
    {Places::Blocks, 10, 300, nullptr, &FreeAndPaidQuotaParameter::housingBlockAffiliation},
    {Places::Furniture, 5, 100, nullptr, &FreeAndPaidQuotaParameter::housingFurnitureAffiliation}};

// Small and large packs of warehouse slots are counted together.
std::int32_t GetShelfNumber(const PlaceKind& kind) {
    return static_cast<std::int32_t>(kind.places == Places::LargeWarehouse ? Places::Warehouse : kind.places);
}

const Goods* FindGoods(std::int32_t id) {
    const auto* const found = std::ranges::find(world::goods, id, &Goods::id);
    return found == std::end(world::goods) ? nullptr : found;
}

WebApiResponse ToWebApiResponse(Result result) {
    switch (result) {
        case Result::Success:
            return WebApiResponse::Success;
        case Result::NotEnoughGem:
            return WebApiResponse::NotEnoughGem;
        case Result::BagIsFull:
            return WebApiResponse::ImpossibleToAcquire;
        default:
            return WebApiResponse::Failure;
    }
}

// Web shop

// Returns the player's total number of slots of this kind, as reported to the client after a purchase: free and paid
// slots together, or only the paid ones for objects in rooms.
std::int32_t GetTotal(const Player& player, const PlaceKind& kind) {
    if (kind.total)
        return player.Get(walletShelf).*kind.total;
    const game::QuotaParameter quota = (GetPlaces(player).*kind.quota).value_or(game::QuotaParameter());
    return kind.places == Places::Blocks || kind.places == Places::Furniture ? quota.paidNum
                                                                             : quota.freeNum + quota.paidNum;
}

WebApiResponse Sell(Player& player, const Goods& product, std::int32_t campaign, Exchange& exchange,
                    game::BuyStoreEvent& answer) {
    const std::int32_t bought = player.Get(goodsShelf, product.id).Value;
    if (product.limit != 0 && bought >= product.limit)
        return WebApiResponse::AcquisitionUpperLimit;
    if (campaign != product.campaign)
        return WebApiResponse::InvalidDiscountId;
    exchange.wallet.gem -= product.campaign != 0 ? product.campaignPrice : product.price;

    const auto* const kind = std::ranges::find(placeKinds, product.places, &PlaceKind::places);
    std::int32_t paidPlaces = 0;
    if (kind != std::end(placeKinds)) {
        paidPlaces = player.Get(placesShelf, GetShelfNumber(*kind)).Value + kind->step;
        if (paidPlaces > kind->most)
            return WebApiResponse::AcquisitionUpperLimit;
        if (kind->total)
            exchange.wallet.*kind->total += kind->step;
    } else if (const auto* const goods =
                   player.world.tables.masterQuestRewardData->GetById(world::firstWebShopReward + product.id)) {
        exchange.Give(MakeBargain(*goods).get);
    } else {
        return WebApiResponse::InvalidId;
    }
    if (const Result result = exchange.Finish(); result != Result::Success)
        return ToWebApiResponse(result);
    player.Put(goodsShelf, bought + 1, product.id);
    if (paidPlaces != 0) {
        player.Put(placesShelf, paidPlaces, GetShelfNumber(*kind));
        answer.AddDummyItemState = kind->step;
        answer.AfterDummyItemState = GetTotal(player, *kind);
    }
    return WebApiResponse::Success;
}

// Sends the obtained gems (ether stones) in a separate event, as the response to a purchase has no member for them.
void SendGemCount(const Player& player, const Exchange& exchange) {
    game::InventoryUpdateEvent event;
    event.inventoryGet.kariGold = exchange.GetChanges().ItemGet.kariGold;
    if (event.inventoryGet.kariGold > 0)
        player.Send(event);
}

// Charges the player who is logged in on this connection, whatever token the request contains.
void BuyGoods(Player& player, const game::BuyStoreReq& request) {
    game::BuyStoreEvent answer;
    answer.ProductId = request.ProductId;
    const Goods* const product = FindGoods(request.ProductId);
    Exchange exchange(player);
    answer.Result = !product                ? WebApiResponse::InvalidId
                    : request.Quantity != 1 ? WebApiResponse::InvalidQuantity
                                            : Sell(player, *product, request.DiscountId, exchange, answer);
    if (answer.Result == WebApiResponse::Success) {
        const game::InventoryDiffPacketParameter& changes = exchange.GetChanges();
        answer.GetItems = changes.ItemGet.itemDatas;
        answer.ChangeItems = changes.ItemChange.itemDatas;
        answer.LoseItems = changes.ItemLose.itemDatas;
        SendGemCount(player, exchange);
    }
    answer.AfterGem = player.Get(walletShelf).gem;
    player.Send(answer);
}

// Returns the end of the day in Unix time. A campaign lasts for a day, and is repeated on the next.
std::int64_t GetEndOfDay(const game::DateTime& utcNow) {
    const game::DateTime now = game::ServerTime::UtcTicksToServerTime(utcNow.ticks);
    const game::DateTime end(now.GetDate().ticks + game::DateTime::TicksPerDay);
    return game::TimeUtil::DateTime2UnixTime(game::ServerTime::ServerTimeToUtcTime(end));
}

// Exchange shop

bool IsOnSale(const Player& player, const game::EtherStoneShopData& row) {
    return row.IsInnerInterval(GetCalendar(player.world).ticks);
}

void ListExchange(Player& player, const game::ReferenceThirdCurrencyShopReq&) {
    game::ReferenceThirdCurrencyShopEvent answer;
    for (const game::EtherStoneShopData& row : player.world.tables.masterEtherStoneShopData->records) {
        if (!IsOnSale(player, row))
            continue;
        answer.ProductIds.push_back(row.id);
        game::ThirdCurrencyShopRowParameter& count = answer.ProductIdWithCountArray.emplace_back();
        count.MstId = row.id;
        count.Count = player.Get(exchangeShelf, row.id).Value;
        count.MaxNum = row.maxNum;
    }
    player.Send(answer);
}

void BuyInExchange(Player& player, const game::BuyThirdCurrencyShopReq& request) {
    const game::EtherStoneShopData* const row =
        player.world.tables.masterEtherStoneShopData->GetById(request.ProductId);
    const std::int32_t number = request.TradeNum ? request.TradeNum->Value : 1;
    const std::int32_t bought = player.Get(exchangeShelf, request.ProductId).Value;
    Exchange exchange(player);
    if (!row || !IsOnSale(player, *row)) {
        exchange.Fail(Result::NotFoundShopId);
    } else if (number < 1 || number > mostExchangedAtOnce) {
        exchange.Fail(Result::InvalidQuantity);
    } else if (row->maxNum > 0 && bought + number > row->maxNum) {
        exchange.Fail(Result::AcquisitionUpperLimit);
    } else {
        const bool isLike = row->moneyCategory == game::EtherStoneShopMoneyCategory::Like;
        (isLike ? exchange.wallet.likePoint : exchange.wallet.kariGold) -= row->price * number;
        for (const game::EtherStoneShopItemData& item : row->items)
            exchange.Give(item.itemMstId, item.quantity * number);
    }
    game::BuyThirdCurrencyShopEvent answer;
    answer.ProductId = request.ProductId;
    answer.Result = exchange.Finish();
    if (answer.Result == Result::Success) {
        player.Put(exchangeShelf, bought + number, request.ProductId);
        const game::InventoryDiffPacketParameter& changes = exchange.GetChanges();
        answer.GetItems = changes.ItemGet.itemDatas;
        answer.ChangeItems = changes.ItemChange.itemDatas;
        answer.LoseItems = changes.ItemLose.itemDatas;
    }
    const TradePacketParameter wallet = player.Get(walletShelf);
    answer.AfterKariGold = wallet.kariGold;
    answer.AfterLikePoint = wallet.likePoint;
    player.Send(answer);
}

} // namespace

FreeAndPaidQuotaParameter GetPlaces(const Player& player) {
    const TradePacketParameter wallet = player.Get(walletShelf);
    FreeAndPaidQuotaParameter quotas;
    quotas.bondAffiliation.emplace().freeNum = wallet.bondQuota;
    quotas.templateAvatarSetAffiliation.emplace().freeNum = 10;
    quotas.templateEquipSetAffiliation.emplace().freeNum = 10;
    quotas.storageAffiliation.emplace().freeNum = wallet.itemStorageQuota;
    quotas.housingBlockAffiliation.emplace().freeNum = game::HousingUtility::LOCATABLE_LIMIT_BLOCK;
    quotas.housingFurnitureAffiliation.emplace().freeNum = game::HousingUtility::LOCATABLE_LIMIT_FURNITURE;
    for (const PlaceKind& kind : placeKinds) {
        if (!kind.quota)
            continue;
        game::QuotaParameter& quota = *(quotas.*kind.quota);
        quota.paidNum = player.Get(placesShelf, GetShelfNumber(kind)).Value;
        quota.paidLimitNum = kind.most;
    }
    quotas.storageAffiliation->freeNum -= quotas.storageAffiliation->paidNum; // was the total of free and paid slots
    return quotas;
}

// Returns the products as a JSON array, with the account's previous purchases. Names are omitted, because the client
// has them in its tables, in its own language.
std::string ListWebShopProducts(const std::string& database, const std::string& account, const game::DateTime& utcNow) {
    const Store store(database); // on a separate connection, as this runs on a thread of the web service
    const std::int32_t player = store.FindCharacter(account).value_or(0);
    game::JsonArray list;
    for (const Goods& product : world::goods) {
        const std::int32_t bought = store.Get(goodsShelf, player, product.id).Value;
        game::JsonObject json;
        json.Set("product_id", product.id);
        json.Set("price", product.price);
        json.Set("purchase_limit", product.limit == 0 ? noLimit : product.limit);
        json.Set("purchase_number", product.limit == 0 ? 0 : bought);
        json.Set("sub_category", std::to_string(static_cast<std::int32_t>(product.places)));
        json.Set("stack", 1);
        json.Set("discount_price", product.campaignPrice);
        json.Set("product_discount_campaign_id", product.campaign == 0 ? "" : std::to_string(product.campaign));
        if (product.campaign != 0)
            json.Set("unix_close_dt", std::to_string(GetEndOfDay(utcNow)));
        list.emplace_back(std::move(json));
    }
    return game::JsonEncoder::Encode(std::move(list)).value();
}

void AddWebShop(Services& services) {
    services.On(BuyGoods);
    services.On(ListExchange);
    services.On(BuyInExchange);
}

} // namespace server
