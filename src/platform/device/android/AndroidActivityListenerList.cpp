/*
 * Passes activity and permission results from the system to any number of registered listeners.
 * The activity gets one receiver for each kind of result, and each receiver asks its own list of
 * listeners. The lists hold plain pointers and live inside the receivers, so listeners must remove
 * themselves before they are destroyed, and Terminate drops all registrations.
 */
#include "platform/device/android/AndroidActivityListenerList.h"

#include "engine/device/Activity.h"

#include <algorithm>
#include <mutex>
#include <vector>

namespace game {
namespace {

template <class Listener>
class AndroidListeners {
public:
    void Add(Listener& listener) {
        const std::lock_guard lock(_mutex);
        _listeners.push_back(&listener);
    }
    void Remove(Listener& listener) {
        const std::lock_guard lock(_mutex);
        // Removing an unknown listener does nothing. One that was added twice stays registered
        // once.
        if (const auto place = std::ranges::find(_listeners, &listener); place != _listeners.end())
            _listeners.erase(place);
    }
    // Calls the listeners in order, until one returns true.
    template <class Call>
    bool Ask(const Call& call) {
        // The lock is held while the listeners run, which makes Remove on another thread wait for
        // a running call. A listener must therefore not wait for a thread that is itself calling
        // Add or Remove.
        const std::lock_guard lock(_mutex);
        for (std::size_t i = 0; i < _listeners.size(); ++i) // by index: a listener may remove itself during the call
            if (call(*_listeners[i]))
                return true;
        return false;
    }

private:
    // Recursive, because a listener may call Add or Remove from inside its own call, on the thread
    // that already holds the lock.
    std::recursive_mutex _mutex;
    std::vector<Listener*> _listeners;
};

} // namespace

class AndroidActivityListenerList::ActivityListener final : public engine::ActivityListener {
public:
    bool OnActivityResult(std::int32_t requestCode, std::int32_t resultCode, const std::string& data) override {
        // The first listener that claims the result ends the search, and its answer goes back to
        // the system.
        return listeners.Ask([&](IAndroidActivityListener& listener) {
            return listener.OnActivityResult(requestCode, resultCode, data);
        });
    }
    AndroidListeners<IAndroidActivityListener> listeners;
};

class AndroidActivityListenerList::RequestPermissionListener final : public engine::RequestPermissionListener {
public:
    void OnRequestPermissionResult(std::int32_t requestCode, const std::string& permission,
                                   std::int32_t grantResult) override {
        listeners.Ask([&](IAndroidRequestPermissionListener& listener) {
            listener.OnRequestPermissionResult(requestCode, permission, grantResult);
            // Returning false keeps the loop going, so every listener hears of each permission
            // result and has to check for itself whether it matters.
            return false;
        });
    }
    AndroidListeners<IAndroidRequestPermissionListener> listeners;
};

std::shared_ptr<AndroidActivityListenerList::ActivityListener> AndroidActivityListenerList::_activityListener;
std::shared_ptr<AndroidActivityListenerList::RequestPermissionListener>
    AndroidActivityListenerList::_requestPermissionListener;

void AndroidActivityListenerList::Initialize() {
    _activityListener = std::make_shared<ActivityListener>();
    _requestPermissionListener = std::make_shared<RequestPermissionListener>();
    engine::Activity::Get().SetActivityListener(_activityListener);
    engine::Activity::Get().SetRequestPermissionListener(_requestPermissionListener);
}

void AndroidActivityListenerList::Terminate() {
    // Detach the receivers from the activity before releasing them here.
    engine::Activity::Get().SetActivityListener(nullptr);
    engine::Activity::Get().SetRequestPermissionListener(nullptr);
    _activityListener.reset();
    _requestPermissionListener.reset();
}

void AndroidActivityListenerList::Add(IAndroidActivityListener& listener) {
    _activityListener->listeners.Add(listener);
}
void AndroidActivityListenerList::Remove(IAndroidActivityListener& listener) {
    _activityListener->listeners.Remove(listener);
}
void AndroidActivityListenerList::Add(IAndroidRequestPermissionListener& listener) {
    _requestPermissionListener->listeners.Add(listener);
}
void AndroidActivityListenerList::Remove(IAndroidRequestPermissionListener& listener) {
    _requestPermissionListener->listeners.Remove(listener);
}

} // namespace game
