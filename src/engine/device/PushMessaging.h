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
    std::string error = {}; // empty when it went well
    std::string token = {}; // the device's address for push notifications
};

// Brings push notifications to this device. It calls back on the main thread, between frames.
class PushMessaging : public DeviceService<PushMessaging> {
public:
    // A machine has its address, but nobody sends notifications to it.
    static std::unique_ptr<PushMessaging> CreateForDesktop();

    virtual void CheckDependencies(std::function<void(PushStatus)> done) = 0;
    virtual void GetToken(std::function<void(const PushToken&)> done) = 0;

    std::function<void(const std::string& token)> onTokenReceived; // the device has got another one
    std::function<void(const std::map<std::string, std::string>& data)> onMessageReceived;
};

} // namespace engine
