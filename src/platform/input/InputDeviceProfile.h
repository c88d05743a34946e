#pragma once

#include "platform/input/InputMapping.h"

#include <string>
#include <string_view>
#include <vector>

namespace game {

// Maps the buttons and axes of a gamepad model to controls. Derived classes fill it in their constructors.
class InputDeviceProfile {
public:
    virtual ~InputDeviceProfile() = default;

    const std::string& GetName() const { return name; }
    const std::vector<InputMapping>& GetButtonMappings() const { return buttonMappings; }
    const std::vector<InputMapping>& GetAnalogMappings() const { return analogMappings; }
    bool HasJoystickName(std::string_view joystickName) const; // whether a gamepad with this name is of this model

protected:
    InputDeviceProfile() = default;

    std::string name;
    std::vector<std::string> joystickNames;
    std::vector<InputMapping> buttonMappings;
    std::vector<InputMapping> analogMappings;
};

class GenericAndroidProfile : public InputDeviceProfile {
public:
    GenericAndroidProfile();
};

class NintendoSwitchProControllerAndroidProfile : public InputDeviceProfile {
public:
    NintendoSwitchProControllerAndroidProfile();
};

class XboxOneBluetoothAndroidProfile : public InputDeviceProfile {
public:
    XboxOneBluetoothAndroidProfile();
};

} // namespace game
