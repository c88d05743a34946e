#pragma once

namespace game {

// A value that changes linearly to a target value.
class SoundFade {
public:
    explicit SoundFade(float value) : _startValue(value), _endValue(value), _value(value) {}

    void Start(float duration, float endValue) { Start(duration, _value, endValue); }
    void Start(float duration, float startValue, float endValue);
    void SetDuration(float duration) { _duration = duration; }
    float GetValue() const { return _value; }
    void Update(float deltaTime);

private:
    float _duration = 0; // seconds
    float _currentTime = 0;
    float _startValue, _endValue, _value;
    bool _active = false;
};

} // namespace game
