#pragma once

#include <cstdint>
#include <vector>

namespace server {

class Player;
class Store;

// Each guild has a hall, which its members furnish together. A player who warps to a hall enters that of the active
// guild, or appears in front of it without an active guild.
void ChooseHall(Player& player);
void LeaveForeignHall(Player& player); // if the active guild has changed since the player entered
// Sets the progress flags that tell the client's scripts and maps whether there is a hall, and which furniture it has.
void MarkHall(const Player& player, std::vector<std::uint8_t>& flags);
void RemoveHall(Store& store, std::int32_t guild); // of a disbanded guild

} // namespace server
