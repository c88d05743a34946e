#pragma once

#include "engine/device/DeviceService.h"

#include <memory>

namespace engine {

enum class InternetReachability { NotReachable, ViaCarrierDataNetwork, ViaLocalAreaNetwork };

// The type of network connection. Being connected doesn't mean that a server can be reached.
class Network : public DeviceService<Network> {
public:
    static std::unique_ptr<Network> CreateForDesktop();

    virtual InternetReachability GetReachability() = 0;
};

} // namespace engine
