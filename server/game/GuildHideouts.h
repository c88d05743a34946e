#pragma once

#include "data/player/bond/ActiveBondSupportBuff.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "server/game/Store.h"

#include <cstdint>

namespace game {
enum class AchievementCategory;
} // namespace game

namespace server {

class Player;
class World;

struct GuildHideout : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t experience = 0; // of all levels
    std::int32_t points = 0;
};

struct GuildMission : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t count = 0;
    bool isRewarded = false;
    game::DateTimePacket end; // of the day or the week that it is about
};

constexpr Shelf<GuildHideout> hideoutShelf{"hideout"};                           // by guilds, of owner 0
constexpr Shelf<game::IntegerParameter> ownHideoutPointsShelf{"hideout points"}; // by guilds, of the player
// By their ids. The guild owns the first of each pair, the player the second.
constexpr Shelf<game::BondHideoutSupportBuffParameter> guildSupportsShelf{"guild supports"};
constexpr Shelf<game::BondHideoutSupportBuffParameter> ownSupportsShelf{"own supports"};
constexpr Shelf<GuildMission> guildMissionsShelf{"guild missions"}, ownMissionsShelf{"own missions"};

// How far the guild's hideout is, with the points of the guild and of the player.
game::BondHideoutStatusParameter GetHideoutStatus(const Player& player, std::int32_t guild);

// The supports of the active guild's hideout that are in force for the player. They count in fights.
game::ActiveBondSupportBuff GetSupports(const Player& player);
void TellHideout(Player& player); // the supports in force, and how many missions wait for their reward

// Whether the reward has to be earned in the hideout.
bool IsHideoutReward(const World& world, std::int32_t rewardId);

// Something that a player has achieved, which may count for missions of the active guild.
void CountForGuild(Player& player, game::AchievementCategory what, std::int32_t id, std::int32_t count);

} // namespace server
