#pragma once

#include "engine/app/Time.h"
#include "engine/scene/Component.h"

#include <atomic>

namespace game {

// Provides the client's time to a server on another thread, so that battles run at the speed of the frames.
class GameClock final : public engine::Component {
public:
    static double Get() { return seconds; }
    void OnUpdate() override { seconds = seconds + static_cast<double>(engine::Time::GetUnscaledDelta()); }

private:
    static inline std::atomic<double> seconds = 0;
};

} // namespace game
