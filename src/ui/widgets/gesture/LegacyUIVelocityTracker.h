#pragma once

#include "engine/math/Vector.h"

#include <array>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <vector>

namespace engine {
struct PointerEvent;
}

namespace game {

// Measures the velocity of fingers from their recent positions.
class LegacyUIVelocityTracker {
public:
    static constexpr std::size_t HistoryNum = 10;
    static constexpr float MaxAgeSeconds = 0.2f;
    using PointerEvents = std::vector<std::shared_ptr<const engine::PointerEvent>>;

    struct PointerInfo {
        std::int32_t pointerId = 0;
        std::array<engine::Vector2, HistoryNum> positions;
        std::array<double, HistoryNum> times{}; // from engine::Input::GetTime()
        engine::Vector2 velocity;               // in pixels per second
    };

    void ProcessDownEvents(const PointerEvents& events);
    void ProcessMoveEvents(const PointerEvents& events); // pass all pressed fingers, even if they haven't moved
    void ProcessUpEvents(const PointerEvents& events);
    void Clear() { _pointerInfos.clear(); }

    void ComputeVelocity();
    // Returns the velocity at the last ComputeVelocity. `index` is the order in which the fingers were pressed. Returns
    // 0 for a missing finger.
    engine::Vector2 GetVelocity(std::int32_t index = 0) const;

private:
    PointerInfo* Find(std::int32_t pointerId);
    engine::Vector2 Estimate(const PointerInfo& info) const;

    std::vector<PointerInfo> _pointerInfos;
    std::size_t _currentHistoryIndex = 0; // index of the next entry in the history of each finger
};

} // namespace game
