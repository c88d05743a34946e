#pragma once

#include "server/game/MarketOrder.h"
#include "server/game/World.h"

#include <cstdint>
#include <map>
#include <optional>
#include <set>
#include <utility>

namespace server {

// Something that is for sale, or was: until its seller has come for the money, or has taken it back.
struct MarketOffer : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    game::ItemDataPacketParameter item; // with how many of it
    std::int32_t sellerId = 0;          // 0 for a villager
    std::int32_t price = 0;             // for all of it
    std::int64_t end = 0;               // of the sale, in ticks
    bool isSold = false;
};

constexpr Shelf<MarketOffer> offerShelf{"market offer"}; // by their ids; they belong to nobody

// Everybody's offers. The store keeps them; what is here only finds them fast. It is made anew whenever the store has
// changed without it, as after an answer that has failed.
class Market {
public:
    static Market& Get(World& world); // as it is at this moment

    std::optional<MarketOffer> Find(std::int64_t id) const { return _world->store.Find(offerShelf, 0, id); }
    bool IsOnSale(const MarketOffer& offer) const {
        return !offer.isSold && offer.end > _world->GetLastingTime().ticks;
    }
    const std::set<std::int64_t>& GetIdsOf(std::int32_t sellerId) { return _sellers[sellerId]; }
    const MarketOrder& GetOrder() const { return _order; } // of what is on sale

    void Add(const MarketOffer& offer);
    void Sell(std::int64_t id);
    void Remove(std::int64_t id);

    std::int32_t GetWorth(std::int32_t itemId);        // what one is usually worth
    std::int32_t GetTradeInPrice(std::int32_t itemId); // what the market pays for it; 0 when it doesn't want it

private:
    void Load(World& world);
    void Enter(std::int64_t id, const MarketOffer& offer);
    void Leave(std::int64_t id, const MarketOffer& offer);
    void EndSales();
    void PutOutVillagersOffers();
    void CountChange();

    World* _world = nullptr;    // null before it is loaded
    std::int32_t _revision = 0; // of the store
    MarketOrder _order;
    std::set<std::pair<std::int64_t, std::int64_t>> _ends; // when a sale ends, and its id
    std::map<std::int32_t, std::set<std::int64_t>> _sellers;
    std::map<std::int32_t, std::int32_t> _shopPrices;
};

} // namespace server
