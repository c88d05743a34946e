#pragma once

#include <string_view>

namespace game {
struct QuestRewardData;
} // namespace game

namespace server {

class Player;

// Returns false for the command of a stamp that the player hasn't unlocked.
bool MaySay(const Player& player, std::string_view line);

// Returns true if these goods only unlock something that the player has unlocked already, such as a song.
bool HasCollected(const Player& player, const game::QuestRewardData& goods);

} // namespace server
