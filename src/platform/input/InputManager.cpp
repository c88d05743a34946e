/*
 * Turns keyboard, joystick or iCade input into the bits of a logical gamepad, and forwards touch
 * and mouse queries to the engine. On each update, InputData reads the held buttons from the
 * source that its mode selects, and PadData derives presses, releases and repeats from them. All
 * of this lives in one State that exists from Initialize to Terminate. The pad functions use it
 * without a check, so they may only be called in between. Initialize also installs the
 * PressListener filters in the event system.
 */
#include "platform/input/InputManager.h"

#include "engine/app/Time.h"
#include "engine/pointer/EventSystem.h"
#include "platform/input/InputDevice.h"
#include "platform/input/InputDeviceManager.h"
#include "platform/input/PadData.h"
#include "platform/input/PressListener.h"

#include <array>
#include <vector>

namespace game {
namespace {

using engine::KeyCode;

// In the arrays of keys, the index of a key is the bit number of its button in PadButton.
constexpr std::size_t kPadButtonCount = 17;
using PadKeys = std::array<KeyCode, kPadButtonCount>;

constexpr PadKeys kDefaultKeyboardButtons = {
    KeyCode::UpArrow, KeyCode::RightArrow, KeyCode::DownArrow, KeyCode::LeftArrow, KeyCode::I,    KeyCode::K,
    KeyCode::J,       KeyCode::M,          KeyCode::Q,         KeyCode::None,      KeyCode::None, KeyCode::P,
    KeyCode::None,    KeyCode::None,       KeyCode::R,         KeyCode::Y,         KeyCode::None};

// An iCade controller sends one key when a button is pressed, and another when it is released.
constexpr PadKeys kICadeDownKeys = {KeyCode::W, KeyCode::D, KeyCode::X, KeyCode::A,    KeyCode::Y,    KeyCode::H,
                                    KeyCode::U, KeyCode::J, KeyCode::I, KeyCode::None, KeyCode::None, KeyCode::K};
// Each entry must have the same index as its counterpart in kICadeDownKeys: Up sends W when
// pressed and E when released.
constexpr PadKeys kICadeUpKeys = {KeyCode::E, KeyCode::C, KeyCode::Z, KeyCode::Q,    KeyCode::T,    KeyCode::R,
                                  KeyCode::F, KeyCode::N, KeyCode::M, KeyCode::None, KeyCode::None, KeyCode::P};

// Builds the mask from key positions: J at index 6 of the keyboard array sets 1 << 6 = 64, which
// is Cross.
PadButton GetHeldBits(const PadKeys& keys) {
    PadButton result = PadButton::None;
    for (std::size_t i = 0; i < keys.size(); ++i)
        if (keys[i] != KeyCode::None && engine::Input::IsKeyHeld(keys[i]))
            result |= static_cast<PadButton>(1u << i);
    return result;
}

} // namespace

// The state of a logical gamepad, and the InputMode that determines where its buttons are read from.
class InputManager::InputData {
public:
    // Clearing the pad keeps buttons and stick values of the old source from lingering, above all
    // in iCade mode, which builds on `hold`. Setting the current mode again changes nothing, so
    // held buttons aren't lost.
    void SetMode(InputMode mode) {
        if (mode == _inputMode)
            return;
        _inputMode = mode;
        pad.Clear();
    }

    // ReadButtons runs before PadData::Update replaces `hold`, so iCade mode still sees the
    // buttons of the previous frame.
    void Update(const InputDeviceManager& devices, float seconds) { pad.Update(ReadButtons(devices), seconds); }

    PadData pad;

private:
    PadButton ReadButtons(const InputDeviceManager& devices) {
        switch (_inputMode) {
            case InputMode::KeyBoard:
                return GetHeldBits(_keyboardButtons);
            case InputMode::Joystick:
                // GetDevice ignores the channel and returns the only gamepad, which must exist by
                // now.
                return ReadJoystick(*devices.GetDevice(_channel));
            case InputMode::ICade:
                // A button stays held from its down key until its up key, even if the down key is
                // long released. The up keys are masked last, so a release wins if both keys are
                // held in the same frame.
                return (pad.hold | GetHeldBits(kICadeDownKeys)) & ~GetHeldBits(kICadeUpKeys);
            default:
                return PadButton::None;
        }
    }

    PadButton ReadJoystick(const InputDevice& device) {
        PadButton result = PadButton::None;
        for (std::size_t i = 0; i < kPadButtonCount; ++i) {
            // Types are one higher than bit numbers because 0 is InputType::None: bit 0 is DPadUp
            // (1) and bit 16 is Home (17). Directions need ComputeValue, which clamps to their
            // half of the axis; GetState ignores the range and would report Up and Down together.
            const auto type = static_cast<InputType>(i + 1);
            // The D-pad (the first four buttons) is usually an axis, and each direction is one half of it.
            if (i < 4 ? device.ComputeValue(type) != 0 : device.GetState(type))
                result |= static_cast<PadButton>(1u << i);
        }
        // The sticks are written straight to the pad, since only the buttons go through
        // PadData::Update. Each axis has its own dead zone, so a slight sideways drift doesn't
        // affect a vertical push.
        pad.analogLeft = InputDevice::IndependentDeadZone(device.ComputeValue(InputType::LeftStickX),
                                                          device.ComputeValue(InputType::LeftStickY), pad.deadZone);
        pad.analogRight = InputDevice::IndependentDeadZone(device.ComputeValue(InputType::RightStickX),
                                                           device.ComputeValue(InputType::RightStickY), pad.deadZone);
        return result;
    }

    std::int32_t _channel = 0;
    InputMode _inputMode = InputMode::Joystick;
    PadKeys _keyboardButtons = kDefaultKeyboardButtons;
};

struct InputManager::State {
    // The 1 is a count, since an InputData can't be made from a number. So 0 is the only valid
    // index.
    std::vector<InputData> datas{1};
    InputDeviceManager deviceManager;
};
std::unique_ptr<InputManager::State> InputManager::_state;

// Filters are set after Reset, so a press taken or a rest begun earlier doesn't block the first
// touches.
void InputManager::Initialize() {
    _state = std::make_unique<State>();
    PressListener::Reset();
    engine::EventSystem::pressFilter = &PressListener::AcceptsTouch;
    engine::EventSystem::dragFilter = &PressListener::AcceptsDrag;
    _state->deviceManager.Initialize();
    engine::Input::SetMouseSimulatedByTouches(false);
}

// The filters are removed first, so the event system no longer calls PressListener once input has
// ended. Afterwards `_state` is null.
void InputManager::Terminate() {
    engine::EventSystem::pressFilter = nullptr;
    engine::EventSystem::dragFilter = nullptr;
    _state->deviceManager.Terminate();
    _state.reset();
}

// Must run once a frame: a second call would compare the buttons with themselves, and `down` and
// `up` would be lost.
void InputManager::Update() {
    for (InputData& data : _state->datas)
        data.Update(_state->deviceManager, engine::Time::GetDelta());
}

// The index isn't checked. The reference becomes invalid in Terminate.
PadData& InputManager::GetPad(std::int32_t index) { return _state->datas[index].pad; }

void InputManager::SetMode(std::int32_t index, InputMode mode) { _state->datas[index].SetMode(mode); }

TouchData InputManager::GetTouch(std::int32_t index) { return TouchData(engine::Input::GetTouch(index)); }

std::int32_t InputManager::GetTouchCount() { return engine::Input::GetTouchCount(); }

TouchData InputManager::GetSecondaryTouch(std::int32_t index) {
    return TouchData(engine::Input::GetTouch(index, engine::TouchSurface::Secondary));
}

std::int32_t InputManager::GetSecondaryTouchCount() {
    return engine::Input::GetTouchCount(engine::TouchSurface::Secondary);
}

// The enum value is passed on as the engine's button number, so the numbers in MouseButton must
// not be changed.
bool InputManager::GetMouseButtonDown(MouseButton button) {
    return engine::Input::IsMouseDown(static_cast<std::int32_t>(button));
}

bool InputManager::GetMouseButtonHold(MouseButton button) {
    return engine::Input::IsMouseHeld(static_cast<std::int32_t>(button));
}

bool InputManager::GetMouseButtonUp(MouseButton button) {
    return engine::Input::IsMouseUp(static_cast<std::int32_t>(button));
}

engine::Vector3 InputManager::GetMousePosition() {
    const engine::Vector2 position = engine::Input::GetMousePosition();
    return {position.x, position.y, 0};
}

} // namespace game
