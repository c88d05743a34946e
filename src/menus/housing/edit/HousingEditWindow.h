#pragma once

#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <cstdint>

namespace game {

class Message;

// What the room editor's windows have in common: two buttons, of which one leaves the room as it was.
struct HousingEditWindow {
    enum WindowButton : std::int32_t { Cancel = 0, Decide = 1 };

    static void CreateButtons(LegacyUIMenuWindow& window, const Message& housingMessage);
    // Replaces the two buttons.
    static void CreateCloseButton(LegacyUIMenuWindow& window, const Message& housingMessage);

    // Whether Cancel was pushed in this frame, also by a key. False while the window opens or closes.
    template <class List>
    static bool GetPushedCancel(const List& list) { // by a key as well
        return CanPush(list, Cancel) && list.GetWindow().GetButton(Cancel).GetPushedFlag();
    }
    template <class List>
    static bool GetPushedDecide(const List& list) {
        return CanPush(list, Decide) && list.GetWindow().GetButton(Decide).GetPushedFlag();
    }

    // Whether the button is being touched. The finger needn't have let go yet.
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
