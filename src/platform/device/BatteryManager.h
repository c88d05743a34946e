#pragma once

#include <cstdint>

namespace game {

enum class BatteryStatus {
    Unknown = 0,
    DisCharging = 1,
    Charging = 2,
    Full = 3,
    NotCharging = 4,
    NoSystemBattery = 5, // never reported by phones
};

// Battery state for the status bar of the field. Only queried while monitoring is enabled.
class BatteryManager {
public:
    static void MonitoringEnabled(bool enabled) { _monitoringEnabled = enabled; }
    static BatteryStatus GetStatus();
    static std::int32_t GetLevel(); // in percent; 0 if unknown

private:
    static inline bool _monitoringEnabled = false;
};

} // namespace game
