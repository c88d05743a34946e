#pragma once

#include <cstdint>

namespace game {

// Timed behaviour: the owner's CommandContainer starts it, updates it once per frame, and removes it when it has ended.
// It can be restarted.
class ICommand {
public:
    virtual ~ICommand() = default;

    virtual void Start() { _run = true; }
    virtual void Stop() { _run = false; }
    virtual void Update() {}

    bool IsRun() const { return _run; }
    // A tag by which the owner finds and removes groups of commands.
    void SetTag(std::int32_t tag) { _tag = tag; }
    std::int32_t GetTag() const { return _tag; }

private:
    bool _run = false;
    std::int32_t _tag = 0;
};

} // namespace game
