#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>

namespace engine {

struct BatteryReading {
    std::int32_t status = -1; // 1 unknown, 2 charging, 3 discharging, 4 not charging, 5 full; -1 when nobody says
    std::int32_t level = -1;  // in percent; -1 likewise
};

class Battery : public DeviceService<Battery> {
public:
    static std::unique_ptr<Battery> CreateForDesktop(); // a machine without one counts as full

    virtual BatteryReading Read() = 0;
};

} // namespace engine
