#pragma once

#include "net/message/battle/GroupMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "server/game/World.h"

#include <cstdint>
#include <vector>

namespace game {
struct GroupFinderData;
} // namespace game

namespace server {

using Group = std::vector<Player*>;

void Answer(const Player& player, const game::GroupFinderReq& request, game::GroupFinderMatchResult result);

// Checks whether the player may take part in the content now. Returns ChangeWaitMatching, or the reason for a refusal.
game::GroupFinderMatchResult CheckEntry(Player& player, const game::GroupFinderData& content);

// Starts the content for a group whose players have all accepted and paid. `rouletteId`: the roulette that has chosen
// the content, or 0.
void StartContent(World& world, const game::GroupFinderData& content, std::int32_t rouletteId, const Group& group);
void StartGroupBattle(World& world, const game::GroupFinderData& content, const Group& group);

// Sends the events that the client needs on each of the content's maps.
void SendPlayingState(const Player& player, std::int32_t contentId, std::size_t members, bool canJoinStop);
Channel MakeGroupChannel(World& world); // returns a new channel for one group of players
Place GetEntrance(std::int32_t mapId);

// A reward at the end of a content. It is put into the bag (`isGiven`), or into the present box if the bag is full
// (`isPresent`). Both are false if the player can't receive it again.
struct GroupReward {
    game::TradePacketParameter goods;
    bool isGiven = false, isPresent = false;
    game::InventoryUpdateEvent update; // notifies the client of a reward that was given
};
GroupReward GiveGroupReward(Player& player, std::int32_t questRewardId, game::TradeType type);
// Deletes the player's stored reward. Returns its ID in the reward table, or 0 if there was none.
std::int32_t TakeReward(const Player& player, Shelf<game::IntegerParameter> shelf);
// Sends the reward on the shelf, if any, to the present box of a player who has left the activity without it.
void SendLateReward(Player& player, Shelf<game::IntegerParameter> shelf);

} // namespace server
