#pragma once

struct SDL_Window;

namespace engine {

// Asks an X11 desktop what SDL doesn't. On other desktops SDL's own answers hold, and these functions change nothing.
class X11Desktop {
public:
    static bool IsUsed();
    // How many of the desktop's pixels there are for a point: more than 1 where it shows everything larger.
    static float GetScale();
    // A desktop may refuse a window the size that it was told to take. SDL then goes by that one all the same, and what
    // is shown and clicked is out of place. This gives it back the window's real size.
    static void TakeRealSize(SDL_Window& window);
};

} // namespace engine
