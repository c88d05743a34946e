/*
 * Keeps a list of commands, updates them in order and drops those that have ended. Commands may
 * change the list from their own Start(), Update() or Stop(), so the loops use indices or copies
 * instead of iterators, and shared pointers keep a command alive while it is being used. Every
 * removal passes through Remove(), which also stops a command that is still running.
 */
#include "core/command/CommandContainer.h"

#include "core/command/ICommand.h"

#include <algorithm>

namespace game {

void CommandContainer::Add(std::shared_ptr<ICommand> command) {
    Remove(*command);
    // Listed before it starts, so that a command which removes itself in Start() is found.
    _commands.push_back(command);
    command->Start();
}

void CommandContainer::Update() {
    for (std::size_t i = 0; i < _commands.size(); ++i) {
        const std::shared_ptr<ICommand> command = _commands[i]; // keeps the command alive if it removes itself
        command->Update();
        if (command->IsRun())
            continue;
        Remove(*command);
        // At index 0 this wraps around to the largest value, and the loop's increment brings it
        // back to 0. With the commands A and B, B is therefore updated right after A has ended.
        --i; // the next command has moved to this index, even if this one removed itself
    }
}

void CommandContainer::Remove(const ICommand& command) {
    const auto found =
        std::find_if(_commands.begin(), _commands.end(), [&](const auto& other) { return other.get() == &command; });
    if (found == _commands.end())
        return;
    // Keeps the command alive after the erasure, which may drop the last other reference to it.
    // Stop() runs last, when the list is consistent again: if it calls Remove() for the same
    // command, nothing is found.
    const std::shared_ptr<ICommand> removed = *found;
    _commands.erase(found);
    if (removed->IsRun())
        removed->Stop();
}

void CommandContainer::RemoveIf(const std::function<bool(const ICommand& command)>& condition) {
    // Commands that are added by a stopping command aren't in the copy, so they remain, even after
    // RemoveAll().
    for (const auto& command : std::vector(_commands)) // copied, as a stopping command may change the list
        if (condition(*command))
            Remove(*command);
}

void CommandContainer::RemoveByTag(std::int32_t tag) {
    RemoveIf([tag](const ICommand& command) { return command.GetTag() == tag; });
}

void CommandContainer::RemoveAll() {
    RemoveIf([](const ICommand&) { return true; });
}

// Can be lower than the number of held commands, since one that was stopped from outside stays in
// the list until the next update.
std::int32_t CommandContainer::GetRunCount() const {
    return static_cast<std::int32_t>(
        std::count_if(_commands.begin(), _commands.end(), [](const auto& command) { return command->IsRun(); }));
}

std::int32_t CommandContainer::GetRunCountByTag(std::int32_t tag) const {
    return static_cast<std::int32_t>(std::count_if(_commands.begin(), _commands.end(), [tag](const auto& command) {
        return command->IsRun() && command->GetTag() == tag;
    }));
}

} // namespace game
