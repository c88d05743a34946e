#pragma once

#include <cstdint>

namespace game {

// Counts what may still be taken, on one thread.
class NoLockSemaphore {
public:
    explicit NoLockSemaphore(std::int32_t value) : _value(value) {}

    void Post() { ++_value; }
    bool TryWait() {
        if (_value < 1)
            return false;
        --_value;
        return true;
    }
    std::int32_t GetValue() const { return _value; }

private:
    std::int32_t _value;
};

} // namespace game
