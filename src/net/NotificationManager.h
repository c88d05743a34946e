#pragma once

namespace game {

// Sets up push notifications: creates their channel and requests the player's permission.
class NotificationManager {
public:
    static void Initialize();
    static void Terminate() {}
};

} // namespace game
