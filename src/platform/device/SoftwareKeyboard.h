#pragma once

#include "platform/input/PressListener.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {
class SoftInput;
}

namespace game {

enum class SoftwareKeyboardStatus {
    None = 0,
    Update = 1, // open, the player is typing
    Done = 2,
    Cancel = 3,
    Finish = 4, // never set
};

// The phone's on-screen keyboard. Call Update once a frame while it is open. The states Done and Cancel last for one
// frame: read the text immediately, and close the keyboard.
class SoftwareKeyboard {
public:
    SoftwareKeyboard();
    ~SoftwareKeyboard();
    SoftwareKeyboard(const SoftwareKeyboard&) = delete;

    void Open();
    void Update();
    void Close();
    void Destroy(); // hides the keyboard, but keeps the status and the text

    SoftwareKeyboardStatus GetStatus() const { return _status; }
    const std::string& GetText() const { return _keyboardText; } // the text that was last confirmed or set
    // Call these only while the keyboard is open.
    void SetText(const std::string& text);
    std::string GetTypedText() const;

    void SetMaxLength(std::int32_t length) { _maxLength = length; } // in half-width characters

    static bool IsSupported() { return true; }

private:
    std::unique_ptr<engine::SoftInput> _keyboard;
    SoftwareKeyboardStatus _status = SoftwareKeyboardStatus::None;
    std::string _keyboardText;
    std::int32_t _maxLength = 0; // 0: unlimited
    PressListener _listener{PressListener::Kind::Writing};
};

} // namespace game
