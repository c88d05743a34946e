#pragma once

#include "engine/device/DeviceService.h"

#include <array>
#include <memory>

namespace engine {

// The device's orientation relative to that at InitAttitude().
class AttitudeSensor : public DeviceService<AttitudeSensor> {
public:
    static std::unique_ptr<AttitudeSensor> CreateForDesktop(); // uses Input's gyroscope

    virtual void StartTracking() = 0;
    virtual void StopTracking() = 0;
    virtual void InitAttitude() = 0;
    virtual std::array<float, 16> GetAttitudeMatrix() = 0; // row-major
};

} // namespace engine
