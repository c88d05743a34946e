/*
 * Measures how far the device has turned since InitAttitude stored a reference attitude, and
 * returns that rotation as a matrix without translation or scaling.
 */
#include "engine/device/AttitudeSensor.h"

#include "engine/input/Input.h"

namespace engine {
namespace {

class GyroscopeSensor final : public AttitudeSensor {
public:
    void StartTracking() override { Input::SetGyroscopeEnabled(true); }
    void StopTracking() override { Input::SetGyroscopeEnabled(false); }
    void InitAttitude() override { _initial = Input::GetGyroscopeAttitude(); }
    std::array<float, 16> GetAttitudeMatrix() override {
        // Directly after InitAttitude the two factors cancel out, which gives the identity.
        const Quaternion attitude = Inverse(_initial) * Input::GetGyroscopeAttitude();
        const Matrix4x4 matrix = Matrix4x4::TRS({0, 0, 0}, attitude, {1, 1, 1});
        std::array<float, 16> rows{};
        // The source is indexed by column first: element 7 is row 1, column 3, and comes from
        // m[3][1].
        for (std::size_t i = 0; i < rows.size(); ++i)
            rows[i] = matrix.m[i % 4][i / 4];
        return rows;
    }

private:
    Quaternion _initial;
};

} // namespace

std::unique_ptr<AttitudeSensor> AttitudeSensor::CreateForDesktop() { return std::make_unique<GyroscopeSensor>(); }

} // namespace engine
