#pragma once

#include "net/message/item/ItemRecords.h"

#include <cstdint>

namespace server {

class Player;

// Leaves a monster's chest where the player is, which only this player sees until the next map. Its id.
std::int32_t LeaveChest(Player& player, const game::TradePacketParameter& contents, std::int32_t monster);

} // namespace server
