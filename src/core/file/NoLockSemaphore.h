#pragma once

#include <cstdint>

namespace game {

// A counting semaphore for use on a single thread.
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
