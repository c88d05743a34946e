#include "ui/chat/UILogWindowController.h"

#include <gtest/gtest.h>

namespace game {
namespace {

TEST(UILogWindowController, CutsLinesAndKeepsTheNewest) {
    ChatMessageList list;
    UILogWindowController log(list);
    log.AddMessage({.msg = "hello", .speakType = ChatType::Say});
    log.AddSystemLogMessage("\r\nfirst\r\n\r\n" + std::string(41, 'x') + "\n");
    ASSERT_EQ(list.records.size(), 4u);
    EXPECT_EQ(list.records[1].msg, "first");
    EXPECT_EQ(list.records[2].msg, std::string(40, 'x'));
    EXPECT_EQ(list.records[3].msg, "x");
    for (int i = 0; i < 98; ++i)
        log.AddSystemLogMessage(std::to_string(i));
    ASSERT_EQ(list.records.size(), 101u);
    EXPECT_EQ(list.records[0].msg, "hello");
    EXPECT_EQ(list.records[1].msg, std::string(40, 'x'));
}

} // namespace
} // namespace game
