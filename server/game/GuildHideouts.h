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

    std::int32_t experience = 0; // total of all levels
    std::int32_t points = 0;
};

struct GuildMission : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::int32_t count = 0;
    bool isRewarded = false;
    game::DateTimePacket end; // the end of the day or week that the mission covers
};

constexpr Shelf<GuildHideout> hideoutShelf{"hideout"};                           // by guild ID, with owner 0
constexpr Shelf<game::IntegerParameter> ownHideoutPointsShelf{"hideout points"}; // by guild ID, owned by the player
// In each pair, the first shelf is owned by the guild, the second by the player. The keys are support IDs, and numbers
// made by GetMissionNumber.
constexpr Shelf<game::BondHideoutSupportBuffParameter> guildSupportsShelf{"guild supports"};
constexpr Shelf<game::BondHideoutSupportBuffParameter> ownSupportsShelf{"own supports"};
constexpr Shelf<GuildMission> guildMissionsShelf{"guild missions"}, ownMissionsShelf{"own missions"};

// Returns the progress of the guild's hideout, with the points of the guild and of the player.
game::BondHideoutStatusParameter GetHideoutStatus(const Player& player, std::int32_t guild);

// Returns the active supports of the active guild's hideout for the player. They count in battles.
game::ActiveBondSupportBuff GetSupports(const Player& player);
void SendHideout(Player& player); // sends the active supports and the number of missions with unclaimed rewards

// Returns true if the reward has to be earned in the hideout.
bool IsHideoutReward(const World& world, std::int32_t rewardId);

// Counts an achievement of a player for the missions of the active guild.
void CountForGuild(Player& player, game::AchievementCategory what, std::int32_t id, std::int32_t count);

} // namespace server
