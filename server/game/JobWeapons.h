#pragma once

#include "net/message/activity/JobMessages.h"
#include "server/game/Store.h"

namespace server {

// What the weapons of a player's jobs can do, by their unique ids. The items themselves don't say it.
constexpr Shelf<game::JobWeaponParameter> jobWeaponShelf{"jobWeapon"};

} // namespace server
