#pragma once

#include "server/game/MarketOrder.h"
#include "server/game/World.h"

#include <cstdint>
#include <map>
#include <optional>
#include <set>
#include <utility>

namespace server {

// An offer on the market. It is kept until the seller has collected the money or the unsold item.
struct MarketOffer : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    game::ItemDataPacketParameter item; // with its count
    std::int32_t sellerId = 0;          // 0 for an NPC villager
    std::int32_t price = 0;             // for the whole stack
    std::int64_t end = 0;               // of the sale, in ticks
    bool isSold = false;
};

constexpr Shelf<MarketOffer> offerShelf{"market offer"}; // by offer ID, with owner 0

// An in-memory index of all market offers, which are stored in the database. Rebuilt when the store has another
// revision than the index, for example after the rollback of a request handler.
class Market {
public:
    static Market& Get(World& world); // up to date at the time of the call

    std::optional<MarketOffer> Find(std::int64_t id) const { return _world->store.Find(offerShelf, 0, id); }
    bool IsOnSale(const MarketOffer& offer) const { return !offer.isSold && offer.end > _world->GetRealTime().ticks; }
    const std::set<std::int64_t>& GetIdsOf(std::int32_t sellerId) { return _sellers[sellerId]; }
    const MarketOrder& GetOrder() const { return _order; } // of current offers

    void Add(const MarketOffer& offer);
    void Sell(std::int64_t id);
    void Remove(std::int64_t id);

    std::int32_t GetWorth(std::int32_t itemId);        // the typical price of one item
    std::int32_t GetTradeInPrice(std::int32_t itemId); // the price that the market pays; 0 if it doesn't buy the item

private:
    void Load(World& world);
    void Enter(std::int64_t id, const MarketOffer& offer);
    void Leave(std::int64_t id, const MarketOffer& offer);
    void EndSales();
    void PutOutVillagersOffers();
    void CountChange();

    World* _world = nullptr;    // null until the market is loaded
    std::int32_t _revision = 0; // the store's revision at the last update
    MarketOrder _order;
    std::set<std::pair<std::int64_t, std::int64_t>> _ends; // end of sale and offer ID
    std::map<std::int32_t, std::set<std::int64_t>> _sellers;
    std::map<std::int32_t, std::int32_t> _worths; // by item ID
};

} // namespace server
