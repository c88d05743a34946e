#pragma once

#include <atomic>
#include <deque>
#include <memory>
#include <mutex>
#include <semaphore>
#include <thread>
#include <vector>

namespace game {

class ParallelJob;

// A thread pool with one worker per processor. Jobs start in the order in which they were added.
class ParallelJobThreadPool {
public:
    ~ParallelJobThreadPool() { Terminate(); }

    void Initialize();
    void AddJob(std::shared_ptr<ParallelJob> job);
    void Terminate(); // waits for running jobs and drops pending ones

private:
    void Run();

    std::vector<std::thread> _threads;
    std::counting_semaphore<> _semaphore{0};
    std::atomic<bool> _exit = false;
    std::mutex _jobListLock;
    std::deque<std::shared_ptr<ParallelJob>> _jobList;
};

} // namespace game
