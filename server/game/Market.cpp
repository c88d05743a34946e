/*
 * Keeps the stored offers and the in-memory index in step. Callers enter through `Get`, which
 * reloads the index if its revision differs from the stored one, ends sales that are due and then
 * puts out the day's villager offers. Changes to offers are written to the store, entered in the
 * index and counted in both revisions, so the index stays valid after its own changes.
 */
#include "server/game/Market.h"

#include "data/master/item/MasterItemData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/message/ValueRecords.h"
#include "world/supply/Sources.h"
#include "world/tables/Ids.h"

#include <algorithm>

namespace server {
namespace {

using game::DateTime, game::IntegerParameter, game::ItemData, game::QuestRewardData;

// The stock record holds the number of the day on which villagers' offers were last put out.
constexpr Shelf<IntegerParameter> revisionShelf{"market revision"}, stockShelf{"market stock"};

} // namespace

PACKET_MEMBERS(MarketOffer, {0, &Self::item}, {1, &Self::sellerId}, {2, &Self::price}, {3, &Self::end},
               {4, &Self::isSold})

Market& Market::Get(World& world) {
    auto& market = world.serviceStates.Get<Market>();
    // The revision of a new index is 0, which could match the stored one, so the pointer is
    // checked as well.
    if (!market._world || market._revision != world.store.Get(revisionShelf, 0).Value)
        market.Load(world);
    market.EndSales();
    market.PutOutVillagersOffers();
    return market;
}

void Market::Load(World& world) {
    *this = {};
    _world = &world;
    _revision = world.store.Get(revisionShelf, 0).Value;
    // Sales that have ended are entered, too. `EndSales` takes them out again before `Get`
    // returns.
    for (const auto& [id, offer] : world.store.GetAll(offerShelf, 0))
        Enter(id, offer);
    _worths = world::GetWorths(world.tables, world::ListSources(world.tables));
}

void Market::CountChange() { _world->store.Put(revisionShelf, 0, 0, IntegerParameter(++_revision)); }

// Offers

void Market::Enter(std::int64_t id, const MarketOffer& offer) {
    _sellers[offer.sellerId].insert(id);
    // A player's sold offer only waits for collection, so it needs no end. A villager's stays in
    // `_ends`, so that it is deleted when its time is up.
    if (offer.isSold && offer.sellerId != 0)
        return;
    _ends.emplace(offer.end, id);
    if (!offer.isSold)
        _order.Add({id, offer.item.itemId, offer.item.itemStack, offer.price});
}

// Keeps the offer in `_sellers`, as the seller still has to collect it. Erasing absent keys does
// nothing, so this also works for ended or sold offers.
void Market::Leave(std::int64_t id, const MarketOffer& offer) {
    _ends.erase({offer.end, id});
    _order.Remove({id, offer.item.itemId, offer.item.itemStack, offer.price});
}

void Market::Add(const MarketOffer& offer) {
    const std::int64_t id = _world->store.MakeNumber();
    _world->store.Put(offerShelf, 0, id, offer);
    Enter(id, offer);
    CountChange();
}

void Market::Sell(std::int64_t id) {
    MarketOffer offer = _world->store.Get(offerShelf, 0, id);
    Leave(id, offer);
    offer.isSold = true;
    _world->store.Put(offerShelf, 0, id, offer);
    Enter(id, offer);
    CountChange();
}

void Market::Remove(std::int64_t id) {
    const MarketOffer offer = _world->store.Get(offerShelf, 0, id);
    Leave(id, offer);
    _sellers[offer.sellerId].erase(id);
    _world->store.Remove(offerShelf, 0, id);
    CountChange();
}

// Players' unsold items are kept for collection. Those of NPC villagers are deleted.
void Market::EndSales() {
    const std::int64_t now = _world->GetRealTime().ticks;
    while (!_ends.empty() && _ends.begin()->first <= now) {
        const std::int64_t id = _ends.begin()->second;
        const MarketOffer offer = _world->store.Get(offerShelf, 0, id);
        // Both branches erase the first entry of `_ends`, so the loop advances. `Leave` changes
        // only the index and needs no new revision.
        if (offer.sellerId == 0)
            Remove(id);
        else
            Leave(id, offer);
    }
}

void Market::PutOutVillagersOffers() {
    const std::int64_t now = _world->GetRealTime().ticks;
    const auto today = static_cast<std::int32_t>(now / DateTime::TicksPerDay);
    if (_world->store.Get(stockShelf, 0).Value == today)
        return;
    _world->store.Put(stockShelf, 0, 0, IntegerParameter(today));
    for (const QuestRewardData& row : _world->tables.masterQuestRewardData->records)
        if (row.id >= world::FirstVillagersOffer && row.id <= world::LastVillagersOffer &&
            row.rewardItemIds.size() == 1) {
            MarketOffer offer;
            offer.item.itemId = row.rewardItemIds[0];
            offer.item.itemStack = row.rewardItemNums[0];
            offer.item.buildup = 1;
            offer.price = row.costGold;
            // The start of the next day: offers put out on day 700 end at 701 * TicksPerDay.
            offer.end = (today + std::int64_t{1}) * DateTime::TicksPerDay;
            Add(offer);
        }
}

// Prices

std::int32_t Market::GetWorth(std::int32_t itemId) {
    const auto worth = _worths.find(itemId);
    return worth == _worths.end() ? 0 : worth->second;
}

std::int32_t Market::GetTradeInPrice(std::int32_t itemId) {
    const ItemData* const item = _world->tables.masterItemData->GetById(itemId);
    const std::int32_t worth = GetWorth(itemId);
    // A quarter of the worth, rounded down, but at least 1 unless the worth is 0: 100 gives 25, 3
    // gives 1, and 0 gives 0.
    return item && !item->banTradeInBazar ? std::min(std::max(worth / 4, 1), worth) : 0;
}

} // namespace server
