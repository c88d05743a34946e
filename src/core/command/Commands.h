#pragma once

#include "core/command/DurationCommand.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace game {

// Does nothing but run out.
class DelayTimeCommand : public DurationCommand {
public:
    using DurationCommand::DurationCommand;
};

// One after the other; the next begins in the frame after the last has ended. At least one command.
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

// All together, until the last has ended. Those that ended before are still updated, and so hold their end value.
class GroupCommand : public ICommand {
public:
    explicit GroupCommand(std::vector<std::shared_ptr<ICommand>> commands) : _commands(std::move(commands)) {}
    void Start() override;
    void Update() override;

private:
    std::vector<std::shared_ptr<ICommand>> _commands;
};

// Plays a command again and again without losing the time that a frame runs over. One without a duration plays once a
// frame.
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

// Plays a command again and again until its owner removes it.
class RepeatForeverCommand : public ICommand {
public:
    explicit RepeatForeverCommand(std::shared_ptr<DurationCommand> command) : _command(std::move(command)) {}
    void Start() override;
    void Update() override;

private:
    std::shared_ptr<DurationCommand> _command;
};

// Calls back every so many seconds, until its owner removes it. What a frame runs over is dropped.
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

// Calls a function in its first update.
class CallFuncCommand : public ICommand {
public:
    using CallFuncCommandCallback = std::function<void()>;

    explicit CallFuncCommand(CallFuncCommandCallback func) : _func(std::move(func)) {}
    void Update() override;

private:
    CallFuncCommandCallback _func;
};

} // namespace game
