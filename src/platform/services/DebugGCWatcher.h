#pragma once

namespace game {

// Would tell when registered objects are released. Nothing watches them.
class DebugGCWatcher {
public:
    static void Register(const void* /*object*/) {}
    static void Update() {}
};

} // namespace game
