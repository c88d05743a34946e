#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <mutex>
#include <string>

namespace engine {

// Hears how another program's screen ended that the game had opened. True when the result was for it.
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

// The phone's own keyboard while it is shown, with the text that is being typed.
class SoftInput {
public:
    virtual ~SoftInput() = default;
    virtual KeyboardStatus GetKeyboardStatus() = 0; // to be asked once a frame
    virtual std::string GetText() = 0;
    virtual void SetText(const std::string& text) = 0;
};

// The program's window on the phone's side: what the system answers to it, and the keyboard.
class Activity : public DeviceService<Activity> {
public:
    static std::unique_ptr<Activity> CreateForDesktop(); // its keyboard is a KeyboardLine

    // Null for none. A phone calls them from a thread of its own; one that was just replaced may still be in a call.
    void SetActivityListener(std::shared_ptr<ActivityListener> listener);
    void SetRequestPermissionListener(std::shared_ptr<RequestPermissionListener> listener);

    virtual std::unique_ptr<SoftInput> ShowSoftInput() = 0;
    virtual void HideSoftInput() = 0;

    // For the system, on any thread.
    bool ReportActivityResult(std::int32_t requestCode, std::int32_t resultCode, const std::string& data);
    void ReportPermissionResult(std::int32_t requestCode, const std::string& permission, std::int32_t grantResult);

private:
    std::mutex _mutex;
    std::shared_ptr<ActivityListener> _activityListener;
    std::shared_ptr<RequestPermissionListener> _requestPermissionListener;
};

} // namespace engine
