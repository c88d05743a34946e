#pragma once

#include "data/player/KeyConfig.h"
#include "engine/input/KeyCode.h"

#include <string>
#include <vector>

namespace game {

class Message;
struct ConfigKeyboardKeyBindingData;

// A row of the key bindings: an action and its key, or a headline.
struct UIKeyBindingMenuItemData {
    std::string title;
    bool headerMode = false;
    KeyActionType keyActionType{};
    engine::KeyCode keyCode{}; // None as long as it has no key
};

// The actions to which the player can give other keys. When a key is taken from another action, that one gets the old
// key instead. The running game changes only with Apply.
class UIKeyBindingMenuItemDataList {
public:
    void Load(const Message& configMessage); // begins with the present keys
    void SetDefault();
    std::vector<ConfigKeyboardKeyBindingData> Apply() const; // returns those that differ from the default

    // The action that has this key and can't share it; null when it is free for the row.
    UIKeyBindingMenuItemData* FindClash(const UIKeyBindingMenuItemData& row, engine::KeyCode key);
    void SetKey(UIKeyBindingMenuItemData& row, engine::KeyCode key); // one that clashes gets the row's old key

    std::vector<UIKeyBindingMenuItemData> records;
};

} // namespace game
