#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace game {

class ICommand;

// Holds the commands of one owner, which calls Update() once per frame and clears it at the end. Commands may add and
// remove others during an update; added ones are updated in the same frame.
class CommandContainer {
public:
    // Starts the command. If it was added before, restarts it and moves it to the end.
    void Add(std::shared_ptr<ICommand> command);
    void Update();
    void Remove(const ICommand& command);
    void RemoveIf(const std::function<bool(const ICommand& command)>& condition);
    void RemoveByTag(std::int32_t tag);
    void RemoveAll();

    std::int32_t GetRunCount() const;
    std::int32_t GetRunCountByTag(std::int32_t tag) const;
    bool IsRun() const { return !_commands.empty(); }

private:
    std::vector<std::shared_ptr<ICommand>> _commands;
};

} // namespace game
