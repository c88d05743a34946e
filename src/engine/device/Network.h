#pragma once

#include "engine/device/DeviceService.h"

#include <memory>

namespace engine {

enum class InternetReachability { NotReachable, ViaCarrierDataNetwork, ViaLocalAreaNetwork };

// How the device is connected. That it is says nothing about whether a server answers.
class Network : public DeviceService<Network> {
public:
    static std::unique_ptr<Network> CreateForDesktop();

    virtual InternetReachability GetReachability() = 0;
};

} // namespace engine
