#pragma once

#include "engine/device/DeviceProperties.h"

#include <cstdint>
#include <string>
#include <variant>

namespace game {

struct DisplayMetrics {
    std::int32_t width, height; // in pixels
    float xdpi, ydpi;
};

class DeviceInfo {
public:
    static std::int32_t GetAPILevel(); // API level of the operating system
    static DisplayMetrics GetDisplayMetrics();

    // Returns a static field of a class of the operating system. Throws if the field doesn't exist or has another type.
    template <class T>
    static T GetDeviceProperty(const std::string& className, const std::string& propertyName) {
        return std::get<T>(engine::DeviceProperties::Get().GetStaticField(className, propertyName));
    }
};

} // namespace game
