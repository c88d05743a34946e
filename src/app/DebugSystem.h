#pragma once

namespace game {

// The place for a developer's own tools that run beside the game. There are none.
class DebugSystem {
public:
    static void Initialize() {}
    static void Terminate() {}
    static void Update() {}
};

} // namespace game
