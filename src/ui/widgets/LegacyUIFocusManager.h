#pragma once

#include "engine/scene/Component.h"

namespace game {

// A widget that wants to hear when it gets or loses the input focus.
class ILegacyUIFocusChangeListener {
public:
    virtual ~ILegacyUIFocusChangeListener() = default;
    virtual void OnFocusChange(engine::Component& element, bool hasFocus) = 0;
};

// Knows which widget has the input focus. A widget that is shown over the others can take the focus for a while.
class LegacyUIFocusManager {
public:
    static void MoveFocus(engine::Component* element); // null for nobody
    static void LostFocus(engine::Component* element); // does nothing if another widget has it
    static void PushFocus(engine::Component* element); // remembers the widget that had it, but not the one before
    static void PopFocus();
    static engine::Component* GetFocus() { return _element.Get(); }
    static void Destroy(); // forgets the widgets without telling them

private:
    static engine::Ref<engine::Component> _element, _stackElement;
};

} // namespace game
