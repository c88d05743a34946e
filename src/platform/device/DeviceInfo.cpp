/*
 * Reads the API level and display metrics through the engine's device properties.
 */
#include "platform/device/DeviceInfo.h"

#include <vector>

namespace game {

std::int32_t DeviceInfo::GetAPILevel() {
    return GetDeviceProperty<std::int32_t>("android.os.Build$VERSION", "SDK_INT");
}

DisplayMetrics DeviceInfo::GetDisplayMetrics() {
    // Needs at least four elements; with fewer, at() throws std::out_of_range.
    const std::vector<float> metrics = engine::DeviceProperties::Get().GetDisplayMetrics();
    return {static_cast<std::int32_t>(metrics.at(0)), static_cast<std::int32_t>(metrics.at(1)), metrics.at(3),
            metrics.at(2)};
}

} // namespace game
