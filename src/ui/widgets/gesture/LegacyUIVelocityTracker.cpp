/*
 * Keeps a short ring of positions and times for each pressed finger and estimates velocities from
 * it. All rings share one write index, which moves on once per ProcessMoveEvents, so a slot stands
 * for the same update in each ring. Call ComputeVelocity after the moves and before
 * ProcessUpEvents, which discards the history of released fingers.
 */
#include "ui/widgets/gesture/LegacyUIVelocityTracker.h"

#include "engine/input/Input.h"
#include "engine/pointer/PointerEvent.h"

#include <algorithm>

namespace game {

using engine::Vector2;

void LegacyUIVelocityTracker::ProcessDownEvents(const PointerEvents& events) {
    for (const auto& event : events) {
        PointerInfo* info = Find(event->id);
        if (!info) {
            info = &_pointerInfos.emplace_back();
            info->pointerId = event->id;
        }
        // Write to the current slot without advancing, because the index is shared and the other
        // fingers have no sample for a new slot yet.
        info->positions[_currentHistoryIndex] = event->position;
        info->times[_currentHistoryIndex] = engine::Input::GetTime();
    }
}

void LegacyUIVelocityTracker::ProcessMoveEvents(const PointerEvents& events) {
    // Advance once for the whole batch. A finger missing from the batch would be left with a
    // sample from ten updates ago in its current slot.
    _currentHistoryIndex = (_currentHistoryIndex + 1) % HistoryNum;
    for (const auto& event : events)
        if (PointerInfo* info = Find(event->id)) {
            info->positions[_currentHistoryIndex] = event->position;
            info->times[_currentHistoryIndex] = engine::Input::GetTime();
        }
}

void LegacyUIVelocityTracker::ProcessUpEvents(const PointerEvents& events) {
    // Erasing keeps the order, so the indexes of later fingers move down: after the first finger
    // is released, the second has index 0.
    for (const auto& event : events)
        std::erase_if(_pointerInfos, [&](const PointerInfo& info) { return info.pointerId == event->id; });
}

void LegacyUIVelocityTracker::ComputeVelocity() {
    for (PointerInfo& info : _pointerInfos)
        info.velocity = Estimate(info);
}

Vector2 LegacyUIVelocityTracker::GetVelocity(std::int32_t index) const {
    // A negative index becomes a huge unsigned value and fails the range check below, so it also
    // returns 0.
    const auto i = static_cast<std::size_t>(index);
    return i < _pointerInfos.size() ? _pointerInfos[i].velocity : Vector2();
}

// The pointer is into the vector, so it is valid only until a finger is added or removed.
LegacyUIVelocityTracker::PointerInfo* LegacyUIVelocityTracker::Find(std::int32_t pointerId) {
    const auto found = std::find_if(_pointerInfos.begin(), _pointerInfos.end(),
                                    [pointerId](const PointerInfo& info) { return info.pointerId == pointerId; });
    return found == _pointerInfos.end() ? nullptr : &*found;
}

// Calculates the mean velocity from the oldest valid position to each later one. Returns their average, in which later
// positions have a higher weight.
Vector2 LegacyUIVelocityTracker::Estimate(const PointerInfo& info) const {
    // HistoryNum is added first to keep the unsigned subtraction from wrapping: three steps before
    // index 1 is (1 + 10 - 3) % 10 = 8.
    const auto before = [this](std::size_t steps) { return (_currentHistoryIndex + HistoryNum - steps) % HistoryNum; };
    const double oldest = info.times[_currentHistoryIndex] - MaxAgeSeconds;
    std::size_t steps = 0;
    // Stops after nine steps, before the ring comes back to the current slot. Unused slots have
    // time 0, which ends the walk once the clock has passed MaxAgeSeconds.
    while (steps + 1 < HistoryNum && info.times[before(steps + 1)] >= oldest)
        ++steps;

    const Vector2 from = info.positions[before(steps)];
    const double since = info.times[before(steps)];
    // 0 means that the axis has no estimate yet, so the first mean is taken whole instead of being
    // halved.
    const auto blend = [](float estimate, float next) { return estimate == 0 ? next : (estimate + next) / 2; };
    Vector2 velocity;
    // Runs from the second-oldest sample to the current one. For x = 0, 10, 40 at 0, 0.05 and 0.1
    // seconds, the means are 200 and 400, and the result is 300. With a single sample, the loop
    // doesn't run.
    while (steps-- > 0) {
        const auto seconds = static_cast<float>(info.times[before(steps)] - since);
        // Samples with the same time as the oldest one would divide by zero.
        if (seconds <= 0)
            continue;
        const Vector2 mean = (info.positions[before(steps)] - from) / seconds;
        velocity = {blend(velocity.x, mean.x), blend(velocity.y, mean.y)};
    }
    return velocity;
}

} // namespace game
