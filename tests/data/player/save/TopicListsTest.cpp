/*
 * Decides which topics may be shown and when a list has to be requested. The three kinds differ in
 * their source: web topics come from a filled list, comeback topics from data about the returning
 * player, and in-game topics from ids matched with a table.
 */
#include "data/master/shop/MasterShopBannerData.h"
#include "data/player/save/TopicLists.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(WebTopicList, DistinguishesUnrequestedFromEmpty) {
    WebTopicList topics;
    // Before there is a list, a topic isn't held back; once the list has been emptied, nothing is
    // left to show.
    EXPECT_TRUE(topics.NeedsShowTopic());
    EXPECT_TRUE(topics.IsShowableTopic(5));
    topics.topicList = {{5, 0, {}, ""}};
    EXPECT_FALSE(topics.IsShowableTopic(6));
    topics.RemoveTopic(5);
    EXPECT_FALSE(topics.NeedsShowTopic());
    // Init asks for a new list but doesn't bring back the permissive state of a new object.
    topics.Init();
    EXPECT_TRUE(topics.NeedsRequest());
    EXPECT_FALSE(topics.NeedsShowTopic());
}

TEST(ComebackTopicList, IsOnlyForReturningPlayers) {
    ComebackTopicList topics;
    topics.Init();
    EXPECT_FALSE(topics.NeedsRequest());
    EXPECT_FALSE(topics.NeedsShowTopic());
    topics.SetTargetInfo(true, 7, 30);
    EXPECT_TRUE(topics.NeedsRequest());
    EXPECT_TRUE(topics.NeedsShowTopic());
    EXPECT_TRUE(topics.IsShowableTopic(7));
    EXPECT_FALSE(topics.IsShowableTopic(8));
}

TEST(InGameTopicList, ListsBannersFromTheTable) {
    MasterInGameAdvertisingData table;
    for (const std::int32_t category : {1, 6, 7}) {
        InGameAdvertisingData& row = table.records.emplace_back();
        row.id = category;
        row.transitionCategory = static_cast<AdvertisingTransitionCategory>(category);
    }
    InGameTopicList topics;
    // Both entries of 7 are kept, so removing it once leaves the later one. 90 and 91 have no row:
    // GetTopicList leaves them out and also erases them from topicList.
    for (const std::int32_t id : {7, 90, 91, 6, 7})
        topics.AddTopic(id);
    topics.RemoveTopic(7);
    const std::vector<WebTopicInfo> banners = topics.GetTopicList(table);
    ASSERT_EQ(banners.size(), 2u);
    EXPECT_EQ(banners[0].transitionCategory, AdvertisingTransitionCategory::StoreReview);
    EXPECT_EQ(banners[1].transitionCategory, AdvertisingTransitionCategory::Gacha);
    EXPECT_EQ(topics.topicList, (std::vector{6, 7}));

    // Without a reservation there is no value; a reserved topic without a row gives a list that is
    // empty.
    EXPECT_FALSE(topics.GetReservedTopicList(table).has_value());
    topics.ReserveTopic(90);
    EXPECT_TRUE(topics.GetReservedTopicList(table)->empty());
}

} // namespace
} // namespace game
