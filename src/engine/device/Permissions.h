#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// What the user allows the program to do, by the system's names for it.
class Permissions : public DeviceService<Permissions> {
public:
    static constexpr std::int32_t granted = 0, denied = -1; // the results that Activity reports

    static std::unique_ptr<Permissions> CreateForDesktop(); // everything is allowed

    virtual bool CheckSelfPermission(const std::string& permission) = 0;
    // The answer comes through Activity, with the same code.
    virtual void RequestPermission(const std::string& permission, std::int32_t requestCode) = 0;
    // Whether the user said no before and should be told what it is for.
    virtual bool ShouldShowRequestPermissionRationale(const std::string& permission) = 0;
};

} // namespace engine
