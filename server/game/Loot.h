#pragma once

#include "net/message/item/ItemRecords.h"

#include <cstdint>

namespace server {

class Player;

// Places a monster's chest in front of the player. Only this player sees it, until they take its contents or change the
// map. Returns its object ID, or 0 if the player isn't on a map yet: the chest then appears on arrival.
std::int32_t LeaveChest(Player& player, const game::TradePacketParameter& contents, std::int32_t monster);

} // namespace server
