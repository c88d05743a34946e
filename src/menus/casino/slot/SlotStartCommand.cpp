/*
 * Plays the start of a game as a chain of timed steps. The type selects the steps in the
 * constructor. Start runs the medal effect first if there is one, and Update drives it until it
 * ends; after that, StartStep plays the sound of a step and UpdateStep moves the lever or the
 * machine until the step is over. After the last step, the callback runs. An object serves one
 * run, since Start doesn't rewind the step index.
 */
#include "menus/casino/slot/SlotStartCommand.h"

#include "core/const/SoundConstant.h"
#include "core/math/EaseHelper.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Time.h"
#include "engine/scene/Transform.h"
#include "menus/casino/slot/SlotMachineContext.h"
#include "menus/casino/slot/SlotMedalCommands.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

// Times are in seconds, angles in degrees. machineAngle is the direction the machine faces at
// rest.
constexpr float leverDownTime = 0.3f, leverUpTime = 0.4f, leverAngle = 80, machineAngle = 180;

} // namespace

// The context is kept by reference and must outlive this command. The steps add up to about 0.7 s
// for Normal, 1.4 s for Double and 1.7 s for SpecialSpin, plus the medals' time.
SlotStartCommand::SlotStartCommand(const SlotMachineContext& context, Type type,
                                   std::shared_ptr<SlotMedalEffectCommand> medals, std::function<void()> end)
    : _context(context),
      _steps(type == Type::Reverse       ? std::vector{Step::Reverse}
             : type == Type::HighSpeed   ? std::vector{Step::HighSpeed}
             : type == Type::Double      ? std::vector{Step::Down, Step::Up, Step::Down, Step::Up}
             : type == Type::SpecialSpin ? std::vector{Step::Spin, Step::Down, Step::Up}
                                         : std::vector{Step::Down, Step::Up}),
      _medalCommand(std::move(medals)),
      _end(std::move(end)) {}

void SlotStartCommand::Start() {
    ICommand::Start();
    if (_medalCommand)
        _medalCommand->Start();
    else
        StartStep();
}

void SlotStartCommand::Update() {
    if (!IsRun())
        return;
    if (_medalCommand && _medalCommand->IsRun()) {
        // This command updates the medal effect itself, so nothing else should update it during
        // the run, or the medals would fall too fast.
        _medalCommand->Update();
        if (!_medalCommand->IsRun())
            StartStep();
        return;
    }
    _time += engine::Time::GetUnscaledDelta();
    if (UpdateStep())
        return;
    if (++_step < _steps.size())
        return StartStep();
    // Stopping first means that the callback already sees this command as finished. The callback
    // must not be empty, as it's called unchecked.
    Stop();
    _end();
}

void SlotStartCommand::StartStep() {
    _time = 0;
    switch (_steps[_step]) {
        case Step::Down:
            SoundManager::PlaySE(SoundConstant::SE_SLOT_LEVER);
            break;
        case Step::Up:
            SoundManager::PlaySE(SoundConstant::SE_SLOT_LEVER_2);
            break;
        case Step::Reverse:
            SoundManager::PlaySE(SoundConstant::SE_SLOT_LEVER);
            // Reverse is a single step, so the second lever sound is delayed here instead of
            // coming from Step::Up.
            SoundManager::SetPlayDelayTrack(SoundManager::PlaySE(SoundConstant::SE_SLOT_LEVER_2), 1);
            break;
        case Step::HighSpeed:
            SoundManager::PlaySE(SoundConstant::SE_CASINO_ROULETTE_SPINING);
            break;
        case Step::Spin:
            SoundManager::PlaySE(SoundConstant::SE_CASINO_ROULETTE_WIN);
            break;
    }
}

bool SlotStartCommand::UpdateStep() {
    // Returns true while the lever is still moving. Half of the 0.3 s of Step::Down gives a part
    // of 0.5 and an angle of 40. Without a lever, the step still takes its full time.
    const auto turnLever = [&](float duration, EasingFunction ease, float from, float to) {
        const float part = std::min(_time / duration, 1.f);
        if (_context.lever)
            _context.lever->SetLocalEulerAngles({from + (to - from) * ease(part), 0, 0});
        return part < 1;
    };
    switch (_steps[_step]) {
        case Step::Down:
            return turnLever(leverDownTime, EaseHelper::Linear, 0, leverAngle);
        case Step::Up:
            return turnLever(leverUpTime, EaseHelper::BounceEaseOut, leverAngle, 0);
        case Step::Reverse:
            return turnLever(1.5f, EaseHelper::BounceEaseOut, 0, -360);
        case Step::HighSpeed:
            // 1440 degrees are four full turns, so the lever ends where it began, as it does after
            // the single backward turn of Reverse.
            return turnLever(3, EaseHelper::QuadEaseOut, 0, 1440);
        case Step::Spin:
            break;
    }
    // Only Step::Spin gets here. From one second on, the turn is 0 instead of 360, which leaves
    // the machine at exactly its resting angle.
    const float turn = _time < 1 ? 360 * EaseHelper::BackEaseInOut(_time) : 0;
    if (_context.parent)
        _context.parent->SetLocalEulerAngles({0, machineAngle + turn, 0});
    return _time < 1;
}

} // namespace game
