#pragma once

#include "data/player/item/ItemBag.h"

#include <algorithm>
#include <cstdint>
#include <limits>

namespace game {

// The player's balance of a currency, which has a maximum.
struct Wallet {
    std::int32_t money = 0;

    void Set(std::int64_t value) {
        money = static_cast<std::int32_t>(std::clamp<std::int64_t>(value, 0, std::numeric_limits<std::int32_t>::max()));
    }
    void Add(std::int32_t value) { Set(std::int64_t{money} + value); }
    void Remove(std::int32_t value) { Set(std::int64_t{money} - value); }
    bool Check(std::int32_t value) const { return money >= value; }
};

// All possessions of the player.
struct Inventory {
    ItemBag bag;
    ItemBag warehouse; // the whole warehouse, unlike ItemWarehouse, which contains the displayed page
    Wallet gold;
    Wallet gem, freeGem, paidGem;
    bool gemSeparationFlag = false; // whether freeGem and paidGem are up to date
    Wallet kariGold;                // ether stones
    Wallet gachaTicket, likePoint, casinoMedal;
    Wallet paidPlatformPoint, freePlatformPoint;
};

} // namespace game
