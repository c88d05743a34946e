#pragma once

#include "engine/device/Activity.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <string>

namespace engine {

class SceneObject;
class Text;

// Replaces the on-screen keyboard on desktops: an input line at the bottom of the screen, on top of everything else.
// Return confirms; Escape and the lowest gamepad button cancel.
class KeyboardLine final : public SoftInput {
public:
    KeyboardLine();
    ~KeyboardLine() override;
    KeyboardLine(const KeyboardLine&) = delete;

    KeyboardStatus GetKeyboardStatus() override;
    std::string GetText() override { return _text; }
    void SetText(const std::string& text) override;

private:
    void ReadKeys();

    std::string _text;
    KeyboardStatus _status = KeyboardStatus::Typing;
    std::int32_t _frame; // the last frame whose keys were processed
    Ref<SceneObject> _root;
    Ref<Text> _line;
};

} // namespace engine
