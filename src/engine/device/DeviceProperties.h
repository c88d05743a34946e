#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <string>
#include <variant>
#include <vector>

namespace engine {

// Constant properties of the device and its operating system.
class DeviceProperties : public DeviceService<DeviceProperties> {
public:
    using Value = std::variant<std::int32_t, float, bool, std::string>;

    // Reports a phone with an operating system that is new enough to store pictures without a permission.
    static std::unique_ptr<DeviceProperties> CreateForDesktop();

    // Returns width and height in pixels, then vertical and horizontal DPI.
    virtual std::vector<float> GetDisplayMetrics() = 0;
    // Throws std::out_of_range for an unknown field.
    virtual Value GetStaticField(const std::string& className, const std::string& fieldName) = 0;
};

} // namespace engine
