/*
 * Turns the held state of a collider into presses that last one update, timed by a countdown.
 */
#include "ui/widgets/button/LegacyUIRawImageRepeatButton.h"

#include "engine/app/Time.h"
#include "ui/widgets/LegacyUICollider.h"

namespace game {

LegacyUIRawImageRepeatButton::LegacyUIRawImageRepeatButton(LegacyUICollider& collider) : _collider(collider) {}

void LegacyUIRawImageRepeatButton::SetCollider(LegacyUICollider& collider) { _collider = collider; }

void LegacyUIRawImageRepeatButton::Update() {
    const bool wasHeld = _enter;
    _enter = _collider->getPushingFlag();
    _pushed = false;
    if (!_enter)
        return;
    _wait -= engine::Time::GetDelta();
    if (wasHeld && _wait > 0)
        return;
    // With the default times, a press comes at once, the next after 0.3 seconds and further ones
    // about every 0.1 seconds.
    _wait = wasHeld ? _interval : _delay;
    _pushed = true;
}

} // namespace game
