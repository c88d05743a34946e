/*
 * Derives the kind of connection from the kernel's routing tables: the interface of the default
 * route decides, and its name tells a modem from a local network. The tables are read on each
 * call, so a changed connection shows at once. Where they can't be opened, the result is
 * NotReachable.
 */
#include "engine/device/Network.h"

#include <fstream>
#include <sstream>
#include <string>

namespace engine {
namespace {

// Returns the network interface of the default route, or an empty string.
std::string FindDefaultRoute() {
    std::string line, device, destination, field;
    std::ifstream routes("/proc/net/route");
    // The table's heading fails the comparison like any other route. An all-zero destination is
    // the default route, and the first one wins.
    while (std::getline(routes, line))
        if (std::istringstream(line) >> device >> destination && destination == "00000000")
            return device;
    // Reached only if IPv4 has no default route.
    std::ifstream routes6("/proc/net/ipv6_route"); // the last field is the interface
    while (std::getline(routes6, line)) {
        std::istringstream fields(line);
        std::string length;
        fields >> destination >> length;
        while (fields >> field)
            device = field;
        // A prefix length of zero with a zero address matches every destination. The loopback
        // interface can have such a route too, but leads nowhere.
        if (length == "00" && destination == std::string(32, '0') && device != "lo")
            return device;
    }
    return "";
}

class DesktopNetwork final : public Network {
public:
    InternetReachability GetReachability() override {
        const std::string device = FindDefaultRoute();
        if (device.empty())
            return InternetReachability::NotReachable;
        // For example, "wwan0" counts as carrier data, but "wlan0" and "eth0" as local.
        const bool mobile = device.starts_with("ww") || device.starts_with("ppp"); // names of modem interfaces
        return mobile ? InternetReachability::ViaCarrierDataNetwork : InternetReachability::ViaLocalAreaNetwork;
    }
};

} // namespace

std::unique_ptr<Network> Network::CreateForDesktop() { return std::make_unique<DesktopNetwork>(); }

} // namespace engine
