/*
 * Reads the signal strength of the first wireless device that Linux lists, and converts strengths
 * to levels. Without the file or a device in it, parsing fails and there is no value.
 */
#include "engine/device/Wifi.h"

#include <algorithm>
#include <fstream>
#include <limits>
#include <string>

namespace engine {
namespace {

class DesktopWifi final : public Wifi {
public:
    std::optional<std::int32_t> GetRssi() override {
        std::ifstream devices("/proc/net/wireless");
        // The first two lines are column headings.
        devices.ignore(std::numeric_limits<std::streamsize>::max(), '\n');
        devices.ignore(std::numeric_limits<std::streamsize>::max(), '\n');
        std::string device, status;
        float quality = 0, level = 0;
        if (!(devices >> device >> status >> quality >> level))
            return {};
        // For example, 200 becomes -56.
        return static_cast<std::int32_t>(level > 0 ? level - 256 : level); // some drivers report an unsigned byte
    }
    std::int32_t CalculateSignalLevel(std::int32_t rssi, std::int32_t levels) override {
        constexpr std::int32_t worst = -100, best = -55;
        // Rounds down: with 5 levels, -70 gives 30 * 4 / 45 = 2, and only -55 or more gives 4.
        return (std::clamp(rssi, worst, best) - worst) * (levels - 1) / (best - worst);
    }
};

} // namespace

std::unique_ptr<Wifi> Wifi::CreateForDesktop() { return std::make_unique<DesktopWifi>(); }

} // namespace engine
