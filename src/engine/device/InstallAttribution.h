#pragma once

#include "engine/device/DeviceService.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {

// Client of an install attribution service, which tracks which advertisement a player came from, and their progress.
class InstallAttribution : public DeviceService<InstallAttribution> {
public:
    using Values = std::vector<std::pair<std::string, std::string>>;

    static std::unique_ptr<InstallAttribution> CreateForDesktop(); // reports nothing

    virtual void Start(const std::string& developerKey, const std::string& appId) = 0;
    virtual void SendEvent(const std::string& name, const Values& values) = 0;
};

} // namespace engine
