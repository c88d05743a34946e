/*
 * Passes calls on to the engine's attitude sensor through a pointer that is set between Initialize
 * and Terminate, and converts its array into a matrix.
 */
#include "platform/device/DeviceSensor.h"

#include "engine/device/AttitudeSensor.h"
#include "platform/math/MatrixExtension.h"

namespace game {

engine::AttitudeSensor* DeviceSensor::_sensor = nullptr;

void DeviceSensor::Initialize() { _sensor = &engine::AttitudeSensor::Get(); }
// Only drops the pointer. Call StopTracking before, as it needs the sensor.
void DeviceSensor::Terminate() { _sensor = nullptr; }

void DeviceSensor::StartTracking() { _sensor->StartTracking(); }
void DeviceSensor::StopTracking() { _sensor->StopTracking(); }
void DeviceSensor::InitAttitude() { _sensor->InitAttitude(); }

engine::Matrix4x4 DeviceSensor::GetAttitudeMatrix() {
    engine::Matrix4x4 matrix;
    Matrix4x4Extension::ConvertFromArray(matrix, _sensor->GetAttitudeMatrix());
    return matrix;
}

} // namespace game
