#pragma once

#include "engine/scene/Component.h"

namespace game {

// Receives a notification when a widget gains or loses the input focus.
class ILegacyUIFocusChangeListener {
public:
    virtual ~ILegacyUIFocusChangeListener() = default;
    virtual void OnFocusChange(engine::Component& element, bool hasFocus) = 0;
};

// Manages the input focus. PushFocus gives it to a widget temporarily, and PopFocus returns it to the previous one.
class LegacyUIFocusManager {
public:
    static void MoveFocus(engine::Component* element); // null: clears the focus
    static void LostFocus(engine::Component* element); // does nothing if another widget has the focus
    static void PushFocus(engine::Component* element); // stores the previous widget (only one) for PopFocus
    static void PopFocus();
    static engine::Component* GetFocus() { return _element.Get(); }
    static void Destroy(); // releases all widgets without notifying them

private:
    static engine::Ref<engine::Component> _element, _stackElement;
};

} // namespace game
