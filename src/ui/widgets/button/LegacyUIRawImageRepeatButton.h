#pragma once

#include "engine/scene/Object.h"

namespace game {

class LegacyUICollider;

// Repeats the press of a button while it is held. The owner must call Update once a frame.
class LegacyUIRawImageRepeatButton {
public:
    explicit LegacyUIRawImageRepeatButton(LegacyUICollider& collider);

    void SetCollider(LegacyUICollider& collider);
    void SetDelay(float seconds) { _delay = seconds; } // delay before the first repetition
    float GetDelay() const { return _delay; }
    void SetInterval(float seconds) { _interval = seconds; }
    float GetInterval() const { return _interval; }
    bool GetPushedFlag() const { return _pushed; }
    void Update();

private:
    float _delay = 0.3f;
    float _interval = 0.1f;
    float _wait = 0; // seconds until the next press
    bool _enter = false;
    bool _pushed = false;
    engine::Ref<LegacyUICollider> _collider;
};

} // namespace game
