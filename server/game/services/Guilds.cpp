#include "server/game/Guilds.h"

#include "data/master/guild/MasterBondLevelupData.h"
#include "engine/text/Utf.h"
#include "server/game/Characters.h"
#include "server/game/Friends.h"
#include "server/game/GuildHalls.h"
#include "server/game/GuildHideouts.h"
#include "server/game/Inventory.h"
#include "server/game/Missions.h"
#include "server/game/Progress.h"

#include <algorithm>

namespace server {
namespace {

using game::BondNotifyType, game::BondRoleCategory;

constexpr Shelf<game::IntegerParameter> activeGuildShelf{"active guild"};
constexpr std::int32_t firstMembers = 20, membersPerLevel = 5, mostMembers = 50;
constexpr std::size_t longestGuildName = 12;

void NoteTime(Player& player) {
    game::DateTimePacket now;
    now.ticksOfUniversalTime = player.world.GetRealTime().ticks;
    player.Put(lastSeenShelf, now);
}

void ComeOnline(Player& player) {
    NoteTime(player);
    if (const std::int32_t guild = GetActiveGuild(player)) {
        SendActiveGuild(player);
        NotifyGuild(player.world, guild, BondNotifyType::LOGIN, player.id);
    }
}

void GoOffline(Player& player) {
    NoteTime(player);
    if (const std::int32_t guild = GetActiveGuild(player))
        NotifyGuild(player.world, guild, BondNotifyType::LOGOUT, player.id);
}

void Found(Player& player, const game::BondCreateReq& request) {
    using Result = game::BondCreateEvent::BondCreateResult;
    World& world = player.world;
    const auto all = world.store.GetAll(guildShelf, 0);
    game::BondCreateEvent answer;
    if (engine::CountCodePoints(request.bondName) > longestGuildName)
        answer.Result = Result::ERROR_OVER_LENGTH;
    else if (!world.IsName(request.bondName, longestGuildName))
        answer.Result = Result::ERROR_NOT_AVAILABLE;
    else if (std::ranges::any_of(all, [&](const auto& entry) { return entry.second.name == request.bondName; }))
        answer.Result = Result::ERROR_EXISTS;
    else if (std::ssize(guilds.GetGroups(world.store, player.id)) >= player.Get(walletShelf).bondQuota)
        answer.Result = Result::ERROR_LIMIT;
    player.Send(answer);
    if (answer.Result != Result::SUCCESS)
        return;
    Guild guild;
    guild.name = request.bondName;
    GuildMember founder;
    founder.role = BondRoleCategory::BOND_LEADER;
    founder.permission = static_cast<std::uint8_t>(game::BondPermissionBit::All);
    const std::int32_t number = world.store.MakeNumber();
    world.store.Put(guildShelf, 0, number, guild);
    guilds.Join(world.store, number, player.id, founder);
    SetActiveGuild(player, number);
    RenewProgress(player);
    NotifyGuild(world, number, BondNotifyType::CREATE, player.id);
}

void List(Player& player, const game::BondMyListReq&) {
    game::BondMyListEvent answer;
    answer.MaxBondAffiliation = player.Get(walletShelf).bondQuota;
    for (const std::int32_t guild : guilds.GetGroups(player.world.store, player.id)) {
        answer.BondList.push_back(MakeBond(player.world, guild));
        answer.BondList.back().ActiveBond = guild == GetActiveGuild(player);
        answer.BondList.back().HideoutStatus = GetHideoutStatus(player, guild);
    }
    if (answer.BondList.empty())
        answer.result = game::BondMyListResult::ERROR_NOT_AFFILIATION;
    player.Send(answer);
}

std::int32_t GetMinutesAway(const World& world, std::int32_t characterId) {
    const auto isThis = [&](const auto& entry) { return entry.second.id == characterId; };
    const auto seen = world.store.Find(lastSeenShelf, characterId);
    if (!seen || std::ranges::any_of(world.players, isThis))
        return 0;
    constexpr std::int64_t minute = 60 * std::int64_t{10'000'000};
    return static_cast<std::int32_t>(
        std::max<std::int64_t>((world.GetRealTime().ticks - seen->ticksOfUniversalTime) / minute, 1));
}

void ListMembers(Player& player, const game::BondDetailReq& request) {
    using Result = game::BondDetailEvent::BondDetailResult;
    const World& world = player.world;
    game::BondDetailEvent answer;
    answer.MyMemberID = player.id;
    if (!world.store.Find(guildShelf, 0, request.BondID))
        answer.Result = Result::ERROR_NOT_FOUND;
    else if (!IsInGuild(player, request.BondID))
        answer.Result = Result::ERROR_NOT_AFFILIATION;
    ListedRoles& listed = player.GetServiceState<ListedRoles>() = {.guild = request.BondID};
    if (answer.Result == Result::SUCCESS)
        for (const auto& [id, member] : guilds.GetMembers(world.store, request.BondID)) {
            game::BondMemberParameter& row = answer.MemberList.emplace_back();
            row.PlayerID = row.DisplayId = static_cast<std::int32_t>(id);
            row.Name = world.store.Get(statusShelf, id, id).name;
            row.Introduction = world.store.Get(moodShelf, row.PlayerID).Message;
            row.LogOutMinute = GetMinutesAway(world, row.PlayerID);
            row.Role = listed.members[row.PlayerID] = member.role;
            row.Permission = member.permission;
            row.Permissions = MakePermissions(member.permission);
        }
    player.Send(answer);
}

void ChangeActive(Player& player, const game::BondChangeActiveReq& request) {
    using Result = game::BondChangeActiveEvent::BondChangeActiveResult;
    game::BondChangeActiveEvent answer;
    if (!player.world.store.Find(guildShelf, 0, request.BondID))
        answer.result = Result::ERROR_NOT_FOUND;
    else if (!IsInGuild(player, request.BondID))
        answer.result = Result::ERROR_NOT_AFFILIATION;
    else
        // Selecting the active guild again deselects it.
        SetActiveGuild(player, request.BondID == GetActiveGuild(player) ? 0 : request.BondID);
    RenewProgress(player);
    player.Send(answer);
}

game::BondTalkEvent MakeTalk(World& world, std::int32_t guild, std::int32_t characterId, const std::string& name) {
    game::BondTalkEvent talk;
    talk.BondId = guild;
    game::BondTalkParam& line = talk.Talks.emplace_back();
    line.CharacterId = characterId;
    line.CharacterName = name;
    line.TalkTime.ticksOfUniversalTime = world.GetTime().ticks;
    line.BTalkId = world.store.MakeNumber();
    return talk;
}

void TalkToGuild(Player& player, const game::BondTalkReq& request) {
    if (request.Message.empty() || !IsInGuild(player, request.BondId) || !Speak(player, request.Message))
        return;
    const std::string name = player.Get(statusShelf, player.id).name;
    game::BondTalkEvent talk = MakeTalk(player.world, request.BondId, player.GetLeaderId(), name);
    talk.Talks[0].Message = request.Message;
    for (const auto& [client, member] : player.world.players)
        if (GetActiveGuild(member) == request.BondId && !HasBlocked(player.world, member.id, player.id))
            member.Send(talk); // the sender's own client ignores it
}

void RemoveGuild(Store& store, std::int32_t guild) {
    const auto removeAll = [&](auto shelf) {
        for (const auto& [number, record] : store.GetAll(shelf, guild))
            store.Remove(shelf, guild, number);
    };
    store.Remove(guildShelf, 0, guild);
    store.Remove(recruitmentShelf, 0, guild);
    store.Remove(hideoutShelf, 0, guild);
    removeAll(applicationsShelf);
    removeAll(guildSupportsShelf);
    removeAll(guildMissionsShelf);
    RemoveHall(store, guild);
}

bool HasBit(std::uint8_t permissions, game::BondPermissionType permission) {
    return (permissions >> (static_cast<int>(permission) - 1) & 1) != 0;
}

} // namespace

PACKET_MEMBERS(Guild, {1, &Self::name}, {2, &Self::gold}, {3, &Self::points}, {4, &Self::takesAnybody})
PACKET_MEMBERS(GuildMember, {1, &Self::role, game::PacketType::ByteInt}, {2, &Self::permission})

std::int32_t GetMissingGold(const World& world, const Guild& guild) {
    std::int64_t needed = 0;
    for (const game::BondLevelupData& level : world.tables.masterBondLevelupData->records)
        if ((needed += level.needZell) > guild.gold)
            return static_cast<std::int32_t>(needed - guild.gold);
    return 0;
}

game::BondParameter MakeBond(const World& world, std::int32_t number) {
    const Guild guild = world.store.Get(guildShelf, 0, number);
    const auto& levels = world.tables.masterBondLevelupData->records;
    game::BondParameter bond;
    bond.BondID = number;
    bond.Name = guild.name;
    bond.MemberCount = static_cast<std::int32_t>(guilds.GetMembers(world.store, number).size());
    bond.BondLevel = 1;
    std::int64_t needed = 0;
    for (const game::BondLevelupData& level : levels)
        if ((needed += level.needZell) <= guild.gold)
            ++bond.BondLevel;
    bond.MaxBondLevel = static_cast<std::int32_t>(levels.size()) + 1;
    bond.MemberMax = std::min(firstMembers + (bond.BondLevel - 1) * membersPerLevel, mostMembers);
    bond.TotalContribution = guild.gold;
    bond.TotalPoint = guild.points;
    return bond;
}

std::vector<game::BondPermissionParameter> MakePermissions(std::uint8_t bits) {
    std::vector<game::BondPermissionParameter> permissions;
    for (const auto type : {game::BondPermissionType::HideoutSupport, game::BondPermissionType::HideoutExchange,
                            game::BondPermissionType::HideoutRemodel}) {
        permissions.emplace_back().Type = type;
        permissions.back().HasPermission = HasBit(bits, type);
    }
    return permissions;
}

std::int32_t GetActiveGuild(const Player& player) { return player.Get(activeGuildShelf).Value; }

bool IsInGuild(const Player& player, std::int32_t guild) {
    return player.world.store.Find(guilds.members, guild, player.id).has_value();
}

bool IsGuildLeader(const Player& player, std::int32_t guild) {
    const auto member = player.world.store.Find(guilds.members, guild, player.id);
    return member && member->role == BondRoleCategory::BOND_LEADER;
}

bool HasGuildPermission(const Player& player, std::int32_t guild, game::BondPermissionType permission) {
    return HasBit(player.world.store.Get(guilds.members, guild, player.id).permission, permission);
}

void SendActiveGuild(Player& player) {
    game::BondGetActiveEvent event;
    event.BondID = GetActiveGuild(player);
    const GuildMember member = player.world.store.Get(guilds.members, event.BondID, player.id);
    event.Role = member.role;
    event.Permission = member.permission;
    event.Permissions = MakePermissions(member.permission);
    event.unrenadNum = CountUnreadNotes(player, event.BondID);
    player.Send(event);
    SendHideout(player);
}

void SetActiveGuild(Player& player, std::int32_t guild) {
    player.Put(activeGuildShelf, guild);
    SendActiveGuild(player);
    LeaveForeignHall(player);
}

void SendToGuild(World& world, std::int32_t guild, const game::EventPacketBase& event, std::int32_t exceptFor) {
    for (const auto& [client, player] : world.players)
        if (player.id != exceptFor && GetActiveGuild(player) == guild)
            player.Send(event);
}

void NotifyGuild(World& world, std::int32_t guild, BondNotifyType news, std::int32_t characterId) {
    game::BondTalkEvent talk =
        MakeTalk(world, guild, characterId, world.store.Get(statusShelf, characterId, characterId).name);
    talk.Talks[0].NotifyType = news;
    // Logins and logouts aren't shown to the player who has caused them.
    const bool isComing = news == BondNotifyType::LOGIN || news == BondNotifyType::LOGOUT;
    SendToGuild(world, guild, talk, isComing ? characterId : 0);
}

game::BondApplicationResult JoinGuild(World& world, std::int32_t guild, std::int32_t characterId) {
    using Result = game::BondApplicationResult;
    const game::BondParameter bond = MakeBond(world, guild);
    const std::vector<std::int32_t> own = guilds.GetGroups(world.store, characterId);
    if (bond.MemberCount == 0)
        return Result::NotRecruited;
    if (world.store.Find(guilds.members, guild, characterId))
        return Result::AlreadyBelong;
    if (std::ssize(own) >= world.store.Get(walletShelf, characterId).bondQuota)
        return Result::UpperLimitOfBonds;
    if (bond.MemberCount >= bond.MemberMax)
        return Result::UpperLimitOfMembers;
    guilds.Join(world.store, guild, characterId, {});
    world.store.Remove(applicationsShelf, guild, characterId);
    if (own.empty()) {
        if (Player* const player = world.FindPlayer(characterId))
            SetActiveGuild(*player, guild);
        else
            world.store.Put(activeGuildShelf, characterId, 0, guild);
    }
    NotifyGuild(world, guild, BondNotifyType::JOIN, characterId);
    return Result::Success;
}

void LeaveGuild(World& world, std::int32_t guild, std::int32_t characterId) {
    guilds.Leave(world.store, guild, characterId);
    if (guilds.GetMembers(world.store, guild).empty())
        RemoveGuild(world.store, guild);
    if (world.store.Get(activeGuildShelf, characterId).Value != guild)
        return;
    if (Player* const player = world.FindPlayer(characterId))
        SetActiveGuild(*player, 0);
    else
        world.store.Remove(activeGuildShelf, characterId);
}

void AddGuilds(Services& services) {
    services.login.push_back(ComeOnline);
    services.logout.push_back(GoOffline);
    services.On(Found);
    services.On(List);
    services.On(ListMembers);
    services.On(ChangeActive);
    services.On(TalkToGuild);
}

} // namespace server
