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

// Whether the player may take part in it now: ChangeWaitMatching, or why not.
game::GroupFinderMatchResult CheckEntry(Player& player, const game::GroupFinderData& content);

// All have agreed to it and have paid, and set out. The roulette is the one by which they came, or 0.
void StartContent(World& world, const game::GroupFinderData& content, std::int32_t rouletteId, const Group& group);
void StartGroupBattle(World& world, const game::GroupFinderData& content, const Group& group);

// What the game has to hear on each of the content's maps.
void TellPlaying(const Player& player, std::int32_t contentId, std::size_t members, bool canJoinStop);
Channel MakeGroupChannel(World& world); // only for them
Place GetEntrance(std::int32_t mapId);

// Into the bag; what has no room there, into the present box. None of it when the player has had it already.
struct GroupReward {
    game::TradePacketParameter goods;
    bool isGiven = false, isPresent = false;
    game::InventoryUpdateEvent update; // which the game has to hear, if it is either
};
GroupReward GiveGroupReward(Player& player, std::int32_t questRewardId, game::TradeType type);
std::int32_t TakeReward(const Player& player, Shelf<game::IntegerParameter> shelf); // its row; 0 for none
void SendLateReward(Player& player, Shelf<game::IntegerParameter> shelf);           // to who hasn't seen the end

} // namespace server
