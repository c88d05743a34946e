#pragma once

#include <cstdint>
#include <optional>

struct SDL_SysWMmsg;
struct SDL_Window;

namespace engine {

// Provides information that SDL doesn't get from X11. On other desktops, these functions do nothing, as SDL's
// information is sufficient.
class X11Desktop {
public:
    static bool IsUsed();
    // Makes the program call `save` and end when the connection to the X server breaks. Xlib notices this in the middle
    // of a frame, and can't return to its callers, such as the graphics driver. By default, it would call exit, which
    // destroys static objects while other threads use them.
    static void EndWithDisplay(void (*save)());
    // Display scale: pixels per point, more than 1 on a high-DPI desktop.
    static float GetScale();
    // Makes SDL send an SDL_SYSWMEVENT for each X11 event, before its own resulting events.
    static void SendEvents();
    // Returns the time of a keyboard or mouse event in milliseconds, and nothing for other events.
    static std::optional<std::uint32_t> GetInputTime(const SDL_SysWMmsg& message);
    // A window manager may refuse a new window size or apply it late, while SDL soon assumes the requested size. Once
    // the window manager has responded (IsSizeAnswer), call TakeRealSize to correct SDL's size. Otherwise, rendering
    // and clicks would be misplaced after a refusal.
    static bool IsSizeAnswer(const SDL_SysWMmsg& message);
    static void TakeRealSize(SDL_Window& window);
};

} // namespace engine
