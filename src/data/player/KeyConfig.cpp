#include "data/player/KeyConfig.h"

#include "engine/input/KeyCode.h"
#include "platform/input/InputManager.h"
#include "platform/input/PressListener.h"

#include <array>
#include <cstddef>

namespace game {
namespace {

using engine::KeyCode;

constexpr KeyCode FunctionKey(int number) { return static_cast<KeyCode>(static_cast<int>(KeyCode::F1) + number - 1); }

using KeyMapping = std::array<KeyConfigPair, static_cast<std::size_t>(KeyActionType::Max)>;
constexpr KeyMapping kDefaultMapping = {{
    {KeyCode::W, {}, PadButton::None, {}},           // CharacterMovementForward
    {KeyCode::S, {}, PadButton::None, {}},           // CharacterMovementBack
    {KeyCode::A, {}, PadButton::None, {}},           // CharacterMovementLeft
    {KeyCode::D, {}, PadButton::None, {}},           // CharacterMovementRight
    {KeyCode::R, {}, PadButton::R1, {}},             // CharacterAutorun
    {KeyCode::LeftShift, {}, PadButton::None, {}},   // CharacterWalk
    {KeyCode::UpArrow, {}, PadButton::None, {}},     // CameraMovementUp
    {KeyCode::DownArrow, {}, PadButton::None, {}},   // CameraMovementDown
    {KeyCode::LeftArrow, {}, PadButton::None, {}},   // CameraMovementLeft
    {KeyCode::RightArrow, {}, PadButton::None, {}},  // CameraMovementRight
    {KeyCode::Z, {}, PadButton::Square, {}},         // BattleSkill1
    {KeyCode::X, {}, PadButton::Triangle, {}},       // BattleSkill2
    {KeyCode::C, {}, PadButton::Circle, {}},         // BattleSkill3
    {KeyCode::V, {}, PadButton::Cross, {}},          // BattleEscapeAndAuto
    {KeyCode::E, {}, PadButton::R1, {}},             // BattleNextTarget
    {KeyCode::Q, {}, PadButton::L1, {}},             // BattlePrevTarget
    {KeyCode::UpArrow, {}, PadButton::Up, {}},       // MenuCursorMovementUp
    {KeyCode::DownArrow, {}, PadButton::Down, {}},   // MenuCursorMovementDown
    {KeyCode::LeftArrow, {}, PadButton::Left, {}},   // MenuCursorMovementLeft
    {KeyCode::RightArrow, {}, PadButton::Right, {}}, // MenuCursorMovementRight
    {KeyCode::Return, {}, PadButton::Circle, {}},    // MenuDecide
    {KeyCode::None, {}, PadButton::Cross, {}},       // MenuCancel
    {KeyCode::F, {}, PadButton::Square, {}},         // CommonAction
    {FunctionKey(12), {}, PadButton::None, {}},      // CommonScreenshot
    {KeyCode::Return, {}, PadButton::Select, {}},    // CommonStartChatInput
    {KeyCode::None, {}, PadButton::Start, {}},       // CallFieldMainMenu
    {KeyCode::C, {}, PadButton::None, {}},           // CallStatusMenu
    {KeyCode::B, {}, PadButton::None, {}},           // CallItemMenu
    {FunctionKey(3), {}, PadButton::None, {}},       // CallWebShopMenu
    {KeyCode::O, {}, PadButton::None, {}},           // CallCommunityMenu
    {KeyCode::J, {}, PadButton::None, {}},           // CallQuestMenu
}};
KeyMapping currentMapping;

const KeyConfigPair& GetPair(KeyActionType type) { return currentMapping.at(static_cast<std::size_t>(type)); }

bool IsSet(PadButton buttons, PadButton pressed) { return (buttons & pressed) != PadButton::None; }

bool IsDownBelowAll(const KeyConfigPair& pair) {
    return !PressListener::IsCovered() && !PressListener::IsConsumed() && pair.ActionDown();
}

float GetHeldAxis(KeyActionType first, float firstValue, KeyActionType second) {
    return KeyConfig::ActionHold(first) ? firstValue : KeyConfig::ActionHold(second) ? -firstValue : 0;
}

struct KeyName {
    KeyCode key;
    const char* name;
};
constexpr KeyName kKeyNames[] = {
    {KeyCode::Backspace, "Backspace"},
    {KeyCode::Tab, "Tab"},
    {KeyCode::Return, "Enter"},
    {KeyCode::Pause, "Pause"},
    {KeyCode::Escape, "Esc"},
    {KeyCode::Space, "Space"},
    {KeyCode::Delete, "Delete"},
    {KeyCode::Insert, "Insert"},
    {KeyCode::Home, "Home"},
    {KeyCode::End, "End"},
    {KeyCode::PageUp, "PgUp"},
    {KeyCode::PageDown, "PgDn"},
    {KeyCode::NumLock, "Numlock"},
    {KeyCode::CapsLock, "CapsLock"},
    {KeyCode::ScrollLock, "ScrollLock"},
    {KeyCode::RightShift, "RShift"},
    {KeyCode::LeftShift, "LShift"},
    {KeyCode::RightControl, "RCtrl"},
    {KeyCode::LeftControl, "LCtrl"},
    {KeyCode::RightAlt, "RAlt"},
    {KeyCode::LeftAlt, "LAlt"},
    {KeyCode::Menu, "Menu"},
    {KeyCode::KeypadPeriod, "Num ."},
    {KeyCode::KeypadDivide, "Num /"},
    {KeyCode::KeypadMultiply, "Num *"},
    {KeyCode::KeypadMinus, "Num -"},
    {KeyCode::KeypadPlus, "Num +"},
    {KeyCode::KeypadEquals, "Num ="},
    {KeyCode::KeypadEnter, "NumEnter"},
    {KeyCode::UpArrow, "↑"},
    {KeyCode::DownArrow, "↓"},
    {KeyCode::RightArrow, "→"},
    {KeyCode::LeftArrow, "←"},
};

} // namespace

bool KeyConfigPair::ActionDown() const {
    if (InputManager::GetKeyDown(keyCode))
        return keyCodeHold == KeyCode::None || InputManager::GetKeyHold(keyCodeHold);
    const PadData& pad = InputManager::GetPad(0);
    if (IsSet(padButton, pad.down))
        return padButtonHold == PadButton::None || IsSet(padButtonHold, pad.hold);
    return false;
}

bool KeyConfigPair::ActionHold() const {
    return InputManager::GetKeyHold(keyCode) || IsSet(padButton, InputManager::GetPad(0).hold);
}

void KeyConfig::SetDefault() { currentMapping = kDefaultMapping; }

void KeyConfig::SetMappingForKeyboard(KeyActionType type, KeyCode keyCode) {
    if (type >= KeyActionType{} && type < KeyActionType::Max) // later versions can have more actions
        currentMapping[static_cast<std::size_t>(type)].keyCode = keyCode;
}
KeyCode KeyConfig::GetMappingForKeyboard(KeyActionType type) { return GetPair(type).keyCode; }
KeyCode KeyConfig::GetDefaultMappingForKeyboard(KeyActionType type) {
    return kDefaultMapping.at(static_cast<std::size_t>(type)).keyCode;
}

bool KeyConfig::ActionDown(KeyActionType type) { return IsDownBelowAll(GetPair(type)); }
bool KeyConfig::ActionDown(KeyActionType type, const PressListener& listener) {
    return listener.Consumes(GetPair(type).ActionDown(),
                             type == KeyActionType::MenuCancel ? PressListener::Key::Back : PressListener::Key::Other);
}
bool KeyConfig::BackKeyDown(const PressListener& listener) {
    return listener.Consumes(InputManager::GetKeyDown(KeyCode::Escape), PressListener::Key::Back);
}
bool KeyConfig::CancelDown(const PressListener& listener) {
    return BackKeyDown(listener) || ActionDown(KeyActionType::MenuCancel, listener);
}
bool KeyConfig::ActionHold(KeyActionType type) { return !PressListener::IsCovered() && GetPair(type).ActionHold(); }
bool KeyConfig::ActionUp(KeyActionType type) {
    return !PressListener::IsCovered() && (InputManager::GetKeyUp(GetPair(type).keyCode) ||
                                           IsSet(GetPair(type).padButton, InputManager::GetPad(0).up));
}

std::int32_t KeyConfig::ActionDownAxisInt(KeyActionType left, KeyActionType right) {
    // Both actions can have the same key if `right` also requires a modifier key. In this case, check `right` first.
    const KeyConfigPair& rightPair = GetPair(right);
    if (GetPair(left).keyCode == rightPair.keyCode && rightPair.keyCodeHold != KeyCode::None)
        return ActionDown(right) ? 1 : ActionDown(left) ? -1 : 0;
    return ActionDown(left) ? -1 : ActionDown(right) ? 1 : 0;
}

engine::Vector2 KeyConfig::GetCharacterMovePadVector() {
    const engine::Vector2 stick = InputManager::GetPad(0).analogLeft;
    if (stick != engine::Vector2() && !PressListener::IsCovered())
        return {stick.x, -stick.y};
    return engine::Normalize(
        engine::Vector2{GetHeldAxis(KeyActionType::CharacterMovementLeft, -1, KeyActionType::CharacterMovementRight),
                        GetHeldAxis(KeyActionType::CharacterMovementForward, 1, KeyActionType::CharacterMovementBack)});
}

engine::Vector3 KeyConfig::GetCameraMovePadVector() {
    const engine::Vector2 stick = InputManager::GetPad(0).analogRight;
    if (stick != engine::Vector2() && !PressListener::IsCovered())
        return {stick.y, stick.x, 0};
    return engine::Normalize(
        engine::Vector3{GetHeldAxis(KeyActionType::CameraMovementUp, -1, KeyActionType::CameraMovementDown),
                        GetHeldAxis(KeyActionType::CameraMovementLeft, -1, KeyActionType::CameraMovementRight), 0});
}

std::int32_t KeyConfig::GetCameraZoomAxisInt() {
    const PadButton held = PressListener::IsCovered() ? PadButton::None : InputManager::GetPad(0).hold;
    return IsSet(PadButton::L2, held) ? 1 : IsSet(PadButton::R2, held) ? -1 : 0;
}

bool KeyConfig::ActionDownForCameraSnapMenuDecide() {
    return IsDownBelowAll(
        {GetPair(KeyActionType::CommonScreenshot).keyCode, {}, GetPair(KeyActionType::MenuDecide).padButton, {}});
}
bool KeyConfig::ActionDownForCameraSnapMenuReset() {
    return (InputManager::GetMouseButtonDown(MouseButton::Middle) && !PressListener::IsCovered()) ||
           IsDownBelowAll({{}, {}, PadButton::L1, {}});
}

std::string KeyConfig::GetKeyCodeName(KeyCode keyCode) {
    const int code = static_cast<int>(keyCode);
    for (const KeyName& known : kKeyNames)
        if (known.key == keyCode)
            return known.name;
    if (keyCode >= KeyCode::A && code <= 'z')
        return std::string(1, static_cast<char>(code - 'a' + 'A'));
    if (keyCode >= KeyCode::Keypad0 && keyCode <= KeyCode::Keypad9)
        return "Num " + std::to_string(code - static_cast<int>(KeyCode::Keypad0));
    if (keyCode >= KeyCode::F1 && keyCode <= KeyCode::F12)
        return "F" + std::to_string(code - static_cast<int>(KeyCode::F1) + 1);
    // The code of any other printable key is its character.
    return code > ' ' && code < 127 ? std::string(1, static_cast<char>(code)) : std::string();
}

} // namespace game
