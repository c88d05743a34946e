#pragma once

#include "engine/device/Activity.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <string>

namespace engine {

class SceneObject;
class Text;

// What a desktop has in place of a phone's keyboard: a line at the bottom of the screen, over everything else, that
// shows what is typed. Return confirms; Escape and a pad's lowest button cancel.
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
    std::int32_t _frame; // the last one whose keys count
    Ref<SceneObject> _root;
    Ref<Text> _line;
};

} // namespace engine
