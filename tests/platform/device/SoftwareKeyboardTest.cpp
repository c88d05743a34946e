/*
 * Drives the on-screen keyboard inside a running engine and checks what the screen that opened it
 * gets to see. The driver types and lets frames pass, the owner component updates the keyboard in
 * its own update and copies the status and text, and the tests compare that copy with the text on
 * display, where | marks the caret.
 */
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"
#include "platform/device/Pasteboard.h"
#include "platform/device/SoftwareKeyboard.h"

#include <gtest/gtest.h>

namespace game {
namespace {

// Represents the screen that has opened the keyboard.
class KeyboardOwner final : public engine::Component {
public:
    // Returns early on None, so the last copy stays and a test can still read Done or Cancel after
    // the keyboard has gone back to None.
    void OnUpdate() override {
        keyboard.Update();
        if (keyboard.GetStatus() == SoftwareKeyboardStatus::None)
            return;
        status = keyboard.GetStatus();
        text = keyboard.GetText();
    }

    SoftwareKeyboard keyboard;
    SoftwareKeyboardStatus status = SoftwareKeyboardStatus::None;
    std::string text;
};

class PhoneKeyboard : public testing::Test {
protected:
    PhoneKeyboard() { engine::SceneObject::Create("Camera").AddComponent<engine::Camera>(); }

    // Declared first because the driver and the owner's object need the engine to exist.
    engine::Engine engine{{}};
    engine::Driver driver{engine};
    KeyboardOwner& owner = engine::SceneObject::Create("Owner").AddComponent<KeyboardOwner>();
    SoftwareKeyboard& keyboard = owner.keyboard;
};

TEST_F(PhoneKeyboard, ReturnsTextWhenConfirmed) {
    keyboard.Open();
    keyboard.SetText("Mira");
    keyboard.Open(); // the keyboard is already open
    // The backspace removes the m again; the tag-like characters must show up as plain text.
    driver.Type("m\bé<b>");
    EXPECT_TRUE(driver.FindText("Miraé<b>|"));
    EXPECT_EQ(owner.status, SoftwareKeyboardStatus::Update);
    // Text being edited stays inside the keyboard until it is confirmed, so the owner still sees
    // what was set.
    EXPECT_EQ(owner.text, "Mira");
    // Four backspaces remove é<b>, é counting as one character, and the line feed confirms.
    driver.Type("\b\b\b\b\n");
    EXPECT_EQ(owner.status, SoftwareKeyboardStatus::Done);
    EXPECT_EQ(owner.text, "Mira");
    driver.Frames(2);
    EXPECT_EQ(keyboard.GetStatus(), SoftwareKeyboardStatus::None);
    EXPECT_EQ(keyboard.GetText(), "Mira");
    EXPECT_FALSE(driver.FindText("Mira|"));
    keyboard.Close();
    EXPECT_EQ(keyboard.GetText(), "");
}

TEST_F(PhoneKeyboard, LimitsTextLength) {
    keyboard.SetMaxLength(5); // counted in half-width characters
    keyboard.Open();
    // Full-width characters count as two: ルビ uses 4 of 5, ー would make 6. Input stops there, so
    // the final a is dropped too, although it would fit.
    driver.Type("ルビーの森a"); // at once, like a pasted text
    EXPECT_TRUE(driver.FindText("ルビ|"));
    driver.Type("ab\n");
    EXPECT_EQ(owner.text, "ルビa");
}

TEST_F(PhoneKeyboard, KeysMoveTheCaretAndOnlyThat) {
    using engine::KeyCode;
    keyboard.SetMaxLength(8);
    keyboard.Open();
    // Uses 4 + 2 = 6 of the 8 places, which leaves room for two more letters.
    driver.Type("Mira明");
    const auto press = [&](KeyCode key) {
        driver.HoldKey(key);
        driver.Frames(1);
        EXPECT_FALSE(engine::Input::IsKeyDown(key) || engine::Input::IsKeyHeld(key)); // menus and the camera use them
        driver.ReleaseKey(key);
        driver.Frames(1);
    };
    press(KeyCode::LeftArrow);
    driver.Type("lla"); // the last letter is too much
    EXPECT_TRUE(driver.FindText("Mirall|明"));
    press(KeyCode::Delete);
    // The first Delete took 明; with nothing behind the caret, this one and the right arrow change
    // nothing.
    press(KeyCode::Delete);
    press(KeyCode::RightArrow);
    driver.Type("\b");
    EXPECT_TRUE(driver.FindText("Miral|"));
    press(KeyCode::Home);
    // At the start of the text the left arrow and the backspace do nothing, then Delete takes the
    // M.
    press(KeyCode::LeftArrow);
    driver.Type("\b");
    press(KeyCode::Delete);
    press(KeyCode::RightArrow);
    EXPECT_TRUE(driver.FindText("i|ral"));
    press(KeyCode::End);
    driver.Type("!\n");
    EXPECT_EQ(owner.text, "iral!");
}

TEST_F(PhoneKeyboard, CancelKeepsThePreviousText) {
    keyboard.Close();
    EXPECT_EQ(keyboard.GetStatus(), SoftwareKeyboardStatus::None);
    keyboard.Open();
    driver.Type("lost");
    // No text was set before opening, so cancelling gives the owner an empty one.
    driver.PressKey(engine::KeyCode::Escape);
    EXPECT_EQ(owner.status, SoftwareKeyboardStatus::Cancel);
    EXPECT_EQ(owner.text, "");
}

TEST_F(PhoneKeyboard, ClipboardStoresText) {
    EXPECT_EQ(Pasteboard::GetText(), "");
    Pasteboard::SetText("ルビー");
    EXPECT_EQ(Pasteboard::GetText(), "ルビー");
}

} // namespace
} // namespace game
