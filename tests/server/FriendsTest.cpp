/*
 * Runs a real server with two connected players, Mira and Tom, and checks following, messages and
 * blocking from both sides. A request goes out through one player's connection, and the events
 * that either player receives show its effect. Receiving takes events out of a player's queue, so
 * a test often receives once just to drop old ones. Restart opens the same folder with a new
 * server, which shows what has been stored. The last test does without connections and sets up the
 * stored friendship and the time of the last visit directly.
 */
#include "core/const/ChatTypes.h"
#include "net/GameServerFixture.h"
#include "net/ServerTime.h"
#include "net/message/StatusMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/FriendMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Characters.h"
#include "server/game/Friends.h"

#include <algorithm>

namespace game {
namespace {

using BlockResult = CommunityContactBlockResult;

class Friends : public testing::Test {
protected:
    Friends() { Restart(); }

    // Replaces the server and logs both players in again, while the folder and all that is stored
    // in it stay. The players go first because they were created with a reference to the server.
    // All events not yet received are lost with them.
    void Restart() {
        for (auto* player : {&mira, &tom})
            player->reset();
        server.reset();
        server.emplace(folder);
        miraId = mira.emplace(*server, "mira").Enter();
        tomId = tom.emplace(*server, "tom").Enter();
    }

    // Returns the latest change and drops the earlier ones. If none has arrived, the result is a
    // default value, which fails the comparison in the test instead of ending it with an
    // exception.
    static FriendBaseParameter ReceiveChange(FieldPlayer& player) {
        const auto changes = player.Receive<FriendDifferenceEvent>();
        return changes.empty() ? FriendBaseParameter() : changes.back().Friend.BaseParam;
    }
    // Returns the ID of the friendship, which is the same for both players. Mira's request has to
    // be finished before Tom sends his, since they use separate connections. Mira's own events are
    // left for the test to receive.
    std::int32_t BecomeFriends() {
        mira->requests.SendFriendAttract(tomId);
        mira->Finish();
        tom->requests.SendFriendAttract(miraId);
        return ReceiveChange(*tom).FriendId;
    }
    std::vector<std::string> GetUnread(FieldPlayer& player, std::int32_t friendId) {
        player.requests.SendFriendUnreadLog(friendId, 100);
        std::vector<std::string> lines;
        // The copy is needed: a loop directly over the TalkList of the temporary result would read
        // a destroyed vector.
        const FriendTalkListEvent answer = player.Receive<FriendTalkListEvent>().at(0);
        for (const FriendTalkParam& talk : answer.TalkList)
            lines.push_back(talk.Message);
        return lines;
    }

    // Members are destroyed in reverse order, so the players leave before the server stops, and
    // the folder goes last.
    TempFolder folder;
    std::optional<RunningServer> server;
    std::optional<FieldPlayer> mira, tom;
    std::int32_t miraId = 0, tomId = 0;
};

TEST_F(Friends, PlayersCanFollowAndUnfollowEachOther) {
    mira->requests.SendFriendAttract(tomId);
    EXPECT_EQ(ReceiveChange(*mira).State, FriendState::Follow);
    EXPECT_EQ(ReceiveChange(*tom).State, FriendState::Follower);
    const std::int32_t id = BecomeFriends();
    EXPECT_EQ(ReceiveChange(*mira).FriendId, id);
    using enum FriendResponse;
    // BecomeFriends has repeated Mira's first request, so a refusal of that one must not be
    // counted below.
    mira->Receive<FriendRefusalEvent>();
    // In this order: a friend already, Mira herself, and an ID that nobody has.
    for (const std::int32_t id : {tomId, miraId, 12345})
        mira->requests.SendFriendAttract(id);
    std::vector<FriendResponse> refusals;
    for (const FriendRefusalEvent& refusal : mira->Receive<FriendRefusalEvent>())
        refusals.push_back(refusal.Response);
    EXPECT_EQ(refusals, (std::vector{AlreadyRegistered, InvalidPartnetId, PartnerIsNotExisting}));

    Restart();
    const FriendCollectionEvent friends = mira->Receive<FriendCollectionEvent>().back();
    ASSERT_EQ(friends.Friends.size(), 1u);
    EXPECT_EQ(friends.Friends[0].BaseParam.State, FriendState::Friend);
    EXPECT_EQ(friends.Friends[0].BaseParam.Name, "tom");
    const std::int32_t friendId = friends.Friends[0].BaseParam.FriendId;
    mira->requests.SendFriendRemove(friendId + 1, tomId);
    EXPECT_EQ(mira->Receive<FriendRefusalEvent>().at(0).Response, InvalidFriendId);
    mira->requests.SendFriendRemove(friendId, tomId);
    // Tom still follows Mira, so the friendship becomes one-sided, seen as Follower by her and as
    // Follow by him. Only when he leaves too do both see Refused.
    EXPECT_EQ(ReceiveChange(*mira).State, FriendState::Follower);
    EXPECT_EQ(ReceiveChange(*tom).State, FriendState::Follow);
    mira->requests.SendFriendTalk(friendId, tomId, "Hey!");
    EXPECT_EQ(mira->Receive<FriendRefusalEvent>().at(0).Response, NoEstablishment);
    tom->requests.SendFriendRemove(friendId, miraId);
    EXPECT_EQ(ReceiveChange(*tom).State, FriendState::Refused);
    EXPECT_EQ(ReceiveChange(*mira).State, FriendState::Refused);
}

TEST_F(Friends, MessagesAreKeptForBothPlayers) {
    const std::int32_t friendId = BecomeFriends();
    for (const char* const line : {"Hello!", "", "Are you <color=#FF0000>there</color>?"})
        mira->requests.SendFriendTalk(friendId, tomId, line);
    // Only the empty line is refused. It doesn't count as unread either, so Tom's second notice,
    // for the third line, says 2.
    EXPECT_EQ(mira->Receive<FriendRefusalEvent>().at(0).Response, FriendResponse::InvalidMessage);
    EXPECT_EQ(tom->Receive<FriendTalkPushNoticeEvent>().at(1).UnreadNumber, 2);
    tom->requests.SendFriendTalk(friendId, miraId, "Yes!"); // a reply marks the messages as read
    EXPECT_EQ(tom->Receive<FriendTalkPushNoticeEvent>().at(0).UnreadNumber, 0);
    for (const char* const line : {"Hello!", "Are you <color=#FF0000>there</color>?"})
        mira->requests.SendFriendTalk(friendId, tomId, line);
    // The server must have handled both messages before it is stopped.
    mira->Finish();

    Restart();
    EXPECT_EQ(tom->Receive<FriendCollectionEvent>().back().Friends.at(0).UnreadNumber, 2);
    // Just the two messages sent after Tom's reply are unread, though the same texts were also
    // sent before it.
    EXPECT_EQ(GetUnread(*tom, friendId), (std::vector<std::string>{"Hello!", "Are you <color=#FF0000>there</color>?"}));
    tom->requests.SendFriendMakeAlreadyRead(friendId);
    EXPECT_TRUE(GetUnread(*tom, friendId).empty());
    // Reads Tom's side of the friendship from the database itself, to show that the count was
    // stored and not only changed in the running server.
    EXPECT_EQ(server::Store(folder / "characters.db").Get(server::friendShelf, tomId, miraId).unread, 0);
    // With a limit of 1, each player gets the newest of the five messages. Its state depends on
    // who asks: Mira wrote it, and Tom has read it.
    for (auto* player : {&mira, &tom}) {
        (*player)->requests.SendFriendPastLog(friendId, DateTime::GetUtcNow().ticks, 1);
        const FriendTalkListEvent past = (*player)->Receive<FriendTalkListEvent>().at(0);
        ASSERT_EQ(past.TalkList.size(), 1u);
        EXPECT_EQ(past.TalkList[0].Message, "Are you <color=#FF0000>there</color>?");
        EXPECT_EQ(past.TalkList[0].readState,
                  player == &mira ? FriendTalkParam::ReadState::IsSpeaker : FriendTalkParam::ReadState::IsAlreadyRead);
    }
    tom->requests.SendFriendUnreadLog(friendId + 1, 100); // a conversation of other players
    EXPECT_EQ(tom->Receive<FriendRefusalEvent>().at(0).Response, FriendResponse::InvalidFriendId);
}

TEST_F(Friends, MessagesOfBlockedPlayersAreHidden) {
    const std::int32_t friendId = BecomeFriends();
    // Drops what is left from becoming friends, so that the next change Tom receives comes from
    // being blocked.
    ReceiveChange(*tom);
    mira->requests.SendCommunityContactBlockBlock(tomId);
    mira->requests.SendCommunityContactBlockBlock(tomId);
    mira->requests.SendCommunityContactBlockBlock(12345);
    std::vector<BlockResult> results;
    for (const CommunityContactBlockEvent& answer : mira->Receive<CommunityContactBlockEvent>())
        if (answer.Operation == CommunityContactBlockOperationCode::Block)
            results.push_back(answer.Result);
    EXPECT_EQ(results, (std::vector{BlockResult::Success, BlockResult::AlreadyRegisteredBlockList,
                                    BlockResult::InvalidCharacterId}));
    // Blocking ends the friendship for Tom as well.
    EXPECT_EQ(ReceiveChange(*tom).State, FriendState::Refused);

    Restart();
    EXPECT_EQ(mira->Receive<CommunityContactBlockEvent>().at(0).CharacterList.at(0).characterName, "tom");
    tom->requests.SendFriendAttract(miraId);
    tom->requests.SendFriendTalk(friendId, miraId, "Hey!");
    tom->requests.SendChat(ChatType::Say, "Hey!", 0);
    tom->requests.SendChat(ChatType::Tell, "Hey!", miraId);
    // The follow request and the friend message are refused, whereas the two chat messages are
    // dropped without a refusal.
    EXPECT_EQ(tom->Receive<FriendRefusalEvent>().size(), 2u);
    EXPECT_TRUE(mira->Receive<ChatEvent>().empty());
    EXPECT_TRUE(mira->Receive<FriendTalkPushNoticeEvent>().empty());
    mira->requests.SendCommunityContactBlockBlockCancel(tomId);
    mira->Finish();
    tom->requests.SendChat(ChatType::Say, "Hey!", 0);
    tom->Finish();
    // Exactly one message: those sent during the block are not delivered later.
    EXPECT_EQ(mira->Receive<ChatEvent>().size(), 1u);
}

TEST_F(Friends, LeadingPartnerCanReceiveFollowRequests) {
    const std::int32_t partner = tomId + 1; // ID of Tom's partner, the leading character from now on
    tom->requests.ChangeLeaderReq(1);
    tom->Finish();
    mira->heard.clear();
    mira->requests.SendFriendAttract(partner);
    const auto changes = mira->Receive<FriendDifferenceEvent>();
    EXPECT_EQ(
        std::ranges::count(changes, partner, [](const auto& change) { return change.Friend.BaseParam.PartnerId; }),
        1); // the one event with the partner's ID, for which Mira's menu waits
    // The last change names Tom himself, as the friendship belongs to the player and not to the
    // partner who leads. Blocking the partner likewise puts Tom on the list.
    EXPECT_EQ(changes.back().Friend.BaseParam.PartnerId, tomId);
    mira->requests.SendCommunityContactBlockBlock(partner);
    const CommunityContactBlockEvent answer = mira->Receive<CommunityContactBlockEvent>().at(0);
    EXPECT_EQ(answer.Result, BlockResult::Success);
    EXPECT_EQ(answer.CharacterList.at(0).characterId, tomId);
    EXPECT_EQ(answer.CharacterList.at(0).characterName, "tom");
}

// A friend who has been away for a month gets one letter, until the next visit.
class AbsentFriends : public ServiceFixture {};

TEST_F(AbsentFriends, GetOneLetter) {
    // Keeps only the ID, because the player object is removed from the world below.
    const std::int32_t tom = LogIn("tom").id;
    server::Player& mira = LogIn("mira");
    const auto befriend = [&](bool followsBack) {
        server::Friendship friendship;
        friendship.id = 7;
        friendship.follows = true;
        friendship.isFollowed = followsBack;
        mira.Put(server::friendShelf, friendship, tom);
    };
    // Each call replaces Mira's side of the friendship, in which she always follows Tom.
    befriend(true);
    CommunityContactBlockReq request;
    request.Operation = CommunityContactBlockOperationCode::SendComebackMail;
    request.TargetCharacterIds = {tom};
    const auto write = [&] { return Ask<CommunityContactBlockEvent>(mira, request).Result; };
    const auto leaveFor = [&](std::int32_t days) {
        DateTimePacket seen;
        seen.ticksOfUniversalTime = world.GetRealTime().ticks - days * DateTime::TicksPerDay;
        world.store.Put(server::lastSeenShelf, tom, 0, seen);
    };
    leaveFor(40);
    EXPECT_EQ(write(), BlockResult::InvalidCharacterId); // Tom is online
    world.players.erase(world.FindPlayer(tom)->client);
    leaveFor(29);
    EXPECT_EQ(write(), BlockResult::InvalidCharacterId);
    // Thirty days are enough, so the missing follow is the only reason left for the refusal.
    leaveFor(30);
    befriend(false);
    EXPECT_EQ(write(), BlockResult::InvalidCharacterId); // only Mira follows
    befriend(true);
    EXPECT_EQ(write(), BlockResult::Success);
    EXPECT_EQ(write(), BlockResult::AlreadySendComeBackMail);
    // The letter counts as one unread message for Tom, and the refused second attempt added none.
    EXPECT_EQ(world.store.Get(server::friendShelf, tom, mira.id).unread, 1);
    // The clock moves 31 days on and Tom was last seen 30 days ago, which is one day after the
    // first letter, so he may get another.
    now.ticks += 31 * DateTime::TicksPerDay;
    leaveFor(30); // after another visit
    EXPECT_EQ(write(), BlockResult::Success);
}

} // namespace
} // namespace game
