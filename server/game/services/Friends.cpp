/*
 * Keeps the friendships between characters and the chat that belongs to them. A friendship is two
 * mirrored records, one stored under either character, that share one friendship ID, and the
 * messages lie under that ID. SetFollows creates the records and changes who follows whom, while
 * Forget deletes both together with the chat. Talk and CallBack check a request and then hand the
 * message to SayTo, which updates both records and tells both players. Times are stored as real
 * time and converted to in-game time when a packet is built.
 */
#include "server/game/Friends.h"

#include "data/master/MasterDatas.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/FriendMessages.h"
#include "server/game/Characters.h"
#include "server/game/Collection.h"
#include "server/game/Limits.h"

#include <algorithm>
#include <iterator>

namespace server {
namespace {

using game::FriendRequest, game::FriendResponse, game::FriendState, game::FriendTalkParam;

// Limits the characters whom a player follows. Followers whom the player doesn't follow back
// aren't counted.
constexpr std::int32_t mostFollowed = 1000;
// The number of kept messages applies to one friendship, with the messages of both sides together.
constexpr std::size_t longestTalk = 60, keptTalks = 100;
// CallBack applies this threshold on the server, and ListFriends sends the same value to the
// client.
constexpr std::int32_t daysUntilMissed = 30;

// Friends list

game::FriendParameter MakeFriend(const Player& player, std::int32_t otherId, const Friendship& friendship) {
    // The friendship must be the player's own record of the other character, since the unread
    // count and the state are seen from that side. Name, mood and last visit are read from the
    // store, so this also works while the other is offline.
    World& world = player.world;
    game::FriendParameter contact;
    contact.BaseParam.FriendId = friendship.id;
    contact.BaseParam.PartnerId = otherId;
    contact.BaseParam.State = friendship.GetState();
    contact.BaseParam.Name = GetCharacterName(world, otherId);
    contact.ServerIndex = world.FindPlayer(otherId) != nullptr;
    // Stays in real time, because it is compared with mailTime below. Only the converted copy goes
    // into the packet.
    const game::DateTimePacket seen = world.store.Get(lastSeenShelf, otherId);
    contact.InOutTime = world.ToInGameTime(seen);
    contact.Mood = world.store.Get(moodShelf, otherId).Message;
    contact.UnreadNumber = friendship.unread;
    contact.LastUnreadTalkTime.ticksOfUniversalTime = friendship.unreadTime;
    contact.LastUnreadTalkTime = world.ToInGameTime(contact.LastUnreadTalkTime);
    // A letter counts until the friend is seen again. With mailTime 500 and a last visit at 400
    // the flag is set; once the last visit is 600 it is clear, without any change to mailTime.
    const bool wasAsked = friendship.mailTime > seen.ticksOfUniversalTime;
    contact.ComebackMailSend = game::ByteParameter(wasAsked);
    return contact;
}

// To inform the other side, callers swap the two characters and pass the mirrored record along
// with them.
void SendFriendship(const Player& player, std::int32_t otherId, const Friendship& friendship) {
    game::FriendDifferenceEvent event;
    event.Friend = MakeFriend(player, otherId, friendship);
    player.Send(event);
}

// Notifies online friends when the player logs in or out.
template <bool isHere>
void NotifyFriends(Player& player) {
    // The key of a record is the other character's ID, widened to 64 bits by the shelf, hence the
    // casts back.
    for (const auto& [id, friendship] : player.GetAll(friendShelf)) {
        const Player* const other = player.world.FindPlayer(static_cast<std::int32_t>(id));
        if (!other || friendship.GetState() != FriendState::Friend)
            continue;
        game::FriendDifferenceEvent event;
        // The friend needs the entry from their own side, so it is built from their record and not
        // from the one in this loop, whose unread count belongs to the player.
        event.Friend = MakeFriend(*other, player.id, other->Get(friendShelf, player.id));
        // Set from the template argument, so that the result doesn't depend on whether the world
        // still lists the player while the logout handlers run.
        event.Friend.ServerIndex = isHere;
        // Replaces the stored last visit, which MakeFriend has filled in, with the present moment.
        event.Friend.InOutTime.ticksOfUniversalTime = player.world.GetTime().ticks;
        other->Send(event);
    }
}

// Sends the list of matching friends in pages.
template <class Match>
void ListFriends(Player& player, game::FriendCollectionHeaderOperationCode header,
                 game::FriendCollectionHeaderOperationCode page, Match match) {
    std::vector<game::FriendParameter> friends;
    for (const auto& [id, friendship] : player.GetAll(friendShelf))
        if (match(friendship))
            friends.push_back(MakeFriend(player, static_cast<std::int32_t>(id), friendship));
    constexpr std::size_t most = game::FriendCollectionEvent::PacketLimit;
    // Rounds up. If a packet held 50 friends, 101 friends would give (101 + 49) / 50 = 3 pages. An
    // empty list gives 0, which is raised to 1 so that the client still receives a page, though an
    // empty one.
    const std::size_t pages = std::max((friends.size() + most - 1) / most, std::size_t{1});
    game::FriendCollectionEvent event;
    event.FriendUpperLimit = mostFollowed;
    event.ComeBackSpanTotalDays = game::IntegerParameter(daysUntilMissed);
    // The first event announces the number of pages and contains no friends. The same object is
    // then reused for the pages, which therefore repeat the limits and the page count.
    event.Header.emplace().Operation = header;
    event.Header->PageNum = static_cast<std::int32_t>(pages);
    player.Send(event);
    event.Header->Operation = page;
    for (std::size_t i = 0; i < pages; ++i) {
        const auto first = friends.begin() + static_cast<std::ptrdiff_t>(i * most);
        // Compares the distance to the end before advancing, because an iterator must not be moved
        // past the end. The last page takes whatever is left.
        const auto last = friends.end() - first > std::ptrdiff_t{most} ? first + std::ptrdiff_t{most} : friends.end();
        // The pages don't overlap, so no entry is read again after it has been moved from.
        event.Friends.assign(std::move_iterator(first), std::move_iterator(last));
        player.Send(event);
    }
}

// Mutual friends appear in this list and not in that of ListFollowers, which leaves out anyone the
// player follows.
void SendFollowList(Player& player) {
    using Code = game::FriendCollectionHeaderOperationCode;
    ListFriends(player, Code::FollowPageNum, Code::FollowList, [](const Friendship& each) { return each.follows; });
}
void ListFollowers(Player& player, const game::FriendCollectionReq&) {
    using Code = game::FriendCollectionHeaderOperationCode;
    ListFriends(player, Code::FollowerPageNum, Code::FollowerList,
                [](const Friendship& each) { return !each.follows; });
}

// Following other players

void RefuseFriendship(const Player& player, FriendRequest request, FriendResponse why, std::int32_t friendId = 0) {
    game::FriendRefusalEvent answer;
    answer.FriendId = friendId;
    answer.Request = request;
    answer.Response = why;
    player.Send(answer);
}

// The ID must be the one that both records share. Once they are gone nothing leads to the messages
// any more, so the chat has to be deleted here as well.
void Forget(Store& store, std::int32_t playerId, std::int32_t otherId, std::int32_t friendId) {
    for (const auto& [number, talk] : store.GetAll(friendTalkShelf, friendId))
        store.Remove(friendTalkShelf, friendId, number);
    store.Remove(friendShelf, playerId, otherId);
    store.Remove(friendShelf, otherId, playerId);
}

// Updates both records of the friendship.
void SetFollows(Player& player, std::int32_t otherId, bool follows) {
    Store& store = player.world.store;
    // A missing record reads as a blank one with ID 0, which is how a new friendship is recognized
    // below. Both new records then get the same number.
    Friendship own = player.Get(friendShelf, otherId), others = store.Get(friendShelf, otherId, player.id);
    if (own.id == 0)
        own.id = others.id = store.MakeNumber();
    // One fact is stored twice, so both copies must change together. If A follows B, A's record
    // gets follows and B's gets isFollowed. The opposite direction stays as it was, and is set
    // when B calls this for A.
    own.follows = others.isFollowed = follows;
    player.Put(friendShelf, own, otherId);
    store.Put(friendShelf, otherId, player.id, others);
    SendFriendship(player, otherId, own);
    if (const Player* const other = player.world.FindPlayer(otherId))
        SendFriendship(*other, player.id, others);
    // After this a new follow starts from blank records, with a new friendship ID and an empty
    // chat.
    if (own.GetState() == FriendState::Refused)
        Forget(store, player.id, otherId, own.id);
}

// The checks run before anything is written, and the first that fails decides the answer.
void Follow(Player& player, const game::FriendAttractReq& request) {
    World& world = player.world;
    const Player* const other = world.FindPlayer(request.PartnerId);
    // The request may contain the ID of the other player's second character.
    const std::int32_t otherId = other ? other->id : request.PartnerId;
    const auto refuse = [&](FriendResponse why) { RefuseFriendship(player, FriendRequest::Attract, why); };
    if (otherId == player.id)
        return refuse(FriendResponse::InvalidPartnetId);
    if (GetCharacterName(world, otherId).empty())
        return refuse(FriendResponse::PartnerIsNotExisting);
    if (HasBlocked(world, player.id, otherId) || HasBlocked(world, otherId, player.id))
        return refuse(FriendResponse::Block);
    // A record alone doesn't mean that the player follows: it also exists if only the other one
    // does. Following back must pass this check, so the flag is tested too.
    const auto all = player.GetAll(friendShelf);
    if (const auto known = all.find(otherId); known != all.end() && known->second.follows)
        return refuse(FriendResponse::AlreadyRegistered);
    if (std::ranges::count_if(all, [](const auto& each) { return each.second.follows; }) >= mostFollowed)
        return refuse(FriendResponse::ReachLimit);
    if (other) { // the other player is also asked whether to follow back
        if (!CanInvite(player, *other, InvitationType::Friend))
            return refuse(FriendResponse::AccessIsBusy);
        // Started after the last check, so a refused request doesn't use up the cooldown.
        StartInvitationCooldown(world, player.id, otherId, InvitationType::Friend);
    }
    SetFollows(player, otherId, true);
    if (otherId == request.PartnerId)
        return;
    game::FriendDifferenceEvent answer; // the dialog waits for a response with the character ID that it has sent
    answer.Friend = MakeFriend(player, otherId, player.Get(friendShelf, otherId));
    answer.Friend.BaseParam.PartnerId = request.PartnerId;
    player.Send(answer);
    // Repeats the entry with the character ID that the records use, since the answer above carried
    // the same friendship under the requested ID.
    SendFriendship(player, otherId, player.Get(friendShelf, otherId));
}

// Accepts Refused as the only new state. The friendship ID must also match the stored one, so a
// request that refers to an earlier, deleted friendship with the same character is turned down.
void Unfollow(Player& player, const game::FriendRelationReq& request) {
    const Friendship friendship = player.Get(friendShelf, request.PartnerId);
    if (request.NewState != FriendState::Refused)
        RefuseFriendship(player, FriendRequest::Relation, FriendResponse::ImpossibleState, request.FriendId);
    else if (!friendship.follows || friendship.id != request.FriendId)
        RefuseFriendship(player, FriendRequest::Relation, FriendResponse::InvalidFriendId, request.FriendId);
    else
        SetFollows(player, request.PartnerId, false);
}

// Chat between friends

FriendTalkParam MakeTalk(const Player& player, std::int64_t number, const FriendTalk& talk, std::int64_t lastRead) {
    using enum FriendTalkParam::ReadState;
    FriendTalkParam line;
    line.TalkId = number;
    line.Message = talk.message;
    // Depends on who reads: the speaker's own messages are never unread. For the other side, with
    // lastRead 40, message 41 is unread and message 40 is read.
    line.readState = talk.speaker == player.id ? IsSpeaker : number > lastRead ? IsUnRead : IsAlreadyRead;
    line.TalkTime.ticksOfUniversalTime = talk.time;
    line.TalkTime = player.world.ToInGameTime(line.TalkTime);
    return line;
}

// Checks neither the friendship nor the text, so callers must have done what they need of that.
// Both records must exist already.
void SayTo(Player& player, std::int32_t otherId, const std::string& message) {
    World& world = player.world;
    // Message numbers have to grow with time, because lastRead, the order of the lists and the
    // removal of the oldest message rely on them.
    const std::int64_t number = world.store.MakeNumber();
    Friendship own = player.Get(friendShelf, otherId);
    own.lastRead = number; // the sender has the chat open
    own.unread = 0;
    player.Put(friendShelf, own, otherId);
    FriendTalk talk;
    talk.speaker = player.id;
    talk.message = message;
    talk.time = world.GetRealTime().ticks;
    world.store.Put(friendTalkShelf, own.id, number, talk);
    // A call adds one message, so removing one is enough: the 101st pushes out the entry with the
    // lowest number.
    if (const auto all = world.store.GetAll(friendTalkShelf, own.id); all.size() > keptTalks)
        world.store.Remove(friendTalkShelf, own.id, all.begin()->first);

    Friendship others = world.store.Get(friendShelf, otherId, player.id);
    ++others.unread;
    others.unreadTime = talk.time;
    world.store.Put(friendShelf, otherId, player.id, others);

    game::FriendTalkPushNoticeEvent event;
    event.FriendId = own.id;
    event.Talk = MakeTalk(player, number, talk, own.lastRead);
    event.UnreadNumber = own.unread;
    player.Send(event);
    if (const Player* const other = world.FindPlayer(otherId)) {
        // Built again for the recipient, as the read state differs from the one that the sender
        // got.
        event.Talk = MakeTalk(*other, number, talk, others.lastRead);
        event.UnreadNumber = others.unread;
        other->Send(event);
    }
}

void Talk(Player& player, const game::FriendTalkReq& request) {
    const Friendship friendship = player.Get(friendShelf, request.PartnerId);
    const auto refuse = [&](FriendResponse why) {
        RefuseFriendship(player, FriendRequest::Talk, why, request.FriendId);
    };
    // A missing record has ID 0, which a request with FriendId 0 would match, so 0 is ruled out
    // first.
    if (friendship.id == 0 || friendship.id != request.FriendId)
        return refuse(FriendResponse::InvalidFriendId);
    if (friendship.GetState() != FriendState::Friend)
        return refuse(FriendResponse::NoEstablishment);
    if (request.Message.empty() || !player.world.IsName(request.Message, longestTalk) ||
        !MaySay(player, request.Message))
        return refuse(FriendResponse::InvalidMessage);
    SayTo(player, request.PartnerId, request.Message);
}

// Returns the friendship with this ID and the friend's character ID, or nothing if the player has no such friend.
std::optional<std::pair<std::int32_t, Friendship>> FindFriendship(const Player& player, std::int32_t friendId) {
    // Searches the player's own records only. Finding one therefore proves that the player takes
    // part in the chat, which ListTalks and MarkRead depend on before they touch the messages.
    for (const auto& [id, friendship] : player.GetAll(friendShelf))
        if (friendship.id == friendId)
            return std::pair(static_cast<std::int32_t>(id), friendship);
    return std::nullopt;
}

// Sends the latest matching messages, in chronological order.
template <FriendRequest asked, class Request, class Match>
void ListTalks(Player& player, const Request& request, Match match) {
    const auto found = FindFriendship(player, request.FriendId);
    if (!found)
        return RefuseFriendship(player, asked, FriendResponse::InvalidFriendId, request.FriendId);
    game::FriendTalkListEvent answer;
    answer.FriendId = request.FriendId;
    for (const auto& [number, talk] : player.world.store.GetAll(friendTalkShelf, request.FriendId))
        if (match(number, talk, found->second))
            answer.TalkList.push_back(MakeTalk(player, number, talk, found->second.lastRead));
    // The messages are sorted by number, so the surplus is cut from the front. With 70 matches and
    // a maximum of 50, the oldest 20 go. A negative maximum counts as 0 and gives an empty list.
    const std::ptrdiff_t surplus = std::ssize(answer.TalkList) - std::max(request.MaxAcquireNumber, 0);
    if (surplus > 0)
        answer.TalkList.erase(answer.TalkList.begin(), answer.TalkList.begin() + surplus);
    player.Send(answer);
}

// Reading the list doesn't change lastRead; that takes a separate request, handled by MarkRead.
void ListUnread(Player& player, const game::FriendUnreadLogReq& request) {
    ListTalks<FriendRequest::UnreadLog>(
        player, request,
        [](std::int64_t number, const FriendTalk&, const Friendship& own) { return number > own.lastRead; });
}
void ListPast(Player& player, const game::FriendPastLogReq& request) {
    ListTalks<FriendRequest::PastLog>(player, request, [&](std::int64_t, const FriendTalk& talk, const Friendship&) {
        // The limit is in in-game time, like the times that MakeTalk sends, so the offset is added
        // to the stored time. A message exactly at the limit is left out.
        return talk.time + player.world.inGameTimeOffset < request.UpperLimitTime.ticksOfUniversalTime;
    });
}

void MarkRead(Player& player, const game::FriendMakeAlreadyReadReq& request) {
    auto found = FindFriendship(player, request.FriendId);
    if (!found)
        return;
    // These refer to the local copy in the optional, so the changes last only through the Put
    // below.
    auto& [otherId, friendship] = *found;
    // An empty chat has no last number, and lastRead then keeps its value.
    if (const auto all = player.world.store.GetAll(friendTalkShelf, request.FriendId); !all.empty())
        friendship.lastRead = all.rbegin()->first;
    friendship.unread = 0;
    player.Put(friendShelf, friendship, otherId);
}

// Sends a letter to friends who have been away, which they find at their next login.
void CallBack(Player& player, const game::CommunityContactBlockReq& request) {
    using Result = game::CommunityContactBlockResult;
    constexpr auto letter = "/stamp1";
    game::CommunityContactBlockEvent answer;
    answer.Operation = request.Operation;
    // Remains the answer if none of the targets is a friend who is offline and has been away long
    // enough.
    answer.Result = Result::InvalidCharacterId;
    const std::int64_t now = player.world.GetRealTime().ticks;
    for (const std::int32_t otherId : request.TargetCharacterIds) {
        Friendship friendship = player.Get(friendShelf, otherId);
        const std::int64_t seen = player.world.store.Get(lastSeenShelf, otherId).ticksOfUniversalTime;
        if (friendship.GetState() != FriendState::Friend || player.world.FindPlayer(otherId) ||
            now - seen < daysUntilMissed * game::DateTime::TicksPerDay)
            continue;
        game::CommunityContactBlockParameter& character = answer.CharacterList.emplace_back();
        character.characterId = otherId;
        character.characterName = GetCharacterName(player.world, otherId);
        // A friend with an unseen letter is listed but gets no second one, which also covers an ID
        // that the request contains twice. Success outranks this result in either order: one old
        // and one new letter give Success.
        if (friendship.mailTime > seen) {
            if (answer.Result != Result::Success)
                answer.Result = Result::AlreadySendComeBackMail;
            continue;
        }
        answer.Result = Result::Success;
        friendship.mailTime = now;
        // Must come before SayTo, which loads the record again and changes it. Storing this older
        // copy afterwards would undo the new lastRead and unread count.
        player.Put(friendShelf, friendship, otherId);
        SayTo(player, otherId, letter);
    }
    player.Send(answer);
}

} // namespace

PACKET_MEMBERS(Friendship, {1, &Self::id}, {2, &Self::follows}, {3, &Self::isFollowed}, {4, &Self::lastRead},
               {5, &Self::unread}, {6, &Self::unreadTime}, {7, &Self::mailTime})
PACKET_MEMBERS(FriendTalk, {1, &Self::speaker}, {2, &Self::message}, {3, &Self::time})

std::string GetCharacterName(const World& world, std::int32_t characterId) {
    // A character without a stored status yields an empty name, which Follow takes to mean that
    // the character doesn't exist.
    return world.store.Get(statusShelf, characterId, characterId).name;
}

// MakeFriend reads the name from the store, so the new name must be stored before this is called.
void SendNewName(Player& player) { NotifyFriends<true>(player); }

void EndFriendship(const Player& player, std::int32_t otherId) {
    const std::optional<Friendship> friendship = player.world.store.Find(friendShelf, player.id, otherId);
    if (!friendship)
        return;
    Forget(player.world.store, player.id, otherId, friendship->id);
    // A blank record that keeps just the ID, so that the friend's client can tell which entry has
    // ended. The player who ends the friendship is sent nothing here.
    Friendship ended;
    ended.id = friendship->id;
    if (const Player* const other = player.world.FindPlayer(otherId))
        SendFriendship(*other, player.id, ended);
}

void AddFriends(Services& services) {
    services.login.push_back(SendFollowList);
    services.login.push_back(NotifyFriends<true>);
    services.logout.push_back(NotifyFriends<false>);
    services.On(ListFollowers);
    services.On(Follow);
    services.On(Unfollow);
    services.On(Talk);
    services.On(ListUnread);
    services.On(ListPast);
    services.On(MarkRead);
    // Registered for a single value of Operation, so CallBack doesn't see requests of this type
    // with another one.
    services.On(&game::CommunityContactBlockReq::Operation, game::CommunityContactBlockOperationCode::SendComebackMail,
                CallBack);
}

} // namespace server
