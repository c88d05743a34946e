#pragma once

#include <cstdint>

namespace game {
enum class AchievementCategory;
} // namespace game

namespace server {

class Player;

// Counts an event for the player's achievements. `id` is the monster, map or quest, for achievements that require a
// certain one.
void Achieve(Player& player, game::AchievementCategory what, std::int32_t id = 0, std::int32_t count = 1);

// Counts a completed quest: once, or once a day if it is repeatable.
void CountQuest(Player& player, std::int32_t questId);

} // namespace server
