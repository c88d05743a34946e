/*
 * Feeds touches and mouse input through the driver and checks which gestures are recognised. The
 * handlers of one recogniser, attached to a view on the panel, append words to a log or keep the
 * latest position and step. Most tests perform a stroke and compare the log with the expected
 * words. Since gestures depend on time, the number of frames in a stroke matters as much as its
 * length.
 */
#include "engine/app/Screen.h"
#include "engine/canvas/RectTransform.h"
#include "engine/input/InputEvent.h"
#include "ui/panel/PanelFixture.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/gesture/LegacyUIGestureRecognizer.h"
#include "ui/widgets/gesture/LegacyUIGestureView.h"
#include "ui/widgets/gesture/LegacyUIMouseGestureRecognizer.h"

#include <string>

namespace game {
namespace {

using engine::Vector2;

class Gestures : public PanelFixture {
protected:
    Gestures() {
        area = main->GetUICreator().CreateGestureView(GetLayer().getTransform(), gesture);
        gesture.touchBegin = [this](auto&, auto) { heard += "begin "; };
        gesture.tap = [this](auto&, LegacyUITapEvent event) { Receive("tap", event.tapCount); };
        gesture.doubleTap = [this](auto&, LegacyUITapEvent event) {
            Receive("double", event.tapCount);
            // Holds a position on the screen here, but in dragEnd the way from press to release.
            place = event.position;
        };
        gesture.swipe = [this](auto&, LegacyUISwipeEvent event) {
            Receive("swipe", static_cast<int>(event.direction));
        };
        // Drags are summed and not logged, because the number of calls depends on how many frames
        // a stroke takes.
        gesture.drag = [this](auto&, LegacyUIDragEvent event) { dragged += event.delta; };
        gesture.dragEnd = [this](auto&, LegacyUIDragEndEvent event) {
            heard += "end ";
            place = event.position - event.pressPostion;
        };
        gesture.manipulatorStart = [this](auto&) { heard += "two "; };
        gesture.manipulatorUpdate = [this](auto&, const LegacyUIManipulatorEvent& event) { step = event.delta; };
        // Only the mouse wheel writes a word. Finger movements report in every frame and just
        // leave their latest step.
        gesture.mouseManipulatorUpdate = [this](auto&, const LegacyUIManipulatorEvent& event) {
            step = event.delta;
            heard += "wheel ";
        };
        area->SetUserInteractionEnabled(true);
        driver->Frames(1);
    }

    void Receive(const char* what, int number) { heard += what + std::to_string(number) + " "; }
    std::string TakeHeard() { return std::exchange(heard, {}); }

    // Presses at the centre, moves in equal steps, pauses and releases.
    void Stroke(Vector2 way, int frames, int rest = 0, bool letGoMoving = false) {
        driver->Press(middle);
        driver->Frames(1);
        // With letGoMoving, the last step is left out and the release itself makes it: for 200
        // pixels in 4 frames, the finger moves to 50, 100 and 150 and is lifted at 200. With no
        // frames the loop doesn't run, so nothing is divided by zero.
        for (int frame = 1; frame <= frames - letGoMoving; ++frame) {
            driver->Move(middle + way * (static_cast<float>(frame) / static_cast<float>(frames)));
            driver->Frames(1);
        }
        driver->Frames(rest);
        driver->Release(middle + way);
        driver->Frames(2);
    }

    const Vector2 middle{static_cast<float>(engine::Screen::GetWidth() / 2),
                         static_cast<float>(engine::Screen::GetHeight() / 2)};
    LegacyUIGestureRecognizer gesture;
    engine::Ref<LegacyUIView> area;
    std::string heard;
    Vector2 dragged, place;
    LegacyUIManipulationDelta step;
};

// If the time of a release is unknown, the window reports the earliest possible one. The short time since the press
// must not turn a tap that moves a little into a swipe.
TEST_F(Gestures, TapMayMoveSlightly) {
    // Frames of 0.1 s put the press into one frame and both the movement and the release into the
    // next.
    engine::Driver slow(*engine, 0.1f);
    const double pressed = engine::Input::GetTime();
    const Vector2 lifted = middle + Vector2{20, 0};
    engine::Input::Post({engine::TouchEvent{0, engine::TouchPhase::Began, middle}, pressed});
    slow.Frames(1);
    engine::Input::Post({engine::TouchEvent{0, engine::TouchPhase::Moved, lifted}});
    // Taken literally, 20 pixels in 0.5 ms would be a speed of 40,000 pixels per second.
    engine::Input::Post({engine::TouchEvent{0, engine::TouchPhase::Ended, lifted}, pressed + 0.0005});
    slow.Frames(2);
    EXPECT_EQ(TakeHeard(), "begin tap1 ");
}

TEST_F(Gestures, OneFingerTapsSwipesAndDrags) {
    struct Case {
        const char* name;
        Vector2 way;
        int frames, rest;
        bool letGoMoving;
        const char* expected;
    };
    // Numbers after "swipe" are the direction: 0 left, 1 right, 2 up, 3 down. A stroke of 49
    // pixels still counts as a tap, one of 50 is a drag. After 31 frames, about half a second, a
    // still finger is no tap any more, and the long drag of 35 frames reports neither a swipe nor
    // an end.
    for (const Case& c : {Case{"touch", {0, 0}, 0, 3, false, "begin tap1 "},
                          {"nearly still", {49, 0}, 10, 0, false, "begin tap1 "},
                          {"drag", {0, 50}, 10, 0, false, "begin end "},
                          {"long press", {0, 0}, 0, 31, false, "begin "},
                          {"long drag", {100, 0}, 20, 15, false, "begin "},
                          {"left", {-200, 20}, 6, 0, false, "begin swipe0 "},
                          {"right", {200, 20}, 6, 0, false, "begin swipe1 "},
                          {"up", {20, 200}, 6, 0, false, "begin swipe2 "},
                          {"down", {20, -200}, 6, 0, false, "begin swipe3 "},
                          {"released in motion", {200, 0}, 4, 0, true, "begin swipe1 "}}) {
        dragged = {};
        Stroke(c.way, c.frames, c.rest, c.letGoMoving);
        EXPECT_EQ(TakeHeard(), c.expected) << c.name;
        // Drag movements are reported for every kind of stroke, even for the 49 pixels that end as
        // a tap.
        EXPECT_LT(engine::Length(dragged - c.way), 10) << c.name; // the first pixels are below the drag threshold
    }
    // Without a swipe handler, this quick stroke arrives as the end of a drag. It is shorter than
    // the slow one of 49 pixels above, so speed decides as well as distance.
    gesture.swipe = nullptr;
    Stroke({30, 0}, 1);
    EXPECT_EQ(TakeHeard(), "begin end ") << "a fast release is no tap";
    EXPECT_EQ(place, (Vector2{30, 0}));
}

TEST_F(Gestures, ReachTheEdgesInPortrait) {
    driver->ResizeScreen(720, 1280);
    driver->Frames(3);
    // This point is 20 pixels below the upper edge of the new screen, so the view must have grown
    // with it to receive the tap.
    driver->Press({360, 1260});
    driver->Frames(1);
    driver->Release({360, 1260});
    driver->Frames(2);
    EXPECT_EQ(TakeHeard(), "begin tap1 ");
}

TEST_F(Gestures, SingleTapWaitsForADoubleTap) {
    gesture.SetDoubleTapEnabled(true);
    Stroke({}, 0);
    driver->Frames(13);
    // 15 frames after the release, two of them in Stroke, the tap is still held back, since a
    // second one may follow. After 21 frames it is reported as a single tap.
    EXPECT_EQ(TakeHeard(), "begin ");
    driver->Frames(6);
    EXPECT_EQ(TakeHeard(), "tap1 ");
    Stroke({}, 0);
    driver->Frames(6);
    Stroke({0, 20}, 2);
    driver->Frames(30);
    // The first tap isn't reported on its own, neither before the double tap nor in the 30 frames
    // after it. The second finger press may move a little, and its release gives the position.
    EXPECT_EQ(TakeHeard(), "begin begin double2 ");
    EXPECT_EQ(place, (middle + Vector2{0, 20}));
}

TEST_F(Gestures, TwoFingersPinchAndMove) {
    // Both fingers move before the frame runs, so the recogniser sees one common step and not two
    // separate ones.
    const auto moveBoth = [&](Vector2 first, Vector2 second) {
        driver->Move(middle + first, 0);
        driver->Move(middle + second, 1);
        driver->Frames(1);
    };
    driver->Press(middle, 0);
    driver->Frames(1);
    driver->Press(middle + Vector2{100, 0}, 1);
    driver->Frames(1);
    // The second finger starts the two-finger gesture and isn't reported as another beginning.
    EXPECT_EQ(TakeHeard(), "begin two ");
    moveBoth({10, 0}, {120, 0});
    // Both fingers go to the right, so this is a movement. The gap grows from 100 to 110 pixels,
    // but that isn't taken as a pinch.
    EXPECT_EQ(step.distance, 0);
    EXPECT_EQ(step.translation, (Vector2{20, 0}));
    moveBoth({-10, 0}, {150, 0});
    // Now the fingers go in opposite directions: the gap grows from 110 to 160 pixels, and nothing
    // counts as a movement.
    EXPECT_NEAR(step.distance, 50, 0.01f);
    EXPECT_EQ(step.translation, Vector2());
    moveBoth({70, -80}, {70, 80});
    // The line from the first to the second finger pointed to the right and now points up.
    EXPECT_NEAR(step.rotation, 90, 0.01f);
    EXPECT_EQ(dragged, Vector2());
    driver->Press(middle + Vector2{0, 50}, 2);
    driver->Frames(1);
    EXPECT_EQ(TakeHeard(), "begin ");
}

TEST_F(Gestures, MouseDragsAndZooms) {
    // This recogniser isn't attached to a view. It reads the mouse whenever Update is called, so
    // goOn calls it after each frame.
    LegacyUIMouseGestureRecognizer mouse;
    LegacyUIManipulationDelta moved;
    Vector2 turned;
    mouse.drag = [&](auto&, Vector2 delta) { turned += delta; };
    mouse.manipulatorUpdate = [&](auto&, const LegacyUIManipulatorEvent& event) { moved = event.delta; };
    const auto goOn = [&] {
        driver->Frames(1);
        mouse.Update();
    };
    driver->MoveMouse(middle);
    goOn();
    driver->Scroll({0, 2});
    goOn();
    EXPECT_EQ(TakeHeard(), "wheel ");
    // Each unit of the wheel counts as a distance of 0.1, for both recognisers.
    EXPECT_FLOAT_EQ(step.distance, 0.2f);
    EXPECT_FLOAT_EQ(moved.distance, 0.2f);
    area->SetUserInteractionEnabled(false);
    goOn();
    driver->Scroll({0, 2});
    goOn();
    EXPECT_EQ(TakeHeard(), "") << "the wheel counts over the view only";

    for (const int button : {1, 2}) {
        // The pointer returns before the button is held, so the way back isn't part of the next
        // drag.
        driver->MoveMouse(middle);
        goOn();
        driver->HoldMouse(button);
        goOn();
        driver->MoveMouse(middle + Vector2{30, 5});
        goOn();
        driver->ReleaseMouse(button);
        goOn();
    }
    // Movements are added up here, so a single (30, 5) shows that one of the two buttons turns.
    // The other one moves, as the translation below shows.
    EXPECT_EQ(turned, (Vector2{30, 5}));
    EXPECT_EQ(moved.distance, 0);
    EXPECT_EQ(moved.translation, (Vector2{30, 5}));
}

TEST_F(Gestures, HiddenAreaForgetsItsFingers) {
    for (const bool isHidden : {true, false}) {
        driver->Press(middle, 1);
        driver->Frames(2);
        // The finger is lifted while the view is hidden or the recogniser is disabled, so its
        // release may go unnoticed.
        isHidden ? area->GetObject().SetActive(false) : gesture.SetEnabled(false);
        driver->Release(middle, 1);
        driver->Frames(2);
        area->GetObject().SetActive(true);
        gesture.SetEnabled(true);
        TakeHeard();
        Stroke({200, 0}, 6);
        // If the old finger still counted as down, this stroke would be taken as the second finger
        // of a pinch and not as a swipe.
        EXPECT_EQ(TakeHeard(), "begin swipe1 ");
    }
}

TEST_F(Gestures, ViewAndRecognizerCanBeDestroyedInAnyOrder) {
    {
        LegacyUIGestureRecognizer other;
        // The fixture keeps the view by its base type, but CreateGestureView made it, so the cast
        // is valid.
        static_cast<LegacyUIGestureView&>(*area).AddGestureRecognizer(other);
        other.tap = [this](auto&, auto) { heard += "other "; };
        Stroke({}, 0);
        EXPECT_EQ(TakeHeard(), "begin tap1 other ");
    }
    Stroke({}, 0);
    // The other recogniser is gone, and the view must no longer call it.
    EXPECT_EQ(TakeHeard(), "begin tap1 ");
    area->GetObject().DestroyImmediate();
    // Here the view goes first, and the recogniser, which lives on in the fixture, must drop its
    // pointer to it.
    EXPECT_EQ(gesture.GetView(), nullptr);
}

} // namespace
} // namespace game
