#pragma once

#include "net/message/activity/QuestMessages.h"
#include "server/game/World.h"

namespace server {

// The player's flags and quests, as the game keeps them.
game::StoryProgressPacket GetProgress(const Player& player);
void SetProgress(Player& player, const game::StoryProgressPacket& progress); // and tells the game

} // namespace server
