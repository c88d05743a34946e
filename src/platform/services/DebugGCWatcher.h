#pragma once

namespace game {

// Placeholder for a tool that reports when registered objects are released. It has no effect.
class DebugGCWatcher {
public:
    static void Register(const void* /*object*/) {}
    static void Update() {}
};

} // namespace game
