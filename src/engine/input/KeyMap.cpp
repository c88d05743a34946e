/*
 * Translates a key as SDL reports it into the engine's KeyCode. SDL gives both a symbol, which
 * depends on the active layout, and a scancode, which is the position on the keyboard: the symbol
 * decides Latin letters, the scancode the rest. Runs of consecutive scancodes are converted by
 * arithmetic, single keys by a switch. No state is kept between calls.
 */
#include "engine/input/KeyMap.h"

#include <SDL.h>

namespace engine {

// The first match wins, so the symbol has to be tested before the position. On a French keyboard,
// M lies where a US keyboard has the semicolon: its symbol is m, so it returns M and never reaches
// the Semicolon case.
KeyCode GetKeyCode(const SDL_Keysym& key) {
    // Only valid while SDL's values and the key codes are both consecutive over the range. A = 97
    // with index 2 gives 99, which is C.
    constexpr auto offset = [](KeyCode first, int index) {
        return static_cast<KeyCode>(static_cast<std::int32_t>(first) + index);
    };
    if (key.sym >= SDLK_a && key.sym <= SDLK_z)
        return offset(KeyCode::A, key.sym - SDLK_a);
    const SDL_Scancode place = key.scancode;
    // Cyrillic or Greek symbols lie above ASCII and fail the test above, so the letter is taken
    // from the position instead.
    if (key.sym > 0x7F && place >= SDL_SCANCODE_A && place <= SDL_SCANCODE_Z) // non-Latin layout
        return offset(KeyCode::A, place - SDL_SCANCODE_A);
    // SDL places 0 after 9, but KeyCode has Alpha0 before Alpha1, so 0 is left to the switch. The
    // 5 key has index 4: 49 + 4 = 53, Alpha5.
    if (place >= SDL_SCANCODE_1 && place <= SDL_SCANCODE_9)
        return offset(KeyCode::Alpha1, place - SDL_SCANCODE_1);
    // KeyCode has no name for keypad 1, so this counts from Keypad0 and adds 1: keypad 3 gives 256
    // + 2 + 1 = 259.
    if (place >= SDL_SCANCODE_KP_1 && place <= SDL_SCANCODE_KP_9)
        return offset(KeyCode::Keypad0, place - SDL_SCANCODE_KP_1 + 1);
    if (place >= SDL_SCANCODE_F1 && place <= SDL_SCANCODE_F12)
        return offset(KeyCode::F1, place - SDL_SCANCODE_F1);
    // SDL's scancodes jump between F12 and F13 while the key codes run on, hence a second range.
    // F13 becomes 293 + 1 = 294, and F15 becomes 296.
    if (place >= SDL_SCANCODE_F13 && place <= SDL_SCANCODE_F15)
        return offset(KeyCode::F12, place - SDL_SCANCODE_F13 + 1);
    // Cases name the key at that place on a US keyboard: on a German layout, the ü key returns
    // LeftBracket.
    switch (place) {
        case SDL_SCANCODE_0:
            return KeyCode::Alpha0;
        case SDL_SCANCODE_BACKSPACE:
            return KeyCode::Backspace;
        case SDL_SCANCODE_TAB:
            return KeyCode::Tab;
        case SDL_SCANCODE_RETURN:
            return KeyCode::Return;
        case SDL_SCANCODE_PAUSE:
            return KeyCode::Pause;
        case SDL_SCANCODE_AC_BACK: // a phone's back key
        case SDL_SCANCODE_ESCAPE:
            return KeyCode::Escape;
        case SDL_SCANCODE_SPACE:
            return KeyCode::Space;
        case SDL_SCANCODE_APOSTROPHE:
            return KeyCode::Quote;
        case SDL_SCANCODE_COMMA:
            return KeyCode::Comma;
        case SDL_SCANCODE_MINUS:
            return KeyCode::Minus;
        case SDL_SCANCODE_PERIOD:
            return KeyCode::Period;
        case SDL_SCANCODE_SLASH:
            return KeyCode::Slash;
        case SDL_SCANCODE_SEMICOLON:
            return KeyCode::Semicolon;
        case SDL_SCANCODE_EQUALS:
            return KeyCode::Equals;
        case SDL_SCANCODE_LEFTBRACKET:
            return KeyCode::LeftBracket;
        case SDL_SCANCODE_BACKSLASH:
            return KeyCode::Backslash;
        case SDL_SCANCODE_RIGHTBRACKET:
            return KeyCode::RightBracket;
        case SDL_SCANCODE_GRAVE:
            return KeyCode::BackQuote;
        case SDL_SCANCODE_DELETE:
            return KeyCode::Delete;
        case SDL_SCANCODE_KP_0:
            return KeyCode::Keypad0;
        case SDL_SCANCODE_KP_PERIOD:
            return KeyCode::KeypadPeriod;
        case SDL_SCANCODE_KP_DIVIDE:
            return KeyCode::KeypadDivide;
        case SDL_SCANCODE_KP_MULTIPLY:
            return KeyCode::KeypadMultiply;
        case SDL_SCANCODE_KP_MINUS:
            return KeyCode::KeypadMinus;
        case SDL_SCANCODE_KP_PLUS:
            return KeyCode::KeypadPlus;
        // Distinct from Return, so code that accepts either Enter key must check both codes.
        case SDL_SCANCODE_KP_ENTER:
            return KeyCode::KeypadEnter;
        case SDL_SCANCODE_KP_EQUALS:
            return KeyCode::KeypadEquals;
        case SDL_SCANCODE_UP:
            return KeyCode::UpArrow;
        case SDL_SCANCODE_DOWN:
            return KeyCode::DownArrow;
        case SDL_SCANCODE_RIGHT:
            return KeyCode::RightArrow;
        case SDL_SCANCODE_LEFT:
            return KeyCode::LeftArrow;
        case SDL_SCANCODE_INSERT:
            return KeyCode::Insert;
        case SDL_SCANCODE_HOME:
            return KeyCode::Home;
        case SDL_SCANCODE_END:
            return KeyCode::End;
        case SDL_SCANCODE_PAGEUP:
            return KeyCode::PageUp;
        case SDL_SCANCODE_PAGEDOWN:
            return KeyCode::PageDown;
        case SDL_SCANCODE_NUMLOCKCLEAR:
            return KeyCode::NumLock;
        case SDL_SCANCODE_CAPSLOCK:
            return KeyCode::CapsLock;
        case SDL_SCANCODE_SCROLLLOCK:
            return KeyCode::ScrollLock;
        case SDL_SCANCODE_RSHIFT:
            return KeyCode::RightShift;
        case SDL_SCANCODE_LSHIFT:
            return KeyCode::LeftShift;
        case SDL_SCANCODE_RCTRL:
            return KeyCode::RightControl;
        case SDL_SCANCODE_LCTRL:
            return KeyCode::LeftControl;
        case SDL_SCANCODE_RALT:
            return KeyCode::RightAlt;
        case SDL_SCANCODE_LALT:
            return KeyCode::LeftAlt;
        case SDL_SCANCODE_APPLICATION:
            return KeyCode::Menu;
        // Unmapped keys, such as the Windows key, share None, so it can't identify a key.
        default:
            return KeyCode::None;
    }
}

} // namespace engine
