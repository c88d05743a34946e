#include "engine/app/Time.h"
#include "net/AwaitedAnswers.h"
#include "net/field/EventFrames.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/activity/RideMessages.h"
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
    bool Hear(const EventPacketBase& event) { // whether a menu does, too
        EventPacketQueue queue;
        AddFrame(queue, WriteEvent(event));
        SerializedEventBytes frame = *queue.PopEvent();
        answers.Hear(frame);
        return frame.isForMenus;
    }

    AwaitedAnswers answers;
};

TEST_F(Awaited, ALongExchangeIsNoSilence) {
    for (int i = 0; i < 3; ++i)
        answers.Ask(JobListReq());
    for (int i = 0; i < 3; ++i) {
        Pass(40);
        EXPECT_FLOAT_EQ(answers.GetWaitingTime(), 40);
        EXPECT_TRUE(Hear(JobListEvent()));
    }
    EXPECT_LT(answers.GetWaitingTime(), 0);
}

TEST_F(Awaited, OneThatIsLeftOutIsMissedWhateverElseIsAnswered) {
    answers.Ask(TraveledWorldMapListReq());
    for (int i = 0; i < 4; ++i) {
        answers.Ask(JobListReq());
        answers.Ask(PingReq());
        Pass(10);
        Hear(JobListEvent());
        Hear(PingEvent());
    }
    EXPECT_FLOAT_EQ(answers.GetWaitingTime(), 40);
}

TEST_F(Awaited, WhoeverSaysAnythingIsNotSilent) {
    answers.Ask(PingReq());
    Pass(40);
    Hear(MoveEvent());
    Pass(30);
    EXPECT_FLOAT_EQ(answers.GetWaitingTime(), 30);
}

// The first part says that the mount is the player's, the second one what it has cost.
TEST_F(Awaited, SomeAnswersHaveTwoParts) {
    CharacterRideReq request;
    request.Operation = CharacterRideOperationCode::OpenRideCharacter;
    CharacterRideEvent answer;
    answer.Operation = request.Operation;
    for (const auto result : {CharacterRideOperationResult::Failure, CharacterRideOperationResult::Success}) {
        answers.Ask(request);
        answer.Result = result;
        EXPECT_TRUE(Hear(answer));
        EXPECT_EQ(answers.GetWaitingTime() >= 0, result == CharacterRideOperationResult::Success);
    }
    InventoryUpdateEvent cost;
    cost.tradeType = TradeType::CharacterRide;
    EXPECT_TRUE(Hear(cost));
    EXPECT_LT(answers.GetWaitingTime(), 0);
}

// The menu that waits would go on waiting.
TEST_F(Awaited, AnotherChestIsNoAnswer) {
    InventoryUpdateReq request;
    request.tradeType = TradeType::DropChest;
    request.tradeId = 7;
    answers.Ask(request);
    InventoryUpdateEvent answer;
    answer.tradeType = request.tradeType;
    answer.tradeId = 8;
    Hear(answer);
    EXPECT_GE(answers.GetWaitingTime(), 0);
    answer.tradeId = 7;
    Hear(answer);
    EXPECT_LT(answers.GetWaitingTime(), 0);
}

} // namespace
} // namespace game
