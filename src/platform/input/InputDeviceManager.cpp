/*
 * Creates a single device with joystick number 1 and the generic Android profile; until Initialize
 * runs, GetDevice returns null.
 */
#include "platform/input/InputDeviceManager.h"

#include "platform/input/InputDevice.h"

namespace game {

InputDeviceManager::InputDeviceManager() = default;

// Defined here because unique_ptr needs the complete InputDevice to delete it.
InputDeviceManager::~InputDeviceManager() = default;

void InputDeviceManager::Initialize() {
    _hardwareDevice = std::make_unique<InputDevice>(1, std::make_unique<GenericAndroidProfile>());
}

} // namespace game
