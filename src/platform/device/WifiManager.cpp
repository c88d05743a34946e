/*
 * Converts the Wi-Fi signal strength to one of 5 levels, or 0 when there is no reading.
 */
#include "platform/device/WifiManager.h"

#include "engine/device/Wifi.h"

#include <optional>

namespace game {

std::int32_t WifiManager::GetLevel() {
    engine::Wifi& wifi = engine::Wifi::Get();
    const std::optional<std::int32_t> rssi = wifi.GetRssi();
    return rssi ? wifi.CalculateSignalLevel(*rssi, 5) : 0;
}

} // namespace game
