#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// The kinds of notifications that the user can turn off one by one.
class NotificationChannels : public DeviceService<NotificationChannels> {
public:
    static std::unique_ptr<NotificationChannels> CreateForDesktop(); // a desktop keeps none

    // Importance from 0 to 4. Creating one again only changes its name.
    virtual void CreateNotificationChannel(const std::string& id, const std::string& name, std::int32_t importance) = 0;
};

} // namespace engine
