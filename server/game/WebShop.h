#pragma once

#include "core/util/DateTime.h"
#include "net/message/item/ItemRecords.h"

#include <string>

namespace server {

class Player;

// Returns the products of the web shop in the web service's format, with the number that the account's character has
// bought. Thread-safe while the game server runs.
std::string ListWebShopProducts(const std::string& database, const std::string& account, const game::DateTime& utcNow);

// Returns the number of the player's item slots: the free ones, and those bought in the shop.
game::FreeAndPaidQuotaParameter GetPlaces(const Player& player);

} // namespace server
