#pragma once

#include "ui/widgets/window/LegacyUIMenuWindow.h"

#include <cstdint>

namespace game {

class Message;

// The windows of the room editor have the same two buttons: one leaves everything as it was.
struct HousingEditWindow {
    enum WindowButton : std::int32_t { Cancel = 0, Decide = 1 };

    static void CreateButtons(LegacyUIMenuWindow& window, const Message& housingMessage);
    static void CreateCloseButton(LegacyUIMenuWindow& window, const Message& housingMessage); // in place of the two

    // In this frame. Not while it still opens, or closes already.
    template <class List>
    static bool GetPushedCancel(const List& list) { // by a key as well
        return CanPush(list, Cancel) && list.GetWindow().GetButton(Cancel).GetPushedFlag();
    }
    template <class List>
    static bool GetPushedDecide(const List& list) {
        return CanPush(list, Decide) && list.GetWindow().GetButton(Decide).GetPushedFlag();
    }

    // Already as it is touched.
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
