/*
 * Implements the commands that combine or repeat others, and those that call a function. The
 * combining ones own no clock: they pass Start() and Update() on to their children and read
 * IsRun() to see when a child has ended. The repeating ones also read the child's elapsed time, to
 * carry the excess into the next cycle.
 */
#include "core/command/Commands.h"

#include "engine/app/Time.h"

#include <algorithm>

namespace game {
namespace {

// Returns the number of cycles that the command has completed. `rest` is the elapsed time after the last one.
std::int32_t CountCycles(const DurationCommand& command, float& rest) {
    rest = command.GetElapsedTime();
    const float duration = command.GetDuration();
    // Without this case, the loop below would never end for a duration of 0.
    if (duration <= 0) {
        rest = 0;
        return 1;
    }
    std::int32_t cycles = 0;
    // An elapsed time of 2.5 with a duration of 1 gives 2 cycles and a rest of 0.5. A child that
    // was stopped early gives 0 cycles, and its whole elapsed time as the rest.
    for (; duration <= rest; ++cycles)
        rest -= duration;
    return cycles;
}

} // namespace

void SequenceCommand::Start() {
    ICommand::Start();
    _currentIndex = 0;
    _commands[0]->Start();
}

void SequenceCommand::Stop() {
    ICommand::Stop();
    // When the sequence ends by itself, the index is already past the last command, so there is
    // nothing left to stop.
    if (_currentIndex < _commands.size() && _commands[_currentIndex]->IsRun())
        _commands[_currentIndex]->Stop();
}

void SequenceCommand::Update() {
    if (_currentIndex >= _commands.size())
        return;
    _commands[_currentIndex]->Update();
    if (_commands[_currentIndex]->IsRun())
        return;
    // The next command starts now, but gets its first update in the next call. The time by which
    // the previous one exceeded its duration is lost.
    if (++_currentIndex < _commands.size())
        _commands[_currentIndex]->Start();
    else
        Stop();
}

void GroupCommand::Start() {
    ICommand::Start();
    for (const auto& command : _commands)
        command->Start();
}

void GroupCommand::Update() {
    for (const auto& command : _commands)
        command->Update();
    // Also true for an empty group, which therefore ends on its first update.
    if (std::none_of(_commands.begin(), _commands.end(), [](const auto& command) { return command->IsRun(); }))
        Stop();
}

void RepeatCommand::Start() {
    ICommand::Start();
    _total = 0;
    _command->Start();
}

void RepeatCommand::Update() {
    _command->Update();
    if (_command->IsRun())
        return;
    float rest;
    _total += CountCycles(*_command, rest);
    // One long frame can complete several cycles, so the total may skip past the count. As the
    // check follows the first run, a count of 0 still runs the command once.
    if (_total >= _count) {
        Stop();
        return;
    }
    _command->Start();
    // Must come after Start(), which sets the elapsed time to 0.
    _command->SetElapsedTime(rest);
}

void RepeatForeverCommand::Start() {
    ICommand::Start();
    _command->Start();
}

void RepeatForeverCommand::Update() {
    _command->Update();
    if (_command->IsRun())
        return;
    float rest;
    // The number of cycles doesn't matter here, only the rest.
    CountCycles(*_command, rest);
    _command->Start();
    _command->SetElapsedTime(rest);
}

void TimerCommand::Start() {
    ICommand::Start();
    _elapsed = 0;
}

void TimerCommand::Update() {
    _elapsed += engine::Time::GetDelta();
    if (_interval > _elapsed)
        return;
    // The excess is dropped: with an interval of 1 second and frames of 0.4 seconds, the callback
    // runs every 1.2 seconds. An interval of 0 calls it on every update.
    _elapsed = 0;
    if (Callback)
        Callback();
}

void CallFuncCommand::Update() {
    _func();
    // Comes after the call, so the command ends even if the function restarts it.
    Stop();
}

} // namespace game
