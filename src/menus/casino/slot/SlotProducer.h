#pragma once

#include "core/command/ICommand.h"

#include <functional>
#include <map>
#include <memory>
#include <vector>

namespace game {

class CommandContainer;

// Runs a function once after a delay in seconds. It uses unscaled time, as games continue while the world is paused.
class SlotDelayCommand final : public ICommand {
public:
    SlotDelayCommand(float delay, std::function<void()> run) : _delay(delay), _run(std::move(run)) {}

    void Start() override;
    void Update() override;

private:
    void Elapse(float seconds);

    float _delay;
    const std::function<void()> _run;
};

// Schedules the sounds and effects of a game. Each starts when Run is called with its Timing.
class SlotProducer {
public:
    enum class Timing {
        OnSendStart = 1,
        OnLeverStart = 2,
        OnLeverEnd = 3,
        OnWheelStart = 4,
        OnStop1 = 5,
        OnStop2 = 6,
        OnStop3 = 7,
        OnStop3End = 8,     // the player has released the touch after the third stop
        NextLeverStart = 9, // when the player pulls the lever for the next game
    };

    explicit SlotProducer(CommandContainer& effectContainer) : _effectContainer(effectContainer) {}

    void AddProduction(Timing timing, std::shared_ptr<ICommand> command);
    bool IsContainsProduction(Timing timing) const { return _productions.contains(timing); }
    void Run(Timing timing);
    void Next(); // reschedules entries of NextLeverStart to OnLeverStart
    void RemoveAll() { _productions.clear(); }

private:
    CommandContainer& _effectContainer;
    std::map<Timing, std::vector<std::shared_ptr<ICommand>>> _productions;
};

} // namespace game
