#pragma once

#include "server/game/battle/Battles.h"

namespace server {

// Some monsters take more than one to fight. The player waits for a while, in which others can come along and be called
// for help; then the battle begins for all of them.
void WaitForOthers(Player& player, const Symbol& symbol);
bool IsWaitingForOthers(const Player& player);
bool OffersHelp(const Player& player); // to whoever calls for it

} // namespace server
