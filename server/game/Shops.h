#pragma once

#include "server/game/World.h"

namespace server {

// Some rewards are sold in shops, and only while their sale lasts.
bool IsSaleOver(const World& world, std::int32_t questRewardId);

} // namespace server
