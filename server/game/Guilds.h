#pragma once

#include "net/message/bond/BondMessages.h"
#include "net/message/bond/BondRecruitmentMessages.h"
#include "server/game/Groups.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace server {

// A guild, which the protocol calls a bond.
struct Guild : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::string name;
    std::int64_t gold = 0;     // donated by members; determines the guild's level
    std::int64_t points = 0;   // for donated items
    bool takesAnybody = false; // accepts players who apply without naming a guild
};

struct GuildMember : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    game::BondRoleCategory role = game::BondRoleCategory::BOND_MEMBER;
    std::uint8_t permission = 0; // BondPermissionBit flags
};

// The members' roles as last sent to the player's client. A request to change a role only names the member, so this
// shows whether another leader has changed the role meanwhile.
struct ListedRoles {
    std::int32_t guild = 0;
    std::map<std::int32_t, game::BondRoleCategory> members = {};
};

constexpr Shelf<Guild> guildShelf{"guild"}; // by guild ID, with owner 0
constexpr Groups<GuildMember> guilds{{"guild members"}, {"guilds"}};
constexpr Shelf<game::BondRecruitmentParameter> recruitmentShelf{"recruitment"};   // by guild ID, with owner 0
constexpr Shelf<game::BondApplicationParameter> applicationsShelf{"applications"}; // of a guild, by character ID

// Makes the public data of a guild, with its level and the gold missing until the next one (0 at the highest).
game::BondParameter MakeBond(const World& world, std::int32_t guild);
std::int32_t GetMissingGold(const World& world, const Guild& guild);

std::int32_t GetActiveGuild(const Player& player); // the guild whose chat and hall the player uses; 0 for none
bool IsInGuild(const Player& player, std::int32_t guild);
bool IsGuildLeader(const Player& player, std::int32_t guild);
bool HasGuildPermission(const Player& player, std::int32_t guild, game::BondPermissionType permission);

// Also notifies the player's client. A player on the former guild's channel, where only its members see each other,
// stays there until the next map.
void SetActiveGuild(Player& player, std::int32_t guild);
void SendActiveGuild(Player& player); // after a change of the role or permissions
std::vector<game::BondPermissionParameter> MakePermissions(std::uint8_t bits); // of a member with these flags

std::int32_t CountUnreadNotes(const Player& player, std::int32_t guild);

// Sends chat messages or news of a member to the members for whom this is the active guild.
void SendToGuild(World& world, std::int32_t guild, const game::EventPacketBase& event, std::int32_t exceptFor = 0);
void NotifyGuild(World& world, std::int32_t guild, game::BondNotifyType news, std::int32_t characterId);

// The member may be offline. Returns Success, AlreadyBelong, UpperLimitOfBonds, UpperLimitOfMembers, or NotRecruited if
// there is no such guild.
game::BondApplicationResult JoinGuild(World& world, std::int32_t guild, std::int32_t characterId);
// Disbands the guild if this was its last member.
void LeaveGuild(World& world, std::int32_t guild, std::int32_t characterId);

} // namespace server
