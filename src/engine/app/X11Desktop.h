#pragma once

#include <cstdint>
#include <optional>

struct SDL_SysWMmsg;
struct SDL_Window;

namespace engine {

// Asks an X11 desktop what SDL doesn't. On other desktops SDL's own answers hold, and these functions change nothing.
class X11Desktop {
public:
    static bool IsUsed();
    // How many of the desktop's pixels there are for a point: more than 1 where it shows everything larger.
    static float GetScale();
    // Has SDL send an SDL_SYSWMEVENT for each X11 event, before its own events that come of it.
    static void SendEvents();
    static std::optional<std::uint32_t> GetInputTime(const SDL_SysWMmsg& message); // of keys and mouse, in milliseconds
    // A window manager may refuse a new size, or take long to grant it. SDL assumes the new size after a moment, and
    // after a refusal everything would be shown and clicked in the wrong place. So call TakeRealSize once the window
    // manager has answered.
    static bool IsSizeAnswer(const SDL_SysWMmsg& message);
    static void TakeRealSize(SDL_Window& window);
};

} // namespace engine
