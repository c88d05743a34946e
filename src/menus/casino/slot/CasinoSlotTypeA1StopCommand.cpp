/*
 * Turns one reel about its x axis: it speeds up, runs at constant speed, and ends exactly on a
 * rest angle. Set supplies the wanted result, Start begins the spin, and StopWheel asks the rules
 * for a position and records it in the shared condition. Update then counts down the angle left to
 * that position.
 */
#include "menus/casino/slot/CasinoSlotTypeA1StopCommand.h"

#include "core/math/EaseHelper.h"
#include "engine/app/Time.h"
#include "engine/scene/Transform.h"
#include "menus/casino/slot/SlotMachineContext.h"

#include <algorithm>
#include <cmath>

namespace game {

CasinoSlotTypeA1StopCommand::CasinoSlotTypeA1StopCommand(SlotMachineContext& context, SlotUtility::SlotPartsTag wheel)
    : _context(context), _partsTag(wheel), _rules(context.wheelData, context.condition, wheel) {
    // _currentAngle has no initial value of its own, so it must be set here before anything reads
    // it.
    Turn(GetRestAngle(0));
}

void CasinoSlotTypeA1StopCommand::Start() {
    ICommand::Start();
    _isStop = false;
    _time = 0;
}

void CasinoSlotTypeA1StopCommand::Update() {
    if (!IsRun())
        return;
    const float delta = engine::Time::GetUnscaledDelta(), way = delta * SlotUtility::WheelSpeedPerSecond;
    if (_time < StartAnimationTime) {
        _time += delta;
        return Turn(_currentAngle + way * EaseHelper::CubicEaseIn(std::min(_time / StartAnimationTime, 1.f)));
    }
    // The short circuit leaves _remainAngle alone until a stop is requested. Rest sets the exact
    // angle, so the last step does not overshoot.
    if (_isStop && (_remainAngle -= way) <= 0)
        return Rest(_stopAngle);
    Turn(_currentAngle + way);
}

// Determines where the reel stops. A position that it has just reached, or passed by a tiny distance, is still
// possible.
void CasinoSlotTypeA1StopCommand::StopWheel() {
    // With 20 positions on 360 degrees, an angle of 40 gives 2, so next is 3. Near the end of a
    // turn next can equal count, hence the modulo below.
    const std::int32_t count = _rules.GetPositionCount(),
                       next = static_cast<std::int32_t>(_currentAngle * static_cast<float>(count) /
                                                        SlotUtility::RoundAngle) +
                              1;
    const bool isThere = GetRestAngle(next) - _currentAngle < SlotUtility::WheelStopEulerAngleRange;
    const std::int32_t position = _rules.GetStopIndex(next);
    // Recorded before the reel arrives, so the right reel's rules can already read this window.
    _context.condition.SetWheelCondition(_partsTag, _rules.GetWheelCondition(position), position);
    if (isThere && position == next % count)
        return Rest(GetRestAngle(position));
    _isStop = true;
    _stopAngle = GetRestAngle(position);
    _remainAngle = _stopAngle - _currentAngle;
    // The target lies beyond the end of the turn: from 350 to 10 degrees the difference is -340,
    // which becomes 20.
    if (_remainAngle < 0)
        _remainAngle += SlotUtility::RoundAngle;
}

float CasinoSlotTypeA1StopCommand::GetRestAngle(std::int32_t position) const {
    return SlotUtility::RoundAngle * static_cast<float>(position) / static_cast<float>(_rules.GetPositionCount()) +
           SlotUtility::CasinoSlotTypeA1WheelAngleOffset;
}

void CasinoSlotTypeA1StopCommand::Turn(float angle) {
    _currentAngle = angle >= SlotUtility::RoundAngle ? std::fmod(angle, SlotUtility::RoundAngle) : angle;
    if (engine::Transform* const wheel = _context.GetWheelTransform(_partsTag))
        wheel->SetLocalEulerAngles({_currentAngle, 0, 0});
}

void CasinoSlotTypeA1StopCommand::Rest(float angle) {
    Turn(angle);
    Stop();
}

} // namespace game
