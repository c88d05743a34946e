/*
 * Checks screen size, orientation, safe area and pad buttons on a simulated landscape phone of
 * 2400 x 1080 pixels. The driver plays the device by turning it or changing its insets, and the
 * tests read the outcome from Hardware, Screen or the updater. A new orientation counts for the
 * device size only after Hardware::Resize, so the order of turning, resizing and updating matters.
 */
#include "core/const/ConfigTypes.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/app/Screen.h"
#include "engine/scene/SceneObject.h"
#include "platform/Hardware.h"
#include "platform/device/AndroidSafeArea.h"
#include "platform/device/ScreenOrientationUpdater.h"
#include "platform/input/PadData.h"

#include <gtest/gtest.h>

namespace game {
namespace {

using engine::Screen;
using engine::ScreenOrientation;

class Phone : public testing::Test {
protected:
    // The engine and the driver are members, so they exist before Hardware is initialized and
    // outlive its Terminate call.
    Phone() { Hardware::Initialize({}); }
    ~Phone() override { Hardware::Terminate(); }

    engine::Engine engine{{.width = 2400, .height = 1080}};
    engine::Driver driver{engine};
};

TEST_F(Phone, ResolutionIsOnlyScaledDown) {
    // The width follows from the original size: 720 gives 2400 * 720 / 1080 = 1600. The 1440 after
    // it gives the full 2400 x 1080, so neither the previous resolution is the base nor is the
    // screen ever enlarged.
    const struct {
        std::int32_t height, expectedWidth, expectedHeight;
    } cases[] = {{720, 1600, 720}, {1440, 2400, 1080}, {1080, 2400, 1080}, {270, 600, 270}};
    for (const auto& [height, expectedWidth, expectedHeight] : cases) {
        Hardware::SetResolution(height);
        EXPECT_EQ(Screen::GetWidth(), expectedWidth) << height;
        EXPECT_EQ(Screen::GetHeight(), expectedHeight) << height;
    }
}

TEST_F(Phone, TurnsAndLocksTheScreen) {
    Hardware::SetScreenOrientation(ScreenOrientation::Portrait);
    EXPECT_FALSE(Hardware::IsLandscape());
    EXPECT_TRUE(Hardware::IsDeviceLandscape()); // unchanged until the client has received the new size
    Hardware::Resize();
    EXPECT_EQ(Hardware::GetOriginalScreenSize().height, 2400);
    // With true, the size is given as for landscape, although the screen is upright now.
    EXPECT_EQ(Hardware::GetOriginalScreenSize(true).width, 2400);
    Hardware::SetScreenOrientation(ScreenOrientation::AutoRotation); // the orientation is no longer fixed
    driver.TurnDevice(ScreenOrientation::LandscapeRight);
    EXPECT_TRUE(Hardware::IsScreenOrientationPortrait());

    Hardware::SetScreenAutoRotation(true, true, false, false);
    EXPECT_EQ(Screen::GetOrientation(), ScreenOrientation::LandscapeRight);
    Hardware::SetScreenOrientationLockFlag(true);
    // The turn during the lock isn't lost: the screen stays as it is and follows as soon as the
    // lock is released.
    driver.TurnDevice(ScreenOrientation::LandscapeLeft);
    EXPECT_EQ(Screen::GetOrientation(), ScreenOrientation::LandscapeRight);
    Hardware::SetScreenOrientationLockFlag(false);
    EXPECT_EQ(Screen::GetOrientation(), ScreenOrientation::LandscapeLeft);
}

TEST_F(Phone, SafeAreaExcludesTheCutout) {
    ScreenSafeArea area;
    AndroidSafeArea::Initialize();
    // Update tells whether the area has changed. The first call counts as a change even though
    // there is no cutout yet.
    EXPECT_TRUE(area.Update());
    EXPECT_FALSE(area.Update());
    EXPECT_EQ(area.GetLeft(), 0);
    EXPECT_EQ(area.GetTop(), 0);
    driver.SetSafeInsets(100, 0, 0, 50);
    EXPECT_TRUE(area.Update());
    EXPECT_FALSE(area.Update());
    // The margins are fractions of the screen, not pixels: the left one of the width, the bottom
    // one of the height.
    EXPECT_FLOAT_EQ(area.GetLeft(), 100 / 2400.f);
    EXPECT_FLOAT_EQ(area.GetBottom(), 50 / 1080.f);
    EXPECT_NEAR(area.GetRight(), 0, 1e-6);
    EXPECT_NEAR(area.GetTop(), 0, 1e-6);
    driver.SetSafeInsets(0, 0, 0, 0);
    AndroidSafeArea::Terminate();
}

TEST_F(Phone, SetsTheResolutionAfterRotation) {
    ScreenOrientationUpdater updater;
    // 7 isn't a known orientation type, so nothing is queued and the updater is finished at once.
    updater.AddScreenOrientation(static_cast<ScreenOrientationType>(7), 720);
    EXPECT_TRUE(updater.IsFinished());
    updater.AddScreenOrientation(ScreenOrientationType::SensorPortrait, 720);
    updater.AddScreenResolution(720);
    updater.Update();
    EXPECT_EQ(Screen::GetOrientation(), ScreenOrientation::Portrait);
    // The screen has turned but still has its full size, 1080 being the short side. The resolution
    // has to wait for the Resize call below.
    EXPECT_EQ(Screen::GetWidth(), 1080);
    updater.Update();
    driver.TurnDevice(ScreenOrientation::LandscapeLeft); // this orientation isn't allowed
    EXPECT_EQ(Screen::GetOrientation(), ScreenOrientation::Portrait);
    Hardware::Resize();
    updater.Update();
    EXPECT_TRUE(updater.IsFinished());
    // 720 applies to the short side, which is the width in portrait; the height is 2400 * 720 /
    // 1080 = 1600.
    EXPECT_EQ(Screen::GetWidth(), 720);
    EXPECT_EQ(Screen::GetHeight(), 1600);
}

TEST_F(Phone, ConfirmButtonIsConfigurable) {
    EXPECT_EQ(Hardware::GetPadButtonEnter(), PadButton::Circle);
    Hardware::SetPadButtonEnter(PadButtonMeaning::CrossIsEnter);
    EXPECT_EQ(Hardware::GetPadButtonEnter(), PadButton::Cross);
    // Cancel moves to the button that confirming has given up, so the two never share one here.
    EXPECT_EQ(Hardware::GetPadButtonCancel(), PadButton::Circle);
}

} // namespace
} // namespace game
