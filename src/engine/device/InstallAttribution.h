#pragma once

#include "engine/device/DeviceService.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {

// The client of a service that tells which advertisement brought a player, and how far such players get.
class InstallAttribution : public DeviceService<InstallAttribution> {
public:
    using Values = std::vector<std::pair<std::string, std::string>>;

    static std::unique_ptr<InstallAttribution> CreateForDesktop(); // no advertisement leads there: it reports nothing

    virtual void Start(const std::string& developerKey, const std::string& appId) = 0;
    virtual void SendEvent(const std::string& name, const Values& values) = 0;
};

} // namespace engine
