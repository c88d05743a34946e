#pragma once

#include "core/command/ICommand.h"
#include "core/math/EaseHelper.h"

namespace game {

// A command that runs for the given number of seconds of game time and passes the eased progress to OnUpdate.
class DurationCommand : public ICommand {
public:
    explicit DurationCommand(float duration) : _duration(duration) {}

    void Start() override;
    void Update() override;
    virtual void OnUpdate(float /*t*/) {}

    void SetDuration(float seconds) { _duration = seconds; }
    float GetDuration() const { return _duration; }
    void SetElapsedTime(float seconds) { _elapsed = seconds; }
    float GetElapsedTime() const { return _elapsed; } // may exceed the duration
    void SetSpeed(float speed) { _speed = speed; }
    float GetSpeed() const { return _speed; }
    void SetReverseTime(bool reverse) { _reverseTime = reverse; }
    bool IsReverseTime() const { return _reverseTime; }

    EasingFunction Ease = EaseHelper::Linear;

private:
    float _duration;
    float _elapsed = 0;
    float _speed = 1;
    bool _reverseTime = false;
};

} // namespace game
