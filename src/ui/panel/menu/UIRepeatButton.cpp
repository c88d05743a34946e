/*
 * Turns the held state of a touch area into calls of onClick: one at the start of a press, then
 * repeated ones after a delay. Each update also reports double clicks, independently of the
 * timers.
 */
#include "ui/panel/menu/UIRepeatButton.h"

#include "engine/app/Time.h"
#include "ui/panel/wrap/UIWrapButton.h"
#include "ui/panel/wrap/UIWrapImage.h"

namespace game {

UIRepeatButton::UIRepeatButton(UICanvas& canvas)
    : UIBase(canvas), button(std::make_shared<UIWrapButton>(canvas)), image(std::make_shared<UIWrapImage>(canvas)) {}

void UIRepeatButton::createObjects() {
    addOptionalUIAndInstantiate(button);
    addOptionalUIAndInstantiate(image);
}

void UIRepeatButton::updateNormal() {
    UpdateRepeatPush();
    if (button->getDoubleClick() && onDoubleClick)
        onDoubleClick();
}

void UIRepeatButton::UpdateRepeatPush() {
    // Releasing the button resets both timers, so that the next press begins with an immediate
    // click and the full delay.
    if (!button->getPushingFlag()) {
        clickTimer = 0;
        repeatStartTimer = repeatStartInterval;
        return;
    }
    bool click = false;
    // With a start interval of 0.5 and a click interval of 0.1, onClick runs at once, just after
    // 0.5 seconds, and then about every 0.1 seconds. A start interval of 0 skips this branch, and
    // the first frame clicks through the other one.
    if (repeatStartTimer > 0) {
        click = repeatStartTimer == repeatStartInterval; // true in the first frame of the press
        repeatStartTimer -= engine::Time::GetDelta();
    } else if ((clickTimer -= engine::Time::GetDelta()) <= 0) {
        click = true;
        clickTimer = clickInterval;
    }
    if (click && onClick)
        onClick();
}

} // namespace game
