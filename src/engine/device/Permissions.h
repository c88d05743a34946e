#pragma once

#include "engine/device/DeviceService.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// Runtime permissions, identified by the operating system's names.
class Permissions : public DeviceService<Permissions> {
public:
    static constexpr std::int32_t granted = 0, denied = -1; // results reported by Activity

    static std::unique_ptr<Permissions> CreateForDesktop(); // grants all permissions

    virtual bool CheckSelfPermission(const std::string& permission) = 0;
    // The result is reported through Activity with the same request code.
    virtual void RequestPermission(const std::string& permission, std::int32_t requestCode) = 0;
    // Whether the user has refused before, so that the game should explain why it needs the permission.
    virtual bool ShouldShowRequestPermissionRationale(const std::string& permission) = 0;
};

} // namespace engine
