#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <mutex>
#include <string>

namespace engine {

// Receives the result of an external activity that the game has started. Returns true if it has handled the result.
class ActivityListener {
public:
    virtual ~ActivityListener() = default;
    virtual bool OnActivityResult(std::int32_t requestCode, std::int32_t resultCode, const std::string& data) = 0;
};

class RequestPermissionListener {
public:
    virtual ~RequestPermissionListener() = default;
    virtual void OnRequestPermissionResult(std::int32_t requestCode, const std::string& permission,
                                           std::int32_t grantResult) = 0;
};

enum class KeyboardStatus : std::int32_t { Typing = 0, Done = 1, Cancelled = 2, LostFocus = 3 };

// The on-screen keyboard while it is visible, and the text being edited.
class SoftInput {
public:
    virtual ~SoftInput() = default;
    virtual KeyboardStatus GetKeyboardStatus() = 0; // call once per frame
    virtual std::string GetText() = 0;
    virtual void SetText(const std::string& text) = 0;
};

// Receives the results of external activities and permission requests from the operating system, and controls the
// on-screen keyboard.
class Activity : public DeviceService<Activity> {
public:
    static std::unique_ptr<Activity> CreateForDesktop(); // uses KeyboardLine

    // `listener` can be null. Phones call it on a separate thread, so a replaced listener may still be running.
    void SetActivityListener(std::shared_ptr<ActivityListener> listener);
    void SetRequestPermissionListener(std::shared_ptr<RequestPermissionListener> listener);

    // `isAllowed`: returns whether the player may enter this text; null if any is allowed.
    virtual std::unique_ptr<SoftInput> ShowSoftInput(std::function<bool(const std::string& text)> isAllowed = {}) = 0;
    virtual void HideSoftInput() = 0;

    // Called by the operating system, on any thread.
    bool ReportActivityResult(std::int32_t requestCode, std::int32_t resultCode, const std::string& data);
    void ReportPermissionResult(std::int32_t requestCode, const std::string& permission, std::int32_t grantResult);

private:
    std::mutex _mutex;
    std::shared_ptr<ActivityListener> _activityListener;
    std::shared_ptr<RequestPermissionListener> _requestPermissionListener;
};

} // namespace engine
