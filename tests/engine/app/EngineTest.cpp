/*
 * Runs the engine without asking for a window and steers it through a `Driver`, which sends taps,
 * keys, screen sizes and device turns, and advances frames of 0.25 s. A `Listener` component
 * records what a game object would notice in its updates. The tests cover time and quitting,
 * input, resolution and rotation, the opening of URLs, and finding and photographing what is on
 * the screen.
 */
#include "TempFolder.h"
#include "engine/app/Application.h"
#include "engine/app/Driver.h"
#include "engine/app/Engine.h"
#include "engine/app/Screen.h"
#include "engine/app/Time.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Text.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"

#include <optional>

#include <gtest/gtest.h>

namespace engine {
namespace {

// Records the callbacks that a component receives in a frame.
class Listener : public Component {
public:
    void OnUpdate() override {
        typed += Input::GetTypedText();
        // Keys that go down in the same frame are recorded in ascending order of their codes, not
        // in the order of pressing.
        for (int key = 0; key < 330; ++key)
            if (Input::IsKeyDown(static_cast<KeyCode>(key)))
                keys.push_back(key);
        for (int i = 0; i < Input::GetTouchCount(); ++i)
            phases.push_back(Input::GetTouch(i).phase);
    }
    void OnQuit() override { ++quits; }

    std::string typed;
    std::vector<int> keys;
    std::vector<TouchPhase> phases;
    // Static, so that a test can still read the count after the engine has been destroyed.
    static inline int quits = 0;
};

class RunningEngine : public testing::Test {
protected:
    // Optional, so that a test can destroy and restart the engine. It must be declared first,
    // since the driver and the listener are built on it.
    std::optional<Engine> engine{std::in_place, EngineOptions{}};
    Driver driver{*engine, 0.25f};
    Listener& listener = SceneObject::Create("Listener").AddComponent<Listener>();
};

TEST_F(RunningEngine, TimeAdvancesOnlyByTheGivenSteps) {
    driver.Frames(4);
    EXPECT_EQ(Time::GetFrameCount(), 4);
    EXPECT_EQ(Time::GetRealSinceStart(), 1);
    Listener::quits = 0;
    Application::Quit();
    // After a quit request, further frames are not run, so the count stays at 4.
    driver.Frames(4);
    EXPECT_EQ(Time::GetFrameCount(), 4);
    // By the time the engine is gone, the listener has been told exactly once.
    engine.reset();
    EXPECT_EQ(Listener::quits, 1);
    engine.emplace(EngineOptions{}); // the engine can be restarted
    EXPECT_EQ(Time::GetFrameCount(), 0);
    EXPECT_FALSE(engine->IsQuitting());
}

TEST_F(RunningEngine, DriverSendsRealisticTapsAndKeys) {
    driver.Tap({100, 50});
    EXPECT_EQ(listener.phases, (std::vector{TouchPhase::Began, TouchPhase::Ended}));
    driver.Type("aaB!\n剣\b");
    EXPECT_EQ(listener.typed, "aaB!\n剣\b");
    // Capital B and the exclamation mark need Shift, which is 304. It follows `b` and `1` here
    // because `Listener` scans codes upwards. The line break arrives as 13 and the backspace as 8,
    // while the kanji has no key and appears only in the typed text.
    EXPECT_EQ(listener.keys, (std::vector<int>{'a', 'a', 'b', 304, '1', 304, 13, 8}));
}

TEST_F(RunningEngine, KeepsResolutionScaleWhenTheScreenRotates) {
    driver.ResizeScreen(2400, 1080);
    // The scale is 1600 / 2400 = 2/3. Rotated, the native size of 1080 x 2400 becomes 720 x 1600.
    Screen::SetResolution(1600, 720);
    Screen::SetOrientation(ScreenOrientation::Portrait);
    EXPECT_EQ(Screen::GetOrientation(), ScreenOrientation::Portrait);
    EXPECT_EQ(Screen::GetNativeWidth(), 1080);
    EXPECT_EQ(Screen::GetWidth(), 720);
    EXPECT_EQ(Screen::GetHeight(), 1600);
    // The safe area is given in native pixels with y pointing up: it starts at the lower inset of
    // 50 and is 2400 - 100 - 50 = 2250 high.
    driver.SetSafeInsets(0, 100, 0, 50);
    EXPECT_EQ(Screen::GetSafeArea(), (Rect{0, 50, 1080, 2250}));
    // The scale of 2/3 outlasts a new screen size as well: 1200 * 2/3 = 800.
    driver.ResizeScreen(540, 1200);
    EXPECT_EQ(Screen::GetHeight(), 800);
}

TEST_F(RunningEngine, RotatesOnlyToAllowedOrientations) {
    driver.TurnDevice(ScreenOrientation::Portrait);
    EXPECT_EQ(Screen::GetOrientation(), ScreenOrientation::Portrait);
    // A fixed orientation ignores how the device is turned.
    Screen::SetOrientation(ScreenOrientation::LandscapeRight);
    driver.TurnDevice(ScreenOrientation::PortraitUpsideDown);
    EXPECT_EQ(Screen::GetOrientation(), ScreenOrientation::LandscapeRight);
    Screen::SetRotationAllowed(ScreenOrientation::Portrait, false);
    Screen::SetRotationAllowed(ScreenOrientation::PortraitUpsideDown, false);
    // The device is still held upside down, which is no longer allowed, so automatic rotation
    // keeps the current orientation.
    Screen::SetOrientation(ScreenOrientation::AutoRotation);
    EXPECT_EQ(Screen::GetOrientation(), ScreenOrientation::LandscapeRight);
    driver.TurnDevice(ScreenOrientation::LandscapeLeft);
    EXPECT_EQ(Screen::GetOrientation(), ScreenOrientation::LandscapeLeft);
    EXPECT_GT(Screen::GetWidth(), Screen::GetHeight());
}

TEST_F(RunningEngine, OpensOnlyUrls) {
    EXPECT_TRUE(Application::OpenUrl("market://details?id=a"));
    EXPECT_EQ(Application::GetOpenedUrl(), "market://details?id=a");
    // Refused are an empty text, a command line option, a plain path, schemes that begin with a
    // dash or contain a space, and an empty scheme.
    for (const char* url : {"", "--version", "/etc/passwd", "-x:y", "a b:c", ":"})
        EXPECT_FALSE(Application::OpenUrl(url)) << url;
}

TEST_F(RunningEngine, DriverFindsTextsAndTakesScreenshots) {
    Camera& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    camera.orthographic = true;
    SceneObject& object = SceneObject::Create("Canvas");
    object.MakeTransform<RectTransform>();
    Canvas& canvas = object.AddComponent<Canvas>();
    canvas.mode = CanvasMode::Camera;
    canvas.camera = camera;
    SceneObject& label = SceneObject::Create("Label", &object.GetTransform());
    label.MakeTransform<RectTransform>().SetAnchoredPosition({200, 100});
    label.AddComponent<Text>().SetText("始める");
    driver.Frames(1);

    const std::optional<Vector2> place = driver.FindText("始める");
    ASSERT_TRUE(place);
    // The label is offset by (200, 100) from the centre of the screen at (640, 360).
    EXPECT_NEAR(place->x, 840, 0.1f);
    EXPECT_NEAR(place->y, 460, 0.1f);
    EXPECT_EQ(driver.Find("Label"), place);
    const TempFolder folder;
    EXPECT_TRUE(driver.Picture(folder / "with.png"));

    // This moves the label out of view. It still exists, but `Find` reports only what can be seen.
    label.GetTransform().SetLocalPosition({5000, 0, 0});
    driver.Frames(1);
    EXPECT_FALSE(driver.Find("Label"));
    EXPECT_FALSE(driver.FindText("終わる"));
    EXPECT_TRUE(driver.Picture(folder / "without.png"));
    // The same scene without any text compresses to a smaller image.
    EXPECT_GT(std::filesystem::file_size(folder / "with.png"), std::filesystem::file_size(folder / "without.png"));
    // The parent folder doesn't exist and isn't created, so saving fails.
    EXPECT_FALSE(driver.Picture(folder / "missing/picture.png"));
}

} // namespace
} // namespace engine
