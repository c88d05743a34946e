#pragma once

#include <atomic>
#include <functional>

namespace game {

// A job for a worker thread. The caller polls IsDone().
class ParallelJob {
public:
    using ParallelJobCallback = std::function<void()>;

    explicit ParallelJob(ParallelJobCallback func) : _func(std::move(func)) {}

    void Run() {
        _func();
        _done = true;
    }
    bool IsDone() const { return _done; }

private:
    ParallelJobCallback _func;
    std::atomic<bool> _done = false;
};

} // namespace game
