#include "engine/app/Time.h"
#include "net/AwaitedAnswers.h"
#include "net/field/EventFrames.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/InventoryMessages.h"

#include <gtest/gtest.h>

namespace game {
namespace {

class Awaited : public testing::Test {
protected:
    Awaited() { engine::Time::Reset(false); }

    static void Pass(int seconds) {
        for (int i = 0; i < 4 * seconds; ++i)
            engine::Time::Begin(0.25f);
    }
    bool Hear(const EventPacketBase& event) { // returns whether menus receive the event
        EventPacketQueue queue;
        AddFrame(queue, WriteEvent(event));
        SerializedEventBytes frame = *queue.PopEvent();
        answers.Hear(frame);
        return frame.isForMenus;
    }

    AwaitedAnswers answers;
};

TEST_F(Awaited, OneThatNeverComesDoesNotTakeTheNext) {
    answers.Ask(JobListReq());
    Pass(static_cast<int>(AwaitedAnswers::LongestDelay) + 1);
    answers.Abandon(); // the menu has closed, and the player reopens it immediately
    answers.Ask(JobListReq());
    EXPECT_TRUE(Hear(JobListEvent()));
}

// An event about a different chest isn't the awaited response. Otherwise the waiting menu would never get its response.
TEST_F(Awaited, AnotherChestIsNoAnswer) {
    InventoryUpdateReq request;
    request.tradeType = TradeType::DropChest;
    request.tradeId = 7;
    answers.Ask(request);
    InventoryUpdateEvent answer;
    answer.tradeType = request.tradeType;
    answer.tradeId = 8;
    Hear(answer);
    EXPECT_TRUE(answers.IsAnyDue());
    answer.tradeId = 7;
    Hear(answer);
    EXPECT_FALSE(answers.IsAnyDue());
}

} // namespace
} // namespace game
