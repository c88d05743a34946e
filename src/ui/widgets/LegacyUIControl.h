#pragma once

#include "engine/pointer/PointerEvent.h"
#include "ui/widgets/LegacyUIFocusManager.h"
#include "ui/widgets/LegacyUIView.h"

#include <functional>

namespace game {

// The state of a control. These are bit flags, because a control can have several states at once.
enum class LegacyUIControlState { Normal = 0, Highlighted = 1, Disabled = 2, Selected = 4 };

// Base class of views that can be pressed. Derived classes draw themselves depending on the state, and call the owner's
// callbacks.
class LegacyUIControl : public LegacyUIView, public ILegacyUIFocusChangeListener, public engine::PointerDownHandler {
public:
    using PointerCallback = std::function<void(LegacyUIView& sender, engine::PointerEvent& event)>;
    PointerCallback pointerDown;
    PointerCallback pointerDragInside, pointerDragOutside; // the pointer moves inside or outside the control
    PointerCallback pointerDragEnter, pointerDragExit;     // a pressed pointer enters or leaves the control
    PointerCallback pointerUpInside, pointerUpOutside;

    void SetEnabled(bool enabled) { Change(_enabled, enabled); }
    void SetHighlighted(bool highlighted) { Change(_highlighted, highlighted); }
    void SetSelected(bool selected) { Change(_selected, selected); }
    void SetHighlightEnabled(bool enabled) { _highlightEnabled = enabled; }
    void SetPointerSelected(bool selected) { _pointerSelected = selected; }
    void SetFocusEnabled(bool enabled) { _focusEnabled = enabled; }
    bool IsEnabled() const { return _enabled; }
    bool IsHighlighted() const { return _highlighted; }
    bool IsSelected() const { return _selected; }
    bool IsHighlightEnabled() const { return _highlightEnabled; }
    bool IsPointerSelected() const { return _pointerSelected; }
    LegacyUIControlState GetState() const {
        return static_cast<LegacyUIControlState>(int{_highlighted} | int{!_enabled} << 1 | int{_selected} << 2);
    }

    virtual void NeedLayout() {} // called when the state has changed
    void OnFocusChange(engine::Component& /*element*/, bool /*hasFocus*/) override {}
    void OnPointerDown(engine::PointerEvent& /*event*/) override {
        if (_enabled && _focusEnabled)
            RequestFocus();
    }

private:
    void Change(bool& flag, bool value) {
        if (flag == value)
            return;
        flag = value;
        NeedLayout();
    }

    bool _highlightEnabled = false; // whether the control's appearance changes while it is pressed
    bool _highlighted = false;      // whether the control is pressed with the pointer over it
    bool _enabled = true;
    bool _focusEnabled = true;     // whether a press moves the focus to the control
    bool _selected = false;        // whether the control is selected in a group
    bool _pointerSelected = false; // whether the current press began on the control
};

} // namespace game
