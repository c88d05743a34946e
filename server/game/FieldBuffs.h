#pragma once

#include "data/player/status/ActiveFieldBuff.h"
#include "net/message/ValueRecords.h"
#include "server/game/Store.h"

namespace server {

class Player;

constexpr Shelf<game::DateTimePacket> buffShelf{"buffs"}; // the end of each buff, by buff ID

// Returns the temporary buffs of the player's characters, such as that of a cup of cocoa. They also apply in battles.
game::ActiveFieldBuff GetFieldBuffs(const Player& player);

} // namespace server
