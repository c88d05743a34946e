/*
 * Checks that mouse presses are timed by the clock of the X server instead of by frames. Each
 * button event is preceded by a raw X11 event that carries a 32-bit time in milliseconds, which
 * wraps around and may jump. The single test uses both cases and a long frame, and reads the times
 * back through `Input::GetMouseTime`.
 */
#include "engine/app/Engine.h"
#include "engine/app/Time.h"
#include "engine/input/Input.h"

#include <cstdint>

#include <SDL.h>
#include <gtest/gtest.h>
#include <stdlib.h>

// Include this header last, since it defines macros such as None.
#include <SDL_syswm.h>

namespace engine {
namespace {

// Pushes an event as SDL does under X11.
void PushX11Event(std::uint32_t time) {
    SDL_SysWMmsg message{};
    message.subsystem = SDL_SYSWM_X11;
    message.msg.x11.event.type = ButtonPress;
    message.msg.x11.event.xbutton.time = time;
    SDL_Event event{};
    event.syswm.type = SDL_SYSWMEVENT;
    // SDL copies the message together with the event, so a local variable is enough.
    event.syswm.msg = &message;
    SDL_PushEvent(&event);
}
void PushLeftButton(bool pressed, std::uint32_t time) {
    // The X11 event must come first, since the time it carries applies to the button event after
    // it.
    PushX11Event(time);
    SDL_Event event{};
    event.button.type = pressed ? SDL_MOUSEBUTTONDOWN : SDL_MOUSEBUTTONUP;
    event.button.state = pressed ? SDL_PRESSED : SDL_RELEASED;
    event.button.button = SDL_BUTTON_LEFT;
    SDL_PushEvent(&event);
}

TEST(X11Time, MeasuresPressesDespiteClockResetsAndDrift) {
    SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
    Engine engine({.width = 64, .height = 64, .window = true});
    unsetenv("SDL_VIDEODRIVER");
    engine.Advance(0.1f);
    SDL_Delay(60); // a long frame
    PushX11Event(20);
    // -20 wraps to just below 2^32, so the release at 20 comes 40 ms later, although its number is
    // far smaller.
    PushLeftButton(true, static_cast<std::uint32_t>(-20));
    PushLeftButton(false, 20);
    engine.Advance(0.1f);
    ASSERT_TRUE(Input::IsMouseDown(0));
    const double pressed = Input::GetMouseTime(0);
    // Both events were sent before the previous frame, but the release is reported one frame after
    // the press, so that neither is missed.
    engine.Advance(0.1f);
    ASSERT_TRUE(Input::IsMouseUp(0));
    EXPECT_NEAR(Input::GetMouseTime(0) - pressed, 0.04, 0.002);

    const double before = Time::GetRealSinceStart();
    engine.Advance(0.1f);
    // The clock jumps back by about five seconds. The press must still not be dated before the
    // last frames.
    PushLeftButton(true, static_cast<std::uint32_t>(-5000));
    engine.Advance(0.1f);
    ASSERT_TRUE(Input::IsMouseDown(0));
    EXPECT_GE(Input::GetMouseTime(0), before) << "it would be a long press at once";
}

} // namespace
} // namespace engine
