#pragma once

#include "server/game/Inventory.h"

namespace server {

// Moves medals between the player and a table, to the table if `count` is negative, and notifies the player's client.
// Returns false and changes nothing when the player hasn't enough medals.
inline bool MoveMedals(Player& player, std::int32_t count, game::TradeType table) {
    Exchange exchange(player);
    exchange.wallet.casinoMedal += count;
    if (exchange.Finish() != Exchange::Result::Success)
        return false;
    exchange.SendUpdate(table);
    return true;
}

} // namespace server
