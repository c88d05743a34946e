#pragma once

#include "net/message/activity/QuestMessages.h"
#include "server/game/World.h"

namespace game {
enum class QuestProgressSubCountTarget;
} // namespace game

namespace server {

// Returns the player's flags and quests as last saved by the client, including later changes by other players.
game::StoryProgressPacket GetProgress(const Player& player);

// SetProgress and RenewProgress notify the client, which then overwrites its own flags and quests. So call them only
// while the client's story is paused: before the player enters a map, or while the client waits for a response.
void SetProgress(Player& player, const game::StoryProgressPacket& progress);
void RenewProgress(Player& player); // notifies the client if other players have changed the flags

// How far the player can have come in a quest since accepting it. The client runs the quest's script, but a modified
// one could request the reward immediately. The server sees when a step can have been completed, and then assumes that
// it has been. So it is never behind the client, whatever the client reports late or twice.
struct QuestRun : game::ParameterPacketBase {
    game::PacketMembers GetMembers() const override;

    // Index of the step in the table, without the one before the quest is accepted. With the number of all steps, the
    // quest may be complete.
    std::int32_t step = 0;
    std::vector<std::int32_t> counts; // by index in the step's `subCountDatas`
};
constexpr Shelf<QuestRun> questRunShelf{"accepted quests"}; // by quest ID

// Responds to what the client reports about a quest. The client itself detects completed quests, and sends their flags
// with the progress.
void AnswerQuest(Player& player, const game::QuestOperationReq& request, game::OperationResult result);
// Counts a battle or a defeated monster for the accepted quests.
void CountForQuests(const Player& player, game::QuestProgressSubCountTarget what, std::int32_t monster = 0);
// Returns true if this is the reward of a quest that the player can't have completed. Only a modified client requests
// such a reward.
bool IsOfUnfinishedQuest(const Player& player, std::int32_t rewardId);

} // namespace server
