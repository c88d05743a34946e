/*
 * Tests the chat's input bar, from opening a keyboard to sending texts, stamps and emotions. The
 * fixture plays the part of the bar's owner: when the bar asks for another status, the callback
 * stores it and gives it back through SetStatus. Everything sent is appended to one string with
 * "|" after each entry, so a test can check contents, order and number at once.
 */
#include "core/const/msgno/FieldMsgNo.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/KeyCode.h"
#include "ui/textinput/chat/ChatFixture.h"
#include "ui/textinput/chat/LegacyUIChatInputBar.h"

namespace game {
namespace {

class ChatInputBar : public ChatFixture {
protected:
    ChatInputBar() {
        UpdateEachFrame([this] { bar.Update(); });
        // With this setting off, typed letters become kana. The tests that need the device's
        // keyboard turn it on.
        GlobalData::saveData->configData.SetSoftwareKeyboardEnabled(false);
        bar.EnableChatEmotionButton(true);
        bar.SetEditLength(80);
        bar.SetDisplayLength(30);
        // The result tells the bar whether the text was accepted. After false it keeps the text in
        // its field.
        bar.onAddTextAct = [this](const std::string& text) {
            sent += text + "|";
            return isTaken;
        };
        bar.onAddEmotionAct = [this](std::int32_t id) { sent += "emotion " + std::to_string(id) + "|"; };
        bar.OnChangeStatus = [this](ChangingChatStatus newStatus) { bar.SetStatus(status = newStatus); };
    }
    ~ChatInputBar() override { bar.Destroy(); }
    // Coordinates start at the lower right corner.
    void TapFromCorner(int x, int y) { TapAt(ToScreen(1280 - x, 720 - y)); }
    void TapStatusButton() { TapFromCorner(124, 46); }

    std::string sent;
    bool isTaken = true;
    ChangingChatStatus status = ChangingChatStatus::Chat;
    // As the last member it is destroyed first, while the strings and flags used by its callbacks
    // still exist.
    LegacyUIChatInputBar bar{GetLayer().getTransform(), LegacyUIChatInputBar::ChatMode::Field, context};
};

TEST_F(ChatInputBar, SendsTypedText) {
    TapFromCorner(300, 114);
    EXPECT_EQ(status, ChangingChatStatus::ShowingKeyboard);
    // The two line breaks settle the kana and send them, and the keyboard stays open for the next
    // message.
    driver->Type("yama\n\n");
    driver->Frames(2);
    EXPECT_EQ(sent, "やま|");
    EXPECT_EQ(status, ChangingChatStatus::ShowingKeyboard);
    // These are 14 kana, of which the closed field shows 13. The whole text is sent nevertheless.
    driver->Type("yamayamayamayamayamayamayama");
    driver->Frames(2);
    EXPECT_FALSE(FindText(FieldMsgNo{102}));
    TapFromCorner(300, 20); // closes the keyboard, but keeps the text
    EXPECT_EQ(status, ChangingChatStatus::Chat);
    EXPECT_EQ(sent, "やま|");
    EXPECT_TRUE(driver->FindText("やまやまやまやまやまやまや")) << "is what fits";
    TapFromCorner(85, 114);
    EXPECT_EQ(sent, "やま|やまやまやまやまやまやまやま|");
    EXPECT_TRUE(FindText(FieldMsgNo{101}));
    TapFromCorner(85, 114); // has no effect, as the text field is empty
    EXPECT_EQ(sent, "やま|やまやまやまやまやまやまやま|");
}

// The button leads from chat to stamps, to emotions and back to chat. Without emotions two taps
// are enough to return. A stamp is sent as a text command, but an emotion by its id through its
// own callback.
TEST_F(ChatInputBar, SendsStampsAndEmotions) {
    TapStatusButton();
    EXPECT_EQ(status, ChangingChatStatus::Stamp);
    TapFromCorner(420, 240);
    TapStatusButton();
    EXPECT_EQ(status, ChangingChatStatus::Emotion);
    TapFromCorner(420, 160);
    EXPECT_EQ(sent, "/stamp1|emotion 2|");
    TapStatusButton();
    EXPECT_EQ(status, ChangingChatStatus::Chat);
    bar.EnableChatEmotionButton(false);
    TapStatusButton();
    TapStatusButton();
    EXPECT_EQ(status, ChangingChatStatus::Chat);
}

// The focus is still reported in the first frame after closing and is gone in the second.
TEST_F(ChatInputBar, KeepsKeyboardFocusOneFrameLonger) {
    EXPECT_FALSE(bar.HasFocusForKeyboard());
    bar.OpenKeyboard();
    bar.SetStatus(ChangingChatStatus::ShowingKeyboard);
    driver->Frames(5);
    bar.CloseKeyboard();
    bar.SetStatus(ChangingChatStatus::Chat);
    driver->Frames(1);
    EXPECT_TRUE(bar.HasFocusForKeyboard());
    driver->Frames(1);
    EXPECT_FALSE(bar.HasFocusForKeyboard());
}

TEST_F(ChatInputBar, DeviceKeyboardSendsOnConfirm) {
    GlobalData::saveData->configData.SetSoftwareKeyboardEnabled(true);
    // Cancelling has to come first, as the sent text is never cleared between the rounds. The
    // second round yields "hello" and not "hellohello", so Escape also discards what was typed.
    for (const bool confirms : {false, true}) {
        TapFromCorner(300, 114);
        driver->Type("hello");
        if (confirms)
            driver->Type("\n");
        else
            driver->PressKey(engine::KeyCode::Escape);
        driver->Frames(2);
        EXPECT_EQ(status, ChangingChatStatus::Chat);
        EXPECT_EQ(sent, confirms ? "hello|" : "");
    }
}

TEST_F(ChatInputBar, KeepsUnsentText) {
    GlobalData::saveData->configData.SetSoftwareKeyboardEnabled(true);
    TapFromCorner(300, 114);
    driver->Type("half");
    driver->Frames(2);
    bar.CloseKeyboard(); // a map change also closes the keyboard
    bar.SetStatus(ChangingChatStatus::Chat);
    bar.LocateObjects();
    // The confirmed "halfway" is reported once but refused, so it stays in the field. The first
    // tap below sends it again and empties the field, and the second tap finds nothing to send,
    // which leaves two entries.
    isTaken = false;
    TapFromCorner(300, 114);
    driver->Type("way\n");
    driver->Frames(2);
    EXPECT_TRUE(driver->FindText("halfway"));
    isTaken = true;
    TapFromCorner(85, 114);
    TapFromCorner(85, 114);
    EXPECT_EQ(sent, "halfway|halfway|");
}

} // namespace
} // namespace game
