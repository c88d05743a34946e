#pragma once

#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <cstdint>

namespace game {

class Message;

// Shared parts of the room editor's windows: two buttons, one of which cancels the changes.
struct HousingEditWindow {
    enum WindowButton : std::int32_t { Cancel = 0, Decide = 1 };

    static void CreateButtons(LegacyUIMenuWindow& window, const Message& housingMessage);
    // Replaces the window's Cancel and Decide buttons by a close button.
    static void CreateCloseButton(LegacyUIMenuWindow& window, const Message& housingMessage);

    // Returns whether Cancel was pressed in this frame, by touch or key. False while the window is animated.
    template <class List>
    static bool GetPushedCancel(const List& list) {
        return CanPush(list, Cancel) && list.GetWindow().GetButton(Cancel).GetPushedFlag();
    }
    template <class List>
    static bool GetPushedDecide(const List& list) {
        return CanPush(list, Decide) && list.GetWindow().GetButton(Decide).GetPushedFlag();
    }

    // Returns whether the button is being pressed, or was released in this frame.
    template <class List>
    static bool GetPushing(const List& list, WindowButton button) {
        const LegacyUIRawImageButton& face = list.GetWindow().GetButton(button);
        return CanPush(list, button) && (face.GetPushingFlag() || face.GetPushedFlag());
    }

private:
    template <class List>
    static bool CanPush(const List& list, WindowButton button) {
        return list.IsOpen() && !list.IsAnimation() && list.GetWindow().GetButton(button).GetEnableControl();
    }
};

} // namespace game
