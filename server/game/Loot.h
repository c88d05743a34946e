#pragma once

#include "net/message/item/ItemRecords.h"

#include <cstdint>

namespace server {

class Player;

// Places a monster's chest at the player's position, which only this player sees, until the next map. Returns its ID.
std::int32_t LeaveChest(Player& player, const game::TradePacketParameter& contents, std::int32_t monster);

} // namespace server
