/*
 * Plays gamepad and keyboard input through the driver and checks the pad data that the input
 * manager derives from it. Frames last an eighth of a second, which turns the repeat delays into
 * whole frames. The last test asks the device profiles directly and needs no engine.
 */
#include "engine/input/KeyCode.h"
#include "platform/input/InputDevice.h"
#include "platform/input/InputManager.h"
#include "platform/input/RunningInput.h"

#include <vector>

namespace game {
namespace {

using engine::GetJoystickKey;
using engine::KeyCode;

class Pad : public RunningInput {
protected:
    // The base fixture is complete by now, so the pad is plugged into a running engine before each
    // test begins.
    Pad() { driver.PlugIn("Broadcom Bluetooth HID pad"); }
    const PadData& Data() const { return InputManager::GetPad(0); }
};

TEST_F(Pad, ReportsPressesAndRepeatsWhatIsHeld) {
    driver.HoldKey(GetJoystickKey(1, 1));
    driver.Frames(1);
    // A press is reported as down for one frame; from then on the button appears in hold.
    EXPECT_EQ(Data().down, PadButton::Circle);
    std::vector<PadButton> repeats;
    for (int frame = 0; frame < 6; ++frame) {
        driver.Frames(1);
        EXPECT_EQ(Data().down, PadButton::None);
        repeats.push_back(Data().repDown);
    }
    const PadButton none = PadButton::None, circle = PadButton::Circle;
    // The first repeat comes on the third frame after the press, 0.375 s later, and then one
    // follows every frame.
    EXPECT_EQ(repeats, (std::vector{none, none, circle, circle, circle, circle}));

    driver.HoldKey(GetJoystickKey(1, 0)); // only the new press is reported, and both repeat delays restart
    driver.Frames(1);
    EXPECT_EQ(Data().repDown, PadButton::Cross);
    driver.Frames(1);
    // Circle was repeating until now, but the new press makes it wait again as well.
    EXPECT_EQ(Data().repDown, none);
    EXPECT_EQ(Data().hold, circle | PadButton::Cross);
}

TEST_F(Pad, ReleasesButtonsWhenDisconnected) {
    driver.HoldKey(GetJoystickKey(1, 1));
    driver.PushAxis(0, 1);
    driver.Frames(2);
    EXPECT_EQ(Data().hold, PadButton::Circle);
    // The test never releases the button or the stick; losing the pad has to do both, and to
    // report the release as up.
    driver.PullOut();
    driver.Frames(1);
    EXPECT_EQ(Data().up, PadButton::Circle);
    EXPECT_EQ(Data().hold, PadButton::None);
    EXPECT_EQ(Data().analogLeft, engine::Vector2());
}

TEST_F(Pad, ReadsSticksAndDPad) {
    // The stick ignores values up to 0.2 and stretches the rest, so 0.6 becomes (0.6 - 0.2) / 0.8
    // = 0.5, and its vertical axis is turned round. The directional pad has no such dead zone:
    // 0.01 already counts as Up.
    const struct {
        std::int32_t axis;
        float value;
        engine::Vector2 left;
        PadButton held;
    } cases[] = {
        {0, 0.6f, {0.5f, 0}, PadButton::None}, {0, 0.2f, {0, 0}, PadButton::None}, {1, 1, {0, -1}, PadButton::None},
        {5, 0.01f, {0, 0}, PadButton::Up},     {5, -1, {0, 0}, PadButton::Down},   {4, -1, {0, 0}, PadButton::Left},
    };
    for (const auto& [axis, value, left, held] : cases) {
        driver.PushAxis(axis, value);
        driver.Frames(1);
        EXPECT_NEAR(Data().analogLeft.x, left.x, 1e-6) << axis;
        EXPECT_NEAR(Data().analogLeft.y, left.y, 1e-6) << axis;
        EXPECT_EQ(Data().hold, held) << axis;
        // Back to the centre, so that the next case starts without input from this one.
        driver.PushAxis(axis, 0);
        driver.Frames(1);
    }
}

// In this mode one key presses a button and another releases it. W is let go at once, yet Up stays
// held until E arrives.
TEST_F(Pad, KeepsICadeButtonsUntilTheirReleaseKey) {
    InputManager::SetMode(0, InputMode::ICade);
    driver.PressKey(KeyCode::W);
    driver.Frames(3);
    EXPECT_EQ(Data().hold, PadButton::Up);
    driver.PressKey(KeyCode::E);
    EXPECT_EQ(Data().hold, PadButton::None);
    driver.PressKey(KeyCode::W);
    // Changing the mode clears held buttons at once, since the release key would no longer be
    // understood.
    InputManager::SetMode(0, InputMode::KeyBoard);
    EXPECT_EQ(Data().hold, PadButton::None);
    driver.HoldKey(KeyCode::K);
    driver.Frames(1);
    EXPECT_EQ(Data().down, PadButton::Circle);
}

TEST(InputDeviceProfile, MatchesGamepadByName) {
    EXPECT_TRUE(GenericAndroidProfile().HasJoystickName("Broadcom Bluetooth HID Gamepad"));
    EXPECT_FALSE(GenericAndroidProfile().HasJoystickName("broadcom bluetooth hid"));
    EXPECT_TRUE(XboxOneBluetoothAndroidProfile().HasJoystickName("Xbox Wireless Controller"));
}

} // namespace
} // namespace game
