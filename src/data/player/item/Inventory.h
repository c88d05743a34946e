#pragma once

#include "data/player/item/ItemBag.h"

#include <algorithm>
#include <cstdint>
#include <limits>

namespace game {

// How much of a currency the player has: never less than nothing, and never more than fits.
struct Wallet {
    std::int32_t money = 0;

    void Set(std::int64_t value) {
        money = static_cast<std::int32_t>(std::clamp<std::int64_t>(value, 0, std::numeric_limits<std::int32_t>::max()));
    }
    void Add(std::int32_t value) { Set(std::int64_t{money} + value); }
    void Remove(std::int32_t value) { Set(std::int64_t{money} - value); }
    bool Check(std::int32_t value) const { return money >= value; }
};

// What the player owns.
struct Inventory {
    ItemBag bag;
    ItemBag warehouse; // all of it, while ItemWarehouse has the page that is looked at
    Wallet gold;
    Wallet gem, freeGem, paidGem;
    bool gemSeparationFlag = false; // freeGem and paidGem are up to date with `gem`
    Wallet kariGold;                // ether stones
    Wallet gachaTicket, likePoint, casinoMedal;
    Wallet paidPlatformPoint, freePlatformPoint;
};

} // namespace game
