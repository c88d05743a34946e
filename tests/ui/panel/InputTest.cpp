/*
 * Tests popups that ask for a text or a number. The fixtures open a popup, wait until it is shown,
 * and keep a pointer to its input part; tests then tap, type or hold keys and read the value back
 * through the popup. Much depends on who handles a key: an open keyboard, keypad or alert takes it
 * first, and the popup must not react to the same key.
 */
#include "engine/input/KeyCode.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/input/UIInputNumber.h"
#include "ui/panel/input/UIInputNumberButtons.h"
#include "ui/panel/input/UIInputTextArea.h"
#include "ui/panel/popup/UIPopupWindow.h"

#include <string_view>

namespace game {
namespace {

using engine::KeyCode;

class InputPopups : public PanelFixture {
protected:
    // Runs before the constructors of the derived fixtures, which already create popups and need
    // the loaded data.
    InputPopups() { LoadForField(); }

    // Takes over the popup and runs 15 frames, so that it has opened before a test taps it.
    void Show(std::shared_ptr<UIPopupWindow> newPopup) {
        popup = UIGlobal::uiManager->instantiateAndAdd(std::move(newPopup));
        driver->Frames(15);
    }
    void TapField() { Tap(popup->getX(), popup->getY()); }
    void Tap(std::int32_t x, std::int32_t y) {
        driver->Tap(ToScreen(x, y));
        driver->Frames(2);
    }

    std::shared_ptr<UIPopupWindow> popup;
};

class TextPopup : public InputPopups {
protected:
    TextPopup() {
        Show(UIPopupWindow::createNewPopupWindowWithForInputText("Guild", "Its name?", "Cancel", "OK"));
        // Points into the popup, which the fixture's shared pointer keeps alive for as long as the
        // test runs.
        area = &popup->getUIInputText();
        area->setEditLength(16);
    }
    void Type(std::string_view text) {
        TapField();
        EXPECT_TRUE(area->isShowingInputTextArea());
        TapField(); // doesn't open a second text field
        driver->Type(text);
        // The Return key and the typed newline arrive together, as with a real keyboard. The
        // newline closes the text field, and the popup must not take the key as its own
        // confirmation.
        driver->HoldKey(KeyCode::Return);
        driver->Type("\n");
        EXPECT_EQ(popup->getInputTextResult(), UIPopupWindow::NONE); // the on-screen keyboard has handled that key
        driver->Frames(2);
        EXPECT_FALSE(area->isShowingInputTextArea());
    }

    UIInputTextArea* area;
};

TEST_F(TextPopup, ShowsTypedTextUpToItsLimit) {
    area->setText("Name");
    // A text that is set is shown in the field but doesn't count as typed, so the input is still
    // empty.
    EXPECT_EQ(area->getInputedText2(), "");
    area->SetDisplayLength(10);
    Type("森の小さな梟たち団");
    // Full-width characters count as two: the display length 10 shows five of them, and the edit
    // length 16 keeps eight of the nine typed.
    EXPECT_EQ(area->getInputedText(), "森の小さな");
    EXPECT_EQ(area->getInputedText2(), "森の小さな梟たち");
    Type("Owls");
    EXPECT_EQ(area->getInputedText2(), "Owls");
    // Before this call, typing replaced the previous text, as "Owls" did. Afterwards, " 2" is
    // added to it.
    area->SetSuspendInput(true);
    Type(" 2");
    EXPECT_EQ(area->getInputedText(), "Owls 2");
    // The text field is closed now, so the same key reaches the popup and confirms it.
    driver->HoldKey(KeyCode::Return);
    driver->Frames(1);
    EXPECT_EQ(popup->getInputTextResult(), UIPopupWindow::YES);
}

class NumberPopup : public InputPopups {
protected:
    NumberPopup() {
        auto newPopup = UIPopupWindow::createNewPopupWindowForInputNumber("Buy", "How many?", "Cancel", "OK");
        newPopup->setInputedNumberLimit(1, 99);
        newPopup->setInputedNumber(7);
        // Stays valid after the move below, which passes on the shared pointer and leaves the
        // popup where it is.
        number = &newPopup->getUIInputNumber();
        Show(std::move(newPopup));
    }
    // Keys are 140 apart across and 64 apart down, starting 212 left of and 80 below the number.
    // Row 2, column 1 is at (x - 72, y + 208), which is the key 2.
    void TapKey(std::int32_t row, std::int32_t column) {
        Tap(number->getX() - 212 + 140 * column, number->getY() + 80 + 64 * row);
    }
    void Press(KeyCode key) {
        driver->HoldKey(key);
        driver->Frames(1);
        popup->getInputNumberResult(); // lets the popup handle the keys
        driver->ReleaseKey(key);
        driver->Frames(1);
    }

    UIInputNumber* number;
};

TEST_F(NumberPopup, LimitsTypedNumbers) {
    TapField();
    EXPECT_TRUE(number->isShowingInputNumberButtons());
    // Row 2 holds 1, 2 and 3, and digits are appended: 1, then 12, then 123, which exceeds the
    // limit, is cut to 99 and raises the alert.
    for (const auto& [column, shown] : {std::pair{0, 1}, {1, 12}, {2, 99}}) {
        EXPECT_FALSE(number->isShowingAlert());
        TapKey(2, column);
        EXPECT_EQ(popup->getInputedNumber(), shown);
    }
    EXPECT_TRUE(number->isShowingAlert());
    driver->Frames(15);
    Press(KeyCode::Escape); // only closes the alert
    EXPECT_FALSE(number->isShowingAlert());
    EXPECT_TRUE(number->isShowingInputNumberButtons());
    TapKey(3, 3);
    EXPECT_FALSE(number->isShowingInputNumberButtons());
    EXPECT_EQ(popup->getInputedNumber(), 99);
}

TEST_F(NumberPopup, TakesTypedDigits) {
    TapField();
    // 4 followed by 20 would be 420, so the number becomes 99 and the alert opens. The 1 typed
    // after that is dropped.
    for (const auto& [typed, shown] : {std::pair{"4", 4}, {"20", 99}, {"1", 99}}) {
        driver->Type(typed);
        driver->Frames(2);
        EXPECT_EQ(popup->getInputedNumber(), shown);
    }
    EXPECT_TRUE(number->isShowingAlert()); // which keeps the last digit from the keypad
    driver->Frames(15);
    Press(KeyCode::Escape);
    // Backspace removes the last digit, 99 to 9, now that the alert is closed.
    driver->Type("\b");
    driver->Frames(1);
    EXPECT_EQ(popup->getInputedNumber(), 9);
    driver->HoldKey(KeyCode::Return);
    driver->Type("\n");
    driver->Frames(1);
    EXPECT_FALSE(number->isShowingInputNumberButtons());
    EXPECT_EQ(popup->getInputNumberResult(), UIPopupWindow::NONE); // the window doesn't receive that key
}

TEST_F(NumberPopup, CancelKeepsThePreviousNumber) {
    TapField();
    // Opening the keypad starts a new entry, which reads as the minimum 1 until a digit is typed.
    // The 7 is kept aside for cancelling.
    EXPECT_EQ(popup->getInputedNumber(), 1);
    TapKey(0, 1);
    EXPECT_EQ(popup->getInputedNumber(), 8);
    driver->PressKey(KeyCode::Escape);
    EXPECT_FALSE(number->isShowingInputNumberButtons());
    EXPECT_EQ(popup->getInputedNumber(), 7);
}

TEST_F(NumberPopup, ButtonsAndKeysChangeTheNumber) {
    number->SetInputControlTargetForPlusMinusButton(true, true);
    driver->Frames(2);
    // The plus and minus buttons are 168 to the right and left of the number.
    const std::int32_t x = number->getX(), y = number->getY(), aside = 152 + 16;
    popup->setInputedNumber(98);
    Tap(x + aside, y);
    EXPECT_EQ(popup->getInputedNumber(), 99);
    // Single taps wrap around at the limits, from 99 to 1 and back. Holding the button doesn't
    // wrap.
    Tap(x + aside, y);
    EXPECT_EQ(popup->getInputedNumber(), 1);
    Tap(x - aside, y);
    EXPECT_EQ(popup->getInputedNumber(), 99);
    driver->Press(ToScreen(x - aside, y));
    driver->Frames(300);
    EXPECT_EQ(popup->getInputedNumber(), 1); // holding the button stops at the minimum
    driver->Release(ToScreen(x - aside, y));
    driver->Frames(2);

    // Up and down change the number by 10, right by 1. The last step would give 2 - 10 = -8 and
    // stops at 1, so keys don't wrap either.
    for (const auto& [key, result] : {std::pair{KeyCode::UpArrow, 11},
                                      {KeyCode::RightArrow, 12},
                                      {KeyCode::DownArrow, 2},
                                      {KeyCode::DownArrow, 1}}) {
        Press(key);
        EXPECT_EQ(popup->getInputedNumber(), result);
    }
    Press(KeyCode::G); // opens the keypad
    for (const KeyCode key : {KeyCode::RightArrow, KeyCode::RightArrow, KeyCode::Return, KeyCode::LeftArrow}) {
        Press(key); // moves to 7 and to 8, enters 8, and moves back
        driver->Frames(1);
    }
    EXPECT_EQ(popup->getInputedNumber(), 8);
    driver->Type("5");
    driver->Type("\n"); // confirms the number, instead of the selected key
    driver->Frames(1);
    EXPECT_FALSE(number->isShowingInputNumberButtons());
    EXPECT_EQ(popup->getInputedNumber(), 85);
}

TEST_F(NumberPopup, FormatsNumbers) {
    // The fixture's limit of 99 has to be raised first, or 12345 would be out of range.
    popup->setInputedNumberLimit(0, 1'000'000);
    popup->setInputedNumber(12345);
    driver->Frames(1);
    EXPECT_TRUE(driver->FindText("12,345"));
    // Sets the least number of digits, filled up with zeros: 7 is shown as "007".
    number->setFillDegit(3);
    popup->setInputedNumber(7);
    driver->Frames(1);
    EXPECT_TRUE(driver->FindText("007"));
}

} // namespace
} // namespace game
