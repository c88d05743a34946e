#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace game {

class IAndroidActivityListener {
public:
    virtual ~IAndroidActivityListener() = default;
    // Returns whether the result was for this listener.
    virtual bool OnActivityResult(std::int32_t requestCode, std::int32_t resultCode, const std::string& data) = 0;
};

class IAndroidRequestPermissionListener {
public:
    virtual ~IAndroidRequestPermissionListener() = default;
    virtual void OnRequestPermissionResult(std::int32_t requestCode, const std::string& permission,
                                           std::int32_t grantResult) = 0;
};

// Forwards activity results to listeners, in order of registration. Results arrive on a system thread. After Remove has
// returned, no call to the listener is running.
class AndroidActivityListenerList {
public:
    static void Initialize();
    static void Terminate();

    // Call these only between Initialize and Terminate.
    static void Add(IAndroidActivityListener& listener);
    static void Remove(IAndroidActivityListener& listener);
    static void Add(IAndroidRequestPermissionListener& listener);
    static void Remove(IAndroidRequestPermissionListener& listener);

private:
    class ActivityListener;
    class RequestPermissionListener;

    static std::shared_ptr<ActivityListener> _activityListener;
    static std::shared_ptr<RequestPermissionListener> _requestPermissionListener;
};

} // namespace game
