#include "net/EventPacketQueue.h"
#include "net/message/ConnectionMessages.h"

#include <memory>
#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(EventPacketQueue, LosesOnlyTheBrokenEvent) {
    // A single delivery contains a move of object 300, a truncated move event, and the first event again.
    const auto bytes = std::make_shared<const std::vector<std::uint8_t>>(
        std::vector<std::uint8_t>{111, 1, 0, 30, 2, 44, 1, 111, 1, 0, 30, 2, 44, 111, 1, 0, 30, 2, 44, 1});
    EventPacketQueue queue;
    queue.Add({bytes, 0, 7});
    queue.Add({bytes, 7, 6});
    queue.Add({bytes, 13, 7});

    bool error = false;
    EXPECT_FALSE(queue.PopEventPacket<PingEvent>(error)); // another event comes first
    EXPECT_EQ(queue.PeekEventPacket<MoveEvent>()->objectId, 300);
    EXPECT_EQ(queue.EventList().size(), 3u);
    EXPECT_EQ(queue.PopEventPacket<MoveEvent>(error)->objectId, 300);
    EXPECT_FALSE(error);
    EXPECT_FALSE(queue.PopEventPacket2<MoveEvent>(error));
    EXPECT_TRUE(error);
    EXPECT_EQ(queue.PopEventPacket2<MoveEvent>(error)->objectId, 300);
    EXPECT_EQ(queue.PeekEventCode(), EventCode{});
    EXPECT_FALSE(queue.PopEvent());
}

} // namespace
} // namespace game
