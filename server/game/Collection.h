#pragma once

#include <string_view>

namespace game {
struct QuestRewardData;
} // namespace game

namespace server {

class Player;

// False for the command of a stamp that no item has unlocked for the player yet.
bool MaySay(const Player& player, std::string_view line);

// Whether these goods would only unlock what is unlocked for the player already, such as a song.
bool HasCollected(const Player& player, const game::QuestRewardData& goods);

} // namespace server
