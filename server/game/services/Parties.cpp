#include "server/game/Parties.h"

#include "net/message/social/ChatMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/game/Characters.h"

#include <algorithm>
#include <set>

namespace server {
namespace {

using game::PartyInfoEvent, game::PartyNotifyType, game::PartyOperationResult, game::PartyRoleType;

constexpr auto leader = static_cast<std::uint8_t>(PartyRoleType::Leader);

struct Invitations {
    std::map<std::int32_t, std::string> parties; // and who invited the player
};

std::string GetName(const World& world, std::int32_t characterId) {
    return world.store.Get(statusShelf, characterId, characterId).name;
}

PartyInfoEvent MakeInfo(const World& world, std::int32_t party, std::int32_t characterId, PartyNotifyType type) {
    PartyInfoEvent info;
    info.PartyId = party;
    info.PlayerId = characterId;
    info.PlayerName = GetName(world, characterId);
    info.Type = type;
    return info;
}

void TellRole(const Player& player, std::int32_t party, PartyNotifyType type) {
    PartyInfoEvent info = MakeInfo(player.world, party, player.id, type);
    info.RoleTypeByte = player.world.store.Get(parties.members, party, player.id);
    player.Send(info);
}

void TellParty(Player& player) {
    if (const std::int32_t party = GetParty(player))
        TellRole(player, party, PartyNotifyType::InfoPartyId);
}

void Invite(Player& player, const game::PartyInviteReq& request) {
    game::PartyInviteEvent answer;
    Player* const other = player.world.FindPlayer(request.TargetId);
    std::int32_t party = GetParty(player);
    if (!other || other == &player) {
        answer.Result = PartyOperationResult::NotFoundPlayer;
    } else if (GetParty(*other)) {
        answer.Result = PartyOperationResult::AlreadyJoinParty;
    } else if (parties.GetMembers(player.world.store, party).size() >= game::GameConstant::PartyMemberMax) {
        answer.Result = PartyOperationResult::FullMember;
    } else {
        if (party == 0) {
            party = player.world.store.MakeNumber();
            parties.Join(player.world.store, party, player.id, leader);
            TellRole(player, party, PartyNotifyType::InfoPartyId);
        }
        other->Remember<Invitations>().parties[party] = GetName(player.world, player.id);
        other->Send(MakeInfo(player.world, party, player.id, PartyNotifyType::Invite));
        answer.Result = PartyOperationResult::Success;
    }
    player.Send(answer);
}

void Join(Player& player, const game::PartyJoinReq& request) {
    Store& store = player.world.store;
    game::PartyJoinEvent answer;
    const auto invitation = player.Remember<Invitations>().parties.extract(request.PartyId);
    const std::size_t members = parties.GetMembers(store, request.PartyId).size();
    if (invitation)
        answer.InvitePlayerName = invitation.mapped();
    if (!invitation || members == 0)
        answer.Result = PartyOperationResult::NotFoundParty;
    else if (!request.Result)
        answer.Result = PartyOperationResult::Cancel;
    else if (GetParty(player))
        answer.Result = PartyOperationResult::AlreadyJoinParty;
    else if (members >= game::GameConstant::PartyMemberMax)
        answer.Result = PartyOperationResult::FullMember;
    else
        answer.Result = PartyOperationResult::Success;
    player.Send(answer);
    if (answer.Result != PartyOperationResult::Success)
        return;
    parties.Join(store, request.PartyId, player.id, {});
    parties.Send(player.world, request.PartyId,
                 MakeInfo(player.world, request.PartyId, player.id, PartyNotifyType::Join));
}

void SetLeader(World& world, std::int32_t party, std::int32_t characterId) {
    for (const auto& [id, role] : parties.GetMembers(world.store, party)) {
        world.store.Put(parties.members, party, id, id == characterId ? leader : std::uint8_t{0});
        if (const Player* const member = world.FindPlayer(static_cast<std::int32_t>(id)))
            TellRole(*member, party, PartyNotifyType::ChangeRole);
    }
}

// The leader can send others away.
void Leave(Player& player, const game::PartyLeaveReq& request) {
    World& world = player.world;
    const std::int32_t party = GetParty(player);
    const auto members = parties.GetMembers(world.store, party);
    const bool isLeader = party && members.at(player.id).value == leader, isOwn = request.CharacterId == player.id;
    game::PartyLeaveEvent answer;
    if (!party)
        answer.Result = PartyOperationResult::NotFoundParty;
    else if (!members.contains(request.CharacterId) || (!isOwn && !isLeader))
        answer.Result = PartyOperationResult::NotFoundPlayer;
    else
        answer.Result = PartyOperationResult::Success;
    player.Send(answer);
    if (answer.Result != PartyOperationResult::Success)
        return;
    parties.Send(
        world, party,
        MakeInfo(world, party, request.CharacterId, isOwn ? PartyNotifyType::Leave : PartyNotifyType::Expulsion));
    parties.Leave(world.store, party, request.CharacterId);
    if (isOwn && isLeader && members.size() > 1)
        SetLeader(world, party, static_cast<std::int32_t>(parties.GetMembers(world.store, party).begin()->first));
}

std::vector<game::PartyMemberParameter> ListMembers(const World& world, std::int32_t party) {
    std::vector<game::PartyMemberParameter> members;
    for (const auto& [id, role] : parties.GetMembers(world.store, party)) {
        const auto characterId = static_cast<std::int32_t>(id);
        const game::PlayerStatusPacket status = world.store.Get(statusShelf, id, id);
        game::PartyMemberParameter& member = members.emplace_back();
        member.CharacterId = characterId;
        member.CharacterName = status.name;
        member.JobId = status.jobId;
        member.JobLevel = status.jobLevel;
        member.MapId = world.GetPlace(characterId).mapId;
        member.RoleTypeByte = role;
    }
    return members;
}

game::PartyListResult ChangeLeader(Player& player, std::int32_t characterId) {
    const std::int32_t party = GetParty(player);
    const auto members = parties.GetMembers(player.world.store, party);
    if (!party || members.at(player.id).value != leader)
        return game::PartyListResult::FailureByRole;
    if (!members.contains(characterId))
        return game::PartyListResult::NotFoundCharacter;
    SetLeader(player.world, party, characterId);
    return game::PartyListResult::Success;
}

void List(Player& player, const game::PartyListReq& request) {
    using Operation = game::PartyListOperationCode;
    const auto operation = static_cast<Operation>(request.Operation ? request.Operation->value : 0);
    auto result = game::PartyListResult::Failure; // nobody looks for members
    if (operation == Operation::GetPartyList)
        result = game::PartyListResult::Success;
    else if (operation == Operation::ChangeLeader && request.TargetId)
        result = ChangeLeader(player, request.TargetId->Value);
    game::PartyListEvent answer;
    answer.Operation = request.Operation;
    answer.Result.emplace().value = static_cast<std::uint8_t>(result);
    answer.MemberMaxNum = game::GameConstant::PartyMemberMax;
    answer.PartyMembers = ListMembers(player.world, GetParty(player));
    player.Send(answer);
}

void Say(Player& player, const game::ChatAddPartyReq& request) {
    if (const std::int32_t party = GetParty(player)) {
        game::ChatEvent line;
        line.message = request.Message;
        line.chatType = game::ChatType::Party;
        line.characterId = player.GetLeaderId();
        line.name = GetName(player.world, player.id);
        parties.Send(player.world, party, line); // the player's own game passes it over
    }
}

} // namespace

void AddParties(Services& services) {
    services.login.push_back(TellParty);
    services.On(Invite);
    services.On(Join);
    services.On(Leave);
    services.On(List);
    services.On(Say);
}

} // namespace server
