#pragma once

#include "net/message/activity/QuestMessages.h"
#include "server/game/World.h"

namespace server {

// Returns the player's flags and quests as last saved by the client, including later changes by other players.
game::StoryProgressPacket GetProgress(const Player& player);

// SetProgress and RenewProgress notify the client, which then overwrites its own flags and quests. So call them only
// while the client's story is paused: before the player enters a map, or while the client waits for a response.
void SetProgress(Player& player, const game::StoryProgressPacket& progress);
void RenewProgress(Player& player); // notifies the client if other players have changed the flags

} // namespace server
