#pragma once

#include <cstdint>

namespace server {

class Player;
class Store;

// Each guild has a hall, which its members furnish together. Whoever goes to a hall comes to the one of the active
// guild, or stands in front of it without one.
void ChooseHall(Player& player);
// The player's scripts and maps know from flags whether there is a hall, and what stands in it. Who is in the hall of
// another guild has to leave it.
void TellHall(Player& player);
void RemoveHall(Store& store, std::int32_t guild); // of a guild that has ended

} // namespace server
