#pragma once

namespace game {

// Placeholder for developer tools that run with the game. There are none.
class DebugSystem {
public:
    static void Initialize() {}
    static void Terminate() {}
    static void Update() {}
};

} // namespace game
