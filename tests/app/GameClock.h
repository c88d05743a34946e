#pragma once

#include "engine/app/Time.h"
#include "engine/scene/Component.h"

#include <atomic>

namespace game {

// The game's time for a server on another thread: battles then go as fast as the frames do.
class GameClock final : public engine::Component {
public:
    static double Get() { return seconds; }
    void OnUpdate() override { seconds = seconds + static_cast<double>(engine::Time::GetUnscaledDelta()); }

private:
    static inline std::atomic<double> seconds = 0;
};

} // namespace game
