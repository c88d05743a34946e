#pragma once

#include "net/message/social/PartnerMessages.h"
#include "server/game/World.h"

namespace server {

// Returns the partner's build progress and its limits.
game::PartnerBuildStateEvent GetPartnerBuild(const Player& player);

} // namespace server
