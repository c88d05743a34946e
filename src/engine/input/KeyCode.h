#pragma once

#include <cstdint>

namespace engine {

// Key codes, which are also stored in the player's settings. Printable keys have the ASCII code of their unshifted
// character on a US keyboard: static_cast<KeyCode>('a') is KeyCode::A.
enum class KeyCode : std::int32_t {
    None = 0,
    Backspace = 8,
    Tab = 9,
    Return = 13,
    Pause = 19,
    Escape = 27,
    Space = 32,
    Quote = 39,
    Comma = 44,
    Minus = 45,
    Period = 46,
    Slash = 47,
    Alpha0 = 48, // to Alpha9 = 57
    Alpha1,
    Alpha2,
    Alpha3,
    Alpha4,
    Alpha5,
    Alpha6,
    Alpha7,
    Alpha8,
    Alpha9,
    Semicolon = 59,
    Equals = 61,
    LeftBracket = 91,
    Backslash = 92,
    RightBracket = 93,
    BackQuote = 96,
    A = 97, // to Z = 122
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    K,
    L,
    M,
    N,
    O,
    P,
    Q,
    R,
    S,
    T,
    U,
    V,
    W,
    X,
    Y,
    Z,
    Delete = 127,
    Keypad0 = 256, // codes up to Keypad9 are consecutive
    Keypad9 = 265,
    KeypadPeriod,
    KeypadDivide,
    KeypadMultiply,
    KeypadMinus,
    KeypadPlus,
    KeypadEnter,
    KeypadEquals,
    UpArrow = 273,
    DownArrow,
    RightArrow,
    LeftArrow,
    Insert,
    Home,
    End,
    PageUp,
    PageDown,
    F1 = 282, // codes up to F15 are consecutive
    F12 = 293,
    F15 = 296,
    NumLock = 300,
    CapsLock,
    ScrollLock,
    RightShift,
    LeftShift,
    RightControl,
    LeftControl,
    RightAlt,
    LeftAlt,
    Menu = 319,
};

// Joystick buttons have key codes, too. Joysticks are numbered from 1 to 4, buttons from 0 to 19.
constexpr KeyCode GetJoystickKey(std::int32_t joystick, std::int32_t button) {
    return static_cast<KeyCode>(330 + 20 * joystick + button);
}

} // namespace engine
