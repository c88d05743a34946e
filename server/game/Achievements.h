#pragma once

#include <cstdint>

namespace game {
enum class AchievementCategory;
} // namespace game

namespace server {

class Player;

// Something that achievements count. The id says which monster, map or quest it was, for those that ask for certain
// ones.
void Achieve(Player& player, game::AchievementCategory what, std::int32_t id = 0, std::int32_t count = 1);

// A quest that has been completed. Each counts once, and those that can be repeated once a day.
void CountQuest(Player& player, std::int32_t questId);

} // namespace server
