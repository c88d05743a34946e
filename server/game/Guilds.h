#pragma once

#include "net/message/bond/BondMessages.h"
#include "net/message/bond/BondRecruitmentMessages.h"
#include "server/game/Groups.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace server {

// A guild, which the messages call a bond.
struct Guild : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    std::string name;
    std::int64_t gold = 0;     // that the members have given; its level follows from it
    std::int64_t points = 0;   // for items that they have given
    bool takesAnybody = false; // who asks for any guild may join
};

struct GuildMember : game::ParameterPacketBase {
    PacketMembers GetMembers() const override;

    game::BondRoleCategory role = game::BondRoleCategory::BOND_MEMBER;
    std::uint8_t permission = 0; // BondPermissionBit
};

// The members' roles as the player's game has last listed them. Its request to change a role only says whose, so this
// tells whether another leader has changed it meanwhile.
struct ListedRoles {
    std::int32_t guild = 0;
    std::map<std::int32_t, game::BondRoleCategory> members = {};
};

constexpr Shelf<Guild> guildShelf{"guild"}; // by the guilds' numbers, of owner 0
constexpr Groups<GuildMember> guilds{{"guild members"}, {"guilds"}};
constexpr Shelf<game::BondRecruitmentParameter> recruitmentShelf{"recruitment"};   // by the guilds' numbers, of owner 0
constexpr Shelf<game::BondApplicationParameter> applicationsShelf{"applications"}; // of a guild, by the characters' ids

// A guild as everybody sees it. What level it has, and how much gold is missing until the next one (0 at the last).
game::BondParameter MakeBond(const World& world, std::int32_t guild);
std::int32_t GetMissingGold(const World& world, const Guild& guild);

std::int32_t GetActiveGuild(const Player& player); // the one that the player talks to; 0 for none
bool IsInGuild(const Player& player, std::int32_t guild);
bool IsGuildLeader(const Player& player, std::int32_t guild);
bool HasGuildPermission(const Player& player, std::int32_t guild, game::BondPermissionType permission);

// Tells the player's game, too. Somebody on the channel of the former guild stays there until the next map.
void SetActiveGuild(Player& player, std::int32_t guild);
void TellActiveGuild(Player& player); // again, after a change of its role or permissions
std::vector<game::BondPermissionParameter> MakePermissions(std::uint8_t bits); // what a member with these bits may do

std::int32_t CountUnreadNotes(const Player& player, std::int32_t guild);

// What is said goes to those who are active in the guild, and so does news of a member.
void SendToGuild(World& world, std::int32_t guild, const game::EventPacketBase& event, std::int32_t exceptFor = 0);
void TellGuild(World& world, std::int32_t guild, game::BondNotifyType news, std::int32_t characterId);

// The member needn't be playing. Success, AlreadyBelong, UpperLimitOfBonds, UpperLimitOfMembers, or NotRecruited when
// there is no such guild.
game::BondApplicationResult JoinGuild(World& world, std::int32_t guild, std::int32_t characterId);
// The guild ends with its last member.
void LeaveGuild(World& world, std::int32_t guild, std::int32_t characterId);

} // namespace server
