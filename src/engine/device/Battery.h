#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>

namespace engine {

struct BatteryReading {
    std::int32_t status = -1; // 1 unknown, 2 charging, 3 discharging, 4 not charging, 5 full; -1 if not available
    std::int32_t level = -1;  // percent; -1 if not available
};

class Battery : public DeviceService<Battery> {
public:
    static std::unique_ptr<Battery> CreateForDesktop(); // without a battery, reports a full one

    virtual BatteryReading Read() = 0;
};

} // namespace engine
