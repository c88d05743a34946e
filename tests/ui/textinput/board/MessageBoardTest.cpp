/*
 * Tests the message board by adding messages and then checking both its stored rows and the text
 * found on the screen. The fixture builds the board with the options of each test and updates it
 * every frame. Stored rows can be read right after AddMessage, while the tests that look at the
 * screen call CalculateList and run some frames first.
 */
#include "engine/canvas/RectTransform.h"
#include "ui/textinput/board/LegacyUIMessageBoard.h"
#include "ui/textinput/chat/ChatFixture.h"
#include "ui/widgets/input/LegacyUIMenuInputNavigation.h"

namespace game {
namespace {

using Sender = UIMessageBoardItemData::SenderType;

class MessageBoard : public ChatFixture {
protected:
    // Has to be called at the start of a test, since the frame update and the destructor use the
    // board without checking that it exists.
    LegacyUIMessageBoard& Create(const UIMessageBoardOptions& options) {
        board.emplace(GetLayer().getTransform(), options, context);
        UpdateEachFrame([this] { board->Update(); });
        return *board;
    }
    ~MessageBoard() override { board->Destroy(); }

    std::optional<LegacyUIMessageBoard> board;
};

TEST_F(MessageBoard, KeepsTheNewestRowsAndShowsTheEnd) {
    Create({.visibleName = true, .visibleTalkDate = true, .itemMax = 20});
    // The board has room for 20 rows, so the first 5 of these 25 are dropped and row 6 gets index
    // 0.
    for (int i = 1; i <= 25; ++i)
        board->AddMessage(
            {.message = "row " + std::to_string(i), .title = "Mia", .senderType = Sender::Other, .senderId = i});
    board->CalculateList();
    driver->Frames(3);
    EXPECT_EQ(board->GetData(0).message, "row 6");
    EXPECT_TRUE(driver->FindText("row 25"));
    EXPECT_TRUE(driver->FindText("Mia : 25"));
    EXPECT_FALSE(driver->FindText("row 6"));
    board->SetScrollPosition(0, 0);
    driver->Frames(3);
    EXPECT_TRUE(driver->FindText("row 6"));
    EXPECT_FALSE(driver->FindText("row 25"));
}

TEST_F(MessageBoard, WrapsLinesAndShowsStamps) {
    Create({});
    // The length is that of the longest line, without its line break: "abc\r\nd" gives 3. A line
    // holds 30 characters, so 31 of them are split into 30 and 1.
    const struct {
        std::string message;
        Sender sender;
        const char *shown, *stamp;
        int lines, length;
    } cases[] = {
        {std::string(31, 'x'), Sender::My, "xxxxxxxxxxxxxxxxxxxxxxxxxxxxxx\nx", "", 2, 30},
        {"a\nbc", Sender::My, "a\nbc", "", 2, 2},
        {"abc\r\nd", Sender::My, "abc\r\nd", "", 2, 3},
        {"/stamp10", Sender::Other, "/stamp10", "ja/stamp10", 1, 8},
        {"/stamp10", Sender::My, "/stamp10", "", 1, 8}, // the player doesn't own this stamp
        {"/stamp99", Sender::Other, "/stamp99", "", 1, 8},
    };
    for (const auto& [message, sender, shown, stamp, lines, length] : cases) {
        board->ClearData();
        board->AddMessage({.message = message, .senderType = sender});
        const UIMessageBoardItemData& data = board->GetData(0);
        EXPECT_EQ(data.message, shown);
        EXPECT_EQ(data.stampName, stamp);
        EXPECT_EQ(data.messageLineCount, lines);
        EXPECT_EQ(data.messageCount, length);
    }
}

TEST_F(MessageBoard, CursorSkipsSystemLines) {
    using Move = LegacyUIMenuInputNavigationMoveEvent;
    Create({.visibleSystem = true});
    // The rows alternate between system lines and the player's own. Going up 15 times from row 19
    // leads to row 4 only if the "day" lines don't count as steps.
    for (int i = 0; i < 20; ++i) {
        board->AddMessage({.message = "day " + std::to_string(i)});
        board->AddMessage({.message = "row " + std::to_string(i), .senderType = Sender::My});
    }
    board->CalculateList();
    board->SetListViewDefaultSelectCursorAndScroll();
    driver->Frames(1);
    for (int i = 0; i < 15; ++i)
        board->InputNavigationMove({Move::Direction::Up, {}, false});
    driver->Frames(3);
    EXPECT_TRUE(driver->FindText("row 4")) << "the list follows the cursor";
    EXPECT_FALSE(driver->FindText("row 2"));
    EXPECT_FALSE(driver->FindText("row 19"));
}

} // namespace
} // namespace game
