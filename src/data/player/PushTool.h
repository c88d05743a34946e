#pragma once

namespace game {

// The game's side of push and local notifications.
class PushTool {
public:
    void Initialize() {}
    void Terminate() {}
};

} // namespace game
