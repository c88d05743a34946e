#pragma once

#include <string_view>

namespace server {

class Player;

// False for the command of a stamp that no item has unlocked for the player yet.
bool MaySay(const Player& player, std::string_view line);

} // namespace server
