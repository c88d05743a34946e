/*
 * Keeps a list of rooms in the world's service state and moves their members from gathering
 * through selection to the start of the content. Requests come in through Apply, ApplyWithParty,
 * Agree and Cancel, while UpdateRooms runs as a tick handler and deals with disconnections,
 * reminders and deadlines. Apply puts a player and the invited companions into a room, Select asks
 * for confirmation, and the last Agree calls Depart, which takes the entry cost and hands the
 * group to StartContent. If someone drops out of a selection, Leave sends the rest back to
 * gathering. Rooms are destroyed only at the end of UpdateRooms, so other functions can keep using
 * a room that they have just emptied.
 */
#include "data/master/activity/MasterGroupFinderData.h"
#include "data/master/activity/MasterGroupFinderRewardData.h"
#include "data/master/quest/MasterQuestRewardData.h"
#include "net/ServerTime.h"
#include "server/game/ActivityWarps.h"
#include "server/game/Friends.h"
#include "server/game/GroupContents.h"
#include "server/game/Limits.h"
#include "server/game/Missions.h"
#include "server/game/Parties.h"
#include "server/game/battle/Battles.h"
#include "server/game/battle/Matching.h"

#include <algorithm>
#include <cmath>
#include <list>
#include <random>
#include <ranges>

// Matchmaking for group contents. Players who are waiting for the same content gather in a room until it is full, or
// until the waiting time is over. Then each of them has to confirm. Players who don't confirm in time stay behind.

namespace server {
namespace {

using game::GroupFinderData, game::GroupFinderEvent, game::GroupFinderReq, game::GroupFinderState;
using GroupOperation = game::GroupFinderOperationCode;
using MatchResult = game::GroupFinderMatchResult;

// The gathering time starts afresh when a party is invited, when a selection breaks up and when it
// expires with too few players. A player who joins alone doesn't extend it.
constexpr double gatheringTime = 20, selectionTime = 30; // seconds
// Cooldown in seconds before a player who hasn't confirmed the start can join a group again. The client uses the same
// value.
constexpr double restAfterNo = 60;
// Seconds after which a player who hasn't responded is reminded, as an open menu may hide the prompt.
constexpr double silenceWhenAsked = 2, silenceInSelection = 10;

// One player's place in a room. An invited player starts as Asked and becomes Waits in Join; Agree
// turns Waits into Agreed, and Gather turns Agreed back into Waits. Asked members already occupy a
// place, but get no room updates and keep the selection from starting.
struct Member {
    enum class Answer { Asked, Waits, Agreed }; // Asked: invited by a party member who has joined

    std::int32_t playerId = 0;
    std::int32_t party = 0; // the party that the player has joined with; 0 for none
    // Kept after the player has accepted, because Cancel needs it to start the cooldown between
    // these two players.
    std::int32_t asker = 0; // the party member who has invited the player; 0 for players who joined alone
    Answer answer = Answer::Waits;
    // Stays 0 until the prompt has been sent, so Remind can't mention an invitation that the
    // player hasn't received yet.
    double reminder = 0; // time of the next reminder; 0 for none
};
// A group in the making. It is either gathering or in selection, and `end` is the deadline of the
// current phase, so each change of phase has to set it anew. An empty room accepts nobody and
// disappears with the next UpdateRooms.
struct FinderRoom {
    const GroupFinderData* content = nullptr;
    std::vector<Member> members;
    double end = 0;           // of the gathering or selection
    bool isSelection = false; // players are asked to confirm
    bool isLate = false;      // the gathering time has expired before the room was full
};
using FinderRooms = std::list<FinderRoom>;

FinderRooms& GetRooms(World& world) { return world.serviceStates.Get<FinderRooms>(); }

// The pointer goes into the vector of members, so it is invalid once members are added or removed.
Member* FindMember(FinderRoom& room, std::int32_t playerId) {
    const auto member = std::ranges::find(room.members, playerId, &Member::playerId);
    return member == room.members.end() ? nullptr : &*member;
}
// Finds invited players too, even if they haven't accepted. Callers that need a real participant
// must check the member's answer.
FinderRoom* FindRoom(const Player& player) {
    FinderRooms& rooms = GetRooms(player.world);
    const auto room = std::ranges::find_if(rooms, [&](FinderRoom& each) { return FindMember(each, player.id); });
    return room == rooms.end() ? nullptr : &*room;
}

// The state depends on the member as well as the room: during a selection, those who have agreed
// see a different state from those who still have to answer.
GroupFinderState GetState(const FinderRoom& room, const Member& member) {
    if (!room.isSelection)
        return member.party != 0 ? GroupFinderState::WaitFixPartyMember : GroupFinderState::WaitGroupMember;
    return member.answer == Member::Answer::Agreed ? GroupFinderState::WaitingOtherFixMember
           : room.isLate                           ? GroupFinderState::MatchingLimitSelectionFixMember
                                                   : GroupFinderState::SelectionFixMember;
}

// Builds the event for one particular member, as the state differs between members. The room must
// have its new phase and deadline before this is called.
GroupFinderEvent Describe(const World& world, const FinderRoom& room, const Member& member, GroupOperation operation,
                          MatchResult result) {
    GroupFinderEvent event;
    event.Operation = operation;
    event.Result = result;
    event.MstGroupFinderId = room.content->id;
    event.Member = static_cast<std::int32_t>(room.members.size());
    // While gathering, the client is shown the minimum needed for a start, not the capacity.
    // During a selection the group is fixed, so both numbers are equal.
    event.MaxMember = room.isSelection ? event.Member : room.content->minPlayerNum;
    event.State = GetState(room, member);
    (room.isSelection ? event.SelectionEndTime : event.MatchingLimit).ticksOfUniversalTime =
        world.GetTime().ticks +
        static_cast<std::int64_t>((room.end - world.clock()) * static_cast<double>(game::DateTime::TicksPerSecond));
    return event;
}

// Each recipient gets an event of their own, made from their own member entry. Invited players who
// haven't joined are left out, although they are included in the member count. The default 0 for
// `except` excludes nobody.
void TellAll(World& world, const FinderRoom& room, GroupOperation operation, MatchResult result,
             std::int32_t except = 0) {
    for (const Member& member : room.members)
        if (const Player* const player = world.FindPlayer(member.playerId);
            player && member.playerId != except && member.answer != Member::Answer::Asked)
            player->Send(Describe(world, room, member, operation, result));
}

void SendMatchResult(const Player& player, const FinderRoom& room, GroupOperation operation, MatchResult result) {
    GroupFinderEvent event;
    event.Operation = operation;
    event.Result = result;
    event.MstGroupFinderId = room.content->id;
    player.Send(event);
}

void Ask(const Player& player, const FinderRoom& room) {
    SendMatchResult(player, room, GroupOperation::InfoPartyEntry, MatchResult::PartyMatchingInfo);
}

// Prompts the companions invited by this player. Looks up the room again instead of receiving it,
// and does nothing if the player has left it or the selection has begun. Companions who have
// already answered aren't asked twice.
void AskCompanions(Player& player) {
    FinderRoom* const room = FindRoom(player);
    if (!room || room->isSelection)
        return;
    const double now = player.world.clock();
    for (Member& member : room->members)
        if (const Player* const other = player.world.FindPlayer(member.playerId);
            other && member.asker == player.id && member.answer == Member::Answer::Asked) {
            Ask(*other, *room);
            member.reminder = now + silenceWhenAsked;
            // Counts the full gathering time from the prompt, not from the application, so that
            // companions don't lose time if the prompt is sent later.
            room->end = now + gatheringTime;
        }
}

// Reminds players who haven't responded in time. Clients respond to a party's invitation automatically, but only while
// the player is walking.
void Remind(World& world, FinderRoom& room) {
    // Whose answer is missing depends on the phase: confirmations during a selection, replies to
    // an invitation before it.
    const auto awaited = room.isSelection ? Member::Answer::Waits : Member::Answer::Asked;
    const double now = world.clock();
    for (Member& member : room.members) {
        const Player* const player = world.FindPlayer(member.playerId);
        if (!player || member.answer != awaited || member.reminder == 0 || now < member.reminder)
            continue;
        // Cleared before the announcement, so that there is one reminder per prompt and not one
        // per tick.
        member.reminder = 0;
        // The time left until the deadline, rounded. For example, a selection that starts at 100
        // ends at 130 and reminds at 110; if the tick comes at 110.2, the remaining 19.8 seconds
        // are announced as 20.
        const std::string seconds = std::to_string(std::lround(room.end - now));
        if (room.isSelection) {
            player->Announce(("グループがそろいました。あと" + seconds + "秒以内に返事をしてください。").c_str(),
                             ("Your group is complete. Please answer within " + seconds + "s.").c_str());
            continue;
        }
        const std::string name = GetCharacterName(world, member.asker);
        player->Announce(
            (name + "さんから冒険の誘いです。あと" + seconds + "秒以内にメニューを閉じてください。").c_str(),
            (name + " wants to take you along. Please close the menu within " + seconds + "s.").c_str());
    }
}

void NotifyOfAbsence(const Player& player, std::int32_t otherId) {
    const std::string name = GetCharacterName(player.world, otherId);
    player.Announce((name + "さんはいま参加できません。").c_str(), (name + " can't come along now.").c_str());
}
// Tells the party members who have already joined that `stays` isn't coming. Callers pass a member
// who is still Asked and still in the room, so that player is skipped by the condition below.
void NotifyPartyOfAbsence(World& world, const FinderRoom& room, const Member& stays) {
    for (const Member& member : room.members)
        if (const Player* const player = world.FindPlayer(member.playerId);
            player && member.party == stays.party && member.answer != Member::Answer::Asked)
            NotifyOfAbsence(*player, stays.playerId);
}

// Starts or restarts the gathering phase. Confirmations are withdrawn, since they were given for a
// group that no longer exists in that form; the next selection asks everybody again.
void Gather(const World& world, FinderRoom& room) {
    room.isSelection = room.isLate = false;
    room.end = world.clock() + gatheringTime;
    for (Member& member : room.members)
        if (member.answer == Member::Answer::Agreed)
            member.answer = Member::Answer::Waits;
}

// Removes one player, while the others continue to wait.
void StayBehind(World& world, FinderRoom& room, std::int32_t playerId) {
    // Must come before the removal, because the notice reads the party from the member's entry.
    NotifyPartyOfAbsence(world, room, *FindMember(room, playerId));
    std::erase_if(room.members, [=](const Member& member) { return member.playerId == playerId; });
    TellAll(world, room, GroupOperation::GroupStateInfo, MatchResult::AddMember);
}

// Notifies a member who hasn't responded in time. The client then closes the prompt.
void LeaveBehind(World& world, const FinderRoom& room, const Member& member) {
    if (const Player* const player = world.FindPlayer(member.playerId))
        SendMatchResult(*player, room, GroupOperation::GroupStateInfo, MatchResult::CancelParty);
}

// Removes the player from the room. If the player has joined with a party, also removes its other members. The
// remaining players continue to wait.
void Leave(World& world, FinderRoom& room, std::int32_t playerId) {
    // An invited player who never joined mustn't pull the rest of the party out of the room, so
    // only this one entry is removed.
    if (FindMember(room, playerId)->answer == Member::Answer::Asked) // hasn't joined yet
        return StayBehind(world, room, playerId);
    // Copied before the removal, which invalidates the member's entry. For example, if A and B
    // share a party and C came alone, A's leaving also removes B, who gets CancelParty, while C
    // stays and gets CancelOther. With party 0, only the player is removed.
    const std::int32_t party = FindMember(room, playerId)->party;
    std::erase_if(room.members, [&](const Member& member) {
        if (member.playerId != playerId && (party == 0 || member.party != party))
            return false;
        if (member.playerId != playerId)
            LeaveBehind(world, room, member);
        return true;
    });
    // Remembered because Gather resets the flag, while the operation sent below depends on the
    // phase in which the player left.
    const bool wasSelection = room.isSelection;
    if (wasSelection)
        Gather(world, room);
    TellAll(world, room, wasSelection ? GroupOperation::GroupStateInfo : GroupOperation::EntryCancel,
            MatchResult::CancelOther);
}

// Joining a room

FinderRoom& GetRoomFor(World& world, const GroupFinderData& content, std::size_t people) {
    // Takes the first gathering room that has space for the whole party, as a party is never
    // split. With a maximum of 4, a room of 3 can't take a party of 2, so a new room is opened.
    // Invited members count as present here.
    for (FinderRoom& room : GetRooms(world))
        if (room.content == &content && !room.isSelection && !room.members.empty() &&
            room.members.size() + people <= static_cast<std::size_t>(content.maxPlayerNum))
            return room;
    return GetRooms(world).emplace_back(FinderRoom{&content, {}, world.clock() + gatheringTime});
}

bool MayComeAlong(const Player& player, Player& other, const GroupFinderData& content) {
    // The check with both players looks for an earlier refusal between them; the one with `other`
    // twice looks for the rest that follows an unconfirmed start. Both cooldowns are started with
    // the same pairs of IDs in Cancel and UpdateRoom.
    return CheckEntry(other, content) == MatchResult::ChangeWaitMatching && !FindRoom(other) && !OffersHelp(other) &&
           CanInvite(player, other, InvitationType::Content) && CanInvite(other, other, InvitationType::Content);
}

// Returns the online party members who can join now. Notifies the player of those who can't.
Group FindCompanions(const Player& player, const GroupFinderData& content) {
    Group companions;
    for (const auto& [id, role] : parties.GetMembers(player.world.store, GetParty(player))) {
        // Members who are offline are skipped without a notice; the notice is for those who are
        // online but can't join.
        Player* const other = player.world.FindPlayer(static_cast<std::int32_t>(id));
        if (!other || other == &player)
            continue;
        if (MayComeAlong(player, *other, content))
            companions.push_back(other);
        else
            NotifyOfAbsence(player, other->id);
    }
    return companions;
}

// Adds a player to the room's waiting list, after the client has confirmed that the player wants to join. Players are
// only warped after all of them have also confirmed the start. If the player can't take part, removes them from the
// room and returns false.
bool Join(Player& player, FinderRoom& room, const GroupFinderReq& request, MatchResult success) {
    // Checked again, as the player's situation may have changed between the invitation and the
    // reply.
    if (const MatchResult result = CheckEntry(player, *room.content); result != MatchResult::ChangeWaitMatching) {
        Answer(player, request, result);
        StayBehind(player.world, room, player.id);
        return false;
    }
    Member& member = *FindMember(room, player.id);
    member.answer = Member::Answer::Waits;
    player.Send(Describe(player.world, room, member, request.Operation, success));
    TellAll(player.world, room, GroupOperation::GroupStateInfo, MatchResult::AddMember, player.id);
    return true;
}

// Accepts an invitation. It must still be open and for the same content; otherwise, for example
// after it has expired, the answer is PartyNotJoin.
void ApplyWithParty(Player& player, const GroupFinderReq& request) {
    FinderRoom* const room = FindRoom(player);
    if (!room || FindMember(*room, player.id)->answer != Member::Answer::Asked ||
        room->content->id != request.MstGroupFinderId)
        return Answer(player, request, MatchResult::PartyNotJoin);
    Join(player, *room, request, MatchResult::PartyJoinSuccess);
}

// Handles an application for a content. Someone already invited to the same content joins the
// inviting party's room. Otherwise, all checks come first, so a refused application neither
// changes a room nor counts for missions.
void Apply(Player& player, const GroupFinderReq& request) {
    World& world = player.world;
    if (FinderRoom* const room = FindRoom(player);
        room && room->content->id == request.MstGroupFinderId &&
        FindMember(*room, player.id)->answer == Member::Answer::Asked) { // invited by another party member
        // Join may still turn the player away, and then the entry doesn't count for missions.
        if (Join(player, *room, request, MatchResult::ChangeWaitMatching))
            CountForMissions(player, game::MissionAchievementMissionCategory::GroupFinderEntry);
        return;
    }
    const GroupFinderData* const content = world.tables.masterGroupFinderData->GetById(request.MstGroupFinderId);
    if (!content || FindRoom(player) || world.serviceStates.Get<Battles>().IsFighting(player) ||
        !CanInvite(player, player, InvitationType::Content))
        return Answer(player, request, MatchResult::Failure);
    if (const MatchResult result = CheckEntry(player, *content); result != MatchResult::ChangeWaitMatching)
        return Answer(player, request, result);
    // Comes after the checks of the player, because it sends notices about absent companions,
    // which would be pointless for a refused application.
    const Group companions = FindCompanions(player, *content);
    // The player needs a place too: with a maximum of 4, three companions fit, but four don't.
    if (std::ssize(companions) >= content->maxPlayerNum)
        return Answer(player, request, MatchResult::OutOfPartyMemberCount);
    // Without companions the player counts as joining alone, even if in a party. This decides the
    // state shown by GetState and who is removed by Leave.
    const std::int32_t party = companions.empty() ? 0 : GetParty(player);
    CountForMissions(player, game::MissionAchievementMissionCategory::GroupFinderEntry);
    FinderRoom& room = GetRoomFor(world, *content, companions.size() + 1);
    room.members.push_back({player.id, party});
    for (const Player* const other : companions)
        room.members.push_back({other->id, party, player.id, Member::Answer::Asked});
    if (!companions.empty()) // party members need time to respond
        room.end = world.clock() + gatheringTime;
    // Looks up the player's entry only now, after all additions to the vector, which could have
    // moved it.
    player.Send(
        Describe(world, room, *FindMember(room, player.id), request.Operation, MatchResult::ChangeWaitMatching));
    TellAll(world, room, GroupOperation::GroupStateInfo, MatchResult::AddMember, player.id);
    if (!companions.empty())
        RunRateLimited(player, RateLimitedAction::TakePartyAlong, AskCompanions);
}

// Leaving a room

void Cancel(Player& player, const GroupFinderReq& request) {
    // Serves three operations of the client; what happens depends on the member's answer and the
    // room's phase, not on the operation.
    FinderRoom* const room = FindRoom(player);
    if (!room)
        return Answer(player, request, MatchResult::Failure);
    const Member& member = *FindMember(*room, player.id);
    if (member.answer == Member::Answer::Asked) { // refused automatically by the client, as the player is unavailable
        SendMatchResult(player, *room, request.Operation, MatchResult::CancelOwn);
        return StayBehind(player.world, *room, player.id);
    }
    // Refusing a start brings the player a rest of 60 seconds from group contents. Leaving while
    // gathering only affects invitations by the same party member, and has no cooldown for players
    // who weren't invited.
    if (room->isSelection)
        StartInvitationCooldown(player.world, player.id, player.id, InvitationType::Content, restAfterNo);
    else if (member.asker != 0)
        StartInvitationCooldown(player.world, member.asker, player.id, InvitationType::Content);
    SendMatchResult(player, *room, request.Operation, MatchResult::CancelOwn);
    Leave(player.world, *room, player.id);
}

// Starting the content, once all players have confirmed

const GroupFinderData* Draw(const World& world, const GroupFinderData& content, const Group& group) {
    // Picks the content to play. An ordinary content stands for itself; a roulette picks at random
    // among its contents that have space for the whole group. For a group of 3, a content for 2
    // players is left out. Returns null if none remains.
    const auto* const roulette = world.tables.masterGroupFinderRouletteData->GetById(content.id);
    if (content.contentCategory != game::GroupFinderContentCategory::Roulette)
        return &content;
    std::vector<const GroupFinderData*> choices;
    for (const std::int32_t id : roulette ? roulette->rouletteContentIds : std::vector<std::int32_t>())
        if (const GroupFinderData* const each = world.tables.masterGroupFinderData->GetById(id);
            each && each->maxPlayerNum >= std::ssize(group))
            choices.push_back(each);
    static std::minstd_rand dice{std::random_device{}()};
    return choices.empty() ? nullptr : choices[dice() % choices.size()];
}

// Finds a player who can't take part after all, and is treated as if they had refused. Returns null if all can.
Player* FindHindered(const Group& group, const GroupFinderData& content) {
    // Also takes the entry materials, in a second pass once everybody has passed the check. If it
    // did both in one pass, the first players would have paid for a start that a later one
    // prevents. An item of 0 means that the entry is free.
    std::int32_t item = 0, count = 0;
    content.GetNeedItemData(game::ServerTime::UtcTicksToServerTime(group[0]->world.GetTime().ticks).ticks, item, count);
    for (Player* const player : group)
        if (CheckEntry(*player, content) != MatchResult::ChangeWaitMatching ||
            player->world.serviceStates.Get<Battles>().IsFighting(*player))
            return player;
    for (Player* const player : group)
        if (item != 0) {
            Exchange cost(*player);
            cost.TakeAny(item, count);
            cost.Finish(); // can't fail: the materials were checked just before
            cost.SendUpdate(game::TradeType::None);
        }
    return nullptr;
}

// Starts the content for the complete group, or returns the room to gathering if somebody can't
// go.
void Depart(World& world, FinderRoom& room) {
    Group group;
    for (const Member& member : room.members)
        group.push_back(world.FindPlayer(member.playerId));
    if (std::ranges::find(group, nullptr) != group.end())
        return; // a member has disconnected; UpdateRoom removes them and notifies the remaining ones
    const GroupFinderData* const content = Draw(world, *room.content, group);
    // Without a drawn content, FindHindered isn't called, so nobody pays; the first member is then
    // treated as the one who cancels. The check and the price are those of the content applied
    // for, not of the one drawn from a roulette.
    if (Player* const hindered = content ? FindHindered(group, *room.content) : group[0]) {
        SendMatchResult(*hindered, room, GroupOperation::GroupStateInfo, MatchResult::CancelOwn);
        return Leave(world, room, hindered->id);
    }
    for (const Member& member : room.members) {
        GroupFinderEvent event =
            Describe(world, room, member, GroupOperation::GroupStateInfo, MatchResult::ChangeEnterField);
        // Replaces the state set by Describe, which would still be that of a waiting member.
        event.State = GroupFinderState::ExitField;
        world.FindPlayer(member.playerId)->Send(event);
    }
    // Frees the players from the room before they are warped, so that FindRoom no longer reports
    // them as waiting. The room itself still exists, and its content is read below.
    room.members.clear();
    // The third argument is the roulette's ID, or 0 if the group plays exactly the content that it
    // applied for. StartContent stores a refundable cost only for 0.
    StartContent(world, *content, content == room.content ? 0 : room.content->id, group);
}

void Agree(Player& player, const GroupFinderReq& request) {
    FinderRoom* const room = FindRoom(player);
    // Confirmations count only during a selection. One that arrives after the room has gone back
    // to gathering is answered with Failure.
    Member* const member = room && room->isSelection ? FindMember(*room, player.id) : nullptr;
    if (!member)
        return Answer(player, request, MatchResult::Failure);
    member->answer = Member::Answer::Agreed;
    player.Send(Describe(player.world, *room, *member, request.Operation, MatchResult::ChangeEnterField));
    player.Send(Describe(player.world, *room, *member, GroupOperation::GroupStateInfo, MatchResult::AddMember));
    // The last confirmation starts the content at once, without waiting for the deadline or the
    // next tick. Depart may remove members, so `member` mustn't be used afterwards.
    if (std::ranges::all_of(room->members, [](const Member& each) { return each.answer == Member::Answer::Agreed; }))
        Depart(player.world, *room);
}

// Timeouts

void Select(World& world, FinderRoom& room) {
    // The phase, deadline and lateness are set before TellAll, since the events are built from
    // them. With a maximum of 4, a room that starts with 3 members counts as late.
    room.isSelection = true;
    room.isLate = std::ssize(room.members) < room.content->maxPlayerNum;
    room.end = world.clock() + selectionTime;
    for (Member& member : room.members)
        member.reminder = world.clock() + silenceInSelection;
    TellAll(world, room, GroupOperation::GroupStateInfo,
            room.isLate ? MatchResult::LimitMatchingFixParty : MatchResult::AddMember);
}

// Advances one room by a tick: first disconnections, then reminders, then the deadline of the
// current phase.
void UpdateRoom(World& world, FinderRoom& room) {
    const auto findMember = [&](auto condition) {
        const auto member = std::ranges::find_if(room.members, condition);
        return member == room.members.end() ? 0 : member->playerId;
    };
    // Searches from the beginning each time, because Leave may remove several members at once.
    // Afterwards everybody in the room is online, which the selection branch relies on when it
    // dereferences FindPlayer.
    while (const std::int32_t lost = findMember([&](const Member& each) { return !world.FindPlayer(each.playerId); }))
        Leave(world, room, lost);
    Remind(world, room);
    // Evaluated after the removals, as Leave may have returned the room to gathering with a new
    // deadline.
    const bool isOver = world.clock() > room.end;
    const auto isAsked = [](const Member& each) { return each.answer == Member::Answer::Asked; };
    if (room.isSelection) {
        // Works on a copy, because Leave changes the members and also resets the remaining
        // confirmations. If only C has agreed, removing A turns C's live answer into Waits, but
        // the copy still says Agreed, so C stays. The second condition skips those already removed
        // along with a party member.
        for (const Member& member : isOver ? std::vector(room.members) : std::vector<Member>())
            if (member.answer != Member::Answer::Agreed && FindMember(room, member.playerId)) {
                StartInvitationCooldown(world, member.playerId, member.playerId, InvitationType::Content, restAfterNo);
                SendMatchResult(*world.FindPlayer(member.playerId), room, GroupOperation::GroupStateInfo,
                                MatchResult::CancelOwn);
                Leave(world, room, member.playerId);
            }
        return;
    }
    if (isOver) { // clients that haven't responded by now are busy
        // All notices are sent before the removal below, so the entries stay valid during the
        // loop.
        for (const Member& member : room.members | std::views::filter(isAsked)) {
            LeaveBehind(world, room, member);
            NotifyPartyOfAbsence(world, room, member);
        }
        std::erase_if(room.members, isAsked);
    }
    // Before the deadline, an open invitation holds back even a full room, as that player might
    // still decline.
    if (room.members.empty() || std::ranges::any_of(room.members, isAsked))
        return;
    // For a minimum of 2 and a maximum of 4, four members start the selection at once, while two
    // or three start it when the gathering time is over. A single member keeps waiting.
    if (std::ssize(room.members) == room.content->maxPlayerNum ||
        (isOver && std::ssize(room.members) >= room.content->minPlayerNum))
        return Select(world, room);
    if (isOver) { // too few players for a selection, so they continue to wait
        Gather(world, room);
        TellAll(world, room, GroupOperation::GroupStateInfo, MatchResult::AddMember);
    }
}

void UpdateRooms(World& world) {
    for (FinderRoom& room : GetRooms(world))
        UpdateRoom(world, room);
    // Removed here and not where a room becomes empty, since the loop above and the request
    // handlers may still be using it.
    std::erase_if(GetRooms(world), [](const FinderRoom& room) { return room.members.empty(); });
}

// An invited player gets the prompt again, but without more time to answer; the others get the
// current phase with its remaining time.
void SendFinderState(Player& player) { // after a map change, which resets the client's state
    FinderRoom* const room = FindRoom(player);
    if (!room)
        return;
    const Member& member = *FindMember(*room, player.id);
    if (member.answer == Member::Answer::Asked)
        return Ask(player, *room);
    player.Send(Describe(player.world, *room, member, GroupOperation::GroupStateInfo,
                         room->isSelection ? MatchResult::AddMember : MatchResult::ChangeWaitMatching));
}

// Lists the group activities whose reward is on cooldown for the player.
void ListRewards(Player& player, const GroupFinderReq& request) {
    const game::MasterDatas& tables = player.world.tables;
    GroupFinderEvent answer;
    answer.Operation = request.Operation;
    answer.Result = MatchResult::GetReceivedRewardId;
    for (const GroupFinderData& content : tables.masterGroupFinderData->records) {
        const game::GroupFinderRewardData* const row = tables.masterGroupFinderRewardData->GetById(content.rewardId);
        // Looks only at route 0, the reward for entering the content directly. Rewards for
        // reaching it through a roulette have the roulette's ID as their route and don't matter
        // here.
        if (row && std::ranges::any_of(row->routes, [&](const game::GroupFinderRewardRouteData& route) {
                const auto* const reward = tables.masterQuestRewardData->GetById(route.questRewardId);
                return route.id == 0 && reward && !IsRewardLeft(player, *reward);
            }))
            answer.ReceivedRewardId.push_back(content.id);
    }
    player.Send(answer);
}

} // namespace

void AddGroupFinder(Services& services) {
    // Reports a player as busy as soon as they have a place in a room, which includes an
    // unanswered invitation.
    services.busy.push_back([](Player& player) { return FindRoom(player) != nullptr; });
    services.enterField.push_back(SendFinderState);
    services.tick.push_back(UpdateRooms);
    services.On(&GroupFinderReq::Operation, GroupOperation::EntryGroupFinder, Apply);
    services.On(&GroupFinderReq::Operation, GroupOperation::EntryGroupFinderByParty, ApplyWithParty);
    services.On(&GroupFinderReq::Operation, GroupOperation::EntryCancel, Cancel);
    services.On(&GroupFinderReq::Operation, GroupOperation::FixGroupCancel, Cancel);
    services.On(&GroupFinderReq::Operation, GroupOperation::PartyCancel, Cancel);
    services.On(&GroupFinderReq::Operation, GroupOperation::FixGroup, Agree);
    services.On(&GroupFinderReq::Operation, GroupOperation::GetReceivedRewardId, ListRewards);
}

} // namespace server
