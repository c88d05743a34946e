#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <optional>

namespace engine {

class Wifi : public DeviceService<Wifi> {
public:
    static std::unique_ptr<Wifi> CreateForDesktop();

    virtual std::optional<std::int32_t> GetRssi() = 0; // signal strength in dBm; nothing if not connected
    // Returns 0 to `levels` - 1.
    virtual std::int32_t CalculateSignalLevel(std::int32_t rssi, std::int32_t levels) = 0;
};

} // namespace engine
