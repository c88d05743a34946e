#include "core/const/GameConstant.h"
#include "server/game/Characters.h"
#include "server/game/Friends.h"
#include "server/game/Guilds.h"
#include "server/game/Inventory.h"
#include "server/game/Limits.h"
#include "server/game/Progress.h"

#include <algorithm>
#include <map>

namespace server {
namespace {

using game::BondApplicationResult, game::BondRecruitmentResult, game::BondRecruitmentType;

constexpr std::size_t longestRecruitment = 280, longestApplication = 100; // characters
constexpr std::size_t mostOnBoard = 50;                                   // only the newest ones are kept

// The invitations that the player can still accept.
struct GuildInvitations {
    std::multimap<std::int32_t, std::int32_t> guilds; // by guild ID: the inviter, or 0 for an invitation by the server
};

bool IsFull(const game::BondParameter& bond) { return bond.MemberCount >= bond.MemberMax; }

bool CanJoinMore(const World& world, std::int32_t characterId) {
    return std::ssize(guilds.GetGroups(world.store, characterId)) < world.store.Get(walletShelf, characterId).bondQuota;
}

// Invitations

game::BondInviteResponseEvent::BondInviteResponseResult CheckInvitation(const Player& player, const Player* other,
                                                                        std::int32_t guild) {
    using enum game::BondInviteResponseEvent::BondInviteResponseResult;
    if (!player.world.store.Find(guildShelf, 0, guild))
        return ERROR_NOT_FOUND;
    if (!IsInGuild(player, guild))
        return ERROR_NOT_AFFILIATION;
    if (!IsGuildLeader(player, guild))
        return ERROR_NOT_LEADER;
    // During the cooldown after a declined invitation, the response is that the other player is offline.
    if (!other || !CanInvite(player, *other, InvitationType::Guild))
        return ERROR_NOT_CONNECT;
    if (HasBlocked(player.world, other->id, player.id))
        return ERROR_TARGET_BLOCKED;
    if (IsInGuild(*other, guild))
        return ERROR_TARGET_AFFILIATE;
    if (IsFull(MakeBond(player.world, guild)))
        return ERROR_BOND_LIMIT;
    return CanJoinMore(player.world, other->id) ? SUCCESS : ERROR_TARGET_BOND_LIMIT;
}

void InviteToGuild(Player& player, const game::BondInviteReq& request) {
    Player* const other = player.world.FindPlayer(request.TargetID);
    game::BondInviteResponseEvent answer;
    answer.BondID = request.BondID;
    answer.result = CheckInvitation(player, other, request.BondID);
    if (answer.result == game::BondInviteResponseEvent::BondInviteResponseResult::SUCCESS) {
        other->GetServiceState<GuildInvitations>().guilds.emplace(request.BondID, player.id);
        AddInvitation(player, *other, InvitationType::Guild);
        game::BondInviteEvent invitation;
        invitation.BondID = request.BondID;
        invitation.BondName = player.world.store.Get(guildShelf, 0, request.BondID).name;
        other->Send(invitation);
    }
    player.Send(answer);
}

void AnswerInvitation(Player& player, const game::BondConfirmReq& request) {
    using enum game::BondConfirmEvent::BondConfirmResult;
    const auto invitation = player.GetServiceState<GuildInvitations>().guilds.extract(request.BondID);
    game::BondConfirmEvent answer;
    if (invitation)
        RemoveInvitation(player.world, invitation.mapped(), player.id, InvitationType::Guild);
    if (!request.JoinFlag) {
        if (invitation) {
            StartInvitationCooldown(player.world, invitation.mapped(), player.id, InvitationType::Guild);
            AnnounceRefusal(player, invitation.mapped());
        }
        answer.result = CANCEL;
        return player.Send(answer);
    }
    switch (invitation ? JoinGuild(player.world, request.BondID, player.id) : BondApplicationResult::NotRecruited) {
        case BondApplicationResult::Success:
            answer.result = SUCCESS;
            break;
        case BondApplicationResult::AlreadyBelong:
            answer.result = ERROR_TARGET_AFFILIATE;
            break;
        case BondApplicationResult::UpperLimitOfBonds:
            answer.result = ERROR_MY_LIMIT;
            break;
        case BondApplicationResult::UpperLimitOfMembers:
            answer.result = ERROR_BOND_LIMIT;
            break;
        default: // the guild no longer exists, or there is no invitation
            answer.result = SERVER_BUSY;
    }
    RenewProgress(player);
    player.Send(answer);
}

game::BondRecruitmentParameter ForClients(const World& world, game::BondRecruitmentParameter recruitment) {
    recruitment.StartTime = world.ToInGameTime(recruitment.StartTime);
    return recruitment;
}

// Finds the smallest of the guilds that accept all players.
void FindGuild(Player& player, const game::AutoBondApplicationReq&) {
    const World& world = player.world;
    game::AutoBondInviteEvent answer;
    std::int32_t members = 0;
    for (const auto& [id, guild] : world.store.GetAll(guildShelf, 0)) {
        const auto number = static_cast<std::int32_t>(id);
        if (!guild.takesAnybody || IsInGuild(player, number))
            continue;
        const game::BondParameter bond = MakeBond(world, number);
        if (IsFull(bond) || (!answer.Params.empty() && bond.MemberCount >= members))
            continue;
        members = bond.MemberCount;
        answer.Params = {ForClients(world, world.store.Get(recruitmentShelf, 0, number))};
        answer.Params[0].BondId = number;
        answer.Params[0].BondName = guild.name;
    }
    if (!CanJoinMore(world, player.id)) {
        answer.Params.clear();
        answer.Result = BondApplicationResult::UpperLimitOfBonds;
    } else if (answer.Params.empty()) {
        answer.Result = BondApplicationResult::NotRecruited;
    } else {
        player.GetServiceState<GuildInvitations>().guilds.emplace(answer.Params[0].BondId, 0); // 0: without an inviter
    }
    player.Send(answer);
}

// Recruitment board

BondRecruitmentResult ChangeRecruitment(const Player& player, const game::BondRecruitmentReq& request) {
    World& world = player.world;
    auto recruitment = world.store.Find(recruitmentShelf, 0, request.BondId);
    const bool isNew = request.ReqType == BondRecruitmentType::NewWanted;
    if (!IsGuildLeader(player, request.BondId))
        return BondRecruitmentResult::NoRight;
    if (isNew == recruitment.has_value())
        return isNew ? BondRecruitmentResult::AlreadyRecruited : BondRecruitmentResult::NotRecruited;
    if (request.ReqType == BondRecruitmentType::Cancel) {
        world.store.Remove(recruitmentShelf, 0, request.BondId);
        return BondRecruitmentResult::Success;
    }
    if (!world.IsName(request.Message, longestRecruitment))
        return BondRecruitmentResult::Busy;
    const game::BondParameter bond = MakeBond(world, request.BondId);
    if (IsFull(bond))
        return BondRecruitmentResult::UpperLimitOfMembers;
    if (!recruitment) {
        recruitment.emplace().BondId = request.BondId;
        recruitment->StartTime.ticksOfUniversalTime = world.GetRealTime().ticks;
        recruitment->BondName = bond.Name;
    }
    recruitment->Message = request.Message;
    world.store.Put(recruitmentShelf, 0, request.BondId, *recruitment);
    return BondRecruitmentResult::Success;
}

void RecruitMembers(Player& player, const game::BondRecruitmentReq& request) {
    game::BondRecruitmentEvent answer;
    if (request.ReqType != BondRecruitmentType::Reference)
        answer.Result = ChangeRecruitment(player, request);
    else if (!IsInGuild(player, request.BondId))
        answer.Result = BondRecruitmentResult::NoRight;
    if (const auto recruitment = player.world.store.Find(recruitmentShelf, 0, request.BondId))
        answer.Params = {ForClients(player.world, *recruitment)};
    answer.AutoInviteOn = player.world.store.Get(guildShelf, 0, request.BondId).takesAnybody;
    player.Send(answer);
}

void ReadBoard(Player& player, const game::BondRecruitmentReferenceReq&) {
    game::BondRecruitmentReferenceEvent answer;
    for (auto& [guild, recruitment] : player.world.store.GetAll(recruitmentShelf, 0))
        answer.Params.push_back(ForClients(player.world, std::move(recruitment)));
    std::ranges::sort(answer.Params, std::greater(),
                      [](const auto& recruitment) { return recruitment.StartTime.ticksOfUniversalTime; });
    answer.Params.resize(std::min(answer.Params.size(), mostOnBoard));
    player.Send(answer);
}

BondApplicationResult CheckApplication(const Player& player, const game::BondApplicationReq& request) {
    const World& world = player.world;
    if (!world.store.Find(recruitmentShelf, 0, request.BondId))
        return BondApplicationResult::NotRecruited;
    if (IsInGuild(player, request.BondId))
        return BondApplicationResult::AlreadyBelong;
    if (!CanJoinMore(world, player.id))
        return BondApplicationResult::UpperLimitOfBonds;
    const auto applications = world.store.GetAll(applicationsShelf, request.BondId);
    if (applications.contains(player.id))
        return BondApplicationResult::AlreadyResult;
    if (IsFull(MakeBond(world, request.BondId)))
        return BondApplicationResult::UpperLimitOfMembers;
    const bool isGood = request.Message.empty() || world.IsName(request.Message, longestApplication);
    return isGood && applications.size() < game::GameConstant::BondApplicationMax ? BondApplicationResult::Success
                                                                                  : BondApplicationResult::Busy;
}

void AnnounceApplications(const Player& leader, std::int32_t guild) {
    const std::string count = std::to_string(leader.world.store.GetAll(applicationsShelf, guild).size());
    const std::string name = leader.world.store.Get(guildShelf, 0, guild).name;
    leader.Announce((name + "への申し込みが" + count + "件あります。").c_str(),
                    ("Applications to join " + name + ": " + count).c_str());
}

void AnnounceAllApplications(Player& player) {
    for (const std::int32_t guild : guilds.GetGroups(player.world.store, player.id))
        if (IsGuildLeader(player, guild) && !player.world.store.GetAll(applicationsShelf, guild).empty())
            AnnounceApplications(player, guild);
}

void ApplyToGuild(Player& player, const game::BondApplicationReq& request) {
    game::BondApplicationEvent answer;
    answer.Result = CheckApplication(player, request);
    if (answer.Result == BondApplicationResult::Success) {
        game::BondApplicationParameter application;
        application.BondId = request.BondId;
        application.ApplicatedTime.ticksOfUniversalTime = player.world.GetTime().ticks;
        application.CharacterId = player.id;
        application.CharacterName = player.Get(statusShelf, player.id).name;
        application.Message = request.Message;
        player.world.store.Put(applicationsShelf, request.BondId, player.id, application);
        for (const auto& [client, leader] : player.world.players)
            if (IsGuildLeader(leader, request.BondId))
                AnnounceApplications(leader, request.BondId);
    }
    player.Send(answer);
}

} // namespace

void AddGuildRecruitment(Services& services) {
    services.login.push_back(AnnounceAllApplications);
    services.On(InviteToGuild);
    services.On(AnswerInvitation);
    services.On(FindGuild);
    services.On(RecruitMembers);
    services.On(ReadBoard);
    services.On(ApplyToGuild);
}

} // namespace server
