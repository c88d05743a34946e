#pragma once

#include <cstdint>

namespace server {

class Player;

// Tells of the advertisement with the quest's number, if there is one.
void AnnounceAfterQuest(Player& player, std::int32_t questId);

} // namespace server
