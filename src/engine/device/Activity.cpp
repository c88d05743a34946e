/*
 * Forwards results from the operating system to whichever listener is set, and gives desktops a
 * typed input line. Setters and reports may run on different threads and share the two listener
 * pointers, which they touch only under the mutex.
 */
#include "engine/device/Activity.h"

#include "engine/device/KeyboardLine.h"

#include <utility>

namespace engine {
namespace {

class DesktopActivity final : public Activity {
public:
    std::unique_ptr<SoftInput> ShowSoftInput(std::function<bool(const std::string& text)> isAllowed) override {
        return std::make_unique<KeyboardLine>(std::move(isAllowed));
    }
    void HideSoftInput() override {} // the input line closes when its object is destroyed
};

} // namespace

std::unique_ptr<Activity> Activity::CreateForDesktop() { return std::make_unique<DesktopActivity>(); }

void Activity::SetActivityListener(std::shared_ptr<ActivityListener> listener) {
    const std::lock_guard lock(_mutex);
    // The swap leaves the old listener in the parameter, which outlives the lock, so its
    // destructor can't run while the mutex is held.
    _activityListener.swap(listener);
}
void Activity::SetRequestPermissionListener(std::shared_ptr<RequestPermissionListener> listener) {
    const std::lock_guard lock(_mutex);
    _requestPermissionListener.swap(listener);
}

bool Activity::ReportActivityResult(std::int32_t requestCode, std::int32_t resultCode, const std::string& data) {
    std::unique_lock lock(_mutex);
    const std::shared_ptr<ActivityListener> listener = _activityListener;
    // Unlocked before the call, as a listener that sets another one from its callback would
    // otherwise deadlock. The copy keeps it alive meanwhile.
    lock.unlock();
    return listener && listener->OnActivityResult(requestCode, resultCode, data);
}
void Activity::ReportPermissionResult(std::int32_t requestCode, const std::string& permission,
                                      std::int32_t grantResult) {
    std::unique_lock lock(_mutex);
    const std::shared_ptr<RequestPermissionListener> listener = _requestPermissionListener;
    lock.unlock();
    if (listener)
        listener->OnRequestPermissionResult(requestCode, permission, grantResult);
}

} // namespace engine
