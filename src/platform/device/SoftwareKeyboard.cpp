/*
 * Shows the system keyboard and turns its state into a status that callers poll. While _keyboard
 * is set, the keyboard counts as open; Destroy resets it, so the Update after Done or Cancel falls
 * back to None.
 */
#include "platform/device/SoftwareKeyboard.h"

#include "core/text/CharCode.h"
#include "engine/device/Activity.h"

namespace game {

SoftwareKeyboard::SoftwareKeyboard() = default;
SoftwareKeyboard::~SoftwareKeyboard() = default;

void SoftwareKeyboard::Open() {
    if (_keyboard)
        return;
    _keyboard = engine::Activity::Get().ShowSoftInput([this](const std::string& text) {
        // A limit of 0 or less accepts any text. The limit is read at each check, so SetMaxLength
        // also affects a keyboard that is already open.
        return _maxLength <= 0 || CharCode::GetStringLengthByte(text) <= _maxLength;
    });
    _status = SoftwareKeyboardStatus::Update;
    _listener.Open();
    _keyboardText.clear();
}

void SoftwareKeyboard::Update() {
    if (!_keyboard) {
        _status = SoftwareKeyboardStatus::None;
        return;
    }
    switch (_keyboard->GetKeyboardStatus()) {
        case engine::KeyboardStatus::Typing:
            break;
        case engine::KeyboardStatus::Done:
            // Fetch the text before Destroy, which releases the object that holds it.
            _keyboardText = _keyboard->GetText();
            Destroy();
            _status = SoftwareKeyboardStatus::Done;
            break;
        case engine::KeyboardStatus::Cancelled:
        case engine::KeyboardStatus::LostFocus:
            Destroy();
            _status = SoftwareKeyboardStatus::Cancel;
            break;
    }
}

void SoftwareKeyboard::Close() {
    if (_keyboard)
        Destroy();
    _status = SoftwareKeyboardStatus::None;
    _keyboardText.clear();
}

void SoftwareKeyboard::Destroy() {
    _keyboard.reset();
    _listener.Close();
    engine::Activity::Get().HideSoftInput();
}

std::string SoftwareKeyboard::GetTypedText() const { return _keyboard->GetText(); }

void SoftwareKeyboard::SetText(const std::string& text) {
    _keyboard->SetText(text);
    _keyboardText = text;
}

} // namespace game
