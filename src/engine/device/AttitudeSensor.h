#pragma once

#include "engine/device/DeviceService.h"

#include <array>
#include <memory>

namespace engine {

// How the device is held, compared with how it was at InitAttitude.
class AttitudeSensor : public DeviceService<AttitudeSensor> {
public:
    static std::unique_ptr<AttitudeSensor> CreateForDesktop(); // goes by Input's gyroscope

    virtual void StartTracking() = 0;
    virtual void StopTracking() = 0;
    virtual void InitAttitude() = 0;
    virtual std::array<float, 16> GetAttitudeMatrix() = 0; // row by row
};

} // namespace engine
