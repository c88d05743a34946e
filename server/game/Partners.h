#pragma once

#include "net/message/social/PartnerMessages.h"
#include "server/game/World.h"

namespace server {

// How far the player has built up the partner, and how far that can go.
game::PartnerBuildStateEvent GetPartnerBuild(const Player& player);

} // namespace server
