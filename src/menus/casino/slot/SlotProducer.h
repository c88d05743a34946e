#pragma once

#include "core/command/ICommand.h"

#include <functional>
#include <map>
#include <memory>
#include <vector>

namespace game {

class CommandContainer;

// Does something once, after so many seconds. It counts unscaled time, as games go on while the world's time stands
// still.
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

// What is heard and seen at each moment of a game. It is planned when the game begins.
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
        OnStop3End = 8,     // the player has also let go after the third stop
        NextLeverStart = 9, // of the next game
    };

    explicit SlotProducer(CommandContainer& effectContainer) : _effectContainer(effectContainer) {}

    void AddProduction(Timing timing, std::shared_ptr<ICommand> command);
    bool IsContainsProduction(Timing timing) const { return _productions.contains(timing); }
    void Run(Timing timing);
    void Next(); // moves what was planned for NextLeverStart into the game that begins
    void RemoveAll() { _productions.clear(); }

private:
    CommandContainer& _effectContainer;
    std::map<Timing, std::vector<std::shared_ptr<ICommand>>> _productions;
};

} // namespace game
