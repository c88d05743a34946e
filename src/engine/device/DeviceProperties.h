#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <string>
#include <variant>
#include <vector>

namespace engine {

// Facts about the device and its system that never change.
class DeviceProperties : public DeviceService<DeviceProperties> {
public:
    using Value = std::variant<std::int32_t, float, bool, std::string>;

    // A desktop passes for a phone whose system is new enough that the game needs no permission to store pictures.
    static std::unique_ptr<DeviceProperties> CreateForDesktop();

    // Width and height in pixels, and the dots per inch from top to bottom and from left to right.
    virtual std::vector<float> GetDisplayMetrics() = 0;
    // Throws std::out_of_range for what the system doesn't have.
    virtual Value GetStaticField(const std::string& className, const std::string& fieldName) = 0;
};

} // namespace engine
