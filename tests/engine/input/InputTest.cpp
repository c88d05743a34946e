/*
 * Checks how queued input events turn into the state that one frame sees. The tests post events in
 * order, begin a frame and query keys, axes, mouse or touches. A press and its release are spread
 * over separate frames, while several moves of one touch merge. What does not fit stays queued for
 * the next BeginFrame, and IsWaiting tells whether anything is left.
 */
#include "engine/input/Input.h"
#include "engine/input/InputEvent.h"

#include <utility>

#include <gtest/gtest.h>

namespace engine {
namespace {

class InputFrames : public testing::Test {
protected:
    InputFrames() { Input::Initialize(); }
    ~InputFrames() override { Input::Terminate(); }

    // The fold posts the events from left to right, then begins exactly one frame. Without
    // arguments it only moves on, which delivers what is still queued.
    template <class... Events>
    static void Frame(Events... events) {
        (Input::Post({events}), ...);
        Input::BeginFrame();
    }
};

TEST_F(InputFrames, PressAndReleaseInOneFrameAreSplitIntoTwo) {
    // The later changes wait: frame one shows the press, frame two the release, frame three the
    // new press, and frame four just a held key.
    Frame(KeyEvent{KeyCode::A, true}, KeyEvent{KeyCode::A, false}, KeyEvent{KeyCode::A, true});
    EXPECT_TRUE(Input::IsKeyDown(KeyCode::A) && Input::IsKeyHeld(KeyCode::A) && !Input::IsKeyUp(KeyCode::A));
    Frame();
    EXPECT_TRUE(!Input::IsKeyDown(KeyCode::A) && !Input::IsKeyHeld(KeyCode::A) && Input::IsKeyUp(KeyCode::A));
    Frame();
    EXPECT_TRUE(Input::IsKeyDown(KeyCode::A));
    Frame();
    EXPECT_TRUE(!Input::IsKeyDown(KeyCode::A) && Input::IsKeyHeld(KeyCode::A));
}

// If the D-pad is pressed and released within a frame, each change gets a frame of its own. Of a stick, only the last
// position counts.
TEST_F(InputFrames, DPadTapInOneFrameIsSplitIntoTwo) {
    // Axis 5 is read as "6th" because the names count from one. Its 1 and 0 take two frames, while
    // axis 0 is already back at 0 in the first.
    Frame(AxisEvent{1, 0, 1}, AxisEvent{1, 0, 0}, AxisEvent{1, 5, 1}, AxisEvent{1, 5, 0});
    EXPECT_EQ(Input::GetAxis("1_X axis"), 0);
    EXPECT_EQ(Input::GetAxis("1_6th axis"), 1);
    Frame();
    EXPECT_EQ(Input::GetAxis("1_6th axis"), 0);
    EXPECT_FALSE(Input::IsWaiting());
}

TEST_F(InputFrames, ClickUsesTheMousePositionAtThatTime) {
    // The release cannot share a frame with the press, and the move to x = 90 must wait too, or
    // the click would be seen there.
    Frame(MouseMoveEvent{{10, 20}}, MouseButtonEvent{0, true}, MouseMoveEvent{{90, 20}}, MouseButtonEvent{0, false});
    EXPECT_TRUE(Input::IsMouseDown(0));
    EXPECT_EQ(Input::GetMousePosition(), (Vector2{10, 20}));
    Frame();
    EXPECT_TRUE(Input::IsMouseUp(0));
    EXPECT_EQ(Input::GetMousePosition(), (Vector2{90, 20}));
}

// Taps that arrive during a long frame, as on a keypad, are delivered in separate frames. Only taps on the game world
// may be skipped.
TEST_F(InputFrames, TapsGetSeparateFramesUnlessSkipped) {
    // Otherwise a touch would also act as mouse button 0.
    Input::SetMouseSimulatedByTouches(false);
    constexpr Vector2 place{100, 100}, elsewhere{160, 100};
    const auto tap = [](bool byMouse, Vector2 where) {
        if (byMouse) {
            Input::Post({MouseMoveEvent{where}});
            Input::Post({MouseButtonEvent{0, true}});
            Input::Post({MouseButtonEvent{0, false}});
        } else {
            Input::Post({TouchEvent{0, TouchPhase::Began, where}});
            Input::Post({TouchEvent{0, TouchPhase::Moved, where + Vector2{3, 3}}});
            Input::Post({TouchEvent{0, TouchPhase::Ended, where + Vector2{3, 3}}});
        }
    };
    // Runs frames until the queue is empty and counts those that show a new press. The extra frame
    // at the end clears the last release before the next round.
    const auto countTaps = [](bool byMouse) {
        int taps = 0;
        do {
            Input::BeginFrame();
            taps += byMouse ? Input::IsMouseDown(0)
                            : Input::GetTouchCount() > 0 && Input::GetTouch(0).phase == TouchPhase::Began;
        } while (Input::IsWaiting());
        Input::BeginFrame();
        return taps;
    };
    for (const bool byMouse : {false, true})
        for (const auto& [kept, expected] : {std::pair{6, 7}, {2, 3}, {1, 2}}) {
            for (int i = 0; i < 6; ++i)
                tap(byMouse, place);
            tap(byMouse, elsewhere);
            // Of the six taps at this place, as many as "kept" remain, and the one 60 units away
            // stays as well: 2 kept give 2 + 1 = 3.
            Input::SkipWaitingTaps(place, kept);
            EXPECT_EQ(countTaps(byMouse), expected) << byMouse;
        }
}

TEST_F(InputFrames, TouchesPassThroughAllPhases) {
    Input::SetMouseSimulatedByTouches(false);
    Frame(TouchEvent{0, TouchPhase::Began, {10, 10}}, TouchEvent{1, TouchPhase::Began, {50, 50}});
    ASSERT_EQ(Input::GetTouchCount(), 2);
    Frame(TouchEvent{0, TouchPhase::Moved, {12, 10}}, TouchEvent{0, TouchPhase::Moved, {15, 11}});
    EXPECT_EQ(Input::GetTouch(0).phase, TouchPhase::Moved);
    // Measured from the previous frame, {15, 11} - {10, 10}, not from the event at {12, 10}.
    EXPECT_EQ(Input::GetTouch(0).delta, (Vector2{5, 1}));
    EXPECT_EQ(Input::GetTouch(1).phase, TouchPhase::Stationary);
    // The same finger touches the screen again immediately.
    Frame(TouchEvent{0, TouchPhase::Ended, {16, 11}}, TouchEvent{0, TouchPhase::Began, {70, 70}});
    EXPECT_EQ(Input::GetTouch(0).phase, TouchPhase::Ended);
    Frame(TouchEvent{1, TouchPhase::Cancelled, {50, 50}});
    // The ended touch has left the list, so finger 1 moves to index 0 and the new touch of finger
    // 0 follows it. An index does not identify a finger.
    ASSERT_EQ(Input::GetTouchCount(), 2);
    EXPECT_EQ(Input::GetTouch(0).phase, TouchPhase::Cancelled);
    EXPECT_EQ(Input::GetTouch(1).position, (Vector2{70, 70}));
    EXPECT_EQ(Input::GetTouch(1).phase, TouchPhase::Began);
    // Finger 5 never began a touch, so its event adds nothing. The count falls to 1 because the
    // cancelled touch goes.
    Frame(TouchEvent{5, TouchPhase::Ended, {0, 0}});
    EXPECT_EQ(Input::GetTouchCount(), 1);
    EXPECT_EQ(Input::GetTouchCount(TouchSurface::Secondary), 0);
    EXPECT_FALSE(Input::IsMouseHeld(0));
}

TEST_F(InputFrames, OnlyTheFirstFingerIsTheMouse) {
    Frame(TouchEvent{0, TouchPhase::Began, {10, 10}}, TouchEvent{1, TouchPhase::Began, {50, 50}});
    EXPECT_TRUE(Input::IsMouseDown(0));
    while (Input::IsWaiting())
        Frame();
    EXPECT_EQ(Input::GetTouchCount(), 2);
    EXPECT_EQ(Input::GetMousePosition(), (Vector2{10, 10}));
    Frame(TouchEvent{1, TouchPhase::Ended, {50, 50}});
    EXPECT_TRUE(Input::IsMouseHeld(0));
    Frame(TouchEvent{0, TouchPhase::Ended, {11, 10}});
    EXPECT_TRUE(Input::IsMouseUp(0));
}

TEST_F(InputFrames, DisconnectedGamepadReleasesAllButtons) {
    Frame(JoystickEvent{2, "Pad"}, AxisEvent{2, 2, -0.5f}, KeyEvent{GetJoystickKey(2, 3), true});
    EXPECT_EQ(Input::GetAxis("2_3rd axis"), -0.5f);
    EXPECT_EQ(Input::GetAxis("1_3rd axis"), 0);
    EXPECT_TRUE(Input::IsKeyHeld(static_cast<KeyCode>(373)));
    EXPECT_EQ(Input::GetJoystickNames(), (std::vector<std::string>{"", "Pad"}));
    // No release is posted: this event alone must reset the axis and show the held button as up.
    Frame(JoystickEvent{2, ""});
    EXPECT_EQ(Input::GetAxis("2_3rd axis"), 0);
    EXPECT_TRUE(Input::IsKeyUp(GetJoystickKey(2, 3)));
    EXPECT_TRUE(Input::GetJoystickNames().empty());
    for (const char* name : {"", "1_", "5_X axis", "0_X axis", "1_x axis", "X axis"})
        EXPECT_EQ(Input::GetAxis(name), 0) << name;
}

} // namespace
} // namespace engine
