#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <vector>

namespace game {

// An event with any number of listeners, which are called in the order in which they were added. A listener stays
// registered as long as the caller of Add keeps the returned pointer:
//
//     _resize = canvasRotation.didChangeNotification.Add([this](auto&) { Resize(); });
template <class... Arguments>
class Notification {
public:
    using Callback = std::function<void(Arguments...)>;
    using Listener = std::shared_ptr<const Callback>;

    [[nodiscard]] Listener Add(Callback callback) {
        if (!_telling)
            std::erase_if(_listeners, [](const auto& listener) { return listener.expired(); });
        Listener listener = std::make_shared<const Callback>(std::move(callback));
        _listeners.push_back(listener);
        return listener;
    }

    // Listeners that are added during a call are only notified from the next call on.
    void operator()(Arguments... arguments) {
        const bool outer = !_telling;
        _telling = true;
        for (std::size_t i = 0, count = _listeners.size(); i < count; ++i)
            if (const Listener listener = _listeners[i].lock())
                (*listener)(arguments...);
        if (outer)
            _telling = false;
    }

private:
    std::vector<std::weak_ptr<const Callback>> _listeners;
    bool _telling = false;
};

} // namespace game
