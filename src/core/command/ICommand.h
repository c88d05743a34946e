#pragma once

#include <cstdint>

namespace game {

// A piece of timed behaviour: started, updated once a frame by its owner's CommandContainer, and dropped when it no
// longer runs. It may be started again.
class ICommand {
public:
    virtual ~ICommand() = default;

    virtual void Start() { _run = true; }
    virtual void Stop() { _run = false; }
    virtual void Update() {}

    bool IsRun() const { return _run; }
    // A label by which the owner finds and removes groups of commands.
    void SetTag(std::int32_t tag) { _tag = tag; }
    std::int32_t GetTag() const { return _tag; }

private:
    bool _run = false;
    std::int32_t _tag = 0;
};

} // namespace game
