#pragma once

#include "engine/scene/Component.h"

namespace game {

// A widget that wants to hear when it gets or loses the input focus.
class ILegacyUIFocusChangeListener {
public:
    virtual ~ILegacyUIFocusChangeListener() = default;
    virtual void OnFocusChange(engine::Component& element, bool hasFocus) = 0;
};

// Which widget has the input focus. What is shown over the others can take it for a while.
class LegacyUIFocusManager {
public:
    static void MoveFocus(engine::Component* element); // null for nobody
    static void LostFocus(engine::Component* element); // only if it has the focus
    static void PushFocus(engine::Component* element); // remembers who had it, one deep
    static void PopFocus();
    static engine::Component* GetFocus() { return _element.Get(); }
    static void Destroy(); // tells nobody

private:
    static engine::Ref<engine::Component> _element, _stackElement;
};

} // namespace game
