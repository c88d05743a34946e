#pragma once

namespace game {

// The game's side of push and local notifications.
class PushTool {
public:
    void Terminate() {}
};

} // namespace game
