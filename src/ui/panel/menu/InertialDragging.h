#pragma once

#include <cstdint>

namespace game {

class UIWrapButton;

// Scrolls the content of a draggable area with inertia after the finger is released. The offset is 0 at the top and
// negative below, down to `lowest`.
class InertialDragging {
public:
    // Call this once a frame. Returns whether a drag or its inertia controls the offset.
    bool update(const UIWrapButton& area, std::int32_t& offset, std::int32_t lowest);
    void stop() { state = REST; }

private:
    void drag(std::int32_t newDistance);
    void glide();

    enum { REST, DRAGGED, GLIDING } state = REST;
    std::int32_t startOffset = 0; // offset when the drag began
    std::int32_t distance = 0;    // dragged distance since startOffset
    std::int32_t releaseDistance = 0;
    float speed = 0;    // virtual pixels per second
    float dragTime = 0; // when the drag was last updated, in unscaled time
};

} // namespace game
