/*
 * Advances a command's clock by the scaled frame time, reports the eased progress, and stops the
 * command once its duration is reached.
 */
#include "core/command/DurationCommand.h"

#include "engine/app/Time.h"

#include <algorithm>

namespace game {

void DurationCommand::Start() {
    ICommand::Start();
    _elapsed = 0;
}

void DurationCommand::Update() {
    _elapsed += engine::Time::GetDelta() * _speed;
    // A duration of 0 counts as complete at once, which also avoids the division. The clamp makes
    // the last update report exactly 1.
    const float fraction = _duration <= 0 ? 1 : std::clamp(_elapsed / _duration, 0.f, 1.f);
    // Reversal comes before easing: 1 of 4 seconds gives Ease(0.75).
    OnUpdate(Ease(_reverseTime ? 1 - fraction : fraction));
    if (_duration <= _elapsed) // OnUpdate may have changed both values
        Stop();
}

} // namespace game
