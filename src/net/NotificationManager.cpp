/*
 * Creates the channel for push notifications and, on Android versions that require it, asks for
 * the permission to post them.
 */
#include "net/NotificationManager.h"

#include "platform/device/DeviceInfo.h"
#include "platform/device/android/AndroidNotificationManager.h"
#include "platform/device/android/AndroidPermission.h"

namespace game {

void NotificationManager::Initialize() {
    AndroidNotificationManager::CreateNotificationChannel({"trvPushNotificationChannelID", "trvPushNotificationChannel",
                                                           AndroidNotificationChannel::Importance::Default});
    // Android 12 and older (up to API level 32) don't require this permission.
    constexpr const char* permission = AndroidPermissionConstant::POST_NOTIFICATIONS;
    // API level 32 stops at the first condition. From level 33, the request is made unless the
    // permission is already granted or Android advises showing a rationale, which it does after an
    // earlier refusal.
    if (DeviceInfo::GetAPILevel() > 32 &&
        AndroidPermission::CheckSelfPermission(permission) != AndroidPermissionStatus::Authorized &&
        !AndroidPermission::ShouldShowRequestPermissionRationale(permission))
        AndroidPermission::RequestPermission(permission);
}

} // namespace game
