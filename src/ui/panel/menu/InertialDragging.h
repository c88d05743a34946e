#pragma once

#include <cstdint>

namespace game {

class UIWrapButton;

// Scrolls what lies under a draggable area: it follows the finger, and glides on when that lets go. An offset is 0 at
// the top and less than 0 below, down to the lowest.
class InertialDragging {
public:
    // Once a frame. Returns whether the finger or the glide has the offset in hand.
    bool update(const UIWrapButton& area, std::int32_t& offset, std::int32_t lowest);
    void stop() { state = REST; }

private:
    void drag(std::int32_t newDistance);
    void glide();

    enum { REST, DRAGGED, GLIDING } state = REST;
    std::int32_t startOffset = 0; // where the drag began
    std::int32_t distance = 0;    // from there
    std::int32_t releaseDistance = 0;
    float speed = 0;    // virtual pixels per second
    float dragTime = 0; // unscaled, of the drag's last frame
};

} // namespace game
