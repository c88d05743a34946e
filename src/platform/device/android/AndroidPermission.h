#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <string>

namespace game {

enum class AndroidPermissionStatus {
    NotDetermined = 0, // never reported by phones
    Denied = 1,
    Authorized = 2,
};

struct AndroidPermissionConstant {
    static constexpr const char* WRITE_EXTERNAL_STORAGE = "android.permission.WRITE_EXTERNAL_STORAGE";
    static constexpr const char* POST_NOTIFICATIONS = "android.permission.POST_NOTIFICATIONS";
};

// Requests system permissions from the player: start a request, wait until it is finished, and check the permission
// again.
class AndroidPermission {
public:
    static constexpr std::int32_t RequestCode = 1;

    static void Initialize(); // AndroidActivityListenerList must already be initialised
    static void Terminate();

    static AndroidPermissionStatus CheckSelfPermission(const std::string& permission);
    static void RequestPermission(const std::string& permission);
    static bool ShouldShowRequestPermissionRationale(const std::string& permission);
    static bool IsRequestFinished() { return _finished; }

private:
    class AndroidRequestPermission;

    static std::unique_ptr<AndroidRequestPermission> _requestPermission;
    static std::atomic<bool> _finished;
};

} // namespace game
