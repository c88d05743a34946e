/*
 * Registers a notification channel with the system and passes its importance as the number Android
 * uses; High, for example, becomes 4.
 */
#include "platform/device/android/AndroidNotificationManager.h"

#include "engine/device/NotificationChannels.h"

namespace game {

void AndroidNotificationManager::CreateNotificationChannel(const AndroidNotificationChannel& channel) {
    engine::NotificationChannels::Get().CreateNotificationChannel(channel.id, channel.name,
                                                                  static_cast<std::int32_t>(channel.importance));
}

} // namespace game
