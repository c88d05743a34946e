#pragma once

#include "data/player/bond/ActiveBondSupportBuff.h"
#include "net/message/bond/BondMessages.h"

#include <cstdint>

namespace game {
enum class AchievementCategory;
} // namespace game

namespace server {

class Player;
class World;

// How far the hideout of the player's active guild is; nothing without one.
game::BondHideoutStatusParameter GetHideoutStatus(const Player& player, std::int32_t guild);

// Its supports that are in force for the player. They count in fights.
game::ActiveBondSupportBuff GetSupports(const Player& player);
void TellHideout(Player& player); // these, and how many missions wait for their reward

// Whether it has to be earned in the hideout.
bool IsHideoutReward(const World& world, std::int32_t rewardId);

// What players achieve may be a mission of their guild.
void CountForGuild(Player& player, game::AchievementCategory what, std::int32_t id, std::int32_t count);

} // namespace server
