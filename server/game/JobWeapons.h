#pragma once

#include "net/message/activity/JobMessages.h"
#include "server/game/Store.h"

namespace server {

class Player;

// The abilities of the player's job weapons, by unique ID. The items themselves don't contain them.
constexpr Shelf<game::JobWeaponParameter> jobWeaponShelf{"jobWeapon"};

// Returns true if this is a quest of a job's weapon, and the player's weapon hasn't reached the level that it requires.
bool IsWeaponMissing(const Player& player, std::int32_t questId);

} // namespace server
