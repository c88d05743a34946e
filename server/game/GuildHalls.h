#pragma once

#include <cstdint>
#include <vector>

namespace server {

class Player;
class Store;

// Call this before the player enters a map. If that is a guild hall, sets the player's place to the hall of the active
// guild, or to a position in front of the hall without an active guild. The members of a guild furnish its hall
// together.
void ChooseHall(Player& player);
void LeaveForeignHall(Player& player); // if the active guild has changed since the player entered
// Sets the progress flags that tell the client's scripts and maps whether there is a hall, and which furniture it has.
void MarkHall(const Player& player, std::vector<std::uint8_t>& flags);
void RemoveHall(Store& store, std::int32_t guild); // of a disbanded guild

} // namespace server
