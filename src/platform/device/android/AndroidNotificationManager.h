#pragma once

#include <cstdint>
#include <string>

namespace game {

// A kind of notification, which the player can turn off in the phone's settings.
struct AndroidNotificationChannel {
    enum class Importance : std::int32_t { None = 0, Low = 2, Default = 3, High = 4 };

    std::string id, name;
    Importance importance;
};

class AndroidNotificationManager {
public:
    static void CreateNotificationChannel(const AndroidNotificationChannel& channel);
};

} // namespace game
