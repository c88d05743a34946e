#pragma once

#include "engine/device/DeviceService.h"

#include <memory>
#include <string>

namespace engine {

// Opens the settings of the operating system.
class SystemSettings : public DeviceService<SystemSettings> {
public:
    // The returned service does nothing, as desktops have no permissions to set: see Permissions.
    static std::unique_ptr<SystemSettings> CreateForDesktop();

    virtual void OpenApplicationDetailsSettings(const std::string& packageName) = 0;
};

} // namespace engine
