#include "engine/app/Window.h"

#include "engine/app/Application.h"
#include "engine/app/Screen.h"
#include "engine/app/Time.h"
#include "engine/app/X11Desktop.h"
#include "engine/device/Clipboard.h"
#include "engine/graphics/GlContext.h"
#include "engine/input/GamePads.h"
#include "engine/input/InputEvent.h"
#include "engine/input/KeyMap.h"
#include "engine/text/Utf.h"

#include <algorithm>
#include <array>
#include <csignal>
#include <optional>
#include <stdexcept>
#include <string_view>
#include <utility>

#include <SDL.h>
#include <epoxy/gl.h>

namespace engine {
namespace {

// Quits when the terminal is closed, as when the window is closed. SDL handles the other termination signals.
void QuitWithTerminal() {
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN)
        std::signal(SIGHUP, SIG_IGN); // started with nohup: keep ignoring it
}

// Whether the current context uses a software renderer. Loads its own function pointer, since the engine's OpenGL
// functions would stay bound to this driver, which may be replaced.
bool UsesSoftwareRendering() {
    const auto getString = reinterpret_cast<PFNGLGETSTRINGPROC>(SDL_GL_GetProcAddress("glGetString"));
    const auto* const renderer = reinterpret_cast<const char*>(getString(GL_RENDERER));
    return renderer && IsSoftwareDriver(renderer);
}

// Returns the clipboard's text with spaces instead of line breaks and other control characters.
std::string GetPastedText() {
    constexpr std::size_t longest = 1000; // exceeds all text fields
    std::u32string text = ToUtf32(Clipboard::Get().GetText()).substr(0, longest);
    std::ranges::replace_if(
        text, [](char32_t character) { return character < ' ' || character == 0x7F; }, ' ');
    return ToUtf8(text);
}

} // namespace

struct Window::State {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    int shownWidth = 0, shownHeight = 0, wantedWidth = 0, wantedHeight = 0; // in points
    std::optional<GamePads> pads;
    // The SDL finger of each touch, or nothing for a free slot. The index is the finger's ID in the game's touch
    // events.
    std::array<std::optional<SDL_FingerID>, 10> fingers;
    bool keepsFrames = false, awaitsSize = false;
    // Times as in Input::GetTime(): of the current event, of the last ReadEvents(), and of the last press.
    double eventTime = 0, lastRead = 0, pressTime = 0;
    std::optional<double> x11Time;            // time of the current event, if X11 provides it
    std::optional<std::uint32_t> clockOffset; // from X11's clock to the game's, in milliseconds

    ~State() {
        pads.reset();
        Close();
        SDL_QuitSubSystem(SDL_INIT_VIDEO | SDL_INIT_GAMECONTROLLER);
    }
    bool Open(const std::string& title, int width, int height);
    bool OpenByGlx(const std::string& title, int width, int height);
    void Close();
    void SetSize(int width, int height);
    void Read(const SDL_Event& event);
    template <class Event>
    void Post(Event event) {
        Input::Post({std::move(event), eventTime});
    }
    void ReadX11(const SDL_SysWMEvent& event);
    void TakePressTime(bool pressed);
    void TakeSize() const;
    void ReadKey(const SDL_KeyboardEvent& event);
    void ReadFinger(const SDL_TouchFingerEvent& event);
    Vector2 ToScreen(std::int32_t x, std::int32_t y) const;
};

Window::Window(const std::string& title, std::int32_t width, std::int32_t height) {
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"); // Input simulates the mouse itself
    SDL_SetHint(SDL_HINT_GAMECONTROLLER_USE_BUTTON_LABELS, "0");
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");
    if (!SDL_getenv("XDG_RUNTIME_DIR")) // required by Wayland, which would print an error without it
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,kmsdrm");
    SDL_SetMainReady();
    // Without a display, SDL would fall back to an invisible window.
    const bool started = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    if (!started || (!SDL_getenv("SDL_VIDEODRIVER") && SDL_GetCurrentVideoDriver() == std::string_view("offscreen"))) {
        if (started)
            SDL_QuitSubSystem(SDL_INIT_VIDEO);
        throw std::runtime_error(
            "There is no display to open a window on. Start the game from a desktop, or without a "
            "window: ./play --headless");
    }
    QuitWithTerminal();
    X11Desktop::EndWithDisplay(nullptr); // until there is something to save
    _state = std::make_unique<State>();
    const float scale = X11Desktop::GetScale();
    width = static_cast<std::int32_t>(static_cast<float>(width) * scale);
    height = static_cast<std::int32_t>(static_cast<float>(height) * scale);
    bool opened = _state->Open(title, width, height);
    if (opened && X11Desktop::IsUsed() && UsesSoftwareRendering())
        opened = _state->OpenByGlx(title, width, height) || _state->Open(title, width, height);
    if (!opened)
        throw std::runtime_error(std::string("The graphics driver does not offer OpenGL ES 3; update it, or start the "
                                             "game without a window: ./play --headless (") +
                                 SDL_GetError() + ")");
    X11Desktop::SendEvents();
    SDL_ShowWindow(_state->window);
    SDL_PumpEvents(); // to get the width of the window's frame, or a size chosen by the desktop
    int givenWidth = 0, givenHeight = 0;
    SDL_GetWindowSize(_state->window, &givenWidth, &givenHeight);
    if (givenWidth == width && givenHeight == height)
        Resize(GetPixelWidth(), GetPixelHeight()); // fits the window into the screen
    SDL_GL_SetSwapInterval(1);
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) == 0) // gamepads are optional
        _state->pads.emplace();
}

Window::~Window() = default;

// On X11, the window is hidden at first, since it may have to be recreated.
bool Window::State::Open(const std::string& title, int width, int height) {
    Close();
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    const SDL_WindowFlags shown = X11Desktop::IsUsed() ? SDL_WINDOW_HIDDEN : SDL_WINDOW_SHOWN;
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                              shown | SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (window)
        context = SDL_GL_CreateContext(window);
    return context != nullptr;
}

// With a software renderer, EGL sends frames to the X server through a socket. GLX uses shared memory, which takes a
// fraction of the time. SDL chooses between them when it is initialised.
bool Window::State::OpenByGlx(const std::string& title, int width, int height) {
    Close();
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "0");
    // Frames are rendered directly to the window, so it needs the same depth precision as an off-screen buffer.
    const bool opened = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0 && SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24) == 0 &&
                        Open(title, width, height);
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, "1");
    keepsFrames = opened && UsesSoftwareRendering(); // software renderers keep the frame that they copy to the X server
    return opened;
}

void Window::State::Close() {
    if (context)
        SDL_GL_DeleteContext(std::exchange(context, nullptr));
    if (window)
        SDL_DestroyWindow(std::exchange(window, nullptr));
}

void Window::ReadEvents() {
    const double start = Time::GetRealSinceStart() - SDL_GetTicks() / 1000.; // start of SDL's clock
    _state->x11Time.reset();
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        // The clocks of SDL, X11 and the game can differ slightly. Earlier events were read by the last call, so this
        // event's time can't be before that.
        _state->eventTime =
            std::max(_state->x11Time.value_or(start + event.common.timestamp / 1000.), _state->lastRead);
        _state->Read(event);
    }
    _state->lastRead = Time::GetRealSinceStart();
}
void Window::WaitForEvents() const { SDL_WaitEvent(nullptr); }
void Window::ShowFrame() { SDL_GL_SwapWindow(_state->window); }
bool Window::KeepsFrames() const { return _state->keepsFrames; }
bool Window::IsInBackground() const {
    // A window that is both maximised and minimised only has the flag for maximised, but is also hidden.
    return SDL_GetWindowFlags(_state->window) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED);
}

void Window::State::Read(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            Application::Quit();
            break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
                TakeSize();
            break;
        case SDL_SYSWMEVENT:
            ReadX11(event.syswm);
            break;
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            ReadKey(event.key);
            break;
        case SDL_TEXTINPUT:
            Post(TextEvent{event.text.text});
            break;
        case SDL_MOUSEMOTION:
            Post(MouseMoveEvent{ToScreen(event.motion.x, event.motion.y)});
            break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: {
            // SDL's order: left, middle, right, side buttons.
            constexpr std::array<std::int32_t, 6> buttons = {-1, 0, 2, 1, 3, 4};
            TakePressTime(event.button.state == SDL_PRESSED);
            Post(MouseMoveEvent{ToScreen(event.button.x, event.button.y)});
            if (event.button.button < buttons.size())
                Post(MouseButtonEvent{buttons[event.button.button], event.button.state == SDL_PRESSED});
            break;
        }
        case SDL_MOUSEWHEEL:
            Post(ScrollEvent{{event.wheel.preciseX, event.wheel.preciseY}});
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP:
            ReadFinger(event.tfinger);
            break;
        default:
            if (pads)
                pads->Read(event, eventTime);
    }
}

// X11 events arrive before SDL's own. SDL only reports when it read an event, which may be a frame late, whereas X11
// reports when it happened, by a clock that wraps around every 49 days. The smallest difference between this clock and
// the game's belongs to an event that was read immediately, and gives the offset. SDL's clock runs at a slightly
// different speed, so it isn't used here.
void Window::State::ReadX11(const SDL_SysWMEvent& event) {
    x11Time.reset();
    if (const std::optional<std::uint32_t> time = X11Desktop::GetInputTime(*event.msg)) {
        const double now = Time::GetRealSinceStart();
        const std::uint32_t offset = static_cast<std::uint32_t>(static_cast<std::int64_t>(now * 1000)) - *time;
        if (!clockOffset || static_cast<std::int32_t>(offset - *clockOffset) < 0)
            clockOffset = offset;
        x11Time = now - (offset - *clockOffset) / 1000.;
    } else if (awaitsSize && X11Desktop::IsSizeAnswer(*event.msg)) {
        awaitsSize = false;
        X11Desktop::TakeRealSize(*window);
    }
}

// For touches, and for the mouse without X11, SDL doesn't report when exactly the release happened, only that it was
// after the last frame. To keep taps from counting as long presses at a low frame rate, assume the earliest possible
// time.
void Window::State::TakePressTime(bool pressed) {
    if (pressed)
        pressTime = eventTime;
    else if (!x11Time)
        eventTime = std::max(lastRead, pressTime);
}

void Window::State::TakeSize() const {
    int width = 0, height = 0;
    SDL_GetWindowSizeInPixels(window, &width, &height);
    Screen::ChangeNativeSize(width, height);
}

void Window::State::ReadKey(const SDL_KeyboardEvent& event) {
    const bool held = event.state == SDL_PRESSED;
    const KeyCode key = GetKeyCode(event.keysym);
    if (key != KeyCode::None)
        Post(KeyEvent{key, held, event.repeat != 0});
    if (held && key == KeyCode::Backspace)
        Post(TextEvent{"\b"});
    if (held && (key == KeyCode::Return || key == KeyCode::KeypadEnter))
        Post(TextEvent{"\n"});
    if (held && key == KeyCode::V && event.keysym.mod & KMOD_CTRL)
        Post(TextEvent{GetPastedText()});
}

void Window::State::ReadFinger(const SDL_TouchFingerEvent& event) {
    auto place = std::ranges::find(fingers, std::optional(event.fingerId));
    if (place == fingers.end() && event.type == SDL_FINGERDOWN)
        place = std::ranges::find(fingers, std::optional<SDL_FingerID>());
    if (place == fingers.end())
        return;
    *place = event.fingerId;
    const TouchPhase phase = event.type == SDL_FINGERDOWN     ? TouchPhase::Began
                             : event.type == SDL_FINGERMOTION ? TouchPhase::Moved
                                                              : TouchPhase::Ended;
    const bool onScreen = SDL_GetTouchDeviceType(event.touchId) != SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE &&
                          SDL_GetTouchDeviceType(event.touchId) != SDL_TOUCH_DEVICE_INDIRECT_RELATIVE;
    const Vector2 position{event.x * static_cast<float>(Screen::GetWidth()),
                           (1 - event.y) * static_cast<float>(Screen::GetHeight())};
    if (phase != TouchPhase::Moved)
        TakePressTime(phase == TouchPhase::Began);
    Post(TouchEvent{static_cast<std::int32_t>(place - fingers.begin()), phase, position,
                    onScreen ? TouchSurface::Screen : TouchSurface::Secondary});
    if (phase == TouchPhase::Ended)
        place->reset();
}

// Converts window coordinates (points from the upper left) to screen coordinates (render pixels from the lower left).
Vector2 Window::State::ToScreen(std::int32_t x, std::int32_t y) const {
    int width = 1, height = 1;
    SDL_GetWindowSize(window, &width, &height);
    return {static_cast<float>(x) * static_cast<float>(Screen::GetWidth()) / static_cast<float>(width),
            static_cast<float>(height - 1 - y) * static_cast<float>(Screen::GetHeight()) / static_cast<float>(height)};
}

std::int32_t Window::GetPixelWidth() const {
    int width = 0;
    SDL_GetWindowSizeInPixels(_state->window, &width, nullptr);
    return width;
}
std::int32_t Window::GetPixelHeight() const {
    int height = 0;
    SDL_GetWindowSizeInPixels(_state->window, nullptr, &height);
    return height;
}
float Window::GetDpi() const {
    float dpi = 0;
    return SDL_GetDisplayDPI(SDL_GetWindowDisplayIndex(_state->window), &dpi, nullptr, nullptr) == 0 ? dpi : 96;
}

// Sizes are in points. Shrinks the window if it would exceed the screen, and restores its previous size when the game
// rotates the screen back. Moves it if it extends beyond the screen's edge. The desktop may override all this.
void Window::State::SetSize(int width, int height) {
    if (width == shownHeight && height == shownWidth) {
        width = wantedHeight;
        height = wantedWidth;
    }
    wantedWidth = width;
    wantedHeight = height;
    const int display = SDL_GetWindowDisplayIndex(window);
    SDL_Rect space{};
    int top = 0, left = 0, bottom = 0, right = 0, x = 0, y = 0;
    // Some desktops only report the usable bounds of the first screen.
    if (SDL_GetDisplayUsableBounds(display, &space) != 0 || SDL_RectEmpty(&space))
        SDL_GetDisplayBounds(display, &space);
    SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
    space = {space.x + left, space.y + top, space.w - left - right, space.h - top - bottom};
    const float part = std::min({1.f, static_cast<float>(space.w) / static_cast<float>(width),
                                 static_cast<float>(space.h) / static_cast<float>(height)});
    width = std::max(static_cast<int>(static_cast<float>(width) * part), 1);
    height = std::max(static_cast<int>(static_cast<float>(height) * part), 1);
    shownWidth = width;
    shownHeight = height;
    SDL_SetWindowSize(window, width, height);
    awaitsSize = true;
    SDL_GetWindowSize(window, &width, &height);
    SDL_GetWindowPosition(window, &x, &y);
    const int inX = std::clamp(x, space.x, std::max(space.x, space.x + space.w - width));
    const int inY = std::clamp(y, space.y, std::max(space.y, space.y + space.h - height));
    if (inX != x || inY != y)
        SDL_SetWindowPosition(window, inX, inY);
}

void Window::Resize(std::int32_t width, std::int32_t height) {
    if (SDL_GetWindowFlags(_state->window) & (SDL_WINDOW_FULLSCREEN_DESKTOP | SDL_WINDOW_MAXIMIZED))
        return;
    int points = 1;
    SDL_GetWindowSize(_state->window, &points, nullptr);
    const float scale = static_cast<float>(points) / static_cast<float>(std::max(GetPixelWidth(), 1));
    _state->SetSize(static_cast<int>(static_cast<float>(width) * scale),
                    static_cast<int>(static_cast<float>(height) * scale));
}
void Window::SetFullScreen(bool fullScreen) {
    SDL_SetWindowFullscreen(_state->window, fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}
void Window::SetAwake(bool awake) { awake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }
void Window::SetVerticalSync(bool enabled) { SDL_GL_SetSwapInterval(enabled ? 1 : 0); }

} // namespace engine
