#pragma once

#include "engine/math/Vector.h"
#include "platform/input/InputDeviceProfile.h"

#include <array>
#include <cstdint>
#include <memory>

namespace game {

// A gamepad, as described by its profile. Unmapped controls return 0.
class InputDevice {
public:
    static constexpr std::int32_t ButtonMax = 20;
    static constexpr std::int32_t AnalogMax = 14;

    InputDevice(std::int32_t id, std::unique_ptr<const InputDeviceProfile> profile);

    std::int32_t GetId() const { return _id; } // joystick number, from 1
    const InputDeviceProfile& GetProfile() const { return *_profile; }

    float GetValue(InputType type) const;
    bool GetState(InputType type) const;
    float ComputeValue(InputType type) const; // clamped to the mapping's range, and negated if inverse

    static float IndependentDeadZone(float value, float deadZone);
    static engine::Vector2 IndependentDeadZone(float x, float y, float deadZone);
    static engine::Vector2 CircularDeadZone(float x, float y, float deadZone);

private:
    std::int32_t _id;
    std::unique_ptr<const InputDeviceProfile> _profile;
    std::array<const InputMapping*, static_cast<std::size_t>(InputType::Max)> _mappings{};
};

} // namespace game
