/*
 * Handles players' requests about the guild they belong to: leaving, expelling, changing roles and
 * permissions, deciding on applications, switching open joining and exchanging notes.
 * AddGuildMembers registers the handlers; each checks the sender's membership or leadership
 * against the store, changes the stored records and sends an answer. PostNote is the exception, as
 * it drops a bad request silently and otherwise sends the new note to the guild. Departures share
 * Part, which also replaces a missing leader and clears the notes of a dissolved guild. Role and
 * permission changes share PutMember, which keeps an online member's client current.
 */
#include "server/game/Characters.h"
#include "server/game/Guilds.h"
#include "server/game/Limits.h"
#include "server/game/Progress.h"

#include <algorithm>
#include <utility>

// Guild membership, roles and permissions, and the notes that members write to each other.

namespace server {
namespace {

using game::BondApplicationResult, game::BondNotifyType, game::BondRoleCategory;

// Checked before a promotion, so a guild with 4 leaders can get a fifth and one with 5 is refused.
constexpr std::ptrdiff_t mostLeaders = 5;
constexpr std::size_t mostNotes = 100, mostCharactersOfNote = 60;

constexpr Shelf<game::BondTalkParam> notesShelf{"guild notes"};      // of a guild, in chronological order
// One number per guild is enough, because note numbers rise and so every note up to the stored one
// counts as read.
constexpr Shelf<game::IntegerParameter> readNoteShelf{"read notes"}; // a player's last read note, by guild ID

// Guild records are all kept under owner 0 with the guild ID as key, unlike members, applications
// and notes, whose owner is the guild itself.
bool IsGuild(const World& world, std::int32_t guild) { return world.store.Find(guildShelf, 0, guild).has_value(); }

std::ptrdiff_t CountLeaders(const World& world, std::int32_t guild) {
    return std::ranges::count_if(guilds.GetMembers(world.store, guild),
                                 [](const auto& entry) { return entry.second.role == BondRoleCategory::BOND_LEADER; });
}

// Stores the whole record, so callers pass a complete copy with their changes made. A member who
// is online gets the active guild again, but only if the changed guild is the active one.
void PutMember(World& world, std::int32_t guild, std::int32_t characterId, const GuildMember& member) {
    world.store.Put(guilds.members, guild, characterId, member);
    if (Player* const player = world.FindPlayer(characterId); player && GetActiveGuild(*player) == guild)
        SendActiveGuild(*player);
}

// Appoints a leader if the guild has none, as otherwise no member could accept applications and appoint members.
// Prefers members who are online, then the one who was online last.
void KeepLeader(World& world, std::int32_t guild) {
    const auto members = guilds.GetMembers(world.store, guild);
    if (members.empty() || CountLeaders(world, guild) > 0)
        return;
    // Pairs compare by their first part first, so anybody online (true, 5) beats anybody offline
    // (false, 90), and the time decides only between members with the same presence.
    const auto getPresence = [&](const auto& entry) {
        const auto member = static_cast<std::int32_t>(entry.first);
        return std::pair(world.FindPlayer(member) != nullptr,
                         world.store.Get(lastSeenShelf, member).ticksOfUniversalTime);
    };
    // The iterator is valid because the members were checked not to be empty. On a full tie, the
    // first of the equal members wins.
    const auto next = std::ranges::max_element(members, {}, getPresence);
    const auto id = static_cast<std::int32_t>(next->first);
    GuildMember heir = next->second;
    heir.role = BondRoleCategory::BOND_LEADER;
    heir.permission = static_cast<std::uint8_t>(game::BondPermissionBit::All);
    PutMember(world, guild, id, heir);
    NotifyGuild(world, guild, BondNotifyType::LEADER_APPOINTED, id);
}

// The shared end of Leave and Expel; callers must have checked that the character is a member. The
// order matters: the news goes out while the character still belongs to the guild, and KeepLeader
// must count leaders after the departure, or it would still see the leader who is going.
void Part(World& world, std::int32_t guild, std::int32_t characterId, BondNotifyType news) {
    NotifyGuild(world, guild, news, characterId);
    LeaveGuild(world, guild, characterId);
    KeepLeader(world, guild);
    // The guild can be gone once its last member has left. Its notes have a shelf of their own, so
    // they are removed here one by one.
    if (!IsGuild(world, guild))
        for (const auto& [number, note] : world.store.GetAll(notesShelf, guild))
            world.store.Remove(notesShelf, guild, number);
}

// The result is assigned only on failure; a successful departure sends the event's initial value.
void Leave(Player& player, const game::BondLeaveReq& request) {
    using Result = game::BondLeaveEvent::BondLeaveResult;
    game::BondLeaveEvent answer;
    if (!IsGuild(player.world, request.BondID))
        answer.result = Result::ERROR_NOT_FOUND;
    else if (!IsInGuild(player, request.BondID))
        answer.result = Result::ERROR_NOT_AFFILIATION;
    else
        Part(player.world, request.BondID, player.id, BondNotifyType::LEAVE);
    // Runs after Part so that it sees the membership as it is now, and also runs when the request
    // was refused.
    RenewProgress(player);
    player.Send(answer);
}

// A leader may expel another leader. The sender stays behind as a leader, so the guild isn't left
// without one. Targeting oneself gets the same answer as targeting a stranger, since departing by
// choice goes through Leave.
void Expel(Player& player, const game::BondExpulsionReq& request) {
    using Result = game::BondExplusionEvent::BondExpulsionResult;
    game::BondExplusionEvent answer;
    if (!IsGuild(player.world, request.BondID))
        answer.result = Result::ERROR_NOT_FOUND;
    else if (!IsInGuild(player, request.BondID))
        answer.result = Result::ERROR_NOT_AFFILIATION;
    else if (!IsGuildLeader(player, request.BondID))
        answer.result = Result::ERROR_NOT_LEADER;
    else if (request.TargetID == player.id ||
             !player.world.store.Find(guilds.members, request.BondID, request.TargetID))
        answer.result = Result::ERROR_NOT_TARGET_AFFILIATION;
    else
        Part(player.world, request.BondID, request.TargetID, BondNotifyType::EXPULSION);
    player.Send(answer);
}

// Roles and permissions

using RoleResult = game::BondModifyRoleEvent::BondModifyRoleResult;

// Toggles the role, as the request doesn't say which role is wanted. The member is a copy of the
// stored record and is written back only if the change is allowed.
RoleResult ChangeRole(Player& player, std::int32_t guild, std::int32_t characterId, GuildMember member) {
    World& world = player.world;
    const bool wasLeader = member.role == BondRoleCategory::BOND_LEADER;
    // The roles that were last sent to this client. This request makes them outdated, so discard them until the client
    // requests the member list again.
    const ListedRoles listed = std::exchange(player.GetServiceState<ListedRoles>(), {});
    // Toggling from an outdated list would do the opposite of what the player meant. If the list
    // showed a plain member whom another leader has since promoted, a toggle would demote them;
    // instead, the answer reports the role they already have and nothing changes. Without a listed
    // entry for this guild and character, the toggle goes ahead.
    if (const auto before = listed.members.find(characterId);
        listed.guild == guild && before != listed.members.end() && before->second != member.role)
        return wasLeader ? RoleResult::LEADER_APPOINTED : RoleResult::LEADER_DISMISSED; // changed by another leader
    const std::ptrdiff_t leaders = CountLeaders(world, guild);
    // The last leader can't be dismissed, which keeps at least one leader in the guild.
    if (wasLeader && leaders < 2)
        return RoleResult::ERROR_ROLE;
    if (!wasLeader && leaders >= mostLeaders)
        return RoleResult::ERROE_LEADER_OVER;
    member.role = wasLeader ? BondRoleCategory::BOND_MEMBER : BondRoleCategory::BOND_LEADER;
    if (wasLeader) // the leader role included permission to remodel, which no menu could revoke later
        member.permission &= static_cast<std::uint8_t>(~static_cast<int>(game::BondPermissionBit::HideoutRemodel));
    PutMember(world, guild, characterId, member);
    NotifyGuild(world, guild, wasLeader ? BondNotifyType::LEADER_DISMISSED : BondNotifyType::LEADER_APPOINTED,
                characterId);
    return wasLeader ? RoleResult::LEADER_DISMISSED : RoleResult::LEADER_APPOINTED;
}

// Applies the listed permissions and leaves the others as they were. If a type is listed twice,
// the later entry wins, though both are announced.
RoleResult ChangePermissions(World& world, std::int32_t guild, std::int32_t characterId, GuildMember member,
                             const std::vector<game::BondPermissionParameter>& permissions) {
    constexpr auto first = game::BondPermissionType::HideoutSupport, last = game::BondPermissionType::HideoutRemodel;
    const auto isKnown = [](const auto& each) { return each.Type >= first && each.Type <= last; };
    // The whole list is checked before anything changes, so an unknown type can neither cause a
    // shift by a wrong number of bits nor leave the guild notified of half a request.
    if (permissions.empty() || !std::ranges::all_of(permissions, isKnown))
        return RoleResult::ERROR_NOT_AVARIABLE;
    for (const auto& [type, isGranted] : permissions) {
        const int number = static_cast<int>(type) - static_cast<int>(first);
        // Clears the permission's bit, then sets it if granted. With number 1, granting turns
        // 0b0101 into 0b0111 and revoking turns it back; the matching notifications are at offsets
        // 2 and 3.
        member.permission = static_cast<std::uint8_t>((member.permission & ~(1 << number)) | (isGranted << number));
        // The types of notifications are in pairs (granted and revoked), in the order of the permissions.
        NotifyGuild(world, guild,
                    static_cast<BondNotifyType>(static_cast<int>(BondNotifyType::HIDEOUT_SUPPORT_PERMISSION_APPOINTED) +
                                                2 * number + !isGranted),
                    characterId);
    }
    PutMember(world, guild, characterId, member);
    // The answer has room for one outcome, so the first entry speaks for the whole list, which
    // isn't empty here.
    return permissions.front().HasPermission ? RoleResult::PERMISSION_APPOINTED : RoleResult::PERMISSION_DISMISSED;
}

void ModifyRole(Player& player, const game::BondModifyRoleReq& request) {
    World& world = player.world;
    // May find nothing; it is dereferenced only after the check for a missing member below.
    const auto member = world.store.Find(guilds.members, request.BondID, request.TargetID);
    game::BondModifyRoleEvent answer;
    if (!IsInGuild(player, request.BondID))
        answer.result = RoleResult::ERROR_NOT_AFFILIATION;
    else if (!IsGuildLeader(player, request.BondID))
        answer.result = RoleResult::ERROR_NOT_LEADER;
    else if (!member)
        answer.result = RoleResult::ERROR_TARGET_NOT_AFFILIATE;
    else if (request.TargetPermissions)
        answer.result = ChangePermissions(world, request.BondID, request.TargetID, *member, *request.TargetPermissions);
    else
        answer.result = ChangeRole(player, request.BondID, request.TargetID, *member);
    player.Send(answer);
}

// Applications

void ListApplications(Player& player, const game::BondApplicationReferenceReq& request) {
    game::BondApplicationReferenceEvent answer;
    // Anyone but a leader gets an empty list, not an error.
    if (IsGuildLeader(player, request.BondId))
        for (auto& [applicant, application] : player.world.store.GetAll(applicationsShelf, request.BondId))
            answer.Params.push_back(std::move(application));
    player.Send(answer);
}

// Approval takes its result from JoinGuild. A rejection assigns none, so what follows depends on
// the event's initial value.
void Decide(Player& player, const game::BondApplicationApprovalReq& request) {
    World& world = player.world;
    game::BondApplicationApprovalEvent answer;
    if (!IsGuildLeader(player, request.BondId))
        answer.Result = BondApplicationResult::Busy;
    else if (!world.store.Find(applicationsShelf, request.BondId, request.CharacterId))
        answer.Result = BondApplicationResult::NotApplicated;
    else if (request.isApproval)
        answer.Result = JoinGuild(world, request.BondId, request.CharacterId);
    // An applicant who already belongs to a guild has no more use for the application, so it goes
    // too, but without an announcement. After any other failure it stays and can be decided again.
    if (answer.Result == BondApplicationResult::Success || answer.Result == BondApplicationResult::AlreadyBelong)
        world.store.Remove(applicationsShelf, request.BondId, request.CharacterId);
    if (const Player* const applicant = world.FindPlayer(request.CharacterId);
        applicant && answer.Result == BondApplicationResult::Success) {
        const std::string name = world.store.Get(guildShelf, 0, request.BondId).name;
        request.isApproval ? applicant->Announce((name + "に加入しました。").c_str(),
                                                 ("You are now a member of " + name + ".").c_str())
                           : applicant->Announce((name + "への加入は見送られました。").c_str(),
                                                 (name + " has declined your application.").c_str());
    }
    player.Send(answer);
}

void ChangeJoining(Player& player, const game::AutoBondModeChangeReq& request) {
    World& world = player.world;
    game::BondRecruitmentEvent answer;
    if (IsGuildLeader(player, request.BondId)) {
        Guild guild = world.store.Get(guildShelf, 0, request.BondId);
        // ReferenceMode only asks for the current setting, so nothing is written. Of the other
        // modes, AutoInviteOn opens the guild to anybody and the rest close it.
        if (request.ChangeType != game::AutoBondModeChangeType::ReferenceMode) {
            guild.takesAnybody = request.ChangeType == game::AutoBondModeChangeType::AutoInviteOn;
            world.store.Put(guildShelf, 0, request.BondId, guild);
        }
        answer.AutoInviteOn = guild.takesAnybody;
    } else {
        answer.Result = game::BondRecruitmentResult::NoRight;
    }
    player.Send(answer);
}

// Notes

void MarkRead(const Player& player, std::int32_t guild, std::int64_t note) {
    // The narrowing keeps the value, since note numbers come from MakeNumber as 32-bit integers.
    player.Put(readNoteShelf, static_cast<std::int32_t>(note), guild);
}

void ListNotes(Player& player, const game::BondNoteMessageListReq& request) {
    game::BondNoteMessageListEvent answer;
    answer.bondId = request.NoticeBoardID;
    if (IsInGuild(player, request.NoticeBoardID)) {
        const auto notes = player.world.store.GetAll(notesShelf, request.NoticeBoardID);
        for (auto note = notes.rbegin(); note != notes.rend(); ++note) // newest first
            answer.MessageList.push_back(note->second);
        // The list is newest first, so taking from the back drops the oldest notes until the
        // encoded event fits.
        while (ToBytes(answer).size() > largestEvent) // older notes may exceed the current limit
            answer.MessageList.pop_back();
        // Marks the newest stored note, so notes that were left out for size count as read as
        // well.
        if (!notes.empty())
            MarkRead(player, request.NoticeBoardID, notes.rbegin()->first);
    }
    player.Send(answer);
}

void PostNote(Player& player, const game::BondNoteMessagePostReq& request) {
    World& world = player.world;
    if (!IsInGuild(player, request.bondId) || request.Text.empty() || request.Text.size() > longestNote ||
        !world.IsName(request.Text, mostCharactersOfNote))
        return;
    // Must be counted before the new note is stored, which would itself be unread. Authors who
    // were up to date then don't see their own note as unread, while those with older unread notes
    // keep them.
    const bool hasReadAll = CountUnreadNotes(player, request.bondId) == 0;
    const std::int32_t number = world.store.MakeNumber();
    game::BondNoteMessageInfoEvent news;
    news.bondId = request.bondId;
    news.Talk.CharacterId = player.id;
    news.Talk.CharacterName = player.Get(statusShelf, player.id).name;
    news.Talk.Message = request.Text;
    news.Talk.TalkTime.ticksOfUniversalTime = world.GetTime().ticks;
    news.Talk.BTalkId = number;
    world.store.Put(notesShelf, request.bondId, number, news.Talk);
    if (hasReadAll)
        MarkRead(player, request.bondId, number);
    const auto notes = world.store.GetAll(notesShelf, request.bondId);
    // Each post adds one note and removes at most one, the oldest: the 101st note pushes out the
    // first.
    if (notes.size() > mostNotes)
        world.store.Remove(notesShelf, request.bondId, notes.begin()->first);
    SendToGuild(world, request.bondId, news);
}

} // namespace

// Compares numbers instead of looking up the last read note, so the count holds even after that
// note was removed. With notes 7, 9 and 12 and 9 as the last read, one is unread.
std::int32_t CountUnreadNotes(const Player& player, std::int32_t guild) {
    const std::int32_t last = player.Get(readNoteShelf, guild).Value;
    return static_cast<std::int32_t>(std::ranges::count_if(player.world.store.GetAll(notesShelf, guild),
                                                           [=](const auto& entry) { return entry.first > last; }));
}

// The handlers are local to this source, so a new one has no effect until it is registered here.
void AddGuildMembers(Services& services) {
    services.On(Leave);
    services.On(Expel);
    services.On(ModifyRole);
    services.On(ListApplications);
    services.On(Decide);
    services.On(ChangeJoining);
    services.On(ListNotes);
    services.On(PostNote);
}

} // namespace server
