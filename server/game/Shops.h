#pragma once

#include "server/game/World.h"

namespace game {
struct QuestRewardData;
} // namespace game

namespace server {

// Returns true if these goods are only sold for a limited time, which has ended.
bool IsSaleOver(const Player& player, const game::QuestRewardData& goods);

} // namespace server
