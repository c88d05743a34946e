#pragma once

#include "server/game/Inventory.h"

namespace server {

// Moves medals between the player and a table: fewer than none to the table. Tells the player's game. False when the
// player hasn't so many; then nothing happens.
inline bool MoveMedals(Player& player, std::int32_t count, game::TradeType table) {
    Exchange exchange(player);
    exchange.wallet.casinoMedal += count;
    if (exchange.Finish() != Exchange::Result::Success)
        return false;
    exchange.Tell(table);
    return true;
}

} // namespace server
