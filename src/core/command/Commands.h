#pragma once

#include "core/command/DurationCommand.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace game {

// Does nothing for its duration, as a pause in a sequence of commands.
class DelayTimeCommand : public DurationCommand {
public:
    using DurationCommand::DurationCommand;
};

// Runs commands in sequence. Each starts in the frame after the previous one has ended. Needs at least one command.
class SequenceCommand : public ICommand {
public:
    explicit SequenceCommand(std::vector<std::shared_ptr<ICommand>> commands) : _commands(std::move(commands)) {}
    void Start() override;
    void Stop() override;
    void Update() override;

private:
    std::vector<std::shared_ptr<ICommand>> _commands;
    std::size_t _currentIndex = 0;
};

// Runs commands in parallel, until the last one has ended. Finished ones are still updated, so that they hold their
// final value.
class GroupCommand : public ICommand {
public:
    explicit GroupCommand(std::vector<std::shared_ptr<ICommand>> commands) : _commands(std::move(commands)) {}
    void Start() override;
    void Update() override;

private:
    std::vector<std::shared_ptr<ICommand>> _commands;
};

// Repeats a command, carrying over the time by which a frame exceeds a cycle. A command without a duration runs once
// per frame.
class RepeatCommand : public ICommand {
public:
    RepeatCommand(std::shared_ptr<DurationCommand> command, std::int32_t count)
        : _command(std::move(command)), _count(count) {}
    void Start() override;
    void Update() override;

private:
    std::shared_ptr<DurationCommand> _command;
    std::int32_t _count;
    std::int32_t _total = 0;
};

// Repeats a command until its owner removes it.
class RepeatForeverCommand : public ICommand {
public:
    explicit RepeatForeverCommand(std::shared_ptr<DurationCommand> command) : _command(std::move(command)) {}
    void Start() override;
    void Update() override;

private:
    std::shared_ptr<DurationCommand> _command;
};

// Calls a function at a fixed interval in seconds, until its owner removes it. Doesn't carry over the time by which a
// frame exceeds the interval.
class TimerCommand : public ICommand {
public:
    using TimerCommandCallback = std::function<void()>;

    void Start() override;
    void Update() override;
    void SetInterval(float seconds) { _interval = seconds; }
    float GetInterval() const { return _interval; }

    TimerCommandCallback Callback;

private:
    float _interval = 0;
    float _elapsed = 0;
};

// Calls a function on its first update.
class CallFuncCommand : public ICommand {
public:
    using CallFuncCommandCallback = std::function<void()>;

    explicit CallFuncCommand(CallFuncCommandCallback func) : _func(std::move(func)) {}
    void Update() override;

private:
    CallFuncCommandCallback _func;
};

} // namespace game
