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
    static std::int32_t GetAPILevel(); // the version of the phone's system
    static DisplayMetrics GetDisplayMetrics();

    // A static field of one of the system's classes. Throws when it doesn't exist or is of another type.
    template <class T>
    static T GetDeviceProperty(const std::string& className, const std::string& propertyName) {
        return std::get<T>(engine::DeviceProperties::Get().GetStaticField(className, propertyName));
    }
};

} // namespace game
