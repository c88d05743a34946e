#pragma once

#include "data/player/KeyConfig.h"
#include "engine/input/KeyCode.h"

#include <string>
#include <vector>

namespace game {

class Message;
struct ConfigKeyboardKeyBindingData;

// A row of the key bindings: an action and its key, or a heading.
struct UIKeyBindingMenuItemData {
    std::string title;
    bool headerMode = false;
    KeyActionType keyActionType{};
    engine::KeyCode keyCode{}; // None if unassigned
};

// The configurable key bindings. If a key is already assigned to another action, the keys are swapped. Changes only
// take effect with Apply.
class UIKeyBindingMenuItemDataList {
public:
    void Load(const Message& configMessage); // loads the current key bindings
    void SetDefault();
    std::vector<ConfigKeyboardKeyBindingData> Apply() const; // returns the key bindings that differ from the default

    // Returns the action that uses this key and can't share it, or null if the key is available for the row.
    UIKeyBindingMenuItemData* FindClash(const UIKeyBindingMenuItemData& row, engine::KeyCode key);
    void SetKey(UIKeyBindingMenuItemData& row, engine::KeyCode key); // a conflicting action gets the row's old key

    std::vector<UIKeyBindingMenuItemData> records;
};

} // namespace game
