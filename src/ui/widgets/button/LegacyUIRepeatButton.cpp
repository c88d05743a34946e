/*
 * Repeats the pointerDown callback from the frame update while a press lasts. Pressing the button
 * or entering it again with the pointer selected starts the countdown with the full delay;
 * leaving, releasing or disabling stops it. The stored event doubles as the sign that the
 * countdown is running.
 */
#include "ui/widgets/button/LegacyUIRepeatButton.h"

#include "engine/app/Time.h"

namespace game {

void LegacyUIRepeatButton::StartTimer(engine::PointerEvent& event) {
    if (!IsPointerSelected())
        return;
    _wait = _delay;
    _currentEventData = event.shared_from_this();
}

void LegacyUIRepeatButton::OnUpdate() {
    if (!_currentEventData)
        return;
    _wait -= engine::Time::GetDelta();
    if (_wait > 0)
        return;
    // The countdown restarts from the full interval, so a long frame causes one call and missed
    // ones aren't made up.
    _wait = _interval;
    if (IsUserInteractionEnabled())
        Call(pointerDown, *_currentEventData);
    else
        StopTimer();
}

void LegacyUIRepeatButton::OnPointerDown(engine::PointerEvent& event) {
    LegacyUIButton::OnPointerDown(event);
    StartTimer(event);
}
void LegacyUIRepeatButton::OnPointerEnter(engine::PointerEvent& event) {
    LegacyUIButton::OnPointerEnter(event);
    StartTimer(event);
}
void LegacyUIRepeatButton::OnPointerExit(engine::PointerEvent& event) {
    LegacyUIButton::OnPointerExit(event);
    StopTimer();
}
void LegacyUIRepeatButton::OnPointerUp(engine::PointerEvent& event) {
    StopTimer();
    LegacyUIButton::OnPointerUp(event);
}
void LegacyUIRepeatButton::OnDisable() {
    StopTimer();
    LegacyUIButton::OnDisable();
}

} // namespace game
