/*
 * Tests the chat log: which lines it shows and in which colours, its tabs and badges, its height
 * and its scrolling. Say stores a message in the save data and then passes it to the log, in the
 * same order for every line. The tests read the result from the widget itself, such as the text of
 * its first text component or the size of its images. Heights are counted in lines of 23 pixels.
 */
#include "core/const/msgno/FieldMsgNo.h"
#include "data/player/social/ChatMessageList.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "ui/textinput/chat/ChatFixture.h"
#include "ui/textinput/chat/LegacyUIChatLog.h"
#include "ui/widgets/text/CustomText.h"

namespace game {
namespace {

class ChatLog : public ChatFixture {
protected:
    ChatLog() {
        UpdateEachFrame([this] { log.Update(); });
        log.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Bottom);
        // The chosen range is stored in the settings, where a test can also set it beforehand.
        log.OnChangeChatRange = [](ChatType range) { GlobalData::saveData->configData.SetChatSpeakType(range); };
        // The request is only noted and not granted, so the log doesn't get the new status from
        // here.
        log.OnChangeChatLogStatus = [this](ChangingChatStatus status) { asked = status; };
        log.SetChatLogPosition({}, 0);
    }
    // The default speaker has to be someone other than the leader, because the player's own
    // messages don't cause a badge.
    void Say(ChatType type, std::string text, std::int32_t speaker = 7) {
        auto& records = GlobalData::saveData->chatLogMessages.records;
        records.push_back({.characterId = speaker, .msg = std::move(text), .speakType = type});
        log.AddLog({&records.back(), 1});
    }

    // Returns the log's text without the characters that escape tags in players' messages.
    std::string GetText() {
        std::string text = log.gameObject->GetComponentsInChildren<CustomText>().at(0)->GetText();
        // This is a zero-width space. It takes several bytes in the string, so the loop below
        // erases the size of the mark and not one character.
        const std::string mark = "\u200B";
        for (std::size_t at; (at = text.find(mark)) != text.npos;)
            text.erase(at, mark.size());
        return text;
    }
    // Badges are recognised by their size alone: any active image of 40 by 40 below the log counts
    // as one.
    int CountBadges() {
        int count = 0;
        for (engine::RawImage* image : log.gameObject->GetComponentsInChildren<engine::RawImage>())
            count +=
                image->GetObject().IsActive() && image->GetRectTransform().GetSizeDelta() == engine::Vector2{40, 40};
        return count;
    }
    // Returns the screen position of a point given relative to the window's upper right corner.
    engine::Vector2 At(int x, int y) {
        // The log's position gives the height of its upper edge above the bottom of the screen, so
        // the point follows the log when its height changes. At a height of 640, At(30, 25) is
        // 1205 from the left and 105 from the top.
        return ToScreen(1280 - 295 + 250 - x, 720 - static_cast<int>(log.GetPosition().y) + y);
    }
    // Divides the height of the first child by that of a line and drops the rest: 276 / 23 is 12.
    int GetLines() {
        return static_cast<int>(log.GetTransform()
                                    .GetChild(0)
                                    .GetObject()
                                    .GetComponent<engine::RawImage>()
                                    ->GetRectTransform()
                                    .GetSizeDelta()
                                    .y) /
               23;
    }
    void DragHandle(int up) {
        // Taken once before the drag, since At would give other places as soon as the log grows or
        // shrinks.
        const engine::Vector2 from = At(30, 25);
        driver->Press(from);
        driver->Frames(2);
        // Moves in four steps with a frame after each, as in 11.5, 23, 34.5 and 46 for a way of
        // 46.
        for (int i = 1; i <= 4; ++i) {
            driver->Move(from + engine::Vector2{0, static_cast<float>(up * i) / 4});
            driver->Frames(1);
        }
        driver->Frames(1);
        driver->Release(from + engine::Vector2{0, static_cast<float>(up)});
        driver->Frames(3);
    }

    std::optional<ChangingChatStatus> asked;
    LegacyUIChatLog log{GetLayer().getTransform(), context};
};

// The log keeps 50 lines: of these 60, the numbers 11 to 59 and the system line remain. Tags
// within a message are shown as plain text, and only the colour around it comes from the log.
TEST_F(ChatLog, ShowsTheNewestLinesInTheirColours) {
    for (int i = 1; i <= 59; ++i)
        Say(ChatType::Say, std::to_string(i));
    Say(ChatType::System, "<b> and <color=#000000>");
    const std::string text = GetText();
    EXPECT_TRUE(text.starts_with("11\n12\n"));
    EXPECT_TRUE(text.ends_with("59\n<color=#f0a27c><b> and <color=#000000></color>"));
    GlobalData::saveData->chatLogMessages.records = {{.msg = "psst", .speakType = ChatType::Tell},
                                                     {.msg = "I help", .speakType = ChatType::Guild, .isGm = true}};
    GlobalData::saveData->configData.SetChatFilter(ChatType::Guild, true);
    // Builds the text again from the saved records, so the lines added before are gone. The GM's
    // line gets its own colour instead of the guild's.
    log.UpdateChatLogText();
    EXPECT_EQ(GetText(), "<color=#ffff5f>I help</color>");
}

TEST_F(ChatLog, TabsAndFiltersSelectLines) {
    ConfigData& config = GlobalData::saveData->configData;
    for (const ChatType type : {ChatType::Say, ChatType::Guild, ChatType::Party, ChatType::System})
        config.SetChatFilter(type, false);
    config.SetChatSpeakType(ChatType::Say);
    Say(ChatType::Say, "hello");
    Say(ChatType::Guild, "own", GlobalData::saveData->GetLeader().id);
    driver->Frames(2);
    EXPECT_EQ(CountBadges(), 0);
    // The open tab shows neither of these two lines, yet there is just one badge. Opening the
    // guild's tab removes it.
    Say(ChatType::Guild, "tonight?");
    Say(ChatType::Announce, "news");
    driver->Frames(2);
    EXPECT_EQ(CountBadges(), 1);
    EXPECT_EQ(GetText(), "hello");
    Tap(FieldMsgNo{11002});
    EXPECT_EQ(GetText(), "<color=#4fbebd>own</color>\n<color=#4fbebd>tonight?</color>");
    EXPECT_EQ(CountBadges(), 0);
    Tap(FieldMsgNo{11005});
    Tap(FieldMsgNo{11003});
    EXPECT_TRUE(GetText().ends_with("<color=#ffff00>news</color>"));
}

TEST_F(ChatLog, TheHandleChangesItsHeight) {
    EXPECT_EQ(GetLines(), 12);
    // A drag of 46 is two lines, so 12 become 14. The next one of 22 is less than a line and
    // changes nothing, and ten lines down leave 4.
    DragHandle(46);
    EXPECT_EQ(GetLines(), 14);
    DragHandle(22);
    EXPECT_EQ(GetLines(), 14);
    DragHandle(-10 * 23);
    EXPECT_EQ(GetLines(), 4);
    // Tapping the handle goes from 4 lines to 12 and then to 21. The tap after that asks for the
    // minimum.
    for (const int lines : {12, 21}) {
        TapAt(At(30, 25));
        EXPECT_EQ(GetLines(), lines);
    }
    EXPECT_FALSE(asked);
    TapAt(At(30, 25));
    EXPECT_EQ(asked, ChangingChatStatus::Minimum);
    asked.reset();
    DragHandle(-12 * 23);
    EXPECT_EQ(asked, ChangingChatStatus::Minimum);
}

// The drag makes 12 lines into 17. The open keyboard limits them to 10, but the chosen height is
// remembered and returns afterwards.
TEST_F(ChatLog, ShrinksWhileTheKeyboardIsOpen) {
    DragHandle(5 * 23);
    log.SetChangeStatus(ChangingChatStatus::ShowingKeyboard);
    log.SetChatLogPosition({}, 300);
    EXPECT_EQ(GetLines(), 10);
    // The 10 lines make 230, so the upper edge is at 640.
    EXPECT_EQ(log.GetPosition().y, 300 + 65 + 10 * 23 + 45);
    log.SetChangeStatus(ChangingChatStatus::Chat);
    log.SetChatLogPosition({}, 300);
    EXPECT_EQ(GetLines(), 17);
}

TEST_F(ChatLog, NewLinesDoNotScrollWhileReading) {
    for (int i = 1; i <= 40; ++i)
        Say(ChatType::Say, std::to_string(i));
    driver->Frames(2);
    const auto getBottom = [this] {
        return log.gameObject->GetComponentsInChildren<CustomText>().at(0)->GetTransform().GetPosition().y;
    };
    const float newest = getBottom();
    const engine::Vector2 up = At(30, 100);
    TapAt(up);
    const float line = newest - getBottom();
    EXPECT_GT(line, 0);
    // Waiting keeps the taps apart, because two quick ones would count as a jump instead of two
    // single lines.
    driver->Frames(20);
    TapAt(up);
    driver->Frames(20);
    TapAt(up);
    EXPECT_NEAR(newest - getBottom(), 3 * line, line / 100);
    const float before = getBottom();
    Say(ChatType::Say, "new");
    driver->Frames(2);
    EXPECT_EQ(CountBadges(), 1);
    EXPECT_EQ(getBottom(), before);
    driver->Frames(20);
    TapAt(At(30, 220)); // two taps scroll to the end
    TapAt(At(30, 220));
    EXPECT_EQ(CountBadges(), 0);
    // The text has 41 lines now, still below the limit of 50, so its end is reached one line
    // further than before.
    EXPECT_NEAR(getBottom(), newest + line, line / 100);
}

} // namespace
} // namespace game
