#pragma once

#include "server/game/battle/Battles.h"

namespace server {

// Some monsters require more than one player. Lets the player wait for a while, in which others can join and be called
// for help. Then the battle begins for all of them.
void WaitForOthers(Player& player, const Symbol& symbol);
bool IsWaitingForOthers(const Player& player);
bool OffersHelp(const Player& player); // to players who call for it

} // namespace server
