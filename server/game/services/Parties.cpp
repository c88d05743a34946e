/*
 * Runs the players' parties: invitations, joining and leaving, the choice of leader, recruitment
 * notices, the member list and party chat. Members and their roles are in the world's store, as
 * are the notices, while open invitations and reserved party IDs are service state of the single
 * player. Invited players and applicants both end up in EnterParty, and departures go through
 * LeaveParty, which keep the notice and the leader in step with the members. Party ID 0 means no
 * party. List handles the requests that share one message type and passes them to Answer, which
 * picks the operation.
 */
#include "server/game/Parties.h"

#include "core/text/CharCode.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/PartyMessages.h"
#include "server/game/Characters.h"
#include "server/game/Friends.h"
#include "server/game/Limits.h"
#include "server/game/Missions.h"

#include <algorithm>
#include <functional>
#include <ranges>
#include <set>
#include <utility>

namespace server {
namespace {

using game::PartyInfoEvent, game::PartyListResult, game::PartyNotifyType, game::PartyOperationResult,
    game::PartyRecruitParameter, game::PartyRoleType;

constexpr auto leader = static_cast<std::uint8_t>(PartyRoleType::Leader);
constexpr std::size_t mostPartyMembers = game::GameConstant::PartyMemberMax;

constexpr Shelf<PartyRecruitParameter> recruitsShelf{"party recruits"}; // shared by all players (owner 0), by party ID
constexpr std::int64_t recruitTime = game::DateTime::TicksPerHour;
// The text limit is in bytes as GetStringLengthByte counts them; the other is the most notices in
// one answer.
constexpr std::int32_t longestRecruitText = 96, mostListed = 50;

// Kept by the invited player. Several members can invite to the same party, hence the multimap.
struct Invitations {
    std::multimap<std::int32_t, std::int32_t> parties; // maps parties to inviters, the oldest invitation first
};
// A party that is created when the first player accepts the invitation.
struct FutureParty {
    std::int32_t id = 0;
};

std::size_t CountMembers(const World& world, std::int32_t party) {
    return parties.GetMembers(world.store, party).size();
}

// False for a player without a party, so callers need no separate check for that.
bool IsLeader(const Player& player) {
    const std::int32_t party = GetParty(player);
    return party && player.world.store.Get(parties.members, party, player.id).value == leader;
}

// Returns true if the player's party has other members. A player who is alone in a party can join another one.
bool HasCompany(const Player& player) { return CountMembers(player.world, GetParty(player)) > 1; }

PartyInfoEvent MakeInfo(const World& world, std::int32_t party, std::int32_t characterId, PartyNotifyType type) {
    PartyInfoEvent info;
    info.PartyId = party;
    info.PlayerId = characterId;
    info.PlayerName = GetCharacterName(world, characterId);
    info.Type = type;
    return info;
}

void SendRole(const Player& player, std::int32_t party, PartyNotifyType type) {
    PartyInfoEvent info = MakeInfo(player.world, party, player.id, type);
    info.RoleTypeByte = player.world.store.Get(parties.members, party, player.id);
    player.Send(info);
}

void SendParty(Player& player) {
    if (const std::int32_t party = GetParty(player))
        SendRole(player, party, PartyNotifyType::InfoPartyId);
}

// Joining and leaving

std::int32_t FoundParty(Player& player) {
    std::int32_t party = std::exchange(player.GetServiceState<FutureParty>().id, 0);
    if (party == 0)
        party = player.world.store.MakeNumber();
    parties.Join(player.world.store, party, player.id, leader);
    SendRole(player, party, PartyNotifyType::InfoPartyId);
    return party;
}

// Rewrites the role of each member, so the previous leader loses the role in the same pass.
// Members who are online are told their own new role. `characterId` has to be a member, or the
// party would end up without a leader.
void SetLeader(World& world, std::int32_t party, std::int32_t characterId) {
    for (const auto& [id, role] : parties.GetMembers(world.store, party)) {
        world.store.Put(parties.members, party, id, id == characterId ? leader : std::uint8_t{0});
        if (const Player* const member = world.FindPlayer(static_cast<std::int32_t>(id)))
            SendRole(*member, party, PartyNotifyType::ChangeRole);
    }
}

// The next leader is a member who is online, if there is one.
void LeaveParty(World& world, std::int32_t party, std::int32_t characterId, PartyNotifyType type) {
    // Read before the removal, which takes the role away with the membership.
    const bool wasLeader = world.store.Get(parties.members, party, characterId).value == leader;
    // Sent while the character is still on the member list.
    parties.Send(world, party, MakeInfo(world, party, characterId, type));
    parties.Leave(world.store, party, characterId);
    const auto members = parties.GetMembers(world.store, party);
    // The last member takes the recruitment notice along, so none is left for an empty party.
    if (members.empty())
        return world.store.Remove(recruitsShelf, 0, party);
    if (!wasLeader)
        return;
    const auto next = std::ranges::find_if(members, [&](const auto& member) {
        return world.FindPlayer(static_cast<std::int32_t>(member.first)) != nullptr;
    });
    // With nobody online, the first member in the list becomes leader. The list cannot be empty
    // here because of the check above.
    SetLeader(world, party, static_cast<std::int32_t>((next == members.end() ? members.begin() : next)->first));
}

// Moves the player into the party as an ordinary member, leaving the previous party first. It does
// not check for room or for an existing membership of the same party; callers do that beforehand.
void EnterParty(Player& player, std::int32_t party) {
    World& world = player.world;
    if (const std::int32_t before = GetParty(player))
        LeaveParty(world, before, player.id, PartyNotifyType::Leave);
    parties.Join(world.store, party, player.id, {});
    parties.Send(world, party, MakeInfo(world, party, player.id, PartyNotifyType::Join));
    if (auto recruit = world.store.Find(recruitsShelf, 0, party)) { // the party needs one member fewer
        // The need is at least 1 when stored, so the decrement cannot wrap around. A need of 2
        // becomes 1 and the notice stays; a need of 1 becomes 0 and it is removed. A full party
        // loses its notice whatever the need says.
        if (--recruit->NeedCount == 0 || CountMembers(world, party) >= mostPartyMembers)
            world.store.Remove(recruitsShelf, 0, party);
        else
            world.store.Put(recruitsShelf, 0, party, *recruit);
    }
}

// Offers the other player a place and remembers it with them until they answer. The player does
// not have to lead the party, or even have one yet.
void Invite(Player& player, const game::PartyInviteReq& request) {
    game::PartyInviteEvent answer;
    World& world = player.world;
    Player* const other = world.FindPlayer(request.TargetId);
    std::int32_t party = GetParty(player);
    if (!other || other == &player) {
        answer.Result = PartyOperationResult::NotFoundPlayer;
    } else if (HasBlocked(world, other->id, player.id)) {
        answer.Result = PartyOperationResult::TargetBlocked;
    } else if (HasCompany(*other)) {
        answer.Result = PartyOperationResult::AlreadyJoinParty;
    } else if (CountMembers(world, party) >= mostPartyMembers) {
        answer.Result = PartyOperationResult::FullMember;
    } else {
        // The reserved ID is reused for further invitations, so several players invited before the
        // party exists will meet in the same one.
        if (party == 0) {
            std::int32_t& future = player.GetServiceState<FutureParty>().id;
            if (future == 0)
                future = world.store.MakeNumber();
            party = future;
        }
        auto& invitations = other->GetServiceState<Invitations>().parties;
        // Looks at invitations from this player to any party, and is read before a new one is
        // added.
        const bool isInvited = std::ranges::count(invitations | std::views::values, player.id) > 0;
        answer.Result = PartyOperationResult::Success;
        if (CanInvite(player, *other, InvitationType::Party)) {
            StartInvitationCooldown(world, player.id, other->id, InvitationType::Party);
            const auto [first, last] = invitations.equal_range(party);
            // A repeated invitation is announced again but stored once, so one answer settles it.
            if (std::ranges::count(first, last, std::pair<const std::int32_t, std::int32_t>(party, player.id)) == 0)
                invitations.emplace(party, player.id);
            AddInvitation(player, *other, InvitationType::Party);
            other->Send(MakeInfo(world, party, player.id, PartyNotifyType::Invite));
        } else if (!isInvited) {
            answer.Result = PartyOperationResult::IsBusy;
        }
    }
    player.Send(answer);
}

// Joins the inviter's current party. `party` is that of the invitation, which the inviter may have left since, for
// example to join another player.
PartyOperationResult AcceptInvitation(Player& player, std::int32_t party, std::int32_t inviterId) {
    World& world = player.world;
    if (HasCompany(player) || party == GetParty(player)) // players who are alone in their party can join another
        return PartyOperationResult::AlreadyJoinParty;
    // Covers both an inviter who has moved on and a party that was never founded. For a reserved
    // ID 70, the member list is empty, the inviter has no party, and FoundParty creates 70. An
    // inviter who is still a member may be offline, but otherwise they must be online.
    if (!parties.GetMembers(world.store, party).contains(inviterId)) {
        Player* const inviter = world.FindPlayer(inviterId);
        if (!inviter)
            return PartyOperationResult::NotFoundParty;
        party = GetParty(*inviter);
        if (party == 0)
            party = FoundParty(*inviter);
    }
    // Checked again, since the party may have filled up after the invitation was sent.
    if (CountMembers(world, party) >= mostPartyMembers)
        return PartyOperationResult::FullMember;
    EnterParty(player, party);
    return PartyOperationResult::Success;
}

void Join(Player& player, const game::PartyJoinReq& request) {
    game::PartyJoinEvent answer;
    // Takes the oldest invitation to this party off the list, whatever the answer is. If accepting
    // fails, the player needs another invitation.
    const auto invitation = player.GetServiceState<Invitations>().parties.extract(request.PartyId);
    if (!invitation) {
        answer.Result = PartyOperationResult::NotFoundParty;
    } else {
        answer.InvitePlayerName = GetCharacterName(player.world, invitation.mapped());
        RemoveInvitation(player.world, invitation.mapped(), player.id, InvitationType::Party);
        // Accepting ends the inviter's cooldown even if the party turns out to be full. After a
        // refusal it keeps running.
        if (request.Result)
            EndInvitationCooldown(player.world, invitation.mapped(), player.id, InvitationType::Party);
        else
            AnnounceRefusal(player, invitation.mapped());
        answer.Result = request.Result ? AcceptInvitation(player, request.PartyId, invitation.mapped())
                                       : PartyOperationResult::Cancel;
    }
    player.Send(answer);
}

// The leader can remove other members. Any member can remove those who are offline, so that no party is stuck with a
// leader who never returns.
void Leave(Player& player, const game::PartyLeaveReq& request) {
    World& world = player.world;
    const std::int32_t party = GetParty(player);
    const bool isOwn = request.CharacterId == player.id;
    game::PartyLeaveEvent answer;
    if (!party)
        answer.Result = PartyOperationResult::NotFoundParty;
    else if (!parties.GetMembers(world.store, party).contains(request.CharacterId) ||
             (!isOwn && !IsLeader(player) && world.FindPlayer(request.CharacterId)))
        answer.Result = PartyOperationResult::NotFoundPlayer;
    else
        answer.Result = PartyOperationResult::Success;
    // The answer goes out before LeaveParty sends its own messages about the departure and a new
    // leader.
    player.Send(answer);
    if (answer.Result == PartyOperationResult::Success)
        LeaveParty(world, party, request.CharacterId, isOwn ? PartyNotifyType::Leave : PartyNotifyType::Expulsion);
}

// Member list

std::vector<game::PartyMemberParameter> ListMembers(World& world, std::int32_t party) {
    constexpr std::int64_t minute = 60 * game::DateTime::TicksPerSecond;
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
        if (!world.FindPlayer(characterId)) {
            const std::int64_t since =
                world.GetRealTime().ticks - world.store.Get(lastSeenShelf, id).ticksOfUniversalTime;
            // Set just for members who are offline. Whole minutes are counted, with a minimum of
            // 1: 90 seconds give 1, and 20 seconds give 0, which is raised to 1. The upper bound
            // keeps the value within 32 bits.
            member.LogOutMinute = static_cast<std::int32_t>(std::clamp<std::int64_t>(since / minute, 1, 1'000'000));
        }
    }
    return members;
}

// The role is checked first, which also turns away players without a party.
PartyListResult ChangeLeader(Player& player, std::int32_t characterId) {
    const std::int32_t party = GetParty(player);
    if (!IsLeader(player))
        return PartyListResult::FailureByRole;
    if (!parties.GetMembers(player.world.store, party).contains(characterId))
        return PartyListResult::NotFoundCharacter;
    SetLeader(player.world, party, characterId);
    return PartyListResult::Success;
}

// Recruitment

// Returns the party's recruitment notice, or nothing if there is none or it has expired. Removes an expired one.
std::optional<PartyRecruitParameter> FindRecruit(World& world, std::int32_t party) {
    auto recruit = world.store.Find(recruitsShelf, 0, party);
    // Expiry is noticed only when a notice is looked up here. At the exact end tick the notice
    // still counts as valid.
    if (recruit && recruit->EndTime.value().ticksOfUniversalTime < world.GetRealTime().ticks) {
        world.store.Remove(recruitsShelf, 0, party);
        recruit.reset();
    }
    return recruit;
}

// Prepares a notice for the client. It works on a copy, so the stored notice keeps its real times,
// and the leader's name and the member count are taken from the current members instead of the
// stored values.
PartyRecruitParameter ToListed(const World& world, PartyRecruitParameter recruit) {
    const auto members = parties.GetMembers(world.store, recruit.PartyId);
    for (const auto& [id, role] : members)
        if (role.value == leader)
            recruit.PartyLeaderName = GetCharacterName(world, static_cast<std::int32_t>(id));
    recruit.PartyCount = static_cast<std::uint8_t>(members.size());
    for (auto* const time : {&recruit.StartTime, &recruit.EndTime})
        if (*time)
            *time = world.ToInGameTime(**time);
    return recruit;
}

// Publishes a recruitment notice, or changes an existing one.
PartyListResult SetRecruit(Player& player, const PartyRecruitParameter& wanted, bool isChange,
                           game::PartyListEvent& answer) {
    World& world = player.world;
    std::int32_t party = GetParty(player);
    std::optional<PartyRecruitParameter> recruit = FindRecruit(world, party);
    // A player without a party counts as one member, because the party is founded for them below.
    const std::size_t members = std::max<std::size_t>(CountMembers(world, party), 1);
    if (party != 0 && !IsLeader(player))
        return PartyListResult::FailureByRole;
    if (members >= mostPartyMembers)
        return PartyListResult::OutOfPartyMember;
    // Starting requires that there is no notice yet, and changing requires one. An empty message
    // is allowed and skips the name check.
    if (isChange != recruit.has_value() || game::CharCode::GetStringLengthByte(wanted.Message) > longestRecruitText ||
        (!wanted.Message.empty() && !world.IsName(wanted.Message, longestRecruitText)))
        return PartyListResult::Failure;
    // Done after the checks, so a refused request does not leave the player with a new party.
    if (party == 0)
        party = FoundParty(player);
    // Only a new notice gets its times. Changing the text or the need does not prolong it.
    if (!recruit) {
        const std::int64_t now = world.GetRealTime().ticks;
        recruit.emplace().StartTime.emplace().ticksOfUniversalTime = now;
        recruit->EndTime.emplace().ticksOfUniversalTime = now + recruitTime;
        recruit->PartyId = party;
    }
    recruit->Message = wanted.Message;
    // The earlier check for a full party keeps the upper bound at 1 or more. If 2 places are free,
    // a wish for 5 becomes 2 and a wish for 0 becomes 1.
    recruit->NeedCount =
        static_cast<std::uint8_t>(std::clamp<std::size_t>(wanted.NeedCount, 1, mostPartyMembers - members));
    world.store.Put(recruitsShelf, 0, party, *recruit);
    answer.RecruitDatas = {ToListed(world, *recruit)};
    return PartyListResult::Success;
}

// A leader without a current notice gets a blank one that still shows the party's ID, leader and
// size.
PartyListResult SendOwnRecruit(const Player& player, game::PartyListEvent& answer) {
    PartyRecruitParameter none;
    none.PartyId = GetParty(player);
    if (none.PartyId == 0)
        return PartyListResult::NotJoinParty;
    if (!IsLeader(player))
        return PartyListResult::FailureByRole;
    answer.RecruitDatas = {ToListed(player.world, FindRecruit(player.world, none.PartyId).value_or(none))};
    return PartyListResult::Success;
}

// Lists the recruitment posts of other parties that have a member online.
PartyListResult ListRecruits(const Player& player, const game::GetPartyRecruitParameter& page,
                             game::PartyListEvent& answer) {
    World& world = player.world;
    std::vector<PartyRecruitParameter> found;
    for (const auto& [party, stored] : world.store.GetAll(recruitsShelf, 0)) {
        const auto members = parties.GetMembers(world.store, static_cast<std::int32_t>(party));
        const bool isThere = std::ranges::any_of(members, [&](const auto& member) {
            return world.FindPlayer(static_cast<std::int32_t>(member.first)) != nullptr;
        });
        // FindRecruit runs for each party, so expired notices are also removed when they would not
        // have been listed.
        if (const auto recruit = FindRecruit(world, static_cast<std::int32_t>(party));
            recruit && isThere && !members.contains(player.id))
            found.push_back(*recruit);
    }
    const auto getEnd = [](const PartyRecruitParameter& recruit) {
        return recruit.EndTime.value().ticksOfUniversalTime;
    };
    // Other sort IDs list the latest end first. Notices with equal ends keep their order from the
    // store.
    if (page.SortId == game::PartyRecruitListSortId::AscendEndTime)
        std::ranges::stable_sort(found, std::less(), getEnd);
    else
        std::ranges::stable_sort(found, std::greater(), getEnd);
    const auto count = static_cast<std::int32_t>(found.size());
    const std::int32_t first = std::clamp(page.StartIndex, 0, count);
    // Both indexes are inclusive. With 120 notices, a start of 10 and an end of 200, the last
    // index is min(200, 119, 59) = 59, which gives 50 notices. An end before the start, or an
    // empty list, makes `last` smaller than `first`, and the loop does not run.
    const std::int32_t last = std::min({std::max(page.EndIndex, first - 1), count - 1, first + mostListed - 1});
    for (std::int32_t i = first; i <= last; ++i)
        answer.RecruitDatas.push_back(ToListed(world, found[static_cast<std::size_t>(i)]));
    // The total rather than the number sent, so the client can tell how many more there are.
    answer.RecruitCount = count;
    return PartyListResult::Success;
}

// Moves the player from their previous party, if any, to a party that is recruiting. No member has to approve.
PartyListResult JoinRecruiting(Player& player, std::int32_t party) {
    World& world = player.world;
    const std::size_t members = CountMembers(world, party);
    // An unknown party has no members and fails here, as does the player's own.
    if (members == 0 || party == GetParty(player))
        return PartyListResult::Failure;
    if (members >= mostPartyMembers)
        return PartyListResult::OutOfPartyMember;
    if (!FindRecruit(world, party))
        return PartyListResult::OutOfRecruitInterval;
    EnterParty(player, party);
    return PartyListResult::Success;
}

// Carries out one operation and returns its result; the data goes into `answer`. A request without
// an operation is treated as 0, and unknown operations fail.
PartyListResult Answer(Player& player, const game::PartyListReq& request, game::PartyListEvent& answer) {
    using Operation = game::PartyListOperationCode;
    const auto operation = static_cast<Operation>(request.Operation ? request.Operation->value : 0);
    switch (operation) {
        case Operation::GetPartyList:
            answer.PartyMembers = ListMembers(player.world, GetParty(player));
            return PartyListResult::Success;
        case Operation::ChangeLeader:
            return request.TargetId ? ChangeLeader(player, request.TargetId->Value) : PartyListResult::Failure;
        case Operation::StartRecruit:
        case Operation::ChangeRecruit:
            return request.RecruitParam
                       ? SetRecruit(player, *request.RecruitParam, operation == Operation::ChangeRecruit, answer)
                       : PartyListResult::Failure;
        // Succeeds even if the party has no notice.
        case Operation::EndRecruit:
            if (!IsLeader(player))
                return PartyListResult::FailureByRole;
            player.world.store.Remove(recruitsShelf, 0, GetParty(player));
            return PartyListResult::Success;
        case Operation::GetRecruitList:
            return ListRecruits(player, request.GetRecruitParam.value_or(game::GetPartyRecruitParameter()), answer);
        case Operation::PartyApplication:
            return request.TargetId ? JoinRecruiting(player, request.TargetId->Value) : PartyListResult::Failure;
        case Operation::GetOwnRecruit:
            return SendOwnRecruit(player, answer);
    }
    return PartyListResult::Failure;
}

void List(Player& player, const game::PartyListReq& request) {
    game::PartyListEvent answer;
    answer.Operation = request.Operation;
    answer.MemberMaxNum = mostPartyMembers;
    // Answer also fills in lists and counts of the same event, so it has to run before Send.
    answer.Result.emplace().value = static_cast<std::uint8_t>(Answer(player, request, answer));
    player.Send(answer);
}

// Sends a chat line to the members who are online and have not blocked the speaker. If Speak turns
// the message down, nothing is sent.
void Say(Player& player, const game::ChatAddPartyReq& request) {
    const std::int32_t party = GetParty(player);
    if (party == 0 || !Speak(player, request.Message))
        return;
    game::ChatEvent line;
    line.message = request.Message;
    line.chatType = game::ChatType::Party;
    line.characterId = player.GetLeaderId();
    line.name = GetCharacterName(player.world, player.id);
    for (const auto& [id, role] : parties.GetMembers(player.world.store, party))
        if (const Player* const member = player.world.FindPlayer(static_cast<std::int32_t>(id));
            member && !HasBlocked(player.world, member->id, player.id))
            member->Send(line); // the sender's own client ignores it
}

} // namespace

// At login, players with a party are told its ID and their role; the other handlers answer client
// requests.
void AddParties(Services& services) {
    services.login.push_back(SendParty);
    services.On(Invite);
    services.On(Join);
    services.On(Leave);
    services.On(List);
    services.On(Say);
}

} // namespace server
