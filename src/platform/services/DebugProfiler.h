#pragma once

#include <string_view>

namespace game {

// Marks sections of a frame for a profiler. No profiler is attached, so the calls have no effect.
class DebugProfiler {
public:
    static void Start() {}
    static void Begin(std::string_view /*eventId*/) {}
    static void End() {}
};

} // namespace game
