/*
 * Sends friend requests as logged-in players and checks the events that come back, to the sender
 * as well as to the players concerned. The helpers send one request each through Ask, and the
 * tests then compare the answers, the contact lists or the news that others received. Events
 * gather per player until Receive takes them, so the order of these calls matters: leftovers of an
 * earlier step would be counted with the next one.
 */
#include "core/const/ChatTypes.h"
#include "net/message/StatusMessages.h"
#include "net/message/social/ChatMessages.h"
#include "net/message/social/FriendMessages.h"
#include "server/ServiceFixture.h"
#include "server/game/Friends.h"

namespace game {
namespace {

// Following, unfollowing and writing, also to players who are offline at the moment.
class FriendshipRules : public ServiceFixture {
protected:
    using Player = server::Player;
    using Contacts = std::map<std::string, FriendParameter>; // by name

    // Returns the reason of a refusal, or Success.
    FriendResponse Follow(Player& player, std::int32_t otherId) {
        FriendAttractReq request;
        request.PartnerId = otherId;
        // Drops refusals of earlier requests, as refusals[0] below must belong to this request.
        Receive<FriendRefusalEvent>(player);
        Ask(player, request);
        const auto refusals = Receive<FriendRefusalEvent>(player);
        return refusals.empty() ? FriendResponse::Success : refusals[0].Response;
    }
    void Unfollow(Player& player, std::int32_t otherId) {
        FriendRelationReq request;
        request.PartnerId = otherId;
        // The request also carries the id from the player's own entry for the other one, so this
        // helper is meant for a pair that Follow has linked before.
        request.FriendId = player.Get(server::friendShelf, otherId).id;
        Ask(player, request);
    }
    // Returns the players whom the list of the last login contained.
    Contacts ReceiveFollowed(const Player& player) {
        // The list can arrive in several pages, which are merged by name. A name that occurs twice
        // keeps the later entry, so size() counts different players.
        Contacts contacts;
        for (const FriendCollectionEvent& page : Receive<FriendCollectionEvent>(player))
            for (const FriendParameter& contact : page.Friends)
                contacts[contact.BaseParam.Name] = contact;
        return contacts;
    }
    Contacts ListFollowers(Player& player) {
        // The list of followed players from the login uses the same event type, and would
        // otherwise be mixed with the followers.
        Receive<FriendCollectionEvent>(player);
        FriendCollectionReq request;
        request.Operation = FriendCollectionOperationCode::GetFollowerList;
        Ask(player, request);
        return ReceiveFollowed(player);
    }
    static CommunityContactBlockReq MakeRequest(CommunityContactBlockOperationCode operation,
                                                std::vector<std::int32_t> players) {
        CommunityContactBlockReq request;
        request.Operation = operation;
        request.TargetCharacterIds = std::move(players);
        return request;
    }
};

TEST_F(FriendshipRules, OfflinePlayersCanBeFollowedAndUnfollowed) {
    Player &mira = LogIn("mira"), &lou = LogIn("lou");
    // Tom is held by pointer, as he logs in three times and each LogIn returns the player to use
    // from then on.
    Player* tom = &LogIn("tom");
    const std::int32_t tomId = tom->id;
    LogOut(*tom);
    EXPECT_EQ(Follow(mira, tomId), FriendResponse::Success);
    EXPECT_EQ(Follow(lou, tomId), FriendResponse::Success);
    tom = &LogIn("tom");
    EXPECT_EQ(ListFollowers(*tom).size(), 2u);
    // Tom's own choice must outlast the moment when Mira and Lou unfollow him.
    EXPECT_EQ(Follow(*tom, mira.id), FriendResponse::Success);
    LogOut(*tom);
    Unfollow(mira, tomId);
    Unfollow(lou, tomId);
    tom = &LogIn("tom");
    // This must come before ListFollowers, which discards the list of the login.
    const Contacts followed = ReceiveFollowed(*tom);
    ASSERT_EQ(followed.size(), 1u);
    EXPECT_EQ(followed.at("mira").BaseParam.State, FriendState::Follow);
    EXPECT_TRUE(ListFollowers(*tom).empty());
}

TEST_F(FriendshipRules, SamePlayerIsFollowedOnlyOncePerCooldown) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom"), &lou = LogIn("lou");
    EXPECT_EQ(Follow(mira, tom.id), FriendResponse::Success);
    Unfollow(mira, tom.id);
    EXPECT_EQ(Follow(mira, tom.id), FriendResponse::AccessIsBusy);
    // The cooldown belongs to the pair, so Mira can follow Lou at once.
    EXPECT_EQ(Follow(mira, lou.id), FriendResponse::Success);
    seconds += 30;
    EXPECT_EQ(Follow(mira, tom.id), FriendResponse::Success);
}

TEST_F(FriendshipRules, BlockedPlayersCannotBeFollowed) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    using enum CommunityContactBlockOperationCode;
    Ask(mira, MakeRequest(Block, {tom.id}));
    EXPECT_EQ(Follow(mira, tom.id), FriendResponse::Block);
    Ask(mira, MakeRequest(BlockCancel, {tom.id}));
    // The refused attempt has started no cooldown, as this one succeeds without any change of the
    // clock.
    EXPECT_EQ(Follow(mira, tom.id), FriendResponse::Success);
}

TEST_F(FriendshipRules, LinesHaveAtMostSixtyCharacters) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    Follow(mira, tom.id);
    Follow(tom, mira.id);
    FriendTalkReq talk;
    talk.PartnerId = tom.id;
    talk.FriendId = mira.Get(server::friendShelf, tom.id).id;
    // 60 is the last length that is accepted and 61 the first that is refused, so one line arrives
    // and the other causes the refusal.
    for (const std::size_t length : {60u, 61u}) {
        talk.Message = std::string(length, 'a');
        Ask(mira, talk);
    }
    const auto heard = Receive<FriendTalkPushNoticeEvent>(tom);
    ASSERT_EQ(heard.size(), 1u);
    EXPECT_EQ(heard[0].Talk.Message.size(), 60u);
    EXPECT_EQ(Receive<FriendRefusalEvent>(mira).at(0).Response, FriendResponse::InvalidMessage);
}

TEST_F(FriendshipRules, NewsOfAFriendKeepTheUnreadLines) {
    Player &mira = LogIn("mira"), &tom = LogIn("tom");
    Follow(mira, tom.id);
    Follow(tom, mira.id);
    FriendTalkReq talk;
    talk.PartnerId = mira.id;
    // The id comes from Tom's entry, as he is the one who writes.
    talk.FriendId = tom.Get(server::friendShelf, mira.id).id;
    talk.Message = "Hey!";
    for (int i = 0; i < 2; ++i)
        Ask(tom, talk);
    // Drops the news caused by following and writing, so that the two events below are those of
    // the logout and the login.
    Receive<FriendDifferenceEvent>(mira);
    LogOut(tom);
    LogIn("tom");
    const auto news = Receive<FriendDifferenceEvent>(mira);
    ASSERT_EQ(news.size(), 2u);
    for (const FriendDifferenceEvent& event : news)
        EXPECT_EQ(event.Friend.UnreadNumber, 2);
}

TEST_F(FriendshipRules, EachAbsentFriendGetsTheLetter) {
    Player* mira = &LogIn("mira");
    std::vector<std::int32_t> friends;
    for (const char* const name : {"tom", "lou", "ann"}) {
        Player& other = LogIn(name);
        friends.push_back(other.id);
        Follow(*mira, other.id);
        Follow(other, mira->id);
        LogOut(other);
    }
    // Each friend's last visit is now 31 days ago.
    now.ticks += 31 * DateTime::TicksPerDay;
    const auto write = [&](std::vector<std::int32_t> players) {
        return Ask<CommunityContactBlockEvent>(
            *mira, MakeRequest(CommunityContactBlockOperationCode::SendComebackMail, std::move(players)));
    };
    EXPECT_EQ(write({friends[1]}).Result, CommunityContactBlockResult::Success);
    // Lou is friends[1], so this request mixes two friends who still need a letter with one who
    // has already got it.
    const CommunityContactBlockEvent answer = write({friends[0], friends[2], friends[1]});
    EXPECT_EQ(answer.Result, CommunityContactBlockResult::Success); // although Lou already has a letter
    EXPECT_EQ(answer.CharacterList.size(), 3u);
    LogOut(*mira);
    // ReceiveFollowed reads the list that comes with a login, so Mira has to log in again.
    mira = &LogIn("mira");
    const Contacts contacts = ReceiveFollowed(*mira);
    EXPECT_EQ(contacts.size(), 3u);
    for (const auto& [name, contact] : contacts) // the menu lists only friends without a letter
        EXPECT_EQ(contact.ComebackMailSend.value().value, 1) << name;
    // Lou was named in two requests but has one unread line like the others, so the second request
    // added nothing there.
    for (const char* const name : {"tom", "lou", "ann"})
        EXPECT_EQ(ReceiveFollowed(LogIn(name)).at("mira").UnreadNumber, 1) << name;
}

} // namespace
} // namespace game
