#include "engine/app/Time.h"
#include "net/PendingRequests.h"
#include "net/field/EventFrames.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/InventoryMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

class PendingRequestsOfMenus : public testing::Test {
protected:
    PendingRequestsOfMenus() { engine::Time::Reset(false); }

    static void Pass(int seconds) {
        for (int i = 0; i < 4 * seconds; ++i)
            engine::Time::Begin(0.25f);
    }
    bool Receive(const EventPacketBase& event) { // returns whether menus receive the event
        EventPacketQueue queue;
        AddFrame(queue, WriteEvent(event));
        SerializedEventBytes frame = *queue.PopEvent();
        answers.Receive(frame);
        return frame.isForMenus;
    }

    PendingRequests answers;
};

TEST_F(PendingRequestsOfMenus, MissingResponseDoesNotConsumeTheNextOne) {
    answers.Add(JobListReq());
    Pass(static_cast<int>(PendingRequests::AbandonedTimeout) + 1);
    answers.Abandon(); // the menu has closed, and the player reopens it immediately
    answers.Add(JobListReq());
    EXPECT_TRUE(Receive(JobListEvent()));
}

// An event about a different chest isn't the awaited response. Otherwise the waiting menu would never get its response.
TEST_F(PendingRequestsOfMenus, EventAboutAnotherChestIsNoResponse) {
    InventoryUpdateReq request;
    request.tradeType = TradeType::DropChest;
    request.tradeId = 7;
    answers.Add(request);
    InventoryUpdateEvent answer;
    answer.tradeType = request.tradeType;
    answer.tradeId = 8;
    Receive(answer);
    EXPECT_TRUE(answers.IsResponsePending());
    answer.tradeId = 7;
    Receive(answer);
    EXPECT_FALSE(answers.IsResponsePending());
}

} // namespace
} // namespace game
