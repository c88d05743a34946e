/*
 * Checks small pieces of state that the field keeps from server data and player actions: chat
 * messages, treasure maps, a timed ride harvest, ticker messages and the request for a store
 * review. Each test fills plain records or packets by hand and queries the object directly,
 * without a connection or a running field. Time is passed in as a value too, so the results don't
 * depend on the clock. Only the review tests need an engine and share a fixture.
 */
#include "app/GlobalData.h"
#include "charcreate/CharacterCreateType.h"
#include "data/master/MasterDatas.h"
#include "data/master/map/MasterTreasureHuntMapData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/social/ChatMessageList.h"
#include "engine/app/Engine.h"
#include "engine/device/StoreReviewPrompt.h"
#include "field/FieldContext.h"
#include "field/info/RideHarvestInfo.h"
#include "field/info/ServerMessenger.h"
#include "net/message/activity/RideMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(ChatMessages, RemoveOnlyLaterLocalMessages) {
    ChatMessageList list;
    const auto add = [&](ChatType type, std::int64_t msgId, float time) {
        LogWindowMessage& message = list.records.emplace_back();
        message.speakType = type;
        message.msgId = msgId;
        message.talkTime = time;
    };
    // Just one of these five may be removed below. The third has a message id and so isn't local,
    // the fourth has another type, and the second and fifth differ only in their time, on either
    // side of the limit 2.
    add(ChatType::System, 0, 1);
    add(ChatType::System, 0, 2);
    add(ChatType::System, 9, 3);
    add(ChatType::Party, 0, 3);
    add(ChatType::System, 0, 3);
    EXPECT_TRUE(list.RemoveLocalMessage(ChatType::System, 2));
    // Returns false when nothing is left to remove.
    EXPECT_FALSE(list.RemoveLocalMessage(ChatType::System, 2));
    EXPECT_EQ(list.records.size(), 4u);
    EXPECT_TRUE(list.ContainsMessage(ChatType::System, 9));
    EXPECT_FALSE(list.ContainsMessage(ChatType::Party, 9));
    list.RemoveMessage(ChatType::System, 9);
    EXPECT_FALSE(list.ContainsMessage(ChatType::System, 9));
    EXPECT_EQ(list.records.size(), 3u);
}

TEST(TreasureHunt, StartsWhenTheServerHasResponded) {
    MasterDatas masterDatas;
    // Only the maps 5 and 6 exist in the master data, so that 99 can stand for an unknown one
    // further down.
    for (const std::int32_t id : {5, 6}) {
        TreasureHuntMapData& row = masterDatas.masterTreasureHuntMapData->records.emplace_back();
        row.id = id;
    }
    UserData userData;
    ItemDataPacketParameter item;
    item.itemUniqueId = 1;
    item.itemId = 70;
    item.itemStack = 1;
    userData.inventory.bag.maxNum = 10;
    userData.inventory.bag.AddItem(item);

    TreasureHuntInfo info;
    EXPECT_FALSE(info.NeedsTreasureMapChange(70));
    // Reserving just remembers the item. No map is active and the item can't be looked up until
    // ApplyTreasureMap supplies the map id.
    info.ReserveTreasureMapItem(70);
    EXPECT_FALSE(info.IsTreasureMapActive());
    EXPECT_FALSE(info.FindTreasureHuntMapItem(userData));
    info.ApplyTreasureMap(5);
    EXPECT_TRUE(info.IsTreasureMapActive());
    EXPECT_TRUE(info.IsSameTreasureMap(5));
    // The active map belongs to the reserved item 70, so using another 70 changes nothing, but 71
    // would replace it.
    EXPECT_FALSE(info.NeedsTreasureMapChange(70));
    EXPECT_TRUE(info.NeedsTreasureMapChange(71));
    EXPECT_EQ(info.FindTreasureHuntMapData(masterDatas)->id, 5);
    EXPECT_EQ(info.FindTreasureHuntMapItem(userData)->uniqueId, 1);

    // Other maps wait in a queue of their own, which Clear leaves alone. They come out in the
    // order 6, 99, 5.
    for (const std::int32_t id : {6, 99, 5})
        info.AddOtherTreasureMap(id);
    info.Clear();
    EXPECT_FALSE(info.IsTreasureMapActive());
    EXPECT_FALSE(info.FindTreasureHuntMapData(masterDatas));
    EXPECT_EQ(info.PopOtherTreasureMapData(masterDatas)->id, 6);
    // The unknown 99 gives null but is still taken from the queue, so a null result doesn't mean
    // that the queue is empty. HasOtherTreasureMapId tells that.
    EXPECT_FALSE(info.PopOtherTreasureMapData(masterDatas));
    EXPECT_EQ(info.PopOtherTreasureMapData(masterDatas)->id, 5);
    EXPECT_FALSE(info.HasOtherTreasureMapId());
}

TEST(RideHarvest, EndsAtItsTimeLimitInServerTime) {
    CharacterRideEvent event;
    event.RideHarvestRewardItems.resize(2);
    event.RideHarvestCostItems.itemId = 8;
    // The limit is sent in universal time, while the context holds server time, which is nine
    // hours ahead: 3:00 becomes 12:00. The limit itself is already too late, so 11:59:59 passes
    // and 12:00 doesn't.
    event.RideHarvestTimeLimit.ticksOfUniversalTime = DateTime(2026, 12, 23, 3).ticks;
    RideHarvestInfo info;
    info.FromPacket(event);
    EXPECT_EQ(info.getItems.size(), 2u);
    EXPECT_EQ(info.lostItem->itemId, 8);

    FieldContext context;
    context.serverDateTime = DateTime(2026, 12, 23, 11, 59, 59);
    EXPECT_TRUE(info.IsInTimeLimit(context));
    context.serverDateTime = DateTime(2026, 12, 23, 12);
    EXPECT_FALSE(info.IsInTimeLimit(context));
    // Goes back to a time within the limit, so that the next check can fail only because of Clear.
    context.serverDateTime = DateTime(2026, 12, 23, 11);
    info.Clear();
    EXPECT_FALSE(info.IsInTimeLimit(context));
    EXPECT_FALSE(info.lostItem);
}

// Writes each message as its text, type, end and id, for example "b0,50,6 ".
struct Ticker : IServerMessage {
    void AddServerMessage(std::string text, ServerMessageType type, std::int64_t end, std::int32_t id) override {
        log +=
            text + std::to_string(static_cast<int>(type)) + "," + std::to_string(end) + "," + std::to_string(id) + " ";
    }
    std::string log;
};

TEST(ServerMessages, ReachTheTickerWithTheirTypeAndPriority) {
    Ticker ticker;
    ServerMessenger messenger(ticker);
    messenger.setServerMessageForServerSystem("a");
    messenger.setServerMessageForServerSystem("b", 50, 6);
    messenger.setServerMessageForClientTutorial("c");
    messenger.setServerMessageForClientSystem("d");
    // An empty text is passed on like any other and shows up as "3,0,0". Where the caller gives no
    // end or id, 0 arrives.
    messenger.setServerMessageForAssistantRequest("");
    messenger.setServerMessageForCasinoNumbersInformation("f", 70);
    EXPECT_EQ(ticker.log, "a0,0,0 b0,50,6 c1,0,0 d2,0,0 3,0,0 f4,70,0 ");
}

// Replaces the platform's review prompt by one that counts. The prompt holds a reference to the
// fixture's counter, so it mustn't be used once the fixture is gone.
class StoreReviews : public testing::Test {
protected:
    struct Prompt : engine::StoreReviewPrompt {
        explicit Prompt(int& shown) : count(shown) {}
        void RequestReview() override { ++count; }
        int& count;
    };
    StoreReviews() { engine::StoreReviewPrompt::Set(std::make_unique<Prompt>(prompts)); }
    // Returns the total number of prompts so far, not just those of this call.
    int Update() {
        info.Update(saveData);
        return prompts;
    }
    // The count is kept in the save data and not in StoreReviewInfo.
    int CountLooks() const { return saveData.configData.GetStoreReviewData().characterCreateCount; }

    engine::Engine engine{{}};
    int prompts = 0;
    SaveData saveData;
    StoreReviewInfo info;
};

TEST_F(StoreReviews, SecondSalonVisitAsksForAReviewOnce) {
    // Changing the partner's outfit isn't a salon visit and leaves the count at 0.
    info.SetChangeLook(CharacterCreateType::PartnerCoordinate, saveData);
    EXPECT_EQ(CountLooks(), 0);
    info.SetChangeLook(CharacterCreateType::BeautySalonForPlayer, saveData);
    EXPECT_EQ(Update(), 0);
    info.SetChangeLook(CharacterCreateType::BeautySalonForPartner, saveData);
    // The second visit and the panel reward fall into the same Update and still give one prompt.
    info.SetPanelMissionCompleteReward(2);
    EXPECT_EQ(Update(), 1);
    info.SetChangeLook(CharacterCreateType::BeautySalonForPlayer, saveData);
    info.SetPanelMissionCompleteReward(2);
    EXPECT_EQ(Update(), 1);
    // The third visit is no longer counted, as the review has already been requested.
    EXPECT_EQ(CountLooks(), 2);
}

TEST_F(StoreReviews, OnlyJobQuestsAndLaterPanelMissionsAskForAReview) {
    QuestData quest;
    quest.questCategory = QuestCategory::Main;
    info.SetQuestClear(quest);
    // Neither a main quest nor panel 1 is a reason to ask, even when both come before the same
    // Update.
    info.SetPanelMissionCompleteReward(1);
    EXPECT_EQ(Update(), 0);
    quest.questCategory = QuestCategory::Job;
    info.SetQuestClear(quest);
    EXPECT_EQ(Update(), 1);
}

} // namespace
} // namespace game
