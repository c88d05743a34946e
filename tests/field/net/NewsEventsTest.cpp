/*
 * Tests how server events about achievements, the lottery, treasure maps, login bonuses, guild
 * notes, likes and partner actions end up in the context, the user data and the chat log. A test
 * first fills the master tables and message texts it depends on, then passes events in through
 * Receive or by calling receiver directly, and finally compares the resulting state. GoogleTest
 * builds a new fixture for each test, so records and texts added in one test are not there in the
 * next.
 */
#include "character/partner/PartnerAction.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/master/partner/MasterPartnerBigdataData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "field/PartnerTalks.h"
#include "field/info/ServerMessenger.h"
#include "field/map/MapActionPoint.h"
#include "field/map/MapActionPointManager.h"
#include "field/map/TriggerManager.h"
#include "field/map/TriggerVolume.h"
#include "field/net/DispatchFixture.h"
#include "field/quest/QuestManager.h"
#include "net/message/activity/AchievementMessages.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/TradeMessages.h"
#include "net/message/social/CommunityMessages.h"
#include "net/message/social/PartnerMessages.h"

namespace game {
namespace {

using NewsEvents = DispatchTest;

// An ID whose interval has ended is dropped without touching the icon flag, while an ID with no
// interval record counts as active.
TEST_F(NewsEvents, OnlyActiveAchievementsAreAnnounced) {
    MasterAchievementIntervalData& intervals = *masterDatas.masterAchievementIntervalData;
    intervals.records.emplace_back().id = 5;
    intervals.records[0].endTimeIntervalString = "2024/05/07"; // ended yesterday
    // The interval was filled in after the record was added, so the table is saved and loaded
    // again to pass the finished record, with its end time as a string, through the normal
    // loading.
    intervals.LoadBinary(intervals.SaveBinary());
    AchievementInfoEvent event;
    event.AchievementId = 5;
    Receive(event);
    EXPECT_EQ(context.achievementInfoList.GetCount(), 0);
    EXPECT_FALSE(context.updateAchievementNoticeIcon);
    event.AchievementId = 6; // achievement 6 has no time limit
    // The same event goes in twice, so a count of 1 also shows that a repeated ID is not listed
    // again.
    Receive(event, event);
    EXPECT_EQ(context.achievementInfoList.GetCount(), 1);
    EXPECT_TRUE(context.updateAchievementNoticeIcon);
}

TEST_F(NewsEvents, TickerShowsLotteryNumbers) {
    // Keeps just the latest text, so each event's line can be compared by itself.
    struct Ticker : IServerMessage {
        void AddServerMessage(std::string message, ServerMessageType, std::int64_t, std::int32_t) override {
            text = std::move(message);
        }
        std::string text;
    } ticker;
    // The messenger is built on ticker and the field context gets its address, so both must stay
    // alive until the last event has been received.
    ServerMessenger messenger(ticker);
    field.fieldContext.serverMessenger = &messenger;
    messages.casinoMessage = MakeTexts({411, 412});
    const Events& shop = Open(field.sceneList.numbersShopMenu);
    CasinoNumbersEvent event;
    event.Operation = CasinoNumbersOperationCode::NumbersInfomation;
    event.HeldTimes = 8;
    Receive(event);
    // No result numbers are set yet, so text 411 is chosen with HeldTimes as its first word. The
    // second word is empty, which leaves the space at the end.
    EXPECT_EQ(ticker.text, "411 8 ");
    // With numbers present the same operation switches to text 412, and 1, 2 and 3 are joined into
    // the single word 123.
    event.ResultNumber = {1, 2, 3};
    Receive(event);
    EXPECT_EQ(ticker.text, "412 123 ");
    EXPECT_TRUE(shop.empty());
}

// Using another treasure map replaces the current treasure.
TEST_F(NewsEvents, NewTreasureMapReplacesTheCurrentHunt) {
    // The context receives only the addresses of points and triggers, so they are set up before
    // the first event and live to the end of the test.
    FieldResource resources;
    MapActionPointManager points;
    points.Init(resources);
    TriggerManager triggers;
    context.actionPointManager = &points;
    context.triggerManager = &triggers;
    messages.fieldMessage = MakeTexts({910});
    map.mapId = 30;
    for (const std::int32_t id : {1, 2, 3}) {
        auto& spot = masterDatas.masterTreasureHuntMapData->records.emplace_back();
        spot.id = id;
        // Spots 1 and 2 lie on the current map 30, spot 3 on map 40.
        spot.mapId = id == 3 ? 40 : 30;
    }
    // A spot is listed only if it has both an action point and a trigger. A trigger left over
    // without its point would not show here, which is why the trigger count is checked separately.
    const auto getSpots = [&] {
        std::vector<std::int32_t> ids;
        for (const std::int32_t id : {1, 2, 3})
            if (points.treasureHunts.GetById(id) && triggers.GetByIdWithType(id, MapTriggerType::Activation))
                ids.push_back(id);
        return ids;
    };
    using Ids = std::vector<std::int32_t>;
    TreasureHuntEvent event;
    event.Operation = TreasureHuntOperationCode::ChangeTreasureHuntMapID;
    event.Result = TreasureHuntOperationResult::Success;
    // Reserves item 70 + id before the server's answer arrives, so following map 2 makes 72 the
    // current item. The event is captured by reference, so a Result set between two calls applies
    // to the next one.
    const auto follow = [&](std::int32_t id) {
        context.treasureHuntInfo.ReserveTreasureMapItem(70 + id);
        event.TreasureMapId = id;
        Receive(event);
        return getSpots();
    };
    EXPECT_EQ(follow(1), Ids{1});
    EXPECT_EQ(follow(1), Ids{1});
    EXPECT_EQ(triggers.GetCount(), 1);
    EXPECT_EQ(follow(2), Ids{2});
    EXPECT_EQ(context.treasureHuntInfo.currentTreasureMapItemId, 72);
    // A refused change keeps treasure 2 in place, but the reservation of item 71 must still be
    // cleared.
    event.Result = TreasureHuntOperationResult::BagIsFull;
    EXPECT_EQ(follow(1), Ids{2});
    EXPECT_EQ(context.treasureHuntInfo.reservedTreasureMapItemId, 0);
    event.Result = TreasureHuntOperationResult::Success;
    EXPECT_EQ(follow(3), Ids{}); // the treasure is on another map
    EXPECT_EQ(triggers.GetCount(), 0);
}

TEST_F(NewsEvents, PremiumLoginBonusesAreCollectedSeparately) {
    std::vector<LoginBonusParameter> items(3);
    items[0].BonusType = LoginBonusType::VIP;
    items[1].BonusType = LoginBonusType::Monthly;
    items[2].BonusType = LoginBonusType::StoreItem;
    // Sending the same three items again must not double the lists, and the empty update after it
    // must not clear them: the sizes stay at 1 and 2.
    receiver.UpdateLoginBonusItems(items);
    receiver.UpdateLoginBonusItems(items);
    receiver.UpdateLoginBonusItems({});
    EXPECT_EQ(field.loginBonusItems.size(), 1u);
    EXPECT_EQ(field.premiumLoginBonusItems.size(), 2u);
}

TEST_F(NewsEvents, OnlyNotesOfTheActiveGuildCountAsUnread) {
    userData.activeBondData.activeBondID = 4;
    BondNoteMessageInfoEvent note;
    // A note of guild 5 is neither counted nor stored. The list size of 2 at the end comes from
    // the two notes of guild 4 alone.
    note.bondId = 5;
    Receive(note);
    EXPECT_EQ(userData.activeBondData.unReadMsg, 0);
    note.bondId = 4;
    Receive(note, note);
    EXPECT_EQ(userData.activeBondData.unReadMsg, 2);
    EXPECT_EQ(userData.bondTalkParamData.bondTalkParamList.size(), 2u);
}

TEST_F(NewsEvents, LikesNameTheirSenderUnlessBlocked) {
    messages.fieldMessage = MakeTexts({1684});
    userData.blockList.AddBlockData({201, ""});
    userData.inventory.likePoint.money = 30; // equals the total in the events below, so they add no likes
    LikeNotifyEvent like;
    like.TotalPoint = 30;
    like.CountInDay = 20;
    like.SenderName = "Ida";
    like.SenderObjectId = 200;
    receiver.OnRecvLikeNotifyEvent(like);
    like.SenderObjectId = 201; // this sender is out of sight and blocked
    like.SenderName = "";
    receiver.OnRecvLikeNotifyEvent(like);
    // The text is "1684 <x0> <x1>", so the empty sender name leaves two spaces in the second line.
    EXPECT_EQ(TakeLines(ChatCategory::Like), (Lines{"1684 Ida 0", "1684  0"}));
    EXPECT_TRUE(saveData.contactListData.IsContains(200));
    EXPECT_FALSE(saveData.contactListData.IsContains(201));
    // The total is taken over even when the like comes from a blocked sender.
    like.TotalPoint = 31;
    receiver.OnRecvLikeNotifyEvent(like);
    EXPECT_EQ(userData.inventory.likePoint.money, 31);
}

TEST_F(NewsEvents, PartnerActionsAreRestoredFromTheServer) {
    QuestManager quests(context, field.navigateInfo, masterDatas, saveData);
    PartnerTalks talks(field);
    PartnerAction partner(talks, context, quests, field.emotionController);
    field.fieldContext.partnerAction = &partner;
    // A leftover entry for action 1, which the full list from the server must remove. The size of
    // 1 below proves that it replaces the old entries instead of merging with them.
    partner.partnerActionData[1].value = 9;
    ManyPartnerActionsEvent all;
    auto& talk = all.manyAnswers.emplace_back();
    talk.partnerActionId = 2;
    talk.nextSequenceid = 3;
    talk.answer = 1;
    PartnerActionsEvent next;
    next.partnerActionId = 2;
    next.nextSequenceId = 4;
    // The order matters: the full list sets action 2 to value 3 with answer 1, then the single
    // event moves the value on to 4 and must leave the answer alone.
    Receive(all, next);
    ASSERT_EQ(partner.partnerActionData.size(), 1u);
    EXPECT_EQ(partner.partnerActionData[2].value, 4);
    EXPECT_EQ(partner.partnerActionData[2].answer, 1);
    next.partnerActionId = 5; // an action that isn't listed yet
    Receive(next);
    // Indexing can create an entry by itself, as for action 1 above, so the stored actionId is
    // compared and not merely the presence of an entry.
    EXPECT_EQ(partner.partnerActionData[5].actionId, 5);
}

} // namespace
} // namespace game
