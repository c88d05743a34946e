/*
 * Reads controls through the mappings of a profile and shapes stick values. The constructor builds
 * a table indexed by InputType, so each read is one array access and a null entry means an
 * unmapped control. GetValue and GetState return what the source gives, while ComputeValue also
 * applies the mapping's range and sign.
 */
#include "platform/input/InputDevice.h"

#include <algorithm>

namespace game {

// The table points into the vectors of the profile, so the device owns the profile and keeps it
// const. The body must use `_profile`, since the parameter has been moved from.
InputDevice::InputDevice(std::int32_t id, std::unique_ptr<const InputDeviceProfile> profile)
    : _id(id), _profile(std::move(profile)) {
    for (const InputMapping& mapping : _profile->GetButtonMappings())
        _mappings[static_cast<std::size_t>(mapping.inputType)] = &mapping;
    // Analog mappings come second, so they replace a button mapping of the same control.
    for (const InputMapping& mapping : _profile->GetAnalogMappings())
        _mappings[static_cast<std::size_t>(mapping.inputType)] = &mapping;
}

float InputDevice::GetValue(InputType type) const {
    const InputMapping* mapping = _mappings[static_cast<std::size_t>(type)];
    return mapping ? mapping->inputSource->GetValue(*this) : 0;
}

bool InputDevice::GetState(InputType type) const {
    const InputMapping* mapping = _mappings[static_cast<std::size_t>(type)];
    return mapping && mapping->inputSource->GetState(*this);
}

float InputDevice::ComputeValue(InputType type) const {
    const InputMapping* mapping = _mappings[static_cast<std::size_t>(type)];
    if (!mapping)
        return 0;
    const float value = std::clamp(mapping->inputSource->GetValue(*this), mapping->range.x, mapping->range.y);
    return mapping->inverse ? -value : value;
}

// Rescales the rest so that the output starts at 0 and still reaches 1: with a dead zone of 0.2,
// 0.6 becomes 0.4 / 0.8 = 0.5. The dead zone must be below 1.
float InputDevice::IndependentDeadZone(float value, float deadZone) {
    return std::copysign(std::max(std::abs(value) - deadZone, 0.f) / (1 - deadZone), value);
}

engine::Vector2 InputDevice::IndependentDeadZone(float x, float y, float deadZone) {
    return {IndependentDeadZone(x, deadZone), IndependentDeadZone(y, deadZone)};
}

// Shortens the vector but keeps its direction. The divisor uses the length of the corner (1, 1),
// about 1.414, so only a corner gets length 1: with a dead zone of 0.2, (1, 0) becomes about
// (0.66, 0).
engine::Vector2 InputDevice::CircularDeadZone(float x, float y, float deadZone) {
    const float length = std::sqrt(x * x + y * y);
    if (length <= deadZone || length == 0)
        return {};
    return engine::Vector2{x, y} * ((length - deadZone) / (1.4142135f - deadZone) / length);
}

} // namespace game
