#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

namespace game {

class ICommand;

// The commands of one owner, who updates it once a frame and empties it at the end. Commands may add and remove others
// while they are updated; what they add is updated in the same frame.
class CommandContainer {
public:
    void Add(std::shared_ptr<ICommand> command); // starts it; one that is in already starts again, as the last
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
