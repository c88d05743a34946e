/*
 * Translates the battery readings of the system for the game, with a new reading on each call
 * while monitoring is on.
 */
#include "platform/device/BatteryManager.h"

#include "engine/device/Battery.h"

#include <algorithm>

namespace game {

BatteryStatus BatteryManager::GetStatus() {
    if (!_monitoringEnabled)
        return BatteryStatus::Unknown;
    // These are Android's status codes, which are numbered differently from BatteryStatus: 3 is
    // discharging here, but Full there.
    switch (engine::Battery::Get().Read().status) {
        case 2:
            return BatteryStatus::Charging;
        case 3:
            return BatteryStatus::DisCharging;
        case 4:
            return BatteryStatus::NotCharging;
        case 5:
            return BatteryStatus::Full;
        default:
            return BatteryStatus::Unknown;
    }
}

std::int32_t BatteryManager::GetLevel() {
    return _monitoringEnabled ? std::max(engine::Battery::Get().Read().level, 0) : 0;
}

} // namespace game
