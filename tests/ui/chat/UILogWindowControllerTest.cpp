/*
 * Tests the chat log window, first on a bare message list and then in an opened chat. In the
 * fixture, `Say` types into the real input view, the controller's requests end up in `server`, and
 * its calls to the field are recorded in `heard` and `counted`. `AddChatData` hands a message back
 * to the controller, which puts it into the log in the global save data. `TakeLines` empties that
 * log, so each comparison covers what has happened since the previous one.
 */
#include "character/runtime/Character.h"
#include "core/const/msgno/CommonMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/PartyMenuMsgNo.h"
#include "engine/canvas/RectTransform.h"
#include "net/command/RequestReceiver.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/social/ChatMessages.h"
#include "ui/chat/UILogWindowController.h"
#include "ui/panel/popup/UIPopupWindow.h"
#include "ui/textinput/chat/ChatFixture.h"
#include "ui/textinput/chat/IChatField.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"

namespace game {
namespace {

using Lines = std::vector<std::string>;

TEST(UILogWindowController, CutsMessagesIntoLines) {
    const std::string forty(40, 'x');
    // A line holds 40 narrow characters. A wide one no longer fits after 39, while the variation
    // selector U+FE0F takes no room after 40. A word that doesn't fit moves down whole: 34 letters
    // and a space leave 5 places, too few for the 7 of "anyone?". Empty lines inside a message
    // vanish, but a final line break adds one. Text ends at a null character, and if that comes
    // first there is no line at all, unlike for an empty string.
    const std::pair<std::string, Lines> cases[] = {
        {"", {""}},
        {"hello", {"hello"}},
        {"a\r\nb\n\nc", {"a", "b", "c"}},
        {"a\n", {"a", ""}},
        {forty + "x", {forty, "x"}},
        {forty + "\nx", {forty, "x"}},
        {forty.substr(1) + "森の", {forty.substr(1), "森の"}},
        {forty + "\uFE0F", {forty + "\uFE0F"}},
        {forty.substr(6) + " anyone?", {forty.substr(6) + " ", "anyone?"}},
        {std::string("ab\0cd", 5), {"ab"}},
        {std::string("\0cd", 3), {}},
    };
    for (const auto& [text, lines] : cases) {
        ChatMessageList list;
        // The controller is a temporary, but the lines remain because it writes to the list it was
        // given.
        UILogWindowController(list).AddSystemLogMessage(text);
        Lines found;
        for (const LogWindowMessage& record : list.records)
            found.push_back(record.msg);
        EXPECT_EQ(found, lines) << text;
    }
}

TEST(UILogWindowController, KeepsTheNewestLines) {
    ChatMessageList list;
    UILogWindowController log(list);
    log.AddMessage({.msg = "hello", .speakType = ChatType::Say});
    for (int i = 0; i < 101; ++i)
        log.AddSystemLogMessage(std::to_string(i));
    // The list held 102 messages in total and lost one. Stops the test here on failure, as the
    // next lines index into the list.
    ASSERT_EQ(list.records.size(), 101u);
    // The oldest message survives and system line "0" is dropped, so system lines have a limit of
    // 100 to themselves and don't push out what players say.
    EXPECT_EQ(list.records[0].msg, "hello");
    EXPECT_EQ(list.records[1].msg, "1");
}

// Opens the chat, and implements `IChatField` as a mock that records its calls.
class FieldChat : public ChatFixture, public IChatField {
protected:
    // Connects the field and the send buffer before showing the window. The speak type starts as
    // `Say`, which is why tests that don't change it expect a `ChatReq`.
    FieldChat() {
        GlobalData::saveData->configData.SetSoftwareKeyboardEnabled(false);
        GlobalData::saveData->configData.SetChatSpeakType(ChatType::Say);
        leader->SetNetworkId(7);
        chat = Open<UILogWindowController>(context);
        chat->SetField(*this);
        chat->SetSendBuffer(server.requests);
        chat->Show(true);
        driver->Frames(2);
    }
    // Goes through the input view like a player would: it starts the input, waits for the view,
    // types and confirms.
    void Say(std::string_view text) {
        chat->StartChatInput();
        driver->Frames(2);
        // `at` throws if no input view has appeared, which fails the test instead of reading past
        // the end.
        auto* const view = GetLayer().getTransform().GetObject().GetComponentsInChildren<LegacyUIInputView>().at(0);
        view->ClearText(); // clears the rejected message
        view->AddInputText(text);
        view->Enter();
        driver->Frames(2);
    }
    Lines TakeLines() {
        Lines lines;
        // Takes the records out of the log and leaves it empty. The temporary lives until the loop
        // ends.
        for (const LogWindowMessage& line : std::exchange(GlobalData::saveData->chatLogMessages.records, {}))
            lines.push_back(line.msg);
        return lines;
    }
    void TapStatusButton() { TapAt(ToScreen(1280 - 124, 720 - 46)); }

    const std::shared_ptr<Character>& GetLeaderCharacter() const override { return leader; }
    void AddChatData(std::int32_t characterId, std::string_view, std::string_view message, ChatType chatType, bool,
                     std::int64_t, float) override {
        chat->AddMessage({.characterId = characterId, .msg = std::string(message), .speakType = chatType});
    }
    // Writes to the same string as `StartPartnerAction`, so the order of the calls can be checked
    // too.
    void StartEmotion(const std::shared_ptr<Character>&, const EmotionData& emotion) override {
        heard += "emotion " + std::to_string(emotion.id) + "|";
    }
    void StartPartnerAction(PartnerActionTrigger, std::int32_t argument) override {
        heard += "partner " + std::to_string(argument) + "|";
    }
    // Adds up the counts of all categories.
    void CountProgress(MissionAchievementMissionCategory, std::int32_t count) override { counted += count; }
    bool IsCasinoRun() const override { return inCasino; }

    std::string heard;
    int counted = 0;
    bool inCasino = false;
    // Has to be a member because `GetLeaderCharacter` returns a reference to the pointer itself.
    std::shared_ptr<Character> leader = std::make_shared<Character>(engine::SceneObject::Create("Leader"));
    RequestReceiver server;
    std::shared_ptr<UILogWindowController> chat;
};

TEST_F(FieldChat, SendsToTheSelectedRange) {
    ConfigData& config = GlobalData::saveData->configData;
    // The input has 83 characters and is cut to 80, two spaces and 78 letters. The letters are too
    // long for the rest of the first line, so they start a new one and split into 40 and 38.
    Say("  " + std::string(81, 'x'));
    const std::string sent = "  " + std::string(78, 'x');
    EXPECT_EQ(server.Take<ChatReq>().message, sent);
    EXPECT_EQ(TakeLines(), (Lines{"  ", std::string(40, 'x'), std::string(38, 'x')}));
    // A blank message is neither counted nor logged: the next `TakeLines` finds nothing but the
    // party warning.
    Say("   ");
    EXPECT_EQ(counted, 1);

    config.SetChatSpeakType(ChatType::Party);
    // Without a party the message is replaced by a system line. Setting a party ID below makes the
    // same range work.
    Say("alone");
    EXPECT_EQ(TakeLines(), Lines{GetText(PartyMenuMsgNo{16})});
    user.partyInfo.currentPartyId = 3;
    Say("together");
    EXPECT_EQ(server.Take<ChatAddPartyReq>().Message, "together");
    config.SetChatSpeakType(ChatType::Guild);
    user.activeBondData.activeBondID = 4;
    Say("friends");
    EXPECT_EQ(server.Take<BondTalkReq>().BondId, 4);
    EXPECT_EQ(TakeLines(), (Lines{"together", "friends"}));
    EXPECT_EQ(counted, 3); // the blank and the rejected line don't count
}

TEST_F(FieldChat, BlocksForbiddenWordsAndLockedEmotions) {
    Say("call 0123456789"); // contains a phone number
    EXPECT_EQ(counted, 0);
    // The log splits the warning into lines, so the comparison uses the first line of the text.
    EXPECT_EQ(TakeLines().at(0), GetLine(GetText(CommonMsgNo::COMMON_MSG_ALERT_NG_WORD), 0));
    // Locked commands do nothing visible: they reach neither the field nor the log as ordinary
    // text.
    Say("/emotion3");
    Say("/stamp10");
    EXPECT_EQ(heard, "");
    EXPECT_EQ(TakeLines(), Lines{});
    GlobalData::saveData->configData.SetChatSpeakType(ChatType::Guild);
    Say("/emotion2"); // emotions always use the chat type `Say`
    EXPECT_EQ(heard, "emotion 2|");
    // A `ChatReq` in spite of the guild range, which would otherwise send a `BondTalkReq`.
    EXPECT_EQ(server.Take<ChatReq>().message, "/emotion2");
}

TEST_F(FieldChat, SelectedEmotionsReachThePartner) {
    TapStatusButton();
    TapStatusButton();
    EXPECT_EQ(chat->getChatStatus(), ChangingChatStatus::Emotion);
    TapAt(ToScreen(1280 - 420, 720 - 240));
    EXPECT_EQ(heard, "emotion 1|partner 1|");
    EXPECT_EQ(server.Take<ChatReq>().message, "/emotion1");
    // The command itself goes to the server but doesn't show up in the log.
    EXPECT_EQ(TakeLines(), Lines{});
    TapStatusButton();
    inCasino = true; // emotions are disabled at the tables
    TapStatusButton();
    // These taps end at `Chat`, since the emotion page is skipped while `inCasino` is set.
    TapStatusButton();
    EXPECT_EQ(chat->getChatStatus(), ChangingChatStatus::Chat);
}

TEST_F(FieldChat, HidesWhileAPromptIsOpen) {
    const auto question =
        UIGlobal::uiManager->instantiateAndAdd(UIPopupWindow::createNewPopupWindowWithOK("", "", "OK"));
    driver->Frames(2);
    // This text belongs to the chat window, so finding it tells whether the window is shown.
    EXPECT_FALSE(FindText(FieldMsgNo{11005}));
    question->setDestroyImmediately();
    driver->Frames(2);
    EXPECT_TRUE(FindText(FieldMsgNo{11005}));
}

TEST_F(FieldChat, RestoresItsStateAfterBeingHidden) {
    // True means that input could start now. Hiding the window makes it false and also takes the
    // keyboard focus away.
    EXPECT_TRUE(chat->IsStartChatInput());
    chat->StartChatInput();
    EXPECT_TRUE(chat->HasFocusForKeyboard());
    chat->Show(false);
    EXPECT_FALSE(chat->HasFocusForKeyboard());
    EXPECT_FALSE(chat->IsStartChatInput());
    EXPECT_FALSE(FindText(FieldMsgNo{11005}));
    // Messages that arrive while the window is hidden are kept and appear once it is shown again.
    chat->AddSystemLogMessage("meanwhile");
    driver->Frames(2);
    chat->Show(true);
    driver->Frames(1);
    EXPECT_TRUE(FindText(FieldMsgNo{11005}));
    EXPECT_EQ(chat->getChatStatus(), ChangingChatStatus::Chat);
    // The search sees the raw text of the label, so the colour tags of a system line are part of
    // it.
    EXPECT_TRUE(driver->FindText("<color=#f0a27c>meanwhile</color>"));
    chat->Close();
    EXPECT_FALSE(FindText(FieldMsgNo{11005}));
    chat->Reopen();
    EXPECT_EQ(chat->getChatStatus(), ChangingChatStatus::Chat);
    chat->Close();
    // Changed while the window is closed, because `Reopen` is what reads it.
    GlobalData::saveData->configData.SetChatLogWindowVisibleStartup(false);
    chat->Reopen(); // restores the saved state: minimised
    EXPECT_EQ(chat->getChatStatus(), ChangingChatStatus::Minimum);
}

} // namespace
} // namespace game
