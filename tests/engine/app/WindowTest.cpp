/*
 * Feeds real SDL events into an engine with a window and checks what arrives at the other end, in
 * input, text fields, screen size, rendering and sound. The fixture selects SDL's offscreen
 * driver, so no display is needed. Tests push events into SDL's queue, and the next `Advance`
 * fetches and converts them, so results can only be checked after it. Later tests read pixels and
 * audio samples back to see whether a hidden, resized or repainted window behaves as expected.
 */
#include "engine/app/Application.h"
#include "engine/app/Engine.h"
#include "engine/app/Screen.h"
#include "engine/app/Time.h"
#include "engine/audio/Audio.h"
#include "engine/audio/AudioClip.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Text.h"
#include "engine/device/Activity.h"
#include "engine/device/Clipboard.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Texture.h"
#include "engine/input/Input.h"
#include "engine/input/InputEvent.h"
#include "engine/scene/SceneObject.h"

#include <cmath>
#include <cstring>
#include <memory>
#include <string>

#include <SDL.h>
#include <epoxy/gl.h>
#include <gtest/gtest.h>
#include <stdlib.h>

namespace engine {
namespace {

// Opens a window on a virtual display, and sends events as a desktop does.
class WindowEvents : public testing::Test {
protected:
    WindowEvents() {
        // The engine starts SDL's video, which reads this variable, so it must be set before the
        // engine is created.
        SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1"); // the test's window never has the focus
        engine = std::make_unique<Engine>(EngineOptions{.width = 640, .height = 360, .window = true});
    }
    // The environment belongs to the whole process, so the variable is removed again for later
    // tests.
    ~WindowEvents() override { unsetenv("SDL_VIDEODRIVER"); }

    // SDL copies the event into its queue, so the caller can reuse its own.
    void Send(SDL_Event event) {
        SDL_PushEvent(&event);
        engine->Advance(0.1f);
    }

    std::unique_ptr<Engine> engine;
};

TEST_F(WindowEvents, AreConvertedToInput) {
    SDL_Event event{};
    event.button.type = SDL_MOUSEBUTTONDOWN, event.button.state = SDL_PRESSED;
    event.button.button = SDL_BUTTON_RIGHT, event.button.x = 10, event.button.y = 9;
    Send(event);
    EXPECT_TRUE(Input::IsMouseDown(1));
    // SDL counts y from the top and the engine from the bottom: 360 - 1 - 9 = 350. The right
    // button has index 1.
    EXPECT_EQ(Input::GetMousePosition(), (Vector2{10, 350}));

    // Keys are mapped by their letter if they have one, otherwise by their position.
    event = {};
    event.key.type = SDL_KEYDOWN, event.key.state = SDL_PRESSED;
    event.key.keysym.scancode = SDL_SCANCODE_Q, event.key.keysym.sym = SDLK_a;
    Send(event);
    EXPECT_TRUE(Input::IsKeyDown(KeyCode::A));
    // 0xDF is the letter ß, which German keyboards have at the position of the minus key. The
    // position decides here.
    event.key.keysym.scancode = SDL_SCANCODE_MINUS, event.key.keysym.sym = 0xDF;
    Send(event);
    EXPECT_TRUE(Input::IsKeyDown(KeyCode::Minus));
    event.key.keysym.scancode = SDL_SCANCODE_W, event.key.keysym.sym = 0x446; // a Cyrillic letter
    Send(event);
    EXPECT_TRUE(Input::IsKeyDown(KeyCode::W));
    // A key without a counterpart must not be reported as a press of `None`.
    event.key.keysym.scancode = SDL_SCANCODE_PRINTSCREEN, event.key.keysym.sym = SDLK_PRINTSCREEN;
    Send(event);
    EXPECT_FALSE(Input::IsKeyDown(KeyCode::None));

    Screen::SetResolution(320, 180);
    event = {};
    event.tfinger.type = SDL_FINGERDOWN, event.tfinger.fingerId = 987654321;
    // Finger positions are fractions of the window, counted from the top. At 320 x 180 this gives
    // x = 0.5 * 320 = 160 and y = 0.75 * 180 = 135. The large finger id is replaced by a small one
    // that starts at 0.
    event.tfinger.x = 0.5f, event.tfinger.y = 0.25f;
    Send(event);
    ASSERT_EQ(Input::GetTouchCount(), 1);
    EXPECT_EQ(Input::GetTouch(0).id, 0);
    EXPECT_EQ(Input::GetTouch(0).position, (Vector2{160, 135}));

    event = {};
    event.type = SDL_QUIT;
    Send(event);
    EXPECT_TRUE(engine->IsQuitting());
}

// Without X11, the client can't tell when during a long frame the button was released.
TEST_F(WindowEvents, TapInALongFrameIsNoLongPress) {
    SDL_Event event{};
    event.button.type = SDL_MOUSEBUTTONDOWN, event.button.state = SDL_PRESSED, event.button.button = SDL_BUTTON_LEFT;
    Send(event);
    const double pressed = Time::GetRealSinceStart();
    SDL_Delay(20);
    event.button.type = SDL_MOUSEBUTTONUP, event.button.state = SDL_RELEASED;
    Send(event);
    ASSERT_TRUE(Input::IsMouseUp(0));
    // The release is dated no later than the start of the long frame, so the delay doesn't count
    // as time for which the button was held.
    EXPECT_LE(Input::GetMouseTime(0), pressed);
}

// A long frame must not lose any typed or pasted text. The V of Ctrl+V isn't typed, and the client receives no key
// events while a text field is active.
TEST_F(WindowEvents, KeepAllTextTypedAndPastedInOneFrame) {
    SceneObject::Create("Camera").AddComponent<Camera>();
    const std::unique_ptr<SoftInput> line = Activity::Get().ShowSoftInput();
    engine->Advance(0.1f);
    // The text field has a single line, so the line break becomes a space. 0xFF is never valid in
    // UTF-8 and becomes U+FFFD.
    Clipboard::Get().SetText(
        "Mira\n\xFF"
        "é");
    // Sends what SDL reports for one keystroke: key down, then the text if there is any, then key
    // up. Nothing is processed in between, since `Advance` is called only after the last
    // keystroke.
    const auto type = [](SDL_Keycode key, const char* text, Uint16 held = 0, bool isRepeated = false) {
        SDL_Event event{};
        event.key.repeat = isRepeated;
        event.key.type = SDL_KEYDOWN, event.key.state = SDL_PRESSED;
        event.key.keysym = {SDL_GetScancodeFromKey(key), key, held, 0};
        SDL_PushEvent(&event);
        event = {};
        event.text.type = SDL_TEXTINPUT;
        // The text must fit into SDL's field of 32 bytes, including the final zero.
        std::strcpy(event.text.text, text);
        if (*text)
            SDL_PushEvent(&event);
        event = {};
        event.key.type = SDL_KEYUP, event.key.keysym = {SDL_GetScancodeFromKey(key), key, held, 0};
        SDL_PushEvent(&event);
    };
    type(SDLK_a, "a");
    type(SDLK_a, "a");
    type(SDLK_v, "", KMOD_LCTRL);
    type(SDLK_b, "b");
    type(SDLK_LEFT, "");
    type(SDLK_LEFT, "", 0, true);
    type(SDLK_c, "c");
    engine->Advance(0.1f);
    line->GetKeyboardStatus();
    EXPECT_EQ(line->GetText(), "aaMira \uFFFDcéb");
    EXPECT_FALSE(Input::IsKeyDown(KeyCode::A));
}

TEST_F(WindowEvents, KeepTheCaretOfLongInputVisible) {
    SceneObject::Create("Camera").AddComponent<Camera>();
    const std::unique_ptr<SoftInput> line = Activity::Get().ShowSoftInput();
    const Transform* const shown = SceneObject::Find("Keyboard")->GetTransform().Find("Canvas/Line/Text");
    ASSERT_TRUE(shown);
    const Text& text = *shown->GetObject().GetComponent<Text>();
    // Covers text that runs from left to right and from right to left. Both words have five
    // characters with their space, so 100 of them make 500, and the carets lie at the start, in
    // the middle and at the end.
    for (const char* const word : {"moon ", "שלום "}) {
        std::string typed;
        for (int i = 0; i < 100; ++i)
            typed += word;
        line->SetText(typed);
        for (const int caret : {0, 250, 500}) {
            // Home gives a known start. The caret is then moved by single steps, up to 500 of them
            // within one frame.
            Input::Post({KeyEvent{KeyCode::Home, true}});
            for (int i = 0; i < caret; ++i)
                Input::Post({KeyEvent{KeyCode::RightArrow, true}});
            engine->Advance(0.1f);
            // The field handles its input when the status is asked for, so another frame follows
            // before the text's position is checked.
            line->GetKeyboardStatus();
            engine->Advance(0.1f);
            const RectTransform& rect = text.GetRectTransform();
            // The generator measures in pixels, which are converted to the units of the canvas. It
            // also has an entry behind the last character, which the caret at 500 needs.
            const float x = text.GetGenerator().GetCharacters().at(caret).cursor.x / text.GetPixelsPerUnit();
            // The position of the text plus that of the caret is the distance from the centre of
            // the field. It may be at most half the width, with a tolerance of 1.
            EXPECT_LE(std::abs(rect.GetAnchoredPosition().x + x), rect.GetRect().width / 2 + 1) << word << caret;
        }
    }
}

TEST_F(WindowEvents, MapAllGamepadsToTheSameButtonsAndAxes) {
    const int device = SDL_JoystickAttachVirtual(SDL_JOYSTICK_TYPE_GAMECONTROLLER, SDL_CONTROLLER_AXIS_MAX,
                                                 SDL_CONTROLLER_BUTTON_MAX, 0);
    ASSERT_GE(device, 0) << SDL_GetError();
    // The engine must open the new gamepad first, as SDL finds a joystick by its instance id only
    // while it is open.
    engine->Advance(0.1f);
    ASSERT_EQ(Input::GetJoystickNames().size(), 1u);
    // Attaching returns a device index, which can change when devices come and go. The instance id
    // stays the same.
    SDL_Joystick* pad = SDL_JoystickFromInstanceID(SDL_JoystickGetDeviceInstanceID(device));
    SDL_JoystickSetVirtualButton(pad, SDL_CONTROLLER_BUTTON_Y, 1);
    SDL_JoystickSetVirtualButton(pad, SDL_CONTROLLER_BUTTON_DPAD_UP, 1);
    SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_LEFTY, 32767);
    SDL_JoystickSetVirtualAxis(pad, SDL_CONTROLLER_AXIS_TRIGGERRIGHT, 32767);
    engine->Advance(0.1f);
    EXPECT_TRUE(Input::IsKeyDown(GetJoystickKey(1, 3)));
    EXPECT_TRUE(Input::IsKeyDown(GetJoystickKey(1, 7)));
    EXPECT_EQ(Input::GetAxis("1_6th axis"), 1);
    EXPECT_EQ(Input::GetAxis("1_Y axis"), -1); // down is negative, as on the D-pad
    // Unplugging must release the held buttons, otherwise they would stay pressed for ever.
    SDL_JoystickDetachVirtual(device);
    engine->Advance(0.1f);
    EXPECT_FALSE(Input::IsKeyHeld(GetJoystickKey(1, 3)));
    EXPECT_TRUE(Input::GetJoystickNames().empty());
}

TEST_F(WindowEvents, AutoRotationKeepsAPortraitWindow) {
    Screen::SetOrientation(ScreenOrientation::Portrait);
    // Portrait is allowed and the device hasn't been turned, so there is no reason to leave it.
    Screen::SetOrientation(ScreenOrientation::AutoRotation);
    EXPECT_EQ(Screen::GetOrientation(), ScreenOrientation::Portrait);
    EXPECT_LT(Screen::GetNativeWidth(), Screen::GetNativeHeight());
}

TEST_F(WindowEvents, RotatedWindowFitsOnTheScreen) {
    SDL_Rect screen;
    ASSERT_EQ(SDL_GetDisplayBounds(0, &screen), 0);
    // The sizes below assume a display that is wider than high.
    ASSERT_GT(screen.w, screen.h);
    // Destroys the old engine first, so that two never exist at the same time.
    engine.reset();
    engine = std::make_unique<Engine>(EngineOptions{.width = screen.w, .height = screen.w / 2, .window = true});
    Screen::SetOrientation(ScreenOrientation::Portrait);
    engine->Advance(0.1f);
    EXPECT_EQ(Screen::GetNativeHeight(), screen.h);
    // Turned upright, the window would be as high as the screen is wide, so it is shrunk with its
    // ratio kept. On a screen of 1024 x 768, 1024 x 512 becomes 384 x 768 instead of 512 x 1024.
    EXPECT_EQ(Screen::GetNativeWidth(), screen.h / 2);
    Screen::SetOrientation(ScreenOrientation::LandscapeLeft);
    engine->Advance(0.1f);
    // The size before the shrinking is remembered, so turning back restores the full width.
    EXPECT_EQ(Screen::GetNativeWidth(), screen.w);
}

TEST_F(WindowEvents, MinimisedWindowStopsRenderingAndSound) {
    Application::SetRunsInBackground(true);
    const auto tone = std::make_shared<AudioClip>();
    // A constant sound in a loop makes the last output sample 0.5 whenever it is heard, and 0 when
    // there is silence.
    tone->samples.assign(100, 0.5f);
    AudioSource source;
    source.SetClip(tone);
    source.SetLoop(true);
    source.PlayScheduled(0);
    auto& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    camera.clear = CameraClear::Color;
    const auto isWhite = [] { return Graphics::GetScreen()->Read()[0] == 255; };
    // The engine's OpenGL context is current, which gives access to its window.
    SDL_Window* const window = SDL_GL_GetCurrentWindow();
    SDL_HideWindow(window);
    SDL_Event event{};
    // This event alone must not resume rendering and sound, as a window can be maximised while it is still minimised.
    event.window.type = SDL_WINDOWEVENT, event.window.event = SDL_WINDOWEVENT_MAXIMIZED;
    Send(event);
    // The colour changes only after the window is hidden, so a white pixel would prove that a
    // frame was rendered.
    camera.background = Color::White();
    engine->Advance(0.1f);
    EXPECT_FALSE(isWhite());
    EXPECT_EQ(Audio::GetOutput().back(), 0);
    SDL_ShowWindow(window);
    engine->Advance(0.1f);
    EXPECT_TRUE(isWhite());
    EXPECT_EQ(Audio::GetOutput().back(), 0.5f);
}

TEST_F(WindowEvents, WindowShowsTheLastRenderedImage) {
    auto& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    camera.clear = CameraClear::Color;
    // Renders one grey level, shows it, and compares a pixel of the engine's image with the same
    // pixel of the window. The calls alternate between white and black, so that an old image can't
    // pass for the new one.
    const auto paint = [&](float grey) {
        camera.background = {grey, grey, grey, 1};
        Graphics::RenderFrame();
        const int painted = Graphics::GetScreen()->Read()[0];
        Graphics::Show(Screen::GetNativeWidth(), Screen::GetNativeHeight(), true);
        std::uint8_t shown[4] = {};
        // Framebuffer 0 is the window itself, not the image that the engine renders into.
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        glReadPixels(0, 0, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, shown);
        EXPECT_EQ(painted, shown[0]);
        return painted;
    };
    EXPECT_EQ(paint(1), 255);
    EXPECT_EQ(paint(0), 0);
    Graphics::SetAntiAliasing(2);
    EXPECT_EQ(paint(1), 255);
    Graphics::SetAntiAliasing(0);
    EXPECT_EQ(paint(0), 0);
    EXPECT_EQ(paint(1), 255);
    Graphics::SetAntiAliasing(0); // already disabled, so this has no effect
    // The white image from before is still there, so it wasn't created anew.
    EXPECT_EQ(Graphics::GetScreen()->Read()[0], 255);
    Screen::SetResolution(320, 180);
    EXPECT_EQ(paint(0), 0);
}

} // namespace
} // namespace engine
