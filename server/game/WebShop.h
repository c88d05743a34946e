#pragma once

#include "net/message/item/ItemRecords.h"

#include <string>

namespace server {

class Player;

// The products of the goods shop, as its web service lists them, with how many the account's character has bought. On
// any thread, and while the game server runs.
std::string ListWebShopProducts(const std::string& database, const std::string& account);

// How many places for things the player has: those that everybody has, and those that were bought in the shop.
game::FreeAndPaidQuotaParameter GetPlaces(const Player& player);

} // namespace server
