#pragma once

#include <cstdint>
#include <string>

namespace game {

// A notification channel. The player can disable each channel in the phone's settings.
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
