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

// Whether the player may take part in the content now: ChangeWaitMatching, or why not.
game::GroupFinderMatchResult CheckEntry(Player& player, const game::GroupFinderData& content);

// The group sets out; all of its players have agreed and paid. The roulette is the one that has chosen the content, or
// 0.
void StartContent(World& world, const game::GroupFinderData& content, std::int32_t rouletteId, const Group& group);
void StartGroupBattle(World& world, const game::GroupFinderData& content, const Group& group);

// What the game has to hear on each of the content's maps.
void TellPlaying(const Player& player, std::int32_t contentId, std::size_t members, bool canJoinStop);
Channel MakeGroupChannel(World& world); // that only this group is on
Place GetEntrance(std::int32_t mapId);

// A reward at the end of a content: given into the bag, or put into the present box if the bag is full. Neither, if the
// player has had it already.
struct GroupReward {
    game::TradePacketParameter goods;
    bool isGiven = false, isPresent = false;
    game::InventoryUpdateEvent update; // for the game to hear, if the reward was given either way
};
GroupReward GiveGroupReward(Player& player, std::int32_t questRewardId, game::TradeType type);
std::int32_t TakeReward(const Player& player, Shelf<game::IntegerParameter> shelf); // the reward's row; 0 for none
void SendLateReward(Player& player, Shelf<game::IntegerParameter> shelf); // to a player who hasn't seen the end

} // namespace server
