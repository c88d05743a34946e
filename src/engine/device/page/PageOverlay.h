#pragma once

namespace engine {

struct InputEvent;

// Renders desktop web views on top of the frame and routes input to them. Costs nothing while there are none.
class PageOverlay {
public:
    static void Draw();                        // on top of the finished frame
    static bool Take(const InputEvent& event); // true if the event is for a page instead of the game
};

} // namespace engine
