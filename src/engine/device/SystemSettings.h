#pragma once

#include "engine/device/DeviceService.h"

#include <memory>
#include <string>

namespace engine {

// The system's own settings pages.
class SystemSettings : public DeviceService<SystemSettings> {
public:
    // A desktop has no such page, and nothing to allow there: see Permissions.
    static std::unique_ptr<SystemSettings> CreateForDesktop();

    virtual void OpenApplicationDetailsSettings(const std::string& packageName) = 0;
};

} // namespace engine
