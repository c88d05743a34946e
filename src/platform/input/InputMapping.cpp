/*
 * Reads axes, joystick buttons and keys from the engine for the input sources. The joystick
 * sources combine the number of the device with their own index, so one source works for any
 * device in range, while a key source ignores the device.
 */
#include "platform/input/InputMapping.h"

#include "engine/input/Input.h"
#include "platform/input/InputDevice.h"

namespace game {

// Adjacent string literals are joined, so "1" gives "1_X axis", "1_Y axis", "1_3rd axis" and so
// on. `n` must therefore be a literal.
#define JOYSTICK_AXES(n)                                                                                     \
    {                                                                                                        \
        n "_X axis", n "_Y axis", n "_3rd axis", n "_4th axis", n "_5th axis", n "_6th axis", n "_7th axis", \
            n "_8th axis", n "_9th axis", n "_10th axis", n "_11th axis", n "_12th axis", n "_13th axis",    \
            n "_14th axis"                                                                                   \
    }
const char* const InputAnalogSource::AxisNames[4][14] = {JOYSTICK_AXES("1"), JOYSTICK_AXES("2"), JOYSTICK_AXES("3"),
                                                         JOYSTICK_AXES("4")};
#undef JOYSTICK_AXES

// Device ids start at 1 and rows at 0: device 1 with index 3 reads "1_4th axis". Nothing is
// checked, so the id must be 1 to 4 and the index 0 to 13.
float InputAnalogSource::GetValue(const InputDevice& device) const {
    return engine::Input::GetAxis(AxisNames[device.GetId() - 1][_index]);
}

bool InputButtonSource::GetState(const InputDevice& device) const {
    return engine::Input::IsKeyHeld(engine::GetJoystickKey(device.GetId(), _index));
}

bool InputKeyCodeSource::GetState(const InputDevice&) const { return engine::Input::IsKeyHeld(_key); }

} // namespace game
