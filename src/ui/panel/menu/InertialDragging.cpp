/*
 * Turns the drag of an area into a scroll offset: update adds the dragged distance to the offset
 * at which the drag began. After the release, glide extends that distance from the last measured
 * speed, until the movement runs out or the offset hits a limit.
 */
#include "ui/panel/menu/InertialDragging.h"

#include "engine/app/Time.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/wrap/UIWrapButton.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace game {

bool InertialDragging::update(const UIWrapButton& area, std::int32_t& offset, std::int32_t lowest) {
    if (area.getDraggingFlag()) {
        if (state != DRAGGED)
            startOffset = offset;
        drag(area.getDragY());
    } else if (state != REST) {
        glide();
    } else {
        return false;
    }
    offset = std::clamp(startOffset + distance, lowest, 0);
    if (state == GLIDING && offset != startOffset + distance)
        stop();
    return true;
}

void InertialDragging::drag(std::int32_t newDistance) {
    const float now = engine::Time::GetUnscaled();
    const bool isFirst = std::exchange(state, DRAGGED) != DRAGGED;
    // The first call has no earlier sample, and a call without elapsed time would divide by zero,
    // so both give a speed of 0.
    speed = isFirst || now <= dragTime ? 0 : static_cast<float>(newDistance - distance) / (now - dragTime);
    distance = newDistance;
    dragTime = now;
}

// Continues the movement with constant deceleration, until it stops.
void InertialDragging::glide() {
    if (std::exchange(state, GLIDING) == DRAGGED)
        releaseDistance = std::exchange(distance, 0);
    const float time = engine::Time::GetUnscaled() - dragTime;
    const float slowed = std::min(UIGlobal::INERTIALSCROLL_VALUE * time, std::abs(speed));
    const auto next =
        static_cast<std::int32_t>(static_cast<float>(releaseDistance) + time * (speed - std::copysign(slowed, speed)));
    // The formula rises to a peak and then falls back, so the glide ends once it no longer
    // advances.
    if (speed < 0 ? next >= distance : next <= distance)
        stop();
    distance = next;
}

} // namespace game
