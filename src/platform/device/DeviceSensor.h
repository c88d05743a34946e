#pragma once

#include "engine/math/Matrix.h"
#include "engine/math/Vector.h"

namespace engine {
class AttitudeSensor;
}

namespace game {

struct DeviceMotionData {
    engine::Vector3 gravity, acceleration, rotationRate;
};

// Reads the attitude of the device. All other functions require Initialize, and work until Terminate.
class DeviceSensor {
public:
    static void Initialize();
    static void Terminate();

    static void StartTracking();
    static void StopTracking();
    static void InitAttitude(); // makes the current attitude the reference
    static engine::Matrix4x4 GetAttitudeMatrix();

private:
    static engine::AttitudeSensor* _sensor;
};

} // namespace game
