#pragma once

#include <cstdint>
#include <vector>

namespace server {

class Player;
class Store;

// Each guild has a hall, which its members furnish together. Whoever goes to a hall comes to the one of the active
// guild, or stands in front of it without one.
void ChooseHall(Player& player);
void LeaveForeignHall(Player& player); // if the active guild is another one by now
// The game's scripts and maps know by these flags of the player's progress whether there is a hall, and what stands in
// it.
void MarkHall(const Player& player, std::vector<std::uint8_t>& flags);
void RemoveHall(Store& store, std::int32_t guild); // of a guild that has ended

} // namespace server
