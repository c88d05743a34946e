#pragma once

#include "net/message/item/ItemRecords.h"
#include "server/game/Store.h"

namespace server {

// A player's items, by their unique ids.
constexpr Shelf<game::ItemDataPacketParameter> bagShelf{"bag"}, storageShelf{"storage"}, dresserShelf{"dresser"};
// Everything else that a player can have: money, room in the bag, recipes and so on.
constexpr Shelf<game::TradePacketParameter> walletShelf{"wallet"};

} // namespace server
