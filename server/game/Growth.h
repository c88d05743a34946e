#pragma once

#include <cstdint>

namespace game {
class MasterDatas;
struct JobStatusLevelData;
struct PlayerStatusPacket;
} // namespace game

namespace server {

class Player;

// Makes a character what it is at a level of its job, unhurt, with all that it has learned until then.
void SetLevel(game::PlayerStatusPacket& status, const game::JobStatusLevelData& level, const game::MasterDatas& tables);

// For both of the player's characters.
void GainExperience(Player& player, std::int32_t experience);

} // namespace server
