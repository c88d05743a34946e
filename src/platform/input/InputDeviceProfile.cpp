/*
 * Fills the mapping tables that tell an InputDevice which joystick button or axis feeds each
 * control. Each constructor lists its own buttons and takes the D-pad and sticks from
 * MapCommonAxes. Controls that a profile leaves out have no mapping, so the device reports them as
 * 0 or not pressed. The lists must be complete when the constructor ends, since InputDevice keeps
 * pointers to their elements.
 */
#include "platform/input/InputDeviceProfile.h"

#include <algorithm>

namespace game {
namespace {

InputMapping MapButton(InputType type, std::int32_t index) {
    return InputMapping(std::make_shared<InputButtonSource>(index), type);
}

// `shape` is empty, an inverse flag or a range, and selects the matching InputMapping constructor.
// An axis gets either a flag or a range, not both.
template <class... Shape>
InputMapping MapAxis(InputType type, std::int32_t index, Shape... shape) {
    return InputMapping(std::make_shared<InputAnalogSource>(index), type, shape...);
}

// Maps the D-pad and the sticks, which use the same axes on all gamepads.
std::vector<InputMapping> MapCommonAxes() {
    // Indexes count from 0, so 5 is the 6th axis. Opposite directions share an axis and differ in
    // range: a value of 1 on axis 5 gives 1 for DPadUp, but is clamped to 0 for DPadDown. The Y
    // axes are negated, so a raw -1 becomes 1.
    return {
        MapAxis(InputType::DPadUp, 5, InputMapping::RangePositive),
        MapAxis(InputType::DPadRight, 4, InputMapping::RangePositive),
        MapAxis(InputType::DPadDown, 5, InputMapping::RangeNegative),
        MapAxis(InputType::DPadLeft, 4, InputMapping::RangeNegative),
        MapAxis(InputType::LeftStickX, 0),
        MapAxis(InputType::LeftStickY, 1, true),
        MapAxis(InputType::RightStickX, 2),
        MapAxis(InputType::RightStickY, 3, true),
    };
}

} // namespace

// A part may occur anywhere in the name, and case matters: "Pro Controller" also matches a longer
// name that contains it. An empty list matches nothing.
bool InputDeviceProfile::HasJoystickName(std::string_view joystickName) const {
    return std::any_of(joystickNames.begin(), joystickNames.end(),
                       [=](const std::string& part) { return joystickName.find(part) != joystickName.npos; });
}

GenericAndroidProfile::GenericAndroidProfile() {
    name = "Generic Controller";
    joystickNames = {"Broadcom Bluetooth HID"};
    buttonMappings = {
        MapButton(InputType::Action1, 3),      MapButton(InputType::Action2, 1),
        MapButton(InputType::Action3, 0),      MapButton(InputType::Action4, 2),
        MapButton(InputType::LeftShoulder, 4), MapButton(InputType::LeftTrigger, 6),
        MapButton(InputType::LeftStick, 8),    MapButton(InputType::RightShoulder, 5),
        MapButton(InputType::RightTrigger, 7), MapButton(InputType::RightStick, 9),
        MapButton(InputType::Select, 11),      MapButton(InputType::Start, 10),
    };
    analogMappings = MapCommonAxes();
}

NintendoSwitchProControllerAndroidProfile::NintendoSwitchProControllerAndroidProfile() {
    name = "Nintendo Switch Pro Controller";
    joystickNames = {"Pro Controller"};
    // Button numbers differ between models, so they can't be copied from another profile: Action1
    // is button 2 here, but 3 in the generic one.
    buttonMappings = {
        MapButton(InputType::Action1, 2),      MapButton(InputType::Action2, 1),
        MapButton(InputType::Action3, 0),      MapButton(InputType::Action4, 13),
        MapButton(InputType::LeftShoulder, 3), MapButton(InputType::LeftTrigger, 4),
        MapButton(InputType::LeftStick, 11),   MapButton(InputType::RightShoulder, 14),
        MapButton(InputType::RightTrigger, 5), MapButton(InputType::RightStick, 10),
        MapButton(InputType::Select, 6),       MapButton(InputType::Start, 7),
        MapButton(InputType::Home, 12),
    };
    analogMappings = MapCommonAxes();
}

XboxOneBluetoothAndroidProfile::XboxOneBluetoothAndroidProfile() {
    name = "XBox One Controller";
    joystickNames = {"Xbox Wireless Controller"};
    // The triggers are missing here because they are axes on this model. Select and Home stay
    // unmapped.
    buttonMappings = {
        MapButton(InputType::Action1, 3),       MapButton(InputType::Action2, 1),
        MapButton(InputType::Action3, 0),       MapButton(InputType::Action4, 2),
        MapButton(InputType::LeftShoulder, 4),  MapButton(InputType::LeftStick, 8),
        MapButton(InputType::RightShoulder, 5), MapButton(InputType::RightStick, 9),
        MapButton(InputType::Start, 10),
    };
    analogMappings = MapCommonAxes();
    // The triggers must be added after the assignment above, which replaces the whole list.
    // ReadJoystick gets them through GetState, which ignores `inverse`, so any nonzero axis value
    // counts as pressed.
    analogMappings.push_back(MapAxis(InputType::LeftTrigger, 12));
    analogMappings.push_back(MapAxis(InputType::RightTrigger, 11, true));
}

} // namespace game
