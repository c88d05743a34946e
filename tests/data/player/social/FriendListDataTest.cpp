/*
 * Covers what a player's client keeps about other players: friends and followers, talks, and
 * blocked players. In FriendListData the full packet replaces the friends, while the follower
 * packet is merged into them. The same class finds friends who have been away long enough for a
 * comeback campaign, by comparing their InOutTime with the campaign's number of days. Talks and
 * blocked players are small stores with rules for order, duplicates and size.
 */
#include "core/util/DateTime.h"
#include "data/player/social/FriendListData.h"
#include "data/player/social/FriendTalkParamData.h"
#include "data/player/social/UserBlockListData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

FriendParameter MakeFriend(std::int32_t friendId, FriendState state = FriendState::Friend, std::int32_t unread = 0) {
    FriendParameter param;
    param.BaseParam.FriendId = friendId;
    // Differs from the FriendId, so that code mixing up the two ids finds nobody.
    param.BaseParam.PartnerId = 100 + friendId;
    param.BaseParam.State = state;
    param.UnreadNumber = unread;
    return param;
}

TEST(FriendListData, UpdatesFriendsAndFollowers) {
    FriendCollectionEvent all;
    all.Friends = {MakeFriend(1, FriendState::Follow, 3), MakeFriend(2)};
    all.ComeBackSpanTotalDays = 7;
    FriendListData friends;
    friends.FromPacket(all);
    // A packet without the days keeps the 7 known before, and the same friends sent twice don't
    // double the list.
    all.ComeBackSpanTotalDays.reset();
    friends.FromPacket(all);
    EXPECT_EQ(friends.GetComebackSpanTotalDays(), 7);
    EXPECT_FALSE(friends.IsRecvFollowerList());

    FriendCollectionEvent followers;
    // Friend 1 was sent as Follow and becomes Friend here, which makes two friends together with
    // friend 2. Follower 3 is new, so the list grows to 3.
    followers.Friends = {MakeFriend(1), MakeFriend(3, FriendState::Follower, 2)};
    friends.FromPacketForGetFollowerList(followers);
    EXPECT_TRUE(friends.IsRecvFollowerList());
    EXPECT_EQ(friends.GetCount(), 3);
    EXPECT_EQ(friends.GetCountFriend(), 2);
    EXPECT_EQ(friends.GetCountByFriendState({FriendState::Friend, FriendState::Follower}), 3);
    EXPECT_EQ(friends.GetTotalUnreadMsgNum(), 3); // friend 1 keeps the 3 unread messages; followers can't send any
}

TEST(FriendListData, FindsInactiveFriendsForComebackMail) {
    constexpr std::int64_t day = DateTime::TicksPerDay, nineHours = 9 * DateTime::TicksPerHour;
    // The friends' times are in universal time and the server's clock runs nine hours ahead, so
    // this moment is 1000 * day in universal time. Without the conversion friend 2, one tick short
    // of seven days, would count as away long enough.
    const DateTime now(1000 * day + nineHours); // the server's time
    const auto makeAway = [&](std::int32_t friendId, std::int64_t ticks, FriendState state = FriendState::Friend) {
        FriendParameter param = MakeFriend(friendId, state);
        param.InOutTime.ticksOfUniversalTime = 1000 * day - ticks;
        return param;
    };
    FriendListData friends;
    // Friend 1 has been away for exactly seven days, which suffices. Friend 3 has been away longer
    // but is just followed, which excludes it.
    friends.UpdateFriendList(
        {makeAway(1, 7 * day), makeAway(2, 7 * day - 1), makeAway(3, 9 * day, FriendState::Follow)});
    EXPECT_FALSE(friends.IsNoticeComebackCampaign(now)); // no campaign is active
    friends.comebackSpanTotalDays = 7;
    EXPECT_TRUE(friends.IsComebackCampaignTarget(friends.friendList[0], now));
    EXPECT_FALSE(friends.IsComebackCampaignTarget(friends.friendList[1], now));
    EXPECT_FALSE(friends.IsComebackCampaignTarget(friends.friendList[2], now));
    EXPECT_TRUE(friends.IsNoticeComebackCampaign(now));

    CommunityContactBlockEvent sent;
    sent.CharacterList.emplace_back().characterId = 102;
    sent.Result = CommunityContactBlockResult::OutOfPeriod;
    friends.FromPacketForSendComebackMail(sent);
    EXPECT_TRUE(friends.IsNoticeComebackCampaign(now));
    sent.Result = CommunityContactBlockResult::AlreadySendComeBackMail;
    friends.FromPacketForSendComebackMail(sent);
    EXPECT_FALSE(friends.IsNoticeComebackCampaign(now));
}

TEST(FriendTalkParamData, ReturnsTheOldestMessageFirst) {
    FriendTalkParamData talks;
    // Asking for a message that isn't there must not create an entry for the friend, as the next
    // check confirms.
    EXPECT_FALSE(talks.PopData(1).has_value());
    EXPECT_FALSE(talks.IsContains(1));
    for (const std::int64_t id : {10, 11}) {
        FriendTalkParam talk;
        talk.TalkId = id;
        talks.AddData(1, talk);
    }
    // GetLastParam looks at the newest message and leaves it in place, while PopData removes from
    // the other end.
    EXPECT_EQ(talks.GetLastParam(1)->TalkId, 11);
    EXPECT_EQ(talks.PopData(1)->TalkId, 10);
    EXPECT_EQ(talks.PopData(1)->TalkId, 11);
    EXPECT_EQ(talks.GetLastParam(1), nullptr);
}

TEST(UserBlockListData, HoldsEachPlayerOnceUpToTheLimit) {
    UserBlockListData blocks;
    // Halving the numbers 0 to 60 gives the ids 0 to 30, almost all of them twice, so 31 players
    // remain.
    for (int id = 0; id <= 60; ++id)
        blocks.AddBlockData({id / 2, ""});
    EXPECT_EQ(blocks.blockList.size(), 31u);
    for (int id = 0; id <= 60; ++id)
        blocks.AddBlockData({id, ""});
    // 61 different ids were offered, but the list stops at 50.
    EXPECT_EQ(blocks.blockList.size(), 50u);
    CommunityContactBlockEvent event; // the whole list, at each login
    event.CharacterList.emplace_back().characterId = 3;
    blocks.FromPacket(event);
    EXPECT_EQ(blocks.blockList.size(), 1u);
}

} // namespace
} // namespace game
