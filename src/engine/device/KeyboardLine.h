#pragma once

#include "engine/device/Activity.h"
#include "engine/scene/Object.h"

#include <cstddef>
#include <cstdint>
#include <functional>
#include <string>

namespace engine {

class SceneObject;
class Text;

// Replaces the on-screen keyboard on desktops: an input line at the bottom of the screen, on top of everything else.
// Return confirms; Escape and the lowest gamepad button cancel. The arrow keys, Home and End move the caret.
class KeyboardLine final : public SoftInput {
public:
    explicit KeyboardLine(std::function<bool(const std::string& text)> isAllowed); // see Activity::ShowSoftInput
    ~KeyboardLine() override;
    KeyboardLine(const KeyboardLine&) = delete;

    KeyboardStatus GetKeyboardStatus() override;
    std::string GetText() override;
    void SetText(const std::string& text) override;

private:
    void ReadKeys();
    bool Edit(char32_t character);
    void ShowText();

    const std::function<bool(const std::string& text)> _isAllowed;
    std::u32string _text;
    std::size_t _caret = 0;
    KeyboardStatus _status = KeyboardStatus::Typing;
    std::int32_t _frame; // the last frame whose keys were processed
    Ref<SceneObject> _root;
    Ref<Text> _line;
};

} // namespace engine
