/*
 * Calls Xlib directly for what SDL leaves out on X11: ending after a lost connection, the display
 * scale, input times and the real window size. SendEvents switches on the raw events that
 * GetInputTime and IsSizeAnswer then examine, and TakeRealSize brings SDL's window size in line
 * with the server's.
 */
#include "engine/app/X11Desktop.h"

#include <algorithm>
#include <cstdlib>
#include <string_view>
#include <utility>

#include <SDL.h>
#include <SDL_syswm.h>
#include <unistd.h>

namespace engine {
namespace {

constexpr float pointsInInch = 96;

struct {
    void (*save)() = nullptr;
    pid_t process = 0;
} end;

int End(Display*) {
    // A forked process inherits this handler but has another ID, so it ends without saving. The
    // pointer is cleared before the call, so that a second error while saving can't start another
    // save.
    if (end.save && end.process == getpid()) // SDL's message boxes have processes of their own
        std::exchange(end.save, nullptr)();
    std::_Exit(EXIT_SUCCESS);
}

} // namespace

bool X11Desktop::IsUsed() {
    const char* const driver = SDL_GetCurrentVideoDriver();
    return driver && driver == std::string_view("x11");
}

void X11Desktop::EndWithDisplay(void (*save)()) {
    end = {save, getpid()};
    XSetIOErrorHandler(End);
}

float X11Desktop::GetScale() {
    Display* const display = IsUsed() ? XOpenDisplay(nullptr) : nullptr;
    if (!display)
        return 1;
    const int screen = DefaultScreen(display);
    const char* const wanted = XGetDefault(display, "Xft", "dpi");
    const int millimetres = DisplayWidthMM(display, screen); // 0 if unknown
    float dpi = pointsInInch;
    if (wanted)
        dpi = std::strtof(wanted, nullptr);
    else if (millimetres > 0)
        dpi = static_cast<float>(DisplayWidth(display, screen)) * 25.4f / static_cast<float>(millimetres);
    // The string from XGetDefault belongs to the display, so it has to be parsed before this.
    XCloseDisplay(display);
    // For example, 144 dpi gives 1.5, while 72 dpi gives 0.75, which is raised to 1. A setting
    // that isn't a number is parsed as 0 and also gives 1.
    return std::clamp(dpi / pointsInInch, 1.f, 4.f);
}

void X11Desktop::SendEvents() {
    if (IsUsed())
        SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);
}

std::optional<std::uint32_t> X11Desktop::GetInputTime(const SDL_SysWMmsg& message) {
    const XEvent& event = message.msg.x11.event;
    switch (event.type) {
        case KeyPress:
        case KeyRelease:
            return static_cast<std::uint32_t>(event.xkey.time);
        case ButtonPress:
        case ButtonRelease:
            return static_cast<std::uint32_t>(event.xbutton.time);
        case MotionNotify:
            return static_cast<std::uint32_t>(event.xmotion.time);
        default:
            return {};
    }
}

bool X11Desktop::IsSizeAnswer(const SDL_SysWMmsg& message) { return message.msg.x11.event.type == ConfigureNotify; }

void X11Desktop::TakeRealSize(SDL_Window& window) {
    SDL_SysWMinfo info;
    // SDL only fills in the structure if it holds the version that the program was compiled with.
    SDL_VERSION(&info.version);
    XWindowAttributes real;
    if (!SDL_GetWindowWMInfo(&window, &info) ||
        !XGetWindowAttributes(info.info.x11.display, info.info.x11.window, &real))
        return;
    int width = 0, height = 0;
    SDL_GetWindowSize(&window, &width, &height);
    if (width != real.width || height != real.height)
        SDL_SetWindowSize(&window, real.width, real.height);
}

} // namespace engine
