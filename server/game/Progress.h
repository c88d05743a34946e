#pragma once

#include "net/message/activity/QuestMessages.h"
#include "server/game/World.h"

namespace server {

// The player's flags and quests, as the game keeps them, with what others have changed in them since.
game::StoryProgressPacket GetProgress(const Player& player);

// Both tell the game, which then forgets its own flags and quests. So call them only while the story stands still
// there: before it enters a map, or while it waits for an answer.
void SetProgress(Player& player, const game::StoryProgressPacket& progress);
void RenewProgress(Player& player); // if others have changed anything

} // namespace server
