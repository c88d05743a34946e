#pragma once

#include "core/util/DateTime.h"
#include "net/message/item/ItemRecords.h"

#include <string>

namespace server {

class Player;

// The products of the goods shop, as its web service lists them, with how many the account's character has bought. Can
// be called on any thread while the game server runs.
std::string ListWebShopProducts(const std::string& database, const std::string& account, const game::DateTime& utcNow);

// How many places for things the player has: those that everybody has, and those that were bought in the shop.
game::FreeAndPaidQuotaParameter GetPlaces(const Player& player);

} // namespace server
