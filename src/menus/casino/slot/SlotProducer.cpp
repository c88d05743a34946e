/*
 * Holds commands back until their moment in the game comes, then passes them to the effect
 * container. Run empties the list of its timing, so a command is handed over once per scheduling.
 * Next must be called before Run(OnLeverStart) for carried-over commands to start with that pull
 * of the lever.
 */
#include "menus/casino/slot/SlotProducer.h"

#include "core/command/CommandContainer.h"
#include "engine/app/Time.h"

#include <utility>

namespace game {

void SlotDelayCommand::Start() {
    ICommand::Start();
    // A delay of zero or less runs the function right here, without waiting for an Update.
    Elapse(0);
}

void SlotDelayCommand::Update() {
    if (IsRun())
        Elapse(engine::Time::GetUnscaledDelta());
}

void SlotDelayCommand::Elapse(float seconds) {
    _delay -= seconds;
    if (_delay > 0)
        return;
    // Stopping first means that the function already sees this command as finished.
    Stop();
    _run();
}

void SlotProducer::AddProduction(Timing timing, std::shared_ptr<ICommand> command) {
    _productions[timing].push_back(std::move(command));
}

void SlotProducer::Run(Timing timing) {
    // The list leaves the map before the loop, so scheduling more for the same timing meanwhile
    // can't disturb the iteration.
    const auto commands = _productions.extract(timing);
    if (!commands)
        return;
    for (const std::shared_ptr<ICommand>& command : commands.mapped())
        _effectContainer.Add(command);
}

void SlotProducer::Next() {
    auto commands = _productions.extract(Timing::NextLeverStart);
    if (!commands)
        return;
    // These commands line up behind those already waiting for OnLeverStart.
    for (std::shared_ptr<ICommand>& command : commands.mapped())
        AddProduction(Timing::OnLeverStart, std::move(command));
}

} // namespace game
