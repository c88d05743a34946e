/*
 * Moves a value linearly to its target and then stays idle until the next start.
 */
#include "core/sound/SoundFade.h"

#include <cmath>

namespace game {

void SoundFade::Start(float duration, float startValue, float endValue) {
    _duration = duration;
    _currentTime = 0;
    _startValue = _value = startValue;
    _endValue = endValue;
    _active = true;
}

void SoundFade::Update(float deltaTime) {
    if (!_active)
        return;
    _currentTime += deltaTime;
    if (_currentTime > _duration) {
        _currentTime = _duration;
        _active = false;
    }
    // A duration of 0 jumps to the end value. From 1 to 0 in 0.5 s, the value after 0.1 s is 0.8.
    _value = _duration > 0 ? std::lerp(_startValue, _endValue, _currentTime / _duration) : _endValue;
}

} // namespace game
