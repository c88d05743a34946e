#pragma once

namespace server {

class Player;

// Puts the player outside when the room is gone, or its owner lets nobody in any more.
void LeaveClosedHouse(Player& player);
// The room that the player comes to, with all that is in it.
void TellRoom(Player& player);

} // namespace server
