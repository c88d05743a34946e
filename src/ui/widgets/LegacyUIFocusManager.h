#pragma once

#include "engine/scene/Component.h"

namespace game {

// Notifies a widget when it gains or loses the input focus.
class ILegacyUIFocusChangeListener {
public:
    virtual ~ILegacyUIFocusChangeListener() = default;
    virtual void OnFocusChange(engine::Component& element, bool hasFocus) = 0;
};

// Manages the input focus. A widget that opens above others can take the focus temporarily.
class LegacyUIFocusManager {
public:
    static void MoveFocus(engine::Component* element); // null: clears the focus
    static void LostFocus(engine::Component* element); // has no effect if another widget has it
    static void PushFocus(engine::Component* element); // remembers only the last widget that had it
    static void PopFocus();
    static engine::Component* GetFocus() { return _element.Get(); }
    static void Destroy(); // releases the widgets without notifying them

private:
    static engine::Ref<engine::Component> _element, _stackElement;
};

} // namespace game
