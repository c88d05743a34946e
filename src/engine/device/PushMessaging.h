#pragma once

#include "engine/device/DeviceService.h"

#include <functional>
#include <map>
#include <memory>
#include <string>

namespace engine {

enum class PushStatus { Available, Unavailable };

struct PushToken {
    bool cancelled = false;
    std::string error = {}; // empty on success
    std::string token = {}; // the device's push token
};

// Registers the device for push notifications. Callbacks run on the main thread between frames.
class PushMessaging : public DeviceService<PushMessaging> {
public:
    // Provides a token, but no notifications are ever sent.
    static std::unique_ptr<PushMessaging> CreateForDesktop();

    virtual void CheckDependencies(std::function<void(PushStatus)> done) = 0;
    virtual void GetToken(std::function<void(const PushToken&)> done) = 0;

    std::function<void(const std::string& token)> onTokenReceived; // called when the token has changed
    std::function<void(const std::map<std::string, std::string>& data)> onMessageReceived;
};

} // namespace engine
