#pragma once

#include "net/message/activity/JobMessages.h"
#include "server/game/Store.h"

namespace server {

// The abilities of the player's job weapons, by unique ID. The items themselves don't contain them.
constexpr Shelf<game::JobWeaponParameter> jobWeaponShelf{"jobWeapon"};

} // namespace server
