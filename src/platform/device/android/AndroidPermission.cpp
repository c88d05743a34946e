/*
 * Starts permission requests and reports when the system has answered. RequestPermission clears
 * _finished, and the registered listener sets it again from the system's thread, which is why the
 * flag is atomic.
 */
#include "platform/device/android/AndroidPermission.h"

#include "engine/device/Permissions.h"
#include "platform/device/android/AndroidActivityListenerList.h"

namespace game {

class AndroidPermission::AndroidRequestPermission final : public IAndroidRequestPermissionListener {
public:
    // Any permission result ends the wait, whether granted or denied; callers learn the outcome
    // from CheckSelfPermission.
    void OnRequestPermissionResult(std::int32_t, const std::string&, std::int32_t) override { _finished = true; }
};

std::unique_ptr<AndroidPermission::AndroidRequestPermission> AndroidPermission::_requestPermission;
std::atomic<bool> AndroidPermission::_finished = true;

void AndroidPermission::Initialize() {
    _finished = true;
    _requestPermission = std::make_unique<AndroidRequestPermission>();
    AndroidActivityListenerList::Add(*_requestPermission);
}

void AndroidPermission::Terminate() {
    // The list keeps only a pointer to the listener, so remove it before destroying it.
    AndroidActivityListenerList::Remove(*_requestPermission);
    _requestPermission.reset();
}

AndroidPermissionStatus AndroidPermission::CheckSelfPermission(const std::string& permission) {
    return engine::Permissions::Get().CheckSelfPermission(permission) ? AndroidPermissionStatus::Authorized
                                                                      : AndroidPermissionStatus::Denied;
}

void AndroidPermission::RequestPermission(const std::string& permission) {
    // Clear the flag before the request: the answer may arrive on the other thread at once, and
    // clearing it afterwards would leave callers waiting forever.
    _finished = false;
    engine::Permissions::Get().RequestPermission(permission, RequestCode);
}

bool AndroidPermission::ShouldShowRequestPermissionRationale(const std::string& permission) {
    return engine::Permissions::Get().ShouldShowRequestPermissionRationale(permission);
}

} // namespace game
