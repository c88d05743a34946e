/*
 * Defines the controls of a gamepad and the sources that supply their values. An InputMapping ties
 * one control to one source, and adds a range and a sign. The sources return raw values;
 * InputDevice finds the mapping for a control and applies range and sign in ComputeValue. Sources
 * hold no device, but get it with each call.
 */
#pragma once

#include "engine/math/Vector.h"

#include <cstdint>
#include <memory>

namespace engine {
// The fixed underlying type makes this declaration enough to store a KeyCode by value, without
// including the engine's input header.
enum class KeyCode : std::int32_t;
}

namespace game {

class InputDevice;

// The controls of a gamepad.
enum class InputType {
    None = 0,
    // From here to Home, each value is the bit number of its PadButton plus 1. InputManager casts
    // between them, so the order must stay the same in both enums.
    DPadUp = 1,
    DPadRight = 2,
    DPadDown = 3,
    DPadLeft = 4,
    Action1 = 5,
    Action2 = 6,
    Action3 = 7,
    Action4 = 8,
    LeftShoulder = 9,
    LeftTrigger = 10,
    LeftStick = 11,
    RightShoulder = 12,
    RightTrigger = 13,
    RightStick = 14,
    Select = 15,
    Start = 16,
    Home = 17,
    LeftStickX = 18,
    LeftStickY = 19,
    RightStickX = 20,
    RightStickY = 21,
    // Sizes the mapping table of InputDevice, so it must stay above all controls.
    Max = 22,
};

// Reads the value of a control from a device.
class InputSource {
public:
    virtual ~InputSource() = default;
    virtual float GetValue(const InputDevice& device) const = 0;
    virtual bool GetState(const InputDevice& device) const = 0;
};

// An axis of a joystick.
class InputAnalogSource : public InputSource {
public:
    explicit InputAnalogSource(std::int32_t index) : _index(index) {}
    float GetValue(const InputDevice& device) const override;
    // Compares the raw value, before any range or dead zone, so even a slight deflection counts as
    // pressed.
    bool GetState(const InputDevice& device) const override { return GetValue(device) != 0; }

private:
    static const char* const AxisNames[4][14];
    std::int32_t _index;
};

// A button of a joystick.
class InputButtonSource : public InputSource {
public:
    explicit InputButtonSource(std::int32_t index) : _index(index) {}
    float GetValue(const InputDevice& device) const override { return GetState(device) ? 1.f : 0.f; }
    bool GetState(const InputDevice& device) const override;

private:
    std::int32_t _index;
};

// A key as a control. It gives the same result for every device.
class InputKeyCodeSource : public InputSource {
public:
    explicit InputKeyCodeSource(engine::KeyCode key) : _key(key) {}
    float GetValue(const InputDevice& device) const override { return GetState(device) ? 1.f : 0.f; }
    bool GetState(const InputDevice& device) const override;

private:
    engine::KeyCode _key;
};

// Connects a control to its source, and limits the range of its values.
struct InputMapping {
    // In a range, x is the minimum and y the maximum.
    static constexpr engine::Vector2 RangeAll{-1, 1};
    static constexpr engine::Vector2 RangePositive{0, 1};
    // Values stay negative: a fully pressed DPadDown is -1, so test it for nonzero, not for above
    // 0.
    static constexpr engine::Vector2 RangeNegative{-1, 0};

    InputMapping(std::shared_ptr<const InputSource> source, InputType type, bool isInverse = false)
        : inputSource(std::move(source)), inputType(type), inverse(isInverse) {}
    InputMapping(std::shared_ptr<const InputSource> source, InputType type, engine::Vector2 limits)
        : inputSource(std::move(source)), inputType(type), range(limits) {}

    // Copies of a mapping share the source, which is possible because it is const.
    std::shared_ptr<const InputSource> inputSource;
    InputType inputType;
    bool inverse = false;
    // Applied before `inverse`, so the limits refer to the raw value.
    engine::Vector2 range = RangeAll;
};

} // namespace game
