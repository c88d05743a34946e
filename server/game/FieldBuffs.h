#pragma once

#include "data/player/status/ActiveFieldBuff.h"
#include "net/message/ValueRecords.h"
#include "server/game/Store.h"

namespace server {

class Player;

constexpr Shelf<game::DateTimePacket> buffShelf{"buffs"}; // when each ends, by the buffs' ids

// What strengthens the player's characters for a while, such as a cup of cocoa. It counts in fights.
game::ActiveFieldBuff GetFieldBuffs(const Player& player);

} // namespace server
