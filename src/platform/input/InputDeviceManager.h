#pragma once

#include <cstdint>
#include <memory>

namespace game {

class InputDevice;

// Owns the active gamepad.
class InputDeviceManager {
public:
    InputDeviceManager();
    ~InputDeviceManager();

    void Initialize();
    void Terminate() {}
    void Update(float /*seconds*/) {}
    InputDevice* GetDevice(std::int32_t /*index*/) const { return _hardwareDevice.get(); } // there is only one gamepad
    std::int32_t GetJoystickCount() const { return 0; }

private:
    std::unique_ptr<InputDevice> _hardwareDevice;
};

} // namespace game
