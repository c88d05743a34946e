#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// Categories of notifications, which the user can disable individually.
class NotificationChannels : public DeviceService<NotificationChannels> {
public:
    static std::unique_ptr<NotificationChannels> CreateForDesktop(); // the returned service does nothing

    // `importance`: 0 to 4. Creating an existing channel only updates its name.
    virtual void CreateNotificationChannel(const std::string& id, const std::string& name, std::int32_t importance) = 0;
};

} // namespace engine
