#pragma once

namespace game {

// What push notifications need of the phone: their channel, and the player's consent.
class NotificationManager {
public:
    static void Initialize();
    static void Terminate() {}
};

} // namespace game
