#pragma once

namespace engine {

struct InputEvent;

// A desktop's web views in the engine's frame. While there are none, it costs nothing.
class PageOverlay {
public:
    static void Draw();                        // over the finished picture
    static bool Take(const InputEvent& event); // true when it is meant for a page, not for the game
};

} // namespace engine
