#pragma once

#include "server/game/World.h"

namespace game {
struct QuestRewardData;
} // namespace game

namespace server {

// Some rewards are sold in shops, and only while their sale lasts.
bool IsSaleOver(const Player& player, const game::QuestRewardData& goods);

} // namespace server
